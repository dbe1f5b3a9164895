#pragma once
// Panels of buildings and chapters: what others need of them until they are there.
#include "engine/ui_base.h"
#include "game/build_panels.h"

namespace TessaryGame {

class BonfirePanel;
class BuildPanel;
class BuildUpPanel;
class BuildUpSpPanel;
class ChapterMapPanel;
class ChapterSwitchingPanel;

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

struct ChapterChangeData : UIDataBase
{
	int curChapterID;

	explicit ChapterChangeData(int id) : curChapterID(id) {}
};

}
