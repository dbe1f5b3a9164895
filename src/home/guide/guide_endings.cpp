/*
 * Settles what is left to do in the camp when a guide ends. BetweenGuides runs when a guide of the
 * chapter's own line has played its last row, before the next one is looked up. AfterGuide runs as
 * the guide panel hides with its guide over: it ends the lesson in the chapter, runs the guide's
 * own entry in ends, then closes the first line or opens land. The managers may be absent, so they
 * are tested before use.
 */
#include "home/guide/guide_endings.h"
#include "camp/task_way.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/camp.h"
#include "home/guide/guide_step.h"
#include "home/guide/scenes.h"
#include "home/home_page_panel.h"
#include "map/world/map_manager.h"
#include "map/world/scene_anim.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/wasteland.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

// Also when nobody has shown it, since it was too late to speak of it.
void OpenLand(int guide)
{
	Steps::OpenCloudOf(guide);
	if(WasteManager* const waste = WasteManager::Instance()) waste->ShowOpenLand();
}

// What an event guide leaves to others.
const struct
{
	// A guide without an entry gets only the common ending that AfterGuide chooses.
	int guide;
	void (*then)();
} ends[]{
    {1006,
        [] {
	        if(HeroWalk* const driver = Stage::Driver()) driver->StartGoMove();
        }},
    {1007,
        [] {
	        if(HeroWalk* const driver = Stage::Driver()) driver->HeroComebackCamp();
        }},
    {1015,
        [] {
	        if(SceneAnim* const scenery = SceneAnim::Instance()) scenery->MistInit();
	        const WasteChapter_Data* const twins = WasteChapter_Manage::GetDataByID(73);
	        if(twins && !Wasteland::IsInSight(*twins)) GoToPiece(twins->ID); // the way to them, in place of the mist
        }},
    {1020,
        [] {
	        if(HeroWalk* const woodcutter = Stage::HeroOf(B_Wood)) woodcutter->HeroGotoBuild();
        }},
    {1025, [] { UIMgr::ShowPanel<PoisonHighPanel>(); }},
    {1028, [] { UIMgr::ShowPanel<PoisonCloudPanel>(); }},
};

void EndFirstLine()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	Scenes::EndChain(chapter);
	// EndChain returns at once for an activity chapter, so of these two lines only this one has an
	// effect there.
	if(PlayerDataManager::IsActivity(chapter)) PlayerDataManager::g_playerData().fistOpenActive.Set(chapter, 1);
	if(MapManager* const map = MapManager::Instance()) map->OpenAllBox();
	if(HomePagePanel* const home = UIMgr::GetUI<HomePagePanel>()) home->ShowButtons();
	const WorkerManager* const people = WorkerManager::Instance();
	if(people && !PlayerDataManager::IsHaveNewbie(false))
		for(const auto& [id, worker] : people->m_workerDic)
			if(worker) worker->OpenMoveInLive();
}

}

void BetweenGuides(int ended)
{
	constexpr int farewell = 13;
	WasteManager* const waste = WasteManager::Instance();
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(PlayerDataManager::IsActivity(chapter)) PlayerDataManager::g_playerData().FinishGuide(chapter, ended);
	// The record for an activity chapter is made above for whichever guide has ended, so it has to
	// stay ahead of this return, which lets only guide 13 through.
	if(ended != farewell || !waste) return;
	if(waste->heroWalk) waste->heroWalk->StartGoMove();
	if(waste->needWaste) waste->needWaste->GuideLeave();
}

void AfterGuide(int ended)
{
	constexpr int lastOfLine = 99;
	PlayerDataManager::GetCurChapter().EndLesson(ended);
	for(const auto& [guide, then] : ends)
		if(guide == ended) then();
	// The bound is inclusive and splits the numbers: 13 goes to EndFirstLine, while 1015 first
	// runs its entry in ends and then comes to OpenLand.
	ended <= lastOfLine ? EndFirstLine() : OpenLand(ended);
}

}
