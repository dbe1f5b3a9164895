#include "engine/area.h"
#include "engine/records.h"
#include "engine/ui_mgr.h"
#include "heroes/hero_card_info.h"
#include "heroes/science_panel.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

enum TutorialStep // at which the finger points into panels of this area
{
	HeroStep = 1008007,
	ResearchStep = 1027004
};

Object* LevelButton()
{
	const HeroCardInfo* const panel = UIMgr::GetShowUI<HeroCardInfo>() ? UIMgr::GetUI<HeroCardInfo>() : nullptr;
	return panel ? panel->LevelButton() : nullptr;
}

Object* FirstResearch()
{
	const SciencePanel* const panel = UIMgr::GetShowUI<SciencePanel>() ? UIMgr::GetUI<SciencePanel>() : nullptr;
	return panel ? panel->GuideControl() : nullptr;
}

}

const Announced heroes{{.records = {Record<HeroSaveData>(), Record<ScienceSaveData>(), Record<HeroArchiveData>(),
                            Record<DiaryManageData>()},
    .everyFrame =
        [] {
	        PlayerDataManager::diaryManageData().Update();
	        UpdateResearch();
        },
    .redDots = {{"scienceBtn", [] { return PlayerDataManager::scienceSaveData().IsCanLevelUP(); }},
        {"honorArchiveBtn", [] { return PlayerDataManager::heroSaveData().IsExistNewHero(); }},
        {"diarybtn", DiaryManage::IsExistNoLightFragment}},
    .fingers = {{HeroStep, LevelButton}, {ResearchStep, FirstResearch}}}};

}
