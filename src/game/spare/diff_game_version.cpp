/*
 * Drops points, commas, spaces and plus signs from a version and reads the remaining digits as one
 * number.
 */
#include "game/spare/diff_game_version.h"
#include "host/basics/log.h"
#include "rules/player_data.h"
#include <charconv>

namespace TessaryGame {

int DiffGameVersion::GetVersionCode(const string& version)
{
	string digits = version;
	std::erase_if(digits, [](char letter) { return string_view("., +").find(letter) != string_view::npos; });
	int code = 0;
	const char* const end = digits.data() + digits.size();
	const auto [rest, error] = std::from_chars(digits.data(), end, code);
	// All that remains must be part of the number. Letters, an empty text or a value too large for
	// an int lead to the logged error and 100.
	if(error == std::errc() && rest == end) return code;
	Log(Level::Error, "错误的版本号！请检查！！！");
	return 100;
}

void DiffGameVersion::HandleDiffGameVersion(const PlayerData& player)
{
	Log(Level::Error, std::to_string(GetVersionCode(player.gameVersion)));
}

}
