// Cameras and lights, and the drawing of the world by all of them.
#include "host/drawing/live_shapes.h"
#include "host/drawing/palette.h"
#include "host/drawing/particles.h"
#include "host/drawing/world_drawing.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/steps.h"
#include "host/ui/picture_data.h"
#include <glm/gtc/matrix_transform.hpp>

namespace host {

// Turns cameras and lights into the figures that drawing needs, and draws the world for the
// cameras in use. Components enter the shared World when shown and leave it when hidden. For a
// camera that draws, a WorldView is made from its place, the lights, Ambient and Haze; then the
// shared list is filled for that view and drawn to a target. Cameras with a picture of their own
// come before the main one. WatchPace may lower the share of points that later pictures of the
// main camera get.
HOST_COMPONENT(Camera, size, background, target)
HOST_COMPONENT(Light, colour, strength, reach, even, beam)

namespace {

struct World
{
	vector<Camera*> cameras;
	vector<Light*> lights;
	Haze haze;
	Ambient ambient;
	DrawList list;
	GLuint targetFrame = 0;
	Target coarse;
	float share = 1; // of the screen's points along each side that the world gets
	int late = 0;
};

// What a camera sees, as a picture.
struct TargetPicture : Picture::Data
{
	Texture texture;

	// The texture is made at the first call and not in NewTarget, so a target can be created
	// before any gl context is current.
	GLuint TextureName() override
	{
		if(!texture) texture = NewTexture(ivec2(size), nullptr);
		return texture.Name();
	}
};

}

// The lists hold plain pointers, so a camera or light must be hidden before it goes away, or the
// next picture would read a dead one.
void Camera::Shown() { Module<World>().cameras.push_back(this); }
void Camera::Hidden() { std::erase(Module<World>().cameras, this); }
void Light::Shown() { Module<World>().lights.push_back(this); }
void Light::Hidden() { std::erase(Module<World>().lights, this); }
Haze& WorldHaze() { return Module<World>().haze; }
Ambient& WorldAmbient() { return Module<World>().ambient; }

Camera* MainCamera()
{
	for(Camera* camera : Module<World>().cameras)
		if(camera->enabled && !camera->target) return camera;
	return nullptr;
}

Picture NewTarget(int width, int height)
{
	auto data = std::make_shared<TargetPicture>();
	data->name = "camera";
	data->size = {width, height};
	return Picture(std::move(data));
}

float Camera::Aspect() const
{
	const vec2 seen = target ? target.Size() : ScreenSize();
	// The lower bound of 1 keeps a height of zero from dividing by zero.
	return seen.x / std::max(seen.y, 1.f);
}

mat4 Camera::View() const
{
	const vec3 from = object.WorldPosition();
	const float width = size * Aspect();
	// With size 10 on a screen of 1600 x 900 points, width is about 17.8, so the view spans 35.6
	// by 20 units. The near plane at -60 keeps things up to 60 units behind the camera in the
	// picture.
	return glm::orthoLH_NO(-width, width, -size, size, -60.f, 240.f) *
	    glm::lookAtLH(from, from + object.Forward(), object.Up());
}

vec3 Camera::ToView(vec3 world) const
{
	const vec3 way = world - object.WorldPosition();
	// Both parts end up between -size and size for what is in view, then become 0 to 1. With size
	// 10, a point 5 units above the middle gives 5 / 10 * .5 + .5 = .75, so y grows upwards.
	const vec2 part(glm::dot(way, object.Right()) / Aspect(), glm::dot(way, object.Up()));
	return vec3(part / size * .5f + .5f, glm::dot(way, object.Forward()));
}

vec3 Camera::ToScreen(vec3 world) const { return ToView(world) * vec3(ScreenSize(), 1); }

Ray Camera::ScreenRay(vec2 screen) const
{
	// Undoes the step in ToView: at three quarters of the height, .75 * 2 - 1 = .5, times size 10,
	// is 5 units up. The rays of an orthographic camera are parallel, so only their start differs.
	const vec2 part = (screen / ScreenSize() * 2.f - 1.f) * size;
	return {object.WorldPosition() + object.Right() * part.x * Aspect() + object.Up() * part.y, object.Forward()};
}

void SetDaylight(float night)
{
	// Two blends in a row: by .5 the evening has wholly replaced the day, and from there the night
	// replaces the evening. At .25 dusk is .5 and dark 0, which is halfway from day to evening.
	const float dusk = glm::smoothstep(0.f, .5f, night), dark = glm::smoothstep(.5f, 1.f, night);
	const auto at = [&](vec3 day, vec3 evening, vec3 late) {
		return glm::mix(glm::mix(day, evening, dusk), late, dark);
	};
	Ambient& ambient = WorldAmbient();
	ambient.night = night;
	ambient.sun = at({1.65f, 1.35f, .98f}, {1.35f, .72f, .38f}, {.10f, .17f, .32f});
	ambient.sky = at({.42f, .52f, .62f}, {.34f, .34f, .48f}, {.06f, .10f, .21f});
	ambient.ground = at({.30f, .26f, .22f}, {.24f, .18f, .17f}, {.04f, .05f, .08f});
	// The values were set afresh just above, so repeated calls don't multiply clearSky twice. A
	// change to clearSky, leastLamps or the haze's tint gets into these values at the next call.
	ambient.sky *= ambient.clearSky;
	ambient.ground *= ambient.clearSky;
	ambient.lamps = std::max(glm::smoothstep(.3f, .8f, night), ambient.leastLamps);
	Haze& haze = WorldHaze();
	haze.colour = vec4(at({.56f, .64f, .60f}, {.62f, .52f, .50f}, {.11f, .165f, .22f}) * haze.tint, 1);
}

// The ground in the middle of the view.
static vec3 MiddleOf(const Camera& camera)
{
	const vec3 from = camera.object.WorldPosition(), way = camera.object.Forward();
	// Follows the view down to height 0: from height 20 with way.y -.5 the quotient is -40, so the
	// point lies 40 units ahead. A view that is nearly level would meet the ground very far away
	// or not at all, so the camera's own place serves then.
	return way.y < -.1f && !camera.target ? from - way * (from.y / way.y) : from;
}

// Needs view.middle, since lamps are ranked by their distance from it. Of several enabled lights
// without reach, the last in the list sets the sun's direction and colour; with none, the
// direction below and plain white stay.
static void AddLights(const World& world, WorldView& view)
{
	view.sun = glm::normalize(vec3(.75f, .95f, .12f));
	vec3 colour(1);
	for(const Light* light : world.lights)
	{
		if(!light->enabled) continue;
		const vec3 shine = ToLight(light->colour) * light->strength;
		if(light->reach > 0)
		{
			LampSpot lamp{light->object.WorldPosition(), shine, light->reach, light->even, light->beam};
			if(lamp.beam > 0) lamp.way = light->object.Forward();
			view.lamps.push_back(lamp);
		}
		else
		{
			// The sun's vector points towards the light, against the way it shines.
			view.sun = -light->object.Forward();
			colour = shine;
		}
	}
	view.sunLight = world.ambient.sun * colour;
	const auto nearer = [&view](const LampSpot& a, const LampSpot& b) {
		if((a.even > 0) != (b.even > 0)) return a.even > 0; // the great lamp counts from anywhere
		return glm::distance(a.place, view.middle) < glm::distance(b.place, view.middle);
	};
	if(view.lamps.size() > MostLamps)
	{
		// Only the first MostLamps places need the right lamps, so the rest stays unsorted and is
		// cut off.
		std::partial_sort(view.lamps.begin(), view.lamps.begin() + MostLamps, view.lamps.end(), nearer);
		view.lamps.resize(MostLamps);
	}
}

static WorldView ViewOf(const World& world, const Camera& camera)
{
	WorldView view;
	view.view = camera.View();
	view.looksTo = camera.object.Forward();
	view.middle = MiddleOf(camera);
	view.half = vec2(camera.Aspect(), 1) * camera.size;
	view.background = camera.background;
	view.skyLight = world.ambient.sky;
	view.groundLight = world.ambient.ground;
	view.lampLight = world.ambient.lamps;
	AddLights(world, view);
	view.haze = ToLight(world.haze.colour);
	view.hazeRing = {world.haze.centre.x, world.haze.centre.z, world.haze.begin, world.haze.full};
	view.corners = camera.target ? 0 : .09f;
	view.ground = !camera.target; // pictures of single things have nothing behind them
	return view;
}

static void DrawFor(World& world, const Camera& camera, const Target& target)
{
	const WorldView view = ViewOf(world, camera);
	// The cameras share one list, so what the last one found must go before this one fills it.
	world.list.Clear();
	const Sight sight(view);
	Module<LiveShapes>().List(sight, world.list);
	ListParticles(sight, world.list);
	Module<WorldDrawing>().Draw(view, world.list, target);
}

static void DrawTarget(World& world, const Camera& camera)
{
	// The cast is unchecked: a camera's target must come from NewTarget, as other picture data is
	// no TargetPicture.
	auto& picture = static_cast<TargetPicture&>(*camera.target.Get());
	Target target;
	target.size = ivec2(picture.size);
	// One framebuffer serves all these pictures; each time the texture of the current one is
	// attached to it.
	if(!world.targetFrame) glGenFramebuffers(1, &world.targetFrame);
	target.frame = world.targetFrame;
	glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
	glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture.TextureName(), 0);
	DrawFor(world, camera, target);
}

// Small chips can't shade each point of a large screen sixty times a second. Then the world gets fewer points, and the
// UI keeps its own. It stays so: a picture that turned sharp and soft again would be worse.
void WatchPace(double frames)
{
	constexpr double slow = 1.4;
	constexpr int patience = 120; // a panel that opens may take a few pictures longer
	constexpr float step = .8f, least = .6f;
	World& world = Module<World>();
	// A slow picture adds one and any other takes off two, so the count grows only while more than
	// two thirds are slow. A single hitch is soon forgotten.
	world.late = std::max(0, world.late + (frames > slow ? 1 : -2));
	// The share goes from 1 to .8 to .64 and stops, since .512 would be below the least. At .64
	// the world has about 41 percent of the screen's points.
	if(world.late < patience || world.share * step < least) return;
	world.share *= step;
	world.late = 0;
}

void DrawWorld()
{
	World& world = Module<World>();
	const Target& screen = ScreenTarget();
	for(const Camera* camera : world.cameras)
		if(camera->enabled && camera->target) DrawTarget(world, *camera);
	if(const Camera* main = IsWorldHidden() ? nullptr : MainCamera())
	{
		// The exact comparison works because the share starts at 1 and changes only when WatchPace
		// multiplies it.
		if(world.share == 1) return DrawFor(world, *main, screen);
		world.coarse.Make(ivec2(vec2(screen.size) * world.share), 1);
		DrawFor(world, *main, world.coarse);
		return Module<WorldDrawing>().Stretch(world.coarse, screen);
	}
	// Without a main camera nothing else fills the screen, so the last picture would shine
	// through.
	glBindFramebuffer(GL_FRAMEBUFFER, screen.frame);
	glViewport(0, 0, screen.size.x, screen.size.y);
	glClearColor(.07f, .10f, .13f, 1);
	glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

}
