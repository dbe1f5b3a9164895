#pragma once
#include "camp/buildings/build_up_child.h"
#include "rules/camp/bonfire_unlocks.h"

namespace TessaryGame {

// A kind of building that the next level of the radar car opens.
class BonfireBuildUpCell : public Component
{
public:
	void OnInit(const BonfireUnlock& unlock);
	void Fields(FieldList&) override;

private:
	Ref<Image> buildIcon, topIcon; // topIcon: what the building gives
	Ref<Object> newMark, levelMark;
	Ref<Text> countMs;
};

// The half of the radar car's panel that raises its level: what changes, what it opens and what it costs. While a
// level-up runs, its timer stands in place of the costs.
class BonfireUpNode : public Component
{
public:
	Action closePanel; // when a level-up begins or ends

	void OnInit(int buildId);
	void UpdateBuildUpShow();
	Object& NextPress() const; // the button that raises it, or what is short
	bool IsBuildUpIng() const { return soonUpCell->IsBuildUpIng(); }

	void Created() override;
	void Frame(float) override
	{
		ShowChange();
		ShowCosts();
	}
	void Fields(FieldList&) override;

private:
	void ShowChange();
	void ShowCosts();
	void UpgradeCallback();
	int buildId = 0;
	Ref<Text> defenceNow, defenceNext;
	Ref<Button> shieldsBtn;
	Ref<BuildIconNum> fuelNow, fuelNext;
	Ref<Object> topNode, topGroup, bottomGb, consumeGroup;
	Ref<Button> UpgradeBtn;
	Ref<Text> lvTipText; // what has to rise before
	Ref<BuildSoonUpCell> soonUpCell;
};

}
