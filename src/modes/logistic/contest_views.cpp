/*
 * Leads through the packers' contest: its announcement, the race and the prizes at the end. The
 * three panels share one contest record in the player's data. The announcement has to come first,
 * because opening it sets that record up. The race panel then moves the contest on twice a second
 * and closes once it no longer runs, and the prizes are claimed when the last panel is closed.
 */
#include "modes/logistic/contest_views.h"
#include "config/logistic_rank_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/reward_grant.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/conveyor_belt.h"
#include "modes/logistic/panels.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(PackRewardItem, boxBtn)
HOST_COMPONENT_OF(PackContestStartView, UIBase, joinBtn, rewardsContentList)
HOST_COMPONENT_OF(PackContestView, UIBase, gotoBtn, timeTxt, ConveyorBeltObjs, rewardsContentList)
HOST_COMPONENT_OF(PackContestRewardsView, UIBase, rewardsContent, rankNumTxt, rankIcon)

namespace {

ActivePackContestData& Contest() { return PlayerDataManager::logisticsBaseData().activePackContestData; }
bool IsRunning() { return Contest().packContestState == ActivePackContestData::Running; }

void ShowPrizes(Object& list, const PackContestRank_Data& row)
{
	// Prizes and amounts stand in two lists and are paired by index. The shorter list sets the
	// number of cells, so three prizes with two amounts give two cells.
	FillRows(list, int(std::min(row.Rewards.size(), row.RewardsNum.size())), [&](Object& cell, int index) {
		cell.Show();
		cell.Get<PackRewardItem>()->Show({row.Rewards[size_t(index)], double(row.RewardsNum[size_t(index)])});
	});
}

// A box for each place of the table; the last is for all others.
void ShowAllPrizes(Object& places)
{
	const auto& rows = PackContestRank_Manage::DataArray();
	for(size_t i = 0; i < std::min(rows.size(), places.Children().size()); ++i)
		ShowPrizes(*places.Child(int(i)), rows[i]);
}

}

// --- A prize ----------------------------------------------------------------------------

void PackRewardItem::Show(const RewardInfo& reward)
{
	constexpr int lastKnown = 3; // kinds of boxes that tell what they hold
	ShowReward(object, reward);
	const Box_Data* const box = Box_Manage::GetDataByID(reward.rewardId);
	// The preview opens only for an item that is in the box table with a kind up to lastKnown. For
	// other prizes the button can't be used.
	boxBtn->usable = box && box->BoxType <= lastKnown;
	// The id is copied, since ShowPrizes passes a temporary reward that is gone by the time of the
	// press.
	boxBtn->onPress = [this, id = reward.rewardId] { BoxRewardView::Preview(object, id); };
}

// --- The start --------------------------------------------------------------------------

void PackContestStartView::OnInit()
{
	joinBtn->onPress = [] {
		UIMgr::HideUI<PackContestStartView>();
		UIMgr::ShowPanel<PackContestView>();
	};
}

void PackContestStartView::OnShow(UIDataBase*)
{
	constexpr int minutes = 10;
	// Must come before the routine below, which closes the panel as soon as the contest is not
	// running.
	PlayerDataManager::logisticsBaseData().InitPackContestData();
	ShowAllPrizes(*rewardsContentList);
	Run([end = TimeHelp::GetNowTime().AddMinutes(minutes)]() -> Routine {
		co_await Until([end] { return !IsRunning() || TimeHelp::GetNowTime() >= end; });
		UIMgr::HideUI<PackContestStartView>();
	});
}

// --- The race ---------------------------------------------------------------------------

void PackContestView::OnInit()
{
	gotoBtn->onPress = [] {
		UIMgr::HideUI<PackContestView>();
		OpenMachine();
	};
}

void PackContestView::OnShow(UIDataBase*)
{
	ShowAllPrizes(*rewardsContentList);
	// The start time tells one contest from another. Opening the panel again during the same race
	// keeps its belts; a new race gets new ones.
	if(shownContest != Contest().packContestStartTime) ShowBelts();
	Run([this]() -> Routine {
		while(true)
		{
			// Update comes before the test, so that a contest which ends in this step closes the
			// panel at once instead of half a second later.
			Contest().Update();
			if(!IsRunning()) co_return UIMgr::HideUI<PackContestView>();
			timeTxt->Set(Contest().GetPackContestCountdown());
			for(ConveyorBelt* const belt : ConveyorBeltObjs->FindAll<ConveyorBelt>(true)) belt->UpdateData();
			co_await Seconds(.5f);
		}
	});
}

void PackContestView::ShowBelts()
{
	shownContest = Contest().packContestStartTime;
	// A belt's row number is its packer's index in the contest's list, and ConveyorBelt keeps it
	// to look him up.
	FillRows(*ConveyorBeltObjs, int(Contest().packContestDataList.size()), [](Object& belt, int index) {
		belt.Show();
		belt.Get<ConveyorBelt>()->Init(index);
	});
}

// --- The end ----------------------------------------------------------------------------

void PackContestRewardsView::OnInit()
{
	closeButton->onPress = [] {
		const OrderedMap<int, double> prizes = Contest().Claim();
		// Claim may bring nothing, and then no reward window opens.
		if(!prizes.Empty()) GlobeFunction::OpenReward(prizes, OpenType::DataAndView);
		UIMgr::HideUI<PackContestRewardsView>();
		UIMgr::HideUI<PackContestView>();
	};
}

void PackContestRewardsView::OnShow(UIDataBase*)
{
	// Place 2 gets its own picture and row 2. Place 7 gets the parcel and row 4, but the number
	// shown is still 7.
	constexpr int lastRow = 4; // for all places from there on
	const int place = Contest().PlayerRank();
	rankIcon->picture = place < lastRow ? PlacePicture(place) : AssetManager::Instance().LoadTexture("modes", "parcel");
	rankNumTxt->Set(std::to_string(place));
	const auto* const row = PackContestRank_Manage::GetDataByID(std::min(place, lastRow));
	if(row) ShowPrizes(*rewardsContent, *row);
}

}
