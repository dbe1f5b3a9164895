// Every panel of the game in the order in which players meet them.
#include "camp/buildings/bonfire_tips.h"
#include "camp/buildings/build_panel_data.h"
#include "camp/chapters/chapter_cards.h"
#include "camp/chapters/chapter_map_tips.h"
#include "camp/chapters/skin_panels.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "config/science_tables.h"
#include "engine/area.h"
#include "engine/texts/language_manager.h"
#include "fight/fight_results.h"
#include "fight/fight_scene.h"
#include "game/game_scene_manager.h"
#include "game/jump_fight.h"
#include "game/panels/box_summary.h"
#include "game/panels/camp.h"
#include "game/panels/events.h"
#include "game/panels/fight.h"
#include "game/panels/heroes.h"
#include "game/panels/home.h"
#include "game/panels/logistic.h"
#include "game/panels/services.h"
#include "game/panels/shop.h"
#include "game/ui/common_popups.h"
#include "game/ui/reward_panel.h"
#include "game/ui/top_bars.h"
#include "heroes/diary_page_panel.h"
#include "heroes/science_panel.h"
#include "home/off_line_panel.h"
#include "host/objects/scene.h"
#include "map/world/map_manager.h"
#include "modes/godguns/godguns_scene.h"
#include "modes/godguns/panels.h"
#include "modes/logistic/panels.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/seven_days.h"
#include "rules/events/war_order.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/godguns/range_income.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/shop/box_rewards.h"
#include "rules/shop/gift_packs.h"
#include "start/notice_popup.h"
#include "survivors/workers/worker_manager.h"
#include "tests/panels/album.h"
#include <filesystem>
#include <fstream>
#include <set>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Gives back an opener for Look to run later. The lambda holds its own copy of the data, so the
// data can be built right in the list of pages, but it holds only the pointer to the name, which
// should therefore be a literal.
auto With(const char* panel, PanelData data)
{
	return [=](Album& album) { album.Open(panel, data); };
}
// For a panel that already stands: with no function at all, Look would open it anew.
void Nothing(Album&) {}
// Opens a panel, then presses something on it.
auto Press(const char* panel, const char* button, PanelData data = {})
{
	// The button's path is taken from the panel: "HeroCardInfo" and "openSkillInfo" tap
	// "HeroCardInfo/openSkillInfo". Open and Tap both wait, so the panel stands before the press
	// and what the press opens stands before the look.
	return [=](Album& album) {
		album.Open(panel, data);
		album.Tap(string(panel) + "/" + button);
	};
}
auto Tab(const char* panel, int tab, PanelData data = {})
{
	return [=](Album& album) {
		album.Open(panel, data);
		// Tabs are counted from 0 among the children of "tabs". The switch is set directly and not
		// tapped, so the page does not depend on the tab being in reach of a finger.
		album.game.Find(string(panel) + "/tabs")->Child(tab)->Get<Switch>()->Set(true);
		album.game.Wait(.6f);
	};
}
auto Command(std::string_view name) // of those for authors
{
	return [=](Album& album) {
		// Runs each command of that name in all areas. An unknown name runs nothing, and the page
		// then fails in LookAt unless its panel stands for another reason.
		for(const GameArea& area : Areas())
			for(const GameArea::Command& command : area.commands)
				if(command.name == name) command.run();
		album.game.Wait(1);
	};
}
auto Building(int id)
{
	return [=](Album& album) {
		// The id only says what is clicked, and the game decides which panel answers. The page's
		// path has to name that panel: in TheCamp building 5 is paired with BuildPanel and
		// building 2 with BuildUpPanel.
		GlobeFunction::ClickBuild(id);
		album.game.Wait(1);
	};
}

// What the Parcel Yard and the Toy Works have in common.
void LookAtDeliveries(Album& album, int link)
{
	// A new activity takes the place of whatever was there. It has to begin before the entrance
	// panel is looked at and before the id to jump to is asked for.
	Data::activeGameManageData().activeGameData1.emplace().Begin(link);
	album.Look({{"ActivityEntrancePanel"}, {"ActivityEndRewardsPanel"}});
	const int activity = Data::activeGameManageData().GetAnyActivitiesID();
	GameSceneManager::Instance()->JumpToChapter(activity);
	// A failed ASSERT leaves only this function; the test that called it goes on to its own pages.
	ASSERT_TRUE(album.game.WaitFor("LogisticMainUI", 60));
	// Hiding one greeting can let the next one come up, so waiting and hiding take turns three
	// times before the main screen is looked at.
	for(int greeting = 0; greeting < 3; ++greeting)
	{
		album.game.Wait(2);
		UIMgr::HideAllUI(false);
	}
	album.game.Wait(1);
	// LogisticBuffView is opened for this same 1001 below, so the buff has to be running by then.
	LogisticBaseManager::AddBuff(1001);
	// Asked for after the jump, so that coin, score and hero item belong to the activity that now
	// runs, and one list of pages serves both links.
	const ActivityProfile& mode = CurrentProfile();
	for(const int item : {mode.coin, mode.score, mode.heroItem, FlyFuel}) Data::AddItemNum(item, 1250);
	// Taken from the heroes of the running activity instead of a fixed id, because this function
	// serves more than one activity.
	const int hero = GlobeFunction::GetActiveHeroDic().At(1).first;
	album.Look({{"LogisticMainUI", Nothing}, {"BuildPanel", Building(3)},
	    {"BuildUpPanel kitchen", Building(Chapter_Manage::GetDataByID(activity)->CanteenId)},
	    {"LogisticsBaseTaskPanel"}, {"ActiveHeroCardPanel"},
	    {"ActiveHeroCardInfo", With("ActiveHeroCardInfo", ActiveHeroCardInfoData(hero, activity, true))},
	    {"LogisticSkillView", With("LogisticSkillView", LogisticSkillViewData(1))},
	    {"LogisticBuffView", With("LogisticBuffView", LogisticBuffViewData(1001))},
	    {"LogisticRankView", With("LogisticRankView", LogisticRankViewData(false))}, {"LogisticShopPanel"},
	    {"LogisticPiggyBankView"}, {"PackContestStartView"},
	    {"PackContestView", [](Album& album) { album.Open("PackContestView"), album.game.Wait(2); }},
	    {"PackContestRewardsView"}, {"FlyHigherView"}, {"LogisticHomeTipView"}, {"ActivityEndPanel"}});
}

}

// Uses LookAt and not Look, because each state grows out of the one before it; Look would press
// back and hide everything in between. Each test has an Album of its own, so its game starts
// afresh and its pictures count from 10 again; the part's name keeps them apart.
TEST_F(Album, TheFirstStart)
{
	StartLoading("0 start");
	LookAt("notice/NoticePopup");
	game.Tap("notice/No_Btn");
	game.Wait(.5f);
	LookAt("notice/NoticePopup refused");
	// Called directly, so the look at this popup does not depend on which answer leads to it.
	game.Find("notice/NoticePopup")->Get<NoticePopup>()->showDRPopup();
	game.Wait(.5f);
	LookAt("notice/GDRPopup");
}

TEST_F(Album, TheCamp)
{
	Start(1, "1 camp");
	// The press leaves BuildUpPanel open in another state. LookAt cuts the path at the blank, so
	// "BuildUpPanel more" still finds BuildUpPanel, and the added word only tells the pictures
	// apart.
	const auto askFor = [](Album& album) {
		GlobeFunction::ClickBuild(2);
		album.game.Wait(1);
		album.Tap("BuildUpPanel/btnUp");
	};
	Look({{"HomePagePanel", Nothing}, {"GuidePanel", With("GuidePanel", GuidePanelData(1002))},
	    {"BuildPanel", Building(5)}, {"BuildUpPanel bunkhouse", Building(2)}, {"BuildUpPanel more", askFor},
	    {"BonfirePanel", Building(1)},
	    {"BonfirePanel more",
	        [](Album& album) {
		        GlobeFunction::ClickBuild(1), album.game.Wait(1), album.Tap("BonfirePanel/btnUpgrade");
	        }},
	    {"BonfireTips",
	        [](Album& album) {
		        // The tip is hung on an element of HomePagePanel, which is used without a check,
		        // so that panel has to be standing when this page opens.
		        BonfireTips::Show(
		            Words("general.cannot_buy_now"), *album.game.Find("HomePagePanel/populationBtn"), true);
		        album.game.Wait(.4f);
	        }},
	    {"BuildingQueuePanel",
	        [](Album& album) {
		        // Buildings made here stay for the pages that follow. BuildPanel is looked at by a
		        // click on building 5, so that page has to come before this one.
		        for(const int building : {4, 5}) BuildManager::Instance()->CreateNewBuild(building);
		        album.Open("BuildingQueuePanel");
	        }},
	    {"ChapterTaskPanel"}, {"TimePanel"},
	    {"FunctionOpenPanel", With("FunctionOpenPanel", FunctionOpenPanelData(FunctionOpen_Enum::FO_hero))},
	    {"TipDialog", With("TipDialog", TipDialogData(Words("general.glints_missing", 1250), {}))},
	    {"RadNoTimeTips", With("RadNoTimeTips", RadNoTimeTipsPanelData([] {}))},
	    {"BuyItem", With("BuyItem", BuyItemData({{1004, 1250}, {3002, 48}}, 0))},
	    {"UICommonPopup",
	        [](Album& album) {
		        UICommonPopup::Show(Words("general.cannot_buy_now"));
		        album.game.Wait(.5f);
	        }},
	    {"RewardPanel",
	        [](Album& album) {
		        // Amounts of two, six and nine digits show whether long numbers still have room
		        // beside short ones.
		        UIMgr::OpenUIAndReturnThis<RewardPanel>()->ShowReward(
		            vector<RewardInfo>{{1001, 10}, {1003, 246912}, {15, 123456789}}, true);
		        album.game.Wait(.6f);
	        }},
	    {"RewardPanel one",
	        [](Album& album) {
		        UIMgr::OpenUIAndReturnThis<RewardPanel>()->ShowReward(RewardInfo{1001, 250}, true);
		        album.game.Wait(.8f);
	        }},
	    {"SettingPanel"}, {"ChapterSummaryPanel"}});
}

TEST_F(Album, TheLaterCamp)
{
	Start(3, "2 later camp");
	// The pages below click buildings 6, 14 and 8 and list workers and patients, so buildings and
	// people have to be there first.
	FillCamp();
	OffLinePanelData away;
	// One amount is below zero, so the panel is measured with a minus sign among the gains.
	away.itemDic = {{2, 260}, {15, 12800}, {1003, 4200}, {1004, -35}};
	away.offlineTime = 5400;
	// Look hides only after a page, and its first page here opens nothing, so anything still up
	// would stand in the picture of HomePagePanel.
	UIMgr::HideAllUI(false); // news of what has opened
	game.Wait(1);
	Look({{"HomePagePanel", Nothing}, {"BuildUpPanel kitchen", Building(6)}, {"BuildUpPanel tower", Building(14)},
	    {"BuildUpSpPanel", Building(8)}, {"OffLinePanel", With("OffLinePanel", away)}, {"StatisticsPanel"},
	    {"StatisticsPanel deliveries", Tab("StatisticsPanel", 1)}, {"WorkerManagerPanel"},
	    {"WorkerManagerPanel needs", Press("WorkerManagerPanel", "attrTab")},
	    {"WorkerManagerPanel overtime", Tab("WorkerManagerPanel", 2)}, {"WorkerStateDesPanel"}, {"SurvivorPanel"},
	    {"RepairPanel", With("RepairPanel", RepairPanelData(1))},
	    {"SurvivorComePanel", With("SurvivorComePanel", SurvivorComePanelData(1, 1001, 1003, {}))},
	    {"PatientListPanel",
	        [](Album& album) {
		        Data::GetCurChapter().buildDic.Find(1)->buildLv = 3; // before that nobody falls ill
		        for(int i = 0; i < 3; ++i) WorkerManager::Instance()->SetWorkerSick();
		        album.Open("PatientListPanel");
	        }},
	    {"PatientNoPanel"}, {"PoisonCloudPanel"}, {"PoisonHighPanel"}, {"PoisonCloudTipsPanel"},
	    {"ArtifactPanel", With("ArtifactPanel", ArtifactPanelData(6))},
	    {"BuildNoHeroPanel", With("BuildNoHeroPanel", BuildNoHeroData(12))},
	    {"StrikePanel",
	        [](Album& album) {
		        // All pages of a test share one game, so the strike is still on for those after
		        // this one; a page that should show the camp without it belongs further up.
		        Data::GetCurChapter().OpenStrike();
		        album.Open("StrikePanel");
	        }},
	    {"ChapterMapPanel"},
	    {"ChapterMapTips",
	        [](Album& album) {
		        album.Open("ChapterMapPanel");
		        // The node is reached as a child, counted from 0, and not by a path. This goes
		        // past Album::Tap and its waiting, hence the wait on the next line.
		        album.game->Tap(album.game.Find("ChapterMapPanel/mapNode")->Child(1)->Find<Button>()->object);
		        album.game.Wait(.5f);
	        }},
	    {"ChapterSwitchingPanel", With("ChapterSwitchingPanel", ChapterChangeData(3))}, {"RaderSelectSkinPanel"},
	    {"GetRaderSkinPanel", With("GetRaderSkinPanel", GetRaderSkinPanelData(4))}});
}

TEST_F(Album, Heroes)
{
	Start(3, "3 heroes");
	// Unlocking comes first, since the entry of 102 is used right after it without a check.
	// Afterwards one item stands at a high level and another is being raised, so SciencePanel is
	// seen with both.
	ScienceSaveData& research = Data::scienceSaveData();
	for(const ScienceItemInfoData_Data& row : ScienceItemInfoData_Manage::DataArray())
		if(row.ScienceTypeID < 4) research.UnlockScience(row.ID);
	research.GetScienceItemData(102)->level = 20;
	research.BeginLevelUP(201);
	Data::diaryManageData().Update();
	for(const int fragment : {10010101, 10010102, 10010201}) DiaryManage::ExchangeIngFragment(fragment);
	// These six ids are 100103 followed by 01 to 06, the fragments for the page that is shown as
	// "whole" below. Page 100101 gets only 01 and 02 and is seen with gaps.
	for(int fragment = 10010301; fragment <= 10010306; ++fragment) DiaryManage::ExchangeIngFragment(fragment);
	for(const int item : {Item::Courage, 1004, 1008, 3101, 3111}) Data::AddItemNum(item, 1250);
	const HeroCardInfoData hero(1, 1003);
	// A path with a slash makes LookAt judge the inner window alone, while GoBack gets only the
	// part before the slash and presses back until HeroCardInfo itself is closed. The window's
	// name need not be that of the button that opens it.
	Look({{"HeroCardPanel"}, {"HeroCardInfo", With("HeroCardInfo", hero)},
	    {"HeroCardInfo/OpenUpStartInfo", Press("HeroCardInfo", "openUpStartbtn", hero)},
	    {"HeroCardInfo/skillInfo", Press("HeroCardInfo", "openSkillInfo", hero)},
	    {"HeroCardInfo/functionInfoobj", Press("HeroCardInfo", "OpenfunctionInfo", hero)},
	    {"HeroCardInfo/campInfo", Press("HeroCardInfo", "openCampInfo", hero)},
	    {"HeroSkillInfo", With("HeroSkillInfo", HeroSkillInfoPanelData(1006))},
	    {"GainHeroCradlPanel", With("GainHeroCradlPanel", GainHeroCradData(1014))},
	    {"GetMoreView", With("GetMoreView", GetMoreData(Item::Courage, 4500))}, {"SciencePanel"},
	    {"SciencePanel/upScienceItem",
	        [](Album& album) {
		        album.Open("SciencePanel");
		        // GetUI is asked only after Open, because the panel has to exist before its method
		        // can open the window for item 103.
		        UIMgr::GetUI<SciencePanel>()->OpenUpScienceItem(103);
		        album.game.Wait(.6f);
	        }},
	    {"FunctionDiaryOpenPanel"}, {"DiaryPanel", [](Album& album) { album.Open("DiaryPanel"), album.game.Wait(2); }},
	    {"DiaryPagePanel", With("DiaryPagePanel", DiaryPageUIData(100101))},
	    {"DiaryPagePanel whole", With("DiaryPagePanel", DiaryPageUIData(100103))},
	    {"DiaryPanel/exchangeUI", Press("DiaryPanel", "exchangeBtn")}, {"DiaryBookShelfPanel"},
	    {"HeroChallengeTaskPanel"}, {"HonorArchivePanel"},
	    {"HonorArchivePanel heroes", Press("HonorArchivePanel", "openHeroArchiveIllustrationItemListbtn")}});
}

TEST_F(Album, Events)
{
	Start(3, "4 events");
	SevenDaySaveData& week = Data::sevenDaySaveData();
	week.OpenActivity();
	// Written after the opening, so that day 4 holds whatever day the opening sets.
	week.curDay = 4;
	// Sets the points instead of adding to them, so the panel shows 130 whatever the player had
	// before.
	Data::SetItemNum(SevenDaySaveData::Points, 130);
	WarOrderData& pass = Data::warOrderData();
	pass.AddExp(1450);
	pass.GrantPass(PassType::Regular);
	Look({{"SevenDayPanel"}, {"TimeChallengePanel"}, {"TimeChallengePanel tasks", Tab("TimeChallengePanel", 1)},
	    {"WarOrderPanel field", Tab("WarOrderPanel", 0)}, {"WarOrderPanel", Tab("WarOrderPanel", 1)},
	    {"WarOrderPanel tasks", Tab("WarOrderPanel", 2)},
	    {"WarOrderPanel/showRewardView",
	        [](Album& album) {
		        // Tab only returns an opener, so it is called here at once with the album; the
		        // second offer is then tapped on the page it has opened.
		        Tab("WarOrderPanel", 1)(album);
		        album.game->Tap(*album.game.Find("WarOrderPanel/offers")->Child(1));
		        album.game.Wait(1);
	        }},
	    {"BuyWarOrderLevelPanel"}, {"WarOrderRewardHelpPanel"}, {"VidudodIdadeCoreRewardPlane"},
	    {"VidudodIdadeHelpPanel"}, {"PrepareActivityEntrancePanel"}, {"AdResidentPanel"}, {"AdIntervalPanel"},
	    {"AdWindowPanel", With("AdWindowPanel", AdRewardData(1001, 20))},
	    {"ScenceADBoxPanel", [](Album& album) {
		     // Nothing here puts box 2 into the camp: it has to turn up while the game runs, hence
		     // the long limit. As the last page, it does not let that time pass for the others.
		     EXPECT_TRUE(album.game.WaitFor([] { return MapManager::Instance()->sceneADBoxDic.Has(2); }, 400));
		     album.Open("ScenceADBoxPanel", ScenceADBoxPanelData(2));
	     }}});
}

TEST_F(Album, TheShop)
{
	Start(3, "5 shop");
	// DirectGiftPackPanel is opened for pack 1002 and ActivtyBuffGift for 1003 below, so the packs
	// have to be in the player's data by then.
	for(const int id : {1001, 1002, 1003}) Data::payGiftPackData().directGiftPackData.AddGiftPackInfo(id);
	Data::payGiftPackData().InitMultipleChoice();
	Data::payGiftPackData().InitastralAccumulate();
	// One panel gives five pages that differ only in the shelf they open at, so the words behind
	// its name are what tells their pictures apart.
	const auto shelf = [](ShopOpenType type) { return With("ShopPanel", ShopPanelData(type)); };
	Look({{"ShopPanel", shelf(ShopOpenType::Box)}, {"ShopPanel diary", shelf(ShopOpenType::Diary)},
	    {"ShopPanel cards", shelf(ShopOpenType::Medal)}, {"ShopPanel crates", shelf(ShopOpenType::Supply)},
	    {"ShopPanel glints", shelf(ShopOpenType::Diamond)},
	    {"ShopPopBoxPanel", With("ShopPopBoxPanel", ShopPopBoxData(100001))},
	    {"ShopPopBoxSpecialPanel", With("ShopPopBoxSpecialPanel", ShopPopBoxData(100002))},
	    {"ShopDiaryBoxPanel", With("ShopDiaryBoxPanel", ShopPopBoxData(100103))},
	    {"ShopSupplyCratelBoxPanel", With("ShopSupplyCratelBoxPanel", ShopSupplyCratelBoxData(400003))},
	    {"ShopQuestionPanel"}, {"ShopQuestionDetailsPanel"},
	    {"ShopDiamondMedalPanel", With("ShopDiamondMedalPanel", ShopPopMedalData(300001))},
	    {"ShopAdMedalPanel", With("ShopAdMedalPanel", ShopPopMedalData(300002))},
	    {"ShopCityMedalPanel", With("ShopCityMedalPanel", ShopPopMedalData(300003))},
	    {"ShopPopHopelPanel",
	        [](Album& album) {
		        // Here the box panel comes from a real reward and is led on by two presses. Tap
		        // waits 1 by itself, so the second press follows 2.3 after the first.
		        GlobeFunction::OpenReward({{100002, 1}}, OpenType::DataAndView);
		        album.game.Wait(1);
		        album.Tap("ShopPopHopelPanel/BtnTouch");
		        album.game.Wait(1.3f);
		        album.Tap("ShopPopHopelPanel/BtnTouch");
		        album.game.Wait(1);
	        }},
	    {"ShopPopSummaryPanel",
	        [](Album& album) {
		        // Inside a lambda the box is opened when its page's turn comes; as an argument of
		        // With it would be opened while the list is being built, before the first page.
		        album.Open("ShopPopSummaryPanel", ShopPopSummaryData(OpenBox(100002)));
		        album.game.Wait(2);
	        }},
	    {"DirectGiftPackPanel", With("DirectGiftPackPanel", DirectGiftPackPanelData(1002))}, {"MultipleChoicePanel"},
	    {"AstralAccumulatePanel"}, {"AccumulatePanel", Command("addMainDirectGiftPackBtn")}, {"EncounterGiftPackPanel"},
	    {"ActivtyBuffGift", With("ActivtyBuffGift", ActivtyBuffGiftViewData(1003))}});
}

TEST_F(Album, Fights)
{
	Start(1, "6 fights");
	// Both are asked for, since the scene's name alone does not promise the FightScene whose
	// Instance is used further down.
	const auto isInFight = [] { return host::ActiveScene() == "GameFightScene" && FightScene::Instance(); };
	CheckPointSaveData& road = Data::checkPointSaveData();
	Look({{"CheckPointUI"}, {"CheckPointUI/hangUPInfo", [&road](Album& album) {
		                         road.maxCheckPoint = 1046;
		                         // Set back by 3000 seconds, so that fifty minutes have already
		                         // gathered when the info opens. It has to be written before the
		                         // panel is shown.
		                         road.hangUPTime = (TimeHelp::GetNowTime() - TimeSpan::FromSeconds(3000)).ticks;
		                         album.Open("CheckPointUI");
		                         album.Tap("CheckPointUI/openHangUPInfo");
	                         }}});
	// The reference leads into the player's data, so this takes back the 1046 and the shifted time
	// that were set for a picture, before the fight at 1001 begins.
	road = CheckPointSaveData();
	JumpFight::JumpFightScene(FightSceneType::checkpoint, 1001);
	ASSERT_TRUE(game.WaitFor(isInFight));
	ASSERT_TRUE(game.WaitFor("Formation/fightbtn"));
	game.Wait(1);
	game.Tap("Formation/fastbtn");
	game.Wait(1);
	LookAt("Formation");
	game.Tap("Formation/fightbtn");
	game.Wait(3);
	// FightUseSkill and FightTop stand at the same time. LookAt leaves them up, where Look would
	// hide them and send the back key into the fight.
	LookAt("FightUseSkill");
	LookAt("FightTop");
	game.Tap("FightUseSkill/btnPause");
	game.Wait(1);
	LookAt("FightPause");
	game.Tap("FightPause/closebtn");
	game.Wait(1);
	// Ends the fight at once instead of playing it out. The pause was closed before this, so that
	// the game can run on to FightWin.
	FightScene::Instance()->Fight()->KillAllMonster();
	ASSERT_TRUE(game.WaitFor("FightWin"));
	game.Wait(2);
	LookAt("FightWin");
	// The win is taken away first, so that FightLose, which is opened without a lost fight, does
	// not share the screen with it.
	UIMgr::HideUI<FightWin>();
	Open("FightLose");
	LookAt("FightLose");
}

TEST_F(Album, TheNightRange)
{
	Start(3, "7 range");
	GodGunsSaveData& save = Data::godGunsSaveData();
	save.Begin(1001);
	Data::AddItemNum(Item::RangeTokens, 40);
	// Read from the table, so the points just reach that step even when its numbers change.
	Data::AddItemNum(Item::RangePoints, RangePoints().At(3).need);
	Data::AddItemNum(Item::RangeGold, 12500);
	// Looked at before Enter, while the camp is still the scene; the pages after it belong to the
	// range.
	Look({{"GodGunActivityPanel"}});
	GodGunsScene::Enter();
	ASSERT_TRUE(game.WaitFor("GodGunsMainUI"));
	game.Wait(2);
	UIMgr::HideAllUI(false);
	RangeAbsence away;
	away.offlineTime = 5400;
	// Eight hours in seconds, 28800; the 5400 above is an hour and a half and stays below this
	// limit.
	away.longest = 8 * 3600;
	away.itemDic[Item::RangeGold] = 3400;
	// TokenBuyPanel is opened from GodGunShopView, but GoBack only waits for the panel in the
	// page's path to close; the shop behind it is left to the hiding in Look.
	Look({{"GodGunsMainUI", Nothing}, {"GunGodTaskPanel"}, {"GodGunShopView"},
	    {"TokenBuyPanel", Press("GodGunShopView", "buyBtn")}, {"IntegralRewardIPanel"},
	    {"GodGunIntegralRewardTipPanel"}, {"SlotView"}, {"SlotViewHelp"}, {"PiggyBankPanel"}, {"PurchaseWeaponPanel"},
	    {"ActivityGiftPackPanel", With("ActivityGiftPackPanel", DirectGiftPackPanelData(2001))}, {"HomeTipView"},
	    {"GodGunOffLinePanel", With("GodGunOffLinePanel", GodGunOffLinePanelData(away))}, {"GodGunsPause"},
	    {"VictoryView"}, {"LoseView"}});
	// The hunt comes after all pages of the list, so that they are looked at before it is under
	// way. From here on LookAt is used, which leaves it running.
	game.Tap("GodGunsMainUI/playBtn");
	game.Wait(5);
	LookAt("GodGunsMainUI hunt");
	Open("TalentSelectView");
	LookAt("TalentSelectView");
}

TEST_F(Album, TheParcelYard)
{
	Start(3, "8 yard");
	LookAtDeliveries(*this, 10002);
	// LookAtDeliveries leaves the game in the activity, where these further panels belong, so they
	// have to follow it. The rank view was already seen there with false and is seen here with
	// true.
	Look({{"StoreHousePanel", With("StoreHousePanel", StoreHousePanelData(1, false))},
	    {"StoreHousePanel closed", With("StoreHousePanel", StoreHousePanelData(2, false))}, {"LogisticSlotView"},
	    {"LogisticSlotViewHelp"}, {"LogisticRankView rank", With("LogisticRankView", LogisticRankViewData(true))}});
}

TEST_F(Album, TheToyWorks)
{
	Start(3, "9 toys");
	LookAtDeliveries(*this, 10003);
	Look({{"GamingConsoleView"}});
}

TEST(AlbumPages, LeaveOutNoPanel)
{
	const std::set<string> withoutWords{"DebugManager", "LoadingPanel", "MaskPanel", "UIPoisonCloud", "UIView"};
	// Reads this very source as text, so a panel counts as covered once its name is written in a
	// page. The path is relative: the test has to run from the folder that holds "tests" and
	// "assets".
	std::ifstream file("tests/panels/album_test.cpp");
	const string pages(std::istreambuf_iterator<char>(file), {});
	Game game;
	game.Start();
	for(const auto& asset : std::filesystem::recursive_directory_iterator("assets/panels"))
	{
		const string name = asset.path().stem().string();
		// The stem drops only the last extension, so a file such as "X.clips.json" still ends with
		// ".clips" here and is passed over.
		if(asset.is_directory() || name.ends_with(".clips") || withoutWords.contains(name)) continue;
		const Asset<Object> panel = Load<Object>(name, name);
		// What does not load as an object or has no UIBase needs no page. Only the opening quote
		// is searched for, so that "StatisticsPanel deliveries" also covers StatisticsPanel.
		EXPECT_TRUE(!panel || !panel->Get<UIBase>() || pages.find('"' + name) != string::npos) << name;
	}
}
