#pragma once
// How others open the panels of heroes, research and diaries.
#include "engine/ui_base.h"

namespace TessaryGame {

class FunctionDiaryOpenPanel;
class GainHeroCradlPanel;
class HeroCardInfo;
class HeroSkillInfo;

struct HeroSkillInfoPanelData : UIDataBase
{
	int heroID;

	explicit HeroSkillInfoPanelData(int heroID) : heroID(heroID) {}
};
struct HeroCardInfoData : UIDataBase
{
	int type, heroID;

	HeroCardInfoData(int type, int heroID) : type(type), heroID(heroID) {}
};
struct GainHeroCradData : UIDataBase
{
	int heroId;

	explicit GainHeroCradData(int heroId) : heroId(heroId) {}
};

}
