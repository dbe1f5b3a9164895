/*
 * Finds places for square pictures in shared textures: Take looks for a page with cells of the
 * needed size and an unused index, or makes a new page.
 */
#include "host/atlas.h"

namespace host {

static constexpr int PageSize = 2048;

ivec2 Atlas::Cell::Corner() const { return ivec2(index % page->across, index / page->across) * page->cell + Margin; }

vec4 Atlas::Cell::Region(int size) const
{
	const vec2 corner(Corner());
	return vec4(corner, corner + float(size)) / float(page->across * page->cell);
}

static std::shared_ptr<Atlas::Page> NewPage(int cell)
{
	auto page = std::make_shared<Atlas::Page>();
	page->cell = cell;
	// A cell larger than PageSize gets a page of its own size.
	page->across = std::max(PageSize / cell, 1);
	const vector<uint8_t> clear(size_t(page->across * cell) * page->across * cell * 4);
	page->texture = NewTexture(ivec2(page->across * cell), clear.data());
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, Atlas::Smaller);
	glGenerateMipmap(GL_TEXTURE_2D);
	// Filled from the highest index down, so that pop_back hands out cell 0 first.
	for(int i = page->across * page->across; i-- > 0;) page->unused.push_back(i);
	return page;
}

Atlas::Cell Atlas::Take(int size)
{
	// Margins on both sides, rounded up to a multiple of 16: sizes 41 to 56 share cells of 64.
	const int cell = (size + 2 * Margin + 15) / 16 * 16;
	std::shared_ptr<Page> page;
	for(const auto& known : pages)
		if(known->cell == cell && !known->unused.empty()) page = known;
	if(!page) page = pages.emplace_back(NewPage(cell));
	const int index = page->unused.back();
	page->unused.pop_back();
	return Cell(page, index);
}

}
