/*
 * Decides when the player may see or use a feature. One constant table holds a row per feature,
 * and both questions read it: IsInSight compares chapters alone, while IsOpen also asks for a
 * recorded guide or a building when the player is exactly in the row's chapter. Nothing is stored
 * here, so the answers follow the player data of the moment.
 */
#include "rules/features.h"
#include "config/activity_chapter.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

// Open from a chapter on. In that chapter itself a guide or a building comes first.
struct Opening
{
	Feature feature;
	int chapter;
	enum
	{
		Here,
		Furthest
	} counts = Here; // the chapter that is played, or the furthest one reached
	int guide = 0;
	BuildType_Enum building = {};
	int level = 1, workLevel = 0; // of the building
};
constexpr Opening openings[]{{.feature = Feature::SupplyBoxes, .chapter = 2, .building = B_Radarcar, .level = 2},
    {.feature = Feature::Whistles, .chapter = 2}, {.feature = Feature::ManagerCard, .chapter = 2},
    {.feature = Feature::Films, .chapter = 2},
    {.feature = Feature::HeroCards, .chapter = 2, .guide = int(GuideID_Enum::GE_HeroUp)},
    {.feature = Feature::Heroes, .chapter = 2, .guide = int(GuideID_Enum::GE_Fight)},
    {.feature = Feature::Fights, .chapter = 2, .guide = int(GuideID_Enum::GE_Fight)},
    {.feature = Feature::Trials, .chapter = 2, .building = B_Oil, .workLevel = TrialsFrom},
    {.feature = Feature::Overtime, .chapter = 3, .counts = Opening::Furthest},
    {.feature = Feature::Strikes, .chapter = 3, .counts = Opening::Furthest},
    {.feature = Feature::SideModes, .chapter = 3},
    {.feature = Feature::Archive, .chapter = 3, .counts = Opening::Furthest}, {.feature = Feature::Looks, .chapter = 3},
    {.feature = Feature::Diary, .chapter = 3, .building = B_guardtower},
    {.feature = Feature::Research, .chapter = 4, .counts = Opening::Furthest}};

// The end iterator is not checked, so a new Feature needs its row in openings before it is asked
// for.
const Opening& RowOf(Feature feature) { return *std::ranges::find(openings, feature, &Opening::feature); }

bool IsBuilt(const Opening& row)
{
	return row.building == BuildType_Enum() ||
	    (BuildRules::GetBuildLvByType(row.building) >= row.level &&
	        PlayerDataManager::GetWorkLvByType(row.building) >= row.workLevel);
}

int ChapterFor(const Opening& row)
{
	// A row that counts Here closes again when an earlier chapter is played: with chapter 4
	// reached and 2 played, SideModes is closed but Research is open.
	return row.counts == Opening::Here ? PlayerDataManager::GetCurChapterID() : PlayerDataManager::GetMaxChapterID();
}

}

bool IsInSight(Feature feature) { return ChapterFor(RowOf(feature)) >= RowOf(feature).chapter; }

bool IsOpen(Feature feature)
{
	const Opening& row = RowOf(feature);
	const int chapter = ChapterFor(row);
	// SupplyBoxes are closed in chapter 1, need B_Radarcar at level 2 in chapter 2, and are open
	// from chapter 3 on whatever is built.
	if(chapter != row.chapter) return chapter > row.chapter;
	return (row.guide == 0 || PlayerDataManager::GetCurChapter().newbieDic.Has(row.guide)) && IsBuilt(row);
}

}
