/*
 * Turns rows of the skill tables into the SkillData that a fighter carries. FromRow copies the
 * columns that heroes, Murks and weapons have in common, effects included; NormalAttack and
 * BigSkill add the wait and the multiplier on top. The Init methods assign that result to the
 * whole object, so whatever was set before is lost, and what is special to one table has to be set
 * after the assignment.
 */
#include "rules/fight/skill_data.h"

namespace TessaryGame {

namespace {

constexpr int Normal = 1, Big = 2, OfWeapon = 1, OfTalent = 2;
constexpr double weaponWait = 0.5;

float FirstOf(const vector<double>& values) { return values.empty() ? 1 : float(values.front()); }

// An index past the end gives 0 or an empty value, so a list shorter than EffectTime does no harm.
template<class T>
T Entry(const vector<T>& list, size_t i)
{
	return i < list.size() ? list[i] : T();
}

// What lists of effects lack is empty.
SkillData FromRow(const SkillColumns& row, int attackPlay)
{
	SkillData skill{.skillID = row.ID, .dis = float(row.Distance), .skillType = row.Type, .attackPlay = attackPlay};
	skill.hitTargetType = row.HitTargetType;
	// EffectTime decides how many effects there are; surplus entries of the other lists are
	// ignored.
	for(size_t i = 0; i < row.EffectTime.size(); ++i)
		skill.effects.push_back(
		    {row.EffectTime[i], Entry(row.EffectPointName, i), EffectInfo::Of(Entry(row.EffectPath, i)),
		        Entry(row.EffectPointTargeter, i), Entry(row.EffectDir, i), Entry(row.EffectAdd, i)});
	return skill;
}

template<class Row, class Model>
SkillData NormalAttack(const Row& row, const Model& model)
{
	SkillData skill = FromRow(row, Normal);
	skill.cdTime = model.AttSp;
	skill.skillAddHit = FirstOf(row.Value);
	return skill;
}

template<class Row>
SkillData BigSkill(const Row& row)
{
	SkillData skill = FromRow(row, Big);
	skill.cdTime = row.SkillCD;
	skill.skillAddHit = FirstOf(row.Value);
	skill.buff = row.Buff;
	return skill;
}

}

void SkillData::InitNormalAttData(const HeroNormalSkillInfo_Data& row, const HeroInfo_Data& hero)
{
	*this = NormalAttack(row, hero);
}

void SkillData::InitNormalAttData(const MonsterNormalSkillInfo_Data& row, const ModelMonsterInfo_Data& model)
{
	*this = NormalAttack(row, model);
}

void SkillData::InitNormalAttData(
    const GodGunsMonsterNormalSkillInfo_Data& row, const GodGunsModelMonsterInfo_Data& model)
{
	*this = NormalAttack(row, model);
}

void SkillData::InitBigSkillData(const HeroBigSkillInfo_Data& row, int level)
{
	*this = BigSkill(row);
	// BigSkill has put in the first value, which a hero below the lowest unlock level must not
	// get: he stays at 1. The last entry whose level is reached wins, so with unlock levels 1, 20
	// and 40 a hero of level 25 gets the second value.
	skillAddHit = 1;
	for(size_t i = 0; i < row.UnlockHeroLv.size(); ++i)
		if(row.UnlockHeroLv[i] <= level) skillAddHit = float(Entry(row.Value, i));
}

void SkillData::InitBigSkillData(const MonsterBigSkillInfo_Data& row)
{
	*this = BigSkill(row);
	count = row.Count;
}

void SkillData::InitBigSkillData(const GodGunsMonsterBigSkillInfo_Data& row) { *this = BigSkill(row); }

void SkillData::InitGodGunsSkillData(const GodGunsSkill_Data& row)
{
	*this = FromRow(row, Normal);
	cdTime = weaponWait;
	skillAddHit = FirstOf(row.Value);
	createSkillType = OfWeapon;
}

void SkillData::InitGodGunsSkillData(const GodGunsSkill_Data& row, float multiplier, int shots)
{
	*this = FromRow(row, Normal);
	// Multiplier and shots come from the caller; row.Value is not read here.
	cdTime = row.SkillCD;
	skillAddHit = multiplier;
	count = shots;
	createSkillType = OfTalent;
}

const SkillEffect* SkillData::First(SkillEffect::Time time) const
{
	// The first in the order of the row. The pointer leads into effects and holds as long as that
	// list is not changed.
	const auto found = std::ranges::find(effects, int(time), &SkillEffect::effectTime);
	return found == effects.end() ? nullptr : &*found;
}

}
