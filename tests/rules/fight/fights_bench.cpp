// How dear fights are, and the level that heroes need along the road: for who changes the tables.
#include "config/fight_const.h"
#include "tests/rules/fight/fights.h"
#include <benchmark/benchmark.h>
#include <fstream>
#include <iomanip>

using namespace TessaryGame;

namespace {

// Five heroes against as many Murks as that, all with their big skills. A frame of the game lasts 16.7 ms.
void FiveAgainst(benchmark::State& state)
{
	const Fights fights;
	StageFight fight(Fights::FightOf(1006), fights.places.front());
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

// Whether a team of some level beats the Murks of a stage when they are so many times as strong as their rows say.
bool Beats(const Fights& fights, int id, const Fights::Team& team, double strength)
{
	const auto fight = fights.Enter(id, team);
	const double factor = strength / CheckPointMonsterInfo_Manage::GetDataByID(id)->MonsterModulus;
	fight->field.monsters.Each([factor](BaseAnimal& one) {
		BaseAnimalInfo& info = *one.info;
		for(int64_t* const value : {&info.attack, &info.defense, &info.HP, &info.maxHP})
			*value = int64_t(double(*value) * factor);
	});
	while(fight->result == FightResult::none && fight->field.now < 240) fight->Step(1 / 60.f);
	return fight->result == FightResult::won;
}

// Writes the file from which the tables take how strong the Murks of each stage may be.
void StageEase(benchmark::State& state)
{
	constexpr double usual = 8; // suits this level
	constexpr int level = 45, star = 4, eachPage = 20;
	const Fights fights;
	for(auto _ : state)
	{
		std::ofstream file("tools/tables/stage_ease.json");
		file << std::fixed << std::setprecision(2) << "[\n[";
		for(int id = 1001; id <= AppConst::MaxFightLevel; ++id)
		{
			double sum = 0;
			for(const auto& heroes : Fights::teams)
			{
				double low = std::log(0.1), high = std::log(12);
				for(int step = 0; step < 7; ++step)
				{
					const double middle = (low + high) / 2;
					const bool wins = Beats(fights, id, Fights::Heroes(heroes, level, star), usual * std::exp(middle));
					(wins ? low : high) = middle;
				}
				sum += (low + high) / 2;
			}
			file << std::exp(sum / double(Fights::teams.size()));
			file << (id == AppConst::MaxFightLevel ? "]\n]\n" : id % eachPage ? ", " : "],\n[");
		}
	}
}
BENCHMARK(StageEase)->Iterations(1)->Unit(benchmark::kSecond);

void NeededLevel(benchmark::State& state)
{
	const Fights fights;
	int level = 0;
	for(auto _ : state) level = fights.NeededLevel(1000 + int(state.range(0)), {1007, 1002, 1003, 1001, 1004});
	state.counters["level"] = level;
}
BENCHMARK(NeededLevel)->Iterations(1)->Unit(benchmark::kMillisecond)->DenseRange(1, 20)->DenseRange(30, 500, 10);

}
