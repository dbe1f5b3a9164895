/*
 * Finds controls by path, presses them, and keeps a hand, a ring and a tip beside a moving target.
 * A target is a function that LateFrame asks again in each frame, so a control may appear, move or
 * vanish after PointAt. PointAt and ShowRings exclude each other: both clear what was there, and
 * rings, when there are any, take over the frame. Say sets the words, and PlaceTip moves them once
 * a target is found.
 */
#include "home/guide/guide_finger.h"
#include "engine/panels/find_shown.h"
#include "engine/panels/ui_mgr.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(GuideFinger, quanTran, quanTrans2, fingerTran, tipsNode, clickBtn, tipsTxt)

Object* FindControl(string_view path)
{
	// "BuildUpPanel/btnAdd" splits into the panel "BuildUpPanel" and "btnAdd" below it. A path
	// without a slash finds nothing, even if a panel has that name.
	const size_t slash = path.find('/');
	const string_view name = path.substr(0, slash);
	const UIBase* const panel = slash != string_view::npos && UIMgr::IsShowing(name) ? UIMgr::Find(name) : nullptr;
	return panel ? FindShownBelow(panel->object, path.substr(slash + 1)) : nullptr;
}

void PressControl(Object& control)
{
	// A switch is turned on, not toggled, so pressing one that is on already leaves it on.
	if(Switch* const choice = control.Get<Switch>())
		choice->Set(true);
	else if(Button* const button = control.Find<Button>())
		button->Press();
}

// The outermost one.
static const Object* CardAround(const Object* control)
{
	const Object* card = nullptr;
	// The walk goes on to the root and later matches overwrite earlier ones, which is how the
	// outermost card wins. A null control gives null.
	for(; control; control = control->Parent())
		if(const Image* const face = control->Get<Image>(); face && face->picture)
			if(face->picture.Name() == "card" || face->picture.Name() == "sheet") card = control;
	return card;
}

GuideFinger::Place GuideFinger::On(function<Object*()> control)
{
	return [control = std::move(control)]() -> optional<Spot> {
		const Object* const found = control();
		return found ? optional(Spot{MiddleOf(*found), found}) : std::nullopt;
	};
}

GuideFinger::Place GuideFinger::On(string control)
{
	return On([control = std::move(control)] { return FindControl(control); });
}

GuideFinger::Place GuideFinger::OnMap(function<optional<vec3>()> place)
{
	return [place = std::move(place)]() -> optional<Spot> {
		const optional<vec3> point = place();
		const Camera* const camera = MainCamera();
		if(!point || !camera) return {};
		// From pixels to the world of the UI, whose origin is the middle of the screen, at 100
		// pixels a unit: on a 1080 by 1920 screen the pixel (640, 1160) becomes (1, 2).
		return Spot{vec3((vec2(camera->ToScreen(*point)) - ScreenSize() / 2.f) / 100.f, 0)};
	};
}

void GuideFinger::Created()
{
	tipsNodeInitPos = tipsNode->Position();
	clickBtn->onPress = [this] {
		if(onPress) onPress();
	};
}

void GuideFinger::PointAt(Place place)
{
	this->place = std::move(place);
	rings.clear();
	missing = still = 0;
	Show(false);
	// Show covers only the first ring, so the second one is hidden separately.
	quanTrans2->Hide();
}

void GuideFinger::ShowRings(const vector<string>& controls)
{
	Hide();
	for(const string& control : controls) rings.push_back(On(control));
}

void GuideFinger::Show(bool show)
{
	quanTran->Show(show);
	fingerTran->Show(show);
	clickBtn->object.Show(show);
}

void GuideFinger::LateFrame(float dt)
{
	constexpr float rest = .1f, near = .02f;
	if(!rings.empty()) return FollowRings();
	if(!place) return;
	const optional<Spot> now = place();
	missing = now ? 0 : missing + dt;
	// Time at rest starts over when the target is gone or has moved .02 or more since the last
	// frame. With frames of .05 s, two quiet ones in a row reach the .1 s that the hand waits for.
	still = now && glm::distance(now->at, last) < near ? still + dt : 0;
	if(now) last = now->at;
	// Rest matters only for appearing: once shown, the hand follows a moving target, and it goes
	// as soon as the target is gone.
	Show(now && (IsShown() || still >= rest));
	tipsNode->Show(IsShown() && !tipsTxt->Get().empty());
	if(!IsShown()) return;
	for(Object* const part : {quanTran.Get(), fingerTran.Get(), &clickBtn->object}) part->SetWorldPosition(last);
	if(now) PlaceTip(clickBtn->object.Position(), *now);
}

void GuideFinger::FollowRings()
{
	Object* const marks[]{quanTran.Get(), quanTrans2.Get()};
	// There are two marks, so a third ring in the list is ignored. With two found, the words end
	// up beside the second.
	for(size_t i = 0; i < std::min(rings.size(), std::size(marks)); ++i)
	{
		const optional<Spot> spot = rings[i]();
		marks[i]->Show(spot.has_value());
		if(!spot) continue;
		marks[i]->SetWorldPosition(spot->at);
		PlaceTip(marks[i]->Position(), *spot);
	}
}

// --- Words beside it ------------------------------------------------------------------

void GuideFinger::Say(const string& tip)
{
	constexpr float widest = 620;
	tipsTxt->Set(tip);
	// The width follows the text up to 620: a text that wants 300 gets 302, one that wants 700
	// gets 620.
	tipsTxt->object.GetRect()->SetSize({std::min(tipsTxt->Wanted().x + 2, widest), 0});
	tipsNode->Show(!tip.empty());
	tipsNode->SetPosition(tipsNodeInitPos);
}

// Beside the card that the control belongs to, above it where the screen is narrow, else below it, so that nothing is
// hidden that the words are about. On the map above the ring, since the hand comes from below; under the hand where
// there is no room above.
void GuideFinger::PlaceTip(vec3 target, const Spot& spot)
{
	constexpr float above = 190, below = 330, edge = 30, top = 200;
	const vec2 size = tipsNode->GetRect()->Size(), screen = ScreenSize();
	// Not below 0, since std::clamp at the end needs -side <= side, and a tip nearly as wide as
	// the screen would break that. On a 1080 by 1920 screen a tip of 620 by 200 gives side 200 and
	// highest 660.
	const float side = std::max(0.f, (screen.x - size.x) / 2 - edge), highest = screen.y / 2 - top - size.y / 2;
	// With highest at 660, a target at 300 puts the words at 490; one at 500 would need 690, so
	// they go below, to 170.
	float y = target.y + above < highest ? target.y + above : target.y - below;
	if(const Object* const card = CardAround(spot.control))
	{
		const auto corners = card->GetRect()->WorldCorners();
		// The corners are in world units and the tip in units a hundred times smaller, hence the
		// factor. Measuring from spot.at keeps the result relative to target.
		const float away = size.y / 2 + edge, over = target.y + (corners[1].y - spot.at.y) * 100 + away,
		            under = target.y + (corners[0].y - spot.at.y) * 100 - away,
		            beside = target.x + (corners[2].x - spot.at.x) * 100 + size.x / 2 + edge;
		if(beside < side) return tipsNode->SetPosition({beside, std::min(target.y, highest), 0});
		if(over < highest)
			y = over;
		else if(under > edge + size.y / 2 - screen.y / 2)
			y = under;
	}
	tipsNode->SetPosition({std::clamp(target.x, -side, side), y, 0});
}

}
