/*
 * Makes elements give way by the screen height that lies outside the safe area, cut to a whole
 * number.
 */
#include "engine/safe_area.h"
#include "host/device.h"
#include "host/fields.h"
#include "host/rect.h"

namespace TessaryEngine {

HOST_COMPONENT(SafeAreaCutRect)
HOST_COMPONENT(SafeAreaSetting)

float OffHeight()
{
	const Area safe = SafeArea();
	// Both ends count: a screen of 2400 with a safe area from 60 to 2300 gives 160.
	return ScreenSize().y - (safe.high.y - safe.low.y);
}

void SafeAreaCutRect::Started()
{
	if(Rect* const rect = object.GetRect())
		rect->SetOffsets(rect->Low(), rect->High() - vec2(0, std::trunc(OffHeight())));
}

void SafeAreaSetting::Created() { object.SetPosition(object.Position() - vec3(0, std::trunc(OffHeight()), 0)); }

}
