#pragma once
#include "map/buildings/build_base.h"
#include "map/world/point_manager.h"

namespace TessaryGame {

// Where people go in the camp.
struct CampPlaces
{
	static vec3 Of(int buildID, int index, BuildPosType_Enum kind);
	static BuildBase* Building(int buildID); // none when the chapter has no such building
	static int Canteen(); // finished ones, 0: none
	static int Clinic();
};

}
