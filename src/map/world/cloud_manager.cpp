/*
 * Keeps the clouds at the radii of the furthest unlock row reached and holds the camera inside the
 * opening. Created picks that row from the player's progress and sets the radii at once. Rows that
 * buildings reach later wait in a queue: CheckUnlockCloudByBuild fills it, Frame waits for a quiet
 * moment, and ShowNext takes the front row and lets ChangeToSize widen the opening. `shown` is
 * what the materials have at this instant, so the camera's limits grow along with a running tween.
 */
#include "map/world/cloud_manager.h"
#include "config/map_tables.h"
#include "engine/panels/ui_panel_manager.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"
#include "map/world/point_manager.h"
#include "map/world/scene_anim.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/wasteland.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(CloudManager, meshRenderer, meshRenderer2, fanweiArr, fanweiArr2, zaoboArr, pier)

namespace {

enum UnlockType
{
	ByBuildings = 1,
	ByGuide,
	ByPiece
};

// One cleared obstacle is enough for a piece row, while a building row needs all its buildings at
// their levels.
bool IsReached(const CloudUnlock_Data& row)
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(row.UnlockType == ByBuildings) return CloudManager::BuildIsUnlock(row.ID);
	if(row.UnlockType == ByPiece) return std::ranges::any_of(row.ObstacleId, Wasteland::IsCleared);
	return row.UnlockType == ByGuide && (row.GuideId < chapter.curNewbieID || chapter.newbieDic.Has(row.GuideId));
}

}

bool CloudManager::BuildIsUnlock(int cloudID)
{
	const CloudUnlock_Data* const row = CloudUnlock_Manage::GetDataByID(cloudID);
	if(!row) return false;
	// Only pairs count: if one list is longer, its surplus is ignored, and a row without pairs
	// counts as unlocked.
	for(size_t i = 0; i < std::min(row->BuildId.size(), row->BuildLv.size()); ++i)
		if(BuildRules::GetBuildLvByID(row->BuildId[i]) < row->BuildLv[i]) return false;
	return true;
}

// Before the building signs are set up, which ask for it.
void CloudManager::Created()
{
	for(const CloudUnlock_Data& row : CloudUnlock_Manage::DataArray())
		if(IsReached(row)) cloudID = std::max(cloudID, row.ID);
	const CloudUnlock_Data* const row = CloudUnlock_Manage::GetDataByID(cloudID);
	SetCloudSize(row ? row->Index : 0);
}

void CloudManager::Started() { GuideMove(PlayerDataManager::IsDoNewbie(OpeningGuide) ? 1 : 0, 0); }

// --- How far they keep off ----------------------------------------------------------

optional<vec2> CloudManager::RadiiOf(int index) const
{
	if(index < 0 || index >= int(std::min(fanweiArr.size(), fanweiArr2.size()))) return {};
	return vec2(fanweiArr[index], fanweiArr2[index]);
}

void CloudManager::SetRadii(vec2 radii)
{
	shown = radii;
	if(meshRenderer) SetMaterial(*meshRenderer, "cloud", "clearRadius", vec4(radii.x));
	if(meshRenderer2) SetMaterial(*meshRenderer2, "cloud", "clearRadius", vec4(radii.y));
}

// Where a finger can move the camera from here: along the pier, but not over the water beside it.
Bounds CloudManager::LandAround(vec2 seen) const
{
	// `land` must be set by now, which HoldCamera does. Take land up to x 20 and a pier up to x 30
	// between z 4 and 8: from (25, 6) the limits are x 30 and z 4 to 8, from (10, 6) x 30 and the
	// whole depth of the land, from (10, 0) x 20.
	if(pier.low == pier.high) return *land;
	if(seen.x > land->high.x) return {{land->low.x, pier.low.y}, pier.high};
	const bool isBeforeIt = seen.y >= pier.low.y && seen.y <= pier.high.y;
	return {land->low, {isBeforeIt ? pier.high.x : land->high.x, land->high.y}};
}

// The player looks around as far as the clouds are open: beyond, everything is white and nothing leads back.
void CloudManager::HoldCamera()
{
	const CapterCameraSet* const view = CapterCameraSet::Instance();
	if(!view || !view->touchCamera) return;
	Bounds& bounds = view->touchCamera->bounds;
	// Taken only the first time, since the camera's own bounds are overwritten below and would be
	// the narrowed ones by the next frame.
	if(!land) land = bounds;
	const Object& eye = view->touchCamera->object;
	const vec3 middle = object.WorldPosition(), forward = eye.Forward();
	// Follows the view down to y = 0: from height 10 with forward.y at -0.5 that is 20 units
	// along. The view must not be level, as forward.y divides.
	const vec3 seen = eye.WorldPosition() - forward * (eye.WorldPosition().y / forward.y);
	const Bounds around = LandAround({seen.x, seen.z});
	const vec2 at(middle.x, middle.z);
	const float reach = shown.x * float(M_SQRT1_2); // the square in the circle
	bounds.low = glm::max(around.low, at - reach);
	bounds.high = glm::min(around.high, at + reach);
}

vec3 CloudManager::KeepClear(vec3 camera) const
{
	constexpr vec3 fromGround{.707f, 1, -.707f}; // for each unit that it stands above
	constexpr float around = 9; // half of what it sees
	const vec3 way = camera - fromGround * camera.y - object.WorldPosition();
	const vec3 flat(way.x, 0, way.z);
	const float far = glm::length(flat), most = std::max(shown.x - around, 0.f);
	// With shown.x at 30, `most` is 21; a view centred 28 away loses a quarter of `flat` and ends
	// at 21. The height stays, as flat.y is 0.
	return far > most ? camera - flat * (1 - most / far) : camera;
}

void CloudManager::SetHoles(int index)
{
	if(meshRenderer && index < int(zaoboArr.size()))
		SetMaterial(*meshRenderer, "cloud", "patternScale", vec4(zaoboArr[index]));
}

void CloudManager::SetCloudSize(int index)
{
	const optional<vec2> radii = RadiiOf(index);
	if(!radii) return;
	SetRadii(*radii);
	SetHoles(index);
}

// What was reached earlier but is shown later does not bring them back.
void CloudManager::ChangeToSize(int curID, float seconds)
{
	const CloudUnlock_Data* const row = curID > cloudID ? CloudUnlock_Manage::GetDataByID(curID) : nullptr;
	const optional<vec2> radii = row ? RadiiOf(row->Index) : std::nullopt;
	if(!radii) return;
	BuildManager* const builds = BuildManager::Instance();
	if(cloudID == 0 && builds) builds->ShowBuildWait();
	cloudID = curID;
	SetHoles(row->Index);
	const auto size = Custom<vec2>([this] { return shown; }, [this](const vec2& radii) { SetRadii(radii); });
	To(object, size, *radii, seconds).Eased(Ease::QuadInOut);
}

void CloudManager::GuideMove(int index, float time)
{
	const PointManager* const points = PointManager::Instance();
	const Object* const place = points && points->cloudPar ? points->cloudPar->Child(index) : nullptr;
	if(place) To(object, property::WorldPosition, place->WorldPosition(), time);
}

// --- What has just opened -----------------------------------------------------------

void CloudManager::CheckUnlockCloudByBuild(int buildID)
{
	// Queued rows count as known too, so that another upgrade does not queue them twice.
	const int known = std::max(cloudID, unlockCloudIDList.empty() ? 0 : unlockCloudIDList.back());
	for(const CloudUnlock_Data& row : CloudUnlock_Manage::DataArray())
	{
		if(row.ID <= known || !Contains(row.BuildId, buildID)) continue;
		if(!BuildIsUnlock(row.ID)) return;
		unlockCloudIDList.push_back(row.ID);
		busyUntil = Time::Now();
	}
}

void CloudManager::Frame(float)
{
	constexpr float look = 3; // at what has risen, before the camera leaves it
	HoldCamera();
	const UIPanelManager* const panels = UIPanelManager::Instance();
	if(showing.Running() || unlockCloudIDList.empty()) return;
	// An open panel or a finger pushes the wait on: when a touch ends at 10 s, the showing starts
	// just after 13 s.
	if((panels && panels->IsHaveUI()) || !Touches().empty()) busyUntil = Time::Now();
	if(Time::Now() > busyUntil + look) showing = Run([this] { return ShowNext(); });
}

// They draw back also when the player looks elsewhere meanwhile.
Routine CloudManager::ShowNext()
{
	constexpr float flight = .5f;
	const int id = unlockCloudIDList.front();
	SceneAnim* const scenery = SceneAnim::Instance();
	// A row that cloudID has overtaken meanwhile gets no flight; ChangeToSize refuses it as well,
	// and it is merely taken off the queue.
	if(id > cloudID && scenery)
	{
		scenery->MoveToMist(id);
		co_await Seconds(flight);
	}
	ChangeToSize(id);
	unlockCloudIDList.pop_front();
}

}
