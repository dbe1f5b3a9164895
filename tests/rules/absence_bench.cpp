// Two hours of a full camp, as they are settled when the player comes back. He waits for it while the bar loads.
#include "config/building_tables.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/offline_income.h"
#include "rules/time_data.h"
#include "tests/rules/camp.h"
#include <benchmark/benchmark.h>

using namespace TessaryGame;

static void TwoHoursAway(benchmark::State& state)
{
	Camp camp(int(state.range(0)));
	ChapterBase& chapter = camp.Chapter();
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		BuildSaveBase& build = camp.Build(row.ID);
		while(build.workLv < 50) build.UpGradeWork();
		for(const int item : row.ConsumeResources) PlayerDataManager::AddItemNum(item, 1e12);
	}
	while(chapter.AddNewPeople(1001)) {}
	chapter.AddAllPeople();
	chapter.radIsOpenMin = true;
	for(auto _ : state)
	{
		state.PauseTiming();
		PlayerDataManager::timeData().SaveChapterTime(PlayerDataManager::GetCurChapterID());
		camp.host.PassTime(7200);
		state.ResumeTiming();
		benchmark::DoNotOptimize(PayAbsence());
	}
	state.counters["people"] = chapter.toolPeople;
}
BENCHMARK(TwoHoursAway)->Arg(5)->Arg(1002)->Arg(1003)->Unit(benchmark::kMillisecond);
