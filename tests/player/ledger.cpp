/*
 * Turns the camp's figures into sums by comparing them with what the last Look remembered: glints
 * won and spent, people fallen ill, healed and lost. Take hands the sums out and begins new ones,
 * but leaves the remembered state, so the next Look goes on from there. Heaps stands apart: it
 * keeps nothing and weighs each stock against the dearest next step.
 */
#include "tests/player/ledger.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include <limits>
#include <utility>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace player {

namespace {

// The prices of the next steps there, also of a level that waits for the Lampwagon, and of one that was just paid.
std::vector<BuildCost> NextPrices(int building)
{
	const BuildSaveBase* const build = Data::GetBuildDataByID(building);
	if(!build) return BuildRules::WaitsFor(building) ? std::vector<BuildCost>() : BuildRules::BuildCosts(building);
	std::vector<BuildCost> prices;
	for(const BuildTrack track : {BuildTrack::Level, BuildTrack::Work, BuildTrack::Design})
		if(BuildRules::IsCanUp(track, building) != UpGrade_Enum::U_LvMax)
			for(const BuildCost& price : BuildRules::UpCosts(track, building)) prices.push_back(price);
	return prices;
}

}

void Ledger::Look()
{
	// Only the net change between two looks is seen: 50 won and 30 spent count as 20 won. The
	// first look compares with 0, so glints already there count as won.
	const double now = Data::GetItemNum(Item::Glints), change = now - std::exchange(glints, now);
	(change > 0 ? sums.won : sums.spent) += std::abs(change);
	// Glints are counted by now; the sick list and hasLeft stay as they were until IsActivity
	// ends.
	if(Data::IsActivity()) return;
	const ChapterBase& camp = Data::GetCurChapter();
	if(std::exchange(chapter, Data::GetCurChapterID()) != chapter) ill.clear(), lost = camp.deathNum;
	const int losses = camp.deathNum - std::exchange(lost, camp.deathNum);
	sums.lost += losses;
	const std::set<int> before = std::exchange(ill, {camp.illList.begin(), camp.illList.end()});
	for(const int id : ill) sums.ill += !before.contains(id);
	int died = 0;
	for(const int id : before)
		if(!ill.contains(id)) ++(camp.peopleDic.Has(id) ? sums.healed : died);
	// More losses than vanished sick mean that somebody died who was not on the list at the last
	// look: 3 losses with 2 of the sick gone give true.
	hasLeft = losses > died;
}

std::map<int, double> Ledger::Heaps()
{
	std::map<int, double> highest, heaps;
	if(Data::GetCurChapter().radMaxLv) return heaps;
	for(const BuildChapter_Data& building : BuildChapter_Manage::DataArray())
		for(const BuildCost& price : NextPrices(building.ID))
			highest[price.itemID] = std::max(highest[price.itemID], price.itemNum);
	for(const BuildChapter_Data& maker : BuildChapter_Manage::DataArray())
	{
		const double stock = Data::GetItemNum(maker.OutputResources);
		if(!maker.DataStatistics || !Data::GetCurChapter().IsHaveBuild(maker.ID) || maker.BuildType == B_Farmland ||
		    stock <= 0)
			continue;
		// Without any price operator[] gives 0, hence the infinity below. A stock of 500 with next
		// prices of 20 and 50 gives 10.
		const double price = highest[maker.OutputResources];
		heaps[maker.OutputResources] = price > 0 ? stock / price : std::numeric_limits<double>::infinity();
	}
	return heaps;
}

Ledger::Sums Ledger::Take()
{
	// The sums start from zero after each Take, so this is the total of levels now, not the gain.
	for(const auto& [branch, items] : Data::scienceSaveData().scienceDic)
		sums.research += Data::scienceSaveData().GetScienceLevel(branch);
	return std::exchange(sums, {});
}

}
