#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

// A sign in the world that is always seen from its front, whoever carries it and from wherever the scene is shown.
class FacesCamera : public Component
{
public:
	void LateFrame(float) override;
	void Fields(FieldList&) override;
};

}
