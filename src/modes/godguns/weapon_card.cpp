/*
 * Draws one weapon of the hunter with its price and values, and carries out the choice, upgrade or
 * unlocking of it. Init binds the card to a weapon and derives its look from the save data and the
 * weapon table, so it must run before the buttons are used. The actions change the save data
 * first, then have the main screen refresh its weapons, so that other cards can follow. Init also
 * compares ownership with what it saw last time, which is how it notices a weapon that has just
 * come free.
 */
#include "modes/godguns/weapon_card.h"
#include "config/godguns_hero_tables.h"
#include "config/items.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/price_tag.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/godguns/godguns_main_ui.h"
#include "modes/godguns/godguns_scene.h"
#include "modes/godguns/panels.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(WeaponCard, weaponCardBtn, upgradeBtn, unlockBtn, buyBtn, coinTxt, unlockNumTxt, levelTxt, nameTxt,
    atkTxt, defTxt, hpTxt, unlockTxt, unlockIcon, weaponIcon, lockMaskObj, selectObj, upgradeEff, upgradeTipEff,
    unlockEff)

namespace {

GodGunsSaveData& Save() { return PlayerDataManager::godGunsSaveData(); }
// Screen and Hunter dereference without a test, so the card's actions need the main screen, the
// scene and its stage to be there.
GodGunsMainUI& Screen() { return *UIMgr::GetUI<GodGunsMainUI>(); }
GodGunsHero& Hunter() { return *GodGunsScene::Instance()->Stage()->hero; }

}

void WeaponCard::Created()
{
	weaponCardBtn->onPress = [this] { Choose(); };
	upgradeBtn->onPress = [this] { Upgrade(); };
	unlockBtn->onPress = [this] { Unlock(); };
	buyBtn->onPress = [] { UIMgr::ShowPanel<PurchaseWeaponPanel>(); };
	buyBtn->object.Find<Text>()->Set(PriceTag(Price::WeaponPack));
	upgradeEff->Hide();
}

bool WeaponCard::Init(int position)
{
	// Position 1 gives firstWeapon itself, position 2 the id after it.
	weaponId = GodGunsSaveData::firstWeapon + position - 1;
	const GodGunsWeapons_Data* const row = GodGunsWeapons_Manage::GetDataByID(weaponId);
	const bool isOwned = Save().weaponsDic.Has(weaponId);
	// A pack weapon the player does not own appears only while the pack is sold. A missing row
	// hides the card too, and the return below then keeps the later lines from using a null row.
	object.Show(row && (isOwned || row->UnlockType != InPack || IsPackWeaponSold()));
	if(!object.IsShown()) return false;
	weaponIcon->picture = AssetManager::Instance().LoadTexture("godgunweaponicons", row->Icon);
	weaponIcon->NativeSize();
	nameTxt->Set(LanguageManager::GetTranstion(row->Name));
	selectObj->Show(Save().useWeaponsID == weaponId);
	upgradeBtn->object.Show(isOwned);
	// For a weapon not owned, the way to get it decides: one from a pack shows the buy button and
	// no mask, one for glints or gold the mask and the unlock button, and one tied to a stage the
	// mask alone.
	lockMaskObj->Show(!isOwned && row->UnlockType != InPack);
	buyBtn->object.Show(!isOwned && row->UnlockType == InPack);
	unlockBtn->object.Show(!isOwned && (row->UnlockType == ForGlints || row->UnlockType == ForGold));
	if(!isOwned) ShowLocked();
	ShowValues();
	// The exchange stands first so that the new state is stored in any case. isUnlock begins as
	// true, so a weapon owned at the first Init is not new; one seen locked stores false, and the
	// next Init that finds it owned returns true.
	const bool isNew = !std::exchange(isUnlock, isOwned) && isOwned;
	if(isNew) PlayUnlockEff();
	return isNew;
}

void WeaponCard::PlayUnlockEff()
{
	constexpr float shines = 1.2f;
	MusicManager::PlayJingle("risen");
	PlayAgain(*unlockEff);
	After(shines, [this] { unlockEff->Hide(); });
}

void WeaponCard::ShowLocked()
{
	const GodGunsWeapons_Data& row = *GodGunsWeapons_Manage::GetDataByID(weaponId);
	// Whatever is not paid in gold falls to glints here, weapons tied to a stage included; for
	// those Init has hidden the unlock button.
	const int currency = row.UnlockType == ForGold ? Item::RangeGold : Item::Glints;
	unlockTxt->Set(row.UnlockType == AtStage ? Words("range.reach_stage", row.UnlockVaule) : Words("range.unlock"));
	unlockIcon->picture = ItemIcon(currency);
	unlockNumTxt->Set(GlobeFunction::NumberExtension(row.UnlockVaule, 2));
	unlockBtn->usable = PlayerDataManager::GetItemNum(currency) >= row.UnlockVaule;
}

// Of a weapon that comes with a pack one sees what it would do; all others keep their secret.
void WeaponCard::ShowValues()
{
	const GodGunsWeapons_Data& row = *GodGunsWeapons_Manage::GetDataByID(weaponId);
	// The level is that of the first weapon whichever card asks, so all cards share one level and
	// one upgrade price. The values of this weapon are then looked up at that level.
	const int level = Save().GetWeaponLevelById(GodGunsSaveData::firstWeapon);
	const bool isOwned = Save().weaponsDic.Has(weaponId), isKnown = isOwned || row.UnlockType == InPack;
	const GodGunsWeaponsDataInfo info = GodGunsSaveData::GetWeaponLevelData(weaponId, level);
	const auto tell = [&](Text& text, string_view name, int64_t value) {
		text.object.Show(isKnown);
		text.Set(Labelled(Words(name), isKnown ? GlobeFunction::NumberExtension(double(value), 1) : "???"));
	};
	tell(*atkTxt, "values.attack", info.Attack);
	tell(*defTxt, "values.defence", info.Defense);
	tell(*hpTxt, "values.hp", info.HP);
	levelTxt->Set(std::to_string(isKnown ? level : 0));
	const double price = double(GodGunsSaveData::GetWeaponUpGold(level));
	upgradeBtn->usable = PlayerDataManager::GetItemNum(Item::RangeGold) >= price;
	upgradeTipEff->Show(upgradeBtn->usable);
	coinTxt->Set(GlobeFunction::NumberExtension(price, 2));
}

void WeaponCard::Choose()
{
	const GodGunsWeapons_Data& row = *GodGunsWeapons_Manage::GetDataByID(weaponId);
	// A press on a weapon not owned never selects it; it opens the purchase for a pack weapon and
	// does nothing for others.
	if(!Save().weaponsDic.Has(weaponId))
	{
		if(row.UnlockType == InPack) UIMgr::ShowPanel<PurchaseWeaponPanel>();
		return;
	}
	// Choosing the weapon already in use ends here and spares the hunter and the screen a refresh.
	if(Save().useWeaponsID == weaponId) return;
	Save().useWeaponsID = weaponId;
	Hunter().RefreshWeapon(true);
	Screen().RefreshWeapons();
}

void WeaponCard::Upgrade()
{
	// UpgradeWeapon takes no id, as the level is common to the weapons. If it refuses, there is
	// neither sound nor effect.
	if(!UpgradeWeapon()) return;
	MusicManager::PlayJingle("risen");
	Hunter().RefreshWeapon(true);
	GodGunsScene::Instance()->PlayEffect("fx_bw_renwushenji");
	Screen().RefreshWeapons();
	Screen().PlayAllWeaponUpgradeEff();
}

void WeaponCard::Unlock()
{
	// The cards are refreshed only after a successful purchase; the next Init then finds the
	// weapon owned and plays its unlock effect.
	if(BuyWeapon(weaponId)) Screen().RefreshWeapons();
}

void WeaponCard::PlayUpgradeEff()
{
	constexpr float shines = 0.9f;
	if(!Save().weaponsDic.Has(weaponId)) return;
	upgradeEff->Show();
	// Drops the pending hide of an earlier upgrade. With upgrades at 0 and 0.5 seconds the old
	// timer would end the second shine at 0.9 instead of 1.4.
	StopTimers();
	After(shines, [this] { upgradeEff->Hide(); });
}

}
