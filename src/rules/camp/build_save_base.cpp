/*
 * Keeps the record of one building: construction, level-ups, the people in its places and their
 * work cycles. Init either opens a finished building or starts the construction timer, which ends
 * in BuildComplete; level-ups run from StartUpGradeLv to UpGradeLvEnd on the same buildingTime.
 * Both ends report through LevelDone. The three lists for places run in parallel and change size
 * only together, in GetWorkList, because HasPlace checks just the first of them. Limits and prices
 * are not checked here.
 */
#include "rules/camp/build_save_base.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/events/seven_days.h"
#include "rules/events/war_order.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_FIELDS(BuildSaveBase, buildID, buildLv, buildingTime, workLv, designLv, isOpened, isUpIng, isBuildOk,
    workPeopleList, workHaveTimeList, workNeedTimeList, isOpenMustWork, artifactLv, storeLvList, storeOpenList, carNum)

void BuildSaveBase::Init(int id, bool BuildOK)
{
	buildID = id;
	// Has to be set before WholeTime is called below, which picks the construction time or the
	// level-up time by it.
	isBuildOk = isOpened = BuildOK;
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(id);
	if(BuildOK)
		GetWorkList();
	else
		buildingTime = TimeHelp::GetNowTime().AddSeconds(WholeTime());
	if(!row) return;
	const int chapter = PlayerDataManager::GetCurChapterID();
	const storehouse_Data* const store = storehouse_Manage::GetDataByID(chapter);
	// The lines are made only while the list is empty, so a repeated Init cannot add them twice. A
	// line without a lock starts at level 1, the others at 0. Both lists grow in step, since they
	// share an index.
	if(row->BuildType == B_event2_StoreHouse && store && storeLvList.empty())
		for(const double lock : store->TransportLock)
		{
			storeLvList.push_back(lock <= 0 ? 1 : 0);
			storeOpenList.push_back(true);
		}
	if(PlayerDataManager::IsActivity(chapter) && row->EmergencyWork == 1) isOpenMustWork = true;
}

void BuildSaveBase::GetWorkList(bool)
{
	const auto* const row = BuildWorkUpgradeChapter_Manage::GetDataByID(buildID * 1000 + workLv);
	if(!row) return;
	// A dormitory has two beds for each unit of area: an area of 3 gives 6 places.
	const size_t given = row->WorkAreaNum * (PlayerDataManager::GetBuildType(buildID) == B_Live ? 2 : 1);
	const size_t places = std::max(given, workPeopleList.size()); // nobody loses his place
	workPeopleList.resize(places);
	// New places are filled with 0, which means nobody there, no time left and no cycle length.
	workHaveTimeList.resize(places);
	workNeedTimeList.resize(places);
}

// --- Construction and levels --------------------------------------------------------

// Tasks count every building that was finished or has risen.
void BuildSaveBase::LevelDone()
{
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::BuildUp, buildID, buildLv);
	if(auto& season = PlayerDataManager::warOrderData().vidudodIdadeWarOrderTaskData) season->UpdateBuild();
}

void BuildSaveBase::BuildComplete()
{
	// A building is finished once; a second call would report it to the tasks and the log again.
	if(isBuildOk) return;
	isBuildOk = true;
	LevelDone();
	// A building under construction got no places from Init, so they are made here.
	GetWorkList();
	NoskLogManager::Instance().LogBuild(buildID);
}

// While a level-up is pending the time belongs to the present level, so it has to be asked before
// buildLv rises. Without a row it is 0, and the timer ends at once.
double BuildSaveBase::WholeTime() const
{
	const BuildChapter_Data* const site = BuildChapter_Manage::GetDataByID(buildID);
	const BuildLevelChapter_Data* const level = BuildLevelChapter_Manage::GetDataByID(buildID * 1000 + buildLv);
	return !isBuildOk ? site ? site->UnlockTime : 0 : level ? level->UpgradeTime : 0;
}

// Starting again while a level-up runs would set the timer back to its full length.
void BuildSaveBase::StartUpGradeLv()
{
	isUpIng = true;
	buildingTime = TimeHelp::GetNowTime().AddSeconds(WholeTime());
	isOpened = false;
}

void BuildSaveBase::UpGradeLvEnd(int addLv)
{
	if(!isUpIng) return;
	// Cleared before anything is reported, so that a further call adds no second level.
	isUpIng = false;
	buildLv += addLv;
	if(buildID == Lampwagon)
	{
		// Each row of Radarcar stands for a level, so their number is the highest level there is.
		if(buildLv >= int(Radarcar_Manage::DataArray().size())) PlayerDataManager::GetCurChapter().radMaxLv = true;
		PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::UpBuild, buildLv);
	}
	LevelDone();
}

// Moves the end of the timer closer by a fixed number of minutes. If that end is now in the past,
// the work is finished here and does not wait for somebody to look at the timer.
void BuildSaveBase::UpGradeSpeedUp(int refreshType)
{
	const bool isConstruction = refreshType == 1;
	if(isConstruction ? isBuildOk : !isUpIng) return;
	buildingTime = buildingTime.AddMinutes(-AppConst::BuildingScroll);
	if(!IsTimeOver()) return;
	if(isConstruction)
		BuildComplete();
	else
		UpGradeLvEnd(1);
}

void BuildSaveBase::UpGradeWork()
{
	++workLv;
	// Follows the increase, because the number of places is read for the new work level.
	GetWorkList();
}

void BuildSaveBase::UpGradeDesign() { ++designLv; }

// --- People -------------------------------------------------------------------------

void BuildSaveBase::AddWorker(int workerId, int index, bool noWork)
{
	// A place that does not exist is ignored, but one that is taken is overwritten. Whoever had it
	// keeps his own record unchanged, so he should leave through SubWorker first.
	if(!HasPlace(index)) return;
	workPeopleList[index] = workerId;
	WorkerSaveBase* const worker = noWork ? nullptr : PlayerDataManager::GetWorkerDataByID(workerId);
	if(worker) worker->WorkerToBuild(buildID, index);
}

void BuildSaveBase::SubWorker(int workId, bool noWork)
{
	const auto place = std::ranges::find(workPeopleList, workId);
	if(place == workPeopleList.end())
	{
		Log(Level::Error,
		    "数据错误，建筑" + std::to_string(buildID) + "里没有id为" + std::to_string(workId) + "的工人");
		return;
	}
	*place = 0;
	WorkerSaveBase* const worker = noWork ? nullptr : PlayerDataManager::GetWorkerDataByID(workId);
	// Building 0 and place -1 mean that he belongs nowhere.
	if(worker) worker->WorkerToBuild(0, -1);
}

vector<const WorkerSaveBase*> BuildSaveBase::Workers() const
{
	vector<const WorkerSaveBase*> well;
	// Free places are skipped, and so are ids without a record.
	for(const int id : workPeopleList)
		if(const WorkerSaveBase* const worker = id > 0 ? PlayerDataManager::GetWorkerDataByID(id) : nullptr)
			if(worker->IsWell()) well.push_back(worker);
	return well;
}

int BuildSaveBase::GetWorkPeopleNum(bool noSick) const
{
	// The plain count includes the sick, who still occupy their places.
	return noSick ? int(Workers().size())
	              : int(std::ranges::count_if(workPeopleList, [](int worker) { return worker > 0; }));
}

bool BuildSaveBase::IsFree(int index) const
{
	return HasPlace(index) && workPeopleList[index] < 1 && !GlobeFunction::WorkplaceIsLocked(buildID, index);
}

int BuildSaveBase::GetUnlockWorkerNum() const
{
	int open = 0;
	// Counts open places whether or not somebody has them; BuildHaveWorkFree compares this with
	// the number of people.
	for(int i = 0; i < int(workPeopleList.size()); ++i) open += !GlobeFunction::WorkplaceIsLocked(buildID, i);
	return open;
}

// --- Work cycles --------------------------------------------------------------------

void BuildSaveBase::SetWorkNeedTime(int index, double needTime)
{
	// The time left starts at the full length, so the progress of the new cycle is 0.
	if(HasPlace(index)) workNeedTimeList[index] = workHaveTimeList[index] = needTime;
}

void BuildSaveBase::SetWorkHaveTime(int index, double haveTime)
{
	if(HasPlace(index)) workHaveTimeList[index] = std::max(haveTime, 0.);
}

double BuildSaveBase::GetWorkHaveTime(int index) const { return HasPlace(index) ? workHaveTimeList[index] : 0; }

double BuildSaveBase::GetWorkPro(int index) const
{
	const double length = HasPlace(index) ? workNeedTimeList[index] : 0;
	// With a length of 80 seconds and 20 left, 0.75 is done. A place that never had a cycle has
	// length 0 and must not be divided by.
	return length > 0 ? (length - workHaveTimeList[index]) / length : 0;
}

// Only the time left is cleared. The lengths stay, so GetWorkPro reports 1 for a place that had a
// cycle.
void BuildSaveBase::ResetAllWorkTime() { std::ranges::fill(workHaveTimeList, 0.); }

// --- Storehouse ---------------------------------------------------------------------

void BuildSaveBase::UpGradeStore(int index)
{
	// The first raise takes a locked line from 0 to 1 and so opens it.
	if(index >= 0 && index < int(storeLvList.size())) ++storeLvList[index];
}

void BuildSaveBase::SetStoreIsSell(int index, bool isOpne)
{
	if(index >= 0 && index < int(storeOpenList.size())) storeOpenList[index] = isOpne;
}

}
