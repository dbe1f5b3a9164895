/*
 * Checks where elements end up on a canvas, which measures 1080 x 1920 when the screen stands
 * upright. The tests open a small tree of elements from text, change sizes, order or visibility,
 * and compare places given as left, bottom, width and height. Changes of layout have to show
 * without a frame in between. Before looking at tags on the map or at a list that was scrolled,
 * the tests run one.
 */
#include "host/drawing/drawing.h"
#include "tests/host/ui/ui_test.h"

using namespace host;

using LayoutTest = UiTest;

TEST_F(LayoutTest, ElementsStandWhereTheirFileSays)
{
	const string cell = "<box size='100 50'/>";
	// Centred means (1080 - 200) / 2 = 440. The four margins of stretch are left, top, right and
	// bottom: 1080 - 10 - 30 = 1040 wide, 40 from below. Cells that stretch in a row share what is
	// left: (520 - 100 - 2 * 20) / 2 = 190. A grid of 250 holds two cells of 100 with a gap of 10,
	// so the third begins a second row.
	const struct
	{
		const char* what;
		string elements;
		array<float, 4> place; // of the element "x": left, bottom, width, height on a canvas of 1080 x 1920
	} cases[] = {
	    {"in the middle", "<box name='x' size='200 100'/>", {440, 910, 200, 100}},
	    {"anchored at a corner", "<box name='x' size='200 100' anchor='top right' at='-20 -30'/>",
	        {860, 1790, 200, 100}},
	    {"stretched with margins", "<box name='x' stretch='10 20 30 40'/>", {10, 40, 1040, 1860}},
	    {"stretched along one side", "<box name='x' wide='60' size='0 100' anchor='bottom' at='0 5'/>",
	        {60, 5, 960, 100}},
	    {"inside a moved parent", "<box size='400 400' at='100 0'><box name='x' size='50 50' anchor='left'/></box>",
	        {440, 935, 50, 50}},
	    {"in a column", "<list spacing='0 10' size='300 400'>" + cell + "<box name='x' size='100 50'/></list>",
	        {390, 1050, 100, 50}},
	    {"centred across a column", "<list size='300 400' align='centre'><box name='x' size='100 50'/></list>",
	        {490, 935, 100, 50}},
	    {"hidden ones take no room",
	        "<list direction='row' size='300 50'><box size='100 50' shown='false'/>"
	        "<box name='x' size='100 50'/></list>",
	        {390, 935, 100, 50}},
	    {"a row as long as its cells",
	        "<list name='x' direction='row' spacing='10' padding='5 6 7 8'>" + cell + cell + "</list>",
	        {429, 928, 222, 64}},
	    {"a row that holds nothing", "<list name='x' direction='row' spacing='10'/>", {540, 960, 0, 0}},
	    {"what stretches in a row shares the rest",
	        "<list direction='row' spacing='20' size='520 50'>" + cell +
	            "<box wide='0' size='0 50'/>"
	            "<box name='x' wide='0' size='0 50'/></list>",
	        {610, 935, 190, 50}},
	    {"a grid breaks by its width",
	        "<list direction='grid' spacing='10 20' size='250 0' fit='true'>" + cell + cell +
	            "<box name='x' size='100 50'/></list>",
	        {415, 900, 100, 50}},
	    {"lists in lists grow", "<list name='x'><list direction='row'>" + cell + cell + "</list>" + cell + "</list>",
	        {440, 910, 200, 100}},
	};
	for(const auto& one : cases)
	{
		Object& panel = Open(one.elements);
		EXPECT_EQ(PlaceOf(Find("x")), one.place) << one.what;
		// Each case names its element x, so the panel has to go before the next one is searched.
		Destroy(panel);
	}
}

// With the looks of the game.
TEST(SheetTest, IsAsWideAsOnAPhoneHoweverTheScreenIsTurned)
{
	Options options;
	options.pixels = {1920, 1080};
	options.bundleOffset = BUNDLE_OFFSET;
	Host host(options);
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	const auto panel = TreeReader::Read(
	    "panels/test.xml", "<group><box name='x' style='sheet' anchor='bottom' wide='24' size='0 500'/></group>");
	Copy(*panel, &canvas);
	Object& sheet = *canvas.FindBelow("x");
	Rect& rect = *sheet.GetRect();
	// On its side the canvas stays 1920 high and becomes 1920 * 1920 / 1080 = 3413 wide. The sheet
	// keeps the width it has upright, 1080 - 2 * 24 = 1032, and stands in the middle, about 1191
	// from the left.
	EXPECT_EQ(PlaceOf(sheet), (array<float, 4>{1191, 0, 1032, 500}));
	rect.SetSize({rect.Size().x, 600});
	host.Resize({1080, 1920});
	EXPECT_EQ(PlaceOf(sheet), (array<float, 4>{24, 0, 1032, 600}));
}

TEST_F(LayoutTest, ChangesShowInTheNextLine)
{
	Open("<list name='list' spacing='0 10' anchor='top'><box name='row' size='600 100'/></list>");
	Object& list = Find("list");
	const Rect& rect = *list.GetRect();
	Object& row = Find("row");
	EXPECT_EQ(rect.Size(), vec2(600, 100));
	Object& second = Copy(row, &list);
	EXPECT_EQ(rect.Size(), vec2(600, 210));
	second.GetRect()->SetSize({700, 50});
	// The widest row sets the width, and the height is 100 + 10 + 50. A hidden row takes its gap
	// along, which leaves 50 below.
	EXPECT_EQ(rect.Size(), vec2(700, 160));
	row.Hide();
	EXPECT_EQ(rect.Size(), vec2(700, 50));
	EXPECT_EQ(PlaceOf(second), (array<float, 4>{190, 1870, 700, 50}));
	row.Show();
	row.SetIndex(-1);
	// Index -1 puts row at the end, so second keeps its place at the top.
	EXPECT_EQ(PlaceOf(second), (array<float, 4>{190, 1870, 700, 50}));
	Destroy(second);
	EXPECT_EQ(rect.Size(), vec2(600, 100));
	canvas.Hide();
	host.Resize({1080, 2400});
	canvas.Show();
	EXPECT_EQ(PlaceOf(row), (array<float, 4>{240, 2300, 600, 100})) << "also after a change while it was hidden";
}

TEST_F(LayoutTest, MovingKeepsTheAnchor)
{
	Open("<box name='parent' size='400 400'><box name='x' size='100 100' anchor='right'/></box>");
	Object& element = Find("x");
	element.SetPosition(element.Position() + vec3(-50, 20, 0));
	EXPECT_EQ(PlaceOf(element), (array<float, 4>{590, 930, 100, 100}));
	Find("parent").GetRect()->SetSize({600, 400});
	// The right edge of the parent moves from 740 to 840, and the element keeps its 50 from it:
	// 840 - 50 - 100 = 690.
	EXPECT_EQ(PlaceOf(element), (array<float, 4>{690, 930, 100, 100}));
	// The element is held at its right edge, 790, which is 250 from the middle of the canvas at
	// 100 units for each of the world. Another pivot changes this point but not the place.
	EXPECT_FLOAT_EQ(element.WorldPosition().x, 2.5f);
	element.GetRect()->SetPivot({0, 0});
	EXPECT_EQ(PlaceOf(element), (array<float, 4>{690, 930, 100, 100}));
}

TEST_F(LayoutTest, TagsFollowTheirTargetOnTheMap)
{
	Open("<box name='tag' size='100 50'/>");
	Object& tag = Find("tag");
	Object& target = New("house");
	Follow& follow = tag.Add<Follow>();
	follow.target = target;
	follow.point = {0, 1, 0};
	follow.offset = {0, 30};
	host.Frame();
	EXPECT_EQ(tag.Position(), vec3(0)) << "nothing to see without a camera";
	Object& eye = New("camera");
	eye.SetPosition({0, 0, -20});
	eye.Add<Camera>().size = 9.6f; // 100 units for each of the world
	host.Frame();
	// The point 1 above the target makes 100 units, the offset 30 more, and half the height of the
	// tag goes off: 960 + 100 + 30 - 25 = 1065.
	EXPECT_EQ(PlaceOf(tag), (array<float, 4>{490, 1065, 100, 50}));
	target.SetPosition({2, 0, 0});
	host.Frame();
	EXPECT_EQ(PlaceOf(tag), (array<float, 4>{690, 1065, 100, 50}));
	Destroy(target);
	host.Frame();
	EXPECT_EQ(PlaceOf(tag), (array<float, 4>{690, 1065, 100, 50})) << "it stays where its target was last";
}

TEST_F(LayoutTest, ALongListHasRowsOnlyForWhatIsInView)
{
	Open("<longlist name='list' size='500 400' spacing='10'><box name='row' wide='0' size='0 90'/></longlist>");
	LongList& list = *Find("list").Get<LongList>();
	Scroll& scroll = *Find("list").Get<Scroll>();
	int fills = 0;
	std::map<Object*, int> shown;
	const auto fill = [&](Object& row, int index) {
		++fills;
		shown[&row] = index;
	};
	list.Fill(1000, fill);
	// A row with its gap takes 100, so four fill the view of 400 and one more is kept ready.
	EXPECT_EQ(list.Rows().size(), 5u);
	EXPECT_EQ(shown[list.Rows()[0]], 0);
	EXPECT_FLOAT_EQ(scroll.At().y, 1);
	EXPECT_EQ(PlaceOf(*list.Rows()[1]), (array<float, 4>{290, 970, 500, 90}));

	// 1 is the top. The rows take 1000 * 100 - 10 = 99990, and less the view of 400 that leaves
	// 99590 to scroll. After 50000 of them row 500 is uppermost in view, with one row kept above
	// it.
	scroll.SetAt({0, 1 - 50000 / 99590.f});
	host.Frame();
	EXPECT_EQ(shown[list.Rows()[1]], 500);
	EXPECT_EQ(PlaceOf(*list.Rows()[1]), (array<float, 4>{290, 1070, 500, 90}));
	fills = 0;
	host.Drag({540, 900}, {540, 1000}, .5f);
	EXPECT_LE(fills, 3) << "rows that stay in view are not filled again";

	const vec2 place = scroll.At();
	list.Fill(1000, fill);
	EXPECT_EQ(scroll.At(), place);
	list.Fill(3, fill);
	EXPECT_EQ(scroll.At().y, 1);
	EXPECT_EQ(list.Rows().size(), 3u);
	list.Fill(0, fill);
	EXPECT_TRUE(list.Rows().empty());
}
