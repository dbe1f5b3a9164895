#pragma once
#include "camp/buildings/build_up_child.h"
#include "engine/panels/ui_base.h"

namespace TessaryGame {

// What is being built and raised now, when no more can begin: the player can wait, or make something end sooner.
class BuildingQueuePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override { Refresh(); }
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void ShowRow(Object& row, int buildID);
	vector<int> shown; // the buildings, from the top
	Ref<Text> titleTxt, desTxt;
	Ref<Button> buybtn;
	Ref<Object> combuyMedal, itemContent;
};

}
