/*
 * Fills each of the four channels of a texture from a Field with its own seed. A Field holds a
 * grid of random points; At reads it at four scales through Smooth, which blends between
 * neighbouring points, and adds the results up.
 */
#include "host/basics/noise.h"

namespace host {

namespace {

constexpr int Size = 128, Most = 64; // points of the texture, of the finest spots

class Field
{
public:
	explicit Field(uint32_t seed)
	{
		for(float& point : points)
		{
			seed = seed * 1664525u + 1013904223u;
			// The upper 24 bits, which a float holds exactly, give a value from 0 to below 1.
			point = float(seed >> 8) / 0x1000000;
		}
	}

	// Spots of several sizes, the smaller ones weaker.
	float At(int x, int y) const
	{
		float sum = 0, weight = .5f;
		for(int cells = 8; cells <= Most; cells *= 2, weight *= .5f) sum += weight * Smooth(x, y, cells);
		// The weights .5, .25, .125 and .0625 add up to .9375. Then contrast is raised around the
		// middle: .8 becomes .95.
		return glm::clamp((sum / .9375f - .5f) * 1.5f + .5f, 0.f, 1.f);
	}

private:
	float Smooth(int x, int y, int cells) const
	{
		const vec2 at = vec2(x, y) * (float(cells) / Size);
		const ivec2 cell(at);
		const vec2 part = glm::smoothstep(0.f, 1.f, at - vec2(cell));
		// Wraps at cells, not at Most, so that the last cell blends into the first and the edges
		// meet.
		const auto point = [&](int i, int j) { return points[(cell.x + i) % cells + (cell.y + j) % cells * Most]; };
		return glm::mix(glm::mix(point(0, 0), point(1, 0), part.x), glm::mix(point(0, 1), point(1, 1), part.x), part.y);
	}

	array<float, Most * Most> points;
};

}

Texture NewNoise()
{
	vector<uint8_t> pixels(Size * Size * 4);
	for(int channel = 0; channel < 4; ++channel)
	{
		const Field field(77u + uint32_t(channel));
		for(int i = 0; i < Size * Size; ++i)
			pixels[size_t(i) * 4 + channel] = uint8_t(field.At(i % Size, i / Size) * 255);
	}
	Texture noise = NewTexture(ivec2(Size), pixels.data());
	for(const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, wrap, GL_REPEAT);
	return noise;
}

}
