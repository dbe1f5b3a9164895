/*
 * Turns table rows and a hero's record into fight values, and makes fighters act by themselves. On
 * each pass FightUpdate asks the values for a skill, asks GetHitAnimal for a target, and then
 * strikes or walks. The blow under way is kept in useSkill; when it completes or is broken off,
 * GoOnWith tries the next one at once and otherwise leaves the fighter idle for FightUpdate. Hero
 * changes only whom a skill is aimed at and counts his big skills.
 */
#include "rules/fight/stage_fighters.h"
#include "config/fight_const.h"
#include "config/hero_tables.h"
#include "config/stage_tables.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/skill_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

// --- Values -----------------------------------------------------------------------

namespace {

// From its row; one that the tables lack reaches nobody.
template<class Row, class... Others>
std::shared_ptr<const SkillData> NormalAttack(const Row* row, const Others&... others)
{
	// The result is never null, so FightUpdate and GoOnWith can dereference it without a check.
	const auto skill = std::make_shared<SkillData>();
	if(row) skill->InitNormalAttData(*row, others...);
	return skill;
}
template<class Row, class... Others>
std::shared_ptr<const SkillData> BigSkill(const Row* row, Others... others)
{
	const auto skill = std::make_shared<SkillData>();
	if(row) skill->InitBigSkillData(*row, others...);
	return skill;
}

}

// Without a table row only heroID is set. The init values keep what the record gives, because
// ComputeProperty starts from them.
void HeroInfo::Init(const HeroData& heroData, double now)
{
	heroID = heroData.ID;
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	if(!row) return Log(Level::Error, "No hero " + std::to_string(heroID));
	modelPath = heroData.ModelPath();
	modelHigh = row->ModelHigh;
	camp = row->Camp;
	quality = row->Quality;
	skillLevel = heroData.GetSkillLevel();
	initAttack = attack = heroData.GetAttack();
	initDefense = defense = heroData.GetDefense();
	initMaxHP = HP = maxHP = heroData.GetMaxHP();
	normalPlaySeep = float(row->NormalAttPlaySp);
	bigSkillPlaySeep = row->BigSkillAttPlaySp;
	normalAttSkillData = NormalAttack(HeroNormalSkillInfo_Manage::GetDataByID(row->NormalAttSkill), *row);
	bigSkillData = BigSkill(HeroBigSkillInfo_Manage::GetDataByID(row->BigSkillID), heroData.level);
	bigSkillTime = now;
}

void HeroInfo::ComputeProperty(int computeType)
{
	constexpr std::array<double, 3> none{1, 1, 1};
	constexpr std::array tiers{
	    none, AppConst::CampAddType3, AppConst::CampAddType3Add2, AppConst::CampAddType4, AppConst::CampAddType5};
	// A tier out of range leaves the present values alone; tier 0 is the one that takes the camp's
	// bonus away.
	if(computeType < 0 || computeType >= int(tiers.size())) return;
	const auto& factor = tiers[size_t(computeType)];
	// Starts from the init values, so repeated calls don't pile up: 200 at a factor of 1.1 gives
	// 220 each time. HP isn't touched here, only maxHP.
	attack = ToInt64(double(initAttack) * factor[0]);
	defense = ToInt64(double(initDefense) * factor[1]);
	maxHP = ToInt64(double(initMaxHP) * factor[2]);
}

std::shared_ptr<const SkillData> HeroInfo::GetCanUseSkillData(double now) const
{
	// Unless the player has asked for it or plays in this mode, the big skill isn't even
	// considered.
	constexpr int automatic = 2;
	const bool mayUseBigSkill = isUseBigSkll || PlayerDataManager::heroSaveData().attackOperation == automatic;
	return mayUseBigSkill ? BaseAnimalInfo::GetCanUseSkillData(now) : normalAttSkillData;
}

void HeroInfo::UseSkill(const SkillData& skill, double now)
{
	BaseAnimalInfo::UseSkill(skill, now);
	// Compared by address, so callers have to pass the very object that bigSkillData holds. Using
	// it fulfils the player's request.
	if(&skill == bigSkillData.get()) isUseBigSkll = false;
}

namespace {

void Fill(MonsterInfo& info, int monsterID, const CheckPointMonsterInfo_Data* strength, double now)
{
	const ModelMonsterInfo_Data* const row = ModelMonsterInfo_Manage::GetDataByID(monsterID);
	if(!row || !strength) return Log(Level::Error, "No Murk " + std::to_string(monsterID) + " for this fight");
	const std::array factors{1., strength->MonsterModulus, strength->EliteModulus, strength->BossModulus};
	// Types 1 to 3 pick their own factor, others get 1. Type 2 with an EliteModulus of 1.5 turns
	// an Attack of 40 into 60.
	const double factor = factors[row->monsterType > 0 && row->monsterType < 4 ? size_t(row->monsterType) : 0];
	info.modelPath = row->ModelName;
	info.modelHigh = row->ModelHigh;
	info.attack = ToInt64(factor * row->Attack);
	info.defense = ToInt64(factor * row->Defense);
	info.HP = info.maxHP = ToInt64(factor * row->HP);
	info.normalPlaySeep = float(row->NormalAttPlaySp);
	info.bigSkillPlaySeep = row->BigSkillAttPlaySp;
	info.normalAttSkillData = NormalAttack(MonsterNormalSkillInfo_Manage::GetDataByID(row->NormalAttSkill), *row);
	info.bigSkillData = BigSkill(MonsterBigSkillInfo_Manage::GetDataByID(row->BigSkillID));
	info.bigSkillTime = now;
}

}

void MonsterInfo::InitCheckPointMonster(int monsterID, int checkpointID, double now)
{
	Fill(*this, monsterID, CheckPointMonsterInfo_Manage::GetDataByID(checkpointID), now);
}

void MonsterInfo::InitExploreMonster(int monsterID, int checkpointID, double now)
{
	Fill(*this, monsterID, ExploreMonsterInfo_Manage::GetDataByID(checkpointID), now);
}

// --- What they do -----------------------------------------------------------------

// Nearby every frame counts; otherwise he looks around ten times a second.
void Animal::FightUpdate()
{
	constexpr double glance = 0.1, fearPause = 3;
	const double now = field->now;
	if(now < nextPass || !IsCanFightUpdate()) return;
	// Set before the returns below, so that each of them waits a glance; only isNear takes it
	// back.
	nextPass = now + glance;
	if(HasBuff(BuffType::Fear))
	{
		if(now > fearTime + fearPause) Fear();
		return;
	}
	const auto skill = info->GetCanUseSkillData(now);
	BaseAnimal* const target = GetHitAnimal(*skill);
	if(!target) return Idle(true);
	const float distance = glm::distance(position, target->position);
	// Near means less than one unit out of reach: with a reach of 5, a target at 5.9 is looked at
	// again in the next frame, one at 6.5 after 0.1 seconds.
	const bool isNear = distance - skill->dis < 1;
	if(isNear) nextPass = now;
	if(skill->dis > distance && !HasBuff(BuffType::coma)) return UseSkill(skill, *target);
	Move(target->position);
}

// The skill plays no part here; Hero overrides this for skills that are meant for his own side.
BaseAnimal* Animal::GetHitAnimal(const SkillData&) const
{
	return field->Nearest(field->Against(animalType), position);
}

void Animal::UseSkill(std::shared_ptr<const SkillData> skillData, BaseAnimal& attackTarget)
{
	constexpr int fan = 6, throughEverybody = 1000;
	// Only this type takes its number of shots from the skill; the others pass 0.
	const int shots = skillData->skillType == fan ? skillData->count : 0;
	const auto skill = SkillBase::CreateSkill({info, skillData, this, attackTarget, shots, throughEverybody}, *field);
	useSkill = skill;
	const bool hasEnded = skill->Run(SkillRunType::createSkill);
	info->UseSkill(*skillData, field->now);
	if(hasEnded) useSkill.reset();
}

void Animal::AttackComplete()
{
	// The copy keeps the skill alive after useSkill is reset, as its target is still needed below.
	const auto skill = useSkill;
	if(!skill || !skill->Run(SkillRunType::attackComplete)) return;
	useSkill.reset();
	if(HasBuff(BuffType::Fear) || HasBuff(BuffType::Ice)) return Idle(true);
	GoOnWith(skill->Target());
}

// A big skill that the player asks for breaks off the blow that is under way.
void Animal::AttackGap()
{
	if(!useSkill || !IsUseBigSkill()) return;
	// Read before the reset, which may destroy the skill.
	BaseAnimal* const target = useSkill->Target();
	useSkill.reset();
	GoOnWith(target);
}

void Animal::GoOnWith(BaseAnimal* target)
{
	// The skill is chosen anew, so a big skill asked for meanwhile gets its turn. The old target
	// is kept only if the new skill accepts it, both are alive and it is in reach; there is no
	// walking here.
	const auto skill = info->GetCanUseSkillData(field->now);
	const bool canStrike = target && !SkillBase::NeedFindTaget(*skill, *this, *target) && info->HP > 0 &&
	    target->info->HP > 0 && skill->dis > glm::distance(position, target->position) && !HasBuff(BuffType::coma);
	if(canStrike)
		UseSkill(skill, *target);
	else
		Idle(true);
}

// --- Heroes -----------------------------------------------------------------------

Hero::Hero(std::shared_ptr<HeroInfo> values) : Animal(AnimalType::hero, values), heroInfo(*values) {}

BaseAnimal* Hero::GetHitAnimal(const SkillData& skillData) const
{
	constexpr int friends = 2, himself = 3;
	if(skillData.hitTargetType == himself) return info->HP >= 1 ? const_cast<Hero*>(this) : nullptr;
	if(skillData.hitTargetType != friends) return Animal::GetHitAnimal(skillData);
	const auto missing = [](const BaseAnimal& one) { return one.info->maxHP - one.info->HP; };
	BaseAnimal* worst = nullptr;
	field->heroes.Each([&](BaseAnimal& one) {
		// An unhurt choice gives way to whoever comes later, and a hurt one only to somebody who
		// misses more. Missing 0, 30 and 10 picks the second hero; if nobody is hurt, the last
		// living one is taken, so the result is null only when all have fallen.
		if(one.info->HP >= 1 && (!worst || missing(*worst) == 0 || missing(one) > missing(*worst))) worst = &one;
	});
	return worst;
}

void Hero::UseSkill(std::shared_ptr<const SkillData> skillData, BaseAnimal& attackTarget)
{
	// Has to come before the call below, which moves skillData away.
	if(skillData == info->bigSkillData) ++bigSkills;
	Animal::UseSkill(std::move(skillData), attackTarget);
}

}
