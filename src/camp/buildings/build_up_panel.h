#pragma once
#include "camp/buildings/build_mid.h"
#include "camp/buildings/build_panel_data.h"
#include "camp/buildings/build_up_cell.h"
#include "camp/buildings/build_up_child.h"
#include "camp/buildings/build_up_staff_cell.h"
#include "engine/panels/ui_base.h"

namespace TessaryGame {

struct BuildSaveBase;

// The panel of a finished building: what it does, who works there, and all the ways in which it can be improved. It
// keeps nothing of its own: everything is read from the building's record and the tables.
class BuildUpPanel : public UIBase
{
public:
	int GetBuildID() const;

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Refresh() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

protected:
	virtual void Close();
	Object* Load(const char* name, Object& holder);
	Ref<Object> topGb;

private:
	const BuildChapter_Data& Row() const;
	const BuildSaveBase& Build() const;
	void Listen();
	void ShowHead();
	void ShowMiddle();
	void ShowTracks();
	void UpdateUI();
	void UpdateBtnUp(bool isMax);
	void ShowDot(); // what the next level costs is there
	void ShowGlow();
	void ShowSkill();
	void UpdateArtifactUi();
	void OnBtnUpCallback();
	Routine PointAtButton();
	void CheckNewbie();
	void OnArtifactCallback();

	Ref<Text> buildName, desTxt, lvText, skilltext;
	Ref<Image> buildIcon, artifactImg;
	Ref<Button> btnUp, artifactBtn, skillBtn;
	Ref<Object> artifactNode, addNode, redImg, midObj, vGrop, staffObj, allwork, taskFinger;
	Ref<BuildLoad> lvLoad;
	Tween floating; // of the artifact
	Ref<ImageGlow> imgGlow;
	Ref<BuildUpChild> upChild;
	Ref<BuildUpHero> buildUpHero;

	vector<Ref<BuildUpCell>> vGropList; // the work track before the decorations
	Ref<BuildUpStaffCell> buildSfaff; // none where nobody works
	Ref<BuildMidState> buildMidState;
	string midName; // the template of the middle view
	bool isInit = false; // the level bar moves from now on
	bool isRising = false; // its timer has been shown
	int curOilLevel = 0; // work level of the oil press when the panel opened
	vector<Subscription> listening;
};

// The sickbay's: it also tells how many are ill.
class BuildUpSpPanel : public BuildUpPanel
{
public:
	void OnInit() override;
	void Fields(FieldList&) override;

protected:
	void Close() override;
};

}
