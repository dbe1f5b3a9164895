/*
 * Counts frames against a steady real clock and, once more than half a second has passed, writes
 * the average rate and starts counting anew.
 */
#include "engine/panels/fps_display.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

HOST_COMPONENT(FPSDisplay)

void FPSDisplay::Started() { since = RealClock::now(); }

void FPSDisplay::Frame(float)
{
	constexpr double fpsMeasuringDelta = 0.5;
	++m_FrameCount;
	const double timePassed = std::chrono::duration<double>(RealClock::now() - since).count();
	if(timePassed <= fpsMeasuringDelta) return;
	// 30 frames in 0.52 s give 57.7, shown as 58.
	if(Text* const label = object.Get<Text>()) label->Set("FPS: " + Shortest(Round(m_FrameCount / timePassed, 0)));
	m_FrameCount = 0;
	since = RealClock::now();
}

}
