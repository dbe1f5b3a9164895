#include "fight/fight_camera_control.h"
#include "fight/fight_scene.h"
#include "host/basics/random.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(FightCameraControl, fightSize)

namespace {

// What the camera has to show, to its right and up.
struct Crowd
{
	vec2 low{1e9f}, high{-1e9f};
	void Add(const BaseAnimal& one, const Object& camera)
	{
		constexpr float head = 2, beside = 1.1f;
		if(one.info->HP <= 0) return;
		const vec2 at(glm::dot(one.position, camera.Right()), glm::dot(one.position, camera.Up()));
		low = glm::min(low, at - vec2(beside, .3f));
		high = glm::max(high, at + vec2(beside, head));
	}
};

Crowd Everybody(const FightField& field, const Object& camera)
{
	Crowd all;
	const auto add = [&](const BaseAnimal& one) { all.Add(one, camera); };
	field.heroes.Each(add);
	field.monsters.Each(add);
	return all;
}

}

// Everybody who fights, between the line above and the cards below.
float FightCameraControl::SizeFor(const FightField& field, const Camera& camera) const
{
	constexpr float free = 0.62f, farthest = 11; // of half the picture's height, and units
	const Crowd all = Everybody(field, object);
	const vec2 half = (all.high - all.low) / 2.f;
	return half.x < 0 ? fightSize : std::clamp(std::max(half.x / camera.Aspect(), half.y / free), fightSize, farthest);
}

void FightCameraControl::Frame(float)
{
	constexpr float eachFrame = 0.04f; // of the way that is left
	constexpr float above = 0.14f; // how far the free part's middle is above the picture's
	const FightScene* const scene = FightScene::Instance();
	const StageFight* const fight = scene ? scene->Fight() : nullptr;
	if(!fight || fight->fightStateType == FightSceneStateType::formation) return;
	Camera& camera = *object.Get<Camera>();
	const vec3 right = object.Right(), up = object.Up();
	if(!place) place = object.Position();
	if(const Crowd all = Everybody(fight->field, object); all.high.x > all.low.x)
	{
		const vec2 middle = (all.low + all.high) / 2.f - vec2(0, above * camera.size);
		const vec2 way = middle - vec2(glm::dot(*place, right), glm::dot(*place, up));
		*place += (right * way.x + up * way.y) * eachFrame;
	}
	const float shake = scene->View()->Shake() * 0.12f;
	object.SetPosition(*place + right * Random::Float(-shake, shake) + up * Random::Float(-shake, shake));
	camera.size = glm::mix(camera.size, SizeFor(fight->field, camera), eachFrame);
}

}
