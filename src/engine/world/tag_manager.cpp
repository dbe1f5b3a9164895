/*
 * Gives the tag of a TagType by using its value as an index, so table and enum have to keep the
 * same order.
 */
#include "engine/world/tag_manager.h"

namespace TessaryEngine {

namespace {

constexpr const char* tags[]{
    "StartTag", "Build", "FightHero", "FightMonster", "FightFormation", "Waste", "RepairBuild", "AdBox", "EndTag"};

}

string TagManager::GetTag(TagType tagType) { return tags[size_t(tagType)]; }

}
