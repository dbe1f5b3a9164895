/*
 * Runs the shop inside a diary. Init stores the diary, shows the window and fills a row for each
 * offer in the table. A trade goes through DiaryManage::Exchange, and the window then sets up its
 * rows anew, since one trade can change what the others may still offer.
 */
#include "heroes/diary_exchange_ui.h"
#include "camp/buildings/bonfire_tips.h"
#include "config/diary_tables.h"
#include "engine/texts/language_manager.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/reward_panel.h"
#include "game/ui/top_bars.h"
#include "game/ui/why_not.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/heroes/diary_manage.h"
#include "rules/reward.h"

namespace TessaryGame {

HOST_COMPONENT(DiaryExchangeItem, itemIcon, boxIcon, exchangetxt, scoringTxt, exchangetxtobj, boxbtn, exchangebtn)
HOST_COMPONENT(DiaryExchangeUI, closeBtn, closeBG, diaryExchangeItems, gameTopPlane)

void ShowWhatItIs(int reward, Object& beside)
{
	if(reward >= GlobeFunction::firstBox)
		BoxRewardView::Preview(beside, reward);
	else
		BonfireTips::ShowItem(reward, beside);
}

// --- Offers -----------------------------------------------------------------------

void DiaryExchangeItem::Init(int diaryExchangeid, int diaryid, DiaryExchangeUI& window)
{
	// Offer and diary must both be in their tables: neither row is checked before use.
	const DiaryExchange_Data& offer = *DiaryExchange_Manage::GetDataByID(diaryExchangeid);
	const int reward = DiaryManage::RewardOf(offer, diaryid);
	itemIcon->picture = BigItemIcon(DiaryData_Manage::GetDataByID(diaryid)->DiaryExchangeItem);
	boxIcon->picture = BigRewardIcon(reward);
	scoringTxt->Set(std::to_string(offer.Scoring));
	// With 3 allowed and 1 made, 2 are left. An ExchangeCount of 0 means no limit: the line is
	// hidden and isUsedUp stays false.
	const int left = offer.ExchangeCount - DiaryManage::DiaryExchangeCount(diaryid, diaryExchangeid);
	exchangetxtobj->Show(offer.ExchangeCount != 0);
	exchangetxt->Set(Words("diary_shop.left", left));
	exchangebtn->usable = DiaryManage::IsCanExchange(diaryid, diaryExchangeid);
	// The ids are copied but the window is held by reference, so it must outlive this handler.
	exchangebtn->onPress = [=, &window] {
		const OrderedMap<int, double> bought = DiaryManage::Exchange(diaryid, diaryExchangeid);
		// An empty result brings no reward panel; the rows are refreshed either way.
		if(!bought.Empty()) GlobeFunction::OpenReward(bought, OpenType::DataAndView);
		window.Refresh();
	};
	const bool isUsedUp = offer.ExchangeCount != 0 && left <= 0;
	// The reason is fixed at this Init, and the refresh after a trade replaces it. Whatever is not
	// used up is reported as something the player cannot pay.
	WhyNot::Tell(*exchangebtn,
	    [isUsedUp] { UICommonPopup::Show(isUsedUp ? Words("diary_shop.left", 0) : Words("general.cannot_pay")); });
	boxbtn->onPress = [this, reward] { ShowWhatItIs(reward, boxbtn->object); };
}

// --- The window -------------------------------------------------------------------

void DiaryExchangeUI::Created()
{
	closeBtn->onPress = closeBG->onPress = [this] { object.Hide(); };
}

void DiaryExchangeUI::Init(int diaryid)
{
	// Set before Refresh, which hands it to the rows.
	diaryID = diaryid;
	object.Show();
	gameTopPlane->SetDiaryExchangeItemID(DiaryData_Manage::GetDataByID(diaryID)->DiaryExchangeItem);
	Refresh();
}

void DiaryExchangeUI::Refresh()
{
	const auto& offers = DiaryExchange_Manage::DataArray();
	FillRows(*diaryExchangeItems, int(offers.size()),
	    [&](Object& row, int index) { row.Get<DiaryExchangeItem>()->Init(offers[size_t(index)].ID, diaryID, *this); });
}

}
