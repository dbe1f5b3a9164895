/*
 * Holds the one slot for the entered fight, empty until somebody fills it.
 */
#include "rules/fight/fight_scene_data.h"
#include "host/host.h"

namespace TessaryGame {

optional<JumpFightSceneData>& BaseFightScene::sceneData()
{
	struct State
	{
		optional<JumpFightSceneData> data;
	};
	return Module<State>().data;
}

}
