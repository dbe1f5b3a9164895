/*
 * Starts the framework behind a loading bar and then loads the scene of the current chapter.
 * Created fills the list of steps only if the game isn't initialised yet; on a later pass the list
 * is empty and the bar just runs through. The order of the steps matters, since the tables need
 * the chapter from the player's record and the asset manager asks the game manager for its load
 * mode. RunInit and the popups all end in EnterGame, whose conditions let one call through.
 */
#include "start/scene_loading_manager.h"
#include "config/local_json_data_loader.h"
#include "engine/area.h"
#include "engine/assets/music_manager.h"
#include "engine/game_manager.h"
#include "engine/panels/auto_mach_canvas_scaler.h"
#include "engine/panels/last_words.h"
#include "engine/panels/load_bar.h"
#include "engine/panels/ui_mgr.h"
#include "engine/panels/ui_panel_manager.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/device/page.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/analytics.h"
#include "rules/services/app_events.h"
#include "rules/services/event_logger.h"
#include "rules/services/rewarded_ads.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"
#include "start/game_engine_interface_manager.h"
#include "start/save_manager.h"

namespace TessaryGame {

HOST_COMPONENT(SceneLoadingManager, loadImage, anim, versionTxt, notice)

namespace {

// A copy of one of the objects that live as long as the game.
Object* MakeKept(string_view name)
{
	const Asset<Object> original = Load<Object>(name, name);
	// An asset that can't be loaded gives null here. MakeUiRoot then ends the game with a message
	// if there is no panel manager, while MakeManager skips its setup.
	if(!original) return nullptr;
	Object& copy = Copy(*original);
	copy.name = name;
	KeepAcrossScenes(copy);
	return &copy;
}

void LoadPlayer()
{
	PlayerDataManager().InitPlayerData();
	NoskLogManager::Instance().LogLogin();
	Log("加载和初始化玩家数据");
}

void MakeUiRoot()
{
	MakeKept("UIRoot");
	if(!UIPanelManager::Instance()) return EndWith(LastWords::FilesAreDamaged); // nothing could be shown
	if(AutoMachCanvasScaler* const scaler = AutoMachCanvasScaler::Instance()) scaler->Init();
	Log("初始化UI完成");
}

void MakeManager()
{
	Object* const object = MakeKept("Manager");
	if(GameManager* const manager = GameManager::Instance(); manager && object)
	{
		manager->Init();
		manager->engineInterfaceManager = object->Get<GameEngineInterfaceManager>();
	}
	Log("初始化引擎完成");
}

void LoadAssetsAndTables()
{
	const GameManager* const manager = GameManager::Instance();
	// The mode comes from the manager of the step before; without one, asset bundles are used.
	AssetManager::CreateAssetManager(manager ? manager->LoadMode : AssetLoadMode::AssetBundleMode);
	// Loads the tables for the chapter in the player's record, so LoadPlayer has to be done. The
	// calls below are reached only with the tables loaded.
	if(!LocalJsonDataLoader::LoadTables(PlayerDataManager::GetCurChapterID()))
		return EndWith(LastWords::FilesAreDamaged);
	PlayerDataManager::chapterSaveData().LateInit();
	PlayerDataManager::GetCurChapter().RepeatLesson();
	PlayerDataManager::timeData().OpenChapterGameSystemTime(PlayerDataManager::GetCurChapterID());
	Log("资源加载器初始化");
}

void StartPanels()
{
	UIMgr::Init();
	if(AutoMachCanvasScaler* const scaler = AutoMachCanvasScaler::Instance()) scaler->Init();
	Log("初始化UIMgr");
}

void StartMusic()
{
	if(MusicManager* const music = MusicManager::Instance()) music->Init();
	MusicManager::PlayMusicBG("gamebackground");
	Log("初始化播放器");
}

void LoadWords()
{
	LanguageManager::InitLanguage();
	Log("初始化语言环境");
}

void StartSaving()
{
	if(SaveManager* const saves = SaveManager::Instance()) saves->Init();
	// From now on a pass through this scene leaves out the steps. The two that remain are already
	// in the list and still run this time.
	GameManager::isInit() = true;
	Log("初始化数据保存");
}

void MakeGameData()
{
	MakeKept("GameManager");
	Log("添加游戏数据管理类");
}

void StartClocks()
{
	Log("数据初始化");
	for(const GameArea& area : Areas())
		if(area.gameStarts) area.gameStarts();
}

}

void SceneLoadingManager::Created()
{
	LoadScene();
	if(versionTxt) versionTxt->Set("v" + AppVersion());
}

void SceneLoadingManager::LoadScene()
{
	if(!GameManager::isInit())
		actions = {LoadPlayer, MakeUiRoot, MakeManager, LoadAssetsAndTables, StartPanels, StartMusic,
		    [this] {
			    LoadWords();
			    if(notice) notice->Show();
		    },
		    StartSaving, MakeGameData, StartClocks};
	Run([this] { return RunInit(); });
}

Routine SceneLoadingManager::RunInit()
{
	for(size_t next = 0; curLoadedValue < 100;)
	{
		if(next < actions.size())
		{
			curLoadedValue += 2;
			actions[next++]();
			Log("进度条为：" + Shortest(curLoadedValue));
		}
		else
		{
			// Ten steps at 2 percent bring the bar to 20; 26 more frames make 98, and the next one
			// passes the limit and is set to exactly 100. With no steps it takes 34 frames. The
			// value must be 100 before EnterGame is called, which refuses anything less.
			curLoadedValue += 3;
			if(curLoadedValue >= 99.99f)
			{
				curLoadedValue = 100;
				EnterGame();
			}
		}
		// The bar begins at the share that was loaded before, not at zero: with a share of 0.5 and
		// 20 percent here it stands at 0.6.
		if(loadImage && anim) SetLoadRate(*loadImage, *anim, glm::mix(host::LoadedShare(), 1.f, curLoadedValue / 100));
		co_await NextFrame();
	}
}

bool& SceneLoadingManager::IsNoticeAccepted()
{
	struct State
	{
		bool accepted = true; // until the notice popup says otherwise
	};
	// The reference lets the notice write the same flag that EnterGame reads.
	return Module<State>().accepted;
}

void SceneLoadingManager::EnterGame()
{
	if(entered || curLoadedValue < 100 || !IsNoticeAccepted()) return;
	// Set before the scene is loaded, so that a second caller can't load it again.
	entered = true;
	InitAllSDK();
	GameSceneManager::StartClock(PlayerDataManager::GetCurChapterID()); // the bar may have stood still for long
	host::LoadScene(GameSceneManager::GetCurSceneName());
}

void SceneLoadingManager::InitAllSDK()
{
	AnalyticsSDKManager::Instance().Init();
	AppEventsSDKManager::Instance().Init();
	AdMediationManager::Instance().Init();
}

}
