/*
 * Announces the save record of the GodGuns scene at program start, with callbacks that renew it on
 * entry and stamp the time on leaving and before saving; each checks the scene's name first.
 */
#include "engine/area.h"
#include "host/basics/log.h"
#include "rules/godguns/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame { namespace {

// On a new day the way home asks again.
void Begin(const string& scene)
{
	if(scene == "GodGuns") PlayerDataManager::godGunsSaveData().Init();
}

void StampTime(const string& scene)
{
	if(scene == "GodGuns") PlayerDataManager::godGunsSaveData().SaveGodGunTimeOut();
}

void Leave(const string& scene)
{
	if(scene == "GodGuns") Log("退出枪神场景，保存枪神离线时间");
	StampTime(scene);
}

const Announced godguns{
    {.records = {Record<GodGunsSaveData>()}, .sceneBegins = Begin, .sceneIsGone = Leave, .beforeSave = StampTime}};

}}
