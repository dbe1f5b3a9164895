#pragma once
#include "host/drawing/drawing.h"

namespace host {

// A volume that rays hit, or a trigger that notices other colliders inside it. Nothing pushes or falls.
struct Collider : Component
{
	enum Shape
	{
		Box,
		Ball,
		Capsule
	};
	Shape shape = Box;
	vec3 centre{0}, size{1}; // a ball is as wide as size.x; a capsule too, standing size.y high
	bool trigger = false;

	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;
};

struct Hit
{
	Object* object;
	vec3 point;
	float distance;
};

vector<Hit> Cast(const Ray& ray, float length = 100); // nearest first, without triggers and hidden objects

}
