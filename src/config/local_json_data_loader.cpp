/*
 * Fetches the text of each table from an asset bundle or an authoring folder, parses the texts in
 * parallel and puts the rows in place. Load collects the texts, parses them all, then applies the
 * results in load order. LoadTables picks the source and, after a good load, rebuilds the lookups
 * and calls the hooks of the areas.
 */
#include "config/local_json_data_loader.h"
#include "config/json_manager.h"
#include "config/table_list.h"
#include "engine/area.h"
#include "engine/assets/asset_manager.h"
#include "engine/game_manager.h"
#include "engine/saves/game_path.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/files/background.h"
#include <atomic>

namespace TessaryGame {

namespace {

// One table on its way from text to rows. A worker writes only the error and change of a reading
// that it has drawn itself, which keeps the workers apart.
struct Reading
{
	const TableText* table;
	string name, text;
	string error = {};
	host::Action change = {}; // sets the table's rows; none when the text is at fault
};

// Whoever starts the game waits for this, so the tables are shared out among some cores, the longest first.
void ParseAll(vector<Reading>& readings)
{
	// Pointers are sorted instead of the readings, which stay in load order for Load to apply.
	vector<Reading*> order;
	for(Reading& reading : readings) order.push_back(&reading);
	std::ranges::sort(order, std::greater{}, [](const Reading* reading) { return reading->text.size(); });
	// Workers draw their next index from this counter, so each reading is parsed once and a quick
	// worker simply takes more.
	std::atomic<size_t> next = 0;
	host::Background::Share([&] {
		for(size_t i = next++; i < order.size(); i = next++)
			order[i]->change = order[i]->table->parse(order[i]->text, order[i]->error);
	});
}

}

bool LocalJsonDataLoader::Load(int id, const Texts& texts)
{
	vector<Reading> readings;
	bool campIsWhole = true;
	// Every failure is logged, but only that of a camp table turns the result to false, and it
	// stays false from then on.
	const auto fail = [&](const TableText& table, const string& name, const string& error) {
		host::Log(host::Level::Error, "table " + name + ": " + error);
		campIsWhole &= !table.camp;
	};
	for(const TableText& table : TablesInLoadOrder())
	{
		string name = table.perId ? table.name + ("_" + std::to_string(id)) : table.name;
		// A missing text is passed over in silence only for a per-id table that is not a camp
		// table.
		if(std::optional<string> text = texts(name))
			readings.push_back({&table, std::move(name), std::move(*text)});
		else if(!table.perId || table.camp)
			fail(table, name, "no text");
	}
	ParseAll(readings);
	// Rows are replaced here, after all parsing, so one faulty text does not keep the other tables
	// from changing.
	for(const Reading& reading : readings)
		if(reading.change)
			reading.change();
		else
			fail(*reading.table, reading.name, reading.error);
	return campIsWhole;
}

namespace {

std::optional<string> InAssetBundle(const string& name)
{
	// A missing bundle is an ordinary case, as not every per-id table has a text for each id.
	if(!host::HasBundle(name)) return {};
	AssetManager& assets = AssetManager::Instance();
	const host::Asset<string> text = assets.LoadAsset<string>(name, name);
	assets.UnloadAsset(name, true, true);
	return text ? std::optional(*text) : std::nullopt;
}

std::optional<string> InEditor(const string& name)
{
	return host::Files::Read(GamePath::Authoring(GamePath::jsonGameDatasRootDir) + name + ".txt");
}

bool IsAuthoring()
{
	// While there is no GameManager, the asset bundles are used.
	const GameManager* const manager = GameManager::Instance();
	return manager && manager->LoadMode == AssetLoadMode::EditorMode;
}

}

bool LocalJsonDataLoader::LoadInAssetBundle(int chapter) { return Load(chapter, InAssetBundle); }

bool LocalJsonDataLoader::LoadInEditor(int chapter) { return Load(chapter, InEditor); }

bool LocalJsonDataLoader::LoadTables(int chapter)
{
	if(!(IsAuthoring() ? LocalJsonDataLoader().LoadInEditor(chapter)
	                   : LocalJsonDataLoader().LoadInAssetBundle(chapter)))
		return false;
	// This comes before the hooks, so that they find lookups matching the new rows.
	JsonManager::Rebuild(chapter);
	for(const GameArea& area : Areas())
		if(area.tablesLoaded) area.tablesLoaded();
	return true;
}

void LocalJsonDataLoader::LoadAlso(int id, std::initializer_list<string_view> names)
{
	string error;
	for(const TableText& table : TablesInLoadOrder())
	{
		// The names are bare ones such as "Task"; the id is appended to each, whatever perId says.
		if(!std::ranges::count(names, table.name)) continue;
		const string name = table.name + ("_" + std::to_string(id));
		const std::optional<string> text = IsAuthoring() ? InEditor(name) : InAssetBundle(name);
		// A missing or faulty text leaves the rows alone without a log entry. Neither the lookups
		// nor the hooks of the areas are run from here.
		if(const host::Action change = text ? table.parse(*text, error) : nullptr) change();
	}
}

}
