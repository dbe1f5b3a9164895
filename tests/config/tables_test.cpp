// Loading the configuration tables, with small texts of our own and with those of the game.
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/json_manager.h"
#include "config/local_json_data_loader.h"
#include "config/table_list.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

// The map stands for the folder of tables: a name that is not in it is a missing file.
struct TablesTest : testing::Test
{
	host::Host host;
	std::map<string, string> texts;

	void SetUp() override
	{
		// Common tables and those of the camps start as empty lists, so a test writes only the
		// rows it is about. Tables per chapter that are not marked as camp stay missing.
		for(const TableText& table : TablesInLoadOrder())
			if(!table.perId)
				texts[table.name] = "[]";
			else if(table.camp)
				for(const char* id : {"_1", "_2", "_3", "_4", "_1002"}) texts[table.name + string(id)] = "[]";
	}
	bool Load(int id)
	{
		return LocalJsonDataLoader::Load(id, [&](const string& name) -> std::optional<string> {
			const auto found = texts.find(name);
			return found == texts.end() ? std::nullopt : std::optional(found->second);
		});
	}
};

}

TEST_F(TablesTest, MissingAndBrokenTextsKeepTheLastRowsAndNoOther)
{
	// The unknown field must be passed over without losing its row.
	texts["Task_3"] = R"([{"TaskID":3001,"Unknown":[1]},{"TaskID":3002,"CollectItemID":7}])";
	texts["Item"] = R"([{"ID":7,"Icon":"icon_7"}])";
	ASSERT_TRUE(Load(3));
	ASSERT_TRUE(Load(4)) << "chapter 4 has no tasks of its own";
	ASSERT_TRUE(Task_Manage::GetDataByID(3002));
	// The lookup points into the array itself and not at a copy.
	EXPECT_EQ(Task_Manage::GetDataByID(3002), &Task_Manage::DataArray()[1]);
	EXPECT_EQ(Task_Manage::GetDataByID(0), nullptr);

	int item = 7;
	// One key twice, a fraction where a whole number belongs, and a text that breaks off.
	for(const char* fault : {R"([{"TaskID":1},{"TaskID":1}])", R"([{"TaskID":1.5}])", "{"})
	{
		texts["Task_3"] = fault;
		// The ID grows to 8, 9 and 10, so a row left from an earlier round cannot pass for the new
		// one.
		texts["Item"] = "[{\"ID\":" + std::to_string(++item) + "}]";
		EXPECT_TRUE(Load(3)) << "a camp can do without its tasks";
		EXPECT_TRUE(Task_Manage::GetDataByID(3002)) << fault;
		EXPECT_TRUE(Item_Manage::GetDataByID(item)) << "whole tables are there, whatever is wrong with others";
	}
}

TEST_F(TablesTest, CostsAreWidenedOnceInSinglePrecision)
{
	texts["BuildLevelChapter_1"] = R"([{"ID":1001,"ResourcesNum":[1.5,2],"ResourcesZeroNum":[12,3]}])";
	texts["BuildWorkUpgradeChapter_1"] = R"([{"ID":1001,"WorkUpgradeResourcesNum":3,"WorkUpgradeZoreNum":2}])";
	ASSERT_TRUE(Load(1));
	// Both texts break off, so the rows of chapter 1 stay. Widened twice, the second cost would be
	// 2000000 instead of 2000.
	texts["BuildLevelChapter_2"] = texts["BuildWorkUpgradeChapter_2"] = "[";
	EXPECT_FALSE(Load(2)) << "no camp stands without these, and rows that stay are not widened again";
	JsonManager::Rebuild(2);
	// A cost is its number followed by so many zeros: 2 with 3 gives 2000, and 3 with 2 gives the
	// 300 below. For 12 zeros the factor is 999999995904, the single-precision number nearest to a
	// million million.
	EXPECT_EQ(BuildLevelChapter_Manage::GetDataByID(1001)->ResourcesNum, (vector<double>{1.5 * 999999995904., 2000}));
	EXPECT_EQ(JsonManager::Get().buildWorkUpResourceDic.at(1001), 300);
}

TEST_F(TablesTest, LookupsFollowTheChapter)
{
	texts["Plot"] = R"([{"ID":1,"Type":5,"Object":[3,4]}])";
	texts["BeginnerGuidance"] = R"([{"ID":1,"BigStep":7,"GuideChpater":0},{"ID":2,"BigStep":8,"GuideChpater":2}])";
	texts["PointsRewards_1002"] = R"([{"ID":1,"NeedIntegral":4,"ZeroNum":1}])";
	texts["ActivityTask_1002"] = R"([{"ActiveTaskID":9,"CollectItemID":101}])";
	ASSERT_TRUE(Load(1002));
	JsonManager::Rebuild(1002);
	// The key joins the type with one object of the list, so this row can also be found by its
	// second object.
	EXPECT_TRUE(JsonManager::Get().plotDic.contains("5_4"));
	// Step 8 belongs to chapter 2 only; it appears once that chapter is loaded and rebuilt below.
	EXPECT_FALSE(JsonManager::Get().chapterGuideDic.contains(8));
	EXPECT_EQ(JsonManager::Get().newActivityTaskDic.at(101), vector<int>{9});
	ASSERT_TRUE(Load(2));
	JsonManager::Rebuild(2);
	EXPECT_TRUE(JsonManager::Get().chapterGuideDic.contains(8));
	EXPECT_TRUE(JsonManager::Get().newActivityTaskDic.empty());
	// 4 with one zero, from chapter 1002. The tasks of the activity are gone by now, these goals
	// are not.
	EXPECT_EQ(JsonManager::Get().NeedIntegralDic.at(1), 40) << "the goals of the last activity stay";
}
