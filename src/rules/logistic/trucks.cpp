/*
 * Moves each truck through its states by two kinds of events: Arrived, when the driver has
 * finished a way, and TimeIsOver, when a timer in Frame runs out. Trucks behind the gate are let
 * in one by one and get the best free door or a place in the queue. A door is reserved in
 * storeCarIDList from the moment a truck is sent until its loading ends, so no two trucks are sent
 * to the same one.
 */
#include "rules/logistic/trucks.h"
#include "config/app_const.h"
#include "rules/logistic/storehouse.h"

namespace TessaryGame {

void Trucks::AddCar()
{
	const int truck = Count();
	carList.emplace_back();
	driver.PutAt(truck, {Spot::Start});
	waitGotoList.push_back(truck);
}

void Trucks::StartAnew(int truck)
{
	Car& car = carList[size_t(truck)];
	// Only these two states hold a door. Later the door is already released and may belong to
	// another truck.
	if(car.state == ToDoor || car.state == Loading) storeCarIDList[size_t(car.storeIndex)] = false;
	std::erase(carWaitList, truck);
	std::erase(waitGotoList, truck);
	car = {};
	driver.PutAt(truck, {Spot::Start});
	waitGotoList.push_back(truck);
}

float Trucks::GetLoading(int door) const
{
	// With 4 of 10 seconds left the share is 0.6.
	for(const Car& car : carList)
		if(car.state == Loading && car.storeIndex == door) return 1 - car.time / AppConst::TruckLoadingTime;
	return -1;
}

int Trucks::BestDoor() const
{
	// The list is sorted, so the first entry decides; a load that earns nothing is not worth a
	// trip.
	const vector<StoreGetScore> goods = Storehouse::IsCanShop(true, storeCarIDList);
	return !goods.empty() && goods.front().getScore > 0 ? goods.front().index : -1;
}

// --- Who goes where -------------------------------------------------------------------

vector<Trucks::Spot> Trucks::WayTo(int from, int to) const
{
	// From 10, which is no place yet, to 7 the way is 9, 8, 7. It is empty when the truck already
	// stands there.
	vector<Spot> way;
	for(int place = from - 1; place >= to; --place) way.push_back({Spot::Wait, place});
	return way;
}

void Trucks::CanShip(int truck, int door)
{
	Car& car = carList[size_t(truck)];
	// The way must be built before the car is overwritten below, which sets its queue place back
	// to none.
	vector<Spot> way = WayTo(car.curWaitIndex, 0);
	way.push_back({Spot::Yard});
	way.push_back({Spot::Door, door});
	car = {ToDoor, door};
	storeCarIDList.resize(std::max(storeCarIDList.size(), size_t(door) + 1));
	// The reservation takes effect at once, so the next call of BestDoor passes over this door.
	storeCarIDList[size_t(door)] = true;
	driver.Drive(truck, way);
}

void Trucks::Queue(int truck, int place)
{
	Car& car = carList[size_t(truck)];
	const vector<Spot> way = WayTo(car.curWaitIndex, place);
	car.state = Waiting;
	car.curWaitIndex = place;
	if(!way.empty()) driver.Drive(truck, way);
}

void Trucks::LetIn(int truck)
{
	driver.OpenGate();
	if(const int door = BestDoor(); door >= 0) return CanShip(truck, door);
	carWaitList.push_back(truck);
	// Trucks beyond the tenth share the last place: with 12 waiting, min(12, 10) - 1 is 9.
	Queue(truck, std::min(int(carWaitList.size()), waitPlaces) - 1);
}

// The first one drives. Those behind it find a door of their own, or move up.
void Trucks::SendQueue()
{
	constexpr float pause = 1;
	// The pause starts only when a door was found, so a queue without one asks again each frame.
	if(carWaitList.empty() || checkShopCD > 0 || BestDoor() < 0) return;
	checkShopCD = pause;
	vector<int> stay;
	// BestDoor is asked anew for each truck, as the one before may have taken a door. Those who
	// stay keep their order.
	for(const int truck : carWaitList)
		if(const int door = BestDoor(); door >= 0)
			CanShip(truck, door);
		else
			stay.push_back(truck);
	carWaitList = std::move(stay);
	for(size_t place = 0; place < carWaitList.size(); ++place) Queue(carWaitList[place], int(place));
}

// --- The round ------------------------------------------------------------------------

void Trucks::Arrived(int truck)
{
	// An arrival in any other state, such as in the queue, changes nothing.
	Car& car = carList[size_t(truck)];
	if(car.state == ToDoor)
	{
		driver.PutAt(truck, {Spot::Door, car.storeIndex});
		car.state = Loading;
		car.time = AppConst::TruckLoadingTime;
	}
	else if(car.state == ToExit)
	{
		driver.HasLeft(truck);
		car.state = AtExit;
		car.time = 1;
	}
}

void Trucks::TimeIsOver(int truck)
{
	Car& car = carList[size_t(truck)];
	switch(car.state)
	{
	case Loading:
	{
		// The state is set before Drive, because Arrived goes by it at the end of the way.
		car.state = ToExit;
		storeCarIDList[size_t(car.storeIndex)] = false;
		const Storehouse::Sale sale = Storehouse::Sell(car.storeIndex);
		driver.Sold(truck, car.storeIndex, sale.item, sale.amount);
		return driver.Drive(truck, {{Spot::Exit}});
	}
	case AtExit:
		car.state = Returning;
		car.time = AppConst::Event2TruckTimeInterval;
		return driver.PutAt(truck, {Spot::Start});
	case Returning: car = {}; return waitGotoList.push_back(truck);
	default: return;
	}
}

void Trucks::Frame(float dt)
{
	constexpr float gatePause = 3;
	// The timer fires once, when it falls to 0 or below; a truck whose time is 0 waits for Arrived
	// or for a door.
	for(int truck = 0; truck < Count(); ++truck)
		if(float& time = carList[size_t(truck)].time; time > 0 && (time -= dt) <= 0) TimeIsOver(truck);
	checkShopCD = std::max(checkShopCD - dt, 0.f);
	carWaitTime = std::max(carWaitTime - dt, 0.f);
	// The queue chooses before the gate opens, so a newcomer gets only what it leaves.
	SendQueue();
	if(carWaitTime > 0 || waitGotoList.empty()) return;
	carWaitTime = gatePause;
	const int next = waitGotoList.front();
	waitGotoList.erase(waitGotoList.begin());
	LetIn(next);
}

}
