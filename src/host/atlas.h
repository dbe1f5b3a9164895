#pragma once
// Small pictures share large textures, so that the UI is drawn in few calls. A cell returns when its picture goes.

#include "host/gl.h"

namespace host {

class Atlas
{
public:
	struct Page
	{
		Texture texture;
		int cell = 0, across = 0; // pixels of a cell, its margin included; cells in a row
		vector<int> unused;
	};
	static constexpr int Margin = 4;
	static constexpr int Smaller = 2; // copies of half and a quarter of the size, for which the margin is wide enough

	// A place for a picture of size x size pixels.
	class Cell
	{
	public:
		Cell() = default;
		Cell(std::shared_ptr<Page> page, int index) : page(std::move(page)), index(index) {}
		Cell(Cell&& other) noexcept : page(std::move(other.page)), index(other.index) {}
		Cell& operator=(Cell&& other) noexcept
		{
			std::swap(page, other.page);
			std::swap(index, other.index);
			return *this;
		}
		~Cell()
		{
			if(page) page->unused.push_back(index);
		}

		explicit operator bool() const { return page != nullptr; }
		GLuint TextureName() const { return page->texture.Name(); }
		ivec2 Corner() const;
		vec4 Region(int size) const; // left, bottom, right, top within the texture
		int Size() const { return page->cell; }

	private:
		std::shared_ptr<Page> page;
		int index = 0;
	};

	Cell Take(int size);

private:
	vector<std::shared_ptr<Page>> pages;
};

}
