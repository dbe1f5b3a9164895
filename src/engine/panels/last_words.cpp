/*
 * Closes the game after a notice: it loads the texts of a language, then shows the line that
 * belongs to the reason.
 */
#include "engine/panels/last_words.h"
#include "engine/saves/player_settings.h"
#include "engine/saves/records.h"
#include "engine/texts/language_manager.h"
#include "host/device/notice.h"
#include "host/host.h"

namespace TessaryEngine {

void EndWith(LastWords why)
{
	constexpr int Notices = 199;
	static const PlayerSettings onlyTheDevice{.gameLauguage = 0};
	// Has to come before the language is asked for.
	if(!Records::AreLoaded()) onlyTheDevice.Use();
	LanguageManager::LoadLanguage(LanguageManager::GetPlayerLauguage());
	host::ShowNotice(LanguageManager::GetTranstion(Notices, int(why)));
	host::Host::Current().Close();
}

}
