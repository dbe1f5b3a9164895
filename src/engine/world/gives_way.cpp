/*
 * Fades an object's Group out while its area on the screen meets a part of the bottom panel layer,
 * and in again once it is free. The objects share one list of those parts, renewed at most four
 * times a second, so a moved part may be noticed a little late.
 */
#include "engine/world/gives_way.h"
#include "engine/panels/ui_panel_manager.h"
#include "host/device/device.h"
#include "host/files/fields.h"
#include "host/objects/time.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

HOST_COMPONENT(GivesWay)

namespace {

// What the screen shows in front of the map. It seldom moves, so it is enough to look now and then.
struct ScreenParts
{
	vector<Area> areas;
	double lookAt = 0;

	static const vector<Area>& Get()
	{
		constexpr double often = .25;
		auto& [areas, lookAt] = Module<ScreenParts>();
		if(Time::RealNow() < lookAt) return areas;
		lookAt = Time::RealNow() + often;
		areas.clear();
		const UIPanelManager* const panels = UIPanelManager::Instance();
		const Object* const screen = panels ? panels->GetPanelParen(UILevel::Bottom) : nullptr;
		const float highest = ScreenSize().y / 2; // what is higher has parts of its own
		const auto add = [&](const Object& element) {
			const Text* const text = element.Get<Text>();
			// With an Image only the height decides, even if there is a text as well; without one,
			// a text counts unless it is empty.
			if(element.Get<Image>() ? element.GetRect()->Size().y < highest : text && !text->Get().empty())
				areas.push_back(element.GetRect()->OnScreen());
		};
		if(screen) screen->Visit(add, true);
		return areas;
	}
};

}

void GivesWay::Created()
{
	// LateFrame uses the Group without asking for it, so it has to be there before.
	if(!object.Get<Group>()) object.Add<Group>();
}

void GivesWay::LateFrame(float dt)
{
	constexpr float fade = .2f; // seconds
	const Area own = object.GetRect()->OnScreen();
	const bool isFree = std::ranges::none_of(ScreenParts::Get(), [&](const Area& part) { return part.Meets(own); });
	// A step of 1 covers the whole range of alpha at once. Otherwise a frame of 0.05 s moves it by
	// a quarter.
	const float step = std::exchange(isNew, false) ? 1 : dt / fade;
	float& alpha = object.Get<Group>()->alpha;
	alpha = std::clamp(alpha + (isFree ? step : -step), 0.f, 1.f);
}

}
