/*
 * Loads the table of texts for one language and finds lines in it by page and line. InitLanguage
 * takes the code from the player's choice or the device and gives it to LoadLanguage, which reads
 * the table from a file in editor mode and from an asset bundle otherwise, then refreshes the
 * words. InitLanguagText turns the JSON into the pages kept in the module's State, where Find and
 * GetLanguageArr look them up.
 */
#include "engine/texts/language_manager.h"
#include "engine/assets/asset_manager.h"
#include "engine/game_manager.h"
#include "engine/saves/game_path.h"
#include "engine/saves/player_settings.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/ui/ui.h"
#include <charconv>
#include <simdjson.h>

namespace TessaryEngine {

namespace {

struct State
{
	string loadLuanguageName;
	vector<vector<string>> languageArray;
	bool isShowHead = false;
};

// Both the player's choice and the numbers in deviceLanguages are indexes into this list, so its
// order must stay. Choice 0 means the language of the device.
constexpr string_view codes[]{"", "CN", "EN", "FR", "DE", "JP", "KR", "ES", "PT", "TC"}; // by the player's choice

// The first prefix that fits wins, so "zh-Hant" must stand before "zh"; otherwise "zh-Hant-TW"
// would give 1 instead of 9.
constexpr std::pair<string_view, int> deviceLanguages[]{
    {"zh-Hant", 9}, {"zh", 1}, {"fr", 3}, {"de", 4}, {"ja", 5}, {"ko", 6}, {"es", 7}, {"pt", 8}};

// A null becomes an empty line, so the lines after it keep their numbers. Values other than
// strings are kept as their JSON text.
string Line(simdjson::dom::element line)
{
	if(line.is_null()) return {};
	if(line.is_string()) return string(string_view(line));
	return simdjson::minify(line);
}

// Puts the arguments into the places {0}, {1} ...; nothing when a place has no argument.
optional<string> Format(string_view line, const vector<LanguageManager::Argument>& arguments)
{
	string text;
	while(true)
	{
		const size_t open = line.find('{');
		text += line.substr(0, open);
		if(open == string_view::npos) return text;
		const size_t close = line.find('}', open);
		size_t index = 0;
		// Without a closing brace this is the rest of the line, which isPlace then refuses.
		const string_view place = line.substr(open + 1, close == string_view::npos ? close : close - open - 1);
		const char* const end = place.data() + place.size();
		const auto read = std::from_chars(place.data(), end, index);
		// All that stands between the braces must be a number: "{1}" passes, "{}" and "{1a}" do
		// not.
		const bool isPlace = close != string_view::npos && read.ec == std::errc() && read.ptr == end;
		if(!isPlace || index >= arguments.size()) return {};
		text += arguments[index].text;
		// Only the rest of the line is searched, so braces inside an argument stay as they are.
		line.remove_prefix(close + 1);
	}
}

void LogFailure(string_view why)
{
	Log(Level::Error, "加载语言" + LanguageManager::GetLanguageType() + "表失败:" + string(why));
}

}

void LanguageManager::InitLanguage()
{
	SetWordsSource([](string_view name) { return Words(name); });
	LoadLanguage(GetPlayerLauguage());
}

int LanguageManager::GetDefauleLaugaueIndex()
{
	const string device = host::Language();
	for(const auto& [language, index] : deviceLanguages)
		if(device.starts_with(language)) return index;
	// English, for a device in none of the listed languages.
	return 2;
}

string LanguageManager::GetPlayerLauguage()
{
	const int chosen = PlayerSettings::Get().gameLauguage;
	const int index = chosen == 0 ? GetDefauleLaugaueIndex() : chosen;
	// A choice outside the list, such as -1 or 10, gives "EN".
	return string(index > 0 && index < int(std::size(codes)) ? codes[index] : "EN");
}

void LanguageManager::LoadLanguage(const string& code)
{
	// Set first, because both loaders and LogFailure take the name from GetLanguageType.
	Module<State>().loadLuanguageName = code;
	const GameManager* manager = GameManager::Instance();
	if(manager && manager->LoadMode == AssetLoadMode::EditorMode)
		LoadLanguageInEditor();
	else
		LoadLanguageInAssetBundle();
	SetTextRegion(ToLower(code));
	RefreshWords();
}

void LanguageManager::LoadLanguageInAssetBundle()
{
	const string& name = GetLanguageType();
	const string bundle = ToLower(name);
	AssetManager& assets = AssetManager::Instance();
	const Asset<string> text = assets.LoadAsset<string>(bundle, name + ".txt");
	Log("加载语言" + bundle + name + ".txt");
	if(text)
		InitLanguagText(*text);
	else
		LogFailure("no such text");
	// The lines were copied into State by now, so nothing there depends on the bundle any more.
	assets.UnloadAsset(bundle, true, true);
}

void LanguageManager::LoadLanguageInEditor()
{
	const string path =
	    GamePath::Authoring(GamePath::jsonLanguageDatasRootDir) + GetLanguageType() + string(GamePath::LanguageSuffix);
	if(const optional<string> text = Files::Read(path))
		InitLanguagText(*text);
	else
		LogFailure(path);
}

void LanguageManager::InitLanguagText(string_view json)
{
	simdjson::dom::parser parser;
	simdjson::dom::element top;
	const auto error = parser.parse(json.data(), json.size()).get(top);
	// Returns before State is touched, so the pages loaded earlier remain after a bad text.
	if(error || !top.is_array()) return LogFailure(error ? simdjson::error_message(error) : "not a list of pages");
	vector<vector<string>> pages;
	for(const simdjson::dom::element page : top.get_array())
	{
		if(!page.is_array()) continue;
		vector<string>& lines = pages.emplace_back();
		for(const simdjson::dom::element line : page.get_array()) lines.push_back(Line(line));
	}
	Module<State>().languageArray = std::move(pages);
	TimeHelp::SettingLanguage();
}

string LanguageManager::Find(int page, int line, const vector<Argument>& arguments)
{
	const vector<string>& lines = GetLanguageArr(page);
	optional<string> text;
	if(line >= 1 && size_t(line) <= lines.size())
	{
		const string& found = lines[size_t(line) - 1];
		// Without arguments the line is not formatted, so a "{0}" in it stays and is no error.
		text = arguments.empty() ? found : Format(found, arguments);
	}
	if(!text)
	{
		Log(Level::Error,
		    "找不到多语言下标：" + std::to_string(page) + ":" + std::to_string(line) + ",或者参数错误,请检查！");
		return string(missing);
	}
	if(!Module<State>().isShowHead) return *text;
	const string head = "[" + std::to_string(page) + "-" + std::to_string(line) + "]";
	if(!arguments.empty()) Log(Level::Warning, head + "  ->  " + *text);
	return head + *text;
}

const vector<string>& LanguageManager::GetLanguageArr(int page)
{
	// Static, so that the reference returned for an unknown page stays valid. One to a real page
	// holds only until the next table is loaded.
	static const vector<string> none;
	const auto& pages = Module<State>().languageArray;
	return page >= 1 && size_t(page) <= pages.size() ? pages[size_t(page) - 1] : none;
}

const string& LanguageManager::GetLanguageType() { return Module<State>().loadLuanguageName; }

void LanguageManager::ShowHeads(bool shown) { Module<State>().isShowHead = shown; }

const TextPlace& PlaceOf(string_view name)
{
	static constexpr TextPlace nowhere{};
	// A binary search, so textPlaces must be sorted by name. It finds the first name not below the
	// wanted one, which may be a different one, hence the comparison after it.
	const auto found = std::ranges::lower_bound(textPlaces, name, {}, &TextPlace::name);
	if(found != textPlaces.end() && found->name == name) return *found;
	Log(Level::Error, "no text is called " + string(name));
	return nowhere;
}

}
