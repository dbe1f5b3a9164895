#pragma once
// How others open the panels of fights and stages. game/jump_fight.h leads into a fight itself.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

class CheckPointUI;

}
