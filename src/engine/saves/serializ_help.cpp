/*
 * Saves records as JSON text and reads them back. While a SaveSet is alive a save is only handed
 * to it; otherwise the file is written at once. Exists and Read both go through SaveSet::Read, so
 * they agree on which content counts. Failures end in the log, and Read then returns false.
 */
#include "engine/saves/serializ_help.h"
#include "engine/saves/save_set.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/files/json.h"

namespace TessaryEngine {

void SerializHelp::SaveJsonData(const string& filePath, const void* data, const FieldType& type)
{
	string json = WriteJson(data, type);
	if(SaveSet* const set = SaveSet::Current()) return set->Add(filePath, std::move(json));
	if(!Files::Write(filePath, json)) Log(Level::Error, "保存" + filePath + "数据失败");
}

bool SerializHelp::Exists(const string& filePath) { return SaveSet::Read(filePath).has_value(); }

void SerializHelp::LogFallback(const string& filePath, bool exists)
{
	Log("读取玩家数据" + filePath + (exists ? "失败，数据失败,尝试加载备份存档" : "失败,文件不存在,尝试加载备份存档"));
}

bool SerializHelp::Read(const string& filePath, void* data, const FieldType& type)
{
	constexpr size_t most = 4 << 20; // thirty times what a long game has; with far more, the start takes minutes
	string error;
	const optional<string> content = SaveSet::Read(filePath);
	// Only the text before the first line break is parsed; without one, find gives npos and substr
	// keeps everything.
	if(!content)
		error = "cannot read " + filePath;
	else if(content->size() > most)
		error = filePath + " is too large for a save";
	else if(ReadJson(string_view(*content).substr(0, content->find('\n')), data, type, &error))
		return true;
	const Level level = content ? Level::Error : Level::Note; // a new player has no files yet
	Log(level, error);
	Log(level, "读取" + filePath + "数据失败");
	return false;
}

}
