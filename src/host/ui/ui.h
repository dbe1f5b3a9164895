#pragma once
#include "host/device/input.h"
#include "host/drawing/drawing.h"
#include "host/files/assets.h"
#include "host/ui/picture.h"
#include "host/ui/rect.h"
#include <glm/gtc/type_precision.hpp>

namespace host {

struct Image : Component
{
	Picture picture;
	vec4 region{0, 0, 1, 1}; // part of the picture
	vec4 colour{1};
	float fill = 1; // held within 0..1 when drawn, as a bar or a clockwise arc
	bool arc = false;
	bool grey = false; // the look of the unavailable
	bool catches = true; // touches, also at alpha 0
	string material; // for SetMaterial
	Look look; // clearRadius is a hole around patternShift, in canvas units from the pivot

	void NativeSize();
	void Fields(FieldList&) override;
};

enum class Align
{
	Centre,
	Left,
	Right
};
// The part of the free room that is left of something so aligned.
constexpr float Share(Align align) { return align == Align::Left ? 0 : align == Align::Centre ? .5f : 1; }

struct TextShape;

// One corner of a triangle of words, in the element's own space.
struct WordVertex
{
	vec2 position{0};
	glm::u8vec4 colour{255};
	vec2 spot{0}; // in the picture of all letters
};

// Beside a Text: changes the triangles of its words before they are drawn. They come as top left, top right, bottom
// right, bottom right, bottom left, top left; what it leaves must be level bands of the same order.
struct WordEffect : Component
{
	virtual void ModifyMesh(vector<WordVertex>& vertices) const = 0;
};

// One or more lines of text with the tags <color=#rrggbb>, <color=red> and <a href=name>.
class Text : public Component
{
public:
	vec4 colour{1};
	vec4 outline{0}, shadow{0}; // none at alpha 0
	bool catches = false; // touches; a text with links always does
	function<void(const string&)> onLink;

	const string& Get() const;
	void Set(string_view text);
	void SetWords(string_view name); // a text of the game, in the language of the moment
	void SetFontSize(float size);
	void SetMinSize(float minSize); // above 0: shrinks to fit down to this size
	void SetAlign(Align align);
	void SetWrap(bool wrap); // off: one line, however long
	vec2 Wanted(float width = 0) const; // the room it takes, in lines no wider than `width` if that is given
	vec2 Within(float most) const; // on one line, shrunk if need be; only then on several lines
	const TextShape& Shape() const; // its lines as they are drawn
	Align GetAlign() const { return align; }

	void Fields(FieldList&) override;
	void Tapped(const Touch&) override;

private:
	void Changed();
	mutable string text;
	string words; // the name of the text of the game that it shows, if it shows one
	float size = 36, minSize = 0;
	Align align = Align::Centre;
	bool wrap = true;
	mutable int language = 0; // of the text and its shape
	mutable std::shared_ptr<const TextShape> shape;
	mutable vec2 shapedFor{0};
	mutable optional<vec2> oneLine; // what Wanted() has found
};

// Where texts with a name get their words. They follow the language: refresh them when it changes.
void SetWordsSource(function<string(string_view name)> source);
void RefreshWords();

void SetTextRegion(string_view language); // picks the face for the language: "cn", "tc", "jp", "kr", else Latin
string FirstCharacters(string_view text, int count); // never splits a character

// Gives an element a look of the style sheet: its picture, or the size, colour and outline of its text.
void SetStyle(Object& element, string_view style);

class Button : public Component
{
public:
	Action onPress; // one handler: setting it replaces
	bool usable = true;
	string sound = "click";

	void Press(); // what a finger would do, nothing when not usable
	void Renew(); // it does something else from now on; the second of two taps was for what it did before
	void Follows(const Button& other); // in its place, as everybody knows: a moment later a tap there means this one
	float Sunk() const; // 1 while pressed, then back to 0 in a moment

	void Fields(FieldList&) override;
	void Pressed(const Touch&) override;
	void Released(const Touch&) override;
	void Tapped(const Touch&) override;
	void Hidden() override;

private:
	bool down = false;
	double released = -1;
};

// Has two looks: the style names the one for on. A part named "knob" moves from left to right, one named "mark" shows
// only while on.
class Switch : public Component
{
public:
	function<void(bool)> onChange; // also follows Set, when the value changes

	bool On() const { return on; }
	void Set(bool value);

	void Fields(FieldList&) override;
	void Created() override;
	void Tapped(const Touch&) override;

private:
	void Refresh();
	bool on = false;
};

// A window on larger content that is dragged and glides. Nothing of the content shows outside of it.
class Scroll : public Component
{
public:
	Ref<Object> content;
	bool horizontal = false, vertical = true;
	Action onScroll;

	vec2 At() const; // 0 is left and bottom, 1 right and top
	void SetAt(vec2 at);
	void Bring(Object& element); // scrolls until the element is in view

	void Fields(FieldList&) override;
	void Dragged(const Touch&) override;
	void DragEnded(const Touch&) override;
	void Frame(float dt) override;

private:
	struct View;
	View Measure() const;
	void MoveTo(vec2 place);
	bool Passes(const Touch& touch);
	Ref<Scroll> outer; // takes the drags along the direction in which this one does not scroll
	bool dragged = false;
	double draggedAt = 0;
	vec2 glide{0}; // canvas units a second
	vec2 placed{0};
};

// Fades and shuts off everything below it.
struct Group : Component
{
	float alpha = 1;
	bool input = true;

	void Fields(FieldList&) override;
};

enum class Direction
{
	Column,
	Row,
	Grid
};

// Places its children one after the other. Hidden ones take no room.
struct List : Component
{
	Direction direction = Direction::Column;
	vec2 spacing{0};
	vec4 padding{0}; // left, top, right, bottom
	bool fit = false; // takes the size of its content
	Align align = Align::Left; // of its lines; Centre also keeps a column in the middle of its height

	void Fields(FieldList&) override;
};

// Fills a Scroll of any length with rows only for what is in view and one beyond each edge. The first child of the
// content is the template.
class LongList : public Component
{
public:
	float spacing = 0;

	// The same count keeps the place, another one starts at the top.
	void Fill(int count, function<void(Object& row, int index)> fill);
	span<Object* const> Rows() const { return rows; }

	void Fields(FieldList&) override;
	void LateFrame(float dt) override;

private:
	void Place(bool refill);
	Object* Template() const;
	int count = 0, first = 0;
	vector<Object*> rows, spare;
	function<void(Object&, int)> fill;
};

// A thumb stick. Its part named "knob" follows the finger.
class Stick : public Component
{
public:
	vec2 value{0}; // length up to 1

	void Fields(FieldList&) override;
	void Pressed(const Touch&) override;
	void Released(const Touch&) override;
	void Dragged(const Touch&) override;
	void Hidden() override;

private:
	void Follow(vec2 offset);
};

// A line that the player types. Its first text shows it.
class Entry : public Component
{
public:
	Action onDone;
	int longest = 20;

	const string& Get() const { return text; }
	void Set(string_view text);
	void Type(string_view typed); // "\b" takes the last character away, "\n" ends the entry
	bool IsOpen() const;

	void Fields(FieldList&) override;
	void Tapped(const Touch&) override;
	void Hidden() override;

private:
	void Refresh();
	string text;
};

vector<Object*> ElementsAt(vec2 screen); // everything under a point that catches touches, front first

}
