#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct Talent_Data;
struct TalentUP_Data;

struct PlayerTalents
{
	int talentId = 0, talentLv = 1;

	int UpId() const { return talentId * 100 + talentLv; }
};

// A talent as a card offers it.
struct TalentCardInfo
{
	int ID = 0;
	int Lv = 1; // that it will have
	int Rare = 1;
	vector<int> Name, Introduction;
	string Icon;

	string Strength() const; // as the card tells it: shares as percentages
};

// The talents of one hunt: what is on offer, and what the hero has taken.
class GodGunsTalentManager
{
public:
	enum Talent
	{
		MoreAttack = 1001,
		MoreCrit,
		Faster,
		QuickerShots,
		WeaponLevels = 1007
	};
	enum Type
	{
		GivesSkill = 2,
		Revives
	};

	void InitTalentData(); // all that can still rise are on offer again
	bool HasOffers() const { return !talent_DatasList.empty(); }
	optional<TalentCardInfo> RandomTalent(); // takes it off the offer; none is left
	const Talent_Data* GetTalent(int id); // takes it, or its next level

	const vector<PlayerTalents>& Taken() const { return playerTalentList; }
	const PlayerTalents* Find(int id) const;
	double ValueOf(int id) const; // of its present level, 0: not taken
	bool IsTalentMaxLv(int id) const;

private:
	vector<const Talent_Data*> talent_DatasList;
	vector<PlayerTalents> playerTalentList;
};

}
