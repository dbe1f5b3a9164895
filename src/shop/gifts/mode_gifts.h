#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct ActivePiggyBankData;

// The bonus stand of an activity: all of its bonuses at once, and only once.
class ActivtyBuffGift : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void BuySuccess();
	Ref<Button> buyBtn;
	Ref<Text> titleTxt, subtitleTxt, priceTxt;
	Ref<Object> contentBg;
	Ref<Image> activeBg;
	int m_buildID = 0;
};

// How far a piggy bank is filled: "40 / 100", and the part of it.
struct PiggyFill
{
	string words;
	float share = 0;

	explicit PiggyFill(const ActivePiggyBankData& piggy);
};

// The piggy bank of a side mode. It fills while coins are spent there, and gives some back when it is broken. This is
// the shooter mode's; others derive their own.
class PiggyBankPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

protected:
	struct Bank
	{
		ActivePiggyBankData& piggy;
		int coin = 0;
		string coinName;
	};
	virtual Bank Now() const;

private:
	Routine Watch();
	Routine Fidget();
	void GetReward();
	Ref<Button> buyBtn;
	Ref<Image> progressImg, coinImg;
	Ref<Text> progressTxt, desTxt;
	Ref<Clips> piggySkeleton;
};

// The last weapon of the shooter mode, and three times its gold and points.
class PurchaseWeaponPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> buyBtn;
	Ref<Text> titleTxt, atkTxt, defTxt, hpTxt;
};

}
