#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// The bar of stocks over the hero, event and diary panels. A panel's file has only the labels that it needs.
class GameTopPlane : public Component
{
public:
	void SetHeroCardID(int heroID);
	void SetActiveHeroExpID(int itemID);
	void SetDiaryExchangeItemID(int itemID);

	void Created() override;
	void Frame(float) override { Refresh(); }
	void Fields(FieldList&) override;

private:
	void Refresh();
	void RefreshDiamond();

	Ref<Text> basecointxt, meritPointstxt, honortxt, toyCointxt, herohearttxt, scoretxt, goldtxt, gunGodCointxt, exptxt,
	    starttxt, diamondtxt, heroCardTxt, technologytxt, TechnologyAddTxt, activeHeroExptxt, diaryExchangeItemCount;
	Ref<Image> heroCardIcon, activeHeroIcon, diaryExchangeItemIcon;
	Ref<Button> diamondBtn;
	int heroCardID = 0, activeHeroExpItemID = 0, diaryExchangeItemID = 0;
};

// The small bar: glints and insight.
class GameTopUI : public Component
{
public:
	void Created() override;
	void Frame(float) override { Refresh(); }
	void Fields(FieldList&) override;

private:
	void Refresh();
	void RefreshDiamond();
	Ref<Text> technologytxt, TechnologyAddTxt, diamondtxt;
	Ref<Button> diamondBtn;
};

struct BuyItemData : UIDataBase
{
	vector<RewardInfo> items;
	int type; // 1: reported as spent glints

	BuyItemData(vector<RewardInfo> items, int type) : items(std::move(items)), type(type) {}
};

// Offers what the player is short of for glints.
class BuyItem : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override { Refresh(); }
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	void Buy();
	vector<Ref<Object>> itemobjs;
	Ref<Button> buybtn, openShopbtn;
	Ref<Text> gemTxt;
};

}
