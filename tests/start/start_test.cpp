// The way into the game and through its scenes, as a player goes it.
#include "config/item_tables.h"
#include "config/items.h"
#include "engine/assets/music_manager.h"
#include "engine/game_manager.h"
#include "engine/saves/game_path.h"
#include "engine/spare/serializ_help.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "game/jump_fight.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/files/assets.h"
#include "host/files/background.h"
#include "host/files/json.h"
#include "host/objects/scene.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"
#include "start/notice_popup.h"
#include "start/scene_loading_manager.h"
#include "tests/harness.h"
#include "tests/host/bundles.h"
#include <csignal>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/stat.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Takes the game from its loading bar through chapters, fights and absences, and checks the scene,
// the records and the log. The folder of a Game outlasts Kill, Close and Start, so the tests
// change its files between two starts and see what comes back. Close lets the game save, while
// Kill stands for a crash. Saves are written in the background: tests that look at the disk or at
// a warning right after one call Background::Finish first.
vector<string> Steps(const Game& game)
{
	vector<string> steps;
	// The full-width colon takes three bytes in UTF-8, hence the + 3: a line that ends in “：12”
	// gives “12”.
	for(const string& line : game.Log())
		if(line.starts_with("进度条为：")) steps.push_back(line.substr(line.rfind("：") + 3));
	return steps;
}

// Only the first bytes of a file can be written while this lives.
struct FullDisk
{
	rlimit before;
	// Writing beyond 16 bytes would end the process by a signal; with the signal ignored, the
	// write fails instead. The hard limit stays as it was, because a process without privileges
	// could not raise it again at the end.
	FullDisk()
	{
		getrlimit(RLIMIT_FSIZE, &before);
		signal(SIGXFSZ, SIG_IGN);
		const rlimit full{16, before.rlim_max};
		setrlimit(RLIMIT_FSIZE, &full);
	}
	~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
};

// The game's own bundles, some of which a test may lose or change.
struct GameBundles : BundleFolder
{
	// Fills the folder with links, so a test that removes or renames a bundle touches only the
	// link and not the game's own file.
	GameBundles()
	{
		const Host host;
		for(const auto& bundle : std::filesystem::directory_iterator(Files::AssetFolder() + "AllAssetBundles/Andriod"))
			std::filesystem::create_symlink(bundle.path(), path + "/" + bundle.path().filename().string());
	}

	// Puts a file in place of the one that a bundle holds.
	void Change(const string& bundle, const string& file, const string& text) const
	{
		BundleFolder changed;
		changed.Write(file, text);
		// The packed bundle bears the file's name up to the first dot: UIRoot.xml becomes UIRoot.
		const string packed = *Files::Read(changed.path + "/" + file.substr(0, file.find('.')));
		// The link has to go first. Writing through it would overwrite the game's own bundle.
		std::filesystem::remove(path + "/" + bundle);
		std::ofstream(path + "/" + bundle) << string(BUNDLE_OFFSET, ' ') << packed;
	}

	// The options only name the folder, so these bundles must outlive the Game that is started
	// with them.
	Options With() const
	{
		Options options;
		options.bundleFolder = path;
		return options;
	}
};

// The scenes are spelled “Capter_”, so chapter 1 is Capter_1; another spelling here would match
// none.
bool IsInChapter(int chapter) { return ActiveScene() == "Capter_" + std::to_string(chapter); }

}

TEST(StartTest, TenStepsThenTheBarThenTheChapter)
{
	Game game;
	game.Start();
	EXPECT_EQ(Steps(game), (vector<string>{"2", "4", "6", "8", "10", "12", "14", "16", "18", "20"}));
	const char* const order[]{"加载和初始化玩家数据", "初始化UI完成", "初始化引擎完成", "资源加载器初始化",
	    "初始化UIMgr", "初始化播放器", "初始化语言环境", "初始化数据保存", "添加游戏数据管理类", "数据初始化"};
	size_t at = 0;
	// Moves on only at the line that is due, so others may lie between, but the order has to hold.
	// It ends at 10 when all ten have come in turn.
	for(const string& line : game.Log())
		if(at < std::size(order) && line == order[at]) ++at;
	EXPECT_EQ(at, std::size(order)) << "the log stops before " << order[std::min(at, std::size(order) - 1)];
	EXPECT_TRUE(IsInChapter(1));
	EXPECT_LE(Time::RealNow(), 39 * Time::frame) << "37 frames of the bar, one to change the scene, one in it";
}

TEST(StartTest, NobodyEntersBeforeTheNoticeIsAcceptedNorTwice)
{
	Game game;
	game.Start();
	// Taken back before the reload, so that the loading scene has to wait once more.
	SceneLoadingManager::IsNoticeAccepted() = false;
	GameSceneManager::Instance()->ReloadGame();
	game.Wait(3);
	ASSERT_EQ(ActiveScene(), "Loading");
	SceneLoadingManager::IsNoticeAccepted() = true;
	SceneLoadingManager::Instance()->EnterGame();
	SceneLoadingManager::Instance()->EnterGame();
	game.Wait(.1f);
	EXPECT_TRUE(IsInChapter(1));
	// The log still holds the first start with its ten steps, so ten in all means that the reload
	// added none.
	EXPECT_EQ(Steps(game).size(), 10u) << "a reload repeats no step";
}

TEST(StartTest, TheNoticeShowsUntilItWasAcceptedOnce)
{
	Game game;
	game.hasNotice = true;
	const auto begin = [&](const char* what) {
		game.StartLoading();
		game.Wait(3);
		EXPECT_EQ(ActiveScene(), "Loading") << what;
	};
	begin("a new player");
	// The bar is full by now, and a new shape of the screen has to move its end and the wagon
	// alike.
	game->Resize({1920, 1080});
	const SceneLoadingManager& loading = *SceneLoadingManager::Instance();
	const float end = loading.loadImage->object.GetRect()->OnScreen().high.x;
	EXPECT_NEAR(loading.anim->GetRect()->OnScreen().high.x, end, 30) << "the wagon stays at the end of the bar";
	// Refusing closes this page but not the matter: the next one has a button of its own to
	// accept.
	game.Tap("notice/No_Btn");
	EXPECT_FALSE(game.Find("notice/No_Btn"));
	game.Tap("notice/Yes_Btn2");
	ASSERT_TRUE(game.WaitFor([] { return IsInChapter(1); }));
	const string accepted = *Files::Read(game.folder + "NoskSdkinfo.data");
	EXPECT_EQ(accepted.substr(accepted.size() - 3), (string{1, 0, 11})) << "the notice, not the questions";
	game.Restart();

	// An empty file, one without its first byte and one with a byte too many: none of them may
	// pass for consent.
	for(const string& foreign : {string(), accepted.substr(1), accepted + "x"})
	{
		game.Close();
		Files::Write(game.folder + "NoskSdkinfo.data", foreign);
		begin("a file that says nothing");
	}
	game.Tap("notice/Yes_Btn");
	EXPECT_TRUE(game.WaitFor([] { return IsInChapter(1); }));
}

TEST(StartTest, BothQuestionsWantOneAnswerEach)
{
	Game game;
	game.hasNotice = true;
	game.StartLoading();
	game.Wait(1);
	int completed = 0;
	GDRPopup& questions = *FindFirst<GDRPopup>();
	questions.Show([&] { ++completed; });
	// Both belong to the first question, so the second tap switches the first answer off. The
	// other question is still open, and “Yes” completes nothing.
	game.Tap("GDRPopup/ToggleA1_Toggle");
	game.Tap("GDRPopup/ToggleA2_Toggle");
	game.Tap("GDRPopup/Yes_Btn");
	EXPECT_EQ(completed, 0);
	EXPECT_FALSE(game.Find("GDRPopup/ToggleA1_Toggle")->Get<Switch>()->On());
	game.Tap("GDRPopup/ToggleB1_Toggle");
	game.Tap("GDRPopup/Yes_Btn");
	EXPECT_EQ(completed, 1);
	EXPECT_FALSE(questions.object.IsLive());
	// Shown again, the questions have forgotten their answers.
	questions.Show();
	EXPECT_FALSE(game.Find("GDRPopup/ToggleB1_Toggle")->Get<Switch>()->On());
}

// A camp that was opened without its buildings' table would be saved without its buildings.
TEST(StartTest, DamagedFilesEndTheGameBeforeTheyHarmACamp)
{
	const GameBundles bundles;
	Options options = bundles.With();
	Game game(options);
	game.Start();
	game.Close();
	// What the first run saved; after the start without the table it has to be the same, byte for
	// byte.
	const auto camp = Files::Read(game.folder + "ChapterSaveData.json");
	std::filesystem::remove(bundles.path + "/buildchapter_1");

	options.dataFolder = game.folder;
	Host host(options);
	ShowLog(false);
	int told = 0;
	const auto listening = Logged().Listen([&](Level, const string& line) { told += line.starts_with("Some of the"); });
	LoadScene("Loading");
	host.RunFor(3);
	// The game saves when it loses the focus, so this is the moment at which a camp without
	// buildings could replace the good one.
	host.SetFocus(false);
	EXPECT_EQ(told, 1);
	EXPECT_EQ(Files::Read(game.folder + "ChapterSaveData.json"), camp);
}

// The game goes on without these, and an update may bring them back.
TEST(StartTest, WhatWasDoneIsKeptWhileItsTableIsMissing)
{
	const GameBundles bundles;
	Game game(bundles.With());
	game.StartIn(3);
	// These are functions and not pointers, because each start loads the records anew and an old
	// address would point to nothing.
	const auto race = [] { return &Data::GetTimeChallengeData().tasks.begin()->second; };
	const auto task = [] { return &Data::GetCurChapter().chapterTaskData->allTaskList.begin()->second; };
	const auto trial = [] { return &Data::GetCurChapter().heroChallengeTaskData->allTaskList.begin()->second.front(); };
	race()->taskState = task()->taskState = trial()->taskState = TaskClaimed;
	Data::scienceSaveData().scienceDic[1].Set(101, {.ID = 101, .level = 5});
	game.Close();
	const string tables[]{"limitedchallengetask_3", "task_3", "herochallenge", "scienceiteminfodata"};
	// Renamed, so that they can come back. The start in between loads and saves without the
	// tables; the third one has them again and shows whether that save kept the claimed states and
	// level 5.
	for(const string& table : tables) std::filesystem::rename(bundles.path + "/" + table, bundles.path + "/~" + table);
	game.Start();
	game.Close();
	for(const string& table : tables) std::filesystem::rename(bundles.path + "/~" + table, bundles.path + "/" + table);
	game.Start();
	EXPECT_EQ(race()->taskState, TaskClaimed);
	EXPECT_EQ(task()->taskState, TaskClaimed);
	EXPECT_EQ(trial()->taskState, TaskClaimed);
	EXPECT_EQ(Data::scienceSaveData().GetScienceItemData(101)->level, 5);
}

// The game does without its markers over the map, but not without panels.
TEST(StartTest, AScreenWithoutALineShowsTheGameOrTellsWhyNot)
{
	const GameBundles bundles;
	string text;
	{
		const Host host(bundles.With());
		text = *Load<string>("uiroot", "UIRoot");
	}
	for(const auto& [line, isPlayable] :
	    {std::pair("<ScreenToWorldManager/>", true), {"<group name=\"WorldToScreenTrans\">", false}})
	{
		// A fresh copy for each turn, so that only one line is missing at a time.
		string damaged = text;
		// If the screen no longer holds this line, the test says which one; erase would throw
		// instead.
		ASSERT_NE(damaged.find(line), string::npos) << line;
		bundles.Change("uiroot", "UIRoot.xml", damaged.erase(damaged.find(line), strlen(line)));
		Game game(bundles.With());
		game.StartLoading();
		game.Wait(3);
		EXPECT_EQ(IsInChapter(1), isPlayable) << line;
		EXPECT_EQ(game.Logged("Some of the game"), !isPlayable) << line;
	}
}

// A save has to survive whatever happens to its files, and the log says what was used.
TEST(SaveTest, TheNewestStateThatWasEverWholeComesBack)
{
	struct Case
	{
		const char* accident;
		std::function<void(const string& main, const string& backup)> happens;
		int diamonds;
		const char* says;
	};
	// Half a file breaks off in the middle of its JSON.
	const auto cut = [](const string& file) {
		std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2);
	};
	const Case cases[]{
	    {"nothing", [](const string&, const string&) {}, 20, ""},
	    {"a write that was killed", [](const string& main, const string&) { std::ofstream(main + "~") << "{\"ItemD"; },
	        20, ""},
	    {"a cut main file", [&](const string& main, const string&) { cut(main); }, 10,
	        "失败，数据失败,尝试加载备份存档"},
	    {"a lost main file", [](const string& main, const string&) { std::filesystem::remove(main); }, 10,
	        "失败,文件不存在,尝试加载备份存档"},
	    {"two broken files",
	        [&](const string& main, const string& backup) {
		        cut(main);
		        cut(backup);
	        },
	        0, "BackUpPlayerData.json数据失败"},
	};
	for(const Case& one : cases)
	{
		Game game;
		game.Start();
		// The backup gets 10 and the main file 20, so the count after the next start tells which
		// was read: 20 the main file, 10 the backup, 0 neither.
		Data::g_playerData().SetItemNum(Item::Glints, 10);
		Data::SaveBackUpData();
		Data::g_playerData().SetItemNum(Item::Glints, 20);
		Data::SaveData();
		// Killed and not closed, since a last save would repair the files before the accident.
		game.Kill();
		one.happens(game.folder + "PlayerData.json", game.folder + "BackUpPlayerData.json");
		game.Start();
		EXPECT_EQ(Data::g_playerData().GetItemNum(Item::Glints), one.diamonds) << one.accident;
		EXPECT_TRUE(game.Logged(one.says)) << one.accident;
	}
}

// Whatever lies in the folder, the game starts with what is whole.
TEST(SaveTest, NoFileInTheFolderBlocksTheStart)
{
	struct Case
	{
		const char* what;
		std::function<void(const string& folder)> happens;
		// The main file normally answers with its 20. Where PlayerData.json itself is replaced,
		// the backup has to answer with 10.
		int diamonds = 20;
	};
	const auto replace = [](const string& file, const auto& make) {
		// Removed first, because no pipe can be made under a name that is taken.
		std::filesystem::remove(file);
		make(file.c_str());
	};
	// Changes the one digit that follows the given words: "curChapterID":1 becomes
	// "curChapterID":7. The text stays whole JSON, so only its meaning is wrong.
	const auto change = [](const string& file, const string& before, char digit, char to) {
		string text = *Files::Read(file);
		const size_t place = text.find(before + digit);
		ASSERT_NE(place, string::npos);
		text[place + before.size()] = to;
		std::ofstream(file) << text;
	};
	// Opening a pipe to read normally waits for a writer, so a start that did so would hang.
	const auto pipe = [](const char* file) { mkfifo(file, 0600); };
	// The file grows to 900 GiB without being written. Where the file system leaves holes it takes
	// hardly any room, yet nobody can read it whole into memory.
	const auto huge = [](const char* file) {
		std::ofstream{file};
		std::filesystem::resize_file(file, 900ull << 30);
	};
	const Case cases[]{
	    {"a chapter that nobody has reached",
	        [&](const string& folder) { change(folder + "PlayerData.json", "\"curChapterID\":", '1', '7'); }},
	    {"a camp with the number of no chapter",
	        [&](const string& folder) { change(folder + "ChapterSaveData.json", "\"chapterDic\":{\"", '1', '7'); }},
	    {"a pipe", [&](const string& folder) { replace(folder + "PlayerData.json", pipe); }, 10},
	    {"a huge record", [&](const string& folder) { replace(folder + "PlayerData.json", huge); }, 10},
	    {"huge settings", [&](const string& folder) { replace(folder + "settings.json", huge); }},
	    {"a pipe for an interrupted save", [&](const string& folder) { replace(folder + "Saves.next", pipe); }},
	};
	for(const Case& one : cases)
	{
		SCOPED_TRACE(one.what);
		Game game;
		game.Start();
		Data::g_playerData().SetItemNum(Item::Glints, 10);
		Data::SaveBackUpData();
		Data::g_playerData().SetItemNum(Item::Glints, 20);
		Data::SaveData();
		game.Kill();
		one.happens(game.folder);
		game.Start();
		EXPECT_TRUE(IsInChapter(1));
		EXPECT_EQ(Data::g_playerData().GetItemNum(Item::Glints), one.diamonds);
		game.Close();
		// In the cases of the pipe and the huge record, this needs a proper file in their place.
		EXPECT_TRUE(Files::Read(game.folder + "PlayerData.json")) << "it goes on saving";
	}
}

TEST(SaveTest, AFullDiskKeepsTheOldFileAndIsToldUntilThereIsRoom)
{
	Game game;
	game.Start();
	Data::g_playerData().SetItemNum(Item::Glints, 10);
	Data::SaveData();
	// The 10 should reach the disk before the limit comes.
	game.Wait(.1f);
	Data::g_playerData().SetItemNum(Item::Glints, 20);
	{
		const FullDisk full;
		// Both saves fail, but only the first may tell. Without the long wait the second look
		// would find the popup of the first.
		for(const bool isTold : {true, false}) // once
		{
			Data::SaveData();
			Background::Finish();
			EXPECT_EQ(game.Find("UICommonPopup") != nullptr, isTold);
			game.Wait(8); // until the words have gone
		}
		game.Kill();
		game.Start();
		// The 20 never got to the disk whole, and the failed saves have left the older file as it
		// was.
		EXPECT_EQ(Data::g_playerData().GetItemNum(Item::Glints), 10);
		Data::SaveData();
		Background::Finish();
		// In a fight a mark stands for the save that failed after this start.
		JumpFight::JumpFightScene(FightSceneType::checkpoint, 1001);
		ASSERT_TRUE(game.WaitFor("Formation"));
		EXPECT_TRUE(game.Find("unsaved"));
		// The game tries to save once more while the disk is still full.
		game->SetFocus(false);
		Background::Finish();
	}
	// The limit has ended with the block above. Coming back is enough to repeat the save and take
	// the mark away; the test asks for none itself.
	game->SetFocus(true); // the player has made room
	Background::Finish();
	EXPECT_FALSE(game.Find("unsaved"));
}

// All files of a save belong together: what was paid is in one, what was bought in another.
TEST(SaveTest, WhatWasPaidAndWhatWasBoughtComeFromOneSave)
{
	// Nothing can be written where a folder is in the way.
	const auto block = [](const Game& game) {
		// The folder holds another one, so a plain remove cannot clear it out of the way either.
		std::filesystem::create_directories(game.folder + "HeroSaveData.json.new/x");
	};
	const auto free = [](const Game& game) { std::filesystem::remove_all(game.folder + "HeroSaveData.json.new"); };
	// The way is free before the first start or only after it; both must end in the same state.
	for(const bool isBlockedAtTheNextStart : {false, true})
	{
		Game game;
		game.Start();
		Data::g_playerData().SetItemNum(Item::Glints, 50);
		Data::SaveData();
		Data::SaveBackUpData();
		game.Wait(.1f);
		block(game);
		// This save holds 10 glints and the hero they paid for, while the file for the hero is
		// blocked. The earlier one holds 50 glints. A mixture, such as 10 glints without the hero,
		// must not come back.
		Data::g_playerData().SetItemNum(Item::Glints, 10);
		Data::heroSaveData().GainHero(1003, false, 1);
		Data::SaveData();
		// The backup is asked for while the save before it is still incomplete; its 0 must not win
		// at the next start.
		Data::g_playerData().SetItemNum(Item::Glints, 0); // this is never saved
		Data::SaveBackUpData();
		game.Kill();
		if(!isBlockedAtTheNextStart) free(game);
		// The second start shows that the first has not spoiled what it found. If the way was
		// blocked, it is also the first that can put the files in place, after which Saves.next
		// has to be gone.
		for(int start = 0; start < 2; ++start)
		{
			game.Start();
			EXPECT_EQ(Data::g_playerData().GetItemNum(Item::Glints), 10);
			EXPECT_TRUE(Data::heroSaveData().heroDic.Has(1003));
			game.Kill();
			free(game);
		}
		EXPECT_FALSE(Files::Exists(game.folder + "Saves.next"));
	}
}

// Players pass their folders on.
TEST(SaveTest, OnlyFilesOfRecordsAreTakenFromAnInterruptedSave)
{
	Game game;
	const string foreign = game.folder + "../foreign" + std::to_string(getpid()) + ".json";
	// Names and contents take turns, a line each. The first name leads out of the folder, the
	// second belongs to the settings; only the third is a record and may be taken.
	std::ofstream(game.folder + "Saves.next") << "../foreign" << getpid() << ".json\n{}\nsettings.json\n{\"a\":\"b\"}\n"
	                                          << "PlayerData.json\n{\"playerName\":\"Ida\"}\n";
	game.Start();
	EXPECT_EQ(Data::g_playerData().playerName, "Ida");
	EXPECT_FALSE(Files::Exists(foreign));
	EXPECT_FALSE(Settings::Has("a"));
	EXPECT_FALSE(Files::Exists(game.folder + "Saves.next"));
}

TEST(SaveTest, AFileThatCannotBeReadIsKeptUnderAnotherName)
{
	// One text breaks off. The other is whole JSON, but its name of 5 << 20 letters, 5242880 of
	// them, makes it too long to be accepted.
	const string cut = "{\"playerName\":\"Ida, and all that she",
	             enormous = "{\"playerName\":\"" + string(5 << 20, 'a') + "\"}";
	for(const string& broken : {cut, enormous})
	{
		Game game;
		game.Start();
		Data::g_playerData().playerName = "Ida";
		Data::SaveBackUpData();
		game.Close();
		std::ofstream(game.folder + "PlayerData.json") << broken;
		game.Start();
		EXPECT_EQ(Data::g_playerData().playerName, "Ida") << "as its backup has it";
		game.Close();
		// Compared inside EXPECT_TRUE, since EXPECT_EQ would print five megabytes on a failure.
		EXPECT_TRUE(Files::Read(game.folder + "PlayerData.json.unreadable1") == broken);
		// Now the backup is broken as well. The main file finds the number 1 taken and gets 2,
		// while the backup counts for itself and begins with 1.
		for(const char* name : {"PlayerData.json", "BackUpPlayerData.json"})
			std::ofstream(game.folder + name) << broken;
		game.Start();
		game.Close();
		EXPECT_TRUE(Files::Read(game.folder + "PlayerData.json.unreadable2") == broken);
		EXPECT_TRUE(Files::Read(game.folder + "BackUpPlayerData.json.unreadable1") == broken);
	}
}

TEST(SaveTest, AFileThatComesWhileTheGameRunsIsKeptUnderAnotherName)
{
	for(const bool canWriteAtFirst : {false, true}) // on a disk that comes later, or with a copy from another device
	{
		Game game;
		const string file = game.folder + "PlayerData.json", other = "{\"playerName\":\"Ida\"}";
		game.StartLoading();
		{
			// Null leaves the disk writable; otherwise nothing beyond 16 bytes of a file gets
			// through until this block ends.
			const auto missing = canWriteAtFirst ? nullptr : std::make_unique<FullDisk>();
			game.Wait(2);
			Background::Finish();
		}
		ASSERT_EQ(Files::Exists(file), canWriteAtFirst);
		// Somebody else's file lies where the running game is about to save.
		std::ofstream(file) << other;
		// The first save has to move the stranger aside. The second meets the file of the first
		// and must replace it without keeping it, so no number 2 appears.
		for(int save = 1; save < 3; ++save)
		{
			Data::g_playerData().SetItemNum(Item::Glints, save);
			Data::SaveData();
			Background::Finish();
		}
		EXPECT_EQ(Files::Read(file + ".unreadable1"), other);
		EXPECT_FALSE(Files::Exists(file + ".unreadable2")) << "its own file is no stranger's";
		game.Kill();
		game.Start();
		EXPECT_EQ(Data::g_playerData().GetItemNum(Item::Glints), 2);
	}
}

// A file that was copied or renamed by mistake is no record, however whole it is.
TEST(SaveTest, NoRecordIsReadFromTheFileOfAnother)
{
	Game game;
	game.Start();
	Data::g_playerData().playerName = "Ida";
	Data::SaveBackUpData();
	game.Close();
	const string player = game.folder + "PlayerData.json";
	for(const char* other : {"HeroSaveData.json", "ChapterSaveData.json", "TimeData.json"})
	{
		// Whole JSON under the right name, but with the members of another record. Accepted, it
		// would give a player without his name; refused, it leaves the backup with “Ida”.
		std::filesystem::copy_file(game.folder + other, player, std::filesystem::copy_options::overwrite_existing);
		game.Start();
		EXPECT_EQ(Data::g_playerData().playerName, "Ida") << other;
		game.Close();
	}
}

TEST(SaveTest, OldSavesKeepTheDefaultsOfNewMembers)
{
	Game game;
	// Written before the first start, as an old save would lie there. It has a member that must be
	// passed over and lacks the two whose defaults are checked below.
	std::ofstream(game.folder + "PlayerData.json") << R"({"curChapterID":1,"playerName":"Hero_512","Gone":[1]})";
	game.Start();
	const PlayerData& player = Data::g_playerData();
	EXPECT_EQ(player.playerName, "Hero_512");
	EXPECT_TRUE(player.soundType);
	EXPECT_EQ(player.gameLauguage, 2);
}

TEST(SaveTest, RecordsCanBeKeptInAFilePlainOrScrambled)
{
	Game game;
	game.Start();
	const string plain = game.folder + "plain", scrambled = game.folder + "scrambled";
	const vector<string> words{"lamp", "灯"};
	SerializHelp::SerializeFileWhitoutEncrypt(plain, words);
	SerializHelp::SerializeFileWhitEncrypt(scrambled, words);
	EXPECT_EQ(SerializHelp::DeserializeFileToObjWhitoutEncrypt<vector<string>>(plain), words);
	EXPECT_EQ(SerializHelp::DeserializeFileToObjWithEncrypt<vector<string>>(scrambled), words);
	EXPECT_EQ(Files::Read(scrambled)->find("lamp"), string::npos);
	// A missing file gives an empty result and a line in the log.
	EXPECT_FALSE(SerializHelp::DeserializeFileToObjWhitoutEncrypt<PlayerData>(game.folder + "nothing"));
	EXPECT_TRUE(game.Logged("读取PlayerData数据失败:"));
}

TEST(SaveTest, SavesOnItsTimersAndWhenThePlayerLeaves)
{
	Game game;
	game.Start();
	// Looks for the entry of the glints, item 1001, in the text of the file itself.
	const auto saved = [&](const string& file) {
		const auto text = Files::Read(game.folder + file);
		return text && text->find("\"1001\":77") != string::npos;
	};
	Data::g_playerData().SetItemNum(Item::Glints, 77);
	// Nothing is written after 58 seconds, and both files are there after 61.
	game.Wait(58);
	EXPECT_FALSE(saved("PlayerData.json"));
	game.Wait(3);
	EXPECT_TRUE(saved("PlayerData.json"));
	EXPECT_TRUE(saved("BackUpPlayerData.json"));

	Data::g_playerData().playerName = "Ida";
	game->SetFocus(false);
	// Read at once, without waiting for the background: a system may end a game that has lost the
	// focus, so the file has to be complete by then.
	EXPECT_NE(Files::Read(game.folder + "PlayerData.json")->find("Ida"), string::npos);
}

TEST(AwayTest, MoreThanFiveMinutesLoadTheGameAgain)
{
	// 300 seconds are the last that pass without a reload, 301 the first that bring one.
	for(const auto& [seconds, reloads] : {std::pair(300, false), std::pair(301, true)})
	{
		Game game;
		game.Start();
		Data::GetCurChapter().curNewbieID = -1;
		// Taken before leaving. The time of departure must survive the reload, or part of the
		// absence would go unpaid.
		const int64_t left = DateTime::Now().ticks;
		game.Leave(seconds);
		game.Wait(.1f);
		EXPECT_EQ(ActiveScene() == "Loading", reloads) << seconds;
		EXPECT_EQ(Data::OfflineState().isShowoffLin, reloads);
		if(!reloads) continue;
		EXPECT_EQ(Data::timeData().GetSystemTimeOut().ticks, left) << "the whole absence counts";
		EXPECT_TRUE(game.WaitFor([] { return IsInChapter(1); }, 5));
		EXPECT_TRUE(SceneDataManager::Instance()->saveTime);
	}
}

TEST(AwayTest, AnAbsenceIsPaidWhateverComesBetween)
{
	Game game;
	game.Start();
	Data::GetCurChapter().curNewbieID = -1;
	// True only if loading, chapter and panel follow in this order, each within its time.
	const auto comeBack = [&] {
		game->SetFocus(true);
		return game.WaitFor([] { return ActiveScene() == "Loading"; }, 1) &&
		    game.WaitFor([] { return IsInChapter(1); }, 5) && game.WaitFor("OffLinePanel", 2);
	};
	game->SetFocus(false);
	game->PassTime(600);
	EXPECT_TRUE(comeBack());
	// The first 600 seconds are not yet collected, so the panel has to show 600 + 600 = 1200,
	// which is 20 minutes.
	game->SetFocus(false); // while the game still tells of the first absence
	game->PassTime(600);
	EXPECT_TRUE(comeBack());
	EXPECT_NE(game.Find("OffLinePanel/curTimeTxt")->Get<Text>()->Get().find("20\u00a0min"), string::npos)
	    << "it tells of both";

	const int64_t left = DateTime::Now().ticks;
	game->SetFocus(false);
	game->PassTime(600);
	// Back and away again in the same moment: the absence still counts from the first departure.
	game->SetFocus(true); // a glance
	game->SetFocus(false);
	EXPECT_EQ(Data::timeData().GetSystemTimeOut().ticks, left);
	game->PassTime(600);
	EXPECT_TRUE(comeBack());
	// Four absences of 600 seconds so far make 2400, converted here to seconds of the game.
	EXPECT_GE(Data::timeData().timeDir.Find(1)->allTime, int64_t(2400) * gameSecondsPerSecond);
	game->SetFocus(false);
	// With the 2400 from before this makes 9600 seconds, or 2 hours and 40 minutes; hence the 40
	// looked for below.
	game->PassTime(7200); // the longest that is paid
	EXPECT_TRUE(comeBack());
	EXPECT_NE(game.Find("OffLinePanel/maxTimeTxt")->Get<Text>()->Get().find("40\u00a0min"), string::npos)
	    << "all of it was paid";
}

TEST(AwayTest, WhoIsCalledAwayFromAFightIsToldAtHome)
{
	Game game;
	game.Start();
	Data::GetCurChapter().curNewbieID = -1;
	Data::OfflineState().mainSceneOpenOff = true; // as after an earlier absence
	// The absence falls into the fight and is told only at home: 30 seconds are not worth a panel,
	// an hour is.
	for(const auto& [seconds, isTold] : {std::pair(30, false), std::pair(3600, true)})
	{
		JumpFight::JumpFightScene(FightSceneType::checkpoint, 1001);
		ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "GameFightScene"; }));
		game.Leave(seconds);
		GameSceneManager::GoHome();
		ASSERT_TRUE(game.WaitFor([] { return IsInChapter(1); }));
		EXPECT_EQ(game.WaitFor("OffLinePanel", 3), isTold);
	}
	// The way home has begun when the absence falls into it. The jump still has to end in the
	// chapter with the panel, and no second loading may follow.
	GameSceneManager::GoHome();
	game.Leave(3600); // in the same moment
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "JumpScene"; }));
	ASSERT_TRUE(game.WaitFor([] { return IsInChapter(1); }));
	EXPECT_TRUE(game.WaitFor("OffLinePanel", 3));
	game.Wait(1);
	EXPECT_TRUE(IsInChapter(1)) << "the game loads once";
}

// The device had a wrong date when the game was last saved, and then it crashed. Perhaps the settings are gone, too,
// and with them what the clock remembers.
TEST(AwayTest, NoSavedTimeLiesInTheFuture)
{
	for(const bool isForgotten : {false, true})
	{
		Game game;
		game.Start();
		game.Close();
		// The right date is kept, and the clock then runs 90 days ahead.
		const int64_t right = game.now;
		game.now = DateTime(right).AddDays(90).ticks;
		game.Start();
		// Long enough for the save on the timer, so the wrong date is on the disk when the game is
		// killed.
		game.Wait(61);
		game.Kill();
		for(const char* file : {"settings.json", "settings.json.copy"})
			if(isForgotten) std::filesystem::remove(game.folder + file);
		// An hour after the right date, and so far behind the saved one. The game's clock must not
		// fall back before it, or the saved time would lie in the future.
		game.now = DateTime(right).AddHours(1).ticks;
		game.Start();
		EXPECT_LE(Data::timeData().GetSystemTimeOut(), DateTime::Now());
		EXPECT_GT(DateTime::Now(), DateTime(right).AddDays(90));
	}
}

TEST(AwayTest, TimeThatWasPlayedIsNotPaidAgainAfterACrash)
{
	Game game;
	game.Start();
	Data::GetCurChapter().curNewbieID = -1;
	// Eleven minutes and a second of play. If the time of leaving dated from the start, they would
	// come back as an absence; it has to lie within 5 seconds of now.
	game.Wait(661);
	game.Kill();
	game.Start();
	const DateTime left = Data::timeData().GetSystemTimeOut();
	EXPECT_LT(TimeHelp::DiffSecondByTwoDateTime(DateTime::Now(), left), 5);
}

// Whoever is called away while the bar runs still comes to the right time of day.
TEST(AwayTest, AnInterruptedStartShowsTheRightTime)
{
	Game game;
	game.Start();
	Data::GetCurChapter().curNewbieID = -1;
	GameSceneManager::Instance()->ReloadGame();
	game.Wait(.1f);
	// Less than the five minutes that would load the game again, so the interrupted start itself
	// has to set the clock right.
	game.Leave(200);
	ASSERT_TRUE(game.WaitFor([] { return IsInChapter(1); }, 5));
	EXPECT_NEAR(double(TimeManager::Instance()->sec), double(Data::timeData().GetGameSystem(true)), 240);
}

// As after a change of the language or a fight. While he looked elsewhere for a moment, nobody had his meal.
TEST(AwayTest, TheClockShowsTheRightTimeAfterTheGameHasLoadedAgain)
{
	constexpr int64_t anHour = 3600, aDay = 24 * anHour;
	Game game;
	game.Start();
	Data::GetCurChapter().curNewbieID = -1;
	const int64_t shown = TimeManager::Instance()->sec;
	// Too short to load the game by itself; the next line does that.
	game.Leave(200);
	GameSceneManager::Instance()->ReloadGame();
	game.Wait(.1f);
	ASSERT_TRUE(game.WaitFor([] { return IsInChapter(1); }, 5));
	EXPECT_NEAR(double(TimeManager::Instance()->sec), double(Data::timeData().GetGameSystem(true)), 240);
	// The remainder drops whole days: a clock that is a day and ten minutes ahead, 87000 seconds,
	// counts as 600. So only the time of day is compared, and it may move by less than an hour.
	EXPECT_LT((TimeManager::Instance()->sec - shown) % aDay, anHour);
}

TEST(JumpTest, JumpsLoadTheTablesOfTheTargetAndComeBack)
{
	Game game;
	game.Start();
	GameSceneManager& scenes = *GameSceneManager::Instance();
	// The two numbers differ only for 0, which leads back to the chapter the player came from.
	const auto jump = [&](int chapter, int to) {
		scenes.JumpToChapter(chapter);
		game.Wait(.1f);
		EXPECT_EQ(ActiveScene(), "JumpScene");
		game.Save("jump.png");
		EXPECT_TRUE(game.WaitFor([&] { return IsInChapter(to); }, 10)) << to;
		EXPECT_EQ(Data::GetCurChapterID(), to);
	};
	// The address is kept and not the contents, because a table that was loaded again would have
	// equal rows in another place.
	const Item_Data* const glints = Item_Manage::GetDataByID(1001);
	jump(2, 2);
	jump(1002, 1002);
	EXPECT_EQ(Item_Manage::GetDataByID(1001), glints) << "panels that outlast a journey know rows of common tables";
	// The visit to 1002 leaves the player's own chapter at 2, and that is where the jump to 0
	// finds its way back.
	EXPECT_EQ(Data::g_playerData().curChapterID, 2);
	jump(0, 2);
	EXPECT_EQ(SceneDataManager::Instance()->curActiveSceneID, 0);
}

TEST(MusicTest, ATrackWantedWhileMusicIsOffStartsWhenItIsSwitchedOn)
{
	Game game;
	game.Start();
	MusicManager& music = *MusicManager::Instance();
	EXPECT_EQ(music.BackgroundUrl(), "gamebackground");
	music.PauseBG();
	// While the music is off the wish is only remembered: the old track keeps its name and nothing
	// sounds. Switching it on starts the wanted track, not the one that was paused.
	music.PlayMusicBG("fightgamebackground");
	EXPECT_EQ(music.BackgroundUrl(), "gamebackground");
	EXPECT_FALSE(MusicPlays());
	music.ResumBG();
	EXPECT_EQ(music.BackgroundUrl(), "fightgamebackground");
	EXPECT_TRUE(MusicPlays());
}

TEST(AuthorTest, TablesAndTextsCanBeReadAsFiles)
{
	Game game;
	game.Start();
	// Switched while the game runs, so it applies to what is loaded from here on: the tables of
	// chapter 3 with the jump, then the German texts.
	GameManager::Instance()->LoadMode = AssetLoadMode::EditorMode;
	EXPECT_TRUE(Files::Exists(GamePath::Authoring(GamePath::jsonGameDatasRootDir) + "Item.txt"));
	GameSceneManager::Instance()->JumpToChapter(3);
	ASSERT_TRUE(game.WaitFor([] { return IsInChapter(3); }, 10));
	EXPECT_TRUE(Task_Manage::GetDataByID(3001)) << "the tasks of chapter 3";
	LanguageManager::LoadLanguage("DE");
	EXPECT_EQ(Words("day.sleep"), "Schlafen");
}
