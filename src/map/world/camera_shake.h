#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

using namespace host;

// Shakes the camera of its object around wherever that is going.
class CameraShake : public Component
{
public:
	static void ShakeFor(float seconds, float quake); // the main camera

	void Frame(float dt) override;
	void LateFrame(float dt) override;
	void Fields(FieldList&) override;

private:
	void Move(vec3 to);
	float left = 0, quake = .2f;
	vec3 offset{0}; // in which it stands off its place
};

}
