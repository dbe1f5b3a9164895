/*
 * Decides which camp rewards and event honours are due and remembers those that were taken. Camp
 * rewards compare the hero table with the player's heroes; honours compare the saved best rank
 * with the limits in ranking. GetHonor is the one place that judges an honour, and both LightHonor
 * and HonorWaits build on it.
 */
#include "rules/heroes/hero_archive_data.h"
#include "config/hero_tables.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(HeroArchiveData, heroArchiveReward, heroHonor, heroHonorClickRed)

bool HeroArchiveData::IsCanReceive(int campID)
{
	const auto& owned = PlayerDataManager::heroSaveData().heroDic;
	return std::ranges::all_of(HeroInfo_Manage::DataArray(), [&](const HeroInfo_Data& row) {
		const HeroData* const hero = owned.Find(row.ID);
		// Heroes of other camps pass, so one missing or still new hero of this camp is enough to
		// refuse.
		return row.Camp != campID || (hero && !hero->isNew);
	});
}

OrderedMap<int, double> HeroArchiveData::Receive(int campID)
{
	const HeroArchiveReward_Data* const reward = HeroArchiveReward_Manage::GetDataByID(campID);
	if(!reward || !RewardWaits(campID)) return {};
	// The key is the mark that IsReceived looks for; the value is not read here.
	heroArchiveReward[campID] = campID;
	return {{reward->RewardId, double(reward->RewarNum)}};
}

bool HeroArchiveData::BookWaits() const
{
	return PlayerDataManager::heroSaveData().IsExistNewHero() ||
	    std::ranges::any_of(HeroArchiveReward_Manage::DataArray(),
	        [this](const HeroArchiveReward_Data& row) { return RewardWaits(row.ID); });
}

void HeroArchiveData::SetHonor(int activity, int rank)
{
	if(rank < 1) return;
	const int* const before = heroHonor.Find(activity);
	// Lower is better: after 12, a 7 replaces it and a later 20 changes nothing.
	if(!before || rank < *before) heroHonor[activity] = rank;
}

HeroArchiveData::Honor HeroArchiveData::GetHonor(int activity, int place) const
{
	const int* const rank = heroHonor.Find(activity);
	// Rank 7 misses places 0 and 1 (limits 1 and 5) and earns 2, 3 and 4. The place must lie
	// within ranking.
	if(!rank || *rank > ranking[size_t(place)]) return Honor::Missed;
	return heroHonorClickRed.Has(activity * 100 + place) ? Honor::Lit : Honor::Waits;
}

bool HeroArchiveData::LightHonor(int activity, int place)
{
	if(GetHonor(activity, place) != Honor::Waits) return false;
	return heroHonorClickRed[activity * 100 + place] = true;
}

bool HeroArchiveData::HonorWaits() const
{
	for(const auto& [activity, rank] : heroHonor)
		for(size_t place = 0; place < ranking.size(); ++place)
			if(GetHonor(activity, int(place)) == Honor::Waits) return true;
	return false;
}

}
