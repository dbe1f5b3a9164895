#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What comes to the player by itself while he looks at his camp: guides, offers, new events.
void CollectOffers(const string& scene); // at its beginning
void ShowWhatIsDue(); // in every frame

}
