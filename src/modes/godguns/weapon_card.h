#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// One weapon below the hunt: what it can do, and what it takes to have it or to make it better.
class WeaponCard : public Component
{
public:
	bool Init(int position); // 1: the first weapon; whether it has just come free
	void PlayUpgradeEff();

	void Created() override;
	void Fields(FieldList&) override;

private:
	void ShowLocked();
	void ShowValues();
	void PlayUnlockEff();
	void Choose();
	void Upgrade();
	void Unlock();
	int weaponId = 0;
	bool isUnlock = true; // as it was shown last
	Ref<Button> weaponCardBtn, upgradeBtn, unlockBtn, buyBtn;
	Ref<Text> coinTxt, unlockNumTxt, levelTxt, nameTxt, atkTxt, defTxt, hpTxt, unlockTxt;
	Ref<Image> unlockIcon, weaponIcon;
	Ref<Object> lockMaskObj, selectObj, upgradeEff, upgradeTipEff, unlockEff;
};

}
