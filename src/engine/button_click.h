#pragma once
#include "engine/base.h"
#include "host/ui.h"

namespace TessaryEngine {

// A button that goes on pressing while it is held.
class ButtonClick : public Button
{
public:
	float TimeInterval = 0.1f; // seconds between the repeats
	bool isUsePressed = true;

	void ResetPointState();

	void Shown() override { ResetPointState(); }
	void Pressed(const Touch&) override;
	void Released(const Touch&) override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	bool isPressed = false;
	float TimeScale = 0; // since the last repeat
};

}
