#pragma once

namespace TessaryGame {

// What a player comes to know one after the other. A row in features.cpp says when; whoever leads there asks here.
enum class Feature
{
	SupplyBoxes,
	Whistles,
	ManagerCard, // offered where it helps
	Films, // for glints, from the home page
	HeroCards, // from a hero's building
	Heroes, // all of them, from everywhere
	Fights,
	Trials, // of heroes
	Overtime,
	Strikes,
	SideModes,
	Archive,
	Looks, // of the Lampwagon
	Diary,
	Research
};
constexpr int TrialsFrom = 30; // work level of the oil press

bool IsOpen(Feature feature);
bool IsInSight(Feature feature); // its chapter is here: a button shows, locked until the feature is open

}
