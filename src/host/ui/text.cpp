/*
 * Keeps a text with its layout settings and shapes it when asked. Setters drop the kept shape and
 * one-line size; Wanted, Within and Shape make new ones through ShapeText. A counter shared by all
 * texts goes up when words or fonts change. Get compares it with the text's own number and may
 * drop the kept values, so it has to run before they are used.
 */
#include "host/files/fields.h"
#include "host/host.h"
#include "host/ui/text_shape.h"
#include "host/ui/ui.h"

namespace host {

namespace {

struct Words
{
	function<string(string_view)> source;
	int language = 1; // another number after every change
};

}

void SetWordsSource(function<string(string_view name)> source)
{
	Module<Words>().source = std::move(source);
	RefreshWords();
}

void RefreshWords()
{
	++Module<Words>().language;
	for(const Object* root : Roots())
		for(const Text* text : root->FindAll<Text>())
			if(Rect* rect = text->object.GetRect()) rect->Invalidate();
}

const string& Text::Get() const
{
	const Words& all = Module<Words>();
	if(language == all.language) return text;
	language = all.language;
	// Dropped even for a text without a name, because a new font also comes through RefreshWords
	// and changes the widths.
	shape = nullptr;
	oneLine.reset();
	if(!words.empty() && all.source) text = all.source(words);
	return text;
}

void Text::Changed()
{
	shape = nullptr;
	oneLine.reset();
	Rect* rect = object.GetRect();
	if(rect && (rect->Fits(0) || rect->Fits(1))) rect->Invalidate();
}

void Text::Set(string_view to)
{
	// Cleared even when the text is the same, or the next change of language would replace it.
	words.clear();
	if(text == to) return;
	text = to;
	Changed();
}

void Text::SetWords(string_view name)
{
	if(words == name) return;
	words = name;
	// The shared counter starts at 1 and goes up, so 0 makes the next Get look up the name.
	language = 0;
	Changed();
}

void Text::SetFontSize(float to)
{
	size = to;
	Changed();
}

void Text::SetMinSize(float to)
{
	minSize = to;
	Changed();
}

void Text::SetAlign(Align to) { align = to; }

void Text::SetWrap(bool to)
{
	wrap = to;
	Changed();
}

vec2 Text::Wanted(float width) const
{
	if(Get().empty()) return vec2(0);
	if(wrap && width > 0) return glm::ceil(ShapeText(text, size, width).size);
	if(!oneLine) oneLine = glm::ceil(ShapeText(text, size, 0).size);
	return *oneLine;
}

vec2 Text::Within(float most) const
{
	const vec2 whole = Wanted();
	if(whole.x <= most || most <= 0) return whole;
	const float least = minSize > 0 ? minSize : size;
	TextShape lines = ShapeText(Get(), size, least, false, {most, 1e6f});
	if(lines.size.x > most && wrap) lines = ShapeText(Get(), least, most);
	return {most, std::ceil(lines.size.y)};
}

const TextShape& Text::Shape() const
{
	const vec2 room = object.GetRect() ? object.GetRect()->Size() : vec2(1e6f);
	const string& words = Get();
	if(shape && shapedFor == room) return *shape;
	shapedFor = room;
	shape = std::make_shared<TextShape>(ShapeText(words, size, minSize, wrap, room));
	return *shape;
}

// Finds the link under the finger.
void Text::Tapped(const Touch& touch)
{
	const Rect* rect = object.GetRect();
	if(!onLink || !rect) return;
	const TextShape& lines = Shape();
	const vec2 at = rect->ToLocal(touch.position) - rect->LowCorner();
	const vector<LinkBox> boxes = LinkBoxes(lines, rect->Size(), Share(align));
	const auto box = std::ranges::find_if(boxes, [&](const LinkBox& one) { return one.Contains(at); });
	if(box == boxes.end()) return;
	// Copied, as the handler may set another text and so drop the shape that holds the link.
	const string link = lines.links[size_t(box->link)];
	onLink(link);
}

HOST_COMPONENT(Text, text, words, colour, outline, shadow, catches, size, minSize, align, wrap)

}
