#include "game/chapter_over.h"
#include "config/app_const.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/home.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"

namespace TessaryGame {

class ChapterSummaryPanel;

// The button that leads on stands among the tasks.
static void SayThatItIsDone(int chapter)
{
	constexpr int story = int(GuideID_Enum::GE_ChapterIsDone);
	ChapterBase& camp = PlayerDataManager::GetCurChapter();
	if(camp.newbieDic.Has(story) || UIMgr::GetShowUI<GuidePanel>()) return;
	camp.CompleteNewbie(story);
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(story, chapter, {}));
}

void GlobeFunction::ChapterIsOver()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	if(chapter != PlayerDataManager::GetMaxChapterID() || !tasks || !tasks->IsAllTaskCom() || tasks->StageIsDue())
		return;
	if(chapter == 1)
	{
		UIMgr::HideAllUI(false);
		NoskLogManager::Instance().ChapterStart(0);
		return UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(GuideID_Enum::GE_ChapterEnd1)));
	}
	if(chapter < AppConst::MaxChapter) return SayThatItIsDone(chapter);
	if(PlayerDataManager::GetCurChapter().newbieDic.Has(int(GuideID_Enum::GE_ChapterStory))) return;
	UIMgr::HideAllUI(false);
	UIMgr::ShowPanel<ChapterSummaryPanel>(); // no button leads there
}

}
