#include "engine/area.h"
#include "rules/godguns/range_income.h"

namespace TessaryGame {

// A reward for points waits.
const Announced nightRange{{.redDots = {{"godGunsbtn", [] { return RangePoints().isGetReward(); }}}}};

}
