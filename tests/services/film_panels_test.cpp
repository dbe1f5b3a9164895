// Every place that offers a film gives what it shows, once, and only when the film was watched.
#include "engine/ui_mgr.h"
#include "game/panels/services.h"
#include "host/kits.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/services/ad_offers.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include <fstream>
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

constexpr int Glints = 1001;

struct FilmPanels : testing::Test
{
	Game game;

	void SetUp() override
	{
		std::ofstream(game.folder + "PlayerData.json") << R"({"curChapterID":3,"maxChapterID":3})";
		std::ofstream(game.folder + "ChapterSaveData.json") << R"({"chapterDic":{"3":{"curNewbieID":-1}}})";
		game.Start();
		game.Wait(1);
	}
	static FakeAds& Service() { return dynamic_cast<FakeAds&>(*OutsideKits().ads); }

	// Presses the button with each ending of the film, the good one last.
	void Watch(const string& button, const std::function<double()>& gained)
	{
		for(const auto outcome : {FakeAds::CloseEarly, FakeAds::Fail, FakeAds::Finish})
		{
			EXPECT_EQ(gained(), 0) << button;
			Service().outcome = outcome;
			game.Tap(button);
			game.Wait(1);
		}
		EXPECT_GT(gained(), 0) << button;
	}
};

}

TEST_F(FilmPanels, TheWindowGivesGlintsAndRests)
{
	const double before = Data::GetItemNum(Glints);
	game.Tap("HomePagePanel/bgbtn");
	game.Wait(.6f);
	Watch("AdWindowPanel/watchbtn", [&] { return Data::GetItemNum(Glints) - before; });
	game.Wait(4);
	EXPECT_EQ(Data::GetItemNum(Glints), before + 20);
	EXPECT_FALSE(game.Find("HomePagePanel/bgbtn"));
	game.Leave(4 * 3600 + 10);
	game.Wait(3);
	EXPECT_TRUE(Data::adData().HasWindowOffer());
}

TEST_F(FilmPanels, TheBoostClimbsAStepAFilm)
{
	game.Tap("HomePagePanel/adResidentBtn");
	game.Wait(.6f);
	Watch("AdResidentPanel/openAdbtn", [] { return double(Data::adData().adResidentIndex); });
	game.Tap("HomePagePanel/adResidentBtn");
	game.Wait(.6f);
	EXPECT_FALSE(game.Find("AdResidentPanel/openAdbtn")) << "the next film needs a while";
	game.Wait(91);
	EXPECT_TRUE(game.Find("AdResidentPanel/openAdbtn"));
}

TEST_F(FilmPanels, TheSmallButtonOffersWhatIsMissing)
{
	ASSERT_TRUE(game.WaitFor("HomePagePanel/adBtn", 12));
	game.Wait(.6f);
	const int item = AdDataManager::Instance().itemId;
	ASSERT_GT(item, 0);
	game.Tap("HomePagePanel/adBtn");
	game.Wait(.6f);
	const RewardInfo offered = AdDataManager::Instance().Gains().given;
	const double before = Data::GetItemNum(offered.rewardId);
	Watch("AdIntervalPanel/adBtn",
	    [&] { return std::floor((Data::GetItemNum(offered.rewardId) - before) / offered.rewardNum + .01); });
	game.Wait(1);
	EXPECT_FALSE(game.Find("AdIntervalPanel"));
}

TEST_F(FilmPanels, TheScienceBoxPaysThreeTimesForAFilm)
{
	constexpr int Science = 2, Insight = 1008;
	MapManager& map = *MapManager::Instance();
	for(const bool hasFilm : {false, true})
	{
		ASSERT_TRUE(game.WaitFor([&] { return map.sceneADBoxDic.Has(Science); }, 400));
		const double holds = map.sceneADBoxDic.Find(Science)->rewardNum, before = Data::GetItemNum(Insight);
		UIMgr::ShowPanel<ScenceADBoxPanel>(ScenceADBoxPanelData(Science));
		game.Wait(.6f);
		Service().outcome = FakeAds::Finish;
		game.Tap(hasFilm ? "ScenceADBoxPanel/rewardBtn" : "ScenceADBoxPanel/noADBtn");
		game.Wait(1);
		EXPECT_EQ(Data::GetItemNum(Insight), before + holds * (hasFilm ? 3 : 1));
		EXPECT_FALSE(map.sceneADBoxDic.Has(Science));
	}
}

TEST_F(FilmPanels, WhatRunsHidesNoAlarm)
{
	ChapterBase& chapter = Data::GetCurChapter();
	Data::adData().LevelUPADResident();
	Data::adData().SetDoubleTime();
	chapter.poisonOpenTime = 1;
	chapter.OpenStrike();
	ASSERT_TRUE(game.WaitFor("HomePagePanel/poisonTipsBtn"));
	game.Wait(1);
	EXPECT_EQ(PanelTexts::Faults(*game.Find("HomePagePanel/bottomBar")), "");
}
