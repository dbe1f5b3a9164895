#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

// A mask over the whole screen for a step of the tutorial: presses reach only the element that is its target.
class GuideCtrl : public Component
{
public:
	Ref<Image> Target;
	bool ShowAnim = false; // the hole shrinks to the target
	float ShrinkTime = 0.5f;

	void Play(Image& target);
	void SetTargetImage(Image& image) { Target = image; }
	bool IsRaycastLocationValid(vec2 screen) const; // whether the mask takes a press there
	virtual void InitData() {}
	virtual void PlayShrinkAnim(float) {}

	bool Catches(vec2 screen) override { return IsRaycastLocationValid(screen); }
	void Frame(float dt) override { PlayShrinkAnim(dt); }
	void Fields(FieldList&) override;
};

// The same with a round hole over the target.
class CircleGuideCtrl : public GuideCtrl
{
public:
	float Hole() const { return mCurrentRadius; } // its width

	void InitData() override;
	void PlayShrinkAnim(float dt) override;
	void Hidden() override;
	void Fields(FieldList&) override;

private:
	void SetHole(float width);
	float mRadius = 0, mCurrentRadius = 0; // width at the target and now
	float shrinkVelocity = 0;
};

}
