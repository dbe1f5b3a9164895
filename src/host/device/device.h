#pragma once
#include "host/base.h"

namespace host {

// Files of the app. Write fills a temporary file, waits until the disk has it and renames: the old or the new content
// survives.
struct Files
{
	static optional<string> Read(const string& path);
	static std::shared_ptr<const string_view> Map(const string& path); // takes memory only for what is looked at
	static bool Write(const string& path, string_view text);
	static bool Exists(const string& path);
	static bool Remove(const string& path);
	static void KeepUnreadable(const string& path); // beside itself: somebody may still be able to mend it
	static string DataFolder(); // the player's files, with a slash at its end
	static string AssetFolder(); // what the app ships, with a slash at its end
};

// Small persistent settings, on disk a moment later.
struct Settings
{
	static int Get(string_view key, int fallback);
	static float Get(string_view key, float fallback);
	static string Get(string_view key, const char* fallback);
	static void Set(string_view key, int value);
	static void Set(string_view key, float value);
	static void Set(string_view key, const string& value);
	static bool Has(string_view key);
	static void Remove(string_view key);
};

string AppVersion();
string Language(); // of the device: "en", "zh-Hans", "zh-Hant", "ja" ...
bool HasNetwork();
vec2 ScreenSize(); // canvas units
ivec2 ScreenPixels();
struct Area
{
	vec2 low{0}, high{0};

	bool Meets(const Area& other) const
	{
		return glm::all(glm::lessThan(low, other.high)) && glm::all(glm::lessThan(other.low, high));
	}
};
Area SafeArea(); // canvas units; free of notches and rounded corners
void OpenAddress(const string& address); // https only
void OpenFolder(const string& path);

void Post(Action action); // runs at the start of the next frame; the one call that other threads may make

}
