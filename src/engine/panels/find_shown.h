#pragma once
#include "engine/base.h"

namespace TessaryEngine {

// The first object of this name that shows below another, in drawing order; "btnSwitch:2" is the second one.
Object* FindShownBelow(const Object& tree, string_view name);

}
