#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Who delivers to whom in the current chapter, laid out from top to bottom: every building stands below those that
// supply it.
struct ProduceMap
{
	struct Place
	{
		int buildId = 0;
		int layer = 0; // suppliers stand in earlier ones
		int line = 0; // of the map; a wide layer takes several
		float across = 0; // in widths of a place, from the middle
	};
	struct Link
	{
		int from = 0, to = 0; // in `places`
	};
	vector<Place> places;
	vector<Link> links;
	int layers = 0, lines = 0;

	static ProduceMap Arrange(); // producers and whoever uses their output
};

}
