#include "engine/area.h"
#include "rules/godguns/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame { namespace {

void StampTime(const string& scene)
{
	if(scene == "GodGuns") PlayerDataManager::godGunsSaveData().SaveGodGunTimeOut();
}

const Announced godguns{{.records = {Record<GodGunsSaveData>()}, .sceneIsGone = StampTime, .beforeSave = StampTime}};

}}
