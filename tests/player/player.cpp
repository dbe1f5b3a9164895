#include "tests/player/player.h"
#include "host/datetime.h"
#include "host/device.h"
#include "start/script.h"
#include <algorithm>

using namespace host;

namespace player {

namespace {

constexpr double ticksAnHour = 3600. * 1e7;

int64_t Now() { return DateTime::Now().ticks; }

// What leads out of a panel.
bool IsWayOut(const Thing& button)
{
	const std::string name = button.name.substr(button.name.rfind('/') + 1);
	return name.starts_with("close") || name.starts_with("mask") || name.starts_with("cancel") || name == "btnClose";
}

}

Player::Player(Game& game, Habits habits)
    : game(game),
      habits(std::move(habits)),
      began(Now()),
      newest(began),
      visitEnds(began + int64_t(this->habits.visitMinutes * 6 * ticksAnHour / 60)) // the first evening is a long one
{
}

double Player::Hours() const { return double(Now() - began) / ticksAnHour; }

void Player::Write(const std::string& what)
{
	const int minutes = int(Hours() * 60);
	char time[32];
	std::snprintf(time, sizeof time, "%d d %02d:%02d  ", minutes / 1440, minutes / 60 % 24, minutes % 60);
	diary.push_back(time + what);
}

bool Player::PlayUntil(const std::string& name, double hours)
{
	return PlayUntil([&] { return game.Find(name) != nullptr; }, hours);
}

bool Player::PlayUntil(const std::function<bool()>& reached, double hours)
{
	const double end = Hours() + hours;
	while(complaint.empty() && Hours() < end)
	{
		if(reached()) return true;
		Act();
		Notice();
		if(Now() > visitEnds) Rest();
	}
	return reached();
}

// --- What it does ---------------------------------------------------------------------

void Player::Act()
{
	const std::string panel = FrontPanel();
	if(panel == "GuidePanel")
	{
		PressAsTold(*game.operator->());
		return game.Wait(.5f);
	}
	if(panel.empty() && (FindHands() || FollowTheTask())) return;
	if(PressSomethingIn(panel)) return;
	if(panel.empty() && TouchTheMap()) return;
	if(!panel.empty()) game->Tap(vec2(ScreenSize().x / 2, ScreenSize().y - 250)); // away with it
	game.Wait(1);
	if(++idle < 20) return;
	idle = 0;
	Rest(); // nothing to do: later, then
}

// Everybody is busy where somebody is asked for: one of those who are more than one elsewhere comes along.
bool Player::FindHands()
{
	if(!std::exchange(needsHands, false)) return false;
	if(game.Find("HomePagePanel/populationBtn")) game.Tap("HomePagePanel/populationBtn");
	game.Wait(1);
	for(const Thing& button : Buttons())
		if(button.name == "WorkerManagerPanel/btnMinus")
		{
			Press(button);
			break;
		}
	if(game.Find("WorkerManagerPanel/closeBtn")) game.Tap("WorkerManagerPanel/closeBtn");
	game.Wait(1);
	return true;
}

// The line above the lower buttons pays, or leads to what is to be done next.
bool Player::FollowTheTask()
{
	constexpr int often = 6;
	for(const Thing& button : Buttons())
	{
		const bool pays = button.name.ends_with("/completedBtn"), leads = button.name.ends_with("/uncompletedBtn");
		if(!pays && (!leads || pressed[button.name + button.words] >= often)) continue;
		Press(button);
		return true;
	}
	return false;
}

void Player::Press(const Thing& thing)
{
	++pressed[thing.name + thing.words];
	++explored[thing.name];
	if(std::getenv("PLAYER_STEPS")) Write("  " + thing.name + " " + thing.words);
	game->Tap(thing.at);
	game.Wait(.5f);
	if(thing.words.ends_with("Nobody is free")) needsHands = true;
}

// First what is offered in bright colours, as long as its words change; then what was never tried; then the way out.
bool Player::PressSomethingIn(const std::string& panel)
{
	std::vector<Thing> buttons = Buttons();
	const auto rank = [&](const Thing& button) {
		if(IsWayOut(button)) return 1000 + pressed[button.name];
		return button.isInviting ? pressed[button.name + button.words] * 200 : 50 + explored[button.name] * 2000;
	};
	const auto best = std::ranges::min_element(buttons, {}, rank);
	if(best == buttons.end() || (panel.empty() && rank(*best) >= 100)) return false;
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
	if(std::getenv("PLAYER_STEPS")) Write("  " + best->name);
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
	const auto isNew = [this](const std::string& what) {
		if(what.empty() || !known.insert(what).second) return;
		newest = Now();
		Write(what);
	};
	const std::string panel = FrontPanel();
	isNew(panel);
	isNew(ActiveScene());
	if(panel == "BuildUpPanel" || panel == "BonfirePanel")
		isNew(WordsOf(panel + "/buildName") + " " + WordsOf(panel + "/lvText"));
	isNew(WordsOf("TaskTip/unDesTxt"));

	if(!game.Errors().empty()) complaint = game.Errors().front();
	if(double(Now() - newest) / ticksAnHour > habits.patience) complaint = "nothing new for too long";
	if(!complaint.empty()) Write("COMPLAINT: " + complaint);
}

void Player::Rest()
{
	const double hours = habits.pauses[pause++ % habits.pauses.size()];
	Write("away for " + std::to_string(hours).substr(0, 4) + " h");
	game.Leave(hours * 3600);
	game.Wait(2);
	touched.clear();
	pressed.clear();
	visitEnds = Now() + int64_t(habits.visitMinutes * ticksAnHour / 60);
}

}
