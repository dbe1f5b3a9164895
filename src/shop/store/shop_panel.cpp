/*
 * Shows the whole shop as shelves in one scroll, along with the panels for the chances of boxes
 * and for a single crate. ShopPanel fills its shelves first and only then scrolls to the one its
 * data asks for, as the way there is measured from their positions. The crate panel works out its
 * yield when it opens, shows it, and hands the same map to the reward after payment. Pictures are
 * released when the shop hides.
 */
#include "shop/store/shop_panel.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "engine/texts/span_text.h"
#include "game/gift_triggers.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/heroes/diary_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/box_draw.h"
#include "rules/shop/products.h"
#include "shop/boxes/reward_cells.h"
#include "shop/boxes/shop_boxes.h"
#include "shop/store/shop_tabs.h"

namespace TessaryGame {

// --- The shop ---------------------------------------------------------------------

HOST_COMPONENT_OF(ShopPanel, UIBase, btnBack, tipBtn, scroll, supplyBoxTab, diaryTab, medalTab, supplyCrateTab,
    limitedGiftTab, diamondGirdTab)

void ShopPanel::OnInit()
{
	btnBack->onPress = [] { UIMgr::HideUI<ShopPanel>(); };
	tipBtn->onPress = [] { UIMgr::ShowPanel<ShopQuestionPanel>(); };
}

void ShopPanel::Refresh()
{
	for(const auto& tab : {supplyBoxTab, diaryTab, medalTab, supplyCrateTab, limitedGiftTab, diamondGirdTab})
		tab->OnInit();
}

void ShopPanel::OnShow(UIDataBase*)
{
	NoskLogManager::Instance().LogOpenShop(1);
	Refresh();
	const auto* const data = Data<ShopPanelData>();
	const ShopOpenType shelf = data ? data->shopOpenType : ShopOpenType::Box;
	// A shop opened for resources gets its shelves filled but keeps the scroll position and the
	// order of shelves as they were.
	if(shelf == ShopOpenType::Resource) return;
	const bool isForGlints = shelf == ShopOpenType::Diamond; // the last shelf could not come up to the top
	// Index 0 puts the glints shelf first and -1 puts it back last, which undoes an earlier
	// opening that moved it. With the shelf in front, the default case below only has to show the
	// top.
	diamondGirdTab->object.SetIndex(isForGlints ? 0 : -1);
	switch(shelf)
	{
	case ShopOpenType::Diary: return MoveAni(*diaryTab);
	case ShopOpenType::Medal: return MoveAni(*medalTab);
	case ShopOpenType::Supply: return MoveAni(*supplyCrateTab);
	default: return scroll->SetAt({0, 1});
	}
}

// Slides from the top down to a shelf, or as far as the shop goes.
void ShopPanel::MoveAni(const Component& tab)
{
	// Upper edge of an element measured from its own origin. The lambda height adds the position,
	// so that shelves with different origins and sizes compare in the content's coordinates.
	const auto top = [](const Object& element) {
		return element.GetRect()->LowCorner().y + element.GetRect()->Size().y;
	};
	const Object& content = *scroll->content;
	const auto height = [&](const Object& shelf) { return top(shelf) + shelf.Position().y; };
	const float above = height(*content.Child(0)) - height(tab.object);
	const float hidden = content.GetRect()->Size().y - scroll->object.GetRect()->Size().y;
	// Share of the hidden part to scroll past. With content 3000 high in a window of 1000, hidden
	// is 2000: a shelf 500 down gives 0.25 and ends at scroll 0.75, one 2600 down is held to 1 and
	// ends at 0, the bottom. Content that fits gives 0, which also avoids dividing by zero.
	const float way = hidden > 0 ? std::clamp(above / hidden, 0.f, 1.f) : 0;
	scroll->SetAt({0, 1});
	To(scroll->object, property::Scroll, vec2(0, 1 - way), 0.5f);
}

void ShopPanel::OnHide()
{
	for(const char* const pictures : {"shop", "bicon"})
		if(AssetManager::Instance().GetRefenceCount(pictures))
			AssetManager::Instance().UnloadAsset(pictures, false, true);
}

HOST_COMPONENT_OF(ShopQuestionPanel, UIBase)

// --- Chances ----------------------------------------------------------------------

HOST_COMPONENT_OF(ShopQuestionDetailsPanel, ShopQuestionPanel, boxes)

namespace {

void ShowChance(Object& cell, const BoxChance& chance)
{
	ShopItemCell& shown = *cell.Get<ShopItemCell>();
	if(chance.kind == BoxChance::Heroes)
		shown.OnInitQuality(chance.of, chance.count);
	else
		shown.OnInitDiaryCell(chance.of, chance.count);
	// Rounded to one decimal: 12.34 becomes 123.4, then 123, then 12.3.
	cell.FindBelow("percent")->Get<Text>()->Set(Percent(Numeral(std::round(chance.percent * 10) / 10)));
}

}

// All that leave something to chance. Of the diaries, the one that runs.
void ShopQuestionDetailsPanel::OnShow(UIDataBase*)
{
	vector<const Box_Data*> rows;
	for(const Box_Data& box : Box_Manage::DataArray())
	{
		// Only diary boxes can be old, when their UseType is not the running diary; boxes of other
		// kinds pass whatever their UseType is. A box without chances gets no row, as there would
		// be nothing to list.
		const bool isOld = box.Is(BoxType::DiaryBox) && box.UseType != PlayerDataManager::diaryManageData().nowDiaryID;
		if(!isOld && !ChancesOf(box).empty()) rows.push_back(&box);
	}
	FillRows(*boxes, int(rows.size()), [&](Object& row, int index) {
		const Box_Data& box = *rows[size_t(index)];
		const vector<BoxChance> chances = ChancesOf(box);
		row.FindBelow("boxImg")->Get<Image>()->picture = BoxPicture(box);
		row.FindBelow("boxName")->Get<Text>()->Set(BoxName(box));
		FillRows(*row.FindBelow("chances"), int(chances.size()),
		    [&](Object& cell, int i) { ShowChance(cell, chances[size_t(i)]); });
	});
}

// --- Crates -----------------------------------------------------------------------

HOST_COMPONENT_OF(
    ShopSupplyCratelBoxPanel, UIBase, crateImg, titleName, msText, timeMs, goldMs, rootNode, owned, priced, BtnBuy)

void ShopSupplyCratelBoxPanel::OnInit()
{
	BtnBuy->onPress = [this] { BtnBuyCallback(); };
}

void ShopSupplyCratelBoxPanel::OnShow(UIDataBase*)
{
	const auto* const data = Data<ShopSupplyCratelBoxData>();
	const SupplyCrate_Data* const crate = data ? SupplyCrate_Manage::GetDataByID(data->id) : nullptr;
	const Item_Data* const item = crate ? Item_Manage::GetDataByID(crate->ItemId) : nullptr;
	if(!item) return;
	crateImg->picture = BigItemIcon(item->ID);
	titleName->Set(LanguageManager::GetTranstion(item->Name));
	msText->Set(LanguageManager::GetTranstion(item->Describe));
	timeMs->Set(SpanText(crate->SupplyTime * 60));
	goldMs->Set(std::to_string(item->Diamond));
	const bool isOwned = PlayerDataManager::GetItemNum(item->ID) > 0;
	BtnBuy->object.Get<Image>()->picture = StylePicture(isOwned ? "yes" : "main");
	owned->Show(isOwned);
	priced->Show(!isOwned);
	// Kept as a member because the rows and BtnBuyCallback must agree: the reward opened there is
	// this very map and is not worked out again.
	mAllBuildProduct = CrateYield(*crate);
	FillRows(*rootNode, int(mAllBuildProduct.Size()), [this](Object& cell, int index) {
		const auto& [id, amount] = mAllBuildProduct.At(size_t(index));
		cell.Get<ShopItemCell>()->OnInit(id, amount);
	});
	// Whoever goes on tapping where he has just claimed a crate does not mean to pay for the next one.
	if(!isOwned && GlobeFunction::IsRewardShown()) AwaitsPause(BtnBuy->object);
}

void ShopSupplyCratelBoxPanel::BtnBuyCallback()
{
	const SupplyCrate_Data* const crate = SupplyCrate_Manage::GetDataByID(Data<ShopSupplyCratelBoxData>()->id);
	// A failed payment leaves the panel open and reports the shortage; the reward below must not
	// be reached without payment.
	if(!PayCrate(*crate)) return GlobeFunction::DiamondShortage();
	GlobeFunction::OpenReward(mAllBuildProduct, OpenType::DataAndView);
	UIMgr::HideUI<ShopSupplyCratelBoxPanel>();
	// The prices of glints come to light where one goes on tapping.
	if(const ShopPanel* const shop = UIMgr::GetUI<ShopPanel>()) AwaitsPause(*shop->object.FindBelow("diamondGirdTab"));
}

}
