#pragma once
// The volume of a collider where it stands in the world, and what meets it.

#include "host/ground/physics.h"

namespace host {

// A box, or a line with a radius: a ball's line has no length.
struct Volume
{
	vec3 middle{0}, half{0}; // half the sides of a box, along its axes
	array<vec3, 3> axes; // unit length
	float radius = 0; // 0: a box
	float reach = 0; // nothing of it is further from the middle

	explicit Volume(const Collider& collider);
	Volume() = default;
	bool IsBox() const { return radius == 0; }
	vec3 Nearest(vec3 point) const; // of the box or line
	bool Meets(const Volume& other) const;
	optional<float> Hit(const Ray& ray) const; // the distance, with a direction of unit length; 0 from inside
};

}
