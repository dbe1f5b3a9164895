// Loading the game's own tables, against what simdjson needs to parse the same texts.
#include "config/local_json_data_loader.h"
#include "config/table_list.h"
#include "host/host.h"
#include <benchmark/benchmark.h>
#include <filesystem>
#include <fstream>
#include <simdjson.h>
#include <sstream>

using namespace TessaryGame;

namespace {

using Texts = std::map<string, string>;

// Finds the tables beside the running program through /proc, which exists on Linux, so the working
// directory does not matter. A file that cannot be opened is left out of the map.
Texts Read(int chapter)
{
	const std::filesystem::path folder =
	    std::filesystem::read_symlink("/proc/self/exe").parent_path() / "generated/json/tables";
	Texts texts;
	for(const TableText& table : TablesInLoadOrder())
	{
		// A table per chapter carries the number in its name, as Task_5 for chapter 5.
		const string name = table.perId ? table.name + ("_" + std::to_string(chapter)) : table.name;
		if(std::ifstream file(folder / (name + ".json")); file)
			texts[name] = (std::stringstream() << file.rdbuf()).str();
	}
	return texts;
}

void ParseOnly(benchmark::State& state)
{
	const Texts texts = Read(int(state.range(0)));
	// Made once outside the loop, so that its buffers are reused and their allocation is not
	// measured each time.
	simdjson::dom::parser parser;
	for(auto _ : state)
		for(const auto& [name, text] : texts) benchmark::DoNotOptimize(parser.parse(text).error());
}

void LoadTables(benchmark::State& state)
{
	const host::Host host;
	const Texts texts = Read(int(state.range(0)));
	for(auto _ : state)
		LocalJsonDataLoader::Load(int(state.range(0)), [&](const string& name) -> std::optional<string> {
			// The optional holds a copy of the text, so copying counts towards the measured time,
			// while reading the files does not.
			const auto found = texts.find(name);
			return found == texts.end() ? std::nullopt : std::optional(found->second);
		});
}

}

BENCHMARK(ParseOnly)->Arg(1)->Arg(5)->Unit(benchmark::kMillisecond);
BENCHMARK(LoadTables)->Arg(1)->Arg(5)->Unit(benchmark::kMillisecond);
