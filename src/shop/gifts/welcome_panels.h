#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include "shop/gifts/offer_panels.h"

namespace TessaryGame {

// A step of the chain on the shelf that shows many of them.
struct AccGiftPack : AstralGiftPack
{
	void Fields(FieldList&) override;
};

// Six steps of the chain at once, for half a day.
class AccumulatePanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override { Refresh(); }
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	Ref<Object> giftPackContent; // its first child is the template
	Ref<Text> timeTxt;
};

// A welcome in two parts: something now, and something for whoever comes back tomorrow.
class EncounterGiftPackPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void Claim();
	Ref<Object> nowContent, tomorrowContent;
	Ref<Text> heroName, tomorrowTitle, timeTxt, claimTxt;
	Ref<Object> timeBg;
	Ref<Button> buyBtn;
};

}
