/*
 * Counts down to the next change of the poison cloud, flips the cloud, lets the chapter change its
 * poison time and tells the listeners.
 */
#include "map/record/chapter_manager.h"
#include "engine/player_data_manager.h"
#include "game/globe_function.h"
#include "game/player_data.h"
#include "host/fields.h"
#include "map/record/chapter_base.h"

namespace TessaryGame {

HOST_COMPONENT(ChapterManager)

// Only in the highest chapter that the player has reached.
void ChapterManager::Frame(float dt)
{
	const int id = PlayerDataManager::g_playerData().maxChapterID;
	ChapterBase* const chapter = PlayerDataManager::chapterSaveData().chapterDic.Find(id);
	// A time of 0 or less means that no countdown runs.
	if(!chapter || chapter->radMaxLv || chapter->poisonOpenTime <= 0) return;
	chapter->poisonOpenTime -= dt;
	if(chapter->poisonOpenTime > 0) return;
	chapter->poisonCloud = !chapter->poisonCloud;
	chapter->ChangePoisonTime(id);
	// Raised last, because listeners may read poisonCloud from the chapter themselves.
	GlobeFunction::Events().PoisonCloudEvent.Raise(id, chapter->poisonCloud);
}

}
