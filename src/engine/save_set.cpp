#include "engine/save_set.h"
#include "engine/game_path.h"
#include "host/device.h"
#include "host/host.h"
#include "host/log.h"

namespace TessaryEngine {

namespace {

struct State
{
	SaveSet* current = nullptr;
};

// Holds all files of a set, each as a line with its name and a line with its content, until they are in their places.
string NextFile() { return GamePath::PlayerDataSavePath() + "Saves.next"; }

string_view TakeLine(string_view& text)
{
	const size_t end = text.find('\n');
	const string_view line = text.substr(0, end);
	text.remove_prefix(end == string_view::npos ? text.size() : end + 1);
	return line;
}

void PutInPlace(string_view set)
{
	bool whole = true;
	while(!set.empty())
	{
		const string name(TakeLine(set));
		const string path = GamePath::PlayerDataSavePath() + name;
		const string_view json = TakeLine(set);
		whole &= Files::Read(path) == json || Files::Write(path, json); // most files stay as they are
	}
	if(whole) Files::Remove(NextFile());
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
	string set;
	for(const auto& [name, json] : files) set += name + "\n" + json + "\n";
	if(Files::Write(NextFile(), set))
		PutInPlace(set);
	else
		Log(Level::Error, "保存" + GamePath::PlayerDataSavePath() + "数据失败");
}

void SaveSet::Finish()
{
	if(!Files::Exists(NextFile())) return;
	Log("the last save was interrupted and is finished now");
	if(const optional<string> set = Files::Read(NextFile())) PutInPlace(*set);
}

}
