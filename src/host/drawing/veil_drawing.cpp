/*
 * Draws veils by blending them over the solid things. Add groups neighbours that look alike into
 * batches and puts their instances into the shared meshes. Once those are sent, Draw walks the
 * batches and takes each look from the batch's first veil, so it needs the same list that Add got.
 * Wide level boxes go to DrawSheet, which lays a grid of rectangles over the view instead of using
 * the mesh.
 */
#include "host/drawing/veil_drawing.h"
#include "host/drawing/world_shaders.h"

namespace host {

VeilDrawing::VeilDrawing()
    : shapes(MakeWorldProgram("veils", shaders::ShapeVertex, shaders::VeilFragment)),
      sheets(MakeWorldProgram("sheets", shaders::SheetVertex, shaders::SheetFragment))
{
}

static void SetLook(GLuint program, const Veil& veil)
{
	const Look& look = veil.look;
	SetUniform(program, "veil", vec4(look.opacity, look.clearRadius, veil.centre.x, veil.centre.z));
	SetUniform(program, "pattern", vec4(look.patternScale, look.patternShift));
}

// A wide and level box is a sheet.
static bool IsSheet(const Veil& veil)
{
	// The columns are the box's axes, so zeros in row 1 mean that its x and z lie level.
	const auto& rows = veil.instance.rows;
	const float width = glm::length(vec3(rows[0].x, rows[1].x, rows[2].x));
	return veil.form == Form::Box && width > 4 && rows[1].y < .1f && rows[1].x == 0 && rows[1].z == 0;
}

// One call draws all that follow each other and look alike, such as drops of rain.
static bool GoWith(const Veil& first, const Veil& next)
{
	// Only the first veil's centre is sent, so a veil with a clear radius, which needs its own,
	// stays alone.
	const Look &a = first.look, &b = next.look;
	return first.form == next.form && !a.light && !b.light && a.opacity == b.opacity && a.clearRadius == 0 &&
	    b.clearRadius == 0 && a.patternScale == b.patternScale && a.patternShift == b.patternShift && !IsSheet(first) &&
	    !IsSheet(next);
}

void VeilDrawing::Add(const vector<Veil>& veils, WorldMeshes& meshes)
{
	batches.clear();
	for(size_t first = 0, end = 0; first < veils.size(); first = end)
	{
		alike.clear();
		// The first veil is taken without a test, so each round moves on. Veils A, A, B become
		// batches that start at 0 and 2.
		for(; end == first || (end < veils.size() && GoWith(veils[first], veils[end])); ++end)
			alike.push_back(veils[end].instance);
		batches.emplace_back(first, meshes.Add(veils[first].form, Detail::Fine, alike));
	}
}

void VeilDrawing::Draw(const WorldView& view, const vector<Veil>& veils, const WorldMeshes& meshes) const
{
	// The shaders have already multiplied colour by cover.
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	for(const auto& [first, batch] : batches)
	{
		const Veil& veil = veils[first];
		if(veil.look.light) continue; // GlowDrawing has them
		if(IsSheet(veil))
		{
			DrawSheet(view, veil);
			continue;
		}
		glUseProgram(shapes);
		SetUniform(shapes, "viewer", -view.looksTo);
		SetLook(shapes, veil);
		meshes.Draw(batch);
	}
}

void VeilDrawing::DrawSheet(const WorldView& view, const Veil& veil) const
{
	const auto& rows = veil.instance.rows;
	// The sheet lies at the box's top. A level view would meet it endlessly far away, so the slope
	// is kept at -.05 or steeper.
	const float height = rows[1].w + rows[1].y, steep = std::min(view.looksTo.y, -.05f);
	const mat4 back = glm::inverse(view.view);
	// The way of looking is the same at all points, so three corners are enough to span the grid.
	// From height 20 down to 4 at a slope of -.8 is a way of 20 units.
	const auto meet = [&](float x, float y) {
		const vec3 from(back * vec4(x, y, 0, 1));
		return from + view.looksTo * ((height - from.y) / steep);
	};
	const vec3 corner = meet(-1, -1);
	const vec2 x(rows[0].x, rows[2].x), z(rows[0].z, rows[2].z);
	const vec3 light = vec3(veil.instance.colour) * (view.sunLight * std::max(view.sun.y, 0.f) + view.skyLight);
	constexpr ivec2 cells{12, 20};

	glUseProgram(sheets);
	SetLook(sheets, veil);
	SetUniform(sheets, "corner", corner);
	SetUniform(sheets, "alongX", meet(1, -1) - corner);
	SetUniform(sheets, "alongY", meet(-1, 1) - corner);
	SetUniform(sheets, "cells", vec2(cells));
	SetUniform(sheets, "box", vec4(rows[0].w, rows[2].w, glm::length(x) / 2, glm::length(z) / 2));
	SetUniform(sheets, "boxWay", glm::normalize(x));
	// At night the lamps' island is the brightest place.
	SetUniform(sheets, "colour", ShownLight(light * (1 - .2f * view.lampLight)));
	// Smoke creeps between things; clouds and mist lie over all, or they would cut treetops with a line.
	constexpr float lowest = .5f;
	if(height > lowest) glDisable(GL_DEPTH_TEST);
	DrawRectangles(size_t(cells.x) * cells.y);
	glEnable(GL_DEPTH_TEST);
}

}
