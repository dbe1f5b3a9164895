#include "engine/safe_area.h"
#include "game/scene_data_manager.h"
#include "host/fields.h"
#include "host/rect.h"

namespace TessaryEngine {

HOST_COMPONENT(SafeAreaCutRect)
HOST_COMPONENT(SafeAreaSetting)

namespace {

float Hight()
{
	const auto* const scene = TessaryGame::SceneDataManager::Instance();
	return scene ? std::trunc(scene->offHeight) : 0;
}

}

void SafeAreaCutRect::Created()
{
	if(Rect* const rect = object.GetRect()) rect->SetOffsets(rect->Low(), rect->High() - vec2(0, Hight()));
}

void SafeAreaSetting::Created() { object.SetPosition(object.Position() - vec3(0, Hight(), 0)); }

}
