#pragma once
#include "camp/buildings/building_cells.h"
#include "rules/camp/construction.h"

namespace TessaryGame {

// The timer of a construction or level-up, with what makes it end sooner.
class BuildSoonUpCell : public Component
{
public:
	Action callback; // when the building is no longer busy

	void OnInit(int buildId);
	void Created() override;
	void Frame(float) override;
	void Fields(FieldList&) override;

	bool IsBuildUpIng() const;

private:
	void UpdateUpLoad();
	void Pay(Construction::Haste how);
	int buildId = 0;
	Ref<Image> loadUpImage;
	Ref<Button> btnExpedite, btnExpediteRollUP; // by glints, by whistles
	Ref<Text> loadTime, expediteGold, expediteRollUp;
};

// The card that raises a building's level. It slides in over the panel and shows the timer while one runs.
class BuildUpChild : public Component
{
public:
	Action closePanel; // when a level-up begins or ends

	void OnUpdate(int buildId);
	void OnShow() { Slide(true); }
	void OnHide() { Slide(false); }
	bool UpShowStart() const { return isUpShow; }
	static bool isBuildUpShow(int buildId); // it could begin now

	void Created() override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void Slide(bool in);
	void ShowCosts();
	void UpdateLvTips();
	string Gain() const;
	void OnUpgradeCallback();
	void Upgrade();
	int buildId = 0;
	bool isUpShow = false;
	vec3 upPos{0};
	Ref<Button> btnUpgrade, btnClose;
	Ref<Object> iconNumObj, upgradeNode;
	Ref<Text> lvTipText, gainTxt; // what has to rise before; else what the next level brings
	Ref<BuildIconNum> timeNum;
	Ref<BuildSoonUpCell> mUpgradeLoad;
};

// What has to rise before; hidden when nothing has to.
void ShowNeed(Text& text, const optional<BuildNeed>& need);

// Begins a construction or level-up. Two can go on at once, four with the camp manager's card: when no more can begin,
// the queue is shown instead. The player is asked first when the price would leave the radar car short of fuel.
void BeginConstruction(const vector<BuildCost>& costs, Action begin);
bool Refuses(Construction::Answer answer); // and tells the player when he has too little by now

}
