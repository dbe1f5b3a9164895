#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Who is sent to work and who is taken off it when the player asks for one more or one less.
struct StaffChoice
{
	static int ForWork(span<const int> free); // the fittest, and of those the first in the list; 0: nobody
	static int ForLeave(int buildID, const function<bool(int worker)>& isIdle); // 0: nobody works there
	static int FreePlace(int buildID); // -1: none
};

}
