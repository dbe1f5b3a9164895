/*
 * Keeps the figures on the map in step with the chapter's saved people. Records are the source: a
 * newcomer or an assignment is written there first, then the figure is created or sent off and
 * reads its own record. Once the scene stands, Open builds the figures and subscribes to the
 * camp's events; from then on changes of period, new beds and overtime arrive as events, while
 * Frame looks after the order of free workers, the ill and empty beds. Most delayed work runs as
 * routines, and the one for newcomers is kept in a handle so that a new request replaces it.
 */
#include "survivors/workers/worker_manager.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/globe_function.h"
#include "host/basics/log.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/world/map_manager.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_status.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/camp/looks.h"
#include "rules/camp/worker_needs.h"
#include "rules/camp/worker_save_base.h"
#include "rules/day_events.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"
#include "rules/tutorial.h"
#include "survivors/workers/camp_places.h"
#include "survivors/workers/small_talk.h"
#include "survivors/workers/staff_choice.h"

namespace TessaryGame {

HOST_COMPONENT(WorkerManager, createPeopleTran)

namespace {

ChapterBase& Chapter() { return PlayerDataManager::GetCurChapter(); }

bool HasFreeBed() { return Chapter().toolPeople < buildDataHandle::Instance().peopleMax(); }

// Whether survivors also find the camp by themselves, or only those who were rescued move in.
bool PeopleCome()
{
	// A chapter without a row counts as one to which nobody comes.
	const Chapter_Data* const row = Chapter_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	return row && row->SurvivorCome == 1;
}

// The first people are still out in the haze. The tutorial brings them in when the lamp burns.
bool IsBeforeFirstLight()
{
	constexpr int lamp = 2; // the guide after the first
	return PlayerDataManager::GetCurChapterID() == 1 &&
	    (PlayerDataManager::IsDoNewbie(OpeningGuide) || PlayerDataManager::IsDoNewbie(lamp));
}

// Counts saved records, not figures, so the numbers do not depend on who is shown on the map.
template<class Test>
int Count(const Test& test)
{
	return int(std::ranges::count_if(Chapter().peopleDic, [&](const auto& worker) { return test(worker.second); }));
}

// Works for whichever need the member pointer names. An empty camp gives 0 instead of a division
// by zero.
double Average(Member<WorkerSaveBase, double> need)
{
	const auto& people = Chapter().peopleDic;
	double sum = 0;
	for(const auto& [id, worker] : people) sum += worker.*need;
	return people.Empty() ? 0 : sum / double(people.Size());
}

}

// Null has two causes: the id has no entry, or it has one whose figure no longer exists.
Worker* WorkerManager::GetWorker(int id) const
{
	const Ref<Worker>* const worker = m_workerDic.Find(id);
	return worker ? worker->Get() : nullptr;
}

// FreeWorkers and GetFreeWorkerNum share this rule, so the number on a panel matches the people
// who can be given work.
bool WorkerManager::IsFree(const WorkerSaveBase& record) { return record.IsWell() && record.buildID <= 0; }

// While this is true, Frame neither sends the ill to a cure nor replaces the lost, and nobody in
// the canteen queue is called to the counter.
bool WorkerManager::IsHeld() const { return isStopWork || GlobeFunction::isStopChapter(); }

// --- The chapter begins -------------------------------------------------------------

void WorkerManager::Started()
{
	Run([this] { return Open(); });
}

// The buildings are there one frame after the scene.
Routine WorkerManager::Open()
{
	co_await NextFrame();
	// Comes before the subscriptions, so that the first event already finds the figures.
	InitWorkerList();
	Keep(Module<DayEvents>().ChangeTimeType.Listen([this](int, int next) { ChangeWorkerStateByTime(next); }));
	Keep(Module<CampEvents>().NewBedsEvent.Listen([this] { AddSurvivor(true); }));
	Keep(Module<CampEvents>().BadAirEvent.Listen([this] { SetWorkerSick(); }));
	Keep(Module<CampEvents>().OpenEmergency.Listen(
	    [this](int buildID, bool isOpen) { ChangeOvertime(buildID, isOpen); }));
	// The routine refers to the talk and does not copy it, so the talks must outlive the routines.
	for(const SmallTalk& talk : SmallTalk::All()) Run([&talk] { return talk.Run(); });
	Run([this] { return WatchStrike(); });
}

void WorkerManager::InitWorkerList()
{
	if(const PointManager* const points = PointManager::Instance())
		canteen.workerEatList.assign(points->eatList.size(), 0);
	for(const auto& [id, worker] : Chapter().peopleDic) ShowWorkerModel(id, true);
	for(const int model : Chapter().survivorList)
	{
		// A figure that could not be loaded still gets an empty entry. MoveWaitingIn takes the
		// front of this list and of the chapter's list together, and a skipped entry would pair
		// the later models with the wrong figures.
		Worker* const waiting = TakeFigure(model, Looks::Known);
		if(waiting) waiting->InitSurvivor(GetSurvivorPos());
		survivorList.emplace_back(waiting);
	}
	// Needs the figures from the first loop; people without one cannot stand in the queue.
	if(PeriodNow() == DayPeriod::Meal) GetWaitEatList();
	AddSurvivor(true);
}

// Model 1003 with look 2 is loaded as "survivor_1003_2", with Looks::Known as "survivor_1003". A
// figure from the pool may have its Worker from an earlier use, so one is added only where it
// lacks it. Null if the figure cannot be loaded.
Worker* WorkerManager::TakeFigure(int modelID, int look)
{
	string name = "survivor_" + std::to_string(modelID);
	if(look != Looks::Known) name += "_" + std::to_string(look);
	Object* const figure = ScenePoolManager::Instance().LoadGameobjFromPool(name);
	if(!figure) return nullptr;
	figure->SetParent(&object);
	Worker* const worker = figure->Get<Worker>();
	return worker ? worker : &figure->Add<Worker>();
}

void WorkerManager::ShowWorkerModel(int id, bool isInit)
{
	const WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(id);
	Worker* const worker = record ? TakeFigure(record->modelID, record->look) : nullptr;
	if(!worker) return;
	if(createPeopleTran) worker->object.SetWorldPosition(createPeopleTran->WorldPosition());
	// Entered before InitWorker, so that GetWorker already finds him while he is being set up.
	m_workerDic.Set(id, worker);
	worker->InitWorker(id, isInit);
	if(IsBeforeFirstLight()) worker->object.Hide();
}

// --- Newcomers ----------------------------------------------------------------------

// Those who wait for a bed come before strangers.
void WorkerManager::AddSurvivor(bool isAll)
{
	// Happens even in chapters to which no strangers come: those who wait are already in the camp.
	MoveWaitingIn();
	if(!PeopleCome() || !HasFreeBed()) return;
	// A new request starts its delay afresh. Two routines at once would both fill the same beds.
	arrival.Stop();
	arrival = Run([this, isAll] { return isAll ? FillBeds() : ReplaceLost(); });
}

Routine WorkerManager::FillBeds()
{
	co_await Seconds(2);
	// Beds are counted again after each pause, since people may have moved in or new beds may have
	// come meanwhile.
	while(HasFreeBed())
	{
		AddNewSurvivor(0);
		co_await Seconds(1);
	}
}

Routine WorkerManager::ReplaceLost()
{
	// Brings one person per run. If more beds are empty, Frame starts the next run, so three lost
	// people take three delays to replace.
	co_await Seconds(AppConst::AddintervalAfterDeath);
	if(HasFreeBed()) AddNewSurvivor(0);
}

// Ends when either list is empty or the beds are full. Each pass removes one entry from both lists
// to keep them paired.
void WorkerManager::MoveWaitingIn()
{
	vector<int>& models = Chapter().survivorList;
	while(!models.empty() && !survivorList.empty() && HasFreeBed())
	{
		const Ref<Worker> next = survivorList.front();
		if(next) SurvivorToWork(models.front(), *next);
		survivorList.erase(survivorList.begin());
		models.erase(models.begin());
	}
}

// Model 0 draws one from 1001 to 1006, both included. If the chapter gives no record, there is no
// figure and no news either.
void WorkerManager::AddNewSurvivor(int modelID)
{
	constexpr int first = 1001, last = 1006;
	if(modelID == 0) modelID = Random::IntTo(first, last);
	Log(".........随机的id.........." + std::to_string(modelID));
	const WorkerSaveBase* const record = Chapter().AddNewPeople(modelID);
	if(!record) return;
	ShowWorkerModel(record->workerId, false);
	Module<ScreenEvents>().HomeTips.Raise(Words("news.new_neighbour"));
	if(MapManager* const map = MapManager::Instance()) map->RefreshHaze();
}

// The figure that is already on the map is kept and only gets a record, unlike in AddNewSurvivor,
// which loads one. Looks::Known matches the look with which waiting figures are taken.
void WorkerManager::SurvivorToWork(int modelID, Worker& worker)
{
	const WorkerSaveBase* const record = Chapter().AddNewPeople(modelID, Looks::Known);
	if(!record) return;
	m_workerDic.Set(record->workerId, worker);
	worker.InitWorker(record->workerId, false);
}

void WorkerManager::WaitForBed(int modelID, Worker& worker)
{
	// The place is chosen before he joins the list, or the index he had so far would count as
	// taken.
	worker.InitSurvivor(GetSurvivorPos());
	Chapter().survivorList.push_back(modelID);
	survivorList.push_back(worker);
}

// The last place takes everybody for whom there is no other.
int WorkerManager::GetSurvivorPos() const
{
	// Places run from 0 to 5. With 0, 1 and 3 taken the result is 2; with 0 to 4 taken it is 5,
	// whoever stands there already.
	constexpr int last = 5;
	const auto isTaken = [this](int place) {
		return std::ranges::any_of(
		    survivorList, [=](const Ref<Worker>& one) { return one && one->survivorPosIndex == place; });
	};
	int place = 0;
	while(place < last && isTaken(place)) ++place;
	return place;
}

// --- Work ---------------------------------------------------------------------------

vector<int> WorkerManager::FreeWorkers() const
{
	const auto& people = Chapter().peopleDic;
	// Last frame's list gives the order: who is no longer free drops out, who has become free goes
	// to the end. From 4, 7, 2, when 7 gets work and 9 loses his, comes 4, 2, 9.
	vector<int> free = m_freeWorkerList;
	std::erase_if(free, [&](int id) { return !people.Has(id) || !IsFree(*people.Find(id)); });
	for(const auto& [id, worker] : people)
		if(IsFree(worker) && !Contains(free, id)) free.push_back(id);
	return free;
}

int WorkerManager::GetOneFreeWorkerId() const { return StaffChoice::ForWork(FreeWorkers()); }

int WorkerManager::GetSubWorkerFromBuild(int buildId) const
{
	// The test is true for those whose figure is in UnWork, the state in which WorkAtPlace waits
	// for a missing item. Somebody without a figure does not pass it.
	return StaffChoice::ForLeave(buildId, [this](int id) {
		const Worker* const worker = GetWorker(id);
		return worker && worker->GetState() == WorkerState::UnWork;
	});
}

void WorkerManager::AddWorkerToBuild(int buildId, int workerId)
{
	const int place = StaffChoice::FreePlace(buildId);
	// Covers both refusals: an id of 0, which means that nobody is free, and a building without a
	// free place.
	if(workerId < 1 || place < 0) return;
	// The record comes before the figure, because GoToWork reads the building and the place from
	// it.
	PlayerDataManager::GetBuildDataByID(buildId)->AddWorker(workerId, place, false);
	const BuildManager* const builds = BuildManager::Instance();
	if(BuildBase* const build = builds ? builds->GetBuild(buildId) : nullptr) build->UpdateWorkTag(place);
	if(Worker* const worker = GetWorker(workerId)) worker->GotoBuildWork();
}

void WorkerManager::SubWorkerFromBuild(int buildId, int workerId)
{
	BuildSaveBase* const record = PlayerDataManager::GetBuildDataByID(buildId);
	const WorkerSaveBase* const data = workerId < 1 ? nullptr : PlayerDataManager::GetWorkerDataByID(workerId);
	// Also refuses somebody who works elsewhere, so a request that comes too late cannot take him
	// from his new building.
	if(!record || !data || data->buildID != buildId) return;
	// The figure is told while the record still names the old building, and the place is copied
	// before SubWorker changes the record. The tag of that place is updated last.
	if(Worker* const worker = GetWorker(workerId)) worker->SubBuildToFree();
	const int place = data->buildPos;
	record->SubWorker(workerId, false);
	const BuildManager* const builds = BuildManager::Instance();
	if(BuildBase* const build = builds ? builds->GetBuild(buildId) : nullptr) build->UpdateWorkTag(place);
}

// --- The day ------------------------------------------------------------------------

// At the start of the game in a meal period people stand in the queue already, those in need first.
void WorkerManager::GetWaitEatList()
{
	const BuildManager* const builds = BuildManager::Instance();
	if(!builds || builds->canteenID <= 0) return;
	// Two passes over the same people, since the order of the calls is the order in the queue.
	// Those who are ill or have eaten are left out of both.
	for(const bool isNeedy : {true, false})
		for(const auto& [id, record] : Chapter().peopleDic)
		{
			Worker* const worker = GetWorker(id);
			const bool needs = WorkerNeeds::IsHungry(record) || WorkerNeeds::IsTired(record);
			if(worker && !record.isHaveEat && record.IsWell() && needs == isNeedy) worker->SetWaitEat();
		}
	Run([this] { return QueueTalk(true); });
}

void WorkerManager::ChangeWorkerStateByTime(int nextValue)
{
	// A coroutine lambda reads its captures from the closure even after a co_await, so Run is
	// handed the lambda itself and not the result of a call.
	const auto change = [this, nextValue]() -> Routine {
		co_await NextFrame();
		const int chapter = PlayerDataManager::GetCurChapterID();
		// In these two chapters a change of period during the tutorial moves nobody, and the
		// farmland is not reset either.
		if((chapter == 2 || chapter == 1002) && PlayerDataManager::IsHaveNewbie(false)) co_return;
		const auto period = DayPeriod(nextValue);
		// Before anybody is sent to work, so that nobody begins on a plot that is reset
		// afterwards.
		if(period == DayPeriod::Work) Chapter().ResetFarmland(false);
		for(const auto& [id, worker] : m_workerDic)
		{
			if(!worker || !worker->isWorker) continue;
			if(period == DayPeriod::Meal) worker->StartEat();
			if(period == DayPeriod::Work) worker->StartWork();
			if(period == DayPeriod::Sleep) worker->StartSleep(true);
		}
		if(period == DayPeriod::Meal) co_await QueueTalk(false);
	};
	Run(change);
}

// At night overtime begins and ends at once. Whoever is let go at supper still gets his meal, but no second one.
void WorkerManager::ChangeOvertime(int buildID, bool isOpen)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build) return;
	const bool isEvening = IsSupper();
	// Two cases get past this: at night overtime may begin or end, at supper it may only end. At
	// other times the switch moves nobody.
	if(PeriodNow() != DayPeriod::Sleep && (isOpen || !isEvening)) return;
	for(const int id : build->workPeopleList)
	{
		const WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(id);
		Worker* const worker = GetWorker(id);
		if(worker && record) isEvening && !record->isHaveEat ? worker->ChangeNormal() : worker->StartWork();
	}
}

Routine WorkerManager::QueueTalk(bool isOpening)
{
	constexpr int queue = 4;
	co_await Seconds(isOpening ? 2 : 5);
	vector<Worker*> speakers;
	for(const auto& [id, worker] : m_workerDic)
	{
		if(!worker) continue;
		const WorkerState state = worker->GetState();
		// At the opening people stand in the queue already. Later many are still on their way
		// after 5 seconds, so those who walk count too.
		if(state == WorkerState::WaitEat || (!isOpening && state == WorkerState::Move))
			speakers.push_back(worker.Get());
	}
	if(speakers.empty()) co_return;
	if(CampPlaces::Canteen() > 0 && PlayerDataManager::GetItemNum(Item::Meals) > 0)
		SmallTalk::Say(queue, speakers); // it is about the soup
	// Chosen even when there is no soup to talk about. LeaveCanteen compares the id and clears it
	// once he has spoken.
	if(!isOpening) eatTalkId = speakers[Random::Int(0, int(speakers.size()))]->workerId;
}

void WorkerManager::Frame(float)
{
	// Done even while everybody is held, or those who become free in that time would lose their
	// order.
	m_freeWorkerList = FreeWorkers();
	if(IsHeld()) return;
	if(!Chapter().illList.empty()) CheckIllGotoCure();
	// Without the test for a running arrival, AddSurvivor would restart the delay in each frame
	// and nobody would ever come.
	if(!arrival.Running() && HasFreeBed()) AddSurvivor(false);
}

// --- What panels tell ---------------------------------------------------------------

int WorkerManager::GetFreeWorkerNum() const { return Count(IsFree); }

int WorkerManager::GetHaveBuildNum() const
{
	return Count([](const WorkerSaveBase& worker) { return worker.buildID > 0; });
}

int WorkerManager::GetUnWorkingNum() const
{
	return Count([](const WorkerSaveBase& worker) { return !worker.IsWell(); }) + GlobeFunction::ItemNotEnoughPeople();
}

int WorkerManager::GetTooHungryWorker() const
{
	return Count([](const WorkerSaveBase& worker) {
		return worker.buildID > 0 && !worker.isSick && WorkerNeeds::IsHungry(worker);
	});
}

int WorkerManager::GetTooTiredWorker() const
{
	return Count([](const WorkerSaveBase& worker) {
		return worker.buildID > 0 && !worker.isSick && WorkerNeeds::IsTired(worker);
	});
}

double WorkerManager::GetAveHungerValue() const { return Average(&WorkerSaveBase::hungryValue); }

double WorkerManager::GetAveTireValue() const { return Average(&WorkerSaveBase::tiredValue); }

// An unknown person, one without work and a building without a row all get the general name.
string WorkerManager::GetWorkerName(int workID) const
{
	const WorkerSaveBase* const worker = PlayerDataManager::GetWorkerDataByID(workID);
	const BuildChapter_Data* const row =
	    worker && worker->buildID > 0 ? BuildChapter_Manage::GetDataByID(worker->buildID) : nullptr;
	return row ? LanguageManager::GetTranstion(row->SurvivorName) : Words("people.camp_hand");
}

// --- For developers -----------------------------------------------------------------

void WorkerManager::AddTestPeople(int type)
{
	constexpr const char* models[]{"mian1184", "mian1465", "mian2000", "survivor_1002_ani"};
	if(type < 1 || type > 4) return;
	for(int i = 0; i < 50; ++i)
	{
		Object* const one = AssetManager::Instance().LoadGameobj(models[type - 1]);
		if(!one) return;
		// The count so far continues the grid across calls, ten to a row. Number 23 stands in
		// column 3 of row 2: x = 3 * 1.7 - 3.75 = 1.35, z = 2 * -2.4 - 15.7 = -20.5.
		const int place = int(testPeopleList.size());
		one->SetParent(&object);
		one->SetPosition({float(place % 10) * 1.7f - 3.75f, 0, float(place / 10) * -2.4f - 15.7f});
		testPeopleList.emplace_back(one);
	}
}

void WorkerManager::ClearTestPeople()
{
	for(const Ref<Object>& one : testPeopleList)
		if(one) Destroy(*one);
	testPeopleList.clear();
}

}
