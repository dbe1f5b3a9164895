#pragma once
// How the panels of the Night Range open each other.
#include "engine/panels/ui_base.h"
#include "rules/godguns/range_income.h"

namespace TessaryGame {

class GodGunActivityPanel;
class GodGunIntegralRewardTipPanel;
class GodGunOffLinePanel;
class GodGunShopView;
class GodGunsMainUI;
class GodGunsPause;
class GunGodTaskPanel;
class HomeTipView;
class IntegralRewardIPanel;
class LoseView;
class PiggyBankPanel;
class PurchaseWeaponPanel;
class SlotView;
class SlotViewHelp;
class TalentSelectView;
class VictoryView;

struct GodGunOffLinePanelData : UIDataBase
{
	RangeAbsence absence; // the player has it already

	explicit GodGunOffLinePanelData(RangeAbsence absence) : absence(std::move(absence)) {}
};

}
