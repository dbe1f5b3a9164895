#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class Hero;

// The card of a fighting hero: his health, when his big skill is ready, and the button that asks for it.
class SkillHeroItem : public Component
{
public:
	bool isShowEffect = true; // whether a ready skill may shine

	void Init(const Hero& hero);
	void SetCanUseSkillEffect(bool isCan);
	Object* ReadyButton() const { return isReady && !isDead ? &btnUseSkill->object : nullptr; }

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ClickUseSkill();
	void SetSkillCD(const Hero& hero);
	void SetGrey(bool isGrey);
	void UseSkill();
	void ShowFace(bool isHero);
	int animalID = 0;
	int bigSkills = 0; // that the card has shown
	int64_t unhurt = 0; // his health when the fight began: camps raise only what he can have
	bool isDead = false, isReady = false;
	int quality = 0;
	Ref<Image> heroHPImage, heroIcon, skillCD, quality3, quality4, skillImg;
	Ref<Text> skllTxt;
	Ref<Button> btnUseSkill;
	Ref<Object> canUseSkillEffect3, canUseSkillEffect4, fanzhuanxuanfeng, skillEffect, heroObj, skillObj;
	Tween flip;
};

// The bar under a fight: a card for each hero, the speed, who decides on big skills, and the pause.
class FightUseSkill : public UIBase
{
public:
	static bool& isFightSkipButton(); // for authors: a button that ends the fight

	Object* ReadySkill() const; // the button of one, if any waits

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	void ShowHints();
	void HideFightUIEffect(int type);
	void PressSpeed2();
	void ShowTip(bool isShow) { buySpeedTip->Show(isShow); }
	static bool IsCanOpenSpeed2();

	Ref<Button> btnSpeed1, btnSpeed2, btnSpeed4, btnAuto, btnManual, btnPause, btnFightSkip, openShop, closeTip;
	Ref<Object> buySpeedTip, speed2Effect, speed4Effect;
	Ref<SkillHeroItem> heroItemClone;
	vector<Ref<SkillHeroItem>> heroitemList;
	bool isOpenBuySpeedTip = false;
};

}
