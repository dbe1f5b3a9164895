#pragma once
// Draws the world for a camera: one call for each form, after a map of the sun's shadows and one of what stands where.

#include "host/gl.h"
#include "host/live_shapes.h"

namespace host {

constexpr size_t MostLamps = 64;

struct LampSpot
{
	vec3 place;
	vec3 light;
	float reach;

	bool operator==(const LampSpot&) const = default;
};

// What is drawn and how: the main camera's view, a picture's, or an icon.
struct WorldView
{
	mat4 view{1}; // from the world to the driver's box
	vec3 looksTo{0, 0, 1}; // the way it looks
	vec3 middle{0}; // the place on the ground in its middle
	vec2 half{10}; // half of what it shows: width and height in world units
	vec4 background{0};
	vec3 sun{0, 1, 0}; // the way to it
	vec3 sunLight{1}, skyLight{0}, groundLight{0};
	float lampLight = 0;
	vector<LampSpot> lamps;
	vec3 haze{0};
	vec4 hazeRing{0, 0, 1e6f, 2e6f};
	bool ground = true; // there is a ground at height 0
	float corners = 0; // darker corners
};

class WorldDrawing
{
public:
	WorldDrawing();

	void Draw(const WorldView& view, const DrawList& list, const Target& target);
	// The box of everything that can matter for a view.
	static ViewBox BoxOf(const WorldView& view);

private:
	struct Mesh
	{
		GLuint array = 0, instances = 0;
		GLsizei indices = 0;
	};
	struct Map // a picture of the world from above or from the sun
	{
		GLuint frame = 0, texture = 0;
		ivec2 size{0};

		void Make(ivec2 size, GLenum format, GLenum place);
		void Start() const;
	};
	struct Places // from the world to the maps
	{
		mat4 sun, ground;
	};

	static Mesh MakeMesh(Form form);
	void MakeNoise();
	GLuint MakeWorldProgram(string_view name, const string& head, const char* vertex, const char* fragment);
	static Places PlaceMaps(const WorldView& view);
	void Fill(const DrawList& list);
	void DrawForms();
	static void Fill(const Mesh& mesh, span<const Instance> instances);
	static void Draw(const Mesh& mesh, size_t count);
	void DrawShadows(const mat4& from);
	void DrawHeights(const mat4& from);
	void DrawLamps(const WorldView& view, const mat4& ground);
	void SendSurroundings(const WorldView& view, const Places& places, ivec2 size);
	Target& SamplesFor(ivec2 size);
	void DrawGroundMap(const DrawList& list, const mat4& from, GLuint light);
	void DrawPatches(const Mesh& mesh, size_t count, const mat4& from);
	void DrawHalos(const WorldView& view);
	void DrawVeils(const WorldView& view, const DrawList& list);
	void DrawSheet(const WorldView& view, const Veil& veil);

	array<Mesh, FormCount> meshes;
	Mesh floor; // boxes that are ground
	array<size_t, FormCount> counts{};
	struct Programs
	{
		GLuint shapes = 0, groundLight = 0;
	};
	Programs programs[2]; // without lamps, with lamps
	GLuint ground = 0, groundColour = 0, patches = 0, veils = 0, sheets = 0, halos = 0, depths = 0, heights = 0,
	       blur = 0;
	GLuint surroundings = 0, nothing = 0 /* a vertex array without vertices */;
	Map shadowMap, heightMap, blurredMaps[2], colourMap, groundMap;
	Texture noise, lampTextures[2];
	vector<vec4> lampGrid[2];
	vector<LampSpot> gridLamps; // the grid is made again when these or its place have changed
	mat4 gridPlace{0};
	vector<Target> samples; // one for each size in use
};

}
