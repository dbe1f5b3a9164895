/*
 * Works out where UI elements lie from their anchors, offsets and pivot, and converts between
 * canvas units, an element's own space and the world. Setters change the stored values and mark
 * the element and its ancestors stale; reading a size or corner then arranges the tree from its
 * root first. The rest keeps elements over points of the world: a Follow enters a shared list when
 * created, and StepLayout drops dead entries and places the others.
 */
#include "host/ui/rect.h"
#include "host/device/device.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/steps.h"

namespace host {

namespace {
constexpr float worldUnits = .01f; // of one canvas unit
}

Rect* Rect::Above() const { return object.Parent() ? object.Parent()->GetRect() : nullptr; }

void Rect::Invalidate()
{
	// Marking the whole way up lets Settle look at the root's flag alone.
	for(Rect* rect = this; rect; rect = rect->Above()) rect->stale = true;
}

void Rect::Settle() const
{
	const Rect* top = this;
	while(const Rect* above = top->Above()) top = above;
	if(top->stale) const_cast<Rect*>(top)->Arrange();
}

void Rect::Shift(vec2 way)
{
	low += way;
	high += way;
}

vec2 Rect::Size() const
{
	Settle();
	return size;
}

vec2 Rect::Low() const
{
	Settle();
	const Rect* above = Above();
	if(!above) return low;
	// Worked back from the actual position. Parent 200 wide, both pivots and From .5, own width
	// 100, position 0: 0 - 50 + 100 - 100 = -50.
	return vec2(object.position) - pivot * size + above->pivot * above->size - above->size * from;
}

vec2 Rect::High() const
{
	const vec2 corner = Low() + size;
	const Rect* above = Above();
	return above ? corner - above->size * (to - from) : high;
}

void Rect::SetAnchors(vec2 newFrom, vec2 newTo)
{
	from = newFrom;
	to = newTo;
	Invalidate();
}

void Rect::SetOffsets(vec2 newLow, vec2 newHigh)
{
	low = newLow;
	high = newHigh;
	Invalidate();
}

void Rect::SetPivot(vec2 newPivot)
{
	Settle();
	// A root's position is where its pivot lies, so it moves along: width 100, pivot 0 to .5, x
	// grows by 50.
	if(!Above()) object.position += vec3((newPivot - pivot) * size, 0);
	pivot = newPivot;
	Invalidate();
}

void Rect::SetSize(vec2 newSize)
{
	vec2 now = high - low;
	if(const Rect* above = Above()) now += above->Size() * (to - from);
	// A width already cut to the widest counts as unchanged; otherwise the offsets would take on
	// the cut.
	if(newSize.x == Narrowed(now.x)) now.x = newSize.x;
	if(now == newSize) return;
	// The pivot splits the growth: 20 more at pivot .25 takes 5 from low and adds 15 to high.
	low -= (newSize - now) * pivot;
	high += (newSize - now) * (1.f - pivot);
	Invalidate();
}

void Rect::SetWidest(float width)
{
	widest = width;
	Invalidate();
}

float Rect::Narrowed(float width) const { return widest > 0 && from.x != to.x ? std::min(width, widest) : width; }

void Rect::Stretch()
{
	SetAnchors(vec2(0), vec2(1));
	SetOffsets(vec2(0), vec2(0));
}

vec2 Rect::ToLocal(vec2 screen) const
{
	// On a canvas 800 wide, x = 500 is 100 from the middle, thus 1 in the world.
	return vec2(object.ToLocal(vec3((screen - ScreenSize() / 2.f) * worldUnits, 0)));
}

bool Rect::Contains(vec2 screen) const
{
	const vec2 at = ToLocal(screen) - LowCorner();
	// Low edges belong to the element and high ones do not, so neighbours sharing an edge do not
	// both answer.
	return at.x >= 0 && at.y >= 0 && at.x < size.x && at.y < size.y;
}

array<vec3, 4> Rect::WorldCorners() const
{
	const vec2 a = LowCorner(), b = a + size;
	return {
	    object.ToWorld({a, 0}), object.ToWorld({a.x, b.y, 0}), object.ToWorld({b, 0}), object.ToWorld({b.x, a.y, 0})};
}

Area Rect::OnScreen() const
{
	const array<vec3, 4> corners = WorldCorners();
	const auto place = [](vec3 corner) { return vec2(corner) / worldUnits + ScreenSize() / 2.f; };
	return {place(corners[0]), place(corners[2])};
}

void Canvas::Created() { Resized(); }

void Canvas::Resized()
{
	if(!object.GetRect()) object.Add<Rect>();
	object.SetScale(vec3(worldUnits));
	object.GetRect()->SetSize(ScreenSize());
}

vec2 ToUi(vec3 world, Object& parent)
{
	const Camera* camera = MainCamera();
	return camera && parent.GetRect() ? parent.GetRect()->ToLocal(vec2(camera->ToScreen(world))) : vec2(0);
}

// --- Follow ---------------------------------------------------------------------

namespace {
struct Followers
{
	vector<Ref<Follow>> list;
};
}

void Follow::Created() { Module<Followers>().list.emplace_back(this); }

void Follow::Place()
{
	if(!object.Parent() || !MainCamera() || target.IsLost()) return;
	const vec3 spot = target ? target->WorldPosition() + point : point;
	object.SetPosition(vec3(ToUi(spot, *object.Parent()) + offset, 0));
}

void StepLayout()
{
	auto& list = Module<Followers>().list;
	// Must come first, since the loop follows the references without asking.
	std::erase_if(list, [](const Ref<Follow>& follow) { return !follow; });
	for(const Ref<Follow>& follow : list)
		if(follow->enabled && follow->object.IsLive()) follow->Place();
}

HOST_COMPONENT(Rect, from, to, low, high, pivot, widest)
HOST_COMPONENT(Canvas)
HOST_REGISTER(Follow)

void Follow::Fields(FieldList& fields)
{
	fields.Add("target", target, true); // without one it follows its point
	fields.Add("point", point);
	fields.Add("offset", offset);
}

}
