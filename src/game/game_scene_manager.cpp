/*
 * Moves the game between scenes in two steps: a jump clears the old scene, notes the target and
 * loads "JumpScene", and ToTargetScene later prepares and loads the target itself. For a chapter
 * the preparation sets the current ID, tables, clock and task checks before the scene loads. The
 * host's events for loaded and unloaded scenes come back to this class, which passes them on to
 * the game areas. ReloadGame takes another way, straight to "Loading".
 */
#include "game/game_scene_manager.h"
#include "config/json_manager.h"
#include "config/local_json_data_loader.h"
#include "engine/area.h"
#include "engine/assets/music_manager.h"
#include "engine/game_manager.h"
#include "engine/panels/last_words.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/world/screen_to_world_manager.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_challenges.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"

namespace TessaryEngine {

using namespace TessaryGame;

HOST_COMPONENT(GameSceneManager)

namespace {

// Chapter tasks and hero challenges stop counting while the scene changes.
void StopTaskChecks(bool stop)
{
	if(ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance()) tasks->StopTaskCheck(stop);
	if(HeroChallengeTaskManger* const tasks = HeroChallengeTaskManger::Instance()) tasks->StopTaskCheck(stop);
}

}

bool GameSceneManager::IsChapter(string_view scene) { return ChapterOf(scene) != 0; }

int GameSceneManager::ChapterOf(string_view scene) { return ChapterOfScene(scene); }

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
	// Noted before anything is loaded, while the old scene is still the active one.
	lastSceneName = ActiveScene();
	ChangeSceneClear();
	targetSceneName = tName;
	LoadScene("JumpScene");
}

void GameSceneManager::GoHome()
{
	if(GameSceneManager* const scenes = Instance()) scenes->JumpToChapter(0);
}

void GameSceneManager::JumpToChapter(int chapterID)
{
	lastSceneName = ActiveScene();
	ChangeSceneClear();
	// Stays in force through "JumpScene" until PrepareChapter lifts it.
	StopTaskChecks(true);
	ChapterSaveData& chapters = PlayerDataManager::chapterSaveData();
	// 0 becomes the saved main chapter, which an activity leaves unchanged, so this also leads
	// back out of an activity. Another ID without a save entry gets one here, before its scene
	// needs it.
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
	if(manager && manager->engineInterfaceManager) manager->engineInterfaceManager->ReloadGame();
	// Kept for the comparison below: the panels are built again just when loading has really
	// changed the language.
	const string before = LanguageManager::GetLanguageType();
	LanguageManager::LoadLanguage(LanguageManager::GetPlayerLauguage());
	ChangeSceneClear();
	UIPanelManager* const panels = UIPanelManager::Instance();
	if(panels && LanguageManager::GetLanguageType() != before) panels->MakeAnew();
	LoadScene("Loading");
}

void GameSceneManager::ChangeSceneClear()
{
	// The areas end first, while panels, tweens and world tags still exist for them to use. The
	// jump background comes after HideAllUI and covers the change until SceneLoaded takes it away.
	for(const GameArea& area : Areas())
		if(area.sceneEnds) area.sceneEnds();
	MusicManager::FadeMusic();
	UIMgr::HideAllUI(true);
	if(UIPanelManager* const panels = UIPanelManager::Instance()) panels->ShowJumpBg();
	FinishTweens();
	if(ScreenToWorldManager* const tags = ScreenToWorldManager::Instance()) tags->ClearAll();
}

// --- Arriving ---------------------------------------------------------------------

void GameSceneManager::ToTargetScene()
{
	// A target that is no chapter, such as a fight, is loaded without preparation, so the current
	// chapter and its tables stay.
	if(IsChapter(targetSceneName)) PrepareChapter(ChapterOf(targetSceneName));
	LoadScene(targetSceneName);
}

void GameSceneManager::PrepareChapter(int chapterID)
{
	// Coming back to the same chapter, as after a fight, skips the tables and renews just the late
	// set-up and the clock.
	if(chapterID != PlayerDataManager::GetCurChapterID())
	{
		const bool isActivity = PlayerDataManager::IsActivity(chapterID);
		// An activity is remembered in the scene data and leaves the player's main chapter alone.
		// A main chapter writes 0 there, so that the activity no longer counts as current.
		if(SceneDataManager* const scene = SceneDataManager::Instance())
			scene->curActiveSceneID = isActivity ? chapterID : 0;
		if(!isActivity) PlayerDataManager::g_playerData().curChapterID = chapterID;
		if(!LocalJsonDataLoader::LoadTables(chapterID)) return EndWith(LastWords::FilesAreDamaged);
	}
	PlayerDataManager::chapterSaveData().LateInit();
	StartClock(chapterID);
	// In an activity the checks remain stopped; they resume with the next main chapter.
	if(!PlayerDataManager::IsActivity(chapterID)) StopTaskChecks(false);
}

void GameSceneManager::StartClock(int chapterID)
{
	// The chapter's time is opened before TimeManager starts to run on it.
	PlayerDataManager::timeData().OpenChapterGameSystemTime(chapterID);
	if(TimeManager* const time = TimeManager::Instance()) time->StartChapter();
}

void GameSceneManager::SceneLoaded(const string& scene)
{
	if(UIPanelManager* const panels = UIPanelManager::Instance()) panels->HideJumpBg();
	for(const GameArea& area : Areas())
		if(area.sceneBegins) area.sceneBegins(scene);
	GameManager* const manager = GameManager::Instance();
	// StartGame comes after the areas have had their sceneBegins, so they are set up when the
	// chapter starts. "JumpScene" and fights raise the same event but don't start the game.
	if(IsChapter(scene) && manager) manager->StartGame();
}

void GameSceneManager::SceneUnloaded(const string& scene)
{
	Log("sceneUnLoaded scene:" + scene);
	for(const GameArea& area : Areas())
		if(area.sceneIsGone) area.sceneIsGone(scene);
}

}
