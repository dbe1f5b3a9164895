/*
 * Switches the small camera by the id from BeamCameraEvent, lights the car's lamp at night and
 * tilts the car when asked.
 */
#include "map/world/beam_camera_manager.h"
#include "game/globe_function.h"
#include "host/files/fields.h"
#include "rules/camp/camp_events.h"
#include "rules/time_manager.h"

namespace TessaryEngine {

HOST_COMPONENT(BeamCameraManager, BeamCamera, lightGb, radarcarObj)

void BeamCameraManager::Created()
{
	Keep(TessaryGame::Module<TessaryGame::CampEvents>().BeamCameraEvent.Listen(
	    [this](int id) { BeamCameraEventCallback(id); }));
	// Stays off until an event brings an id other than -1.
	SetEnabledStart(-1);
}

void BeamCameraManager::SetEnabledStart(int id)
{
	if(BeamCamera) BeamCamera->enabled = id != -1;
	// Lets the lamp follow the camera at once. Without a TimeManager it counts as day.
	Frame(0);
}

void BeamCameraManager::Frame(float)
{
	const auto* const time = TessaryGame::TimeManager::Instance();
	const bool isNight = time && time->sumOrMoon == 1;
	if(lightGb) lightGb->Show(isNight && BeamCamera && BeamCamera->enabled);
}

void BeamCameraManager::SetRadarcarRotation(float rotationZ)
{
	if(radarcarObj) radarcarObj->SetAngles({0, 180, rotationZ});
}

}
