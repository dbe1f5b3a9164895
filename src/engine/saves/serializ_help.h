#pragma once
#include "engine/base.h"
#include "host/files/fields.h"

namespace TessaryEngine {

// Reads and writes the files of records. Nothing here stops the game: a failure is logged and gives nothing.
class SerializHelp
{
public:
	// The old or the new content survives, whatever happens during the write.
	static void SaveJsonData(const string& filePath, const void* data, const FieldType& type);

	template<class T>
	static optional<T> ReadJsonData(const string& filePath)
	{
		T data{};
		return Read(filePath, &data, TypeOf<T>()) ? optional<T>(std::move(data)) : std::nullopt;
	}
	template<class T>
	static optional<T> ReadJsonBackUpData(const string& filePath, const string& backUpDataFilePath)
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

	// One record as the whole content of a file.
	template<class T>
	static void SerializeFileWhitoutEncrypt(const string& filePath, const T& data)
	{
		WriteScrambled(filePath, &data, TypeOf<T>(), 0);
	}
	template<class T>
	static optional<T> DeserializeFileToObjWhitoutEncrypt(const string& filePath)
	{
		T data{};
		string error;
		if(ReadScrambled(filePath, &data, TypeOf<T>(), 0, error)) return data;
		LogFailure(NameOf<T>(), error);
		return {};
	}

	// With every byte changed by the key, so that the content cannot be read at a glance.
	template<class T>
	static void SerializeFileWhitEncrypt(const string& filePath, const T& data)
	{
		WriteScrambled(filePath, &data, TypeOf<T>(), GetKey());
	}
	template<class T>
	static optional<T> DeserializeFileToObjWithEncrypt(const string& filePath)
	{
		T data{};
		string error;
		return ReadScrambled(filePath, &data, TypeOf<T>(), GetKey(), error) ? optional<T>(std::move(data))
		                                                                    : std::nullopt;
	}

	static int GetKey(); // also the number of foreign bytes before each bundle

private:
	static bool Exists(const string& filePath);
	static void LogFallback(const string& filePath, bool exists);
	static bool Read(const string& filePath, void* data, const FieldType& type);
	static void LogFailure(string_view record, const string& error);
	static void WriteScrambled(const string& filePath, const void* data, const FieldType& type, int key);
	static bool ReadScrambled(const string& filePath, void* data, const FieldType& type, int key, string& error);
};

}
