// Panels between opening and closing: what players do faster than animations run.
#include "engine/panels/ui_mgr.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/files/fields.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "tests/host/bundles.h"
#include <fstream>

using namespace TessaryGame;

namespace {

// The page number tells a test which of several requests has reached the panel.
struct PageData : UIDataBase
{
	int page;
	explicit PageData(int page) : page(page) {}
};

// Notes what happens to it.
struct NotingPanel : UIBase
{
	vector<string> notes;
	int page = 0;

	void OnInit() override
	{
		notes.push_back("init");
		// The panel closes itself by its object's name, because this base does not know which of
		// the panels below it is. A question has no such button.
		if(closeButton) closeButton->onPress = [this] { UIMgr::Hide(object.name); };
		// The outer window is reported before the inner one. Panels without these windows find
		// nothing here and report none.
		for(const char* const name : {"note", "smallPrint"}) // the second lies in the first
			if(const Object* const window = object.FindBelow(name))
			{
				// Both windows have a button of this name, so it is taken from the window's own
				// children.
				Button* const close = window->Child("close")->Get<Button>();
				close->onPress = [window] { const_cast<Object*>(window)->Hide(); };
				HasWindow(*window, *close);
			}
	}
	void OnShow(UIDataBase*) override
	{
		notes.push_back("show");
		// Opened without data, the panel keeps the page it had.
		if(const PageData* const data = Data<PageData>()) page = data->page;
	}
	void OnShowEnd() override { notes.push_back("shown"); }
	void OnHide() override { notes.push_back("hide"); }
	void Refresh() override { notes.push_back("refresh"); }
	void Fields(FieldList&) override;
};
// The panels differ in type alone: UIMgr tells them apart by type, and the texts written in SetUp
// use the type's name as their tag. How each behaves is set by the attributes there.
struct BookPanel : NotingPanel
{
	void Fields(FieldList&) override;
};
struct MapPanel : NotingPanel
{
	void Fields(FieldList&) override;
};
struct NotesPanel : NotingPanel
{
	void Fields(FieldList&) override;
};
struct HudPanel : NotingPanel
{
	void Fields(FieldList&) override;
};
struct QuestionPanel : NotingPanel
{
	void Fields(FieldList&) override;
};
HOST_FIELDS_OF(NotingPanel, UIBase)
HOST_COMPONENT_OF(BookPanel, NotingPanel)
HOST_COMPONENT_OF(MapPanel, NotingPanel)
HOST_COMPONENT_OF(NotesPanel, NotingPanel)
HOST_COMPONENT_OF(HudPanel, NotingPanel)
HOST_COMPONENT_OF(QuestionPanel, NotingPanel)

struct PanelsTest : testing::Test
{
	// Declared before the host, which is made from it; members are made in this order and
	// destroyed in the reverse one.
	BundleFolder folder;
	Host host{folder.With()};

	void SetUp() override
	{
		ShowLog(false);
		std::ifstream root("assets/scenes/UIRoot.xml");
		// The root with its layers is the game's own, while the panels are small ones made for
		// these tests.
		folder.Write("uiroot.xml", string(std::istreambuf_iterator<char>(root), {}));
		const string inside = "<Rect/><image name=\"closeButton\"><Button/></image>";
		const string windows = "<group name=\"note\"><image name=\"close\"><Button/></image><group name=\"smallPrint\">"
		                       "<image name=\"close\"><Button/></image></group></group>";
		folder.Write("bookpanel.xml", "<BookPanel animType=\"DoScale\">" + inside + "</BookPanel>");
		folder.Write(
		    "notespanel.xml", "<NotesPanel hides=\"bottom\" holdsTime=\"true\">" + inside + windows + "</NotesPanel>");
		folder.Write(
		    "mappanel.xml", "<MapPanel showMode=\"HideAllExceptTop\" hides=\"top bottom\">" + inside + "</MapPanel>");
		folder.Write("hudpanel.xml",
		    "<HudPanel uiLevel=\"Bottom\">" + inside +
		        "<group name=\"topBar\"/><group name=\"bottomBar\"/></HudPanel>");
		// It has no button to close it, and its picture covers the screen, so it can be found
		// under any tap.
		folder.Write("questionpanel.xml",
		    "<QuestionPanel uiLevel=\"Dialog\" closeButton=\"\" holdsTime=\"true\"><Rect/>"
		    "<image stretch=\"0\"/></QuestionPanel>");
		// The root has to exist before UIMgr is set up, and the files before the root is loaded.
		KeepAcrossScenes(Copy(*Load<Object>("uiroot", "uiroot")));
		UIMgr::Init();
	}
	// Asks the object itself, whereas GetShowUI asks the manager. The two differ while a panel
	// closes.
	static bool IsSeen(UIBase* panel) { return panel && panel->object.IsLive(); }
};

}

TEST_F(PanelsTest, OpenedTwiceInAFrameItShowsOnceWithTheFirstData)
{
	UIMgr::ShowPanel<BookPanel>(PageData(3));
	// The second request in the same frame returns the same panel, but its data is dropped: page
	// stays 3 and there is only one "show".
	BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>(PageData(4));
	host.RunFor(1);
	ASSERT_TRUE(book);
	EXPECT_EQ(book->notes, (vector<string>{"init", "show", "shown"}));
	EXPECT_EQ(book->page, 3);
	EXPECT_EQ(book->object.Scale(), vec3(1));
	EXPECT_EQ(UIMgr::GetUI<MapPanel>(), nullptr);
}

TEST_F(PanelsTest, ClosedWhileItOpensAndOpenedWhileItCloses)
{
	BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>();
	// The opening is still running after .1 seconds, so closing now must stop it before "shown" is
	// noted.
	host.RunFor(.1f);
	UIMgr::HideUI<BookPanel>();
	host.RunFor(1);
	EXPECT_FALSE(IsSeen(book));
	EXPECT_EQ(book->notes, (vector<string>{"init", "show", "hide"})) << "the opening never ends";

	UIMgr::ShowPanel<BookPanel>();
	host.RunFor(1);
	UIMgr::HideUI<BookPanel>();
	// Again in the middle of the movement, this time of closing. If the old closing ran on, it
	// would hide the panel that has just been asked for.
	host.RunFor(.1f);
	UIMgr::ShowPanel<BookPanel>();
	host.RunFor(1);
	EXPECT_TRUE(IsSeen(book)) << "the old closing must not hide it";
	EXPECT_TRUE(UIMgr::GetShowUI<BookPanel>());
	EXPECT_EQ(book->object.Scale(), vec3(1));

	int closed = 0;
	// The action belongs to this one closing. The panel is asked for again and then closed by
	// HideAllUI, and still the action has to run exactly once.
	UIMgr::HideUI<BookPanel>([&] { ++closed; });
	host.RunFor(.1f);
	UIMgr::ShowPanel<BookPanel>();
	EXPECT_TRUE(UIMgr::GetShowUI<BookPanel>()) << "it counts as showing until the action has run";
	UIMgr::HideAllUI(true);
	host.RunFor(1);
	EXPECT_EQ(closed, 1);
	EXPECT_FALSE(IsSeen(book));
	EXPECT_FALSE(UIMgr::GetShowUI<BookPanel>());
}

TEST_F(PanelsTest, AButtonThatClosesIsPressedOnce)
{
	BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>();
	// The second round shows that the button works again after the panel was reopened, so whatever
	// held back the second tap must have been undone.
	for(int opened = 1; opened <= 2; ++opened)
	{
		int pressed = 0;
		book->closeButton->onPress = [&] {
			++pressed;
			UIMgr::HideUI<BookPanel>();
		};
		host.RunFor(1);
		host.Tap(ScreenSize() / 2.f);
		// This tap falls into the closing, while the button is still on the screen.
		host.Tap(ScreenSize() / 2.f);
		EXPECT_EQ(pressed, 1);
		host.RunFor(1);
		UIMgr::ShowPanel<BookPanel>();
	}
}

TEST_F(PanelsTest, OpensAndClosesWhileTimeStands)
{
	Time::SetScale(0);
	BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>();
	// With time running, .1 seconds are not enough for the opening, as an earlier test shows.
	// While time stands the panel must be complete at once, or it would never become so.
	host.RunFor(.05f);
	EXPECT_EQ(book->object.Scale(), vec3(1));
	EXPECT_EQ(book->notes.back(), "shown");
	UIMgr::HideUI<BookPanel>();
	host.RunFor(1);
	EXPECT_FALSE(IsSeen(book));
}

TEST_F(PanelsTest, TimeStandsUntilNoPanelHoldsIt)
{
	UIMgr::ShowPanel<NotesPanel>();
	UIMgr::ShowPanel<QuestionPanel>();
	// Both panels hold the time. Closing one must not let it run while the other is open; only
	// when the last is gone does the scale return to 1.
	UIMgr::HideUI<QuestionPanel>();
	EXPECT_EQ(Time::Scale(), 0) << "for the other one";
	UIMgr::HideAllUI(true);
	EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(PanelsTest, APageThatADialogOpensLiesInFrontOfIt)
{
	const QuestionPanel* const question = UIMgr::OpenUIAndReturnThis<QuestionPanel>();
	const BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>();
	host.RunFor(1);
	const vector<Object*> under = ElementsAt(ScreenSize() / 2.f);
	// The book's button and the question's picture lie under the middle, the foremost first.
	// Opened later, the book is in front although the question belongs to the dialogs.
	ASSERT_EQ(under.size(), 2);
	EXPECT_EQ(under.front(), &book->closeButton->object);
	host.Press(Key::Back);
	EXPECT_FALSE(UIMgr::GetShowUI<BookPanel>());
	EXPECT_EQ(question->notes.back(), "refresh") << "in front again";
}

TEST_F(PanelsTest, ShowModesSpareTheBottomLayer)
{
	HudPanel* const hud = UIMgr::OpenUIAndReturnThis<HudPanel>();
	BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>();
	EXPECT_TRUE(UIPanelManager::Instance()->IsHaveUI());
	// Its mode hides the book but not the hud, which is in the bottom layer.
	MapPanel* const map = UIMgr::OpenUIAndReturnThis<MapPanel>();
	host.RunFor(1);
	EXPECT_TRUE(IsSeen(hud) && IsSeen(map));
	EXPECT_FALSE(IsSeen(book));
	UIMgr::HideAllUI(false);
	host.RunFor(1);
	EXPECT_TRUE(IsSeen(hud));
	EXPECT_FALSE(IsSeen(map));
	// The hud is still seen at this point, so the bottom layer does not count as an open panel.
	EXPECT_FALSE(UIPanelManager::Instance()->IsHaveUI()) << "the map below can be tapped again";
}

TEST_F(PanelsTest, TheBackKeyClosesTheLastPanelThatStillShows)
{
	UIMgr::ShowPanel<BookPanel>();
	UIMgr::ShowPanel<HudPanel>();
	// The hud was opened last but is closed again, so the key has to pass over it and reach the
	// book.
	UIMgr::HideUI<HudPanel>();
	host.RunFor(1);
	host.Press(Key::Back);
	host.RunFor(1);
	EXPECT_FALSE(UIMgr::GetShowUI<BookPanel>());
	// With nothing left to close, the key must simply do nothing.
	host.Press(Key::Back);

	UIMgr::ShowPanel<BookPanel>();
	UIMgr::ShowPanel<MapPanel>();
	// Asked for a second time, the book must not be remembered twice: two presses have to be
	// enough for two panels.
	UIMgr::ShowPanel<BookPanel>();
	host.RunFor(1);
	host.Press(Key::Back);
	host.Press(Key::Back);
	EXPECT_FALSE(UIMgr::GetShowUI<BookPanel>() || UIMgr::GetShowUI<MapPanel>()) << "twice, for two panels";

	UIMgr::ShowPanel<BookPanel>();
	// The question has no close button, so the key neither closes it nor reaches the book behind
	// it.
	UIMgr::ShowPanel<QuestionPanel>();
	host.RunFor(1);
	host.Press(Key::Back);
	EXPECT_TRUE(UIMgr::GetShowUI<BookPanel>()) << "behind a question that wants an answer";
	UIMgr::HideUI<QuestionPanel>();
	host.Press(Key::Back);
	EXPECT_FALSE(UIMgr::GetShowUI<BookPanel>());
}

TEST_F(PanelsTest, TheBackKeyClosesTheInnermostWindow)
{
	NotesPanel* const notes = UIMgr::OpenUIAndReturnThis<NotesPanel>();
	const Object& note = *notes->object.FindBelow("note");
	host.RunFor(1);
	// Three presses close the inner window, the outer window and then the panel, one at a time.
	host.Press(Key::Back);
	EXPECT_FALSE(note.FindBelow("smallPrint")->IsLive());
	EXPECT_TRUE(note.IsLive());
	host.Press(Key::Back);
	EXPECT_FALSE(note.IsLive());
	EXPECT_TRUE(UIMgr::GetShowUI<NotesPanel>());
	host.Press(Key::Back);
	EXPECT_FALSE(UIMgr::GetShowUI<NotesPanel>());
}

TEST_F(PanelsTest, APanelThatShowsTakesTheNewRequestAndComesToTheFront)
{
	UIMgr::ShowPanel<BookPanel>(PageData(3));
	host.RunFor(1);
	UIMgr::ShowPanel<NotesPanel>();
	host.RunFor(1);
	// The book has finished opening, so unlike two requests in one frame the new data is taken and
	// page becomes 4.
	BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>(PageData(4));
	host.RunFor(1);
	EXPECT_EQ(book->page, 4);
	EXPECT_TRUE(IsSeen(book));
	// A higher index among the layer's children lies further in front.
	EXPECT_GT(book->object.Index(), UIMgr::GetUI<NotesPanel>()->object.Index());
	host.Press(Key::Back);
	host.RunFor(1);
	EXPECT_FALSE(IsSeen(book));
	EXPECT_TRUE(IsSeen(UIMgr::GetUI<NotesPanel>()));
}

TEST_F(PanelsTest, WhatIsInFrontAgainRefreshes)
{
	const auto refreshed = [](NotingPanel* panel) { return std::ranges::count(panel->notes, "refresh"); };
	HudPanel* const hud = UIMgr::OpenUIAndReturnThis<HudPanel>();
	BookPanel* const book = UIMgr::OpenUIAndReturnThis<BookPanel>();
	UIMgr::ShowPanel<QuestionPanel>();
	UIMgr::HideUI<QuestionPanel>();
	EXPECT_EQ(refreshed(book), 1);
	EXPECT_EQ(refreshed(hud), 0) << "it lies below";
	UIMgr::ShowPanel<NotesPanel>();
	// The action runs before the book is refreshed, so the count is still 1 inside it and 2
	// afterwards.
	UIMgr::HideUI<NotesPanel>([book, refreshed] { EXPECT_EQ(refreshed(book), 1) << "not yet closed"; });
	host.RunFor(1);
	EXPECT_EQ(refreshed(book), 2);
	UIMgr::HideAllUI(false);
	// Only now is nothing in front of the hud, so this is its first refresh.
	EXPECT_EQ(refreshed(hud), 1);
}

TEST_F(PanelsTest, ThePageBelowMakesRoomForPanelsWithBarsOfTheirOwn)
{
	const HudPanel* const hud = UIMgr::OpenUIAndReturnThis<HudPanel>();
	const auto bars = [hud] {
		// The upper bar leaves a space behind it, so "top " alone means that the lower one is
		// hidden.
		return string(hud->topBar->IsShown() ? "top " : "") + (hud->bottomBar->IsShown() ? "bottom" : "");
	};
	// The cases run one after another on the same panels. The book hides no bar, the notes hide
	// the lower one and the map hides both. Asking for the notes again changes nothing while the
	// map is open; closing the map gives back the upper bar, and closing all gives back both.
	const struct
	{
		Action act;
		const char* left;
	} cases[]{{[] { UIMgr::ShowPanel<BookPanel>(); }, "top bottom"}, {[] { UIMgr::ShowPanel<NotesPanel>(); }, "top "},
	    {[] { UIMgr::ShowPanel<MapPanel>(); }, ""}, {[] { UIMgr::ShowPanel<NotesPanel>(); }, ""},
	    {[] { UIMgr::HideUI<MapPanel>(); }, "top "}, {[] { UIMgr::HideAllUI(false); }, "top bottom"}};
	for(const auto& [act, left] : cases)
	{
		act();
		// The distance from the first case is its index, which names the failing step.
		EXPECT_EQ(bars(), left) << &act - &cases[0].act;
	}
}

TEST_F(PanelsTest, RequestsWithConditionsWaitForTheOthersToClose)
{
	UIMgr::ShowPanel<HudPanel>();
	UIMgr::ShowPanel<MapPanel>();
	// The list names the panel that may stay open. The map is not in it, so the request waits.
	UIMgr::ShowPanel<BookPanel>(PageData(1), 0, {"HudPanel"});
	UIMgr::ShowPanel<BookPanel>(PageData(2), 0, {"HudPanel"});
	EXPECT_FALSE(UIMgr::GetShowUI<BookPanel>());
	// Closing the map fulfils the condition and the book shows without any time passing. Of the
	// two waiting requests the later one counts, so page is 2.
	UIMgr::HideUI<MapPanel>();
	ASSERT_TRUE(UIMgr::GetShowUI<BookPanel>());
	EXPECT_EQ(UIMgr::GetUI<BookPanel>()->page, 2);
}
