/*
 * Gives guides and scenes their hold on the map: camera flights, marked places, the wagon, heroes
 * and workers. The lookups return null when a manager or mark is missing, and the moves then do
 * nothing, so a scene goes on without them. Flights are awaited through a Signal with a time
 * limit, while walking workers report through a callback.
 */
#include "home/guide/guide_stage.h"
#include "map/buildings/build_anim.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_type.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker.h"

namespace TessaryGame::Stage {

namespace {

const Object* MarkOf(int guide, int index)
{
	const CameraPos* const places = CameraPos::Instance();
	const vector<Ref<Object>>* const marks = places ? places->guideTransDic.Find(guide) : nullptr;
	// An index out of range, negative ones included, gives null like an unknown guide.
	return marks && index >= 0 && index < int(marks->size()) ? (*marks)[size_t(index)].Get() : nullptr;
}

}

Routine Signal::Wait(float atMost) const
{
	const double end = Time::Now() + atMost;
	// The time limit keeps a scene from hanging when the signal is never given.
	const auto isOver = [given = given, end] { return *given || Time::Now() >= end; };
	co_await Until(isOver);
}

Routine FlyTo(int guide, int mark, float seconds)
{
	constexpr float usual = .5f, late = 1;
	const Object* const place = MarkOf(guide, mark);
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(!place || !camera) co_return;
	const Signal arrived;
	camera->CameraMoveToPos(place->WorldPosition(), CameraPos::SizeOf(*place), arrived.Done(), seconds);
	// One second more than the flight should take: 2 s waits at most 3, and 0 counts as the usual
	// .5 and waits at most 1.5.
	co_await arrived.Wait((seconds > 0 ? seconds : usual) + late);
}

void LookAt(int guide, int mark)
{
	const Object* const place = MarkOf(guide, mark);
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(place && camera) camera->CameraSetPos(place->WorldPosition(), CameraPos::SizeOf(*place));
}

const Object* Place(int index)
{
	const PointManager* const points = PointManager::Instance();
	return points && points->guideWorkPar ? points->guideWorkPar->Child(index) : nullptr;
}

const Object* Anchor(string_view name)
{
	const PointManager* const points = PointManager::Instance();
	return points ? points->object.Child(name) : nullptr;
}

vec3 HeroPlace(int index)
{
	const PointManager* const points = PointManager::Instance();
	// Without the points the result is the origin, which a caller can't tell from a real place.
	return points ? points->GetBuildPos(Lampwagon, index, BuildPosType_Enum::BP_hero) : vec3(0);
}

void Drive(int clip)
{
	const BuildManager* const builds = BuildManager::Instance();
	const BuildBase* const wagon = builds ? builds->GetBuild(Lampwagon) : nullptr;
	if(BuildAnim* const moves = wagon ? wagon->object.Find<BuildAnim>() : nullptr) moves->RadPlayRun(clip);
}

HeroWalk* Driver()
{
	const WasteManager* const waste = WasteManager::Instance();
	return waste ? waste->heroWalk.Get() : nullptr;
}

HeroWalk* HeroOf(int buildType)
{
	const WasteManager* const waste = WasteManager::Instance();
	return waste ? waste->GetHero(buildType) : nullptr;
}

void BringIntoView(vec3 point, float low)
{
	constexpr float side = .15f, high = .72f; // panels and buttons lie around these
	CapterCameraSet* const view = CapterCameraSet::Instance();
	const Camera* const camera = MainCamera();
	if(!view || !camera) return;
	const vec3 seen = camera->ToView(point);
	// In shares of the screen: x between .15 and .85, y between low and .72. A point inside is
	// left alone, so the camera doesn't move needlessly.
	if(seen.x > side && seen.x < 1 - side && seen.y > low && seen.y < high) return;
	const Ray middle = camera->ScreenRay(ScreenSize() / 2.f);
	// Where the middle of the screen meets the height of the point. From height 10 with
	// direction.y -.5 to height 0 the factor is 20. The view must not be level, or this divides by
	// zero. Moving the camera by point - ground brings the point to the middle and keeps the
	// camera's height.
	const vec3 ground = middle.from + middle.direction * ((point.y - middle.from.y) / middle.direction.y);
	view->CameraMoveToPos(camera->object.WorldPosition() + point - ground, 0);
}

void Stand(Worker& worker, int place)
{
	worker.SetState(WorkerState::Move);
	worker.SetAnimation("idle");
	const Object* const mark = Place(place);
	// Without a mark the worker still idles, but where he is.
	if(!mark) return;
	worker.object.SetWorldPosition(mark->WorldPosition());
	worker.object.SetAngles(PointManager::GetAngleByName(mark->name));
}

void SendTo(Worker& worker, vec3 place, Action arrived)
{
	worker.SetState(WorkerState::Move);
	worker.SetAnimation("run");
	worker.SetSpeed(MoveSpeed_Enum::MS_run);
	// The callback holds the worker by reference, so he must outlive the walk. He idles before
	// arrived runs, which lets arrived give him another animation.
	worker.MoveToTarget(place, [&worker, arrived = std::move(arrived)] {
		worker.SetAnimation("idle");
		if(arrived) arrived();
	});
}

}
