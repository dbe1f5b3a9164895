// The settings panel, as players use it.
#include "engine/panels/ui_mgr.h"
#include "host/ui/ui.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace host;
using namespace TessaryGame;

TEST(SettingsTest, MusicSoundsAndLanguageChangeAtOnceAndStay)
{
	Game game;
	game.Start();
	const auto open = [&] {
		game.Tap("HomePagePanel/setUpBtn");
		game.Wait(.5f);
	};
	open();
	game.Tap("SettingPanel/btnSwitchMusic");
	game.Tap("SettingPanel/changeLanguageBtn");
	// Still open when the panel is closed below, which is what makes the check after reopening
	// meaningful.
	EXPECT_TRUE(game.Find("SettingPanel/language_4"));
	game.Tap("SettingPanel/closeBtn");
	game.Wait(.5f);
	open();
	EXPECT_FALSE(game.Find("SettingPanel/language_4")) << "the list opens anew";

	const auto chance = [&] { // such numbers are written once
		UIMgr::Show("SlotViewHelp", {});
		game.Wait(.5f);
		const string words = game.Find("SlotViewHelp/probabilityTxt")->Get<Text>()->Get();
		UIMgr::Hide("SlotViewHelp");
		game.Wait(.5f);
		return words;
	};
	EXPECT_EQ(chance(), "1%");
	game.Tap("SettingPanel/changeLanguageBtn");
	game.Tap("SettingPanel/language_4");
	EXPECT_TRUE(game.WaitFor("HomePagePanel/workDesTxt"));
	game.Wait(1.5f);
	EXPECT_EQ(game.Find("HomePagePanel/workDesTxt")->Get<Text>()->Get(), "Arbeit");
	// German puts a no-break space before the sign. The same help panel shows it without a
	// restart, so numbers follow the language at once.
	EXPECT_EQ(chance(), "1\u00a0%");
	// From here on the values must come from the save. The sounds were never touched and show that
	// only the music was switched off.
	game.Restart();
	EXPECT_EQ(PlayerDataManager::g_playerData().gameLauguage, 4);
	EXPECT_FALSE(PlayerDataManager::g_playerData().musicType);
	EXPECT_TRUE(PlayerDataManager::g_playerData().soundType);
	// The panel has to show the stored values too, not just keep them.
	open();
	EXPECT_FALSE(game.Find("SettingPanel/btnSwitchMusic")->Get<Switch>()->On());
	EXPECT_EQ(game.Find("SettingPanel/curLanguageTxt")->Get<Text>()->Get(), "Deutsch");
}
