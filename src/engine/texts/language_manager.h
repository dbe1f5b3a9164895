#pragma once
#include "engine/base.h"
#include "engine/texts/numerals.h"
#include <concepts>
#include <span>

namespace TessaryEngine {

// Every text that the player reads, by page and line, both from 1. Tables name a text by such a pair, panels and code
// by its name: see Words below.
class LanguageManager
{
public:
	// One argument of a text: GetTranstion(1, 5, level) fills the {0} of the line.
	class Argument
	{
	public:
		Argument(string text) : text(std::move(text)) {}
		Argument(string_view text) : text(text) {}
		Argument(const char* text) : text(text) {}
		template<std::integral T>
		Argument(T number) : text(std::to_string(number))
		{
		}
		template<std::floating_point T>
		Argument(T number) : text(Numeral(number))
		{
		}
		string text;
	};

	static void InitLanguage();
	static string GetPlayerLauguage(); // the code of the player's language: "EN"
	static void LoadLanguage(const string& code);
	static void LoadLanguageInAssetBundle();
	static void LoadLanguageInEditor();
	static void InitLanguagText(string_view json);

	// The text with its arguments in the places {0}, {1} ... What does not exist reads "多语言错误!" and is logged.
	template<class... Arguments>
	static string GetTranstion(int page, int line, const Arguments&... arguments)
	{
		return Find(page, line, {Argument(arguments)...});
	}
	template<class... Arguments>
	static string GetTranstion(const vector<int>& pair, const Arguments&... arguments)
	{
		return pair.size() < 2 ? Find(0, 0, {}) : Find(pair[0], pair[1], {Argument(arguments)...});
	}
	static const vector<string>& GetLanguageArr(int page);

	static int GetDefauleLaugaueIndex(); // of the device's language
	static const string& GetLanguageType(); // the loaded code
	static void ShowHeads(bool shown); // every text begins with its page and line

	static constexpr string_view missing = "多语言错误!";

private:
	static string Find(int page, int line, const vector<Argument>& arguments);
};

// Where a text stands that has a name: "building.upgrade" is the entry `upgrade` of assets/texts/021_building.txt.
struct TextPlace
{
	string_view name;
	int page, line;
};
extern const std::span<const TextPlace> textPlaces; // by name; tools/tables/build.py writes them

const TextPlace& PlaceOf(string_view name); // page and line 0, and a line in the log, when no text has that name

// The text of that name in the player's language: Words("general.level", 5) reads "Lv. 5".
template<class... Arguments>
string Words(string_view name, const Arguments&... arguments)
{
	const TextPlace& place = PlaceOf(name);
	return LanguageManager::GetTranstion(place.page, place.line, arguments...);
}

}
