/*
 * Looks up the names of buildings and items in their tables and has them translated.
 */
#include "game/names.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "engine/texts/language_manager.h"

namespace TessaryGame {

string BuildingName(int buildID)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return {};
	// A BuildingNumber of 0 or less adds no number to the name.
	return LanguageManager::GetTranstion(row->Name, row->BuildingNumber > 0 ? std::to_string(row->BuildingNumber) : "");
}

string ItemName(int itemID)
{
	const Item_Data* const row = Item_Manage::GetDataByID(itemID);
	return row ? LanguageManager::GetTranstion(row->Name) : "";
}

}
