/*
 * Gives the rows of stages and their monsters the column lists that their tables are read by.
 */
#include "config/stage_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// ID leads each list as it leads each struct, because KeyOf takes the int at the very start of a
// row as its key.
MAKE_TABLE(ModelMonsterInfo, ID, Beizhu, Name, ModelName, ModelHigh, AttSp, NormalAttPlaySp, BigSkillAttPlaySp,
    NormalAttSkill, BigSkillID, Attack, Defense, HP, monsterType)
MAKE_TABLE(CheckPoint, ID, Level, MonsterConfiguration, MonsterLocation, MonsterCount, LevelScience, LevelScienceCount,
    LevelReward, LevelCount, HookReward, HookCount, SceneName, HeroPoint, CameraPoint, BossCheck)
MAKE_TABLE(CheckPointMonsterInfo, ID, MonsterModulus, EliteModulus, BossModulus)
MAKE_TABLE(ExploreCheckPoint, ID, Level, LevelDes, MonsterConfiguration, MonsterLocation, MonsterCount, LevelReward,
    LevelCount, SceneName, HeroPoint, CameraPoint)
MAKE_TWIN_TABLE(ExploreMonsterInfo)

}
