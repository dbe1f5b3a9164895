/*
 * Binds the columns of the shooter mode's tables to the members of their row structs. A twin table
 * lists no columns because its struct adds none to its base. SkillCD is listed separately for the
 * two skill tables that declare it, since one holds whole seconds and the other fractions.
 */
#include "config/godguns_stage_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(GodGunsCheckPoint, ID, Level, SceneName, LevelReward, LevelCount, MonsterConfiguration, SkillMonsterCount,
    BOSS, MonsterModulus, EliteModulus, BossModulus, AddExp, GoldDrop, ScoreDrop, OffineGold, OffineScore)
MAKE_TABLE(GodGunsModelMonsterInfo, ID, Beizhu, Name, ModelName, ModelHigh, AttSp, NormalAttPlaySp, BigSkillAttPlaySp,
    NormalAttSkill, BigSkillID, Attack, Defense, HP, monsterType, AddExp, GoldDrop, ScoreDrop)
MAKE_TWIN_TABLE(GodGunsMonsterNormalSkillInfo)
MAKE_TABLE_OF(GodGunsMonsterBigSkillInfo, SkillColumns, SkillCD, Buff)
MAKE_TWIN_TABLE(GodGunsMonsterMonsterBuff)
MAKE_TABLE_OF(GodGunsSkill, SkillColumns, SkillCD)
MAKE_TWIN_TABLE(GodGunsHeroBuff)

}
