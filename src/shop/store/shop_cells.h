#pragma once
#include "engine/base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class Countdown;
struct Diamond_Data;
struct LimitedGift_Data;
struct Medal_Data;
struct SupplyCrate_Data;

// A privilege card.
class ShopMedalBox : public Component
{
public:
	void OnInit(const Medal_Data& card);
	void Created() override;
	void Fields(FieldList&) override;

private:
	void Refresh();
	void Open();
	const Medal_Data* medalData = nullptr;
	Ref<Image> itemIcon;
	Ref<Text> nameText, priceMsText;
	Ref<Button> btnBotton;
	Ref<Object> redIcon; // today's glints wait
};

// A crate with all that the camp makes in some time.
class ShopSupplyCrateBoxCell : public Component
{
public:
	void OnInit(const SupplyCrate_Data& crate);
	void Created() override;
	void Fields(FieldList&) override;

private:
	void Refresh();
	const SupplyCrate_Data* mSupplyCrateData = nullptr;
	Ref<Image> crateImg;
	Ref<Text> countMs, timeMs, addMs, priceMs;
	Ref<Object> owned, priced, redPoint;
	Ref<Button> btnBuy;
};

// Some things together, for a while.
class ShopDiamondGift : public Component
{
public:
	void OnInit(const LimitedGift_Data& gift, Action bought);
	void Fields(FieldList&) override;

private:
	Ref<Text> titleText, goldText, purchaseText;
	Ref<Object> shopItemGB;
	Ref<Button> btnTouch;
};

// A pack of glints. Its bonus hops into view again and again.
class ShopDiamondCell : public Component
{
public:
	void OnInit(const Diamond_Data& pack);
	void Fields(FieldList&) override;

private:
	void RunAciton();
	void Buy();
	const Diamond_Data* mDiamondData = nullptr;
	Ref<Text> countMs, promoMs;
	Ref<Image> diamondIcon;
	Ref<Button> btnBuy;
	Tween sequence;
};

// What can be had after a while: its second child shows until then, its third from then on.
class ShopUseTime : public Component
{
public:
	void OnInit(int64_t time, Action action); // the moment in ticks, and what a press does afterwards
	void Fields(FieldList&) override;

private:
	void SetButtonStart(bool isWaiting);
	Ref<Countdown> timeMs;
	Action btnAction;
};

}
