// Somebody who never saw the game gets through its first chapter's tutorial, whatever he does.
#include "config/json_manager.h"
#include "config/tutorial_tables.h"
#include "engine/panels/ui_mgr.h"
#include "home/guide/guide_panel.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "start/script.h"
#include "tests/harness.h"
#include <gtest/gtest.h>
#include <set>

using namespace TessaryGame;

namespace {

struct Newcomer : Game
{
	Newcomer()
	{
		hasTutorial = true;
		Start();
	}

	int Step() const
	{
		const GuidePanel* const guide = UIMgr::GetUI<GuidePanel>();
		return guide && guide->object.IsLive() ? guide->Step() : 0;
	}
	bool IsThrough() const { return !PlayerDataManager::IsHaveNewbie(false); }

	// All over the screen, the map, and the back key, but nothing that is asked for.
	void PressEverythingElse()
	{
		const Object* const wanted = Find("GuidePanel/clickBtn");
		for(float y = .04f; y < 1; y += .13f)
			for(float x = .08f; x < 1; x += .21f)
			{
				const vec2 place = ScreenSize() * vec2(x, y);
				if(wanted && wanted->GetRect()->Contains(place)) continue;
				const int step = Step();
				(*this)->Tap(place);
				if(Step() != step) return; // he has read on
			}
		(*this)->Press(Key::Back);
		(*this)->Drag(ScreenSize() * .3f, ScreenSize() * .7f, .2f);
	}
};

}

// He presses wrong things at every step, goes away for a while, and closes the game in the middle of everything.
TEST(TutorialTest, ANewcomerGetsThroughWhateverHeDoes)
{
	constexpr int longest = 2500; // seconds of play
	Newcomer player;
	std::set<int> seen;
	int played = 0;
	for(; !player.IsThrough() && played < longest; ++played)
	{
		const int step = player.Step();
		if(step > 0 && seen.insert(step).second)
		{
			player.PressEverythingElse();
			step % 2 ? player.Leave(30) : player.Restart();
		}
		else
			PressAsTold(*player.operator->());
		player.Wait(1);
		ASSERT_FALSE(player.Logged("there is no ")) << "after step " << step;
	}
	EXPECT_TRUE(player.IsThrough()) << "stuck at step " << player.Step();
	EXPECT_GT(seen.size(), 50u) << "steps are left out";
	for(const int build : {5, 6, 8})
	{
		const BuildSaveBase* const made = PlayerDataManager::GetBuildDataByID(build);
		EXPECT_TRUE(made && made->isBuildOk && made->GetWorkPeopleNum() > 0) << build;
	}
	const auto worksAt = [](const BuildSaveBase& build, const string& line) { // who says this line
		const auto& plot = Plot_Manage::DataArray();
		const auto spoken = std::ranges::find(plot, line, &Plot_Data::Beizhu);
		return spoken != plot.end() && std::ranges::any_of(build.workPeopleList, [&](int id) {
			const WorkerSaveBase* const worker = PlayerDataManager::GetWorkerDataByID(id);
			return worker && worker->modelID == spoken->HeroId;
		});
	};
	EXPECT_TRUE(worksAt(*PlayerDataManager::GetBuildDataByID(6), "guide.1.9.3")) << "another one has cooked the soup";
	EXPECT_TRUE(worksAt(*PlayerDataManager::GetBuildDataByID(5), "guide.1.1020.2")) << "another one splits the wood";
	EXPECT_TRUE(PlayerDataManager::GetCurChapter().radIsOpenMin) << "the lamp is off";
	EXPECT_TRUE(player.WaitFor("ChapterTaskPanel/goBtn"));
	player->Press(Key::Back);
	EXPECT_TRUE(player.WaitFor("HomePagePanel/taskBtn"));
}

// "Tap the Lampwagon" means all of it, not only what lies within the ring.
TEST(TutorialTest, ABuildingAnswersBesideTheRing)
{
	constexpr int tapLampwagon = 2002;
	Newcomer player;
	for(int i = 0; i < 100 && player.Step() != tapLampwagon; ++i)
	{
		PressAsTold(*player.operator->());
		player.Wait(.5f);
	}
	ASSERT_TRUE(player.WaitFor("GuidePanel/clickBtn"));
	const vec2 ring = ScreenSize() / 2.f + vec2(player.Find("GuidePanel/clickBtn")->WorldPosition()) * 100.f;
	player->Tap(ring + vec2(400, -300));
	player.Wait(1);
	EXPECT_FALSE(player.Find("BonfirePanel")) << "a tap on the ground has opened it";
	player->Tap(ring + vec2(80, 130));
	EXPECT_TRUE(player.WaitFor("BonfirePanel"));
}
