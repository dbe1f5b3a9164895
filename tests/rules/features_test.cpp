// What a player comes to know, chapter by chapter.
#include "config/building_tables.h"
#include "config/local_json_data_loader.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/features.h"
#include "rules/player_data.h"
#include "rules/tutorial.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

// One camp is taken from chapter 2 to chapter 4, and after each step the lists say what IsOpen
// must return. The steps build on each other, so moving one changes what the later lists should
// hold.
TEST(FeaturesTest, OpenWithAChapterOrWithWhatComesFirstInIt)
{
	const auto are = [](std::initializer_list<Feature> features, bool open) {
		for(const Feature feature : features) EXPECT_EQ(IsOpen(feature), open) << int(feature);
	};
	// Looks the ID up at each call, in the table as it stands then. The kind must have a row
	// there, because the result of the search is dereferenced directly.
	const auto buildingOf = [](int kind) {
		return std::ranges::find(BuildChapter_Manage::DataArray(), kind, &BuildChapter_Data::BuildType)->ID;
	};
	using enum Feature;

	Camp camp(2);
	ChapterBase& second = camp.Chapter();
	are({SupplyBoxes, HeroCards, Heroes, Fights, Trials, SideModes, Archive, Diary}, false);
	are({Whistles, ManagerCard, Films}, true);
	EXPECT_TRUE(IsInSight(Heroes) && !IsInSight(Diary));
	camp.Build(1).buildLv = 2;
	second.CompleteNewbie(int(GuideID_Enum::GE_HeroUp));
	are({SupplyBoxes, HeroCards}, true);
	are({Heroes, Fights}, false);
	second.CompleteNewbie(int(GuideID_Enum::GE_Fight));
	are({Heroes, Fights}, true);
	camp.Build(buildingOf(B_Oil)).workLv = TrialsFrom;
	are({Trials}, true);

	Camp::Data::g_playerData().maxChapterID = Camp::Data::g_playerData().curChapterID = 3;
	LocalJsonDataLoader::LoadTables(3);
	Camp::Data::chapterSaveData().LateInit();
	are({SupplyBoxes, HeroCards, Heroes, Fights, SideModes, Archive, Looks, Strikes, Overtime}, true);
	are({Diary, Research}, false);
	EXPECT_TRUE(IsInSight(Diary));
	camp.Build(buildingOf(B_guardtower));
	are({Diary}, true);
	// Only maxChapterID rises while curChapterID stays at 3, so Research has to follow the
	// farthest chapter reached.
	Camp::Data::g_playerData().maxChapterID = 4;
	are({Research}, true);
}
