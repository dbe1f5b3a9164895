/*
 * Decides which presses a mask takes and, in the round form, shrinks a hole onto the target. Play
 * sets the target and InitData measures it; each frame then brings the current width closer to the
 * target's and writes it to the mask.
 */
#include "engine/panels/guide_ctrl.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(GuideCtrl, ShowAnim, ShrinkTime)
HOST_COMPONENT_OF(CircleGuideCtrl, GuideCtrl)

namespace {

// Comes to rest at `to` without swinging past it, in about `time` seconds.
float Settle(float from, float to, float& velocity, float time, float dt)
{
	// A critically damped spring: `rest` approximates exp(-x), so a long frame does not overshoot
	// wildly, and `velocity` must be kept between calls.
	const float rate = 2 / std::max(time, 1e-4f), x = rate * dt;
	const float rest = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
	const float away = from - to, pushed = (velocity + rate * away) * dt;
	velocity = (velocity - rate * pushed) * rest;
	const float next = to + (away + pushed) * rest;
	const bool isPast = (to > from) == (next > to);
	if(isPast) velocity = 0;
	return isPast ? to : next;
}

}

void GuideCtrl::Play(Image& target)
{
	Target = target;
	ShowAnim = true;
	InitData();
}

bool GuideCtrl::IsRaycastLocationValid(vec2 screen) const
{
	// Without a target or its rect the mask takes the press, wherever it lands.
	const Rect* const rect = Target ? Target->object.GetRect() : nullptr;
	return !rect || !rect->Contains(screen);
}

void CircleGuideCtrl::SetHole(float width)
{
	if(Image* const mask = object.Get<Image>()) mask->look.clearRadius = width / 2;
}

void CircleGuideCtrl::InitData()
{
	Image* const mask = object.Get<Image>();
	if(!mask || !Target || !Target->object.GetRect()) return;
	const auto corners = Target->object.GetRect()->WorldCorners();
	const vec2 low(object.ToLocal(corners[0])), high(object.ToLocal(corners[2]));
	// The diagonal serves as the width: a target of 30 by 40 gets a hole of 50, whose circle runs
	// through the corners.
	mRadius = glm::distance(low, high);
	mask->look.patternShift = (low + high) / 2.f;
	mCurrentRadius = std::max(mCurrentRadius, 2 * glm::length(object.GetRect()->Size())); // clears the whole screen
	SetHole(ShowAnim ? mCurrentRadius : mRadius);
}

void CircleGuideCtrl::PlayShrinkAnim(float dt)
{
	if(!ShowAnim || dt <= 0) return;
	const float next = Settle(mCurrentRadius, mRadius, shrinkVelocity, ShrinkTime, dt);
	// At rest the step is 0, so the mask is not written again.
	if(std::abs(next - mCurrentRadius) < 1e-6f * std::max(next, mCurrentRadius)) return;
	mCurrentRadius = next;
	SetHole(next);
}

void CircleGuideCtrl::Hidden() { SetHole(0); }

}
