#pragma once
// How others open the panels of tasks and timed events.
#include "engine/ui_base.h"

namespace TessaryGame {

class ActivityEndRewardsPanel;
class ChapterTaskPanel;

}
