/*
 * Answers where things are in the camp by asking the point manager and the building manager. While
 * a manager does not exist the answer is neutral: the zero point, no building or number 0. Nothing
 * is stored here.
 */
#include "survivors/workers/camp_places.h"
#include "map/buildings/build_manager.h"

namespace TessaryGame {

vec3 CampPlaces::Of(int buildID, int index, BuildPosType_Enum kind)
{
	const PointManager* const points = PointManager::Instance();
	return points ? points->GetBuildPos(buildID, index, kind) : vec3(0);
}

BuildBase* CampPlaces::Building(int buildID)
{
	const BuildManager* const builds = BuildManager::Instance();
	return builds ? builds->GetBuild(buildID) : nullptr;
}

int CampPlaces::Canteen()
{
	const BuildManager* const builds = BuildManager::Instance();
	return builds ? builds->canteenID : 0;
}

int CampPlaces::Clinic()
{
	const BuildManager* const builds = BuildManager::Instance();
	return builds ? builds->cureID : 0;
}

}
