#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// For developers: by keyboard or by two sticks the camera flies through the scene. Fingers do not move it meanwhile; in
// the end it returns to its place.
class FreeCameraController : public Component
{
public:
	void Init(Object& camera);
	void Destroyed() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void KeyboardMouse(float dt) { Move(Axes(), dt); }
	void JoystickController(float dt);
	void Move(vec2 input, float dt);

	float moveSpeed = 10, mouseSensitivity = 50, xRotation = 0;
	void HoldFingers(bool isHeld) const;
	Ref<Object> cameraTrans;
	vec3 place{0}, angles{0}; // before the flight
	Ref<Stick> moveJoystick, rotateJoystick;
};

}
