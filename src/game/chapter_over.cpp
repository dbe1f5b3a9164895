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

void GlobeFunction::ChapterIsOver()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	if(chapter != PlayerDataManager::GetMaxChapterID() || !tasks || !tasks->IsAllTaskCom() || tasks->StageIsDue())
		return;
	const bool isUntold = !PlayerDataManager::GetCurChapter().newbieDic.Has(int(GuideID_Enum::GE_ChapterStory));
	const bool isLast = chapter == AppConst::MaxChapter && isUntold; // no button leads on
	if(chapter != 1 && !isLast) return;
	UIMgr::HideAllUI(false);
	if(isLast) return UIMgr::ShowPanel<ChapterSummaryPanel>();
	NoskLogManager::Instance().ChapterStart(0);
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(GuideID_Enum::GE_ChapterEnd1)));
}

}
