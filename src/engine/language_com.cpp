/*
 * Puts the text for type and index into the label on its object when shown, if the language has
 * changed since the last time.
 */
#include "engine/language_com.h"
#include "engine/language_manager.h"
#include "engine/player_data_manager.h"
#include "game/player_data.h"
#include "host/fields.h"
#include "host/log.h"
#include "host/ui.h"

namespace TessaryEngine {

HOST_COMPONENT(LanguageCom, type, index)

void LanguageCom::Shown()
{
	if(languageType != TessaryGame::PlayerDataManager::g_playerData().gameLauguage) SetLanguage();
}

void LanguageCom::SetLanguage()
{
	// With both at 0 the label keeps the text it has.
	if(type + index == 0) return;
	languageType = TessaryGame::PlayerDataManager::g_playerData().gameLauguage;
	const string text = LanguageManager::GetTranstion(type, index);
	if(Text* label = object.Get<Text>()) label->Set(text);
	if(text == LanguageManager::missing) GetParent(object, "多语言错误");
}

void LanguageCom::GetParent(Object& object, string_view prefix)
{
	string way(prefix);
	// Climbs from the object to its root, as in prefix->Label->Panel.
	for(const Object* one = &object; one; one = one->Parent()) way += "->" + one->name;
	Log(Level::Error, way);
}

}
