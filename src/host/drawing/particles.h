#pragma once
#include "host/drawing/world_view.h"

namespace host {

void ListParticles(const Sight& sight, DrawList& list); // those of the world that the view can see

}
