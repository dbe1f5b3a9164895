/*
 * Runs the activity's main screen, at two paces. Frame counts the stocks, shows the time of day,
 * hands out gas and opens panels that are due; Watch renews everything else ten times a second.
 * Both read the saved data afresh, so other panels need not tell this one of a change. OnShow
 * resets the flags and starts Watch. While isGuided is set, the side groups stay hidden and no
 * panel opens by itself.
 */
#include "modes/logistic/main_panel.h"
#include "config/items.h"
#include "engine/game_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/game_scene_manager.h"
#include "game/globe_function.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/panels.h"
#include "modes/shared/home_question.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/time_manager.h"
#include <cmath>

namespace TessaryGame {

HOST_COMPONENT_OF(LogisticMainUI, UIBase, scoreTxt, expTxt, diamondTxt, populationTxt, timeTxt, lockedTxt,
    piggyProgressTxt, scoreIcon, expIcon, timeLoad, periodIcon, piggyProgressImg, skillIcon, coinBuffIcon, coinBuffTxt,
    taskBuffTxt, skillBuffTxt, doubleTimeTxt, packTxt, taskNumText, directPurchasingTimeTxt, packRankIcon, taskTip,
    shopRed, skillRed, flyRed, timeBtn, populationBtn, diamondBtn, rankBtn, homeBtn, piggyBtn, coinBuffBtn, taskBuffBtn,
    skillBuffBtn, taskBtn, heroBtn, shopBtn, skillBtn, packBtn, flyBtn, directPurchasingBtn, bottomObj, rightObj,
    rightBottomObj, LeftPayGiftPackObj, doubleTimeObj)

namespace {

LogisticsBaseData& Mode() { return PlayerDataManager::logisticsBaseData(); }

template<class Panel>
void Open()
{
	UIMgr::ShowPanel<Panel>();
}

// The bonus is a template argument, not a captured value, so that each instance is a plain
// function which fits the table in WireButtons.
template<GameBuffType bonus>
void OpenBonus()
{
	UIMgr::ShowPanel<LogisticBuffView>(LogisticBuffViewData(int(bonus)));
}

void OpenRanking()
{
	// The same limit as in ShowRank: up to level 1 the button explains itself instead of opening
	// the list.
	if(Mode().integralData.curLevel > 1) return UIMgr::ShowPanel<LogisticRankView>(LogisticRankViewData(true));
	UICommonPopup::Show(Words("modes.ranking_opens_later"));
}

void GoHome()
{
	if(IsPageCovered()) return;
	if(Mode().AsksBeforeLeaving()) return UIMgr::ShowPanel<LogisticHomeTipView>();
	GameSceneManager::GoHome();
}

// Glints that are spent here come back as balloon gas.
void GiveGas()
{
	// Called in each frame, so in most of them there is nothing to give and no panel may open.
	if(const double gas = Mode().TakeGas(); gas > 0) GlobeFunction::OpenReward({{FlyFuel, gas}}, OpenType::DataAndView);
}

bool IsOver()
{
	return PlayerDataManager::activeGameManageData().GetActivitiesType(Mode().activeID) == ActiveGameType::end;
}

}

// --- Buttons ----------------------------------------------------------------------------

void LogisticMainUI::WireButtons()
{
	using enum GameBuffType;
	// The table holds plain function pointers, so its lambdas cannot capture anything. What a
	// button needs to know must be reachable from outside the panel.
	const std::pair<Button&, void (*)()> ways[]{{*rankBtn, OpenRanking}, {*homeBtn, GoHome},
	    {*diamondBtn, [] { UIMgr::ShowPanel<LogisticShopPanel>(LogisticShopPanelDdata(ShopOpenType::Diamond)); }},
	    {*piggyBtn, Open<LogisticPiggyBankView>}, {*coinBuffBtn, OpenBonus<CoinConsumeReduced>},
	    {*taskBuffBtn, OpenBonus<TaskAddCoin>}, {*skillBuffBtn, OpenBonus<SlotAddSkillCount>},
	    {*taskBtn, Open<LogisticsBaseTaskPanel>}, {*heroBtn, Open<ActiveHeroCardPanel>},
	    {*shopBtn, Open<LogisticShopPanel>}, {*skillBtn, Open<LogisticSkillView>}, {*packBtn, Open<PackContestView>},
	    {*flyBtn, Open<FlyHigherView>}, {*timeBtn, [] { UIMgr::Show("TimePanel", {}); }},
	    {*populationBtn, [] { UIMgr::Show("WorkerManagerPanel", {}); }},
	    {*directPurchasingBtn, Open<ActivityGiftPackPanel>}};
	for(const auto& [button, act] : ways) button.onPress = act;
}

void LogisticMainUI::OnInit()
{
	WireButtons();
	closeButton = homeBtn;
}

// --- Opening ----------------------------------------------------------------------------

void LogisticMainUI::OnShow(UIDataBase*)
{
	for(Arrivals::Counter* const stock : {&score, &exp, &glints}) stock->Reset();
	for(const auto& [icon, item] : {std::pair(scoreIcon, CurrentProfile().score), {expIcon, CurrentProfile().heroItem}})
	{
		ShowItemIcon(*icon, item);
		Arrivals::CountAt(item, icon->object);
	}
	for(const auto& [icon, name] : {std::pair(skillIcon, "skillIcon_"), {coinBuffIcon, "coinBuffIcon_"}})
	{
		icon->picture = ActivityPicture(name, CurrentProfile().activity);
		icon->NativeSize();
	}
	isGuided = PlayerDataManager::IsHaveNewbie(false);
	// Each opening starts afresh: a contest that is ready is offered again, and an activity that
	// ended earlier counts as ending now, so OpenWhatIsDue clears the other panels once.
	isContestOffered = wasOver = false;
	ShowGroups();
	Run([this] { return Watch(); });
}

void LogisticMainUI::ShowGroups()
{
	for(const Ref<Object>& group : {rightObj, rightBottomObj, LeftPayGiftPackObj, bottomObj}) group->Show(!isGuided);
}

// What comes by itself, one after the other: the first visit's bonus, the end, a contest. Whoever has just won or
// bought something sees that first.
void LogisticMainUI::OpenWhatIsDue()
{
	using enum ActivePackContestData::State;
	// All that follows waits, not even noting that the activity is over, so nothing is lost while
	// a reward is on show.
	if(isGuided || UIMgr::GetShowUI<RewardPanel>() || GlobeFunction::IsRewardShown()) return;
	// True just in the call that first finds the activity over: the exchange gives the old false
	// and leaves true in wasOver. In the next call it gives true, and panels opened since then
	// stay.
	if(!std::exchange(wasOver, IsOver()) && wasOver) UIMgr::HideAllUI(false); // what they sell is worth nothing now
	// One panel at a time. Whatever is still due gets its turn in a later frame, once the open one
	// has closed.
	if(GlobeFunction::IsHaveUI()) return;
	const int contest = Mode().activePackContestData.packContestState;
	// Leaving the ready state makes the next contest a new one, which may be offered again during
	// the same visit.
	if(contest != Ready) isContestOffered = false;
	// Comes before the bonus and the contests, which therefore no longer open. As this runs in
	// each frame, the end panel returns whenever it is closed and this screen is still up.
	if(wasOver) return UIMgr::ShowPanel<ActivityEndPanel>();
	// The flag is cleared as it is read, so the welcome bonus is given once.
	if(std::exchange(Mode().isFirstOpenUI, false))
	{
		const int welcome = int(GameBuffType::TaskAddCoin);
		LogisticBaseManager::AddBuff(welcome);
		UIMgr::ShowPanel<LogisticBuffView>(LogisticBuffViewData(welcome));
	}
	else if(contest == Ended)
		UIMgr::ShowPanel<PackContestRewardsView>();
	else if(contest == Ready && !std::exchange(isContestOffered, true))
		UIMgr::ShowPanel<PackContestStartView>();
}

// --- What has changed -------------------------------------------------------------------

Routine LogisticMainUI::Watch()
{
	while(true)
	{
		ShowPeople();
		ShowPiggyBank();
		ShowRank();
		ShowBonuses();
		ShowNews();
		ShowGifts();
		ShowContest();
		// Repeated here because Frame clears isGuided when the tutorial ends, and the groups have
		// to appear then.
		ShowGroups();
		co_await Seconds(0.1f);
	}
}

void LogisticMainUI::Frame(float dt)
{
	ShowStocks(dt);
	ShowDay();
	GiveGas();
	// Goes from true to false and not back until the next OnShow. Once it is false, the tutorial
	// is no longer asked about.
	isGuided = isGuided && PlayerDataManager::IsHaveNewbie(false);
	OpenWhatIsDue();
	HearAuthor();
}

void LogisticMainUI::ShowStocks(float dt)
{
	const auto show = [dt](Text& text, Arrivals::Counter& counter, int item) {
		// The counter can stand between whole numbers while it runs. Rounding down keeps the text
		// from showing more than has been counted.
		text.Set(GlobeFunction::NumberExtension(std::floor(counter.Step(item, dt)), 2));
	};
	const ActivityProfile& profile = CurrentProfile();
	show(*scoreTxt, score, profile.score);
	show(*expTxt, exp, profile.heroItem);
	show(*diamondTxt, glints, Item::Glints);
}

void LogisticMainUI::ShowPeople()
{
	populationTxt->Set(std::to_string(PlayerDataManager::GetCurChapter().toolPeople) + "/" +
	    std::to_string(buildDataHandle::Instance().peopleMax()));
}

void LogisticMainUI::ShowDay()
{
	const TimeManager* const time = TimeManager::Instance();
	if(!time) return;
	timeTxt->Set(time->timeStr);
	periodIcon->picture = PeriodIcon(time->behaviorType);
	timeLoad->fill = time->localBehaviorLoading();
}

void LogisticMainUI::ShowPiggyBank()
{
	const PiggyFill piggy(Mode().activePiggyBankData);
	piggyProgressTxt->Set(piggy.words);
	piggyProgressImg->fill = piggy.share;
}

void LogisticMainUI::ShowRank()
{
	// Place and level are renewed before they are read below; the other way round the label would
	// lag one round behind.
	LogisticBaseManager::Instance().UpdateRank();
	Mode().integralData.SetScoreLevel();
	if(Mode().integralData.curLevel < 2) return lockedTxt->Set(Words("modes.ranking"));
	const ActiveRankData& ranking = Mode().activeRankData;
	// From level 2 on the label shows the player's place, or says that he has none yet.
	lockedTxt->Set(ranking.IsOnList() ? std::to_string(ranking.playerRank) : Words("modes.unranked"));
}

void LogisticMainUI::ShowBonuses()
{
	using enum GameBuffType;
	const std::tuple<GameBuffType, Button&, Text&> bonuses[]{{CoinConsumeReduced, *coinBuffBtn, *coinBuffTxt},
	    {TaskAddCoin, *taskBuffBtn, *taskBuffTxt}, {SlotAddSkillCount, *skillBuffBtn, *skillBuffTxt}};
	for(const auto& [bonus, button, left] : bonuses)
	{
		button.object.Show(Mode().gameBuff.IsHaveBuff(int(bonus)));
		left.Set(Mode().gameBuff.GetBuffTime(int(bonus)));
	}
	const AdData& films = PlayerDataManager::adData();
	doubleTimeObj->Show(films.IsShowDoubleTime());
	if(films.IsShowDoubleTime()) doubleTimeTxt->Set(films.GetDoubleTime());
}

void LogisticMainUI::ShowNews()
{
	ShopMedalData& cards = PlayerDataManager::shopMedalData();
	ShowTasksToClaim(*taskTip, *taskNumText);
	skillRed->Show(Mode().activeSkillData.IsShowRed());
	flyRed->Show(Mode().activeFlyHighestData.IsShowRed());
	// The shop calls for attention for either of two reasons: a month card whose diamonds have not
	// been handed out, or free coins.
	shopRed->Show((cards.isBuyMedal(ShopMedalData::Month) && !cards.isGiveDiamondMedal()) || Mode().IsFreeCoin());
}

void LogisticMainUI::ShowGifts()
{
	DirectGiftPackData& gifts = PlayerDataManager::payGiftPackData().directGiftPackData;
	directPurchasingBtn->object.Show(!gifts.activityGiftPackInfoDic.Empty());
	const DateTime end = gifts.GetMaxTime();
	// An empty DateTime means that no pack has an end. The text's parent is hidden with it, so no
	// empty frame stays behind.
	directPurchasingTimeTxt->object.Parent()->Show(end != DateTime());
	directPurchasingTimeTxt->Set(end != DateTime() ? SpanUntil(end) : "");
}

void LogisticMainUI::ShowContest()
{
	ActivePackContestData& contest = Mode().activePackContestData;
	// The state is brought up to date first, since the button, the countdown and the place all
	// depend on it.
	contest.Update();
	const bool isRunning = contest.packContestState == ActivePackContestData::Running;
	packBtn->object.Show(isRunning);
	if(isRunning)
	{
		packTxt->Set(contest.GetPackContestCountdown());
		packRankIcon->picture = PlacePicture(contest.PlayerRank());
	}
}

// Authors see the end, all gift packs and all bonuses at the press of a key.
void LogisticMainUI::HearAuthor()
{
	// In a player's game the keys below do nothing.
	if(!GameManager::IsAuthoring()) return;
	if(KeyDown(Key::Q)) UIMgr::ShowPanel<ActivityEndPanel>();
	if(KeyDown(Key::W))
		for(const int gift : {2001, 2002, 2003, 2004})
			PlayerDataManager::payGiftPackData().directGiftPackData.AddGiftPackInfo(gift);
	if(KeyDown(Key::N))
		for(const int bonus : {1001, 1002, 1003}) LogisticBaseManager::AddBuff(bonus);
}

}
