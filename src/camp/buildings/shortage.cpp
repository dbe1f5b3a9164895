/*
 * Compares costs with what the player owns and turns the first shortage into a cell, a message or
 * a way to the maker.
 */
#include "camp/buildings/shortage.h"
#include "camp/task_way.h"
#include "config/item_tables.h"
#include "engine/texts/language_manager.h"
#include "game/names.h"
#include "game/ui/common_popups.h"
#include "host/ui/ui.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"

namespace TessaryGame {

bool IsShort(const BuildCost& cost)
{
	return !GlobeFunction::IsInfiniteItemId(cost.itemID) && PlayerDataManager::GetItemNum(cost.itemID) < cost.itemNum;
}

Object* ShortCell(const Object& list, const vector<BuildCost>& costs)
{
	const auto missing = std::ranges::find_if(costs, IsShort);
	// Child 0 is the template, so the cost at index 2 has its cell at child 3.
	return missing == costs.end() ? nullptr : list.Child(int(missing - costs.begin()) + 1);
}

void TellWhyNot(const vector<BuildCost>& costs, const optional<BuildNeed>& need)
{
	// An unmet level is told before any shortage, and only one message appears.
	if(need && need->level > 0)
		return UICommonPopup::Show(Words("research.must_reach_level", BuildingName(need->id), need->level));
	const auto missing = std::ranges::find_if(costs, IsShort);
	if(missing != costs.end()) UICommonPopup::Show(Words("lampwagon.not_enough", ItemName(missing->itemID)));
}

void LeadToMaker(Button& button, const BuildCost& cost)
{
	button.usable = IsShort(cost);
	// Copies the item id, because the cost may be gone by the time of the press.
	button.onPress = [item = cost.itemID] { GoToMaker(item); };
}

}
