#pragma once
#include "camp/buildings/building_cells.h"
#include "engine/panels/button_click.h"
#include "rules/camp/build_rules.h"

namespace TessaryGame {

// One step of a building's work or decoration track, whichever table it comes from.
struct TrackStep
{
	int ID = 0, level = 0;
	vector<int> name;
	int type = 0; // what it raises: 1 rest, 2 the output, 3 seconds off the work cycle
	double value = 0;
	int group = 0, rateShow = 0;
	string icon, iconSet;

	static optional<TrackStep> Read(BuildTrack track, int row);
	static optional<TrackStep> Now(BuildTrack track, int buildId); // the present level of a building
};

// A track of a building's panel: its level, what the next step brings, how far the next leap is, and the button that
// pays for a step.
class BuildUpCell : public Component
{
public:
	void OnInit(int buildId, BuildTrack track);
	void OnUpdateData();
	void ShowBtnGlow();
	Button& UpgradeButton() const { return *upgradeBtn; }

	void Created() override;
	void Frame(float) override { UpdateUI(); }
	void Fields(FieldList&) override;

private:
	void UpdateUI();
	void ShowGain(const TrackStep& step);
	void ShowLeap(const TrackStep& step, bool isMax);
	void ShowMultiplied(const TrackStep& step);
	void OnUpgraderCallback();
	void Step();
	void Celebrate(const Object& sign);
	void ExplainShortage();

	int m_buildId = 0;
	BuildTrack track = BuildTrack::Work;
	bool isInit = false; // the bar has been set once and moves from now on
	Ref<Image> buildMax, buildMin, outputLImg, outputRImg;
	Ref<Text> lvText, nameText, outputText, outputLoadText, buildMinTip, rightMs, upgradeTxt;
	Ref<ButtonClick> upgradeBtn;
	Ref<Object> tipsNode, outputNode, upNode;
	Ref<Object> activityLoadObj; // what decorations multiply in activities, in place of the bar
	Ref<ImageGlow> imgGlow;
	Ref<BuildLoad> lvLoad;
};

}
