/*
 * Looks up the markers of the scene once and answers where people, boxes and clouds belong.
 * Created has to run first: it turns the children of each group into maps and lists, numbered by
 * their order under the parent. Some lists keep the marker itself, whose position is read at each
 * request; others copy the position and do not follow later moves. GetBuildPos and SetRotation
 * both go through ListOf to find the marker of a work place.
 */
#include "map/world/point_manager.h"
#include "host/basics/parse.h"
#include "host/basics/random.h"
#include "host/files/fields.h"

namespace TessaryGame {

using enum BuildPosType_Enum;

namespace {

PointManager::Markers ChildrenOf(const Object* parent)
{
	PointManager::Markers children;
	if(parent)
		for(Object* const child : parent->Children()) children.emplace_back(child);
	return children;
}

PointManager::Places PlacesIn(const Object* parent)
{
	PointManager::Places places;
	if(parent)
		for(Object* const child : parent->Children()) places.push_back(child->WorldPosition());
	return places;
}

// A marker that the scene lacks is a fault of the scene; whoever asks for it stands in the middle of the camp.
template<class Map>
vec3 PlaceOf(const Map& places, int id)
{
	const vec3* const place = places.Find(id);
	return place ? *place : vec3(0);
}

template<class T>
const T* At(const vector<T>& list, int index)
{
	return index >= 0 && index < int(list.size()) ? &list[index] : nullptr;
}

vec3 PlaceOf(const Ref<Object>& marker) { return marker ? marker->WorldPosition() : vec3(0); }

}

void PointManager::Fields(FieldList& fields)
{
	fields.Add("cheer", cheer, true);
	fields.Add("eatGet", eatGet);
	fields.Add("canteenDoorIn", canteenDoorIn);
	fields.Add("canteenDoorOut", canteenDoorOut);
	fields.Add("eatPar", eatPar);
	fields.Add("eatFoorPar", eatFoorPar);
	fields.Add("eatWaitPar", eatWaitPar);
	fields.Add("canteenWait", canteenWait);
	fields.Add("canteenOut", canteenOut);
	fields.Add("guideMonsterPar", guideMonsterPar, true);
	fields.Add("guideLeave", guideLeave, true);
	fields.Add("guideWorkPar", guideWorkPar, true);
}
HOST_REGISTER(PointManager)

void PointManager::Created()
{
	roofTrans = object.Child("roofposition");
	buildTrans = object.Child("build");
	repairTrans = object.Child("repair");
	cloudPar = object.Child("cloudPos");

	// The third child belongs to building 3 whatever its name, here and for the groups below, so
	// reordering the scene would give buildings each other's places.
	int id = 0;
	for(const vec3 place : PlacesIn(roofTrans.Get())) roofPosDic.Set(++id, place);
	id = 0;
	for(const Ref<Object>& group : ChildrenOf(buildTrans.Get())) ReadBuilding(++id, *group);

	eatList = ChildrenOf(eatPar.Get());
	eatFoorList = ChildrenOf(eatFoorPar.Get());
	eatWaitList = ChildrenOf(eatWaitPar.Get());
	canteewWaitList = ChildrenOf(canteenWait.Get());
	canteewOutList = PlacesIn(canteenOut.Get());
	int route = 0;
	// Routes count from 0, unlike buildings. A monster without children still takes its number,
	// with an empty route.
	for(const Ref<Object>& monster : ChildrenOf(guideMonsterPar.Get()))
		guideMonsterDic.Set(route++, PlacesIn(monster.Get()));
	scienceBoxPosList = PlacesIn(object.Child("adbox/science"));
	surpriseBoxPosList = PlacesIn(object.Child("adbox/surprised"));
}

void PointManager::ReadBuilding(int buildID, const Object& group)
{
	// Each name is tied to its map by reference. Where a group lacks the child, no entry is made,
	// and lookups end in their fallback.
	const struct
	{
		const char* name;
		OrderedMap<int, vec3>& places;
	} spots[]{{"door1", buildDoorInDic}, {"door2", buildDoorOutDic}, {"boxpoint", buildBoxDic}};
	for(const auto& [name, places] : spots)
		if(const Object* const spot = group.Child(name)) places.Set(buildID, spot->WorldPosition());

	const struct
	{
		const char* name;
		OrderedMap<int, Markers>& markers;
	} lists[]{{"workArea", buildWorkListDic}, {"workFree", buildFreeListDic}, {"sleep", sleepTagListDic},
	    {"heroArea", heroPosListDic}};
	for(const auto& [name, markers] : lists)
		if(const Object* const list = group.Child(name)) markers.Set(buildID, ChildrenOf(list));
	if(const Object* const ring = group.Child("worklist")) livePosListDic.Set(buildID, PlacesIn(ring));
}

const PointManager::Markers* PointManager::ListOf(int buildID, BuildPosType_Enum posType) const
{
	switch(posType)
	{
	case BP_Worker: return buildWorkListDic.Find(buildID);
	case BP_Free: return buildFreeListDic.Find(buildID);
	case BP_SleepTag: return sleepTagListDic.Find(buildID);
	case BP_hero: return heroPosListDic.Find(buildID);
	case BP_CanteenEat: return &eatList;
	case BP_CanteenWait: return &eatWaitList;
	case BP_CanteenFoor: return &eatFoorList;
	default: return nullptr;
	}
}

// Doors and the box spot ignore the work index. The rest go through ListOf, where an unknown
// building, an index out of range or a type without a list ends at (0, 0, 0).
vec3 PointManager::GetBuildPos(int buildID, int workIndex, BuildPosType_Enum posType) const
{
	switch(posType)
	{
	case BP_DoorIn: return PlaceOf(buildDoorInDic, buildID);
	case BP_DoorOut: return PlaceOf(buildDoorOutDic, buildID);
	case BP_BuildBox: return PlaceOf(buildBoxDic, buildID);
	case BP_CanteewIn: return PlaceOf(canteenDoorIn);
	case BP_CanteewOut: return PlaceOf(canteenDoorOut);
	default:
		const Markers* const list = ListOf(buildID, posType);
		const Ref<Object>* const marker = list ? At(*list, workIndex) : nullptr;
		return marker ? PlaceOf(*marker) : vec3(0);
	}
}

void PointManager::SetRotation(Object& curTran, int buildID, int workIndex, BuildPosType_Enum posType) const
{
	// ListOf does have markers for these two, yet their names are not read and curTran keeps its
	// angles.
	if(posType == BP_SleepTag || posType == BP_CanteenFoor) return;
	const Markers* const list = ListOf(buildID, posType);
	const Ref<Object>* const marker = list ? At(*list, workIndex) : nullptr;
	if(marker && *marker) curTran.SetAngles(GetAngleByName((*marker)->name));
}

vec3 PointManager::GetAngleByName(string_view curName)
{
	// Only the full names "b", "l" and "r" turn; others give 0.
	return {0, curName == "b" ? 180 : curName == "l" ? -90 : curName == "r" ? 90 : 0, 0};
}

vec3 PointManager::GetRoofPosByBuildID(int buildID) const { return PlaceOf(roofPosDic, buildID); }

PointManager::Places PointManager::GetCanteenWait(int index) const
{
	Places corners;
	// With corners named 0 to 3 and index 1, those named 2 and 3 are returned, in scene order and
	// not sorted. A name that is no number is left out.
	for(const Ref<Object>& corner : canteewWaitList)
		if(int64_t name = 0; corner && ParseNumber(corner->name, name) && name > index)
			corners.push_back(corner->WorldPosition());
	return corners;
}

vec3 PointManager::GetCanteenOut(int index) const
{
	// The lowest bit alternates between two ways out: 4 takes the first, 5 the second. If the
	// scene lacks that one, the door is used.
	const vec3* const place = At(canteewOutList, index & 1);
	return place ? *place : PlaceOf(canteenDoorOut);
}

vec3 PointManager::GetBoxPosition(int boxID) const
{
	// Box 2 has its own list; other numbers, 1 included, draw from the surprise list. Random::Int
	// must leave out its upper bound, or the index would pass the end.
	constexpr int science = 2;
	const Places& places = boxID == science ? scienceBoxPosList : surpriseBoxPosList;
	return places.empty() ? vec3(0) : places[Random::Int(0, int(places.size()))];
}

}
