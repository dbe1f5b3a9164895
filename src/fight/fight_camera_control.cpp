#include "fight/fight_camera_control.h"
#include "fight/fight_scene.h"
#include "host/basics/random.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(FightCameraControl, fightSize)

namespace {

constexpr vec3 disOffset(9.7f, 14.73f, -8.9f); // from the hero to the camera

struct Followed
{
	const BaseAnimal* hero = nullptr;
	vec3 middle{0}; // of all who stand
};

Followed Follow(const FightField& field)
{
	Followed followed;
	float least = 0;
	int standing = 0;
	field.heroes.Each([&](const BaseAnimal& hero) {
		if(hero.info->HP <= 0) return;
		followed.middle += hero.position;
		++standing;
		const BaseAnimal* const murk = field.Nearest(field.monsters, hero.position);
		const float distance = murk ? glm::distance(murk->position, hero.position) : 0;
		if(followed.hero && distance >= least) return;
		followed.hero = &hero;
		least = distance;
	});
	if(standing > 0) followed.middle /= float(standing);
	return followed;
}

}

float FightCameraControl::SizeFor(const FightField& field, const Camera& camera) const
{
	constexpr float margin = 0.75f, freeBelow = 0.66f, farthest = 11; // cards of heroes cover the lower edge
	float size = fightSize;
	field.heroes.Each([&](const BaseAnimal& hero) {
		if(hero.info->HP <= 0) return;
		const vec3 way = hero.position - object.Position();
		size = std::max(size, (std::abs(glm::dot(way, object.Right())) + margin) / camera.Aspect());
		size = std::max(size, (margin - glm::dot(way, object.Up())) / freeBelow);
	});
	return std::min(size, farthest);
}

void FightCameraControl::Frame(float)
{
	constexpr double settled = 0.05;
	constexpr float eachFrame = 0.11f; // of the way that is left
	const FightScene* const scene = FightScene::Instance();
	const StageFight* const fight = scene ? scene->Fight() : nullptr;
	if(!fight || fight->fightStateType == FightSceneStateType::formation) return;
	const auto [hero, middle] = Follow(fight->field);
	const bool isWalking =
	    hero && hero->Action() == AnimalActionStateType::move && fight->field.now - hero->ActionSince() > settled;
	if(!goal) place = object.Position();
	if(isWalking || !goal) goal = hero ? glm::mix(hero->position, middle, 0.5f) + disOffset : place;
	place = glm::mix(place, *goal, eachFrame);

	const float shake = scene->View()->Shake() * 0.12f;
	const vec3 aside = object.Right() * Random::Float(-shake, shake) + object.Up() * Random::Float(-shake, shake);
	object.SetPosition(place + aside);
	Camera& camera = *object.Get<Camera>();
	camera.size = glm::mix(camera.size, SizeFor(fight->field, camera), eachFrame / 3);
}

}
