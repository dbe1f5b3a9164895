#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

float OffHeight(); // of the screen that lies outside the safe area

// Keeps the upper edge of its element out of the notch, also when the phone is turned.
struct SafeAreaCutRect : Component
{
	bool spreads = false; // the other way: over the notch, as what lies behind a panel does

	void Started() override { Resized(); } // panels are stretched after they are made
	void Resized() override;
	void Fields(FieldList&) override;

private:
	vec2 cut{0};
};

// Panels stand below the notch, but what lies behind them still reaches the upper edge of the screen.
void SpreadBehindNotch(Object& panel);

}
