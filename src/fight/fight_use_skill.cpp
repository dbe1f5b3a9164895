/*
 * Runs the bar under a fight: cards for the heroes, and buttons for speed, skill mode and pause.
 * The speed and mode buttons write to the hero save data and call Refresh, which shows the
 * matching buttons and applies the speed. OnShow hands the heroes to the cards, and each card then
 * looks up its hero by animalID in every frame. A press on a card only leaves a request in the
 * hero's info; the card turns over when the hero's count of big skills changes.
 */
#include "fight/fight_use_skill.h"
#include "config/fight_const.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/panels/ui_shortcuts.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "engine/texts/span_text.h"
#include "fight/fight_results.h"
#include "fight/fight_scene.h"
#include "game/amount_text.h"
#include "game/hero_icons.h"
#include "game/panels/shop.h"
#include "game/ui/common_popups.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/fight/skill_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"
#include "rules/shop/medal_data.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(SkillHeroItem, heroHPImage, heroIcon, skillCD, quality3, quality4, skillImg, skllTxt, btnUseSkill,
    canUseSkillEffect3, canUseSkillEffect4, fanzhuanxuanfeng, skillEffect, heroObj, skillObj)
HOST_COMPONENT_OF(FightUseSkill, UIBase, btnSpeed1, btnSpeed2, btnSpeed4, btnAuto, btnManual, btnPause, btnFightSkip,
    openShop, closeTip, buySpeedTip, speed2Effect, speed4Effect, heroItemClone)

namespace {

enum Operation
{
	ByHand = 1,
	Automatic
};

StageFight* Fight()
{
	const FightScene* const scene = FightScene::Instance();
	return scene ? scene->Fight() : nullptr;
}
HeroSaveData& Heroes() { return PlayerDataManager::heroSaveData(); }

}

// --- A hero's card ----------------------------------------------------------------

void SkillHeroItem::Init(const Hero& hero)
{
	const HeroInfo& info = hero.heroInfo;
	animalID = hero.animalID;
	// Starting from the hero's present count keeps the card from turning over for skills used
	// before it was shown.
	bigSkills = hero.bigSkills;
	unhurt = info.HP;
	quality = info.quality;
	isDead = isReady = false;
	isShowEffect = true;
	// Cards are used again for other heroes, and a turn left running would change the face of the
	// new one.
	flip.Kill();
	heroIcon->picture = GlobeFunction::GetHeroIcon("type02heroicon", info.heroID);
	skillImg->picture =
	    AssetManager::Instance().LoadTexture("herocard", "skill" + std::to_string(info.bigSkillData->skillID));
	quality3->object.Show(quality == 3);
	quality4->object.Show(quality == 4);
	for(const Ref<Object>& effect : {canUseSkillEffect3, canUseSkillEffect4}) effect->Hide();
	SetGrey(false);
	ShowFace(true);
	btnUseSkill->onPress = [this] { ClickUseSkill(); };
	object.Show();
}

void SkillHeroItem::SetGrey(bool isGrey)
{
	for(const Ref<Image>& image : {quality3, quality4, heroIcon}) image->grey = isGrey;
}

void SkillHeroItem::ShowFace(bool isHero)
{
	heroObj->Show(isHero);
	skillObj->Show(!isHero);
	skillEffect->Show(!isHero);
	// A turn that was killed halfway leaves its face at an angle, so both are laid flat again.
	for(const Ref<Object>& face : {heroObj, skillObj}) face->SetAngles(vec3(0));
}

void SkillHeroItem::SetCanUseSkillEffect(bool isCan)
{
	// Only qualities 3 and 4 have an effect to show; for others both stay hidden.
	const bool shines = isCan && isShowEffect;
	canUseSkillEffect3->Show(shines && quality == 3);
	canUseSkillEffect4->Show(shines && quality == 4);
}

void SkillHeroItem::ClickUseSkill()
{
	StageFight* const fight = Fight();
	BaseAnimal* const hero = fight ? fight->field.heroes.Find(animalID) : nullptr;
	// The button can be pressed at any time, so the state is checked here and not taken from the
	// last frame.
	if(!hero || hero->IsDead() || !hero->info->IsCanUseBigSkill(fight->field.now)) return;
	MusicManager::PlayMusicEff("click");
	static_cast<Hero*>(hero)->heroInfo.isUseBigSkll = true;
}

void SkillHeroItem::Frame(float)
{
	const StageFight* const fight = Fight();
	// Once grey, the card stays as it is until Init is called again.
	if(!fight || isDead) return;
	const auto* const hero = static_cast<const Hero*>(fight->field.heroes.Find(animalID));
	const int64_t left = hero ? hero->info->HP : 0;
	// Unchanged health counts as a full bar even if the camps have raised maxHP. With 800 at the
	// start and a maximum of 1000 the bar shows 1, and after a blow down to 600 it shows 0.6.
	heroHPImage->fill = left == unhurt ? 1 : hero ? float(double(left) / double(hero->info->maxHP)) : 0;
	// A hero who is no longer in the field is treated like a dead one.
	if(!hero || hero->IsDead())
	{
		isDead = true;
		skllTxt->Set("");
		skillCD->fill = 0;
		SetCanUseSkillEffect(false);
		return SetGrey(true);
	}
	// The exchange returns the count the card knew. Comparing counts and not presses makes skills
	// that the hero uses by himself turn the card too.
	if(std::exchange(bigSkills, hero->bigSkills) != hero->bigSkills) UseSkill();
	if(fight->fightStateType != FightSceneStateType::end) SetSkillCD(*hero);
}

void SkillHeroItem::SetSkillCD(const Hero& hero)
{
	const double now = hero.field->now, wait = hero.info->bigSkillData->cdTime;
	// With a wait of 10, a last skill at 20 and the time at 26, 4 seconds are left and the cover
	// is filled to 0.4.
	const double left = wait - (now - hero.info->bigSkillTime);
	isReady = hero.info->IsCanUseBigSkill(now);
	SetCanUseSkillEffect(isReady);
	skllTxt->Set(isReady ? "" : Numeral(Round(left, 1)) + AfterNumber("general.seconds"));
	skillCD->fill = isReady ? 0 : float(left / wait);
}

// The card turns over, shows the skill, and turns back.
void SkillHeroItem::UseSkill()
{
	constexpr vec3 edge{0, 90, 0};
	constexpr float turning = 0.18f, shown = 0.5f;
	// A new skill may come before the last turn has ended, so the card starts again from the
	// hero's face.
	flip.Kill();
	ShowFace(true);
	UIShortcuts::PlayParticle(*fanzhuanxuanfeng, true);
	flip = Sequence(*this)
	           .Then(To(*heroObj, property::Angles, edge, turning))
	           .Call([this] {
		           // At 90 degrees the card is seen edge on, which hides the change of faces. The
		           // whole turn takes 0.18 + 0.5 + 0.18 = 0.86 seconds.
		           ShowFace(false);
		           UIShortcuts::PlayParticle(*skillEffect, true);
	           })
	           .Wait(shown)
	           .Then(To(*skillObj, property::Angles, edge, turning))
	           .Call([this] { ShowFace(true); });
}

// --- The bar ----------------------------------------------------------------------

bool& FightUseSkill::isFightSkipButton()
{
	struct State
	{
		bool isShown = false;
	};
	return Module<State>().isShown;
}

void FightUseSkill::OnInit()
{
	constexpr int places = 5;
	constexpr float apart = 215;
	heroitemList = {heroItemClone};
	// The template is itself the first card, so copying starts at 1; the fifth card stands 860 to
	// its right.
	for(int i = 1; i < places; ++i)
	{
		Object& card = Copy(heroItemClone->object, heroItemClone->object.Parent());
		card.SetPosition(heroItemClone->object.Position() + vec3(apart * float(i), 0, 0));
		heroitemList.push_back(card.Get<SkillHeroItem>());
	}

	const auto choose = [this](int speed) {
		Heroes().attackSpeed = speed;
		Refresh();
	};
	// Each speed button shows the speed in use and leads to the next one: from 1 to 2, from 2 to 4
	// if it is bought, and from 4 back to 1.
	btnSpeed1->onPress = [choose] {
		if(!IsCanOpenSpeed2()) return UICommonPopup::Show(Words("fight.faster_opens_later"));
		Heroes().clickSpeed2 = 1;
		choose(2);
	};
	btnSpeed2->onPress = [this] { PressSpeed2(); };
	btnSpeed4->onPress = [choose] { choose(1); };
	// This button is visible while skills are used by hand, so pressing it turns to automatic;
	// btnAuto does the reverse.
	btnManual->onPress = [this] {
		Heroes().attackOperation = Automatic;
		Refresh();
	};
	btnAuto->onPress = [this] {
		Heroes().attackOperation = ByHand;
		Refresh();
	};
	btnPause->onPress = [] { UIMgr::ShowPanel<FightPause>(); };
	closeTip->onPress = [this] { ShowTip(false); };
	openShop->onPress = [this] {
		UIMgr::ShowPanel<ShopCityMedalPanel>(ShopPopMedalData(ShopMedalData::CampManager));
		ShowTip(false);
		// After a visit to the shop the next press makes the offer again instead of lowering the
		// speed.
		isOpenBuySpeedTip = false;
	};
	btnFightSkip->onPress = [] { Fight()->KillAllMonster(); };
	Keep(Module<ScreenEvents>().HideFightUIEffectEvent.Listen([this](int type) { HideFightUIEffect(type); }));
}

// Without the card the button offers it first, then closes the offer, and then goes back to the normal speed.
void FightUseSkill::PressSpeed2()
{
	// isOpenBuySpeedTip remembers that the offer was made. The first press sets it and shows the
	// tip, the second finds the tip open and hides it, and the third finds the flag set, clears it
	// and returns to speed 1.
	if(Heroes().IsBuySpeed4())
	{
		Heroes().attackSpeed = 4;
		Heroes().clickSpeed4 = 1;
	}
	else if(buySpeedTip->IsShown())
		ShowTip(false);
	else if(std::exchange(isOpenBuySpeedTip, !isOpenBuySpeedTip))
		Heroes().attackSpeed = 1;
	else
		ShowTip(true);
	Refresh();
}

void FightUseSkill::OnShow(UIDataBase*)
{
	btnFightSkip->object.Show(isFightSkipButton());
	btnSpeed2->object.Find<Text>()->Set(Times(1.5)); // half of the languages write 1,5
	ShowTip(false);
	isOpenBuySpeedTip = false;
	// All cards are hidden first, and Init shows those that get a hero.
	for(const Ref<SkillHeroItem>& card : heroitemList) card->object.Hide();
	size_t next = 0;
	if(const StageFight* const fight = Fight())
		fight->fightHeroManager.Each([&](const Hero& hero) {
			// Heroes beyond the number of cards are passed over.
			if(next < heroitemList.size()) heroitemList[next++]->Init(hero);
		});
	Refresh();
}

Object* FightUseSkill::ReadySkill() const
{
	for(const Ref<SkillHeroItem>& card : heroitemList)
		if(Object* const button = card->object.IsShown() ? card->ReadyButton() : nullptr) return button;
	return nullptr;
}

bool FightUseSkill::IsCanOpenSpeed2()
{
	// With a threshold of 10, a maxCheckPoint of 9 is enough.
	return PlayerDataManager::checkPointSaveData().maxCheckPoint + 1 >= AppConst::DoubleSpeedFight;
}

void FightUseSkill::Refresh()
{
	const HeroSaveData& heroes = Heroes();
	const bool isGuided =
	    PlayerDataManager::IsDoNewbie(int(GuideID_Enum::GE_Fight)); // the tutorial leaves only the skills
	const auto show = [isGuided](const Ref<Button>& button, bool isNow) { button->object.Show(isNow && !isGuided); };
	show(btnManual, heroes.attackOperation == ByHand);
	show(btnAuto, heroes.attackOperation != ByHand);
	// Any value other than 2 or 4 counts as the normal speed here, so one speed button is always
	// chosen.
	show(btnSpeed1, heroes.attackSpeed != 2 && heroes.attackSpeed != 4);
	show(btnSpeed2, heroes.attackSpeed == 2);
	show(btnSpeed4, heroes.attackSpeed == 4);
	show(btnPause, true);
	show(btnFightSkip, isFightSkipButton());
	FightScene::SetGameTime();
	ShowHints();
}

void FightUseSkill::ShowHints()
{
	const bool isOpen = IsCanOpenSpeed2();
	// Each hint lasts until its speed has been chosen once; the second also waits for the
	// purchase.
	speed2Effect->Show(isOpen && Heroes().clickSpeed2 == 0);
	speed4Effect->Show(isOpen && Heroes().clickSpeed4 == 0 && Heroes().IsBuySpeed4());
}

void FightUseSkill::HideFightUIEffect(int type)
{
	const bool shines = type != 0;
	if(shines) ShowHints();
	for(const Ref<SkillHeroItem>& card : heroitemList)
	{
		// Switching off has to hide the effects at once, while switching on needs only the flag,
		// since the card's next frame shows them again.
		card->isShowEffect = shines;
		if(!shines) card->SetCanUseSkillEffect(false);
	}
	if(shines) return;
	speed2Effect->Hide();
	speed4Effect->Hide();
}

}
