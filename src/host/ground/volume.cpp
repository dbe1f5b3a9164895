/*
 * Turns a collider into a volume in the world and tests it against others and against rays. A box
 * is described by half sizes along its axes, a ball or capsule by a radius around a point or a
 * line along its own y. Pairs of boxes are tested by separating directions, everything else by
 * distance to that core. A sphere of size reach around the middle rules out most of the work
 * beforehand.
 */
#include "host/ground/volume.h"

namespace host {

Volume::Volume(const Collider& collider)
{
	const mat4& world = collider.object.World();
	middle = vec3(world * vec4(collider.centre, 1));
	vec3 scale(1);
	for(int i = 0; i < 3; ++i)
	{
		// The scale is taken out of the matrix to leave axes of length 1; the lower limit avoids
		// dividing by zero for a flattened object.
		scale[i] = std::max(glm::length(vec3(world[i])), 1e-6f);
		axes[size_t(i)] = vec3(world[i]) / scale[i];
	}
	const vec3 size = glm::abs(collider.size) * scale;
	if(collider.shape == Collider::Box)
		half = size * .5f;
	else
	{
		// A ball stays round under uneven scale by taking the largest one; a capsule takes the
		// larger of its two sideways ones.
		const float width = collider.shape == Collider::Ball ? std::max({scale.x, scale.y, scale.z}) * collider.size.x
		                                                     : std::max(scale.x, scale.z) * collider.size.x;
		radius = std::max(std::abs(width) * .5f, 1e-6f);
		// Size.y includes the round ends: 3 high and 1 wide gives radius .5 and half.y 1. One
		// lower than it is wide becomes a ball.
		if(collider.shape == Collider::Capsule) half.y = std::max(size.y * .5f - radius, 0.f);
	}
	reach = glm::length(half) + radius;
}

// Clamps the point to the half sizes along each axis. The radius is left out, and a point inside a
// box comes back as it is.
vec3 Volume::Nearest(vec3 point) const
{
	const vec3 way = point - middle;
	vec3 nearest = middle;
	for(int i = 0; i < 3; ++i)
		nearest += axes[size_t(i)] * std::clamp(glm::dot(way, axes[size_t(i)]), -half[i], half[i]);
	return nearest;
}

// Boxes are apart when they are apart along one of these directions.
static bool BoxesMeet(const Volume& a, const Volume& b)
{
	const vec3 way = b.middle - a.middle;
	const auto apart = [&](vec3 direction) {
		float reach = 0;
		for(int i = 0; i < 3; ++i)
			reach += a.half[i] * std::abs(glm::dot(a.axes[size_t(i)], direction)) +
			    b.half[i] * std::abs(glm::dot(b.axes[size_t(i)], direction));
		// Parallel edges have a cross product near zero, where both sides vanish; the small margin
		// keeps rounding from calling that a gap.
		return std::abs(glm::dot(way, direction)) > reach + 1e-6f;
	};
	for(const vec3 axis : a.axes)
		if(apart(axis)) return false;
	for(const vec3 axis : b.axes)
		if(apart(axis)) return false;
	for(const vec3 one : a.axes)
		for(const vec3 other : b.axes)
			if(apart(glm::cross(one, other))) return false;
	return true;
}

// The distance from a line to a box or another line first falls, then rises along the line.
static float Distance(const Volume& line, const Volume& other)
{
	const auto at = [&](float part) { return line.middle + line.axes[1] * (line.half.y * part); };
	const auto distance = [&](float part) { return glm::distance(at(part), other.Nearest(at(part))); };
	float low = -1, high = 1;
	// Each round keeps two thirds of the range, so 24 leave about .0001 of its width of 2. A ball
	// has no length to search and uses its middle.
	for(int i = 0; i < 24 && line.half.y > 0; ++i)
	{
		const float third = (high - low) / 3;
		if(distance(low + third) < distance(high - third))
			high -= third;
		else
			low += third;
	}
	return distance((low + high) * .5f);
}

bool Volume::Meets(const Volume& other) const
{
	if(glm::distance(middle, other.middle) > reach + other.reach) return false;
	if(IsBox() && other.IsBox()) return BoxesMeet(*this, other);
	// Distance walks along its first volume, which must not be the box. At most one of the two is
	// a box here.
	return (IsBox() ? Distance(other, *this) : Distance(*this, other)) <= radius + other.radius;
}

static optional<float> HitBox(const Volume& box, const Ray& ray)
{
	// Starting at 0 makes a ray from inside hit at once, and a box behind the ray has leave below
	// 0 and is missed.
	float enter = 0, leave = std::numeric_limits<float>::max();
	for(int i = 0; i < 3; ++i)
	{
		const float from = glm::dot(ray.from - box.middle, box.axes[size_t(i)]);
		const float speed = glm::dot(ray.direction, box.axes[size_t(i)]);
		// A ray parallel to these two sides never crosses them: it is between them all the way or
		// misses the box.
		if(std::abs(speed) < 1e-8f)
		{
			if(std::abs(from) > box.half[i]) return {};
			continue;
		}
		// From -3 with speed 1 and half 1, the sides are crossed at 2 and 4. The hit is the latest
		// entry, if no exit comes before it.
		const float a = (-box.half[i] - from) / speed, b = (box.half[i] - from) / speed;
		enter = std::max(enter, std::min(a, b));
		leave = std::min(leave, std::max(a, b));
	}
	return enter <= leave ? optional(enter) : std::nullopt;
}

// Goes ahead by the distance to the volume until it touches it.
static optional<float> HitLine(const Volume& line, const Ray& ray)
{
	// No part of the volume is further from the start than this.
	const float end = glm::distance(ray.from, line.middle) + line.reach;
	float along = 0;
	for(int i = 0; i < 200 && along <= end; ++i)
	{
		const vec3 point = ray.from + ray.direction * along;
		// Nothing of the volume is nearer than the gap, so going that far cannot jump through it.
		// A ball of radius .5 lying 5 straight ahead is reached in one move of 4.5.
		const float gap = glm::distance(point, line.Nearest(point)) - line.radius;
		if(gap < 1e-4f) return along;
		along += gap;
	}
	return {};
}

optional<float> Volume::Hit(const Ray& ray) const
{
	const vec3 way = middle - ray.from;
	// How far along the ray its closest point to the middle lies, or 0 when the middle is behind.
	// This needs a direction of length 1, as Cast passes it.
	const float past = std::max(0.f, glm::dot(way, ray.direction));
	if(glm::length(way - ray.direction * past) > reach) return {};
	return IsBox() ? HitBox(*this, ray) : HitLine(*this, ray);
}

}
