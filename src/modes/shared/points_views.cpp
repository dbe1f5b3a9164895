/*
 * Shows the way along a PointsTrack, as a bar and as a list of steps. The bar asks for its track
 * again twice a second, so it needs no word of new points. ShowSteps fills the list and gives each
 * step the callback for its button, and ClaimStep pays a reward out. ClaimStep doesn't redraw the
 * list: a step keeps its old look until it is shown again.
 */
#include "modes/shared/points_views.h"
#include "engine/assets/asset_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/reward_grant.h"
#include "host/files/fields.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_FIELDS(
    PointsBar, rewardIcon, integrakProgressImage, rewardNumTxt, jifenNumTxt, rewardIconBtn, rewardIconbg, rewardEffect)
HOST_COMPONENT(PointsStep, rewardIcon, rewardnum_1, rewardnum_2, rewardnum_3, rewardIndex, rewardState_1, rewardState_2,
    rewardState_3, huibg, gou, getRewardBtn)

static Picture StepIcon(const PointsTrack& track, int number)
{
	return AssetManager::Instance().LoadTexture("integralicon", string(track.At(number).icon));
}

// --- The bar --------------------------------------------------------------------------

void PointsBar::Created()
{
	rewardIconBtn->onPress = rewardIconbg->onPress = [this] { Open(); };
}

void PointsBar::Shown()
{
	Run([this] { return Watch(); });
}

Routine PointsBar::Watch()
{
	while(true)
	{
		Refresh();
		co_await Seconds(0.5f);
	}
}

void PointsBar::Refresh()
{
	PointsTrack track = Track();
	// A track without steps has nothing to measure against, so the bar is left as it is.
	if(track.Count() == 0) return;
	// Comes before anything is read from the track, so that the figures and the effect below take
	// in the steps that have just been reached.
	track.OpenReached();
	const auto [step, points] = track.getInfo();
	const double need = track.At(step).need;
	rewardNumTxt->Set(std::to_string(track.Passed()) + "/" + std::to_string(track.Count()));
	jifenNumTxt->Set(GlobeFunction::NumberExtension(points, 2) + "/" + GlobeFunction::NumberExtension(need, 2));
	// With 30 points of 120 the bar is a quarter full. A need of 0 counts as full, which also
	// avoids dividing by it.
	integrakProgressImage->fill = need > 0 ? float(points / need) : 1;
	rewardIcon->picture = StepIcon(track, track.ShownStep());
	rewardEffect->Show(track.isGetReward());
}

// --- The list -------------------------------------------------------------------------

void PointsStep::Show(const PointsTrack& track, int number)
{
	const ActivtityRewardInfo* const record = track.Record(number);
	if(!record) return;
	const int state = record->rewardState;
	for(const Ref<Text>& amount : {rewardnum_1, rewardnum_2, rewardnum_3})
		amount->Set(AmountOf({record->rewardID, double(record->rewardNum)}));
	rewardIndex->Set(std::to_string(number));
	rewardIcon->picture = StepIcon(track, number);
	rewardState_1->Show(state == StepWaits);
	rewardState_2->Show(state == StepClaimed);
	rewardState_3->Show(state == StepOpen);
	huibg->Show(state == StepClaimed);
	gou->Show(state == StepClaimed);
	// The button looks onClaim up when it is pressed, not now. That is why ShowSteps can set it
	// after this call.
	getRewardBtn->onPress = [this, number] {
		if(onClaim) onClaim(number);
	};
}

void ShowSteps(Object& steps, Object& shelves, const PointsTrack& track, const function<void(int number)>& claim)
{
	constexpr int onShelf = 4;
	for(Object* const row : steps.Children())
	{
		// Children count from 0 and steps from 1. Rows beyond the last step are hidden and not
		// filled.
		const int number = row->Index() + 1;
		row->Show(number <= track.Count());
		PointsStep* const step = row->Get<PointsStep>();
		if(!step || number > track.Count()) continue;
		step->Show(track, number);
		step->onClaim = claim;
	}
	// A shelf shows once the first of its four places is taken: 4 steps need shelf 0 only, a fifth
	// brings out shelf 1.
	for(Object* const shelf : shelves.Children()) shelf->Show(shelf->Index() * onShelf < track.Count());
}

bool ClaimStep(PointsTrack track, int number)
{
	// Without a reward from the track nothing is logged or shown, and the caller learns it from
	// the result.
	const optional<RewardInfo> reward = track.Claim(number);
	if(!reward) return false;
	NoskLogManager::Instance().LogGemsIn({{reward->rewardId, reward->rewardNum}}, GlintsFrom::Gifts);
	GlobeFunction::OpenReward({{reward->rewardId, reward->rewardNum}}, OpenType::DataAndView);
	return true;
}

}
