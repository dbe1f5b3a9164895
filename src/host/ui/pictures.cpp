// Picture sets. A set names its pictures; each is a model seen from its front, strokes, or both, drawn in their order:
//   <pictures size="128">
//     <picture name="icon_1" model="meal" turn="0 20 0" zoom="1.1" at="0 .1" tint="red"/>
//     <picture name="close"><line points="30 30 70 70"/><line points="30 70 70 30"/></picture>
//     <picture name="coin"><dot at="50 50" radius="48"/><thing model="gem" zoom=".6"/></picture>
//     <picture name="hut" model="hut" part="house" show="snow" hide="smoke sign"/>  other parts than the model shows
//     <picture name="coinLost" like="icon coin" faded="true"/>                     in grey
//     <picture name="coinHour" like="icon coin"><sign name="clock"/></picture>     a picture of any set, and more on it
//     <each id="7 20-33"><picture name="b_{id}" like="icon icon_{id}"/></each>     a picture for each id
//     <each id="1-3" with="gem hut cat"><picture name="{id}" model="{with}"/></each>   and with a word for each
//     <each of="icon">...</each>                                                   {id} is each name of another set
//   </pictures>
// A picture is drawn into an atlas when it is first shown, as soon as its strokes are painted, and again when it is
// shown much larger than its set says.
#include "host/basics/log.h"
#include "host/drawing/live_shapes.h"
#include "host/drawing/models.h"
#include "host/drawing/world_drawing.h"
#include "host/files/background.h"
#include "host/host.h"
#include "host/objects/tree_file.h"
#include "host/steps.h"
#include "host/ui/atlas.h"
#include "host/ui/picture_data.h"
#include "host/ui/signs.h"
#include <atomic>
#include <deque>
#include <glm/gtc/matrix_transform.hpp>
#include <iterator>
#include <sstream>

namespace host {

namespace {

class SetPicture;

using std::chrono::steady_clock;

// Strokes are painted beside the frames: a large picture takes longer than a frame does.
struct Painting
{
	SignPainter painter;
	std::atomic<bool> done = false;
};

// A part of a picture: a thing of some set, or what was painted.
struct Layer
{
	std::shared_ptr<SetPicture> owner;
	pugi::xml_node thing;
	std::shared_ptr<Painting> painting;
};

// A picture that is shown, but not drawn yet.
struct Wanted
{
	std::weak_ptr<SetPicture> picture;
	int pixels = 0; // 0: not begun
	vector<Layer> layers; // from below

	void Begin();
	bool IsPainted(steady_clock::time_point latest) const; // waits for it until then
};

struct Pictures
{
	Atlas atlas;
	DrawList list;
	Target target, model;
	array<Target, Atlas::Smaller + 1> copies; // the whole cell in each size
	Texture strokes;
	GLuint overlay = 0, outlined = 0, faded = 0, placed = 0, nothing = 0;
	std::deque<Wanted> wanted;
};

// What {id} and {with} stand for in a picture.
struct Words
{
	string id, with;
};

// One picture of a set, and how to draw it.
class SetPicture : public Picture::Data, public std::enable_shared_from_this<SetPicture>
{
public:
	SetPicture(std::shared_ptr<XmlFile> file, const pugi::xml_node& node, Words words, vec2 setSize)
	    : file(std::move(file)),
	      node(node),
	      words(std::move(words))
	{
		name = Value(node, "name");
		const auto own = NumbersIn(node.attribute("size").value());
		size = own.empty() ? setSize : vec2(own.front(), own.back());
	}

	void ShownAs(float pixels) override
	{
		constexpr float enough = 1.25f; // nobody sees less, and panels swing a little as they open
		if(pixels > float(Pixels()) * enough) largest = pixels;
	}

	GLuint TextureName() override
	{
		if(!asked && drawn < Pixels()) Module<Pictures>().wanted.push_back({weak_from_this(), 0, {}});
		asked |= drawn < Pixels();
		return cell ? cell.TextureName() : 0;
	}

	int Pixels() const; // of its width and height on this screen
	void AddLayers(vector<Layer>& layers, int pixels);
	void Draw(Pictures& pictures, const Wanted& begun);

private:
	string Value(const pugi::xml_node& from, const char* attribute) const;
	void FillCell(Pictures& pictures, int pixels);
	void AddLike(vector<Layer>& layers, int pixels, const string& other);
	void AddStrokes(vector<Layer>& layers, int pixels, const pugi::xml_node& first, const pugi::xml_node& end);
	void DrawModel(Pictures& pictures, const pugi::xml_node& thing);

	std::shared_ptr<XmlFile> file;
	pugi::xml_node node;
	Words words;
	Atlas::Cell cell;
	float largest = 0; // pixels as which it was shown, where its size is too small for them
	int drawn = 0; // pixels of its width and height
	bool asked = false; // and not drawn yet
};

int SetPicture::Pixels() const
{
	const float scale = float(ScreenPixels().x) / std::max(ScreenSize().x, 1.f);
	return glm::clamp(int(std::ceil(std::max({size.x * scale, size.y * scale, largest}))), 16, 1000);
}

constexpr const char* OverlayVertex = R"(
out vec2 at;
void main()
{
	at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.;
	gl_Position = vec4(at * 2. - 1., 0, 1);
}
)";
constexpr const char* OverlayFragment = R"(
in vec2 at;
uniform sampler2D picture;
out vec4 result;
void main() { result = texture(picture, at); }
)";

// Models get a dark rim, wider below, so that they are read on light cards and on dark bars.
constexpr const char* OutlinedFragment = R"(
in vec2 at;
uniform sampler2D picture;
uniform float width;
out vec4 result;
void main()
{
	vec4 own = texture(picture, at);
	float near = 0.;
	for(int i = 0; i < 16; ++i)
	{
		float turn = float(i) * .3927;
		near = max(near, texture(picture, at + (vec2(cos(turn), sin(turn)) + vec2(0, .45)) * width).a);
	}
	result = own + vec4(.17, .12, .09, 1) * (near * .92 * (1. - own.a));
}
)";

constexpr const char* FadedFragment = R"(
in vec2 at;
uniform sampler2D picture;
out vec4 result;
void main()
{
	vec4 own = texture(picture, at);
	result = vec4(vec3(dot(own.rgb, vec3(.3, .55, .15))) * vec3(.68, .66, .64) + own.a * .1, own.a);
}
)";

// A cell of the atlas with the picture in its middle; each point is the mean of all that it covers.
constexpr const char* PlacedFragment = R"(
in vec2 at;
uniform sampler2D picture;
uniform vec3 place; // the cell's size, its margin and a point, in parts of the picture
out vec4 result;
vec4 At(vec2 own) { return own == clamp(own, 0., 1.) ? texture(picture, own) : vec4(0); }
void main()
{
	vec2 own = at * place.x - place.y, step = place.zz;
	result = (At(own - step) + At(own + step) + At(own + step * vec2(1, -1)) + At(own + step * vec2(-1, 1))) * .25;
}
)";

void Clear(const Target& target)
{
	glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
	glClearColor(0, 0, 0, 0);
	glClear(GL_COLOR_BUFFER_BIT);
}

// Lays a texture over what the target shows already.
void LayOver(const Pictures& pictures, const Target& target, GLuint program, GLuint texture)
{
	glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
	glViewport(0, 0, target.size.x, target.size.y);
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	glEnable(GL_BLEND);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glUseProgram(program);
	glBindTexture(GL_TEXTURE_2D, texture);
	glBindVertexArray(pictures.nothing);
	glDrawArrays(GL_TRIANGLES, 0, 3);
	CountDraw(1);
	glDisable(GL_BLEND);
}

vector<string> WordsIn(const string& text)
{
	std::istringstream stream(text);
	return {std::istream_iterator<string>(stream), {}};
}

// Shows or hides the named parts of a model, and returns those that were not so before.
vector<Object*> SetShown(const Object& tree, const string& names, bool shown)
{
	vector<Object*> changed;
	for(const string& name : WordsIn(names))
		if(Object* part = tree.FindBelow(name); part && part->IsShown() != shown)
		{
			part->Show(shown);
			changed.push_back(part);
		}
	return changed;
}

string SetPicture::Value(const pugi::xml_node& from, const char* attribute) const
{
	string value = from.attribute(attribute).value();
	if(const size_t place = value.find("{id}"); place != string::npos) value.replace(place, 4, words.id);
	if(const size_t place = value.find("{with}"); place != string::npos) value.replace(place, 6, words.with);
	return value;
}

void SetPicture::Draw(Pictures& pictures, const Wanted& begun)
{
	const int pixels = drawn = begun.pixels;
	asked = false;
	pictures.target.Make(ivec2(pixels), 1);
	pictures.model.Make(ivec2(pixels), 1);
	if(!pictures.overlay)
	{
		pictures.overlay = MakeProgram("strokes", OverlayVertex, OverlayFragment);
		pictures.outlined = MakeProgram("outlined", OverlayVertex, OutlinedFragment);
		pictures.faded = MakeProgram("faded", OverlayVertex, FadedFragment);
		pictures.placed = MakeProgram("placed", OverlayVertex, PlacedFragment);
		glGenVertexArrays(1, &pictures.nothing);
	}
	Clear(pictures.target);
	for(const Layer& layer : begun.layers)
		if(layer.painting)
		{
			pictures.strokes = NewTexture(ivec2(pixels), layer.painting->painter.Pixels().data());
			LayOver(pictures, pictures.target, pictures.overlay, pictures.strokes.Name());
		}
		else
			layer.owner->DrawModel(pictures, layer.thing);
	if(node.attribute("faded").as_bool())
	{
		std::swap(pictures.target, pictures.model);
		Clear(pictures.target);
		LayOver(pictures, pictures.target, pictures.faded, pictures.model.colour);
	}

	cell = pictures.atlas.Take(pixels);
	region = cell.Region(pixels);
	FillCell(pictures, pixels);
}

// In the atlas and in its smaller copies. The margin may still show a picture that was here before.
void SetPicture::FillCell(Pictures& pictures, int pixels)
{
	const ivec2 corner = cell.Corner() - Atlas::Margin;
	for(int level = 0; level <= Atlas::Smaller; ++level)
	{
		const int size = cell.Size() >> level;
		Target& copy = pictures.copies[level];
		copy.Make(ivec2(size), 1);
		Clear(copy);
		glUseProgram(pictures.placed);
		glUniform3f(glGetUniformLocation(pictures.placed, "place"), float(cell.Size()) / pixels,
		    float(Atlas::Margin) / pixels, level < 2 ? 0 : 1.f / pixels);
		LayOver(pictures, copy, pictures.placed, pictures.target.colour);
		glBindTexture(GL_TEXTURE_2D, cell.TextureName());
		glCopyTexSubImage2D(GL_TEXTURE_2D, level, corner.x >> level, corner.y >> level, 0, 0, size, size);
	}
}

void SetPicture::AddLayers(vector<Layer>& layers, int pixels)
{
	const auto addThing = [&](const pugi::xml_node& thing) { layers.push_back({shared_from_this(), thing, {}}); };
	if(const string other = Value(node, "like"); !other.empty()) AddLike(layers, pixels, other);
	if(node.attribute("model")) addThing(node);
	for(pugi::xml_node next = node.first_child(); next;)
	{
		const pugi::xml_node first = next;
		if(first.name() == string_view("thing"))
		{
			file->Check(first, {"model", "part", "show", "hide", "turn", "zoom", "at", "tint"});
			addThing(first);
			next = first.next_sibling();
			continue;
		}
		next = first.next_sibling("thing");
		AddStrokes(layers, pixels, first, next);
	}
}

void SetPicture::AddLike(vector<Layer>& layers, int pixels, const string& other)
{
	const size_t space = other.find(' ');
	const auto found = space == string::npos ? nullptr : Load<Picture>(other.substr(0, space), other.substr(space + 1));
	if(const auto picture = found ? dynamic_cast<SetPicture*>(found->Get()) : nullptr; picture && picture != this)
		picture->AddLayers(layers, pixels);
	else
		file->Fault(node, name + ": no picture " + other);
}

void SetPicture::AddStrokes(vector<Layer>& layers, int pixels, const pugi::xml_node& first, const pugi::xml_node& end)
{
	const string tint = Value(node, "tint");
	const auto painting =
	    std::make_shared<Painting>(SignPainter(ReadSign(*file, first, end, tint.empty() ? "white" : tint), pixels));
	layers.push_back({{}, {}, painting});
	Background::RunInPieces([painting] {
		const bool more = painting->painter.PaintNext();
		painting->done = !more;
		return more;
	});
}

void Wanted::Begin()
{
	const auto shown = picture.lock();
	if(pixels || !shown) return;
	pixels = shown->Pixels();
	shown->AddLayers(layers, pixels);
}

bool Wanted::IsPainted(steady_clock::time_point latest) const
{
	const auto isDone = [this] {
		return std::ranges::all_of(layers, [](const Layer& layer) { return !layer.painting || layer.painting->done; });
	};
	return Background::Await(isDone, latest);
}

// The model fills its picture, seen half from above; `zoom` and `at` (in parts of the picture) change that.
void SetPicture::DrawModel(Pictures& pictures, const pugi::xml_node& thing)
{
	const string model = Value(thing, "model");
	const Asset<Object> tree = LoadModel(model, Value(thing, "tint"));
	if(!tree) return file->Fault(node, name + ": no model " + model);
	const Object* part = tree.get();
	if(const char* wanted = thing.attribute("part").value(); *wanted)
		if(!(part = tree->FindBelow(wanted))) return file->Fault(node, name + ": " + model + " has no " + wanted);
	vector<Object*> changed = SetShown(*tree, Value(thing, "show"), true);
	for(Object* one : SetShown(*tree, Value(thing, "hide"), false)) changed.push_back(one);
	const vec3 before = tree->Angles();
	tree->SetAngles(ParseVec3(thing.attribute("turn").value()).value_or(vec3(0)));
	pictures.list.Clear();
	LiveShapes::ListTree(*part, pictures.list);
	pictures.list.patches.clear(); // there is no ground below a picture
	for(Object* one : changed) one->Show(!one->IsShown());
	tree->SetAngles(before); // others use the model too

	WorldView view = IconView();
	const mat4 space = glm::lookAtLH(vec3(0), view.looksTo, vec3(0, 1, 0));
	const Extent extent = pictures.list.ExtentIn(space);
	const vec3 middle = (extent.low + extent.high) * .5f, sides = (extent.high - extent.low) * .5f;
	const float half = std::max({sides.x, sides.y, .01f}) * 1.08f / thing.attribute("zoom").as_float(1);
	const vec2 shift = vec2(ParseVec3(thing.attribute("at").value()).value_or(vec3(0))) * half * 2.f;
	const vec2 low = vec2(middle) - shift - half, high = vec2(middle) - shift + half;
	view.view = glm::orthoLH_NO(low.x, high.x, low.y, high.y, extent.low.z - 1, extent.high.z + 1) * space;
	view.middle = vec3(glm::inverse(space) * vec4(middle, 1));
	view.half = vec2(half) * 2.f;
	Module<WorldDrawing>().Draw(view, pictures.list, pictures.model);
	glUseProgram(pictures.outlined);
	glUniform1f(glGetUniformLocation(pictures.outlined, "width"), .017f * std::min(1.f, std::sqrt(140 / size.x)));
	LayOver(pictures, pictures.target, pictures.outlined, pictures.model.colour);
}

// "7 20-22" and the names of another set, one by one.
vector<string> IdsOf(const pugi::xml_node& each)
{
	vector<string> ids;
	for(const string& word : WordsIn(each.attribute("id").value()))
	{
		const size_t to = word.find('-');
		if(to == string::npos)
		{
			ids.push_back(word);
			continue;
		}
		const int last = std::atoi(word.c_str() + to + 1);
		for(int id = std::atoi(word.c_str()); id <= last && ids.size() < 10'000; ++id)
		{
			const string digits = std::to_string(id);
			ids.push_back(string(to - std::min(to, digits.size()), '0') + digits);
		}
	}
	if(const char* set = each.attribute("of").value(); *set)
		for(const auto& [name, picture] : LoadAll<Picture>(set)) ids.push_back(name);
	return ids;
}

struct SetReader
{
	std::shared_ptr<XmlFile> file;
	vec2 size;
	vector<Picture> pictures;

	void Read(const pugi::xml_node& all, const Words& words)
	{
		for(const pugi::xml_node& node : all.children())
		{
			if(node.type() != pugi::node_element) continue;
			if(node.name() == string_view("each"))
			{
				file->Check(node, {"id", "of", "with"});
				const vector<string> ids = IdsOf(node), with = WordsIn(node.attribute("with").value());
				if(!with.empty() && with.size() != ids.size()) file->Fault(node, "with needs a word for each id");
				for(size_t i = 0; i < ids.size(); ++i) Read(node, {ids[i], i < with.size() ? with[i] : ""});
				continue;
			}
			if(node.name() != string_view("picture") || !node.attribute("name"))
			{
				file->Fault(node, "a set holds pictures with names, not " + string(node.name()));
				continue;
			}
			file->Check(
			    node, {"name", "size", "like", "faded", "model", "part", "show", "hide", "turn", "zoom", "at", "tint"});
			pictures.emplace_back(std::make_shared<SetPicture>(file, node, words, size));
		}
	}
};

}

vector<Picture> ReadPictures(string_view fileName, string_view text)
{
	const auto file = std::make_shared<XmlFile>(fileName, text);
	if(file->Top().name() != string_view("pictures")) return {};
	const auto numbers = NumbersIn(file->Top().attribute("size").value());
	SetReader reader{file, numbers.empty() ? vec2(128) : vec2(numbers.front(), numbers.back()), {}};
	reader.Read(file->Top(), {});
	return reader.pictures;
}

// Each may take a millisecond of the frame, and all of them so many calls, going by those before. What is not painted
// by then comes in a later one.
bool DrawWantedPictures(int most, int calls)
{
	const auto end = steady_clock::now() + std::chrono::milliseconds(most);
	Pictures& pictures = Module<Pictures>();
	auto& wanted = pictures.wanted;
	for(size_t i = 0; i < wanted.size() && steady_clock::now() < end; ++i) wanted[i].Begin();
	int drawn = 0;
	const auto hasRoom = [&] { return steady_clock::now() < end && LastPicture().calls * (drawn + 1) < calls * drawn; };
	while(drawn < most && !wanted.empty() && (drawn == 0 || hasRoom()))
	{
		wanted.front().Begin();
		if(!wanted.front().IsPainted(end)) break;
		const Wanted next = std::move(wanted.front());
		wanted.pop_front();
		const auto picture = next.picture.lock();
		if(!picture) continue;
		picture->Draw(pictures, next);
		++drawn;
	}
	LastPicture().iconBytes = pictures.atlas.Bytes();
	return drawn > 0;
}

}
