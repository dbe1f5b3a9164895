#pragma once
// How others open the panels of tasks and timed events.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

class ActivityEndRewardsPanel;
class BuyWarOrderLevelPanel;
class ChapterTaskPanel;
class PrepareActivityEntrancePanel;
class SevenDayPanel;
class TimeChallengePanel;
class WarOrderPanel;

struct ActivityEntrancePanelData : UIDataBase
{
	int activeGameID;

	explicit ActivityEntrancePanelData(int id) : activeGameID(id) {}
};

}
