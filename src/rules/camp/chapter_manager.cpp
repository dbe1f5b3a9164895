#include "rules/camp/chapter_manager.h"
#include "host/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/globe_events.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(ChapterManager)

// Only in the highest chapter that the player has reached.
void ChapterManager::Frame(float dt)
{
	const int id = PlayerDataManager::g_playerData().maxChapterID;
	ChapterBase* const chapter = PlayerDataManager::chapterSaveData().chapterDic.Find(id);
	if(!chapter || chapter->radMaxLv || chapter->poisonOpenTime <= 0) return;
	chapter->poisonOpenTime -= dt;
	if(chapter->poisonOpenTime > 0) return;
	chapter->poisonCloud = !chapter->poisonCloud;
	chapter->ChangePoisonTime(id);
	GlobeFunction::Events().PoisonCloudEvent.Raise(id, chapter->poisonCloud);
}

}
