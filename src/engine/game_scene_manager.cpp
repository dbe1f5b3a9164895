/*
 * Moves the game between scenes in two steps. JumpScene and JumpToChapter clear the old scene,
 * keep the goal in targetSceneName and load the scene "JumpScene"; ToTargetScene then prepares the
 * data if the goal is a chapter, and loads it. ReloadGame goes straight to "Loading" instead. The
 * listeners set up in Created do what depends on a scene having come or gone: starting the game,
 * counting visits and saving times.
 */
#include "engine/game_scene_manager.h"
#include "config/json_manager.h"
#include "config/local_json_data_loader.h"
#include "engine/game_manager.h"
#include "engine/language_manager.h"
#include "engine/player_data_manager.h"
#include "engine/screen_to_world_manager.h"
#include "engine/ui_mgr.h"
#include "game/player_data.h"
#include "game/scene_data_manager.h"
#include "game/time_data.h"
#include "game/time_manager.h"
#include "host/fields.h"
#include "host/log.h"
#include "host/parse.h"
#include "map/buildings/build_manager.h"
#include "map/record/chapter_base.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"
#include "pending/events.h"
#include "pending/godguns.h"
#include "pending/logistic.h"
#include "pending/services.h"
#include "pending/survivors.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryEngine {

using namespace TessaryGame;

HOST_COMPONENT(GameSceneManager)

namespace {

template<class Manager>
void HideAllOf()
{
	if(Manager* const manager = Manager::Instance()) manager->HideAll();
}

// Chapter tasks and hero challenges stop counting while the scene changes.
void StopTaskChecks(bool stop)
{
	if(ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance()) tasks->StopTaskCheck(stop);
	if(HeroChallengeTaskManger* const tasks = HeroChallengeTaskManger::Instance()) tasks->StopTaskCheck(stop);
}

void CountVisitOfSideMode()
{
	PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::goActivityScene, 1);
}

}

// The spelling has to match the scene names that GetCurSceneName builds.
bool GameSceneManager::IsChapter(string_view scene) { return scene.find("Capter") != string_view::npos; }

// "Capter_12" gives 12. Without an underscore npos + 1 wraps to 0 and the whole name is parsed; a
// name that can't be parsed gives 0.
int GameSceneManager::ChapterOf(string_view scene)
{
	int64_t id = 0;
	return ParseNumber(scene.substr(scene.find('_') + 1), id) ? int(id) : 0;
}

string GameSceneManager::GetCurSceneName() { return "Capter_" + std::to_string(PlayerDataManager::GetCurChapterID()); }

bool GameSceneManager::IsChapter() const { return IsChapter(ActiveScene()); }

void GameSceneManager::Created()
{
	Keep(host::SceneLoaded().Listen([this](const string& scene) { SceneLoaded(scene); }));
	Keep(host::SceneUnloaded().Listen([this](const string& scene) { SceneUnloaded(scene); }));
}

// --- Leaving ----------------------------------------------------------------------

void GameSceneManager::JumpScene(const string& tName)
{
	lastSceneName = ActiveScene();
	ChangeSceneClear();
	targetSceneName = tName;
	LoadScene("JumpScene");
}

void GameSceneManager::JumpToChapter(int chapterID)
{
	lastSceneName = ActiveScene();
	ChangeSceneClear();
	// PrepareChapter lets them count again, but not for an activity.
	StopTaskChecks(true);
	ChapterSaveData& chapters = PlayerDataManager::chapterSaveData();
	// 0 means the chapter in the save. PrepareChapter doesn't overwrite that number for an
	// activity, so with 3 saved, 0 leads from an activity back to "Capter_3".
	if(chapterID == 0)
		chapterID = PlayerDataManager::g_playerData().curChapterID;
	else if(!chapters.chapterDic.Has(chapterID))
		chapters.AddChapter(chapterID);
	targetSceneName = "Capter_" + std::to_string(chapterID);
	LoadScene("JumpScene");
}

void GameSceneManager::ReloadGame()
{
	const GameManager* const manager = GameManager::Instance();
	// The hook hears of it while the old scene and its managers are still untouched.
	if(manager && manager->engineInterfaceManager) manager->engineInterfaceManager->ReloadGame();
	LanguageManager::LoadLanguage(LanguageManager::GetPlayerLauguage());
	ChangeSceneClear();
	LoadScene("Loading");
}

void GameSceneManager::ChangeSceneClear()
{
	// Asks the active scene, so this method has to run before LoadScene is called.
	if(IsChapter())
	{
		HideAllOf<WorkerManager>();
		HideAllOf<BuildManager>();
		HideAllOf<WasteManager>();
		HideAllOf<EventSceneManager>();
		HideAllOf<MapManager>();
		if(CapterCameraSet* const camera = CapterCameraSet::Instance())
		{
			camera->StopRoutines();
			camera->isStopUpdate = true;
		}
	}
	UIMgr::HideAllUI(true);
	// The cover stays until the next SceneLoaded, which takes it away whatever the scene is.
	if(UIPanelManager* const panels = UIPanelManager::Instance()) panels->ShowJumpBg();
	FinishTweens();
	if(ScreenToWorldManager* const tags = ScreenToWorldManager::Instance()) tags->ClearAll();
}

// --- Arriving ---------------------------------------------------------------------

void GameSceneManager::ToTargetScene()
{
	// The chapter's data comes first, since SceneLoaded starts the game on it.
	if(IsChapter(targetSceneName)) PrepareChapter(ChapterOf(targetSceneName));
	LoadScene(targetSceneName);
}

void GameSceneManager::PrepareChapter(int chapterID)
{
	// Tables are read again only when the chapter changes, and after the ids that tell which
	// chapter is current have been set.
	if(chapterID != PlayerDataManager::GetCurChapterID())
	{
		const bool isActivity = PlayerDataManager::IsActivity(chapterID);
		if(SceneDataManager* const scene = SceneDataManager::Instance())
			scene->curActiveSceneID = isActivity ? chapterID : 0;
		if(!isActivity) PlayerDataManager::g_playerData().curChapterID = chapterID;
		LocalJsonDataLoader::LoadTables();
	}
	PlayerDataManager::chapterSaveData().LateInit();
	StartClock(chapterID);
	if(!PlayerDataManager::IsActivity(chapterID)) StopTaskChecks(false);
}

void GameSceneManager::StartClock(int chapterID)
{
	// The chapter's time is opened before TimeManager starts on it.
	PlayerDataManager::timeData().OpenChapterGameSystemTime(chapterID);
	if(TimeManager* const time = TimeManager::Instance()) time->StartChapter();
}

void GameSceneManager::SceneLoaded(const string& scene)
{
	if(UIPanelManager* const panels = UIPanelManager::Instance()) panels->HideJumpBg();
	if(scene == "GodGuns") CountVisitOfSideMode();
	if(!IsChapter(scene)) return;
	const int chapter = ChapterOf(scene);
	if(PlayerDataManager::IsActivity(chapter))
	{
		ActiveGameManageData& activities = PlayerDataManager::activeGameManageData();
		for(const int activity : {1002, 1003})
			if(activities.GetActivitiesType(activity) != ActiveGameType::end)
				PlayerDataManager::logisticsBaseData().InitData();
		CountVisitOfSideMode();
	}
	// Comes after an activity's data has been set up, since the hook lets the game's own code run.
	if(GameManager* const manager = GameManager::Instance()) manager->StartGame();
	NoskLogManager::Instance().ChapterActivate(chapter, true);
}

void GameSceneManager::SceneUnloaded(const string& scene)
{
	Log("sceneUnLoaded scene:" + scene);
	SceneDataManager* const state = SceneDataManager::Instance();
	if(IsChapter(scene) && state)
	{
		// The id is taken from the name of the scene that went, so it doesn't depend on which
		// chapter is current by now.
		if(state->saveTime) PlayerDataManager::timeData().SaveChapterTime(ChapterOf(scene));
		// Clearing saveTime therefore skips one save only; the next chapter that is left is saved
		// again.
		state->saveTime = true;
	}
	if(scene == "GodGuns")
	{
		Log("退出枪神场景，保存枪神离线时间");
		PlayerDataManager::godGunsSaveData().SaveGodGunTimeOut();
	}
}

}
