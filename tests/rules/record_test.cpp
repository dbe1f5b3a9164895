// What the camp's records do: constructions, stocks, people, strikes.
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "config/survivor_tables.h"
#include "engine/time_help.h"
#include "host/files/assets.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/build_up_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/looks.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using enum UpGrade_Enum;

namespace {

// Each test gets a new camp in chapter 1. It is optional so that a test can close it and open
// another, from the same folder or in another chapter.
struct RecordTest : testing::Test
{
	std::optional<Camp> camp{std::in_place};

	ChapterBase& Chapter() { return camp->Chapter(); }

	// The game is closed for this time.
	void Reopen(double seconds)
	{
		// Whatever changed since the last save would otherwise be gone with the old camp.
		PlayerDataManager::SaveData();
		camp->host.PassTime(seconds);
		camp->host.SetFocus(false);
		// Copied out, because reset destroys the camp that holds the name, and the new one must
		// find the same files.
		const string folder = camp->folder;
		camp.reset();
		// This opens chapter 1. References into the old camp end here, so tests ask Chapter()
		// again afterwards.
		camp.emplace(1, folder);
	}
};

}

TEST_F(RecordTest, BeginsWithItsStartersAndGivesItsStocksOnce)
{
	ChapterBase& chapter = Chapter();
	EXPECT_TRUE(chapter.IsHaveBuild(1));
	ASSERT_EQ(chapter.peopleDic.Size(), 4u);
	EXPECT_EQ(chapter.toolPeople, 4);
	EXPECT_EQ(chapter.peopleDic.At(3).second.modelID, 1004);
	// The bunkhouse has four beds and each starter lies in one, which is why the next newcomer is
	// turned away.
	EXPECT_EQ(chapter.buildDic.Find(2)->workPeopleList, (vector<int>{1, 2, 3, 4}));
	EXPECT_EQ(chapter.AddNewPeople(1001), nullptr) << "no bed is free";

	ASSERT_FALSE(chapter.ItemDic.Empty());
	// Copied, since the stock it comes from does not outlive Reopen.
	const auto [item, amount] = chapter.ItemDic.At(0);
	Reopen(0);
	// Had the first stocks been given again on loading, there would be more now.
	EXPECT_EQ(Chapter().GetItemNum(item), amount);
	EXPECT_EQ(Chapter().peopleDic.Size(), 4u);
}

TEST_F(RecordTest, WorkOnBuildingsGoesOnWhileTheGameIsClosed)
{
	constexpr int woodshed = 5;
	Chapter().AddNewBuildSave(woodshed, false);
	const double length = BuildChapter_Manage::GetDataByID(woodshed)->UnlockTime;
	// A second short of the end. The record is there but stands for a building site, so it has no
	// places for workers.
	Reopen(length - 1);
	EXPECT_FALSE(Chapter().IsHaveBuild(woodshed));
	EXPECT_TRUE(Chapter().buildDic.Find(woodshed)->workPeopleList.empty());
	// The two absences add up to a tenth of a second more than the work takes.
	Reopen(1.1);
	ASSERT_TRUE(Chapter().IsHaveBuild(woodshed));
	EXPECT_EQ(Chapter().buildDic.Find(woodshed)->workPeopleList.size(), 1u);

	// Such a list is found missing in the file, and loading has to fill it up to the number of
	// places.
	Chapter().buildDic.Find(woodshed)->workHaveTimeList.clear();
	Chapter().buildDic.Find(woodshed)->StartUpGradeLv();
	// Far more time than one level needs. The rest must not be spent on further levels that nobody
	// ordered.
	Reopen(length + 1e6);
	EXPECT_EQ(Chapter().buildDic.Find(woodshed)->workHaveTimeList.size(), 1u) << "saves may lack a list";
	EXPECT_EQ(Chapter().buildDic.Find(woodshed)->buildLv, 2) << "one level, however long it was";
	EXPECT_FALSE(Chapter().buildDic.Find(woodshed)->isUpIng);
}

TEST_F(RecordTest, EachSpeedUpTakesThreeMinutes)
{
	BuildSaveBase& site = Chapter().AddNewBuildSave(5, false);
	site.buildingTime = TimeHelp::GetNowTime().AddMinutes(7);
	// The building is still going up and no level is under way, so the call changes nothing and 7
	// minutes remain.
	site.UpGradeSpeedUp(2);
	EXPECT_EQ((site.buildingTime - TimeHelp::GetNowTime()).Minutes(), 7) << "there is no level-up to speed up";
	// 7 minutes become 4, then 1. The third call would reach below zero and finishes the building
	// instead.
	for(const int left : {4, 1})
	{
		site.UpGradeSpeedUp(1);
		EXPECT_EQ((site.buildingTime - TimeHelp::GetNowTime()).Minutes(), left);
		EXPECT_FALSE(site.isBuildOk);
	}
	site.UpGradeSpeedUp(1);
	EXPECT_TRUE(site.isBuildOk);
}

TEST_F(RecordTest, StocksNeverFallBelowNothingNorMealsAboveThePeople)
{
	ChapterBase& chapter = Chapter();
	// Eight people, so the meals in the third case can rise to 8 and no further.
	chapter.toolPeople = 8;
	const struct
	{
		int item;
		double before, added, applied, after;
	} cases[]{{13, 20, -50, -20, 0}, {13, 0, 1.23456, 1.2346, 1.2346}, {1, 5, 10, 10, 8}, {13, 1e300, -1, -1, 1e300}};
	for(const auto& [item, before, added, applied, after] : cases)
	{
		chapter.ItemDic.Set(item, before);
		EXPECT_EQ(chapter.AddItemNum(item, added), applied) << before << " + " << added;
		EXPECT_EQ(chapter.GetItemNum(item), after) << before << " + " << added;
	}
}

TEST_F(RecordTest, OnlyTheNeedyWorkSlowlyAndOthersNotAtAll)
{
	constexpr int yard = 5;
	BuildSaveBase& build = Chapter().AddNewBuildSave(yard, true);
	// All four are put in by hand, although the building has fewer places at its first level.
	build.workPeopleList = {1, 2, 3, 4};
	// What one rested worker does; the lines below are multiples of it.
	const double full = 30 / buildDataHandle::Instance().GetBuildWorkCd(yard);
	for(auto& [id, worker] : Chapter().peopleDic) worker.hungryValue = worker.tiredValue = 100;
	EXPECT_DOUBLE_EQ(build.GetAllWorkEf(), 4 * full);
	Chapter().peopleDic.Find(1)->hungryValue = Chapter().peopleDic.Find(1)->tiredValue = 20;
	Chapter().peopleDic.Find(2)->hungryValue = 5;
	Chapter().peopleDic.Find(3)->isSick = true;
	// The first is both hungry and tired and does half, the second is only hungry and does two
	// thirds, the third is sick and does nothing, the fourth is well. With a full rate of 6 that
	// is 3 + 4 + 6 = 13.
	EXPECT_DOUBLE_EQ(build.GetAllWorkEf(), full / 2 + full / 1.5 + full);
	build.ChangeMustWork(true);
	// The longer working day multiplies the whole sum by 20 / 12, so the 13 from above become
	// about 21.7. Rounding differs between the two ways of reckoning, hence the comparison as
	// float.
	EXPECT_FLOAT_EQ(float(build.GetAllWorkEf()), float(20 / 12. * (full / 2 + full / 1.5 + full))) << "by night too";
	// The sick worker keeps his place but is not counted.
	EXPECT_EQ(build.GetWorkPeopleNum(true), 3);
}

TEST_F(RecordTest, SurvivorsLeaveNothingBehind)
{
	BuildSaveBase& build = Chapter().AddNewBuildSave(5, true);
	// Sends people without work to the free places; here there is one, and the first person gets
	// it.
	Chapter().AddAllPeople();
	ASSERT_EQ(build.workPeopleList, vector<int>{1});
	EXPECT_EQ(Chapter().peopleDic.Find(1)->buildID, 5);
	// His place and his bed become 0 but stay in their lists, so the positions of the others do
	// not shift.
	Chapter().DeletePeople(1);
	EXPECT_EQ(build.workPeopleList, vector<int>{0});
	EXPECT_EQ(Chapter().buildDic.Find(2)->workPeopleList, (vector<int>{0, 2, 3, 4}));
	EXPECT_EQ(Chapter().toolPeople, 3);
	const WorkerSaveBase* const next = Chapter().AddNewPeople(1001);
	ASSERT_TRUE(next);
	// The number 1 is not given out again, while the bed at position 0 is.
	EXPECT_EQ(next->workerId, 5);
	EXPECT_EQ(next->bedPos, 0);
}

TEST_F(RecordTest, WhoSharesAFigureHasALookOfHisOwn)
{
	constexpr int postman = 1002;
	const auto looks = [&] {
		std::set<int> worn;
		for(const auto& [id, worker] : Chapter().peopleDic) worn.insert(worker.look);
		return worn;
	};
	// Only the second starter stays, who has the postman's figure. The three who fill the beds
	// again share it with her.
	for(const int starter : {1, 3, 4}) Chapter().DeletePeople(starter);
	while(Chapter().AddNewPeople(postman)) {}
	ASSERT_EQ(Chapter().peopleDic.Size(), 4u);
	EXPECT_EQ(Chapter().peopleDic.Find(2)->look, Looks::Known) << "the player knows her from the first evening";
	EXPECT_EQ(looks().size(), 4u);
	for(auto& [id, worker] : Chapter().peopleDic)
		worker.look = id % 2 ? -1 : 99; // as in old saves, and in damaged ones
	Chapter().LateInit();
	EXPECT_EQ(looks().size(), 4u);
	for(int figure = 1001; figure <= 1010; ++figure)
		for(int look = 1; Looks::Exists(figure, look); ++look)
			EXPECT_TRUE(host::HasBundle("survivor_" + std::to_string(figure) + "_" + std::to_string(look))) << figure;
}

// Earlier versions sold a treasure for the sickbay.
TEST_F(RecordTest, ATreasureThatIsNoLongerSoldIsPaidBackOnce)
{
	constexpr int site = 14;
	camp.reset();
	camp.emplace(2);
	BuildSaveBase& sickbay = camp->Build(site);
	sickbay.artifactLv = 1;
	// The second start would pay again if the first had not taken the treasure out of the record.
	for(int start = 0; start < 2; ++start) Chapter().LateInit();
	EXPECT_EQ(sickbay.artifactLv, 0);
	// A copy that may be changed, as reading with [] adds an entry of 0 when the glints are
	// missing; the check then fails instead of the test breaking off.
	OrderedMap<int, double> back = PlayerDataManager::g_playerData().TakeUnclaimed();
	EXPECT_EQ(back[Item::Glints], BuildChapter_Manage::GetDataByID(site)->ArtifactCost);
}

TEST_F(RecordTest, LevelsThatNoTableKnowsBecomeTheLastOne)
{
	constexpr int bunkhouse = 2;
	BuildSaveBase& build = camp->Build(bunkhouse);
	// Far beyond any table, so looking up a row for these levels would find nothing until they are
	// brought down.
	build.buildLv = build.workLv = build.designLv = std::numeric_limits<int>::max();
	build.isUpIng = true;
	Chapter().LateInit();
	EXPECT_EQ(build.buildLv, BuildChapter_Manage::GetDataByID(bunkhouse)->BuildMaxLv);
	EXPECT_EQ(build.workLv, BuildRules::MaxLv(BuildTrack::Work, build));
	EXPECT_EQ(build.designLv, BuildRules::MaxLv(BuildTrack::Design, build));
	// Too low is settled as well: a level begins at 1.
	build.workLv = -1;
	Chapter().LateInit();
	EXPECT_EQ(build.workLv, 1);
}

// As in a damaged file. Nobody is lost, counted twice or kept waiting for ever.
TEST_F(RecordTest, RecordsThatContradictThemselvesAreSettled)
{
	constexpr int bunkhouse = 2, yard = 5;
	ChapterBase& chapter = Chapter();
	camp->Build(yard, 1);
	// Looks the person up at each call, so no reference is kept while LateInit puts the records in
	// order.
	const auto person = [&](int id) -> WorkerSaveBase& { return *chapter.peopleDic.Find(id); };
	const struct
	{
		const char* what;
		function<void()> damage;
	} cases[]{
	    {"nothing", [] {}},
	    {"he works where there is no place", [&] { person(1).buildPos = 7; }},
	    {"he works in no building", [&] { person(1).buildID = 47; }},
	    {"a new version has left out where he worked",
	        [&] {
		        // The brackets make a record for building 47, which no table knows. The worker and
		        // the building then agree with each other, and only the table shows that they are
		        // wrong.
		        chapter.buildDic[47].workPeopleList = {2};
		        person(2).WorkerToBuild(47, 0);
	        }},
	    {"he has another's place as well", [&] { person(2).WorkerToBuild(yard, 0); }},
	    {"he has another's bed as well", [&] { chapter.buildDic.Find(bunkhouse)->workPeopleList[3] = 1; }},
	    {"nobody has his bed", [&] { chapter.buildDic.Find(bunkhouse)->workPeopleList[0] = 0; }},
	    {"the bunkhouse has lost its beds", [&] { chapter.buildDic.Find(bunkhouse)->workPeopleList.clear(); }},
	    {"he lies in a sickbay that is not there", [&] { person(3).clinicIndex = 0; }},
	    {"too few are counted", [&] { chapter.toolPeople = 0; }},
	    {"the next one has the number of another", [&] { chapter.curPeopleID = 2; }},
	};
	// All cases run on the same camp, one after the other. Each must be settled completely, or the
	// next one would begin with a second fault.
	for(const auto& [what, damage] : cases)
	{
		damage();
		chapter.LateInit();
		EXPECT_EQ(chapter.toolPeople, 4) << what;
		// The next newcomer gets a number above all four, also when the saved one belonged to
		// somebody.
		EXPECT_EQ(chapter.curPeopleID, 5) << what;
		EXPECT_EQ(chapter.buildDic.Find(yard)->workPeopleList, vector<int>{1}) << what;
		// A copy, because it is sorted below. Sorting the record itself would part people from
		// their beds.
		vector<int> beds = chapter.buildDic.Find(bunkhouse)->workPeopleList;
		for(const auto& [id, one] : chapter.peopleDic)
		{
			// Person and bed have to name each other: whoever says he lies at position 2 must be
			// the one entered there.
			EXPECT_EQ(beds[size_t(one.bedPos)], id) << what;
			EXPECT_EQ(one.buildID, id == 1 ? yard : 0) << what;
			EXPECT_EQ(one.buildPos, id == 1 ? 0 : -1) << what;
			EXPECT_EQ(one.clinicIndex, -1) << what;
		}
		std::ranges::sort(beds);
		// Sorted, the list shows that each of the four has one bed, with nobody missing or entered
		// twice.
		EXPECT_EQ(beds, (vector<int>{1, 2, 3, 4})) << what;
	}

	// In seconds, more than thirty years: nobody would live to see such a wait end.
	constexpr double years = 1e9;
	BuildSaveBase& build = *chapter.buildDic.Find(yard);
	build.StartUpGradeLv();
	build.buildingTime = chapter.strikeTime = build.buildingTime.AddSeconds(years);
	build.SetWorkNeedTime(0, years);
	person(1).eatTime = chapter.poisonOpenTime = years;
	chapter.isStrike = true;
	chapter.LateInit();
	// What remains may be no longer than the whole work takes from its beginning.
	EXPECT_LE(build.buildingTime, TimeHelp::GetNowTime().AddSeconds(build.WholeTime()));
	// The constant is in minutes, hence the 60.
	EXPECT_LE(chapter.strikeTime, TimeHelp::GetNowTime().AddSeconds(AppConst::StrikeTime * 60));
	for(const double seconds : {build.GetWorkHaveTime(0), person(1).eatTime, chapter.poisonOpenTime})
		EXPECT_LE(seconds, 1000);
}

TEST_F(RecordTest, ChancesToNegotiateComeBack)
{
	camp.reset();
	camp.emplace(3);
	// Seconds since the next chance was due, the chances after loading, and the seconds until the
	// one after. Due 40 seconds ago, two chances move the time on by 60, so the next is 20 seconds
	// off. After 95 seconds there are four, and the time then stays where it was. If it is still
	// 10 seconds off, nothing happens.
	for(const auto& [away, chances, nextIn] : {std::tuple{95., 4, -95.}, {40., 2, 20.}, {-10., 0, 10.}})
	{
		ChapterBase& chapter = Chapter();
		// Ends the strike of the round before, so that each round can open one of its own.
		chapter.CloseStrike();
		ASSERT_TRUE(chapter.OpenStrike());
		EXPECT_EQ(chapter.TalkIDList.size(), 3u);
		chapter.strikeTalkNum = 0;
		chapter.strikeTalkTime = TimeHelp::GetNowTime().AddSeconds(-away);
		chapter.LateInit();
		EXPECT_EQ(chapter.strikeTalkNum, chances) << away;
		EXPECT_NEAR((chapter.strikeTalkTime - TimeHelp::GetNowTime()).TotalSeconds(), nextIn, .01) << away;
	}
	// Long enough for the strike to run out. CheckStrike then says so, and people no longer count
	// as striking.
	camp->host.PassTime(300);
	EXPECT_TRUE(Chapter().CheckStrike());
	EXPECT_FALSE(Chapter().peopleDic.At(0).second.isStrike);
}

// --- Formulas, with tables of their own ---------------------------------------------

namespace {

// Gives building 1 three work levels and one decoration. The first two levels set the output, 7
// and then the given value, and the third changes the working time by 10. The tables are shared by
// everything that reads them, so a test sets whatever it needs itself.
void SetTracks(double work, double design)
{
	using Work = BuildWorkUpgradeChapter_Data;
	using Design = BuildDecoratioChapter_Data;
	BuildWorkUpgradeChapter_Manage::SetData(
	    {Work{.ID = 1001, .BuildId = 1, .WorkUpgradeType = 2, .WorkUpgradeTypeNum = 7},
	        Work{.ID = 1002, .BuildId = 1, .WorkUpgradeType = 2, .WorkUpgradeTypeNum = work},
	        Work{.ID = 1003, .BuildId = 1, .WorkUpgradeType = 3, .WorkUpgradeTypeNum = 10}});
	BuildDecoratioChapter_Manage::SetData(
	    {Design{.ID = 1001, .BuildId = 1, .DecoratioUpgradeType = 2, .DecoratioUpgradeTypeNum = design}});
	// Must follow both tables, as the handle works from what it takes out of them here.
	buildDataHandle::Instance().InitData();
}

}

TEST_F(RecordTest, OutputFollowsWorkAndDecorations)
{
	const struct
	{
		const char* what;
		int type, multiplies;
		double work, design;
		bool noZero;
		double made;
	} cases[]{
	    {"a canteen cooks one meal", 4, 0, 2, 1.5, false, 1},
	    {"decorations add", 5, 0, 2, 1.5, false, 3.5},
	    {"decorations multiply", 5, 1, 2, 1.5, false, 3},
	    {"nothing", 5, 0, 0, 0, false, 0},
	    {"nothing, but asked for the first levels", 5, 0, 0, 0, true, 7},
	};
	for(const auto& [what, type, multiplies, work, design, noZero, made] : cases)
	{
		BuildChapter_Manage::SetData({BuildChapter_Data{.ID = 1,
		    .BuildType = type,
		    .OutputTime = 60,
		    .WorkResourcesNum = {2},
		    .DecorationMultiplier = multiplies}});
		SetTracks(work, design);
		// The old records belong to buildings that the new table no longer has.
		Chapter().buildDic.Clear();
		BuildSaveBase& build = Chapter().AddNewBuildSave(1, true);
		// All three work rows are reached, so the output is the second row's: 2 with a decoration
		// of 1.5 gives 3.5 when added and 3 when multiplied.
		build.workLv = 3;
		const buildDataHandle& data = buildDataHandle::Instance();
		EXPECT_EQ(data.GetBuildProduction(1, noZero), made) << what;
		// Two pieces are used for each one made. This follows the true output, so it is 0 in the
		// last case as well, where 7 was answered.
		EXPECT_EQ(data.GetBuildConsume(1), vector<double>{data.GetBuildProduction(1, false) * 2}) << what;
		// The 60 seconds of the table less the 10 of the third work row.
		EXPECT_EQ(data.GetBuildWorkCd(1), 50) << what;
	}
}

TEST_F(RecordTest, WorkLevelsFormGroups)
{
	vector<BuildWorkUpgradeChapter_Data> rows;
	// The rate puts rows into groups: 1001 to 1003 are the first, 1004 and 1005 the second. No row
	// names its building; the thousands of its number tell it, so 2001 belongs to building 2.
	for(const auto& [id, rate] : {std::pair{1001, 1}, {1002, 1}, {1003, 1}, {1004, 2}, {1005, 2}, {2001, 1}})
		rows.push_back(
		    {.ID = id, .WorkUpgradeTypeNum = id - 1000., .WorkLvRate = rate, .RateShow = id == 1003 ? 2 : 0});
	BuildWorkUpgradeChapter_Manage::SetData(rows);
	buildUpManager::Instance().LoadData();
	const buildWorkUpgrade& first = *buildUpManager::Instance().GetBuildWorkUpgrade(1);
	// A group is known by its last row, here 1003.
	EXPECT_EQ(first.GetBuildRateNum(1), 1003);
	// One of two groups is half the way, and the second is the whole.
	EXPECT_EQ(first.GetBuildRateOffset(1), .5f);
	EXPECT_EQ(first.GetBuildRateNum(2), 1005);
	EXPECT_EQ(first.GetBuildRateOffset(2), 1);
	// From the end of one group to the end of the next; after the last there is -1.
	EXPECT_EQ(first.GetLvRateNext(1003), 1005);
	EXPECT_EQ(first.GetLvRateNext(1005), -1);
	EXPECT_TRUE(first.GetBuildRateShow(1002, 1));
	EXPECT_FALSE(first.GetBuildRateShow(1003, 1)) << "it is there already";
	EXPECT_EQ(buildUpManager::GetWorkUpgradeTypeNumRatio(1003), 1.5);
	EXPECT_EQ(buildUpManager::Instance().GetBuildWorkUpgrade(2)->GetBuildRateNum(1), 2001);
}

TEST_F(RecordTest, AnswersWhyABuildingCannotRise)
{
	BuildChapter_Manage::SetData({BuildChapter_Data{.ID = 2,
	                                  .BuildMaxLv = 4,
	                                  .Unlock = {13},
	                                  .UnlockNum = {5},
	                                  .UpgradeRestrictions = {74},
	                                  .UpgradeRestrictionsLv = {999}},
	    BuildChapter_Data{.ID = 3, .BuildMaxLv = 9}});
	using Level = BuildLevelChapter_Data;
	const Level row{.UpgradeResources = {13}, .ResourcesNum = {10}, .WorkMaxLv = 5};
	vector<Level> levels(5, row);
	// The row with number 2001 holds what it takes to leave level 1, 2002 what it takes to leave
	// level 2, and so on.
	for(int i = 0; i < 5; ++i) levels[i].ID = 2001 + i;
	// Leaving level 2 depends on decorations instead of work.
	levels[1].WorkMaxLv = 0;
	levels[1].DecorationMaxLv = 3;
	// Leaving level 3 needs building 3 at level 2 or above.
	levels[2].UpgradeRestrictions = {3};
	levels[2].UpgradeRestrictionsLv = {2};
	BuildLevelChapter_Manage::SetData(levels);

	ChapterBase& chapter = Chapter();
	chapter.buildDic.Clear();
	chapter.ItemDic.Clear();
	// The stock is empty too, but what stands in the way is told before what is missing.
	EXPECT_EQ(BuildRules::IsCanBuild(2), U_OtherBuild) << "a piece of the wasteland is in the way";
	chapter.wasteDic.Set(74, 1);
	EXPECT_EQ(BuildRules::IsCanBuild(2), U_NoResource);
	chapter.ItemDic.Set(13, 5);
	EXPECT_EQ(BuildRules::IsCanBuild(2), U_CanUp);
	// A level cannot rise before there is a building, even though the building itself could be
	// paid for.
	EXPECT_EQ(BuildRules::IsCanUp(BuildTrack::Level, 2), U_NoHave);

	BuildSaveBase& build = chapter.AddNewBuildSave(2, true);
	BuildSaveBase& other = chapter.AddNewBuildSave(3, true);
	const struct
	{
		int level, work, design, otherLevel;
		double stock;
		// The building is 2 throughout. Level 1 wants work 5 and 10 pieces: work 4 is refused,
		// then a stock of 9, then all is well. Level 2 looks at design alone: 2 is too low in
		// spite of work 9, and 3 is enough in spite of work 1. Level 3 waits for the other
		// building. Level 4 is the highest allowed, although the table has rows beyond it.
		UpGrade_Enum answer;
	} cases[]{{1, 4, 1, 1, 99, U_WorkNo}, {1, 5, 1, 1, 9, U_NoResource}, {1, 5, 1, 1, 10, U_CanUp},
	    {2, 9, 2, 1, 99, U_WorkNo}, {2, 1, 3, 1, 99, U_CanUp}, {3, 5, 1, 1, 99, U_OtherBuild},
	    {3, 5, 1, 2, 99, U_CanUp}, {4, 5, 1, 2, 99, U_LvMax}};
	for(const auto& [level, work, design, otherLevel, stock, answer] : cases)
	{
		build.buildLv = level;
		build.workLv = work;
		build.designLv = design;
		other.buildLv = otherLevel;
		chapter.ItemDic.Set(13, stock);
		EXPECT_EQ(BuildRules::IsCanUp(BuildTrack::Level, 2), answer) << "level " << level << ", work " << work;
	}
}

// Whoever first makes the camp comfortable can still build what makes firewood and logs.
TEST(BuildRulesTest, NobodySpendsHimselfIntoADeadEnd)
{
	constexpr int Bunkhouse = 2, Sawyers = 4, Woodshed = 5, Kitchen = 6;
	Camp camp;
	camp.EndTutorial();
	// Raises step by step and pays for each one. It stops early when a step is not allowed or
	// cannot be paid, so the number of times is only a limit.
	const auto raise = [](BuildTrack track, int building, int times) {
		for(int i = 0; i < times && BuildRules::IsCanUp(track, building) == UpGrade_Enum::U_CanUp; ++i)
		{
			BuildRules::Pay(BuildRules::UpCosts(track, building));
			BuildSaveBase& build = *Camp::Data::GetBuildDataByID(building);
			if(track == BuildTrack::Level)
				++build.buildLv;
			else
				build.UpGradeDesign();
		}
	};
	raise(BuildTrack::Design, Bunkhouse, 10);
	if(BuildRules::IsCanBuild(Kitchen) == UpGrade_Enum::U_CanUp)
	{
		BuildRules::Pay(BuildRules::BuildCosts(Kitchen));
		camp.Build(Kitchen);
		raise(BuildTrack::Design, Kitchen, 10);
	}
	raise(BuildTrack::Level, Lampwagon, 1);
	const auto canBuild = [](int building) { return BuildRules::IsCanBuild(building) == UpGrade_Enum::U_CanUp; };
	// One of the two is enough: it says that either could still be paid, not both together.
	EXPECT_TRUE(canBuild(Woodshed) || canBuild(Sawyers));
}
