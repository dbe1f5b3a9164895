#include "host/drawing/world_view.h"
#include "host/drawing/palette.h"
#include <glm/gtc/matrix_transform.hpp>

namespace host {

namespace {

constexpr vec2 MapSteps{64, 128}; // the coarsest map of the ground has as many points

vec3 ForwardOf(const WorldView& view)
{
	const vec3 flat(view.looksTo.x, 0, view.looksTo.z);
	return glm::length(flat) > .001f ? glm::normalize(flat) : vec3(0, 0, 1);
}

vec3 RightOf(const WorldView& view) { return glm::cross(vec3(0, 1, 0), ForwardOf(view)); }
float SlopeOf(const WorldView& view) { return std::max(-view.looksTo.y, .3f); }

// How high things are taken to be that stand on ground outside of the view but reach into it.
float TallestOf(const WorldView& view) { return std::min(3.f, view.half.y * .5f); }

// What a view shows of the ground: half its width and half its length along the way it looks, with a margin for what
// stands at its edges.
vec2 HalfGround(const WorldView& view)
{
	return {view.half.x * 1.1f + .2f, view.half.y / SlopeOf(view) + TallestOf(view) + .2f};
}

}

mat4 WorldView::GroundMap() const
{
	const vec3 forward = ForwardOf(*this), right = RightOf(*this);
	const vec2 size = HalfGround(*this), step = size * 2.f / MapSteps;
	const vec2 centre = glm::floor(vec2(glm::dot(right, middle), glm::dot(forward, middle)) / step) * step;
	mat4 map(1);
	for(int i = 0; i < 3; ++i) map[i] = {right[i] / size.x, forward[i] / size.y, i == 1 ? -.05f : 0, 0};
	map[3] = {-centre / size, 0, 1};
	return map;
}

mat4 WorldView::SunMap(ivec2 points) const
{
	const vec3 forward = ForwardOf(*this), right = RightOf(*this);
	const vec2 size = HalfGround(*this);
	const mat4 turned = glm::lookAtLH(vec3(0), -sun, glm::abs(sun.y) > .98f ? forward : vec3(0, 1, 0));
	const float slope = SlopeOf(*this), lean = std::sqrt(1 - slope * slope) / slope;
	Extent seen;
	for(int corner = 0; corner < 8; ++corner)
	{
		const float height = corner & 4 ? TallestOf(*this) : 0;
		const float x = corner & 1 ? size.x : -size.x, z = (corner & 2 ? size.y : -size.y) - height * lean;
		const vec3 at(turned * vec4(middle + right * x + forward * z + vec3(0, height, 0), 1));
		seen.low = glm::min(seen.low, at);
		seen.high = glm::max(seen.high, at);
	}
	const vec2 whole(seen.high - seen.low), step = whole / vec2(points);
	const vec2 low = glm::floor(vec2(seen.low) / step) * step, high = low + whole;
	return glm::orthoLH_NO(low.x, high.x, low.y, high.y, seen.low.z - 30, seen.high.z + 5) * turned;
}

Sight::Sight(const WorldView& from) : view(from.view)
{
	for(int side = 0; side < 2; ++side) unit[side] = glm::length(vec3(view[0][side], view[1][side], view[2][side]));
	fall = vec2(view * vec4(-from.sun / std::max(from.sun.y, .2f), 0));
}

bool Sight::Sees(vec3 centre, float radius) const
{
	const vec2 at(view * vec4(centre, 1)), reach = 1.f + radius * unit;
	return glm::all(glm::lessThan(glm::abs(at), reach));
}

bool Sight::SeesShadow(vec3 centre, float radius) const
{
	constexpr float besides = .3f; // things darken the ground beside them, too
	const vec2 at(view * vec4(centre, 1)), end = at + fall * std::max(centre.y + radius, 0.f);
	const vec2 reach = 1.f + (radius + besides) * unit;
	return glm::all(glm::lessThan(glm::min(at, end), reach)) && glm::all(glm::greaterThan(glm::max(at, end), -reach));
}

GroundFrame::GroundFrame(const mat4& groundMap)
{
	const mat4 back = glm::inverse(groundMap);
	corner = vec3(back * vec4(-1, -1, 0, 1));
	alongX = vec3(back[0]) * 2.f;
	alongZ = vec3(back[1]) * 2.f;
}

vec3 ShownLight(vec3 light) { return ToShown(light / (light * .35f + .75f)); }

}
