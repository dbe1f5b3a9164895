/*
 * Recovers the camera and then ends the building's close-up, skipping whichever of the camera, the
 * manager or the building is not there.
 */
#include "camp/buildings/build_panel_data.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"

namespace TessaryGame {

void EndCloseUp(int buildId)
{
	if(CapterCameraSet* const camera = CapterCameraSet::Instance()) camera->CameraRecover();
	const BuildManager* const buildings = BuildManager::Instance();
	if(BuildBase* const building = buildings ? buildings->GetBuild(buildId) : nullptr) building->CloseUpShowEnd();
}

}
