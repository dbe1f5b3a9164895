/*
 * Panels are only declared here, while small UIDataBase objects carry the item, amount or box id
 * that they are opened with.
 */
#pragma once
// How others open the panels of films.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

class AdIntervalPanel;
class AdResidentPanel;
class AdWindowPanel;

struct AdRewardData : UIDataBase
{
	int rewardID;
	double rewardNum;

	AdRewardData(int rewardID, double rewardNum) : rewardID(rewardID), rewardNum(rewardNum) {}
};

class ScenceADBoxPanel;
struct ScenceADBoxPanelData : UIDataBase
{
	int boxID;

	explicit ScenceADBoxPanelData(int boxID) : boxID(boxID) {}
};

}
