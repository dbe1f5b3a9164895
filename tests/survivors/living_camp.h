/*
 * Starts a game of its own for each test and offers short ways to the current chapter, its people
 * and its buildings. The accessors ask for the instances at each call, so they can be used again
 * after a restart.
 */
#pragma once
// The running game with buildings that stand and people who live in them.
#include "config/items.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "survivors/workers/worker_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

struct LivingCamp : testing::Test
{
	using Data = TessaryGame::PlayerDataManager;
	static constexpr int Meals = TessaryGame::Item::Meals, Greens = TessaryGame::Item::Greens, Firewood = 15;
	static constexpr int Woodshed = 5, Kitchen = 6, Farm = 8;

	Game game;

	void SetUp() override { game.Start(); }

	static TessaryGame::WorkerManager& People() { return *TessaryGame::WorkerManager::Instance(); }
	static TessaryGame::ChapterBase& Chapter() { return Data::GetCurChapter(); }
	static TessaryGame::WorkerState StateOf(int worker) { return People().GetWorker(worker)->GetState(); }

	// A finished building with so many of those who are free.
	void Build(int building, int people)
	{
		auto& builds = *TessaryGame::BuildManager::Instance();
		builds.CreateNewBuild(building);
		builds.BuildUpGradeSpeed(building, 0);
		Data::GetBuildDataByID(building)->isOpened = true;
		builds.GetBuild(building)->ShowOrHideRoof(false);
		for(int i = 0; i < people; ++i) People().AddWorkerToBuild(building, People().GetOneFreeWorkerId());
	}

	void WaitForPeriod(TessaryGame::DayPeriod period)
	{
		// A failed assertion leaves only this function; the test that called it goes on.
		ASSERT_TRUE(game.WaitFor([=] { return TessaryGame::PeriodNow() == period; }, 400));
	}

	// Returns the outcome instead of asserting it, so that the caller decides whether a failure
	// ends his test.
	bool WaitForState(int worker, TessaryGame::WorkerState state, float atMost = 60)
	{
		return game.WaitFor([=] { return StateOf(worker) == state; }, atMost);
	}
};
