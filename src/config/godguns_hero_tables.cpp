/*
 * Lists the fields of the shooter mode's hero, talent and weapon rows for the shared table macro.
 */
#include "config/godguns_hero_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// Band rows hold a base and a step: attack 50 at first level 11 with AddAttack 4 gives 50 + 2 x 4
// = 58 at level 13.
MAKE_TABLE(GodGunsHeroExp, ID, Exp)
MAKE_TABLE(Talent, ID, Name, Introduction, beizhu, Weight, FrontTalent, SkillID, Rare, MaxLv, Icon, Type)
MAKE_TABLE(TalentUP, ID, Value)
MAKE_TABLE(GodGunsWeapons, ID, Name, Icon, Model, UnlockType, UnlockVaule)
MAKE_TABLE(GodGunsWeaponsInfo, ID, WeaponsId, WeaponsLv, MondelIndex, CritRate, CritValue, AttackSpeed, SkillID,
    SkillType, SkillVaule, UpGold)
MAKE_TABLE(GodGunsWeaponsLevel, Id, WeaponsLv, MaxWeaponsLv, AddAttack, AddDefense, AddHp, WeaponsAttack1,
    WeaponsDefense1, WeaponsHp1, WeaponsAttack2, WeaponsDefense2, WeaponsHp2, WeaponsAttack3, WeaponsDefense3,
    WeaponsHp3, WeaponsAttack4, WeaponsDefense4, WeaponsHp4, WeaponsAttack5, WeaponsDefense5, WeaponsHp5)
MAKE_TABLE(GodGunsWeaponsGold, Id, Lv, MaxLv, Add, StarGold)

}
