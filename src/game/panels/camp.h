/*
 * Names the camp's panel classes without defining them and defines the data that some of them are
 * opened with. Each data type derives from UIDataBase and takes its values in the constructor.
 */
#pragma once
// How others open the panels of the camp: its buildings, its people and its chapters.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

// Declarations alone, so including this header doesn't bring in the panels themselves.
class ArtifactPanel;
class BuildNoHeroPanel;
class ChapterMapPanel;
class ChapterSwitchingPanel;
class PatientListPanel;
class PatientNoPanel;
class PoisonCloudPanel;
class PoisonCloudTipsPanel;
class PoisonHighPanel;
class RaderSelectSkinPanel;
class RepairPanel;
class StrikePanel;
class SurvivorComePanel;
class UIPoisonCloud;

struct ArtifactPanelData : UIDataBase
{
	int buildId;

	// explicit, so a bare number doesn't turn into panel data unnoticed.
	explicit ArtifactPanelData(int buildId) : buildId(buildId) {}
};

struct BuildNoHeroData : UIDataBase
{
	int buildId;

	explicit BuildNoHeroData(int buildId) : buildId(buildId) {}
};

struct RepairPanelData : UIDataBase
{
	int repairID;

	explicit RepairPanelData(int id) : repairID(id) {}
};

struct SurvivorComePanelData : UIDataBase
{
	int id; // of the message
	int headID_1, headID_2; // whose pictures it shows, 0: none
	Action closeAction;

	// Takes the action by value and moves it in, so a caller can hand over a temporary without a
	// copy.
	SurvivorComePanelData(int id, int headID_1, int headID_2, Action closeAction)
	    : id(id),
	      headID_1(headID_1),
	      headID_2(headID_2),
	      closeAction(std::move(closeAction))
	{
	}
};

struct ChapterChangeData : UIDataBase
{
	int curChapterID;

	explicit ChapterChangeData(int id) : curChapterID(id) {}
};

}
