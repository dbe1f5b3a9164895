#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/box_summary.h"
#include "game/panels/shop.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class ShopBoxSkeletonList;

// Everything that was in a box, laid out one after the other.
class ShopPopSummaryPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	Routine LayOut(const OpenedBox& box);
	void OpenRow(const ShopPopSummaryData& data);
	Ref<Object> itemsGb, diaryGb; // their first child is the template
	Ref<Button> btnGive;
	Ref<ShopBoxSkeletonList> skeletonList;
	double open = 1; // which part of the boxes
};

}
