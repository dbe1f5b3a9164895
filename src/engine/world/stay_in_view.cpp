#include "engine/world/stay_in_view.h"
#include "engine/panels/ui_panel_manager.h"
#include "host/device/device.h"
#include "host/files/fields.h"
#include "host/ui/rect.h"

namespace TessaryEngine {

HOST_COMPONENT(StayInView, low, high, body, pointer)

void StayInView::Created()
{
	rest = vec2(body->Position());
	drop = rest.y - pointer->Position().y;
	const UIPanelManager* const panels = UIPanelManager::Instance();
	const Object* const screen = panels ? panels->GetPanelParen(UILevel::Bottom) : nullptr;
	if(screen)
		for(Button* const button : screen->FindAll<Button>()) buttons.push_back(*button);
}

void StayInView::LateFrame(float)
{
	constexpr float corner = 60; // round, and without a pointer
	if(Follow* const follow = object.Get<Follow>()) follow->Place(); // the map may have moved
	const vec2 speaker = ScreenSize() / 2.f + vec2(object.WorldPosition()) * 100.f;
	const bool isSeen = speaker.x > 0 && speaker.y > 0 && speaker.x < ScreenSize().x && speaker.y < ScreenSize().y;
	const vec2 half = body->GetRect()->Size() / 2.f;
	vec2 from = object.GetRect()->ToLocal(low) + half, to = object.GetRect()->ToLocal(SafeArea().high - high) - half;
	vec2 at = glm::max(glm::min(rest, to), from);
	for(const Ref<Button>& button : buttons)
		if(button && button->object.IsLive()) Pass(button->object, at, half, from.x, to.x);
	const bool pointsAtHim = at.y >= drop; // and not at what stands below him
	for(const Ref<Object>& part : {body, pointer}) part->Show(isSeen && pointsAtHim);
	at.x = std::max(std::min(at.x, to.x), from.x);
	const float reach = half.x - corner;
	body->SetPosition(vec3(at, 0));
	pointer->SetPosition({std::clamp(0.f, at.x - reach, at.x + reach), at.y - drop, 0});
}

// A button at its height leaves it the room towards the middle of the screen, and news that lie there the room below.
void StayInView::Pass(const Object& button, vec2& middle, vec2 half, float& from, float& to) const
{
	constexpr float gap = 12, words = 60; // below a button
	const float centre = object.GetRect()->ToLocal(ScreenSize() / 2.f).x;
	const auto corners = button.GetRect()->WorldCorners();
	const vec2 a = vec2(object.ToLocal(corners[0])), b = vec2(object.ToLocal(corners[2]));
	if(a.y - words > middle.y + half.y || b.y < middle.y - half.y) return;
	if(a.x > centre)
		to = std::min(to, a.x - gap - half.x);
	else if(b.x < centre)
		from = std::max(from, b.x + gap + half.x);
	else
		middle.y = a.y - gap - half.y;
}

}
