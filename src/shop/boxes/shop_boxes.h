#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/shop.h"
#include "game/ui/offers.h"

namespace TessaryGame {

class RedDot;
struct Box_Data;

Offer HowToOpen(const Box_Data& box);
string BoxName(const Box_Data& box);
Picture BoxPicture(const Box_Data& box);

// A box in the shop. A tap shows what is in it.
class ShopBoxCell : public Component
{
public:
	void OnInit(const Box_Data& box);
	void Fields(FieldList&) override;

private:
	Ref<Button> btnBotton;
	Ref<Image> bgIcon, boxImg;
	Ref<Text> nameText;
	Ref<OfferButton> offer;
	Ref<RedDot> redPoint;
};

// What may be in a box, and the way to open it.
class ShopPopBoxBase : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ListContents();
	void OnTouchCallback();
	void Close();
	const Box_Data* boxData = nullptr;
	Ref<Button> btnTouch;
	Ref<Image> bgIcon, boxImg;
	Ref<Clips> boxIcon;
	Ref<Text> titleMs, oddsMs;
	Ref<Object> midGb;
	Ref<Object> odds; // of the rare hero
	Ref<OfferButton> offer;
};

struct ShopPopBoxPanel : ShopPopBoxBase // the free box
{
	void Fields(FieldList&) override;
};
struct ShopPopBoxSpecialPanel : ShopPopBoxBase // boxes for glints
{
	void Fields(FieldList&) override;
};
struct ShopDiaryBoxPanel : ShopPopBoxBase
{
	void Fields(FieldList&) override;
};

}
