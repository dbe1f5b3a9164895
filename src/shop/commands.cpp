// What authors can see of the shop that no player meets yet, or not now.
#include "config/gift_tables.h"
#include "config/shop_tables.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/panels/box_summary.h"
#include "game/panels/shop.h"
#include "rules/player_data_manager.h"
#include "rules/services/app_events.h"
#include "rules/shop/gift_packs.h"
#include "shop/boxes/shop_supply_box.h"
#include "shop/restore_shop.h"
#include "shop/store/shop_cells.h"
#include "shop/store/shop_panel.h"

namespace TessaryGame { namespace {

// Without an ID, or with one that no box has, the first box of the table is taken, so callers
// needn't check for null. The table must not be empty.
const Box_Data* TypedBox()
{
	const Box_Data* const box = Typed().id ? Box_Manage::GetDataByID(int(*Typed().id)) : nullptr;
	return box ? box : &Box_Manage::DataArray().front();
}

int TypedAmount(int without) { return int(Typed().amount.value_or(without)); }

// Opens so many boxes in a row; the player has what is in them.
void OpenBoxRow()
{
	constexpr int few = 5, most = 100;
	// Nothing typed gives 5 boxes, 0 gives 1 and 500 gives 100.
	const int boxes = std::clamp(TypedAmount(few), 1, most);
	// The first box is opened here and the others are added to it, hence the loop from 1. The
	// number goes along to the summary, which plays a row even for a single box.
	OpenedBox all = OpenBox(TypedBox()->ID);
	for(int box = 1; box < boxes; ++box) all.Add(OpenBox(TypedBox()->ID));
	UIMgr::ShowPanel<ShopPopSummaryPanel>(ShopPopSummaryData(std::move(all), boxes));
}

// Shows a draw with so many heroes without giving it.
void DrawBox()
{
	const Box_Data& box = *TypedBox();
	// Three ways to draw, each tried only when the one before has brought nothing: hero cards,
	// several boxes, then the plain contents. The result goes only to the summary.
	ShopBoxAnalysis drawn;
	drawn.OnInitHeroCard(box.ID, TypedAmount(0));
	if(drawn.mObtainHeroDic.Empty()) drawn.OnInitMultipleBox(box.ID, TypedAmount(0));
	if(drawn.mRewardDic.Empty() && drawn.mObtainHeroDic.Empty()) drawn.OnInit(box);
	UIMgr::ShowPanel<ShopPopSummaryPanel>(ShopPopSummaryData(LookInto(drawn)));
}

void ShowOtherLook()
{
	// Switched before the panel is shown, since the look counts for new cells.
	ShopSupplyBox::HasShowcase() = !ShopSupplyBox::HasShowcase();
	UIMgr::ShowPanel<ShopPanel>();
}

void StartUseTime()
{
	constexpr int some = 10;
	UIMgr::ShowPanel<ShopPanel>();
	// Only the first widget whose parent is visible gets the time, and the return ends the search.
	// The end is now plus the typed seconds, or plus 10.
	for(ShopUseTime* const widget : UIMgr::GetUI<ShopPanel>()->object.FindAll<ShopUseTime>())
		if(widget->object.Parent()->IsShown())
			return widget->OnInit(TimeHelp::GetNowTime().AddSeconds(TypedAmount(some)).ticks, {});
}

// As a store would that has sold the product with this number.
void BuyProduct()
{
	// Kept within the products before the cast: -3 becomes 0, and a number that is too large
	// becomes goldhammer.
	const int last = int(E_ProductType::goldhammer), product = std::clamp(TypedAmount(0), 0, last);
	RestoreProduct(E_ProductType(product));
	AttributionSDKManager::Instance().LogPurchase("product" + std::to_string(product), "USD", 0);
}

void OfferPack()
{
	// Here nothing stands in for a wrong ID; the command then does nothing.
	const auto* const pack = Typed().id ? DirectGiftPack_Manage::GetDataByID(int(*Typed().id)) : nullptr;
	if(!pack) return;
	// The pack has to be among the offers before the panel opens, because the carousel builds its
	// cards from them.
	PlayerDataManager::payGiftPackData().directGiftPackData.AddGiftPackInfo(pack->ID, true);
	if(pack->ActivityId)
		UIMgr::ShowPanel<ActivityGiftPackPanel>(DirectGiftPackPanelData(pack->ID));
	else
		UIMgr::ShowPanel<DirectGiftPackPanel>(DirectGiftPackPanelData(pack->ID));
}

// The functions above are local to these lines, so this table is the only way to reach them.
const Announced commands{{.commands = {{"boxRowBtn", OpenBoxRow}, {"drawBtn", DrawBox}, {"showcaseBtn", ShowOtherLook},
                              {"shopDetailsBtn", [] { UIMgr::ShowPanel<ShopQuestionDetailsPanel>(); }},
                              {"useTimeBtn", StartUseTime}, {"buyBtn", BuyProduct}, {"giftBtn", OfferPack}}}};

}}
