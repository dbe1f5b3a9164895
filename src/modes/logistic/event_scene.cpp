/*
 * Puts the storehouse's doors, box piles and trucks on the map, and the activity's heroes beside
 * them. The rules in Storehouse and Trucks decide; the manager shows the outcome and serves Trucks
 * as its driver: Trucks calls Drive, PutAt, OpenGate, Sold and HasLeft, and a finished drive is
 * reported back through trucks.Arrived. One index stands for a kind of goods in doors, piles and
 * circles alike, and a truck's number is its place in carList. Started has to find the storehouse
 * before OnInit can fill these lists; with storeBuildID at 0 no truck or circle is updated.
 */
#include "modes/logistic/event_scene.h"
#include "config/building_tables.h"
#include "config/json_manager.h"
#include "config/logistic_hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/circle_tag.h"
#include "map/buildings/show_get.h"
#include "map/world/capter_camera_set.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/item_events.h"
#include "rules/logistic/event_heroes.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "survivors/heroes/hero_walk.h"

namespace TessaryGame {

HOST_COMPONENT(EventSceneCar, animation)
HOST_REGISTER(EventSceneManager)

// The Toy Works have heroes, but none of these.
void EventSceneManager::Fields(FieldList& fields)
{
	fields.Add("boxPoint", boxPoint, true);
	fields.Add("carStand", carStand, true);
	fields.Add("carMoveTrans", carMoveTrans, true);
	fields.Add("carWaitTrans", carWaitTrans, true);
	fields.Add("birthDoorTrans", birthDoorTrans, true);
}

namespace {

// Just the y scale differs: at 0 the door is flattened to nothing, at 1 it has its full height.
constexpr vec3 closed{1, 1, 1}, open{1, 0, 1}; // doors roll up
constexpr vec3 backToTheDoor{0, 180, 0};

// Answers null when the asset gives no object, so callers check before they go on.
Object* Show(string_view asset, Object& parent)
{
	Object* const made = AssetManager::Instance().LoadGameobj(asset);
	if(made) made->SetParent(&parent);
	return made;
}

// Where the storehouse's people would stand to hand out these goods.
vec3 Counter(int building, int index)
{
	// Without a point manager the origin serves as the place, so callers need no check of their
	// own.
	const PointManager* const points = PointManager::Instance();
	return points ? points->GetBuildPos(building, index, BuildPosType_Enum::BP_Worker) : vec3(0);
}

}

// Undoes what BackInto has left behind: the agent turns into its way again, and a turn still under
// way is ended, since it would pull the truck back to the door's angle while it drives off.
void EventSceneCar::DriveAlong(const vector<vec3>& way, Action arrived)
{
	navigateAgent->turns = true;
	KillTweens(object);
	SetMoveAnimation();
	MoveToTarget(way, std::move(arrived));
}

// The agent must not turn the truck into its way here, or it would drive in nose first. A tween
// turns it instead while it moves; arrived depends on the move, not on the end of that turn.
void EventSceneCar::BackInto(vec3 stand, Action arrived)
{
	constexpr float turn = .7f;
	navigateAgent->turns = false;
	To(object, property::Angles, backToTheDoor, turn);
	MoveToTarget(stand, std::move(arrived));
}

void EventSceneCar::SetMoveAnimation()
{
	// In spite of its name, "idle" is the clip that plays while the truck drives.
	if(animation) animation->Play("idle");
}

void EventSceneCar::Halt()
{
	if(animation) animation->Stop();
}

// --- Setting up -----------------------------------------------------------------------

void EventSceneManager::Created()
{
	// Goods may come in before OnInit has sized boxList; AddItemCheck then loops over nothing.
	items =
	    Module<ItemEvents>().AddItemNumEvent.Listen([this](int item, double amount) { AddItemCheck(item, amount); });
	// Covers buildings finished from now on. Started brings the heroes whose buildings stand
	// already.
	buildings = Module<CampEvents>().BuildCreateEnd.Listen([this](int building) {
		if(const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(building)) AddHeroMode(row->HeroId);
	});
}

// The buildings stand already: their manager comes first in the scene.
void EventSceneManager::Started()
{
	const BuildSaveBase* const store = Storehouse::GetStoreBuildData();
	storeBuildID = store ? store->buildID : 0;
	if(storeBuildID) OnInit();
	const auto& homes = JsonManager::Get().heroBuildDic;
	for(const auto& [id, hero] : GlobeFunction::GetActiveHeroDic())
		if(const auto home = homes.find(id);
		    home != homes.end() && PlayerDataManager::GetCurChapter().IsHaveBuild(home->second))
			AddHeroMode(id);
}

void EventSceneManager::OnInit()
{
	const BuildManager* const builds = BuildManager::Instance();
	const BuildBase* const store = builds ? builds->GetBuild(storeBuildID) : nullptr;
	// Doors are taken in the order of the model's children, and that order becomes the index of
	// their goods. Reordering the children would make the wrong doors open.
	if(store && store->Model())
		for(Object* const part : store->Model()->Children())
			if(part->name.find("storehouse_door") != string::npos) storeDoorList.emplace_back(part);
	const int goods = Storehouse::GetGoods();
	// Both lists need their full size before the loop, because AddOrSubBox reaches into them by
	// index.
	boxList.resize(size_t(goods));
	boxShowList.resize(size_t(goods));
	for(int i = 0; i < goods; ++i)
	{
		OpenCloseStoreDoor(i);
		AddOrSubBox(i, false);
		CircleTag* const circle = MapTag::Take<CircleTag>("CircleTag");
		if(circle) circle->Attach(FollowParent_Enum::F_BuildTypeTag, Counter(storeBuildID, i));
		// A missing circle is kept as an empty entry, so that the position in workList still
		// equals the door's index.
		workList.emplace_back(circle);
	}
	ShowLoading();
	if(birthDoorTrans) birthDoorTrans->SetScale(closed);
	for(int i = 0; i < Storehouse::GetStoreBuildData()->carNum; ++i) AddCarModel();
}

// Needs both a table row and a home building for the hero, else nothing happens. Each call loads
// another model, so a hero should be added once.
void EventSceneManager::AddHeroMode(int heroID)
{
	const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(heroID);
	if(!row || !JsonManager::Get().heroBuildDic.contains(heroID)) return;
	Object* const model = Show("wasteHero" + std::to_string(row->HeroIcon), object);
	HeroWalk* const hero = model ? model->Get<HeroWalk>() : nullptr;
	if(hero) hero->OnInit(heroID);
}

// --- Doors and boxes ------------------------------------------------------------------

void EventSceneManager::OpenCloseStoreDoor(int index)
{
	const BuildSaveBase* const store = Storehouse::GetStoreBuildData();
	// The comparison as size_t turns away negative indexes too. A model with fewer doors than
	// goods just leaves the others without one.
	if(!store || size_t(index) >= storeDoorList.size()) return;
	const bool isOpen = Storehouse::GetLevel(index) > 0 && store->storeOpenList[size_t(index)];
	storeDoorList[size_t(index)]->SetScale(isOpen ? open : closed);
}

bool EventSceneManager::UpGradeStoreLv(int index)
{
	// The rules pay first; if they refuse, the door stays as it was.
	if(!Storehouse::UpGradeStoreLv(index)) return false;
	OpenCloseStoreDoor(index);
	return true;
}

void EventSceneManager::SetStoreOpen(int index, bool isSell)
{
	if(BuildSaveBase* const store = Storehouse::GetStoreBuildData()) store->SetStoreIsSell(index, isSell);
	OpenCloseStoreDoor(index);
}

void EventSceneManager::AddItemCheck(int itemID, double itemNum)
{
	// Losses are left out here. A sale lowers the pile through Sold.
	if(itemNum <= 0) return;
	for(int i = 0; i < int(boxList.size()); ++i)
		if(Storehouse::GetItem(i) == itemID) AddOrSubBox(i, true);
}

// What comes in never makes a pile lower, although a larger truck needs fewer boxes for the same goods.
void EventSceneManager::AddOrSubBox(int index, bool isAdd)
{
	const int boxes = Storehouse::GetBoxes(index);
	// If 6 boxes are shown and a larger truck makes the same goods worth 4, an arrival leaves the
	// 6 standing until the count passes them. With isAdd false the pile takes the exact count,
	// even a lower one.
	if(!isAdd || boxes > boxShowList[size_t(index)]) ShowBox(index, boxes);
}

// Rows of five, three rows deep, one layer upon the other.
void EventSceneManager::ShowBox(int index, int haveNum)
{
	const Object* const pile = boxPoint ? boxPoint->Child(index) : nullptr;
	vector<Ref<Object>>& boxes = boxList[size_t(index)];
	boxShowList[size_t(index)] = haveNum;
	// Boxes are made once and kept. A pile that shrinks hides its last ones, and one that grows
	// again shows them before it loads more.
	while(pile && int(boxes.size()) < haveNum)
	{
		const int k = int(boxes.size());
		Object* const box = Show("Event_1002_box" + std::to_string(index + 1), object);
		// The list would not grow after a failed load, and the loop would not end.
		if(!box) return;
		// The box with k = 22 is third in its row (22 % 5 = 2), in the second layer (22 / 15 = 1)
		// and the second row (22 % 15 / 5 = 1), so it stands at (.74, .33, -.3) from the pile's
		// point.
		box->SetWorldPosition(
		    pile->WorldPosition() + vec3(.37f * float(k % 5), .33f * float(k / 15), -.3f * float(k % 15 / 5)));
		boxes.emplace_back(box);
	}
	for(int k = 0; k < int(boxes.size()); ++k) boxes[size_t(k)]->Show(k < haveNum);
}

// --- Trucks ---------------------------------------------------------------------------

bool EventSceneManager::AddNewCar()
{
	if(!Storehouse::AddNewCar()) return false;
	AddCarModel();
	return true;
}

void EventSceneManager::AddCarModel()
{
	constexpr float speed = 2.5f;
	Object* const model = Show("event2car", object);
	// Without a model neither carList nor trucks gets an entry, which keeps their numbers equal.
	if(!model) return;
	EventSceneCar* const present = model->Get<EventSceneCar>();
	EventSceneCar& car = present ? *present : model->Add<EventSceneCar>();
	car.animation = model->Find<Clips>();
	car.SetSpeed(speed);
	// The car joins carList before the rules hear of it, because Drive and PutAt look it up there
	// by its number.
	carList.emplace_back(car);
	trucks.AddCar();
}

vec3 EventSceneManager::PlaceOf(Trucks::Spot spot) const
{
	using enum Trucks::Spot::Place;
	// Waiting places and doors have groups of their own and use spot.index. For the other places
	// the enum's own value is the child's number in carMoveTrans, so the order of both must agree.
	// Where a group or child is missing, the manager's own position is used.
	const Ref<Object>& group = spot.place == Wait ? carWaitTrans : spot.place == Door ? carStand : carMoveTrans;
	const int index = spot.place == Wait || spot.place == Door ? spot.index : int(spot.place);
	const Object* const place = group ? group->Child(index) : nullptr;
	return place ? place->WorldPosition() : object.WorldPosition();
}

// Others load at the doors beside: trucks leave the road only at their own door.
vec3 EventSceneManager::RoadBefore(vec3 stand) const
{
	constexpr float beyond = .4f;
	// A stand at (3, 0, 5) with the exit at z = 1 gives (3.4, 0, 1): level with the door, but on
	// the line of the exit.
	return {stand.x + beyond, stand.y, PlaceOf({Trucks::Spot::Exit}).z};
}

void EventSceneManager::Drive(int truck, const vector<Trucks::Spot>& way)
{
	EventSceneCar& car = *carList[size_t(truck)];
	// Halt comes before the report, because Arrived may send the truck off again at once, and a
	// later Halt would stop the wheels of that new drive.
	const auto arrived = [this, truck] {
		carList[size_t(truck)]->Halt();
		trucks.Arrived(truck);
	};
	vector<vec3> points;
	// A truck bound for the exit first goes straight out to the road before its stand, rather than
	// slanting across the other doors.
	if(way.front().place == Trucks::Spot::Exit) points.push_back(RoadBefore(car.object.WorldPosition()));
	for(const Trucks::Spot spot : way) points.push_back(PlaceOf(spot));
	if(way.back().place != Trucks::Spot::Door) return car.DriveAlong(points, arrived);
	// The last point, the stand itself, is swapped for the road before it. A way of just {Door}
	// thus becomes one drive to the road, and the stand is kept for backing in afterwards.
	const vec3 stand = std::exchange(points.back(), RoadBefore(points.back()));
	car.DriveAlong(points, [&car, stand, arrived] { car.BackInto(stand, arrived); });
}

// Moves the truck at once, without a drive. At a door it must also be turned, since BackInto has
// not done so.
void EventSceneManager::PutAt(int truck, Trucks::Spot spot)
{
	EventSceneCar& car = *carList[size_t(truck)];
	car.object.SetWorldPosition(PlaceOf(spot));
	if(spot.place == Trucks::Spot::Door) car.object.SetAngles(backToTheDoor);
}

void EventSceneManager::CarMove()
{
	if(carList.empty()) return;
	carList.front()->StopMove();
	carList.front()->Halt();
	trucks.StartAnew(0);
}

void EventSceneManager::OpenGate()
{
	constexpr float seconds = 2.1f;
	if(!birthDoorTrans) return;
	// A second truck restarts the time: if the gate opens at 0 and again at 1.5 seconds, it closes
	// at 3.6. The older timer would have shut it at 2.1, before the second truck.
	gate.Stop();
	birthDoorTrans->SetScale(open);
	const auto close = [this] { birthDoorTrans->SetScale(closed); };
	gate = After(seconds, close, Clock::Real);
}

void EventSceneManager::Sold(int, int door, int item, double amount)
{
	// With false the pile may sink to what the sale has left.
	AddOrSubBox(door, false);
	if(amount > 0) GlobeFunction::ShowReward(item, amount, Counter(storeBuildID, door));
}

// The tutorial follows the first truck until here.
void EventSceneManager::HasLeft(int)
{
	if(CapterCameraSet* const camera = CapterCameraSet::Instance()) camera->StopFollow();
}

void EventSceneManager::Frame(float dt)
{
	if(!storeBuildID) return;
	// The rules move on first, so that the circles show this frame's progress.
	trucks.Frame(dt);
	ShowLoading();
}

void EventSceneManager::ShowLoading()
{
	for(int door = 0; door < int(workList.size()); ++door)
	{
		CircleTag* const circle = workList[size_t(door)].Get();
		if(!circle) continue;
		// A negative share means that no truck loads at this door, and hides its circle.
		const float share = trucks.GetLoading(door);
		circle->ShowOrHide(share >= 0);
		if(share >= 0) circle->ShowWorkingPro(share);
	}
}

}
