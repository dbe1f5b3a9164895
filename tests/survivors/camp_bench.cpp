// A full camp without drawing: what one frame costs. A frame of the game lasts 16.7 ms.
#include "game/game_scene_manager.h"
#include "host/host.h"
#include "host/log.h"
#include "host/scene.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "survivors/workers/worker_manager.h"
#include <benchmark/benchmark.h>
#include <chrono>
#include <filesystem>
#include <unistd.h>

using namespace TessaryGame;

namespace {

constexpr int people = 60;

struct Folder
{
	const string path = std::filesystem::temp_directory_path() / ("camp_bench_" + std::to_string(getpid()));
	~Folder() { std::filesystem::remove_all(path); }
	host::Options Options() const
	{
		host::Options options;
		options.dataFolder = path;
		options.seed = 1;
		return options;
	}
};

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

// The running game with a full camp on a morning of work.
struct FullHost
{
	const Folder folder;
	host::Host host{folder.Options()};

	FullHost()
	{
		host::ShowLog(false);
		host::LoadScene("Loading");
		host.RunUntil([] { return TessaryEngine::GameSceneManager::IsChapter(host::ActiveScene()); }, 10);
		PlayerDataManager::GetCurChapter().curNewbieID = -1;
		host.RunFor(1);
		Fill();
		ToWork();
	}

	void ToWork()
	{
		constexpr int JustBeforeWork = 2;
		TimeManager::Instance()->TextSetBehavior(JustBeforeWork);
		host.RunFor(45);
	}

	static double AtWork()
	{
		const auto isAtWork = [](const auto& one) { return one.second->GetState() == WorkerState::Work; };
		return double(std::ranges::count_if(WorkerManager::Instance()->m_workerDic, isAtWork));
	}
};

void FullCamp(benchmark::State& state)
{
	FullHost camp;
	for(auto _ : state)
	{
		camp.host.Frame();
		if(PeriodNow() == DayPeriod::Work) continue;
		state.PauseTiming();
		camp.ToWork();
		state.ResumeTiming();
	}
	state.counters["at work"] = camp.AtWork();
}
BENCHMARK(FullCamp)->Unit(benchmark::kMicrosecond);

// The longest frame of a minute and a bit, which has the first saves: what players feel as a jerk.
void LongestFrame(benchmark::State& state)
{
	FullHost camp;
	for(auto _ : state)
	{
		double longest = 0;
		for(int frame = 0; frame < 70 * 60; ++frame)
		{
			const auto begin = std::chrono::steady_clock::now();
			camp.host.Frame();
			const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
			longest = std::max(longest, taken.count());
		}
		state.SetIterationTime(longest);
	}
	state.counters["at work"] = camp.AtWork();
}
BENCHMARK(LongestFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

}
