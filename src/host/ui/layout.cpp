// Sizes and places of UI elements: from the top of a tree down, widths before heights, since texts break by width.
#include "host/ui/ui.h"

namespace host {

namespace {

struct Cell
{
	Rect* rect;
	vec2 size;
};

// Cells beside each other. A row is one line, a column has one cell in each, a grid breaks by its width.
struct Line
{
	// The cells from begin up to, but not including, end.
	size_t begin, end;
	vec2 size;
};

float Along(const vector<Cell>& cells, int axis, float spacing)
{
	// Spacing lies between cells only: three of 50 with 10 between them make 170. The empty case
	// is apart because size() - 1 would wrap around.
	float sum = cells.empty() ? 0 : spacing * float(cells.size() - 1);
	for(const Cell& cell : cells) sum += cell.size[axis];
	return sum;
}

vector<Line> Lines(const List& list, const vector<Cell>& cells, float width)
{
	vector<Line> lines;
	for(size_t i = 0; i < cells.size(); ++i)
	{
		const vec2 size = cells[i].size;
		// A line takes its first cell even if that is too wide. In a grid 300 wide with cells of
		// 100 and spacing 10, the third would reach 320 and starts a new line. The half unit
		// allows for rounding.
		const bool breaks = lines.empty() || list.direction == Direction::Column ||
		    (list.direction == Direction::Grid && lines.back().size.x + list.spacing.x + size.x > width + .5f);
		if(breaks)
			lines.push_back({i, i + 1, size});
		else
		{
			Line& line = lines.back();
			line.end = i + 1;
			line.size = {line.size.x + list.spacing.x + size.x, std::max(line.size.y, size.y)};
		}
	}
	return lines;
}

vec2 Extent(const List& list, const vector<Line>& lines)
{
	vec2 extent(0);
	for(const Line& line : lines) extent = {std::max(extent.x, line.size.x), extent.y + line.size.y};
	if(!lines.empty()) extent.y += list.spacing.y * float(lines.size() - 1);
	return extent;
}

}

// The rules of Rect that need to know what an element contains.
class Layout
{
public:
	// The shown children with the sizes they take in a list. Those that stretch along its direction share the rest.
	static vector<Cell> Cells(const Rect& rect, const List& list, vec2 room)
	{
		vector<Cell> cells;
		for(const Object* child : rect.object.Children())
			if(child->IsShown() && child->GetRect()) cells.push_back({child->GetRect(), vec2(0)});
		// Widths are settled first, shared rest included, because the height of a text depends on
		// its width.
		for(Cell& cell : cells) cell.size.x = cell.rect->WidthIn(room.x);
		if(list.direction == Direction::Row) ShareRest(cells, 0, room.x, list.spacing.x);
		for(Cell& cell : cells)
		{
			cell.size.y = cell.rect->HeightIn(room.y, cell.size.x);
			// A list that only measures itself passes no room, and then nothing is held back.
			if(list.direction == Direction::Column && room.x > 0) HoldText(*cell.rect, cell.size, room.x);
		}
		if(list.direction == Direction::Column) ShareRest(cells, 1, room.y, list.spacing.y);
		return cells;
	}

	static void Place(Rect& rect, const List& list)
	{
		// Padding is in the order left, top, right, bottom.
		const vec2 low(list.padding.x, list.padding.w), high = rect.size - vec2(list.padding.z, list.padding.y);
		const vec2 room = high - low;
		const vector<Cell> cells = Cells(rect, list, room);
		const vector<Line> lines = Lines(list, cells, room.x);
		const vec2 rest = room - Extent(list, lines);
		// A row is centred in height whatever its alignment; columns and grids start at the top
		// unless they are centred.
		const bool middle = list.direction == Direction::Row || list.align == Align::Centre;
		float top = high.y - (middle ? rest.y / 2 : 0);
		for(const Line& line : lines)
		{
			float left = low.x + (room.x - line.size.x) * Share(list.align);
			for(size_t i = line.begin; i < line.end; ++i)
			{
				const vec2 size = cells[i].size;
				// Each cell is centred in the height of its line: with the top at 100, a line of
				// 40 and a cell of 20, it stands from 70 to 90.
				cells[i].rect->Take(size, {left, top - (line.size.y + size.y) / 2}, rect);
				left += size.x + list.spacing.x;
			}
			top -= line.size.y + list.spacing.y;
		}
		// Hidden children take no room in the list, but still get a size and a place.
		for(const Object* child : rect.object.Children())
			if(!child->IsShown() && child->GetRect()) PlaceFree(*child->GetRect(), rect);
	}

	static void PlaceFree(Rect& rect, const Rect& parent)
	{
		const vec2 own = parent.size * (rect.to - rect.from) + rect.high - rect.low;
		vec2 size;
		size.x = rect.WidthIn(parent.size.x);
		size.y = rect.HeightIn(parent.size.y, size.x);
		if(parent.object.Get<Image>()) HoldText(rect, size, RoomAround(rect, parent.size.x));
		// What the size differs from the one its anchors and offsets give is spread by the pivot:
		// a text with pivot 1 that grows from 0 to 100 moves 100 to the left, so its right end
		// stays.
		rect.Take(size, parent.size * rect.from + rect.low - (size - own) * rect.pivot, parent);
	}

private:
	// A text that is as long as its words stays on the surface it stands on.
	static void HoldText(const Rect& rect, vec2& size, float most)
	{
		if(size.x <= most || !rect.Fits(0)) return;
		if(const Text* text = rect.object.Get<Text>()) size = text->Within(most);
	}

	// How wide an element can be where it is anchored, with a margin on both sides.
	static float RoomAround(const Rect& rect, float width)
	{
		constexpr float margin = 14;
		const float point = rect.from.x * width + rect.low.x;
		// With the point at 100 of 400 and the pivot in the middle, the left allows (100 - 14) /
		// .5 = 172 and the right 572, so 172 is the most.
		const float left = rect.pivot.x > 0 ? (point - margin) / rect.pivot.x : width;
		const float right = rect.pivot.x < 1 ? (width - point - margin) / (1 - rect.pivot.x) : width;
		return std::max(0.f, std::min(left, right));
	}

	static void ShareRest(vector<Cell>& cells, int axis, float room, float spacing)
	{
		int stretched = 0;
		for(Cell& cell : cells)
		{
			const Rect& rect = *cell.rect;
			if(rect.from[axis] == rect.to[axis]) continue;
			++stretched;
			// Stretched cells start from their offsets alone, then share what is left evenly: 300
			// of room with a fixed 100 gives two of them 100 each.
			cell.size[axis] = rect.high[axis] - rect.low[axis];
		}
		if(!stretched) return;
		const float rest = std::max(0.f, room - Along(cells, axis, spacing)) / float(stretched);
		for(Cell& cell : cells)
			if(cell.rect->from[axis] != cell.rect->to[axis]) cell.size[axis] += rest;
	}
};

// Tells whether the content decides the size along this axis. A fitting list always does so along
// its direction, where a grid counts as a column, and across it only when the offsets leave the
// size open.
bool Rect::Fits(int axis) const
{
	if(from[axis] != to[axis]) return false;
	const bool open = high[axis] == low[axis];
	if(const List* list = object.Get<List>(); list && list->fit)
		return open || (list->direction == Direction::Row) == (axis == 0);
	return open && object.Get<Text>();
}

float Rect::WidthIn(float room) const
{
	if(!Fits(0)) return Narrowed(room * (to.x - from.x) + high.x - low.x);
	const List* list = object.Get<List>();
	if(!list) return object.Get<Text>()->Wanted().x;
	// Measured without room and on a practically endless line, so a grid does not break here.
	const vector<Cell> cells = Layout::Cells(*this, *list, vec2(0));
	return Extent(*list, Lines(*list, cells, 1e9f)).x + list->padding.x + list->padding.z;
}

float Rect::HeightIn(float room, float width) const
{
	if(!Fits(1)) return room * (to.y - from.y) + high.y - low.y;
	const List* list = object.Get<List>();
	if(!list) return object.Get<Text>()->Wanted(Fits(0) ? 0 : width).y;
	const vec2 inside(width - list->padding.x - list->padding.z, 0);
	const vector<Cell> cells = Layout::Cells(*this, *list, inside);
	return Extent(*list, Lines(*list, cells, inside.x)).y + list->padding.y + list->padding.w;
}

void Rect::Take(vec2 newSize, vec2 lowCorner, const Rect& parent)
{
	// The position is that of the pivot, counted from the parent's pivot: in a parent 400 wide,
	// both pivots in the middle, a child of 100 starting at 10 gets 10 + 50 - 200 = -140.
	const vec2 place = lowCorner + pivot * newSize - parent.pivot * parent.size;
	if(place != vec2(object.position))
	{
		object.position = vec3(place, object.position.z);
		object.Moved();
	}
	// An unchanged size ends the pass for this branch, so a change further down is reached only if
	// this Rect is stale.
	if(!stale && newSize == size) return;
	size = newSize;
	Arrange();
}

void Rect::Arrange()
{
	stale = false;
	// With nothing above there is no room to take a part of, so the size comes from the offsets or
	// the content.
	if(!Above())
	{
		size.x = WidthIn(0);
		size.y = HeightIn(0, size.x);
	}
	if(const List* list = object.Get<List>())
		Layout::Place(*this, *list);
	else
		for(const Object* child : object.Children())
			if(Rect* rect = child->GetRect()) Layout::PlaceFree(*rect, *this);
}

}
