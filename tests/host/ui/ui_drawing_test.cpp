/*
 * Draws panels without a window, saves the picture as a PNG and judges it from the file. One test
 * reads colours at chosen points while the state of a button changes under it; the other compares
 * whole files byte by byte. Both use pictures half as large as the canvas, so places given in
 * canvas units are halved on the way to a pixel.
 */
#include "tests/host/ui/ui_test.h"
#include <SDL_image.h>
#include <fstream>

using namespace host;
using glm::ivec3;

// Looks at single points of a picture drawn off screen.
TEST(UiDrawingTest, ElementsShowAsTheirStateSays)
{
	Options options;
	options.drawing = true;
	options.pixels = {540, 960}; // half the canvas
	options.bundleOffset = BUNDLE_OFFSET;
	Host host(options);
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	const auto panel = TreeReader::Read("panels/test.xml", R"(<group>
		<image style="bar" stretch="-90"/>
		<scroll size="200 100" at="0 600"><box style="inset" size="200 400"/></scroll>
		<group alpha="0.5"><box style="inset" size="200 100" at="0 400"/></group>
		<group alpha="0"><box style="inset" size="200 100" at="0 200"/></group>
		<box style="main" size="200 100" grey="true"/>
		<image style="progressFill" size="400 34" at="0 -200" fill="0.5"/>
		<button name="button" style="yes" size="200 112" at="0 -400"/>
		<box style="inset" size="200 100" at="0 -600" shown="false"/>
	</group>)");
	Object& shown = Copy(*panel, &canvas);
	host.Frame();

	const string path = Files::DataFolder() + "ui.png";
	SDL_Surface* picture = nullptr;
	// Frees the picture before and loads the new one into the same variable, which at() reads. It
	// returns nothing because ASSERT_TRUE needs that.
	const auto draw = [&] {
		if(picture) SDL_FreeSurface(picture);
		ASSERT_TRUE(host.SavePicture(path));
		picture = IMG_Load(path.c_str());
		ASSERT_TRUE(picture);
	};
	const auto at = [&](vec2 fromMiddle) {
		// Places count from the middle with y upwards, pixels from the upper left corner: {100,
		// -200} becomes 270 + 50 = 320 and 480 + 100 = 580.
		const ivec2 pixel(270 + fromMiddle.x / 2, 480 - fromMiddle.y / 2);
		Uint8 r, g, b;
		const auto* row = static_cast<const Uint8*>(picture->pixels) + pixel.y * picture->pitch;
		Uint32 value = 0;
		// A PNG may load with three or four bytes a pixel, so as many are copied as the format
		// says; the rest of value stays zero.
		std::copy_n(row + pixel.x * picture->format->BytesPerPixel, picture->format->BytesPerPixel,
		    reinterpret_cast<Uint8*>(&value));
		SDL_GetRGB(value, picture->format, &r, &g, &b);
		return ivec3(r, g, b);
	};
	const ivec3 back(0x24, 0x30, 0x3c), inset(0xec, 0xdf, 0xc1), yes(0x6d, 0xb3, 0x5a), edge(0x4d, 0x8a, 0x3e);
	const auto near = [](ivec3 a, ivec3 b) { return glm::all(glm::lessThan(glm::abs(a - b), ivec3(4))); };
	draw();
	EXPECT_TRUE(near(at({0, 600}), inset)) << "in the scroll";
	EXPECT_TRUE(near(at({0, 540}), back)) << "cut off below it";
	// Between back and inset halfway lies (136, 135, 126), for red (36 + 236) / 2.
	EXPECT_TRUE(near(at({0, 400}), (back + inset) / 2)) << "half seen through";
	EXPECT_TRUE(near(at({0, 200}), back)) << "faded out";
	const ivec3 grey = at({0, 0});
	EXPECT_LT(grey.r - grey.b, 40) << "grey";
	// The bar reaches from -200 to 200 and is filled from the left, so -100 lies in the full half
	// and 100 in the empty one.
	EXPECT_GT(at({-100, -200}).g, 150) << "the full half";
	EXPECT_TRUE(near(at({100, -200}), back)) << "the empty half";
	EXPECT_TRUE(near(at({0, -400}), yes)) << "a button's face";
	EXPECT_TRUE(near(at({0, -451}), edge)) << "and its edge";
	EXPECT_TRUE(near(at({0, -600}), back)) << "hidden";
	// Touches count in canvas units from the lower left corner: 540 is the middle of the width,
	// and 960 - 400 = 560 the height of the button.
	host.TouchDown(0, {540, 560});
	host.Frame();
	draw();
	EXPECT_TRUE(near(at({0, -449}), yes)) << "pressed, the face covers the edge";
	Button& button = *shown.FindBelow("button")->Get<Button>();
	// No frame runs between this and the next picture, so drawing has to read the state itself.
	// The finger is still down.
	button.usable = false;
	draw();
	const ivec3 off = at({0, -400});
	EXPECT_FALSE(near(off, yes)) << "not to be used";
	button.enabled = false;
	draw();
	EXPECT_EQ(at({0, -400}), off) << "nor while its panel closes";
	Destroy(shown);
	draw();
	EXPECT_FALSE(near(at({0, -400}), yes));
	SDL_FreeSurface(picture);
}

// The texture that holds all words is filled anew when it is full: the old ones are still around the new ones then.
TEST(UiDrawingTest, WordsShowNothingOfThoseBeforeThem)
{
	Options options;
	options.drawing = true;
	options.pixels = {540, 960};
	options.bundleOffset = BUNDLE_OFFSET;
	Host host(options);
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	// Returns the bytes of the saved file. The panel is destroyed before that, so the next call
	// starts with an empty canvas again.
	const auto picture = [&](const string& texts) {
		Object& shown = Copy(*TreeReader::Read("panels/test.xml", "<group>" + texts + "</group>"), &canvas);
		host.Frame();
		const string path = Files::DataFolder() + "words.png";
		EXPECT_TRUE(host.SavePicture(path));
		Destroy(shown);
		std::ifstream file(path, std::ios::binary);
		return string(std::istreambuf_iterator<char>(file), {});
	};
	string lines, large;
	for(int i = 0; i < 16; ++i)
		lines += "<text style='pill' font='" + std::to_string(31 + i * 2) + "' size='900 90' at='0 " +
		    std::to_string(i * 100 - 750) + ".3' text='____________________'/>";
	for(size_t i = 0; i < 9; ++i)
		large += "<text style='pill' font='400' size='9000 900' text='" + string(8 + i, 'p') + "'/>";
	const string before = picture(lines);
	picture(large);
	// Compared with == inside EXPECT_TRUE, so that a failure does not print two binary files.
	EXPECT_TRUE(picture(lines) == before);
}
