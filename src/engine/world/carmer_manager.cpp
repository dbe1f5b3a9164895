/*
 * Looks the cameras up at each call instead of keeping them, so callers have to expect null when
 * one is not there.
 */
#include "engine/world/carmer_manager.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(CarmerManager, initCamera, initCameraPos)

void CarmerManager::Created()
{
	TouchCamera* const touch = object.Get<TouchCamera>();
	if(!touch) return;
	object.SetPosition(vec3(0));
	touch->damping = 600;
}

Object* CarmerManager::MainCameraTrans() const { return MainCamera() ? &MainCamera()->object : nullptr; }

Object* CarmerManager::UICameraTrans() const { return FindObject("UICamera"); }

Camera* CarmerManager::UICamera() const { return UICameraTrans() ? UICameraTrans()->Get<Camera>() : nullptr; }

TouchCamera* CarmerManager::TouchCamer() const
{
	// The one on the UI camera's object comes first; failing that, whichever FindFirst comes upon
	// serves.
	TouchCamera* const onUi = UICameraTrans() ? UICameraTrans()->Get<TouchCamera>() : nullptr;
	return onUi ? onUi : FindFirst<TouchCamera>();
}

}
