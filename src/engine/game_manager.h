#pragma once
#include "engine/assets/asset_manager.h"
#include "engine/singleton.h"

namespace TessaryEngine {

// How the framework calls into the game. The game's own hook stands on the object "Manager".
struct EngineInterfaceManager : Component
{
	virtual void StartGame() {} // a chapter scene has loaded
	virtual void ReloadGame() {} // the whole game is about to load again
	virtual void HandleCompareTag(Object&) {} // a tap on an object of the scene
	virtual void HandleDown(Object&) {} // a press on one
};

// Holds what all of the framework asks for: how assets are loaded, the hook into the game, and whether start-up is
// done.
class GameManager : public Singleton<GameManager>
{
public:
	AssetLoadMode LoadMode = AssetLoadMode::AssetBundleMode;
	Ref<EngineInterfaceManager> engineInterfaceManager;

	static bool& IsAuthoring(); // start-up then takes the load mode for authors
	static bool& isInit(); // stays true when the game passes through the scene "Loading" again

	void Init();
	void InitEnvironment() {} // the host always runs at 60 frames a second
	void StartGame();
	void Fields(FieldList&) override;
};

}
