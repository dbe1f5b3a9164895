/*
 * Runs the panels of a bonus stand, a piggy bank and a weapon pack. Each wires its buy button in
 * OnInit and fills itself from the tables and the player's data in OnShow. The stand and the
 * weapon pack are taken at the press and their panels hidden. The piggy bank also reads its
 * progress anew every second in a routine, and breaking it stops that routine first, pays the
 * coins and leaves the closing to the end of a clip.
 */
#include "shop/gifts/mode_gifts.h"
#include "camp/buildings/build_panel_data.h"
#include "config/gift_tables.h"
#include "config/godguns_hero_tables.h"
#include "config/items.h"
#include "config/logistic_hero_tables.h"
#include "config/skill_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/panels/logistic.h"
#include "game/panels/shop.h"
#include "game/price_tag.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_type.h"
#include "rules/godguns/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/products.h"

namespace TessaryGame {

namespace {

Picture ActivityPicture(const string& name) { return AssetManager::Instance().LoadTexture("activityui", name); }

}

// --- The bonus stand --------------------------------------------------------------

HOST_COMPONENT_OF(ActivtyBuffGift, UIBase, buyBtn, titleTxt, subtitleTxt, priceTxt, contentBg, activeBg)

void ActivtyBuffGift::OnInit()
{
	buyBtn->onPress = [this] { BuySuccess(); };
}

void ActivtyBuffGift::OnShow(UIDataBase*)
{
	const auto* const data = Data<ActivtyBuffGiftViewData>();
	const auto* const row = data ? ActivityPayBonus_Manage::GetDataByID(data->activeId) : nullptr;
	if(!row) return;
	// Activity 1003 has a building type of its own, and any other falls to B_event2_pay. The id is
	// kept so that OnHide can end the close-up on that building.
	m_buildID = PlayerDataManager::GetBuildIDByType(row->ActivityId == 1003 ? B_event3_pay : B_event2_pay);
	titleTxt->Set(LanguageManager::GetTranstion(row->TitleName));
	subtitleTxt->Set(LanguageManager::GetTranstion(row->SubtitleName));
	activeBg->picture = ActivityPicture(row->ActivityIcon);
	const bool isBought = PlayerDataManager::payGiftPackData().IsPurchasedActivtyBuffGift(row->ActivityId);
	priceTxt->Set(isBought ? Words("general.bought") : PriceTag(Price::BonusStand));
	// A stand already bought can still be looked at, but the button is dead and says so in place
	// of the price.
	buyBtn->usable = !isBought;
	FillRows(*contentBg, int(row->BonusBuffType.size()), [row](Object& line, int index) {
		const buff_Data* const buff = buff_Manage::GetDataByID(row->BonusBuffType[size_t(index)]);
		// A bonus without a row leaves its line untouched, and the others are still filled.
		if(!buff) return;
		line.Child("icon")->Get<Image>()->picture = ActivityPicture(buff->BuffIcon);
		line.Child("text")->Get<Text>()->Set(LanguageManager::GetTranstion(buff->Des));
	});
}

void ActivtyBuffGift::BuySuccess()
{
	// Goes to the buff view whichever stand was bought.
	constexpr int moreSkillCards = 1003;
	TakeBonusStand(Data<ActivtyBuffGiftViewData>()->activeId);
	// There may be no build manager at the moment, and then nothing to refresh.
	if(BuildManager* const builds = BuildManager::Instance()) builds->RefreshPayBuild();
	UIMgr::HideUI<ActivtyBuffGift>();
	UIMgr::ShowPanel<LogisticBuffView>(LogisticBuffViewData(moreSkillCards));
}

void ActivtyBuffGift::OnHide()
{
	// Zero until a stand with a row has been shown, so there is no close-up to end.
	if(m_buildID) EndCloseUp(m_buildID);
}

// --- The piggy bank ---------------------------------------------------------------

HOST_COMPONENT_OF(PiggyBankPanel, UIBase, buyBtn, progressImg, coinImg, progressTxt, desTxt, piggySkeleton)

PiggyFill::PiggyFill(const ActivePiggyBankData& piggy)
{
	const PiggyBank_Data* const row = PiggyBank_Manage::GetDataByID(piggy.curPiggyBankId);
	// Without a row the words are "0 / 0" and the share stays 0, so an unknown bank never counts
	// as full.
	const int needed = row ? row->CollectNum : 0;
	// The words stop at what is needed, but the share does not: 130 coins of 100 read "100 / 100"
	// with a share of 1.3. Whoever asks for a full bank must therefore test for at least 1.
	words = std::to_string(std::min(piggy.useCoinNum, needed)) + " / " + std::to_string(needed);
	if(needed > 0) share = float(piggy.useCoinNum) / float(needed);
}

PiggyBankPanel::Bank PiggyBankPanel::Now() const
{
	// The one thing a derived panel has to replace to serve another bank. The bank is held by
	// reference, so breaking it in GetReward changes the player's own data and not a copy.
	return {PlayerDataManager::godGunsSaveData(), Item::RangeTokens, Words("range_token.tokens")};
}

void PiggyBankPanel::OnInit()
{
	buyBtn->onPress = [this] { GetReward(); };
}

void PiggyBankPanel::OnShow(UIDataBase*)
{
	coinImg->picture = ItemIcon(Now().coin);
	// Without this a second showing would run another pair of routines beside the first.
	StopRoutines();
	Run([this] { return Watch(); });
	Run([this] { return Fidget(); });
}

Routine PiggyBankPanel::Watch()
{
	while(true)
	{
		// Read anew each round, as the coins and even the bank's id may change while the panel is
		// open.
		const Bank bank = Now();
		const PiggyBank_Data* const row = PiggyBank_Manage::GetDataByID(bank.piggy.curPiggyBankId);
		// Ends the watch until the next OnShow.
		if(!row) co_return;
		const PiggyFill fill(bank.piggy);
		desTxt->Set(Words("range_offers.spend_and_get", row->CollectNum, row->Restitution, bank.coinName));
		progressTxt->Set(fill.words);
		buyBtn->object.Find<Text>()->Set(PriceTag(row->Price));
		progressImg->fill = fill.share;
		buyBtn->usable = fill.share >= 1;
		co_await Seconds(1);
	}
}

Routine PiggyBankPanel::Fidget()
{
	while(true)
	{
		piggySkeleton->Play("idle", Loop::Once);
		co_await Seconds(10);
	}
}

// The coins are the player's before the pig has shaken them out.
void PiggyBankPanel::GetReward()
{
	const Bank bank = Now();
	// The button may still be on from the last round of Watch, up to a second ago, so the share is
	// measured again.
	if(PiggyFill(bank.piggy).share < 1) return;
	// Watch could turn the button on again, and Fidget could play its idle clip over the opening
	// one.
	StopRoutines();
	buyBtn->usable = false;
	// Held by value, since the end of the clip comes after this method has returned.
	const RewardInfo back{bank.coin, bank.piggy.BreakPiggyBank(bank.coin)};
	PlayerDataManager::AddItemNum(back.rewardId, back.rewardNum);
	piggySkeleton->Restart();
	piggySkeleton->Play("open", Loop::Once, [this, back] {
		if(RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>())
			panel->ShowReward(vector<RewardInfo>{back}, false);
		// Pressed whether or not the reward panel could be opened, so this panel does not stay
		// behind.
		closeButton->Press();
	});
}

// --- The weapon pack --------------------------------------------------------------

HOST_COMPONENT_OF(PurchaseWeaponPanel, UIBase, buyBtn, titleTxt, atkTxt, defTxt, hpTxt)

void PurchaseWeaponPanel::OnInit()
{
	buyBtn->onPress = [] {
		TakeWeaponPack();
		UIMgr::HideUI<PurchaseWeaponPanel>();
	};
}

// A weapon begins at the level of the first one.
void PurchaseWeaponPanel::OnShow(UIDataBase*)
{
	constexpr int weaponId = GodGunsSaveData::packWeapon;
	// The values shown are those of the pack's weapon at the first weapon's present level: with
	// the first one at level 7, the pack's weapon is shown at 7 too.
	const int level = PlayerDataManager::godGunsSaveData().GetWeaponLevelById(GodGunsSaveData::firstWeapon);
	const GodGunsWeaponsDataInfo info = GodGunsSaveData::GetWeaponLevelData(weaponId, level);
	buyBtn->object.Find<Text>()->Set(PriceTag(Price::WeaponPack));
	// Without a row only the title is left as it was; the values still show.
	if(const GodGunsWeapons_Data* const weapon = GodGunsWeapons_Manage::GetDataByID(weaponId))
		titleTxt->Set(LanguageManager::GetTranstion(weapon->Name));
	atkTxt->Set(Labelled(Words("values.attack"), std::to_string(info.Attack)));
	defTxt->Set(Labelled(Words("values.defence"), std::to_string(info.Defense)));
	hpTxt->Set(Labelled(Words("values.hp"), std::to_string(info.HP)));
}

}
