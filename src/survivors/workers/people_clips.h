#pragma once
#include "engine/base.h"
#include "map/movers/navigate_move.h"

namespace TessaryGame {

// Which clip shows what somebody does, and which tool he holds in it.
struct PeopleClips
{
	static string_view ToolOf(string_view clip); // child of the model's tools, empty: none
	static string_view Walking(MoveSpeed_Enum speed);
	static string_view Working(int buildType);

	// Work on a plot of the farm, by the share that is done: sowing, watering, weeding, harvest.
	struct FarmStage
	{
		int number = 0;
		float from = 0;
		string_view clip;
	};
	static const FarmStage& Farming(double progress);
};

}
