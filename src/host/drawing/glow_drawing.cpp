/*
 * Draws light in the air as two batches of patches, one for balls of glow and one for beams. Add
 * gathers halos of the view's lamps and the glowing veils into instances; Draw then blends both
 * batches over the picture, so Add must run first for the same meshes.
 */
#include "host/drawing/glow_drawing.h"
#include "host/drawing/lamp_shaders.h"
#include "host/drawing/palette.h"
#include <glm/gtc/matrix_transform.hpp>

namespace host {

static GLuint MakeGlow(const char* vertex, const char* fragment)
{
	return MakeWorldProgram(
	    "glows", (string(shaders::GlowVertex) + vertex).c_str(), (string(shaders::Air) + fragment).c_str());
}

GlowDrawing::GlowDrawing()
    : ball(MakeGlow(shaders::BallVertex, shaders::BallFragment)),
      beam(MakeGlow(shaders::BeamVertex, shaders::BeamFragment))
{
}

// The air around a lamp.
static Instance HaloOf(const LampSpot& lamp)
{
	// The brightest channel sets size and glow. Light (2, 1, .5) has strength 2, so the size is
	// 1.1 + 1.2 = 2.3 and the colour becomes about (1, .62, .38) times .5. A dark lamp divides by
	// .01, not by zero.
	const float strength = std::max({lamp.light.r, lamp.light.g, lamp.light.b});
	const float size = std::min(1.1f + .6f * strength, 4.f);
	const mat4 place = glm::scale(glm::translate(mat4(1), lamp.place - vec3(0, size / 2, 0)), vec3(size));
	const vec3 colour = glm::pow(lamp.light / std::max(strength, .01f), vec3(.7f));
	constexpr float nearer = .15f; // a roof hides it
	return {place, vec4(colour * std::min(strength * .25f, .5f), nearer)};
}

void GlowDrawing::Add(const WorldView& view, const vector<Veil>& veils, WorldMeshes& meshes)
{
	// Doesn't empty the list itself, so the halos put there beforehand join the balls.
	const auto addAll = [&](Form form) {
		for(const Veil& veil : veils)
		{
			if(!veil.look.light || (form == Form::Cone) != (veil.form == Form::Cone)) continue;
			found.push_back(veil.instance);
			constexpr float nearer = 1.2f; // it shines over what is in it
			// Alpha carries the shift towards the viewer, so opacity has to go into the colour.
			found.back().colour = vec4(ToShown(vec3(veil.instance.colour)) * veil.look.opacity, nearer);
		}
		return meshes.Add(Form::Patch, Detail::Fine, found);
	};
	found.clear();
	beams = addAll(Form::Cone);
	found.clear();
	if(view.HasLamps())
		for(const LampSpot& lamp : view.lamps) found.push_back(HaloOf(lamp));
	balls = addAll(Form::Ball);
}

void GlowDrawing::Draw(const WorldView& view, const WorldMeshes& meshes) const
{
	// Light of .5 over .5 gives .5 + .5 * .5 = .75, so the sum nears 1 without passing it.
	// Blending must already be on.
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR); // light adds up, but never blinds
	glDisable(GL_CULL_FACE);
	for(const auto& [program, batch] : {std::pair{ball, balls}, {beam, beams}})
	{
		if(!batch.count) continue;
		glUseProgram(program);
		SetUniform(program, "viewer", -view.looksTo);
		SetUniform(program, "strength", glm::mix(.3f, 1.f, view.lampLight)); // pale by day
		meshes.Draw(batch);
	}
	glEnable(GL_CULL_FACE);
}

}
