#pragma once
#include "engine/base.h"

namespace TessaryGame {

// The trucks of the storehouse on their round: in through the gate, to the best goods or into the queue, loading and
// selling at the door, out, and back behind the gate. This decides who goes where and sells; whoever shows the trucks
// drives them and tells when one has arrived.
class Trucks
{
public:
	struct Spot
	{
		enum Place
		{
			Start, // behind the gate
			Yard, // before the doors
			Exit,
			Wait, // one of ten places, 0 is nearest to the doors
			Door
		};
		Place place = Start;
		int index = 0;
		bool operator==(const Spot&) const = default;
	};
	struct Driver
	{
		virtual void Drive(int truck, const vector<Spot>& way) = 0; // ends in Arrived
		virtual void PutAt(int truck, Spot spot) = 0;
		virtual void OpenGate() = 0;
		virtual void Sold(int truck, int door, int item, double amount) = 0;
		virtual void HasLeft(int truck) = 0;

	protected:
		~Driver() = default;
	};
	explicit Trucks(Driver& driver) : driver(driver) {}

	void AddCar(); // behind the gate; the first one has number 0
	void Arrived(int truck);
	void StartAnew(int truck); // behind the gate, wherever it is
	void Frame(float dt);

	int Count() const { return int(carList.size()); }
	float GetLoading(int door) const; // share that is loaded; below 0: nobody loads there

private:
	enum State
	{
		BehindGate,
		Waiting,
		ToDoor,
		Loading,
		ToExit,
		AtExit,
		Returning
	};
	static constexpr int waitPlaces = 10;
	struct Car
	{
		State state = BehindGate;
		int storeIndex = -1; // its door
		int curWaitIndex = waitPlaces; // its place in the queue; the last but one: none
		float time = 0; // until the state ends
	};

	int BestDoor() const; // -1: no load for anybody
	void LetIn(int truck);
	void CanShip(int truck, int door);
	void Queue(int truck, int place);
	void SendQueue();
	void TimeIsOver(int truck);
	vector<Spot> WayTo(int from, int to) const; // along the places of the queue

	Driver& driver;
	vector<Car> carList;
	vector<int> carWaitList, waitGotoList; // in the queue, and behind the gate
	vector<bool> storeCarIDList; // doors that a truck is on its way to
	float checkShopCD = 0, carWaitTime = 0; // until the queue and the gate may send the next one
};

}
