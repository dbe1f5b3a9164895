#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

// A button that goes on pressing while it is held, until the finger slides off or a panel opens. In a panel's file it
// stands on a box.
class ButtonClick : public Button
{
public:
	float TimeInterval = 0.1f; // seconds between the repeats
	bool isUsePressed = true;

	void ResetPointState();
	bool HasPressed() const { return presses > 0; } // before, with the same finger

	void Shown() override;
	void Pressed(const Touch&) override;
	void Released(const Touch&) override;
	void Tapped(const Touch&) override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	bool HasSlidOff() const;

	bool isPressed = false;
	int finger = 0;
	int presses = 0; // since the finger came down
	size_t panels = 0; // that showed a moment ago
	float TimeScale = 0; // since the last repeat
};

}
