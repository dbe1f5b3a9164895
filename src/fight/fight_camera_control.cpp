/*
 * Keeps all fighters in the part of the picture that the panels leave free. Each frame measures a
 * box around them along the camera's own axes, chooses the size that fits it and moves the camera
 * so that the box sits in the middle of the free part. During the line-up this happens at once, in
 * battle by a small share of the way per frame. The place without shaking is kept apart, so that
 * the shakes do not add up.
 */
#include "fight/fight_camera_control.h"
#include "fight/fight_scene.h"
#include "host/basics/random.h"
#include "host/device/device.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(FightCameraControl)

namespace {

// What the camera has to show, to its right and up.
struct Crowd
{
	const Object& camera;
	float above; // the health bars
	// Starts inside out, so the first Add sets both corners. A crowd of nobody stays that way, and
	// Frame then leaves size and place alone.
	vec2 low{1e9f}, high{-1e9f};

	// Bar heights are turned into the units of the scene: 109 of them add 1 to the upper edge.
	void Add(vec3 place, double barHeight)
	{
		constexpr float beside = 1.1f, below = 0.4f, barUnit = 1 / 109.f;
		const vec2 at(glm::dot(place, camera.Right()), glm::dot(place, camera.Up()));
		low = glm::min(low, at - vec2(beside, below));
		high = glm::max(high, at + vec2(beside, float(barHeight) * barUnit + above));
	}
	void Add(const BaseAnimal& one) { Add(one.position, one.info->modelHigh); } // who falls, too, until he is gone
};

// Heroes who line up may take any place.
Crowd Everybody(const StageFight& fight, bool isLineUp, const Object& camera)
{
	constexpr double heroBar = 165;
	constexpr float gap = .2f, numbers = 1.5f;
	Crowd all{camera, isLineUp ? gap : numbers};
	const auto add = [&](const BaseAnimal& one) { all.Add(one); };
	fight.field.monsters.Each(add);
	if(!isLineUp) fight.field.heroes.Each(add);
	for(const vec3 free : isLineUp ? fight.places.heroInitPoint : vector<vec3>()) all.Add(free, heroBar);
	return all;
}

// What no panel covers, in halves of the picture's height.
struct FreePart
{
	float middle, half;
};

FreePart BetweenPanels(bool isLineUp, bool isOnItsSide)
{
	constexpr float upperBar = 180;
	const float low = isLineUp ? -.21f : isOnItsSide ? -.66f : -.48f;
	const float high = 2 * (SafeArea().high.y - upperBar) / ScreenSize().y - 1;
	// Runs from -1 at the lower edge to 1 at the upper one: a low of -.48 and a high of .7 give a
	// middle of .11 and a half of .59.
	return {(low + high) / 2, (high - low) / 2};
}

}

void FightCameraControl::Frame(float)
{
	constexpr float eachFrame = 0.04f; // of the way that is left
	const FightScene* const scene = FightScene::Instance();
	const StageFight* const fight = scene ? scene->Fight() : nullptr;
	if(!fight) return;
	const bool isLineUp = fight->fightStateType == FightSceneStateType::formation;
	// The first frame jumps as well, since there is no earlier place to glide from.
	const float pace = isLineUp || !place ? 1 : eachFrame;
	if(!place) place = object.Position();
	const vec3 right = object.Right(), up = object.Up();
	if(const Crowd all = Everybody(*fight, isLineUp, object); all.high.x > all.low.x)
	{
		constexpr float nearest = 5.2f, farthest = 11.5f;
		Camera& camera = *object.Get<Camera>();
		const auto [middle, half] = BetweenPanels(isLineUp, camera.Aspect() > 1);
		const vec2 reach = (all.high - all.low) / 2.f;
		// The tighter direction decides: a reach of 4 by 3 with an aspect of .5 and a half of .6
		// needs 8 for the width and 5 for the height, so 8.
		const float size = std::clamp(std::max(reach.x / camera.Aspect(), reach.y / half), nearest, farthest);
		camera.size = glm::mix(camera.size, size, pace);
		// Uses the size of this frame, not the one aimed at, so the shift fits what is drawn now.
		const vec2 goal = (all.low + all.high) / 2.f - vec2(0, middle * camera.size);
		const vec2 way = goal - vec2(glm::dot(*place, right), glm::dot(*place, up));
		*place += (right * way.x + up * way.y) * pace;
	}
	object.SetPosition(*place);
	if(isLineUp) return;
	const float shake = scene->View()->Shake() * 0.12f;
	object.SetPosition(*place + right * Random::Float(-shake, shake) + up * Random::Float(-shake, shake));
}

}
