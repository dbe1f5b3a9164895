#pragma once
#include "engine/base.h"
#include "rules/tutorial.h"

namespace TessaryGame {

// What comes to the player by itself while he looks at his camp: guides, offers, new events.
void CollectOffers(const string& scene); // at its beginning
void ShowWhatIsDue(); // in every frame
optional<GuideID_Enum> DueGuide(bool checkUI); // with checkUI only when no panel is open

}
