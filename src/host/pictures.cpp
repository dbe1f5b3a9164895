// Picture sets. A set names its pictures; each is a model seen from its front, strokes, or strokes over a model:
//   <pictures size="128">
//     <picture name="icon_1" model="meal" turn="0 20 0" zoom="1.1" at="0 .1" tint="red"/>
//     <picture name="close"><line points="30 30 70 70"/><line points="30 70 70 30"/></picture>
//   </pictures>
// A picture is drawn into an atlas when it is first shown.
#include "host/atlas.h"
#include "host/host.h"
#include "host/live_shapes.h"
#include "host/log.h"
#include "host/models.h"
#include "host/picture_data.h"
#include "host/signs.h"
#include "host/steps.h"
#include "host/tree_file.h"
#include "host/world_drawing.h"
#include <glm/gtc/matrix_transform.hpp>

namespace host {

namespace {

// Declared ahead because Pictures keeps weak pointers to it, while its own methods take a
// Pictures.
class SetPicture;

// What all set pictures share while they are drawn. The target is scratch space that the next
// picture clears and overwrites; what stays lives in the atlas. The overlay program and the empty
// vertex array are made when strokes are first drawn. The array holds nothing, but a core OpenGL
// context draws only with one bound.
struct Pictures
{
	vector<std::weak_ptr<SetPicture>> wanted; // shown, but not drawn yet
	Atlas atlas;
	DrawList list;
	Target target;
	Texture strokes;
	GLuint overlay = 0, nothing = 0;
};

// One picture of a set, and how to draw it.
class SetPicture : public Picture::Data, public std::enable_shared_from_this<SetPicture>
{
public:
	// One number makes a square and two give width and height: "64" is 64 by 64, "64 32" is 64 by
	// 32. Without a size of its own the picture takes that of the set.
	SetPicture(std::shared_ptr<XmlFile> file, const pugi::xml_node& node, vec2 setSize)
	    : file(std::move(file)),
	      node(node)
	{
		name = node.attribute("name").value();
		const auto own = NumbersIn(node.attribute("size").value());
		size = own.empty() ? setSize : vec2(own.front(), own.back());
	}

	// Returns 0 until the picture is drawn. The first call puts it on the waiting list, and
	// `asked` keeps later calls from adding it twice. The picture must be owned by a shared
	// pointer, as ReadPictures makes it, or there is no weak pointer to queue.
	GLuint TextureName() override
	{
		if(cell) return cell.TextureName();
		auto& wanted = Module<Pictures>().wanted;
		if(!asked) wanted.push_back(weak_from_this());
		asked = true;
		return 0;
	}

	void Draw(Pictures& pictures);

private:
	void DrawModel(Pictures& pictures, const string& model);
	void DrawStrokes(Pictures& pictures);

	// The node is a mere handle into the parsed document, so each picture keeps the file alive
	// beside it.
	std::shared_ptr<XmlFile> file;
	pugi::xml_node node;
	Atlas::Cell cell;
	bool asked = false;
};

// The side of the square that the picture is drawn in, from its longer side. With 1920 pixels
// across 1280 units the scale is 1.5, so a size of 128 by 64 gives 192. The inner maximum avoids a
// division by zero while the screen has no size.
int PixelsOf(vec2 size)
{
	const float scale = float(ScreenPixels().x) / std::max(ScreenSize().x, 1.f);
	return glm::clamp(int(std::ceil(std::max(size.x, size.y) * scale)), 16, 1000);
}

// One triangle that covers the whole target without vertex data. Vertices 0, 1 and 2 get `at`
// (0,0), (2,0) and (0,2), hence the positions (-1,-1), (3,-1) and (-1,3). Within the visible part
// `at` runs from 0 to 1.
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

// Draws into the scratch target first, then copies the result to a cell of the atlas. Once the
// cell is set, TextureName returns its texture. If the model is missing, the picture still gets
// its cell, transparent but for its strokes.
void SetPicture::Draw(Pictures& pictures)
{
	const int pixels = PixelsOf(size);
	pictures.target.Make(ivec2(pixels), 1);
	glBindFramebuffer(GL_FRAMEBUFFER, pictures.target.frame);
	glClearColor(0, 0, 0, 0);
	glClear(GL_COLOR_BUFFER_BIT);
	// The model goes first so that strokes lie over it.
	if(const string model = node.attribute("model").value(); !model.empty()) DrawModel(pictures, model);
	if(node.first_child()) DrawStrokes(pictures);

	cell = pictures.atlas.Take(pixels);
	region = cell.Region(pixels);
	const ivec2 corner = cell.Corner();
	// Drawing the model or opening an atlas page may leave another framebuffer bound, and the copy
	// reads from the bound one.
	glBindFramebuffer(GL_FRAMEBUFFER, pictures.target.frame);
	glBindTexture(GL_TEXTURE_2D, cell.TextureName());
	glCopyTexSubImage2D(GL_TEXTURE_2D, 0, corner.x, corner.y, 0, 0, pixels, pixels);
}

// The model fills its picture, seen half from above; `zoom` and `at` (in parts of the picture) change that.
void SetPicture::DrawModel(Pictures& pictures, const string& model)
{
	const Asset<Object> tree = LoadModel(model, node.attribute("tint").value());
	if(!tree) return file->Fault(node, name + ": no model " + model);
	const Object* part = tree.get();
	if(const char* wanted = node.attribute("part").value(); *wanted)
		if(!(part = tree->FindBelow(wanted))) return file->Fault(node, name + ": " + model + " has no " + wanted);
	const vec3 before = tree->Angles();
	tree->SetAngles(ParseVec3(node.attribute("turn").value()).value_or(vec3(0)));
	pictures.list.Clear();
	LiveShapes::ListTree(*part, pictures.list);
	tree->SetAngles(before); // others use the model too

	WorldView view = IconView();
	// Measures the model along the axes of the camera, not of the world, so that the frame fits
	// what is seen.
	const mat4 space = glm::lookAtLH(vec3(0), view.looksTo, vec3(0, 1, 0));
	const Extent extent = pictures.list.ExtentIn(space);
	const vec3 middle = (extent.low + extent.high) * .5f, sides = (extent.high - extent.low) * .5f;
	// Half the side of the visible square: the larger half extent with 6% of room. A model 2 wide
	// and 1 high gives 1.06, and with zoom 2 it gives .53, so it looks twice as large. The .01
	// keeps a flat or tiny model from making an empty view.
	const float half = std::max({sides.x, sides.y, .01f}) * 1.06f / node.attribute("zoom").as_float(1);
	// With half at 1.06, "0 .1" shifts by .212, a tenth of the full side. The shift is taken off
	// the window, so the model moves up.
	const vec2 shift = vec2(ParseVec3(node.attribute("at").value()).value_or(vec3(0))) * half * 2.f;
	const vec2 low = vec2(middle) - shift - half, high = vec2(middle) - shift + half;
	// One unit of spare depth at both ends keeps the model's nearest and farthest points from
	// being clipped.
	view.view = glm::orthoLH_NO(low.x, high.x, low.y, high.y, extent.low.z - 1, extent.high.z + 1) * space;
	view.middle = vec3(glm::inverse(space) * vec4(middle, 1));
	view.half = vec2(half) * 2.f;
	Module<WorldDrawing>().Draw(view, pictures.list, pictures.target);
}

// Rasterises the strokes in memory, uploads them and blends them over what the target already
// holds.
void SetPicture::DrawStrokes(Pictures& pictures)
{
	SignPicture sign(pictures.target.size.x);
	DrawSign(*file, node, sign);
	vector<uint8_t> pixels(sign.pixels.size() * 4);
	// i / 4 is the pixel and i % 4 its channel. Adding .5 rounds instead of cutting off: .5
	// becomes 128. Values must lie within 0..1 to fit a byte.
	for(size_t i = 0; i < pixels.size(); ++i) pixels[i] = uint8_t(sign.pixels[i / 4][int(i % 4)] * 255 + .5f);
	// The draw below binds no texture itself and relies on this one still being bound.
	pictures.strokes = NewTexture(ivec2(sign.size), pixels.data());
	if(!pictures.overlay)
	{
		pictures.overlay = MakeProgram("strokes", OverlayVertex, OverlayFragment);
		glGenVertexArrays(1, &pictures.nothing);
	}
	glBindFramebuffer(GL_FRAMEBUFFER, pictures.target.frame);
	glViewport(0, 0, sign.size, sign.size);
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	glEnable(GL_BLEND);
	// These factors take the colours as already multiplied by their alpha.
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glUseProgram(pictures.overlay);
	glBindVertexArray(pictures.nothing);
	glDrawArrays(GL_TRIANGLES, 0, 3);
	glDisable(GL_BLEND);
}

}

// Reads the set without drawing anything. Another top element gives an empty list; a faulty child
// is reported and skipped, and the others are kept.
vector<Picture> ReadPictures(string_view fileName, string_view text)
{
	const auto file = std::make_shared<XmlFile>(fileName, text);
	vector<Picture> pictures;
	if(file->Top().name() != string_view("pictures")) return pictures;
	const auto numbers = NumbersIn(file->Top().attribute("size").value());
	const vec2 size = numbers.empty() ? vec2(128) : vec2(numbers.front(), numbers.back());
	for(const pugi::xml_node& node : file->Top().children())
	{
		// Comments and text between the elements are no faults.
		if(node.type() != pugi::node_element) continue;
		if(node.name() != string_view("picture") || !node.attribute("name"))
		{
			file->Fault(node, "a set holds pictures with names, not " + string(node.name()));
			continue;
		}
		file->Check(node, {"name", "size", "model", "part", "turn", "zoom", "at", "tint"});
		pictures.emplace_back(std::make_shared<SetPicture>(file, node, size));
	}
	return pictures;
}

bool DrawWantedPictures()
{
	Pictures& pictures = Module<Pictures>();
	// The list is emptied before drawing, so a picture asked for meanwhile waits for the next
	// call. Those dropped since they were asked for no longer lock and are skipped.
	const auto wanted = std::exchange(pictures.wanted, {});
	for(const auto& one : wanted)
		if(const auto picture = one.lock()) picture->Draw(pictures);
	if(!wanted.empty()) pictures.atlas.Finish();
	return !wanted.empty();
}

}
