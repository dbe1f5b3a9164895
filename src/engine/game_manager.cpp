/*
 * Keeps the start-up flags apart from any instance and passes the start on to the game's hook.
 */
#include "engine/game_manager.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(GameManager, LoadMode)

namespace {

struct State
{
	bool isInit = false, isAuthoring = false;
};

}

bool& GameManager::isInit() { return Module<State>().isInit; }
bool& GameManager::IsAuthoring() { return Module<State>().isAuthoring; }

void GameManager::Init()
{
	KeepAcrossScenes(object);
	// Replaces the LoadMode field, so the flag must be set before Init.
	if(IsAuthoring()) LoadMode = AssetLoadMode::EditorMode;
}

void GameManager::StartGame()
{
	if(engineInterfaceManager) engineInterfaceManager->StartGame();
}

}
