#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Lets a button that cannot be used say why, when somebody presses it all the same.
class WhyNot : public Component
{
public:
	static void Tell(Button& button, Action why);

	void Pressed(const Touch&) override;
	void Tapped(const Touch&) override;
	void Fields(FieldList&) override;

private:
	Action why;
	bool wasUsable = false; // when the finger came down: the press itself may end that
	double worked = -1; // when the button last did something
};

}
