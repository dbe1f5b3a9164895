#pragma once
// How others open the panels of the camp: its buildings, its people and its chapters.
#include "engine/ui_base.h"

namespace TessaryGame {

class BuildNoHeroPanel;
class ChapterMapPanel;
class ChapterSwitchingPanel;
class PatientListPanel;
class PatientNoPanel;
class RaderSelectSkinPanel;

struct BuildNoHeroData : UIDataBase
{
	int buildId;

	explicit BuildNoHeroData(int buildId) : buildId(buildId) {}
};

struct ChapterChangeData : UIDataBase
{
	int curChapterID;

	explicit ChapterChangeData(int id) : curChapterID(id) {}
};

}
