// What the game does not use yet works all the same, for whoever needs it one day.
#include "engine/spare/read_only_dictionary.h"
#include "engine/spare/skeleton_help.h"
#include "host/host.h"
#include "tests/harness.h"
#include <gtest/gtest.h>
#include <map>

using namespace TessaryGame;

// Checks two helpers: a dictionary view that reads through to the caller's own map and throws when
// asked to change it, and a component that keeps one skeleton figure below its object.
TEST(Spare, ADictionaryShowsItsMapAndRefusesChanges)
{
	std::map<int, string> rooms{{1, "attic"}, {2, "cellar"}};
	ReadOnlyDictionary view(rooms);
	EXPECT_EQ(*view.TryGetValue(2), "cellar");
	EXPECT_FALSE(view.TryGetValue(3));
	EXPECT_FALSE(view.Contains(1, "cellar"));
	EXPECT_THROW(view.Remove(1), std::logic_error);
	rooms.erase(1);
	EXPECT_EQ(view.Count(), 1) << "it shows what is there now";
}

TEST(Spare, AFigureTakesThePlaceOfTheOneBefore)
{
	Game game;
	game.Start();
	Object& place = New("place");
	auto& figures = place.Add<SkeletonHelp_UIAnim>();
	EXPECT_FALSE(figures.Init()) << "nobody has said which one";
	figures.skeletonAssetBundleName = "Hero_1001";
	const Ref<Clips> first = *figures.Init();
	EXPECT_EQ(first->object.Parent(), &place);
	figures.LoadSkeletonDataAssetInEditor("hero_1002", "");
	// The old figure is looked for only after frames have run: by then the Ref to it must be
	// empty, and the new figure the only child.
	game.Wait(.1f);
	EXPECT_FALSE(first);
	EXPECT_EQ(place.Children().size(), 1);
	EXPECT_EQ(figures.Figure()->object.Parent(), &place);
}
