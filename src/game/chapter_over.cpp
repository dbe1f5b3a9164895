#include "game/chapter_over.h"
#include "engine/ui_mgr.h"
#include "game/panels/home.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"

namespace TessaryGame {

void GlobeFunction::ChapterIsOver()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	if(chapter != PlayerDataManager::g_playerData().maxChapterID || !tasks || !tasks->IsAllTaskCom()) return;
	UIMgr::HideAllUI(false);
	if(chapter != 1) return;
	NoskLogManager::Instance().ChapterStart(0);
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(GuideID_Enum::GE_ChapterEnd1)));
}

}
