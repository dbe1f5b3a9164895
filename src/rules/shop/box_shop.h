#pragma once
#include "rules/shop/box_rewards.h"

namespace TessaryGame {

struct BoxTimers;

// How the shop opens a box; the numbers are reported.
enum class BoxOpening
{
	Free = 1,
	Film,
	Glints
};

BoxTimers* TimersOf(const Box_Data& box); // none when it costs glints
OpenedBox OpenShopBox(const Box_Data& box, BoxOpening by); // uses up that opening or pays, then opens it

}
