#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class Countdown;
class RedDot;
class SciencePanel;
class UpScienceItem;

// One item of research in its branch.
class ScienceItem : public Component
{
public:
	int ID = 0;

	void OnShow(int itemID, SciencePanel& panel);
	void Refresh(bool isSelected);
	Object& Sign() const { return noselectedObj->object.IsShown() ? noselectedObj->object : selectedObj->object; }

	void Fields(FieldList&) override;

private:
	Ref<Button> lockbtn, selectedObj, noselectedObj;
	Ref<Object> unlockSelectedObj, unlockNoSelectedObj, selectedLevelObj, noSelectedLevelObj, uptimeObj;
	Ref<Countdown> uptimetxt;
	Ref<RedDot> red;
	Ref<Text> selectedLvtxt, noSelectedLvtxt;
	Ref<Image> itemSelectedImageIcon, itemNoSelectedImageIcon, itemUnlockSelectedImageIcon;
};

// A branch: its sign, and a line that runs through the items that are unlocked.
class ScienceTypeItem : public Component
{
public:
	vector<Ref<ScienceItem>> scienceItems;

	void OnShow(int type, SciencePanel& panel);
	void Refresh(int selectScienceItemID);

	void Fields(FieldList&) override;

private:
	void RefreshLine();
	int type = 0;
	Ref<Image> iconScienceType, line;
	Ref<Text> scienceNametxt;
	Ref<Object> linePoint, line1, line2, line3;
};

// The five branches of research. A tap on an item opens its window.
class SciencePanel : public UIBase
{
public:
	void Refresh() override;
	void OpenUpScienceItem(int scienceItemID);
	ScienceItem* GetScienceItem(int scienceItemID) const;
	void PlayUnlockEffect(int scienceItemID) { PlayOn(*unlockEffect, scienceItemID); }
	void PlayUpgradeEffect(int scienceItemID) { PlayOn(*upgradeEffect, scienceItemID); }
	Object* GuideControl() const; // the first item, which the tutorial presses

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void PlayOn(Object& effect, int scienceItemID);
	int selectScienceItemID = 0; // 0: none
	vector<Ref<ScienceTypeItem>> scienceTypeItems;
	Ref<UpScienceItem> upScienceItem;
	Ref<Object> unlockEffect, upgradeEffect;
};

}
