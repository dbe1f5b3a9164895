/*
 * Puts the boxes of the shop on show and opens them. A cell draws one row of the box table, and a
 * tap hands the row's ID to a panel that lists the contents. Cell and panel get their button from
 * the same HowToOpen, so both name the same price, film or wait. The tap on the panel's button
 * goes through the timers once more, because they may have moved on since the panel was filled.
 */
#include "shop/boxes/shop_boxes.h"
#include "config/diary_tables.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "game/gift_triggers.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/shop/box_shop.h"
#include "rules/shop/shop_data.h"
#include "shop/boxes/reward_cells.h"

namespace TessaryGame {

namespace {

// Having exactly the price is enough: 100 glints pay for a box that costs 100, 99 do not.
bool CanPay(const Box_Data& box) { return PlayerDataManager::GetItemNum(Item::Glints) >= box.BoxDiamond; }

Picture FromShop(const char* name, int number)
{
	return AssetManager::Instance().LoadTexture("shop", name + std::to_string(number));
}

}

Offer HowToOpen(const Box_Data& box)
{
	// A box without timers is one that costs glints. With timers the order counts: a free opening
	// goes before the film, and only when neither is due does the button show the time until
	// freeOutTime.
	const BoxTimers* const timers = TimersOf(box);
	if(!timers) return {Offer::Price, {}, double(box.BoxDiamond)};
	if(timers->isFreeOpenbox) return {Offer::Free};
	if(timers->CheckWatchOpenbox()) return {IsNoAds() ? Offer::Free : Offer::Film};
	return {Offer::Wait, DateTime(timers->freeOutTime)};
}

string BoxName(const Box_Data& box)
{
	if(!box.Is(BoxType::DiaryBox)) return LanguageManager::GetTranstion(box.BoxName);
	// For a diary box, UseType is the ID of its diary. If there is no such diary the name stays
	// empty and the rest of the title is still put together, with the star rating taken from the
	// ID of the box.
	const DiaryData_Data* const diary = DiaryData_Manage::GetDataByID(box.UseType);
	const string name = diary ? LanguageManager::GetTranstion(diary->Name) : "";
	return LanguageManager::GetTranstion(box.BoxName, name, GetStarRating(box.ID));
}

Picture BoxPicture(const Box_Data& box) { return AssetManager::Instance().LoadTexture("reveal", box.BoxIcon); }

// --- In the shop ------------------------------------------------------------------

HOST_COMPONENT(ShopBoxCell, btnBotton, bgIcon, boxImg, nameText, offer, redPoint)

void ShopBoxCell::OnInit(const Box_Data& box)
{
	bgIcon->picture = FromShop("img_shop_tcell_", box.BoxType);
	boxImg->picture = BoxPicture(box);
	nameText->Set(BoxName(box));
	offer->Show([&box] { return HowToOpen(box); });
	redPoint->Show([&box] { return TimersOf(box) && TimersOf(box)->isFreeOpenbox; });
	// The functions given to the widgets hold the box by reference, so it has to outlive the cell.
	// A row of the box table does; a local copy would not.
	btnBotton->onPress = [&box] {
		if(TimersOf(box) && TimersOf(box)->CheckWatchOpenbox()) ReportAdTap(AdPlace::ShopBox);
		const ShopPopBoxData data(box.ID);
		if(box.Is(BoxType::DiaryBox))
			UIMgr::ShowPanel<ShopDiaryBoxPanel>(data);
		else if(box.Is(BoxType::OrdinaryChest))
			UIMgr::ShowPanel<ShopPopBoxPanel>(data);
		else
			UIMgr::ShowPanel<ShopPopBoxSpecialPanel>(data);
	};
}

// --- Opened -----------------------------------------------------------------------

HOST_FIELDS_OF(ShopPopBoxBase, UIBase, btnTouch, bgIcon, boxImg, boxIcon, titleMs, odds, oddsMs, midGb, offer)
HOST_COMPONENT_OF(ShopPopBoxPanel, ShopPopBoxBase)
HOST_COMPONENT_OF(ShopPopBoxSpecialPanel, ShopPopBoxBase)
HOST_COMPONENT_OF(ShopDiaryBoxPanel, ShopPopBoxBase)

void ShopPopBoxBase::OnInit()
{
	btnTouch->onPress = [this] { OnTouchCallback(); };
	closeButton->onPress = [this] { Close(); };
}

void ShopPopBoxBase::Close() { UIMgr::Hide(object.name); }

void ShopPopBoxBase::OnShow(UIDataBase*)
{
	const auto* const data = Data<ShopPopBoxData>();
	boxData = data ? Box_Manage::GetDataByID(data->id) : nullptr;
	if(!boxData) return;
	bgIcon->picture = FromShop("img_shop_tip_", boxData->BoxType);
	boxImg->picture = BoxPicture(*boxData);
	titleMs->Set(BoxName(*boxData));
	ListContents();
	offer->Show([this] { return HowToOpen(*boxData); });
	// The panel can be shown again and again, so the clip is set back first. It then opens once
	// and goes over into the idle clip.
	boxIcon->Reset();
	boxIcon->Play("open_ui", Loop::Once);
	boxIcon->Queue("open_ui_idle");
}

// What is promised. Who and which exactly is chance, and drawn when the box is opened.
void ShopPopBoxBase::ListContents()
{
	ShopBoxAnalysis contents;
	contents.OnInit(boxData->ID, 0);
	// FillRows knows one running index, but the contents come from three dictionaries. So each
	// entry becomes a function that fills a cell, in the order items, hero qualities, diary stars.
	// With two items, one quality and one star entry there are four rows, and index 2 is the
	// quality.
	vector<function<void(ShopItemCell&)>> cells;
	for(const auto& [item, amount] : contents.mRewardDic)
		cells.push_back([=](ShopItemCell& cell) { cell.OnInitPromise(item, amount); });
	for(const auto& [quality, count] : contents.mHeroRewardDic)
		cells.push_back([=](ShopItemCell& cell) { cell.OnInitQuality(quality, count); });
	for(const auto& [stars, count] : contents.mShowDiaryDic)
		cells.push_back([=](ShopItemCell& cell) { cell.OnInitDiaryCell(stars, count); });
	FillRows(*midGb, int(cells.size()), [&](Object& row, int index) {
		ShopItemCell& cell = *row.Get<ShopItemCell>();
		cells[size_t(index)](cell);
		cell.ShowAni();
	});
	// The odds are hidden when the analysis has counted none; the text is set either way.
	odds->Show(contents.oddsCount > 0);
	oddsMs->Set(Percent(std::to_string(contents.oddsCount)));
}

void ShopPopBoxBase::OnTouchCallback()
{
	const Box_Data& box = *boxData;
	// This holds the row and not the panel, because after a film it runs when the panel has long
	// been closed.
	const auto open = [&box](BoxOpening by) { GlobeFunction::ShowOpenedBox(OpenShopBox(box, by)); };
	// The shortage is checked before closing, so a player with too few glints still has the panel
	// in front of him.
	if(!TimersOf(box) && !CanPay(box)) return GlobeFunction::DiamondShortage();
	// From here on the panel is gone. If the box still has to wait, none of the branches below
	// applies and the tap has only closed the panel.
	Close();
	if(!TimersOf(box))
		open(BoxOpening::Glints);
	else if(TimersOf(box)->isFreeOpenbox)
		open(BoxOpening::Free);
	else if(TimersOf(box)->CheckWatchOpenbox())
		OfferAd(AdPlace::ShopBox, [open] { open(BoxOpening::Film); });
}

}
