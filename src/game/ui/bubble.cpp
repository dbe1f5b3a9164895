/*
 * Places the bubble in the coordinates of its parent, whose middle is 0, and leaves closing to
 * listeners that the panel keeps.
 */
#include "game/ui/bubble.h"
#include "engine/panels/ui_mgr.h"
#include "game/ui/widgets.h"
#include "host/device/input.h"
#include "host/ui/rect.h"

namespace TessaryGame {

void PlaceBubble(Object& bubble, Object& pointer, const Object& target, float height)
{
	constexpr float layWidth = 512, stem = 26;
	const Object& panel = *bubble.Parent();
	const vec3 place = panel.ToLocal(MiddleOf(target));
	const float half = target.GetRect() ? target.GetRect()->Size().y / 2 : 0, top = place.y + half;
	// Keeps the edges within 512 of the middle: a width of 400 gives 312, and from 1024 on the
	// bubble stays at 0.
	const float reach = std::max(0.f, layWidth - bubble.GetRect()->Size().x / 2);
	const bool isAbove = top + stem + height < panel.GetRect()->Size().y / 2;
	pointer.Show(isAbove);
	pointer.SetPosition({place.x, top, 0});
	// The position is that of the lower edge, so below the element the whole height comes off.
	bubble.SetPosition({std::clamp(place.x, -reach, reach), isAbove ? top + stem : place.y - half - height, 0});
}

void CloseAtNextPress(UIBase& panel, const Object* stays)
{
	const auto close = [&panel] { UIMgr::Hide(panel.object.name); };
	panel.Keep(AnyPress().Listen([stays, close](const Touch& touch) {
		if(!(stays && IsOn(touch, *stays))) close();
	}));
	panel.Keep(BackKey().Listen(close));
}

}
