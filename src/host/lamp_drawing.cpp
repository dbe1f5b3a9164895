/*
 * Works out the light of the lamps on the ground on the processor, and draws their halos. Update
 * adds up each lamp over a coarse grid laid on the ground and loads two textures: the light, and
 * the mean way to it. Bind offers both to the shaders.
 */
#include "host/lamp_drawing.h"
#include "host/palette.h"
#include "host/world_program.h"
#include "host/world_shaders.h"

namespace host {

static constexpr ivec2 Size{64, 128};

LampDrawing::LampDrawing() : halos(MakeWorldProgram("halos", shaders::HaloVertex, shaders::HaloFragment))
{
	for(Texture& texture : textures) texture = Texture(NewMapTexture(Size, GL_RGBA16F));
}

void LampDrawing::Bind() const
{
	host::Bind(Unit::LampLight, textures[0].Name());
	host::Bind(Unit::LampPlace, textures[1].Name());
}

void LampDrawing::Update(const vector<LampSpot>& newLamps, const mat4& groundMap)
{
	// The same lamps on the same map give the same textures.
	if(newLamps == lamps && groundMap == place) return;
	lamps = newLamps;
	place = groundMap;
	light.assign(size_t(Size.x) * Size.y, vec4(0));
	way.assign(light.size(), vec4(0));
	const GroundFrame frame(groundMap);
	for(const LampSpot& lamp : lamps) AddLamp(lamp, frame);
	// The sums become means weighted by brightness; where no lamp reaches, the way points straight
	// up.
	for(vec4& one : way) one = one.w > 0 ? one / one.w : vec4(0, 1, 0, 1);
	Bind();
	// Bind ends with the texture for the ways, so they are loaded first.
	glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, Size.x, Size.y, GL_RGBA, GL_FLOAT, way.data());
	host::Bind(Unit::LampLight, textures[0].Name());
	glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, Size.x, Size.y, GL_RGBA, GL_FLOAT, light.data());
}

void LampDrawing::AddLamp(const LampSpot& lamp, const GroundFrame& frame)
{
	const vec3 stepX = frame.alongX / float(Size.x), stepZ = frame.alongZ / float(Size.y);
	// From -1..1 to grid points: 0 across becomes 32 of 64.
	const vec2 middle = (vec2(place * vec4(lamp.place, 1)) + 1.f) * .5f * vec2(Size);
	const vec2 reach = lamp.reach / vec2(glm::length(stepX), glm::length(stepZ));
	// Lamps partly or wholly off the map are cut to it, possibly to nothing.
	const ivec2 low = glm::clamp(ivec2(middle - reach), ivec2(0), Size);
	const ivec2 high = glm::clamp(ivec2(middle + reach) + 1, ivec2(0), Size);
	for(int z = low.y; z < high.y; ++z)
		for(int x = low.x; x < high.x; ++x)
		{
			const vec3 spot = frame.corner + stepX * (x + .5f) + stepZ * (z + .5f);
			const vec3 to(lamp.place.x - spot.x, lamp.place.y, lamp.place.z - spot.z);
			// Fades to zero at the reach without a visible rim: at half of it edge is .75, and its
			// square .5625.
			const float distance2 = glm::dot(to, to), edge = 1 - distance2 / (lamp.reach * lamp.reach);
			if(edge <= 0) continue;
			const vec3 shine = lamp.light * (edge * edge / (1 + distance2 * .9f));
			const size_t index = size_t(z) * Size.x + x;
			light[index] += vec4(shine, 0);
			way[index] += vec4(to, 1) * (shine.r + shine.g + shine.b);
		}
}

void LampDrawing::DrawHalos(const WorldView& view) const
{
	array<vec4, MostLamps> places;
	array<vec3, MostLamps> lights;
	const size_t count = std::min(view.lamps.size(), MostLamps);
	for(size_t i = 0; i < count; ++i)
	{
		const LampSpot& lamp = view.lamps[i];
		const float strength = std::max({lamp.light.r, lamp.light.g, lamp.light.b});
		places[i] = vec4(lamp.place, .55f + .3f * strength);
		// The colour is divided by its strength, with a floor against division by zero, and
		// brightness is capped: strength 2 gives .4, not .44.
		lights[i] = ToShown(lamp.light / std::max(strength, .01f)) * std::min(strength * .22f, .4f) * view.lampLight;
	}
	glUseProgram(halos);
	glUniform4fv(glGetUniformLocation(halos, "lamps"), GLsizei(count), &places[0].x);
	glUniform3fv(glGetUniformLocation(halos, "lights"), GLsizei(count), &lights[0].x);
	glBlendFunc(GL_ONE, GL_ONE);
	DrawRectangles(count);
}

}
