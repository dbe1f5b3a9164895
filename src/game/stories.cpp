/*
 * Routines that play a story or a guide in the GuidePanel and end when it has closed, or at once
 * if there is nothing to play.
 */
#include "game/stories.h"
#include "config/json_manager.h"
#include "game/panels/home.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

bool HasStory(int type, int object)
{
	// Type 3 and object 12 look for the key "3_12".
	return JsonManager::Get().plotDic.contains(std::to_string(type) + "_" + std::to_string(object));
}

Routine PlayStory(int type, int object)
{
	if(HasStory(type, object) && HasGuides()) co_await ShowAndWait<GuidePanel>(GuidePanelData(object, type, {}));
}

Routine PlayGuide(int guide)
{
	if(!JsonManager::Get().chapterGuideDic.contains(guide)) co_return;
	// Marked as completed before the panel opens, and so even when guides are not shown.
	PlayerDataManager::GetCurChapter().CompleteNewbie(guide);
	if(HasGuides()) co_await ShowAndWait<GuidePanel>(GuidePanelData(guide));
}

}
