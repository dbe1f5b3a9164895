/*
 * Moves a picture in its parent's space and, when it goes by time, tilts and mirrors it along its
 * way and leans the radar car to match.
 */
#include "map/movers/local_navigate.h"
#include "host/files/fields.h"
#include "map/world/beam_camera_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(LocalNavigate, SimpleNavigate)

void LocalNavigate::Turn(vec3 way, float share)
{
	constexpr float leaning = 20;
	if(simpleNavigateMoveModel == SimpleNavigateMoveModel::MoveBySpeed) return SimpleNavigate::Turn(way, share);
	// On the way to point 1 it turns at once; later corners are blended by share.
	if(way != vec3(0)) object.SetUp(m_curIndex == 1 ? way : glm::mix(object.Up(), way, share));
	object.SetScale({object.Up().x > 0 ? -1 : 1, 1, 1});
	if(BeamCameraManager* const camera = BeamCameraManager::Instance())
		camera->SetRadarcarRotation(object.Up().y > 0 ? 0 : leaning);
}

}
