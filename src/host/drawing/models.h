#pragma once
// Models outside the scene, for pictures of them.

#include "host/drawing/world_drawing.h"
#include "host/files/assets.h"

namespace host {

Asset<Object> LoadModel(string_view name, string_view tint = {});
WorldView IconView(); // the light and the way of looking that all icons share

}
