#include "config/godguns_stage_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(GodGunsCheckPoint, ID, Level, SceneName, LevelReward, LevelCount, MonsterConfiguration, SkillMonsterCount,
    BOSS, MonsterModulus, EliteModulus, BossModulus, AddExp, GoldDrop, ScoreDrop, OffineGold, OffineScore)
MAKE_TABLE(GodGunsModelMonsterInfo, ID, Beizhu, Name, ModelName, ModelHigh, AttSp, NormalAttPlaySp, BigSkillAttPlaySp,
    NormalAttSkill, BigSkillID, Attack, Defense, HP, monsterType, AddExp, GoldDrop, ScoreDrop)
MAKE_TABLE(GodGunsMonsterNormalSkillInfo, ID, Distance, Value, Type, HitTargetType, EffectTime, EffectPointName,
    EffectPath, EffectPointTargeter, EffectDir, EffectAdd)
MAKE_TABLE(GodGunsMonsterBigSkillInfo, ID, Distance, SkillCD, Buff, Value, Type, HitTargetType, EffectTime,
    EffectPointName, EffectPath, EffectPointTargeter, EffectDir, EffectAdd)
MAKE_TABLE(GodGunsMonsterMonsterBuff, ID, BUFFHitType, Key, Value, Refresh, ContinueTime, IntervalTime, Type,
    EffectPointName, EffectPath)
MAKE_TABLE(GodGunsSkill, ID, Distance, Value, SkillCD, Type, HitTargetType, EffectTime, EffectPointName, EffectPath,
    EffectPointTargeter, EffectDir, EffectAdd)
MAKE_TWIN_TABLE(GodGunsHeroBuff)

}
