// What lies open around a camp, what can be cleared, and what that gives.
#include "config/building_tables.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/wasteland.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

// Asks the Wasteland rules about areas, pieces and repairs, and compares the answers before and
// after something in the chapter changes. What is open is worked out from the saved chapter: guide
// steps, building levels, cleared pieces and repairs. Clearing and repairing write to that same
// record, so one step can open the next, and the order of the calls in a test is the order of
// play.
const WasteChapter_Data& Piece(int id) { return *WasteChapter_Manage::GetDataByID(id); }

}

TEST(WastelandRules, MistLiftsAreaByArea)
{
	Camp camp(2);
	// Each row opens the area of its ID by another kind of condition. BuildId and BuildLv belong
	// together by place: building 1 needs level 2, building 2 level 1. Row 5 names no building and
	// so asks for nothing.
	MistUnlock_Manage::SetData({{.ID = 1, .UnlockType = 1, .BuildId = {1, 2}, .BuildLv = {2, 1}},
	    {.ID = 2, .UnlockType = 2, .Plot = 1011}, {.ID = 3, .UnlockType = 3, .ObstacleId = {5, 6}},
	    {.ID = 4, .UnlockType = 4, .Repair = 1}, {.ID = 5, .UnlockType = 1}});
	ChapterBase& chapter = camp.Chapter();
	// One digit for each of the areas 0 to 6. Area 0 has no row and is open from the start in this
	// chapter, and 6 lies beyond the last row.
	const auto open = [] {
		string areas;
		for(int area = 0; area < 7; ++area) areas += Wasteland::IsMistOpen(area) ? '1' : '0';
		return areas;
	};
	EXPECT_EQ(open(), "1000000");
	chapter.newbieDic.Set(1011, 1);
	EXPECT_EQ(open(), "1000000") << "the area before it is closed";
	chapter.buildDic.Find(1)->buildLv = 2;
	EXPECT_EQ(open(), "1110000") << "and now both open";
	chapter.WasteClear(6);
	EXPECT_EQ(open(), "1111000") << "any of the pieces will do";
	// -1 stands for the whole repair and not for one of its parts. Area 4 opens by it, and 5
	// follows because it was only waiting for 4.
	chapter.WasteRepair(1, -1);
	EXPECT_EQ(open(), "1111110")
	    << "without conditions of its own the next one opens too; beyond the last there is none";
}

TEST(WastelandRules, TheFirstChapterOpensWithItsGuideAndTheWaterTower)
{
	Camp camp;
	EXPECT_FALSE(Wasteland::IsMistOpen(0));
	camp.Chapter().newbieDic.Set(1014, 1);
	EXPECT_TRUE(Wasteland::IsInSight(Piece(1)));
	EXPECT_FALSE(Wasteland::IsInSight(Piece(40)));
	// Handing in goes as far as the store allows. The rope is missing, so the repair is refused
	// and the same parts are offered again later.
	for(int part = 0; part < 3; ++part) Wasteland::HandIn(1, part);
	EXPECT_FALSE(Wasteland::Repair(1)) << "there is rope to be found first";
	for(int piece = 1; piece <= 4; ++piece) Wasteland::Clear(piece);
	// Read after the clearing, because ruin 4 holds bricks and would blur the 15 that the repair
	// takes.
	const double bricks = Camp::Data::GetItemNum(21);
	for(int part = 0; part < 3; ++part) Wasteland::HandIn(1, part);
	EXPECT_EQ(Camp::Data::GetItemNum(21), bricks - 15);
	EXPECT_TRUE(Wasteland::Repair(1));
	EXPECT_FALSE(Wasteland::Repair(1)) << "once is enough";
	EXPECT_TRUE(Wasteland::IsInSight(Piece(40)));
}

TEST(WastelandRules, OneClearedPieceOpensTheRingBehindIt)
{
	Camp camp;
	EXPECT_TRUE(Wasteland::IsCanClear(11));
	EXPECT_FALSE(Wasteland::IsCanClear(74));
	EXPECT_EQ(Wasteland::GetCanCleanID(96), 11) << "the twins' ruins, then the Murk, then the miner";
	// Piece 12 and not the suggested 11: any one piece of a ring opens the next, and the way to 96
	// goes on at 73.
	Wasteland::Clear(12);
	EXPECT_EQ(Wasteland::GetCanCleanID(96), 73);
	EXPECT_EQ(Wasteland::HeldBy(73), (vector{74, 75}));
	EXPECT_EQ(Wasteland::InOneFight(110), (vector{109, 110}));
	EXPECT_EQ(Wasteland::InOneFight(73), vector{73});
}

TEST(WastelandRules, RuinsPayOnceAndTellWhatTheyHold)
{
	Camp camp;
	camp.Chapter().newbieDic.Set(1014, 1);
	constexpr int bricks = 21;
	EXPECT_EQ(Wasteland::RuinsWith(bricks), vector{4}) << "although another ruin is in the way";
	// Taken before the clearing, so that the reward returned can be compared with what really
	// reached the store. The second Clear must change neither.
	const double before = Camp::Data::GetItemNum(Item::Glints);
	const vector<RewardInfo> found = Wasteland::Clear(5);
	ASSERT_EQ(found.size(), 1u);
	EXPECT_EQ(Camp::Data::GetItemNum(Item::Glints), before + found[0].rewardNum);
	EXPECT_TRUE(Wasteland::Clear(5).empty());
	EXPECT_EQ(Camp::Data::GetItemNum(Item::Glints), before + found[0].rewardNum);
	// Nothing to carry home from this piece, but it counts as a rescue.
	EXPECT_TRUE(Wasteland::Clear(74).empty());
	EXPECT_EQ(camp.Chapter().wasteSaveNum, 1) << "somebody was rescued";
}
