#include "start/save_manager.h"
#include "config/app_const.h"
#include "engine/area.h"
#include "engine/time_help.h"
#include "engine/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "host/fields.h"
#include "host/log.h"
#include "pending/services.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/time_data.h"

namespace TessaryEngine {

using namespace TessaryGame;

HOST_COMPONENT(SaveManager)

void SaveManager::Started()
{
	Every(60, 300, [this] { SaveGameData(); });
	Every(60, 305, [this] { SaveBackUpGameData(); });
}

void SaveManager::SaveGameData() { PlayerDataManager::SaveData(); }

void SaveManager::SaveBackUpGameData() { PlayerDataManager::SaveBackUpData(); }

void SaveManager::Focus(bool focus)
{
	Log(string("............获取或失去焦点.......") + (focus ? "True" : "False"));
	if(!focus)
		Leave();
	else if(GameSceneManager::IsChapter(ActiveScene()))
		Return();
}

void SaveManager::Leave()
{
	const string& scene = ActiveScene();
	for(const GameArea& area : Areas())
		if(area.playerLeaves) area.playerLeaves(scene);
	if(isInit) PlayerDataManager::SaveData();
	NoskLogManager::Instance().Loginout(scene);
}

void SaveManager::Return()
{
	const int away =
	    TimeHelp::DiffSecondByTwoDateTime(TimeHelp::GetNowTime(), PlayerDataManager::timeData().GetSystemTimeOut());
	Log("........离线时间..." + std::to_string(away));
	if(away <= AppConst::ExitGame * 60 || UIMgr::GetShowUI<GuidePanel>() || UIMgr::GetShowUI<OffLinePanel>()) return;
	PlayerDataManager::OfflineState().isShowoffLin = true;
	if(SceneDataManager* const scene = SceneDataManager::Instance()) scene->saveTime = false;
	if(GameSceneManager* const scenes = GameSceneManager::Instance()) scenes->ReloadGame();
}

}
