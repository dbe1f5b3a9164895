// What players collect for weeks, from its beginning to its end, by taps.
#include "config/diary_tables.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/heroes.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "heroes/diary_page_panel.h"
#include "heroes/science_panel.h"
#include "host/basics/datetime.h"
#include "host/steps.h"
#include "host/ui/ui.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/research.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Badges, Item::Courage, Item::Glints, Item::Insight;

// Starts as a new player in the first chapter. The helpers answer a missing element with a failure
// or a message instead of a crash.
struct Collector : testing::Test
{
	Game game;

	void SetUp() override { game.Start(); }
	string Read(const string& text)
	{
		const Object* const found = game.Find(text);
		return found ? found->Get<Text>()->Get() : "nothing is called " + text;
	}
	// Taps away whatever a reward shows, until nothing more comes.
	void CloseRewards()
	{
		// Counts the quiet time in steps of half a second. A tap sets it back to 0, so the loop
		// ends after about five seconds in which nothing has come up.
		for(float calm = 0; calm < 5; calm += .5f, game.Wait(.5f))
			for(const char* const next :
			    {"ShopPopHopelPanel/btnSkip", "ShopPopSummaryPanel/btnGive", "GainHeroCradlPanel/bgBtn"})
				if(game.Find(next))
				{
					game.Tap(next);
					calm = 0;
				}
	}
	void TapAndWait(const string& what, float seconds = .6f)
	{
		game.Tap(what);
		game.Wait(seconds);
	}
};

}

TEST_F(Collector, AHeroIsWonAndRaisedAndKeepsThePromise)
{
	constexpr int Tamsin = 1002, Woodshed = 5;
	const int card = HeroInfo_Manage::GetDataByID(Tamsin)->Card;
	Data::GetCurChapter().AddNewBuildSave(Woodshed, true);
	// Asked anew at each call, so the same building can be compared before and after it has its
	// hero.
	const auto output = [] { return buildDataHandle::Instance().GetBuildProduction(Woodshed, false); };
	const double alone = output();
	GlobeFunction::OpenReward({{card, 3}}, OpenType::DataAndView);
	ASSERT_TRUE(game.WaitFor("GainHeroCradlPanel/bgBtn"));
	game.Wait(.5f);
	TapAndWait("GainHeroCradlPanel/bgBtn", 1);
	EXPECT_FALSE(game.Find("GainHeroCradlPanel"));

	UIMgr::Show("HeroCardPanel", {});
	game.Wait(.6f);
	game->Tap(*game.Find("HeroCardPanel/heroContent")->Child(1)); // the first is the template
	game.Wait(.6f);
	ASSERT_EQ(Read("HeroCardInfo/levelTxt"), "Lv. 1/32");
	const HeroData& hero = *Data::heroSaveData().heroDic.Find(Tamsin);
	// Exactly what one level costs. The second tap below finds nothing left and must not raise him
	// to 3.
	Data::AddItemNum(Courage, double(hero.LevelUpExp()));
	TapAndWait("HeroCardInfo/UpdateLevelbtn");
	TapAndWait("HeroCardInfo/UpdateLevelbtn");
	EXPECT_EQ(hero.level, 2) << "there was courage for one level";
	EXPECT_EQ(Data::GetItemNum(Courage), 0);
	// The sign in front takes more than one byte, so its length is measured rather than assumed to
	// be 1 before the number is read.
	const string promise = Read("HeroCardInfo/functionTypeNumTxt");
	EXPECT_NEAR(output() / alone, std::stod(promise.substr(string("×").size())), 1e-9) << promise;

	const int64_t attack = hero.GetAttack();
	TapAndWait("HeroCardInfo/openUpStartbtn");
	TapAndWait("HeroCardInfo/UpStartBtn");
	EXPECT_EQ(hero.start, 2) << "badges are missing";
	// The tap without badges has opened this offer, which would lie over the button.
	UIMgr::Hide("BuyItem");
	game.Wait(.6f);
	Data::AddItemNum(Badges, hero.NeedUpStartCount());
	// Read before the tap, as the panel then promises the attack of the next step; afterwards it
	// must be what he has.
	const string gain = Read("HeroCardInfo/UpAttackTxt");
	TapAndWait("HeroCardInfo/UpStartBtn");
	EXPECT_EQ(hero.start, 3);
	EXPECT_GT(hero.GetAttack(), attack);
	EXPECT_EQ(gain, std::to_string(hero.GetAttack()));
	EXPECT_EQ(Data::GetItemNum(Badges), 0);

	EXPECT_EQ(Data::heroSaveData().UpFormationHero(Tamsin), 0);
	game.Restart();
	EXPECT_TRUE(Data::heroSaveData().IsFormationHero(Tamsin));
	// Looked up again, as the restart has loaded the player's record anew.
	EXPECT_EQ(Data::heroSaveData().heroDic.Find(Tamsin)->start, 3);
}

TEST_F(Collector, ResearchEndsWhileTheGameIsClosed)
{
	constexpr auto item = ScienceItemType::science;
	for(const int currency : {Glints, Insight}) Data::AddItemNum(currency, 10000);
	// Unlocking comes before raising, and both are asserted, since the time left below has no
	// meaning unless the research runs.
	ASSERT_EQ(Research::Unlock(int(item)), Research::Answer::Done);
	ASSERT_EQ(Research::Raise(int(item)), Research::Answer::Done);
	const double before = Data::scienceSaveData().GetScienceItemAddValue(item);
	const int left = Research::SecondsLeft(int(item));
	// The loss of focus saves the game with the research unfinished. Ten seconds more than it
	// needs pass before the kill, so the next start has to work out the end by itself.
	game->SetFocus(false);
	game->PassTime(left + 10);
	game.Kill();
	game.Start();
	game.Wait(1);
	EXPECT_EQ(Data::scienceSaveData().GetScienceItemData(int(item))->level, 2);
	EXPECT_GT(Data::scienceSaveData().GetScienceItemAddValue(item), before);
}

// The button that hurries it comes up where "Level up" was.
TEST_F(Collector, WhoTapsOnLevelUpLikeOnAHeroPaysForNoHaste)
{
	constexpr int first = 101, glints = 100;
	Data::AddItemNum(Insight, 1e4);
	Data::SetItemNum(Glints, glints);
	Research::Unlock(first);
	UIMgr::ShowPanel<SciencePanel>();
	game.Wait(1);
	UIMgr::GetUI<SciencePanel>()->OpenUpScienceItem(first);
	game.Wait(1);
	// The place is remembered and not the button, because another button takes it over after the
	// first tap.
	const vec2 thumb = *PointOf(*game.Find("SciencePanel/upLevelScienceBtn"));
	// Twelve taps a quarter of a second apart: three seconds of hasty tapping must not cost a
	// glint.
	for(int tap = 0; tap < 12; ++tap)
	{
		game->Tap(thumb);
		game.Wait(.25f);
	}
	EXPECT_EQ(Data::GetItemNum(Glints), glints);
	// Half a second without a tap is enough for the new button to count as seen; the quarter
	// between the taps above was not.
	game.Wait(.5f);
	game->Tap(thumb);
	EXPECT_LT(Data::GetItemNum(Glints), glints) << "once it was seen it can be pressed";
}

TEST_F(Collector, ADiaryFromItsFirstFragmentToItsLastBox)
{
	constexpr int diary = 1001;
	const DiaryData_Data& book = *DiaryData_Manage::GetDataByID(diary);
	Data::AddItemNum(book.WildCard, 1);
	// One of the 30 fragments is held back, so the wild card has a gap to fill on the last page.
	for(const DiaryFragmentData_Data* const row : DiaryManage::GetDiaryFragment(diary))
		if(row->ID != 10010506) Data::AddItemNum(row->ItemId, 1);
	UIMgr::Show("DiaryPanel", {});
	game.Wait(2.5f);
	EXPECT_EQ(Read("DiaryPanel/fragmentCount"), "29/30");
	for(int page = 1; page <= book.PageCount; ++page)
	{
		// Page 1 of diary 1001 has the number 100101.
		UIMgr::ShowPanel<DiaryPagePanel>(DiaryPageUIData(diary * 100 + page));
		game.Wait(.6f);
		EXPECT_FALSE(game.Find("DiaryPagePanel/receivebtn")) << "nothing is lit yet";
		// A cell is lit by a tap, and 1.4 seconds let that finish before the next one.
		for(const Ref<Object> cell : game.Find("DiaryPagePanel/fragmentItemDatas")->Children())
		{
			game->Tap(*cell);
			game.Wait(1.4f);
		}
		if(page == book.PageCount)
		{
			EXPECT_FALSE(game.Find("DiaryPagePanel/receivebtn")) << "one fragment was never found";
			TapAndWait("DiaryPagePanel/wildCardbtn");
			// Child 5 is the sixth cell, the place of the fragment that was held back; the wild
			// card must be chosen first.
			game->Tap(*game.Find("DiaryPagePanel/fragmentItemDatas")->Child(5));
			game.Wait(1.4f);
		}
		const DiaryPageData_Data& row = *DiaryPageData_Manage::GetDataByID(diary * 100 + page);
		// Numbers from firstBox on are boxes, whose content is drawn. For these both sides of the
		// comparison are 0, and the check is left to the line after it.
		const bool isItem = row.RewardId < GlobeFunction::firstBox;
		const double had = isItem ? Data::GetItemNum(row.RewardId) : 0;
		// Counted right after the tap, without a wait, so the reward must be given at once and not
		// when its panel closes.
		game.Tap("DiaryPagePanel/receivebtn");
		EXPECT_EQ(isItem ? Data::GetItemNum(row.RewardId) : 0, isItem ? had + row.RewardNum : 0) << page;
		EXPECT_TRUE(DiaryManage::IsReceiveRewardByDiaryPageID(row.ID));
		game.Wait(1);
		UIMgr::HideUI<DiaryPagePanel>();
		CloseRewards();
	}
	EXPECT_EQ(Data::GetItemNum(book.WildCard), 0);
	EXPECT_FALSE(DiaryManage::IsExistNoLightFragment());
	TapAndWait("DiaryPanel/box1btn");
	EXPECT_EQ(DiaryManage::GetDiaryData(diary)->rewardFragment1, 1);
	// The tap has already emptied the box; asking again yields nothing.
	EXPECT_TRUE(DiaryManage::ReceiveFragmentBox(diary).Empty());
}

TEST_F(Collector, ADiaryPageThatIsRefreshedWhileAFragmentIsLitStillCloses)
{
	Data::AddItemNum(DiaryManage::GetDiaryFragment(1001).front()->ItemId, 1);
	UIMgr::ShowPanel<DiaryPagePanel>(DiaryPageUIData(100101));
	game.Wait(.6f);
	game->Tap(*game.Find("DiaryPagePanel/fragmentItemDatas")->Child(0));
	// Lighting takes longer than this, so the refresh falls into the middle of it.
	game.Wait(.3f);
	UIMgr::GetUI<DiaryPagePanel>()->Refresh();
	TapAndWait("DiaryPagePanel/closeBtn");
	EXPECT_FALSE(game.Find("DiaryPagePanel"));
}

TEST_F(Collector, AHeldButtonRaisesAHeroUntilCourageIsShort)
{
	// The running game has to be gone before a new camp is written into the same folder.
	game.Close();
	game.StartIn(3); // where it can be won in fights
	Data::SetItemNum(Courage, 3000);
	const auto& [id, hero] = *Data::heroSaveData().heroDic.begin();
	UIMgr::ShowPanel<HeroCardInfo>(HeroCardInfoData(-1, id));
	game.Wait(1);
	const vec2 button = *PointOf(*game.Find("HeroCardInfo/UpdateLevelbtn"));
	game->TouchDown(0, button);
	// The finger stays down. Repeats come at .4, .5, .6, .7, .8, .9 and 1 second, seven in all,
	// and the extra .05 keeps the check off the edge.
	game.Wait(1.05f);
	EXPECT_EQ(hero.level, 1 + 7) << "after .4, .5 ... and 1 second";
	// Long enough for the courage to run out and for the toast that says so to leave again.
	game.Wait(5);
	EXPECT_LT(Data::GetItemNum(Courage), hero.LevelUpExp());
	EXPECT_FALSE(game.Find("UICommonPopup")) << "the toast came once and went";
	EXPECT_FALSE(game.Find("GetMoreView")) << "only who presses anew is asked whether he wants more";
	// Lifting the finger ends the holding, so the next tap counts as a new wish.
	game->TouchUp(0);
	TapAndWait("HeroCardInfo/UpdateLevelbtn");
	EXPECT_TRUE(game.Find("GetMoreView"));
}
