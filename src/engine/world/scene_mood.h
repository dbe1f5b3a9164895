#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

// What a scene's place is like: its hour when it has no day of its own, its haze, and how it colours what grows and
// decays there.
class SceneMood : public Component
{
public:
	float night = 0; // 0 day, 1 night
	float lamps = 0; // how much they shine by day
	vec3 centre{0}; // of the clear air
	float hazeBegin = 1e6f, hazeFull = 2e6f; // how far it reaches
	vec3 hazeTint{1};
	vec4 plants{0}, ruins{0}; // colours that they take on; alpha: how much

	void Created() override;
	void Fields(FieldList&) override;
};

}
