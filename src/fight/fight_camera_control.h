#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace host {
struct Camera;
}

namespace TessaryGame {

class BaseAnimal;
class FightField;

// Comes nearer when the battle begins, as far as all who fight stay in view.
class FightCameraControl : public Component
{
public:
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	float SizeFor(const FightField& field, const Camera& camera) const;
	float fightSize = 5.2f; // the nearest
	optional<vec3> place; // without the shaking
};

}
