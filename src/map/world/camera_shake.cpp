#include "map/world/camera_shake.h"
#include "host/basics/random.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(CameraShake)

void CameraShake::ShakeFor(float seconds, float quake)
{
	Camera* const camera = MainCamera();
	if(!camera) return;
	CameraShake* shake = camera->object.Get<CameraShake>();
	if(!shake) shake = &camera->object.Add<CameraShake>();
	shake->left = seconds;
	shake->quake = quake;
}

void CameraShake::Move(vec3 to)
{
	object.SetPosition(object.Position() + to - offset);
	offset = to;
}

// Back in its place while others move it, off it when the frame is drawn.
void CameraShake::Frame(float dt)
{
	if(offset != vec3(0)) Move(vec3(0));
	left -= dt;
}

void CameraShake::LateFrame(float)
{
	if(left > 0) Move(Random::InBall() * quake);
}

}
