/*
 * Declares the lamp's panel, which shows either its flames or its next level. The building isn't
 * stored but read from the panel's data, so one panel object can serve a new opening with other
 * data. The parts are references to components that are filled by the methods, while the
 * subscriptions belong to the panel and last from showing to hiding.
 */
#pragma once
#include "camp/buildings/bonfire_cells.h"
#include "camp/buildings/bonfire_up_node.h"
#include "camp/buildings/build_panel_data.h"
#include "camp/buildings/build_up_staff_cell.h"
#include "engine/panels/ui_base.h"

namespace TessaryGame {

// The panel of the radar car: its defence, and on the other side its next level.
class BonfirePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Refresh() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

	// For the tutorial.
	void ClickBtnSwitch(int index) { Cell(index).ClickSwitch(); }

private:
	// Must not be called without BuildPanelData; Frame, Refresh and OnHide check for it first.
	int BuildID() const { return Data<BuildPanelData>()->m_buildId; }
	BonfireCell& Cell(int index) const;
	void Listen();
	void ShowHead();
	void ShowLevel();
	void OnUpdateUI();
	void CkeckBtnStart();
	// True shows the flames, false the next level.
	void ChangeMidStart(bool isMidOrUp);
	bool IsFromTask() const;
	Routine PointAt(function<Object*()> what, float later);

	Ref<Text> buildName, desTxt, lvText;
	Ref<Image> buildIcon;
	Ref<Button> btnUpgrade, btnUpClose, openSkinBtn;
	Ref<Object> btnObj, redImg, midNode, vGrop, taskFinger;
	Ref<BonfireMid> buildMidState;
	Ref<BuildUpHero> buildUpHero;
	Ref<BonfireUpNode> bonfireUp;
	// Filled by Listen at each opening and emptied in OnHide.
	vector<Subscription> listening;
};

}
