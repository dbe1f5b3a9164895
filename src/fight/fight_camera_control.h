#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryGame {

// Shows everybody between the panels, from the line-up on, and comes nearer when the battle begins.
class FightCameraControl : public Component
{
public:
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	optional<vec3> place; // without the shaking
};

}
