#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct ActiveHeroData;

// Buildings, tasks and panels name heroes by id. In an activity's chapter these are the activity's heroes, else those
// of the main game.
namespace GlobeFunction {

bool IsHaveHero(int heroID);
bool IsActiveAndMainExistHero(int heroID); // the same, but in activities every hero counts as present
int GetActiveAndMainHeroLevel(int heroID); // 0: not there
int GetActiveAndMainHeroFunctionType(int heroID); // what the hero does for a building
double GetActiveAndMainHeroFunctionAddition(int heroID);
string GetHeroName(int heroID);

OrderedMap<int, ActiveHeroData>& GetActiveHeroDic();
ActiveHeroData* GetActiveHeroData(int heroID); // none: the player does not have the hero
int GetActiveHeroExpItemID(int activeID);

}

}
