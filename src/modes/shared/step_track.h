#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"
#include "rules/points_track.h"

namespace TessaryGame {

// A mode's way of points as its entrance and its end show it: all steps side by side, and how far the player has come.
class StepTrack : public Component
{
public:
	void Show(const PointsTrack& track);
	void Fields(FieldList&) override;

private:
	static void ShowStep(Object& cell, const PointsTrack& track, int number);
	Ref<Object> content, contentRect;
	Ref<Image> progress, rewardPorgress;
	Ref<Text> rewardPorgressText;
};

}
