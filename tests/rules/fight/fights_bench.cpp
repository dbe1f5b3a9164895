// How dear fights are, and the level that heroes need along the road: for who changes the tables.
#include "tests/rules/fight/fights.h"
#include <benchmark/benchmark.h>

using namespace TessaryGame;

namespace {

// Five heroes against as many Murks as that, all with their big skills. A frame of the game lasts 16.7 ms.
void FiveAgainst(benchmark::State& state)
{
	const Fights fights;
	StageFight fight(Fights::FightOf(1006), fights.places);
	const auto immortal = [](BaseAnimal& one) { one.info->HP = one.info->maxHP = int64_t(1) << 60; };
	for(int i = 0; fight.field.monsters.Count() < state.range(0); ++i)
	{
		const auto info = std::make_shared<MonsterInfo>();
		info->InitCheckPointMonster(2001 + i % 6, 1030, 0);
		fight.field.Add(std::make_unique<Animal>(AnimalType::monster, info)).position = {i % 6 - 4.f, 0, i / 6.f};
	}
	Fights::Begin(fight, Fights::Heroes({1007, 1002, 1012, 1001, 1016}, 30, 3));
	fight.field.heroes.Each(immortal);
	fight.field.monsters.Each(immortal);
	struct Counter : FightWatcher
	{
		int blows = 0, effects = 0;
		void WasHit(const BaseAnimal&, const HitInfo&) override { ++blows; }
		void WasPlaced(const FightEffect&) override { ++effects; }
	} counter;
	fight.field.watcher = &counter;
	for(auto _ : state) fight.Step(1 / 60.f);
	const double seconds = double(state.iterations()) / 60;
	state.counters["fighters"] = fight.field.heroes.Count() + fight.field.monsters.Count();
	state.counters["blows a second"] = counter.blows / seconds;
	state.counters["effects a second"] = counter.effects / seconds;
}
BENCHMARK(FiveAgainst)->Arg(30)->Arg(200)->Unit(benchmark::kMicrosecond)->Iterations(20000);

void NeededLevel(benchmark::State& state)
{
	const Fights fights;
	int level = 0;
	for(auto _ : state) level = fights.NeededLevel(1000 + int(state.range(0)), {1007, 1002, 1003, 1001, 1004});
	state.counters["level"] = level;
}
BENCHMARK(NeededLevel)->Iterations(1)->Unit(benchmark::kMillisecond)->DenseRange(1, 20)->DenseRange(30, 500, 10);

}
