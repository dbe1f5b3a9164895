#pragma once
#include "rules/fight/base_animal.h"

namespace TessaryGame {

// What a skill has put on the field. Those that do more than being seen are stepped until they are over; each kind has
// its class in hit_effects.h or bullets.h.
class FightEffect : public Tracked
{
public:
	enum class End
	{
		ByItself, // it fades
		TakenAway, // bullets, flashes, axes
		Kept // flames and beams stay with their fighter, hidden between his attacks
	};

	const EffectInfo& info; // the skill keeps it
	const std::shared_ptr<SkillBase> skill;
	const End end;
	Ref<BaseAnimal> target;
	vec3 position{0}, forward{0, 0, 1};
	float stretch = 1; // how long a flash is
	bool isShown = true;

	FightEffect(const EffectInfo& info, std::shared_ptr<SkillBase> skill, End end = End::ByItself);
	virtual ~FightEffect() = default;
	static std::unique_ptr<FightEffect> Make(const EffectInfo& info, std::shared_ptr<SkillBase> skill, bool isKept);

	virtual void Begin() {} // again when it is shown anew
	virtual void Step() {} // one frame
	void Finish() { isOver = true; }
	bool IsOver() const { return isOver || carrier.IsLost(); }

	void SetCarrier(BaseAnimal& one); // from now on it moves and turns with him
	BaseAnimal* Carrier() const { return carrier.Get(); }
	void FollowCarrier();
	void LookAt(vec3 point);
	void Aim(vec3 place, vec3 way);

protected:
	FightField& field;

private:
	bool isOver = false;
	Ref<BaseAnimal> carrier;
	vec3 offset{0};
	float turn = 0; // both seen from the carrier
};

}
