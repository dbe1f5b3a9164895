#pragma once
#include "engine/base.h"
#include "host/objects/object.h"
#include <chrono>

namespace TessaryEngine {

// Writes into the text of its object how many frames the device manages in a second.
class FPSDisplay : public Component
{
public:
	void Started() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	using RealClock = std::chrono::steady_clock; // a slow device runs fewer frames of the same length
	RealClock::time_point since;
	int m_FrameCount = 0;
};

}
