#pragma once
#include "camp/build_panels.h"
#include "engine/panels/ui_data_base.h"

namespace TessaryGame {

// Which building a panel is about, and what a task wants the player to find there.
struct BuildPanelData : UIDataBase
{
	int m_buildId = 0, m_buildType = 0;
	OpenPanelType_Enum m_openType = OpenPanelType_Enum::OP_Null;

	BuildPanelData(int buildId, int buildType, OpenPanelType_Enum openType = OpenPanelType_Enum::OP_Null)
	    : m_buildId(buildId),
	      m_buildType(buildType),
	      m_openType(openType)
	{
	}
};

void EndCloseUp(int buildId); // when a building's panel closes: the camera and the home page come back

}
