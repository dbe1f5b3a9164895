/*
 * Decides which shelves of the shop appear and fills them with cells. OnInit of the base asks
 * SetIsShowView whether the shelf shows, then Count for the number of cells and AddCellNode for
 * each index. Most shelves read their config table row by row, while those for diary boxes and
 * limited gifts first filter it by the player's state. Calling OnInit again is how a shelf takes
 * in a change.
 */
#include "shop/store/shop_tabs.h"
#include "config/gift_tables.h"
#include "config/shop_tables.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/features.h"
#include "rules/heroes/diary_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/products.h"
#include "rules/shop/shop_data.h"
#include "shop/boxes/shop_supply_box.h"
#include "shop/store/shop_cells.h"

namespace TessaryGame {

HOST_FIELDS(ShopTabViewBase, layGb)
HOST_COMPONENT_OF(ShopSupplyBoxTab, ShopTabViewBase)
HOST_COMPONENT_OF(ShopDiaryBoxTab, ShopTabViewBase)
HOST_COMPONENT_OF(ShopMedalTab, ShopTabViewBase)
HOST_COMPONENT_OF(ShopSupplyCrateTab, ShopTabViewBase)
HOST_COMPONENT_OF(ShopLimitedGiftTab, ShopTabViewBase)
HOST_COMPONENT_OF(ShopDiamondGirdTab, ShopTabViewBase)

void ShopTabViewBase::OnInit()
{
	object.Show(SetIsShowView());
	if(object.IsShown()) FillRows(*layGb, Count(), [this](Object& cell, int index) { AddCellNode(cell, index); });
}

// --- Boxes ------------------------------------------------------------------------

bool HasSupplyBoxes() { return IsOpen(Feature::SupplyBoxes); }

void ShopSupplyBoxTab::AddCellNode(Object& cell, int index)
{
	// The index goes straight into the table and Count is fixed at 3, so the first three rows must
	// stay the supply boxes.
	const Box_Data& box = Box_Manage::DataArray()[size_t(index)];
	ShopSupplyBox& shown = *cell.Get<ShopSupplyBox>();
	if(ShopSupplyBox::HasShowcase())
		shown.OnInit(box);
	else
		shown.OnInit(box.ID);
}

namespace {

vector<const Box_Data*> DiaryBoxes()
{
	// Built anew for Count and for every cell, so an index fits only while nowDiaryID stays the
	// same during one filling.
	vector<const Box_Data*> boxes;
	for(const Box_Data& box : Box_Manage::DataArray())
		if(box.UseType == PlayerDataManager::diaryManageData().nowDiaryID) boxes.push_back(&box);
	return boxes;
}

}

bool HasDiaryBoxes() { return IsOpen(Feature::Diary) && !PlayerDataManager::diaryManageData().isEnd; }

int ShopDiaryBoxTab::Count() const { return int(DiaryBoxes().size()); }

void ShopDiaryBoxTab::AddCellNode(Object& cell, int index)
{
	cell.Get<ShopBoxCell>()->OnInit(*DiaryBoxes()[size_t(index)]);
}

// --- Cards ------------------------------------------------------------------------

int ShopMedalTab::Count() const { return int(Medal_Manage::DataArray().size()); }

void ShopMedalTab::AddCellNode(Object& cell, int index)
{
	cell.Get<ShopMedalBox>()->OnInit(Medal_Manage::DataArray()[size_t(index)]);
}

// --- Crates, gifts, glints --------------------------------------------------------

int ShopSupplyCrateTab::Count() const { return int(SupplyCrate_Manage::DataArray().size()); }

void ShopSupplyCrateTab::AddCellNode(Object& cell, int index)
{
	cell.Get<ShopSupplyCrateBoxCell>()->OnInit(SupplyCrate_Manage::DataArray()[size_t(index)]);
}

namespace {

vector<const LimitedGift_Data*> GiftsOnSale()
{
	vector<const LimitedGift_Data*> gifts;
	// Gifts that are used up drop out and the rest move up: with 0, 2 and 1 left, cells 0 and 1
	// show the second and third rows.
	for(const LimitedGift_Data& gift : LimitedGift_Manage::DataArray())
		if(GiftsLeft(gift) > 0) gifts.push_back(&gift);
	return gifts;
}

}

// The first gift is the offer that all others accompany.
bool ShopLimitedGiftTab::SetIsShowView() const
{
	constexpr int giftId = 200001;
	// Buying this one gift hides the whole shelf, even if other gifts are left.
	return !PlayerDataManager::shopData().isBuyGift(giftId);
}

int ShopLimitedGiftTab::Count() const { return int(GiftsOnSale().size()); }

void ShopLimitedGiftTab::AddCellNode(Object& cell, int index)
{
	// A purchase can change the list and also whether the shelf shows at all, so the callback runs
	// the full OnInit instead of renewing one cell.
	cell.Get<ShopDiamondGift>()->OnInit(*GiftsOnSale()[size_t(index)], [this] { OnInit(); });
}

int ShopDiamondGirdTab::Count() const { return int(Diamond_Manage::DataArray().size()); }

void ShopDiamondGirdTab::AddCellNode(Object& cell, int index)
{
	cell.Get<ShopDiamondCell>()->OnInit(Diamond_Manage::DataArray()[size_t(index)]);
}

}
