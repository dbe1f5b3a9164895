#pragma once
#include "rules/fight/fight_field.h"
#include "rules/godguns/guns_fighters.h"
#include "rules/godguns/meadow.h"
#include "rules/godguns/talents.h"

namespace TessaryGame {

enum class GodGunsSceneStateType
{
	hangup = 1, // the hunter keeps watch by himself, and nothing can harm him
	attack,
	end
};

// What lies on the meadow until the hunter comes by.
struct GodGunsExp
{
	int id = 0;
	vec3 place{0}; // where it comes to lie
	int exp = 0;
	bool isBig = false;
};

// What a hunt tells its scene.
struct HuntWatcher
{
	virtual ~HuntWatcher() = default;
	virtual void HasGained(int) {} // experience
	virtual void HasRisen() {} // a level
	virtual void MayChoose() {} // a talent, soon after that
	virtual void HasRevived() {}
	virtual void HasCome(const GodGunsMonster&) {}
	virtual void HasFallen(const GodGunsMonster&) {}
	virtual void WasDropped(const GodGunsExp&, vec3) {} // from there
	virtual void WasTaken(const GodGunsExp&) {}
	virtual void HasEnded(bool) {} // won?
};

// One stage of the Night Range, from the quiet watch over the hunt to its end. The scene shows it; tests run hundreds
// without one.
class GodGunsStage
{
public:
	FightField field;
	const int checkPointID;
	const GodGunsCheckPoint_Data& row;
	GodGunsMapManager meadow;
	GodGunsTalentManager talents;
	GodGunsSceneStateType state = GodGunsSceneStateType::hangup;
	GodGunsHero* hero = nullptr;
	HuntWatcher* watcher; // never none

	// Since the hunt began.
	int64_t Gold = 0, Score = 0;
	vector<RewardInfo> alsoWon; // beside these
	double clearTime = 0;

	explicit GodGunsStage(int checkPointID);
	void BeginGame();
	void Step(float dt);
	void EndGame(); // won while the hunter lives; pays
	void GetTalent(int id);

	// Waves. Each has its Murks, then its boss.
	int Wave() const { return wave; }
	int MurksUntil(int wave) const; // of all waves before that one
	int TotalMurks() const { return MurksUntil(int(row.SkillMonsterCount.size())); }
	float Progress() const; // of all waves
	const GodGunsMonster* Boss() const { return boss.Get(); }

	void HasFallen(const GodGunsMonster& murk); // for the fighters

private:
	void SendMurks();
	void CreateMonster();
	int NextMonster();
	void CheckEndGame();
	void AddDrop(int item, int64_t value);
	void AddExp(int exp);
	void OfferTalent(); // soon
	void DropExp(vec3 place);
	void TakeOrbs();
	void Pay();

	double gameStartTime = 0, nextSpawn = 0;
	int wave = 0, fallen = 0, lastOrb = 0;
	int choices = 0; // of talents that are due: one for each level
	Ref<GodGunsMonster> boss;
	vector<GodGunsExp> orbs;
};

}
