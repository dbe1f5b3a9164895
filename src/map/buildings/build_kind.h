#pragma once
#include "host/base.h"
#include "rules/camp/build_type.h"

namespace TessaryGame {

// What moves at a workplace while somebody works there.
enum class DeskWork
{
	Nothing,
	Clips, // tools on the desk
	Plots, // plants that grow
	Trees // a tree of the map
};

// What sets a kind of building apart on the map.
struct BuildKind
{
	int type = 0;
	DeskWork work = DeskWork::Nothing;
	bool hasLight = true; // at night
	bool isPaid = false; // a part of it shows until the chapter's gift pack was bought
	host::string_view screen; // an effect at its front
	host::vec3 screenAt{0};
};

const BuildKind& KindOf(int buildType);

}
