/*
 * Shows a points track as a row of step cells with two progress bars, and scrolls the row to where
 * the player stands. Show counts the steps first and uses these counts for the bars, the text and
 * the scroll position, while FillRows gets ShowStep to fill the cells. The track is not kept, so a
 * change in it shows only after another Show.
 */
#include "modes/shared/step_track.h"
#include "engine/assets/asset_manager.h"
#include "game/amount_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(StepTrack, content, contentRect, progress, rewardPorgress, rewardPorgressText)

// Three rewards that were taken stay in view before the next one.
void StepTrack::Show(const PointsTrack& track)
{
	constexpr int kept = 3;
	constexpr float width = 150;
	int reached = 0, taken = 0;
	for(int number = 1; number <= track.Count(); ++number)
	{
		const ActivtityRewardInfo* const record = track.Record(number);
		reached += record && record->rewardState != StepWaits;
		// Counts just the unbroken run of claimed steps from the first. With 1, 2 and 4 claimed,
		// taken stays 2, because step 4 would need it to be 3.
		taken += record && record->rewardState == StepClaimed && taken == number - 1;
	}
	FillRows(*content, track.Count(), [&](Object& cell, int index) { ShowStep(cell, track, index + 1); });
	// The bar runs from the first step to the last, so 3 of 5 reached fill 2/4 = 0.5. With none
	// reached the share is below zero, which the next line raises to 0.
	const float share = track.Count() > 1 ? float(reached - 1) / float(track.Count() - 1) : 0;
	progress->fill = rewardPorgress->fill = std::max(share, 0.f);
	rewardPorgressText->Set(std::to_string(reached) + "/" + std::to_string(track.Count()));
	// With 5 taken, 5 - 3 = 2 cells lie left of the view, so left is 300.
	const float all = width * float(track.Count()), left = width * float(std::max(taken - kept, 0));
	contentRect->GetRect()->SetSize({all, contentRect->GetRect()->Size().y});
	Scroll& window = *contentRect->Parent()->Get<Scroll>();
	// SetAt gets a share of the way that can be scrolled, which is the content's width less the
	// window's.
	window.SetAt({left / (all - window.object.GetRect()->Size().x), 0});
}

void StepTrack::ShowStep(Object& cell, const PointsTrack& track, int number)
{
	static constexpr const char* looks[][2]{
	    {"step", "stepNum"}, {"stepReady", "stepNumReady"}, {"stepDone", "stepNumDone"}};
	const ActivtityRewardInfo* const record = track.Record(number);
	if(!record) return;
	// States 1 to 3 pick rows 0 to 2; the clamp keeps other values inside the table.
	const auto& [back, badge] = looks[std::clamp(record->rewardState - 1, 0, 2)];
	SetStyle(*cell.FindBelow("rewardBg"), back);
	SetStyle(*cell.FindBelow("levelBg"), badge);
	cell.FindBelow("icon")->Get<Image>()->picture =
	    AssetManager::Instance().LoadTexture("integralicon", string(track.At(number).icon));
	cell.FindBelow("levelTxt")->Get<Text>()->Set(std::to_string(number));
	cell.FindBelow("numTxt")->Get<Text>()->Set(AmountOf({record->rewardID, double(record->rewardNum)}));
	cell.FindBelow("mark")->Show(record->rewardState == StepClaimed);
}

}
