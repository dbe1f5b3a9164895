/*
 * Holds the values and behaviour of the hunter and the Murks of the range. The hunter's values are
 * rebuilt from the saved weapon and the stage's talents; HeroControl moves him, while FightUpdate
 * chooses skill and target at the pace of his shots. Murks fight as Animal does, but look out for
 * the hunter, go home or hurry after him. Both report to the stage: a fallen Murk through
 * HasFallen, a hunter without revivals through EndGame.
 */
#include "rules/godguns/guns_fighters.h"
#include "config/godguns_const.h"
#include "config/godguns_hero_tables.h"
#include "config/godguns_stage_tables.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "rules/fight/skill_base.h"
#include "rules/godguns/guns_stage.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

// --- The hunter's values --------------------------------------------------------------

namespace {

// HealsHimself follows on as 10009. Both are compared with skillID, so they have to agree with the
// ids of the skill table.
enum Skill
{
	Lasers = 10008, // burn for a while before they cool down
	HealsHimself // by a share of his health
};

bool IsForHimself(const SkillData& skill)
{
	constexpr int friends = 2;
	return skill.hitTargetType == friends;
}

// A skill for himself reaches at any distance, even when there is no Murk at all.
bool Reaches(const SkillData& skill, float distance) { return IsForHimself(skill) || distance <= skill.dis; }

}

GodGunsHeroInfo::GodGunsHeroInfo(GodGunsStage& stage) : stage(stage)
{
	modelPath = "gghero";
	modelHigh = 287; // his experience, above his health
	// Has to come before FullHP, which copies the maxHP set here.
	RefreshInfo();
	FullHP();
}

void GodGunsHeroInfo::RefreshInfo()
{
	using Talents = GodGunsTalentManager;
	constexpr float walk = 4;
	const GodGunsSaveData& save = PlayerDataManager::godGunsSaveData();
	const GodGunsTalentManager& talents = stage.talents;
	// Talents add to the saved level without changing it: level 3 with two levels from talents
	// reads the data of level 5.
	weapon = GodGunsSaveData::GetWeaponLevelData(
	    save.useWeaponsID, save.GetWeaponLevelById(save.useWeaponsID) + int(talents.ValueOf(Talents::WeaponLevels)));
	const auto shot = std::make_shared<SkillData>();
	if(const GodGunsSkill_Data* const row = GodGunsSkill_Manage::GetDataByID(weapon.SkillID))
		shot->InitGodGunsSkillData(*row);
	normalAttSkillData = shot;
	maxHP = weapon.HP;
	defense = weapon.Defense;
	critValue = weapon.CritValue;
	// Bonuses apply to the weapon's own values, so calling this again doesn't pile them up. A
	// talent value of 0.2 turns an attack of 100 into 120, and below it a pause of 0.5 seconds
	// into 0.4.
	attack = ToInt64((1 + talents.ValueOf(Talents::MoreAttack)) * double(weapon.Attack));
	critRate = float((1 + talents.ValueOf(Talents::MoreCrit)) * weapon.CritRate);
	moveSpeed = walk * float(1 + talents.ValueOf(Talents::Faster));
	shotPause = float(1 - talents.ValueOf(Talents::QuickerShots)) * weapon.AttackSpeed;
}

bool GodGunsHeroInfo::AddExp(int addExp)
{
	const GodGunsHeroExp_Data* const row = GodGunsHeroExp_Manage::GetDataByID(level);
	if(level >= AppConst::GodGunsHeroMaxLevel || !row) return false;
	exp += addExp;
	// One call gives one level at most, and what is left over is dropped: with 90 of 100, a gain
	// of 30 leads to the next level with 0.
	if(exp < row->Exp) return false;
	++level;
	exp = 0;
	return true;
}

float GodGunsHeroInfo::ExpShare() const
{
	const GodGunsHeroExp_Data* const row = GodGunsHeroExp_Manage::GetDataByID(level);
	return row && row->Exp > 0 ? float(exp) / float(row->Exp) : 0;
}

HitInfo GodGunsHeroInfo::HitPlayer(const SkillSendData& skill) const
{
	// The heal is a share of maxHP: 0.2 of 500 gives 100.
	if(skill.skillData->skillID != HealsHimself) return BaseAnimalInfo::HitPlayer(skill);
	return {.num = ToInt64(skill.skillData->skillAddHit * float(maxHP))};
}

void GodGunsHeroInfo::Hit(int64_t hitHP)
{
	// The test sits here rather than with the callers, so that all damage through Hit obeys it.
	const bool isSafe = stage.state == GodGunsSceneStateType::hangup || stage.hero->HasBuff(BuffType::unmatched);
	if(!isSafe) BaseAnimalInfo::Hit(hitHP);
}

// --- His skills -----------------------------------------------------------------------

void GodGunsHeroInfo::AddBigSkill(int talentUpId)
{
	const TalentUP_Data* const talent = TalentUP_Manage::GetDataByID(talentUpId);
	if(!talent || talent->Value.size() < 3) return;
	const GodGunsSkill_Data* const row = GodGunsSkill_Manage::GetDataByID(int(talent->Value[1]));
	if(!row) return;
	const auto skill = std::make_shared<SkillData>();
	skill->InitGodGunsSkillData(*row, float(talent->Value[0]), int(talent->Value[2]));
	// Replaces the whole entry, lastUse included, which is why a skill that rises a level needn't
	// cool down first.
	bigSkills[row->ID] = {skill};
}

std::shared_ptr<const SkillData> GodGunsHeroInfo::SkillFor(float distance, double now) const
{
	// Order decides, not strength. With a cdTime of 8, a skill last used at 20 is ready once the
	// clock has passed 28.
	for(const auto& [id, granted] : bigSkills)
		if(Reaches(*granted.skill, distance) && granted.skill->cdTime + granted.lastUse < now) return granted.skill;
	// May be out of reach as well; FightUpdate tests that again.
	return normalAttSkillData;
}

bool GodGunsHeroInfo::GoesOn(const SkillData& skill, double now)
{
	constexpr double burns = 2;
	if(skill.skillID != Lasers) return false;
	// Zero stands for no beam. One that starts at 10 still burns at 11.5; the first use at 12 or
	// later ends it, hides the effects and lets the cooling begin.
	if(lasersTime == 0) lasersTime = now;
	if(now - lasersTime < burns) return true;
	lasersTime = 0;
	stage.hero->RemoveAttackEffect();
	return false;
}

void GodGunsHeroInfo::UseSkill(const SkillData& skill, double now)
{
	// While the beam burns, lastUse stays old, so SkillFor goes on offering the same skill with
	// each shot.
	if(GoesOn(skill, now)) return;
	if(Granted* const granted = bigSkills.Find(skill.skillID)) granted->lastUse = now;
}

// --- The hunter -----------------------------------------------------------------------

GodGunsHero::GodGunsHero(std::shared_ptr<GodGunsHeroInfo> values, GodGunsStage& stage)
    : BaseAnimal(AnimalType::hero, values),
      heroInfo(*values),
      stage(stage)
{
}

void GodGunsHero::HeroControl(vec2 push, float dt)
{
	if(IsDead()) return;
	if(!attackTarget) RemoveAttackEffect();
	// Outside the attack state the stick counts as released, so he stands still.
	const float strength = stage.state == GodGunsSceneStateType::attack ? glm::length(push) : 0;
	// Also keeps the division below away from zero.
	if(strength < 1e-5f)
	{
		if(attackTarget) return SetSkin(AnimalActionStateType::normalAttack);
		return Idle(true);
	}
	// Only the direction counts, not how far the stick is pushed: (0.3, 0.4) has a strength of 0.5
	// and becomes (0.6, 0, 0.8), at full speed.
	const vec3 way = vec3(push.x, 0, push.y) / strength;
	position += way * heroInfo.moveSpeed * dt;
	if(attackTarget) return SetSkin(AnimalActionStateType::moveAttack); // his eyes stay on it
	animalStateType = AnimalStateType::move;
	SetSkin(AnimalActionStateType::move);
	UpdateRoleToward(way);
}

void GodGunsHero::RefreshWeapon(bool isFullHP)
{
	RemoveAttackEffect();
	// Taken before RefreshInfo replaces maxHP. With 50 of 200, a weapon that gives 400 leaves him
	// 100; if the share rounds to 0, a living hunter keeps 1.
	const double share = double(heroInfo.HP) / double(heroInfo.maxHP);
	heroInfo.RefreshInfo();
	if(stage.state == GodGunsSceneStateType::attack) // no weapon heals, and none kills
		heroInfo.HP = std::max<int64_t>(std::llround(share * double(heroInfo.maxHP)), heroInfo.HP > 0);
	else if(isFullHP)
		heroInfo.FullHP();
}

void GodGunsHero::RemoveAttackEffect()
{
	// Effects are only hidden and stay in the map; empty entries are skipped.
	for(auto& [id, effect] : effectDic)
		if(effect) effect->isShown = false;
}

void GodGunsHero::FightUpdate()
{
	constexpr float seen = 10;
	if(field->now < nextShot) return;
	// Paces the choice of target too: attackTarget and farTarget stay as they are until the next
	// shot is due.
	nextShot = field->now + heroInfo.shotPause;
	BaseAnimal* const next = field->Nearest(field->monsters, position);
	// Without a Murk the distance is as large as can be, so only a skill for himself can still
	// reach.
	const float distance = next ? glm::distance(position, next->position) : std::numeric_limits<float>::max();
	farTarget = next && distance > seen ? optional(next->position) : std::nullopt;
	const auto skill = heroInfo.SkillFor(distance, field->now);
	// The chosen skill may be the weapon's with the Murk still too far away; then there is no
	// target and no shot.
	attackTarget = IsForHimself(*skill) ? this : Reaches(*skill, distance) ? next : nullptr;
	if(attackTarget) Shoot(skill, *attackTarget);
}

void GodGunsHero::Shoot(std::shared_ptr<const SkillData> skillData, BaseAnimal& target)
{
	enum
	{
		Shots = 1,
		Pierces
	};
	constexpr int ofWeapon = 1;
	if(&target != this) LookAt(target.position);
	if(Action() != AnimalActionStateType::moveAttack) SetSkin(AnimalActionStateType::normalAttack);
	SkillSendData send{info, skillData, this, target};
	// Weapon shots take their numbers from two parallel lists, read up to the end of the shorter
	// one: types {1, 2} with values {3, 2} give 3 shots that hit 2 each. Other skills bring their
	// own count.
	if(skillData->createSkillType != ofWeapon)
		send.count = skillData->count;
	else
		for(size_t i = 0; i < std::min(heroInfo.weapon.SkillType.size(), heroInfo.weapon.SkillVaule.size()); ++i)
		{
			const int kind = heroInfo.weapon.SkillType[i], value = heroInfo.weapon.SkillVaule[i];
			if(kind == Shots) send.count = value;
			if(kind == Pierces) send.bulletHitCount = value;
		}
	// Unlike Animal, he doesn't keep the skill in useSkill; it runs its attack at once, so moving
	// doesn't break it off.
	SkillBase::CreateSkill(std::move(send), *field)->Run(SkillRunType::attackPlay);
	info->UseSkill(*skillData, field->now);
}

void GodGunsHero::DeadComplete()
{
	if(heroInfo.reviveCount > 0) return Revive();
	stage.EndGame();
}

void GodGunsHero::Revive()
{
	constexpr int safety = 100001;
	--heroInfo.reviveCount;
	// Health and state are restored before Idle and the buff, which are meant for a living
	// fighter. Without a buff row he revives all the same.
	heroInfo.FullHP();
	animalStateType = AnimalStateType::none;
	Idle(true);
	if(const GodGunsHeroBuff_Data* const row = GodGunsHeroBuff_Manage::GetDataByID(safety))
	{
		BuffData buff;
		buff.InitHeroBuff(*row, 1);
		SkillBase::CreateBuff(buff, *this);
	}
	stage.watcher->HasRevived();
}

// --- Murks ----------------------------------------------------------------------------

namespace {

// A wave past the end of the list leaves values unchanged, as its factor is 1.
double Entry(const vector<double>& waves, int wave) { return size_t(wave) < waves.size() ? waves[size_t(wave)] : 1; }

// With a model row it builds a normal attack, without one a big skill; the choice falls at compile
// time. A missing row still gives a skill object, not null.
template<class Row, class... Model>
std::shared_ptr<const SkillData> SkillOf(const Row* row, const Model&... model)
{
	const auto skill = std::make_shared<SkillData>();
	if constexpr(sizeof...(Model) > 0)
	{
		if(row) skill->InitNormalAttData(*row, model...);
	}
	else if(row)
		skill->InitBigSkillData(*row);
	return skill;
}

}

void GodGunsMonsterInfo::Init(int monsterID, const GodGunsStage& stage)
{
	const GodGunsModelMonsterInfo_Data* const row = GodGunsModelMonsterInfo_Manage::GetDataByID(monsterID);
	if(!row) return Log(Level::Error, "No Murk " + std::to_string(monsterID) + " for the range");
	const GodGunsCheckPoint_Data& place = stage.row;
	const int wave = stage.Wave();
	const std::array factors{
	    1., Entry(place.MonsterModulus, wave), Entry(place.EliteModulus, wave), Entry(place.BossModulus, wave)};
	constexpr std::array eachStage{
	    0., AppConst::GodGunsMonsterModulus, AppConst::GodGunsEliteModulus, AppConst::GodGunsBossModulus};
	const size_t type = row->monsterType >= Normal && row->monsterType <= Boss ? size_t(row->monsterType) : 0;
	const auto value = [&](int base) {
		// Past the table each stage adds a flat amount, the same for attack, defense and health.
		// Three stages beyond at 20 each, with a factor of 1.5 and a base of 100, give 60 + 150 =
		// 210. An unknown type gets its base only.
		return ToInt64(StagesBeyondTable(stage.checkPointID) * eachStage[type] + factors[type] * base);
	};
	monsterType = row->monsterType;
	Name = row->Name;
	modelPath = row->ModelName;
	modelHigh = row->ModelHigh;
	attack = value(row->Attack);
	defense = value(row->Defense);
	HP = maxHP = value(row->HP);
	normalPlaySeep = float(row->NormalAttPlaySp);
	bigSkillPlaySeep = row->BigSkillAttPlaySp;
	addExp = row->AddExp;
	goldDrop = ToInt(place.GoldDrop * row->GoldDrop);
	scoreDrop = ToInt(place.ScoreDrop * row->ScoreDrop);
	normalAttSkillData = SkillOf(GodGunsMonsterNormalSkillInfo_Manage::GetDataByID(row->NormalAttSkill), *row);
	bigSkillData = SkillOf(GodGunsMonsterBigSkillInfo_Manage::GetDataByID(row->BigSkillID));
	bigSkillTime = stage.field.now;
}

HitInfo GodGunsMonsterInfo::HitPlayer(const SkillSendData& skill) const
{
	constexpr int critical = 2;
	const BaseAnimalInfo& hunter = *skill.sendInfo;
	// Runs on the Murk that is hit, so defense is its own and the attack is the sender's. With 1.5
	// times 100 against a defense of 30 the hit is 120, and a critValue of 0.5 makes it 180. The
	// minimum of 1 comes last, so strong armour can't turn a hit into healing.
	HitInfo hit{.num = ToInt64(skill.skillData->skillAddHit * float(hunter.attack)) - defense};
	if(hunter.critRate > Random::Float(0, 1))
		hit = {.type = critical, .num = ToInt64(float(hit.num) * (1 + hunter.critValue))};
	hit.num = std::max<int64_t>(hit.num, 1);
	return hit;
}

GodGunsMonster::GodGunsMonster(std::shared_ptr<GodGunsMonsterInfo> values, GodGunsStage& stage)
    : Animal(AnimalType::monster, values),
      monsterInfo(*values),
      stage(stage),
      lastSight(stage.field.now)
{
}

// Those whom the hunter has left far behind go home; bosses don't.
void GodGunsMonster::FightUpdate()
{
	constexpr float seen = 10, lost = 45;
	if(field->now >= nextLook)
	{
		nextLook = field->now + 1;
		const float distance = glm::distance(position, stage.hero->position);
		// Returns at once, so that a Murk sent home doesn't go on fighting in this frame. Between
		// the two distances it stays, but lastSight grows old.
		if(distance >= lost && monsterInfo.monsterType != GodGunsMonsterInfo::Boss) return DespawnAnimal();
		if(distance <= seen) lastSight = field->now;
	}
	Animal::FightUpdate();
}

// Nobody flees from a boss for good: out of sight it walks faster and faster, until it has caught up.
float GodGunsMonster::WalkSpeed() const
{
	constexpr float patience = 4,
	                lead = 1.25f; // seconds until it is twice as fast, and how much faster than he at most
	const float usual = Animal::WalkSpeed();
	if(monsterInfo.monsterType != GodGunsMonsterInfo::Boss) return usual;
	// With a usual speed of 3, four seconds out of sight make it 6; a hunter who walks at 4 limits
	// that to 5. The limit never slows a boss below its usual speed.
	const float hurried = usual * (1 + float(field->now - lastSight) / patience);
	return std::max(usual, std::min(hurried, stage.hero->heroInfo.moveSpeed * lead));
}

void GodGunsMonster::Dead()
{
	// A second call does nothing, so each Murk is counted once. Animal::Dead comes before the
	// report, because a boss's fall can end the game, and EndGame calls Dead on the Murks again.
	if(IsDead()) return;
	Animal::Dead();
	stage.HasFallen(*this);
}

}
