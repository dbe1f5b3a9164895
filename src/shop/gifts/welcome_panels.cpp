/*
 * Runs two offers of limited time: a shelf with several steps of a gift chain, and a welcome gift
 * in two parts. The shelf fills its cards from the chain's first id and does so again after each
 * take, so the data says where the chain stands, not the cards. The welcome panel works out its
 * state in every frame, and a claim therefore needs no refresh of its own. Both hide themselves
 * when the player's data no longer holds the offer.
 */
#include "shop/gifts/welcome_panels.h"
#include "config/gift_tables.h"
#include "config/hero_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/panels/shop.h"
#include "game/price_tag.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/products.h"
#include "shop/gifts/gift_reward_item.h"

namespace TessaryGame {

namespace {

constexpr int today = 1001;

PayGiftPackData& Gifts() { return PlayerDataManager::payGiftPackData(); }

}

// --- Half a day -------------------------------------------------------------------

HOST_COMPONENT_OF(AccGiftPack, AstralGiftPack)
HOST_COMPONENT_OF(AccumulatePanel, UIBase, giftPackContent, timeTxt)

void AccumulatePanel::Refresh()
{
	constexpr int giftCount = 6;
	// Also runs right after a take, when the offer may be over; Frame then hides the panel.
	if(!Gifts().HasAccumulate()) return;
	const int first = Gifts().accumulateGiftPackData->curFirstId;
	// Reckoned from the last id in the table, so the ids must run without gaps. With a last id of
	// 30 and a first of 28 three cards are left; with a first of 31 there are none.
	const int left = AstralAccumulateReward_Manage::DataArray().back().ID + 1 - first;
	FillRows(*giftPackContent, std::clamp(left, 0, giftCount), [this, first](Object& card, int place) {
		AccGiftPack& gift = *card.Get<AccGiftPack>();
		gift.Init(first + place);
		gift.RefreshButton(place == 0);
		gift.buyBtn->onPress = [this] {
			GlobeFunction::OpenReward(TakeAccumulated(), OpenType::DataAndView);
			// Reads the first id again and gives every card its new step, without waiting for the
			// reward to be closed.
			Refresh();
		};
	});
}

void AccumulatePanel::Frame(float)
{
	if(!Gifts().HasAccumulate()) return UIMgr::HideUI<AccumulatePanel>();
	timeTxt->Set(SpanUntil(Gifts().accumulateGiftPackData->endTime));
}

// --- Now and tomorrow -------------------------------------------------------------

HOST_COMPONENT_OF(EncounterGiftPackPanel, UIBase, nowContent, tomorrowContent, heroName, tomorrowTitle, timeTxt,
    claimTxt, timeBg, buyBtn)

void EncounterGiftPackPanel::OnInit()
{
	buyBtn->onPress = [this] { Claim(); };
}

void EncounterGiftPackPanel::OnShow(UIDataBase*)
{
	constexpr int host = 1004, tomorrow = 1002;
	if(const HeroInfo_Data* const hero = HeroInfo_Manage::GetDataByID(host))
		heroName->Set(LanguageManager::GetTranstion(hero->Name));
	// A day without a row leaves its list as it was.
	for(const auto& [list, day] : {std::pair(nowContent, today), std::pair(tomorrowContent, tomorrow)})
		if(const auto* const row = EncounterGiftReward_Manage::GetDataByID(day))
			ShowGifts(*list, RewardOf(row->Rewards, row->RewardNums));
}

void EncounterGiftPackPanel::Frame(float)
{
	if(!Gifts().HasEncounter()) return UIMgr::HideUI<EncounterGiftPackPanel>();
	const EncounterGiftPackData& welcome = *Gifts().encounterGiftPackData;
	// The ticks are zero as long as the first part has not been taken; the masks and the button's
	// words go by that.
	const bool isTaken = welcome.nextTimeTicks != 0, isDue = welcome.IsCanGetNextReward();
	for(const Object* const gift : nowContent->Children()) gift->FindBelow("mask")->Show(isTaken);
	tomorrowTitle->Set(Words(isDue ? "tomorrow.all_yours" : "tomorrow.tomorrow"));
	const EncounterGiftReward_Data* const row = EncounterGiftReward_Manage::GetDataByID(today);
	// The first part has the price of today's row. Once it is taken the same button stands for the
	// second part, which is only claimed.
	if(row) claimTxt->Set(isTaken ? Words("general.claim") : PriceTag(row->Price));
	// The button and the countdown take turns: one shows while there is a gift to take, the other
	// while there is none.
	buyBtn->object.Show(welcome.HasGift());
	timeBg->Show(!welcome.HasGift());
	if(!welcome.HasGift()) timeTxt->Set(welcome.GetCountdownTime());
}

// TakeEncounter settles which part is given. The panel stays open, and the next frame shows the
// new state.
void EncounterGiftPackPanel::Claim() { GlobeFunction::OpenReward(TakeEncounter(), OpenType::DataAndView); }

}
