#pragma once
#include "rules/heroes/hero_data.h"

namespace TessaryGame {

struct HeroSaveData;

// A group of heroes who might fight together. Two to five of one camp are stronger than each by himself, so the
// suggested formation is built from such groups.
struct HeroCampPower
{
	using Power = __int128; // more than five heroes can reach

	vector<const HeroData*> hero;
	Power power = 0;
	int camp = 0; // from which the group began
	int index = 0;

	void AddHero(const vector<HeroCampPower>& heroCampPowerArr); // takes in all groups that fit beside this one
	bool IsOwnerHero(const vector<const HeroData*>& addhero) const; // some of them are here already

	// The strongest five of the player's heroes, in the order of their places.
	static vector<const HeroData*> Suggest(const HeroSaveData& heroes);
};

}
