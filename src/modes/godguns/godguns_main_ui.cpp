/*
 * Runs the mode's main screen in two states, the watch and the hunt. OnShow sets up the watch and
 * starts a routine that renews badges and weapons; Begin starts the stage, lets the watch's parts
 * slide away and opens HuntDisplay. Both classes sit on the same object and share its close
 * button, which is the home button during the watch and the pause button during the hunt.
 */
#include "modes/godguns/godguns_main_ui.h"
#include "config/items.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/game_scene_manager.h"
#include "game/gift_moments.h"
#include "game/gift_triggers.h"
#include "game/globe_function.h"
#include "game/ui/arrivals.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "modes/godguns/godguns_scene.h"
#include "modes/godguns/panels.h"
#include "modes/godguns/weapon_card.h"
#include "modes/shared/home_question.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "shop/gifts/mode_gifts.h"

namespace TessaryGame {

HOST_COMPONENT_OF(GodGunsMainUI, UIBase, watchUIObj, onHookUIObj, onHookUITopObj, goldtxt, integralProgress,
    weaponCardList, taskTip, shopRed, playBtn, homeBtn, taskBtn, slotsBtn, shopBtn, piggyBtn, directGiftPackBtn,
    buyWeaponBtn, onHookLevelTxt, taskNumText, piggyProgressTxt, piggyProgressImg)

namespace {

// One ID for the button's pack and for the one recorded on a first visit, so both mean the same
// pack.
constexpr int WeaponGift = 1004;

GodGunsSaveData& Save() { return PlayerDataManager::godGunsSaveData(); }

template<class Panel>
void Opens(const Ref<Button>& button)
{
	button->onPress = [] { UIMgr::ShowPanel<Panel>(); };
}

}

void GodGunsMainUI::OnInit()
{
	playBtn->onPress = [this] { Begin(); };
	homeBtn->onPress = [] {
		if(IsPageCovered()) return;
		const bool isOver =
		    PlayerDataManager::activeGameManageData().GetActivitiesType(GodGunsEm) == ActiveGameType::end;
		// The question is skipped when the event is over or the player has asked not to see it
		// again.
		if(isOver || !Save().AsksBeforeLeaving()) return GameSceneManager::GoHome();
		UIMgr::ShowPanel<HomeTipView>();
	};
	Opens<GunGodTaskPanel>(taskBtn);
	Opens<SlotView>(slotsBtn);
	Opens<GodGunShopView>(shopBtn);
	Opens<PiggyBankPanel>(piggyBtn);
	Opens<PurchaseWeaponPanel>(buyWeaponBtn);
	directGiftPackBtn->onPress = [] { GlobeFunction::OpenGiftPack(WeaponGift, true); };
	// A slow pulse without end: 0.4 seconds to grow by 8 percent, 0.5 to shrink back.
	Sequence(*this)
	    .Then(To(playBtn->object, property::Scale, vec3(1.08f), 0.4f))
	    .Then(To(playBtn->object, property::Scale, vec3(1), 0.5f))
	    .Repeat(Forever);
}

void GodGunsMainUI::OnShow(UIDataBase*)
{
	object.Get<HuntDisplay>()->Close();
	// HuntDisplay::Open puts the pause button here, so each showing has to set it back.
	closeButton = homeBtn;
	for(const Ref<Object>& part : {watchUIObj, onHookUIObj, onHookUITopObj}) part->Show();
	Arrivals::CountAt(Item::RangeGold, *goldtxt);
	Arrivals::CountAt(Item::RangePoints, *integralProgress);
	// Undoes what Begin switched off; without it the buttons would stay dead after a hunt.
	onHookUIObj->Get<Group>()->input = true;
	onHookLevelTxt->Set(Labelled(Words("range.stage"), std::to_string(Save().StageNumber())));
	object.Get<Clips>()->Play("ShowOnHookAni", Loop::Once);
	// Cards lie in the order of weapon IDs: the first weapon is child 0, the one two IDs later is
	// child 2. The list scrolls to the weapon in hand.
	if(Object* const inHand = weaponCardList->Child(Save().useWeaponsID - GodGunsSaveData::firstWeapon))
		bottomBar->Find<Scroll>()->Bring(*inHand);
	Run([this] { return Watch(); });
	OfferPack();
}

// Who comes from the camp is offered the pack of the mode, but not on his first visit.
void GodGunsMainUI::OfferPack()
{
	const GameSceneManager* const scenes = GameSceneManager::Instance();
	if(!scenes || !GameSceneManager::IsChapter(scenes->lastSceneName)) return;
	// GodGunsScene::Started clears this flag after it shows the panel. Cleared earlier, a first
	// visit would pass for a later one and get the offer.
	if(Save().isFirstPlayGunGod)
		PlayerDataManager::payGiftPackData().directGiftPackData.AddPurchasedGigtPack(WeaponGift);
	else
		Run([this] { return OfferAfterGains(); });
}

// First he takes what is his. Then nothing comes between his hand and the button that begins.
Routine GodGunsMainUI::OfferAfterGains()
{
	constexpr double aPause = 2; // of his hands, as in the camp
	// A missing scene counts as hunting too, so the wait ends and no offer follows.
	const auto isHunting = [] {
		const GodGunsScene* const scene = GodGunsScene::Instance();
		return !scene || scene->Stage()->state != GodGunsSceneStateType::hangup;
	};
	double busyUntil = Time::Now();
	co_await NextFrame();
	co_await Until([&] {
		// Each open panel or touch starts the pause anew: if the last touch was at second 10, the
		// wait ends just after second 12.
		if(GlobeFunction::IsHaveUI() || !Touches().empty()) busyUntil = Time::Now();
		return isHunting() || Time::Now() - busyUntil > aPause;
	});
	// The wait also ends when a hunt begins, so the state is asked once more before the offer.
	if(!isHunting()) Offers::Notice(Moment::RangeOpens);
}

void GodGunsMainUI::Begin()
{
	// The stage must have begun before the display opens below, since Open reads the stage's
	// number and waves.
	GodGunsScene::Instance()->BeginGame();
	MusicManager::PlayMusicEff("fightbegin");
	watchUIObj->Hide();
	onHookUIObj->Get<Group>()->input = false; // it still slides away
	object.Get<Clips>()->Play("HideOnHookAni", Loop::Once, [this] {
		for(const Ref<Object>& part : {onHookUIObj, onHookUITopObj}) part->Hide();
	});
	object.Get<HuntDisplay>()->Open();
}

void GodGunsMainUI::RefreshWeapons()
{
	// Weapons are unlocked before the cards are set up, so that Init works with the present state.
	UnlockReachedWeapons();
	for(Object* const card : weaponCardList->Children())
	{
		WeaponCard* const weapon = card->Get<WeaponCard>();
		// Cards count from 1, children from 0. A card whose Init returns true is scrolled into
		// view.
		if(weapon && weapon->Init(card->Index() + 1)) bottomBar->Find<Scroll>()->Bring(*card);
	}
}

void GodGunsMainUI::PlayAllWeaponUpgradeEff()
{
	for(WeaponCard* const card : weaponCardList->FindAll<WeaponCard>()) card->PlayUpgradeEff();
}

void GodGunsMainUI::RefreshBadges()
{
	const GunGodActivtityTaskManager* const tasks = GunGodActivtityTaskManager::Instance();
	// Without a task manager the count is 0, and the mark stays hidden.
	const int complete = tasks ? tasks->getComTaskNum() : 0;
	taskTip->Show(complete > 0);
	taskNumText->Set(std::to_string(complete));
	shopRed->Show(HasFreeRangeTokens());
	const PiggyFill piggy(Save());
	piggyProgressTxt->Set(piggy.words);
	piggyProgressImg->fill = piggy.share;
	directGiftPackBtn->object.Show(!PlayerDataManager::payGiftPackData().directGiftPackData.OffersHere().empty());
	buyWeaponBtn->object.Show(IsPackWeaponSold());
}

// Gold comes with every Murk: what it can buy is looked at twice a second. A weapon that a won hunt brings waits until
// its news have been read.
Routine GodGunsMainUI::Watch()
{
	// The wait stands in the loop's step, so the first look comes at once and the later ones half
	// a second apart.
	for(;; co_await Seconds(0.5f))
	{
		RefreshBadges();
		const GodGunsScene* const scene = GodGunsScene::Instance();
		const GodGunsStage* const hunt = scene ? scene->Stage() : nullptr;
		if(hunt && hunt->state != GodGunsSceneStateType::end) RefreshWeapons();
	}
}

}
