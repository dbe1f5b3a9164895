/*
 * Compares the screen's height to width with the design's, 1920 / 1080 = 1.78, to tell which side
 * is fitted.
 */
#include "engine/panels/auto_mach_canvas_scaler.h"
#include "host/device/device.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(AutoMachCanvasScaler, BaseResolution)

namespace {

float HeightToWidth()
{
	const vec2 screen = ScreenPixels();
	return screen.y / screen.x;
}

}

void AutoMachCanvasScaler::SetScaler()
{
	useMatchNum = HeightToWidth() < BaseResolution.y / BaseResolution.x ? 1.f : 0.f;
}

// A screen of 1080 x 2400 gives 1.78 / 2.22 = .8; one of the design's shape gives 1.
float AutoMachCanvasScaler::GetHeightScale() const { return BaseResolution.y / BaseResolution.x / HeightToWidth(); }

float AutoMachCanvasScaler::GetUIScale() const { return std::min(GetHeightScale(), 1.f); }

float AutoMachCanvasScaler::GetHeightValue() const
{
	return useMatchNum == 1 ? BaseResolution.y : BaseResolution.x * HeightToWidth();
}

}
