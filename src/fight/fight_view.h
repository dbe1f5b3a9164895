#pragma once
#include "engine/assets/pool_manager.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/fight_scene_data.h"
#include <unordered_map>

namespace host {
class Clips;
}

namespace TessaryGame {

class FightHitText;
class FightSkillEffect;
class UIFightHP;

// Shows a fight: a model and a health bar for everybody on the field, and all that their skills put there. Models and
// effects come from the pool of the scene. It decides nothing.
class FightView : public FightWatcher
{
public:
	FightView(FightField& field, Object& parent, PoolManager& pool);
	~FightView() override;
	void Update(float dt); // after each step of the field
	Object* ModelOf(const BaseAnimal& one) const;
	const BaseAnimal* FighterOf(const Object& model) const;
	Object* Play(string_view effect, vec3 place); // one that only decorates
	void Play(string_view effect, const BaseAnimal& who); // it goes with him
	FightHitText* ShowNumber(const BaseAnimal& who, const string& text, vec4 colour); // rises from him
	string heroBar = "FightHP"; // what hangs over heroes
	bool isSilent = false;
	float turnsEachSecond = 2; // how fast they look elsewhere
	float Shake() const { return shake; } // how much the ground trembles, from 1 to 0

private:
	struct Amount // of blows that fall almost together: they make one number
	{
		Ref<FightHitText> number;
		vec4 colour{0};
		double since = 0;
		int64_t sum = 0;
	};
	struct Figure
	{
		Ref<Object> model;
		Ref<Clips> clips;
		Ref<UIFightHP> bar;
		Ref<FightSkillEffect> skill;
		int actionNumber = 0;
		AnimalActionStateType action = AnimalActionStateType::none;
		int64_t HP = 0;
		bool isShielded = false;
		float yaw = 0, hurt = 0; // from 1 to 0 after a blow
		Amount amount; // in the last number that has risen from him
		std::map<int, Ref<Object>> buffs; // by id
	};
	void WasHit(const BaseAnimal& who, const HitInfo& hit) override;
	void WasHealed(const BaseAnimal& who, const HitInfo& hit) override;
	void HasLeft(const BaseAnimal& who) override;
	void WasPlaced(const FightEffect& effect) override;
	void IsOver(const FightEffect& effect) override;

	Figure Enter(const BaseAnimal& who);
	void Update(const BaseAnimal& who, Figure& figure, float dt);
	void ShowBuffs(const BaseAnimal& who, Figure& figure);
	void ShowAmount(const BaseAnimal& who, int64_t num, vec4 colour, const string& sign = {});
	void Place(const BaseAnimal& who, Figure& figure, float dt) const;
	void Sound(const string& name);

	FightField& field;
	Object& parent;
	PoolManager& pool;
	std::unordered_map<int, Figure> figures; // by animalID
	struct Flight // of what is taken away at its end
	{
		Ref<Object> object;
		vec3 begun{0};
		float swing = 0; // how far it leaves the straight way, so that a swarm is seen as one
	};
	void Update(const FightEffect& effect, const Flight& flight) const;
	float SwingOf(const FightEffect& effect) const;
	std::unordered_map<const FightEffect*, Flight> flying;
	float shake = 0;
};

}
