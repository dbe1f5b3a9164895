#pragma once
#include "engine/saves/json_util.h"

namespace TessaryEngine {

// Small values that outlive the save files, in the host's settings under an enciphered name. Numbers and texts are
// stored plain, anything else as enciphered JSON. For source files.
class CLocalizeData
{
public:
	template<class T>
	static void SaveData(string_view key, const T& value)
	{
		if constexpr(IsPlain<T>)
			Store(key, value);
		else
			Store(key, Encrypt(JsonUtil::ToJson(value)));
	}
	// The type's default when there is no such entry.
	template<class T>
	static T LoadData(string_view key)
	{
		if constexpr(IsPlain<T>)
			return Fetch(key, T());
		else
			return JsonUtil::FromJson<T>(Decrypt(Fetch(key, string())));
	}

private:
	template<class T>
	static constexpr bool IsPlain =
	    std::is_same_v<T, float> || std::is_same_v<T, int> || std::is_same_v<T, string> || std::is_same_v<T, bool>;

	static string StoreKey(string_view key);
	static string Encrypt(string_view text);
	static string Decrypt(string_view text);
	static void Store(string_view key, float value);
	static void Store(string_view key, int value);
	static void Store(string_view key, bool value);
	static void Store(string_view key, const string& value);
	static float Fetch(string_view key, float fallback);
	static int Fetch(string_view key, int fallback);
	static bool Fetch(string_view key, bool fallback);
	static string Fetch(string_view key, const string& fallback);
};

}
