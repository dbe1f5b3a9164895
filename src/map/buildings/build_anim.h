#pragma once
#include "host/objects/clips.h"
#include "map/buildings/build_kind.h"
#include <map>

namespace TessaryGame {

using namespace host;

class BuildBase;

// What moves on a building: the desks that are worked at, the plants of the farm, the radar car.
class BuildAnim : public Component
{
public:
	void OnInit(int id, BuildBase& buildBase);
	void PlayDeskAnim(bool isPlay, int index);
	void PlayFarmLandAnim(int workPos, int playIndex, bool isChange); // stages 1 to 4; isChange: it grows into this one
	void StopDeskAll();
	void ChangRadMin(); // the radar car's small defence was switched
	void RadPlayRun(int animState); // drives that the tutorial shows, seen from the middle of the map

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ReadDesks(const BuildBase& buildBase);
	void ShowGrowth();
	void SetState(vec3 place, int state);
	void PlayClips(Clips& desk, bool isPlay) const;

	int buildID = 0;
	const BuildKind* kind = nullptr;
	std::map<int, vector<Ref<Clips>>> deskAnimDic; // by workplace, of all stages of the workshop
	Ref<Clips> myAnimator; // the radar car's
	Ref<Object> animatTrans; // the effect at the front
};

}
