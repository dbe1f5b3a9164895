#pragma once
#include "engine/singleton.h"
#include "map/movers/navigate_move.h"
#include "rules/logistic/trucks.h"

namespace host {
class Clips;
}

namespace TessaryGame {

class CircleTag;

// A truck on the map.
class EventSceneCar : public NavigateMove
{
public:
	Ref<Clips> animation;

	void DriveAlong(const vector<vec3>& way, Action arrived);
	void BackInto(vec3 stand, Action arrived); // its nose towards the road
	void SetMoveAnimation(); // its wheels turn
	void Halt();
	void Fields(FieldList&) override;
};

// What the place of an activity has beyond other camps: the storehouse with its doors, its piles of boxes and its
// trucks, and the activity's heroes. Only the Parcel Yard has a storehouse.
class EventSceneManager : public Singleton<EventSceneManager>, private Trucks::Driver
{
public:
	int storeBuildID = 0; // 0: there is none
	vector<Ref<EventSceneCar>> carList; // in the order in which they were bought

	// What the player decides. These pay and show it, or answer false.
	bool UpGradeStoreLv(int index);
	bool AddNewCar();
	void SetStoreOpen(int index, bool isSell);

	void AddHeroMode(int heroID); // beside his building
	void HideAll() { object.Hide(); }
	void CarMove(); // for authors: the first truck starts anew

	void Created() override;
	void Started() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void OnInit();
	void AddCarModel();
	void OpenCloseStoreDoor(int index);
	void AddItemCheck(int itemID, double itemNum);
	void AddOrSubBox(int index, bool isAdd);
	void ShowBox(int index, int haveNum);
	void ShowLoading();
	vec3 PlaceOf(Trucks::Spot spot) const;
	vec3 RoadBefore(vec3 stand) const;

	void Drive(int truck, const vector<Trucks::Spot>& way) override;
	void PutAt(int truck, Trucks::Spot spot) override;
	void OpenGate() override;
	void Sold(int truck, int door, int item, double amount) override;
	void HasLeft(int truck) override;

	Ref<Object> boxPoint, carStand; // a child for each of the goods
	Ref<Object> carMoveTrans; // behind the gate, before the doors, the exit
	Ref<Object> carWaitTrans; // the queue, its first place nearest to the doors
	Ref<Object> birthDoorTrans; // the gate
	vector<Ref<Object>> storeDoorList;
	vector<vector<Ref<Object>>> boxList;
	vector<int> boxShowList; // how many of them are shown
	vector<Ref<CircleTag>> workList; // over the doors, while a truck loads
	Trucks trucks{*this};
	Handle gate;
	Subscription items, buildings;
};

}
