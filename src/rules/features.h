#pragma once

namespace TessaryGame {

// What a player comes to know one after the other. A row in features.cpp says when; whoever leads there asks here.
enum class Feature
{
	SupplyBoxes,
	HeroCards, // from a hero's building
	Heroes, // all of them, from everywhere
	Fights,
	Overtime,
	Strikes,
	SideModes,
	Archive,
	Looks, // of the Lampwagon
	Diary,
	Research
};
bool IsOpen(Feature feature);
bool IsInSight(Feature feature); // its chapter is here: a button shows, locked until the feature is open

}
