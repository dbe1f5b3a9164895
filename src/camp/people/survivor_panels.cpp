/*
 * Counts the healthy people each time the panel opens, and offers a way to the Lampwagon.
 */
#include "camp/people/survivor_panels.h"
#include "camp/build_panels.h"
#include "camp/people/worker_manager_panel.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(WorkerStateDesPanel, UIBase)
HOST_COMPONENT_OF(SurvivorPanel, UIBase, gotoBtn, peopleNumTxt)

void SurvivorPanel::OnInit()
{
	gotoBtn->onPress = [this] { OnGotoBtn(); };
}

void SurvivorPanel::OnShow(UIDataBase*)
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	const auto ill = std::ranges::count_if(chapter.peopleDic, [](const auto& person) { return person.second.isSick; });
	// Counted once on opening and not kept up to date: 40 people of whom 3 are sick give 37.
	peopleNumTxt->Set(std::to_string(chapter.toolPeople - ill));
}

void SurvivorPanel::OnGotoBtn()
{
	GlobeFunction::ClickBuild(Lampwagon);
	// The worker panel can open this one, so both have to go to leave the Lampwagon in view.
	UIMgr::HideUI<SurvivorPanel>();
	UIMgr::HideUI<WorkerManagerPanel>();
}

}
