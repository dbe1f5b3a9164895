#pragma once
#include "engine/base.h"
#include "host/basics/event.h"
#include "host/ui/ui.h"

namespace TessaryGame {

string Gained(double amount); // "+208"

// The number of an amount counts up to it, from 0.
void CountUp(Text& text, string_view before, double amount, float seconds = 1);

}

// What the player owns already, but has not seen arrive: a panel still shows it, or it is on its way to where it is
// kept. Whoever shows a stock leaves it out until then.
namespace TessaryGame::Arrivals {

void Expect(int item, double amount);
void Land(int item, double amount);
void Forget(); // nothing is on its way any more
Event<int>& Landed(); // an item

// A page that counts an item tells where: there the item flies to.
void CountAt(int item, const Object& place);
const Object* PlaceOf(int item); // null when no page in view counts it

// The number of a stock, as it is shown: it counts up when something arrives, and falls at once.
class Counter
{
public:
	void Reset() { item = 0; }
	double Step(int item, float dt); // what to show now

private:
	int item = 0; // 0: the next number is shown as it is
	double shown = 0;
};

}
