#pragma once
// Words and lines of text: what is measured without a window and drawn with one.

#include "host/base.h"
#include <SDL_ttf.h>
#include <map>
#include <unordered_map>

namespace host {

// One of the font's faces: Latin looks alike in all of them, Chinese, Japanese and Korean characters do not.
class Face
{
public:
	// A run of letters that are shaped together, or one other character.
	struct Word
	{
		string text;
		float width; // at font size 1
		Face* face;
	};

	explicit Face(int index);
	~Face();
	const Word& Find(string_view text);
	TTF_Font* In(int pixels, int outline = 0); // none when the font is missing

private:
	struct Hash
	{
		using is_transparent = void;
		size_t operator()(string_view text) const { return std::hash<string_view>()(text); }
	};
	void Open(const string& path, int number);
	float Measure(const string& text); // at font size 1
	int index;
	std::shared_ptr<const string_view> file; // each letter looks into it a dozen times: reading would hold frames up
	std::unordered_map<string, Word, Hash, std::equal_to<>> words;
	TTF_Font* font = nullptr; // opened once: that takes some 15 ms, another size none
	std::pair<int, int> look; // its size and outline
};

Face& CurrentFace(); // for the language of the texts

constexpr float lineHeight = 1.28f, baseline = .37f; // at font size 1; the baseline is below the middle of its line

// A text in lines.
struct TextShape
{
	struct Run
	{
		const Face::Word* word;
		float x; // from the start of its line
		vec4 colour; // alpha 0: the colour of the text
		vec4 light; // in its place where the text itself is light
		int link; // -1: none
	};
	struct Line
	{
		size_t begin, end;
		float width;
	};
	vector<Run> runs;
	vector<Line> lines;
	vector<string> links;
	float fontSize = 0;
	vec2 size{0};
};

// Breaks lines at `width`, if it is above 0. In a room they are about equally long, and with a least size the text
// shrinks until it fits.
TextShape ShapeText(string_view text, float fontSize, float width);
TextShape ShapeText(string_view text, float fontSize, float leastSize, bool wrap, vec2 room);

// A link on one of its lines, from the lower left corner of its element.
struct LinkBox
{
	int link;
	vec2 low, high;
	bool Contains(vec2 point) const
	{
		return point.x >= low.x && point.y >= low.y && point.x < high.x && point.y < high.y;
	}
};
vector<LinkBox> LinkBoxes(const TextShape& shape, vec2 room, float share); // share: of the free room left of each line

optional<vec4> TextColour(string_view text); // "#rrggbb", "#rrggbbaa" or a name

}
