#pragma once
#include "camp/buildings/build_panel_data.h"
#include "camp/buildings/building_cells.h"
#include "engine/panels/ui_base.h"

namespace TessaryGame {

// Offers to build on an empty site: what it will be, what it costs and how long it takes.
class BuildPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Frame(float) override { ShowCosts(); }
	void Fields(FieldList&) override;

private:
	int BuildID() const { return Data<BuildPanelData>()->m_buildId; }
	void ShowProduct();
	void ShowCosts();
	void onPutCallback();
	void CreateBuild();
	Routine PointAtButton();

	Ref<Image> buildIcon, productIcon;
	Ref<Text> tipsName, buildMsT, productText;
	Ref<Object> productObj, consumeGroup, taskFinger;
	Ref<BuildCell> timeCell;
	Ref<Button> putBtn;
};

}
