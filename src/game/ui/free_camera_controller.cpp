#include "game/ui/free_camera_controller.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/player_data.h"
#include <charconv>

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
