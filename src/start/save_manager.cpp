#include "start/save_manager.h"
#include "config/app_const.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "engine/saves/save_set.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "game/ui/common_popups.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"
#include "rules/tutorial.h"

namespace TessaryEngine {

using namespace TessaryGame;

HOST_COMPONENT(SaveManager)

void SaveManager::Init()
{
	isInit = true;
	Keep(Module<SaveEvents>().written.Listen([this](bool isWritten) { Tell(isWritten); }));
}

// Words say once what can be done. The sign stands above all panels, in every scene, until a save succeeds.
void SaveManager::Tell(bool isWritten)
{
	if(isWritten == canSave) return;
	canSave = isWritten;
	const UIPanelManager* const panels = UIPanelManager::Instance();
	if(Object* const canvas = panels ? panels->GetUICanvas() : nullptr) canvas->Child("unsaved")->Show(!canSave);
	if(!canSave) UICommonPopup::Show(Words("notices.not_saved"));
}

void SaveManager::Started()
{
	Every(60, 300, [this] { SaveGameData(); });
	Every(60, 305, [this] { SaveBackUpGameData(); });
}

namespace {

DateTime LastSave() { return DateTime().AddSeconds(double(PlayerDataManager::g_playerData().GameSystemTimeOut)); }

void PrepareSave()
{
	for(const GameArea& area : Areas())
		if(area.beforeSave) area.beforeSave(ActiveScene());
}

}

void SaveManager::SaveGameData()
{
	PrepareSave();
	PlayerDataManager::SaveData();
}

void SaveManager::SaveBackUpGameData()
{
	PrepareSave();
	PlayerDataManager::SaveBackUpData();
}

void SaveManager::Focus(bool focus)
{
	Log(string("............获取或失去焦点.......") + (focus ? "True" : "False"));
	if(!focus)
		Leave();
	else if(GameSceneManager::IsChapter(ActiveScene()))
		Return();
	else if(TimeHelp::SecondsSince(LastSave()) > AppConst::ExitGame * 60)
		PlayerDataManager::OfflineState().isShowoffLin = true; // his camp tells of it as soon as he is there
	if(focus && !canSave) SaveGameData(); // perhaps he has made room
}

void SaveManager::Leave()
{
	PrepareSave();
	if(isInit) PlayerDataManager::SaveData();
	NoskLogManager::Instance().Loginout(ActiveScene());
}

// The absence stays unpaid, whatever else happens, until the chapter has begun anew. While the tutorial speaks, that
// waits for its end, but for a chapter's last words, which come anew. After a shorter one the day goes on where it
// stood.
void SaveManager::Return()
{
	const int away = TimeHelp::SecondsSince(PlayerDataManager::timeData().GetSystemTimeOut());
	Log("........离线时间..." + std::to_string(away));
	SceneDataManager* const scene = SceneDataManager::Instance();
	if(away <= AppConst::ExitGame * 60) return PlayerDataManager::timeData().MoveOnTo(TimeManager::Instance()->sec);
	if(!scene || PlayerDataManager::IsHaveNewbie(false)) return;
	scene->saveTime = false;
	PayAbsence();
}

void SaveManager::Frame(float)
{
	const SceneDataManager* const scene = SceneDataManager::Instance();
	if(scene && !scene->saveTime && GameSceneManager::IsChapter(ActiveScene())) PayAbsence();
}

void SaveManager::PayAbsence()
{
	GameSceneManager* const scenes = GameSceneManager::Instance();
	const UIPanelManager* const panels = UIPanelManager::Instance();
	const bool isLeaving = panels && panels->jumpBg && panels->jumpBg->IsShown(); // for a fight
	const bool isOver = GlobeFunction::isStopChapter() || ShownGuide() == int(GuideID_Enum::GE_ChapterEnd1);
	const bool isSpoken = UIMgr::GetShowUI<GuidePanel>() && !isOver;
	if(PlayerDataManager::IsHaveNewbie(false) || isSpoken || isLeaving || !scenes) return;
	PlayerDataManager::OfflineState().isShowoffLin = true;
	scenes->ReloadGame();
}

}
