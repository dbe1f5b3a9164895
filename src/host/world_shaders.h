/*
 * GLSL sources for lit, instanced forms and for the maps that their light depends on. The vertex
 * shaders for forms rebuild a 3 by 4 matrix from three row attributes, so attribute locations must
 * agree between them and the mesh. `DepthVertex` serves the passes that run first: its depth gives
 * the sun's shadows and its height, once blurred, tells `Lighting` how closed in a point is.
 * `Lighting` has no `main`; it declares the inputs, samplers and `result` that the shape, patch
 * and veil fragment shaders use, so it must stand before them.
 */
#pragma once
// The shaders of the world. `Common` comes before each of the others.

namespace host::shaders {

// Only mat4 and vec4 members, so std140 adds no padding: two matrices and nine vectors make 272
// bytes. Whoever fills the buffer must keep this order, and a vec3 or float added here would shift
// what follows.
inline constexpr const char* Common = R"(
layout(std140) uniform Surroundings
{
	mat4 view, sunView;
	vec4 groundX, groundZ; // from the world to the maps of the ground
	vec4 sun; // the way to it
	vec4 sunLight, skyLight, groundLight; // groundLight.w: how much lamps shine
	vec4 haze; // w: whether ground near 0 is varied
	vec4 hazeRing; // its centre's x and z, where it begins, where it is full
	vec4 screen; // size in pixels; z: strength of the darker corners, w: seconds
};
)";

// `size` holds the lengths of the matrix columns, the scale along each own axis, and must not be
// 0. Dividing the inset by it keeps rounded edges .018 wide in the world: at scale 2 the inset is
// .009, while at .05 it would be .36 and is held at .22 so thin forms don't fold over. Normals are
// divided by the scale twice, which is right only while the axes stay perpendicular. `sunPoint`
// starts .03 off the surface, or it would shadow itself, and skips the division by w, so `sunView`
// must be a parallel projection.
inline constexpr const char* ShapeVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 inset;
layout(location = 3) in vec4 rowX;
layout(location = 4) in vec4 rowY;
layout(location = 5) in vec4 rowZ;
layout(location = 6) in vec4 colour;
out vec3 worldNormal, world, sunPoint;
out vec4 tint;
const float rounding = .018;
void main()
{
	vec3 size = sqrt(rowX.xyz * rowX.xyz + rowY.xyz * rowY.xyz + rowZ.xyz * rowZ.xyz);
	vec3 own = position + inset * min(vec3(rounding) / size, .22);
	vec3 outwards = normal / size;
	world = vec3(dot(rowX, vec4(own, 1)), dot(rowY, vec4(own, 1)), dot(rowZ, vec4(own, 1)));
	worldNormal = normalize(
		vec3(dot(rowX.xyz / size, outwards), dot(rowY.xyz / size, outwards), dot(rowZ.xyz / size, outwards)));
	tint = colour;
	sunPoint = (sunView * vec4(world + worldNormal * .03, 1)).xyz;
	gl_Position = view * vec4(world, 1);
}
)";

inline constexpr const char* Lighting = R"(
in vec3 worldNormal, world, sunPoint;
in vec4 tint;
uniform sampler2DShadow shadows;
uniform sampler2D heights; // what stands on the ground, blurred
uniform sampler2D lampLight, lampPlace; // light of all lamps; the way to them and their height
uniform sampler2D noise;
out vec4 result;

// How much of the sun gets here: a soft edge of five texels with nine samples.
float Sunlit(vec3 at)
{
	vec2 size = vec2(textureSize(shadows, 0));
	vec2 texel = at.xy * size, base = floor(texel + .5), part = texel + .5 - base;
	base = (base - .5) / size;
	vec3 widthX = vec3(4. - 3. * part.x, 7., 1. + 3. * part.x), widthY = vec3(4. - 3. * part.y, 7., 1. + 3. * part.y);
	vec3 x = (vec3(3. - 2. * part.x, 3. + part.x, part.x) / widthX + vec3(-2., 0., 2.)) / size.x;
	vec3 y = (vec3(3. - 2. * part.y, 3. + part.y, part.y) / widthY + vec3(-2., 0., 2.)) / size.y;
	float sum = 0.;
	for(int i = 0; i < 3; ++i)
		sum += widthY[i] * (widthX.x * texture(shadows, vec3(base + vec2(x.x, y[i]), at.z)) +
		                       widthX.y * texture(shadows, vec3(base + vec2(x.y, y[i]), at.z)) +
		                       widthX.z * texture(shadows, vec3(base + vec2(x.z, y[i]), at.z)));
	return sum / 144.;
}

vec3 LightAt(vec3 n)
{
	float facing = dot(n, sun.xyz);
	float lit = facing > 0. ? Sunlit(sunPoint) * facing : 0.;
	vec2 place = vec2(dot(groundX, vec4(world, 1)), dot(groundZ, vec4(world, 1)));
	vec2 beside = vec2(dot(groundX.xyz, n), dot(groundZ.xyz, n)) * .22;
	float hidden = texture(heights, place + beside).r * 1.5 - clamp(world.y, 0., 1.5);
	float open = 1. - .62 * smoothstep(0., 1.05, hidden);
	vec3 light = sunLight.rgb * lit + mix(groundLight.rgb, skyLight.rgb, n.y * .5 + .5) * open;
	if(groundLight.w > 0.)
	{
		vec4 lamps = texture(lampLight, place);
		vec3 way = texture(lampPlace, place).xyz - vec3(0, world.y, 0);
		float towards = dot(n, way) * inversesqrt(dot(way, way) + .02);
		light += lamps.rgb * max(towards * .6 + .4, 0.) * groundLight.w * mix(1., open, .6);
	}
	return light;
}

// Wide and small spots of other shades keep the ground from looking like a sheet.
vec3 GroundShade(vec3 colour)
{
	float wide = texture(noise, world.xz * .021).r, small = texture(noise, world.xz * .13).g;
	colour *= 1. + (wide - .5) * .34 + (small - .5) * .12;
	return mix(colour, colour * vec3(.86, 1.03, .8), smoothstep(.5, .72, wide));
}

vec3 Shown(vec3 light)
{
	vec2 edge = world.xz - hazeRing.xy;
	float away = length(edge) + sin(world.x * .7) * .7 + cos(world.z * .9) * .8;
	light = mix(light, haze.rgb, smoothstep(hazeRing.z, hazeRing.w, away));
	vec2 corner = gl_FragCoord.xy / screen.xy * 2. - 1.;
	light *= 1. - screen.z * dot(corner, corner);
	light = light / (light * .35 + .75);
	float grey = dot(light, vec3(.3, .55, .15));
	return pow(max(mix(vec3(grey), light, 1.08), 0.), vec3(1. / 2.2));
}
)";

// `tint.a` is glow: 0 shows the lit colour, 1 the plain colour without light or shadow, 2 twice
// that colour. The ground shade is only for level surfaces near height 0.
inline constexpr const char* ShapeFragment = R"(
void main()
{
	vec3 n = normalize(worldNormal), colour = tint.rgb;
	if(haze.w > 0. && n.y > .98 && world.y < .05) colour = GroundShade(colour);
	vec3 light = mix(colour * LightAt(n), colour * tint.a, min(tint.a, 1.));
	result = vec4(Shown(light), 1.);
}
)";

// The instance's y scale is the width of the soft edge, not a height. The rectangle grows by that
// much on each side to leave room for the fade: 4 by 2 with an edge of .3 gives `extent` (2, 1,
// .3) and `own` reaches (2.3, 1.3).
inline constexpr const char* PatchVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 3) in vec4 rowX;
layout(location = 4) in vec4 rowY;
layout(location = 5) in vec4 rowZ;
layout(location = 6) in vec4 colour;
out vec3 worldNormal, world, sunPoint;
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
	worldNormal = vec3(0, 1, 0);
	tint = colour;
	sunPoint = (sunView * vec4(world + vec3(0, .03, 0), 1)).xyz;
	gl_Position = view * vec4(world, 1);
}
)";

// `far` is the distance to a rounded rectangle, negative inside: with `extent` (2, 1) the corner
// radius is .9 and the point (2, 0) gives 0. Noise then moves the outline by up to 1.2 edge
// widths. The edge must be wider than 0, since `smoothstep` needs two different limits. `cover`
// goes out as alpha, so it shows only with blending.
inline constexpr const char* PatchFragment = R"(
in vec2 own;
flat in vec3 extent;
void main()
{
	float corner = min(min(extent.x, extent.y), .9);
	vec2 outside = abs(own) - extent.xy + corner;
	float far = length(max(outside, 0.)) + min(max(outside.x, outside.y), 0.) - corner;
	vec4 grain = texture(noise, world.xz * .11);
	far += (grain.b - .5) * extent.z * 1.6 + (texture(noise, world.xz * .47).g - .5) * extent.z * .8;
	float cover = 1. - smoothstep(-extent.z * .5, extent.z * .35, far);
	if(cover < .01) discard;
	vec3 colour = tint.rgb * (1. + (grain.g - .5) * .16);
	result = vec4(Shown(mix(colour * LightAt(vec3(0, 1, 0)), colour * tint.a, min(tint.a, 1.))), cover);
}
)";

// A clear radius of 0 leaves out the hole, a pattern scale of 0 the gaps. With radius 10 the veil
// fades in between 10 and 14.5 from the centre, shifted by up to 2 by noise. The two noise layers
// drift in opposite directions, so the gaps change shape instead of just sliding.
inline constexpr const char* VeilFragment = R"(
uniform vec4 veil; // opacity, clear radius, the centre's x and z
uniform vec4 pattern; // scale and shift
void main()
{
	vec3 light = mix(tint.rgb * LightAt(normalize(worldNormal)), tint.rgb * tint.a, min(tint.a, 1.));
	float cover = veil.x;
	vec2 drift = pattern.zw + screen.w * vec2(.004, .0026);
	float wide = texture(noise, world.xz * .03 + drift).r;
	if(veil.y > 0.) cover *= smoothstep(veil.y, veil.y * 1.35 + 1., distance(world.xz, veil.zw) + (wide - .5) * 4.);
	if(pattern.x > 0.)
		cover *= smoothstep(.28, .62, (wide + texture(noise, world.xz * pattern.xy * .1 - drift * 2.).g) * .5);
	result = vec4(Shown(light), cover);
}
)";

// `from` decides whether this looks from the sun or from above. Edges stay unrounded here, as the
// inset is left out.
inline constexpr const char* DepthVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 3) in vec4 rowX;
layout(location = 4) in vec4 rowY;
layout(location = 5) in vec4 rowZ;
uniform mat4 from;
out float height;
void main()
{
	vec4 at = vec4(position, 1);
	vec4 world = vec4(dot(rowX, at), dot(rowY, at), dot(rowZ, at), 1);
	height = world.y / 1.5;
	gl_Position = from * world;
}
)";
// Depth is written without any help from the fragment shader.
inline constexpr const char* DepthFragment = "void main() {}";
// Anything taller than 1.5 counts as 1.5, and anything below 0 as 0.
inline constexpr const char* HeightFragment = R"(
in float height;
out vec4 result;
void main() { result = vec4(clamp(height, 0., 1.)); }
)";

// Needs no vertex buffer: vertices 0, 1 and 2 land on (-1, -1), (3, -1) and (-1, 3), a triangle
// that covers the whole target, with `at` running from 0 to 1 across it.
inline constexpr const char* ScreenVertex = R"(
out vec2 at;
void main()
{
	at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.;
	gl_Position = vec4(at * 2. - 1., 0, 1);
}
)";
// Blurs along `way` only, so a full blur takes two passes. Offsets such as 1.385 lie between
// texels, so with linear filtering five reads weigh nine texels. The weights add up to about 1,
// which keeps the level unchanged.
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

}
