#include "tests/player/general.h"
#include "start/script.h"
#include <algorithm>

using namespace host;

namespace player {

namespace {

constexpr int enough = 2; // defeats in one visit

bool CanPayFor(const char* part)
{
	const std::vector<Price> prices = PricesOf(part);
	return !prices.empty() && std::ranges::all_of(prices, &Price::CanPay);
}

// The one that is lit on the road, of a common or a boss's stage.
const Object* NextStage()
{
	const Object* const road = FindShown("heckPointContent");
	const Object* next = nullptr;
	const auto look = [&](const Object& part) {
		if(part.name != "checkPointStateIcons") return;
		const bool isLit = part.Child(0)->IsShown() || part.Child(3)->IsShown();
		if(isLit && IsInReach(*part.Parent())) next = &part;
	};
	if(road) road->Visit(look, true);
	return next;
}

}

bool General::Open(const char* button, const char* panel)
{
	if(!game.Find(button)) return false;
	game.Tap(button);
	return game.WaitFor(panel, 2);
}

void General::Close(const char* button)
{
	if(game.Find(button)) game.Tap(button);
	game.Wait(.7f);
}

// --- Training -------------------------------------------------------------------------

// The card in front: a star when there are enough cards, else a few levels.
bool General::RaiseHero()
{
	constexpr int levels = 4;
	bool isRaised = false;
	if(game.Find("HeroCardInfo/upStartRed") && Open("HeroCardInfo/openUpStartbtn", "UpStartBtn"))
	{
		if(CanPayFor("OpenUpStartInfo")) game.Tap("UpStartBtn");
		isRaised = true;
		game.Wait(1);
		if(game.Find("CloseUpStartInfo")) Close("CloseUpStartInfo");
	}
	for(int i = 0; i < levels && CanPayFor("HeroCardInfo/levelExp"); ++i)
	{
		const std::string before = WordsOf("HeroCardInfo/levelTxt");
		Close("HeroCardInfo/UpdateLevelbtn");
		if(WordsOf("HeroCardInfo/levelTxt") == before) break; // as high as his stars let him
		isRaised = true;
	}
	return isRaised;
}

void General::TrainHeroes()
{
	constexpr int fighters = 9, rounds = 6; // five fight, the next ones may soon be better
	if(!Open("HomePagePanel/heroBtn", "HeroCardPanel")) return;
	game.Wait(.7f);
	if(Open("HeroCardPanel/showHeroInfoBtn", "HeroCardInfo"))
	{
		game.Wait(.7f);
		for(int round = 0; round < rounds; ++round)
		{
			bool isRaised = false;
			for(int hero = 0; hero < fighters; ++hero)
			{
				isRaised = RaiseHero() || isRaised;
				Close("HeroCardInfo/pageDown");
			}
			for(int hero = 0; hero < fighters; ++hero) Close("HeroCardInfo/pageUP");
			if(!isRaised) break;
		}
		Close("HeroCardInfo/m_closeBtn");
	}
	Close("HeroCardPanel/m_closeBtn");
}

void General::Study()
{
	if(!Open("HomePagePanel/scienceBtn", "SciencePanel")) return;
	game.Wait(.7f);
	for(const Thing& subject : Buttons())
	{
		if(!subject.name.ends_with("electedObj")) continue;
		game->Tap(subject.at);
		game.Wait(.7f);
		for(const char* const begin : {"unlockScienceBtn", "upLevelScienceBtn"})
			if(CanPayFor("UpScienceItem")) Close(begin);
		if(game.Find("UpScienceItem")) Close("UpScienceItem/closeBtn");
	}
	Close("SciencePanel/closeBtn");
}

// --- Fights ---------------------------------------------------------------------------

bool General::Fight()
{
	constexpr float longest = 240;
	if(losses >= enough && game.Find("FightTop/backbtn"))
	{
		Close("FightTop/backbtn");
		game.WaitFor("HomePagePanel", 10);
		return false;
	}
	Close("Formation/fastbtn");
	Close("Formation/fightbtn");
	game.Wait(1);
	for(const char* const help : {"btnManual", "btnSpeed1"}) Close(help); // skills by themselves, and quicker
	const auto isOver = [&] { return game.Find("FightWin") || game.Find("FightLose"); };
	game.WaitFor(isOver, longest);
	game.Wait(2);
	const bool isWon = game.Find("FightWin");
	losses += !isWon;
	return isWon;
}

void General::FightStages(int most)
{
	if(losses >= enough || !Open("HomePagePanel/mapBtn", "CheckPointUI")) return;
	game.Wait(.7f);
	if(Open("openHangUPInfo", "hangUPInfo"))
	{
		for(const char* const take : {"getHangUPExp", "adGetHangUPExp"}) Close(take);
		Close("hangUPInfo/closeBtn");
	}
	for(int fights = 0; fights < most && losses < enough; ++fights)
	{
		const Object* const next = NextStage();
		if(!next) break;
		game->Tap(MiddleOf(*next));
		if(!game.WaitFor("Formation/fightbtn", 10)) break;
		game.Wait(.7f);
		const bool isWon = Fight();
		stage += isWon;
		for(const char* const back : {"FightWin/backbtn", "FightLose/backbtn"}) Close(back);
		if(!game.WaitFor("HomePagePanel/mapBtn", 15)) break;
		game.Wait(1);
		if(!game.Find("CheckPointUI") && !Open("HomePagePanel/mapBtn", "CheckPointUI")) break;
		game.Wait(.7f);
	}
	Close("CheckPointUI/backBtn");
}

}
