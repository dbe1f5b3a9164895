#pragma once
#include "engine/base.h"
#include "host/ui/picture.h"

// How heroes look and where the player reads about them. `type` is the name of a set of pictures without the hero's
// number.
namespace TessaryGame::GlobeFunction {

Picture GetHeroIcon(const string& type, int heroID);
Picture GetActiveHeroIcon(const string& type, int heroID);
Picture GetActiveAndMainHeroIcon(const string& type, int heroID); // whichever the current chapter knows

void OpenHeroUI(int heroID);
void OpenActiveHeroAndMainUI(int heroID);

}
