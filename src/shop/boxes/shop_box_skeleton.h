#pragma once
#include "engine/base.h"
#include "host/clips.h"

namespace TessaryGame {

// The box of the reveal. It lands, cannot keep still, and lets one thing after another out in a burst of light. Its
// children are the looks of the different boxes.
class ShopBoxSkeleton : public Component
{
public:
	Routine PlayEnter(int look); // from 1; until it has landed
	Routine PlayOpen(bool isFirst, Action out); // until the light is gone; `out` when the thing can be seen
	void SetDiarySkin(int fragment); // the next light has the fragment's colour
	void SetStray(); // the next light brings something that nobody has asked for

	void Fields(FieldList&) override;

private:
	Ref<Clips> box, popSkeleton;
	string skin;
};

}
