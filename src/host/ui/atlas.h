#pragma once
// Small pictures share large textures, so that the UI is drawn in few calls. A cell returns when its picture goes, and
// a page with its last cell.

#include "host/drawing/gl.h"

namespace host {

class Atlas
{
	// Cells of one size stand side by side in rows.
	struct Row
	{
		int bottom, cell;
		vector<int> unused; // where cells begin
	};
	struct Page
	{
		Texture texture;
		ivec2 size;
		int filled = 0; // by rows
		vector<Row> rows;

		explicit Page(ivec2 size);
		Row* RowFor(int cell); // none when there is no room
	};

public:
	static constexpr int Margin = 4;
	static constexpr int Smaller = 2; // copies of half and a quarter of the size, for which the margin is wide enough

	// A place for a square picture.
	class Cell
	{
	public:
		Cell() = default;
		Cell(Cell&& other) noexcept { *this = std::move(other); }
		Cell& operator=(Cell&& other) noexcept
		{
			std::swap(page, other.page);
			std::swap(row, other.row);
			std::swap(left, other.left);
			return *this;
		}
		~Cell()
		{
			if(page) page->rows[row].unused.push_back(left);
		}

		explicit operator bool() const { return page != nullptr; }
		GLuint TextureName() const { return page->texture.Name(); }
		int Size() const { return page->rows[row].cell; } // in pixels, its margin included
		ivec2 Corner() const { return ivec2(left, page->rows[row].bottom) + Margin; } // of the picture
		vec4 Region(int size) const; // left, bottom, right, top within the texture

	private:
		friend Atlas;
		std::shared_ptr<Page> page;
		size_t row = 0;
		int left = 0;
	};

	Cell Take(int size); // of the picture, in pixels
	size_t Bytes() const; // of all textures

private:
	vector<std::shared_ptr<Page>> pages;
};

}
