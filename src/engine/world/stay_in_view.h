#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

// A bubble over something on the map, made of a body and a pointer below it. The body stays on the screen and beside
// its buttons, and the pointer as near to what it means as the body lets it.
class StayInView : public Component
{
public:
	vec2 low{20, 430}, high{20, 310}; // what the bars of the screen take of its lower left and its upper right

	void Created() override;
	void LateFrame(float) override;
	void Fields(FieldList&) override;

private:
	void Pass(const Object& button, vec2& middle, vec2 half, float& from, float& to) const;
	Ref<Object> body, pointer;
	vector<Ref<Button>> buttons; // of the screen, when the bubble came
	vec2 rest{0}; // where the body stands when nothing is in its way
	float drop = 0; // from its middle to the pointer's
};

}
