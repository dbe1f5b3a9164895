#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include "rules/free_goods.h"
#include "rules/reward_info.h"

namespace TessaryGame {

enum class GodGunShopBuyType
{
	Diamond,
	Free,
	AD
};

// What a side mode's shop sells, as its table says. It outlives the table, which another scene reads anew.
struct TokenGoods
{
	int id = 0;
	RewardInfo reward;
	int minutes = 0; // of production, when it is counted in these
	int price = 0; // in glints, 0: for nothing some times a day
	Picture icon;
	function<FreeGoods()> free;
	Action buy; // pays and gives
	function<void(bool film)> take; // the free ones
};

// One of them on the counter.
class TokenOffer : public Component
{
public:
	void Init(TokenGoods goods);
	void Shown() override;
	void Fields(FieldList&) override;

private:
	Routine Watch();
	void RefreshFree();
	void OnBuyClick();
	void Ask(GodGunShopBuyType type);
	TokenGoods goods;
	Ref<Button> buyBtn;
	Ref<Image> icon;
	Ref<Text> rewardNumTxt, priceNumTxt, countdownTxt, tipTxt, adTxt;
	Ref<Object> priceObj, freeObj, adObj, freeTxt, adIcon, red;
};

struct TokenBuyData : UIDataBase
{
	TokenGoods goods;
	GodGunShopBuyType type;

	TokenBuyData(TokenGoods goods, GodGunShopBuyType type) : goods(std::move(goods)), type(type) {}
};

// Asks once more, with the one button that fits.
class TokenBuyPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Buy(const Action& buy);
	Ref<Button> diamondBtn, freeBtn, adBtn;
	Ref<Text> diamondTxt, titleTxt, itemNumTxt, adTxt;
	Ref<Image> icon, rewardIcon;
	Ref<Object> adIcon;
};

}
