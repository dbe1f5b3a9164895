/*
 * Gives its object the main camera's world angles late in the frame, which overrides any turn
 * taken from its parents.
 */
#include "engine/world/faces_camera.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(FacesCamera)

void FacesCamera::LateFrame(float)
{
	if(const Camera* const camera = MainCamera()) object.SetWorldAngles(camera->object.WorldAngles());
}

}
