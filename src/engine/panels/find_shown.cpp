/*
 * Walks the tree depth first for the nth shown object of a name; a hidden object is passed over
 * with all that lies below it.
 */
#include "engine/panels/find_shown.h"
#include "host/objects/object.h"

namespace TessaryEngine {

static Object* Find(const Object& tree, string_view name, int& toSkip)
{
	for(Object* const child : tree.Children())
	{
		if(!child->IsShown()) continue;
		if(child->name == name && toSkip-- == 0) return child;
		if(Object* const below = Find(*child, name, toSkip)) return below;
	}
	return nullptr;
}

Object* FindShownBelow(const Object& tree, string_view name)
{
	const size_t colon = name.find(':');
	// In "btnSwitch:2" the digit gives '2' - '1' = 1, so one match is skipped.
	int toSkip = colon == string_view::npos ? 0 : name[colon + 1] - '1';
	return tree.IsLive() ? Find(tree, name.substr(0, colon), toSkip) : nullptr;
}

}
