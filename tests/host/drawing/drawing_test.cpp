// What is in the scene is in the picture, from the first one on, whichever host draws it.
#include "host/drawing/drawing.h"
#include "host/files/assets.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "tests/host/bundles.h"
#include <SDL_image.h>

using namespace host;

namespace {

// Draws small scenes into pictures of 90 by 160 pixels and judges them by two pixels, the middle
// and a corner. A Stage writes the common bundles, opens a host on them with one model and a
// camera, and each Draw saves a picture and reads it back from its file. Tests write their own
// models before Open, then move, tint or hide objects between pictures. Colours are compared by
// ranges and ratios, so that a shaded red still counts as red.
constexpr const char* Palette = R"(<palette>
	<color name="red" value="#c02010"/><color name="blue" value="#2040c0"/><material name="glass" opacity="0"/>
</palette>)";
constexpr const char* Signs =
    R"(<pictures size="200"><picture name="spot"><dot at="50 50" radius="50"/></picture></pictures>)";

// The bundles stand before the host, so they are made first and go last. The host is optional
// because it can only be built in Open, once the options are known, and because a test may end it
// early with reset.
struct Stage
{
	BundleFolder bundles;
	optional<Host> host;

	Stage()
	{
		bundles.Write("palette.xml", Palette);
		bundles.Write("signs.xml", Signs);
		bundles.Write("red.xml", "<model><ball size='4' at='0 -2 0' color='red'/></model>");
		bundles.Write("blue.xml", "<model><ball size='4' at='0 -2 0' color='blue'/></model>");
	}

	// The model's name serves as bundle and as asset, so "red" means the model in red.xml. What
	// Load gives is only the pattern; Copy puts an object into the scene, which FindObject then
	// finds by the same name.
	void Open(const char* model)
	{
		Options options = bundles.With();
		options.drawing = true;
		// Draw takes its middle at (45, 80), half of these numbers, so both must change together.
		options.pixels = {90, 160};
		host.emplace(options);
		Copy(*Load<Object>(model, model));
		Object& camera = New("camera");
		camera.SetPosition({0, 0, -20});
		camera.Add<Camera>().size = 4;
	}

	// The colour in the middle and in a corner of the saved picture.
	std::pair<vec3, vec3> Draw()
	{
		const string path = bundles.path + "/picture.png";
		EXPECT_TRUE(host->SavePicture(path));
		SDL_Surface* loaded = IMG_Load(path.c_str());
		// In RGBA32 the bytes lie as red, green, blue, alpha on every platform, whatever format
		// the loader chose, so a pixel is four bytes and its first three are the colour.
		SDL_Surface* picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
		const auto at = [picture](int x, int y) {
			// A row may be longer than its pixels, so the step from row to row is the pitch and
			// not the width times 4.
			const auto* pixel = static_cast<const uint8_t*>(picture->pixels) + y * picture->pitch + x * 4;
			return vec3(pixel[0], pixel[1], pixel[2]);
		};
		// The lambda reads the surface's own memory, so both colours are taken before it is freed.
		const std::pair colours{at(45, 80), at(2, 2)};
		SDL_FreeSurface(picture);
		SDL_FreeSurface(loaded);
		return colours;
	}
};

// The ratio allows for light and shade, the lower limit keeps near black out. The palette's red,
// 192 32 16, passes with 192 > 24; a grey never does, as its red is not 1.5 times its blue.
bool IsRed(vec3 colour) { return colour.r > 1.5f * colour.b && colour.r > 60; }
bool IsBlue(vec3 colour) { return colour.b > 1.5f * colour.r && colour.b > 60; }

}

TEST(Drawing, EachHostShowsItsOwnScene)
{
	Stage first, second;
	first.Open("red");
	EXPECT_TRUE(IsRed(first.Draw().first));
	second.Open("blue");
	EXPECT_TRUE(IsBlue(second.Draw().first));
	// The first host is drawn again while the second is still there, so anything they shared by
	// mistake would show blue here. The corner proves that the red is a ball and not the whole
	// picture.
	const auto [middle, corner] = first.Draw();
	EXPECT_TRUE(IsRed(middle));
	EXPECT_FALSE(IsRed(corner));
	second.host.reset();
	EXPECT_TRUE(IsRed(first.Draw().first)) << "the end of another host takes nothing away";
	// FindObject names no host, and by now the first is the only one left. The tint must reach the
	// picture of an object that has been drawn before.
	SetMaterial(*FindObject("red"), "", "tint", {.1f, .2f, .9f, 1});
	SetMaterial(*FindObject("red"), "", "tintStrength", vec4(1));
	EXPECT_TRUE(IsBlue(first.Draw().first));
	FindObject("red")->Hide();
	// With the ball gone the middle must look like the empty corner, within 30 steps of 255.
	EXPECT_LT(glm::distance(first.Draw().first, corner), 30) << "hidden";
}

// Only the half of a form that can be seen is drawn: none may ever show what is inside it.
TEST(Drawing, FormsAreClosedFromEverySide)
{
	for(const char* form : {"box", "cylinder", "ball", "gable", "wedge", "cone"})
	{
		Stage stage;
		// The comparison goes through string, since two plain char pointers would be compared by
		// address. Gable, wedge and cone get a smaller blue ball near their base, where it still
		// fits under the narrowing sides.
		const bool isPointed = form != string("box") && form != string("cylinder") && form != string("ball");
		const char* const inside =
		    isPointed ? "<ball at='0 -1.9 0' size='.8' color='blue'/>" : "<ball at='0 -.9 0' size='1.8' color='blue'/>";
		stage.bundles.Write("nest.xml",
		    string("<model><object name='turned'><") + form + " at='0 -2 0' size='4' color='red'/>" + inside +
		        "</object></model>");
		stage.Open("nest");
		Object& turned = *FindObject("turned");
		for(int turn = 0; turn < 24; ++turn)
		{
			// Three different steps turn the form to a new side each time, so a face that is
			// missing or wound the wrong way lets the blue ball through in some turn.
			turned.SetAngles({turn * 67.f, turn * 41.f, turn * 23.f});
			// The parent's scale works after the turn, so on even turns the turned form is pressed
			// to .6 of its height along an axis that is not its own.
			turned.Parent()->SetScale(turn % 2 ? vec3(1) : vec3(1, .6f, 1)); // slants it
			EXPECT_FALSE(IsBlue(stage.Draw().first)) << form << ", turn " << turn;
		}
	}
}

TEST(Drawing, AnIconIsThereInItsFirstPicture)
{
	Stage stage;
	stage.Open("blue");
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	Image& image = New("icon", &canvas).Add<Image>();
	image.picture = *Load<Picture>("signs", "spot");
	image.object.GetRect()->SetSize({400, 400});
	// This is the first picture of this host, so the icon has no earlier one in which to get
	// ready. The ball behind it is blue, which is why the smallest of the three channels is
	// tested.
	const vec3 middle = stage.Draw().first;
	EXPECT_GT(std::min({middle.r, middle.g, middle.b}), 250) << "a white dot";
}

TEST(Drawing, AnIconIsSharpHoweverLargeItIsShown)
{
	Stage stage;
	stage.bundles.Write("halves.xml", R"(<pictures size="200"><picture name="halves">
		<fill points="0 0 50 0 50 100 0 100" color="#000000"/><fill points="50 0 100 0 100 100 50 100" color="#ffffff"/>
	</picture></pictures>)");
	stage.Open("blue");
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	Image& image = New("icon", &canvas).Add<Image>();
	image.picture = *Load<Picture>("halves", "halves");
	image.object.GetRect()->SetSize({2000, 2000});
	for(const float side : {-1.f, 1.f})
	{
		// Two pixels for 24 units make 12 units a pixel. Moved to the right, the icon shows its
		// black half in the middle, moved to the left its white one; a blurred edge would give a
		// grey between 20 and 235.
		image.object.SetPosition({side * 24, 0, 0}); // the edge is two pixels beside the middle
		const float middle = stage.Draw().first.r;
		EXPECT_TRUE(side > 0 ? middle < 20 : middle > 235) << middle;
	}
}

TEST(Drawing, AnIconKeepsNothingOfOneThatHadItsPlace)
{
	Stage stage;
	stage.bundles.Write("large.xml",
	    R"(<pictures size="480"><picture name="large"><fill points="0 0 100 0 100 100 0 100"/></picture></pictures>)");
	stage.bundles.Write("small.xml",
	    R"(<pictures size="396"><picture name="small"><dot at="50 50" radius="1" color="#000000"/></picture></pictures>)");
	stage.Open("blue");
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	Image& image = New("icon", &canvas).Add<Image>();
	const auto show = [&](const char* name, float height) {
		image.picture = *Load<Picture>(name, name);
		image.object.GetRect()->SetSize(image.picture.Size());
		image.object.SetPosition({0, height, 0});
		return stage.Draw().first;
	};
	Image& other = New("other", &canvas).Add<Image>(); // keeps the texture that they share
	other.picture = *Load<Picture>("signs", "spot");
	other.object.SetPosition({400, 0, 0});
	EXPECT_FALSE(IsBlue(show("large", 0)));
	// Frees the large picture's place while the other icon is still in use, so that the small one
	// can come to lie where white pixels were.
	Release("large");
	// The small icon is 396 high, so its upper edge lies 198 above its centre: at -210 it is 12
	// below the middle, at -189 it is 9 above. Its dot stays far below. Only the blue ball may
	// show through, and a white remnant at the edge would lift the red.
	for(float height = -210; height < -186; height += 3) // its upper edge crosses the middle
		EXPECT_LT(show("small", height).r, 30) << height;
}

TEST(Drawing, ABankGoesOnWithTheGroundOfItsEdge)
{
	Stage stage;
	stage.bundles.Write("bank.xml",
	    "<model><object name='ground'><Ground/><box at='0 -6 10' size='40 6 20' color='red'/></object></model>");
	stage.Open("bank");
	Object& camera = FindFirst<Camera>()->object;
	camera.SetAngles({35, 0, 0});
	// Looking down at 35 degrees, the middle line of sight has sunk to about y -1.07 when it
	// reaches z 0, where the box begins. It so meets the front side just under the upper edge,
	// while the corner shows the ground on top.
	camera.SetPosition({0, 21.9f, -32.8f}); // looks at the bank
	const auto [bank, ground] = stage.Draw();
	EXPECT_TRUE(IsRed(ground));
	EXPECT_GT(bank.r, .7f * ground.r);
}

TEST(Drawing, TheHigherPatchLiesOnTheLower)
{
	Stage stage;
	stage.bundles.Write("field.xml", R"(<model>
		<box at="0 -1 0" size="12 1 12" color="red"/>
		<object name="stone"><ball at="4 0 4" color="red"/></object>
		<object name="path"><patch at="0 .01 0" size="9" color="red"/></object>
		<object name="bed"><patch at="0 .03 0" size="9" color="blue"/></object>
	</model>)");
	stage.Open("field");
	// From 20 up and 20 back, a look down at 45 degrees meets the origin, where both patches lie,
	// only .02 apart in height. The stone stands off to the side.
	FindObject("camera")->SetPosition({0, 20, -20});
	FindObject("camera")->SetAngles({45, 0, 0});
	EXPECT_TRUE(IsBlue(stage.Draw().first));
	// Taking an object out of the scene must not change which patch wins, so the same picture is
	// asked for again.
	FindObject("stone")->Hide();
	EXPECT_TRUE(IsBlue(stage.Draw().first)) << "something else has gone";
}
