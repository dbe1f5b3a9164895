#include "engine/area.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame { namespace {

// A saved level that no table knows would bring nothing at all.
void CheckResearch()
{
	if(!Records::AreLoaded()) return;
	for(auto& [branch, items] : PlayerDataManager::scienceSaveData().scienceDic)
		for(auto& [id, item] : items)
			item.level = std::clamp(item.level, 1, std::max(1, ScienceSaveData::GetMaxLevelScienceItem(id)));
}

const Announced heroes{{.records = {Record<HeroSaveData>(), Record<ScienceSaveData>(), Record<HeroArchiveData>(),
                            Record<DiaryManageData>()},
    .tablesLoaded = CheckResearch}};

}}
