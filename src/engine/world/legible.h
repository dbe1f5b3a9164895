#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

// What stands over the map grows and shrinks with it. An element with this keeps a size at which its words can be read.
class Legible : public Component
{
public:
	float least = .9f, most = 1.3f; // of its scale on the screen

	void LateFrame(float) override;
	void Fields(FieldList&) override;
};

}
