#include "engine/game_manager.h"
#include "host/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(GameManager, LoadMode)

bool& GameManager::isInit()
{
	struct State
	{
		bool isInit = false;
	};
	return Module<State>().isInit;
}

void GameManager::Init() { KeepAcrossScenes(object); }

void GameManager::StartGame()
{
	if(engineInterfaceManager) engineInterfaceManager->StartGame();
}

}
