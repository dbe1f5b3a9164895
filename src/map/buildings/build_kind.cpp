/*
 * Finds what sets a building type apart on the map, and gives types without a row of their own one
 * shared set of defaults.
 */
#include "map/buildings/build_kind.h"

namespace TessaryGame {

const BuildKind& KindOf(int buildType)
{
	// Static, like the table, so the reference handed out outlives the call.
	static const BuildKind ordinary;
	static const BuildKind kinds[]{
	    {.type = B_Radarcar, .hasLight = false},
	    {.type = B_Cutting, .work = DeskWork::Trees},
	    {.type = B_Wood, .work = DeskWork::Clips},
	    {.type = B_Farmland, .work = DeskWork::Plots, .hasLight = false},
	    {.type = B_event2_Slot, .screen = "pingmuA", .screenAt = {-.59f, 1.73f, -1.29f}},
	    {.type = B_event2_pay, .isPaid = true},
	    {.type = B_event3_Slot, .screen = "fx_FactoryGaming", .screenAt = {.22f, 4.82f, -2.04f}},
	    {.type = B_event3_pay, .isPaid = true},
	};
	for(const BuildKind& kind : kinds)
		if(kind.type == buildType) return kind;
	return ordinary;
}

}
