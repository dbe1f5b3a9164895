// What boxes hold, drawn a hundred thousand times, and what the player gets of it.
#include "config/diary_tables.h"
#include "config/hero_tables.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "host/basics/log.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data.h"
#include "rules/shop/box_shop.h"
#include "rules/shop/shop_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

enum
{
	Driver = 1001,
	Keeper = 1004,
	FreeBox = 100001,
	PedlarsBox = 100002,
	ThanksBox = 100013, // five times the hero 1003
	DiaryBox = 5
};
constexpr int Draws = 100'000;

const Box_Data& Box(int id) { return *Box_Manage::GetDataByID(id); }

int Quality(int hero) { return HeroInfo_Manage::GetDataByID(hero)->Quality; }

}

TEST(Boxes, AHundredThousandOfEachKindKeepTheirWord)
{
	Camp camp(5);
	Camp::Data::g_playerData().maxChapterID = 5;
	ShopBoxAnalysis drawn;
	for(const Box_Data& box : Box_Manage::DataArray())
	{
		std::map<int, double> heroes, qualities, fragments;
		for(int i = 0; i < Draws; ++i)
		{
			// One object serves for all draws, so OnInit must forget the draw before; a leftover
			// would break the exact sums below.
			drawn.OnInit(box.ID, 1);
			ASSERT_EQ(drawn.mRewardDic.Size(), box.BoxReward.size()) << box.ID;
			for(const auto& [hero, count] : drawn.mObtainHeroDic)
			{
				heroes[hero] += count;
				qualities[Quality(hero)] += count;
			}
			// Counted by what was drawn, before a fragment that the player has is changed, so the
			// sum does not hang on what he owns.
			for(const DiaryBoxInfo& info : drawn.diaryBoxInfoList) ++fragments[info.beforeId];
		}
		// No margin here: a box that promises two of a quality must give exactly 200,000 in all.
		for(const auto& [quality, count] : drawn.mHeroRewardDic)
			EXPECT_EQ(qualities[quality], double(Draws) * count)
			    << box.ID << ": promised heroes of quality " << quality;
		if(box.UseType == 1 || box.UseType == 4)
			for(const auto& [hero, count] : heroes)
			{
				// Heroes of one quality share alike. If 100,000 draws of a quality fall on four
				// heroes, each is due 25,000, give or take 1,250.
				const double each = qualities[Quality(hero)] /
				    double(Camp::Data::heroSaveData().GetHeroByQuality(Quality(hero)).size());
				EXPECT_NEAR(count, each, each * 0.05) << box.ID << ": as often as others, hero " << hero;
			}
		int promised = 0;
		for(const auto& [stars, count] : drawn.mShowDiaryDic) promised += count;
		double total = 0;
		for(const auto& [item, count] : fragments) total += count;
		EXPECT_EQ(total, double(promised) * Draws) << box.ID;
	}
}

TEST(Boxes, FragmentsComeByTheirWeight)
{
	Camp camp(4);
	ShopBoxAnalysis drawn;
	std::map<int, int> first; // by stars
	for(int i = 0; i < Draws; ++i)
	{
		drawn.OnInit(100101, 0);
		ASSERT_EQ(drawn.diaryBoxInfoList.size(), 2u);
		ASSERT_NE(drawn.diaryBoxInfoList[0].beforeId, drawn.diaryBoxInfoList[1].beforeId) << "each at most once";
		// The first fragment alone is weighed, since the second is drawn without it and so no
		// longer follows the table's shares.
		const int fragment = Item_Manage::GetDataByID(drawn.diaryBoxInfoList[0].beforeId)->DiaryFragment;
		++first[DiaryFragmentData_Manage::GetDataByID(fragment)->Star];
	}
	std::map<int, double> weights;
	double all = 0;
	// The whole-number division cuts off the last four digits of the id: 10010101 / 10000 is 1001.
	for(const DiaryFragmentData_Data& row : DiaryFragmentData_Manage::DataArray())
		if(row.ID / 10000 == 1001)
		{
			weights[row.Star] += row.Weight;
			all += row.Weight;
		}
	for(const auto& [stars, weight] : weights)
		EXPECT_NEAR(first[stars], Draws * weight / all, Draws * 0.01) << stars << " stars";
}

TEST(Boxes, TheRareHeroComesOnceInEachTurnOfTwentyFreeBoxes)
{
	Camp camp(5);
	Camp::Data::g_playerData().maxChapterID = 5;
	host::ShowLog(false);
	constexpr int turns = Draws / 20;
	std::vector<int> places(21);
	BoxSaveData& save = Camp::Data::shopData().openSaveBox;
	for(int i = 0; i < turns * 20; ++i)
	{
		// Read before the opening, which moves the place on.
		const int place = save.turnCount;
		ShopBoxAnalysis looked;
		looked.OnInit(FreeBox, 0);
		ASSERT_EQ(save.isGetCurTurn && place <= 10, false) << "looking uses up nothing";
		for(const auto& [hero, count] : OpenShopBox(Box(FreeBox), BoxOpening::Free).heroDic)
			if(Quality(hero) == 4) places[size_t(place)] += count;
	}
	int found = 0;
	for(const int count : places) found += count;
	EXPECT_EQ(found, turns) << "one in each turn";
	EXPECT_EQ(save.curTurn, turns + 1);
	for(int place = 1; place <= 10; ++place) EXPECT_EQ(places[size_t(place)], 0) << place;
	// Of 5000 turns about 455 find the hero at place 11, give or take 100.
	EXPECT_NEAR(places[11], turns / 11., turns * 0.02) << "9 chances in 99";
	// Nine places, 11 to 19, are each missed with a chance of 10 in 11, which leaves about 2120 of
	// the 5000 turns for the twentieth, give or take 150.
	EXPECT_NEAR(places[20], turns * std::pow(10 / 11., 9), turns * 0.03) << "for certain at the end";
}

TEST(Boxes, WhatIsDrawnIsGrantedWithTheBonusOfResearch)
{
	Camp camp(3);
	const auto count = [](int item) { return Camp::Data::GetItemNum(item); };
	HeroSaveData& heroes = Camp::Data::heroSaveData();
	const int card = HeroInfo_Manage::GetDataByID(1003)->Card;
	// If the hero were there already, the five would not split into one hero and four cards.
	ASSERT_FALSE(heroes.heroDic.Has(1003));
	const double badges = count(1004);
	const OpenedBox box = OpenBox(ThanksBox);
	EXPECT_TRUE(heroes.heroDic.Has(1003)) << "one becomes the hero";
	EXPECT_EQ(count(card), 4) << "the rest are cards";
	EXPECT_EQ(box.newHeroList, std::vector<int>{1003});
	EXPECT_EQ(*box.heroDic.Find(1003), 5);
	EXPECT_EQ(count(1004), badges + 80);

	constexpr int fullerBoxes = 302;
	ScienceSaveData& research = Camp::Data::scienceSaveData();
	research.UnlockScience(fullerBoxes);
	for(int level = 0; level < 5; ++level) research.LevelUP(fullerBoxes);
	const double percent = research.GetScienceItemAddValue(ScienceItemType::development);
	ASSERT_GT(percent, 0);
	const double before = count(1004);
	const OpenedBox fuller = OpenBox(ThanksBox);
	// Rounded up to a whole number: a bonus of 12 percent would make 89.6, so 90.
	EXPECT_EQ(count(1004), before + std::ceil(80 * (1 + percent / 100)));
	// The badges are expected as the third of the items, so the order in which the box lists them
	// matters.
	EXPECT_EQ(fuller.items[2].amount, count(1004) - before) << "and shown";
}

TEST(Boxes, TheKeeperIsNotMetBeforeHerTower)
{
	Camp camp(2);
	ShopBoxAnalysis drawn;
	int driver = 0;
	for(int i = 0; i < 2000; ++i)
	{
		drawn.OnInit(PedlarsBox, 0);
		EXPECT_FALSE(drawn.mObtainHeroDic.Has(Keeper));
		driver += drawn.mObtainHeroDic.Has(Driver);
	}
	// Shows that heroes are drawn at all; otherwise a box without any would pass.
	EXPECT_GT(driver, 0);
}

TEST(Boxes, AFragmentThatThePlayerHasIsChanged)
{
	Camp camp(4);
	// With every fragment of this group in hand, whichever is drawn must be a second one.
	for(const DiaryFragmentData_Data& row : DiaryFragmentData_Manage::DataArray())
		if(row.ID / 10000 == 1001) Camp::Data::AddItemNum(row.ItemId, 1);
	const OpenedBox box = OpenBox(100101);
	ASSERT_EQ(box.diaryBoxInfoList.size(), 2u);
	double exchanged = 0;
	for(const DiaryBoxInfo& info : box.diaryBoxInfoList)
	{
		EXPECT_NE(info.afterId, info.beforeId);
		exchanged += info.afterNum;
	}
	// Both are asked for under the first one's item, so they must change into the same thing, and
	// the player must have had none of it.
	EXPECT_EQ(Camp::Data::GetItemNum(box.diaryBoxInfoList[0].afterId), exchanged);
	EXPECT_EQ(box.starRating, 1);
	EXPECT_EQ(GetStarRating(100202), 2) << "in each diary anew";
}

TEST(Boxes, NobodyGetsAFragmentTwice)
{
	constexpr int byWildCard = 10010101;
	Camp camp(4);
	DiaryManage::ExchangeIngFragment(byWildCard);
	ShopBoxAnalysis drawn;
	int doubles = 0;
	for(int i = 0; i < 1000; ++i)
	{
		drawn.OnInit(100103, 0);
		// An item that is no fragment has 0 here and is passed over. The exchanged fragment counts
		// as a double even when it comes singly, any other when it comes twice in one draw.
		for(const auto& [item, count] : drawn.mDiaryDic)
			if(const int fragment = Item_Manage::GetDataByID(item)->DiaryFragment)
				doubles += count > 1 || fragment == byWildCard;
	}
	EXPECT_EQ(doubles, 0) << "they are worth stamps";
}
