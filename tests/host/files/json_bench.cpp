// Reading and writing a player's save, against the speed at which simdjson merely walks the same text.
#include "host/files/json.h"
#include <benchmark/benchmark.h>
#include <simdjson.h>

using namespace host;

namespace {

// One of three types that make up a save. Player() fills it with positional braces, so a member
// added in the middle shifts the values behind it, and a member also needs its name in the
// HOST_FIELDS list at the end.
struct Building
{
	int id = 0, level = 0;
	double stored = 0;
	bool open = false;
	int64_t readyAt = 0;
	vector<int> workers;
	void Fields(FieldList&);
};

struct Survivor
{
	int id = 0;
	string name;
	float health = 0, hunger = 0, mood = 0;
	int job = 0, building = 0;
	void Fields(FieldList&);
};

struct Save
{
	int version = 0;
	string player;
	vector<Building> buildings;
	vector<Survivor> survivors;
	OrderedMap<int, double> items;
	void Fields(FieldList&);
};

Save Player()
{
	Save save;
	save.player = "Lamplighter";
	for(int i = 0; i < 400; ++i)
		save.buildings.push_back({1000 + i, i % 30, i * 137.25, i % 3 == 0, 638448479980000000 + i, {i, i + 1, i + 2}});
	// Each survivor's building is 1000 + i % 400, an id that the loop above has given out:
	// survivor 401 lives in building 1001.
	for(int i = 0; i < 1200; ++i)
		save.survivors.push_back({i, "Survivor " + std::to_string(i), 100, i * .37f, .5f, i % 12, 1000 + i % 400});
	for(int i = 0; i < 500; ++i) save.items[7000 + i] = i * 1e4;
	return save;
}

// Goes down to each value but copies no string and asks a leaf only for its type. DoNotOptimize
// keeps the compiler from dropping these reads as unused.
void Walk(simdjson::dom::element value)
{
	if(value.is_object())
		for(const auto [key, member] : value.get_object())
		{
			benchmark::DoNotOptimize(key.data());
			Walk(member);
		}
	else if(value.is_array())
		for(const auto item : value.get_array()) Walk(item);
	else
		benchmark::DoNotOptimize(value.type());
}

void Count(benchmark::State& state, const string& text)
{
	state.SetBytesProcessed(int64_t(state.iterations() * text.size()));
}

void JsonWalk(benchmark::State& state)
{
	const string text = ToJson(Player());
	simdjson::dom::parser parser;
	// The parser stays outside the loop, so its buffers serve again. An element is valid only
	// until the next parse, and Walk is done with it by then.
	for(auto _ : state) Walk(parser.parse(text).value());
	Count(state, text);
}

void JsonRead(benchmark::State& state)
{
	const string text = ToJson(Player());
	for(auto _ : state)
	{
		// A new Save for each pass: building and freeing it is part of the measured time.
		Save save;
		if(!FromJson(text, save)) state.SkipWithError("not read");
	}
	Count(state, text);
}

void JsonWrite(benchmark::State& state)
{
	const Save save = Player();
	for(auto _ : state) benchmark::DoNotOptimize(ToJson(save));
	// Written once more after the timing, only to learn the length.
	Count(state, ToJson(save));
}

}

HOST_FIELDS(Building, id, level, stored, open, readyAt, workers)
HOST_FIELDS(Survivor, id, name, health, hunger, mood, job, building)
HOST_FIELDS(Save, version, player, buildings, survivors, items)

BENCHMARK(JsonWalk);
BENCHMARK(JsonRead);
BENCHMARK(JsonWrite);
