#pragma once
// The shaders of lamps: how far the great lamp's shadows reach up, and light that is seen in the air.

namespace host::shaders {

// Each point of the ground looks towards the great lamp: up to what height is it hidden there?
inline constexpr const char* LampShadowFragment = R"(
in vec2 at;
uniform sampler2D picture; // what stands on the ground, up to 1.5 high
uniform vec3 corner, alongX, alongZ;
out vec4 result;
void main()
{
	const float steps = 24., around = 2.4; // the lamp's own stand throws no shadow
	vec3 place = corner + alongX * at.x + alongZ * at.y;
	vec2 way = lamp.xz - place.xz;
	float far = length(way), hidden = 0.;
	// Looks end where the maps do: what stands at their edge would be met by some looks only, and throw a row of teeth
	vec2 from = OnMaps(vec3(place.x, 0, place.z)), along = OnMaps(vec3(lamp.x, 0, lamp.z)) - from;
	vec2 edge = mix(from, 1. - from, step(0., along)) / max(abs(along), 1e-4);
	float last = min(1. - around / far, min(edge.x, edge.y));
	for(float i = .5; i < steps; ++i)
	{
		float part = mix(min(.5 / far, last), last, i / steps);
		float height = texture(picture, from + along * part).r * 1.5;
		if(height > .1) hidden = max(hidden, (height - lamp.y * part) / (1. - part));
	}
	result = vec4(far > around + .5 ? min(hidden, 1.) : 0.); // more would show the map's points as steps
}
)";

// Light in the air is worked out for the whole way that a look takes through it. `own` is a point of that way and `way`
// its direction, in the form's own space; it ends on the ground.
inline constexpr const char* Air = R"(
uniform float strength;
uniform vec3 viewer;
float GroundFrom(vec3 world) { return world.y / max(viewer.y, .05); } // how far the look still goes
)";

inline constexpr const char* GlowVertex = R"(
out vec3 own, world;
flat out vec3 way;
flat out vec3 light;
vec3 Sides(vec3 along) { return rowX.xyz * along.x + rowY.xyz * along.y + rowZ.xyz * along.z; }
vec3 ViewSide(int i) { return normalize(vec3(view[0][i], view[1][i], view[2][i])); }
void Finish(vec3 place)
{
	vec3 size = Size();
	world = place;
	own = Sides(world - vec3(rowX.w, rowY.w, rowZ.w)) / (size * size);
	way = Sides(-viewer) / (size * size);
	light = colour.rgb;
	gl_Position = view * vec4(world + viewer * colour.a, 1);
}
)";

inline constexpr const char* BallVertex = R"(
void main()
{
	vec3 right = ViewSide(0), up = ViewSide(1);
	vec3 middle = vec3(rowX.w, rowY.w, rowZ.w) + vec3(rowX.y, rowY.y, rowZ.y) * .5;
	Finish(middle + right * position.x * length(Sides(right)) + up * position.z * length(Sides(up)));
}
)";
inline constexpr const char* BallFragment = R"(
in vec3 own, world;
flat in vec3 way, light;
out vec4 result;
void main()
{
	vec3 from = (own - vec3(0, .5, 0)) * 2.;
	float speed = length(way) * 2., nearest = -dot(from, way) * 2. / speed;
	vec3 beside = from + way * (2. * nearest / speed);
	float inside = 1. - dot(beside, beside);
	if(inside <= 0.) discard;
	float most = sqrt(inside), end = clamp(GroundFrom(world) * speed - nearest, -most, most);
	// The air shines less towards the ball's edge: the sum of (1 - distance squared) squared
	float sum = inside * inside * (end + most) - inside * (end * end * end + most * inside) * (2. / 3.) +
		(end * end * end * end * end + most * inside * inside) * .2;
	result = vec4(light * (sum * sum * strength * .88), 0);
}
)";

// A beam comes from the cone's tip.
inline constexpr const char* BeamVertex = R"(
void main()
{
	vec3 right = ViewSide(0), up = ViewSide(1), size = Size();
	vec3 low = vec3(rowX.w, rowY.w, rowZ.w), along = -vec3(rowX.y, rowY.y, rowZ.y), tip = low - along;
	vec2 shown = vec2(dot(along, right), dot(along, up));
	vec2 across = vec2(-shown.y, shown.x) / max(length(shown), .001);
	Finish(tip + along * (position.z + .5) + (right * across.x + up * across.y) * position.x * max(size.x, size.z));
}
)";
inline constexpr const char* BeamFragment = R"(
in vec3 own, world;
flat in vec3 way, light;
out vec4 result;
void main()
{
	float nearest = min(-dot(own.xz, way.xz) / max(dot(way.xz, way.xz), 1e-5), GroundFrom(world));
	vec3 spot = own + way * nearest;
	float far = 1. - spot.y;
	if(far <= 0. || far >= 1.) discard;
	float beside = length(spot.xz) * 2. / far, inside = max(1. - beside * beside, 0.);
	vec2 there = (world - viewer * nearest).xz;
	float dust = texture(noise, there * .09 + screen.w * vec2(.011, -.007)).r * 1.5 +
		texture(noise, there * .31 - screen.w * .013).g * .5;
	float fade = (1. - far) * (1. - far) * min(far * 12., 1.) / (.4 + far);
	result = vec4(light * (inside * inside * fade * strength * (.7 + dust * .3)), 0);
}
)";

}
