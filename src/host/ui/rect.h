#pragma once
#include "host/objects/object.h"

namespace host {

struct Area;

// Place and size of a UI element. Its corners are parent size x From + Low and parent size x To + High; a list places
// its children itself. Where its own length is 0, a text or list that fits takes the length of its content.
// The layout is never stale: reading a size or position brings it up to date. The pivot is the origin of an element's
// own space, so Object::Position and Object::World go from the parent's pivot to its own.
class Rect : public Component
{
public:
	vec2 From() const { return from; }
	vec2 To() const { return to; }
	vec2 Low() const;
	vec2 High() const;
	void SetAnchors(vec2 from, vec2 to);
	void SetOffsets(vec2 low, vec2 high);
	void SetPivot(vec2 pivot); // the element stays where it is

	vec2 Size() const;
	void SetSize(vec2 size); // around the pivot
	void Stretch(); // over its parent
	void SetWidest(float width); // where it stretches; 0: as wide as its parent lets it

	bool Contains(vec2 screen) const;
	vec2 ToLocal(vec2 screen) const; // from canvas units to this element's space
	array<vec3, 4> WorldCorners() const; // bottom left, top left, top right, bottom right
	Area OnScreen() const; // what it covers, in canvas units
	vec2 LowCorner() const { return -pivot * Size(); } // in its own space

	// For the object, which asks before its place is read and tells when it is set.
	void Settle() const; // brings the layout of its whole tree up to date
	void Shift(vec2 offset); // moves the offsets by as much as the object's position changes

	bool Fits(int axis) const; // whether the content decides about the length along this axis
	// Says that the size this element wants, or the order or number of its children, has changed.
	void Invalidate();

	void Fields(FieldList&) override;

private:
	friend class Object;
	friend class Layout;
	Rect* Above() const;
	float Narrowed(float width) const;
	float WidthIn(float room) const;
	float HeightIn(float room, float width) const;
	void Take(vec2 size, vec2 lowCorner, const Rect& parent);
	void Arrange();

	vec2 from{.5f}, to{.5f}, low{-50}, high{50}, pivot{.5f};
	vec2 size{100};
	float widest = 0;
	bool stale = true; // then all elements above it are stale too
};

// The root of a UI tree: as large as the screen's canvas. 100 canvas units are 1 world unit.
struct Canvas : Component
{
	void Created() override;
	void Resized() override;
	void Fields(FieldList&) override;
};

// Where the UI element's parent shows a point of the world; zero without a main camera.
vec2 ToUi(vec3 world, Object& parent);

// Stands where its parent shows the target's position + point (without target: the world point), plus offset. Once its
// target is destroyed it stays where it is.
struct Follow : Component
{
	Ref<Object> target;
	vec3 point{0};
	vec2 offset{0};

	void Fields(FieldList&) override;
	void Created() override;
	void Place();
};

}
