/*
 * Small helpers for a label's text and an object's particles.
 */
#include "engine/panels/ui_shortcuts.h"
#include "engine/texts/language_com.h"
#include "host/objects/clips.h"

namespace TessaryEngine {

void UIShortcuts::SetLanguage(Object& label, int type, int index)
{
	// Reuses a component that is already there, so a repeated call changes its line instead of
	// adding a second one.
	LanguageCom* const own = label.Get<LanguageCom>();
	LanguageCom& words = own ? *own : label.Add<LanguageCom>();
	words.type = type;
	words.index = index;
	words.SetLanguage();
}

void UIShortcuts::PlayParticle(Object& obj, bool isPlay)
{
	if(Particles* const particles = obj.Get<Particles>()) particles->Play(isPlay);
}

}
