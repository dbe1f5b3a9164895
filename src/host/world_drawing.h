#pragma once
#include "host/ground_drawing.h"
#include "host/lamp_drawing.h"
#include "host/veil_drawing.h"

namespace host {

// Draws the world for a camera: one call for each form, after a map of the sun's shadows and one of what stands where.
class WorldDrawing
{
public:
	WorldDrawing();

	void Draw(const WorldView& view, const DrawList& list, const Target& target);

private:
	void DrawForms() const;
	void DrawShadows(const mat4& sunMap);
	void DrawHeights(const mat4& groundMap);
	void SendSurroundings(const WorldView& view, const mat4& sunMap, const mat4& groundMap, ivec2 size);
	void DrawAll(const WorldView& view, const DrawList& list);
	GLuint SamplesFor(ivec2 size);

	vector<WorldMesh> meshes; // by form
	WorldMap shadowMap, heightMap, blurredMaps[2];
	GLuint shapes[2]; // without lamps, with lamps
	GLuint depths, heights, blur, surroundings = 0;
	Texture noise;
	GroundDrawing ground;
	LampDrawing lamps;
	VeilDrawing veils;
	vector<Target> samples; // one for each size in use
};

}
