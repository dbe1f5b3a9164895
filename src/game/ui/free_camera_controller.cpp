/*
 * Flies a borrowed camera and gives it back. `Init` notes its place and angles and turns its
 * `TouchCamera` off; until then `Frame` and `Destroyed` do nothing. In each frame the keyboard and
 * then the stick move it, so their ways add up.
 */
#include "game/ui/free_camera_controller.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(FreeCameraController, moveSpeed, mouseSensitivity, moveJoystick, rotateJoystick)

void FreeCameraController::Init(Object& camera)
{
	cameraTrans = camera;
	place = camera.WorldPosition();
	angles = camera.Angles();
	xRotation = angles.x;
	HoldFingers(true);
}

void FreeCameraController::Destroyed()
{
	if(!cameraTrans) return;
	cameraTrans->SetWorldPosition(place);
	cameraTrans->SetAngles(angles);
	HoldFingers(false);
}

void FreeCameraController::HoldFingers(bool isHeld) const
{
	if(TouchCamera* const fingers = cameraTrans->Get<TouchCamera>()) fingers->enabled = !isHeld;
}

void FreeCameraController::Frame(float dt)
{
	if(!cameraTrans) return;
	KeyboardMouse(dt);
	JoystickController(dt);
}

void FreeCameraController::Move(vec2 input, float dt)
{
	const vec3 way = cameraTrans->Right() * input.x + cameraTrans->Forward() * input.y;
	cameraTrans->SetWorldPosition(cameraTrans->WorldPosition() + way * moveSpeed * dt);
}

void FreeCameraController::JoystickController(float dt)
{
	Move(moveJoystick->value, dt);
	const vec2 look = rotateJoystick->value * mouseSensitivity * dt;
	// Stops at straight up and straight down: 80 with a look of -20 would be 100 and is held at
	// 90.
	xRotation = std::clamp(xRotation - look.y, -90.f, 90.f);
	cameraTrans->SetAngles({xRotation, cameraTrans->Angles().y + look.x, 0});
}

}
