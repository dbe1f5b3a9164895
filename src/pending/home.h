#pragma once
// Home screen and tutorial: what others need of them until src/home is there.
#include "engine/ui_base.h"

namespace TessaryGame {

// Nobody shows guides yet, so those that a chapter begins with count as done.
inline constexpr bool hasGuides = false;

class ArtifactPanel;
class FunctionOpenPanel;
class HomePagePanel;
class SettingPanel;

enum class FunctionOpen_Enum
{
	FO_heroChallenge = 3,
	FO_sevenDay
};
struct FunctionOpenPanelData : UIDataBase
{
	FunctionOpen_Enum openType;

	explicit FunctionOpenPanelData(FunctionOpen_Enum type) : openType(type) {}
};

struct ArtifactPanelData : UIDataBase
{
	int buildId;

	explicit ArtifactPanelData(int buildId) : buildId(buildId) {}
};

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
struct GuidePanel : UIBase
{
	int newbieID = 0;

	void RefreshUI() {}
};

struct MaskPanel : UIBase
{
	void ShowBlack(float) {}
};

}
