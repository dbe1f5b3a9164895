#pragma once
#include "engine/pool_manager.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/fight_scene_data.h"
#include <unordered_map>

namespace host {
class Clips;
}

namespace TessaryGame {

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

private:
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
		float yaw = 0;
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
	void ShowNumber(const BaseAnimal& who, const string& text, vec4 colour);
	void Sound(const string& name);

	FightField& field;
	Object& parent;
	PoolManager& pool;
	std::unordered_map<int, Figure> figures; // by animalID
	std::unordered_map<const FightEffect*, Ref<Object>> flying; // what is taken away at its end
	std::map<string, double> heard; // when each sound began last
};

}
