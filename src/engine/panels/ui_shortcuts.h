#pragma once
#include "engine/base.h"

namespace TessaryEngine {

struct UIShortcuts
{
	// Gives a text a line of the language table that it keeps in every language.
	static void SetLanguage(Object& label, int type, int index);
	static void PlayParticle(Object& obj, bool isPlay); // with the effects below it when `isPlay`
};

}
