/*
 * Draws one view of the world with its light. The constructor makes the programs, the meshes of
 * the forms and the maps. Draw then sends the instances to the meshes, renders helper maps
 * (shadows from the sun, heights above the ground, lamp light, the lit ground) and after them the
 * picture itself: solid shapes, ground, glows, veils and halos. The passes share the instance
 * buffers, the texture units and a uniform block, so their order matters: each map must be ready
 * before a program reads it, and a late pass may overwrite instances that earlier ones have used
 * up.
 */
#include "host/world_drawing.h"
#include "host/forms.h"
#include "host/palette.h"
#include "host/time.h"
#include "host/world_shaders.h"
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/type_ptr.hpp>

namespace host {

namespace {

// All are twice as long as wide. The lamps' map is small because the processor works it out point
// by point.
constexpr ivec2 ShadowSize{640, 1280}, HeightSize{256, 512}, BlurredSize{128, 256}, LampSize{64, 128},
    GroundSize{512, 1024};
constexpr int NoiseSize = 128;

// LampPlace must come right after LampLight, as DrawLamps counts from one to the other.
enum Unit // which texture unit holds what
{
	Shadows,
	Heights,
	LampLight,
	LampPlace,
	Noise,
	Colours,
	Ground,
	Picture0
};

// As the shaders' uniform block.
struct Surroundings
{
	// Matrices and vec4 alone, so that the C++ layout agrees with the block's without padding.
	mat4 view, sunView;
	vec4 groundX, groundZ, sun, sunLight, skyLight, groundLight, haze, hazeRing, screen;
};

// The way along the ground. Looking straight down leaves no such way, and z is taken, so that the
// axes made from it stay valid.
vec3 Flat(vec3 way)
{
	const vec3 flat(way.x, 0, way.z);
	return glm::length(flat) > .001f ? glm::normalize(flat) : vec3(0, 0, 1);
}

// How high things are taken to be that stand on ground outside of the view but reach into it.
float TallestOf(const WorldView& view) { return std::min(3.f, view.half.y * .5f); }

// What a view shows of the ground: half its width and half its length along the way it looks, with a margin for what
// stands at its edges.
vec2 HalfGround(const WorldView& view)
{
	// The flatter the look, the longer the ground that a view's height covers. With half a height
	// of 5 and a slope of .5 it is 10, and with 2.5 for tall things and the margin 12.7. The limit
	// of .3 keeps it finite near the horizon.
	const float slope = std::max(-view.looksTo.y, .3f);
	return {view.half.x * 1.1f + .2f, view.half.y / slope + TallestOf(view) + .2f};
}

// Leaves the new texture bound, which the constructor and Map::Make rely on.
GLuint MakeTexture(ivec2 size, GLenum format, GLenum channels, GLenum type, const void* data)
{
	GLuint name = 0;
	glGenTextures(1, &name);
	glBindTexture(GL_TEXTURE_2D, name);
	glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), size.x, size.y, 0, channels, type, data);
	for(const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
		glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
	for(const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
		glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
	return name;
}

// Also leaves this unit active, so later texture calls go to it.
void Bind(Unit unit, GLuint texture)
{
	glActiveTexture(GL_TEXTURE0 + unit);
	glBindTexture(GL_TEXTURE_2D, texture);
}

// The shade that the shaders give a far place, for what has no shape at all.
vec3 ShownHaze(vec3 haze) { return ToShown(haze / (haze * .35f + .75f)); }

}

void WorldDrawing::Map::Make(ivec2 newSize, GLenum format, GLenum place)
{
	size = newSize;
	const bool deep = place == GL_DEPTH_ATTACHMENT;
	// GL ES wants channels and type that suit the format, even when there is no data yet.
	const GLenum channels = deep ? GL_DEPTH_COMPONENT : format == GL_R8 ? GL_RED : GL_RGBA;
	const GLenum type = deep    ? GL_UNSIGNED_INT
	    : format == GL_RGB10_A2 ? GL_UNSIGNED_INT_2_10_10_10_REV
	                            : GL_UNSIGNED_BYTE;
	texture = MakeTexture(size, format, channels, type, nullptr);
	glGenFramebuffers(1, &frame);
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	glFramebufferTexture2D(GL_FRAMEBUFFER, place, GL_TEXTURE_2D, texture, 0);
}

void WorldDrawing::Map::Start() const
{
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	glViewport(0, 0, size.x, size.y);
}

WorldDrawing::WorldDrawing()
{
	// Two sets of programs, with and without lamps, so that views without lamps do not pay for
	// them. Draw picks one by the same bool.
	for(const bool lamps : {false, true})
	{
		const string head = lamps ? "#define LAMPS\n" : "";
		Programs& made = programs[lamps];
		made.shapes = MakeWorldProgram("shapes", head, shaders::ShapeVertex, shaders::ShapeFragment);
		made.groundLight = MakeWorldProgram("ground light", head, shaders::ScreenVertex, shaders::GroundLightFragment);
	}
	ground = MakeWorldProgram("ground", "", shaders::ShapeVertex, shaders::GroundFragment);
	groundColour = MakeWorldProgram("ground colour", "", shaders::GroundVertex, shaders::GroundColourFragment);
	patches = MakeWorldProgram("patches", "", shaders::PatchVertex, shaders::PatchFragment);
	veils = MakeWorldProgram("veils", "", shaders::ShapeVertex, shaders::VeilFragment);
	sheets = MakeWorldProgram("sheets", "", shaders::SheetVertex, shaders::SheetFragment);
	halos = MakeWorldProgram("halos", "", shaders::HaloVertex, shaders::HaloFragment);
	depths = MakeProgram("shadows", shaders::DepthVertex, shaders::DepthFragment);
	heights = MakeProgram("heights", shaders::DepthVertex, shaders::HeightFragment);
	blur = MakeProgram("blur", shaders::ScreenVertex, shaders::BlurFragment);
	for(int form = 0; form < FormCount; ++form) meshes[form] = MakeMesh(Form(form));
	// Another box with an instance buffer of its own; the ground would otherwise overwrite the
	// instances of the boxes.
	floor = MakeMesh(Form::Box);
	// A vertex array without attributes, for programs that make their corners from the vertex
	// number.
	glGenVertexArrays(1, &nothing);

	shadowMap.Make(ShadowSize, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
	// Make has left the shadow texture bound. In this mode a lookup gives the result of a depth
	// comparison instead of the depth.
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
	heightMap.Make(HeightSize, GL_R8, GL_COLOR_ATTACHMENT0);
	for(Map& map : blurredMaps) map.Make(BlurredSize, GL_R8, GL_COLOR_ATTACHMENT0);
	colourMap.Make(GroundSize, GL_RGBA8, GL_COLOR_ATTACHMENT0);
	groundMap.Make(GroundSize, GL_RGB10_A2, GL_COLOR_ATTACHMENT0);
	// Floats, because the light of several lamps can add up to more than 1 and the ways to them
	// have negative parts.
	for(Texture& texture : lampTextures)
		texture = Texture(MakeTexture(LampSize, GL_RGBA16F, GL_RGBA, GL_FLOAT, nullptr));
	MakeNoise();

	glGenBuffers(1, &surroundings);
	glBindBuffer(GL_UNIFORM_BUFFER, surroundings);
	glBufferData(GL_UNIFORM_BUFFER, sizeof(Surroundings), nullptr, GL_DYNAMIC_DRAW);
}

// Builds a program with the shared code in front and ties its block and textures to fixed places,
// so that drawing need not set them again.
GLuint WorldDrawing::MakeWorldProgram(string_view name, const string& head, const char* vertex, const char* fragment)
{
	const GLuint program =
	    MakeProgram(name, shaders::Common + string(vertex), head + shaders::Common + shaders::Lighting + fragment);
	glUseProgram(program);
	// Block 0 is where SendSurroundings puts the buffer.
	glUniformBlockBinding(program, glGetUniformBlockIndex(program, "Surroundings"), 0);
	const std::pair<const char*, Unit> textures[] = {{"shadows", Shadows}, {"heights", Heights},
	    {"lampLight", LampLight}, {"lampPlace", LampPlace}, {"noise", Noise}, {"patches", Colours}, {"ground", Ground}};
	// A program that does not use one of these gets location -1, which GL ignores.
	for(const auto& [texture, unit] : textures) glUniform1i(glGetUniformLocation(program, texture), unit);
	return program;
}

WorldDrawing::Mesh WorldDrawing::MakeMesh(Form form)
{
	const FormMesh made = MakeForm(form);
	Mesh mesh;
	mesh.indices = GLsizei(made.triangles.size());
	GLuint buffers[2];
	glGenVertexArrays(1, &mesh.array);
	glBindVertexArray(mesh.array);
	glGenBuffers(2, buffers);
	glGenBuffers(1, &mesh.instances);
	// Must be bound while the vertex array is, which remembers it.
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[0]);
	// Indices of 2 bytes, as Draw tells GL.
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(made.triangles.size() * 2), made.triangles.data(), GL_STATIC_DRAW);
	glBindBuffer(GL_ARRAY_BUFFER, buffers[1]);
	glBufferData(
	    GL_ARRAY_BUFFER, GLsizeiptr(made.vertices.size() * sizeof(FormVertex)), made.vertices.data(), GL_STATIC_DRAW);
	for(GLuint i = 0; i < 3; ++i)
	{
		glEnableVertexAttribArray(i);
		glVertexAttribPointer(i, 3, GL_FLOAT, false, sizeof(FormVertex), reinterpret_cast<void*>(i * sizeof(vec3)));
	}
	// The attributes below remember this buffer, so Fill can replace its content later without
	// touching the vertex array.
	glBindBuffer(GL_ARRAY_BUFFER, mesh.instances);
	for(GLuint i = 0; i < 4; ++i)
	{
		glEnableVertexAttribArray(3 + i);
		glVertexAttribPointer(3 + i, 4, GL_FLOAT, false, sizeof(Instance), reinterpret_cast<void*>(i * sizeof(vec4)));
		// Moves on once for each instance, not for each vertex.
		glVertexAttribDivisor(3 + i, 1);
	}
	return mesh;
}

// Three kinds of soft spots, from wide to small, that repeat without a seam.
void WorldDrawing::MakeNoise()
{
	vector<uint8_t> pixels(NoiseSize * NoiseSize * 4);
	for(int channel = 0; channel < 4; ++channel)
	{
		// Fixed seeds give the same pattern at each start, and a different one in each channel.
		uint32_t seed = 77u + uint32_t(channel);
		array<float, 64 * 64> points;
		for(float& point : points)
		{
			seed = seed * 1664525u + 1013904223u;
			// The upper 24 bits, as a number from 0 to just below 1.
			point = float(seed >> 8) / 0x1000000;
		}
		const auto smooth = [&points](float x, float y, int cells) {
			// Wrapping at the number of cells makes the right edge continue at the left one.
			const auto at = [&](int i, int j) { return points[(i % cells) + (j % cells) * 64]; };
			const int i = int(x), j = int(y);
			const float u = glm::smoothstep(0.f, 1.f, x - i), v = glm::smoothstep(0.f, 1.f, y - j);
			return glm::mix(glm::mix(at(i, j), at(i + 1, j), u), glm::mix(at(i, j + 1), at(i + 1, j + 1), u), v);
		};
		for(int i = 0; i < NoiseSize * NoiseSize; ++i)
		{
			float sum = 0, weight = .5f;
			// Four layers of 8, 16, 32 and 64 cells, with half the weight each time; the weights
			// add up to .9375.
			for(int cells = 8; cells <= 64; cells *= 2, weight *= .5f)
			{
				const float step = float(cells) / NoiseSize;
				sum += weight * smooth((i % NoiseSize) * step, float(i / NoiseSize) * step, cells);
			}
			// Sums of random numbers crowd around the middle, so the contrast is stretched: .7
			// becomes .8.
			pixels[size_t(i) * 4 + channel] = uint8_t(glm::clamp((sum / .9375f - .5f) * 1.5f + .5f, 0.f, 1.f) * 255);
		}
	}
	noise = NewTexture(ivec2(NoiseSize), pixels.data());
	glBindTexture(GL_TEXTURE_2D, noise.Name());
	glGenerateMipmap(GL_TEXTURE_2D);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
	// Replaces clamping, so that the pattern can run on across its borders.
	for(const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, wrap, GL_REPEAT);
}

// A box in the view's own directions around its middle: the matrix turns the world so that x is
// right, y up and z forward along the ground. Height is practically unlimited.
ViewBox WorldDrawing::BoxOf(const WorldView& view)
{
	const vec3 forward = Flat(view.looksTo), right = glm::cross(vec3(0, 1, 0), forward);
	const vec2 half = HalfGround(view) + 3.f; // shadows fall in from outside
	mat4 frame(1);
	for(int i = 0; i < 3; ++i)
	{
		// Right, up and forward go into the rows, which turns world directions into the box's.
		frame[i][0] = right[i];
		frame[i][1] = i == 1;
		frame[i][2] = forward[i];
	}
	frame = frame * glm::translate(mat4(1), -view.middle);
	return {frame, {-half.x, -1000, -half.y}, {half.x, 1000, half.y}};
}

// Both maps move in whole steps of their points, so that shadows do not swim when the camera moves.
WorldDrawing::Places WorldDrawing::PlaceMaps(const WorldView& view)
{
	const vec3 forward = Flat(view.looksTo), right = glm::cross(vec3(0, 1, 0), forward);
	const vec2 half = HalfGround(view);
	// The lamps' map is the coarsest, and the other maps of the ground have a whole multiple of
	// its points, so one step suits them all. With half a width of 6.4 a step is .2, and a middle
	// at 3.27 is taken as 3.2.
	const vec2 step = half * 2.f / vec2(LampSize);
	const vec2 middle = glm::floor(vec2(glm::dot(right, view.middle), glm::dot(forward, view.middle)) / step) * step;
	Places places{mat4(1), mat4(1)};
	for(int i = 0; i < 3; ++i)
	{
		places.ground[i][0] = right[i] / half.x;
		places.ground[i][1] = forward[i] / half.y;
		// Height becomes depth, with higher things nearer. Up to 20 above or below zero stays
		// within -1 to 1.
		places.ground[i][2] = i == 1 ? -.05f : 0;
	}
	places.ground[3] = {-middle.x / half.x, -middle.y / half.y, 0, 1};

	// With the sun nearly overhead, up would be parallel to the look and give no valid matrix.
	const mat4 turned = glm::lookAtLH(vec3(0), -view.sun, glm::abs(view.sun.y) > .98f ? forward : vec3(0, 1, 0));
	vec3 low(1e9f), high(-1e9f);
	const float slope = std::max(-view.looksTo.y, .3f);
	// Finds what the sun's map must hold: four corners on the ground and four at the height of
	// tall things. Bit 0 picks the side, bit 1 near or far, bit 2 the height.
	for(int corner = 0; corner < 8; ++corner)
	{
		const float height = corner & 4 ? TallestOf(view) : 0.f;
		const vec3 at = view.middle + right * (corner & 1 ? half.x : -half.x) +
		    forward * ((corner & 2 ? half.y : -half.y) - height * std::sqrt(1 - slope * slope) / slope) +
		    vec3(0, height, 0);
		const vec3 seen(turned * vec4(at, 1));
		low = glm::min(low, seen);
		high = glm::max(high, seen);
	}
	const vec2 size = vec2(high - low), point = size / vec2(ShadowSize);
	// Snapped to whole points of the shadow map.
	const vec2 from = glm::floor(vec2(low) / point) * point;
	// 30 more towards the sun, for things outside of the view that throw shadows into it.
	places.sun = glm::orthoLH_NO(from.x, from.x + size.x, from.y, from.y + size.y, low.z - 30, high.z + 5) * turned;
	return places;
}

// Replaces the whole content; the number to draw must be kept by the caller.
void WorldDrawing::Fill(const Mesh& mesh, span<const Instance> instances)
{
	glBindBuffer(GL_ARRAY_BUFFER, mesh.instances);
	glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(instances.size_bytes()), instances.data(), GL_STREAM_DRAW);
}

void WorldDrawing::Fill(const DrawList& list)
{
	// Runs before the passes that draw forms. A form without instances keeps old data in its
	// buffer, and its count of 0 keeps that from being drawn.
	for(int form = 0; form < FormCount; ++form)
	{
		counts[form] = list.forms[form].size();
		if(counts[form]) Fill(meshes[form], list.forms[form]);
	}
	if(!list.ground.empty()) Fill(floor, list.ground);
}

void WorldDrawing::Draw(const Mesh& mesh, size_t count)
{
	glBindVertexArray(mesh.array);
	glDrawElementsInstanced(GL_TRIANGLES, mesh.indices, GL_UNSIGNED_SHORT, nullptr, GLsizei(count));
}

void WorldDrawing::DrawForms()
{
	// Relies on the order of Form: those from Patch on are left out, as patches go through
	// DrawPatches.
	for(int form = 0; form < int(Form::Patch); ++form)
		if(counts[form]) Draw(meshes[form], counts[form]);
}

// Only depth, seen from the sun. The forms must have been sent by Fill.
void WorldDrawing::DrawShadows(const mat4& from)
{
	shadowMap.Start();
	glClear(GL_DEPTH_BUFFER_BIT);
	glUseProgram(depths);
	glUniformMatrix4fv(glGetUniformLocation(depths, "from"), 1, false, glm::value_ptr(from));
	DrawForms();
}

void WorldDrawing::DrawHeights(const mat4& from)
{
	heightMap.Start();
	glClearColor(0, 0, 0, 0);
	glClear(GL_COLOR_BUFFER_BIT);
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	glEnable(GL_BLEND);
	// Keeps the greatest height at each point in whatever order the forms come, which is why depth
	// testing is off.
	glBlendEquation(GL_MAX);
	glUseProgram(heights);
	glUniformMatrix4fv(glGetUniformLocation(heights, "from"), 1, false, glm::value_ptr(from));
	DrawForms();
	// Back to adding, or later blending would take the maximum too.
	glBlendEquation(GL_FUNC_ADD);
	glDisable(GL_BLEND);

	glUseProgram(blur);
	glUniform1i(glGetUniformLocation(blur, "picture"), Picture0);
	glBindVertexArray(nothing);
	const vec2 point = 1.f / vec2(BlurredSize);
	// Blurs across from the height map into the first map, then along from there into the second,
	// which is the one the later passes read.
	for(int pass = 0; pass < 2; ++pass)
	{
		blurredMaps[pass].Start();
		Bind(Picture0, pass ? blurredMaps[0].texture : heightMap.texture);
		glUniform2f(glGetUniformLocation(blur, "way"), pass ? 0 : point.x, pass ? point.y : 0);
		glDrawArrays(GL_TRIANGLES, 0, 3);
	}
	glEnable(GL_DEPTH_TEST);
	glEnable(GL_CULL_FACE);
}

// The light of all lamps together on each spot of the ground, and from where most of it comes.
void WorldDrawing::DrawLamps(const WorldView& view, const mat4& ground)
{
	// The textures still hold the last result. As PlaceMaps moves in whole steps, small movements
	// of the camera leave the matrix equal and end here.
	if(view.lamps == gridLamps && ground == gridPlace) return;
	gridLamps = view.lamps;
	gridPlace = ground;
	const size_t count = size_t(LampSize.x) * LampSize.y;
	lampGrid[0].assign(count, vec4(0));
	lampGrid[1].assign(count, vec4(0));
	const mat4 back = glm::inverse(ground);
	// World place of the map's first corner at height 0, and below it the way from one point to
	// the next.
	const vec3 corner(back * vec4(-1, -1, 0, 1));
	const vec3 stepX = vec3(back[0]) * 2.f / float(LampSize.x), stepY = vec3(back[1]) * 2.f / float(LampSize.y);
	for(const LampSpot& lamp : view.lamps)
	{
		const vec2 middle = (vec2(ground * vec4(lamp.place, 1)) + 1.f) * .5f * vec2(LampSize);
		const vec2 reach = lamp.reach / vec2(glm::length(stepX), glm::length(stepY));
		// The points that the lamp can reach. The clamp leaves an empty range for a lamp outside
		// of the map.
		const ivec2 low = glm::clamp(ivec2(middle - reach), ivec2(0), LampSize);
		const ivec2 high = glm::clamp(ivec2(middle + reach) + 1, ivec2(0), LampSize);
		for(int y = low.y; y < high.y; ++y)
			for(int x = low.x; x < high.x; ++x)
			{
				// The middle of a point, hence the half.
				const vec3 spot = corner + stepX * (x + .5f) + stepY * (y + .5f);
				const vec3 way(lamp.place.x - spot.x, lamp.place.y, lamp.place.z - spot.z);
				// 1 at the lamp and 0 at its reach, so that the light ends without a visible rim.
				const float distance2 = glm::dot(way, way), edge = 1 - distance2 / (lamp.reach * lamp.reach);
				if(edge <= 0) continue;
				// With a reach of 4 and a distance of 2, edge is .75 and light about .122.
				const float light = edge * edge / (1 + distance2 * .9f);
				const float weight = light * (lamp.light.r + lamp.light.g + lamp.light.b);
				lampGrid[0][size_t(y) * LampSize.x + x] += vec4(lamp.light * light, 0);
				// Ways are summed by brightness, with the sum of the weights in w.
				lampGrid[1][size_t(y) * LampSize.x + x] += vec4(way, 1) * weight;
			}
	}
	// The weighted mean of the ways. Where no light falls it points straight up, which also avoids
	// dividing by 0.
	for(vec4& way : lampGrid[1]) way = way.w > 0 ? way / way.w : vec4(0, 1, 0, 1);
	for(int i = 0; i < 2; ++i)
	{
		Bind(Unit(LampLight + i), lampTextures[i].Name());
		glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, LampSize.x, LampSize.y, GL_RGBA, GL_FLOAT, lampGrid[i].data());
	}
}

// Must run before the first program that reads the block, which in Draw is the one for the
// ground's colours.
void WorldDrawing::SendSurroundings(const WorldView& view, const Places& places, ivec2 size)
{
	const mat4 toMap = glm::translate(glm::scale(mat4(1), vec3(.5f)), vec3(1)); // from -1..1 to 0..1
	// Transposed, a column holds what was a row: a dot product with a place then gives its x or y
	// on the ground map.
	const mat4 ground = glm::transpose(toMap * places.ground);
	Surroundings all;
	all.view = view.view;
	all.sunView = toMap * places.sun;
	all.groundX = ground[0];
	all.groundZ = ground[1];
	all.sun = vec4(view.sun, 0);
	all.sunLight = vec4(view.sunLight, 0);
	all.skyLight = vec4(view.skyLight, 0);
	all.groundLight = vec4(view.groundLight, view.lampLight);
	all.haze = vec4(view.haze, 0);
	all.hazeRing = view.hazeRing;
	// Starting the time over keeps it small enough for a float to show single frames.
	all.screen = vec4(size, view.corners, std::fmod(Time::Now(), 10000));
	glBindBuffer(GL_UNIFORM_BUFFER, surroundings);
	glBufferData(GL_UNIFORM_BUFFER, sizeof all, &all, GL_DYNAMIC_DRAW);
	glBindBufferBase(GL_UNIFORM_BUFFER, 0, surroundings);
}

// Keeps multisampled targets by size, as making one for each frame would be slow. With five kept,
// a sixth size first frees the oldest. The reference lasts until the next call, which may move the
// vector.
Target& WorldDrawing::SamplesFor(ivec2 size)
{
	for(Target& known : samples)
		if(known.size == size) return known;
	if(samples.size() > 4)
	{
		samples.front().Free();
		samples.erase(samples.begin());
	}
	samples.emplace_back().Make(size, 4);
	return samples.back();
}

// Works in two steps: colours of ground and patches from above, then one pass over the whole map
// that lights them. The shadow, height and lamp maps must be ready. Lighting the ground in its own
// map lets the later picture just look it up.
void WorldDrawing::DrawGroundMap(const DrawList& list, const mat4& from, GLuint light)
{
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	colourMap.Start();
	glUseProgram(groundColour);
	glUniformMatrix4fv(glGetUniformLocation(groundColour, "from"), 1, false, glm::value_ptr(from));
	Draw(floor, list.ground.size());
	// Uses the patches that Fill has sent, before the glows take over their buffer.
	DrawPatches(meshes[int(Form::Patch)], counts[int(Form::Patch)], from);

	groundMap.Start();
	Bind(Shadows, shadowMap.texture);
	Bind(Heights, blurredMaps[1].texture);
	Bind(LampLight, lampTextures[0].Name());
	Bind(LampPlace, lampTextures[1].Name());
	Bind(Colours, colourMap.texture);
	glUseProgram(light);
	const mat4 back = glm::inverse(from);
	// One corner and two sides, from which the shader finds the place in the world of each pixel.
	const vec3 corner(back * vec4(-1, -1, 0, 1)), alongX = vec3(back[0]) * 2.f, alongZ = vec3(back[1]) * 2.f;
	glUniform3fv(glGetUniformLocation(light, "corner"), 1, &corner.x);
	glUniform3fv(glGetUniformLocation(light, "alongX"), 1, &alongX.x);
	glUniform3fv(glGetUniformLocation(light, "alongZ"), 1, &alongZ.x);
	glBindVertexArray(nothing);
	glDrawArrays(GL_TRIANGLES, 0, 3);
	glEnable(GL_DEPTH_TEST);
	glEnable(GL_CULL_FACE);
}

// Serves both the ground map and the glows in the picture; `from` says which. An empty count
// returns before any state changes.
void WorldDrawing::DrawPatches(const Mesh& mesh, size_t count, const mat4& from)
{
	if(!count) return;
	glUseProgram(patches);
	glUniformMatrix4fv(glGetUniformLocation(patches, "from"), 1, false, glm::value_ptr(from));
	glEnable(GL_BLEND);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glEnable(GL_POLYGON_OFFSET_FILL);
	// Pulls them towards the viewer, so that they do not flicker with the surface on which they
	// lie.
	glPolygonOffset(-1, -4);
	// They are tested against depth but leave none, so overlapping ones blend.
	glDepthMask(false);
	Draw(mesh, count);
	glDepthMask(true);
	glDisable(GL_POLYGON_OFFSET_FILL);
	glDisable(GL_BLEND);
}

// Needs at least one lamp, which Draw checks.
void WorldDrawing::DrawHalos(const WorldView& view)
{
	array<vec4, MostLamps> places;
	array<vec3, MostLamps> lights;
	// Lamps beyond MostLamps get no halo, though they still light the ground.
	const size_t count = std::min(view.lamps.size(), places.size());
	for(size_t i = 0; i < count; ++i)
	{
		const LampSpot& lamp = view.lamps[i];
		const float strength = std::max({lamp.light.r, lamp.light.g, lamp.light.b});
		places[i] = vec4(lamp.place, .55f + .3f * strength);
		// Dividing by the strength leaves the hue, and the brightness is set apart from it: .22 at
		// strength 1, and no more than .4. The lower limit avoids dividing by 0 for a dark lamp.
		lights[i] = ToShown(lamp.light / std::max(strength, .01f)) * std::min(strength * .22f, .4f) * view.lampLight;
	}
	glUseProgram(halos);
	glUniform4fv(glGetUniformLocation(halos, "lamps"), GLsizei(count), &places[0].x);
	glUniform3fv(glGetUniformLocation(halos, "lights"), GLsizei(count), &lights[0].x);
	glEnable(GL_BLEND);
	// Halos add light, so their order does not matter.
	glBlendFunc(GL_ONE, GL_ONE);
	glDisable(GL_CULL_FACE);
	glDepthMask(false);
	glBindVertexArray(nothing);
	glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, GLsizei(count));
	glDepthMask(true);
	glEnable(GL_CULL_FACE);
	glDisable(GL_BLEND);
}

// The program must be in use, as the uniforms go to the current one.
static void SetLook(GLuint program, const Veil& veil)
{
	const Look& look = veil.look;
	glUniform4f(glGetUniformLocation(program, "veil"), look.opacity, look.clearRadius, veil.centre.x, veil.centre.z);
	glUniform4f(glGetUniformLocation(program, "pattern"), look.patternScale.x, look.patternScale.y, look.patternShift.x,
	    look.patternShift.y);
}

// A wide, thin and level box: its x axis is longer than 4, its height below .1, and neither x nor
// z axis rises.
static bool IsSheet(const Veil& veil)
{
	const auto& rows = veil.instance.rows;
	const float width = glm::length(vec3(rows[0].x, rows[1].x, rows[2].x));
	return veil.form == Form::Box && width > 4 && rows[1].y < .1f && rows[1].x == 0 && rows[1].z == 0;
}

void WorldDrawing::DrawVeils(const WorldView& view, const DrawList& list)
{
	if(list.veils.empty()) return;
	glEnable(GL_BLEND);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	// Solid things still hide veils, but veils do not hide each other; they blend in the order of
	// the list.
	glDepthMask(false);
	for(const Veil& veil : list.veils)
	{
		if(IsSheet(veil))
		{
			DrawSheet(view, veil);
			continue;
		}
		glUseProgram(veils);
		SetLook(veils, veil);
		const Mesh& mesh = meshes[int(veil.form)];
		// Overwrites the form's instances with this one, so the solid forms must have been drawn
		// before.
		Fill(mesh, {&veil.instance, 1});
		Draw(mesh, 1);
	}
	glDepthMask(true);
	glDisable(GL_BLEND);
}

// Draws just the part of the sheet's plane that the view shows, as a grid of cells, and tells the
// shader where the box ends.
void WorldDrawing::DrawSheet(const WorldView& view, const Veil& veil)
{
	const auto& rows = veil.instance.rows;
	// The limit keeps lines of sight from running along the plane, which they would meet
	// infinitely far away.
	const float height = rows[1].w + rows[1].y, steep = std::min(view.looksTo.y, -.05f);
	const mat4 back = glm::inverse(view.view);
	// Where the line of sight through a point of the screen meets the plane. Looks are parallel
	// here, so one direction serves for all. From a height of 10 to a plane at 2 with a steepness
	// of -.5 it goes 16 far.
	const auto meet = [&](float x, float y) {
		const vec3 from(back * vec4(x, y, 0, 1));
		return from + view.looksTo * ((height - from.y) / steep);
	};
	const vec3 corner = meet(-1, -1), alongX = meet(1, -1) - corner, alongY = meet(-1, 1) - corner;
	const vec2 x(rows[0].x, rows[2].x), z(rows[0].z, rows[2].z), way = glm::normalize(x);
	const vec3 light = vec3(veil.instance.colour) * (view.sunLight * std::max(view.sun.y, 0.f) + view.skyLight);
	const vec3 shown =
	    ShownHaze(light * (1 - .5f * view.lampLight)); // at night the lamps' island is the brightest place
	constexpr ivec2 cells{12, 20};

	glUseProgram(sheets);
	SetLook(sheets, veil);
	const auto place = [this](const char* name) { return glGetUniformLocation(sheets, name); };
	glUniform3fv(place("corner"), 1, &corner.x);
	glUniform3fv(place("alongX"), 1, &alongX.x);
	glUniform3fv(place("alongY"), 1, &alongY.x);
	glUniform2i(place("cells"), cells.x, cells.y);
	// Middle and half sizes on the ground; with the way of its x axis they describe the box
	// however it is turned.
	glUniform4f(place("box"), rows[0].w, rows[2].w, glm::length(x) / 2, glm::length(z) / 2);
	glUniform2f(place("boxWay"), way.x, way.y);
	glUniform3fv(place("colour"), 1, &shown.x);
	glDisable(GL_CULL_FACE);
	glBindVertexArray(nothing);
	glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, cells.x * cells.y);
	glEnable(GL_CULL_FACE);
}

void WorldDrawing::Draw(const WorldView& view, const DrawList& list, const Target& target)
{
	glEnable(GL_DEPTH_TEST);
	glEnable(GL_CULL_FACE);
	glFrontFace(GL_CW); // the world is left-handed
	glDepthFunc(GL_LEQUAL);
	glDisable(GL_BLEND);
	// A scissor left on would also cut the clears of the maps.
	glDisable(GL_SCISSOR_TEST);
	// First, as the shadow, height and ground passes and the picture all draw from these buffers.
	Fill(list);
	const Places places = PlaceMaps(view);
	DrawShadows(places.sun);
	if(view.ground) DrawHeights(places.ground);
	// Lamps count only when there are some and their light is on; this also picks the programs.
	const bool lamps = view.lampLight > 0 && !view.lamps.empty();
	if(lamps) DrawLamps(view, places.ground);
	SendSurroundings(view, places, target.size);
	Bind(Noise, noise.Name());
	const Programs& with = programs[lamps];
	if(!list.ground.empty()) DrawGroundMap(list, places.ground, with.groundLight);

	// The screen itself (frame 0) is drawn directly, other targets by way of a multisampled one.
	const GLuint frame = target.frame ? SamplesFor(target.size).frame : 0;
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	glViewport(0, 0, target.size.x, target.size.y);
	// A view of the ground without a background of its own fades into the colour of its haze.
	const vec4 back = view.background.a > 0 || !view.ground ? view.background : vec4(ShownHaze(view.haze), 1);
	glClearColor(back.r, back.g, back.b, back.a);
	glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
	// Bound again, as the passes above may have been skipped or have left other textures.
	Bind(Shadows, shadowMap.texture);
	Bind(Heights, view.ground ? blurredMaps[1].texture : 0);
	Bind(LampLight, lampTextures[0].Name());
	Bind(LampPlace, lampTextures[1].Name());
	Bind(Ground, groundMap.texture);
	glUseProgram(with.shapes);
	DrawForms();
	if(!list.ground.empty()) // after what hides it
	{
		glUseProgram(ground);
		Draw(floor, list.ground.size());
	}
	if(!list.glows.empty())
	{
		// Reuses the patches' buffer, whose own instances are already in the ground map.
		Fill(meshes[int(Form::Patch)], list.glows);
		DrawPatches(meshes[int(Form::Patch)], list.glows.size(), view.view);
	}
	// After the solid things, whose depth decides what of the veils is seen.
	DrawVeils(view, list);
	if(lamps) DrawHalos(view);
	// The winding goes back to GL's default for whoever draws next.
	glFrontFace(GL_CCW);
	glBindVertexArray(0);
	glActiveTexture(GL_TEXTURE0);
	if(!target.frame) return;

	glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
	glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.frame);
	// Merges the samples into the target. Both sides must have the same size for that.
	glBlitFramebuffer(
	    0, 0, target.size.x, target.size.y, 0, 0, target.size.x, target.size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
	const GLenum done[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_ATTACHMENT};
	// The samples are not needed any more; saying so spares tile-based graphics chips from writing
	// them to memory.
	glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 2, done);
	glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
}

}
