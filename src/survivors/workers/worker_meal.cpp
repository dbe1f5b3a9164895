// A survivor's meal: the queue, the counter, a seat.
#include "config/items.h"
#include "map/buildings/build_base.h"
#include "map/world/point_manager.h"
#include "rules/camp/worker_needs.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/camp_places.h"
#include "survivors/workers/people_look.h"
#include "survivors/workers/worker.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

using enum WorkerState;
using enum MoveSpeed_Enum;
using enum BuildPosType_Enum;

MoveSpeed_Enum Worker::Pace() const
{
	return WorkerNeeds::IsHungry(Data()) || WorkerNeeds::IsTired(Data()) ? MS_run : MS_walk;
}

// He joins the queue only after this walk, so the order is that of arrival, not of setting out.
Routine Worker::GoToCanteen()
{
	Walk(Pace(), {CampPlaces::Of(0, 0, BP_CanteewOut), CampPlaces::Of(0, 0, BP_CanteewIn)});
	co_await Arrival();
	co_await QueueForFood();
}

// One place after the other: in the queue, at the counter, at a desk.
Routine Worker::QueueForFood()
{
	Canteen& canteen = WorkerManager::Instance()->canteen;
	// Holds one place at a time. An assignment takes the new place first and then gives back the
	// old one, and a routine that is stopped gives back whatever it holds.
	Finally place = canteen.Queue(workerId);
	co_await WaitForTurn();
	if(PlayerDataManager::GetItemNum(Item::Meals) > 0)
	{
		place = canteen.TakeCounter(workerId);
		co_await FetchFood();
	}
	const int desk = canteen.GetFullDesk();
	// The meals are counted again, because others may have taken the last one while he was at the
	// counter. Without a desk or a meal he leaves unfed.
	if(desk < 0 || PlayerDataManager::GetItemNum(Item::Meals) <= 0)
	{
		place = {};
		StartWork();
		co_return;
	}
	place = canteen.TakeDesk(desk, workerId);
	// Taken off the stock before he walks to the desk, so that the next in the queue does not
	// count the same meal.
	PlayerDataManager::AddItemNum(Item::Meals, -1);
	WorkerNeeds::Serve(Data());
	Walk(MS_zy, {CampPlaces::Of(0, desk, BP_CanteenFoor)});
	co_await Arrival();
	co_await EatAt(desk);
	place = {};
	co_await LeaveCanteen();
}

// He moves up whenever somebody before him has left.
Routine Worker::WaitForTurn()
{
	const WorkerManager& workers = *WorkerManager::Instance();
	const Canteen& canteen = workers.canteen;
	// He may go once he is first, stands still in WaitEat, nobody is held and the canteen calls.
	// The -1 differs from every place in the queue, so the first pass sends him to his spot.
	for(int spot = -1; spot != 0 || state != WaitEat || workers.IsHeld() || !canteen.CallsNext();)
	{
		if(const int now = canteen.PlaceOf(workerId); now != spot)
		{
			const PointManager* const points = PointManager::Instance();
			vector<vec3> way;
			// Only the first walk, coming from the door, follows the points of the queue. Moving
			// up later leads straight to the next spot.
			if(spot < 0 && state == Move && points) way = points->GetCanteenWait(now);
			way.push_back(CampPlaces::Of(0, now, BP_CanteenWait));
			Walk(Pace(), way);
			spot = now;
		}
		else if(!IsMoving() && state != WaitEat)
			Stand(WaitEat, 0, spot, BP_CanteenWait);
		co_await NextFrame();
	}
}

Routine Worker::FetchFood()
{
	const PointManager* const points = PointManager::Instance();
	if(points && points->eatGet) Walk(Pace(), {points->eatGet->WorldPosition()});
	co_await Arrival();
	SetAnimation("idle");
	// His own position as the target makes this a mere turn within StepTime.
	StepTo(object.WorldPosition(), {0, -90, 0});
	co_await Seconds(1);
}

// For somebody whose meal is already on his record: he needs a desk, but no queue, and nothing is
// taken from the stock. Without a desk he simply leaves.
Routine Worker::FinishMeal()
{
	Canteen& canteen = WorkerManager::Instance()->canteen;
	if(const int desk = canteen.GetFullDesk(); desk >= 0)
	{
		const Finally place = canteen.TakeDesk(desk, workerId);
		co_await EatAt(desk);
	}
	co_await LeaveCanteen();
}

// Ends when the record's eatTime has run out, which is counted elsewhere. The caller must hold the
// desk until this returns.
Routine Worker::EatAt(int desk)
{
	const Ref<BuildBase> canteen = CampPlaces::Building(CampPlaces::Canteen());
	Stand(Eat, 0, desk, BP_CanteenEat);
	SetAnimation("eat");
	if(canteen) canteen->SetCanPanShow(desk, true);
	// Runs even if the meal is broken off. The Ref is tested again, as the building may be gone by
	// then.
	const Finally tray([canteen, desk] {
		if(canteen) canteen->SetCanPanShow(desk, false);
	});
	const Finally needs = look->ShowMeal();
	const auto isEmpty = [this] { return Data().eatTime <= 0; };
	co_await Until(isEmpty);
	state = Move;
	SetAnimation("idle");
	StepTo(CampPlaces::Of(0, desk, BP_CanteenFoor), object.Angles());
	// Lets the step finish, because the Walk that follows kills its tween.
	co_await Seconds(StepTime);
}

Routine Worker::LeaveCanteen()
{
	if(WorkerManager& workers = *WorkerManager::Instance(); workers.eatTalkId == workerId)
	{
		constexpr int afterMeal = 5;
		OpenTalk(afterMeal);
		workers.eatTalkId = 0;
	}
	Walk(MS_run, {CampPlaces::Of(0, 0, BP_CanteewIn), CampPlaces::Of(0, 0, BP_CanteewOut)});
	co_await Arrival();
	StartWork();
}

}
