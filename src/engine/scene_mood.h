#pragma once
#include "engine/base.h"
#include "host/object.h"

namespace TessaryEngine {

// The time of day and the haze of a scene that has no day of its own.
class SceneMood : public Component
{
public:
	float night = 0; // 0 day, 1 night
	vec3 centre{0}; // of the clear air
	float hazeBegin = 1e6f, hazeFull = 2e6f; // how far it reaches

	void Created() override;
	void Fields(FieldList&) override;
};

}
