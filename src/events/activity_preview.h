#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/events.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Shows a side mode before it begins: its place, and the prizes on its way of points.
class PrepareActivityEntrancePanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Image> Bg, scoreIcon;
	Ref<Text> titleTxt, rewardPorgressText;
	Ref<Object> steps;
	Ref<Scroll> track;
};

}
