#pragma once
// The rules of a running game without its scenes: a player's records, the real tables of a chapter, and its clock.
#include "host/basics/datetime.h"
#include "host/host.h"
#include "rules/player_data_manager.h"
#include <gtest/gtest.h>

namespace TessaryGame {
class TimeManager;
}

struct Camp
{
	using Data = TessaryGame::PlayerDataManager;

	std::string folder;
	host::Host host;
	TessaryGame::TimeManager* clock = nullptr;

	// A new player who enters this chapter or activity. With a folder that has saved records, that player. `date` is
	// what the device says.
	explicit Camp(int chapter = 1, const std::string& saved = {}, host::DateTime date = {2031, 5, 1, 8});

	TessaryGame::ChapterBase& Chapter() const { return Data::GetCurChapter(); }

	// A finished building with this many survivors at work.
	TessaryGame::BuildSaveBase& Build(int buildID, int people = 0);

	void EndTutorial();

	static std::string NewFolder();
	static host::Options With(const std::string& folder, host::DateTime date = {2031, 5, 1, 8});
};
