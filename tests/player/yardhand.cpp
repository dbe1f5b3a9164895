/*
 * Plays the yard for a given time. Play collects prizes and improves skills, heroes and staff at
 * both ends; in between it follows tasks and goes round the map. Both ways lead to Tend, which
 * picks the handling by the panel in front and leaves ordinary buildings to the Steward. BackTo
 * stands between the steps because most of them begin at a button of LogisticMainUI.
 */
#include "tests/player/yardhand.h"
#include "host/basics/datetime.h"
#include "host/device/device.h"
#include "host/ui/ui.h"
#include <algorithm>

using namespace host;

namespace player {

void Yardhand::Play(double minutes)
{
	const int64_t end = DateTime::Now().ticks + int64_t(minutes * 60 * 1e7);
	TakePrizes();
	Learn();
	// The time is checked only between full turns, so the last one may run past the end.
	while(DateTime::Now().ticks < end)
	{
		for(size_t row = 0; row < 3; ++row) FollowTask(row);
		MakeRounds();
	}
	Learn();
	TakePrizes();
	// Read after TakePrizes, so that the numbers include what it has just brought and its closing
	// BackTo has been made.
	hand.tally.Note("steps", WordsOf("LogisticMainUI/rewardNumTxt"));
	hand.tally.Note("place", WordsOf("LogisticMainUI/lockedTxt"));
	hand.tally.Note("points", WordsOf("LogisticMainUI/scoreTxt"));
}

void Yardhand::TakePrizes()
{
	if(hand.Open("LogisticMainUI/rewardIconBtn", "LogisticRankView")) hand.PressAll("LogisticRankView", "getRewardBtn");
	hand.BackTo();
	if(hand.Open("LogisticMainUI/flyBtn", "FlyHigherView")) hand.PressAll("FlyHigherView", "receiveBtn");
	hand.BackTo();
	if(hand.Open("LogisticMainUI/shopBtn", "LogisticShopPanel")) hand.TakeFreeGoods("LogisticShopPanel");
	hand.BackTo();
}

void Yardhand::Learn()
{
	if(hand.Open("LogisticMainUI/skillBtn", "LogisticSkillView")) hand.PressAll("LogisticSkillView", "itemBtn");
	hand.BackTo();
	if(hand.Open("LogisticMainUI/heroBtn", "ActiveHeroCardPanel") &&
	    hand.Open("ActiveHeroCardPanel/showHeroInfoBtn", "ActiveHeroCardInfo"))
	{
		constexpr int heroes = 8, levels = 5;
		for(int hero = 0; hero < heroes; ++hero)
		{
			for(int level = 0; level < levels && CanPay("ActiveHeroCardInfo/levelExp"); ++level)
				hand.Press("ActiveHeroCardInfo/UpdateLevelbtn");
			if(!hand.Press("ActiveHeroCardInfo/pageDown")) break;
		}
	}
	hand.BackTo();
	// At the end of Play this shares people out by the shortages that Tend has met meanwhile.
	steward.PlacePeople();
	hand.BackTo();
}

void Yardhand::FollowTask(size_t row)
{
	hand.BackTo(); // from an offer that has come meanwhile
	if(!hand.Open("LogisticMainUI/taskBtn", "LogisticsBaseTaskPanel")) return hand.Wait(1);
	hand.PressAll("LogisticsBaseTaskPanel", "receiveBtn");
	std::vector<Object*> ways;
	if(const Object* const tasks = game.Find("LogisticsBaseTaskPanel/m_itemContent"))
		for(const Button* const button : tasks->FindAll<Button>(true))
			if(button->object.name == "goBtn") ways.push_back(&button->object);
	// Rows are counted among the goBtn buttons found after the prizes were taken; with fewer of
	// them than row, nothing is pressed.
	if(row < ways.size() && hand.Press(*ways[row]))
	{
		hand.Wait(2);
		// No panel in front means the way has only moved the map.
		if(FrontPanel().empty()) TouchMiddle();
		Tend();
	}
	hand.BackTo();
}

// Once round the yard, and into every building on the way.
void Yardhand::MakeRounds()
{
	// Each drag adds to the last: the sums run from the centre to (-450, 0), (-450, 600), (0, 600)
	// and on round to (-450, -600), nine spots in a 3 by 3 grid.
	constexpr vec2 ways[]{{0, 0}, {-450, 0}, {0, 600}, {450, 0}, {450, 0}, {0, -600}, {0, -600}, {-450, 0}, {-450, 0}};
	const vec2 middle = ScreenSize() / 2.f;
	std::set<std::string> visited;
	// Looks at the places afresh each time, since old positions no longer hold; visited lets each
	// name through once a round.
	const auto next = [&]() -> std::optional<Thing> { // a visit moves the map
		for(const Thing& place : Places())
			if(place.name.starts_with("Build") && visited.insert(place.name).second) return place;
		return {};
	};
	for(const vec2 way : ways)
	{
		if(way != vec2(0)) game->Drag(middle, middle + way, .3f);
		game.Wait(.5f);
		while(const std::optional<Thing> place = next())
		{
			game->Tap(place->at);
			hand.Wait(1.6f);
			Tend();
			hand.BackTo();
			hand.Wait(.6f);
		}
	}
}

void Yardhand::Tend()
{
	constexpr int most = 40;
	const std::string panel = FrontPanel();
	if(panel == "LogisticSlotView" || panel == "GamingConsoleView") return hand.Spin(panel);
	if(panel == "StoreHousePanel") return TendDepot();
	if(panel == "LogisticSkillView") hand.PressAll(panel, "itemBtn");
	if(!Steward::Knows(panel)) return;
	// Clears the buttons tried in the last building. Read is never called on this steward, so
	// nothing gets into saved and MaySpend agrees to every price.
	steward.Opened(true);
	// The limit is needed because NextIn may offer the same button again. The front panel is read
	// anew at each step, as a press can open another.
	for(int i = 0; i < most; ++i)
	{
		const std::optional<Thing> next = steward.NextIn(FrontPanel());
		if(!next) break;
		game->Tap(next->at);
		hand.Wait(.7f);
	}
}

// Trucks come first, then new goods. A larger load is for what piles up.
void Yardhand::TendDepot()
{
	const auto pilesUp = [](const Object& button) {
		const auto amount = [&](const char* text) { return AmountIn(WordsOn(*button.Parent()->FindBelow(text))); };
		// With a capacity of 5, a stock of 101 piles up and one of 100 doesn't.
		return amount("stockNumTxt") > 20 * amount("capacityNumTxt");
	};
	for(const char* const button : {"arrangeBtn", "constructBtn"}) hand.PressAll("StoreHousePanel", button);
	hand.PressAll("StoreHousePanel", "upgradeBtn", pilesUp);
}

// The task has moved the map to what it means.
void Yardhand::TouchMiddle()
{
	std::vector<Thing> things = Places();
	for(const Thing& button : Buttons())
		if(button.name.starts_with("WorldToScreenTrans")) things.push_back(button);
	const auto distance = [](const Thing& thing) { return glm::distance(thing.at, ScreenSize() / 2.f); };
	const auto nearest = std::ranges::min_element(things, {}, distance);
	// With nothing to choose from, min_element returns the end.
	if(nearest == things.end()) return;
	game->Tap(nearest->at);
	hand.Wait(1);
}

}
