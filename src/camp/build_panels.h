#pragma once
#include "engine/base.h"

namespace TessaryGame {

enum class OpenPanelType_Enum // which part of a building's panel is shown first
{
	OP_Null,
	OP_BuildLv,
	OP_BuildWork1,
	OP_BuildWork2,
	OP_Build,
	OP_Staff
};

namespace GlobeFunction {

// Moves the camera to a building and opens its panel, or the panel that builds it. The last two are for the storehouse.
void ClickBuild(int buildID, OpenPanelType_Enum openPanelType = OpenPanelType_Enum::OP_Null, int yunshukou = 1,
    bool isOpenYunshukouFinger = false);

// Leads the player to where more survivors can be had: a dormitory to enlarge, a repair, a call for help.
void ShowAddSurvivor();

}

}
