// How it all begins: the Lampwagon flees over the old bridge and finds a place to stay.
#include "engine/assets/asset_manager.h"
#include "home/guide/guide_panel.h"
#include "home/guide/scenes.h"
#include "host/objects/tween.h"
#include "map/movers/monster_move.h"
#include "map/world/camera_shake.h"
#include "map/world/cloud_manager.h"
#include "map/world/map_manager.h"
#include "map/world/scene_anim.h"
#include "rules/tutorial.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

using namespace Stage;

// Who stands on the bridge until it falls.
struct BridgeCast
{
	// Hidden from SetBarrel until DropBarrel, and the target of the shot in BombedBridge. Both
	// members outlive a scene, since ShowRadarCar fills them and BombedBridge uses them.
	Ref<Object> oilTrans;
	vector<Ref<MonsterMove>> monsterList;
};
BridgeCast& Cast() { return Module<BridgeCast>(); }

void SetBarrel(Object& bridge)
{
	constexpr int unseen[]{2, 3}; // marks that ruins have
	// The opening may be played again, so the barrel of the last time goes first.
	if(Cast().oilTrans) Destroy(*Cast().oilTrans);
	Object* const barrel = AssetManager::Instance().LoadGameobj("waste8");
	if(!barrel) return;
	barrel->SetParent(&bridge);
	barrel->SetPosition({2.28f, 1.217f, -46.12f});
	for(const int part : unseen)
		if(Object* const child = barrel->Child(part)) child->Hide();
	barrel->Hide();
	Cast().oilTrans = barrel;
}

void DropBarrel()
{
	const Ref<Object>& barrel = Cast().oilTrans;
	if(!barrel) return;
	// SetBarrel has left the barrel where it shall lie. It is lifted by .9 and falls back to that
	// point, faster and faster, in a quarter of a second. A second call during the fall would take
	// a point in the air for the end.
	const vec3 end = barrel->Position();
	barrel->SetPosition(end + vec3(0, .9f, 0));
	barrel->Show();
	To(*barrel, property::Position, end, .25f).Eased(Ease::QuadIn);
}

void SetMurks(Object& map)
{
	constexpr int kinds[]{2006, 2001, 2002, 2004, 2005, 2006, 2001, 2002, 2004, 2005, 2006, 2001, 2002, 2004};
	for(const Ref<MonsterMove>& old : Cast().monsterList)
		if(old) Destroy(old->object);
	Cast().monsterList.clear();
	for(int i = 0; i < int(std::size(kinds)); ++i)
	{
		Object* const figure = AssetManager::Instance().LoadGameobj("wasteMonster" + std::to_string(kinds[i]));
		MonsterMove* const murk = figure ? figure->Get<MonsterMove>() : nullptr;
		if(!murk) continue;
		figure->SetParent(&map);
		// OnInit gets the index and not the kind, as kinds repeat. A figure that fails to load is
		// left out, and the others keep their numbers.
		murk->OnInit(i);
		figure->Hide(); // until they come running
		Cast().monsterList.emplace_back(murk);
	}
}

float BridgeHeight(float z)
{
	constexpr float middle = -46, radius = 8.67f, below = 7.47f;
	const float away = z - middle;
	// The bridge is the top of a circle whose centre lies 7.47 below the ground. At z = -46 it is
	// 8.67 - 7.47 = 1.2 high, at 3 to either side about .66, and from about 4.4 on it is 0. The
	// inner max keeps the root from a negative number, the outer one keeps feet from sinking into
	// the ground.
	return std::max(std::sqrt(std::max(radius * radius - away * away, 0.f)) - below, 0.f);
}

// They come running behind the Lampwagon, each to its own place on the round bridge.
void Chase()
{
	constexpr float way = 10, seconds = 2;
	for(const Ref<MonsterMove>& murk : Cast().monsterList)
	{
		if(!murk || murk->posList.empty()) continue;
		const vec3 end = murk->posList.front();
		// `left` is the way still to go. Only the difference in height is added, so that with 0
		// left the Murk is exactly at `end`. If that is the top of the bridge, at z = -46, it
		// starts at z = -56 and 1.2 lower.
		const auto run = [&figure = murk->object, end](float left) {
			const float z = end.z - left;
			figure.SetWorldPosition({end.x, end.y + BridgeHeight(z) - BridgeHeight(end.z), z});
		};
		// Whatever moved the figure before must stop first, or it would pull against the new run.
		// It is also put at the start before it is shown, so that nobody sees it jump.
		murk->StopRoutines();
		KillTweens(murk->object);
		run(way);
		murk->object.Show();
		murk->object.LookAt(murk->object.WorldPosition() + vec3(0, 0, 1));
		murk->DoRun();
		// The tween counts the remaining way from 10 down to 0 in 2 seconds, which is 5 a second.
		// OnInit with the same number then sets the Murk up again where it has arrived.
		To(murk->object, Custom<float>([=] { return way; }, run), 0, seconds).Eased(Ease::Linear).Done([murk] {
			murk->OnInit(murk->curID);
		});
	}
}

// Some have a way to the Lampwagon, the others only one on the bridge.
bool Follows(const MonsterMove& murk) { return murk.posList.size() > 2; }

// The lamp takes who comes too near.
Routine GoUpInSmoke(Ref<MonsterMove> murk)
{
	vec3 place(0);
	while(murk)
	{
		// Noted every frame, because a Murk that is gone can no longer be asked where it was. The
		// loop ends when the Ref turns empty, and the smoke rises at the last place noted.
		place = murk->object.WorldPosition();
		co_await NextFrame();
	}
	Object* const smoke = AssetManager::Instance().LoadGameobj("murk_puff");
	if(!smoke) co_return;
	smoke->SetWorldPosition(place + vec3(0, .4f, 0));
	co_await Seconds(2);
	Destroy(*smoke);
}

// The shell flies from the driver's mortar to the barrel.
Routine Fire(Object& map, const HeroWalk& driver, Object& barrel)
{
	constexpr float flight = .5f;
	Object* const shell = AssetManager::Instance().LoadGameobj("fx_1001_3");
	const Object* const mortar = driver.object.FindBelow("bigskllPoint");
	if(shell)
	{
		shell->SetParent(&map);
		shell->SetWorldPosition((mortar ? *mortar : driver.object).WorldPosition());
		shell->LookAt(barrel.WorldPosition());
		To(*shell, property::WorldPosition, barrel.WorldPosition(), flight).Eased(Ease::Linear);
	}
	// Waited for even without a shell, so the bridge breaks at the same moment whether or not the
	// effect could be loaded.
	co_await Seconds(flight);
	if(shell) Destroy(*shell);
}

void BreakBridge(MapManager& map)
{
	map.QiaoHide();
	// Only those without a way to the Lampwagon go down here; BombedBridge has already sent the
	// others off with GotoRadacar.
	for(const Ref<MonsterMove>& murk : Cast().monsterList)
		if(murk && !Follows(*murk)) murk->DropAction();
	SceneAnim* const scenery = SceneAnim::Instance();
	for(const char* const name : {"fx_1001_4", "fx_wasteClean"})
		if(Object* const smoke = scenery ? AssetManager::Instance().LoadGameobj(name) : nullptr)
		{
			smoke->SetParent(&scenery->object);
			smoke->SetPosition({.63f, 0, -46.1f});
		}
	CameraShake::ShakeFor(.4f, .8f);
}

}

Routine Scenes::ShowRadarCar(GuidePanel&)
{
	MapManager* const map = MapManager::Instance();
	// Without a bridge nothing is staged.
	if(!map || !map->qiaoObj) co_return;
	SetBarrel(*map->qiaoObj);
	LookAt(OpeningGuide, 0);
	SetMurks(map->object);
	co_await Seconds(.5f);
	Drive(2);
	co_await Seconds(.4f);
	// The Murks set off .9 seconds into the scene, and the barrel falls at 1.3. The scene ends at
	// 2.5 while their run goes on until 2.9, so the next step can begin with them still moving.
	Chase();
	co_await Seconds(.4f);
	DropBarrel(); // off the Lampwagon
	co_await Seconds(1.2f);
}

Routine Scenes::BombedBridge(GuidePanel& guide)
{
	MapManager* const map = MapManager::Instance();
	HeroWalk* const driver = Driver();
	// The barrel comes from ShowRadarCar, so that scene has to be played before this one.
	if(!map || !driver || !Cast().oilTrans) co_return;
	Drive(3);
	if(CloudManager* const clouds = CloudManager::Instance()) clouds->GuideMove(2, 2);
	for(const Ref<MonsterMove>& murk : Cast().monsterList)
	{
		if(!murk || !Follows(*murk)) continue;
		murk->GotoRadacar();
		// Each gets a routine of its own, since they vanish at different times while the shot goes
		// on. The lambda is no coroutine itself: it passes the Ref by value to GoUpInSmoke, which
		// keeps it even when the lambda is gone.
		guide.Beside([murk] { return GoUpInSmoke(murk); });
	}
	co_await FlyTo(OpeningGuide, 1, 2);
	driver->BombedBridge(*Cast().oilTrans);
	co_await Seconds(.2f);
	driver->PlayBigAttack();
	co_await Seconds(.2f);
	// Fire holds on to the barrel by reference for the whole flight, so the barrel may be
	// destroyed only after this returns.
	co_await Fire(map->object, *driver, *Cast().oilTrans);
	if(Cast().oilTrans) Destroy(*Cast().oilTrans);
	BreakBridge(*map);
	co_await Seconds(.5f);
}

Routine Scenes::RadarCarRunIn(GuidePanel&)
{
	HeroWalk* const driver = Driver();
	// The driver stays out of sight while the Lampwagon drives and the camera flies for 4 seconds,
	// then appears beside it.
	if(driver) driver->object.Hide();
	co_await Seconds(.5f);
	Drive(4);
	if(CloudManager* const clouds = CloudManager::Instance()) clouds->GuideMove(0, 3);
	co_await FlyTo(OpeningGuide, 2, 4);
	if(!driver) co_return;
	driver->object.Show();
	driver->DoIdle();
	driver->object.SetWorldPosition(HeroPlace(0));
	if(const WasteManager* const waste = WasteManager::Instance(); waste->needWaste) waste->needWaste->object.Show();
}

// Strangers come out of the haze and run to the light, however many there are. The driver welcomes them when the last
// one is there.
Routine Scenes::MeetSurvivor(GuidePanel&)
{
	constexpr int guide = 3, places = 4, firstOnSquare = 6, driversPlace = 10;
	constexpr float longest = 12;
	co_await FlyTo(OpeningGuide, 2, .8f); // the first light
	co_await Seconds(2.2f);
	WorkerManager* const people = WorkerManager::Instance();
	if(!people) co_return;
	// A list of its own, because the scene goes over the same people several times with long waits
	// between, and the positions in it must fit those in `arrivals`.
	vector<Ref<Worker>> strangers;
	for(const auto& [id, worker] : people->m_workerDic)
		if(worker) strangers.push_back(worker);
	for(int i = 0; i < int(strangers.size()); ++i)
	{
		strangers[size_t(i)]->object.Show();
		// With more than four, places are shared: the sixth stranger, i = 5, stands on place 1 and
		// later runs to 6 + 1 = 7. The driver's place 10 lies just behind the last of these, 9.
		Stand(*strangers[size_t(i)], i % places);
	}
	co_await FlyTo(guide, 0, 1.5f);
	for(const Ref<Worker>& stranger : strangers) stranger->ShowNewbieHealth(true);
	co_await Seconds(2);

	// One signal for each stranger, also for one whose place is missing. Nobody gives that signal,
	// so its wait runs for the full 12 seconds.
	vector<Signal> arrivals(strangers.size());
	for(int i = 0; i < int(strangers.size()); ++i)
	{
		strangers[size_t(i)]->ShowNewbieHealth(false);
		if(const Object* const place = Place(firstOnSquare + i % places))
			SendTo(*strangers[size_t(i)], place->WorldPosition(), arrivals[size_t(i)].Done());
	}
	co_await FlyTo(guide, 1, 1);
	for(const Signal& arrival : arrivals) co_await arrival.Wait(longest);
	const Object* const place = Place(driversPlace);
	HeroWalk* const driver = Driver();
	if(!place || !driver) co_return;
	// The callback shares the flag, so it may still come after the wait has run out and the scene
	// is over.
	const Signal there;
	driver->GotoPoint(place->WorldPosition(), there.Done());
	co_await there.Wait(longest);
}

Routine Scenes::LookOverRuins(GuidePanel&)
{
	constexpr int guide = 6;
	co_await FlyTo(guide, 0, .5f);
	// The slow part: five seconds from one mark to the next, so that the ruins pass by. The whole
	// scene takes .5 + 5 + 1 + 1 = 7.5 seconds.
	co_await FlyTo(guide, 1, 5);
	co_await Seconds(1);
	co_await FlyTo(guide, 2, 1);
}

Routine Scenes::ShowWholeCamp(GuidePanel&)
{
	constexpr int guide = 10;
	co_await FlyTo(guide, 0, 2);
	// A pause at the first mark before the camera moves on to the second.
	co_await Seconds(1.5f);
	co_await FlyTo(guide, 1, 1.5f);
}

}
