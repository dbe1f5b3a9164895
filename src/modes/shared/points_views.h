#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include "rules/points_track.h"

namespace TessaryGame {

// The way to the next reward for points. Each mode derives its own bar, which says whose points it shows.
class PointsBar : public Component
{
public:
	void Created() override;
	void Shown() override;
	void Fields(FieldList&) override;

protected:
	virtual PointsTrack Track() const = 0;
	virtual void Open() {} // the list of all steps

private:
	Routine Watch();
	void Refresh();
	Ref<Image> rewardIcon, integrakProgressImage;
	Ref<Text> rewardNumTxt, jifenNumTxt;
	Ref<Button> rewardIconBtn, rewardIconbg;
	Ref<Object> rewardEffect;
};

// One step in that list.
class PointsStep : public Component
{
public:
	function<void(int number)> onClaim;

	void Show(const PointsTrack& track, int number);
	void Fields(FieldList&) override;

private:
	Ref<Image> rewardIcon;
	Ref<Text> rewardnum_1, rewardnum_2, rewardnum_3, rewardIndex;
	Ref<Object> rewardState_1, rewardState_2, rewardState_3, huibg, gou;
	Ref<Button> getRewardBtn;
};

// Fills a list of steps and the shelves that they stand on, four on each.
void ShowSteps(Object& steps, Object& shelves, const PointsTrack& track, const function<void(int number)>& claim);

bool ClaimStep(PointsTrack track, int number); // gives and shows its reward; whether there was one

}
