/*
 * Loads, holds and saves the announced records. Their sorted list fixes the slots, and Load fills
 * the loaded list in the same order, so an index into one fits the other. Saving collects the
 * files of all records in one SaveSet, which then writes them together.
 */
#include "engine/saves/records.h"
#include "engine/area.h"
#include "engine/saves/save_set.h"
#include "host/device/clocks.h"
#include "host/host.h"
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
	// Built at first use and never changed afterwards, so a slot stays valid even when a caller
	// keeps it, as Saved does.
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
	// A repeated Load replaces the records, so references obtained before it must not be used any
	// longer.
	loaded.clear();
	SaveSet::Finish();
	for(const SavedRecord& record : Known())
	{
		loaded.push_back(record.load());
		// Saving needs both: the name gives the files, the fields give their content.
		loaded.back().record->className = record.className;
		loaded.back().record->fields = record.fields;
	}
	for(const SavedRecord::Loaded& one : loaded) one.record->Init();
	// Gives new records their files at once and keeps what Init has changed.
	Save();
}

bool Records::AreLoaded() { return !Module<State>().loaded.empty(); }

// The clock is kept as well: at the next start it must not be behind what is saved here.
void Records::Save()
{
	Module<Clocks>().Remember();
	SaveSet together;
	for(const SavedRecord::Loaded& one : Module<State>().loaded) one.record->SaveData();
	// The writing is handed to Background, so the files may not be in place yet when this returns.
	together.Write();
}

void Records::SaveBackUp()
{
	SaveSet together;
	for(const SavedRecord::Loaded& one : Module<State>().loaded) one.record->SaveBackUpData();
	together.Write();
}

bool Records::HasFile(string_view name)
{
	constexpr string_view ending = ".json", backUp = "BackUp";
	// Strips the ending, then the prefix if there is one: "BackUpPlayerData.json" leaves
	// "PlayerData", which must be an announced class.
	if(!name.ends_with(ending)) return false;
	name.remove_suffix(ending.size());
	if(name.starts_with(backUp)) name.remove_prefix(backUp.size());
	return std::ranges::find(Known(), name, &SavedRecord::className) != Known().end();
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
	// Null before Load, and for a slot past the end.
	return slot < loaded.size() ? loaded[slot].self : nullptr;
}

}
