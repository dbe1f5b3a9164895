/*
 * Sets the chapter's clock to the second that the player's time data gives.
 */
#include "game/time_manager.h"
#include "engine/player_data_manager.h"
#include "game/time_data.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_COMPONENT(TimeManager)

void TimeManager::StartChapter() { sec = PlayerDataManager::timeData().GetGameSystem(true); }

}
