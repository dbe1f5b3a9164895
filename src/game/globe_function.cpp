#include "game/globe_function.h"
#include "config/hero_tables.h"
#include "config/item_tables.h"
#include "engine/player_data_manager.h"
#include "host/fields.h"
#include "pending/heroes.h"

namespace TessaryGame {

HOST_COMPONENT(GlobeFunction)

GlobeEvents& GlobeFunction::Events() { return Module<GlobeEvents>(); }

bool& GlobeFunction::isStopChapter()
{
	struct State
	{
		bool stopped = false;
	};
	return Module<State>().stopped;
}

RewardInfo GlobeFunction::GetItemNum(int itemID, double itemNum) { return {itemID, itemNum}; }

void GlobeFunction::ClickBuild(int, OpenPanelType_Enum, int, bool) {}

void GlobeFunction::OfflineHandle(bool) {}

void GlobeFunction::GiftOpenCheck(int, int) {}

void GlobeFunction::ChapterIsOver() {}

bool GlobeFunction::IsActiveAndMainExistHero(int heroID)
{
	return PlayerDataManager::heroSaveData().heroDic.Has(heroID);
}

int GlobeFunction::GetActiveAndMainHeroLevel(int heroID)
{
	const HeroData* hero = PlayerDataManager::heroSaveData().heroDic.Find(heroID);
	return hero ? hero->level : 0;
}

int GlobeFunction::GetActiveAndMainHeroFunctionType(int heroID)
{
	const HeroInfo_Data* hero = HeroInfo_Manage::GetDataByID(heroID);
	return hero ? hero->FunctionType : 0;
}

double GlobeFunction::GetActiveAndMainHeroFunctionAddition(int heroID)
{
	const HeroData* hero = PlayerDataManager::heroSaveData().heroDic.Find(heroID);
	return hero ? hero->GetFunctionAddition() : 0;
}

}
