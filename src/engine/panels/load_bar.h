#pragma once
#include "host/ui/ui.h"

namespace TessaryEngine {

// Fills a loading bar to a share of 0..1 and moves the marker that travels along it.
void SetLoadRate(host::Image& bar, host::Object& marker, float rate);

}
