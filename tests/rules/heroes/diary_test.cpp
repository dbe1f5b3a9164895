// Diaries take turns, fill with fragments and pay for full pages.
#include "config/diary_tables.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;
using State = DiaryManage::FragmentState;

namespace {

constexpr int First = 1001, Page = First * 100 + 2, Day = 86400;

DiaryManageData& Album() { return Data::diaryManageData(); }

void Own(int fragment) { Data::AddItemNum(DiaryFragmentData_Manage::GetDataByID(fragment)->ItemId, 1); }

}

TEST(DiaryTest, DiariesTakeTurnsFromTheDayOnWhichTheyBegin)
{
	Camp camp(4);
	DiaryOpen_Manage::SetData({{First, 3, 1002}, {1002, 2, -1}});
	const DateTime today = DateTime::Now().Date();
	Album().Update();
	EXPECT_EQ(Album().nowDiaryID, First);
	EXPECT_EQ(Album().playTime, today.AddDays(3));
	Own(Page * 100 + 1);
	camp.host.PassTime(6 * Day);
	Album().Update();
	EXPECT_EQ(Album().nowDiaryID, 1002);
	EXPECT_EQ(Album().playTime, today.AddDays(8)) << "the days of absence are no part of it";
	EXPECT_EQ(Album().GetDiaryType(First), DiaryType::Over);
	EXPECT_EQ(Album().GetDiaryType(1003), DiaryType::ToCome);
	camp.host.PassTime(9 * Day);
	Album().Update();
	Album().Update();
	EXPECT_EQ(Album().nowDiaryID, 1002) << "the last one stays";
	EXPECT_EQ(Album().GetDiaryType(1002), DiaryType::Over);
	EXPECT_FALSE(DiaryManage::IsExistNoLightFragment()) << "what was found is lit at the end";
}

TEST(DiaryTest, APagePaysOnceWhenAllItsFragmentsAreLit)
{
	const Camp camp(4);
	const int count = DiaryPageData_Manage::GetDataByID(Page)->FragmentCount;
	const int last = Page * 100 + count;
	for(int fragment = Page * 100 + 1; fragment < last; ++fragment)
	{
		Own(fragment);
		Own(fragment);
		DiaryManage::LightIngFragment(fragment);
	}
	EXPECT_FALSE(DiaryManage::UseWildCard(last)) << "there is no wild card";
	Data::AddItemNum(DiaryData_Manage::GetDataByID(First)->WildCard, 2);
	EXPECT_FALSE(DiaryManage::UseWildCard(last - 1)) << "it is lit already";
	Own(last);
	EXPECT_EQ(DiaryManage::GetDiaryFragmentState(last), State::Owned);
	EXPECT_TRUE(DiaryManage::IsCompleteByDiaryPageID(Page));
	EXPECT_TRUE(DiaryManage::ReceiveRewardByDiaryPageID(Page).Empty()) << "one is not lit yet";
	DiaryManage::LightIngFragment(last);
	Own(last);
	EXPECT_EQ(DiaryManage::GetDiaryFragmentState(last), State::Lit);
	EXPECT_EQ(DiaryManage::ReceiveRewardByDiaryPageID(Page).Size(), 1);
	EXPECT_TRUE(DiaryManage::ReceiveRewardByDiaryPageID(Page).Empty());
	EXPECT_TRUE(DiaryManage::UseWildCard((Page + 1) * 100 + 1));
	EXPECT_EQ(DiaryManage::GetOwnTotalFragmentCountByDiaryID(First), count + 1);
	EXPECT_TRUE(DiaryManage::ReceiveFragmentBox(First).Empty()) << "not enough yet";
	for(const DiaryFragmentData_Data* const row : DiaryManage::GetDiaryFragment(First)) Own(row->ID);
	EXPECT_EQ(DiaryManage::ReceiveFragmentBox(First).Size(), 1);
	EXPECT_TRUE(DiaryManage::ReceiveFragmentBox(First).Empty());
}

TEST(DiaryTest, OffersEndWithTheDiaryThatLimitsThem)
{
	const Camp camp(4);
	DiaryExchange_Manage::SetData({{1, 40, 0, 3, 2}, {2, 1, 1001, 1, 0}});
	for(const int diary : {First, 1002})
	{
		const DiaryData_Data& row = *DiaryData_Manage::GetDataByID(diary);
		EXPECT_TRUE(DiaryManage::Exchange(diary, 1).Empty());
		Data::AddItemNum(row.DiaryExchangeItem, 121);
		EXPECT_TRUE(DiaryManage::Exchange(diary, 1).Has(row.WildCard));
		EXPECT_FALSE(DiaryManage::Exchange(diary, 1).Empty());
		EXPECT_TRUE(DiaryManage::Exchange(diary, 1).Empty()) << "twice in a diary";
		EXPECT_EQ(DiaryManage::DiaryExchangeCount(diary, 1), 2);
		EXPECT_TRUE(DiaryManage::Exchange(diary, 2).Has(1001)) << "without limit";
		EXPECT_EQ(Data::GetItemNum(row.DiaryExchangeItem), 40);
	}
}
