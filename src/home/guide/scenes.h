#pragma once
#include "home/guide/guide_stage.h"

namespace TessaryGame::Scenes {

// Chapter 1.
Routine ShowRadarCar(GuidePanel&); // the Lampwagon flees over the bridge
Routine BombedBridge(GuidePanel&);
Routine RadarCarRunIn(GuidePanel&);
Routine MeetSurvivor(GuidePanel&);
Routine LookOverRuins(GuidePanel&);
Routine ShowWholeCamp(GuidePanel&);

// Guides that the state of the camp starts.
Routine survivorHead(GuidePanel&); // a call for help in the haze
Routine DriverNotices(GuidePanel&);
Routine PlayStep1007(GuidePanel&); // one woman against two Murks
Routine SurvivorSOS(GuidePanel&);
Routine TwinsMoveIn(GuidePanel&);
Routine StageHarbourFight(GuidePanel&);
Routine Chapter3Mist1Play(GuidePanel&);
Routine MurksAtWork(GuidePanel&); // in the City of Lanterns, as long as the guide speaks of them

// Openings of later chapters and of activities.
Routine Chapter2PlayStep1_1(GuidePanel&);
Routine ShowHero(GuidePanel&);
Routine LineUp(GuidePanel&); // chapters 3 to 5
Routine Chapter5PlayStep1_2(GuidePanel&);
Routine StopWork(GuidePanel&);
Routine ShowActivityHero(GuidePanel&);
Routine WaitCarGoShop(GuidePanel&);

// What the camp goes back to when a chapter's own line of guides is through.
void EndChain(int chapter);

}
