#pragma once
#include "rules/fight/fight_field.h"
#include "rules/fight/fight_scene_data.h"
#include "rules/fight/stage_fighters.h"

namespace TessaryGame {

struct HeroData;
struct HeroSaveData;

enum class FightSceneStateType
{
	formation = 1, // heroes are chosen and take their places
	attack,
	end
};
enum class FightResult
{
	none,
	lost,
	won
};

// Where the fight scene lets them stand.
struct FightPlaces
{
	vector<vec3> heroInitPoint, monsterInitPoint;

	static FightPlaces Of(const Object& scene, int heroInitPointIndex);
};

// The heroes of a fight.
class FightHeroManager
{
public:
	explicit FightHeroManager(FightField& field) : field(field) {}
	Hero& CreateHero(const HeroData& heroData, int formationID, vec3 place);
	void RemoveHero(int heroID); // before the fight
	Hero* Find(int heroID) const;
	bool AllDead() const;
	void Cheer();

	template<class Do>
	void Each(Do&& action) const
	{
		field.heroes.Each([&](BaseAnimal& one) { action(static_cast<Hero&>(one)); });
	}

private:
	FightField& field;
};

// Its Murks. All are there from the start.
class FightMonsterManager
{
public:
	explicit FightMonsterManager(FightField& field) : field(field) {}
	void CreateMonster(const JumpFightSceneData& fight, const vector<vec3>& points, vec3 facing);
	bool AllDead() const;

private:
	template<class Row>
	void CreateGroups(const Row* row, const JumpFightSceneData& fight, const vector<vec3>& points, vec3 facing);
	FightField& field;
};

// A fight at a check point or with guards of the wasteland, from the line-up to its end. The fight scene shows it;
// tests run hundreds without one.
class StageFight
{
public:
	FightField field;
	FightHeroManager fightHeroManager{field};
	FightMonsterManager fightMonsterManager{field};
	const JumpFightSceneData data;
	const FightPlaces places;
	FightSceneStateType fightStateType = FightSceneStateType::formation;
	FightResult result = FightResult::none;
	bool isOnClickAgainOrNextHome = false; // the player leaves: nothing can be won or lost any more
	int formationType = 0; // how well the camps of the heroes go together, from 0 to 4

	StageFight(JumpFightSceneData data, FightPlaces places); // with its Murks
	void CreateHero(); // those of the player's formation
	void CreateHeroModel(const HeroData& heroData, int formationID);
	void RemoveHero(int heroID);
	array<int, 4> CountCamps() const; // heroes by camp, from 1
	void BeginGame();
	void Step(float dt);
	void KillAllMonster();

private:
	void CheckGameEnd();
	void End(FightResult how);
	void ComputeCamps();
	int fighters = 0; // that were there in the last frame
};

// The strength that heroes show when they fight together.
int64_t TeamPower(const vector<const HeroData*>& team);
// What the camps suggest, the five strongest, or those who are in their places already: whoever shows the most, those
// who strike nearest first.
vector<const HeroData*> StrongestTeam(const HeroSaveData& heroes);
// Bonus of a line-up, from the number of its heroes of each camp: 0 none, 4 the highest.
int CampTier(int camp1, int camp2, int camp3);
// The camp that has more heroes than both others, 0: none.
int GetMaxCamp(int camp1, int camp2, int camp3);

}
