// A full camp without drawing: what one frame costs. A frame of the game lasts 16.7 ms.
#include "game/game_scene_manager.h"
#include "host/host.h"
#include "host/log.h"
#include "host/scene.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"
#include <benchmark/benchmark.h>
#include <filesystem>
#include <unistd.h>

using namespace TessaryGame;

namespace {

constexpr int people = 60;

host::Options Quiet()
{
	host::Options options;
	options.dataFolder = std::filesystem::temp_directory_path() / ("camp_bench_" + std::to_string(getpid()));
	options.seed = 1;
	return options;
}

// All buildings stand and there are more workplaces than the tables give, so that everybody has one.
void Fill()
{
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	BuildManager& builds = *BuildManager::Instance();
	WorkerManager& workers = *WorkerManager::Instance();
	for(const int item : {1, 2, 11, 12, 13, 15, 16, 18, 20}) PlayerDataManager::AddItemNum(item, 1e12);
	for(int building = 2; building <= 9; ++building)
	{
		builds.CreateNewBuild(building);
		builds.BuildUpGradeSpeed(building, 0);
		BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(building);
		for(auto* const list : {&build.workHaveTimeList, &build.workNeedTimeList}) list->resize(people / 2);
		build.workPeopleList.resize(people / 2);
	}
	while(chapter.toolPeople < people) workers.AddNewSurvivor(0);
	constexpr int workshops[]{4, 5, 7, 9}; // cooks and farmers often wait
	for(size_t i = 0; workers.GetFreeWorkerNum() > 0; ++i)
		workers.AddWorkerToBuild(workshops[i % std::size(workshops)], workers.GetOneFreeWorkerId());
}

void FullCamp(benchmark::State& state)
{
	const host::Options options = Quiet();
	{
		host::Host host(options);
		host::ShowLog(false);
		host::LoadScene("Loading");
		host.RunUntil([] { return TessaryEngine::GameSceneManager::IsChapter(host::ActiveScene()); }, 10);
		host.RunFor(1);
		Fill();
		host.RunFor(20);
		for(auto _ : state) host.Frame();
		const auto isAtWork = [](const auto& one) { return one.second->GetState() == WorkerState::Work; };
		state.counters["at work"] = double(std::ranges::count_if(WorkerManager::Instance()->m_workerDic, isAtWork));
	}
	std::filesystem::remove_all(options.dataFolder);
}
BENCHMARK(FullCamp)->Unit(benchmark::kMicrosecond);

}
