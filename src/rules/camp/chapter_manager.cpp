#include "rules/camp/chapter_manager.h"
#include "host/files/fields.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(ChapterManager)

namespace {

// The highest chapter that the player has reached is visited again and again, until its Lampwagon can rise no further.
// Elsewhere a cloud that is still there leaves for good.
void Count(int id, float dt)
{
	ChapterBase* const chapter = PlayerDataManager::chapterSaveData().chapterDic.Find(id);
	if(!chapter || chapter->poisonOpenTime <= 0) return;
	const bool isVisited = id == PlayerDataManager::GetMaxChapterID() && !chapter->radMaxLv;
	if(!isVisited && !chapter->poisonCloud) return;
	chapter->poisonOpenTime -= dt;
	if(chapter->poisonOpenTime > 0) return;
	chapter->poisonCloud = !chapter->poisonCloud;
	chapter->ChangePoisonTime(id);
	Module<CampEvents>().PoisonCloudEvent.Raise(id, chapter->poisonCloud);
}

}

void ChapterManager::Frame(float dt)
{
	const int highest = PlayerDataManager::GetMaxChapterID(), here = PlayerDataManager::GetCurChapterID();
	Count(highest, dt);
	if(here != highest) Count(here, dt);
}

}
