/*
 * Shows the flight: a stop for each row of the table, and a helicopter that climbs as gas is
 * collected. OnShow brings the data up to date, builds the stops, sets the helicopter where it was
 * last shown and then lets Refresh send it on. A claimed stop calls MoveAni, which renews the
 * buttons and flies to the next target. The target is kept as lastFuelBottle in the saved data,
 * and GetHight turns such an amount of gas into a height.
 */
#include "modes/logistic/fly_higher.h"
#include "config/logistic_rank_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/number_text.h"
#include "game/panels/logistic.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "modes/logistic/buff_view.h"
#include "modes/logistic/panels.h"
#include "rules/logistic/claims.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(FlyHigherPoint, numTxt, receiveBtn, rewardContent, mark)
HOST_COMPONENT_OF(FlyHigherView, UIBase, helpBtn, closeHelpBtn, curGasTxt, flyHigherHelp, content, helicopter,
    helicopterAniTrans, leftPoleRect, rightPoleRect, pointsObj, window)

namespace {

constexpr float intervalHight = 600; // from stop to stop: the next one is in sight, on small phones too

ActiveFlyHighestData& Flight() { return PlayerDataManager::logisticsBaseData().activeFlyHighestData; }

}

static vector<int> BonusesOf(const Flytohigh_Data& row)
{
	vector<int> bonuses;
	// The two lists run side by side; entries beyond the shorter one are left out.
	for(size_t i = 0; i < std::min(row.FlyReward.size(), row.FlyRewardType.size()); ++i)
		if(row.FlyRewardType[i] == Flytohigh_Data::Bonus) bonuses.push_back(row.FlyReward[i]);
	return bonuses;
}

// --- A stop -----------------------------------------------------------------------------

void FlyHigherPoint::Init(const Flytohigh_Data& row, Action claimed)
{
	ID = row.FlyId;
	numTxt->Set(std::to_string(row.FlyReach));
	// The claim comes first, so that claimed(), which leads to MoveAni, finds this stop already
	// settled. Bonus panels are handed to the reward panel, or open at once when there are no
	// items for it to show.
	receiveBtn->onPress = [this, claimed = std::move(claimed), bonuses = BonusesOf(row)] {
		const OrderedMap<int, double> reward = ClaimFlight(ID);
		const auto showBonuses = [bonuses] {
			for(const int bonus : bonuses) UIMgr::ShowPanel<LogisticBuffView>(LogisticBuffViewData(bonus));
		};
		reward.Empty() ? showBonuses() : GlobeFunction::OpenReward(reward, OpenType::DataAndView, showBonuses);
		claimed();
	};
	CreateRewards(row);
	ShowHideReceiveBtn();
}

void FlyHigherPoint::ShowHideReceiveBtn()
{
	const Flytohigh_Data* const row = Flytohigh_Manage::GetDataByID(ID);
	// There are three cases: null when the stop has no entry, false while its reward waits, true
	// once it is taken.
	const bool* const isTaken = Flight().flyHighGetRewardDic.Find(ID);
	// Rewards are taken from the bottom up: if the stops at 10 and 25 both wait, just the one at
	// 10 has its button.
	receiveBtn->object.Show(row && isTaken && !*isTaken && row->FlyReach == Flight().GetMinGas());
	mark->Show(isTaken && *isTaken);
	rewardContent->Show(!mark->IsShown()); // the balloon hangs before it
}

void FlyHigherPoint::CreateRewards(const Flytohigh_Data& row)
{
	FillRows(*rewardContent, int(row.FlyReward.size()), [&](Object& cell, int index) {
		const size_t i = size_t(index);
		const RewardInfo reward{row.FlyReward[i], double(row.FlyRewardNum[i])};
		if(row.FlyRewardType[i] != Flytohigh_Data::Bonus) return ShowReward(cell, reward);
		cell.FindBelow("icon")->Get<Image>()->picture =
		    AssetManager::Instance().LoadTexture("bufficon", "bufficon_" + std::to_string(reward.rewardId));
		// A bonus has a length of time instead of an amount: 30 in the table goes to SpanText as
		// 1800.
		cell.FindBelow("numTxt")->Get<Text>()->Set(SpanText(row.FlyRewardNum[i] * 60));
	});
}

// --- The way ----------------------------------------------------------------------------

void FlyHigherView::OnInit()
{
	helpBtn->onPress = [this] { flyHigherHelp->Show(); };
	closeHelpBtn->onPress = [this] { flyHigherHelp->Hide(); };
	HasWindow(*flyHigherHelp, *closeHelpBtn);
}

void FlyHigherView::InitData()
{
	constexpr float foot = 1958, pole = 1561;
	const auto& stops = Flytohigh_Manage::DataArray();
	const float way = intervalHight * float(stops.size());
	const auto setHeight = [](Object& element, float height) {
		element.GetRect()->SetSize({element.GetRect()->Size().x, height});
	};
	for(Object* const balloon : helicopterAniTrans->Children())
		balloon->Show(balloon->name.ends_with(std::to_string(CurrentProfile().activity)));
	// Three stops make a way of 1800 and a content at least 3758 high. Adding no less than the
	// window's own height leaves enough room to scroll the whole way.
	setHeight(*content, way + std::max(foot, window->object.GetRect()->Size().y));
	for(const Ref<Object>& one : {leftPoleRect, rightPoleRect}) setHeight(*one, way + pole);
	FillRows(*pointsObj, int(stops.size()), [&](Object& point, int index) {
		point.Show();
		// Stop 0 hangs at 600, stop 1 at 1200. GetHight counts in the same steps, so the
		// helicopter meets a stop exactly at its FlyReach.
		point.SetPosition({0, intervalHight * float(index + 1), 0});
		point.Get<FlyHigherPoint>()->Init(stops[size_t(index)], [this] { MoveAni(); });
	});
}

void FlyHigherView::OnShow(UIDataBase*)
{
	// The stops read their state from this data, so it has to be renewed before InitData.
	Flight().UpdateData();
	InitData();
	flyHigherHelp->Hide();
	// A climb left over from the last opening would overwrite the height set next.
	KillTweens(*helicopter);
	PlaceAt(GetHight(Flight().lastFuelBottle));
	Refresh();
}

void FlyHigherView::Refresh()
{
	curGasTxt->Set(GlobeFunction::NumberExtension(PlayerDataManager::GetItemNum(FlyFuel), 2));
	MoveAni();
}

// Rises evenly between two stops, which must be sorted by FlyReach. With stops at 100 and 300, gas
// of 150 gives 600 + 600 * 50 / 200 = 750. Gas beyond the last stop gives the height of that stop.
// The max keeps a first stop at 0 from dividing by zero.
float FlyHigherView::GetHight(int gasoline)
{
	float below = 0;
	int from = 0;
	for(const Flytohigh_Data& stop : Flytohigh_Manage::DataArray())
	{
		if(stop.FlyReach >= gasoline)
			return below + intervalHight * float(gasoline - from) / float(std::max(stop.FlyReach - from, 1));
		from = stop.FlyReach;
		below += intervalHight;
	}
	return below;
}

void FlyHigherView::PlaceAt(float to)
{
	// Kept because the next climb starts from the height that is shown, even in the middle of
	// another.
	hight = to;
	const float room = content->GetRect()->Size().y - window->object.GetRect()->Size().y;
	helicopter->SetPosition({0, pointsObj->Position().y + to, 0});
	window->SetAt({0, room > 0 ? std::min(to / room, 1.f) : 0});
}

// To the lowest reward that waits, else as far as the gas goes.
void FlyHigherView::MoveAni()
{
	const auto& stops = Flytohigh_Manage::DataArray();
	if(stops.empty()) return;
	const int waits = Flight().GetMinGas(), gas = ToInt(PlayerDataManager::GetItemNum(FlyFuel));
	const int target = std::min(waits > 0 ? waits : gas, stops.back().FlyReach);
	// The buttons are renewed before the early return: with gas of exactly 100, claiming the stop
	// at 100 leaves the target unchanged, yet its button has to go.
	for(Object* const point : pointsObj->Children())
		if(FlyHigherPoint* const stop = point->IsShown() ? point->Get<FlyHigherPoint>() : nullptr)
			stop->ShowHideReceiveBtn();
	// The target is stored when the climb begins, not when it ends. Whoever closes the panel
	// halfway finds the helicopter at its goal the next time.
	if(target == std::exchange(Flight().lastFuelBottle, target)) return;
	const auto climb = Custom<float>([this] { return hight; }, [this](const float& to) { PlaceAt(to); });
	To(*helicopter, climb, GetHight(target), 1);
}

}
