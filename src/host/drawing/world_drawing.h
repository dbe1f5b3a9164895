#pragma once
#include "host/drawing/glow_drawing.h"
#include "host/drawing/ground_drawing.h"
#include "host/drawing/lamp_drawing.h"
#include "host/drawing/veil_drawing.h"

namespace host {

// Draws the world for a camera, after a map of the sun's shadows and one of what stands where. What is small in the
// picture is drawn coarsely, and the maps get nothing else.
class WorldDrawing
{
public:
	WorldDrawing();

	void Draw(const WorldView& view, const DrawList& list, const Target& target);
	void Stretch(const Target& picture, const Target& target); // over all of it

private:
	void Choose(const WorldView& view, const DrawList& list, ivec2 size);
	void DrawForms(GLuint program, const vector<Batch>& batches, vec3 viewer) const;
	void DrawShadows(const WorldMap& map, const mat4& sunMap, vec3 sun);
	void DrawHeights(const mat4& groundMap);
	void SendSurroundings(const WorldView& view, const mat4& sunMap, const mat4& groundMap, ivec2 size);
	void DrawAll(const WorldView& view, const DrawList& list);
	GLuint SamplesFor(ivec2 size);

	WorldMeshes meshes;
	vector<Batch> shown, casting; // in the picture, and in the maps
	array<vector<Instance>, DrawnDetails> chosen;
	WorldMap shadowMap, iconShadowMap, heightMap, blurredMaps[2];
	GLuint shapes[2]; // without lamps, with lamps
	GLuint depths, heights, blur, stretch, surroundings = 0;
	Texture noise;
	GroundDrawing ground;
	LampDrawing lamps;
	VeilDrawing veils;
	GlowDrawing glows;
	struct Samples
	{
		Target target;
		int unused = 0; // for so many drawings
	};
	vector<Samples> samples; // one for each size in use
};

}
