// Texts by page and line, countdowns, and what the settings store keeps.
#include "engine/saves/encrypt_help.h"
#include "engine/saves/localize_data.h"
#include "engine/spare/color_extension.h"
#include "engine/texts/gradient_text.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/files/background.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

using namespace TessaryGame;

// Feeds fixed input to the text tables, countdowns, settings store, ciphers, colours and gradient
// text, and compares the exact output. Tests that need the engine construct a Host or a Game first
// and let it go at the end. The language tables sit behind static calls, so each language test
// loads the table it needs before it asks for words.
TEST(LanguageTest, PagesLinesAndArguments)
{
	Host host;
	ShowLog(false);
	// The leading 5 belongs to no page: page 1 is the first array after it. Lines count from 1
	// too, so (1, 2) is "b" and (2, 1) is "c".
	LanguageManager::InitLanguagText(R"([5, ["a","b","Lv. {0}","{1} of {0}",null,7], ["c"]])");
	EXPECT_EQ(LanguageManager::GetTranstion(1, 2), "b");
	EXPECT_EQ(LanguageManager::GetTranstion(2, 1), "c");
	EXPECT_EQ(LanguageManager::GetTranstion({1, 3}, 3), "Lv. 3");
	EXPECT_EQ(LanguageManager::GetTranstion(1, 3), "Lv. {0}");
	EXPECT_EQ(LanguageManager::GetTranstion(1, 4, 1.5, "x"), "x of 1.5");
	// A null line reads as empty text and a bare number as its digits, so the two joined give "7".
	EXPECT_EQ(LanguageManager::GetTranstion(1, 5) + LanguageManager::GetTranstion(1, 6), "7");
	// Four ways to miss: a line past the end, a page past the end, page 0, and a line that needs
	// {1} when only {0} is given.
	for(const string& missing : {LanguageManager::GetTranstion(2, 2), LanguageManager::GetTranstion(3, 1),
	        LanguageManager::GetTranstion(0, 1), LanguageManager::GetTranstion(1, 4, "one")})
		EXPECT_EQ(missing, "多语言错误!");
	LanguageManager::ShowHeads(true);
	EXPECT_EQ(LanguageManager::GetTranstion(1, 2), "[1-2]b");
	LanguageManager::ShowHeads(false);
	LanguageManager::InitLanguagText("{}");
	EXPECT_EQ(LanguageManager::GetTranstion(1, 1), "a") << "a broken table leaves the old one";
}

TEST(LanguageTest, AllNineLanguagesOfTheGameLoad)
{
	Game game;
	game.Start();
	const char* const codes[]{"CN", "EN", "FR", "DE", "JP", "KR", "ES", "PT", "TC"};
	std::set<string> words;
	for(int i = 1; i <= 9; ++i)
	{
		PlayerDataManager::g_playerData().gameLauguage = i;
		LanguageManager::InitLanguage();
		EXPECT_EQ(LanguageManager::GetLanguageType(), codes[i - 1]);
		// The set drops repeats, so a language that fell back to the words of another would leave
		// fewer than nine.
		words.insert(Words("day.sleep"));
	}
	EXPECT_EQ(words.size(), 9u) << "each has its own word for sleep";
	// There is no language 12, and English steps in for it.
	PlayerDataManager::g_playerData().gameLauguage = 12;
	EXPECT_EQ(LanguageManager::GetPlayerLauguage(), "EN");
	LanguageManager::InitLanguage();
	EXPECT_EQ(Words("general.level", 5), "Lv. 5");
	EXPECT_EQ(Words("general.lvl"), LanguageManager::missing);
}

TEST(TimeHelpTest, Countdowns)
{
	Host host;
	struct Case
	{
		float seconds;
		const char *all, *two, *colon;
	};
	// The first form leaves out units that are zero (1d5m), the second keeps the two largest
	// (1d00h), and the third counts days as hours: 24 + 1 gives 25:01:01. 59.9996 must round up
	// before it is split, or it would show 59 seconds.
	const Case cases[]{
	    {0, "0s", "0s", "00:00"},
	    {9, "9s", "09s", "00:09"},
	    {59.9996f, "1m", "01m00s", "01:00"},
	    {90, "1m30s", "01m30s", "01:30"},
	    {3600, "1h", "01h00m", "01:00:00"},
	    {86400 + 3661, "1d1h1m1s", "1d01h", "25:01:01"},
	    {86400 + 300, "1d5m", "1d00h", "24:05:00"},
	};
	for(const Case& one : cases)
	{
		EXPECT_EQ(TimeHelp::CoverNumberToTimerStr(one.seconds), one.all);
		EXPECT_EQ(TimeHelp::CoverNumberToTimer(one.seconds), one.two);
		EXPECT_EQ(TimeHelp::CoverNumberToTimerColon(one.seconds), one.colon);
	}
	const DateTime a(2027, 1, 1), b(2027, 1, 2);
	EXPECT_EQ(TimeHelp::DiffSecondByTwoDateTime(a, b), TimeHelp::DiffSecondByTwoDateTime(b, a));
	// The dates lie 1440 minutes apart, yet 60 comes back: the last argument is an upper limit.
	EXPECT_EQ(TimeHelp::DiffMinuteByTwoDateTime(a, b, 60), 60);
}

TEST(SettingsTest, ValuesComeBackAndNumbersCannotBeRead)
{
	Options options;
	// The process number keeps runs side by side out of each other's folder. What an earlier run
	// left is removed, since the first load expects nothing saved.
	options.dataFolder = testing::TempDir() + "settings_" + std::to_string(getpid());
	std::filesystem::remove_all(options.dataFolder);
	const Host host(options);
	EXPECT_EQ(CLocalizeData::LoadData<double>("revenue"), 0);
	CLocalizeData::SaveData("revenue", 0.25);
	CLocalizeData::SaveData("name", string("Ida"));
	CLocalizeData::SaveData("on", true);
	EXPECT_EQ(CLocalizeData::LoadData<double>("revenue"), 0.25);
	EXPECT_EQ(CLocalizeData::LoadData<string>("name"), "Ida");
	EXPECT_TRUE(CLocalizeData::LoadData<bool>("on"));
	// Saving may still be going on in the background, and the search below must see the finished
	// files.
	Background::Finish();
	for(const auto& file : std::filesystem::recursive_directory_iterator(options.dataFolder))
	{
		const string content = file.is_regular_file() ? Files::Read(file.path()).value_or("") : "";
		EXPECT_EQ(content.find("Magic_"), string::npos) << file.path();
		EXPECT_EQ(content.find("0.25"), string::npos) << file.path();
	}
	std::filesystem::remove_all(options.dataFolder);
}

TEST(CipherTest, KnownAnswers)
{
	const string key(16, 0);
	const string sealed = EncryptHelp::AES_Encrypt(string(16, 0), key);
	// Sixteen bytes fill one block, and padding then adds a whole block more, hence 32.
	ASSERT_EQ(sealed.size(), 32u);
	EXPECT_EQ(sealed.substr(0, 4), "\x66\xe9\x4b\xd4");
	EXPECT_EQ(EncryptHelp::AES_Decrypt(sealed, key), string(16, 0));
	EXPECT_EQ(CEncryptString::Decrypt(CEncryptString::Encrypt("灯车营地")), "灯车营地");
	EXPECT_EQ(CEncryptString::Decrypt("no Base64!"), "");

	string data = "abc";
	// Only the low byte counts: 256 + 32 leaves 32, the distance between small and capital
	// letters.
	EncryptHelp::SimpleEncypt(data, 256 + 32);
	EXPECT_EQ(data, "ABC");
}

TEST(ColorTest, HtmlNames)
{
	EXPECT_EQ(ColorExtension::HtmlStringToColor("#fff"), vec4(1));
	// With eight digits the last two are the alpha, so this is red that cannot be seen.
	EXPECT_EQ(ColorExtension::HtmlStringToColor("#ff000000"), vec4(1, 0, 0, 0));
	EXPECT_EQ(ColorExtension::HtmlStringToColor("nothing"), vec4(0, 0, 0, 1));

	Host host;
	ShowLog(false);
	string logged;
	const Subscription listening = Logged().Listen([&](Level, const string& text) { logged = text; });
	ColorExtension::Example();
	EXPECT_EQ(logged, "RGBA(0.773, 0.337, 0.235, 1)");
}

TEST(GradientTest, WordsAreCutIntoBands)
{
	Host host;
	auto& gradient = New("text").Add<Gradient_text>();
	const WordVertex topLeft{{0, 8}}, topRight{{4, 8}}, bottomRight{{4, 0}}, bottomLeft{{0, 0}};
	// Two triangles that share the diagonal from top left to bottom right, six vertices in all.
	const vector<WordVertex> word{topLeft, topRight, bottomRight, bottomRight, bottomLeft, topLeft};
	const auto banded = [&](vector<vec4> colors) {
		gradient.colors = std::move(colors);
		vector<WordVertex> vertices = word;
		gradient.ModifyMesh(vertices);
		return vertices;
	};
	// There is one band fewer than there are colours, so a single colour leaves nothing to draw.
	EXPECT_TRUE(banded({vec4(1)}).empty());

	const auto three = banded({{1, 0, 0, 1}, {0, .5f, 0, 1}, {0, 0, 1, 1}});
	// Three colours make two bands of six vertices each.
	ASSERT_EQ(three.size(), 12u);
	EXPECT_EQ(three[0].colour, glm::u8vec4(255, 0, 0, 255));
	EXPECT_EQ(three[2].position, vec2(4, 4)) << "the edge between the bands lies in the middle";
	EXPECT_EQ(three[2].colour, glm::u8vec4(0, 128, 0, 255));
	EXPECT_EQ(three[6].position, three[4].position) << "the next band begins there";
	EXPECT_EQ(three[10].colour, glm::u8vec4(0, 0, 255, 255));

	gradient.MultiplyTextColor = true;
	// White times white ends at 254 instead of 255, so multiplying costs a step even where nothing
	// should darken.
	EXPECT_EQ(banded({vec4(1), vec4(1)})[0].colour, glm::u8vec4(254));
}
