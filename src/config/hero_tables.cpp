/*
 * Binds the columns of the tables for heroes, their looks, levels, stars, archive rewards and
 * challenges to their row structs. Each list names all members of its struct in the order of the
 * header and with their exact spelling, as in RewarNum, so a new member has to be added in both
 * places.
 */
#include "config/hero_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(HeroChallenge, ChallTasksID, Beizhu, ChallTaskDesc, ChallRewardType, ChallRewardNId, ChallRewardNum,
    ChallType, UpType, ChallBuilderID, ChallComValue, Group, ChallTaskIcon, Basecolor)
MAKE_TABLE(HeroInfo, ID, Remark, Name, ModelName, ModelHigh, AttSp, NormalAttPlaySp, BigSkillAttPlaySp, NormalAttSkill,
    BigSkillID, Quality, OpenChapter, Camp, CampDes, Positioning, PositioningDes, Card, FunctionType, FunctionDes,
    ManageIcon, IconDes, HeroIcon)
MAKE_TABLE(HeroSkin, ID, Remark, ModelName, ModelHigh, HeroIcon)
MAKE_TABLE(HeroLevel, HeroIDLevel, Attack, AttackBeizhu, Defense, DefenseBeizhu, HP, HPBeizhu, FunctionAddition)
MAKE_TABLE(HeroStar, HeroIDStar, Attack, Defense, HP, LevelCap, StarCount, CardCount)
MAKE_TABLE(HeroLevelExp, ID, exp)
MAKE_TABLE(HeroArchiveReward, ID, RewardId, RewardType, RewarNum)

}
