/*
 * Moves its object down by OffHeight, cut to a whole number, when created.
 */
#include "engine/spare/safe_area_setting.h"
#include "engine/panels/safe_area.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(SafeAreaSetting)

void SafeAreaSetting::Created() { object.SetPosition(object.Position() - vec3(0, std::trunc(OffHeight()), 0)); }

}
