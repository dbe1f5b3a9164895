/*
 * Checks how text is broken into lines, coloured, linked, shrunk and translated. Some tests call
 * ShapeText directly and read the lines and runs it returns; others open an element and ask its
 * Text for the shape or its Rect for the size. A new text or size limit has to show in the next
 * line, without a frame.
 */
#include "host/ui/text_shape.h"
#include "tests/host/ui/ui_test.h"

using namespace host;

struct TextTest : UiTest
{
	// The lines as one would read them, with "/" between them.
	static string Lines(const TextShape& shape)
	{
		string text;
		for(const TextShape::Line& line : shape.lines)
		{
			if(&line != &shape.lines.front()) text += "/";
			for(size_t i = line.begin; i < line.end; ++i) text += shape.runs[i].word->text;
		}
		return text;
	}
};

TEST_F(TextTest, LinesBreakWhereReadersExpectIt)
{
	// A width of 0 sets no limit. At 350, three characters of 100 fit on a line. At 310 the comma
	// would be the fourth, so it takes the character before it down to the next line. A single
	// word that is too long runs over and is not cut.
	const struct
	{
		const char *text, *lines;
		float width; // at size 100, in which a Chinese character is 100 wide
	} cases[] = {
	    {"Build the canteen", "Build the canteen", 0},
	    {"Build the canteen", "Build the/canteen", 600},
	    {"one\ntwo", "one/two", 0},
	    {"14 / 20", "14 / 20", 1000},
	    {"1,250,000 gems", "1,250,000/gems", 600},
	    {"建造食堂吧", "建造食/堂吧", 350},
	    {"建造食，堂吧", "建造/食，堂/吧", 310}, // a comma never begins a line
	    {"他说「好」", "他说/「好」", 310},
	    {"Mot « a »", "Mot/« a »", 400}, // nor does a French sign behind its space
	    {"Holz für 建造", "Holz für/建造", 500},
	    {"Lebensmittelvorrat", "Lebensmittelvorrat", 100},
	    {"", "", 100},
	};
	for(const auto& one : cases) EXPECT_EQ(Lines(ShapeText(one.text, 100, one.width)), one.lines) << one.text;
	const struct
	{
		const char *text, *lines, *even;
		float width;
	} evens[] = {{"Nobody hums the tunes", "Nobody hums the/tunes", "Nobody hums/the tunes", 900},
	    {"Glints missing. Have a look?", "Glints missing. Have a/look?", "Glints missing./Have a look?", 1100},
	    {"猫は一匹。猫は貸さないよ", "猫は一匹。猫は貸/さないよ", "猫は一匹。/猫は貸さないよ", 850},
	    {"薪\n猫は一匹。猫は貸さないよ", "薪/猫は一匹。猫は貸/さないよ", "薪/猫は一匹。/猫は貸さないよ", 850}};
	for(const auto& one : evens)
	{
		EXPECT_EQ(Lines(ShapeText(one.text, 100, one.width)), one.lines);
		// The same width comes as a box here, with a height too large to matter. Lines are then
		// balanced, or end where a sentence ends, instead of being filled as far as they go.
		EXPECT_EQ(Lines(ShapeText(one.text, 100, 0, true, {one.width, 1e6f})), one.even);
	}
}

TEST_F(TextTest, TagsColourAndLinkWordsAndOthersStayVisible)
{
	const TextShape shape =
	    ShapeText("a <color=#ff0000>b <color=white>c</color> d</color> e<a href=shop>f</a><b>", 10, 0);
	EXPECT_EQ(Lines(shape), "a b c d ef<b>");
	std::map<string, const TextShape::Run*> runs;
	for(const TextShape::Run& run : shape.runs) runs[run.word->text] = &run;
	// An alpha of 0 stands for no colour of its own. Further on, d is red again because closing
	// the inner colour returns to the outer one.
	EXPECT_EQ(runs["a"]->colour.a, 0);
	EXPECT_EQ(runs["c"]->colour, vec4(1));
	EXPECT_EQ(runs["d"]->colour, vec4(1, 0, 0, 1));
	EXPECT_EQ(runs["e"]->link, -1);
	ASSERT_EQ(runs["f"]->link, 0);
	EXPECT_EQ(shape.links[0], "shop");
	EXPECT_EQ(Lines(ShapeText("1 < 2 <color=nope>x", 10, 0)), "1 < 2 <color=nope>x");
}

TEST_F(TextTest, ALinkCanBePressedOnEachOfItsLines)
{
	Open(
	    "<text name='t' size='400 300' font='40' text='Who plays accepts &lt;a href=terms>the terms of use of this game"
	    "&lt;/a> and &lt;a href=privacy>nothing else&lt;/a>.'/>");
	const Object& object = Find("t");
	Text& text = *object.Get<Text>();
	string pressed;
	text.onLink = [&](const string& link) { pressed += link + " "; };
	const vector<LinkBox> boxes = LinkBoxes(text.Shape(), object.GetRect()->Size(), Share(text.GetAlign()));
	const auto place = PlaceOf(object);
	string expected;
	for(const LinkBox& box : boxes)
	{
		// The boxes count from the lower left corner of the element, so its place is added before
		// tapping the middle of each.
		host.Tap(vec2(place[0], place[1]) + (box.low + box.high) / 2.f);
		expected += text.Shape().links[size_t(box.link)] + " ";
	}
	EXPECT_EQ(pressed, expected);
	EXPECT_GT(boxes.size(), 2u) << "the first one goes over several lines";
	host.Tap(vec2(place[0] + 200, place[1] + place[3] - 2));
	EXPECT_EQ(pressed, expected) << "beside them nothing happens";
}

TEST_F(TextTest, ShrinksToFitBeforeItIsCut)
{
	Open("<text name='t' size='300 60' font='48' text='Baubeschleunigungsgutschein'/>");
	Text& text = *Find("t").Get<Text>();
	text.SetMinSize(10);
	EXPECT_LE(text.Shape().size.x, 300);
	EXPECT_GT(text.Shape().size.x, 280);
	text.SetMinSize(40);
	// Shrinking stops at the smallest size allowed, even if the word is then too wide. A short
	// text gets the 48 of the file back.
	EXPECT_EQ(text.Shape().fontSize, 40);
	text.Set("Bau");
	EXPECT_EQ(text.Shape().fontSize, 48);
}

TEST_F(TextTest, StaysOnItsSurface)
{
	Open("<box style='inset' size='300 200'><text name='t' font='48' anchor='top left' at='20 0' text='Bau'/></box>");
	const Rect& rect = *Find("t").GetRect();
	Text& text = *Find("t").Get<Text>();
	const float line = rect.Size().y;
	text.Set("Baubeschleunigung");
	// The text begins 20 from the left of a surface 300 wide, which leaves 280.
	EXPECT_LE(rect.Size().x, 280);
	EXPECT_LT(rect.Size().y, line) << "one smaller line";
	text.Set("Baubeschleunigung für alle Gebäude des Lagers");
	EXPECT_LE(rect.Size().x, 280);
	EXPECT_EQ(text.Shape().lines.size(), 3u);
}

TEST_F(TextTest, FollowsTheLanguage)
{
	string language = "Wood";
	SetWordsSource([&](string_view name) { return language + string(name); });
	Open("<text name='t' words='73' font='40'/>");
	const Text& text = *Find("t").Get<Text>();
	EXPECT_EQ(text.Get(), "Wood73");
	const float width = Find("t").GetRect()->Size().x;
	language = "Holzvorräte";
	// The source reads language by reference, and setting the region makes the element fetch its
	// words again.
	SetTextRegion("de");
	EXPECT_EQ(text.Get(), "Holzvorräte73");
	EXPECT_GT(Find("t").GetRect()->Size().x, width * 1.5f);
}

TEST_F(TextTest, FirstCharactersStayWhole)
{
	// Characters count as a reader sees them, not as bytes or code points: an e with a combining
	// accent is one, and so is the cook joined from several signs. A count past the end gives the
	// whole text, 0 gives nothing.
	const struct
	{
		const char* text;
		int count;
		const char* first;
	} cases[] = {{"Größe", 3, "Grö"}, {"食堂です", 2, "食堂"}, {"ab", 5, "ab"}, {"", 2, ""}, {"abc", 0, ""},
	    {"e\u0301te", 1, "e\u0301"}, {"👩‍🍳 cook", 1, "👩‍🍳"}};
	for(const auto& one : cases) EXPECT_EQ(FirstCharacters(one.text, one.count), one.first) << one.text;
}
