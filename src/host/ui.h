#pragma once
#include "host/assets.h"
#include "host/input.h"
#include "host/picture.h"
#include "host/rect.h"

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

	void NativeSize();
	void Fields(FieldList&) override;
};

enum class Align
{
	Centre,
	Left,
	Right
};

// One or more lines of text with the tags <color=#rrggbb>, <color=red> and <a href=name>.
class Text : public Component
{
public:
	vec4 colour{1};
	vec4 outline{0}; // no outline at alpha 0
	bool catches = false;
	function<void(const string&)> onLink;

	const string& Get() const { return text; }
	void Set(string_view text);
	float FontSize() const { return size; }
	void SetFontSize(float size);
	void SetMinSize(float minSize); // above 0: shrinks to fit down to this size
	void SetAlign(Align align);
	vec2 Wanted(float width = 0) const; // the room it takes, in lines no wider than `width` if that is given

	void Fields(FieldList&) override;
	void Tapped(const Touch&) override;

private:
	friend class TextDrawing;
	string text;
	float size = 36, minSize = 0;
	Align align = Align::Centre;
	bool wrap = true;
};

void SetTextRegion(string_view language); // picks the face for the language: "cn", "tc", "jp", "kr", else Latin
string FirstCharacters(string_view text, int count);

class Button : public Component
{
public:
	Action onPress; // one handler: setting it replaces
	bool usable = true;
	string sound = "click";

	void Press(); // what a finger would do, nothing when not usable

	void Fields(FieldList&) override;
	void Pressed(const Touch&) override;
	void Released(const Touch&) override;
	void Tapped(const Touch&) override;
	void Hidden() override;
};

class Switch : public Component
{
public:
	function<void(bool)> onChange; // also follows Set, when the value changes

	bool On() const { return on; }
	void Set(bool value);

	void Fields(FieldList&) override;
	void Tapped(const Touch&) override;

private:
	bool on = false;
};

// A window on larger content that is dragged and glides.
class Scroll : public Component
{
public:
	Ref<Object> content;
	bool horizontal = false, vertical = true;
	Action onScroll;

	vec2 At() const; // 0 is left and bottom, 1 right and top
	void SetAt(vec2 at);

	void Fields(FieldList&) override;
	void Pressed(const Touch&) override;
	void Dragged(const Touch&) override;
	void DragEnded(const Touch&) override;
	void Frame(float dt) override;

private:
	vec2 glide{0};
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
	vec4 padding{0}; // left, bottom, right, top
	bool fit = false; // takes the size of its content
	Align align = Align::Left; // across its direction, and where a row or column begins

	void Fields(FieldList&) override;
};

// A list of any length that has rows only for what is in view and one beyond each edge. Its first child is the
// template.
class LongList : public Component
{
public:
	// The same count keeps the place, another one starts at the top.
	void Fill(int count, function<void(Object& row, int index)> fill);
	span<Object* const> Rows() const { return rows; }
	void ScrollTo(int index);

	void Fields(FieldList&) override;
	void Frame(float dt) override;

private:
	void Place(bool refill);
	int count = 0, first = -1;
	float spacing = 0;
	vector<Object*> rows;
	function<void(Object&, int)> fill;
};

// A thumb stick.
class Stick : public Component
{
public:
	vec2 value{0}; // length up to 1

	void Fields(FieldList&) override;
	void Pressed(const Touch&) override;
	void Released(const Touch&) override;
	void Dragged(const Touch&) override;
	void DragEnded(const Touch&) override;

private:
	void Follow(const Touch& touch);
	Ref<Object> knob;
};

// A line that the player types.
class Entry : public Component
{
public:
	Action onDone;
	int longest = 20;

	const string& Get() const { return text; }
	void Set(string_view text);
	void Fields(FieldList&) override;
	void Tapped(const Touch&) override;

private:
	friend class Input;
	string text;
	Ref<Text> label;
};

vector<Object*> ElementsAt(vec2 screen); // everything under a point, front first

}
