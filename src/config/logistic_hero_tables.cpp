/*
 * Binds the columns of the logistic mode's hero, skill and buff-gift tables to their row structs.
 * The key column of ActivitySkillLevel bears the table's own name and joins skill and level: skill
 * 12 at level 3 is 12003.
 */
#include "config/logistic_hero_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(ActivityPayBonus, ActivityId, Beizhu, TitleName, SubtitleName, BonusBuffType, ActivityIcon)
MAKE_TABLE(ActivitySkillinfo, ActivitySkillID, Beizhu, ActivitySkillTitle, ActivitySkillDes, ActivitySkillIcon,
    LockActivitySkillIcon, ActivitySkillLevelMax, ActivitySkillItem)
MAKE_TABLE(ActivitySkillLevel, ActivitySkillLevel, ActivitySkillRatio, ActivitySkillExpend)
MAKE_TABLE(ActivityHeroInfo, ID, Remark, Name, OpenChapter, ManageIcon, IconDes, FunctionType, FunctionDes, HeroMaxLv,
    HeroIcon)
MAKE_TABLE(ActivityHeroUp, ID, exp, A1, A2)

}
