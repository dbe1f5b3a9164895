#pragma once
#include "rules/fight/fight_effect.h"
#include "rules/fight/skill_data.h"

namespace TessaryGame {

// One use of a skill, as the fighter who begins it hands it over.
struct SkillSendData
{
	std::shared_ptr<BaseAnimalInfo> sendInfo;
	std::shared_ptr<const SkillData> skillData;
	Ref<BaseAnimal> attackSender, attackTarget;
	int count = 0; // shots, beams, leaps, strikes or pieces
	int bulletHitCount = 0; // how many a bullet strikes before it bursts
	vec3 hitPoint{0}; // where the next bullet flies
};

enum class SkillRunType
{
	createSkill = 1,
	attackPlay, // the blow lands
	updateSkill,
	attackComplete
};

// A skill in use. Its kind decides what it puts on the field and when; what is there strikes by itself, and keeps the
// skill until it is over.
class SkillBase : public std::enable_shared_from_this<SkillBase>
{
public:
	SkillSendData skillInfo;
	FightField& field;
	const AnimalType side; // of the sender, who may be gone before his bullets are

	SkillBase(SkillSendData send, FightField& field);
	static std::shared_ptr<SkillBase> CreateSkill(SkillSendData send, FightField& field);
	bool Run(SkillRunType type); // whether it has ended

	// Whether the last target does not suit the next skill.
	static bool NeedFindTaget(const SkillData& skill, const BaseAnimal& sender, const BaseAnimal& target);

	// --- For its kinds and its effects ---
	const SkillData& Data() const { return *skillInfo.skillData; }
	BaseAnimal* Sender() const { return skillInfo.attackSender.Get(); }
	BaseAnimal* Target() const { return skillInfo.attackTarget.Get(); }

	// Puts an effect on the field, at a point of one of the two or at `own`, the place of what sets it off. None when
	// the tables have no such effect.
	FightEffect* Place(const SkillEffect& entry, BaseAnimal* target, optional<vec3> own = {}, bool isKept = false);
	void Show(const SkillEffect& entry); // it is only seen
	void PlaceAll(SkillEffect::Time time, optional<vec3> own = {});
	FightEffect* Put(const EffectInfo& effect, vec3 position, vec3 forward);
	vec3 GetEffectPoint(const SkillEffect& entry, const BaseAnimal* target) const;

	HitInfo Amount(const BaseAnimal& who) const; // reckoned with the defence of the main target
	void Strike(BaseAnimal& who, int type) const; // 2: heals
	void StrikeTarget() const; // what a missing effect would have done
	void CreateBuff(BaseAnimal* target); // hands its buffs out
	static void CreateBuff(const BuffData& buff, BaseAnimal& who); // one that a fighter gives himself

private:
	void Arrange(FightEffect& effect, const SkillEffect& entry, BaseAnimal* target, optional<vec3> own) const;
	const BaseAnimal* Whose(const SkillEffect& entry, const BaseAnimal* target) const;
	const std::shared_ptr<const BaseAnimalInfo> targetInfo;
};

}
