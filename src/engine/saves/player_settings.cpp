/*
 * Gives out the settings that were last put to use, or the defaults until then.
 */
#include "engine/saves/player_settings.h"
#include "host/host.h"

namespace TessaryEngine {

namespace {

struct State
{
	const PlayerSettings* used = nullptr;
	PlayerSettings fresh;
};

}

const PlayerSettings& PlayerSettings::Get()
{
	const State& state = host::Module<State>();
	return state.used ? *state.used : state.fresh;
}

// Keeps only the address, so the object must outlive its use.
void PlayerSettings::Use() const { host::Module<State>().used = this; }

}
