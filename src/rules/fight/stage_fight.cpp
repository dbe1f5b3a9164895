/*
 * Runs a fight from the line-up to its result, and rates teams of heroes outside of one. The
 * constructor places the Murks; heroes then come and go, and each change reckons the camp bonus
 * anew for those present. BeginGame starts the clocks, Step moves the field and looks for an end
 * when fighters have left it, and End settles the result. Both managers work on the one FightField
 * that StageFight owns. TeamPower uses the same CampTier as the fight, so the strength shown
 * includes the bonus.
 */
#include "rules/fight/stage_fight.h"
#include "config/stage_tables.h"
#include "host/basics/log.h"
#include "host/objects/object.h"
#include "rules/fight/skill_data.h"
#include "rules/heroes/hero_camp_power.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

// --- Places -----------------------------------------------------------------------

FightPlaces FightPlaces::Of(const Object& scene, int heroInitPointIndex)
{
	// A missing group gives an empty list; those who use the places check their index against its
	// size. The order of the children is the order of the slots.
	const auto placesBelow = [](const Object* group) {
		vector<vec3> places;
		if(group)
			for(const Object* const point : group->Children()) places.push_back(point->WorldPosition());
		return places;
	};
	const Object* const lineUps = scene.FindBelow("heroInitPointIndex");
	return {placesBelow(lineUps ? lineUps->Child(heroInitPointIndex) : nullptr),
	    placesBelow(scene.FindBelow("monsterInitPoint"))};
}

// --- Heroes -----------------------------------------------------------------------

Hero& FightHeroManager::CreateHero(const HeroData& heroData, int formationID, vec3 place)
{
	const auto info = std::make_shared<HeroInfo>();
	info->formationID = formationID;
	info->Init(heroData, field.now);
	// The cast holds because a Hero has just been handed over. FightHeroManager::Each casts as
	// well, so nothing but a Hero may stand among field.heroes.
	Hero& hero = static_cast<Hero&>(field.Add(std::make_unique<Hero>(info)));
	hero.position = place;
	return hero;
}

Hero* FightHeroManager::Find(int heroID) const
{
	Hero* found = nullptr;
	Each([&](Hero& hero) {
		if(hero.heroInfo.heroID == heroID) found = &hero;
	});
	return found;
}

void FightHeroManager::RemoveHero(int heroID)
{
	// An id that isn't on the field changes nothing.
	if(Hero* const hero = Find(heroID)) field.Remove(*hero);
}

namespace {

// Goes by HP, so a fighter who is still falling counts as dead. An empty side counts as dead too.
bool AreDead(const Fighters& side)
{
	bool areDead = true;
	side.Each([&](const BaseAnimal& one) { areDead = areDead && one.info->HP <= 0; });
	return areDead;
}

}

bool FightHeroManager::AllDead() const { return AreDead(field.heroes); }

void FightHeroManager::Cheer()
{
	Each([](Hero& hero) { hero.Cheer(); });
}

// --- Murks ------------------------------------------------------------------------

bool FightMonsterManager::AllDead() const { return AreDead(field.monsters); }

namespace {

// Large ones need more room than a grid gives them, and grids can meet.
void StepApart(const Fighters& side)
{
	// Pushing one pair apart can press it against a third, hence the rounds. They reduce overlaps,
	// but a tight crowd may keep some.
	constexpr int rounds = 20;
	constexpr float room = 0.9f; // of their widths
	const auto part = [](BaseAnimal& one, BaseAnimal& other) {
		const vec3 way = one.position - other.position;
		const float distance = glm::length(way), missing = room * (one.model.radius + other.model.radius) - distance;
		// A distance of 0 has no direction to step in and would divide by zero. This also skips a
		// fighter paired with himself.
		if(distance <= 0 || missing <= 0) return;
		// Both take half of what is missing. Two with a radius of 0.5 need 0.9; at a distance of
		// 0.5 they lack 0.4, so each moves 0.2.
		const vec3 step = way * (missing / 2 / distance);
		one.position += step;
		other.position -= step;
	};
	for(int round = 0; round < rounds; ++round)
		side.Each([&](BaseAnimal& one) { side.Each([&](BaseAnimal& other) { part(one, other); }); });
}

}

// Groups at the same point continue one grid.
template<class Row>
void FightMonsterManager::CreateGroups(
    const Row* row, const JumpFightSceneData& fight, const vector<vec3>& points, vec3 facing)
{
	constexpr float apart = 0.8f;
	constexpr int inRow = 3;
	if(!row) return;
	// Counts the Murks at each point across groups, so a second group goes on where the first
	// stopped instead of standing inside it.
	vector<int> placed(points.size());
	for(size_t group = 0; group < row->MonsterConfiguration.size(); ++group)
	{
		// The table counts points from 1. A 0 wraps around to a huge number and is caught by the
		// check below.
		const size_t point = size_t(row->MonsterLocation.at(group) - 1);
		if(point >= points.size())
		{
			Log(Level::Error, "Fight " + std::to_string(fight.checkPointID) + " needs a point that the scene lacks");
			continue;
		}
		for(int i = 0; i < row->MonsterCount.at(group); ++i)
		{
			// Place in the grid, three to a row: number 4 has column 1 and row 1, which is 0.8 to
			// the side and 0.8 back from the point.
			const int k = placed[point]++;
			const auto info = std::make_shared<MonsterInfo>();
			if(fight.fightSceneType == FightSceneType::wasteClean)
				info->InitExploreMonster(row->MonsterConfiguration[group], fight.checkPointID, field.now);
			else
				info->InitCheckPointMonster(row->MonsterConfiguration[group], fight.checkPointID, field.now);
			BaseAnimal& murk = field.Add(std::make_unique<Animal>(AnimalType::monster, info));
			murk.position = points[point] + vec3(float(k % inRow), 0, float(k / inRow)) * apart;
		}
	}
	// Waits until all groups stand, since grids of neighbouring points can overlap. Turning comes
	// last, because the direction to the point faced depends on where a Murk ends up.
	StepApart(field.monsters);
	field.monsters.Each([&](BaseAnimal& murk) { murk.LookAt(facing); });
}

void FightMonsterManager::CreateMonster(const JumpFightSceneData& fight, const vector<vec3>& points, vec3 facing)
{
	// Other types of scene get no Murks here.
	if(fight.fightSceneType == FightSceneType::wasteClean)
		CreateGroups(ExploreCheckPoint_Manage::GetDataByID(fight.checkPointID), fight, points, facing);
	if(fight.fightSceneType == FightSceneType::checkpoint)
		CreateGroups(CheckPoint_Manage::GetDataByID(fight.checkPointID), fight, points, facing);
}

// --- The fight --------------------------------------------------------------------

StageFight::StageFight(JumpFightSceneData fight, FightPlaces fightPlaces)
    : data(std::move(fight)),
      places(std::move(fightPlaces))
{
	constexpr float battlefield = 15;
	field.half = vec2(battlefield / 2);
	field.apart = 0.8f;
	// The Murks look at the first place for heroes, as no hero is there yet; without places they
	// look at the origin.
	const vec3 faced = places.heroInitPoint.empty() ? vec3(0) : places.heroInitPoint.front();
	fightMonsterManager.CreateMonster(data, places.monsterInitPoint, faced);
}

void StageFight::CreateHero()
{
	const HeroSaveData& heroes = PlayerDataManager::heroSaveData();
	// A slot whose hero is not in heroDic stays empty.
	for(const auto& [slot, id] : heroes.checkpointHero)
		if(const HeroData* const hero = heroes.heroDic.Find(id)) CreateHeroModel(*hero, slot);
}

void StageFight::CreateHeroModel(const HeroData& heroData, int formationID)
{
	// formationID counts from 0 and firstMonsterIndex from 1. A slot that the scene lacks adds
	// nobody, while a missing point to face merely leaves the hero unturned.
	const size_t slot = size_t(formationID), faced = size_t(data.firstMonsterIndex - 1);
	if(slot >= places.heroInitPoint.size()) return;
	Hero& hero = fightHeroManager.CreateHero(heroData, formationID, places.heroInitPoint[slot]);
	if(faced < places.monsterInitPoint.size()) hero.LookAt(places.monsterInitPoint[faced]);
	// One more hero can change the bonus of those who already stand there.
	ComputeCamps();
}

void StageFight::RemoveHero(int heroID)
{
	fightHeroManager.RemoveHero(heroID);
	ComputeCamps();
}

array<int, 4> StageFight::CountCamps() const
{
	array<int, 4> camps{};
	fightHeroManager.Each([&](const Hero& hero) {
		// Index 0 stays 0, and heroes whose camp is outside 1 to 3 are left out, so they don't
		// help towards a bonus.
		if(hero.info->camp > 0 && hero.info->camp < int(camps.size())) ++camps[size_t(hero.info->camp)];
	});
	return camps;
}

void StageFight::ComputeCamps()
{
	const auto camps = CountCamps();
	formationType = CampTier(camps[1], camps[2], camps[3]);
	fightHeroManager.Each([this](Hero& hero) { hero.heroInfo.ComputeProperty(formationType); });
}

void StageFight::BeginGame()
{
	fightStateType = FightSceneStateType::attack;
	field.isFighting = true;
	// The number that the first Step compares with. It has to be taken after the line-up is
	// complete.
	fighters = field.heroes.Count() + field.monsters.Count();
	// Waits for big skills count from here, not from when the fighters were created, so time spent
	// on the line-up gives no advantage.
	for(const Fighters* const side : {&field.heroes, &field.monsters})
		side->Each([this](BaseAnimal& one) { one.info->bigSkillTime = field.now; });
	// The tutorial shows a big skill, and Pell boasts of his: it is ready while there is still somebody to set on fire.
	constexpr int pell = 1003;
	constexpr double soon = 4;
	// Shifts the start of his wait so that it ends 4 seconds into the fight: with a cdTime of 10,
	// bigSkillTime moves 6 seconds back.
	if(Hero* const hero = data.haveGuide ? fightHeroManager.Find(pell) : nullptr)
		hero->heroInfo.bigSkillTime += soon - hero->heroInfo.bigSkillData->cdTime;
}

void StageFight::Step(float dt)
{
	field.Step(dt);
	const int left = field.heroes.Count() + field.monsters.Count();
	// The exchange stores the new number and yields the old one, so the end is looked for just in
	// frames in which fighters have left the field.
	if(left < std::exchange(fighters, left)) CheckGameEnd();
}

void StageFight::KillAllMonster()
{
	field.monsters.Each([](BaseAnimal& one) { one.info->HP = 0; });
	// Ends the fight at once, without waiting for the Murks to leave the field as CheckGameEnd
	// does.
	End(FightResult::won);
}

// Not before the last of them has gone down: two may fall almost together.
void StageFight::CheckGameEnd()
{
	// The heroes are asked first, so if both sides are dead the fight is lost.
	const bool isLost = fightHeroManager.AllDead();
	if(!isLost && !fightMonsterManager.AllDead()) return;
	const Fighters& beaten = isLost ? field.heroes : field.monsters;
	// While the beaten are still on the field nothing is settled. When the last one leaves, the
	// number of fighters drops and Step asks again.
	if(beaten.Count() == 0) End(isLost ? FightResult::lost : FightResult::won);
}

void StageFight::End(FightResult how)
{
	// Leaving the attack state makes the first result final. Nothing is settled before BeginGame
	// or once the player is leaving, either.
	if(fightStateType != FightSceneStateType::attack || isOnClickAgainOrNextHome) return;
	result = how;
	fightStateType = FightSceneStateType::end;
	field.isFighting = false;
	if(result == FightResult::won) fightHeroManager.Cheer();
}

// --- Camps ------------------------------------------------------------------------

int64_t TeamPower(const vector<const HeroData*>& team)
{
	// Works on fresh HeroInfo objects, so asking for a strength changes no hero.
	vector<HeroInfo> fighters(team.size());
	array<int, 4> camps{};
	for(size_t i = 0; i < team.size(); ++i)
	{
		fighters[i].Init(*team[i], 0);
		++camps[size_t(fighters[i].camp)];
	}
	int64_t power = 0;
	// A second pass, because the bonus depends on the camps of the whole team. An empty team has a
	// power of 0.
	for(HeroInfo& fighter : fighters)
	{
		fighter.ComputeProperty(CampTier(camps[1], camps[2], camps[3]));
		power += fighter.GetPower();
	}
	return power;
}

vector<const HeroData*> StrongestTeam(const HeroSaveData& heroes)
{
	constexpr size_t most = 5;
	vector<const HeroData*> strongest, present;
	for(const auto& [id, hero] : heroes.heroDic) strongest.push_back(&hero);
	// Stable, so heroes of equal power keep the order of heroDic and the choice doesn't vary
	// between calls.
	std::ranges::stable_sort(strongest, std::greater(), &HeroData::GetPower);
	// The smaller of the two, since resizing a shorter list to five would fill it up with null
	// pointers.
	strongest.resize(std::min(strongest.size(), most));
	for(const auto& [place, id] : heroes.checkpointHero)
		if(const HeroData* const hero = heroes.heroDic.Find(id)) present.push_back(hero);
	// Compares whole teams by TeamPower, so five weaker heroes with a camp bonus can beat the five
	// strongest. Of equal teams the first listed wins, which favours the suggestion.
	vector<const HeroData*> team =
	    std::ranges::max({HeroCampPower::Suggest(heroes), strongest, present}, {}, TeamPower);
	std::ranges::stable_sort(team, [](const HeroData* a, const HeroData* b) { return a->SkillDicSort(*b); });
	return team;
}

// Sorted first, so it doesn't matter which camp is the large one. Five of a camp give 4, four give
// 3, three and two give 2, three and one give 1, and two, two and one give 0.
int CampTier(int camp1, int camp2, int camp3)
{
	array counts{camp1, camp2, camp3};
	std::ranges::sort(counts, std::greater());
	if(counts[0] >= 5) return 4;
	if(counts[0] == 4) return 3;
	if(counts[0] <= 2) return 0;
	return counts[1] >= 2 ? 2 : 1;
}

// A tie for the lead gives 0: camps of 1, 3 and 1 yield 2, but 2, 2 and 1 yield 0.
int GetMaxCamp(int camp1, int camp2, int camp3)
{
	if(camp1 > camp2 && camp1 > camp3) return 1;
	if(camp2 > camp1 && camp2 > camp3) return 2;
	return camp3 > camp1 && camp3 > camp2 ? 3 : 0;
}

}
