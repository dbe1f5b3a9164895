#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The screen of the Night Range: the way to its other panels, the weapons, and the start of the hunt. What only the
// hunt shows is on HuntDisplay.
class GodGunsMainUI : public UIBase
{
public:
	void RefreshWeapons(); // one was bought, changed or raised
	void PlayAllWeaponUpgradeEff();

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Begin();
	void OfferPack();
	Routine OfferAfterGains();
	Routine Watch();
	void RefreshBadges();
	Ref<Object> watchUIObj, onHookUIObj, onHookUITopObj, goldtxt, integralProgress, weaponCardList, taskTip, shopRed;
	Ref<Button> playBtn, homeBtn, taskBtn, slotsBtn, shopBtn, piggyBtn, directGiftPackBtn, buyWeaponBtn;
	Ref<Text> onHookLevelTxt, taskNumText, piggyProgressTxt;
	Ref<Image> piggyProgressImg;
};

// What is seen of a hunt while it lasts: gold and points, the waves and their bosses, the stick, an arrow to what is
// out of sight, and the talent that was just taken.
class HuntDisplay : public Component
{
public:
	void Open(); // the watch has ended, the hunt begins
	void Close();
	void PlayTalentTipAni(int id);

	void Created() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void InitBossIcons();
	void RefreshBoss();
	void WarnOfBoss();
	void GetArrowDis();
	Ref<Object> fightTopUIObj, variableJoystick, fightProgressObj, progressPoints, bossUIObj, MapItemPoint, Arrowheads,
	    ArrowMoveRect, talentTip, bossWarningCG, bossWarning;
	Ref<Text> fightLevelTxt, fightUICoinTxt, fightUIScoreTxt, bossNameTxt, DistanceText, talentNameTxt;
	Ref<Image> fightProgressIma, bossHpIma, talentIcon;
	Ref<Button> pauseBtn;
	Ref<Stick> joystick;
	bool hadBoss = false;
};

// Where a thumb may land during a hunt. The stick stands under it until it is lifted.
class SteeringGround : public Component
{
public:
	void Pressed(const Touch&) override;
	void Dragged(const Touch&) override;
	void Released(const Touch&) override;
	void Hidden() override;
	void Fields(FieldList&) override;

private:
	void Return();
	Ref<Stick> joystick;
	optional<int> finger; // who steers; others change nothing
	vec3 moved{0}; // the stick, from its own place
};

// Over the hunter: his health, and how far he is on the way to the next level.
class GodGunFightHP : public Component
{
public:
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	Ref<Image> heroHpImg, heroEnergyImg;
	Ref<Text> heroHptxt;
	Ref<Object> heroEnergyRect;
};

}
