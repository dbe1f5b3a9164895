/*
 * Lists the names of tags, sorting layers and layers; the tags come from GetTag, from StartTag to
 * EndTag inclusive.
 */
#include "engine/spare/tag_manager.h"

namespace TessaryEngine {

vector<string> TagManager::ConverTagToArray()
{
	vector<string> tags;
	for(int tag = int(TagType::StartTag); tag <= int(TagType::EndTag); ++tag) tags.push_back(GetTag(TagType(tag)));
	return tags;
}

vector<string> TagManager::ConverSortLayerToList() { return {"Default", "Effect"}; }

vector<string> TagManager::ConverLayerToList() { return {"model", "land", "Dto2D"}; }

}
