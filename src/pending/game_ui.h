#pragma once
// Popups that all panels share: what others need of them until src/game/ui is there.
#include "engine/ui_mgr.h"

namespace TessaryGame {

struct UICommonPopup
{
	static void Show(const string&) {}
};

}
