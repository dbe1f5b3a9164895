/*
 * Callers can open home screen panels from forward declarations and small data objects alone,
 * without the panels' own headers.
 */
#pragma once
// How others open the tutorial and the panels of the home screen.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

class FunctionOpenPanel;
class GuidePanel;
class HomePagePanel;
class MaskPanel;
class OffLinePanel;
class SettingPanel;

enum class FunctionOpen_Enum
{
	FO_task = 1,
	FO_hero,
	FO_heroChallenge,
	FO_sevenDay
};
struct FunctionOpenPanelData : UIDataBase
{
	FunctionOpen_Enum openType;

	explicit FunctionOpenPanelData(FunctionOpen_Enum type) : openType(type) {}
};

// Filled in one of two ways: with a guide id, or with a plot pair and its action. The ids of the
// other way stay 0.
struct GuidePanelData : UIDataBase
{
	int newbieID = 0;
	int plotObject = 0, plotType = 0;
	Action myAction;

	GuidePanelData(int plotObject, int plotType, Action myAction)
	    : plotObject(plotObject),
	      plotType(plotType),
	      myAction(std::move(myAction))
	{
	}
	explicit GuidePanelData(int newbieID) : newbieID(newbieID) {}
};

}
