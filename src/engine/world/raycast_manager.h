#pragma once
#include "engine/singleton.h"
#include "host/device/input.h"

namespace TessaryEngine {

// Tells taps on the scene from drags and hands the object that was hit to the game's hook. Only the first touch counts,
// and only when it did not begin over the UI.
class RaycastManager : public Singleton<RaycastManager>
{
public:
	float clickTime = 1.5f; // longest tap in game seconds
	float fingerMoveDistance = 20; // a touch that was ever farther from its start is a drag

	void ShootRay_Touch();
	void DownPointRay(vec2 point);
	void ShootPointRay(vec2 point);
	Object* HitAt(vec2 point) const; // what a tap there means

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	double enterTime = 0;
	vec2 enterVec2{0};
	bool mouseMoved = true; // or it began over the UI, or a second finger came
};

}
