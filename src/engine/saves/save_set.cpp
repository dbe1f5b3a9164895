#include "engine/saves/save_set.h"
#include "engine/saves/game_path.h"
#include "engine/saves/records.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/device/page.h"
#include "host/files/background.h"
#include "host/host.h"
#include <map>
#include <mutex>

namespace TessaryEngine {

namespace {

// What the game last found in its files or wrote there. Whatever else stands in one later has come from elsewhere: with
// a disk that was not there at the start, or from another device.
class LastSeen
{
public:
	void Note(const string& path, string_view content)
	{
		const std::lock_guard guard(lock);
		seen[path] = std::hash<string_view>()(content);
	}
	bool IsForeign(const string& path, string_view content)
	{
		const std::lock_guard guard(lock);
		const auto found = seen.find(path);
		return found != seen.end() && found->second != std::hash<string_view>()(content);
	}

private:
	std::mutex lock; // the game reads, and writes beside its frames
	std::map<string, size_t> seen;
};

struct State
{
	SaveSet* current = nullptr;
	std::shared_ptr<LastSeen> seen = std::make_shared<LastSeen>();
};

string_view TakeLine(string_view& text)
{
	const size_t end = text.find('\n');
	const string_view line = text.substr(0, end);
	text.remove_prefix(end == string_view::npos ? text.size() : end + 1);
	return line;
}

// The file that holds a whole set, each file as a line with its name and a line with its content, until all of them are
// in their places.
class Next
{
public:
	explicit Next(string folder) : folder(std::move(folder)), seen(Module<State>().seen) {}

	const string& Folder() const { return folder; }
	bool Exists() const { return Files::Exists(Path()); }

	// The folder may come from somebody else: only names of records count.
	SaveSet::Contents Read() const
	{
		SaveSet::Contents set;
		const string text = Files::Read(Path()).value_or("");
		for(string_view rest = text; !rest.empty();)
		{
			const string_view name = TakeLine(rest), json = TakeLine(rest);
			if(Records::HasFile(name))
				set.emplace_back(name, json);
			else
				Log(Level::Error, Path() + ": no record has the file " + string(name));
		}
		return set;
	}

	bool Write(const SaveSet::Contents& set) const
	{
		string text;
		for(const auto& [name, json] : set) text += name + "\n" + json + "\n";
		return Files::Write(Path(), text);
	}

	bool PutInPlace(const SaveSet::Contents& set) const
	{
		bool whole = true;
		for(const auto& [name, json] : set) whole &= PutInPlace(folder + name, json);
		return whole && Files::Remove(Path());
	}

private:
	string Path() const { return folder + "Saves.next"; }

	bool PutInPlace(const string& path, const string& json) const
	{
		const optional<string> there = Files::Read(path);
		if(there != json) // most files stay as they are
		{
			if(there && seen->IsForeign(path, *there))
			{
				Log(Level::Warning, path + " has come from elsewhere and is kept under another name");
				Files::KeepUnreadable(path);
			}
			if(!Files::Write(path, json)) return false;
		}
		seen->Note(path, json);
		return true;
	}

	string folder;
	std::shared_ptr<LastSeen> seen;
};

// An older set may wait here because the disk was full. It gives way to a newer set of the same files; any other one
// has to wait as well.
bool MakeRoom(const Next& next, const SaveSet::Contents& set)
{
	if(!next.Exists()) return true;
	const SaveSet::Contents older = next.Read();
	const auto isInSet = [&](const auto& file) {
		return std::ranges::find(set, file.first, [](const auto& one) { return one.first; }) != set.end();
	};
	return std::ranges::all_of(older, isInSet) || next.PutInPlace(older);
}

}

SaveSet::SaveSet() { Module<State>().current = this; }

SaveSet::~SaveSet() { Module<State>().current = nullptr; }

SaveSet* SaveSet::Current() { return Module<State>().current; }

void SaveSet::Add(const string& filePath, string json)
{
	files.emplace_back(filePath.substr(filePath.rfind('/') + 1), std::move(json));
}

void SaveSet::Write()
{
	Background::Run([next = Next(GamePath::PlayerDataSavePath()), set = std::move(files)] {
		const bool isWritten = MakeRoom(next, set) && next.Write(set) && next.PutInPlace(set);
		if(!isWritten) Log(Level::Error, "保存" + next.Folder() + "数据失败");
		const Action tell = [isKept = isWritten && KeepsFiles()] { Module<SaveEvents>().written.Raise(isKept); };
		if(!Background::Tell(tell)) Post(tell);
	});
}

void SaveSet::Finish()
{
	const Next next(GamePath::PlayerDataSavePath());
	if(!next.Exists()) return;
	Log("the last save was interrupted and is finished now");
	next.PutInPlace(next.Read());
}

optional<string> SaveSet::Read(const string& filePath)
{
	const size_t name = filePath.rfind('/') + 1;
	const Next next(filePath.substr(0, name));
	if(next.Exists())
		for(const auto& [file, json] : next.Read())
			if(file == string_view(filePath).substr(name)) return json;
	optional<string> content = Files::Read(filePath);
	Module<State>().seen->Note(filePath, content.value_or(""));
	return content;
}

}
