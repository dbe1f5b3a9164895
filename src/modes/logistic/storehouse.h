#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// One of the storehouse's goods: what lies there, how much a truck takes, and whether it is sold. A locked one only
// tells what its door costs.
class StoreHouseItem : public Component
{
public:
	void Init(int index);
	void UpdateUI();
	Object& BuyButton() const; // the one that shows

	void Created() override;
	void Fields(FieldList&) override;

private:
	void ShowTrade(bool hasNext);
	void OnUpgradeClick();
	int index = 0;
	Ref<Object> unLockedObj, lockObj, sellMark;
	Ref<Image> itemIcon;
	Ref<Text> titleTxt, stockNumTxt, capacityNumTxt, capacityAddNumTxt, incomeNumTxt, incomeAddNumTxt, scoreNumTxt,
	    upgradeTxt, constructNumTxt;
	Ref<Button> upgradeBtn, sellBtn, constructBtn;
};

// The storehouse: its trucks and its goods.
class StoreHousePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void UpdateUI();
	Routine Watch();
	Routine CheckTaskFinger();
	StoreHouseItem* ItemAt(int pos) const; // from 1
	Ref<Button> arrangeBtn;
	Ref<Text> trackNumTxt, scoreNumTxt, arrangeTxt;
	Ref<Scroll> scroll;
	Ref<Object> Content, taskFinger;
};

}
