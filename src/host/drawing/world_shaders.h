/*
 * Holds the GLSL text that MakeWorldProgram joins into the world's programs. Vertex shaders for
 * instances build a world place from three rows; those that call Seen() first turn or mirror a
 * half mesh towards the viewer. In shading, LightAt adds sun, sky and lamps, Hazed blends in the
 * distance, and Shown comes last, as it turns light into screen colours. The ground takes a longer
 * way: its colours are painted on a map, lit on a second one and only then put into the picture.
 * See-through shaders give colour multiplied by cover.
 */
#pragma once
// The shaders of the world. `Common` comes before each of the others, `Forms` before all vertex shaders.

namespace host::shaders {

// A field that is added or moved here needs the same change in the Surroundings struct in C++,
// which is copied in byte for byte. Spare w parts carry single numbers, such as lampColour.w, by
// which GreatLight divides, so it must not be 0.
inline constexpr const char* Common = R"(
layout(std140) uniform Surroundings
{
	mat4 view, sunView;
	vec4 groundX, groundZ; // from the world to the maps of the ground
	vec4 sun; // the way to it
	vec4 sunLight, skyLight, groundLight; // groundLight.w: how much lamps shine
	vec4 haze;
	vec4 hazeRing; // its centre's x and z, where it begins, where it is full
	vec4 lamp, lampColour; // the great lamp's place and reach, its light; w: how far it hardly fades
	vec4 lampBeam; // the way of its beams on the ground, where they begin and are full: cosines of angles
	vec4 screen; // size in pixels; z: strength of the darker corners, w: seconds
};
)";

// The meshes of boxes, balls and cylinders are the halves that a viewer sees, turned to no viewer yet.
inline constexpr const char* Forms = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 inset;
layout(location = 3) in vec4 rowX;
layout(location = 4) in vec4 rowY;
layout(location = 5) in vec4 rowZ;
layout(location = 6) in vec4 colour;
layout(location = 7) in float halved; // 0: not, 1: mirrored, 2: turned, 3: upended
uniform vec3 viewer; // the way to it
struct Vertex { vec3 position, normal, inset; };
Vertex Seen()
{
	const vec3 middle = vec3(0, .5, 0);
	Vertex own = Vertex(position - middle, normal, inset);
	vec3 x = vec3(rowX.x, rowY.x, rowZ.x), y = vec3(rowX.y, rowY.y, rowZ.y), z = vec3(rowX.z, rowY.z, rowZ.z);
	vec3 towards = vec3(dot(cross(y, z), viewer), dot(cross(z, x), viewer), dot(cross(x, y), viewer)); // in its space
	if(dot(cross(x, y), z) < 0.) towards = -towards;
	if(halved == 2.)
	{
		vec3 between = normalize(normalize(towards) + vec3(0, 1, 0));
		own.normal = between * (2. * dot(between, normal)) - normal;
		own.position = own.normal * .5;
	}
	else if(halved > 0.)
	{
		vec3 turn = mix(vec3(1), vec3(-1), lessThan(towards, vec3(0)));
		if(halved == 3.) turn = vec3(1, turn.yy);
		own = Vertex(own.position * turn, own.normal * turn, own.inset * turn);
	}
	own.position += middle;
	return own;
}
vec3 Size() { return sqrt(rowX.xyz * rowX.xyz + rowY.xyz * rowY.xyz + rowZ.xyz * rowZ.xyz); }
)";

// Insets are scaled to .018 world units, but to no more than .22 of a side: a side of 1 gives
// .018, one of .05 would give .36 and gets .22. Normals are divided by the size, or they would
// lean the wrong way on stretched shapes. The shadow point moves out by .02 where a face looks at
// the sun and by up to .1 where it is edge-on. A negative colour.a makes things sway: -1 at height
// 2 moves up to .044 along each axis, after sunPoint is taken.
inline constexpr const char* ShapeVertex = R"(
out vec3 worldNormal, world, sunPoint;
out vec4 tint;
const float rounding = .018;
void main()
{
	vec3 size = Size();
	Vertex seen = Seen();
	vec3 own = seen.position + seen.inset * min(vec3(rounding) / size, .22);
	vec3 outwards = seen.normal / size;
	world = vec3(dot(rowX, vec4(own, 1)), dot(rowY, vec4(own, 1)), dot(rowZ, vec4(own, 1)));
	worldNormal = normalize(
		vec3(dot(rowX.xyz / size, outwards), dot(rowY.xyz / size, outwards), dot(rowZ.xyz / size, outwards)));
	tint = vec4(colour.rgb, max(colour.a, 0.));
	float facing = dot(worldNormal, sun.xyz);
	float away = .02 + .08 * sqrt(max(1. - facing * facing, 0.)); // so that slanted faces throw no shadow on themselves
	sunPoint = (sunView * vec4(world + worldNormal * away, 1)).xyz;
	if(colour.a < 0.) // what grows sways, the higher the more; its shadow does not
	{
		vec2 gust = sin(screen.w * vec2(1.7, 1.3) + world.xz * vec2(.9, .7) + world.zx * .4);
		world.xz -= gust * (colour.a * .022 * min(max(world.y, 0.), 2.5));
	}
	gl_Position = view * vec4(world, 1);
}
)";

// Each world program exists with and without LAMPS: some drivers take their time for what is not used, too.
inline constexpr const char* Lighting = R"(
uniform sampler2DShadow shadows;
uniform sampler2D heights; // what stands on the ground, blurred
uniform sampler2D lampLight, lampPlace; // light of all small lamps; the way to them and their height
uniform sampler2D lampShadows; // up to what height the great lamp is hidden
uniform sampler2D noise; // soft spots, from wide to small

// How much of the sun gets here, with an edge of three points of the map.
float Sunlit(vec3 at)
{
	vec2 size = vec2(textureSize(shadows, 0)), point = at.xy * size, base = floor(point + .5), part = point + .5 - base;
	base = (base - .5) / size;
	vec4 width = vec4(3. - 2. * part, 1. + 2. * part);
	vec4 shift = vec4((2. - part) / width.xy - 1., part / width.zw + 1.) / size.xyxy;
	return (width.x * width.y * texture(shadows, vec3(base + shift.xy, at.z)) +
	           width.z * width.y * texture(shadows, vec3(base + shift.zy, at.z)) +
	           width.x * width.w * texture(shadows, vec3(base + shift.xw, at.z)) +
	           width.z * width.w * texture(shadows, vec3(base + shift.zw, at.z))) / 16.;
}

vec2 OnMaps(vec3 world) { return vec2(dot(groundX, vec4(world, 1)), dot(groundZ, vec4(world, 1))); }

// How much light of the great lamp gets to a place.
float GreatLight(vec3 world, vec3 n, vec2 place)
{
	vec3 way = lamp.xyz - world;
	float far2 = dot(way, way), edge = max(1. - far2 / (lamp.w * lamp.w), 0.);
	float beam = smoothstep(lampBeam.z, lampBeam.w, abs(dot(normalize(way.xz + .0001), lampBeam.xy)));
	float light = edge * edge / (1. + far2 / (lampColour.w * lampColour.w)) + beam * edge * .3;
	float hidden = smoothstep(0., 1., texture(lampShadows, place).r - world.y);
	float facing = max(dot(n, way) * inversesqrt(far2) * .6 + .4, .2); // some is thrown back by what stands around
	return light * (1. - .8 * hidden) * facing;
}

vec3 LightAt(vec3 world, vec3 n, vec3 sunPoint, vec2 place)
{
	vec2 beside = vec2(dot(groundX.xyz, n), dot(groundZ.xyz, n)) * .22;
	float hidden = texture(heights, place + beside).r * 1.5 - clamp(world.y, 0., 1.5);
	float open = 1. - .62 * smoothstep(0., 1.05, hidden);
	vec3 light = sunLight.rgb * (Sunlit(sunPoint) * max(dot(n, sun.xyz), 0.)) +
		mix(groundLight.rgb, skyLight.rgb, n.y * .5 + .5) * open;
#ifdef LAMPS
	vec3 lamps = texture(lampLight, place).rgb;
	vec3 way = texture(lampPlace, place).xyz - vec3(0, world.y, 0);
	float towards = dot(n, way) * inversesqrt(dot(way, way) + .02);
	lamps = lamps * max(towards * .6 + .4, 0.) + lampColour.rgb * GreatLight(world, n, place);
	light += lamps * groundLight.w * mix(1., open, .6);
#endif
	return light;
}

vec3 Hazed(vec3 light, vec3 world, float waves)
{
	return mix(light, haze.rgb, smoothstep(hazeRing.z, hazeRing.w, distance(world.xz, hazeRing.xy) + waves));
}

// From light to what a screen shows: darker corners, soft highlights, a little more colour.
vec3 Shown(vec3 light)
{
	vec2 corner = gl_FragCoord.xy / screen.xy * 2. - 1.;
	light *= 1. - screen.z * dot(corner, corner);
	light = light / (light * .35 + .75);
	light = max(mix(vec3(dot(light, vec3(.3, .55, .15))), light, 1.08), 0.);
	vec3 root = sqrt(light);
	return root * .858 + sqrt(root) * .142; // nearly the power of 1 / 2.2
}
)";

// The tint's a is a glow: at 0 the colour is only lit, at 1 it shows as it is in any light, at 2
// twice as bright. Sunlit, which LightAt calls, reads the shadow map four times; along each axis
// its weights 3 - 2p and 1 + 2p add up to 4, so together they make the 16 it divides by.
inline constexpr const char* ShapeFragment = R"(
in vec3 worldNormal, world, sunPoint;
in vec4 tint;
out vec4 result;
void main()
{
	vec3 light = tint.rgb * LightAt(world, normalize(worldNormal), sunPoint, OnMaps(world));
	light = mix(light, tint.rgb * tint.a, min(tint.a, 1.));
	result = vec4(Shown(Hazed(light, world, 0.)), 1.);
}
)";

// The ground covers most of a picture, so it is painted and lit on a map of its own, which has fewer points. First its
// colours, with spots of other shades that keep it from looking like a sheet; then patches; then the light.
inline constexpr const char* GroundColourFragment = R"(
in vec3 world;
in vec4 tint;
out vec4 result;
void main()
{
	float wide = texture(noise, world.xz * .021).r, small = texture(noise, world.xz * .13).g;
	vec3 colour = sqrt(tint.rgb) * (1. + (wide - .5) * .17 + (small - .5) * .06);
	float grown = clamp((colour.g - colour.b) * 8. - .5, 0., 1.); // no green spots on salt and snow
	result = vec4(mix(colour, colour * vec3(.93, 1.015, .9), smoothstep(.5, .72, wide) * grown), 1);
}
)";

// Colours come in and go out as square roots, which gives dark shades more of a map's steps. The
// division by 1.6 lets light up to 2.56 fit below 1. One place, at, is used for groundColour and
// for the other ground maps, so corner, alongX and alongZ have to span the area that those maps
// cover. The lift of .045 keeps the ground from shadowing itself.
inline constexpr const char* GroundLightFragment = R"(
in vec2 at;
uniform sampler2D groundColour;
uniform vec3 corner, alongX, alongZ;
out vec4 result;
void main()
{
	vec3 world = corner + alongX * at.x + alongZ * at.y, colour = texture(groundColour, at).rgb;
	vec3 sunPoint = (sunView * vec4(world + vec3(0, .045, 0), 1)).xyz;
	vec3 light = colour * colour * LightAt(world, vec3(0, 1, 0), sunPoint, at);
	result = vec4(sqrt(Hazed(light, world, (texture(noise, world.xz * .021).r - .5) * 5.)) / 1.6, 1);
}
)";

// The factor 1.6 undoes the scale of the lit map, and squaring turns its root back into light. An
// upright bank lower than -.25 gets 1.25 instead, which leaves about .61 of the light. The look-up
// goes .3 against the normal, so a bank takes its colour from the ground behind its edge. Haze is
// in the map already.
inline constexpr const char* GroundFragment = R"(
in vec3 worldNormal, world, sunPoint;
in vec4 tint;
uniform sampler2D ground;
out vec4 result;
void main()
{
	vec3 n = normalize(worldNormal); // banks go on with what grows on their edge, in the shade
	float lit = max(n.y, smoothstep(-.25, -.02, world.y)); // where two pieces of ground meet, nothing shows
	vec3 light = texture(ground, OnMaps(world - vec3(n.x, 0, n.z) * .3)).rgb * mix(1.25, 1.6, lit);
	result = vec4(Shown(light * light), 1.);
}
)";

// Seen() is not needed: the stored half already has the upper side, and the map looks from above.
inline constexpr const char* GroundVertex = R"(
uniform mat4 from;
out vec3 world;
out vec4 tint;
void main()
{
	vec4 at = vec4(position, 1);
	world = vec3(dot(rowX, at), dot(rowY, at), dot(rowZ, at));
	tint = colour;
	gl_Position = from * vec4(world, 1);
}
)";

inline constexpr const char* PatchVertex = R"(
uniform mat4 from;
out vec3 world;
out vec4 tint;
out vec2 own;
flat out vec3 extent; // half its width and length, and the width of its edge
void main()
{
	extent = vec3(length(vec3(rowX.x, rowY.x, rowZ.x)), length(vec3(rowX.z, rowY.z, rowZ.z)), 0) * .5;
	extent.z = length(vec3(rowX.y, rowY.y, rowZ.y));
	vec2 grown = extent.xy + extent.z;
	own = sign(position.xz) * grown;
	vec4 at = vec4(position * vec3(grown.x / extent.x, 1, grown.y / extent.y), 1);
	world = vec3(dot(rowX, at), dot(rowY, at), dot(rowZ, at));
	tint = colour;
	gl_Position = from * vec4(world, 1);
}
)";

// Patches are painted onto a map of the ground, which is lit later; only glowing ones are drawn onto the picture.
inline constexpr const char* PatchFragment = R"(
in vec3 world;
in vec4 tint;
in vec2 own;
flat in vec3 extent;
out vec4 result;
void main()
{
	float corner = min(min(extent.x, extent.y), .9);
	vec2 outside = abs(own) - extent.xy + corner;
	float far = length(max(outside, 0.)) + min(max(outside.x, outside.y), 0.) - corner;
	vec4 wide = texture(noise, world.xz * .11), small = texture(noise, world.xz * .47);
	far += ((wide.b - .5) * 1.6 + (small.g - .5) * .8) * extent.z;
	float cover = 1. - smoothstep(-extent.z * .5, extent.z * .35, far);
	if(cover < .01) discard;
	vec3 colour = tint.a > 0. ? Shown(Hazed(tint.rgb * tint.a, world, 0.)) : sqrt(tint.rgb * (1. + (wide.g - .5) * .16));
	result = vec4(colour * cover, cover);
}
)";

// A clear radius makes a hole round the centre: with 10, cover starts at 10 units and is full at
// 14.5, and noise moves that rim by up to 2. With 0 the centre is not used, which lets several
// veils share one draw. A pattern scale of 0 or less leaves the cover without gaps.
inline constexpr const char* VeilFragment = R"(
in vec3 worldNormal, world, sunPoint;
in vec4 tint;
uniform vec4 veil; // opacity, clear radius, the centre's x and z
uniform vec4 pattern; // scale and shift
out vec4 result;
void main()
{
	vec3 n = normalize(worldNormal); // veils are large and may lie one over the other: no shadows on them
	vec3 light = tint.rgb * (sunLight.rgb * max(dot(n, sun.xyz), 0.) + mix(groundLight.rgb, skyLight.rgb, n.y * .5 + .5));
	light *= 1. - .5 * groundLight.w; // at night the lamps' island is the brightest place
	light = mix(light, tint.rgb * tint.a, min(tint.a, 1.));
	float cover = veil.x;
	vec2 drift = pattern.zw + screen.w * vec2(.004, .0026);
	float wide = texture(noise, world.xz * .03 + drift).r;
	if(veil.y > 0.) cover *= smoothstep(veil.y, veil.y * 1.35 + 1., distance(world.xz, veil.zw) + (wide - .5) * 4.);
	if(pattern.x > 0.)
		cover *= smoothstep(.28, .62, (wide + texture(noise, world.xz * pattern.xy * .1 - drift * 2.).g) * .5);
	result = vec4(Shown(Hazed(light, world, 0.)) * cover, cover);
}
)";

// Clouds and mist are level sheets with soft edges. They are drawn in cells, of which those without anything to show
// are left out.
inline constexpr const char* SheetVertex = R"(
uniform vec3 corner, alongX, alongY; // where the view meets the sheet
uniform vec2 cells;
uniform vec4 veil; // opacity, clear radius, the centre's x and z
uniform vec4 box; // its middle's x and z, half its width and length
uniform vec2 boxWay; // its own x on the ground
out vec3 world;
vec3 At(vec2 cell) { return corner + alongX * (cell.x / cells.x) + alongY * (cell.y / cells.y); }
void main()
{
	vec2 cell = vec2(gl_InstanceID % int(cells.x), gl_InstanceID / int(cells.x));
	vec3 middle = At(cell + .5);
	float reach = distance(middle, At(cell)) + distance(middle, At(cell + vec2(1, 0)));
	vec2 away = middle.xz - box.xy;
	vec2 inside = box.zw - abs(vec2(dot(away, boxWay), dot(away, vec2(-boxWay.y, boxWay.x))));
	bool empty = distance(middle.xz, veil.zw) + reach + 2. < veil.y || min(inside.x, inside.y) < -reach;
	world = At(cell + vec2(gl_VertexID & 1, gl_VertexID >> 1));
	gl_Position = empty ? vec4(2, 2, 2, 1) : view * vec4(world, 1);
}
)";
// Here inside grows from the rounded edge inwards. Cover is full 2.4 units in, and noise moves
// this by up to 1.25 to break up the rim. The colour arrives ready for the screen, worked out once
// for the whole sheet, so Shown is left out and the darker corners are added here at half
// strength. Cells that SheetVertex finds empty are put at 2, 2, 2, outside the clip space, and
// give no pixels.
inline constexpr const char* SheetFragment = R"(
in vec3 world;
uniform vec4 veil, box, pattern;
uniform vec2 boxWay;
uniform vec3 colour;
out vec4 result;
void main()
{
	vec2 drift = pattern.zw + screen.w * vec2(.004, .0026), away = world.xz - box.xy;
	float wide = texture(noise, world.xz * .03 + drift).r;
	float corner = min(min(box.z, box.w), 6.);
	vec2 outside = abs(vec2(dot(away, boxWay), dot(away, vec2(-boxWay.y, boxWay.x)))) - box.zw + corner;
	float inside = corner - length(max(outside, 0.)) - min(max(outside.x, outside.y), 0.);
	float cover = veil.x * smoothstep(0., 2.4, inside + (wide - .5) * 2.5);
	if(veil.y > 0.) cover *= smoothstep(veil.y, veil.y * 1.35 + 1., distance(world.xz, veil.zw) + (wide - .5) * 4.);
	if(pattern.x > 0.)
		cover *= smoothstep(.28, .62, (wide + texture(noise, world.xz * pattern.xy * .1 - drift * 2.).g) * .5);
	vec2 edge = gl_FragCoord.xy / screen.xy * 2. - 1.;
	float billows = (wide - .5) * .22 + (texture(noise, world.xz * .022 - drift).g - .5) * .26; // else it is a flat stain
	result = vec4(colour * (1. + billows - screen.z * .5 * dot(edge, edge)) * cover, cover);
}
)";

// Serves shadow and height maps alike; viewer and from make the difference. Heights are stored in
// parts of 1.5 units, which LightAt multiplies back, so both numbers have to change together: a
// thing .75 high gives .5.
inline constexpr const char* DepthVertex = R"(
uniform mat4 from;
out float height;
void main()
{
	vec4 at = vec4(Seen().position, 1);
	vec4 world = vec4(dot(rowX, at), dot(rowY, at), dot(rowZ, at), 1);
	height = world.y / 1.5;
	gl_Position = from * world;
}
)";
// Only depth is wanted, and OpenGL writes that by itself.
inline constexpr const char* DepthFragment = "void main() {}";
// What is taller than 1.5 units counts as 1, and what lies below the ground as 0.
inline constexpr const char* HeightFragment = R"(
in float height;
out vec4 result;
void main() { result = vec4(clamp(height, 0., 1.)); }
)";

// Vertices 0, 1 and 2 land on (-1, -1), (3, -1) and (-1, 3), so one triangle covers the whole
// target, and on the target at runs from 0 to 1.
inline constexpr const char* ScreenVertex = R"(
out vec2 at;
void main()
{
	at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.;
	gl_Position = vec4(at * 2. - 1., 0, 1);
}
)";
// Blurs along one direction, so it runs twice. The offsets lie between points, where linear
// filtering reads two at once: five look-ups cover nine points. The weights .227 + 2 * .316 + 2 *
// .0703 make nearly 1, so even areas keep their value.
inline constexpr const char* BlurFragment = R"(
in vec2 at;
uniform sampler2D picture;
uniform vec2 way;
out vec4 result;
void main()
{
	result = texture(picture, at) * .227 + (texture(picture, at + way * 1.385) + texture(picture, at - way * 1.385)) * .316 +
		(texture(picture, at + way * 3.231) + texture(picture, at - way * 3.231)) * .0703;
}
)";

// Alpha becomes 1, so the result is opaque even where the picture is clear.
inline constexpr const char* StretchFragment = R"(
in vec2 at;
uniform sampler2D picture;
out vec4 result;
void main() { result = vec4(texture(picture, at).rgb, 1); }
)";

}
