#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

enum class BuildPosType_Enum
{
	BP_DoorIn = 1,
	BP_DoorOut,
	BP_Worker,
	BP_Free,
	BP_CanteenEat,
	BP_CanteenWait,
	BP_SleepTag,
	BP_CanteenFoor,
	BP_hero,
	BP_CanteewIn,
	BP_CanteewOut,
	BP_BuildBox
};

// Knows the marked places of a chapter's scene. A marker's name tells where somebody who stands there looks: u, r, b,
// l.
class PointManager : public Singleton<PointManager>
{
public:
	using Markers = vector<Ref<Object>>;
	using Places = vector<vec3>;

	// Set in the scene, or children of that name.
	Ref<Object> roofTrans, buildTrans, repairTrans, cheer, cloudPar;
	Ref<Object> eatGet, canteenDoorIn, canteenDoorOut;
	Ref<Object> eatPar, eatFoorPar, eatWaitPar, canteenWait, canteenOut;
	Ref<Object> guideMonsterPar, guideLeave, guideWorkPar;

	// By building.
	OrderedMap<int, vec3> roofPosDic, buildDoorInDic, buildDoorOutDic, buildBoxDic;
	OrderedMap<int, Markers> buildWorkListDic, buildFreeListDic, sleepTagListDic, heroPosListDic;
	OrderedMap<int, Places> livePosListDic;
	// Of the canteen.
	Markers eatList, eatFoorList, eatWaitList, canteewWaitList;
	Places canteewOutList;

	Places scienceBoxPosList, surpriseBoxPosList;
	OrderedMap<int, Places> guideMonsterDic; // the ways of the tutorial's monsters

	vec3 GetBuildPos(int buildID, int workIndex, BuildPosType_Enum posType) const;
	void SetRotation(Object& curTran, int buildID, int workIndex, BuildPosType_Enum posType) const;
	static vec3 GetAngleByName(string_view curName);
	vec3 GetRoofPosByBuildID(int buildID) const;
	bool IsHaveFree(int buildID) const { return buildFreeListDic.Has(buildID); }
	Places GetCanteenWait(int index) const; // the corners on the way to a place in the queue
	vec3 GetCanteenOut(int index) const;
	vec3 GetBoxPosition(int boxID) const;

	void Created() override;
	void Fields(FieldList&) override;

private:
	const Markers* ListOf(int buildID, BuildPosType_Enum posType) const;
	void ReadBuilding(int buildID, const Object& group);
};

}
