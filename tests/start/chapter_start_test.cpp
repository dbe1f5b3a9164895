// What a chapter sets going when the player enters it.
#include "config/haze_const.h"
#include "config/json_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "start/game_engine_interface_manager.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Starts chapters on a Camp without the whole game and checks what StartGame writes into the
// records: the gifts on offer, the time of the soot cloud, the step of the tutorial. Enter makes a
// new manager, so each Camp has to be prepared before it is called.
vector<int> OfferedGifts()
{
	vector<int> gifts;
	for(const auto& [gift, state] : Data::g_playerData().giftOpenDic) gifts.push_back(gift);
	return gifts;
}

void Enter() { New("Manager").Add<GameEngineInterfaceManager>().StartGame(); }

}

TEST(ChapterStartTest, OffersGiftsForWhatIsMissing)
{
	{
		const Camp camp(3);
		Enter();
		EXPECT_EQ(OfferedGifts(), (vector<int>{1010, 1001001, 10001001}));
	}
	Camp camp(3);
	// Building 18 takes the gift 1001001 off the list; the other two stay.
	camp.Build(18);
	Enter();
	EXPECT_EQ(OfferedGifts(), (vector<int>{1010, 10001001}));
}

TEST(ChapterStartTest, OnlyLateChaptersHaveASootCloud)
{
	for(const int chapter : {AppConst::RampantHaze - 1, AppConst::RampantHaze})
	{
		Camp camp(chapter);
		camp.EndTutorial();
		// Set to 0 so that a time above it can only come from this start.
		camp.Chapter().poisonOpenTime = 0;
		Enter();
		EXPECT_EQ(camp.Chapter().poisonOpenTime > 0, chapter == AppConst::RampantHaze) << chapter;
	}
}

TEST(ChapterStartTest, AnActivityTeachesOnlyOnce)
{
	constexpr int ParcelYard = 1002;
	for(const bool known : {false, true})
	{
		Camp camp(ParcelYard);
		const auto& guides = JsonManager::Get().chapterGuideDic;
		// Put on a step of the table, which a known activity has to leave.
		camp.Chapter().curNewbieID = guides.begin()->first;
		if(known) Data::g_playerData().fistOpenActive.Set(ParcelYard, 1);
		Enter();
		EXPECT_EQ(guides.contains(camp.Chapter().curNewbieID), !known);
		EXPECT_TRUE(Data::g_playerData().guideDic.Has(9001));
	}
}
