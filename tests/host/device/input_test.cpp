/*
 * Sends taps, drags, keys and typed text into a Host and checks who hears of them. Small
 * components on elements built from markup write what they are told into one shared string, which
 * a test takes and compares, so the order of events across elements counts as well. Later tests
 * use real buttons, scrolls, an entry and a camera, and compare presses or positions instead. Many
 * of them turn on time: a touch that follows too soon on another, or on something that has just
 * appeared, is not meant for it. Places are in screen units with y upwards, and (540, 960) is the
 * middle.
 */
#include "host/device/window_events.h"
#include "host/drawing/drawing.h"
#include "tests/host/ui/ui_test.h"

using namespace host;

namespace {

// Writes down what it is told, as "name what".
struct Hears : Component
{
	// Shared by all listeners, so that it shows in which order different elements were told.
	static inline string told;
	void Tell(const char* what) { told += (told.empty() ? "" : ", ") + object.name + " " + what; }
	void Pressed(const Touch&) override { Tell("pressed"); }
	void Released(const Touch&) override { Tell("released"); }
	void Tapped(const Touch&) override { Tell("tapped"); }
};

// Separate from Hears, so that an element can take drags without taking presses. It writes into
// the same string once the drag has ended.
struct HearsDrag : Component
{
	void Dragged(const Touch&) override { ++count; }
	void DragEnded(const Touch&) override
	{
		Hears::told += (Hears::told.empty() ? "" : ", ") + object.name + " dragged";
	}
	int count = 0;
};

// Catches touches left of the screen's middle and lets those on the right through to whatever lies
// behind.
struct Hole : Component
{
	bool Catches(vec2 point) override { return point.x < 540; }
};

struct InputTest : UiTest
{
	// The string is static and would otherwise carry words over from the test before.
	void SetUp() override { Hears::told.clear(); }
	// Empties the string as well, so each check sees what came since the last one.
	string Take() { return std::exchange(Hears::told, {}); }

	// Every element whose name begins so hears of touches.
	void Prepare(Object& panel)
	{
		// Visit hands out constant objects, but components have to be added, hence the cast.
		// Beginnings of names decide, so "pressAside" hears presses too, while a hole is known by
		// the end of its name.
		panel.Visit([](const Object& object) {
			Object& element = const_cast<Object&>(object);
			if(object.name.starts_with("press")) element.Add<Hears>();
			if(object.name.starts_with("drag")) element.Add<HearsDrag>();
			if(object.name.starts_with("both")) element.Add<Hears>(), element.Add<HearsDrag>();
			if(object.name.ends_with("Hole")) element.Add<Hole>();
		});
	}
};

}

TEST_F(InputTest, TouchesFindWhoHandlesThem)
{
	const vec2 middle(540, 960), right(700, 960);
	const char* const tapped = " pressed, press released, press tapped";
	// Small elements on a panel reach beyond their edges: a box of 60 ends at 570 and still hears
	// a tap at 592, but not at 600. One of 400 ends at 740 and misses 745. Without a panel behind
	// it, the small one already misses 575. An exact hit goes first: at 574 pressB, which begins
	// at 572, has it.
	const struct
	{
		const char* what;
		string elements;
		// Equal points make a tap, different ones a drag of .2 seconds.
		vec2 from, to;
		string told;
	} cases[] = {
	    {"a tap", "<box name='press' size='400 400'/>", middle, middle, string("press") + tapped},
	    {"outside", "<box name='press' size='400 400'/>", {100, 100}, {100, 100}, ""},
	    {"the front element has it", "<box name='press' size='400 400'/><box size='400 400'/>", middle, middle, ""},
	    {"through what catches nothing", "<box name='press' size='400 400'/><box catches='false' size='400 400'/>",
	        middle, middle, string("press") + tapped},
	    {"through hidden ones", "<box name='press' size='400 400'/><box shown='false' size='400 400'/>", middle, middle,
	        string("press") + tapped},
	    {"through a group without input",
	        "<box name='press' size='400 400'/><group input='false'><box size='400 400'/></group>", middle, middle,
	        string("press") + tapped},
	    {"caught at alpha 0", "<box name='press' size='400 400'/><box color='#ffffff00' size='400 400'/>", middle,
	        middle, ""},
	    {"caught left of a hole", "<box name='press' size='400 400'/><box name='aHole' size='400 400'/>", {500, 960},
	        {500, 960}, ""},
	    {"through the hole", "<box name='press' size='400 400'/><box name='aHole' size='400 400'/>", right, right,
	        string("press") + tapped},
	    {"a picture on a button", "<box name='press' size='400 400'><image size='200 200'/></box>", middle, middle,
	        string("press") + tapped},
	    {"a child outside of its parent", "<box name='press' size='50 50'><image size='400 400'/></box>", right, right,
	        string("press") + tapped},
	    {"lifted elsewhere", "<box name='press' size='400 400'/>", middle, {100, 100}, "press pressed, press released"},
	    {"a drag cancels the press", "<box name='drag' size='900 900'><box name='press' size='400 400'/></box>", middle,
	        right, "press pressed, press released, drag dragged"},
	    {"20 units are no drag yet", "<box name='drag' size='900 900'><box name='press' size='400 400'/></box>", middle,
	        middle + vec2(18, 0), string("press") + tapped},
	    {"one element for both", "<box name='both' size='900 900'/>", middle, right,
	        "both pressed, both dragged, both released"},
	    {"beside a small one on a panel", "<box size='900 900'><box name='press' size='60 60'/></box>", {592, 960},
	        {592, 960}, string("press") + tapped},
	    {"further away", "<box size='900 900'><box name='press' size='60 60'/></box>", {600, 960}, {600, 960}, ""},
	    {"beside a large one", "<box size='900 900'><box name='press' size='400 400'/></box>", {745, 960}, {745, 960},
	        ""},
	    {"beside a small one on the map", "<box name='press' size='60 60'/>", {575, 960}, {575, 960}, ""},
	    {"exactly on its neighbour",
	        "<box size='900 900'><box name='press' size='60 60'/><box name='pressB' size='60 60' at='62 0'/></box>",
	        {574, 960}, {574, 960}, "pressB pressed, pressB released, pressB tapped"},
	    {"beside one that is covered",
	        "<box size='900 900'><box name='press' size='60 60'/></box><box size='900 900'/>", {592, 960}, {592, 960},
	        ""},
	    {"outside of its scroll", "<scroll size='400 400'><box name='press' size='400 900'/></scroll>", {540, 600},
	        {540, 600}, ""},
	};
	for(const auto& one : cases)
	{
		Object& panel = Open(one.elements);
		Prepare(panel);
		if(one.from == one.to)
			host.Tap(one.from);
		else
			host.Drag(one.from, one.to, .2f);
		EXPECT_EQ(Take(), one.told) << one.what;
		Destroy(panel);
		// Keeps the cases apart, as a tap soon after another could be taken for its repetition.
		host.RunFor(.5f);
	}
}

// A panel opens, a button takes another's place, or the map comes out from behind them.
TEST_F(InputTest, WhoTapsTwiceMeansWhatHeTouchedFirst)
{
	// The first box ends at 740, where its neighbour begins. The last two points are close
	// together but on different elements.
	const vec2 middle(540, 960), edge(730, 960), beside(750, 960);
	const auto tapped = [](const string& name) {
		return name + " pressed, " + name + " released, " + name + " tapped";
	};
	Prepare(Open("<box name='press' size='400 400'/><box name='pressAside' size='200 200' at='300 0'/>"
	             "<scroll name='sheet' size='900 900' shown='false'><box name='pressNew' size='900 2000'/></scroll>"));
	Object& sheet = Find("sheet");
	// Plays a button that opens a sheet over itself: the tap comes first, then the sheet appears
	// at the same place.
	const auto tapAndOpen = [&] {
		sheet.Hide();
		host.Tap(middle);
		sheet.Show();
		EXPECT_EQ(Take(), tapped("press")) << "the same button as often as one likes";
	};
	for(int i = 0; i < 3; ++i) tapAndOpen();

	// The guard against hasty taps has to run out even while time is held.
	Time::Hold(true);
	// Taps about .2 and .4 seconds after the sheet has come are swallowed, though they are 30
	// units aside. The third one is heard.
	for(int i = 0; i < 2; ++i)
	{
		host.RunFor(.2f);
		host.Tap(middle + vec2(30, 0));
		EXPECT_EQ(Take(), "");
	}
	host.RunFor(.2f);
	host.Tap(middle);
	EXPECT_EQ(Take(), tapped("pressNew")) << "whoever goes on is not locked out";
	host.RunFor(.5f);

	tapAndOpen();
	// The guard is for taps. A drag right after the sheet has appeared scrolls it, and its row is
	// told nothing.
	host.Drag(middle, middle + vec2(0, 300), .1f);
	EXPECT_LT(sheet.Get<Scroll>()->At().y, 1) << "what has just come can be dragged";
	EXPECT_EQ(Take(), "");
	host.RunFor(.5f);

	// Two quick taps 20 units apart are both heard, because neither element has appeared in
	// between.
	sheet.Hide();
	host.Tap(edge);
	host.Tap(beside);
	EXPECT_EQ(Take(), tapped("press") + ", " + tapped("pressAside")) << "its neighbour was there before";

	// With the neighbour gone, the map lies at this point. The touch comes too soon after the tap
	// there to be meant for it and is marked as stray.
	Find("pressAside").Hide();
	host.TouchDown(0, beside);
	host.Frame();
	EXPECT_TRUE(Touches()[0].isStray) << "nor is the map meant";
}

TEST_F(InputTest, NobodyMeansWhatHeHasNotSeenYet)
{
	const vec2 middle(540, 960);
	Object& panel = Open("<box name='press' size='400 400'/>");
	Prepare(panel);
	// The wait begins when the panel has arrived, not when it is announced: a quarter of a second
	// later a tap is still ignored, and a little after that one is heard.
	for(const float after : {0.f, .5f})
	{
		Arrives(panel, after);
		host.RunFor(after + .25f);
		host.Tap(middle);
		EXPECT_EQ(Take(), "");
		host.RunFor(.1f);
		host.Tap(middle);
		EXPECT_EQ(Take(), "press pressed, press released, press tapped");
	}
}

TEST_F(InputTest, WhoeverGoesOnTappingPaysNothing)
{
	const vec2 middle(540, 960);
	Object& price = Open("<box name='press' size='400 400'/>");
	Prepare(price);
	AwaitsPause(price);
	// Nine taps .6 seconds apart take about five seconds, yet none gets through, since each of
	// them starts the wait again.
	for(int tap = 0; tap < 9; ++tap)
	{
		host.Tap(middle);
		EXPECT_EQ(Take(), "");
		host.RunFor(.6f);
	}
	// Together with the last .6 this makes 1.6 seconds without a tap, which is enough.
	host.RunFor(1);
	host.Tap(middle);
	EXPECT_EQ(Take(), "press pressed, press released, press tapped");
}

TEST_F(InputTest, AButtonThatIsRenewedIsAnotherOne)
{
	Open("<button name='row' style='main' size='400 400'/>");
	Button& row = *Find("row").Get<Button>();
	int presses = 0;
	row.onPress = [&] {
		++presses;
		row.Renew(); // the next thing has moved up into its row
	};
	// The second tap comes .3 seconds after the row was renewed and is ignored, as if another
	// button had appeared there. The third is heard.
	for(const int expected : {1, 1, 2})
	{
		host.Tap({540, 960});
		EXPECT_EQ(presses, expected);
		host.RunFor(.3f);
	}
}

TEST_F(InputTest, EachFingerIsRoutedByItself)
{
	Prepare(Open("<box name='pressA' size='200 200' at='-300 0'/><box name='dragB' size='200 200' at='300 0'/>"));
	// Finger 1 is on pressA, 300 units left of the middle, and finger 2 on dragB, as far to the
	// right.
	host.TouchDown(1, {240, 960});
	host.TouchDown(2, {840, 960});
	host.Frame();
	ASSERT_EQ(Touches().size(), 2u);
	EXPECT_TRUE(Touches()[0].overUi);
	host.TouchMove(2, {840, 1100});
	host.Frame();
	// The movement of one finger must not show up in the other.
	EXPECT_EQ(Touches()[0].phase, Touch::Resting);
	EXPECT_EQ(Touches()[1].moved, vec2(0, 140));
	host.TouchUp(1);
	host.Frame();
	EXPECT_EQ(Take(), "pressA pressed, pressA released, pressA tapped");
	host.TouchUp(2);
	host.Frame();
	EXPECT_EQ(Take(), "dragB dragged");
	host.Frame();
	EXPECT_TRUE(Touches().empty());
}

TEST_F(InputTest, LeavingTheGameLiftsFingersAndKeys)
{
	Prepare(Open("<box name='press' size='400 400'/>"));
	host.TouchDown(0, {540, 960});
	WindowKey(Key::Left, true);
	host.Frame();
	EXPECT_EQ(Axes(), vec2(-1, 0));
	// A window in the background may never hear that a finger or key was lifted, so losing the
	// focus has to do it. The button is released without being tapped.
	host.SetFocus(false);
	host.SetFocus(true);
	host.RunFor(.05f);
	EXPECT_EQ(Take(), "press pressed, press released");
	EXPECT_TRUE(Touches().empty());
	EXPECT_EQ(Axes(), vec2(0));
	host.Tap({540, 960});
	EXPECT_EQ(Take(), "press pressed, press released, press tapped");
}

TEST_F(InputTest, AButtonMayDestroyItsPanelAndCannotBePressedWhenUnusable)
{
	Object& panel = Open("<button name='ok' style='yes' text='OK'/>");
	Button& button = *Find("ok").Get<Button>();
	int presses = 0;
	// The button goes with its panel while its own press is still being handled.
	button.onPress = [&] {
		++presses;
		Destroy(panel);
	};
	button.usable = false;
	host.Tap(Find("ok"));
	// Pressing from code respects the same switch as a touch.
	button.Press();
	EXPECT_EQ(presses, 0);
	button.usable = true;
	host.Tap(Find("ok"));
	EXPECT_EQ(presses, 1);
	EXPECT_EQ(canvas.ChildCount(), 0);
}

TEST_F(InputTest, ListsScrollUnderTheirButtons)
{
	string rows;
	for(int i = 0; i < 20; ++i) rows += "<button name='b' style='main' wide='0' text='Row'/>";
	Open("<scroll name='list' size='600 800'>" + rows + "</scroll>");
	const Scroll& scroll = *Find("list").Get<Scroll>();
	int presses = 0;
	for(Button* button : canvas.FindAll<Button>()) button->onPress = [&] { ++presses; };
	// The position runs from 1 at the first row to 0 at the last.
	EXPECT_EQ(scroll.At().y, 1);
	// Begins on a button, but the movement makes it a drag, so nothing is pressed.
	host.Drag({540, 800}, {540, 1100}, .2f);
	EXPECT_EQ(presses, 0);
	const float dragged = scroll.At().y;
	EXPECT_LT(dragged, .9f);
	host.RunFor(2);
	EXPECT_LT(scroll.At().y, dragged) << "it glides on";
	host.Tap({540, 960});
	EXPECT_EQ(presses, 1);
	host.Drag({540, 600}, {540, 1300}, .1f);
	host.RunFor(3);
	host.Drag({540, 600}, {540, 1300}, .1f);
	host.RunFor(3);
	EXPECT_EQ(scroll.At().y, 0) << "it ends at the last row";
	// The lower edge of the content meets that of the list: 960 less half of its height of 800.
	EXPECT_EQ(PlaceOf(*scroll.content)[1], 560);
}

TEST_F(InputTest, ARowInsideAColumnLeavesDragsUpwardsToIt)
{
	Open("<scroll name='column' size='600 800'><scroll name='row' direction='row' size='600 300'><box size='900 "
	     "300'/></scroll>"
	     "<box size='600 900'/></scroll>");
	const Scroll &column = *Find("column").Get<Scroll>(), &row = *Find("row").Get<Scroll>();
	// 200 units across and 10 down: the row takes it, and the column does not move.
	host.Drag({700, 1200}, {500, 1190}, .2f);
	EXPECT_GT(row.At().x, 0);
	EXPECT_EQ(column.At().y, 1);
	const float across = row.At().x;
	// Begins on the row as well, but goes mainly upwards, so it belongs to the column. The row may
	// still be gliding on, hence no exact comparison.
	host.Drag({540, 1100}, {550, 1300}, .2f);
	EXPECT_LT(column.At().y, 1);
	EXPECT_GE(row.At().x, across);
}

TEST_F(InputTest, AnEntryTakesWhatIsTypedUntilThePlayerIsDone)
{
	Open("<entry name='name' text='Bo' longest='4'/><box name='press' size='200 200' anchor='bottom'/>");
	Entry& entry = *Find("name").Get<Entry>();
	int done = 0;
	entry.onDone = [&] { ++done; };
	const auto type = [&](string_view text) {
		WindowText(text);
		host.Frame();
		return entry.Get();
	};
	EXPECT_EQ(type("x"), "Bo") << "not open yet";
	host.Tap(entry.object);
	// The limit of 4 counts letters, not bytes: "Bobé" has five bytes in UTF-8. For the same
	// reason the step back below removes the whole last letter.
	EXPECT_EQ(type("bé"), "Bobé");
	EXPECT_EQ(type("x"), "Bobé") << "no longer than it may be";
	EXPECT_EQ(type("\b"), "Bob");
	host.Tap(Find("press"));
	EXPECT_EQ(done, 1) << "a press elsewhere ends it";
	EXPECT_EQ(type("x"), "Bob");
}

TEST_F(InputTest, TheCameraFollowsFingersThatBeganOnTheMap)
{
	Open("<box size='400 400' anchor='bottom'/>");
	Object& eye = New("camera");
	eye.SetAngles({42, -45, 0});
	// Moves the camera back by 50 along its own view, so that it looks at the origin.
	eye.SetPosition(eye.Forward() * -50.f);
	Camera& camera = eye.Add<Camera>();
	TouchCamera& touch = eye.Add<TouchCamera>();
	touch.bounds = {{-5, -5}, {5, 5}};
	host.Frame();

	const vec2 before(camera.ToScreen(vec3(0)));
	host.TouchDown(0, {540, 960});
	host.Frame();
	host.TouchMove(0, {640, 1000});
	host.Frame();
	const vec2 way = vec2(camera.ToScreen(vec3(0))) - before;
	EXPECT_NEAR(way.x, 100, 1) << "the ground stays under the finger";
	EXPECT_NEAR(way.y, 40, 1);
	host.TouchUp(0);
	// Lets the camera come to rest, since its position is compared exactly below.
	host.RunFor(2);

	const vec3 place = eye.Position();
	// The box reaches from the bottom of the screen up to 400, so this drag begins on it, even
	// though it ends on the map.
	host.Drag({540, 200}, {540, 900}, .2f);
	host.RunFor(1);
	EXPECT_EQ(eye.Position(), place) << "drags that begin on the UI are not for the camera";
	touch.canMove = false;
	host.Drag({540, 960}, {100, 960}, .2f);
	EXPECT_EQ(eye.Position(), place);
	touch.canMove = true;

	// Pulls much further than the bounds allow.
	for(int i = 0; i < 5; ++i) host.Drag({1000, 1800}, {100, 500}, .1f);
	host.RunFor(2);
	// Follows the view from the eye down to the height 0. The bounds hold for this point on the
	// ground, not for the camera itself.
	const vec3 seen = eye.Position() - eye.Forward() * (eye.Position().y / eye.Forward().y);
	EXPECT_LE(std::max(std::abs(seen.x), std::abs(seen.z)), 5.001f);

	const float size = camera.size;
	host.Pinch(1.5f);
	EXPECT_NEAR(camera.size, size / 1.5f, .1f);
	// Would make the view a hundred times as wide, but stops at the greatest width allowed.
	host.Pinch(.01f);
	EXPECT_EQ(camera.size, touch.zoomMax);
}

TEST_F(InputTest, KeysAreDownForOneFrame)
{
	int backs = 0;
	const Subscription listening = BackKey().Listen([&] { ++backs; });
	struct Watches : Component
	{
		int down = 0;
		// Adds one for each frame in which the key counts as down. A tenth of a second has several
		// frames, and the sum still has to be 1.
		void Frame(float) override { down += KeyDown(Key::Space); }
	};
	Watches& watches = canvas.Add<Watches>();
	host.Press(Key::Space);
	host.Press(Key::Back);
	host.RunFor(.1f);
	EXPECT_EQ(watches.down, 1);
	EXPECT_EQ(backs, 1);
	EXPECT_EQ(Axes(), vec2(0));
}
