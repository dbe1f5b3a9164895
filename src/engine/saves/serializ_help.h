#pragma once
#include "engine/base.h"
#include "host/files/fields.h"

namespace TessaryEngine {

// Reads and writes the files of records. Nothing here stops the game: a failure is logged and gives nothing.
namespace SerializHelp {

// The old or the new content survives, whatever happens during the write.
void SaveJsonData(const string& filePath, const void* data, const FieldType& type);

bool Exists(const string& filePath);
void LogFallback(const string& filePath, bool exists);
bool Read(const string& filePath, void* data, const FieldType& type);

template<class T>
optional<T> ReadJsonData(const string& filePath)
{
	T data{};
	return Read(filePath, &data, TypeOf<T>()) ? optional<T>(std::move(data)) : std::nullopt;
}
template<class T>
optional<T> ReadJsonBackUpData(const string& filePath, const string& backUpDataFilePath)
{
	const bool exists = Exists(filePath);
	if(exists)
		if(optional<T> data = ReadJsonData<T>(filePath)) return data;
	LogFallback(filePath, exists);
	Files::KeepUnreadable(filePath);
	if(optional<T> data = ReadJsonData<T>(backUpDataFilePath)) return data;
	Files::KeepUnreadable(backUpDataFilePath);
	return {};
}

}

}
