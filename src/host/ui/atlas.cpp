/*
 * Packs square pictures into shared textures. Take looks for a gap in a row of the same cell size
 * or room for a new row, page by page, and opens a page when there is neither. Cells keep their
 * page alive and name their row by index, since rows move in memory as the vector grows.
 */
#include "host/ui/atlas.h"

namespace host {

static constexpr ivec2 PageSize{1024, 512};

vec4 Atlas::Cell::Region(int size) const
{
	const vec2 corner(Corner());
	return vec4(corner, corner + float(size)) / vec4(page->size, page->size);
}

// The driver empties it: sending so many points takes longer than a frame has time.
Atlas::Page::Page(ivec2 size) : texture(NewTexture(size, nullptr)), size(size)
{
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, Smaller);
	for(int level = 1; level <= Smaller; ++level)
		glTexImage2D(
		    GL_TEXTURE_2D, level, GL_RGBA8, size.x >> level, size.y >> level, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
	GLuint frame = 0;
	glGenFramebuffers(1, &frame);
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	glClearColor(0, 0, 0, 0);
	for(int level = 0; level <= Smaller; ++level)
	{
		glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.Name(), level);
		glClear(GL_COLOR_BUFFER_BIT);
	}
	// Deleting the bound framebuffer leaves the default one bound, so callers must bind theirs
	// again.
	glDeleteFramebuffers(1, &frame);
}

Atlas::Row* Atlas::Page::RowFor(int cell)
{
	for(Row& row : rows)
		if(row.cell == cell && !row.unused.empty()) return &row;
	if(filled + cell > size.y || cell > size.x) return nullptr;
	Row& row = rows.emplace_back(Row{filled, cell, {}});
	filled += cell;
	// Stored from right to left, so that taking from the back fills the row from the left.
	for(int left = size.x / cell * cell; left > 0; left -= cell) row.unused.push_back(left - cell);
	return &row;
}

Atlas::Cell Atlas::Take(int size)
{
	constexpr int step = 8; // the corners of cells are whole pixels in the smaller copies, too
	// 64 + 8 of margin gives 72; 60 also ends at 72 and shares its rows.
	const int wanted = (size + 2 * Margin + step - 1) / step * step;
	// A count of 1 means that no cell holds the page.
	std::erase_if(pages, [](const auto& page) { return page.use_count() == 1; });
	Cell cell;
	Row* row = nullptr;
	for(size_t i = 0; i < pages.size() && !row; ++i)
		if((row = pages[i]->RowFor(wanted))) cell.page = pages[i];
	if(!row)
	{
		// Only the height grows, so a cell must fit the width of 1024.
		cell.page = pages.emplace_back(std::make_shared<Page>(glm::max(PageSize, ivec2(0, wanted))));
		row = cell.page->RowFor(wanted);
	}
	cell.row = size_t(row - cell.page->rows.data());
	cell.left = row->unused.back();
	row->unused.pop_back();
	return cell;
}

size_t Atlas::Bytes() const
{
	size_t bytes = 0;
	// 21/16 is 1 + 1/4 + 1/16.
	for(const auto& page : pages) bytes += size_t(page->size.x) * page->size.y * 4 * 21 / 16; // with the smaller copies
	return bytes;
}

}
