#include "host/world_view.h"
#include "host/palette.h"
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

ViewBox WorldView::Box() const
{
	const vec3 forward = ForwardOf(*this), right = RightOf(*this);
	const vec2 size = HalfGround(*this) + 3.f; // shadows fall in from outside
	mat4 frame(1);
	for(int i = 0; i < 3; ++i) frame[i] = {right[i], i == 1, forward[i], 0};
	return {glm::translate(frame, -middle), {-size.x, -1000, -size.y}, {size.x, 1000, size.y}};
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

GroundFrame::GroundFrame(const mat4& groundMap)
{
	const mat4 back = glm::inverse(groundMap);
	corner = vec3(back * vec4(-1, -1, 0, 1));
	alongX = vec3(back[0]) * 2.f;
	alongZ = vec3(back[1]) * 2.f;
}

vec3 ShownLight(vec3 light) { return ToShown(light / (light * .35f + .75f)); }

}
