#pragma once
#include "host/live_shapes.h"

namespace host {

void ListParticles(const ViewBox& box, DrawList& list); // those of the world that the view can see

}
