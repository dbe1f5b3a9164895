// Scenes of the guides that come while the camp grows: people call for help, fight and arrive.
#include "home/guide/guide_panel.h"
#include "home/guide/guide_step.h"
#include "home/guide/scenes.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "map/movers/monster_move.h"
#include "map/world/cloud_manager.h"
#include "map/world/point_manager.h"
#include "map/world/scene_anim.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker.h"

namespace TessaryGame {

namespace {

using namespace Stage;

// Null without a manager, for an unknown id, or when the piece itself is gone, so callers test the
// result.
Object* Piece(int wasteID)
{
	const WasteManager* const waste = WasteManager::Instance();
	const Ref<Object>* const piece = waste ? waste->wasteDic.Find(wasteID) : nullptr;
	return piece ? piece->Get() : nullptr;
}

template<class T>
T* Figure(int wasteID)
{
	Object* const piece = Piece(wasteID);
	return piece ? piece->Find<T>() : nullptr;
}

// Start and Rest test nothing: the manager must exist and know the piece. The scenes call them
// only after Piece or Figure has found something, which proves the manager.
vec3 Start(int wasteID) { return *WasteManager::Instance()->walkPosDic.Find(wasteID); }
vec3 Rest(int wasteID) { return *WasteManager::Instance()->posDic.Find(wasteID); }

// Looks where it runs, and is there after so many seconds.
Tween RunTo(Object& figure, vec3 place, float seconds)
{
	figure.LookAt(place);
	return To(figure, property::WorldPosition, place, seconds).Eased(Ease::Linear);
}

void BackToRest(MonsterMove& murk, int wasteID)
{
	// The run has turned the figure with LookAt and may have ended elsewhere, so place and angles
	// are both put back before it idles.
	murk.object.SetWorldPosition(Rest(wasteID));
	murk.object.SetAngles(*WasteManager::Instance()->rotationDic.Find(wasteID));
	murk.DoIdle();
}

void PlaySign(Object* sign, const char* clip)
{
	if(!sign) return;
	sign->Show();
	// World angles keep the sign tilted the same way however its figure is turned. They are set at
	// this moment only, so a figure that turns later needs another call.
	sign->SetWorldAngles({45, -45, 0});
	if(Clips* const clips = sign->Find<Clips>()) clips->Play(clip, Loop::Always);
}

}

// The call stands high above the haze, since nobody can see yet who it is.
Routine Scenes::survivorHead(GuidePanel&)
{
	constexpr int guide = 1006, caller = 40;
	co_await FlyTo(guide, 0, 1.2f);
	Object* const piece = Piece(caller);
	// Kept as a Ref because the piece may go during the two seconds; the sign is tested again
	// before it is hidden.
	const Ref<Object> sign = piece ? piece->Child("sos") : nullptr;
	PlaySign(sign.Get(), "sos_1");
	co_await Seconds(2);
	if(sign) sign->Hide();
}

Routine Scenes::DriverNotices(GuidePanel&)
{
	constexpr int guide = 1006;
	co_await FlyTo(guide, 1, 1.2f);
	if(HeroWalk* const driver = Driver()) co_await driver->GetNotice({});
}

// The twins run from a Murk. Until the guide ends the mist keeps off, should it still lie over them.
Routine Scenes::SurvivorSOS(GuidePanel&)
{
	constexpr int guide = 1015, cloud = 3, mist = 2, twin = 74, hunter = 73;
	const SceneAnim* const scenery = SceneAnim::Instance();
	// Mists count from 1 and children from 0, so mist 2 is child 1.
	if(Object* const over = scenery && scenery->mistTrans ? scenery->mistTrans->Child(mist - 1) : nullptr) over->Hide();
	co_await FlyTo(guide, 0, 1.2f);
	if(CloudManager* const clouds = CloudManager::Instance()) clouds->ChangeToSize(cloud);
	co_await Seconds(.5f);
	const Ref<Worker> caller = Figure<Worker>(twin);
	const Ref<MonsterMove> murk = Figure<MonsterMove>(hunter);
	const Object* const ambush = Anchor("guidezombie");
	// Tested before anybody is shown, so the chase has all its parts or does not begin; the land
	// has been opened by then in either case.
	if(!caller || !murk || !ambush) co_return;
	caller->object.Show();
	murk->object.Show();
	caller->object.SetWorldPosition(Start(twin));
	murk->object.SetWorldPosition(Start(hunter));
	const Ref<Object> sign = caller->object.Child("sos");
	PlaySign(sign.Get(), "sos_2");
	caller->SetAnimation("run");
	// Neither run is awaited, so twin and Murk move together for 3 seconds. The sign is hidden
	// after 2, and this callback shows it again with the other clip at 3. The scene lasts 2 + 2.5
	// = 4.5 seconds from here, long enough for both callbacks. The figure turns before PlaySign,
	// which then sets the sign's angles anew.
	RunTo(caller->object, Rest(twin), 3).Done([caller, sign] {
		if(!caller) return;
		caller->SetAnimation("sos");
		caller->object.SetAngles({0, 180, 0});
		PlaySign(sign.Get(), "sos_1");
	});
	murk->DoRun();
	// The Murk runs to the ambush and not to its own place; BackToRest moves it there at once when
	// the run is over.
	RunTo(murk->object, ambush->WorldPosition(), 3).Done([murk] {
		if(murk) BackToRest(*murk, hunter);
	});
	co_await Seconds(2);
	if(sign) sign->Hide();
	co_await Seconds(2.5f);
}

Routine Scenes::PlayStep1007(GuidePanel&)
{
	constexpr int guide = 1007, murks[]{109, 110}, woodcutter = 111;
	for(const int one : murks)
	{
		// The Murks strike one after the other, and a missing one still takes its 1.5 seconds.
		// With the hero's blow the fight lasts 2 x 1.5 + 1.2 = 4.2 seconds before the camera
		// leaves.
		if(MonsterMove* const murk = Figure<MonsterMove>(one)) murk->PlayAttack();
		co_await Seconds(1.5f);
	}
	const Ref<HeroWalk> hero = Figure<HeroWalk>(woodcutter);
	if(hero) hero->PlayAttack();
	co_await Seconds(1.2f);
	if(hero) hero->DoIdle();
	co_await FlyTo(guide, 1, 1.5f);
	if(HeroWalk* const driver = Driver()) co_await driver->GetNotice({});
}

Routine Scenes::TwinsMoveIn(GuidePanel&)
{
	constexpr int twins[]{74, 75}, firstPlace = 13;
	constexpr float longest = 15;
	const WasteManager* const waste = WasteManager::Instance();
	vector<Signal> arrivals;
	for(const int twin : twins)
	{
		const Ref<Worker>* const worker = waste ? waste->rescued.Find(twin) : nullptr;
		// Counted by those already sent, so nobody leaves a gap: twin 74 goes to place 13 and 75
		// to 14, but 75 takes 13 if 74 is not there.
		const Object* const place = Place(firstPlace + int(arrivals.size()));
		if(!worker || !*worker || !place) continue;
		// The vector may move its signals as it grows. That does no harm, since Done() hands out a
		// share of the flag and not a pointer to the signal.
		arrivals.emplace_back();
		SendTo(**worker, place->WorldPosition(), arrivals.back().Done());
	}
	// One wait follows the other, and both twins are already on their way. If neither call comes,
	// this takes 2 x 15 = 30 seconds at most.
	for(const Signal& arrival : arrivals) co_await arrival.Wait(longest);
}

// --- The harbour: a hero between the boats, and what is after him -----------------------

namespace {

constexpr int Fisher = 4, Hunter = 5; // pieces of chapter 3

}

Routine Scenes::StageHarbourFight(GuidePanel&)
{
	constexpr int guide = 1017, cloud = 2;
	const HeroWalk* const hero = Figure<HeroWalk>(Fisher);
	const PointManager* const points = PointManager::Instance();
	// Hero, Murk and mark are set before the camera flies and the cloud opens. Chapter3Mist1Play
	// later brings the two to their rest places and shows the mark again.
	const Object* const place = points && points->guideWorkPar ? points->guideWorkPar->Child("1017") : nullptr;
	if(hero && place) hero->object.SetWorldPosition(place->WorldPosition());
	if(Object* const murk = Piece(Hunter)) murk->SetWorldPosition(Start(Hunter));
	if(const WasteManager* const waste = WasteManager::Instance())
		if(const Ref<Object>* const mark = waste->heroCleanDic.Find(Fisher); mark && *mark) (*mark)->Hide();
	co_await FlyTo(guide, 0, 1.2f);
	if(CloudManager* const clouds = CloudManager::Instance()) clouds->ChangeToSize(cloud);
	co_await Seconds(1);
}

Routine Scenes::Chapter3Mist1Play(GuidePanel&)
{
	co_await Seconds(.1f);
	if(const Ref<HeroWalk> hero = Figure<HeroWalk>(Fisher))
		hero->GotoPoint(Rest(Fisher), [hero] {
			// Looked up again on arrival, as the scene does not wait for the hero and may be over
			// by then. The mark comes back even if the hero is gone.
			const WasteManager* const waste = WasteManager::Instance();
			const Ref<Object>* const mark = waste ? waste->heroCleanDic.Find(Fisher) : nullptr;
			if(mark && *mark) (*mark)->Show();
			if(hero) hero->object.SetAngles(vec3(0));
		});
	if(const Ref<MonsterMove> murk = Figure<MonsterMove>(Hunter))
	{
		murk->DoRun();
		RunTo(murk->object, Rest(Hunter), 1).Done([murk] {
			if(murk) BackToRest(*murk, Hunter);
		});
	}
	// Covers the Murk's run of one second, with a little to spare.
	co_await Seconds(1.2f);
}

// --- The City of Lanterns -------------------------------------------------------------

namespace {

Routine Shovel()
{
	constexpr int rows = 3, inRow = 4;
	constexpr vec3 first(4.8f, 0, 28.6f), toTheNext(1, 0, 1), rowBehind(1.2f, 0, -.2f);
	vector<Ref<Object>> crew;
	// The loop below has no end, so this runs when the routine itself is destroyed. It must be
	// declared after `crew`: locals go in reverse order, and the list has to be there still.
	const Finally leave([&crew] { // down into the hole that they have dug
		for(const Ref<Object>& one : crew)
			if(MonsterMove* const murk = one ? one->Get<MonsterMove>() : nullptr) murk->DropAction();
	});
	for(int i = 0; i < rows * inRow; ++i)
	{
		Object* const figure = LoadStoker(i);
		if(!figure) continue;
		crew.emplace_back(figure);
		// Four in a row, each row shifted behind the last. Figure 6 is third in the second row:
		// (4.8, 0, 28.6) + (2, 0, 2) + (1.2, 0, -.2) = (8, 0, 30.4). One that fails to load leaves
		// its place empty.
		figure->SetWorldPosition(first + toTheNext * float(i % inRow) + rowBehind * float(i / inRow));
	}
	while(true)
	{
		for(const Ref<Object>& one : crew)
			if(MonsterMove* const murk = one ? one->Get<MonsterMove>() : nullptr) murk->PlayAttack();
		co_await Seconds(1.5f);
	}
}

}

Routine Scenes::MurksAtWork(GuidePanel& guide)
{
	// Begun beside the scene because Shovel never returns by itself: awaiting it would keep the
	// cloud from opening.
	guide.Beside(Shovel);
	co_await Steps::OpenCloud(guide);
}

}
