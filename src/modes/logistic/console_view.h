#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/logistic.h"
#include "host/ui/ui.h"
#include "rules/logistic/spins.h"

namespace TessaryGame {

class LightRing;
class SpinBet;

// The Wishing Wheel of the Toy Works: lights chase round a ring of prizes. It also raises the work level of its
// building.
class GamingConsoleView : public UIBase
{
public:
	bool noCheckCarema = false; // whoever closes it moves the camera himself

	void ClickTurnBtn();
	void CloseUI(); // leaves the camera where it is

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	Routine PlayRounds();
	void SetRolling(bool isRolling);
	void ShowRewards(const WheelRound* round); // none: not yet
	void ShowSkill();
	void ShowWorks();
	void Upgrade();

	vector<WheelRound> rounds; // while they are shown
	Ref<LightRing> turntableTrans;
	Ref<SpinBet> card;
	Ref<Button> turnBtn, taskBtn, upgradeBtn;
	Ref<Object> maskObj, goodLuckObj, spinAni, rewardContent, taskRed, upgradeCost;
	Ref<Text> skillDesTxt, taskNumText, productTxt, rateTxt, upgradeCostTxt, upgradeTxt;
	Ref<Image> workIcon, upgradeIcon;
};

}
