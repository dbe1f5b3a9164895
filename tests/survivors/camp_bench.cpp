// A full camp without drawing: what one frame costs. A frame of the game lasts 16.7 ms.
#include "config/app_const.h"
#include "config/building_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "host/basics/log.h"
#include "host/drawing/gl.h"
#include "host/host.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "start/consent_data.h"
#include "survivors/workers/worker_manager.h"
#include <benchmark/benchmark.h>
#include <chrono>
#include <filesystem>
#include <unistd.h>

using namespace TessaryGame;

namespace {

constexpr int people = 60;

// A data folder for this process alone, removed with all it holds when the object goes.
struct Folder
{
	const string path = std::filesystem::temp_directory_path() / ("camp_bench_" + std::to_string(getpid()));
	~Folder() { std::filesystem::remove_all(path); }
	host::Options Options(bool drawing) const
	{
		host::Options options;
		options.drawing = drawing;
		options.dataFolder = path;
		// A fixed seed, so that runs can be compared.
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
	// Each of the eight buildings has to exist before its saved data can be widened.
	for(int building = 2; building <= 9; ++building)
	{
		builds.CreateNewBuild(building);
		builds.BuildUpGradeSpeed(building, 0);
		BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(building);
		// The two lists of times and the list of people get the same length, 30, so that each
		// place has an entry in all three.
		for(auto* const list : {&build.workHaveTimeList, &build.workNeedTimeList}) list->resize(people / 2);
		build.workPeopleList.resize(people / 2);
	}
	while(chapter.toolPeople < people) workers.AddNewSurvivor(0);
	constexpr int workshops[]{4, 5, 7, 9}; // cooks and farmers often wait
	// The loop ends only when nobody is free, so the places have to suffice: four workshops with
	// 30 each hold 120, twice the 60 people. Taking turns puts about 15 into each.
	for(size_t i = 0; workers.GetFreeWorkerNum() > 0; ++i)
		workers.AddWorkerToBuild(workshops[i % std::size(workshops)], workers.GetOneFreeWorkerId());
}

// The running game with a full camp on a morning of work.
struct FullHost
{
	// Declared before the host and so destroyed after it: the folder goes only when the host no
	// longer uses it.
	const Folder folder;
	host::Host host;

	explicit FullHost(bool drawing = false) : host(folder.Options(drawing))
	{
		host::ShowLog(false);
		NoskSDKData::Accept();
		host::LoadScene("Loading");
		// Goes on as soon as a chapter is the active scene, since Fill needs a current chapter.
		host.RunUntil([] { return TessaryEngine::GameSceneManager::IsChapter(host::ActiveScene()); }, 10);
		PlayerDataManager::GetCurChapter().curNewbieID = -1;
		host.RunFor(1);
		// People get their workplaces before the working hours begin, so that ToWork sends them
		// there.
		Fill();
		ToWork();
	}

	void ToWork()
	{
		constexpr int JustBeforeWork = 2;
		// The argument is a DayPeriod as a number; Picture passes Sleep in the same way.
		TimeManager::Instance()->TextSetBehavior(JustBeforeWork);
		// Time for the period to change and for people to reach their places.
		host.RunFor(45);
	}

	static double AtWork()
	{
		const auto isAtWork = [](const auto& one) { return one.second->GetState() == WorkerState::Work; };
		// Shows next to the time how busy the camp was: a frame with idle people says little about
		// a full camp.
		return double(std::ranges::count_if(WorkerManager::Instance()->m_workerDic, isAtWork));
	}
};

// Frames of working hours only.
void Measure(benchmark::State& state, FullHost& camp)
{
	for(auto _ : state)
	{
		// The frame in which work ends is still timed. The way to the next working hours, 45
		// seconds of play, falls into the pause.
		camp.host.Frame();
		if(PeriodNow() == DayPeriod::Work) continue;
		state.PauseTiming();
		camp.ToWork();
		state.ResumeTiming();
	}
	state.counters["at work"] = camp.AtWork();
}

void FullCamp(benchmark::State& state)
{
	// Built before the loop, so loading and filling aren't timed.
	FullHost camp;
	Measure(state, camp);
}
BENCHMARK(FullCamp)->Unit(benchmark::kMicrosecond);

// The last place of the story with all that its tables allow: 21 buildings and 32 people.
struct LastPlace : FullHost
{
	// The base class has already loaded and filled the chapter where the game starts. From there
	// it goes on to the last one.
	explicit LastPlace(bool drawing = false) : FullHost(drawing)
	{
		PlayerDataManager::g_playerData().maxChapterID = AppConst::MaxChapter;
		// The chapter has to be in the save before the next line reaches for its entry and before
		// the jump.
		PlayerDataManager::chapterSaveData().AddChapter(AppConst::MaxChapter);
		PlayerDataManager::chapterSaveData().chapterDic[AppConst::MaxChapter].curNewbieID = -1;
		TessaryEngine::GameSceneManager::Instance()->JumpToChapter(AppConst::MaxChapter);
		// The name has to match the scene letter for letter, in this spelling.
		host.RunUntil([] { return host::ActiveScene() == "Capter_5"; }, 10);
		host.RunFor(1);
		// The current chapter is asked for only now, after the jump. Before it this would be the
		// chapter that is being left.
		Settle(PlayerDataManager::GetCurChapter());
		ToWork();
	}

private:
	static void Settle(ChapterBase& chapter)
	{
		constexpr int residents = 32;
		constexpr size_t places = 8;
		BuildManager& builds = *BuildManager::Instance();
		WorkerManager& workers = *WorkerManager::Instance();
		for(const BuildChapter_Data& building : BuildChapter_Manage::DataArray())
		{
			// The chapter may come with some buildings, so only those it lacks are created.
			if(!chapter.IsHaveBuild(building.ID)) builds.CreateNewBuild(building.ID);
			builds.BuildUpGradeSpeed(building.ID, 0);
			for(const int item : building.ConsumeResources) PlayerDataManager::AddItemNum(item, 1e12);
			BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(building.ID);
			for(auto* const list : {&build.workHaveTimeList, &build.workNeedTimeList}) list->resize(places);
			build.workPeopleList.resize(places);
		}
		// Counts on from those who already live there: with 5 people at the start, 27 are added.
		for(int person = chapter.toolPeople; person < residents; ++person) workers.AddNewSurvivor(0);
		for(const BuildChapter_Data& building : BuildChapter_Manage::DataArray())
			if(building.IsWork && workers.GetFreeWorkerNum() > 0)
				for(int i = 0; i < 2; ++i) workers.AddWorkerToBuild(building.ID, workers.GetOneFreeWorkerId());
	}
};

void LastCamp(benchmark::State& state)
{
	LastPlace camp;
	Measure(state, camp);
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	state.counters["people"] = chapter.toolPeople;
	state.counters["buildings"] = double(chapter.buildDic.Size());
}
BENCHMARK(LastCamp)->Unit(benchmark::kMicrosecond);

// What a picture of it costs all cores together when software draws, which stands for the shading on a phone's chip.
// With GAME_PICTURES the picture is kept.
enum Hour
{
	// The number of the hour ends up in the name of the picture, so the order matters: Day is 0,
	// Night 1, Cloud 2.
	Day,
	Night,
	Cloud
};
void Picture(benchmark::State& state, Hour hour)
{
	LastPlace camp(true);
	if(hour == Cloud) PlayerDataManager::GetCurChapter().poisonCloud = true;
	// The cloud is drawn at night too, so Cloud differs from Night only by the cloud itself.
	if(hour != Day) TimeManager::Instance()->TextSetBehavior(int(DayPeriod::Sleep));
	// The evening needs longer until everything has changed over; by day a second is enough.
	camp.host.RunFor(hour == Day ? 1 : 75);
	TessaryEngine::UIMgr::HideAllUI(false);
	// One picture outside the timing, so that work done only for the first one isn't measured.
	host::Draw();
	for(auto _ : state)
	{
		host::DrawWorld();
		// Waits until everything is really drawn. Without it the loop could time no more than the
		// handing over of commands.
		glFinish();
	}
	state.counters["calls"] = host::LastPicture().calls;
	// Without the variable getenv gives null and nothing is written. Otherwise Night, for example,
	// becomes camp1.png in that folder.
	if(const char* const album = std::getenv("GAME_PICTURES"))
		camp.host.SavePicture(album + ("/camp" + std::to_string(hour) + ".png"));
}
// By default the library counts the processor time of the main thread only, which would miss what
// other threads draw.
BENCHMARK_CAPTURE(Picture, Day, Day)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(Picture, Night, Night)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(Picture, Cloud, Cloud)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

// The longest frame of a minute and a bit, which has the first saves: what players feel as a jerk.
void LongestFrame(benchmark::State& state)
{
	FullHost camp;
	for(auto _ : state)
	{
		double longest = 0;
		// 4200 frames, 70 seconds at 60 frames a second. Unlike in Measure, hours without work
		// count too.
		for(int frame = 0; frame < 70 * 60; ++frame)
		{
			const auto begin = std::chrono::steady_clock::now();
			camp.host.Frame();
			const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
			longest = std::max(longest, taken.count());
		}
		// Reports the worst frame instead of the sum of all 4200.
		state.SetIterationTime(longest);
	}
	state.counters["at work"] = camp.AtWork();
}
// UseManualTime makes the library take the time set above. Since that is only one frame's worth,
// it would repeat the 70 seconds many times to gather enough, hence the single iteration.
BENCHMARK(LongestFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

}
