#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/heroes.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Some heroes bring a new bonus at certain levels in place of a growing one: whoever cooks, and whoever keeps watch.
class HeroSkillInfo : public UIBase
{
public:
	void CloseUI();

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ShowCook(int buildID, int heroLevel);
	void ShowWatch(int heroLevel);
	void ShowSteps(Object& layer, int heroLevel);

	Ref<Button> maskPanel;
	Ref<Image> proImg, heroNode, needIcon;
	Ref<Object> lvNode, layer1, layer2; // the steps of the cook, and of the watch
	Ref<Text> lvTxt1, lvTxt2, titleTxt, desTxt;
};

}
