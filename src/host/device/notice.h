#pragma once
#include "host/base.h"

namespace host {

// A box of the system, for when there is no panel to say it. Returns when the player has read it. Without a window only
// the log tells it.
void ShowNotice(const string& text);

}
