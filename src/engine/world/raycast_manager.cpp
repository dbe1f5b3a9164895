/*
 * Follows the first touch through its phases and tells the game's hook which object lies under it,
 * once when it goes down and again if it ends as a tap. `mouseMoved` carries the verdict from
 * frame to frame: Began sets it afresh, whatever spoils the tap raises it, and Ended reads it.
 * Both calls find their object through HitAt.
 */
#include "engine/world/raycast_manager.h"
#include "engine/game_manager.h"
#include "engine/world/carmer_manager.h"
#include "engine/world/tag_manager.h"
#include "host/files/fields.h"
#include "host/ground/physics.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

HOST_COMPONENT(RaycastManager, clickTime, fingerMoveDistance)

namespace {

// Null while there is no GameManager or it has no hook; the hit is then dropped.
EngineInterfaceManager* Hook()
{
	const GameManager* const manager = GameManager::Instance();
	return manager ? manager->engineInterfaceManager.Get() : nullptr;
}

}

void RaycastManager::Frame(float) { ShootRay_Touch(); }

void RaycastManager::ShootRay_Touch()
{
	if(Touches().empty()) return;
	const Touch touch = Touches().front();
	if(Touches().size() > 1) mouseMoved = true; // whoever zooms with two fingers may hold one of them still
	switch(touch.phase)
	{
	case Touch::Began:
		mouseMoved = touch.overUi || touch.isStray;
		if(mouseMoved) return;
		enterVec2 = touch.position;
		enterTime = Time::Now();
		DownPointRay(touch.position);
		break;
	case Touch::Moved:
		// The distance is taken from the start, and the flag stays raised, so a finger that comes
		// back to its start is still dragging.
		if(glm::distance(enterVec2, touch.position) > fingerMoveDistance) mouseMoved = true;
		break;
	case Touch::Ended:
		if(!ElementsAt(enterVec2).empty()) mouseMoved = true; // a panel has come meanwhile
		// The exchange leaves the flag raised, so no second tap can follow without a new Began.
		// The extra millisecond lets a tap of just clickTime pass despite rounding.
		if(!std::exchange(mouseMoved, true) && Time::Now() - enterTime <= clickTime + 1e-3)
			ShootPointRay(touch.position);
		break;
	default: break;
	}
}

Object* RaycastManager::HitAt(vec2 point) const
{
	const CarmerManager* const cameras = CarmerManager::Instance();
	const Camera* const camera = cameras ? cameras->MainCamera() : nullptr;
	if(!camera) return nullptr;
	const vector<Hit> hits = Cast(camera->ScreenRay(point), 100);
	// The first box in the list wins over hits that come before it; without a box, the first hit
	// counts.
	const auto box = std::ranges::find_if( // small, and may lie within the wide shape of a building
	    hits, [tag = TagManager::GetTag(TagType::AdBox)](const Hit& hit) { return hit.object->tag == tag; });
	return hits.empty() ? nullptr : (box != hits.end() ? *box : hits.front()).object;
}

void RaycastManager::DownPointRay(vec2 point)
{
	if(Object* const hit = HitAt(point))
		if(EngineInterfaceManager* const hook = Hook()) hook->HandleDown(*hit);
}

void RaycastManager::ShootPointRay(vec2 point)
{
	if(Object* const hit = HitAt(point))
		if(EngineInterfaceManager* const hook = Hook()) hook->HandleCompareTag(*hit);
}

}
