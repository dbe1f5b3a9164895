/*
 * Gives the rows of rival names, survivor talk, illnesses and strike options the column lists that
 * their tables are read by.
 */
#include "config/survivor_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(AiName, ID, AiNames)
MAKE_TABLE(Talk, ID, SurvivorStatus, TalkContent)
MAKE_TABLE(ChapterIll, ID, IsHungry, IsSleep, EtiologyDes, HealingValue)
MAKE_TABLE(Strike, ID, AdviseType, AdviseName, HeroSay, SurvivorsSay, ReduceStrikesNum, MaxReduceStrikesNum, Consume,
    NeedHeroLv, StrikeIcon)

}
