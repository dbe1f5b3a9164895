// The Parcel Yard at its fullest, without drawing: what one frame costs. A frame of the game lasts 16.7 ms.
#include "config/building_tables.h"
#include "game/game_scene_manager.h"
#include "host/basics/log.h"
#include "host/host.h"
#include "host/objects/scene.h"
#include "map/buildings/build_manager.h"
#include "modes/logistic/event_scene.h"
#include "rules/camp/chapter_base.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "start/consent_data.h"
#include "survivors/workers/worker_manager.h"
#include <benchmark/benchmark.h>
#include <filesystem>
#include <unistd.h>

using namespace TessaryGame;

namespace {

constexpr int people = 50;

// Brings the yard to its limit by way of the game's own managers. Buildings come first, then their
// places, then the people to fill them, and last the trucks.
void Fill()
{
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	BuildManager& builds = *BuildManager::Instance();
	WorkerManager& workers = *WorkerManager::Instance();
	for(int item = 101; item <= 107; ++item) PlayerDataManager::AddItemNum(item, 1e15);
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		// Some buildings may stand there from the start; only the others are created and finished.
		if(!chapter.IsHaveBuild(row.ID))
		{
			builds.CreateNewBuild(row.ID);
			builds.BuildUpGradeSpeed(row.ID, 0);
		}
		BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(row.ID);
		if(row.IsWork != 1 && row.BuildType != 2) continue;
		// The three lists belong together place by place and need the same length, here 50 / 5 =
		// 10.
		for(auto* const list : {&build.workHaveTimeList, &build.workNeedTimeList}) list->resize(people / 5);
		build.workPeopleList.resize(people / 5);
	}
	while(chapter.toolPeople < people) workers.AddNewSurvivor(0);
	// Deals the people out in turn over buildings 8 to 14. With 50 free ones each gets 7 and
	// building 8 one more, within the 10 places. It ends only when nobody is free, so there must
	// be places for all.
	for(int building = 8; workers.GetFreeWorkerNum() > 0; building = building == 14 ? 8 : building + 1)
		workers.AddWorkerToBuild(building, workers.GetOneFreeWorkerId());
	// The reference matters: the levels are written into the save itself.
	for(int& door : Storehouse::GetStoreBuildData()->storeLvList) door = 5;
	PlayerDataManager::AddItemNum(7005, 5e18);
	// Adds trucks until the yard takes no more.
	while(EventSceneManager::Instance()->AddNewCar()) {}
}

void FullYard(benchmark::State& state)
{
	host::Options options;
	// The process number keeps two runs at the same time out of each other's folder.
	options.dataFolder = std::filesystem::temp_directory_path() / ("yard_bench_" + std::to_string(getpid()));
	// The same seed for each run keeps the figures comparable.
	options.seed = 1;
	{
		// The inner block ends the host before its data folder is removed.
		host::Host host(options);
		const auto isIn = [](const char* scene) { return [=] { return host::ActiveScene() == scene; }; };
		host::ShowLog(false);
		HasGuides() = false;
		NoskSDKData::Accept();
		host::LoadScene("Loading");
		host.RunUntil(isIn("Capter_1"), 10);
		GameSceneManager::Instance()->JumpToChapter(1002);
		host.RunUntil(isIn("Capter_1002"), 10);
		host.RunFor(1);
		Fill();
		// A minute for people and trucks to get going, outside the measured loop.
		host.RunFor(60);
		for(auto _ : state) host.Frame();
		const auto isAtWork = [](const auto& one) { return one.second->GetState() == WorkerState::Work; };
		// The counters show how full the yard was; a fast frame in an empty one says nothing.
		state.counters["trucks"] = double(EventSceneManager::Instance()->carList.size());
		state.counters["people"] = double(WorkerManager::Instance()->m_workerDic.Size());
		state.counters["at work"] = double(std::ranges::count_if(WorkerManager::Instance()->m_workerDic, isAtWork));
	}
	std::filesystem::remove_all(options.dataFolder);
}
BENCHMARK(FullYard)->Unit(benchmark::kMicrosecond);

}
