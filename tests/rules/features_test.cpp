// What a player comes to know, chapter by chapter.
#include "config/building_tables.h"
#include "config/local_json_data_loader.h"
#include "rules/camp/chapter_base.h"
#include "rules/features.h"
#include "rules/player_data.h"
#include "rules/tutorial.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(FeaturesTest, OpenWithAChapterOrWithWhatComesFirstInIt)
{
	constexpr int Tower = 15;
	const auto are = [](std::initializer_list<Feature> features, bool open) {
		for(const Feature feature : features) EXPECT_EQ(IsOpen(feature), open) << int(feature);
	};
	using enum Feature;

	Camp camp(2);
	ChapterBase& second = camp.Chapter();
	are({SupplyBoxes, HeroCards, Heroes, Fights, SideModes, Archive, Diary}, false);
	EXPECT_TRUE(IsInSight(Heroes) && !IsInSight(Diary));
	camp.Build(1).buildLv = 2;
	second.CompleteNewbie(int(GuideID_Enum::GE_HeroUp));
	are({SupplyBoxes, HeroCards}, true);
	are({Heroes, Fights}, false);
	second.CompleteNewbie(int(GuideID_Enum::GE_Fight));
	are({Heroes, Fights}, true);

	Camp::Data::g_playerData().maxChapterID = Camp::Data::g_playerData().curChapterID = 3;
	LocalJsonDataLoader::LoadTables(3);
	Camp::Data::chapterSaveData().LateInit();
	are({SupplyBoxes, HeroCards, Heroes, Fights, SideModes, Archive, Looks, Strikes, Overtime}, true);
	are({Diary, Research}, false);
	EXPECT_TRUE(IsInSight(Diary));
	const auto tower = std::ranges::find(BuildChapter_Manage::DataArray(), Tower, &BuildChapter_Data::BuildType);
	camp.Build(tower->ID);
	are({Diary}, true);
	Camp::Data::g_playerData().maxChapterID = 4;
	are({Research}, true);
}
