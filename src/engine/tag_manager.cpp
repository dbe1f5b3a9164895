/*
 * Gives the names of tags, sorting layers and layers.
 */
#include "engine/tag_manager.h"

namespace TessaryEngine {

vector<string> TagManager::ConverTagToArray()
{
	return {
	    "StartTag", "Build", "FightHero", "FightMonster", "FightFormation", "Waste", "RepairBuild", "AdBox", "EndTag"};
}

// The enum's value is the index, so the list must follow the enum's order; at throws beyond its
// end.
string TagManager::GetTag(TagType tagType) { return ConverTagToArray().at(size_t(tagType)); }

vector<string> TagManager::ConverSortLayerToList() { return {"Default", "Effect"}; }

vector<string> TagManager::ConverLayerToList() { return {"model", "land", "Dto2D"}; }

}
