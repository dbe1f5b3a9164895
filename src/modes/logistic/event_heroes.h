#pragma once
#include "engine/panels/button_click.h"
#include "engine/panels/ui_base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct ActiveHeroData;
class GameTopPlane;

vector<int> EventHeroesByLevel(); // the highest first

// One of the activity's heroes in the list.
class ActiveHeroCardNode : public Component
{
public:
	void Show(const ActiveHeroData& hero);
	void Fields(FieldList&) override;

private:
	Ref<Object> workobj, upObj;
	Ref<Image> heroIcon, heroUpIcon, functionTypeIcon;
	Ref<Text> heroName, levelTxt;
	Ref<Button> showHeroInfoBtn;
	Tween sequenceupdown; // of the arrow
};

class ActiveHeroCardPanel : public UIBase
{
public:
	void Refresh() override;

	void OnInit() override;
	void OnShow(UIDataBase*) override { Refresh(); }
	void Fields(FieldList&) override;

private:
	Ref<Object> heroContent;
	Ref<GameTopPlane> gameTopPlane;
};

// One hero, whom the activity's own item raises. From the list one can turn to the next.
class ActiveHeroCardInfo : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	void TurnBy(int step);
	void UpdateLevel();
	int heroID = 0;
	vector<int> order; // of the list when this was opened
	Ref<Button> pageUP, pageDown, OpenfunctionInfo, ClosefunctionInfo;
	Ref<ButtonClick> UpdateLevelbtn;
	Ref<Image> functionTypeIcon, heroimg, upItemIcon;
	Ref<Text> functionTypeTxt, functionTypeNumTxt, functionInfoTxt, levelTxt, levelExpTxt, btnleveltxt, heroName;
	Ref<Object> functionInfoobj, levelExp, levelEffect;
	Ref<GameTopPlane> gameTopPlane;
};

}
