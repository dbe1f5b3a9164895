#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct Medal_Data;

// A privilege card: what it brings, and how to get it or how long it still runs.
class ShopPopMedalBase : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void Buy(int length);
	void Refresh() override;
	const Medal_Data* mMedaldata = nullptr;
	Ref<Text> timeMs;
	Ref<Object> btnNode, timeNode;
	Ref<Button> btnTouch;
	Ref<Button> btnWeek; // of the card against films: the shorter time
	Ref<Button> btnGive; // of the month card: today's glints
	Ref<Text> msText;
};

struct ShopDiamondMedalPanel : ShopPopMedalBase
{
	void Fields(FieldList&) override;
};
struct ShopAdMedalPanel : ShopPopMedalBase
{
	void Fields(FieldList&) override;
};
struct ShopCityMedalPanel : ShopPopMedalBase
{
	void Fields(FieldList&) override;
};

}
