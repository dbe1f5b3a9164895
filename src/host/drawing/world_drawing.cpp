/*
 * Turns a list of solids, ground and veils into a picture. Draw picks what is seen and what casts
 * shadows, gathers the instances in one set of meshes and sends them once. Then it fills the
 * uniform block and draws the maps of shadows, heights and lamps, which the picture's shaders
 * read. The picture goes straight to frame 0 or, for another target, through a frame of samples
 * that is copied over at the end. Steps share the GL state set at the start of Draw, so one that
 * changes it puts it back.
 */
#include "host/drawing/world_drawing.h"
#include "host/basics/noise.h"
#include "host/drawing/world_shaders.h"
#include "host/objects/time.h"
#include <glm/gtc/matrix_transform.hpp>

namespace host {

namespace {

// The blurred maps have half the points of the height map each way, so the first blur pass also
// shrinks it.
constexpr ivec2 ShadowSize{640, 1280}, IconShadowSize{256, 256}, HeightSize{256, 512}, BlurredSize{128, 256};

// As the shaders' uniform block.
struct Surroundings
{
	// Order and types have to match the block in Common. With nothing but mat4 and vec4, std140
	// leaves no gaps: 320 bytes.
	mat4 view, sunView;
	vec4 groundX, groundZ, sun, sunLight, skyLight, groundLight, haze, hazeRing, lamp, lampColour, lampBeam, screen;
};

}

WorldDrawing::WorldDrawing()
    : shadowMap(ShadowSize, GL_DEPTH_COMPONENT24),
      iconShadowMap(IconShadowSize, GL_DEPTH_COMPONENT24),
      heightMap(HeightSize, GL_R8),
      blurredMaps{{BlurredSize, GL_R8}, {BlurredSize, GL_R8}},
      shapes{MakeWorldProgram("shapes", shaders::ShapeVertex, shaders::ShapeFragment),
          MakeWorldProgram("shapes", shaders::ShapeVertex, shaders::ShapeFragment, "#define LAMPS\n")},
      depths(MakeWorldProgram("shadows", shaders::DepthVertex, shaders::DepthFragment)),
      heights(MakeWorldProgram("heights", shaders::DepthVertex, shaders::HeightFragment)),
      blur(MakeWorldProgram("blur", shaders::ScreenVertex, shaders::BlurFragment)),
      stretch(MakeWorldProgram("stretch", shaders::ScreenVertex, shaders::StretchFragment)),
      noise(NewNoise())
{
	glGenBuffers(1, &surroundings);
}

// How fine a form has to be, by the pixels that it is wide. The round edges of boxes are seen longest, and balls have
// the most triangles.
static Detail DetailFor(Form form, float pixels)
{
	// A ball of 100 pixels is Plain, a box of 20 is Fine. Boxes skip Plain, as 16 lies below 24.
	const float fine = form == Form::Box ? 16 : form == Form::Ball ? 120 : 60, plain = 24;
	return pixels > fine ? Detail::Fine : pixels > plain ? Detail::Plain : Detail::Rough;
}

void WorldDrawing::Choose(const WorldView& view, const DrawList& list, ivec2 size)
{
	const Sight sight(view);
	const float pixels = sight.Height() * float(size.y) / 2; // of a world unit
	const float care = view.ground ? 1 : 8; // icons are looked at closely
	const Detail least = view.ground ? Detail::Rough : Detail::Plain; // and come several in a frame: few calls each
	const auto add = [this](vector<Batch>& batches, Form form) {
		for(int detail = 0; detail < DrawnDetails; ++detail)
			if(!chosen[detail].empty()) batches.push_back(meshes.Add(form, Detail(detail), chosen[detail]));
	};
	// Ground, veils and glows add to these meshes later in Draw, so clearing comes first.
	meshes.Clear();
	shown.clear();
	casting.clear();
	for(int form = 0; form < SolidForms; ++form)
	{
		for(auto& instances : chosen) instances.clear();
		for(const Solid& solid : list.forms[form])
			if(solid.radius * pixels > .6f && sight.Sees(solid.centre, solid.radius))
				chosen[int(std::min(least, DetailFor(Form(form), solid.width * pixels * care)))].push_back(
				    solid.instance);
		add(shown, Form(form));
		for(auto& instances : chosen) instances.clear();
		// Casters are picked anew: a solid outside the picture can still throw its shadow into it,
		// and a radius of 2.5 pixels or less throws none.
		for(const Solid& solid : list.forms[form])
			if(solid.radius * pixels > 2.5f && sight.SeesShadow(solid.centre, solid.radius))
				chosen[int(solid.width * pixels > 60 ? Detail::Plain : least)].push_back(solid.instance);
		add(casting, Form(form));
	}
}

void WorldDrawing::DrawForms(GLuint program, const vector<Batch>& batches, vec3 viewer) const
{
	// Half meshes are turned to this direction: the sun for shadows, straight up for heights, the
	// camera for the picture.
	SetUniform(program, "viewer", viewer);
	for(const Batch& batch : batches) meshes.Draw(batch);
}

void WorldDrawing::DrawShadows(const WorldMap& map, const mat4& sunMap, vec3 sun)
{
	map.Start();
	glClear(GL_DEPTH_BUFFER_BIT);
	glDisable(GL_CULL_FACE);
	glUseProgram(depths);
	SetUniform(depths, "from", sunMap);
	DrawForms(depths, casting, sun);
	glEnable(GL_CULL_FACE);
}

void WorldDrawing::DrawHeights(const mat4& groundMap)
{
	heightMap.Start();
	glClearColor(0, 0, 0, 0);
	glClear(GL_COLOR_BUFFER_BIT);
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	glEnable(GL_BLEND);
	// The map has no depth, so the greatest value wins instead: .4 and .9 on one point leave .9 in
	// either order.
	glBlendEquation(GL_MAX);
	glUseProgram(heights);
	SetUniform(heights, "from", groundMap);
	DrawForms(heights, casting, {0, 1, 0});
	glBlendEquation(GL_FUNC_ADD);
	glDisable(GL_BLEND);

	glUseProgram(blur);
	const vec2 point = 1.f / vec2(BlurredSize);
	// Across into the first map, then along the other axis into the second, which is the one that
	// Draw binds.
	for(int pass = 0; pass < 2; ++pass)
	{
		blurredMaps[pass].Start();
		Bind(Unit::Picture, pass ? blurredMaps[0].texture : heightMap.texture);
		SetUniform(blur, "way", pass ? vec2(0, point.y) : vec2(point.x, 0));
		DrawWhole();
	}
	glEnable(GL_DEPTH_TEST);
	glEnable(GL_CULL_FACE);
}

void WorldDrawing::SendSurroundings(const WorldView& view, const mat4& sunMap, const mat4& groundMap, ivec2 size)
{
	const mat4 toTexture = glm::translate(glm::scale(mat4(1), vec3(.5f)), vec3(1)); // from -1..1 to 0..1
	// After transposing, the first two columns are rows, so a shader finds a place on the maps
	// with two dot products.
	const mat4 onGround = glm::transpose(toTexture * groundMap);
	Surroundings all{};
	all.view = view.view;
	all.sunView = toTexture * sunMap;
	all.groundX = onGround[0];
	all.groundZ = onGround[1];
	all.sun = vec4(view.sun, 0);
	all.sunLight = vec4(view.sunLight, 0);
	all.skyLight = vec4(view.skyLight, 0);
	all.groundLight = vec4(view.groundLight, view.lampLight);
	all.haze = vec4(view.haze, 0);
	all.hazeRing = view.hazeRing;
	// Without a great lamp its light is black, and w is 1 because GreatLight divides by it.
	if(const LampSpot* const great = LampDrawing::GreatOf(view))
	{
		const float angle = glm::radians(great->beam);
		all.lamp = vec4(great->place, great->reach);
		all.lampColour = vec4(great->light, great->even);
		// A beam of 30 degrees begins at cos 30 = .866 and is full at cos 9 = .988. Without a
		// beam, the bounds 1 and 2 are out of reach.
		all.lampBeam = great->beam > 0 ? vec4(great->way.x, great->way.z, std::cos(angle), std::cos(angle * .3f))
		                               : vec4(0, 0, 1, 2);
	}
	else
		all.lamp = all.lampColour = vec4(0, 0, 0, 1);
	// Seconds start again at 10000, so that a float can still tell about a thousandth of a second.
	all.screen = vec4(size, view.corners, std::fmod(Time::Now(), 10000));
	glBindBuffer(GL_UNIFORM_BUFFER, surroundings);
	glBufferData(GL_UNIFORM_BUFFER, sizeof all, &all, GL_DYNAMIC_DRAW);
	glBindBufferBase(GL_UNIFORM_BUFFER, 0, surroundings);
}

// The driver is slow to change a target's size, and icons and portraits come in several. What is not needed any more
// goes: a large picture takes 30 MB.
GLuint WorldDrawing::SamplesFor(ivec2 size)
{
	constexpr int patience = 100;
	GLuint found = 0;
	// Each call ages the other sizes by one. The 101st call in a row without use frees a target
	// before its entry goes.
	std::erase_if(samples, [&](Samples& one) {
		const bool isWanted = one.target.size == size;
		if(isWanted) found = one.target.frame;
		one.unused = isWanted ? 0 : one.unused + 1;
		if(one.unused > patience) one.target.Free();
		return one.unused > patience;
	});
	if(found) return found;
	samples.emplace_back().target.Make(size, 4);
	return samples.back().target.frame;
}

void WorldDrawing::DrawAll(const WorldView& view, const DrawList& list)
{
	// Distant ground fades into haze, so haze is the backdrop unless the view brings its own.
	const vec4 back = view.background.a > 0 || !view.ground ? view.background : vec4(ShownLight(view.haze), 1);
	glClearColor(back.r, back.g, back.b, back.a);
	glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
	const GLuint program = shapes[view.HasLamps()];
	glUseProgram(program);
	DrawForms(program, shown, -view.looksTo);
	ground.Draw(meshes, view); // after what hides it

	glEnable(GL_BLEND);
	// See-through things are hidden by solid ones but not by each other. glClear obeys this mask
	// too, so it has to be on again before the next picture.
	glDepthMask(false);
	ground.DrawGlows(meshes, view.view);
	veils.Draw(view, list.veils, meshes);
	glows.Draw(view, meshes);
	glDepthMask(true);
	glDisable(GL_BLEND);
}

void WorldDrawing::Draw(const WorldView& view, const DrawList& list, const Target& target)
{
	glEnable(GL_DEPTH_TEST);
	glEnable(GL_CULL_FACE);
	glFrontFace(GL_CW); // the world is left-handed
	glDepthFunc(GL_LEQUAL);
	glDisable(GL_BLEND);
	glDisable(GL_SCISSOR_TEST);
	Choose(view, list, target.size);
	ground.Add(list, meshes);
	veils.Add(list.veils, meshes);
	glows.Add(view, list.veils, meshes);
	// All batches have to be added by now, as their instances go out in one buffer.
	meshes.Send();

	const WorldMap& shadows = view.ground ? shadowMap : iconShadowMap;
	const mat4 sunMap = view.SunMap(shadows.size), groundMap = view.GroundMap();
	SendSurroundings(view, sunMap, groundMap, target.size);
	DrawShadows(shadows, sunMap, view.sun);
	if(view.ground) DrawHeights(groundMap);
	if(view.HasLamps()) lamps.Update(view.lamps, groundMap);
	Bind(Unit::Shadows, shadows.texture);
	Bind(Unit::Heights, view.ground ? blurredMaps[1].texture : 0);
	Bind(Unit::Noise, noise.Name());
	lamps.Bind();
	if(LampDrawing::GreatOf(view)) lamps.DrawShadows(groundMap, blurredMaps[1]);
	ground.Paint(meshes, view, groundMap);

	const GLuint frame = target.frame ? SamplesFor(target.size) : 0;
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	glViewport(0, 0, target.size.x, target.size.y);
	DrawAll(view, list);
	glFrontFace(GL_CCW);
	glBindVertexArray(0);
	glActiveTexture(GL_TEXTURE0);
	if(!target.frame) return;

	// Copying between equal rectangles merges the samples into single pixels.
	glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
	glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.frame);
	glBlitFramebuffer(
	    0, 0, target.size.x, target.size.y, 0, 0, target.size.x, target.size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
	const GLenum done[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_ATTACHMENT};
	glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 2, done);
	glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
}

// One triangle covers the target, so depth test and culling are off meanwhile; both are left on.
void WorldDrawing::Stretch(const Target& picture, const Target& target)
{
	glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
	glViewport(0, 0, target.size.x, target.size.y);
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	glUseProgram(stretch);
	Bind(Unit::Picture, picture.colour);
	DrawWhole();
	glEnable(GL_CULL_FACE);
	glEnable(GL_DEPTH_TEST);
	glBindVertexArray(0);
	glActiveTexture(GL_TEXTURE0);
}

}
