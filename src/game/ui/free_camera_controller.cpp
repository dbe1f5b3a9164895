#include "game/ui/free_camera_controller.h"
#include "host/fields.h"
#include "host/log.h"
#include "rules/player_data.h"
#include <charconv>

namespace TessaryGame {

HOST_COMPONENT(FreeCameraController, moveSpeed, mouseSensitivity, cameraTrans, moveJoystick, rotateJoystick)

void FreeCameraController::Init(vec3 pos, vec3 euler)
{
	cameraTrans->SetWorldPosition(pos);
	cameraTrans->SetAngles(euler);
	xRotation = euler.x;
}

void FreeCameraController::Frame(float dt)
{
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
	xRotation = std::clamp(xRotation - look.y, -90.f, 90.f);
	cameraTrans->SetAngles({xRotation, cameraTrans->Angles().y + look.x, 0});
}

int DiffGameVersion::GetVersionCode(const string& version)
{
	string digits = version;
	std::erase_if(digits, [](char letter) { return string_view("., +").find(letter) != string_view::npos; });
	int code = 0;
	const char* const end = digits.data() + digits.size();
	const auto [rest, error] = std::from_chars(digits.data(), end, code);
	if(error == std::errc() && rest == end) return code;
	Log(Level::Error, "错误的版本号！请检查！！！");
	return 100;
}

void DiffGameVersion::HandleDiffGameVersion(const PlayerData& player)
{
	Log(Level::Error, std::to_string(GetVersionCode(player.gameVersion)));
}

}
