#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// What the signs of workplaces mean.
class WorkerStateDesPanel : public UIBase
{
public:
	void Fields(FieldList&) override;
};

// When the air is dangerous: how many are still healthy, and the way to the radar car.
class SurvivorPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnGotoBtn();
	void Fields(FieldList&) override;

private:
	Ref<Button> gotoBtn;
	Ref<Text> peopleNumTxt;
};

}
