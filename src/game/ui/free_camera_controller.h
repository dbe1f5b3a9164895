#pragma once
#include "engine/base.h"
#include "host/ui.h"

namespace TessaryGame {

struct PlayerData;

// For developers: a camera that flies through the scene by keyboard or by two sticks.
class FreeCameraController : public Component
{
public:
	void Init(vec3 pos, vec3 euler);
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void KeyboardMouse(float dt) { Move(Axes(), dt); }
	void JoystickController(float dt);
	void Move(vec2 input, float dt);

	float moveSpeed = 10, mouseSensitivity = 50, xRotation = 0;
	Ref<Object> cameraTrans;
	Ref<Stick> moveJoystick, rotateJoystick;
};

// Turns a version such as 1.2.3 into the number 123.
struct DiffGameVersion
{
	static int GetVersionCode(const string& version);
	static void HandleDiffGameVersion(const PlayerData& player);
};

}
