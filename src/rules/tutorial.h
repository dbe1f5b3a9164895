#pragma once

namespace TessaryGame {

enum class GuideID_Enum // guides that the state of the camp starts, beside the chapter's own line of guides
{
	GE_ChapterIsDone = 998, // somebody says that the way on is open
	GE_ChapterStory = 999, // what the heroes say when everything in a chapter is done
	GE_OpenBigRad = 1001,
	GE_WokerState = 1002,
	GE_Time = 1003,
	GE_CloseBigRad = 1004,
	GE_AddBed = 1005,
	GE_Mist1 = 1006,
	GE_HeroUp = 1008,
	GE_Fight = 1009,
	GE_DoctorCure = 1010,
	GE_Chapter2Mist1 = 1011,
	GE_Chapter2Mist4 = 1012,
	GE_ChapterEnd1 = 1013,
	GE_Repair = 1014,
	GE_Cloud2 = 1015,
	GE_SuvivorDeath = 1016,
	GE_Chapter3Mist1 = 1017,
	GE_SaveSurvivor = 1018,
	GE_Chapter4Mist1 = 1021,
	GE_Chapter4Mist4 = 1022,
	GE_Chapter5Mist1 = 1023,
	GE_Chapter5Mist3 = 1024,
	GE_PoisonHigh = 1025,
	GE_WorkManageAddPeople = 1026,
	GE_PoisonCloud = 1028
};
constexpr int OpeningGuide = 1; // each chapter's own line begins with it: how the player arrives
constexpr int ResearchGuide = 1027; // comes when the player looks at research

// The guide that the tutorial shows now; 0: none.
int& ShownGuide();

// Whether there is a tutorial at all. Without it the player knows everything from the start, as authors and most tests
// do.
bool& HasGuides();

namespace GlobeFunction {

// While a chapter's end is played the chapter stands still.
bool& isStopChapter();

}

}
