/*
 * Books places in the canteen's queue, at its counter and at its desks. Queue, TakeCounter and
 * TakeDesk take the place at once and return a Finally that frees it, so the caller must keep that
 * as long as he needs the place. The canteen may be gone by then, which each of them checks.
 */
#include "survivors/workers/canteen.h"
#include "config/app_const.h"
#include "config/items.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

Finally Canteen::Queue(int worker)
{
	workerWaitList.push_back(worker);
	return Finally([self = Ref(*this), worker] {
		if(self) std::erase(self->workerWaitList, worker);
	});
}

int Canteen::PlaceOf(int worker) const
{
	const auto place = std::ranges::find(workerWaitList, worker);
	return place == workerWaitList.end() ? -1 : int(place - workerWaitList.begin());
}

bool Canteen::CallsNext() const
{
	return atCounter == 0 && (PlayerDataManager::GetItemNum(Item::Meals) <= 0 || GetFullDesk() >= 0);
}

Finally Canteen::TakeCounter(int worker)
{
	atCounter = worker;
	return Finally([self = Ref(*this)] {
		if(self) self->atCounter = 0;
	});
}

int Canteen::GetFullDesk() const
{
	// Seats without an entry in the list do not count: with 6 seats and 4 entries, 4 are searched.
	const int open = std::min(BuildRules::CanteenSeats(), int(workerEatList.size()));
	const auto end = workerEatList.begin() + open, desk = std::find(workerEatList.begin(), end, 0);
	return desk == end ? -1 : int(desk - workerEatList.begin());
}

bool Canteen::Serves(int worker) const
{
	constexpr double halfFull = AppConst::MaxHunger / 2.;
	if(worker == atCounter || Contains(workerEatList, worker)) return true;
	const WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(worker);
	// Hunger is a falling value: below half he stays in the queue.
	return record && record->hungryValue < halfFull && Contains(workerWaitList, worker);
}

Finally Canteen::TakeDesk(int desk, int worker)
{
	// The desk must be an index from GetFullDesk, not its -1.
	workerEatList[desk] = worker;
	return Finally([self = Ref(*this), desk] {
		if(self) self->workerEatList[desk] = 0;
	});
}

}
