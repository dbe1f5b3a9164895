// Clips and particles: game rules wait for their events and their ends.
#include "host/basics/log.h"
#include "host/objects/clips.h"
#include "host/objects/time.h"
#include "tests/host/bundles.h"

using namespace host;

namespace {

// Events and keys are placed by shares of the length: in shoot, which is .5 long, hit comes after
// .25 seconds and end after .5. The events are listed out of order, so Clips has to sort out their
// times.
constexpr const char* ClipText = R"(<clips>
	<clip name="idle" length="1" loop="true">
		<track object="arm" turn="0: 0 0 0; .5: 90 0 0; 1: 0 0 0" ease="Linear"/>
		<event at=".75" name="late"/><event at="0" name="begin"/><event at=".25" name="early"/>
	</clip>
	<clip name="shoot" length=".5">
		<track object="arm" move="0: 0 0 0; 1: 0 2 0"/><track object="flash" show="0: 0; .5: 1"/>
		<event at="1" name="end"/><event at=".5" name="hit"/>
	</clip>
	<when state="4" attackType="2" clip="shoot" speed="rate"/>
	<when state="0" clip="idle"/>
</clips>)";

struct ClipsTest : testing::Test
{
	BundleFolder bundles;
	// Made in SetUp, once the files it reads are written. As a later member it is also destroyed
	// before the folder.
	optional<Host> host;
	vector<string> told;
	Object* figure = nullptr;
	Clips* clips = nullptr;

	void SetUp() override
	{
		bundles.Write("figure.clips.xml", ClipText);
		// The first 7 characters are the opening tag, which gives way to one with a blend of .15;
		// the clips stay the same.
		bundles.Write("soft.clips.xml", "<clips blend='.15'>" + string(ClipText).substr(7));
		host.emplace(bundles.With());
		figure = &New("figure");
		New("arm", figure);
		New("flash", figure);
		clips = &figure->Add<Clips>();
		clips->file = "figure";
		clips->onEvent = [this](const string& name) { told.push_back(name); };
	}
	// The end goes into the same list as the events, so one comparison shows the order of both.
	Action Done()
	{
		return [this] { told.push_back("done"); };
	}
	vector<string> Take() { return std::exchange(told, {}); }
};

using Names = vector<string>;

}

TEST_F(ClipsTest, EventsComeInTimeOrderThenTheEndOnce)
{
	clips->Play("shoot", Loop::AsInFile, Done());
	host->RunFor(.2f);
	EXPECT_EQ(Take(), Names());
	host->RunFor(2);
	EXPECT_EQ(Take(), Names({"hit", "end", "done"}));
	EXPECT_FLOAT_EQ(figure->Child("arm")->Position().y, 2) << "the last pose stays";

	// A frame of 1/60 second now covers 1.7 seconds, more than the whole clip. Its events still
	// have to come one by one and in order.
	clips->speed = 100; // all in one step
	clips->Play("shoot", Loop::AsInFile, Done());
	host->RunFor(.1f);
	EXPECT_EQ(Take(), Names({"hit", "end", "done"}));
	clips->speed = 1;

	clips->Play("idle");
	EXPECT_EQ(figure->Child("arm")->Position().y, 0) << "what the next clip does not move is at rest again";
	host->RunFor(1.5f);
	EXPECT_EQ(Take(), Names({"begin", "early", "late", "begin", "early"}));
	clips->Play("idle"); // already looping: runs on
	// An unknown name leaves the running clip alone: 1.9 seconds after its start, idle has gone on
	// to tell late at 1.75.
	clips->Play("unknown");
	host->RunFor(.4f);
	EXPECT_EQ(Take(), Names({"late"}));
}

TEST_F(ClipsTest, AReplacedOrStoppedClipTellsNoEnd)
{
	clips->Play("shoot", Loop::AsInFile, Done());
	host->RunFor(.1f);
	// idle is replaced before a frame has run, so not even its begin is told.
	clips->Play("idle");
	clips->Play("shoot", Loop::AsInFile, Done());
	clips->Stop();
	host->RunFor(1);
	EXPECT_EQ(Take(), Names());

	clips->Play("shoot", Loop::AsInFile, Done());
	// The handler destroys the figure, and with it the Clips that is just telling the event.
	// Neither end nor done may follow, though the time for both passes.
	clips->onEvent = [this](const string& name) {
		told.push_back(name);
		Destroy(*figure);
	};
	host->RunFor(1);
	EXPECT_EQ(Take(), Names({"hit"})) << "a handler may destroy the figure";
}

TEST_F(ClipsTest, ASoftClipTakesOverFromThePoseBefore)
{
	clips->file = "soft";
	const Object& arm = *figure->Child("arm");
	clips->Play("idle");
	host->RunFor(.5f);
	const float raised = arm.Angles().x;
	ASSERT_GT(raised, 80);
	clips->Play("shoot", Loop::AsInFile, Done());
	EXPECT_NEAR(arm.Angles().x, raised, .01);
	host->RunFor(.08f);
	// The blend takes .15 seconds, so after .08 the arm is about halfway from 90 to 0. Another .1
	// later the blend is over and the angle is exactly 0.
	EXPECT_NEAR(arm.Angles().x, raised / 2, 15);
	host->RunFor(.1f);
	EXPECT_EQ(arm.Angles().x, 0);
	host->RunFor(1);
	EXPECT_FLOAT_EQ(arm.Position().y, 2) << "the last pose is exact";

	clips->Play("idle");
	host->RunFor(.05f);
	clips->Freeze("idle");
	EXPECT_EQ(arm.Position(), vec3(0)) << "a frozen clip shows its own first frame";
	host->RunFor(.05f);
	figure->Hide();
	figure->Show();
	clips->Play("shoot");
	clips->speed = 100;
	host->RunFor(.05f);
	EXPECT_FLOAT_EQ(arm.Position().y, 2) << "also when it ends in a single step";
}

TEST_F(ClipsTest, WaitsWhileHiddenAndWhileTimeStands)
{
	clips->Play("shoot", Loop::AsInFile, Done());
	host->RunFor(.1f);
	figure->Hide();
	host->RunFor(1);
	figure->Show();
	Time::SetScale(0);
	host->RunFor(1);
	EXPECT_EQ(Take(), Names());
	Time::SetScale(1);
	// Only .1 and .45 seconds count, together .55 for a clip of .5. The seconds spent hidden or
	// with time standing add nothing.
	host->RunFor(.45f);
	EXPECT_EQ(Take(), Names({"hit", "end", "done"}));
}

TEST_F(ClipsTest, StatesPickTheFirstRowThatMatches)
{
	clips->Set("state", 0);
	EXPECT_TRUE(clips->IsPlaying("idle"));
	clips->Set("rate", 2);
	// The first row also asks for attackType and the second for state 0, so neither fits and idle
	// runs on.
	clips->Set("state", 4);
	EXPECT_TRUE(clips->IsPlaying("idle")) << "no row matches yet";
	clips->Set("attackType", 2);
	EXPECT_TRUE(clips->IsPlaying("shoot"));
	Take();
	host->RunFor(.2f);
	clips->Set("state", 4); // unchanged: runs on, at twice the speed
	// .3 seconds at rate 2 make .6, past the length of .5. Had the clip begun again, it would be
	// at .2 and end would be missing.
	host->RunFor(.1f);
	EXPECT_EQ(Take(), Names({"hit", "end"}));
	clips->Queue("idle");
	EXPECT_TRUE(clips->IsPlaying("idle"));
}

namespace {

struct EffectCase
{
	const char* name;
	int burst;
	float rate, seconds, life;
	float stopAfter; // 0: never
	// The test looks only at whether this is above 0, and waits 3 seconds for the end.
	float endsWithin; // 0: does not end
};

}

TEST(Particles, TellTheirEndOnceWhenTheLastOneIsGone)
{
	const EffectCase cases[] = {
	    {"a burst", 5, 0, .1f, .5f, 0, .6f},
	    {"nothing to see", 0, 0, .2f, 1, 0, .3f},
	    {"without end", 0, 30, 0, .5f, 0, 0},
	    {"without end, but stopped", 0, 30, 0, .5f, 1, 1.6f},
	};
	for(const EffectCase& one : cases)
	{
		Host host;
		Object& effect = New("effect");
		Object& below = New("below", &effect);
		for(Object* object : {&effect, &below})
		{
			Particles& particles = object->Add<Particles>();
			particles.burst = one.burst;
			particles.rate = one.rate;
			particles.seconds = one.seconds;
			particles.life = vec2(one.life);
		}
		int ends = 0;
		Particles& particles = *effect.Get<Particles>();
		particles.onEnd = [&ends] { ++ends; };
		particles.atEnd = Particles::Hide;
		particles.Play();
		host.RunFor(one.stopAfter > 0 ? one.stopAfter : .05f);
		EXPECT_EQ(ends, 0) << one.name;
		if(one.stopAfter > 0) particles.Stop();
		host.RunFor(3);
		EXPECT_EQ(ends, one.endsWithin > 0 ? 1 : 0) << one.name;
		EXPECT_EQ(effect.IsShown(), one.endsWithin == 0) << one.name;
		if(effect.IsShown()) effect.Hide();
		host.RunFor(2);
		EXPECT_EQ(ends, one.endsWithin > 0 ? 1 : 0) << one.name << ": hiding is no end";
	}
}
