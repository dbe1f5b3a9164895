#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class ShopTabViewBase;

// The shop: a market stall with one shelf below the other.
class ShopPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void MoveAni(const Component& tab);
	Ref<Button> btnBack, tipBtn;
	Ref<Scroll> scroll;
	Ref<ShopTabViewBase> supplyBoxTab, diaryTab, medalTab, supplyCrateTab, limitedGiftTab, diamondGirdTab;
};

// What the shop sells, in a few words.
struct ShopQuestionPanel : UIBase
{
	void Fields(FieldList&) override;
};

// How likely each find is, box by box.
struct ShopQuestionDetailsPanel : ShopQuestionPanel
{
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Object> boxes;
};

// What the camp makes in some minutes, all at once: from a crate in stock, or for glints.
class ShopSupplyCratelBoxPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void BtnBuyCallback();
	Ref<Image> crateImg;
	Ref<Text> titleName, msText, timeMs, goldMs;
	Ref<Object> rootNode, owned, priced;
	Ref<Button> BtnBuy;
	OrderedMap<int, double> mAllBuildProduct; // does not change while the panel is open
};

}
