// What the game leans on in every frame: the order of the steps, and what goes on while an object is hidden,
// while time stands, and after it is gone.
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/scene.h"
#include "host/objects/tween.h"
#include <gtest/gtest.h>

using namespace host;

namespace {

// Writes down each hook as "name hook". All diaries share one list, which is what makes the order
// between different objects visible.
struct Diary : Component
{
	static inline vector<string> lines;
	void Write(const string& what) { lines.push_back(object.name + " " + what); }

	void Created() override { Write("created"); }
	void Shown() override { Write("shown"); }
	void Started() override { Write("started"); }
	void Frame(float) override { Write("frame"); }
	void LateFrame(float) override { Write("late"); }
	void Hidden() override { Write("hidden"); }
	void Destroyed() override { Write("destroyed"); }
};

// Hands over the lines and leaves the list empty, so each check sees only what happened since the
// last one.
vector<string> Take() { return std::exchange(Diary::lines, {}); }

struct FrameTest : testing::Test
{
	Host host;
	// The list is static and outlives the Host of a test, so lines from an earlier test must go
	// first.
	void SetUp() override { Diary::lines.clear(); }
};

// Counts a pass each tenth of a second and never returns. The guard is a local of the routine, so
// ended can only become true when the routine itself is destroyed. Both references must outlive
// it.
Routine Count(int& passes, bool& ended)
{
	struct Guard
	{
		bool& ended;
		~Guard() { ended = true; }
	} guard{ended};
	while(true)
	{
		co_await Seconds(.1f);
		++passes;
	}
}

}

TEST_F(FrameTest, HooksComeInTreeOrderAndOnlyOnce)
{
	Object& parent = New("a");
	// Hidden before anything is added, so the hooks are held back. The frame below has to leave
	// the diary empty.
	parent.Hide();
	Object& child = New("b", &parent);
	parent.Add<Diary>();
	child.Add<Diary>();
	host.Frame();
	EXPECT_EQ(Take(), vector<string>());
	parent.Show();
	// The hooks come in waves: created for the whole tree, then shown for the whole tree. A
	// component can thus count on the others being created when it is shown.
	EXPECT_EQ(Take(), (vector<string>{"a created", "b created", "a shown", "b shown"}));
	host.Frame();
	// Started waits for the first frame, where it comes before any Frame hook.
	EXPECT_EQ(Take(), (vector<string>{"a started", "b started", "a frame", "b frame", "a late", "b late"}));
	parent.Hide();
	parent.Show();
	// Showing again brings neither created nor started.
	EXPECT_EQ(Take(), (vector<string>{"a hidden", "b hidden", "a shown", "b shown"}));
	Destroy(parent);
	// What is visible is hidden first, and the whole tree hears of that before the first
	// destroyed.
	EXPECT_EQ(Take(), (vector<string>{"a hidden", "b hidden", "a destroyed", "b destroyed"}));
}

// One row for each thing that runs: does it go on while hidden, at time scale 0, after destruction?
TEST_F(FrameTest, WhatGoesOnWhileHiddenStandingAndGone)
{
	struct Case
	{
		const char* name;
		// Starts the thing under test on the component. The int goes up with each pass.
		function<void(Component&, int&)> start;
		bool hidden, standing, endsForGood;
	};
	// Static, so that the lambdas in the table can reach it without capturing it and it outlives
	// each routine that refers to it.
	static bool ended;
	// Only the routine is stopped by hiding, and it does not come back when the object is shown
	// again. The others go on while hidden, and those on Clock::Real also at time scale 0.
	const vector<Case> cases{
	    {"routine", [](Component& c, int& n) { c.Run([&n] { return Count(n, ended); }); }, false, false, true},
	    {"timer", [](Component& c, int& n) { c.Every(.1f, .1f, [&n] { ++n; }); }, true, false, false},
	    {"timer on real time",
	        [](Component& c, int& n) {
		        const auto count = [&n] { ++n; };
		        c.Every(.1f, .1f, count, Clock::Real);
	        },
	        true, true, false},
	    {"tween",
	        [](Component& c, int& n) { To(c.object, property::Scale, vec3(2), .1f).Repeat(Forever, [&n] { ++n; }); },
	        true, false, false},
	    {"tween on real time",
	        [](Component& c, int& n) {
		        To(c.object, property::Scale, vec3(2), .1f).Repeat(Forever, [&n] { ++n; }).On(Clock::Real);
	        },
	        true, true, false},
	    {"sequence", [](Component& c, int& n) { Sequence(c).Wait(.1f).Repeat(Forever, [&n] { ++n; }); }, true, false,
	        false},
	};
	for(const Case& one : cases)
	{
		SCOPED_TRACE(one.name);
		Object& object = New("o");
		Component& component = object.Add<Diary>();
		int passes = 0;
		// Applies a change, runs one second and undoes the change. The count is set to 0 after the
		// change and taken before the undoing, so only passes made in between are in it. A pass
		// takes .1 s, so ten means undisturbed.
		const auto during = [&](auto change, auto back) {
			change();
			passes = 0;
			host.RunFor(1);
			const int counted = passes;
			back();
			return counted;
		};
		one.start(component, passes);
		EXPECT_EQ(during([] {}, [] {}), 10);
		EXPECT_EQ(during([] { Time::SetScale(0); }, [] { Time::SetScale(1); }), one.standing ? 10 : 0);
		EXPECT_EQ(during([&] { object.Hide(); }, [&] { object.Show(); }), one.hidden ? 10 : 0);
		// Shown again after the row above has hidden it. Here it turns out whether hiding was a
		// pause or the end.
		EXPECT_EQ(during([] {}, [] {}), one.endsForGood ? 0 : 10);
		// The callbacks hold a reference to passes, which therefore has to live until the object
		// is gone.
		EXPECT_EQ(during([&] { Destroy(object); }, [] {}), 0);
	}
	EXPECT_TRUE(ended) << "the locals of a routine that ends with its object are destroyed";
}

TEST_F(FrameTest, APauseHoldsTheFrameInWhichItIsPressed)
{
	// Inside this test the name hides the Clock of the host.
	struct Clock : Component
	{
		double passed = 0;
		void Frame(float dt) override { passed += double(dt); }
	};
	auto& clock = New("o").Add<Clock>();
	host.RunFor(1);
	const double before = clock.passed;
	const Subscription listening = BackKey().Listen([] { Time::Hold(true); });
	// The listener holds time while the key is handled, which comes before the Frame hooks. These
	// must already see a dt of 0, so the sum has to be exactly the same, not just close.
	host.Press(Key::Back);
	// Without this, a clock that never ran would pass as well.
	EXPECT_GT(before, 0);
	EXPECT_EQ(clock.passed, before);
}

TEST_F(FrameTest, WhatIsStartedInAFrameActsFromTheNextOn)
{
	struct Starter : Component
	{
		int calls = 0;
		float alpha = 0;
		void Frame(float) override
		{
			// Counts each frame but starts things only in the first. After one frame calls is 1.
			// In the second, Frame makes it 2 and the timer 3.
			if(calls++) return;
			After(0, [this] { ++calls; });
			To(object, property::Position, vec3(6, 0, 0), .1f);
			To(object, property::Scale, vec3(3), 0);
		}
	};
	Object& object = New("o");
	auto& starter = object.Add<Starter>();
	host.Frame();
	EXPECT_EQ(starter.calls, 1);
	// The tween with a length has not moved anything in the frame that started it.
	EXPECT_EQ(object.Position(), vec3(0));
	EXPECT_EQ(object.Scale(), vec3(3)) << "a tween without length acts before anything is drawn";
	host.Frame();
	EXPECT_EQ(starter.calls, 3);
	EXPECT_GT(object.Position().x, 0);
	host.RunFor(.1f);
	EXPECT_EQ(object.Position(), vec3(6, 0, 0));
}

TEST_F(FrameTest, WaitsTakeWholeFramesAndTimersCatchUp)
{
	auto& component = New("o").Add<Diary>();
	int frames = 0, waited = 0, ticks = 0;
	component.Run([&]() -> Routine {
		co_await Seconds(2);
		// The loop raises frames only after Frame returns. Two seconds are 120 frames, and during
		// the 120th the counter still says 119.
		waited = frames;
	});
	component.Every(0, .025f, [&] { ++ticks; });
	for(; frames < 130; ++frames) host.Frame();
	EXPECT_EQ(waited, 119);
	// 130 frames are 2.167 s, which holds 86 whole steps of .025 s, and the first tick at 0 makes
	// 87. If each tick waited for whole frames and forgot the rest, one would take two frames and
	// only about 65 would come.
	EXPECT_EQ(ticks, 1 + int(130 / 60. / .025));
}

TEST_F(FrameTest, RoutinesWaitForOthersAndMayStopThemselves)
{
	auto& component = New("o").Add<Diary>();
	vector<string> steps;
	// The outer routine goes on only when this one has ended, half a second later.
	const auto inner = [&]() -> Routine {
		steps.push_back("inner");
		co_await Seconds(.5f);
		steps.push_back("inner done");
	};
	// Run goes on to the first wait before it returns, so own is still empty at that time. The
	// routine may use it only because the wait in inner lies in between.
	Handle own = component.Run([&]() -> Routine {
		co_await inner();
		steps.push_back("outer");
		// Stop does not cut the routine off in mid-step. It runs on to its next co_await and is
		// not resumed from there.
		own.Stop();
		steps.push_back("runs to its next wait");
		co_await NextFrame();
		steps.push_back("never");
	});
	EXPECT_EQ(steps, vector<string>{"inner"});
	host.RunFor(1);
	EXPECT_EQ(steps, (vector<string>{"inner", "inner done", "outer", "runs to its next wait"}));
	EXPECT_FALSE(own.Running());
}

TEST_F(FrameTest, SequencesRunInOrderAndTheNewestTweenWins)
{
	Object& object = New("o");
	auto& component = object.Add<Diary>();
	vector<string> calls;
	// With runs beside the step before it, and the next step waits for the longer of the two.
	// Position and scale start together, the call comes at .5 s and not at .2 s, and the last step
	// ends at .6 s.
	Sequence(component)
	    .Then(To(object, property::Position, vec3(1, 0, 0), .2f))
	    .With(To(object, property::Scale, vec3(2), .5f))
	    .Call([&] { calls.push_back(object.Scale().x == 2 ? "together" : "too early"); })
	    .Then(To(object, property::Position, vec3(0), .1f))
	    .Done([&] { calls.push_back("done"); });
	host.RunFor(.5f);
	EXPECT_EQ(calls, vector<string>{"together"});
	host.RunFor(.1f);
	EXPECT_EQ(calls, (vector<string>{"together", "done"}));

	// The second tween takes the position over halfway through the first. The first writes nothing
	// more but still lasts its full second and then calls Done.
	To(object, property::Position, vec3(10, 0, 0), 1).Done([&] { calls.push_back("old"); });
	host.RunFor(.5f);
	To(object, property::Position, vec3(-5, 0, 0), .1f);
	host.RunFor(1);
	EXPECT_EQ(object.Position(), vec3(-5, 0, 0));
	EXPECT_EQ(calls.back(), "old") << "the older one keeps its callback";

	To(object, property::Position, vec3(0), .1f).Repeat(Forever);
	// Stops in the middle of a pass, so the endless tween is still at work when the new one takes
	// over.
	host.RunFor(.25f);
	To(object, property::Position, vec3(7), .3f);
	host.RunFor(1);
	EXPECT_EQ(object.Position(), vec3(7)) << "an older one takes nothing back in its later passes";

	Object& icon = New("icon");
	Sequence(component).Then(To(icon, property::Position, vec3(1), .2f)).Call([&] { calls.push_back("granted"); });
	// The sequence belongs to the component and not to the icon, so it outlives the target of its
	// step. The call still comes after .2 s.
	Destroy(icon);
	host.RunFor(.3f);
	EXPECT_EQ(calls.back(), "granted") << "a step without its target lasts its time, and the rest goes on";
}

TEST_F(FrameTest, CopiesPointIntoThemselves)
{
	// Has one reference into the copied tree, one out of it and a plain number, and lists all
	// three in Fields.
	struct Link : Component
	{
		Ref<Object> target, outside;
		int number = 0;
		void Fields(FieldList& list) override
		{
			list.Add("target", target);
			list.Add("outside", outside);
			list.Add("number", number);
		}
	};
	Object& original = New("original");
	original.Hide();
	Object& part = New("part", &original);
	Object& other = New("other");
	auto& link = original.Add<Link>();
	link.target = part;
	link.outside = other;
	link.number = 7;
	Object& copy = Copy(original);
	auto& copied = *copy.Get<Link>();
	// A reference to a part of the original has to lead to the same part of the copy. One that
	// leads out of the tree stays as it is.
	EXPECT_EQ(copied.target.Get(), copy.Child("part"));
	EXPECT_EQ(copied.outside.Get(), &other);
	EXPECT_EQ(copied.number, 7);
	EXPECT_FALSE(copy.IsShown());
	Destroy(other);
	// A Ref turns empty when its object is destroyed, also in a copy.
	EXPECT_FALSE(copied.outside);
}

TEST_F(FrameTest, RepeatedSequencesPlayAllTheirStepsAgain)
{
	Object& object = New("o");
	auto& component = object.Add<Diary>();
	string steps;
	// Builds a sequence that moves up and back down, .2 s a pass. Each step looks at the position
	// when it ends, so a pass that skipped the movement would leave a "?" in the text.
	const auto play = [&](int passes) {
		steps.clear();
		return Sequence(component)
		    .Then(To(object, property::Position, vec3(1), .1f).Done([&] {
			    steps += object.Position().x == 1 ? "up " : "? ";
		    }))
		    .Then(To(object, property::Position, vec3(0), .1f).Done([&] {
			    steps += object.Position().x == 0 ? "down " : "? ";
		    }))
		    .Repeat(passes)
		    .Done([&] { steps += "done"; });
	};
	play(2);
	host.RunFor(.6f);
	EXPECT_EQ(steps, "up down up down done");
	play(3);
	host.RunFor(.15f);
	// Halfway through the second step, all that is left is carried out at once: the rest of this
	// pass, two more and the final Done, in their usual order.
	FinishTweens();
	EXPECT_EQ(steps, "up down up down up down done");
	play(Forever);
	// An endless sequence cannot be played to its end, so neither its steps nor Done are called.
	FinishTweens();
	host.RunFor(.5f);
	EXPECT_EQ(steps, "") << "what has no end just stops";
}

// Input, frame hooks, routines, tweens, late hooks: whoever changes a value later in the frame has the last word.
TEST_F(FrameTest, TheStepsOfAFrameKeepTheirOrder)
{
	// Static, so that the lambdas below reach it without a capture.
	static vector<string> steps;
	struct Stepper : Component
	{
		void Frame(float) override { steps.push_back("frame"); }
		void LateFrame(float) override { steps.push_back("late"); }
	};
	auto& stepper = New("o").Add<Stepper>();
	host.Frame();
	// The setter of this custom property runs whenever the tween writes its value, which makes the
	// tween's turn in the frame visible.
	To(stepper.object, Custom<float>([] { return 0.f; }, [](const float&) { steps.push_back("tween"); }), 1, 1);
	stepper.Every(0, 0, [] { steps.push_back("timer"); });
	stepper.Run([]() -> Routine {
		// The wait stands in the loop's last part, so the routine records a step at once when it
		// is started and then one in each frame.
		for(;; co_await NextFrame()) steps.push_back("routine");
	});
	stepper.Keep(AnyPress().Listen([](const Touch&) { steps.push_back("press"); }));
	Post([] { steps.push_back("posted"); });
	host.TouchDown(1, {500, 900});
	// Drops what the start of the routine has already recorded. The posted call and the touch are
	// still waiting at this point. Had they acted at once, they would be missing from the list
	// below.
	steps.clear();
	host.Frame();
	EXPECT_EQ(steps, (vector<string>{"posted", "press", "frame", "timer", "routine", "tween", "late"}));
}

// The old scene's objects go with all that runs on them; what belongs to kept objects goes on.
TEST_F(FrameTest, ASceneChangeEndsOnlyWhatBelongsToTheOldScene)
{
	Object& old = New("old");
	Object& kept = New("kept");
	KeepAcrossScenes(kept);
	int oldCalls = 0, keptCalls = 0;
	// Gives both objects the same four things, a routine, a timer, a tween and a sequence, each
	// due after .5 s. Hence 4 calls for the kept object and 0 for the old one.
	for(auto [object, calls] : {std::pair{&old, &oldCalls}, std::pair{&kept, &keptCalls}})
	{
		auto& component = object->Add<Diary>();
		// The pointer is copied into each callback, because the loop's variables are gone when the
		// callbacks run.
		component.Run([calls = calls]() -> Routine {
			co_await Seconds(.5f);
			++*calls;
		});
		component.After(.5f, [calls = calls] { ++*calls; });
		To(*object, property::Scale, vec3(2), .5f).Done([calls = calls] { ++*calls; });
		Sequence(component).Wait(.5f).Call([calls = calls] { ++*calls; });
	}
	vector<string> order;
	// Notes whether the scene is still the active one when its end is announced.
	const Subscription unloaded = SceneUnloaded().Listen(
	    [&](const string& name) { order.push_back(name + (ActiveScene() == name ? " unloaded" : " replaced")); });
	// The old objects have to be gone before a new scene is announced.
	const Subscription loaded = SceneLoaded().Listen(
	    [&](const string& name) { order.push_back(name + (FindObject("old") ? " too early" : "")); });
	// Leaves all eight things under way, so the change of scene catches them in the middle.
	host.RunFor(.2f);
	LoadScene("first");
	LoadScene("second");
	host.RunFor(1);
	EXPECT_EQ(order, vector<string>{"second"}) << "the last request of a frame wins; there was no scene before";
	EXPECT_EQ(oldCalls, 0);
	EXPECT_EQ(keptCalls, 4);
	LoadScene("third");
	host.Frame();
	// The end of the second scene is announced before the third is loaded, all within one frame.
	EXPECT_EQ(order, (vector<string>{"second", "second unloaded", "third"}));
}

TEST_F(FrameTest, ObjectsMayDestroyThemselvesInTheirOwnHooks)
{
	struct Mayfly : Component
	{
		void Frame(float) override
		{
			// The object cannot be found from here on, yet its component must last until the hook
			// returns. The timer it starts afterwards must never fire.
			Destroy(object);
			EXPECT_EQ(FindObject("fly"), nullptr);
			After(0, [] { FAIL(); });
		}
	};
	New("fly").Add<Mayfly>();
	host.RunFor(.1f);
}

// Panels close themselves and each other from any hook, in the middle of being made or destroyed.
TEST_F(FrameTest, HooksMayHideAndDestroyWhatIsAboveThem)
{
	// A diary that can also act within a hook. It writes its line first, so the order stays
	// readable when the action sets off further hooks. An action that was not set is skipped.
	struct Hook : Diary
	{
		Action onCreated, onHidden, onDestroyed;
		void Call(const Action& action)
		{
			if(action) action();
		}
		void Created() override { Diary::Created(), Call(onCreated); }
		void Hidden() override { Diary::Hidden(), Call(onHidden); }
		void Destroyed() override { Diary::Destroyed(), Call(onDestroyed); }
	};
	// The panel is hidden while prepare runs, so the child's actions are in place before its first
	// hook. Show then sets everything off and may return with the panel already hidden again.
	const auto open = [](const function<void(Object & panel, Hook & hook)>& prepare) -> Object& {
		Object& panel = New("panel");
		panel.Hide();
		prepare(panel, New("child", &panel).Add<Hook>());
		panel.Show();
		return panel;
	};
	int passes = 0;
	bool ended = false;
	// The child starts a routine and hides its parent in its Created hook, before it is ever
	// shown. No Hidden hook can be relied on to end that routine.
	open([&](Object& panel, Hook& hook) {
		hook.onCreated = [&] {
			hook.Run([&] { return Count(passes, ended); });
			panel.Hide();
		};
	});
	EXPECT_TRUE(ended) << "a routine ends with its object, also when that was never shown";
	Take();

	// Each hook may come only once, although the destruction is asked for a second time while the
	// first is still going on.
	const vector<string> once{"child created", "child shown", "child hidden", "child destroyed"};
	// Destroy hides the panel first, and the child's Hidden hook calls Destroy on the same panel.
	Destroy(open([](Object& panel, Hook& hook) { hook.onHidden = [&] { Destroy(panel); }; }));
	EXPECT_EQ(Take(), once);
	// Here the child is destroyed first and takes its parent with it, which in turn has that child
	// below it.
	Destroy(*open([](Object& panel, Hook& hook) { hook.onDestroyed = [&] { Destroy(panel); }; }).Child(0));
	EXPECT_EQ(Take(), once);
	// The parent stays, but is told to destroy its children while one of them is already on its
	// way out.
	Destroy(*open([](Object& panel, Hook& hook) { hook.onDestroyed = [&] { DestroyChildren(panel); }; }).Child(0));
	EXPECT_EQ(Take(), once);

	auto& component = New("o").Add<Diary>();
	// Made and destroyed within one callback. It must not be left on a list of those that still
	// wait for Started.
	component.After(0, [] { Destroy(New("short").Add<Diary>().object); });
	host.RunFor(.1f);
	EXPECT_EQ(std::ranges::count(Diary::lines, "short started"), 0);
}

TEST(HostTest, TwoHostsKnowNothingOfEachOther)
{
	Host first;
	New("one");
	Time::SetScale(0);
	{
		// While it lives, the second host is the one that New, FindObject and Time speak to. The
		// block ends it, and the first takes over again with its own objects and its time scale of
		// 0.
		Host second;
		EXPECT_EQ(FindObject("one"), nullptr);
		second.RunFor(1);
		EXPECT_NEAR(Time::Now(), 1, 1e-5);
	}
	first.RunFor(1);
	EXPECT_EQ(Time::Now(), 0);
	EXPECT_TRUE(FindObject("one"));
}

TEST(PlaceTest, AnglesAndDirectionsAgree)
{
	Host host;
	Object& parent = New("p");
	// Turned and moved, so the child's world values differ from its local ones, and mixing them up
	// would show.
	parent.SetAngles({20, 130, 0});
	parent.SetPosition({1, 2, 3});
	Object& child = New("c", &parent);
	// The pitch stays between -90 and 90. Beyond that, a different set of three angles describes
	// the same direction, and comparing them one by one would fail.
	const vec3 cases[]{{0, 0, 0}, {0, 90, 0}, {30, -45, 0}, {-60, 170, 20}, {10, 20, 30}};
	for(const vec3 angles : cases)
	{
		child.SetWorldAngles(angles);
		EXPECT_NEAR(glm::length(child.WorldAngles() - angles), 0, 1e-2);
	}
	child.SetWorldAngles({0, 90, 0});
	EXPECT_NEAR(child.Forward().x, 1, 1e-4) << "yaw 90 looks to +x";
	child.SetWorldAngles({45, 0, 0});
	EXPECT_LT(child.Forward().y, 0) << "positive pitch looks down";
	child.SetWorldPosition({4, 5, 6});
	EXPECT_NEAR(glm::length(child.WorldPosition() - vec3(4, 5, 6)), 0, 1e-4);
	const vec3 before = child.Forward();
	// Its own place gives no direction to look in, so it has to keep the old one.
	child.LookAt(child.WorldPosition());
	EXPECT_EQ(child.Forward(), before);
	// From {4, 5, 6} this lies straight ahead along +z.
	child.LookAt({4, 5, 9});
	EXPECT_NEAR(child.Forward().z, 1, 1e-4);
}
