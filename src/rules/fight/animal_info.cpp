/*
 * Keeps a fighter's skill times and health and works out blows from the attacker's attack and his
 * own defense. GetCanUseSkillData chooses, and UseSkill must then be told the time, or the big
 * skill would stay ready.
 */
#include "rules/fight/animal_info.h"
#include "host/basics/numbers.h"
#include "rules/fight/skill_base.h"
#include "rules/fight/skill_data.h"

namespace TessaryGame {

bool BaseAnimalInfo::IsCanUseBigSkill(double now) const
{
	return bigSkillData && bigSkillData->cdTime + bigSkillTime < now;
}

std::shared_ptr<const SkillData> BaseAnimalInfo::GetCanUseSkillData(double now) const
{
	return IsCanUseBigSkill(now) ? bigSkillData : normalAttSkillData;
}

void BaseAnimalInfo::UseSkill(const SkillData& skill, double now)
{
	if(&skill == normalAttSkillData.get()) normalAttSkillTime = now;
	if(&skill == bigSkillData.get()) bigSkillTime = now;
}

HitInfo BaseAnimalInfo::HitPlayer(const SkillSendData& skill) const
{
	return HitPlayer(*skill.sendInfo, skill.skillData->skillAddHit);
}

HitInfo BaseAnimalInfo::HitPlayer(const BaseAnimalInfo& attacker, float AddHit) const
{
	const float blow = AddHit * float(attacker.attack);
	// AddHit 1.5 with attack 100 against defense 30 gives 120, and against defense 200 it gives
	// the least, 1.
	return {.num = std::max<int64_t>(ToInt64(blow) - defense, 1)};
}

void BaseAnimalInfo::Hit(int64_t hitHP) { HP = std::max<int64_t>(HP - hitHP, 0); }

void BaseAnimalInfo::AddHP(int64_t addHP) { HP = HP + addHP < maxHP ? HP + addHP : maxHP; }

}
