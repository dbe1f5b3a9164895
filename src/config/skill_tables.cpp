#include "config/skill_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(buff, BuffId, Beizhu, BuffNum, BuffTime, IsTips, Des, BuffIcon, InitNum)
MAKE_TABLE(MonsterNormalSkillInfo, ID, Distance, Value, Type, HitTargetType, EffectTime, EffectPointName, EffectPath,
    EffectPointTargeter, EffectDir, EffectAdd)
MAKE_TABLE(MonsterBigSkillInfo, ID, Distance, SkillCD, Buff, Value, Type, HitTargetType, Count, EffectTime,
    EffectPointName, EffectPath, EffectPointTargeter, EffectDir, EffectAdd)
MAKE_TABLE(
    MonsterBuff, ID, BUFFHitType, Key, Value, Refresh, ContinueTime, IntervalTime, Type, EffectPointName, EffectPath)
MAKE_TABLE(HeroNormalSkillInfo, ID, Distance, Value, Type, Sound, HitTargetType, EffectTime, EffectPointName,
    EffectPath, EffectPointTargeter, EffectDir, EffectAdd)
MAKE_TABLE(HeroBigSkillInfo, ID, Distance, Name, Des, Buff, Value, UnlockHeroLv, SkillCD, Type, HitTargetType,
    EffectTime, EffectPointName, EffectPath, EffectPointTargeter, EffectAdd, EffectDir)
MAKE_TABLE(FightEffect, ID, EffectName, Loop, CheckTime, type, IsSameCamp, IsRepulse, Sound, PlayTime)
MAKE_TWIN_TABLE(HeroBuff)

}
