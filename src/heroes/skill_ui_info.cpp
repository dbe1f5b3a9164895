/*
 * Fills the texts of one hero skill at a given level, with its value now and at the next level.
 * Show leaves everything as it was when the skill has no row; Share turns the value for a level
 * into a percentage text.
 */
#include "heroes/skill_ui_info.h"
#include "config/skill_tables.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(SkillUIInfo, skillNameTxt, skillLvTxt, skillDesTxt, nowSkillValueTxt, nextSkillValueTxt,
    needheroleveltxt, jtobj, nextleveltxtobj)

namespace {

// One skill strikes four times, and tells of all its strikes together.
string Share(const HeroBigSkillInfo_Data& skill, int level)
{
	constexpr int FourStrikes = 1010;
	if(level < 1 || level > int(skill.Value.size())) return {};
	// Levels count from 1 and the list from 0, so level 3 reads Value[2]. A value of 0.5 gives 50,
	// or 200 for the skill of four strikes.
	const double each = skill.Value[size_t(level) - 1] * 100;
	return Percent(std::to_string(int(skill.ID == FourStrikes ? each * 4 : each)));
}

}

void SkillUIInfo::Show(int skillID, int level, bool isMax)
{
	const HeroBigSkillInfo_Data* const skill = HeroBigSkillInfo_Manage::GetDataByID(skillID);
	if(!skill) return;
	const string now = Share(*skill, level);
	skillNameTxt->Set(LanguageManager::GetTranstion(skill->Name));
	skillLvTxt->Set(Words("general.level", level));
	skillDesTxt->Set(LanguageManager::GetTranstion(skill->Des, now, now));
	nowSkillValueTxt->Set(now);
	nextSkillValueTxt->Set(isMax ? "" : Share(*skill, level + 1));
	jtobj->Show(!isMax);
	nextleveltxtobj->Show(!isMax);
	const bool hasNext = !isMax && level < int(skill->UnlockHeroLv.size());
	needheroleveltxt->Set(
	    hasNext ? Words("hero.needs_level", skill->UnlockHeroLv[size_t(level)]) : Words("hero.top_skill_level"));
}

}
