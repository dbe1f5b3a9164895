#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Shows a hand on the middle of an element. It stays there, also when the phone is turned.
class PointingHand : public Component
{
public:
	static void Show(Object& hand, const Object& target);

	void LateFrame(float) override;
	void Fields(FieldList&) override;

private:
	Ref<const Object> target;
};

}
