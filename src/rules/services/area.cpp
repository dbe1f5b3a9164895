/*
 * Announces AdData as a record through a constant at namespace level.
 */
#include "engine/area.h"
#include "rules/services/ad_data.h"

namespace TessaryGame { namespace {

const Announced services{{.records = {Record<AdData>()}}};

}}
