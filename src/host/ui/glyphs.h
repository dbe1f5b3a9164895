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
		vec4 region; // of the texture
		vec2 low, size; // in pixels, from where the word begins on its baseline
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
	Glyph Draw(const Face::Word& word, int pixels, int outline);
	optional<ivec2> Reserve(ivec2 size);

	GLuint texture = 0;
	std::unordered_map<Key, Glyph, Hash> glyphs;
	ivec2 next{0};
	int rowHeight = 0;
	bool full = false;
};

}
