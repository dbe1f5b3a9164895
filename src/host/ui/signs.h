#pragma once
// Signs are drawn with a few strokes on a field of 100 x 100, the origin at its lower left corner:
//   line points="x y x y ..." width="12" closed="true"   with round ends
//   fill points="x y x y ..." round="4"                  a filled outline
//   dot at="x y" radius="10"
//   ring at="x y" radius="30" width="10" from="0" to="270"   clockwise from the top
//   sign name="lock" at="x y" scale=".5" turn="90"        another sign, around its middle
// Each has a color (white) and may be cut="true" to take away what is below it.

#include "host/files/xml_file.h"

namespace host {

// A stroke that any thread can paint: all that it needs of the files is found.
struct Stroke
{
	function<float(vec2)> distance; // of a point to its edge, below 0 inside
	mat4 place{1}; // from its own field to the picture's
	float scale = 1;
	vec4 colour{1};
	bool cut = false;
};

// A picture of strokes, painted square by square: each is ready in a moment.
class SignPainter
{
public:
	SignPainter(vector<Stroke> strokes, int size); // pixels of its width and height

	bool PaintNext(); // one square; false: it was the last one
	const vector<glm::u8vec4>& Pixels() const { return pixels; } // in rows from below; colours carry their alpha

private:
	void Paint(const Stroke& stroke, vector<vec4>& canvas) const;

	vector<Stroke> strokes;
	int size;
	ivec2 corner{0}; // of the next square
	vector<glm::u8vec4> pixels;
};

// The strokes from the first up to `end` or the last one beside it. The colour "tint" means the given one.
vector<Stroke> ReadSign(
    const XmlFile& file, const pugi::xml_node& first, const pugi::xml_node& end, const string& tint);

}
