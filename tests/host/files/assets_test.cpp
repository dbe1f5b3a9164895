// What the game may rely on when it loads from bundles and takes objects from pools.
#include "host/basics/log.h"
#include "host/files/assets.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "host/sound/audio.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>
#include <zip.h>

using namespace host;

namespace {

// Writes small zip bundles into a folder of its own, loads from them as the game does, and takes
// and returns pooled objects. AssetsTest gives each test an empty folder, a host that reads there
// and a list of the errors logged; PoolTest adds a pool with one template. Bundles begin with
// foreign bytes, and the offset given to WriteBundle has to match the host's option unless a test
// wants a broken one. Time passes only through RunFor, so delays are exact. BuiltAssets alone uses
// the default options and the bundles of the build.
const string folder = testing::TempDir() + "bundles" + std::to_string(getpid()) + "/"; // tests run side by side

// Makes a real archive first, then reads it whole and writes it again behind offset bytes of
// filling. An existing bundle of that name is replaced, which lets a test change a file under a
// running host.
void WriteBundle(const string& name, int offset, const vector<std::pair<string, string>>& files)
{
	const string path = folder + name;
	zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
	for(const auto& [file, text] : files)
		zip_file_add(archive, file.c_str(), zip_source_buffer(archive, text.data(), text.size(), 0), 0);
	ASSERT_EQ(zip_close(archive), 0);
	std::ifstream plain(path, std::ios::binary);
	const string content(std::istreambuf_iterator<char>(plain), {});
	std::ofstream(path, std::ios::binary) << string(offset, 'x') << content;
}

struct AssetsTest : testing::Test
{
	// The folder is emptied and made anew before the host is built, as the options are the
	// argument of its constructor. The offset of 21 is the one that sound bundles are written
	// with.
	Host host = Host([] {
		std::filesystem::remove_all(folder);
		std::filesystem::create_directories(folder);
		Options options;
		options.bundleFolder = folder;
		options.bundleOffset = 21;
		return options;
	}());
	vector<string> errors;
	// Keeps errors only, so other log lines do not disturb the counts. It is declared after errors
	// and therefore ends before the list that it writes to.
	Subscription log = Logged().Listen([this](Level level, const string& text) {
		if(level == Level::Error) errors.push_back(text);
	});
	void SetUp() override { ShowLog(false); }
	~AssetsTest() override { std::filesystem::remove_all(folder); }
};

// Tells what a pool does to a component: shown counts the calls of Shown, while count is the field
// that a model can set.
struct Counter : Component
{
	int shown = 0;
	int count = 0;
	void Shown() override { ++shown; }
	void Fields(FieldList&) override;
};
HOST_COMPONENT(Counter, count)

struct PoolTest : AssetsTest
{
	Object& root = New("root");
	Pool& pool = root.Add<Pool>();
	void SetUp() override
	{
		// The base must run too, as it is what turns the log's output off.
		AssetsTest::SetUp();
		WriteBundle("tag", 21, {{"Tag.xml", "<model><Counter count='3'/><object name='icon'/></model>"}});
		pool.AddTemplate("Tag", Load<Object>("tag", "Tag"));
	}
};

}

TEST_F(AssetsTest, BundlesOpenBehindForeignBytesWhateverTheCaseOfNames)
{
	WriteBundle("task_3", 21, {{"Task_3.json", "[1]"}, {"notes.txt", "two"}});
	// Bundle and asset are both asked for in another case than they were written in, and without
	// the file's extension.
	EXPECT_EQ(*Load<string>("Task_3", "TASK_3"), "[1]");
	const auto all = LoadAll<string>("TASK_3");
	ASSERT_EQ(all.size(), 2u);
	EXPECT_EQ(all[1].first, "notes");
	EXPECT_TRUE(HasBundle("Task_3"));

	const auto held = Load<string>("task_3", "notes");
	WriteBundle("task_3", 21, {{"notes.txt", "three"}});
	// The file on disk is already new, but until Release the bundle keeps giving what was loaded.
	EXPECT_EQ(Load<string>("task_3", "notes"), held);
	Release("Task_3");
	EXPECT_EQ(*Load<string>("task_3", "notes"), "three");
	// Release does not take an asset away from those who still hold it.
	EXPECT_EQ(*held, "two");
	EXPECT_EQ(errors, vector<string>());
}

TEST_F(AssetsTest, WhatIsMissingOrBrokenIsToldInOneLineAndIsEmpty)
{
	WriteBundle("whole", 21, {{"whole.xml", "<model><object name='a'/></model>"}});
	WriteBundle("shifted", 5, {{"shifted.txt", "x"}});
	WriteBundle("torn", 21, {{"torn.txt", string(3000, 'a') + "b"}});
	// Leaves 9 bytes of the archive behind the 21 foreign ones, so the directory at its end is
	// lost.
	std::filesystem::resize_file(folder + "torn", 30);
	std::ofstream(folder + "empty");
	WriteBundle("model", 21, {{"model.xml", "<model>\n<object name='a'>\n</model>"}});

	const struct
	{
		string bundle, name, told;
	} cases[] = {
	    {"nowhere", "nowhere", "nowhere: there is no such bundle"},
	    {"shifted", "shifted", "shifted"},
	    {"torn", "torn", "torn"},
	    {"empty", "empty", "empty"},
	    {"whole", "other", "whole: has no other"},
	    {"model", "model", "model.xml:3"},
	};
	for(const auto& one : cases)
	{
		errors.clear();
		// The line must name the bundle or the file, and there must be exactly one, so a failure
		// may not be reported again on its way up.
		EXPECT_FALSE(Load<Object>(one.bundle, one.name)) << one.bundle;
		ASSERT_EQ(errors.size(), 1u) << one.bundle;
		EXPECT_NE(errors[0].find(one.told), string::npos) << errors[0];
	}
	// A failed search for another name has not spoiled the bundle.
	EXPECT_TRUE(Load<Object>("whole", "whole"));
}

// A few bytes may claim to hold gigabytes.
TEST_F(AssetsTest, AFileOfAbsurdSizeIsLeftOut)
{
	// A run of one letter packs down to a small file, so only the unpacked size can give it away.
	// The second file shows that the rest of the bundle stays usable.
	WriteBundle("bomb", 21, {{"bomb.txt", string(101'000'000, 'a')}, {"rest.txt", "whole"}});
	EXPECT_FALSE(Load<string>("bomb", "bomb"));
	EXPECT_NE(errors.at(0).find("bomb.txt is too large"), string::npos) << errors.at(0);
	EXPECT_TRUE(Load<string>("bomb", "rest"));
}

TEST_F(AssetsTest, AModelThatUsesOthersFindsTheirFiles)
{
	WriteBundle("camp", 21, {{"camp.xml", "<model><object name='hut1'><use model='Hut'/></object></model>"}});
	WriteBundle("hut", 21, {{"hut.xml", "<model><object name='roof'/></model>"}});
	// This model uses itself. Loading must come to an end and tell an error, yet still give the
	// model.
	WriteBundle("snake", 21, {{"snake.xml", "<model><object name='tail'/><use model='snake'/></model>"}});
	EXPECT_TRUE(Load<Object>("camp", "camp")->Child("hut1/roof"));
	EXPECT_EQ(errors.size(), 0u);
	EXPECT_TRUE(Load<Object>("snake", "snake"));
	EXPECT_GT(errors.size(), 0u);
}

// The bundles that the build has made, as the game opens them.
TEST(BuiltAssets, HoldTablesTextsAndSounds)
{
	Host host;
	EXPECT_TRUE(Load<string>("cn", "CN"));
	EXPECT_TRUE(Load<string>("task_3", "Task_3"));
	EXPECT_GT(LoadAll<SoundData>("Sounds").size(), 20u);
	for(const char* name : {"gamebackground", "fightgamebackground", "click", "openui", "win", "lose", "herolevel",
	        "herostart", "build", "repairbuild", "boxRewardItem", "boxRewardHero"})
		EXPECT_TRUE(Load<SoundData>("sounds", name)) << name;
}

TEST_F(PoolTest, ReturnedObjectsAreTakenAgainAsTheyAre)
{
	Object* first = pool.Take("Tag");
	ASSERT_TRUE(first);
	EXPECT_TRUE(first->IsLive());
	EXPECT_EQ(first->Get<Counter>()->count, 3);
	first->Get<Counter>()->count = 8;
	Object& elsewhere = New("elsewhere");
	first->SetParent(&elsewhere);
	int calls = 0;
	// Two kinds of delayed call are left pending. Both belong to this stay and must die with the
	// return, or they would strike whoever takes the object next.
	first->Get<Counter>()->After(.1f, [&] { ++calls; });
	Sequence(*first->Get<Counter>()).Wait(.1f).Call([&] { ++calls; });
	// For an object from a pool this is a return and no destruction: it is hidden and goes back
	// under the pool, wherever it had been moved.
	Discard(*first);
	EXPECT_FALSE(first->IsShown());
	EXPECT_EQ(first->Parent(), &root);
	EXPECT_EQ(pool.Taken("Tag").size(), 0u);

	EXPECT_EQ(pool.Take("Tag"), first);
	// Nothing is reset: the 8 stays instead of the template's 3, so whoever takes an object must
	// set what matters. Shown has run once for each take, hence 2.
	EXPECT_EQ(first->Get<Counter>()->count, 8);
	EXPECT_EQ(first->Get<Counter>()->shown, 2);
	host.RunFor(.5f);
	EXPECT_EQ(calls, 0);
	// The first object is still out, so a second has to be made. These two are then all the
	// children that the root has.
	EXPECT_NE(pool.Take("Tag"), first);
	pool.ReturnAll();
	EXPECT_EQ(pool.Taken("Tag").size(), 0u);
	EXPECT_EQ(root.ChildCount(), 2);
}

TEST_F(PoolTest, ClipsOfAReturnedObjectEndAndTheFirstOneBeginsAnew)
{
	WriteBundle("flag", 21,
	    {{"flag.xml", "<model><Clips file='flag' play='rise'/><object name='cloth'/></model>"},
	        {"flag.clips.xml",
	            "<clips><clip name='rise' length='1'/><clip name='wave' length='1' loop='true'/></clips>"}});
	pool.AddTemplate("flag", Load<Object>("flag", "flag"));
	Object* flag = pool.Take("flag");
	Clips& clips = *flag->Get<Clips>();
	EXPECT_TRUE(clips.IsPlaying("rise"));
	int ends = 0;
	// Plays the clip again, now with a call at its end. The return must drop that call, so ends
	// stays 0 although rise later runs its full second.
	clips.Play("rise", Loop::Once, [&] { ++ends; });
	pool.Return(*flag);
	ASSERT_EQ(pool.Take("flag"), flag);
	EXPECT_TRUE(clips.IsPlaying("rise"));
	host.RunFor(1.1f);
	EXPECT_FALSE(clips.IsPlaying());
	EXPECT_EQ(ends, 0);
}

TEST_F(PoolTest, ADelayedReturnCountsOnlyForTheStayItWasAskedIn)
{
	Object* one = pool.Take("Tag");
	// The return is due at 1, but the object goes back at .5 and is taken again at once. At 1.5
	// the old request has passed without effect, while a new one made in this stay still works.
	pool.Return(*one, 1);
	host.RunFor(.5f);
	EXPECT_TRUE(pool.Owns(*one));
	pool.Return(*one);
	ASSERT_EQ(pool.Take("Tag"), one);
	host.RunFor(1);
	EXPECT_TRUE(one->IsLive());
	pool.Return(*one, .5f);
	host.RunFor(.6f);
	EXPECT_FALSE(one->IsLive());
}

TEST_F(PoolTest, ForeignAndDestroyedObjectsAreIgnored)
{
	Object& foreign = New("foreign");
	pool.Return(foreign);
	EXPECT_TRUE(foreign.IsLive());
	Object* gone = pool.Take("Tag");
	pool.Return(*gone, .1f);
	// Destroyed while its return is pending, so the pool must not touch it when the time comes.
	Destroy(*gone);
	host.RunFor(.5f);
	EXPECT_NE(pool.Take("Tag"), nullptr);
	Object* returned = pool.Take("Tag");
	pool.Return(*returned);
	// This one is destroyed while it lies in the pool, and the next take has to pass over it.
	Destroy(*returned);
	EXPECT_TRUE(pool.Take("Tag")->IsLive());
	EXPECT_EQ(pool.Take("unknown"), nullptr);
	// Only the unknown template is an error; foreign and destroyed objects are ignored in silence.
	EXPECT_EQ(errors.size(), 1u);
	// An object that belongs to no pool is destroyed by the same call that returns a pooled one.
	Discard(foreign);
	EXPECT_EQ(FindObject("foreign"), nullptr);
}
