#pragma once
#include "engine/singleton.h"
#include "host/device/input.h"
#include <deque>

namespace TessaryGame {

// The clouds around the camp. They draw back in steps as the camp grows and the tutorial goes on.
class CloudManager : public Singleton<CloudManager>
{
public:
	Ref<Object> meshRenderer, meshRenderer2;
	vector<float> fanweiArr, fanweiArr2; // how far each of the two keeps off, by step
	vector<float> zaoboArr; // size of the holes in the first one
	Bounds pier{vec2(0), vec2(0)}; // juts out of the land to the east: there, too, is something to see
	int cloudID = 0; // the last row that was reached, 0: none

	static bool BuildIsUnlock(int cloudID);
	void SetCloudSize(int index);
	void ChangeToSize(int curID, float seconds = .5f); // they draw back as this row says
	void CheckUnlockCloudByBuild(int buildID); // it was finished or has risen
	void GuideMove(int index, float time);
	vec3 KeepClear(vec3 camera) const; // moves it to where it sees more of the camp than of the clouds

	void Created() override;
	void Started() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void SetRadii(vec2 radii);
	void SetHoles(int index);
	optional<vec2> RadiiOf(int index) const;
	Bounds LandAround(vec2 seen) const;
	void HoldCamera();
	Routine ShowNext();

	vec2 shown{0};
	optional<Bounds> land; // all that a finger could move the camera over
	std::deque<int> unlockCloudIDList; // rows that buildings have reached and that are still to be shown
	Handle showing; // the camera flies to the first of them
	double busyUntil = 0; // the player, with something else
};

}
