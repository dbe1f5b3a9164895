/*
 * Draws talent cards by weight and keeps the levels of those the player took. InitTalentData
 * gathers the talents that can still rise, RandomTalent takes cards out of that list, and
 * GetTalent records the choice. Drawing alone changes no level, so the list must be built anew
 * before each offer. Values are looked up by talent and level together.
 */
#include "rules/godguns/talents.h"
#include "config/godguns_hero_tables.h"
#include "host/basics/numbers.h"
#include "rules/reward.h"

namespace TessaryGame {

namespace {

// A missing row and a row without values both count as 0.
double FirstValue(int upId)
{
	const TalentUP_Data* const row = TalentUP_Manage::GetDataByID(upId);
	return row && !row->Value.empty() ? row->Value.front() : 0;
}

}

string TalentCardInfo::Strength() const
{
	constexpr int lastShare = 1005;
	// The key joins id and level: talent 1005 at level 2 reads row 100502.
	const double value = FirstValue(ID * 100 + Lv);
	// Ids up to 1005 hold shares and are shown as percent, so 0.15 becomes 15. Rounding comes
	// first because a product such as 0.29 * 100 falls just short of 29.
	return std::to_string(ToInt(ID <= lastShare ? Round(value * 100, 6) : value));
}

const PlayerTalents* GodGunsTalentManager::Find(int id) const
{
	const auto found = std::ranges::find(playerTalentList, id, &PlayerTalents::talentId);
	return found == playerTalentList.end() ? nullptr : &*found;
}

double GodGunsTalentManager::ValueOf(int id) const
{
	const PlayerTalents* const talent = Find(id);
	return talent ? FirstValue(talent->UpId()) : 0;
}

bool GodGunsTalentManager::IsTalentMaxLv(int id) const
{
	const PlayerTalents* const talent = Find(id);
	const Talent_Data* const row = Talent_Manage::GetDataByID(id);
	// A talent that was never taken, or has no row, isn't at its highest level.
	return talent && row && talent->talentLv >= row->MaxLv;
}

void GodGunsTalentManager::InitTalentData()
{
	talent_DatasList.clear();
	for(const Talent_Data& row : Talent_Manage::DataArray())
		if(!IsTalentMaxLv(row.ID)) talent_DatasList.push_back(&row);
}

optional<TalentCardInfo> GodGunsTalentManager::RandomTalent()
{
	if(talent_DatasList.empty()) return {};
	vector<int> weights;
	for(const Talent_Data* const row : talent_DatasList) weights.push_back(row->Weight);
	// The weights stand in the order of the list, so the drawn index fits both.
	const auto drawn = talent_DatasList.begin() + GlobeFunction::GetRangeIndexByWeight(weights);
	const Talent_Data& row = **drawn;
	// Keeps a talent from appearing twice in one offer. Only the pointer goes; the row stays in
	// its table.
	talent_DatasList.erase(drawn);
	const PlayerTalents* const taken = Find(row.ID);
	// The card shows the level the talent would reach: 3 if it is at 2 now, 1 if it is new.
	return TalentCardInfo{row.ID, taken ? taken->talentLv + 1 : 1, row.Rare, row.Name, row.Introduction, row.Icon};
}

const Talent_Data* GodGunsTalentManager::GetTalent(int id)
{
	const Talent_Data* const row = Talent_Manage::GetDataByID(id);
	// The limit is checked again here, so an id that didn't come from a card can't push a talent
	// past it.
	if(!row || IsTalentMaxLv(id)) return nullptr;
	const auto taken = std::ranges::find(playerTalentList, id, &PlayerTalents::talentId);
	if(taken == playerTalentList.end())
		playerTalentList.push_back({id});
	else
		++taken->talentLv;
	return row;
}

}
