// Shows authors what they have written: draws a model, clip, picture set, panel or scene to a PNG.
#include "engine/texts/language_manager.h"
#include "host/basics/log.h"
#include "host/drawing/drawing.h"
#include "host/drawing/gl.h"
#include "host/drawing/live_shapes.h"
#include "host/files/assets.h"
#include "host/host.h"
#include "host/objects/clips.h"
#include "host/objects/scene.h"
#include "host/objects/tree_file.h"
#include "host/steps.h"
#include "host/ui/picture_data.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"
#include <SDL_image.h>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <glm/gtc/matrix_transform.hpp>
#include <map>

using namespace host;

namespace {

// Turns one command line into one PNG: the words are parsed, a host is made at the picture's size,
// one of the Show functions fills the host's world with objects, time runs on, and the last word
// names the file to save. The Show functions hand on their work through that world and return only
// whether it succeeded. Order therefore counts: what a camera has to fit must be there before
// AddFittingCamera runs. Pictures and albums share Sheet, which lays out its cells first and then
// resizes the host to suit. This text is also the list of options that Parse accepts.
constexpr const char* Usage = R"(Draws what the files below assets/ look like to a PNG:
  view model NAME OUT.png            a model, seen from its front
  view clip MODEL CLIP OUT.png       eight moments of a clip
  view scene NAME OUT.png            a scene, or a model as the ground of one
  view pictures SET OUT.png          all pictures of a set with their names, or of all sets: all
  view panel NAME OUT.png            a panel
  view album FOLDER OUT.png          all PNGs of a folder on one sheet, each with its name
Further words:
  --size 1080x1920    --night 0..1    --tint COLOUR    --turn DEGREES    --zoom FACTOR    --at "X Z" moves the camera
  --haze 9            where a scene's haze begins      --over camp       a scene behind a panel
  --language de       of a panel's texts               --after SECONDS   lets time pass first
  --frames 20         measures how long it takes to draw

What models and scenes are made of. Lengths are in world units, a person is about .85 high; y is up, the front looks to
z. In a scene the camera sees the sides x and -z, so a model with turn="0 90 0" looks as it does here.
  box cylinder cone gable ball wedge   at="x y z" turn="pitch yaw roll" size="x y z" color="red": stands on `at`
  patch at= size="width length" soft=".3" color="path"     a soft spot on the ground
  lamp at= strength="1.6" reach="5" color=                 shines at night; even="3" beam="12" make the great lamp
  object name= at= turn= scale= shown= tag=                a part that clips and the game find by its name
  use model="hut" at= turn= scale= tint="red"              another model; its color="tint" is this colour
  repeat count= step="x y z" spin="pitch yaw roll"         copies in a row or a ring
  scatter count= ring="from to" seed=                      copies all around
  Particles, Clips file= play=                             components of the object around them

What panels are made of. Lengths are in units of a screen 1080 wide and 1920 high; styles are in assets/ui/styles.xml.
  box image text button switch list scroll longlist entry stick group      style= icon="set name" words="page line"
  anchor="top right" at="-20 -20" size="900 620"     at a point of what is around it; without size as large as needed
  stretch="left top right bottom" wide="40" tall="40"     over what is around it, or along one side
  list direction="row" spacing="x y" padding="left top right bottom" align="centre"; wide="0" in a row shares the rest
  use panel="rewardCell"                             another panel file
  SomePanel closeBtn="path"                          a component of the element around it, and what its fields refer to

Colours of models are the names in assets/palette.xml. Icons: src/host/ui/pictures.cpp, signs.h; clips: src/host/objects/clip_file.h.
)";

struct Arguments
{
	// In the order given: the kind, a name, for a clip also the clip's name, and the output last.
	// Parse lets no fewer than three through, so the first two are read without a check.
	vector<string> words;
	// Keyed without the dashes: --size 800x600 is kept as size and 800x600. Given twice, the later
	// one counts.
	std::map<string, string> options;

	// Text that does not begin with a number gives 0; the fallback is for an option left out
	// altogether.
	float Number(const string& name, float fallback) const
	{
		const auto found = options.find(name);
		return found == options.end() ? fallback : std::strtof(found->second.c_str(), nullptr);
	}
};

// An option is known if it stands in Usage with a space on either side, so a new one has to be
// written there that way. An unknown one ends the program with 2. The word after an option is its
// value, even if it begins with dashes. Nothing is returned if the last option lacks its value or
// there are fewer than three words.
optional<Arguments> Parse(int count, char** words)
{
	Arguments arguments;
	for(int i = 1; i < count; ++i)
	{
		const string word = words[i];
		if(!word.starts_with("--"))
			arguments.words.push_back(word);
		else if(string_view(Usage).find(" " + word + " ") == string_view::npos)
		{
			std::fprintf(stderr, "view knows no %s; without words it tells what it knows\n", word.c_str());
			std::exit(2);
		}
		else if(++i < count)
			arguments.options[word.substr(2)] = words[i];
		else
			return {};
	}
	if(arguments.words.size() < 3) return {};
	return arguments;
}

// The game's own components are read, so that slips are told, but they do not run: there is no game around them.
Object& CopyWithoutGame(Object& original, Object* parent = nullptr)
{
	// Gathered first and removed after the visit, as removing would change the lists that are
	// being walked.
	vector<Component*> others;
	original.Visit([&others](const Object& object) {
		// Names are mangled as in the Itanium C++ ABI: host::Clips is N4host5ClipsE, so the prefix
		// picks out the classes inside namespace host.
		for(const auto& owned : object.Components())
			if(Component& part = *owned; !string_view(typeid(part).name()).starts_with("N4host"))
				others.push_back(&part);
	});
	// They are taken from the original itself, before it is copied, so the new object never has
	// them.
	for(Component* component : others) component->object.Remove(*component);
	return Copy(original, parent);
}

// Puts a copy into the world; null if the model cannot be read.
Object* Place(const string& name, const Arguments& arguments)
{
	const auto tint = arguments.options.find("tint");
	Asset<Object> model;
	// A tint goes in through a small wrapping model that uses the real one, as an author would
	// write it. The reader asks the function below for the text of each model used; no text means
	// there is no such model.
	if(tint == arguments.options.end())
		model = Load<Object>(name, name);
	else
		model = TreeReader::Read("viewer", "<model><use model='" + name + "' tint='" + tint->second + "'/></model>",
		    [](const string& used) -> optional<string> {
			    const auto text = Load<string>(used, used);
			    return text ? optional(*text) : std::nullopt;
		    });
	return model ? &CopyWithoutGame(*model) : nullptr;
}

// Stands 57 units back from the point it looks at. The angles come first, because Forward depends
// on them.
Camera& AddCamera(vec3 looksAt, vec3 angles, float size)
{
	Object& object = New("camera");
	object.SetAngles(angles);
	object.SetPosition(looksAt - object.Forward() * 57.f);
	Camera& camera = object.Add<Camera>();
	camera.size = size;
	return camera;
}

constexpr vec3 FromFront{35, 215, 0};

// A camera that shows everything there is, and some ground below it.
void AddFittingCamera(const Arguments& arguments)
{
	// Listed before the ground is added, which would otherwise be measured too and make the model
	// tiny.
	DrawList shapes;
	for(const Object* root : Roots()) LiveShapes::ListTree(*root, shapes);
	// Placed at the origin for now: only its direction matters for measuring, the position and
	// size follow from the result.
	Camera& camera = AddCamera(vec3(0), FromFront, 1);
	const mat4 space = glm::inverse(camera.object.World());
	const Extent seen = shapes.ExtentIn(space);
	const vec3 middle = (seen.low + seen.high) * .5f, half = (seen.high - seen.low) * .5f;
	// Moves within the camera's own plane; a z of 0 keeps its distance.
	camera.object.SetPosition(vec3(camera.object.World() * vec4(middle.x, middle.y, 0, 1)));
	// The size is half the height in view, so a wide model needs its half width divided by the
	// aspect. Half extents of 3 by 2 at an aspect of 2 give max(2, 1.5) = 2, with the margin 2.3,
	// and 1.15 at zoom 2.
	camera.size = 1.15f * std::max(half.y, half.x / camera.Aspect()) / arguments.Number("zoom", 1);
	New("sun").SetForward({-.9f, -1.15f, -.5f});
	FindObject("sun")->Add<Light>();
	Shape ground;
	ground.place = glm::scale(glm::translate(mat4(1), {0, -1, 0}), {400, 1, 400});
	ground.colour = {.46f, .40f, .29f, 0};
	New("ground").Add<Shapes>().list.push_back(ground);
}

bool ShowModel(const Arguments& arguments)
{
	Object* model = Place(arguments.words[1], arguments);
	if(!model) return false;
	model->SetAngles({0, arguments.Number("turn", 0), 0});
	AddFittingCamera(arguments);
	return true;
}

// Copies at eight moments of the clip, side by side.
bool ShowClip(const Arguments& arguments)
{
	const string& name = arguments.words[1];
	const string& clip = arguments.words[2];
	constexpr int count = 8;
	for(int i = 0; i < count; ++i)
	{
		Object* model = Place(name, arguments);
		if(!model) return false;
		Clips* clips = model->Find<Clips>();
		if(!clips)
		{
			clips = &model->Add<Clips>();
			clips->file = name;
		}
		if(!clips->Has(clip))
		{
			Log(Level::Error, clips->file + ".clips.xml has no clip " + clip);
			return false;
		}
		// Measured before the copy is moved or turned, to space the row by the model's own size.
		DrawList shapes;
		LiveShapes::ListTree(*model, shapes);
		const Extent extent = shapes.ExtentIn(mat4(1));
		// The row runs across the picture: -.82 and .57 are the cosine and the negated sine of the
		// 215 degrees in FromFront, and have to change with it. Neighbours are .6 of the model's
		// diagonal apart.
		model->SetPosition(vec3(-.82f, 0, .57f) * (glm::length(extent.high - extent.low) * .6f * i));
		model->SetAngles({0, arguments.Number("turn", 0), 0});
		clips->Play(clip, Loop::Always);
		// For a clip of 4 seconds, copy 2 gets speed 4 * 2 / 8 = 1 and shows second 1. Copy 0
		// stands still at the start, and the last stops at 7/8.
		clips->speed = clips->Length(clip) * i / count; // after a second each has reached its moment
	}
	// Must come before the camera is fitted, so that the poses are measured as they will be drawn.
	Host::Current().RunFor(1);
	AddFittingCamera(arguments);
	return true;
}

// Through the scene's own camera, which may be moved and zoomed.
bool ShowScene(const string& name, const Arguments& arguments)
{
	if(!Place(name, arguments)) return false;
	Camera* camera = MainCamera();
	if(!camera)
	{
		// For a model shown as the ground of a scene, which brings no camera.
		camera = &AddCamera(vec3(0), {42, -45, 0}, 9.2f);
		WorldHaze().begin = 9;
		WorldHaze().full = 17;
	}
	vec2 at(0);
	if(const auto given = arguments.options.find("at"); given != arguments.options.end())
		std::sscanf(given->second.c_str(), "%f %f", &at.x, &at.y);
	// Along the axes of the world, whichever way the camera looks. A number missing from the
	// option leaves its axis at 0.
	camera->object.SetWorldPosition(camera->object.WorldPosition() + vec3(at.x, 0, at.y));
	camera->size /= arguments.Number("zoom", 1);
	return true;
}

// Pictures in rows, each with its name. It is as high as it has to be.
class Sheet
{
public:
	explicit Sheet(float width) : width(width) {}

	// Fills rows from left to right. A picture of 100 by 80 takes a cell of 134 by 131, so on a
	// sheet 300 wide the third one would reach 402 and begins a new row.
	void Add(const string& name, const Picture& picture, vec2 size)
	{
		const vec2 cell = size + vec2(2, 3) * letters;
		// Without the first test, a picture wider than the sheet would leave an empty row above
		// it.
		if(at.x > 0 && at.x + cell.x > width) EndRow();
		// The middle of the picture, half a letter below the top of its cell; the rest of the cell
		// is for the name.
		all.push_back({name, picture, size, at + vec2(cell.x, size.y + letters) / 2.f});
		at.x += cell.x;
		row = std::max(row, cell.y);
	}
	// Calling it again right away changes nothing, as the row's height is 0 by then. AddSet and
	// Show rely on that.
	void EndRow()
	{
		at = {0, at.y + row};
		row = 0;
	}
	bool Show()
	{
		// Adds the last row's height to at.y, which is the height of the whole sheet from here on.
		EndRow();
		if(all.empty()) return false;
		// Before anything is placed, because Place reckons with the size of the screen.
		Host::Current().Resize({width, at.y});
		New("back").Add<Camera>().background = {.50f, .56f, .52f, 1};
		Object& canvas = New("canvas");
		canvas.Add<Canvas>();
		// The last argument converts lengths on the sheet to screen units: a screen 1080 wide and
		// a sheet of 4200 give about .26.
		for(const One& one : all) Place(canvas, one, ScreenSize().x / width);
		return true;
	}

private:
	struct One
	{
		string name;
		Picture picture;
		vec2 size, place; // of its middle, from the upper left corner
	};

	static void Place(Object& canvas, const One& one, float unit)
	{
		const auto add = [&](const string& name, vec2 size, float down) -> Object& {
			Object& element = New(name, &canvas);
			element.GetRect()->SetSize(size * unit);
			// Elements are placed from the middle of the canvas with y up, while the sheet counts
			// down from its upper left corner; hence this corner and the minus below.
			const vec2 corner = ScreenSize() * vec2(-.5f, .5f);
			element.SetPosition(vec3(corner + vec2(one.place.x, -one.place.y - down) * unit, 0));
			return element;
		};
		one.picture.Get()->size = one.size * unit; // icons are drawn as large as they show
		add(one.name, one.size, 0).Add<Image>().picture = one.picture;
		// One letter narrower than the cell, which keeps neighbouring names apart.
		Text& text = add("label", {one.size.x + letters, letters * 1.5f}, one.size.y / 2 + letters).Add<Text>();
		text.Set(one.name);
		text.SetFontSize(letters * unit);
		text.SetMinSize(letters / 2 * unit);
	}

	// The height of the names, and the measure for all gaps around the pictures.
	static constexpr float letters = 17;
	float width, row = 0;
	// The upper left corner of the next cell; `row` is the height of the tallest cell in the
	// current row.
	vec2 at{0};
	vector<One> all;
};

void AddSet(Sheet& sheet, const string& set, vec2 most)
{
	for(const auto& [name, picture] : LoadAll<Picture>(set))
	{
		// How far each side may be scaled to fit; the 1 guards against dividing by zero. With a
		// limit of 110, a picture of 220 by 55 has shares .5 and 2 and shows at 110 by 27.5. It is
		// never enlarged.
		const vec2 size = picture->Size(), share = most / glm::max(size, 1.f);
		sheet.Add(name, *picture, size * std::min({1.f, share.x, share.y}));
	}
	sheet.EndRow();
}

// One set, or all of them: the large ones shrink then.
bool ShowPictures(const Arguments& arguments)
{
	constexpr float wide = 4200, large = 110;
	const string& set = arguments.words[1];
	Sheet sheet(set == "all" ? wide : float(ScreenPixels().x));
	// A limit this large leaves the pictures at their own size.
	if(set != "all") return AddSet(sheet, set, vec2(1e6f)), sheet.Show();
	vector<string> sets;
	for(const auto& file : std::filesystem::directory_iterator("assets/pictures")) sets.push_back(file.path().stem());
	// Directories are listed in no particular order; sorting gives the same sheet each time.
	std::ranges::sort(sets);
	for(const string& one : sets) AddSet(sheet, one, vec2(large));
	return sheet.Show();
}

// A picture from a file, which may show much smaller than it is.
struct Photo : Picture::Data
{
	Texture texture;

	explicit Photo(const std::filesystem::path& file)
	{
		SDL_Surface* const read = IMG_Load(file.c_str());
		SDL_Surface* const rgba = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
		if(rgba && UseContext())
		{
			texture = NewTexture({rgba->w, rgba->h}, rgba->pixels);
			// This and the next call act on the texture that is bound, so they count on NewTexture
			// leaving its own bound.
			glGenerateMipmap(GL_TEXTURE_2D);
			glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
			size = {rgba->w, rgba->h};
			region = {0, 1, 1, 0}; // files begin with the upper row
		}
		SDL_FreeSurface(rgba);
		SDL_FreeSurface(read);
	}
	GLuint TextureName() override { return texture.Name(); }
};

// The sheet is about as high as wide.
bool ShowAlbum(const string& folder)
{
	constexpr float photoWidth = 330;
	vector<std::filesystem::path> files;
	for(const auto& file : std::filesystem::directory_iterator(folder))
		if(file.path().extension() == ".png") files.push_back(file.path());
	std::ranges::sort(files);
	// Made only with the first photo, whose shape decides the width. A folder without PNGs leaves
	// it empty, and the result is false.
	optional<Sheet> sheet;
	for(const auto& file : files)
	{
		const Picture photo(std::make_shared<Photo>(file));
		const vec2 size = photo.Size() * (photoWidth / photo.Size().x);
		// The root of the area of all photos, as if all were shaped like the first, and a tenth
		// for the gaps. Ten photos of 330 by 600 give about 1548, which holds four cells of 364 in
		// a row.
		if(!sheet) sheet.emplace(std::sqrt(float(files.size()) * size.x * size.y) * 1.1f);
		sheet->Add(file.stem(), photo, size);
	}
	return sheet && sheet->Show();
}

// The game's texts, by the codes of their files: en, de, cn, tc, jp, kr ...
void LoadWords(const Arguments& arguments)
{
	const auto given = arguments.options.find("language");
	const string code = given == arguments.options.end() ? "en" : given->second;
	const Asset<string> text = Load<string>(code, code);
	if(text) TessaryEngine::LanguageManager::InitLanguagText(*text);
	SetWordsSource([](string_view name) { return TessaryEngine::Words(name); });
	SetTextRegion(code);
}

bool ShowPanel(const Arguments& arguments)
{
	// Comes first, so that the source of words is set before any text of the panel is made.
	LoadWords(arguments);
	const Asset<Object> panel = Load<Object>(arguments.words[1], arguments.words[1]);
	if(!panel) return false;
	if(const auto scene = arguments.options.find("over"); scene != arguments.options.end())
		if(!ShowScene(scene->second, arguments)) return false;
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	CopyWithoutGame(*panel, &canvas).Show();
	return true;
}

// A clip without exactly four words falls through to the usage text, like an unknown kind.
bool Show(const Arguments& arguments)
{
	const string& kind = arguments.words[0];
	if(kind == "model") return ShowModel(arguments);
	if(kind == "clip" && arguments.words.size() == 4) return ShowClip(arguments);
	if(kind == "scene") return ShowScene(arguments.words[1], arguments);
	if(kind == "pictures") return ShowPictures(arguments);
	if(kind == "panel") return ShowPanel(arguments);
	if(kind == "album") return ShowAlbum(arguments.words[1]);
	std::fputs(Usage, stderr);
	return false;
}

// `frames` must be above 0, since the times are divided by it.
void Measure(int frames)
{
	// One frame ahead of the clock, so that what is set up at the first drawing is not counted.
	// glFinish waits for the graphics card here and after the last frame; otherwise only the
	// handing over of commands would be timed.
	Draw();
	glFinish();
	const auto start = std::chrono::steady_clock::now();
	const std::clock_t work = std::clock();
	for(int i = 0; i < frames; ++i) Draw();
	glFinish();
	const std::chrono::duration<double, std::milli> spent = std::chrono::steady_clock::now() - start;
	std::printf("%.1f ms a frame, %.1f ms of one core, on %s\n", spent.count() / frames,
	    double(std::clock() - work) * 1000 / CLOCKS_PER_SEC / frames,
	    reinterpret_cast<const char*>(glGetString(GL_RENDERER)));
}

ivec2 SizeOf(const Arguments& arguments)
{
	const bool tall = arguments.words[0] != "model" && arguments.words[0] != "clip";
	ivec2 size = tall ? ivec2(1080, 1920) : arguments.words[0] == "clip" ? ivec2(1600, 400) : ivec2(800);
	// What cannot be read keeps its default: 500 alone changes the width only.
	if(const auto given = arguments.options.find("size"); given != arguments.options.end())
		std::sscanf(given->second.c_str(), "%dx%d", &size.x, &size.y);
	return glm::clamp(size, 16, 8192);
}

}

int main(int count, char** words)
{
	const auto arguments = Parse(count, words);
	if(!arguments) return std::fputs(Usage, stderr), 2;
	Options options;
	options.drawing = true;
	options.bundleOffset = BUNDLE_OFFSET;
	options.pixels = SizeOf(*arguments);
	Host host(options);
	// Counts whatever is logged above a note, also while drawing and saving. The picture is still
	// written then, but the program returns 1, so a script notices slips in the files.
	int faults = 0;
	const auto listening = Logged().Listen([&faults](Level level, const string&) { faults += level != Level::Note; });
	SetDaylight(arguments->Number("night", 0));
	if(!Show(*arguments)) return 1;
	host.RunFor(arguments->Number("after", 0));
	if(const int frames = int(arguments->Number("frames", 0)); frames > 0) Measure(frames);
	return host.SavePicture(arguments->words.back()) && !faults ? 0 : 1;
}
