/*
 * Fills the label of its object with a line of the language table. Shown calls SetLanguage only if
 * the language has changed since the last fill.
 */
#include "engine/texts/language_com.h"
#include "engine/texts/language_manager.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

HOST_COMPONENT(LanguageCom, type, index)

void LanguageCom::Shown()
{
	if(language != LanguageManager::GetLanguageType()) SetLanguage();
}

void LanguageCom::SetLanguage()
{
	if(type + index == 0) return;
	// Remembered even if the line turns out to be missing, so that Shown does not log it again at
	// every showing.
	language = LanguageManager::GetLanguageType();
	const string text = LanguageManager::GetTranstion(type, index);
	if(Text* label = object.Get<Text>()) label->Set(text);
	if(text == LanguageManager::missing) GetParent(object, "多语言错误");
}

void LanguageCom::GetParent(Object& object, string_view prefix)
{
	string way(prefix);
	for(const Object* one = &object; one; one = one->Parent()) way += "->" + one->name;
	Log(Level::Error, way);
}

}
