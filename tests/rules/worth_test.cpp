// What players pay for with money, glints, tokens or a film is never nothing, not even in a mode's first minute.
#include "config/building_tables.h"
#include "config/gift_tables.h"
#include "config/godguns_shop_tables.h"
#include "config/items.h"
#include "config/logistic_shop_tables.h"
#include "host/basics/numbers.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/scene_ad_box.h"
#include "rules/godguns/range_income.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/reward.h"
#include "rules/services/ad_offers.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Goods = vector<std::pair<string, RewardInfo>>;

// Collects what can be got for films, money, glints or tokens in each mode and checks that no
// amount is below one. The Add functions append a source and its reward to one list, and
// ExpectWorth goes through it at the end, so a failure names the offer and the item. Amounts are
// asked for in a newly made camp, because what depends on income is lowest there. The second test
// walks the levels of each building and checks that a step brings at least what its display can
// show.
void AddFilms(Goods& goods, int mode)
{
	enum
	{
		Fuel = 1,
		HeroItem = 4,
		boxes = 3
	};
	// IntervalCondition gives the item that would be offered now, or 0 for none. A kind without an
	// offer is left out and not counted as worthless.
	for(int kind = Fuel; kind <= HeroItem; ++kind)
		if(const int item = AdDataManager::IntervalCondition(kind))
			goods.emplace_back("small film button, " + std::to_string(kind), AdDataManager::GainsOf(kind, item).given);
	// Modes above 1000 have no crates, so the condition ends the loop before the first.
	for(int box = 1; box <= boxes && mode < 1000; ++box)
	{
		const SceneADBox found(box);
		goods.emplace_back("crate on the map, " + std::to_string(box), RewardInfo(found.rewardID, found.rewardNum));
	}
}

void AddGifts(Goods& goods, int activity)
{
	// A pack may hold several items, and each has to be worth something by itself. GetItemNum
	// turns an item into what the player would receive at this moment.
	for(const DirectGiftPack_Data& pack : DirectGiftPack_Manage::DataArray())
		for(const auto& [item, amount] : RewardOf(pack.ItemId, pack.ItemNum))
			if(pack.ActivityId == activity)
				goods.emplace_back("gift " + std::to_string(pack.ID), GlobeFunction::GetItemNum(item, amount));
}

void AddActivity(Goods& goods)
{
	for(const ActivityShop_Data& row : ActivityShop_Manage::DataArray())
		goods.emplace_back("shop " + std::to_string(row.ID), GlobeFunction::GetItemNum(row.ItemId, row.Value));
	for(const Slots_Data& row : Slots_Manage::DataArray())
		goods.emplace_back("drum", GlobeFunction::GetItemNum(row.SlotReward, double(row.SlotRewardNum)));
	for(const GameConsole_Data& row : GameConsole_Manage::DataArray())
		goods.emplace_back("wheel", GlobeFunction::GetItemNum(row.ItemGameConsole, row.RewardNum));
}

void ExpectWorth(const Goods& goods, int mode)
{
	// Without this an empty list would pass, since the loop below would have nothing to complain
	// about.
	EXPECT_FALSE(goods.empty());
	for(const auto& [source, given] : goods)
		EXPECT_GE(given.rewardNum, 1) << "mode " << mode << ", " << source << ": item " << given.rewardId;
}

}

TEST(Worth, NothingThatCostsGivesNothing)
{
	// Numbers below 1000 are chapters, the two names above it are side modes that need their own
	// save begun first.
	for(const int mode : {1, 2, 3, 4, 5, int(ParcelYard), int(ToyWorks)})
	{
		const Camp camp(mode);
		if(mode > 1000) Data::logisticsBaseData().Begin(mode);
		Goods goods;
		AddFilms(goods, mode);
		// Chapters share the packs of activity 0, and a side mode has packs under its own number.
		AddGifts(goods, mode > 1000 ? mode : 0);
		AddActivity(goods);
		ExpectWorth(goods, mode);
	}
	// The range keeps its own save, shop and drum, so it gets a list of its own instead of a turn
	// in the loop above.
	constexpr int range = 1001;
	const Camp camp(3);
	Data::godGunsSaveData().Begin(range);
	Goods goods;
	AddGifts(goods, range);
	for(const GunGodSupply_Data& row : GunGodSupply_Manage::DataArray()) goods.emplace_back("shop", GoodsOf(row));
	// Each spin is paid for and its result is used unchecked, so the tokens have to last for all
	// 200.
	Data::AddItemNum(Item::RangeTokens, 1000);
	// A spin shows one prize, so many are needed to meet the rarer ones.
	for(int spin = 0; spin < 200; ++spin) goods.emplace_back("drum", SpinDrum(1)->reward);
	ExpectWorth(goods, range);
}

TEST(Worth, EachStepOfABuildingBringsWhatOneSees)
{
	for(const int mode : {1, 2, 3, 4, 5, int(ParcelYard), int(ToyWorks)})
	{
		Camp camp(mode);
		if(mode > 1000) Data::logisticsBaseData().Begin(mode);
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		{
			BuildSaveBase& build = camp.Build(row.ID);
			// Before the tracks are walked, because MaxLv is asked about this very building and
			// could otherwise end them early.
			build.buildLv = row.BuildMaxLv;
			const bool isWhole = row.BuildType == B_Farmland || row.BuildType == B_medical; // greens and percents
			// The display has two decimals: a gain of .004 is rounded to 0 and fails, .01 is the
			// least one can see. Where whole numbers are shown it takes a full 1.
			const double least = isWhole ? 1 : .01;
			// The level in the inner loop is a reference into the save. Counting it up raises the
			// building itself, which is how GetStepGain, given only track and ID, tells the gain
			// of the next step.
			for(const BuildTrack track : {BuildTrack::Work, BuildTrack::Design})
				for(int& level = track == BuildTrack::Work ? build.workLv : build.designLv;
				    level < BuildRules::MaxLv(track, build); ++level)
					EXPECT_GE(Round(buildDataHandle::Instance().GetStepGain(track, row.ID), 2), least)
					    << "mode " << mode << ", building " << row.ID << ", track " << int(track) << ", level "
					    << level;
		}
	}
}
