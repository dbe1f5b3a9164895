/*
 * Plays the heroes' side of the game through the Hand: raising heroes, paying for research and
 * fighting stages. Each task opens its panels from the home page, works while CanPay or the game's
 * answer allows it, and closes them again. TrainHeroes, Study and FightStages therefore expect the
 * home page in front. Fight and FightStages share the count of defeats, which stops further fights
 * until NewVisit sets it back to 0.
 */
#include "tests/player/general.h"
#include "start/script.h"
#include <algorithm>

using namespace host;

namespace player {

namespace {

constexpr int enough = 1; // defeats in one visit

// The one that is lit on the road, of a common or a boss's stage.
const Object* NextStage()
{
	const Object* const road = FindShown("heckPointContent");
	const Object* next = nullptr;
	const auto look = [&](const Object& part) {
		if(part.name != "checkPointStateIcons") return;
		// Either of these two children showing means lit, so an icon needs at least four children.
		const bool isLit = part.Child(0)->IsShown() || part.Child(3)->IsShown();
		// The visit doesn't stop at a match: if several are lit and in reach, the last one visited
		// is taken.
		if(isLit && IsInReach(*part.Parent())) next = &part;
	};
	if(road) road->Visit(look, true);
	return next;
}

}

// --- Training -------------------------------------------------------------------------

// The card in front: a star when there are enough cards, else a few levels.
bool General::RaiseHero()
{
	constexpr int levels = 4;
	bool isRaised = false;
	if(game.Find("HeroCardInfo/upStartRed") && hand.Open("HeroCardInfo/openUpStartbtn", "UpStartBtn"))
	{
		if(CanPay("OpenUpStartInfo")) hand.Press("UpStartBtn");
		isRaised = true;
		game.Wait(1);
		hand.Press("CloseUpStartInfo");
	}
	for(int i = 0; i < levels && CanPay("HeroCardInfo/levelExp"); ++i)
	{
		const std::string before = WordsOf("HeroCardInfo/levelTxt");
		hand.Press("HeroCardInfo/UpdateLevelbtn");
		// The level text is the only sign of success. If it reads the same after the press, more
		// presses would change nothing.
		if(WordsOf("HeroCardInfo/levelTxt") == before) break; // as high as his stars let him
		isRaised = true;
	}
	return isRaised;
}

void General::TrainHeroes()
{
	// At most 16 * 6 = 96 cards are looked at. A round in which no card was raised ends the
	// training sooner.
	constexpr int heroes = 16, rounds = 6; // five fight, any of the others may soon be better
	if(!hand.Open("HomePagePanel/heroBtn", "HeroCardPanel")) return;
	game.Wait(.7f);
	if(hand.Open("HeroCardPanel/showHeroInfoBtn", "HeroCardInfo"))
	{
		game.Wait(.7f);
		for(int round = 0; round < rounds; ++round)
		{
			bool isRaised = false;
			for(int hero = 0; hero < heroes; ++hero) // after the last one comes the first
			{
				// RaiseHero stands on the left so that it is called for each card. The other way
				// round, the first success would skip the rest of the round.
				isRaised = RaiseHero() || isRaised;
				hand.Press("HeroCardInfo/pageDown");
			}
			if(!isRaised) break;
		}
		hand.Press("HeroCardInfo/m_closeBtn");
	}
	hand.Press("HeroCardPanel/m_closeBtn");
}

void General::Study()
{
	if(!hand.Open("HomePagePanel/scienceBtn", "SciencePanel")) return;
	game.Wait(.7f);
	// The list is taken once, before any subject is opened, and taps use the positions stored in
	// it. Each subject's panel has to be closed again for the next position to hold.
	for(const Thing& subject : Buttons())
	{
		if(!subject.name.ends_with("electedObj")) continue;
		game->Tap(subject.at);
		game.Wait(.7f);
		// Names that aren't there do no harm, as Press returns false for them. The price is read
		// anew before each try, since the press before may have spent something.
		for(const char* const begin : {"unlockScienceBtn", "upLevelScienceBtn", "upLevelGemBtn"})
			if(CanPay("upScienceItem")) hand.Press(begin);
		hand.Press("upScienceItem/closeBtn");
	}
	hand.Press("SciencePanel/closeBtn");
}

// --- Fights ---------------------------------------------------------------------------

bool General::Fight()
{
	constexpr float longest = 240;
	// After enough defeats the line-up is left without a fight. This returns false but adds no
	// defeat.
	if(losses >= enough && game.Find("FightTop/backbtn"))
	{
		hand.Press("FightTop/backbtn");
		game.WaitFor("HomePagePanel", 10);
		return false;
	}
	hand.Press("Formation/fastbtn");
	hand.Press("Formation/fightbtn");
	game.Wait(1);
	for(const char* const help : {"btnManual", "btnSpeed1"}) hand.Press(help); // skills by themselves, and quicker
	const auto isOver = [&] { return game.Find("FightWin") || game.Find("FightLose"); };
	game.WaitFor(isOver, longest);
	game.Wait(2);
	const bool isWon = game.Find("FightWin");
	// A fight that has shown neither end after 240 seconds counts as lost too.
	losses += !isWon;
	return isWon;
}

void General::FightStages(int most)
{
	if(losses >= enough || !hand.Open("HomePagePanel/mapBtn", "CheckPointUI")) return;
	game.Wait(.7f);
	if(hand.Open("openHangUPInfo", "hangUPInfo"))
	{
		for(const char* const take : {"getHangUPExp", "adGetHangUPExp"}) hand.Press(take);
		hand.Press("hangUPInfo/closeBtn");
	}
	for(int fights = 0; fights < most && losses < enough; ++fights)
	{
		// The stage is looked up anew each time round, because the map may have been closed and
		// opened again since the last fight.
		const Object* const next = NextStage();
		if(!next) break;
		game->Tap(MiddleOf(*next));
		if(!game.WaitFor("Formation/fightbtn", 10)) break;
		game.Wait(.7f);
		const bool isWon = Fight();
		// Adds one for each fight won here. Fights that others start through Fight don't change
		// it.
		stage += isWon;
		for(const char* const back : {"FightWin/backbtn", "FightLose/backbtn"}) hand.Press(back);
		if(!game.WaitFor("HomePagePanel/mapBtn", 15)) break;
		game.Wait(1);
		// The way back may end on the map or on the home page; only in the second case does the
		// map have to be opened again.
		if(!game.Find("CheckPointUI") && !hand.Open("HomePagePanel/mapBtn", "CheckPointUI")) break;
		game.Wait(.7f);
	}
	hand.Press("CheckPointUI/backBtn");
}

}
