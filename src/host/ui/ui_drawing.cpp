/*
 * Turns the tree of UI objects into one list of rectangles and draws that list with a single
 * shader program. CollectUi walks the tree from parents to children and hands alpha, clip, scale
 * and shift down on the way; each box, picture, word or particle becomes a Quad, and neighbours
 * that can share a texture become a batch. DrawUi then uploads the list and draws it batch by
 * batch, so it shows what the last CollectUi found. Order in the list is the order of painting, as
 * there is no depth test. IsWorldHidden answers from the same walk.
 */
#include "host/device/device.h"
#include "host/drawing/drawing.h"
#include "host/drawing/palette.h"
#include "host/host.h"
#include "host/objects/clips.h"
#include "host/steps.h"
#include "host/ui/glyphs.h"
#include "host/ui/styles.h"
#include "host/ui/ui.h"
#include "host/ui/ui_shaders.h"
#include <cstddef>

namespace host {

namespace {

// What the shader gets for one element.
struct Quad
{
	// These seven and the colours below are read as attributes 0 to 11 of uiVertex, so order and
	// types must match PointTo and the shader. The defaults of `hole` mean no hole (radius 0) and
	// a full circle (1).
	vec4 axes, place, box, region{0}, shape{0}, clip, hole{0, 0, 0, 1};
	// The shader mixes from bottom to top; pictures use the first colour alone.
	array<uint32_t, 5> colours{}; // top, bottom, edge, line, shadow
};

// Red lands in the lowest byte, where GL reads it first on a little-endian machine. The clamp
// keeps a channel above 1 from spilling into its neighbour; adding .5 rounds, so .5 becomes 128.
uint32_t Pack(vec4 colour)
{
	const glm::uvec4 bytes(glm::clamp(colour, 0.f, 1.f) * 255.f + .5f);
	return bytes.r | bytes.g << 8 | bytes.b << 16 | bytes.a << 24;
}

// Goes to the shader as a float in place.w. Grey is added to one of the others: a grey picture is
// 5.
enum Kind
{
	BoxKind,
	PictureKind,
	WordKind,
	Grey = 4
};

// What an element takes over from those above it.
struct Above
{
	// Product of the alphas of the groups so far.
	float alpha = 1;
	// Low and high corner in pixels.
	vec4 clip{0};
	float scale = 1; // pressed buttons move and shrink with all that is on them
	vec2 shift{0}; // pixels
};

// From an element's own space to pixels.
struct Space
{
	// The element's right in x and y, its up in z and w, both in pixels for one unit.
	vec4 axes;
	vec2 origin;
	float unit; // pixels

	vec2 operator()(vec2 point) const
	{
		return origin + vec2(axes.x, axes.y) * point.x + vec2(axes.z, axes.w) * point.y;
	}
};

// What is drawn of an element.
struct Parts
{
	const Image* image = nullptr;
	const Text* text = nullptr;
	const Button* button = nullptr;
	const Switch* choice = nullptr;
	const Particles* particles = nullptr;
	// Several groups on one object multiply.
	float alpha = 1;
	bool clips = false;

	// Sorts the components by type in one pass. Of several images, texts or buttons on one object
	// the last one counts.
	explicit Parts(const Object& object)
	{
		for(const auto& component : object.Components())
		{
			const Component* const one = component.get();
			// A disabled button still counts, a disabled component of another type does not.
			const bool isSeen = one->enabled || dynamic_cast<const Button*>(one); // also while its panel closes
			if(!isSeen || one == object.GetRect()) continue;
			if(const auto* found = dynamic_cast<const Image*>(one))
				image = found;
			else if(const auto* found = dynamic_cast<const Text*>(one))
				text = found;
			else if(const auto* found = dynamic_cast<const Button*>(one))
				button = found;
			else if(const auto* found = dynamic_cast<const Switch*>(one))
				choice = found;
			else if(const auto* found = dynamic_cast<const Particles*>(one))
				particles = found;
			else if(const auto* found = dynamic_cast<const Group*>(one))
				alpha *= found->alpha;
			else if(dynamic_cast<const Scroll*>(one))
				clips = true;
		}
	}

	// Switches that are on and buttons that cannot be used may have a look of their own.
	Picture::Data& Shown() const
	{
		// Needs an image with a picture. A picture that is no box is shown as it is.
		const BoxLook* box = BoxOf(image->picture);
		if(!box) return *image->picture.Get();
		// Being unusable goes before being on. The result may be a temporary string, which the
		// reference keeps alive to the end of the function.
		const string& other = button && !button->usable ? box->off : choice && choice->On() ? box->on : string();
		// A look that is not found falls back to the plain box.
		const BoxLook* found = other.empty() ? nullptr : FindBox(other);
		return const_cast<BoxLook&>(found ? *found : *box);
	}
};

class UiDrawing
{
public:
	// Returns the number of batches, which is 0 when there is nothing to draw.
	int Collect()
	{
		pixels = ScreenPixels();
		ratio = float(pixels.x) / ScreenSize().x;
		if(VisitAll(); glyphs.IsFull())
		{
			// The quads made so far point into the letters' texture, so after clearing it the
			// whole walk is repeated, once.
			glyphs.Clear();
			VisitAll();
		}
		return int(batches.size());
	}

	void Draw()
	{
		if(quads.empty()) return;
		// Made at the first draw with something in it, when a GL context is current.
		if(!program) MakeBuffers();
		glBindFramebuffer(GL_FRAMEBUFFER, ScreenTarget().frame);
		glViewport(0, 0, pixels.x, pixels.y);
		glDisable(GL_DEPTH_TEST);
		glDisable(GL_CULL_FACE);
		glEnable(GL_BLEND);
		// The shader gives colours already multiplied by their alpha.
		glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
		glUseProgram(program);
		glUniform2f(glGetUniformLocation(program, "screen"), float(pixels.x), float(pixels.y));
		glBindVertexArray(attributes);
		glBindBuffer(GL_ARRAY_BUFFER, buffer);
		glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(quads.size() * sizeof(Quad)), quads.data(), GL_STREAM_DRAW);
		DrawBatches();
		glBindVertexArray(0);
		glDisable(GL_BLEND);
	}

	bool HidesWorld() const { return hidesWorld; }

private:
	struct Batch
	{
		// 0 as long as nothing in the batch needs a picture.
		GLuint picture;
		// One past its last quad; it begins where the batch before it ends.
		size_t end;
	};

	void VisitAll()
	{
		// Everything starts afresh here, because Collect may walk twice in one call.
		quads.clear();
		batches.clear();
		hidesWorld = false;
		Above above;
		above.clip = vec4(0, 0, pixels);
		for(const Object* root : Roots()) Visit(*root, above);
	}

	// `above` is a copy, so what one child changes does not reach its siblings. Objects without a
	// Rect pass it on as it is. An object comes before its children and so lies behind them.
	void Visit(const Object& object, Above above)
	{
		if(!object.IsShown()) return;
		if(object.GetRect() && !Show(object, above)) return;
		for(const Object* child : object.Children()) Visit(*child, above);
	}

	// Adds the element itself and says in `above` what those below it take over; false: nothing of them is seen.
	bool Show(const Object& object, Above& above)
	{
		const Parts parts(object);
		// The order matters: alpha first, then sinking, and only then the space in which the parts
		// are placed, so that the element sinks together with what is on it.
		above.alpha *= parts.alpha;
		if(above.alpha <= 0) return false;
		const Rect& rect = *object.GetRect();
		const vec2 low = rect.LowCorner(), high = low + rect.Size();
		const float sunk = parts.button ? parts.button->Sunk() : 0;
		if(sunk > 0) Sink(SpaceOf(object, above), (low + high) / 2.f, sunk, above);
		const Space space = SpaceOf(object, above);
		// Scaled to nothing, as at the start of an animation that grows it.
		if(space.unit < .001f) return false;
		if(parts.image && parts.image->picture) AddImage(parts, space, low, high, above, sunk);
		if(parts.text && InView(space, low, high, above.clip)) AddText(*parts.text, space, low, high, above);
		if(parts.particles) AddParticles(*parts.particles, space, above);
		if(!parts.clips) return true;
		const vec2 a = space(low), b = space(high);
		// The element's own parts were added above with the old clip; the narrower one holds for
		// its children. Min and max sort the corners, in case an axis is mirrored.
		const vec2 least = glm::max(vec2(above.clip), glm::min(a, b));
		const vec2 most = glm::min(vec2(above.clip.z, above.clip.w), glm::max(a, b));
		above.clip = {least, most};
		// An empty clip ends the walk down this branch.
		return least.x < most.x && least.y < most.y;
	}

	Space SpaceOf(const Object& object, const Above& above) const
	{
		const mat4& world = object.World();
		// One unit of the world matrix is 100 canvas units: at a ratio of 1.5 that is 150 pixels.
		const float size = 100 * ratio * above.scale;
		Space space;
		space.axes = vec4(vec2(world[0]), vec2(world[1])) * size;
		// World zero is the middle of the screen. The scale applies to that offset too, so a point
		// that would be at pixel p without sinking ends up at p * scale + shift, which is the form
		// that Sink builds on.
		space.origin = vec2(world[3]) * size + vec2(pixels) / 2.f * above.scale + above.shift;
		space.unit = glm::length(vec2(space.axes));
		return space;
	}

	// Shrinks everything around the button's centre and moves it down. A point p goes to centre +
	// (p - centre) * scale, less the depth; written out, that gives the new shift and scale. Fully
	// sunk, a point 100 pixels right of the centre comes to 98, and all moves 6 units down.
	// Buttons within buttons add up.
	static void Sink(const Space& space, vec2 middle, float sunk, Above& above)
	{
		constexpr float depth = 6, shrink = .02f;
		const float scale = 1 - shrink * sunk;
		const vec2 centre = space(middle);
		above.shift = above.shift * scale + centre * (1 - scale) - vec2(0, depth * sunk * space.unit);
		above.scale *= scale;
	}

	// Compares the upright box around the four turned corners with the clip.
	static bool InView(const Space& space, vec2 low, vec2 high, vec4 clip)
	{
		const array<vec2, 4> corners{space(low), space({low.x, high.y}), space(high), space({high.x, low.y})};
		vec2 least = corners[0], most = corners[0];
		for(const vec2 corner : corners)
		{
			least = glm::min(least, corner);
			most = glm::max(most, corner);
		}
		const float margin = 60 * space.unit; // for shadows, outlines and words that are larger than their place
		return most.x + margin > clip.x && most.y + margin > clip.y && least.x - margin < clip.z &&
		    least.y - margin < clip.w;
	}

	// A new batch begins only where a second picture is needed, as boxes and words get by without
	// that texture unit. Box, word, picture 7, word, picture 9 give two batches, ending at 4 and
	// 5. The reference that is returned lasts until the next Add, which may move the vector.
	Quad& Add(const Space& space, int kind, vec2 low, vec2 high, const Above& above, GLuint picture = 0)
	{
		if(batches.empty() || (picture && batches.back().picture && batches.back().picture != picture))
			batches.push_back({picture, 0});
		// A batch that began without a picture takes on the first one that comes.
		if(picture) batches.back().picture = picture;
		batches.back().end = quads.size() + 1;
		Quad& quad = quads.emplace_back();
		quad.axes = space.axes;
		quad.place = {space.origin, space.unit, float(kind)};
		quad.box = {low, high};
		quad.clip = above.clip;
		return quad;
	}

	void AddImage(const Parts& parts, const Space& space, vec2 low, vec2 high, const Above& above, float sunk)
	{
		const Image& image = *parts.image;
		const float fill = std::clamp(image.fill, 0.f, 1.f);
		vec4 colour = image.colour;
		colour.a *= above.alpha * image.look.opacity;
		if(fill <= 0 || colour.a <= 0 || !InView(space, low, high, above.clip)) return;
		// The tint replaces part of the colour and leaves alpha alone.
		colour = vec4(glm::mix(vec3(colour), ToShown(vec3(image.look.tint)), image.look.tintStrength), colour.a);
		// Bars are cut short here; arcs keep their rectangle and are cut by the shader through
		// hole.w.
		const bool cut = fill < 1 && !image.arc;
		bool hides = false;
		Quad* quad = nullptr;
		Picture::Data& data = parts.Shown();
		if(const auto* box = dynamic_cast<const BoxLook*>(&data))
		{
			// A bar stays at least as long as it is high, so that its round ends keep their shape:
			// 200 by 20 at a fill of .05 is 20 long, not 10.
			if(cut) high.x = low.x + std::max(std::min(high.x - low.x, high.y - low.y), (high.x - low.x) * fill);
			quad = &Add(space, BoxKind, low, high, above);
			quad->shape = {box->radius, box->edge * (1 - sunk), box->line, box->shadow * (1 - sunk * .5f)};
			// With an edge of 10, the lower side rises by 4 units when fully sunk; up to an edge
			// of 6 it stays.
			if(sunk > 0) quad->box.y += std::max(0.f, box->edge - 6) * sunk; // the face has sunk onto its edge
			const vec4 colours[] = {box->top, box->bottom, box->edgeColour, box->lineColour, box->shadowColour};
			// The image's colour multiplies the edge, line and shadow as well as the face.
			for(int i = 0; i < 5; ++i) quad->colours[i] = Pack(colours[i] * colour);
			// Only a box with square corners, full, without a hole and opaque at both ends of its
			// gradient can stand in for all that is behind it.
			hides = box->radius == 0 && fill == 1 && image.look.clearRadius == 0 &&
			    std::min(box->top.a, box->bottom.a) * colour.a >= 1 && Covers(space(low), space(high), above.clip);
		}
		else
		{
			// The picture hears its longer side in pixels before it is asked for a texture.
			// Without a texture nothing is added.
			data.ShownAs(std::max(high.x - low.x, high.y - low.y) * space.unit);
			const GLuint texture = data.TextureName();
			if(!texture) return;
			// The image's region is a part of the picture's own, which may itself be a part of the
			// texture: 0 to .5 of a picture at .5 to 1 is .5 to .75.
			const vec2 from(data.region), size = vec2(data.region.z, data.region.w) - from;
			vec4 region(from + size * vec2(image.region), from + size * vec2(image.region.z, image.region.w));
			if(cut)
			{
				// Corner and region shrink by the same share, so the picture is cut off and not
				// squeezed.
				high.x = glm::mix(low.x, high.x, fill);
				region.z = glm::mix(region.x, region.z, fill);
			}
			quad = &Add(space, PictureKind, low, high, above, texture);
			quad->region = region;
			quad->colours[0] = Pack(colour);
		}
		if(image.grey) quad->place.w += float(Grey);
		quad->hole = {image.look.patternShift, image.look.clearRadius, image.arc ? fill : 1};
		if(hides) ForgetHidden();
	}

	bool Covers(vec2 low, vec2 high, vec4 clip) const
	{
		// A pixel may be missing at each side, for rounding. What the clip cuts away does not
		// count as covered.
		const vec2 least = glm::max(low, vec2(clip)), most = glm::min(high, vec2(clip.z, clip.w));
		return std::max(least.x, least.y) < 1 && most.x > float(pixels.x) - 1 && most.y > float(pixels.y) - 1;
	}

	// Nothing before the last element is seen.
	void ForgetHidden()
	{
		// Needs the last quad to be a box: the one batch that is left names no picture.
		quads.erase(quads.begin(), quads.end() - 1);
		batches = {{0, 1}};
		hidesWorld = true;
	}

	void AddParticles(const Particles& particles, const Space& space, const Above& above)
	{
		// Without a picture a particle is a box whose radius is half its size, a disc. With one
		// whose texture is not there, nothing is drawn.
		const Picture::Data* picture = particles.Shape();
		const GLuint texture = picture ? particles.Shape()->TextureName() : 0;
		if(picture && !texture) return;
		particles.Visit([&](const Particles::Spot& spot) {
			const float angle = glm::radians(spot.angle), half = spot.size / 2;
			const vec2 right(space.axes.x, space.axes.y), up(space.axes.z, space.axes.w);
			// A space of its own, so that the particle turns around its own middle; a positive
			// angle turns it clockwise.
			Space own = space;
			own.origin = space(spot.place);
			own.axes =
			    vec4(right * std::cos(angle) - up * std::sin(angle), up * std::cos(angle) + right * std::sin(angle));
			Quad& quad = Add(own, texture ? PictureKind : BoxKind, vec2(-half), vec2(half), above, texture);
			if(picture) quad.region = picture->region;
			quad.shape.x = half;
			quad.colours[0] = quad.colours[1] = Pack(vec4(ToShown(spot.colour), spot.fade * above.alpha));
		});
	}

	void AddText(const Text& text, const Space& space, vec2 low, vec2 high, const Above& above)
	{
		const TextShape& shape = text.Shape();
		const WordEffect* const effect = text.object.Get<WordEffect>();
		// Outline and shadow fade with the text, so nothing is left to draw at alpha 0.
		if(shape.runs.empty() || text.colour.a <= 0) return;
		const vec2 room = high - low;
		const float size = shape.fontSize, middle = (low.y + high.y) / 2;
		// Words keep the size in which they were drawn while an animation scales them.
		const float grown = space.unit / ratio;
		// Between .3 and 1.15 the letters are drawn at their plain size. Above that the size goes
		// up in quarters, so 1.3 gives 1.5, and a growing text needs few sizes instead of one for
		// each frame.
		const float drawn = ratio * (grown > 1.15f ? std::ceil(grown * 4) / 4 : grown < .3f ? .3f : 1);
		// At size 36 and a ratio of 1.5 this is 54 pixels, and the outline below is 5.
		const int pixelSize = std::max(4, int(size * drawn + .5f));
		const float unit = size / float(pixelSize); // of a pixel of the texture
		const int outline = std::max(2, int(size * drawn * .09f + .5f));

		const bool isLight = text.colour.r + text.colour.g + text.colour.b > 1.8f;
		// Goes once over all the words. `own` marks the pass of the letters themselves, the one
		// where tags colour words and the effect applies.
		const auto pass = [&](vec4 colour, int width, float drop, bool own) {
			colour.a *= above.alpha;
			if(colour.a <= 0) return;
			for(size_t i = 0; i < shape.lines.size(); ++i)
			{
				const TextShape::Line& line = shape.lines[i];
				// The free room may be negative: a centred line that is too long sticks out
				// equally on both sides.
				const float left = low.x + (room.x - line.width) * Share(text.GetAlign());
				// The block of lines is centred on the middle of the element; y points up, so
				// later lines are lower.
				const float lineMiddle = middle + shape.size.y / 2 - (float(i) + .5f) * lineHeight * size;
				for(size_t k = line.begin; k < line.end; ++k)
				{
					const TextShape::Run& run = shape.runs[k];
					if(run.word->text == " ") continue;
					const vec2 at(left + run.x, lineMiddle - baseline * size - drop);
					const vec4 tagged = isLight ? run.light : run.colour;
					// The tag's alpha is multiplied by the text's, so that tagged words fade with
					// the rest.
					const vec4 shown = own && tagged.a > 0 ? tagged * vec4(1, 1, 1, colour.a) : colour;
					AddWord(*run.word, pixelSize, width, unit, space, at, shown, above, own ? effect : nullptr);
				}
			}
		};
		// From back to front: outline, shadow, letters.
		pass(text.outline * vec4(1, 1, 1, text.colour.a), outline, 0, false);
		pass(text.shadow * vec4(1, 1, 1, text.colour.a), 0, size * .07f, false);
		pass(text.colour, 0, 0, true);
	}

	void AddWord(const Face::Word& word, int pixelSize, int outline, float unit, const Space& space, vec2 at,
	    vec4 colour, const Above& above, const WordEffect* effect)
	{
		const Glyphs::Glyph& glyph = glyphs.Find(word, pixelSize, outline);
		// Nothing to draw for this word.
		if(glyph.size.x <= 0) return;
		const vec2 low = at + glyph.low * unit, high = low + glyph.size * unit;
		// `unit` turns the texture's pixels into the element's units.
		if(effect && effect->enabled) return AddBands(*effect, space, {low, high}, glyph.region, colour, above);
		Quad& quad = Add(space, WordKind, low, high, above);
		quad.region = glyph.region;
		quad.colours[0] = quad.colours[1] = Pack(colour);
		// Text that is level and neither grown nor shrunk. Moving it to whole pixels keeps it
		// sharp; in other cases rounding would make it jump while it moves. Only this quad's copy
		// of the origin is changed.
		const bool exact = std::abs(space.unit * unit - 1) < .01f && std::abs(space.axes.y) < .001f;
		if(!exact) return;
		const vec2 corner = space(low); // each pixel of the texture on one of the screen
		quad.place.x += std::round(corner.x) - corner.x;
		quad.place.y += std::round(corner.y) - corner.y;
	}

	// What an effect makes of one word.
	void AddBands(const WordEffect& effect, const Space& space, vec4 box, vec4 region, vec4 colour, const Above& above)
	{
		// Builds the two triangles in the order that WordEffect promises, lets the effect change
		// or add to them, and reads them back in sixes. Fewer than six left over are ignored.
		const glm::u8vec4 plain(glm::clamp(colour, 0.f, 1.f) * 255.f + .5f);
		const auto corner = [&](int x, int y) {
			return WordVertex{
			    {x ? box.z : box.x, y ? box.w : box.y}, plain, {x ? region.z : region.x, y ? region.w : region.y}};
		};
		vector<WordVertex> vertices{corner(0, 1), corner(1, 1), corner(1, 0), corner(1, 0), corner(0, 0), corner(0, 1)};
		effect.ModifyMesh(vertices);
		for(size_t i = 0; i + 5 < vertices.size(); i += 6)
		{
			// The fifth vertex is the bottom left, the second the top right; these two define the
			// band, and their colours become its bottom and top.
			const WordVertex &low = vertices[i + 4], &high = vertices[i + 1];
			Quad& quad = Add(space, WordKind, low.position, high.position, above);
			quad.region = {low.spot, high.spot};
			quad.colours[0] = Pack(vec4(high.colour) / 255.f);
			quad.colours[1] = Pack(vec4(low.colour) / 255.f);
		}
	}

	void MakeBuffers()
	{
		program = MakeProgram("ui", shaders::uiVertex, shaders::uiFragment);
		glGenVertexArrays(1, &attributes);
		glBindVertexArray(attributes);
		glGenBuffers(1, &buffer);
		for(GLuint i = 0; i < 12; ++i)
		{
			// Each attribute moves on once for a rectangle; its four corners come from
			// gl_VertexID.
			glEnableVertexAttribArray(i);
			glVertexAttribDivisor(i, 1);
		}
		glUseProgram(program);
		// The same units that DrawBatches binds.
		glUniform1i(glGetUniformLocation(program, "words"), 0);
		glUniform1i(glGetUniformLocation(program, "picture"), 1);
	}

	// Makes instance 0 read quad `first`, so each batch can start within the one buffer. The
	// vertex array and buffer must be bound.
	static void PointTo(size_t first)
	{
		const size_t begin = first * sizeof(Quad);
		for(GLuint i = 0; i < 7; ++i)
			glVertexAttribPointer(
			    i, 4, GL_FLOAT, GL_FALSE, sizeof(Quad), reinterpret_cast<void*>(begin + i * sizeof(vec4)));
		for(GLuint i = 0; i < 5; ++i)
			glVertexAttribPointer(7 + i, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Quad),
			    reinterpret_cast<void*>(begin + offsetof(Quad, colours) + i * sizeof(uint32_t)));
	}

	void DrawBatches()
	{
		glActiveTexture(GL_TEXTURE0);
		// The letters stay on unit 0 for all batches; unit 1 changes with the picture.
		glBindTexture(GL_TEXTURE_2D, glyphs.TextureName());
		glActiveTexture(GL_TEXTURE1);
		size_t begin = 0;
		for(const Batch& batch : batches)
		{
			glBindTexture(GL_TEXTURE_2D, batch.picture);
			PointTo(begin);
			glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, GLsizei(batch.end - begin));
			// Two triangles for each quad.
			CountDraw((batch.end - begin) * 2);
			begin = batch.end;
		}
		glActiveTexture(GL_TEXTURE0);
	}

	ivec2 pixels{0};
	float ratio = 1; // pixels of a canvas unit
	bool hidesWorld = false;
	vector<Quad> quads;
	vector<Batch> batches; // one for each run of elements that need no other picture
	Glyphs glyphs;
	GLuint program = 0, attributes = 0, buffer = 0;
};

}

// Without a GL context nothing is collected, and the result is 0.
int CollectUi() { return UseContext() ? Module<UiDrawing>().Collect() : 0; }

// Holds for the last CollectUi: an opaque box covered the whole screen, so what is behind the UI
// need not be drawn.
bool IsWorldHidden() { return Module<UiDrawing>().HidesWorld(); }

void DrawUi()
{
	if(UseContext()) Module<UiDrawing>().Draw();
}

}
