/*
 * Announces the CheckPointSaveData record to the engine by a namespace-scope constant.
 */
#include "engine/area.h"
#include "rules/fight/check_point_save_data.h"

namespace TessaryGame { namespace {

const Announced fights{{.records = {Record<CheckPointSaveData>()}}};

}}
