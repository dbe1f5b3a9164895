// Research: what it costs, how long it takes, and what it brings.
#include "config/items.h"
#include "config/science_tables.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/heroes/hero_data.h"
#include "rules/heroes/research.h"
#include "rules/heroes/science_save_data.h"
#include "rules/offline_income.h"
#include "rules/reward.h"
#include "rules/scene_data_manager.h"
#include "rules/tutorial.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;
using enum Research::Answer;

namespace {

using Item::Glints, Item::Insight;
// First can be unlocked from the start, while Closed belongs to a branch that waits for levels
// elsewhere.
constexpr int First = int(ScienceItemType::science), Closed = int(ScienceItemType::offlineAddPro);

ScienceSaveData& Saved() { return Data::scienceSaveData(); }

}

TEST(ResearchTest, AStepIsPaidFirstAndEndsWhileTheGameIsClosed)
{
	Camp camp(4);
	const ScienceItemInfoData_Data& item = *ScienceItemInfoData_Manage::GetDataByID(First);
	EXPECT_EQ(Research::Unlock(First), Short);
	EXPECT_EQ(Research::Raise(First), NotNow) << "it is still locked";
	// Exactly the price, so that nothing is left afterwards and the second Unlock is refused
	// because it is done, not for want of insight.
	Data::SetItemNum(Insight, int(item.UnlockScience));
	EXPECT_EQ(Research::Unlock(First), Done);
	EXPECT_EQ(Research::Unlock(First), NotNow);
	EXPECT_EQ(Data::GetItemNum(Insight), 0);
	// Unlocking alone already gives a value. It is kept to show that it stays the same during the
	// wait and rises at its end.
	const double value = Saved().GetScienceItemAddValue(ScienceItemType::science);
	EXPECT_GT(value, 0);

	// There is plenty of both, so no later refusal can come from the price.
	Data::SetItemNum(Insight, 1000000);
	Data::SetItemNum(Glints, 1000000);
	EXPECT_EQ(Research::Raise(First), Done);
	EXPECT_EQ(Research::Raise(First), NotNow) << "it is on its way";
	// The answer tells whether a step has ended just now. It is false while the wait lasts and
	// again once the end was reported.
	EXPECT_FALSE(Saved().UpdateLevelTimeByUP());
	EXPECT_EQ(Saved().GetScienceItemAddValue(ScienceItemType::science), value);

	const int seconds = Research::SecondsLeft(First);
	ASSERT_GT(seconds, 0);
	camp.host.PassTime(seconds + 5000);
	EXPECT_TRUE(Saved().UpdateLevelTimeByUP()) << "however late";
	EXPECT_FALSE(Saved().UpdateLevelTimeByUP());
	EXPECT_GT(Saved().GetScienceItemAddValue(ScienceItemType::science), value);
	// Only the value read in an activity's scene is 0. The test does nothing to the level itself.
	SceneDataManager::Instance()->curActiveSceneID = 1002;
	EXPECT_EQ(Saved().GetScienceItemAddValue(ScienceItemType::science), 0) << "activities know no research";
}

TEST(ResearchTest, GlintsEndTheWait)
{
	Camp camp(4);
	Saved().UnlockScience(First);
	// Going from level 1 to 2 costs 5 glints, as the row is a breakthrough, and takes 61 seconds.
	// Level 2 needs its own row to be reached.
	ScienceItemLevelData_Manage::SetData({{.ID = First * 1000 + 1, .UpCum = 5, .IsBreakThrough = 1, .UpTime = 61},
	    {.ID = First * 1000 + 2, .UpCum = 5}});
	Data::SetItemNum(Glints, 4);
	EXPECT_EQ(Research::Raise(First), Short) << "a breakthrough costs glints";
	// 5 pay for the step and 2 are left for its end.
	Data::SetItemNum(Glints, 5 + 2);
	EXPECT_EQ(Research::Raise(First), Done);
	// Each half minute that has begun costs one glint: 61 seconds make 3, one more than there is.
	// A second later it is 60, which makes 2.
	EXPECT_EQ(Research::FinishPrice(First), 3);
	EXPECT_EQ(Research::Finish(First), Short);
	camp.host.PassTime(1);
	EXPECT_EQ(Research::FinishPrice(First), 2) << "half a minute for each";
	EXPECT_EQ(Research::Finish(First), Done);
	EXPECT_EQ(Data::GetItemNum(Glints), 0);
	EXPECT_EQ(Saved().GetScienceItemData(First)->level, 2);
	// Nothing is on its way any more, so there is no wait to end.
	EXPECT_EQ(Research::Finish(First), NotNow);
}

TEST(ResearchTest, BranchesOpenByTheLevelsOfOthersAndTheRedDotTellsWhatCanBeDone)
{
	const Camp camp(4);
	const int branch = ScienceItemInfoData_Manage::GetDataByID(Closed)->ScienceTypeID;
	const ScienceTypeInfoData_Data& row = *ScienceTypeInfoData_Manage::GetDataByID(branch);
	Data::SetItemNum(Insight, 1000000);
	// There is insight enough, so it is the closed branch that refuses.
	EXPECT_EQ(Research::Unlock(Closed), NotNow);
	EXPECT_TRUE(Saved().IsCanLevelUP());
	for(const ScienceItemInfoData_Data& item : ScienceItemInfoData_Manage::DataArray())
	{
		// This goes straight to the record, past the prices and the order of the branches, and
		// puts every subject at its highest level.
		Saved().UnlockScience(item.ID);
		Saved().GetScienceItemData(item.ID)->level = item.MaxLv;
	}
	// The row names the branch it waits for and the level that branch must have.
	EXPECT_GE(Saved().GetScienceLevel(row.UnlockID), row.UnlockLevel);
	EXPECT_TRUE(Saved().IsUnlockScienceTypeByScienceItemID(Closed));
	EXPECT_FALSE(Saved().IsCanLevelUP()) << "everything is at its top";
	// At the top a further step changes nothing, so no level without a row comes about.
	Saved().LevelUP(Closed);
	EXPECT_EQ(Saved().GetScienceItemData(Closed)->level, ScienceSaveData::GetMaxLevelScienceItem(Closed));
}

TEST(ResearchTest, TheLessonFindsWhatItSpendsAndComesOnce)
{
	const Camp camp(4);
	HasGuides() = true;
	// The lesson adds 100 to whatever is there. Beginning again must not add them twice, or
	// leaving in the middle would pay each time.
	Data::SetItemNum(Insight, 40);
	EXPECT_TRUE(Research::BeginLesson());
	EXPECT_EQ(Data::GetItemNum(Insight), 140);
	EXPECT_TRUE(Research::BeginLesson()) << "who left in its middle begins again";
	EXPECT_EQ(Data::GetItemNum(Insight), 140);
	// The entry in newbieDic marks the lesson as over.
	camp.Chapter().newbieDic[ResearchGuide] = 1;
	EXPECT_FALSE(Research::BeginLesson());
}

TEST(ResearchTest, LevelsBeyondTheLastCountAsTheLast)
{
	// The folder outlives the first camp, so the second one reads the record that the first has
	// saved. The inner block closes the first before the second opens.
	string folder;
	double best = 0;
	{
		Camp camp(4);
		folder = camp.folder;
		Saved().UnlockScience(First);
		int& level = Saved().GetScienceItemData(First)->level;
		level = ScienceSaveData::GetMaxLevelScienceItem(First);
		best = Saved().GetScienceItemAddValue(ScienceItemType::science);
		// The level is written into the record directly, as LevelUP would stop at the last one.
		level = 207;
		Data::SaveData();
	}
	const Camp again(4, folder);
	EXPECT_GT(best, 0);
	EXPECT_EQ(Saved().GetScienceItemAddValue(ScienceItemType::science), best);
}

// A camp that has just begun, without a tower.
TEST(ResearchTest, EachSubjectBringsWhatItsTextSays)
{
	const Camp camp(4);
	LanguageManager::LoadLanguage("EN");
	constexpr int sawmill = 7, lastStage = 1500;
	// A new hero is made for each measurement, so that the values are worked out with the research
	// of that moment.
	const auto hero = [] { return HeroData::CreateHeroData(1001, 90, 10); };
	using enum ScienceItemType;
	// Each entry measures in the unit of its subject's text. Speed is taken as 1 plus the
	// addition, since a percentage of nothing couldn't be worked out, and the longest absence is
	// divided by 60.
	const std::pair<ScienceItemType, std::function<double()>> effects[]{
	    {science, [] { return GlobeFunction::GetItemNum(Item::InsightMinutes, 60).rewardNum; }},
	    {addSpeed, [] { return 1 + GlobeFunction::GetBuildAddMoveSpeed(); }},
	    {subWorkCD, [] { return buildDataHandle::Instance().GetBuildWorkCd(sawmill); }},
	    {addPro, [] { return buildDataHandle::Instance().GetBuildProduction(sawmill, true); }},
	    {diligence, [] { return double(CheckPointSaveData::GetBeginHangUPExpCheckPoint(lastStage)); }},
	    {study, [=] { return double(hero().LevelUpExp()); }},
	    {offlineAddTime, [] { return GlobeFunction::LongestAbsence() / 60.; }},
	    {struggle, [] { return double(Data::checkPointSaveData().GetHangUPTime()); }},
	    {attack, [=] { return double(hero().GetAttack()); }}, {defense, [=] { return double(hero().GetDefense()); }},
	    {HP, [=] { return double(hero().GetMaxHP()); }}};
	for(const auto& [subject, effect] : effects)
	{
		const int id = int(subject), last = ScienceSaveData::GetMaxLevelScienceItem(id);
		// Taken before the subject is unlocked, because level 1 already brings something.
		const double before = effect();
		Saved().UnlockScience(id);
		for(const int level : {1, last / 2, last})
		{
			Saved().GetScienceItemData(id)->level = level;
			const string text = ScienceManager::GetScienceItemDesByLevel(id, level);
			// The first number in the text is the promise. stod stops by itself at whatever
			// follows it.
			const double promised = std::stod(text.substr(text.find_first_of("0123456789")));
			// A percentage is measured against the value before: from 200 to 230 is 30 * 100 / 200
			// = 15. Other texts promise a plain amount. The sign is dropped because some subjects
			// lower a value, such as the price of a level.
			const double gain = std::abs(effect() - before) * (text.ends_with('%') ? 100 / before : 1);
			// A twentieth is left for rounding, in the text as well as in the effect.
			EXPECT_NEAR(gain, promised, promised / 20) << text;
		}
	}
}
