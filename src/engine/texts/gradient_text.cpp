/*
 * Cuts the quad of each letter into bands and colours their corners, so that the text runs through
 * the colours. ModifyMesh takes the corners in groups of six and writes six for each band.
 * calcCenterVertex makes the corners between two bands, and multiplyColor replaces or tints the
 * colour of a corner.
 */
#include "engine/texts/gradient_text.h"
#include "host/files/fields.h"
#include <cmath>

namespace TessaryEngine {

HOST_COMPONENT(Gradient_text, colors, MultiplyTextColor)

namespace {

glm::u8vec4 ToBytes(vec4 colour)
{
	const auto byte = [](float share) { return uint8_t(std::lrint(std::clamp(share, 0.f, 1.f) * 255)); };
	return {byte(colour.r), byte(colour.g), byte(colour.b), byte(colour.a)};
}

}

glm::u8vec4 Gradient_text::Multiply(glm::u8vec4 a, glm::u8vec4 b)
{
	// The wider integers keep the product from overflowing a byte. The shift divides by 256, so
	// 255 times 255 gives 254.
	return glm::u8vec4((glm::ivec4(a) * glm::ivec4(b)) >> 8);
}

WordVertex Gradient_text::multiplyColor(WordVertex vertex, vec4 colour) const
{
	vertex.colour = MultiplyTextColor ? Multiply(vertex.colour, ToBytes(colour)) : ToBytes(colour);
	return vertex;
}

// A corner on the inner edge between two bands; a large ratio places it near the upper one.
WordVertex Gradient_text::calcCenterVertex(
    const WordVertex& upper, const WordVertex& lower, float ratio, vec4 colour) const
{
	WordVertex vertex;
	vertex.position = glm::mix(lower.position, upper.position, ratio);
	vertex.spot = glm::mix(lower.spot, upper.spot, ratio);
	vertex.colour = ToBytes(glm::mix(vec4(upper.colour), vec4(lower.colour), ratio) / 255.f);
	return multiplyColor(vertex, colour);
}

void Gradient_text::ModifyMesh(vector<WordVertex>& vertices) const
{
	const vector<WordVertex> words = std::exchange(vertices, {});
	const int bands = int(colors.size()) - 1;
	// Six corners are two triangles; an incomplete group at the end is dropped.
	for(size_t i = 0; i + 5 < words.size() && bands > 0; i += 6)
	{
		// Corners 0 and 1 are the upper left and right; the bands are written below in this same
		// order.
		const WordVertex &bottomRight = words[i + 3], &bottomLeft = words[i + 4];
		WordVertex upperLeft = multiplyColor(words[i], colors[0]), upperRight = multiplyColor(words[i + 1], colors[0]);
		for(int band = 0; band < bands; ++band)
		{
			const vec4 colour = colors[size_t(band) + 1];
			const bool isLast = band == bands - 1;
			// The share is of what remains below the last cut: with 3 bands it is 2/3, then 1/2 of
			// the remaining 2/3, which leaves three equal heights.
			const float ratio = float(bands - band - 1) / float(bands - band);
			const WordVertex left =
			    isLast ? multiplyColor(bottomLeft, colour) : calcCenterVertex(upperLeft, bottomLeft, ratio, colour);
			const WordVertex right =
			    isLast ? multiplyColor(bottomRight, colour) : calcCenterVertex(upperRight, bottomRight, ratio, colour);
			for(const WordVertex& corner : {upperLeft, upperRight, right, right, left, upperLeft})
				vertices.push_back(corner);
			upperLeft = left;
			upperRight = right;
		}
	}
}

}
