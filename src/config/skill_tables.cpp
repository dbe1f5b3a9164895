/*
 * Makes the tables of buffs, monster and hero skills and fight effects, with the columns common to
 * the skill tables listed once.
 */
#include "config/skill_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// SkillColumns gets a field list but no Manage, as it only lends its columns to the tables built
// on it with MAKE_TABLE_OF.
MAKE_TABLE(buff, BuffId, Beizhu, BuffNum, BuffTime, IsTips, Des, BuffIcon, InitNum)
HOST_FIELDS(SkillColumns, ID, Distance, Value, Type, HitTargetType, EffectTime, EffectPath, EffectPointTargeter,
    EffectPointName, EffectDir, EffectAdd)
MAKE_TWIN_TABLE(MonsterNormalSkillInfo)
MAKE_TABLE_OF(MonsterBigSkillInfo, SkillColumns, SkillCD, Buff, Count)
MAKE_TABLE(
    MonsterBuff, ID, BUFFHitType, Key, Value, Refresh, ContinueTime, IntervalTime, Type, EffectPointName, EffectPath)
MAKE_TABLE_OF(HeroNormalSkillInfo, SkillColumns, Sound)
MAKE_TABLE_OF(HeroBigSkillInfo, SkillColumns, Name, Des, Buff, UnlockHeroLv, SkillCD)
MAKE_TABLE(FightEffect, ID, EffectName, Loop, CheckTime, type, IsSameCamp, IsRepulse, Sound, PlayTime)
MAKE_TWIN_TABLE(HeroBuff)

}
