/*
 * Works out what a hero is worth at a given level and star. A hero stores just a few numbers;
 * strength, prices, skill level and looks are read from the config tables each time they are asked
 * for, with research added on top. The private helpers at the start do the table lookups, and the
 * methods build on them, up to the comparisons that put heroes in order. Changes to level or star
 * therefore show in all derived values at once.
 */
#include "rules/heroes/hero_data.h"
#include "config/fight_const.h"
#include "config/hero_tables.h"
#include "config/skill_tables.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_events.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include <tuple>

namespace TessaryGame {

HOST_FIELDS(HeroData, level, start, ID, isNew, skinID)

namespace {

// A row of the tables; one without values when there is none.
template<class Row>
const Row& RowOf(int key)
{
	// One empty row for each table type, alive for the whole program, so callers can keep the
	// reference and read fields without a null check. An unknown key thus leads to empty values
	// instead of a crash.
	static const Row none;
	const Row* const row = Manage<Row>::GetDataByID(key);
	return row ? *row : none;
}

const HeroInfo_Data& Info(const HeroData& hero) { return RowOf<HeroInfo_Data>(hero.ID); }

double Research(ScienceItemType type) { return PlayerDataManager::scienceSaveData().GetScienceItemAddValue(type); }

int64_t Stat(int heroID, int level, int star, Member<HeroLevel_Data, double> base, Member<HeroStar_Data, double> factor,
    ScienceItemType research)
{
	// Rows are keyed by hero and level or star together: hero 12 at level 30 is row 12030, which
	// needs levels below 1000. With a base of 200, a star factor of 1.5 and research of 50, the
	// result is 1.5 * 300 = 450.
	const double value =
	    RowOf<HeroLevel_Data>(heroID * 1000 + level).*base * (RowOf<HeroStar_Data>(heroID * 1000 + star).*factor);
	return ToInt64((Research(research) / 100 + 1) * value);
}

double Reach(const HeroData& hero) { return RowOf<HeroNormalSkillInfo_Data>(Info(hero).NormalAttSkill).Distance; }

}

// --- Making -----------------------------------------------------------------------

void HeroData::Create(int heroID, int st, int lv)
{
	ID = heroID;
	start = st;
	level = lv;
}

HeroData HeroData::CreateHeroData(int heroID, int level, int start)
{
	HeroData hero;
	hero.Create(heroID, start, level);
	return hero;
}

HeroData HeroData::Newcomer(int heroID)
{
	constexpr int RareQuality = 4;
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	// A hero without a row starts with one star.
	return CreateHeroData(heroID, 1, row && row->Quality == RareQuality ? 2 : 1);
}

HeroData HeroData::CreateMaxHeroData(int heroID)
{
	return CreateHeroData(heroID, AppConst::HeroLevelMax, AppConst::HeroStarMax);
}

// --- Levels and stars -------------------------------------------------------------

int HeroData::GetMaxLevel(int startNum) const { return RowOf<HeroStar_Data>(ID * 1000 + startNum).LevelCap; }
double HeroData::NeedUpStartCount() const { return RowOf<HeroStar_Data>(ID * 1000 + start).StarCount; }
int HeroData::NeedUpStartCardCount() const { return RowOf<HeroStar_Data>(ID * 1000 + start).CardCount; }

int64_t HeroData::LevelUpExp() const
{
	// Study research lowers the price: a value of 25 gives a factor of 0.75, so 400 becomes 300.
	// The row depends on the level alone, so heroes of the same level pay the same.
	return ToInt64((Research(ScienceItemType::study) / -100 + 1) * double(RowOf<HeroLevelExp_Data>(level).exp));
}

void HeroData::UPLevel()
{
	// The cap belongs to the present star, so a hero can be stuck here until UPStart has raised
	// it.
	if(level + 1 > GetMaxLevel()) return;
	++level;
	// Raised after the level has changed, so a listener that looks up the hero by this id finds
	// the new level.
	Module<HeroEvents>().HeroLevelUp.Raise(ID);
	NoskLogManager::Instance().LogHero(ID, level);
}

void HeroData::UPStart()
{
	if(start + 1 <= AppConst::HeroStarMax) ++start;
}

// --- Strength ---------------------------------------------------------------------

int64_t HeroData::GetAttackByLevelStart(int levelNum, int startNum) const
{
	return Stat(ID, levelNum, startNum, &HeroLevel_Data::Attack, &HeroStar_Data::Attack, ScienceItemType::attack);
}

int64_t HeroData::GetDefenseByLevelStart(int levelNum, int startNum) const
{
	return Stat(ID, levelNum, startNum, &HeroLevel_Data::Defense, &HeroStar_Data::Defense, ScienceItemType::defense);
}

int64_t HeroData::GetMaxHPByLevelStart(int levelNum, int startNum) const
{
	return Stat(ID, levelNum, startNum, &HeroLevel_Data::HP, &HeroStar_Data::HP, ScienceItemType::HP);
}

double HeroData::GetFunctionAddition() const { return RowOf<HeroLevel_Data>(ID * 1000 + level).FunctionAddition; }

// --- The great skill --------------------------------------------------------------

int HeroData::BigSkillID() const { return Info(*this).BigSkillID; }

int HeroData::GetMaxSkillLevel() const { return int(RowOf<HeroBigSkillInfo_Data>(BigSkillID()).UnlockHeroLv.size()); }

int HeroData::GetSkillByLevel(int levelNum) const
{
	const vector<int>& steps = RowOf<HeroBigSkillInfo_Data>(BigSkillID()).UnlockHeroLv;
	// Searching from the top finds the highest step reached. With steps 1, 20, 40 and hero level
	// 25, 40 fails and 20 fits, so the skill level is 2. The first step is not compared, and a
	// skill without steps also has level 1.
	for(int level = int(steps.size()); level > 1; --level)
		if(levelNum >= steps[size_t(level) - 1]) return level;
	return 1;
}

bool HeroData::IsUpSkillByNextLevel(int levelNum) const
{
	// This asks for an exact match: with steps 1, 20, 40 it holds for level 20 but not for 21.
	return Contains(RowOf<HeroBigSkillInfo_Data>(BigSkillID()).UnlockHeroLv, levelNum);
}

// --- Look and order ---------------------------------------------------------------

string HeroData::ModelPath() const { return skinID ? RowOf<HeroSkin_Data>(skinID).ModelName : Info(*this).ModelName; }

string HeroData::HeroIconPath() const
{
	return skinID ? RowOf<HeroSkin_Data>(skinID).HeroIcon : std::to_string(Info(*this).HeroIcon);
}

bool HeroData::OwnedSort(const HeroData& other) const
{
	const HeroInfo_Data &mine = Info(*this), &theirs = Info(other);
	// Tuples compare from left to right, so a later value matters only when all before it are
	// equal: level 30 comes before level 29 whatever the quality. Equal heroes give false both
	// ways, as sorting requires.
	return std::tuple(level, mine.Quality, GetPower(), mine.Positioning) >
	    std::tuple(other.level, theirs.Quality, other.GetPower(), theirs.Positioning);
}

bool HeroData::OwnedFormationSort(const HeroData& other) const
{
	// Quality is left out here, so among heroes of one level the stronger comes first.
	return std::tuple(level, GetPower(), Info(*this).Positioning) >
	    std::tuple(other.level, other.GetPower(), Info(other).Positioning);
}

// Smaller comes first here, the reverse of the two orders above.
bool HeroData::SkillDicSort(const HeroData& other) const { return Reach(*this) < Reach(other); }

}
