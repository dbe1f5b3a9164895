/*
 * Begins a chapter and turns touches on the map into the actions that the game's areas have
 * announced. StartGame runs in a fixed order: it opens the main panel, shows the tutorial step
 * that is due, handles the absence, and leaves a routine behind that waits to report the chapter's
 * end. What these steps share is the current chapter's record, above all its curNewbieID. Touches
 * take another path: the tag of the touched object is compared with the areas' lists, and the
 * first match acts.
 */
#include "start/game_engine_interface_manager.h"
#include "config/app_const.h"
#include "config/haze_const.h"
#include "config/json_manager.h"
#include "engine/area.h"
#include "engine/assets/music_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/world/tag_manager.h"
#include "game/chapter_over.h"
#include "game/gift_moments.h"
#include "game/globe_function.h"
#include "game/panels/camp.h"
#include "game/panels/home.h"
#include "game/panels/logistic.h"
#include "game/ui/reward_panel.h"
#include "home/offline_handle.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/seven_days.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_COMPONENT(GameEngineInterfaceManager)

namespace {

bool IsGuidePending()
{
	// A step is pending as long as the guide table has an entry for its number; a number without
	// one leaves nothing to show.
	return JsonManager::Get().chapterGuideDic.contains(PlayerDataManager::GetCurChapter().curNewbieID);
}

// Whoever was away hears of that first, and sees what it has brought.
Routine EndChapter()
{
	const auto isTold = [] { return !UIMgr::GetShowUI<OffLinePanel>() && !UIMgr::GetShowUI<RewardPanel>(); };
	co_await Until(isTold);
	GlobeFunction::ChapterIsOver();
}

}

// --- A chapter begins -------------------------------------------------------------

void GameEngineInterfaceManager::StartGame()
{
	MusicManager::PlayMusicBG("gamebackground");
	const int id = PlayerDataManager::GetCurChapterID();
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	// A negative value counts as not set yet. Zero is a real satisfaction and stays.
	if(chapter.satisfaction < 0) chapter.satisfaction = AppConst::Satisfaction;
	// Comes before CheckNewbie: in an activity it can raise curNewbieID, and CheckNewbie would
	// otherwise show a step that the player knows.
	OpenMainPanel(id);
	ShowLog(false);
	CheckNewbie();
	GlobeFunction::OfflineHandle(true);
	Run(EndChapter);
	if(!PlayerDataManager::IsActivity(id))
	{
		const BuildSaveBase* const car = PlayerDataManager::GetBuildDataByID(Lampwagon);
		// A chapter without a record of the Lampwagon reports level 0.
		PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::UpBuild, car ? car->buildLv : 0);
	}
	Offers::Notice(Moment::ChapterBegins);
	PlayerData& player = PlayerDataManager::g_playerData();
	if(player.maxChapterID > 3) player.warOrderOpen = true;
	const bool hasPoisonCloud = id >= AppConst::RampantHaze && !PlayerDataManager::IsActivity(id);
	// The time is set only if there is none yet, so a chapter that is entered again keeps the one
	// it has. A pending tutorial step puts it off to a later start.
	if(!IsGuidePending() && hasPoisonCloud && chapter.poisonOpenTime <= 0) chapter.ChangePoisonTime();
	NoskLogManager::Instance().ChapterActivate(id, true);
}

void GameEngineInterfaceManager::OpenMainPanel(int chapter)
{
	if(!PlayerDataManager::IsActivity(chapter)) return UIMgr::ShowPanel<HomePagePanel>();
	SkipKnownTutorial(chapter);
	UIMgr::ShowPanel<LogisticMainUI>();
}

// What the player has learned in an earlier run of an activity does not come again.
void GameEngineInterfaceManager::SkipKnownTutorial(int activity)
{
	constexpr int FirstParcelYard = 1002, ParcelYardHint = 9001;
	PlayerData& player = PlayerDataManager::g_playerData();
	// A reference, so that the loop moves the chapter's own record on and IsGuidePending sees the
	// new number. With steps 1 and 2 known and 3 unknown, it stops at 3.
	int& guide = PlayerDataManager::GetCurChapter().curNewbieID;
	while(IsGuidePending() && player.KnowsGuide(activity, guide)) ++guide;
	if(activity == FirstParcelYard && !player.guideDic.Has(ParcelYardHint)) player.guideDic.Set(ParcelYardHint, 1);
}

void GameEngineInterfaceManager::CheckNewbie()
{
	const int id = PlayerDataManager::GetCurChapterID();
	const int guide = PlayerDataManager::GetCurChapter().curNewbieID;
	// Step 1 of a later regular chapter gets the introduction in place of the guide panel; the
	// first chapter and activities go straight to their guide.
	const bool isFirstEntry = guide == 1 && id > 1 && !PlayerDataManager::IsActivity(id);
	if(isFirstEntry)
	{
		if(id == 2) NoskLogManager::Instance().ChapterStart(4);
		if(CapterCameraSet* const camera = CapterCameraSet::Instance()) camera->SetInitCamera();
		UIMgr::ShowPanel<ChapterSwitchingPanel>(ChapterChangeData(id));
	}
	else if(IsGuidePending())
		UIMgr::ShowPanel<GuidePanel>(GuidePanelData(guide));
	SceneDataManager* const scene = SceneDataManager::Instance();
	// The flag is cleared as it is read, so one request opens the panel once.
	if(scene && std::exchange(scene->isHaveGuide, false)) UIMgr::ShowPanel<GuidePanel>();
}

void GameEngineInterfaceManager::ReloadGame() { ScenePoolManager::Instance().DespawnAll(); }

// --- Taps on the map --------------------------------------------------------------

namespace {

// The member pointer chooses the list, taps or presses. When two areas claim the same tag, only
// the earlier one acts; an object whose tag nobody claims is ignored.
void Find(Member<GameArea, vector<GameArea::Touch>> touches, Object& thing)
{
	for(const GameArea& area : Areas())
		for(const GameArea::Touch& touch : area.*touches)
			if(thing.tag == TagManager::GetTag(touch.tag)) return touch.act(thing);
}

}

void GameEngineInterfaceManager::HandleCompareTag(Object& hitTrans) { Find(&GameArea::taps, hitTrans); }

void GameEngineInterfaceManager::HandleDown(Object& hitTrans) { Find(&GameArea::presses, hitTrans); }

}
