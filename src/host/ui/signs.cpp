/*
 * Reads signs from XML and paints them into pixels with smooth edges. ReadSign lets a Pen turn
 * nodes into strokes, each holding a distance function in the sign's own field of 100 x 100, a
 * matrix to the picture's field, a scale and a colour; signs used inside others are read by a
 * nested Pen that adds to the same strokes. SignPainter then paints all strokes, in reading order,
 * into one square of the picture per call of PaintNext, which is repeated until it returns false.
 */
#include "host/ui/signs.h"
#include "host/drawing/palette.h"
#include "host/files/assets.h"
#include "host/host.h"
#include <glm/gtc/matrix_transform.hpp>

namespace host {

namespace {

using Distance = function<float(vec2)>;

constexpr int Side = 128, Smallest = 8; // pixels of squares

// The signs that other pictures use: assets/pictures/signs.xml.
struct CommonSigns
{
	std::unique_ptr<XmlFile> file;

	CommonSigns()
	{
		const auto text = Load<string>("signs", "signs");
		// Without the file an empty document takes its place, so lookups find no sign instead of
		// failing on a null file.
		file = std::make_unique<XmlFile>("pictures/signs.xml", text ? *text : string_view("<pictures/>"));
	}
};

struct Pen
{
	const XmlFile& file;
	const string& tint;
	vector<Stroke>& strokes;
	mat4 place{1}; // from the sign's field to the picture's
	float scale = 1;
	int depth = 0;

	// Reads siblings from first up to but not including end; an empty end means up to the last
	// one.
	void Read(pugi::xml_node first, const pugi::xml_node& end = {});
	void ReadStroke(const pugi::xml_node& stroke);
	void ReadCommon(const pugi::xml_node& use);
};

vec2 PointOf(const pugi::xml_node& node, vec2 fallback = vec2(50))
{
	const auto numbers = NumbersIn(node.attribute("at").value());
	return numbers.size() == 2 ? vec2(numbers[0], numbers[1]) : fallback;
}

float ToSegment(vec2 point, vec2 from, vec2 to)
{
	const vec2 way = to - from, own = point - from;
	// The clamp keeps the nearest point on the segment: from (0, 0) to (10, 0), the point (13, 4)
	// is 5 away. The 1e-6 avoids a division by zero when both ends are the same.
	return glm::length(own - way * glm::clamp(glm::dot(own, way) / std::max(glm::dot(way, way), 1e-6f), 0.f, 1.f));
}

vector<vec2> PointsOf(const pugi::xml_node& node)
{
	const auto numbers = NumbersIn(node.attribute("points").value());
	vector<vec2> points;
	// Numbers are taken in pairs; an odd one at the end is dropped.
	for(size_t i = 1; i < numbers.size(); i += 2) points.emplace_back(numbers[i - 1], numbers[i]);
	return points;
}

Distance Line(const pugi::xml_node& node)
{
	vector<vec2> points = PointsOf(node);
	if(node.attribute("closed").as_bool() && !points.empty()) points.push_back(points.front());
	// Distances are negative inside the stroke. Fewer than two points leave 1e9, so nothing is
	// painted.
	return [points, half = node.attribute("width").as_float(12) / 2](vec2 at) {
		float least = 1e9f;
		for(size_t i = 1; i < points.size(); ++i) least = std::min(least, ToSegment(at, points[i - 1], points[i]));
		return least - half;
	};
}

Distance Fill(const pugi::xml_node& node)
{
	return [points = PointsOf(node), round = node.attribute("round").as_float()](vec2 at) {
		float least = 1e9f;
		bool inside = false;
		for(size_t i = 0; i < points.size(); ++i)
		{
			const vec2 a = points[i], b = points[(i + 1) % points.size()];
			least = std::min(least, ToSegment(at, a, b));
			// Counts the edges crossed on the way along x: an odd number means inside. Level edges
			// fail the first test, so the division is never by zero.
			if((a.y > at.y) != (b.y > at.y) && at.x < a.x + (at.y - a.y) / (b.y - a.y) * (b.x - a.x)) inside = !inside;
		}
		// Taking off the rounding pushes the edge outwards by that much, which rounds the outer
		// corners.
		return (inside ? -least : least) - round;
	};
}

Distance Dot(const pugi::xml_node& node)
{
	return [middle = PointOf(node), radius = node.attribute("radius").as_float(10)](
	           vec2 at) { return glm::distance(at, middle) - radius; };
}

Distance Ring(const pugi::xml_node& node)
{
	const float from = node.attribute("from").as_float(0), to = node.attribute("to").as_float(360);
	const float radius = node.attribute("radius").as_float(30), half = node.attribute("width").as_float(12) / 2;
	return [=, middle = PointOf(node)](vec2 at) {
		const vec2 way = at - middle;
		// Degrees from the y axis towards the x axis, counted from the arc's start. With an arc
		// from 90 to 180, a point at 45 gives 675, then 315, which is more than 90 and so outside.
		// The 720 keeps fmod's input from being negative for usual starts.
		const float angle = std::fmod(glm::degrees(std::atan2(way.x, way.y)) - from + 720, 360.f);
		if(angle <= to - from) return std::abs(glm::length(way) - radius) - half;
		const auto end = [&](float degrees) {
			const float turn = glm::radians(degrees);
			return glm::distance(way, vec2(std::sin(turn), std::cos(turn)) * radius) - half;
		};
		// Beside the arc, the nearer of its two round ends decides.
		return std::min(end(from), end(to));
	};
}

void Pen::ReadStroke(const pugi::xml_node& stroke)
{
	// A new kind must return true distances in field units: Paint drops or fills whole squares by
	// one distance at their middle.
	static const std::map<string, Distance (*)(const pugi::xml_node&)> kinds = {
	    {"line", Line}, {"fill", Fill}, {"dot", Dot}, {"ring", Ring}};
	const auto kind = kinds.find(stroke.name());
	if(kind == kinds.end()) return file.Fault(stroke, "no stroke " + string(stroke.name()));
	file.Check(stroke, {"points", "width", "closed", "round", "at", "radius", "from", "to", "color", "cut"});
	vec4 colour(1);
	if(string name = stroke.attribute("color").value(); !name.empty())
	{
		// This name stands for the colour the caller of ReadSign chose, also within nested signs.
		if(name == "tint") name = tint;
		if(const auto known = FindColour(name))
			colour = vec4(ToShown(*known), 1);
		else
			file.Fault(stroke, "no colour " + name);
	}
	strokes.push_back({kind->second(stroke), place, scale, colour, stroke.attribute("cut").as_bool()});
}

void Pen::ReadCommon(const pugi::xml_node& use)
{
	const XmlFile& common = *Module<CommonSigns>().file;
	const pugi::xml_node sign = common.Top().find_child_by_attribute("name", use.attribute("name").value());
	// The depth limit ends signs that use themselves, directly or in a circle.
	if(!sign || depth > 4) return file.Fault(use, "no sign " + string(use.attribute("name").value()));
	Pen pen{common, tint, strokes, place, scale, depth + 1};
	const float size = use.attribute("scale").as_float(1), turn = glm::radians(use.attribute("turn").as_float());
	const vec2 x = vec2(std::cos(turn), -std::sin(turn)) * size, y = vec2(std::sin(turn), std::cos(turn)) * size;
	// Puts the middle of the used sign at the given point: at 50 50 with scale .5 the origin is 25
	// 25, so it covers 25 to 75.
	const vec2 origin = PointOf(use) - (x + y) * 50.f;
	pen.place = place * mat4(vec4(x, 0, 0), vec4(y, 0, 0), vec4(0, 0, 1, 0), vec4(origin, 0, 1));
	// Distances measured in the nested sign's units need this factor to count in the picture's.
	pen.scale *= size;
	pen.Read(sign.first_child());
}

void Pen::Read(pugi::xml_node stroke, const pugi::xml_node& end)
{
	for(; stroke && stroke != end; stroke = stroke.next_sibling())
	{
		if(stroke.type() != pugi::node_element) continue;
		if(stroke.name() == string_view("sign"))
			ReadCommon(stroke);
		else
			ReadStroke(stroke);
	}
}

}

SignPainter::SignPainter(vector<Stroke> strokes, int size) : strokes(std::move(strokes)), size(size) {}

bool SignPainter::PaintNext()
{
	// Kept between calls to save the allocation, one per thread so that painters on different
	// threads do not mix.
	static thread_local vector<vec4> canvas; // colours carry their alpha
	canvas.assign(size_t(Side) * Side, vec4(0));
	pixels.resize(size_t(size) * size); // here, since so much new memory takes its time
	for(const Stroke& stroke : strokes) Paint(stroke, canvas);
	// The last squares may reach past the picture: at size 200 the second one covers 128 to 200.
	const ivec2 end = glm::min(corner + Side, ivec2(size));
	for(int y = corner.y; y < end.y; ++y)
		for(int x = corner.x; x < end.x; ++x)
			if(const vec4& colour = canvas[size_t(y - corner.y) * Side + x - corner.x]; colour.a > 0)
				pixels[size_t(y) * size + x] = colour * 255.f + .5f;
	corner.x += Side;
	if(corner.x >= size) corner = {0, corner.y + Side};
	return corner.y < size;
}

// Parts that the stroke does not touch are left out whole, and those inside of it need no distances.
void SignPainter::Paint(const Stroke& stroke, vector<vec4>& canvas) const
{
	const float points = float(size) / 100;
	// From pixels to the stroke's own field: first divided by the pixels per unit, then through
	// the inverse of its place.
	const mat4 back = glm::scale(glm::inverse(stroke.place), vec3(1 / points));
	const auto distanceAt = [&](vec2 pixel) {
		return stroke.distance(vec2(back[0]) * pixel.x + vec2(back[1]) * pixel.y + vec2(back[3])) * stroke.scale *
		    points;
	};
	const auto paint = [&](const auto& paintPart, ivec2 from, int side) -> void {
		// Half a square's diagonal is about .707 of its side; the rest is a margin for the soft
		// edge. If the middle is farther out than this, no pixel is touched; if it is as far
		// inside, all are covered.
		const float middle = distanceAt(vec2(from) + side * .5f), most = side * .71f + 1;
		if(middle > most || from.x >= size || from.y >= size) return;
		const bool inside = middle < -most;
		// Squares on the edge are quartered from 128 down to 8 pixels, where distances are taken
		// pixel by pixel.
		if(const int half = side / 2; side > Smallest && !inside)
		{
			for(const ivec2 part : {ivec2(0), ivec2(half, 0), ivec2(0, half), ivec2(half)})
				paintPart(paintPart, from + part, half);
			return;
		}
		for(int y = from.y; y < from.y + side; ++y)
			for(int x = from.x; x < from.x + side; ++x)
			{
				// The edge is one pixel wide: distance 0 covers half, .5 outside covers nothing,
				// .5 inside all.
				const float cover = inside ? 1 : glm::clamp(.5f - distanceAt(vec2(x + .5f, y + .5f)), 0.f, 1.f);
				vec4& pixel = canvas[size_t(y - corner.y) * Side + x - corner.x];
				// What lies below fades by the cover, alpha included. A cut stops there and so
				// leaves a hole in the strokes before it, not in later ones.
				pixel *= 1 - cover;
				if(!stroke.cut) pixel += stroke.colour * cover;
			}
	};
	paint(paint, corner, Side);
}

vector<Stroke> ReadSign(const XmlFile& file, const pugi::xml_node& first, const pugi::xml_node& end, const string& tint)
{
	// The distance functions hold their own copies of points and numbers, so the strokes do not
	// need the XML nodes afterwards.
	vector<Stroke> strokes;
	Pen{file, tint, strokes}.Read(first, end);
	return strokes;
}

}
