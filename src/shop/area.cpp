/*
 * Tells the rest of the game what the shop adds to it: work for the start of the game, entries on
 * the home page and red dots. All of it sits in one table of functions, which ask the player data
 * anew at each call. A button has a condition, an action and mostly a text for its time left; the
 * cards have only a condition.
 */
#include "engine/area.h"
#include "config/shop_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/panels/shop.h"
#include "rules/camp/build_type.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"
#include "rules/time_manager.h"
#include "shop/store/shop_tabs.h"

namespace TessaryGame {

namespace {

PayGiftPackData& Gifts() { return PlayerDataManager::payGiftPackData(); }

ShopMedalData& Cards() { return PlayerDataManager::shopMedalData(); }

// A default DateTime means that no end is set, and gives an empty text instead of a time.
string Left(DateTime end) { return end == DateTime() ? "" : SpanUntil(end, 1); }

void StartTimers()
{
	ShopData& shop = PlayerDataManager::shopData();
	shop.openSaveBox.CheckNoWatchOutFunc();
	shop.diarySaveData.CheckNoWatchOutFunc();
	TimeManager* const time = TimeManager::Instance();
	// Without a time manager only the repeated checks are left out; the two for the boxes have
	// already run.
	if(!time) return;
	time->RegisterUpdateFun(&Gifts(), [] { Gifts().CheckTimes(); });
	time->RegisterUpdateFun(&Cards(), [] { Cards().EndDue(); });
}

// A card that runs, or that has ended a short while ago.
template<int card>
bool ShowsCard()
{
	// The card is a template argument so that each one yields a plain function without parameters,
	// which the table below can hold.
	return Cards().isBuyMedal(card) || Cards().IsRenew(card);
}

// All four gift buttons ask this first, so none of them stands while IsHaveNewbie(true) holds.
bool OffersGifts() { return !PlayerDataManager::IsHaveNewbie(true); }

// A box that opens free of charge, a crate in stock, or today's glints.
bool HasNews()
{
	const ShopData& shop = PlayerDataManager::shopData();
	const bool crates = std::ranges::any_of(SupplyCrate_Manage::DataArray(),
	    [](const SupplyCrate_Data& crate) { return PlayerDataManager::GetItemNum(crate.ItemId) > 0; });
	// A red mark of the supply or diary boxes counts only while the shop has such boxes to show.
	// The month card counts while it runs and its glints have not been given.
	return crates || (shop.openSaveBox.CheckRed() && HasSupplyBoxes()) ||
	    (shop.diarySaveData.CheckRed() && HasDiaryBoxes()) ||
	    (Cards().isBuyMedal(ShopMedalData::Month) && !Cards().isGiveDiamondMedal());
}

}

// Building this table only stores functions and reads no player data, so it can be done before the
// game has loaded any.
const Announced shop{{.gameStarts = StartTimers,
    .home = {{"giftPackBtn", [] { return OffersGifts() && !Gifts().directGiftPackData.OffersHere().empty(); },
                 [] { UIMgr::ShowPanel<DirectGiftPackPanel>(); },
                 [] { return Left(Gifts().directGiftPackData.GetMaxTime()); }},
        {"encounterBtn", [] { return OffersGifts() && Gifts().HasEncounter(); },
            [] { UIMgr::ShowPanel<EncounterGiftPackPanel>(); },
            [] {
	            // The countdown runs only while the encounter is still to come; once
	            // IsShowEncounter holds, the text is empty and the red dot below takes over.
	            // HasEncounter is asked first, before the pack is dereferenced.
	            const bool waits = Gifts().HasEncounter() && !Gifts().IsShowEncounter();
	            return waits ? Gifts().encounterGiftPackData->GetCountdownTime() : "";
            }},
        {"multipleChoiceBtn", [] { return OffersGifts() && Gifts().HasMultipleChoice(); },
            [] { UIMgr::ShowPanel<MultipleChoicePanel>(); },
            [] {
	            const auto& offer = Gifts().multipleChoiceGiftPackData;
	            // The text can be asked for when there is no offer, so the pointer is tested here
	            // as well, apart from the button's condition.
	            return offer ? Left(offer->endTime) : "";
            }},
        {"astralAccumulateBtn", [] { return OffersGifts() && Gifts().HasAstralAccumulate(); },
            [] { UIMgr::ShowPanel<AstralAccumulatePanel>(); },
            [] {
	            const auto& offer = Gifts().astralAccumulateGiftPackData;
	            return offer ? Left(offer->endTime) : "";
            }},
        {"diamondMedal", ShowsCard<ShopMedalData::Month>}, {"adMedal", ShowsCard<ShopMedalData::NoAds>},
        {"cityMedal", ShowsCard<ShopMedalData::CampManager>}},
    .redDots = {{"shopBtn", HasNews}, {"encounterBtn", [] { return Gifts().IsShowEncounter(); }}}}};

}
