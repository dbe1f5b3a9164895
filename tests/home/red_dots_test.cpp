// A dot on the home page stays as long as something waits behind its button, and no longer.
#include "config/diary_tables.h"
#include "config/hero_tables.h"
#include "engine/panels/ui_mgr.h"
#include "rules/events/war_order.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Something that lights the dot on a button, and the way to take it. The rows run in order on one
// save, so each has to leave its dot off for those that follow.
struct News
{
	const char *what, *button;
	Action comes, isTaken;
};

void LookAtHeroes()
{
	for(auto& [id, hero] : Data::heroSaveData().heroDic) hero.isNew = false;
}

// A page's number is its diary times 100 plus its place, so page / 100 gives the diary: page 403
// belongs to diary 4.
void FindPage(int page)
{
	for(const DiaryFragmentData_Data* const scrap : DiaryManage::GetDiaryFragment(page / 100))
		if(PageOfFragment(scrap->ID) == page) DiaryManage::ExchangeIngFragment(scrap->ID);
}

}

TEST(RedDots, StayUntilWhatWaitsIsTaken)
{
	Game game;
	game.StartIn(4, R"("warOrderOpen":true)");
	game.Wait(3);
	UIMgr::HideAllUI(false);
	HeroArchiveData& archive = Data::heroArchiveData();
	WarOrderData& pass = Data::warOrderData();
	const int diary = Data::diaryManageData().nowDiaryID, page = diary * 100 + 1;
	// Clears what the start of the game has left waiting, or the first dots would be on too early.
	LookAtHeroes();
	pass.ClaimAll();
	const News all[]{
	    {"somebody new", "honorArchiveBtn", [] { Data::heroSaveData().GainHero(1002, false, 1); }, LookAtHeroes},
	    {"a camp's reward", "honorArchiveBtn",
	        [] {
		        for(const HeroInfo_Data& hero : HeroInfo_Manage::DataArray())
			        if(hero.Camp == 1) Data::heroSaveData().GainHero(hero.ID, false, 1);
		        // The new heroes light the same dot. Once they are looked at, only the camp's
		        // reward can keep it on.
		        LookAtHeroes();
	        },
	        [&] { archive.Receive(1); }},
	    {"a trophy", "honorArchiveBtn", [&] { archive.SetHonor(1002, 50); }, [&] { archive.LightHonor(1002, 4); }},
	    {"a full page", "diarybtn", [=] { FindPage(page); }, [=] { DiaryManage::ReceiveRewardByDiaryPageID(page); }},
	    {"the diary's box", "diarybtn",
	        [=] {
		        // Page 1 was filled and claimed by the row before. The rewards of the other four
		        // are claimed at once, so that nothing but the box is left.
		        for(int other = 2; other <= 5; ++other)
		        {
			        FindPage(diary * 100 + other);
			        DiaryManage::ReceiveRewardByDiaryPageID(diary * 100 + other);
		        }
	        },
	        [=] { DiaryManage::ReceiveFragmentBox(diary); }},
	    {"the season's last prize", "warOrderBtn",
	        [&] {
		        pass.GrantPass(PassType::Deluxe);
		        pass.AddLevelForExp(WarOrderData::LastLevel);
		        // Takes the ordinary prizes of the levels, so that the extra one alone is waiting.
		        pass.ClaimAll();
	        },
	        [&] { pass.ClaimExtra(); }}};
	for(const auto& [what, button, comes, isTaken] : all)
	{
		// Waits before it looks, as a dot may follow a change with some delay.
		const auto shows = [&, path = string(button) + "/red"] {
			game.Wait(1.1f);
			return game.Find(path) != nullptr;
		};
		EXPECT_FALSE(shows()) << "before " << what;
		comes();
		EXPECT_TRUE(shows()) << what;
		isTaken();
		EXPECT_FALSE(shows()) << "after " << what;
	}
}
