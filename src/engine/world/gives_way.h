#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

// Words over the map. They fade where they would touch a part of the screen in front of it, so that nobody reads a
// building's time as that of a button.
class GivesWay : public Component
{
public:
	void Created() override;
	void Shown() override { isNew = true; }
	void LateFrame(float dt) override;
	void Fields(FieldList&) override;

private:
	bool isNew = true; // it comes as it has to be, without fading
};

}
