/*
 * Turns a text with colour and link tags into words placed on lines. Pieces cuts it into words,
 * whose widths a Face keeps for font size 1; Wrap multiplies them by the font size, so trying a
 * smaller size needs no new measuring. ShapeText shrinks the text towards its room and lets
 * EvenLines balance short paragraphs, and LinkBoxes finds the link areas in the result. Until a
 * font file has arrived the widths are guesses; then Face::Open measures again and RefreshWords
 * has the texts shaped anew.
 */
#include "host/ui/text_shape.h"
#include "host/basics/log.h"
#include "host/basics/parse.h"
#include "host/device/device.h"
#include "host/device/page.h"
#include "host/host.h"
#include "host/ui/styles.h"
#include "host/ui/ui.h"
#include <SDL_ttf.h>

namespace host {

// --- Characters -----------------------------------------------------------------

namespace {

// Reads one UTF-8 character and moves `at` behind it; `at` must be inside the text. The bytes e3
// 81 82 give 3, then 3 * 64 + 1 = 193, then 193 * 64 + 2 = 0x3042. A sequence that is cut short
// ends at the first byte that does not continue it. At least one byte is taken, so loops over a
// text come to an end.
char32_t NextCharacter(string_view text, size_t& at)
{
	const auto lead = uint8_t(text[at++]);
	int more = lead >= 0xf0 ? 3 : lead >= 0xe0 ? 2 : lead >= 0xc0 ? 1 : 0;
	char32_t character = lead < 0x80 ? lead : lead & (0x3f >> more);
	for(; more > 0 && at < text.size() && (uint8_t(text[at]) & 0xc0) == 0x80; --more)
		character = character << 6 | (uint8_t(text[at++]) & 0x3f);
	return character;
}

// Accents, joiners and variants belong to the character before them.
bool IsMark(char32_t c)
{
	return (c >= 0x300 && c < 0x370) || c == 0x200d || (c >= 0xfe00 && c < 0xfe10) || (c >= 0x1f3fb && c < 0x1f400);
}

// Letters in a row make one word in ReadWord. The apostrophe counts, so "don't" stays whole.
// Digits do not: "15" becomes two words, held together because no break is allowed between them.
bool IsLetter(char32_t c)
{
	return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '\'' || (c >= 0xc0 && c < 0x2000 && c != 0xd7) ||
	    (c >= 0xac00 && c < 0xd7b0) || IsMark(c);
}

// Lines may break before and after each of these.
bool IsIdeograph(char32_t c)
{
	return (c >= 0x2e80 && c < 0xa000) || (c >= 0xf900 && c < 0xfb00) || (c >= 0xff00 && c < 0xfff0) || c >= 0x20000;
}

bool NeverEnds(char32_t c) { return std::u32string_view(U"(“‘「『（《〈【").find(c) != std::u32string_view::npos; }
bool NeverBegins(char32_t c)
{
	return std::u32string_view(U"、。，．！？：；）」』》〉】”’…・ーぁぃぅぇぉっゃゅょァィゥェォッャュョ%％").find(c) !=
	    std::u32string_view::npos;
}

// French writes a space inside of «» and before these signs, where no line ends.
bool Holds(char32_t before, char32_t next)
{
	return before == U'«' || std::u32string_view(U"»:;?!").find(next) != std::u32string_view::npos;
}

// How much the end of a line there would disturb readers: least behind a full stop, most within a word.
float Disturbs(char32_t before, char32_t next)
{
	const auto isOneOf = [before](std::u32string_view signs) { return signs.find(before) != signs.npos; };
	const auto isHiragana = [](char32_t c) { return c >= 0x3041 && c < 0x30a0; };
	if(next >= '0' && next <= '9') return .6f; // "Lv. 5" stays together
	if(isOneOf(U".!?…。！？”」』")) return 0;
	if(isOneOf(U",;:、，；：–")) return .1f;
	if(isHiragana(before) && !isHiragana(next)) return .25f;
	return IsIdeograph(before) || IsIdeograph(next) || before == '-' ? .6f : .2f;
}

}

string FirstCharacters(string_view text, int count)
{
	size_t end = 0;
	char32_t before = 0;
	while(end < text.size())
	{
		size_t next = end;
		const char32_t character = NextCharacter(text, next);
		// Marks and whatever follows a joiner are not counted, so "e" with a separate accent is
		// one character and is not cut apart.
		if(!IsMark(character) && before != 0x200d && --count < 0) break;
		before = character;
		end = next;
	}
	return string(text.substr(0, end));
}

optional<vec4> TextColour(string_view text)
{
	static constexpr std::pair<string_view, string_view> names[] = {{"white", "#ffffff"}, {"black", "#000000"},
	    {"red", "#e5533d"}, {"green", "#5da548"}, {"blue", "#4c7fa8"}, {"yellow", "#ffd166"}, {"orange", "#f29f3d"},
	    {"purple", "#7a5c99"}, {"grey", "#8a7553"}};
	const auto known = std::ranges::find(names, text, &std::pair<string_view, string_view>::first);
	vec4 colour;
	if(!ParseColour(known == std::end(names) ? text : known->second, colour)) return {};
	return colour;
}

// --- Faces ----------------------------------------------------------------------

namespace {

// Widths are measured at this size and divided by it: 250 pixels mean 2.5, which is 90 at font
// size 36.
constexpr int measuredSize = 100;

struct FontFile
{
	string path;
	int index; // of the face in it
};

// Systems have all faces in one file; a page brings each in a file of its own.
FontFile FileOf(int face)
{
	const string folder = Files::AssetFolder() + "fonts/";
	for(const string& path : {folder, string("/usr/share/fonts/opentype/noto/")})
		if(Files::Exists(path + "NotoSansCJK-Bold.ttc")) return {path + "NotoSansCJK-Bold.ttc", face};
	return {folder + std::to_string(face) + ".otf", 0};
}

struct Faces
{
	Faces() { TTF_Init(); }
	~Faces()
	{
		// Each Face closes its font, which has to happen before TTF_Quit; left to the member's own
		// destructor it would come after.
		faces.clear();
		TTF_Quit();
	}
	std::map<int, Face> faces;
	int current = 2;
};

}

// Only the Korean face has quotation marks of the width that Latin texts need.
constexpr int latin = 1;

Face& CurrentFace()
{
	Faces& state = Module<Faces>();
	// The map builds a Face in place and does not move it, as its callback and its words hold its
	// address. Faces of other regions stay, so the words in older shapes remain valid.
	return state.faces.try_emplace(state.current, state.current).first->second;
}

void SetTextRegion(string_view language)
{
	static constexpr std::pair<string_view, int> regions[] = {{"jp", 0}, {"kr", 1}, {"cn", 2}, {"tc", 3}};
	const auto known = std::ranges::find(regions, language, &std::pair<string_view, int>::first);
	Module<Faces>().current = known == std::end(regions) ? latin : known->second;
	RefreshWords();
}

Face::Face(int index) : index(index)
{
	const FontFile file = FileOf(index);
	WhenThere([file] { return Files::Exists(file.path); }, [this, file] { Open(file.path, file.index); });
}

Face::~Face()
{
	if(font) TTF_CloseFont(font);
}

void Face::Open(const string& path, int number)
{
	// The font reads from this memory as long as it is open, so a member keeps it.
	file = Files::Map(path);
	font = TTF_OpenFontIndexRW(SDL_RWFromConstMem(file->data(), int(file->size())), true, measuredSize, number);
	if(!font) return Log(Level::Error, "no font Noto Sans CJK: " + string(TTF_GetError()));
	TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL); // else letters stand on whole pixels
	if(words.empty()) return;
	// These were guessed while the font was missing. The widths change in place, so pointers to
	// the words stay good, but lines made from them are out of date.
	for(auto& [text, word] : words) word.width = Measure(word.text);
	RefreshWords();
}

TTF_Font* Face::In(int pixels, int outline)
{
	// A new size or outline empties SDL_ttf's glyph cache, so neither is set without a change. One
	// font serves all sizes and keeps the last one: call this right before using it.
	if(!font || look == std::pair(pixels, outline)) return font;
	TTF_SetFontSize(font, pixels);
	TTF_SetFontOutline(font, outline);
	look = {pixels, outline};
	return font;
}

const Face::Word& Face::Find(string_view text)
{
	if(const auto known = words.find(text); known != words.end()) return known->second;
	const bool hangs = index == latin && text == "…"; // it stands at half height, where Latin texts have it on the line
	const string shown(hangs ? "..." : text);
	return words.emplace(text, Word{shown, Measure(shown), this}).first->second;
}

float Face::Measure(const string& text)
{
	int width = 0, height = 0;
	const bool known = In(measuredSize) && TTF_SizeUTF8(font, text.c_str(), &width, &height) == 0;
	// Without a font, a guess of half the font size for each byte: "lock" counts as 2.
	return known ? float(width) / measuredSize : .5f * float(text.size());
}

// --- Lines ----------------------------------------------------------------------

namespace {

struct Piece
{
	const Face::Word* word; // none: a new line begins
	bool space, breaks; // a line may break before it
	vec4 colour, light;
	int link;
	float disturbs; // when a line does break before it
};

// Cuts a text into words and follows its tags.
class Pieces
{
public:
	vector<Piece> list;
	vector<string> links;

	explicit Pieces(string_view text) : text(text)
	{
		// What starts like a tag but is none, as in "a < b", is read as ordinary text: ReadTag
		// then leaves `at` on the sign for ReadWord.
		while(at < text.size())
			if(text[at] != '<' || !ReadTag()) ReadWord();
	}

private:
	bool ReadTag()
	{
		const size_t end = text.find('>', at);
		if(end == string_view::npos) return false;
		const string_view tag = text.substr(at + 1, end - at - 1);
		if(tag.starts_with("color="))
		{
			const string name(Unquoted(tag.substr(6)));
			const auto colour = StyleColour(name);
			// A name without a colour leaves the whole tag visible in the text. For "red" the
			// second colour is "redLight", or "red" again when there is none.
			if(!colour) return false;
			colours.emplace_back(*colour, StyleColour(name + "Light").value_or(*colour));
		}
		else if(tag == "/color" && !colours.empty())
			colours.pop_back();
		else if(tag.starts_with("a href="))
		{
			link = int(links.size());
			links.emplace_back(Unquoted(tag.substr(7)));
		}
		else if(tag == "/a" && link >= 0)
			link = -1;
		else
			return false;
		at = end + 1;
		return true;
	}

	static string_view Unquoted(string_view text)
	{
		return text.size() > 1 && text.front() == '"' ? text.substr(1, text.size() - 2) : text;
	}

	void ReadWord()
	{
		const size_t begin = at;
		char32_t first = NextCharacter(text, at);
		size_t behind = at;
		// A space where no line may end counts as a no-break space from here on, so the next piece
		// gets no break before it.
		if(first == ' ' && at < text.size() && Holds(before, NextCharacter(text, behind))) first = 0xa0;
		const auto [colour, light] = colours.empty() ? std::pair(vec4(0), vec4(0)) : colours.back();
		if(first == '\r') return;
		if(first == '\n') return Add({nullptr, false, true, colour, light, link, 0}, first);
		for(size_t next = at; next < text.size(); at = next)
		{
			const char32_t character = NextCharacter(text, next);
			if(IsLetter(first) ? !IsLetter(character) : !IsMark(character)) break;
		}
		const bool space = first == ' ' || first == 0x3000;
		const bool breaks = before == ' ' || before == '-' || before == 0x3000 ||
		    ((IsIdeograph(first) || IsIdeograph(before)) && !NeverBegins(first) && !NeverEnds(before));
		Add({&CurrentFace().Find(text.substr(begin, at - begin)), space, breaks, colour, light, link,
		        Disturbs(sign, first)},
		    first);
		if(!space) sign = before;
	}

	// For a word of several letters `character` is its first, not its last. That is enough,
	// because the checks on it look for spaces, signs and ideographs, which are not gathered into
	// such words.
	void Add(Piece piece, char32_t character)
	{
		list.push_back(piece);
		before = character;
	}

	string_view text;
	size_t at = 0;
	char32_t before = 0, sign = 0; // the last character, and the last one that shows
	vector<std::pair<vec4, vec4>> colours;
	int link = -1;
};

// Breaks at the last place that fits; what cannot break stays whole.
TextShape Wrap(const Pieces& pieces, float fontSize, float width)
{
	TextShape shape;
	shape.fontSize = fontSize;
	shape.links = pieces.links;
	shape.lines.push_back({0, 0, 0});
	const auto& list = pieces.list;
	for(size_t i = 0; i < list.size();)
	{
		size_t end = i + 1;
		while(end < list.size() && list[end].word && !list[end].breaks && !list[end].space && list[i].word) ++end;
		float x = shape.lines.back().begin == shape.runs.size() ? 0 : shape.lines.back().width;
		float taken = 0;
		for(size_t k = i; k < end; ++k)
			if(list[k].word) taken += list[k].word->width * fontSize;
		// Spaces may run past the edge, since they are cut off below. What comes first on a line
		// stays however wide it is, else an empty line would stand before it. The half pixel
		// absorbs rounding: at width 300, 250 + 50.4 stays and 250 + 60 moves on.
		const bool full = width > 0 && x > 0 && !list[i].space && x + taken > width + .5f;
		if(!list[i].word || full)
		{
			shape.lines.push_back({shape.runs.size(), shape.runs.size(), 0});
			x = 0;
		}
		for(; i < end; ++i)
		{
			if(!list[i].word) continue;
			shape.runs.push_back({list[i].word, x, list[i].colour, list[i].light, list[i].link});
			x += list[i].word->width * fontSize;
		}
		shape.lines.back().end = shape.runs.size();
		shape.lines.back().width = x;
	}
	for(TextShape::Line& line : shape.lines)
	{
		// A space at the end would push centred or right-aligned lines aside. Its run remains in
		// the list, but outside of the line.
		while(line.end > line.begin && shape.runs[line.end - 1].word->text == " ")
			line.width = shape.runs[--line.end].x;
		shape.size.x = std::max(shape.size.x, line.width);
	}
	shape.size.y = float(shape.lines.size()) * lineHeight * fontSize;
	return shape;
}

// Where lines begin, from the last one on, when they are about equally long and break at good places. None if there is
// no way. Widths are those at font size 1.
vector<size_t> EvenLines(const vector<Piece>& list, size_t count, float widest)
{
	struct Break
	{
		size_t at;
		float begin, end; // of the line behind it, of the line before it
		float disturbs;
	};
	vector<Break> breaks{{0, 0, 0, 0}};
	float x = 0, end = 0;
	for(size_t i = 0; i < list.size(); ++i)
	{
		if(i > 0 && list[i].breaks && !list[i].space) breaks.push_back({i, x, end, list[i].disturbs});
		x += list[i].word->width;
		if(!list[i].space) end = x;
	}
	breaks.push_back({list.size(), x, end, 0});

	struct Way
	{
		float cost = 1e6f;
		size_t from = 0;
	};
	vector<vector<Way>> ways(count + 1, vector<Way>(breaks.size())); // by how many lines lead to which break
	ways[0][0].cost = 0;
	for(size_t line = 1; line <= count; ++line)
		for(size_t to = line; to < breaks.size(); ++to)
			for(size_t from = line - 1; from < to; ++from)
			{
				// Each line pays the square of its difference from the average. With a total of 10
				// on two lines, 6 and 4 are off by .2 and -.2 and cost .08 together; 5 and 5 cost
				// 0, but .2 for a break between plain words. So a full stop near the middle wins.
				const float width = breaks[to].end - breaks[from].begin, off = width * float(count) / end - 1;
				const float cost = ways[line - 1][from].cost + off * off + breaks[to].disturbs;
				if(width <= widest && cost < ways[line][to].cost) ways[line][to] = {cost, from};
			}
	vector<size_t> begins;
	size_t at = breaks.size() - 1;
	if(ways[count][at].cost >= 1e6f) return {};
	// From the last line back, so that the caller can insert at these places without moving those
	// still to come.
	for(size_t line = count; line > 1; --line)
	{
		at = ways[line][at].from;
		begins.push_back(breaks[at].at);
	}
	return begins;
}

}

TextShape ShapeText(string_view text, float fontSize, float width) { return Wrap(Pieces(text), fontSize, width); }

TextShape ShapeText(string_view text, float fontSize, float leastSize, bool wrap, vec2 room)
{
	Pieces pieces(text);
	TextShape shape = Wrap(pieces, fontSize, wrap ? room.x : 0);
	// Height counts from two lines on: a single line that is too high keeps its size. At leastSize
	// the loop ends even if the text does not fit, and a leastSize of 0 allows no shrinking.
	while(leastSize > 0 && fontSize > leastSize &&
	    (shape.size.x > room.x + .5f || (shape.lines.size() > 1 && shape.size.y > room.y + .5f)))
	{
		fontSize = std::max(leastSize, fontSize - 1);
		shape = Wrap(pieces, fontSize, wrap ? room.x : 0);
	}
	if(!wrap || shape.lines.size() < 2) return shape;
	vector<Piece>& list = pieces.list;
	for(size_t end = list.size() + 1; end > 0;) // one paragraph after the other, from the last one on
	{
		size_t begin = --end;
		while(begin > 0 && list[begin - 1].word) --begin;
		Pieces paragraph("");
		paragraph.list.assign(list.begin() + ptrdiff_t(begin), list.begin() + ptrdiff_t(end));
		const size_t count = Wrap(paragraph, fontSize, room.x).lines.size();
		// One line needs no balance, and five or more keep the breaks of Wrap. EvenLines gets the
		// number of lines that Wrap found, so the text does not grow higher than what was fitted
		// above.
		if(count > 1 && count < 5)
			for(const size_t at : EvenLines(paragraph.list, count, room.x / fontSize))
				list.insert(list.begin() + ptrdiff_t(begin + at), Piece{});
		end = begin;
	}
	return Wrap(pieces, fontSize, room.x);
}

vector<LinkBox> LinkBoxes(const TextShape& shape, vec2 room, float share)
{
	vector<LinkBox> boxes;
	const float height = lineHeight * shape.fontSize;
	// The lines are centred in the height, with y going up: two lines of 40 in a room of 100 begin
	// at 90.
	float top = (room.y + shape.size.y) / 2;
	for(const TextShape::Line& line : shape.lines)
	{
		const float left = (room.x - line.width) * share;
		int before = -1;
		for(size_t i = line.begin; i < line.end; ++i)
		{
			const TextShape::Run& run = shape.runs[i];
			const float begin = left + run.x, end = begin + run.word->width * shape.fontSize;
			// Neighbouring runs of one link share a box, so a link of several words has one box on
			// each line that it touches.
			if(run.link >= 0 && run.link == before)
				boxes.back().high.x = end;
			else if(run.link >= 0)
				boxes.push_back({run.link, {begin, top - height}, {end, top}});
			before = run.link;
		}
		top -= height;
	}
	return boxes;
}

}
