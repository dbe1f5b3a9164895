/*
 * Keeps the announced records in memory and moves them to and from their files. The announcements
 * are gathered and sorted once, and a record's index there is its slot. Load fills its list in the
 * same order, which is why a slot from SlotOf fits At.
 */
#include "engine/records.h"
#include "engine/area.h"
#include "engine/save_set.h"
#include <cassert>

namespace TessaryEngine {

namespace {

struct State
{
	vector<SavedRecord::Loaded> loaded; // by slot
};

// All that the areas have announced, in the order of their names.
const vector<SavedRecord>& Known()
{
	static const vector<SavedRecord> known = [] {
		vector<SavedRecord> records;
		for(const GameArea& area : Areas()) records.insert(records.end(), area.records.begin(), area.records.end());
		std::ranges::sort(records, {}, &SavedRecord::className);
		return records;
	}();
	return known;
}

}

void Records::Load()
{
	vector<SavedRecord::Loaded>& loaded = Module<State>().loaded;
	loaded.clear();
	// An interrupted save has to be in place before the files are read, or the records would start
	// from older content.
	SaveSet::Finish();
	for(const SavedRecord& record : Known())
	{
		loaded.push_back(record.load());
		loaded.back().record->className = record.className;
		loaded.back().record->fields = record.fields;
	}
	// A loop of its own, so that all records are loaded when the first Init runs and one may look
	// up another.
	for(const SavedRecord::Loaded& one : loaded) one.record->Init();
	Save();
}

bool Records::AreLoaded() { return !Module<State>().loaded.empty(); }

void Records::Save()
{
	// Has to exist before the records save, since its constructor makes it the set that collects
	// them.
	SaveSet together;
	for(const SavedRecord::Loaded& one : Module<State>().loaded) one.record->SaveData();
	together.Write();
}

void Records::SaveBackUp()
{
	SaveSet together;
	for(const SavedRecord::Loaded& one : Module<State>().loaded) one.record->SaveBackUpData();
	together.Write();
}

size_t Records::SlotOf(string_view className)
{
	const auto found = std::ranges::find(Known(), className, &SavedRecord::className);
	assert(found != Known().end() && "an area has to announce this record");
	return size_t(found - Known().begin());
}

void* Records::At(size_t slot)
{
	const vector<SavedRecord::Loaded>& loaded = Module<State>().loaded;
	return slot < loaded.size() ? loaded[slot].self : nullptr;
}

}
