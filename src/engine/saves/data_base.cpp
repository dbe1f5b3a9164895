/*
 * Writes a record as JSON to its main or backup file, both named after its class. Records::Load
 * has to set className and fields first.
 */
#include "engine/saves/data_base.h"
#include "engine/saves/game_path.h"
#include "engine/saves/serializ_help.h"
#include <cassert>

namespace TessaryEngine {

string DataBase::MainFile(string_view className)
{
	return GamePath::PlayerDataSavePath() + string(className) + ".json";
}

string DataBase::BackUpFile(string_view className)
{
	return GamePath::PlayerDataSavePath() + "BackUp" + string(className) + ".json";
}

void DataBase::SaveData() { Save(MainFile(className)); }

void DataBase::SaveBackUpData() { Save(BackUpFile(className)); }

void DataBase::Save(const string& file) const
{
	assert(fields && "only announced records have files");
	// The cast gives the address of the whole derived object, which is what the fields describe,
	// not that of its DataBase part.
	SerializHelp::SaveJsonData(file, dynamic_cast<const void*>(this), *fields);
}

}
