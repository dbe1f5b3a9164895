/*
 * Decides what the player sees when the current chapter is finished. Both entry points rest on
 * IsOver: SayThatLandIsDone gives a hint in the chapters between the first and the last, and
 * ChapterIsOver opens the closing panel of the first chapter or the summary from the last one on.
 */
#include "game/chapter_over.h"
#include "config/app_const.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "host/objects/scene.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"

namespace TessaryGame {

class ChapterSummaryPanel;

static bool IsOver(int chapter)
{
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	// An earlier chapter that is visited again doesn't count as over, nor does one with a stage
	// still due.
	return chapter == PlayerDataManager::GetMaxChapterID() && tasks && tasks->IsAllTaskCom() && !tasks->StageIsDue();
}

void GlobeFunction::SayThatLandIsDone()
{
	constexpr int story = int(GuideID_Enum::GE_ChapterIsDone);
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(chapter == 1 || chapter >= AppConst::MaxChapter || !IsOver(chapter)) return;
	ChapterTaskDataManager& tasks = *ChapterTaskDataManager::Instance();
	// The exchange notes the chapter while it compares: the first call finds another number and
	// goes on, the next finds the same and stops. While the red tip shows, nothing is noted, so
	// the hint can still come later.
	if(tasks.redTipIsShow || std::exchange(tasks.toldToBeDone, chapter) == chapter) return; // he has found it, or knows
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(story, chapter, {}));
}

void GlobeFunction::ChapterIsOver()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	const bool isHere = GameSceneManager::IsChapter(ActiveScene()); // else it comes once he is back
	if(!isHere || !IsOver(chapter)) return;
	if(chapter == 1)
	{
		UIMgr::HideAllUI(false);
		NoskLogManager::Instance().ChapterStart(0);
		return UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(GuideID_Enum::GE_ChapterEnd1)));
	}
	// Chapters in between end without a panel here. From the last one on, the summary waits as
	// long as newbieDic holds the story guide.
	if(chapter < AppConst::MaxChapter ||
	    PlayerDataManager::GetCurChapter().newbieDic.Has(int(GuideID_Enum::GE_ChapterStory)))
		return;
	UIMgr::HideAllUI(false);
	UIMgr::ShowPanel<ChapterSummaryPanel>(); // no button leads there
}

}
