/*
 * Turns wishes such as "press this" or "open that panel" into taps and drags on the game. A press
 * checks that the button is usable, drags its list until it is in reach, taps, and then waits.
 * Waiting goes through Hand::Wait, which lets the tally look at short intervals; the short pauses
 * while dragging are the exception. Methods that set off something new, such as PressAll and Spin,
 * use BackTo to clear away what came up before they go on.
 */
#include "tests/player/hand.h"
#include "host/ui/ui.h"
#include "start/script.h"
#include <algorithm>

using namespace host;

namespace player {

namespace {

const Scroll* ListOf(const Object& element)
{
	// Starts at the parent, so a list is never its own list, and the innermost one around the
	// element is found.
	for(const Object* part = element.Parent(); part; part = part->Parent())
		if(const Scroll* const list = part->Get<Scroll>()) return list;
	return nullptr;
}

}

bool CanPay(const std::string& path)
{
	const std::vector<Price> prices = PricesOf(path);
	// The test for empty is needed because all_of is true for no prices at all, and a path that
	// shows none would then pass as paid for.
	return !prices.empty() && std::ranges::all_of(prices, &Price::CanPay);
}

void Hand::Wait(float seconds)
{
	constexpr float blink = .4f;
	// The time is cut up so that the tally sees what shows only briefly: one second becomes .4, .4
	// and .2, with a look after each.
	for(; seconds > 0; seconds -= blink)
	{
		game.Wait(std::min(seconds, blink));
		tally.Look();
	}
	const std::string panel = FrontPanel();
	// insert reports true only for a new name, so each panel is saved once for each Hand.
	if(!panel.empty() && seen.insert(panel).second) game.Save("seen_" + panel + ".png");
}

bool Hand::WaitFor(const std::string& name, float atMost)
{
	// Counts in steps of a second. The last look after the loop still finds what came during the
	// final step.
	for(; atMost > 0 && !game.Find(name); --atMost) Wait(1);
	return game.Find(name);
}

// What lies further down comes nearer with each drag.
bool Hand::Reach(const Object& element) const
{
	constexpr int drags = 12;
	constexpr float longest = 400;
	for(int i = 0; i < drags && !IsInReach(element); ++i)
	{
		const Scroll* const list = ListOf(element);
		if(!list) return false;
		const vec2 middle = MiddleOf(list->object), way = middle - MiddleOf(element);
		// The drag runs along the list's own direction and is centred on it. With the list's
		// middle at y 500 and the element at 900, the way is -400, and the finger goes from 700 to
		// 300. Longer ways are cut to 400 and take several drags.
		const vec2 drag = glm::clamp(list->horizontal ? vec2(way.x, 0) : vec2(0, way.y), -longest, longest);
		game->Drag(middle - drag / 2.f, middle + drag / 2.f, .3f);
		game.Wait(.5f);
	}
	return IsInReach(element);
}

bool Hand::Press(Object& element)
{
	const Button* const button = element.Get<Button>();
	// An element without a Button may be pressed as well; only a Button that is not usable rules
	// it out.
	if((button && !button->usable) || !Reach(element)) return false;
	if(std::getenv("PLAYER_STEPS"))
		std::printf("  %s/%s %s\n", FrontPanel().c_str(), element.name.c_str(), WordsOn(element).c_str());
	game->Tap(MiddleOf(element));
	// The element isn't read any more from here on, since the tap may have closed its panel.
	Wait(.8f);
	return true;
}

bool Hand::Press(const std::string& path)
{
	Object* const element = game.Find(path);
	return element && Press(*element);
}

bool Hand::Pay(const std::string& button) { return CanPay(button) && Press(button); }

bool Hand::Open(const std::string& button, const std::string& panel)
{
	if(!Press(button)) return false;
	const bool isOpen = WaitFor(panel, 4);
	// Waited even if the panel didn't come, in which case Open has taken about four seconds longer
	// than the press.
	Wait(.4f);
	return isOpen;
}

Object* Hand::Find(const std::string& part, const std::string& name, const Test& isWanted) const
{
	const Object* const whole = game.Find(part);
	for(const Button* const button : whole ? whole->FindAll<Button>(true) : vector<Button*>())
		if(button->object.name == name && button->usable && (!isWanted || isWanted(button->object)))
			return &button->object;
	return nullptr;
}

// Looks for the button anew after each press, as the old one may be gone or another may have taken
// its place. The limit of 40 ends the loop when a button stays usable however often it is pressed.
int Hand::PressAll(const std::string& part, const std::string& name, const Test& isWanted)
{
	constexpr int most = 40;
	constexpr float shows = 2; // what was won
	const std::string panel = FrontPanel();
	int count = 0;
	for(; count < most; ++count)
	{
		Object* const button = Find(part, name, isWanted);
		if(!button || !Press(*button)) break;
		Wait(shows);
		BackTo(panel);
	}
	return count;
}

void Hand::TakeFreeGoods(const std::string& shop)
{
	// Find calls this only for usable buttons named buyBtn. Each of them needs a freeTxt somewhere
	// below its parent, since the result is used directly.
	const auto isFree = [](const Object& button) { return button.Parent()->FindBelow("freeTxt")->IsLive(); };
	Object* const offer = Find(shop, "buyBtn", isFree);
	if(offer && Press(*offer) && Press("TokenBuyPanel/freeBtn")) Wait(2);
}

// Whoever has many coins bets more.
void Hand::Spin(const std::string& machine)
{
	constexpr int most = 20, many = 100;
	constexpr float longest = 30; // the wheel may turn several times
	const std::string turn = machine + "/turnBtn";
	// The first number on the button is what is there: "105/5" gives 105, which is over 100, so
	// the bet is raised.
	if(AmountIn(WordsOf(turn)) > many) Press(machine + "/bet3Btn");
	for(int i = 0; i < most && CanPay(turn) && Press(turn); ++i)
	{
		const auto turns = [&] {
			const Object* const button = game.Find(turn); // none: the event has ended meanwhile
			// While the wheel turns, the button is there but out of reach. That is the only sign
			// of it used here.
			return button && !IsInReach(*button);
		};
		for(float time = 0; time < longest && turns(); ++time) Wait(1);
		Wait(2);
		BackTo(machine);
	}
}

// --- Panels ---------------------------------------------------------------------------

// Most panels have a cross. Some only show something, and go at a press anywhere or on their one button.
bool Hand::PressWayOut(const std::string& panel)
{
	// The order is the preference: a button with "close" in its name is taken before one with
	// "confirm". Case doesn't matter and part of a name is enough, so "m_closeBtn" fits "close".
	constexpr const char* ways[]{"close", "back", "cancel", "btnSkip", "btnGive", "takeBtn", "getBtn", "BtnTouch",
	    "bgBtn", "mask", "confirm", "okBtn"};
	const std::vector<Thing> buttons = Buttons();
	for(std::string way : ways)
	{
		const auto isWay = [&](const Thing& button) {
			// Only what follows the last slash is compared, or a panel with "back" in its own name
			// would make each of its buttons fit.
			const std::string name = button.name.substr(button.name.rfind('/') + 1);
			return std::ranges::search(name, way, {}, tolower, tolower).begin() != name.end();
		};
		const auto found = std::ranges::find_if(buttons, isWay);
		if(found == buttons.end()) continue;
		game->Tap(found->at);
		return true;
	}
	return !panel.empty() && PressAsTold(*game.operator->());
}

bool Hand::BackTo(const std::string& panel)
{
	constexpr int most = 30;
	// Each try puts away one thing and then looks again at what is in front, since another panel
	// may lie beneath. After 30 tries it gives up, and the result tells whether the wanted panel
	// was reached.
	for(int i = 0; i < most && FrontPanel() != panel; ++i)
	{
		if(FrontPanel() == "GuidePanel")
			PressAsTold(*game.operator->());
		else if(FrontPanel() == "Formation")
			Press("FightTop/backbtn");
		else
			PressWayOut(FrontPanel());
		Wait(.8f);
	}
	return FrontPanel() == panel;
}

}
