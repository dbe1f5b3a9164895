/*
 * Compares the player's points with the need of each step and moves the reward records from
 * waiting to open to claimed. OpenReached has to run before Claim can pay a step newly reached.
 * The records are held by reference, so changes land in the saved data and must not outlive it.
 */
#include "rules/points_track.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_FIELDS(ActivtityRewardInfo, ID, rewardID, rewardState, rewardNum)
HOST_FIELDS(IntegralData, allRwardList)

PointsTrack::PointsTrack(vector<Step> steps, OrderedMap<int, ActivtityRewardInfo>& records, double points)
    : steps(std::move(steps)),
      records(records),
      points(points)
{
}

int PointsTrack::Below() const
{
	return int(std::ranges::count_if(steps, [this](const Step& step) { return step.need < points; }));
}

// With needs 10, 20, 30 and 20 points, one step lies below, so this gives step 2. Beyond the last
// need, points are capped: 35 gives {3, 30}.
ActivtityIntegralInfo PointsTrack::getInfo() const
{
	if(const int below = Below(); below < Count()) return {below + 1, points};
	return {Count(), steps.empty() ? 0 : steps.back().need};
}

int PointsTrack::Passed() const
{
	return int(std::ranges::count_if(steps, [this](const Step& step) { return step.need <= points; }));
}

int PointsTrack::FirstOpen() const
{
	for(int number = 1; number <= Count(); ++number)
		if(const auto* const record = Record(number); record && record->rewardState == StepOpen) return number;
	return 0;
}

bool PointsTrack::isGetReward() const { return FirstOpen() != 0; }

int PointsTrack::ShownStep() const
{
	if(const int open = FirstOpen()) return open;
	const auto [step, shown] = getInfo();
	// In that case step 2 is met and nothing is open, so step 3 is shown.
	return shown >= At(step).need ? std::min(step + 1, Count()) : step;
}

void PointsTrack::OpenReached()
{
	for(int number = 1; number <= Count(); ++number)
	{
		ActivtityRewardInfo* const record = Record(number);
		if(record && record->rewardState == StepWaits && At(number).need <= points) record->rewardState = StepOpen;
	}
}

optional<RewardInfo> PointsTrack::Claim(int number)
{
	ActivtityRewardInfo* const record = Record(number);
	if(!record || record->rewardState != StepOpen) return {};
	record->rewardState = StepClaimed;
	return RewardInfo{record->rewardID, double(record->rewardNum)};
}

}
