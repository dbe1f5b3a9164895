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
			if(const int last = ScienceSaveData::GetMaxLevelScienceItem(id); last > 0) // else its table is missing
				item.level = std::clamp(item.level, 1, last);
}

const Announced heroes{{.records = {Record<HeroSaveData>(), Record<ScienceSaveData>(), Record<HeroArchiveData>(),
                            Record<DiaryManageData>()},
    .tablesLoaded = CheckResearch}};

}}
