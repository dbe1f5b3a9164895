/*
 * Turns words into white coverage bitmaps with SDL_ttf and packs them into one texture. Find looks
 * up a word, has Draw render it if no bitmap is kept, and Place uploads it where Reserve finds
 * room. When the room runs out, words come back with size zero and the texture counts as full
 * until Clear starts a new filling.
 */
#include "host/ui/glyphs.h"
#include <SDL_ttf.h>

namespace host {

static constexpr int side = 2048;
static constexpr int frame = 2; // empty pixels around a word; the outer ones are not drawn, but keep its neighbours off

GLuint Glyphs::TextureName()
{
	if(texture) return texture;
	glGenTextures(1, &texture);
	glBindTexture(GL_TEXTURE_2D, texture);
	glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, side, side, 0, GL_RED, GL_UNSIGNED_BYTE, nullptr);
	for(const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
		glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
	return texture;
}

void Glyphs::Clear()
{
	glyphs.clear();
	// The bitmaps of this filling are kept for the next one, and those left over from the filling
	// before are freed.
	before = std::exchange(drawn, {});
	next = ivec2(0);
	rowHeight = 0;
	full = false;
}

const Glyphs::Glyph& Glyphs::Find(const Face::Word& word, int pixels, int outline)
{
	// Size and outline share one number, distinct while the outline is 0 to 63: 20 and 3 give
	// 1283.
	const Key key(&word, pixels * 64 + outline);
	const auto [place, isNew] = glyphs.try_emplace(key);
	// A word that found no room has size zero and is tried again.
	if(isNew || place->second.size == vec2(0))
		if(const Drawn* const drawing = Draw(key, pixels, outline)) place->second = Place(*drawing);
	return place->second;
}

// Fills the texture in rows from the bottom.
optional<ivec2> Glyphs::Reserve(ivec2 size)
{
	// A word that does not fit beside the last one starts a new row above the highest of this row.
	if(next.x + size.x > side) next = {0, next.y + std::exchange(rowHeight, 0)};
	if(size.x > side || next.y + size.y > side)
	{
		full = true;
		return {};
	}
	const ivec2 place = next;
	next.x += size.x;
	rowHeight = std::max(rowHeight, size.y);
	return place;
}

const Glyphs::Drawn* Glyphs::Draw(const Key& key, int pixels, int outline)
{
	if(auto kept = before.extract(key)) drawn.insert(std::move(kept));
	if(const auto found = drawn.find(key); found != drawn.end()) return &found->second;
	const Face::Word& word = *key.first;
	TTF_Font* const font = word.face->In(pixels, outline);
	SDL_Surface* const surface = font ? TTF_RenderUTF8_Blended(font, word.text.c_str(), {255, 255, 255, 255}) : nullptr;
	if(!surface) return nullptr;
	const ivec2 size(surface->w, surface->h), framed = size + 2 * frame;
	vector<uint8_t> cover(size_t(framed.x) * framed.y);
	for(int y = 0; y < size.y; ++y) // the lowest row comes first
	{
		const auto* row =
		    reinterpret_cast<const uint32_t*>(static_cast<const char*>(surface->pixels) + y * surface->pitch);
		uint8_t* out = &cover[size_t(size.y - 1 - y + frame) * framed.x + frame];
		for(int x = 0; x < size.x; ++x) out[x] = uint8_t(row[x] >> 24);
	}
	SDL_FreeSurface(surface);
	int left = 0;
	const auto first = char32_t(uint8_t(word.text[0]));
	if(first < 0x80) TTF_GlyphMetrics32(font, first, &left, nullptr, nullptr, nullptr, nullptr);
	const vec2 low(std::min(0, left) - 1 - outline, TTF_FontAscent(font) - size.y - 1 - outline);
	return &drawn.emplace(key, Drawn{std::move(cover), framed, low}).first->second;
}

Glyphs::Glyph Glyphs::Place(const Drawn& word)
{
	const optional<ivec2> place = Reserve(word.size);
	if(!place) return {};
	glBindTexture(GL_TEXTURE_2D, TextureName());
	// Rows are single bytes without padding, so the usual alignment of four would misread them.
	glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
	glTexSubImage2D(
	    GL_TEXTURE_2D, 0, place->x, place->y, word.size.x, word.size.y, GL_RED, GL_UNSIGNED_BYTE, word.cover.data());
	glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
	// A 50 by 20 word is framed to 54 by 24 and shown as 52 by 22.
	const vec4 region(vec2(*place + 1), vec2(*place + word.size - 1));
	return {region / float(side), word.low, vec2(word.size - 2)};
}

}
