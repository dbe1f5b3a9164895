/*
 * Moves a content object behind a window and shows long lists with few row objects. Scroll
 * measures the content's place and range anew for every action and moves it through MoveTo,
 * whether by code, by a drag, or by the glide and the pull back that Frame adds once the drag has
 * ended. LongList makes the content as high as all its rows would be, but keeps objects just for
 * those near the window; Place hands rows that went out of view to the indices coming in.
 */
#include "host/files/fields.h"
#include "host/host.h"
#include "host/ui/ui.h"

namespace host {

// --- Scroll ---------------------------------------------------------------------

// Where the content's lower left corner is, seen from the window's, and how far it may go.
struct Scroll::View
{
	vec2 place{0}, least{0}, most{0}, larger{0};

	vec2 Hold(vec2 wanted) const { return glm::clamp(wanted, least, most); }
};

Scroll::View Scroll::Measure() const
{
	View view;
	const Rect* window = object.GetRect();
	const Rect* inside = content ? content->GetRect() : nullptr;
	if(!window || !inside) return view;
	// Both corners are taken relative to the window's pivot, which is where the content's position
	// counts from.
	view.place = vec2(content->Position()) + inside->LowCorner() - window->LowCorner();
	const vec2 larger = inside->Size() - window->Size();
	const bool scrolls[] = {horizontal, vertical};
	const float start[] = {0, -larger.y}; // smaller content stands at the left and at the top
	for(int axis = 0; axis < 2; ++axis)
	{
		if(scrolls[axis]) view.larger[axis] = std::max(larger[axis], 0.f);
		const float rest = scrolls[axis] ? start[axis] : view.place[axis];
		// Content 300 high in a window of 100 may go from -200, which shows its top, to 0, which
		// shows its bottom. Content 60 high rests at 40, touching the top. An axis that does not
		// scroll has its current place as both limits, so Hold leaves it alone.
		view.least[axis] = view.larger[axis] > 0 ? -larger[axis] : rest;
		view.most[axis] = view.larger[axis] > 0 ? 0 : rest;
	}
	return view;
}

void Scroll::MoveTo(vec2 place)
{
	const vec2 way = place - Measure().place;
	if(way != vec2(0)) content->SetPosition(content->Position() + vec3(way, 0));
	// Frame compares this with the measured place to notice moves made elsewhere, so it is set
	// even when nothing moved, and before the handler runs.
	placed = place;
	if(way == vec2(0)) return;
	// A copy, so that a handler that replaces onScroll does not destroy the function that is
	// running.
	const Action scrolled = onScroll;
	if(scrolled) scrolled();
}

vec2 Scroll::At() const
{
	const View view = Measure();
	const auto part = [&](int axis, float fallback) {
		// The range -larger to 0 becomes 1 to 0: with 200 to scroll, place -50 gives .25.
		// Vertically 1 is the top, which is also the answer when there is nothing to scroll.
		return view.larger[axis] > 0 ? -view.Hold(view.place)[axis] / view.larger[axis] : fallback;
	};
	return {part(0, 0), part(1, 1)};
}

void Scroll::SetAt(vec2 at)
{
	if(!content) return;
	glide = vec2(0);
	const View view = Measure();
	MoveTo(view.Hold(-view.larger * glm::clamp(at, 0.f, 1.f)));
}

void Scroll::Bring(Object& element)
{
	const Rect* rect = element.GetRect();
	if(!content || !rect) return;
	glide = vec2(0);
	const View view = Measure();
	const array<vec3, 4> corners = rect->WorldCorners();
	const vec2 low = vec2(object.ToLocal(corners[0])) - object.GetRect()->LowCorner();
	const vec2 high = vec2(object.ToLocal(corners[2])) - object.GetRect()->LowCorner();
	// How far the element sticks out of the window. In a window 100 high, an element from 120 to
	// 150 gives 50, and the content goes down by 50.
	const vec2 beyond = glm::max(high - object.GetRect()->Size(), vec2(0)) + glm::min(low, vec2(0));
	MoveTo(view.Hold(view.place - beyond));
}

// A row inside a column leaves drags upwards to the column.
bool Scroll::Passes(const Touch& touch)
{
	// The direction is judged once, at the first move of a drag; later moves keep that choice
	// until DragEnded.
	if(dragged) return bool(outer);
	dragged = true;
	outer = nullptr;
	const vec2 way = glm::abs(touch.position - touch.start);
	const bool across = way.x > way.y;
	if(across ? horizontal : vertical) return false;
	// The nearest ancestor that scrolls this way takes the drag. If there is none, this one keeps
	// it.
	for(const Object* above = object.Parent(); above && !outer; above = above->Parent())
		if(Scroll* scroll = above->Get<Scroll>(); scroll && (across ? scroll->horizontal : scroll->vertical))
			outer = scroll;
	return bool(outer);
}

void Scroll::Dragged(const Touch& touch)
{
	if(Passes(touch)) return outer->Dragged(touch);
	const View view = Measure();
	const vec2 way = touch.moved * vec2(view.larger.x > 0, view.larger.y > 0);
	if(way == vec2(0)) return;
	const vec2 beyond = view.place - view.Hold(view.place);
	// Past the limit the content follows at .4 of the finger's way: 10 units move it by 4.
	MoveTo(view.place + way * vec2(beyond.x == 0 ? 1 : .4f, beyond.y == 0 ? 1 : .4f));
	// Speed in units per second, half from the latest move and half from those before, which evens
	// out jerks.
	glide = glm::mix(glide, way / Time::frame, .5f);
	draggedAt = Time::RealNow();
}

void Scroll::DragEnded(const Touch& touch)
{
	dragged = false;
	// Emptied before the call, so the next drag starts without an outer scroll.
	if(outer) return std::exchange(outer, {})->DragEnded(touch);
	// A finger that rested before it was lifted should not throw the content.
	if(Time::RealNow() - draggedAt > .05) glide = vec2(0);
}

void Scroll::Frame(float)
{
	if(!content || dragged) return;
	const View view = Measure();
	if(view.place != placed) glide = vec2(0); // somebody else has moved the content
	for(const Touch& touch : Touches())
		if(touch.phase == Touch::Began && glide != vec2(0) && object.GetRect()->Contains(touch.position))
			glide = vec2(0);
	const vec2 beyond = view.place - view.Hold(view.place);
	if(glide == vec2(0) && beyond == vec2(0))
	{
		placed = view.place;
		return;
	}
	glide *= vec2(beyond.x == 0 ? .95f : .7f, beyond.y == 0 ? .95f : .7f);
	if(glm::length(glide) < 20) glide = vec2(0);
	// Goes back by a fifth of the excess per frame, 10 to 8 to 6.4 without glide, and takes the
	// last bit under 1 at once so that it comes to an end.
	const vec2 back = glm::length(beyond) < 1 ? beyond : beyond * .2f;
	MoveTo(view.place + glide * Time::frame - back);
}

// --- LongList -------------------------------------------------------------------

Object* LongList::Template() const
{
	// The content's first child is the model for the rows; it stays hidden, and its copies are
	// shown.
	const Scroll* scroll = object.Get<Scroll>();
	return scroll && scroll->content ? scroll->content->Child(0) : nullptr;
}

void LongList::Fill(int newCount, function<void(Object& row, int index)> newFill)
{
	const bool same = newCount == count;
	count = std::max(0, newCount);
	fill = std::move(newFill);
	Object* const original = Template();
	if(!original || !original->GetRect()) return;
	original->Hide();
	Scroll& scroll = *object.Get<Scroll>();
	const float height = original->GetRect()->Size().y;
	Rect& content = *scroll.content->GetRect();
	// Ten rows of 40 with spacing 5 need 10 * 45 - 5 = 445. The outer max covers an empty list,
	// which would give -5.
	content.SetSize({content.Size().x, std::max(0.f, float(count) * (height + spacing) - spacing)});
	// Filling again with the same number of rows keeps the reader's place.
	if(!same) scroll.SetAt({0, 1});
	Place(true);
}

// Rows that leave the view are filled anew where others come into it.
void LongList::Place(bool refill)
{
	Object* const original = Template();
	if(!original || !fill) return;
	Object& content = *original->Parent();
	const float height = original->GetRect()->Size().y, step = height + spacing;
	const float view = object.GetRect()->Size().y;
	const float top = content.Position().y + content.GetRect()->LowCorner().y + content.GetRect()->Size().y -
	    object.GetRect()->LowCorner().y - view; // how far the content's top is above the window's
	// One row more on either side. With step 45, a view of 100 and top at 100, begin is 2 - 1 = 1
	// and end is 5 + 1 = 6. The step must not be 0.
	const int begin = std::clamp(int(std::floor(top / step)) - 1, 0, count);
	const int end = std::clamp(int(std::ceil((top + view) / step)) + 1, begin, count);
	if(!refill && begin == first && end == first + int(rows.size())) return;

	vector<Object*> now(size_t(end - begin), nullptr);
	for(size_t i = 0; i < rows.size(); ++i)
	{
		const int index = first + int(i);
		if(index >= begin && index < end)
			now[size_t(index - begin)] = rows[i];
		else
			spare.push_back(rows[i]);
	}
	// Taken before the gaps are filled, to tell rows that still show their index from those that
	// need filling.
	const vector<Object*> kept = now;
	for(Object*& row : now)
	{
		if(row) continue;
		if(spare.empty())
			row = &Copy(*original, &content);
		else
		{
			row = spare.back();
			spare.pop_back();
		}
	}
	first = begin;
	rows = now;
	// Spare rows are hidden, not destroyed, and serve again when the range grows.
	for(Object* row : spare) row->Hide();
	for(size_t i = 0; i < now.size(); ++i)
	{
		if(kept[i] && !refill) continue;
		Rect& rect = *now[i]->GetRect();
		const Rect& model = *original->GetRect();
		// Counted down from the content's top edge, to which the row is anchored: with step 45 and
		// height 40, row 3 spans -175 to -135.
		const float y = -float(begin + int(i)) * step;
		rect.SetAnchors({model.From().x, 1}, {model.To().x, 1});
		rect.SetOffsets({model.Low().x, y - height}, {model.High().x, y});
		fill(*now[i], begin + int(i));
		now[i]->Show();
	}
}

void LongList::LateFrame(float) { Place(false); }

HOST_COMPONENT(Scroll, content, horizontal, vertical)
HOST_COMPONENT(LongList, spacing)

}
