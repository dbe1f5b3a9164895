#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Shows a hand on the middle of an element. It stays there, also when the phone is turned, or goes where the next press
// is wanted.
class PointingHand : public Component
{
public:
	using Wanted = function<const Object*()>;
	static void Show(Object& hand, const Object& target);
	static void Show(Object& hand, Wanted target);

	void LateFrame(float) override;
	void Fields(FieldList&) override;

private:
	Wanted target;
};

}
