#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include <deque>

namespace TessaryGame {

// The bar over a fight: how many there are on both sides, how strong they are, and what the camps of the heroes add.
class FightTop : public UIBase
{
public:
	void Refresh() override;
	void RefreshByDead(); // only the numbers
	void ShowBackBtn(bool isShow) { backbtn->object.Show(isShow); }

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ShowPowers();
	void ShowBonds();
	void ShowHelp(bool isShow);
	Ref<Text> txtHeroCount, txtMonsterCount, txtLevelName, txtHeroPower, txtMonsterPower, txtHeroAddPowerPercentage;
	Ref<Object> txtHeroAddPowerImg, helpInfo;
	vector<Ref<Object>> leftCampIcons, helpInfoBg;
	vector<Ref<Text>> shares; // what each tier of a line-up adds
	Ref<Button> openHelpInfo, closeHelpInfo, closebgbtn, backbtn;
	std::deque<int> bonded; // heroes that are still to shine, by animalID
	Subscription fighters;
};

}
