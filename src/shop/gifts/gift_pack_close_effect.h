#pragma once
#include "engine/base.h"
#include "host/objects/tween.h"

namespace TessaryGame {

// A closed offer flies to the button that opens it again.
class GiftPackCloseEffect : public Component
{
public:
	void StartMove(vec3 startPos, vec3 endPos); // in the world
	void Created() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> target; // the button
	Ref<Object> effTrans, effect;
	Tween pulse, flight;
};

}
