#include "tests/player/player.h"
#include "camp/tutorial_gates.h"
#include "game/names.h"
#include "home/what_is_due.h"
#include "host/basics/datetime.h"
#include "host/device/device.h"
#include "start/script.h"
#include <algorithm>
#include <filesystem>
#include <fstream>

using namespace host;

namespace player {

namespace {

constexpr double ticksAnHour = 3600. * 1e7;

int64_t Now() { return DateTime::Now().ticks; }

// What leads out of a panel.
bool IsWayOut(const Thing& button)
{
	const std::string name = button.name.substr(button.name.rfind('/') + 1);
	constexpr const char* outs[]{"close", "Close", "mask", "cancel", "back", "btnClose", "btnBack", "m_closeBtn"};
	return std::ranges::any_of(outs, [&](const char* out) { return name.starts_with(out); });
}

// Nobody goes back to an old place, or plays with the settings, while there is a camp to run. Heroes and research have
// their own time. The clock's plate and the fuel lead where he gets anyway. And he has no money.
bool IsLeftAlone(const Thing& button)
{
	constexpr const char* alone[]{"HomePagePanel/setUpBtn", "ChapterMapTips/joinBtn", "HomePagePanel/godGunsbtn",
	    "HomePagePanel/logisticbtn", "HomePagePanel/toyFactorybtn", "HomePagePanel/mapBtn", "HomePagePanel/heroBtn",
	    "HomePagePanel/scienceBtn", "HomePagePanel/clockPlate", "HomePagePanel/fuelBtn"};
	constexpr const char* paid[]{"$", "Buy", "Active", "Get the card", "Hire", "Drop the ads"};
	return std::ranges::find(alone, button.name) != std::end(alone) ||
	    std::ranges::any_of(paid, [&](const char* word) { return button.words.starts_with(word); });
}

// Something is built, raised or mended by it; other buttons of buildings only open sheets.
bool IsDeed(const Thing& button)
{
	constexpr const char* deeds[]{"/putBtn", "/UpgradeBtn", "/upgradeBtn", "/repairBtn", "UpPanel/btnUpgrade"};
	return std::ranges::any_of(deeds, [&](const char* deed) { return button.name.ends_with(deed); });
}

}

host::Options Luck()
{
	host::Options luck;
	if(const char* const seed = std::getenv("STORY_SEED")) luck.seed = std::strtoull(seed, nullptr, 10);
	return luck;
}

Player::Player(Game& game, Habits habits)
    : game(game),
      habits(std::move(habits)),
      visitEnds(Now() + int64_t(this->habits.firstMinutes * ticksAnHour / 60))
{
}

bool Player::PlayUntil(const std::string& name, double hours)
{
	return PlayUntil([&] { return game.Find(name) != nullptr; }, hours);
}

bool Player::PlayUntil(const std::function<bool()>& reached, double hours)
{
	const double end = diary.Hours() + hours;
	while(complaint.empty() && diary.Hours() < end)
	{
		if(reached()) return true;
		Act();
		Notice();
		constexpr double boredom = 7 * 60 * 1e7; // without anything to buy, to claim or to fight
		if(!IsChapterOver() && (Now() > visitEnds || (pause && double(Now() - useful) > boredom))) Rest();
	}
	return reached();
}

// --- What it does ---------------------------------------------------------------------

void Player::Act()
{
	const std::string panel = FrontPanel();
	if(panel == "GuidePanel")
	{
		Object* const skip = habits.skipsTalk ? game.Find("GuidePanel/skinBtn") : nullptr;
		skip ? void(game->Tap(*skip)) : void(PressAsTold(*game.operator->()));
		return game.Wait(habits.seconds);
	}
	if(panel == "Formation") return void(general.Fight());
	if(panel == "ActivityEndRewardsPanel") return reveller.TakeLastPrizes();
	const bool isOnTheWay = panel.empty() && !game.Find("HomePagePanel"); // back from a fight
	if(isOnTheWay || game.Find("ChapterMapPanel/radarcar")) return game.Wait(1);
	const bool isTended = TendBuilding(panel);
	if(std::exchange(lastPanel, panel) != panel)
	{
		if(panel == "BuildingQueuePanel") steward.BuildersAreBusy();
		panelCame = Now();
		triedHere = 0;
	}
	if(isTended ||
	    (panel.empty() &&
	        (TouchWhatIsShown() || FollowTheTask() || LookAhead() || GoOn() || CareForPeople() || LeadHeroes() ||
	            JoinTheEvents())) ||
	    PressSomethingIn(panel))
		return;
	if(panel.empty() && TouchTheMap()) return;
	if(!panel.empty()) game->Tap(vec2(ScreenSize().x / 2, ScreenSize().y - 250)); // away with it
	game.Wait(2);
}

// Once the panel of a building is open, whatever pays is pressed.
bool Player::TendBuilding(const std::string& panel)
{
	if(!Steward::Knows(panel)) return false;
	if(panel != lastPanel)
	{
		if(isOnTask) shown.clear();
		steward.Opened(std::exchange(isOnTask, false));
	}
	const std::optional<Thing> next = steward.NextIn(panel);
	if(next && IsDeed(*next)) useful = Now();
	if(next)
		Press(*next);
	else
		game.Tap(panel + "/closeBtn");
	game.Wait(.5f);
	return true;
}

// Now and then, and before leaving, people go to where something is short.
bool Player::CareForPeople()
{
	constexpr double often = 3; // minutes
	if(double(Now() - peoplePlaced) / ticksAnHour * 60 < often) return false;
	peoplePlaced = Now();
	return steward.PlacePeople();
}

// Once a visit.
bool Player::LeadHeroes()
{
	if(std::exchange(hasFought, true)) return false;
	general.TrainHeroes();
	hand.BackTo(); // an offer may have come
	general.Study();
	hand.BackTo();
	const int64_t before = Now();
	general.FightStages();
	visitEnds += Now() - before; // he has as much time for his camp as whoever loses at once
	useful = Now();
	return true;
}

// The visit is longer by what that takes.
bool Player::JoinTheEvents()
{
	const int64_t before = Now();
	if(!reveller.TakePart([this](const std::string& line) { diary.Write(line); })) return false;
	visitEnds += Now() - before;
	useful = Now();
	if(complaint.empty()) complaint = reveller.Complaint();
	return true;
}

// Once a visit he goes to what each task on offer is about: who knows in time what they need has it in time.
bool Player::LookAhead()
{
	if(hasLookedAhead || !hand.Open("HomePagePanel/taskBtn", "ChapterTaskPanel")) return false;
	const Object* const tasks = game.Find("ChapterTaskPanel/taskNode"); // none when all are done
	for(const Object* const task : tasks ? tasks->Children() : std::span<Object* const>())
	{
		const std::string words = task->IsLive() ? WordsOn(*task->FindBelow("desTxt")) : "";
		Object* const go = task->FindBelow("goBtn");
		if(!go->IsLive() || !lookedAt.insert(words).second) continue;
		steward.Read(words, false);
		isOnTask = hand.Press(*go);
		return true;
	}
	hasLookedAhead = true;
	return hand.Press("ChapterTaskPanel/closeBtn");
}

// With all tasks done there is nothing to follow but the road.
bool Player::GoOn()
{
	if(game.Find("uncompletedBtn") || game.Find("completedBtn") || !game.Find("HomePagePanel/taskBtn") ||
	    Now() - triedToGoOn < int64_t(ticksAnHour))
		return false;
	triedToGoOn = Now();
	game.Tap("HomePagePanel/taskBtn");
	game.Wait(1);
	if(game.Find("ChapterTaskPanel/nextBtn")) game.Tap("ChapterTaskPanel/nextBtn");
	game.Wait(1);
	return true;
}

// The line above the lower buttons pays, or leads to what is to be done next.
bool Player::FollowTheTask()
{
	constexpr double often = 60 * 1e7; // a minute, while it gets no further
	for(const Thing& button : Buttons())
	{
		const bool pays = button.name.ends_with("/completedBtn"), leads = button.name.ends_with("/uncompletedBtn");
		if(!pays && (!leads || double(Now() - asked[button.words]) < often)) continue;
		asked[button.words] = Now();
		if(pays)
		{
			steward.NewTask();
			useful = Now();
			diary.TaskDone(WordsOf("TaskTip/desTxt"));
			ears.Expect("reward", "the claim of “" + WordsOf("TaskTip/desTxt") + "”");
		}
		steward.Read(WordsOf("TaskTip/unDesTxt"), true);
		Press(button);
		isOnTask = leads;
		return true;
	}
	return false;
}

// A task without a panel has moved the map to what it means. Where nothing opens, he soon looks for something else.
bool Player::TouchWhatIsShown()
{
	constexpr int enough = 3; // touches of one place
	if(!std::exchange(isOnTask, false)) return false;
	game.Wait(1.5f); // the map is on its way
	if(!ActiveScene().starts_with("Capter_")) return true; // a fight begins
	std::vector<Thing> things = Places();
	for(const Thing& button : Buttons())
		if(button.name.starts_with("WorldToScreenTrans")) things.push_back(button);
	const auto distance = [&](const Thing& thing) {
		return glm::length(thing.at - ScreenSize() / 2.f) + 300 * float(shown[thing.name + thing.words]);
	};
	const auto nearest = std::ranges::min_element(things, {}, distance);
	if(nearest == things.end() || ++shown[nearest->name + nearest->words] > enough) return false;
	Press(*nearest);
	isOnTask = true; // for the panel of what was touched
	return true;
}

void Player::Press(const Thing& thing)
{
	if(thing.name == "ChapterSummaryPanel/btnGoto" && chapter == "Capter_5")
		diary.ChapterDone(chapter, ledger.Take()), hasSeenTheMorning = true;
	++pressed[thing.name];
	++pressed[thing.name + thing.words];
	++explored[thing.name];
	if(std::getenv("PLAYER_STEPS")) diary.Write("  " + thing.name + " " + thing.words);
	const std::string before = WhatShows();
	game->Tap(thing.at);
	game.Wait(.5f);
	MindAnswer(thing, before);
}

// Whatever can be pressed has to answer: with another panel, other words, or a look that changes.
void Player::MindAnswer(const Thing& thing, const std::string& before)
{
	constexpr int unheard = 5;
	if(before.empty()) return;
	int& silent = silence[thing.name];
	const bool isTold = game.Find("UICommonPopup") || game.Find("BonfireTips"); // perhaps the same as before
	silent = WhatShows() == before && !isTold ? silent + 1 : 0;
	if(silent == unheard) complaint = "nothing happens at " + thing.name;
}

// First what is offered in bright colours, as long as its words change; then what was never tried; then the way out.
bool Player::PressSomethingIn(const std::string& panel)
{
	std::vector<Thing> buttons = Buttons();
	std::erase_if(buttons, IsLeftAlone);
	constexpr int curiosity = 8; // presses in one panel
	if(!panel.empty() && ++triedHere > curiosity)
		std::erase_if(buttons, [](const Thing& button) { return !IsWayOut(button); });
	const auto rank = [&](const Thing& button) {
		if(IsWayOut(button)) return 1000 + pressed[button.name];
		const std::string& changing = panel.empty() ? std::string() : button.words; // at home clocks run on them
		return button.isInviting ? pressed[button.name + changing] * 200 : 50 + explored[button.name] * 2000;
	};
	const auto best = std::ranges::min_element(buttons, {}, rank);
	if(best == buttons.end() || (panel.empty() && rank(*best) >= 100)) return false;
	constexpr double aLook = 5 * 1e7; // something may still come
	if(IsWayOut(*best) && double(Now() - panelCame) < aLook) return game.Wait(1), true;
	Press(*best);
	return true;
}

bool Player::TouchTheMap()
{
	std::vector<Thing> places = Places();
	const auto best = std::ranges::min_element(places, {}, [&](const Thing& place) { return touched[place.name]; });
	if(best == places.end() || touched[best->name] > touched["the way on"])
	{
		++touched["the way on"];
		LookAround();
		return touched["the way on"] < 12;
	}
	++touched[best->name];
	if(std::getenv("PLAYER_STEPS")) diary.Write("  " + best->name);
	game->Tap(best->at);
	game.Wait(1);
	return true;
}

void Player::LookAround()
{
	constexpr vec2 ways[]{{-400, 0}, {0, 500}, {400, 0}, {400, 0}, {0, -500}, {0, -500}, {-400, 0}, {-400, 0}};
	const vec2 middle = ScreenSize() / 2.f;
	game->Drag(middle, middle + ways[size_t(direction++) % std::size(ways)], .3f);
	game.Wait(.5f);
}

// --- What it thinks -------------------------------------------------------------------

void Player::Notice()
{
	ledger.Look();
	const std::string panel = FrontPanel(), place = ActiveScene();
	if(panel == "FightWin" && panel != lastSeen) ears.Expect("win", "a victory", 3);
	lastSeen = panel;
	diary.IsNew(panel);
	if(diary.IsNew(place)) Arrive(place);
	if(panel == "BuildUpPanel" || panel == "BonfirePanel")
		diary.IsNew(WordsOf(panel + "/buildName") + " " + WordsOf(panel + "/lvText"));

	for(const std::string& button : Silent()) silent.insert(button);
	if(!game.Errors().empty()) complaint = game.Errors().front();
	if(diary.HoursWithoutNews() > habits.patience) complaint = "nothing new for too long";
	if(diary.EmptyVisits() > habits.emptyVisits) complaint = "nothing to claim, visit after visit";
	if(const int good = diary.UselessHeap())
		complaint = "for a day a hundred times more " + TessaryGame::ItemName(good) + " than any price asks for";
	if(MissesLesson()) complaint = "a lesson is due and does not come";
	if(TessaryGame::GlobeFunction::IsPast(TessaryGame::ShownGuide())) complaint = "a lesson speaks of what is over";
	if(ledger.HasLeft()) complaint = "somebody was lost who had been well";
	if(complaint.empty() && habits.listens) complaint = ears.Complaint();
	if(complaint.empty()) return;
	diary.Write("COMPLAINT: " + complaint);
	diary.ChapterDone(chapter + ", given up", ledger.Take());
	Remember("complaint");
}

bool Player::MissesLesson()
{
	constexpr double soon = 5 * 60 * 1e7;
	const bool isDue = TessaryGame::DueGuide(false).has_value();
	if(!isDue || lessonDue == 0) lessonDue = isDue ? Now() : 0;
	return isDue && double(Now() - lessonDue) > soon;
}

void Player::Arrive(const std::string& place)
{
	if(!place.starts_with("Capter_")) return;
	if(const std::string last = std::exchange(chapter, place); !last.empty()) diary.ChapterDone(last, ledger.Take());
	Remember(place);
}

// With GAME_PICTURES set, what the player looked at and his files are there for whoever wants to go on from here.
void Player::Remember(const std::string& moment)
{
	const char* const album = std::getenv("GAME_PICTURES");
	if(!album) return;
	game.Save(moment + ".png");
	game.Leave(0); // saves
	const std::filesystem::path files = std::filesystem::path(album) / moment;
	std::filesystem::remove_all(files);
	std::filesystem::copy(game.folder, files, std::filesystem::copy_options::recursive);
	std::ofstream(files / "clock") << DateTime::Now().ticks;
}

void Player::Rest()
{
	int tries = 3; // a fight may just have begun
	do hand.BackTo();
	while(!game.WaitFor("HomePagePanel", 15) && tries--);
	steward.PlacePeople();
	const double hours = habits.pauses[pause++ % habits.pauses.size()];
	diary.Visit(general.Stage(), Ledger::Heaps());
	diary.Write("leaves for " + std::to_string(hours).substr(0, 4) + " h: " + WordsOf("HomePagePanel/populationText") +
	    " people, stage " + std::to_string(general.Stage()) + ", " + WordsOf("HomePagePanel/diamondText") + " glints");
	game.Leave(hours * 3600);
	game.Wait(2);
	touched.clear();
	shown.clear();
	lookedAt.clear();
	hasFought = hasLookedAhead = false;
	general.NewVisit();
	steward.NewVisit();
	pressed.clear();
	lessonDue = 0;
	useful = Now();
	visitEnds = Now() + int64_t(habits.visitMinutes * ticksAnHour / 60);
}

}
