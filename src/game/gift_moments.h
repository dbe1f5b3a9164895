#pragma once

// One table, in gift_moments.cpp, says when each gift pack is offered. Whoever is at such a moment only says so.
namespace TessaryGame {

enum class Moment
{
	ChapterBegins,
	GuidesEnd, // the opening of a chapter is over
	BuildingBegins, // about a building, as are the next ones
	BuildingRises,
	BuildingOpens, // its panel
	BuildingCloses,
	WagonCloses,
	MaterialsShort,
	RelicOpens,
	HeroesOpen, // the player may look after heroes from now on
	HeroOpens, // about a hero: his card
	HeroRises,
	HeroCloses,
	StarsShort,
	ResearchOpens,
	TicketsShort,
	CourageShort, // in an event
	SkillCardsShort,
	RangeOpens,
	FirstSpin,
	PackCloses // about a gift pack
};

namespace Offers {

bool Notice(Moment moment, int about = 0); // whether a pack shows itself at once
void ShowDue(); // the first of the others, as soon as nothing else is open
void HoldBack(); // for the rest of this visit nothing is offered unasked
bool AreHeldBack();

}

}
