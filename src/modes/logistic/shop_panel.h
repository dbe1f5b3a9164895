#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class ShopTabViewBase;

// The shop of the Parcel Yard and the Toy Works: their own goods, and below them the cards and glints of the camp's.
class LogisticShopPanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void ShowGoods();
	Ref<Scroll> scroll;
	Ref<Object> ShopItemContent, gameTopPlane;
	Ref<ShopTabViewBase> medalTab, diamondGirdTab;
};

}
