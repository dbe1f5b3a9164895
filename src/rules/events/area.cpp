#include "engine/area.h"
#include "config/activity_chapter.h"
#include "host/objects/scene.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/seven_days.h"
#include "rules/events/time_challenge.h"
#include "rules/events/war_order.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/time_manager.h"

namespace TessaryGame { namespace {

void CountVisit(const string& scene)
{
	const bool isSideMode = scene == "GodGuns" || IsActivityChapter(ChapterOfScene(scene));
	if(isSideMode) PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::goActivityScene, 1);
}

// What a chapter's challenge owes to a player who has gone on: no button leads there any more.
void KeepChallenge()
{
	if(auto* const tasks = LimitedChallengeTaskManager::Instance())
		PlayerDataManager::g_playerData().Keep(tasks->ClaimAll());
}

// Modes and seasons change only where the player sees it: at the camp of his furthest chapter.
void Advance()
{
	const int chapter = ChapterOfScene(ActiveScene()), furthest = PlayerDataManager::GetMaxChapterID();
	if(chapter == 0 || chapter > furthest) return;
	if(chapter < furthest) return KeepChallenge();
	PlayerDataManager::activeGameManageData().Update();
	PlayerDataManager::warOrderData().Update();
	if(auto* const tasks = VidudodIdadeWarOrderTaskManger::Instance()) tasks->ResetOldTasks();
}

void Start()
{
	PlayerDataManager::sevenDaySaveData().AddCheckTime();
	if(TimeManager* const time = TimeManager::Instance())
		time->RegisterUpdateFun(&PlayerDataManager::activeGameManageData(), Advance);
}

const Announced events{{.records = {Record<ActiveGameManageData>(), Record<WarOrderData>(), Record<SevenDaySaveData>()},
    .gameStarts = Start,
    .sceneBegins = CountVisit,
    .commands = {
        {"chainBtn", [] { PlayerDataManager::activeGameManageData().Follow(int(Typed().amount.value_or(1))); }}}}};

}}
