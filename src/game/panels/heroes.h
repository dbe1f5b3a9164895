#pragma once
// How others open the panels of heroes, research and diaries.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

class FunctionDiaryOpenPanel;
class GainHeroCradlPanel;
class GetMoreView;
class HeroCardPanel;
class HeroCardInfo;
class HeroSkillInfo;

struct HeroSkillInfoPanelData : UIDataBase
{
	int heroID;

	explicit HeroSkillInfoPanelData(int heroID) : heroID(heroID) {}
};
struct HeroCardInfoData : UIDataBase // type: section of the list of heroes; -1: opened from elsewhere
{
	int type, heroID;

	HeroCardInfoData(int type, int heroID) : type(type), heroID(heroID) {}
};
struct GainHeroCradData : UIDataBase
{
	int heroId;

	explicit GainHeroCradData(int heroId) : heroId(heroId) {}
};

// Tells where to get more of an item that is too short for a step: a product, or courage.
struct GetMoreData : UIDataBase
{
	int itemID;
	double need;

	GetMoreData(int itemID, double need) : itemID(itemID), need(need) {}
};

}
