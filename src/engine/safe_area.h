#pragma once
#include "engine/base.h"
#include "host/object.h"

namespace TessaryEngine {

// Keeps the upper edge of its element out of the notch.
struct SafeAreaCutRect : Component
{
	void Created() override;
	void Fields(FieldList&) override;
};

// Moves its element down by the height of the notch.
struct SafeAreaSetting : Component
{
	void Created() override;
	void Fields(FieldList&) override;
};

}
