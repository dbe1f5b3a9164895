/*
 * Plays the spins of a prize wheel and raises the work level of the wheel's building. A press
 * fetches the whole result at once into rounds, and PlayRounds then shows it light by light. While
 * rounds holds anything, a spin is on show: new presses are ignored and the coin display is not
 * refreshed. Apart from that, Frame keeps the building's figures and the tasks to claim up to
 * date.
 */
#include "modes/logistic/console_view.h"
#include "config/building_tables.h"
#include "config/logistic_hero_tables.h"
#include "config/logistic_shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "modes/logistic/light_ring.h"
#include "modes/logistic/panels.h"
#include "modes/logistic/spin_bet.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/item_events.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(GamingConsoleView, UIBase, turntableTrans, card, turnBtn, taskBtn, upgradeBtn, maskObj, goodLuckObj,
    spinAni, rewardContent, taskRed, upgradeCost, skillDesTxt, taskNumText, productTxt, rateTxt, upgradeCostTxt,
    upgradeTxt, workIcon, upgradeIcon)

namespace {

int Building() { return PlayerDataManager::GetBuildIDByType(B_event3_Slot); }

}

void GamingConsoleView::OnInit()
{
	turnBtn->onPress = [this] { ClickTurnBtn(); };
	taskBtn->onPress = [] { UIMgr::ShowPanel<LogisticsBaseTaskPanel>(); };
	upgradeBtn->onPress = [this] { Upgrade(); };
	turntableTrans->Init();
	// The event comes for each item, not just for coins. During a spin it is passed over, because
	// a refresh would give away the coins that PlayRounds still holds back.
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int, double) {
		if(object.IsLive() && rounds.empty()) card->ShowCoins();
	}));
}

void GamingConsoleView::OnShow(UIDataBase*)
{
	// CloseUI sets this for a single closing. Left set, it would go to LeaveBuilding at the next
	// ordinary closing too.
	noCheckCarema = false;
	rounds.clear();
	SetRolling(false);
	spinAni->Hide();
	ShowRewards(nullptr);
	ShowSkill();
}

// The event may end while the wheel still turns.
void GamingConsoleView::OnHide()
{
	// PlayRounds reads rounds[i] again after its waits, so it has to stop before the list is
	// emptied.
	StopRoutines();
	rounds.clear();
	LeaveBuilding(Building(), noCheckCarema);
}

void GamingConsoleView::CloseUI()
{
	// OnHide hands the flag to LeaveBuilding, so it must be set before the panel is hidden.
	noCheckCarema = true;
	UIMgr::HideUI<GamingConsoleView>();
}

void GamingConsoleView::Frame(float)
{
	ShowWorks();
	ShowTasksToClaim(*taskRed, *taskNumText);
}

// --- A spin -----------------------------------------------------------------------------

void GamingConsoleView::SetRolling(bool isRolling)
{
	maskObj->Show(isRolling);
	closeButton->object.Show(!isRolling);
}

void GamingConsoleView::ClickTurnBtn()
{
	if(!rounds.empty()) return;
	// The result is fixed here, before a light moves. An empty list is taken as too few coins for
	// the bet, and no routine starts.
	rounds = SpinWishingWheel(card->Bet());
	if(rounds.empty()) return AskForCoins();
	Run([this] { return PlayRounds(); });
}

// Everything is the player's already. The lights tell it in their time.
Routine GamingConsoleView::PlayRounds()
{
	const auto stopped = [this] { return !turntableTrans->IsPlaying(); };
	SetRolling(true);
	// Sums the coins of all rounds, to keep them out of the display until the end. Two rounds that
	// win 50 and 30 coins give 80; a round without coins adds nothing.
	double hidden = 0;
	for(const WheelRound& round : rounds)
		if(const double* const coins = round.won.Find(CurrentProfile().coin)) hidden += *coins;
	card->ShowCoins(hidden);
	for(size_t i = 0; i < rounds.size(); ++i)
	{
		ShowRewards(nullptr);
		spinAni->Show();
		turntableTrans->Play(rounds[i].cells);
		// The wheel runs by itself, and the routine looks whether it has stopped. With the pauses
		// of .3 and .5 seconds, each round lasts .8 seconds longer than its turning, the last one
		// included.
		co_await Until(stopped);
		co_await Seconds(.3f);
		spinAni->Hide();
		ShowRewards(&rounds[i]);
		ShowWon(rounds[i].won);
		co_await Seconds(.5f);
	}
	// Emptying the list ends the spin: presses count again and item events refresh the coins
	// again. ShowCoins without a number then gives up the sum held back.
	rounds.clear();
	card->ShowCoins();
	SetRolling(false);
}

// Each light's prize, in two rows. Until then the wheel wishes luck.
void GamingConsoleView::ShowRewards(const WheelRound* round)
{
	goodLuckObj->Show(!round);
	rewardContent->Show(round);
	if(!round)
	{
		const auto pulse = [this](float size) { return To(*goodLuckObj, property::Scale, vec3(size), .1f); };
		// ShowRewards(nullptr) comes at opening and before each round, so an earlier pulse may
		// still run. It is ended first, or two would pull at the same scale. One beat has four
		// steps of .1 second and ends at size 1.
		KillTweens(*goodLuckObj);
		Sequence(*this).Then(pulse(1.1f)).Then(pulse(1)).Then(pulse(.9f)).Then(pulse(1)).Repeat(3);
		return;
	}
	// Counts on across the rows. With two rows of four slots and five cells, the first row takes
	// cells 0 to 3, and the second takes cell 4 and hides its other three slots. A further row
	// would be hidden whole.
	size_t light = 0;
	for(Object* const row : rewardContent->Children())
	{
		row->Show(light < round->cells.size());
		for(Object* const slot : row->Children())
		{
			const bool isUsed = light < round->cells.size();
			// The count moves on even when the table has no such prize. That slot stays hidden,
			// and the next one takes the next cell.
			const GameConsole_Data* const prize =
			    isUsed ? GameConsole_Manage::GetDataByID(round->cells[light++]) : nullptr;
			slot->Show(prize);
			if(!prize) continue;
			slot->Get<Image>()->picture = BigItemIcon(prize->ItemGameConsole);
			slot->Find<Text>()->Set(WonAmount(*prize));
			// Starts from nothing, so that the prize grows to .9 of its size.
			slot->SetScale(vec3(0));
			To(*slot, property::Scale, vec3(.9f), .3f);
		}
	}
}

// --- Its building -----------------------------------------------------------------------

void GamingConsoleView::ShowSkill()
{
	const int id = int(E_ActiveSkillType::RewardALot);
	const ActiveSkillData& skills = PlayerDataManager::logisticsBaseData().activeSkillData;
	const ActivitySkillinfo_Data* const row = ActivitySkillinfo_Manage::GetDataByID(id);
	// The ratio is told only for an unlocked skill that has a row in the table; otherwise the text
	// invites the player to learn it.
	skillDesTxt->Set(row && skills.IsUnlockedSkill(id)
	        ? LanguageManager::GetTranstion(row->ActivitySkillDes, skills.GetSkillRatio(E_ActiveSkillType::RewardALot))
	        : Words("toy_works.learn_lucky_streak"));
}

void GamingConsoleView::ShowWorks()
{
	const int id = Building();
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(id);
	const auto* const row = BuildWorkUpgradeChapter_Manage::GetDataByID(PlayerDataManager::GetBuildWorkAreaId(id));
	const auto* const kind = BuildChapter_Manage::GetDataByID(id);
	if(!build || !row || !kind) return;
	// This runs every frame, so the picture is loaded only when its name has changed.
	if(workIcon->picture.Name() != row->WorkIcon)
		workIcon->picture = AssetManager::Instance().LoadTexture("workicon", row->WorkIcon);
	productTxt->Set(ItemName(kind->OutputResources));
	rateTxt->Set(GlobeFunction::NumberExtension(PlayerDataManager::BuildProductNum(id, false, false), 2) + "/" +
	    Words("general.minutes"));

	// At the top level no costs are asked for, and the empty list hides the cost display. Below
	// it, the first cost is the one shown, while canRise alone decides whether the button can be
	// used.
	const bool isMax = build->workLv >= BuildRules::MaxLv(BuildTrack::Work, *build);
	const bool canRise = BuildRules::IsCanUp(BuildTrack::Work, id) == UpGrade_Enum::U_CanUp;
	const vector<BuildCost> costs = isMax ? vector<BuildCost>() : BuildRules::UpCosts(BuildTrack::Work, id);
	upgradeCost->Show(!costs.empty());
	if(!costs.empty())
	{
		ShowItemIcon(*upgradeIcon, costs[0].itemID);
		upgradeCostTxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(costs[0].itemID), costs[0].itemNum));
	}
	upgradeTxt->Set(isMax ? Words("general.max") : Words("building.upgrade"));
	upgradeBtn->usable = canRise;
	SetStyle(upgradeBtn->object, canRise ? "rowYes" : "rowDisabled");
}

void GamingConsoleView::Upgrade()
{
	// Asks again at the press, this time through the building manager, and does nothing without
	// one. The new level needs no refresh here, since ShowWorks reads it in the next frame.
	BuildManager* const builds = BuildManager::Instance();
	if(builds && builds->IsCanUpWork(Building()) == UpGrade_Enum::U_CanUp) builds->BuildUpWork(Building());
}

}
