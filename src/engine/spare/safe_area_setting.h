#pragma once
// Spare: nothing in the game uses it yet.
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

// Moves its element down by the height of the notch.
struct SafeAreaSetting : Component
{
	void Created() override;
	void Fields(FieldList&) override;
};

}
