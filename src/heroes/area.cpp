#include "engine/area.h"
#include "engine/records.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

const Announced heroes{{.records = {Record<HeroSaveData>(), Record<ScienceSaveData>(), Record<HeroArchiveData>(),
                            Record<DiaryManageData>()},
    .everyFrame = [] { PlayerDataManager::diaryManageData().Update(); }}};

}
