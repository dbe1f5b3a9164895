/*
 * Collects what the areas announce about themselves in one list, which Areas hands out read-only.
 */
#include "engine/area.h"

namespace TessaryEngine {

namespace {

vector<GameArea>& All()
{
	// Made on first use, because Announced constants in other source files may be constructed
	// before this file's own statics.
	static vector<GameArea> areas;
	return areas;
}

}

Announced::Announced(GameArea area) { All().push_back(std::move(area)); }

const vector<GameArea>& Areas() { return All(); }

TypedNumbers& Typed() { return Module<TypedNumbers>(); }

}
