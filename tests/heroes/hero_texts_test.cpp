// No text of these panels is cut or runs into another one, in any language and with the largest numbers there are.
#include "config/diary_tables.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "config/science_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/camp.h"
#include "game/panels/heroes.h"
#include "heroes/diary_page_panel.h"
#include "heroes/diary_panel.h"
#include "heroes/science_panel.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Badges, Item::Courage, Item::Glints, Item::Insight;
// Shapes the save data, brings up the panels of heroes, research and diaries, and hands them to
// PanelTexts::Check, by type through the fixture's Check or by path with a function that opens the
// window. SetUp gives every test the highest amounts, and each test adds its own heroes, research
// or diary pieces before it opens the panels that show them. Fifteen nines stay below 2 to the
// 53rd, so a double holds this number exactly.
constexpr double Enormous = 999999999999999;

struct HeroTexts : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.Start();
		Data::g_playerData().maxChapterID = 5;
		for(const int item : {Glints, Courage, Badges, Insight}) Data::AddItemNum(item, Enormous);
	}

	// The function captures data and wait by reference, so it may only be called while this Check
	// is running. A wait is for panels that need time after they are shown, as DiaryPanel with its
	// 2 seconds.
	template<class Panel>
	void Check(PanelData data = {}, float wait = 0)
	{
		PanelTexts::Check(game, string(NameOf<Panel>()), [&] {
			UIMgr::ShowPanel<Panel>(data);
			if(wait > 0) game.Wait(wait);
		});
	}
};

}

TEST_F(HeroTexts, OfHeroesFromTheFirstLevelToTheLast)
{
	// Even IDs get 14 and 176, and of the odd ones only 1001 gets an entry here, with 1 and 1. So
	// of the five cards below 1006 and 1008 are high, 1001 is low, and this test gives 1003 and
	// 1011 nothing.
	for(const HeroInfo_Data& row : HeroInfo_Manage::DataArray())
		if(row.ID % 2 == 0) Data::heroSaveData().heroDic[row.ID].Create(row.ID, 14, 176);
	Data::heroSaveData().heroDic[1001].Create(1001, 1, 1);
	Check<HeroCardPanel>();
	for(const int hero : {1001, 1003, 1006, 1008, 1011}) Check<HeroCardInfo>(HeroCardInfoData(1, hero));
	const std::pair<const char*, const char*> windows[]{{"openUpStartbtn", "OpenUpStartInfo"},
	    {"openSkillInfo", "skillInfo"}, {"OpenfunctionInfo", "functionInfoobj"}, {"openCampInfo", "campInfo"}};
	for(const auto& [button, window] : windows)
		PanelTexts::Check(game, string("HeroCardInfo/") + window, [&] {
			// Hero 1014 has an even ID and so the high numbers. The button belongs to this panel,
			// so the panel has to be shown before the tap.
			UIMgr::ShowPanel<HeroCardInfo>(HeroCardInfoData(1, 1014));
			game.Wait(.6f);
			game.Tap(string("HeroCardInfo/") + button);
		});
	Check<GainHeroCradlPanel>(GainHeroCradData(1014));
	Check<GetMoreView>(GetMoreData(Courage, Enormous));
	Check<GetMoreView>(GetMoreData(15, 1200));
	Check<BuildNoHeroPanel>(BuildNoHeroData(5));
}

TEST_F(HeroTexts, OfResearchDiariesAndTheArchive)
{
	const auto tap = [&](const string& button) {
		game.Wait(.6f);
		game.Tap(button);
	};
	ScienceSaveData& research = Data::scienceSaveData();
	// Must come before the two changes below, which work on items 102 and 201. Types from 4 on are
	// not unlocked here.
	for(const ScienceItemInfoData_Data& row : ScienceItemInfoData_Manage::DataArray())
		if(row.ScienceTypeID < 4) research.UnlockScience(row.ID);
	research.GetScienceItemData(102)->level = 20;
	research.BeginLevelUP(201);
	Check<SciencePanel>();
	for(const int item : {101, 102, 103, 201, 303, 401, 503})
		PanelTexts::Check(game, "SciencePanel/upScienceItem", [&] {
			UIMgr::ShowPanel<SciencePanel>();
			game.Wait(.6f);
			UIMgr::GetUI<SciencePanel>()->OpenUpScienceItem(item);
		});

	Data::diaryManageData().Update();
	for(const int fragment : {10010101, 10010102, 10010201}) DiaryManage::ExchangeIngFragment(fragment);
	for(int fragment = 10010301; fragment <= 10010306; ++fragment) DiaryManage::ExchangeIngFragment(fragment);
	// This piece is in the bag but not exchanged, while 10010101 and 10010102 are, so the diary
	// has both kinds to show.
	Data::AddItemNum(DiaryFragmentData_Manage::GetDataByID(10010103)->ItemId, 1);
	for(const int item : {3101, 3111}) Data::AddItemNum(item, Enormous);
	Check<DiaryPanel>({}, 2);
	for(const int page : {100101, 100103}) Check<DiaryPagePanel>(DiaryPageUIData(page));
	PanelTexts::Check(game, "DiaryPanel/exchangeUI", [&] {
		UIMgr::ShowPanel<DiaryPanel>();
		tap("DiaryPanel/exchangeBtn");
	});
	for(const char* const panel :
	    {"DiaryBookShelfPanel", "FunctionDiaryOpenPanel", "HeroChallengeTaskPanel", "HonorArchivePanel"})
		PanelTexts::Check(game, panel);
	PanelTexts::Check(game, "HonorArchivePanel/tabHeroArchive", [&] {
		UIMgr::Show("HonorArchivePanel", {});
		tap("HonorArchivePanel/openHeroArchiveIllustrationItemListbtn");
		game.Wait(1);
	});
}
