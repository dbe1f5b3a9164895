#include "engine/area.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"

namespace TessaryGame { namespace {

const Announced heroes{{.records = {Record<HeroSaveData>(), Record<ScienceSaveData>(), Record<HeroArchiveData>(),
                            Record<DiaryManageData>()}}};

}}
