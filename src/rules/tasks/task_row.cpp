/*
 * Works out how far a task has come, as a number to be held against its target. A table pairs some
 * task types with functions that read the current chapter or the player's data, and TaskValue
 * looks a row's type up there. A type without an entry gets back the count that the caller passed
 * in. Nothing is stored here, so a value that is read can also fall again; keeping a task complete
 * is the caller's part.
 */
#include "rules/tasks/task_row.h"
#include "rules/camp/chapter_base.h"
#include "rules/godguns/save_data.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

double BuildingLevel(const ChapterBase& camp, const TaskRow& task)
{
	// Find's result is dereferenced below, so a building that does not stand has to leave here
	// with 0.
	if(!camp.IsHaveBuild(task.building)) return 0;
	const BuildSaveBase& build = *camp.buildDic.Find(task.building);
	const int levels[]{build.buildLv, build.workLv, build.designLv};
	// A track outside 0 to 2 gives 0 and does not read past the array. With buildLv 4, workLv 2
	// and designLv 1, track 1 gives 2.
	return task.track >= 0 && task.track < int(std::size(levels)) ? levels[task.track] : 0;
}

double Workers(const ChapterBase& camp, const TaskRow& task)
{
	return camp.IsHaveBuild(task.building) ? camp.buildDic.Find(task.building)->GetWorkPeopleNum(false) : 0;
}

double HeroLevel(const ChapterBase&, const TaskRow& task)
{
	return GlobeFunction::GetActiveAndMainHeroLevel(task.hero);
}

// What can be read from the camp and from the player at any time. All other types are counted while they happen.
const struct
{
	ChapterTaskType type;
	double (*value)(const ChapterBase&, const TaskRow&);
} readable[]{
    {ChapterTaskType::UpBuild, BuildingLevel},
    {ChapterTaskType::Build,
        [](const ChapterBase& camp, const TaskRow& task) -> double { return camp.IsHaveBuild(task.building); }},
    {ChapterTaskType::SurvivorLive, [](const ChapterBase& camp, const TaskRow&) -> double { return camp.toolPeople; }},
    {ChapterTaskType::SurvivorEat, [](const ChapterBase& camp, const TaskRow&) -> double { return camp.eatFoodNum; }},
    {ChapterTaskType::SurvivorWork, Workers},
    {ChapterTaskType::upHeroLv, HeroLevel},
    {ChapterTaskType::rescueHero,
        [](const ChapterBase& camp, const TaskRow& task) -> double { return camp.WasteIsCleared(task.piece); }},
    {ChapterTaskType::repairBuild,
        [](const ChapterBase& camp, const TaskRow& task) -> double { return camp.WasteIsRepaired(task.building, -1); }},
    {ChapterTaskType::buildYunshuNum,
        [](const ChapterBase&, const TaskRow& task) -> double { return Storehouse::StoreIsLock(task.door); }},
    {ChapterTaskType::watchTv,
        [](const ChapterBase&, const TaskRow&) -> double { return PlayerDataManager::g_playerData().getWatchNum(); }},
    {ChapterTaskType::levelUpWeapon,
        [](const ChapterBase&, const TaskRow& task) -> double {
	        return PlayerDataManager::godGunsSaveData().GetWeaponLevelById(task.weapon);
        }},
};

}

double TaskValue(const TaskRow& task, double counted)
{
	// For a type in the table the counted amount is ignored, so an entry added there makes the
	// saved counts of that type meaningless. Entries that answer yes or no give 1 or 0, which fits
	// a target of 1.
	for(const auto& [type, value] : readable)
		if(type == task.type) return value(PlayerDataManager::GetCurChapter(), task);
	return counted;
}

}
