#pragma once
// All of the chapter map at once. Include what you use from src/map instead.
#include "map/buildings/build_manager.h"
#include "map/buildings/click_build_id.h"
#include "map/buildings/show_get.h"
#include "map/record/build_data_handle.h"
#include "map/record/build_up_manager.h"
#include "map/record/chapter_base.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"
#include "map/world/point_manager.h"
