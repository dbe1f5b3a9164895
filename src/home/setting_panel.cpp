/*
 * Ties the two switches and the language list to the player's data. OnInit sets the switches from
 * it and hooks up the handlers; OnShow closes the list and names the current language. A switch
 * stores its value and tells the music manager at once, while a new language is stored first and
 * then the game reloads.
 */
#include "home/setting_panel.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "host/basics/parse.h"
#include "host/device/device.h"
#include "host/files/fields.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(SettingPanel, UIBase, btnSwitchMusic, btnSwitchSound, curLanguageTxt, versionTxt, changeLanguageBtn,
    scrollView, scrollViewBg)

namespace {

PlayerData& Player() { return PlayerDataManager::g_playerData(); }
string NameOf(int language) { return LanguageManager::GetTranstion(50, language); }

}

void SettingPanel::OnInit()
{
	changeLanguageBtn->onPress = [this] { ShowLanguages(!scrollViewIsShow); };
	HasWindow(*scrollView, *changeLanguageBtn);
	// Set comes before onChange is assigned, here and below, so taking over the stored state
	// pauses or resumes nothing.
	btnSwitchMusic->Set(Player().musicType);
	btnSwitchMusic->onChange = [](bool isOn) {
		Player().musicType = isOn;
		MusicManager& music = *MusicManager::Instance();
		isOn ? music.ResumBG() : music.PauseBG();
	};
	btnSwitchSound->Set(Player().soundType);
	btnSwitchSound->onChange = [](bool isOn) {
		Player().soundType = isOn;
		MusicManager& music = *MusicManager::Instance();
		isOn ? music.ResumEffect() : music.PauseEffect();
	};
	for(Button* const button : scrollView->FindAll<Button>(true))
	{
		const string& name = button->object.name;
		int64_t language = 0;
		// "language_4" gives 4. Without an underscore npos + 1 wraps to 0 and the whole name is
		// tried; if that is no number, the button gets no handler.
		if(ParseNumber(string_view(name).substr(name.find('_') + 1), language))
			button->onPress = [language] { Choose(int(language)); };
	}
	// 0 means no choice yet; OnShow looks up the name by this number.
	if(Player().gameLauguage == 0) Player().gameLauguage = LanguageManager::GetDefauleLaugaueIndex();
	versionTxt->Set("v" + AppVersion());
}

void SettingPanel::OnShow(UIDataBase*)
{
	ShowLanguages(false);
	curLanguageTxt->Set(NameOf(Player().gameLauguage));
}

void SettingPanel::ShowLanguages(bool show)
{
	scrollViewIsShow = show;
	scrollView->Show(show);
	scrollViewBg->Show(show);
}

void SettingPanel::Choose(int language)
{
	Player().gameLauguage = language;
	if(GameSceneManager* const scenes = GameSceneManager::Instance()) scenes->ReloadGame();
}

}
