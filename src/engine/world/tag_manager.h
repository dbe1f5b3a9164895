#pragma once
#include "engine/base.h"

namespace TessaryEngine {

enum class TagType // of the objects in a scene that taps mean
{
	StartTag,
	Build,
	FightHero,
	FightMonster,
	FightFormation,
	Waste,
	RepairBuild,
	AdBox,
	EndTag
};

namespace TagManager {

string GetTag(TagType tagType); // as Object::tag has it

}

}
