#pragma once
// Spare: these work and are tested, but nothing in the game uses them yet.
#include "engine/saves/serializ_help.h"

namespace TessaryEngine::SerializHelp {

int GetKey(); // also the number of foreign bytes before each bundle
void LogFailure(string_view record, const string& error);
void WriteScrambled(const string& filePath, const void* data, const FieldType& type, int key);
bool ReadScrambled(const string& filePath, void* data, const FieldType& type, int key, string& error);

// One record as the whole content of a file.
template<class T>
void SerializeFileWhitoutEncrypt(const string& filePath, const T& data)
{
	WriteScrambled(filePath, &data, TypeOf<T>(), 0);
}
template<class T>
optional<T> DeserializeFileToObjWhitoutEncrypt(const string& filePath)
{
	T data{};
	string error;
	if(ReadScrambled(filePath, &data, TypeOf<T>(), 0, error)) return data;
	LogFailure(NameOf<T>(), error);
	return {};
}

// With every byte changed by the key, so that the content cannot be read at a glance.
template<class T>
void SerializeFileWhitEncrypt(const string& filePath, const T& data)
{
	WriteScrambled(filePath, &data, TypeOf<T>(), GetKey());
}
template<class T>
optional<T> DeserializeFileToObjWithEncrypt(const string& filePath)
{
	T data{};
	string error;
	return ReadScrambled(filePath, &data, TypeOf<T>(), GetKey(), error) ? optional<T>(std::move(data)) : std::nullopt;
}

}
