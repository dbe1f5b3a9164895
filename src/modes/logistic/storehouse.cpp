/*
 * Shows the storehouse's goods and trucks and sells their upgrades. OnShow fills one row for each
 * of the goods and starts Watch, which has the panel and its rows read their values from
 * Storehouse again five times a second. Purchases go through EventSceneManager, and one that
 * succeeds refreshes the display at once. Rows keep an index from 0, while ItemAt counts positions
 * from 1.
 */
#include "modes/logistic/storehouse.h"
#include "camp/buildings/build_panel_data.h"
#include "config/building_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/panels/logistic.h"
#include "game/ui/pointing_hand.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/event_scene.h"
#include "modes/logistic/panels.h"
#include "rules/camp/build_save_base.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT(StoreHouseItem, unLockedObj, lockObj, sellMark, itemIcon, titleTxt, stockNumTxt, capacityNumTxt,
    capacityAddNumTxt, incomeNumTxt, incomeAddNumTxt, scoreNumTxt, upgradeTxt, constructNumTxt, upgradeBtn, sellBtn,
    constructBtn)
HOST_COMPONENT_OF(
    StoreHousePanel, UIBase, arrangeBtn, trackNumTxt, scoreNumTxt, arrangeTxt, scroll, Content, taskFinger)

namespace {

string Short(double amount) { return GlobeFunction::NumberExtension(amount, 2); }

// A price beside its button. One below 0 is none: there is nothing more to buy.
void ShowPrice(Text& text, Button& button, double price)
{
	const double money = PlayerDataManager::GetItemNum(CurrentProfile().score);
	// The text's parent is switched, so what else hangs below it goes with the price.
	text.object.Parent()->Show(price >= 0);
	// A price of 0 is a real one and can be paid. With 400 in hand, a price of 500 shows but its
	// button is dead; a price of -1 hides the text and also turns the button off.
	button.usable = price >= 0 && money >= price;
	if(price >= 0) text.Set(AgainstPrice(money, price));
}

}

// --- Goods ------------------------------------------------------------------------------

void StoreHouseItem::Created()
{
	// Opening locked goods and upgrading open ones are the same purchase, so both buttons share
	// one handler.
	upgradeBtn->onPress = constructBtn->onPress = [this] { OnUpgradeClick(); };
	sellBtn->onPress = [this] {
		EventSceneManager* const place = EventSceneManager::Instance();
		// The mark on screen serves as the current state and is turned round. UpdateUI then reads
		// the saved state back, so without a scene the mark stays as it was.
		if(place) place->SetStoreOpen(index, !sellMark->IsShown());
		UpdateUI();
	};
}

void StoreHouseItem::Init(int goods)
{
	index = goods;
	const int item = Storehouse::GetItem(index);
	itemIcon->picture = BigItemIcon(item);
	titleTxt->Set(Words("modes.goods", ItemName(item)));
	UpdateUI();
}

void StoreHouseItem::OnUpgradeClick()
{
	EventSceneManager* const place = EventSceneManager::Instance();
	if(place && place->UpGradeStoreLv(index)) UpdateUI();
}

void StoreHouseItem::UpdateUI()
{
	const BuildSaveBase* const store = Storehouse::GetStoreBuildData();
	if(!store) return;
	const int level = Storehouse::GetLevel(index);
	const double price = Storehouse::GetUpgradeCost(index);
	unLockedObj->Show(level > 0);
	lockObj->Show(level < 1);
	// Below level 1 just the construction price matters, and the trade figures are not worked out.
	// From level 1 on the other pair of text and button takes over.
	if(level < 1) return ShowPrice(*constructNumTxt, *constructBtn, price);
	ShowPrice(*scoreNumTxt, *upgradeBtn, price);
	upgradeTxt->Set(price < 0 ? Words("general.top_level") : Words("build.upgrade"));
	sellMark->Show(store->storeOpenList[size_t(index)]);
	ShowTrade(price >= 0);
}

void StoreHouseItem::ShowTrade(bool hasNext)
{
	const double load = Storehouse::GetCapacity(index, true), unitPrice = Storehouse::GetStoreUnitPrice(index);
	// What the next level adds is the difference between two capacities. If a truck takes 100 now
	// and 150 then, at a unit price of 2, the row shows 100 with +50, and an income of 200 with
	// +100. At the top level the gain is 0 and both gain texts are hidden.
	const double more = hasNext ? Storehouse::GetCapacity(index, true, true) - load : 0;
	stockNumTxt->Set(GlobeFunction::StockNumber(Storehouse::GetStoreHaveNum(index)));
	capacityNumTxt->Set(Short(load));
	incomeNumTxt->Set(Short(load * unitPrice));
	for(const Ref<Text>& gain : {capacityAddNumTxt, incomeAddNumTxt}) gain->object.Show(hasNext);
	capacityAddNumTxt->Set("+" + Short(more));
	incomeAddNumTxt->Set("+" + Short(more * unitPrice));
}

// Goes by what the last UpdateUI has shown, so the row must have been filled before.
Object& StoreHouseItem::BuyButton() const { return (unLockedObj->IsShown() ? upgradeBtn : constructBtn)->object; }

// --- The panel --------------------------------------------------------------------------

void StoreHousePanel::OnInit()
{
	arrangeBtn->onPress = [this] {
		EventSceneManager* const place = EventSceneManager::Instance();
		// Without a scene, or when no truck was added, nothing on the panel changes.
		if(!place || !place->AddNewCar()) return;
		arrangeBtn->Renew(); // the next truck is far dearer
		UpdateUI();
	};
	Keep(Module<TaskEvents>().taskFingerClose.Listen([this] { taskFinger->Hide(); }));
}

void StoreHousePanel::OnShow(UIDataBase*)
{
	taskFinger->Hide();
	FillRows(*Content, Storehouse::GetGoods(), [](Object& row, int index) { row.Get<StoreHouseItem>()->Init(index); });
	const auto* const data = Data<StoreHousePanelData>();
	// The panel can be opened without data, and then no row is singled out. The same goes for a
	// position of 0 or less.
	StoreHouseItem* const wanted = data ? ItemAt(data->pos) : nullptr;
	scroll->SetAt({0, 1});
	if(wanted) scroll->Bring(wanted->object);
	// Ends the loops of an earlier showing, or a second Watch would run beside the first. It must
	// stay ahead of both Run calls, since it would stop the new routines too.
	StopRoutines();
	Run([this] { return Watch(); });
	if(wanted && data->isOpenYunshukouFinger) Run([this] { return CheckTaskFinger(); });
}

void StoreHousePanel::OnHide()
{
	if(const EventSceneManager* const place = EventSceneManager::Instance()) EndCloseUp(place->storeBuildID);
}

StoreHouseItem* StoreHousePanel::ItemAt(int pos) const
{
	// The template takes child 0, so position 3 is the row that was filled with index 2.
	Object* const row = pos > 0 ? Content->Child(pos) : nullptr; // the template is the first one
	return row ? row->Get<StoreHouseItem>() : nullptr;
}

// Trucks sell and people work while the player looks on.
Routine StoreHousePanel::Watch()
{
	while(true)
	{
		UpdateUI();
		co_await Seconds(.2f);
	}
}

void StoreHousePanel::UpdateUI()
{
	const BuildSaveBase* const store = Storehouse::GetStoreBuildData();
	const storehouse_Data* const row = storehouse_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	if(!store || !row) return;
	const double price = Storehouse::GetCarPrice();
	// The number of prices in the table is also the limit of trucks: 2 trucks with 6 prices read
	// "2 / 6".
	trackNumTxt->Set(std::to_string(store->carNum) + " / " + std::to_string(row->TruckPrice.size()));
	ShowPrice(*scoreNumTxt, *arrangeBtn, price);
	arrangeTxt->Set(price < 0 ? Words("general.all_trucks_bought") : Words("modes.buy_truck"));
	for(int pos = 1; pos <= Storehouse::GetGoods(); ++pos)
		if(StoreHouseItem* const item = ItemAt(pos)) item->UpdateUI();
}

Routine StoreHousePanel::CheckTaskFinger()
{
	co_await Seconds(.4f); // the panel has slid in
	// OnShow starts this only when there is data, so that is read unchecked. The row is looked up
	// anew because time has passed since then.
	const StoreHouseItem* const wanted = ItemAt(Data<StoreHousePanelData>()->pos);
	if(wanted) PointingHand::Show(*taskFinger, wanted->BuyButton());
}

}
