#pragma once
// The texture that holds all words on the screen, each drawn once for its size in pixels.

#include "host/drawing/gl.h"
#include "host/ui/text_shape.h"

namespace host {

class Glyphs
{
public:
	struct Glyph
	{
		vec4 region{0}; // of the texture
		vec2 low{0}, size{0}; // in pixels, from where the word begins on its baseline
	};

	const Glyph& Find(const Face::Word& word, int pixels, int outline);
	bool IsFull() const { return full; } // then some words were left out: clear it and draw again
	void Clear();
	GLuint TextureName();

private:
	using Key = std::pair<const Face::Word*, int>;
	struct Hash
	{
		size_t operator()(const Key& key) const { return size_t(key.first) / 16 * 31 + size_t(key.second); }
	};
	struct Drawn
	{
		vector<uint8_t> cover; // of each pixel
		ivec2 size{0};
		vec2 low{0};
	};
	using Drawings = std::unordered_map<Key, Drawn, Hash>;
	const Drawn* Draw(const Key& key, int pixels, int outline);
	Glyph Place(const Drawn& word);
	optional<ivec2> Reserve(ivec2 size);

	GLuint texture = 0;
	std::unordered_map<Key, Glyph, Hash> glyphs;
	Drawings drawn, before; // for this filling of the texture and for the last one: most of it is wanted again
	ivec2 next{0};
	int rowHeight = 0;
	bool full = false;
};

}
