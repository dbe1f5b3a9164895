#include "engine/world/tag_manager.h"

namespace TessaryEngine {

namespace {

constexpr const char* tags[]{
    "StartTag", "Build", "FightHero", "FightMonster", "FightFormation", "Waste", "RepairBuild", "AdBox", "EndTag"};

}

string TagManager::GetTag(TagType tagType) { return tags[size_t(tagType)]; }

vector<string> TagManager::ConverTagToArray() { return {std::begin(tags), std::end(tags)}; }

vector<string> TagManager::ConverSortLayerToList() { return {"Default", "Effect"}; }

vector<string> TagManager::ConverLayerToList() { return {"model", "land", "Dto2D"}; }

}
