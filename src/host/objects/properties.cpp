/*
 * Pairs a getter with a setter for values of an object, so that place, looks, size and scroll
 * position can be read and written in one uniform way. The component behind a value is looked up
 * at each access; where it is missing, a read gives a fixed default and a write has no lasting
 * effect.
 */
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace host::property {

namespace {

// A group's alpha goes before that of an image, and an image's before a text's. With none of them
// the result is a shared spare, set back to 1 at each call, so that a write to it is forgotten by
// the next read.
float& AlphaOf(Object& object)
{
	static float none;
	if(auto* group = object.Get<Group>()) return group->alpha;
	if(auto* image = object.Get<Image>()) return image->colour.a;
	if(auto* text = object.Get<Text>()) return text->colour.a;
	return none = 1;
}

vec4& ColourOf(Object& object)
{
	static vec4 none;
	if(auto* image = object.Get<Image>()) return image->colour;
	if(auto* text = object.Get<Text>()) return text->colour;
	return none = vec4(1);
}

}

const Property<vec3> Position{
    "position", [](Object& o) { return o.Position(); }, [](Object& o, const vec3& v) { o.SetPosition(v); }};
const Property<vec3> WorldPosition{
    "position", [](Object& o) { return o.WorldPosition(); }, [](Object& o, const vec3& v) { o.SetWorldPosition(v); }};
const Property<vec3> Angles{
    "angles", [](Object& o) { return o.Angles(); }, [](Object& o, const vec3& v) { o.SetAngles(v); }};
const Property<vec3> Scale{
    "scale", [](Object& o) { return o.Scale(); }, [](Object& o, const vec3& v) { o.SetScale(v); }};
const Property<float> Alpha{
    "alpha", [](Object& o) { return AlphaOf(o); }, [](Object& o, const float& v) { AlphaOf(o) = v; }};
const Property<vec4> Colour{
    "colour", [](Object& o) { return ColourOf(o); }, [](Object& o, const vec4& v) { ColourOf(o) = v; }};
const Property<float> Fill{"fill",
    [](Object& o) {
	    const auto* image = o.Get<Image>();
	    return image ? image->fill : 0;
    },
    [](Object& o, const float& v) {
	    if(auto* image = o.Get<Image>()) image->fill = v;
    }};
const Property<vec2> Size{"size", [](Object& o) { return o.GetRect() ? o.GetRect()->Size() : vec2(0); },
    [](Object& o, const vec2& v) {
	    if(o.GetRect()) o.GetRect()->SetSize(v);
    }};
const Property<vec2> Scroll{"scroll",
    [](Object& o) {
	    // The qualifier is needed: plain Scroll would name the property being defined here.
	    const auto* scroll = o.Get<host::Scroll>();
	    return scroll ? scroll->At() : vec2(0);
    },
    [](Object& o, const vec2& v) {
	    if(auto* scroll = o.Get<host::Scroll>()) scroll->SetAt(v);
    }};

}
