/*
 * The vertex program spreads an instance's rectangle into four corners and passes its look on
 * unchanged; the fragment program works out each pixel from its distance to the shape, so edges
 * stay smooth at any scale. The attribute locations follow the order of Quad's members.
 */
#pragma once
// Every element of the UI is one rectangle of this program: a rounded box, a picture or a word.

namespace host::shaders {

// The corners 0 to 3 are lower left, lower right, upper left and upper right, as a strip needs
// them. Boxes, grey ones too, get a margin for shadow and smooth edge: a reach of 10 at 2 pixels a
// unit gives 15.5 units. Pictures and words get none, as `spot` would no longer fit.
constexpr const char* uiVertex = R"(
layout(location = 0) in vec4 axes;     // pixels of one unit to the right and up
layout(location = 1) in vec4 place;    // origin in pixels, pixels of a unit, kind: 0 box, 1 picture, 2 word; + 4: grey
layout(location = 2) in vec4 box;      // low and high corner in units
layout(location = 3) in vec4 region;   // of the texture
layout(location = 4) in vec4 shape;    // radius, edge, line, reach of the shadow
layout(location = 5) in vec4 clip;     // pixels
layout(location = 6) in vec4 hole;     // centre and radius in units, part of the clockwise arc
layout(location = 7) in vec4 top;
layout(location = 8) in vec4 bottom;
layout(location = 9) in vec4 edgeColour;
layout(location = 10) in vec4 lineColour;
layout(location = 11) in vec4 shadowColour;
uniform vec2 screen;

out vec2 at;
out vec2 spot;
flat out vec4 fPlace, fBox, fShape, fClip, fHole, fTop, fBottom, fEdge, fLine, fShadow;

void main()
{
	vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
	float margin = place.w - 4.0 * step(4.0, place.w) < .5 ? shape.w * 1.5 + 1.0 / place.z : 0.0;
	at = mix(box.xy - margin, box.zw + margin, corner);
	spot = mix(region.xy, region.zw, corner);
	vec2 pixel = place.xy + axes.xy * at.x + axes.zw * at.y;
	gl_Position = vec4(pixel / screen * 2.0 - 1.0, 0.0, 1.0);
	fPlace = place;
	fBox = box;
	fShape = shape;
	fClip = clip;
	fHole = hole;
	fTop = top;
	fBottom = bottom;
	fEdge = edgeColour;
	fLine = lineColour;
	fShadow = shadowColour;
}
)";

// Colours are multiplied by their alpha throughout, to suit the blending. Outside() is negative
// within the shape, and Cover() turns it into a fade one pixel wide that is .5 on the border.
// Box() lays line over face, then fills in the edge where the face leaves it free, then the shadow
// beneath what is still transparent. The arc's angle starts at the top and runs clockwise: a part
// of .25 keeps the quarter from twelve to three o'clock.
constexpr const char* uiFragment = R"(
uniform sampler2D words, picture;
in vec2 at;
in vec2 spot;
flat in vec4 fPlace, fBox, fShape, fClip, fHole, fTop, fBottom, fEdge, fLine, fShadow;
out vec4 colour;

// How far a point is outside of a rounded box.
float Outside(vec2 point, vec2 low, vec2 high, float radius)
{
	vec2 half2 = (high - low) * .5;
	float r = min(radius, min(half2.x, half2.y));
	vec2 away = abs(point - (low + high) * .5) - half2 + r;
	return length(max(away, 0.0)) + min(max(away.x, away.y), 0.0) - r;
}

float Cover(float outside) { return clamp(.5 - outside * fPlace.z, 0.0, 1.0); }
vec4 Plain(vec4 c) { return vec4(c.rgb * c.a, c.a); }

vec4 Box()
{
	vec2 face = vec2(fBox.x, fBox.y + fShape.y);
	float radius = fShape.x, outsideFace = Outside(at, face, fBox.zw, radius);
	vec4 c = Plain(mix(fBottom, fTop, smoothstep(face.y, fBox.w, at.y)));
	if(fShape.z > 0.0)
	{
		vec4 line = Plain(fLine) * (1.0 - Cover(outsideFace + fShape.z));
		c = line + c * (1.0 - line.a);
	}
	c *= Cover(outsideFace);
	if(fShape.y > 0.0) c += Plain(fEdge) * Cover(Outside(at, fBox.xy, fBox.zw, radius)) * (1.0 - Cover(outsideFace));
	if(fShape.w > 0.0)
	{
		float reach = fShape.w;
		float outside = Outside(at + vec2(0.0, reach * .4), fBox.xy, fBox.zw, radius + reach * .3);
		float dark = 1.0 - smoothstep(-reach * .5, reach, outside);
		c += Plain(fShadow) * dark * dark * (1.0 - c.a);
	}
	return c;
}

void main()
{
	if(any(lessThan(gl_FragCoord.xy, fClip.xy)) || any(greaterThan(gl_FragCoord.xy, fClip.zw))) discard;
	bool grey = fPlace.w > 3.5;
	float kind = fPlace.w - (grey ? 4.0 : 0.0);
	if(kind < .5)
		colour = Box();
	else if(kind < 1.5)
		colour = texture(picture, spot) * Plain(fTop);
	else
		colour = Plain(mix(fBottom, fTop, (at.y - fBox.y) / (fBox.w - fBox.y))) * texture(words, spot).r;
	if(fHole.z > 0.0) colour *= 1.0 - Cover(distance(at, fHole.xy) - fHole.z);
	if(fHole.w < 1.0)
	{
		vec2 way = at - (fBox.xy + fBox.zw) * .5;
		if(fract(atan(way.x, way.y) / 6.2831853 + 1.0) > fHole.w) discard;
	}
	if(grey) colour.rgb = mix(vec3(dot(colour.rgb, vec3(.3, .59, .11))), colour.rgb, .1) * .92;
}
)";

}
