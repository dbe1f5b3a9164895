#pragma once
#include "host/drawing/gl.h"

namespace host {

Texture NewNoise(); // four fields of soft spots that repeat without a seam

}
