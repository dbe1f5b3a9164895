#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/ordered_map.h"
#include "rules/heroes/hero_data.h"

namespace TessaryGame {

// The heroes that the player owns, the five places of the formation, and how he or she likes to fight.
struct HeroSaveData : DataBase
{
	OrderedMap<int, HeroData> heroDic; // by id; whoever is here is owned
	OrderedMap<int, int> checkpointHero; // hero in each place from 0 to 4; 0: empty
	int attackSpeed = 1; // 1, 2 or 4
	int attackOperation = 1; // great skills: 1 by hand, 2 as soon as they are ready
	int clickSpeed2 = 0, clickSpeed4 = 0; // 1 once the player has chosen that speed

	void Init() override;

	// Gives this many copies of a hero. The first one becomes the hero, all others his or her cards.
	void GainHero(int heroID, bool isShow, int addNum);
	void HeroLevelUp(int heroID); // both for heroes that the player owns
	void HeroStartUp(int heroID);
	bool IsExistNewHero() const;
	vector<int> GetHeroByQuality(int quality) const; // all that the furthest chapter knows, owned or not
	bool IsBuySpeed4() const;

	int UpFormationHero(int heroID); // the place, the first that was empty; -1: none was
	void DownFormationHero(int heroID);
	void DownFormationAllHero();
	void ChangeCheckpointFormation(int formationID, int toFormationID); // the two change places
	bool IsFormationHero(int heroID) const;
	int GetFormationHeroCount() const;

	void Fields(FieldList&);
};

}
