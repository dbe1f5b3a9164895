/*
 * Keeps settings in memory as texts by key, numbers included, and saves the whole map as JSON
 * after a change. Get and Set work on the Store that Module hands out; its constructor reads the
 * main file and turns to the copy only if that fails.
 */
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/parse.h"
#include "host/files/background.h"
#include "host/files/json.h"
#include "host/host.h"

namespace host {

namespace {

// All settings as text, in one file. A copy steps in for it: without the last time that it knows the clock would jump.
struct Store
{
	string path = Files::DataFolder() + "settings.json", copy = path + ".copy";
	OrderedMap<string, string> values;

	Store()
	{
		if(!Read(path)) Read(copy);
	}

	bool Read(const string& file)
	{
		string error;
		const optional<string> text = Files::Read(file);
		if(text && FromJson(*text, values, &error)) return true;
		values.Clear();
		if(!Files::Exists(file)) return false;
		Log(Level::Error, file + ": " + (text ? error : "cannot read"));
		// Moved aside, since the next save would otherwise replace what might still be rescued. A
		// file that is merely missing has returned before this.
		Files::KeepUnreadable(file);
		return false;
	}

	string Find(string_view key) const
	{
		const string* value = values.Find(string(key));
		return value ? *value : "";
	}

	void Set(string_view key, const string& value)
	{
		string& kept = values[string(key)];
		// A new key starts as an empty text, so an empty value cannot be told from no change and
		// is saved each time.
		if(kept == value && !value.empty()) return;
		kept = value;
		Save();
	}

	void Save() const
	{
		Background::Run([path = path, copy = copy, text = ToJson(values)] {
			// The copy is touched only after the main file is written, so a failed write leaves
			// the older copy whole.
			if(Files::Write(path, text)) Files::Write(copy, text);
		});
	}
};

}

int Settings::Get(string_view key, int fallback)
{
	int64_t value = fallback;
	ParseNumber(Module<Store>().Find(key), value);
	return ToInt(double(value));
}

float Settings::Get(string_view key, float fallback)
{
	double value = fallback;
	ParseNumber(Module<Store>().Find(key), value);
	return float(value);
}

string Settings::Get(string_view key, const char* fallback)
{
	const string* value = Module<Store>().values.Find(string(key));
	// An empty text that was set is returned as it is; the fallback is for a missing key.
	return value ? *value : fallback;
}

void Settings::Set(string_view key, int value) { Module<Store>().Set(key, std::to_string(value)); }

void Settings::Set(string_view key, float value) { Module<Store>().Set(key, Shortest(value)); }

void Settings::Set(string_view key, const string& value) { Module<Store>().Set(key, value); }

bool Settings::Has(string_view key) { return Module<Store>().values.Has(string(key)); }

void Settings::Remove(string_view key)
{
	if(Module<Store>().values.Remove(string(key))) Module<Store>().Save();
}

}
