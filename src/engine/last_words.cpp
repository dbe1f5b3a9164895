/*
 * Shows a final notice in the player's language and then closes the game.
 */
#include "engine/last_words.h"
#include "engine/language_manager.h"
#include "engine/player_settings.h"
#include "engine/records.h"
#include "host/host.h"
#include "host/notice.h"

namespace TessaryEngine {

void EndWith(LastWords why)
{
	constexpr int Notices = 199;
	static const PlayerSettings onlyTheDevice{.gameLauguage = 0};
	// Without loaded records these settings supply the language; being static, they outlive the
	// call.
	if(!Records::AreLoaded()) onlyTheDevice.Use();
	LanguageManager::LoadLanguage(LanguageManager::GetPlayerLauguage());
	host::ShowNotice(LanguageManager::GetTranstion(Notices, int(why)));
	host::Host::Current().Close();
}

}
