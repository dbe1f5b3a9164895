/*
 * Draws the bars that count what the player owns, and the panel that buys missing items for
 * glints. Two events redraw the glints by themselves; other amounts change on screen when Refresh
 * or a setter is called. One bar tests its parts for null and so fits layouts that lack some,
 * while the other counts on having all of its few. The buying panel reads its items from the data
 * it was given and offers either the purchase or the way to the shop, depending on the glints at
 * hand.
 */
#include "game/ui/top_bars.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "game/gift_triggers.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/ui/widgets.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/objects/scene.h"
#include "rules/heroes/science_save_data.h"
#include "rules/item_events.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/services/event_logger.h"
#include "rules/shop/products.h"

namespace TessaryGame {

namespace {

string Amount(int item) { return GlobeFunction::NumberExtension(PlayerDataManager::GetItemNum(item), 2); }

void ShowAmount(const Ref<Text>& label, int item)
{
	// Passes over a label the layout lacks, item 0, and a label that is not live.
	if(label && item && label->object.IsLive()) label->Set(Amount(item));
}

// What research adds to the insight that people find. Nobody makes it by the minute.
string ResearchOutput()
{
	const double more = PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::science);
	// Empty when research adds nothing, so that no gain of zero is shown.
	return more > 0 ? "+" + Percent(GlobeFunction::NumberExtension(more, 2)) : "";
}

// Glints are sold in the camp only.
void LeadToDiamondShop(Button& button)
{
	button.sound.clear();
	button.onPress = [] {
		// In a scene whose name lacks this text the press does nothing.
		if(ActiveScene().find("Capter") != string::npos) UIMgr::ShowPanel<ShopPanel>(ShopPanelData(true));
	};
}

// Hands the id back so that a setter can store it in the same step; the icon may be missing.
int ShowItem(const Ref<Image>& icon, int itemID)
{
	if(icon) icon->picture = ItemIcon(itemID);
	return itemID;
}

}

// --- Bars -------------------------------------------------------------------------

void GameTopPlane::Fields(FieldList& fields)
{
	// The pairs hold references, so fields.Add gets the members themselves and not copies.
	const std::pair<const char*, const Ref<Text>&> labels[]{{"basecointxt", basecointxt},
	    {"meritPointstxt", meritPointstxt}, {"honortxt", honortxt}, {"toyCointxt", toyCointxt},
	    {"herohearttxt", herohearttxt}, {"scoretxt", scoretxt}, {"goldtxt", goldtxt}, {"gunGodCointxt", gunGodCointxt},
	    {"exptxt", exptxt}, {"starttxt", starttxt}, {"diamondtxt", diamondtxt}, {"heroCardTxt", heroCardTxt},
	    {"technologytxt", technologytxt}, {"TechnologyAddTxt", TechnologyAddTxt},
	    {"activeHeroExptxt", activeHeroExptxt}, {"diaryExchangeItemCount", diaryExchangeItemCount}};
	for(const auto& [name, label] : labels) fields.Add(name, label, true);
	fields.Add("heroCardIcon", heroCardIcon, true);
	fields.Add("activeHeroIcon", activeHeroIcon, true);
	fields.Add("diaryExchangeItemIcon", diaryExchangeItemIcon, true);
	fields.Add("diamondBtn", diamondBtn, true);
}
HOST_REGISTER(GameTopPlane)

void GameTopPlane::Created()
{
	if(diamondBtn) LeadToDiamondShop(*diamondBtn);
	// The card's place is hidden while heroCardID is 0; a card set before this runs stays in view.
	if(heroCardTxt) heroCardTxt->object.Parent()->Show(heroCardID != 0);
	Keep(Module<ItemEvents>().ConsumeDiamondEvent.Listen([this] { RefreshDiamond(); }));
	Keep(Module<ItemEvents>().AddDiamondEvent.Listen([this] { RefreshDiamond(); }));
	RefreshDiamond();
}

void GameTopPlane::RefreshDiamond()
{
	if(diamondtxt) diamondtxt->Set(Amount(Item::Glints));
}

void GameTopPlane::Refresh()
{
	// Glints are not in this list; RefreshDiamond draws them. Three of the ids come from the
	// setters below, and ShowAmount skips one that is 0.
	const std::pair<const Ref<Text>&, int> labels[]{{basecointxt, 7004}, {meritPointstxt, 7005}, {honortxt, 7006},
	    {toyCointxt, 7015}, {herohearttxt, 7017}, {scoretxt, Item::RangePoints}, {goldtxt, Item::RangeGold},
	    {gunGodCointxt, Item::RangeTokens}, {exptxt, Item::Courage}, {starttxt, Item::Badges},
	    {heroCardTxt, heroCardID}, {technologytxt, Item::Insight}, {activeHeroExptxt, activeHeroExpItemID},
	    {diaryExchangeItemCount, diaryExchangeItemID}};
	for(const auto& [label, item] : labels) ShowAmount(label, item);
	if(TechnologyAddTxt) TechnologyAddTxt->Set(ResearchOutput());
}

void GameTopPlane::SetHeroCardID(int heroID)
{
	const HeroInfo_Data* const hero = HeroInfo_Manage::GetDataByID(heroID);
	// An unknown hero leaves the card as it was. For a known one the icon changes here and the
	// amount with the next Refresh.
	if(!hero) return;
	heroCardID = ShowItem(heroCardIcon, hero->Card);
	if(heroCardTxt) heroCardTxt->object.Parent()->Show();
}

void GameTopPlane::SetActiveHeroExpID(int itemID)
{
	activeHeroExpItemID = ShowItem(activeHeroIcon, itemID);
	ShowAmount(activeHeroExptxt, itemID);
}

void GameTopPlane::SetDiaryExchangeItemID(int itemID)
{
	diaryExchangeItemID = ShowItem(diaryExchangeItemIcon, itemID);
	ShowAmount(diaryExchangeItemCount, itemID);
}

HOST_COMPONENT(GameTopUI, technologytxt, TechnologyAddTxt, diamondtxt, diamondBtn)

void GameTopUI::Created()
{
	LeadToDiamondShop(*diamondBtn);
	Keep(Module<ItemEvents>().ConsumeDiamondEvent.Listen([this] { RefreshDiamond(); }));
	Keep(Module<ItemEvents>().AddDiamondEvent.Listen([this] { RefreshDiamond(); }));
	Refresh();
}

void GameTopUI::RefreshDiamond()
{
	diamondtxt->Set(Amount(Item::Glints));
	Log("RefreshDiamond   RefreshDiamond   RefreshDiamond");
}

void GameTopUI::Refresh()
{
	diamondtxt->Set(Amount(Item::Glints));
	technologytxt->Set(Amount(Item::Insight));
	TechnologyAddTxt->Set(ResearchOutput());
}

// --- Buying what is missing -------------------------------------------------------

HOST_COMPONENT_OF(BuyItem, UIBase, itemobjs, buybtn, openShopbtn, gemTxt)

void BuyItem::OnInit()
{
	openShopbtn->onPress = [] { GlobeFunction::DiamondShortage(); };
	buybtn->onPress = [this] { Buy(); };
}

void BuyItem::Refresh()
{
	const auto* const data = Data<BuyItemData>();
	if(!data) return;
	// The number of slots is fixed: with 2 items in 3 slots the third is hidden, and the others
	// get a new picture and amount.
	for(size_t i = 0; i < itemobjs.size(); ++i)
	{
		itemobjs[i]->Show(i < data->items.size());
		if(i >= data->items.size()) continue;
		const auto& [item, amount] = data->items[i];
		itemobjs[i]->Child("Icon")->Get<Image>()->picture = ItemIcon(item);
		itemobjs[i]->Child("count")->Get<Text>()->Set(Numeral(amount));
	}
	const double have = PlayerDataManager::GetItemNum(Item::Glints), price = double(PriceOf(data->items));
	gemTxt->Set(HaveAndNeed(have, price));
	// Just one of the two buttons shows: at a price of 50, having 50 glints gives the purchase and
	// having 49 the shop.
	buybtn->object.Show(price <= have);
	openShopbtn->object.Show(price > have);
}

void BuyItem::Buy()
{
	constexpr int reported = 1;
	const auto* const data = Data<BuyItemData>();
	// Reported only when the purchase succeeds and the data is of type 1; the panel closes in
	// either case.
	if(BuyItems(data->items) && data->type == reported)
		NoskLogManager::Instance().LogGems(PriceOf(data->items), {}, GlintsFor::MissingItems);
	UIMgr::HideUI<BuyItem>();
}

}
