/*
 * Keeps what the player owns apart from what a page may show yet. `Expect` books an amount, `Land`
 * takes it off and raises the item, and `Counter::Step` counts towards the stock less what is
 * still booked. The amounts and places lie in one `OnTheirWay` that these functions share.
 */
#include "game/ui/arrivals.h"
#include "engine/base.h"
#include "game/number_text.h"
#include "host/objects/tween.h"
#include "rules/player_data_manager.h"
#include <cmath>

namespace TessaryGame {

string Gained(double amount) { return "+" + GlobeFunction::GoodsNumber(amount); }

void CountUp(Text& text, string_view before, double amount, float seconds)
{
	// `before` is copied because the tween outlives the call. Parts below 1 are rounded down and
	// the last is exact: 2.5 passes 0, 1 and 2.
	const auto tell = [&text, before = string(before), amount](const float& part) {
		text.Set(before + GlobeFunction::GoodsNumber(part < 1 ? std::floor(amount * part) : amount));
	};
	tell(0);
	To(text.object, Custom<float>([] { return 0.f; }, tell), 1, seconds);
}

}

namespace TessaryGame::Arrivals {

namespace {

struct OnTheirWay
{
	std::unordered_map<int, double> amounts;
	std::unordered_map<int, Ref<const Object>> places;
	Event<int> landed;
};

double Expected(int item)
{
	const auto& amounts = Module<OnTheirWay>().amounts;
	const auto found = amounts.find(item);
	return found == amounts.end() ? 0 : found->second;
}

}

void Expect(int item, double amount) { Module<OnTheirWay>().amounts[item] += amount; }
Event<int>& Landed() { return Module<OnTheirWay>().landed; }

void Land(int item, double amount)
{
	// Lowered before the event, so that listeners already read the new amount.
	Module<OnTheirWay>().amounts[item] = std::max(0., Expected(item) - amount);
	Landed().Raise(item);
}

void CountAt(int item, const Object& place) { Module<OnTheirWay>().places[item] = place; }

const Object* PlaceOf(int item)
{
	const auto& places = Module<OnTheirWay>().places;
	const auto found = places.find(item);
	return found != places.end() && found->second && found->second->IsLive() ? found->second.Get() : nullptr;
}

void Forget() { Module<OnTheirWay>().amounts.clear(); }

// It never falls for something that it has shown before.
double Counter::Step(int wanted, float dt)
{
	constexpr double near = 1, pace = 8;
	const double stock = PlayerDataManager::GetItemNum(wanted);
	const double arrived = stock - Expected(wanted), missing = arrived - shown;
	// A new item, or the first after `Reset`, starts at its number without counting.
	if(std::exchange(item, wanted) != wanted) return shown = arrived;
	if(stock <= shown) return shown = stock;
	// Closes a share of the gap, but at least 1: with 100 missing, 0.1 seconds add about 55; with
	// 5 missing, 0.01 seconds add 1.
	if(missing > 0) shown += missing < near ? missing : std::max(near, missing * (1 - std::exp(-pace * dt)));
	return shown = std::min(shown, stock);
}

}
