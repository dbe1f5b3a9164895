#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct Flytohigh_Data;

// A stop on the balloon's way, with its prizes.
class FlyHigherPoint : public Component
{
public:
	void Init(const Flytohigh_Data& row, Action claimed);
	void ShowHideReceiveBtn();
	void Fields(FieldList&) override;

private:
	void CreateRewards(const Flytohigh_Data& row);
	int ID = 0;
	Ref<Text> numTxt;
	Ref<Button> receiveBtn;
	Ref<Object> rewardContent, mark; // the mark: taken
};

// The balloon: gas lifts it from stop to stop, and it waits where a reward has not been taken.
class FlyHigherView : public UIBase
{
public:
	static float GetHight(int gasoline); // where that much gas takes it

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void InitData();
	void MoveAni();
	void PlaceAt(float hight);
	float hight = 0; // that is shown
	Ref<Button> helpBtn, closeHelpBtn;
	Ref<Text> curGasTxt;
	Ref<Object> flyHigherHelp, content, helicopter, helicopterAniTrans, leftPoleRect, rightPoleRect, pointsObj;
	Ref<Scroll> window;
};

}
