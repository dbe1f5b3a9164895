#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// One thing that a repair needs: handed in, ready to be, or still to be found.
class RepairNode : public Component
{
public:
	void OnInit(int repairID, int index);
	void Refresh();
	void Fields(FieldList&) override;

private:
	void ClickLook(); // shows a ruin that holds it
	void ClickRepair();

	Ref<Button> repairBtn, lookBtn, makerBtn;
	Ref<Object> okImg;
	Ref<Image> iconImg;
	Ref<Text> countTxt;
	int myIndex = 0, myRepairID = 0;
};

// Something in the camp that can be made whole again once everything for it is there.
class RepairPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	int RepairID() const;
	void Close();
	void RepairBuild();
	void TellWhatIsMissing() const;

	Ref<Button> repairBtn, grayBtn;
	Ref<Object> nodeLayer;
	Ref<Text> titleTxt;
};

}
