/*
 * Sums the light of the small lamps into two coarse maps of the ground, and draws the great lamp's
 * shadows into a third. Update picks the lamps whose even is not above 0 and, if they or the
 * ground map have changed, lets AddLamp add them to two arrays that it then sends to the textures.
 * It uses the LampLight unit for both uploads, so Bind must come after it.
 */
#include "host/drawing/lamp_drawing.h"
#include "host/drawing/lamp_shaders.h"
#include "host/drawing/world_shaders.h"

namespace host {

static constexpr ivec2 Size{64, 128}, ShadowSize{128, 256};

LampDrawing::LampDrawing()
    : shadows(ShadowSize, GL_R8),
      shadow(MakeWorldProgram("lamp shadows", shaders::ScreenVertex, shaders::LampShadowFragment))
{
	for(Texture& texture : textures) texture = Texture(NewMapTexture(Size, GL_RGBA16F));
}

void LampDrawing::Bind() const
{
	host::Bind(Unit::LampLight, textures[0].Name());
	host::Bind(Unit::LampPlace, textures[1].Name());
	host::Bind(Unit::LampShadows, shadows.texture);
}

// The result points into view.lamps and holds only as long as that list is left as it is.
const LampSpot* LampDrawing::GreatOf(const WorldView& view)
{
	const auto found = std::ranges::find_if(view.lamps, [](const LampSpot& lamp) { return lamp.even > 0; });
	return view.HasLamps() && found != view.lamps.end() ? &*found : nullptr;
}

void LampDrawing::DrawShadows(const mat4& groundMap, const WorldMap& heights) const
{
	const GroundFrame frame(groundMap);
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	shadows.Start();
	host::Bind(Unit::Picture, heights.texture);
	glUseProgram(shadow);
	SetUniform(shadow, "corner", frame.corner);
	SetUniform(shadow, "alongX", frame.alongX);
	SetUniform(shadow, "alongZ", frame.alongZ);
	DrawWhole();
	glEnable(GL_DEPTH_TEST);
	glEnable(GL_CULL_FACE);
}

void LampDrawing::Update(const vector<LampSpot>& all, const mat4& groundMap)
{
	vector<LampSpot> small;
	std::ranges::copy_if(all, std::back_inserter(small), [](const LampSpot& lamp) { return lamp.even <= 0; });
	if(small == lamps && groundMap == place) return;
	lamps = std::move(small);
	// AddLamp reads this member, so it is set before the lamps are added.
	place = groundMap;
	light.assign(size_t(Size.x) * Size.y, vec4(0));
	way.assign(light.size(), vec4(0));
	const GroundFrame frame(groundMap);
	for(const LampSpot& lamp : lamps) AddLamp(lamp, frame);
	// w is the sum of the weights, so this gives the mean way. A point without light looks
	// straight up instead of dividing by 0.
	for(vec4& one : way) one = one.w > 0 ? one / one.w : vec4(0, 1, 0, 1);
	for(const auto& [texture, points] : {std::pair{&textures[0], &light}, {&textures[1], &way}})
	{
		host::Bind(Unit::LampLight, texture->Name());
		glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, Size.x, Size.y, GL_RGBA, GL_FLOAT, points->data());
	}
}

void LampDrawing::AddLamp(const LampSpot& lamp, const GroundFrame& frame)
{
	const vec3 stepX = frame.alongX / float(Size.x), stepZ = frame.alongZ / float(Size.y);
	const vec2 middle = (vec2(place * vec4(lamp.place, 1)) + 1.f) * .5f * vec2(Size);
	const vec2 reach = lamp.reach / vec2(glm::length(stepX), glm::length(stepZ));
	// What reaches past the map is cut off; a lamp wholly outside gets an empty range.
	const ivec2 low = glm::clamp(ivec2(middle - reach), ivec2(0), Size);
	const ivec2 high = glm::clamp(ivec2(middle + reach) + 1, ivec2(0), Size);
	for(int z = low.y; z < high.y; ++z)
		for(int x = low.x; x < high.x; ++x)
		{
			const vec3 spot = frame.corner + stepX * (x + .5f) + stepZ * (z + .5f);
			const vec3 to(lamp.place.x - spot.x, lamp.place.y, lamp.place.z - spot.z);
			const float distance2 = glm::dot(to, to), edge = 1 - distance2 / (lamp.reach * lamp.reach);
			if(edge <= 0) continue;
			// With a reach of 5, a lamp 3 away has an edge of .64 and gives .4096 / 9.1, about
			// .045 of its light.
			const vec3 shine = lamp.light * (edge * edge / (1 + distance2 * .9f));
			const size_t index = size_t(z) * Size.x + x;
			light[index] += vec4(shine, 0);
			way[index] += vec4(to, 1) * (shine.r + shine.g + shine.b);
		}
}

}
