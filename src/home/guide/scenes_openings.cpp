// How later chapters and activities begin: everybody stands in his place, and some run to the next.
#include "home/guide/guide_panel.h"
#include "home/guide/scenes.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"
#include "map/world/cloud_manager.h"
#include "map/world/point_manager.h"
#include "modes/logistic/event_scene.h"
#include "rules/camp/build_type.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

using namespace Stage;

constexpr float Longest = 15; // that anybody's run may take

vector<Ref<Worker>> Everybody()
{
	vector<Ref<Worker>> all;
	if(const WorkerManager* const people = WorkerManager::Instance())
		for(const auto& [id, worker] : people->m_workerDic)
			if(worker) all.push_back(worker);
	return all;
}

// The first half of the work points is for the line-up, the second for those who run on.
void StandInLine(span<const Ref<Worker>> people, int firstPlace = 0)
{
	for(int i = 0; i < int(people.size()); ++i)
	{
		people[size_t(i)]->object.Show();
		Stand(*people[size_t(i)], firstPlace + i);
	}
}

// Returns when the first of them is there: the others follow while the story goes on.
Routine RunIn(span<const Ref<Worker>> people, int firstPlace)
{
	const Signal first;
	for(int i = 0; i < int(people.size()); ++i)
		if(const Object* const place = Place(firstPlace + i))
			SendTo(*people[size_t(i)], place->WorldPosition(), first.Done());
	co_await first.Wait(Longest);
}

// The haze draws back from the camp, first only from the Lampwagon or from everything at once.
void ClearCloud(bool fromAll = true)
{
	constexpr int camp = 0, firstSize = 1;
	CloudManager* const clouds = CloudManager::Instance();
	if(!clouds) return;
	clouds->GuideMove(camp, 1.5f);
	if(fromAll) clouds->ChangeToSize(firstSize);
}

void Bring(HeroWalk* hero, optional<int> place = {})
{
	if(!hero) return;
	if(place) hero->object.SetWorldPosition(HeroPlace(*place));
	hero->object.Show();
}

// In chapter 2 people already talk while the Lampwagon is on its way.
bool& carIsGetTo()
{
	struct State
	{
		bool isThere = false;
	};
	return Module<State>().isThere;
}

}

// --- Chapter 2 --------------------------------------------------------------------------

Routine Scenes::Chapter2PlayStep1_1(GuidePanel& guide)
{
	constexpr float drive = 6;
	carIsGetTo() = false;
	LookAt(OpeningGuide, 0);
	co_await NextFrame();
	Drive(5);
	co_await Seconds(2.1f);
	if(CloudManager* const clouds = CloudManager::Instance()) clouds->GuideMove(0, 5);
	guide.Beside([] { return FlyTo(OpeningGuide, 1, 5); });
	guide.Beside([]() -> Routine {
		co_await Seconds(drive);
		carIsGetTo() = true;
	});
}

Routine Scenes::ShowHero(GuidePanel& guide)
{
	co_await Until(carIsGetTo); // the haze stays until the lamp burns
	co_await Seconds(.5f);
	Bring(Driver());
	Bring(HeroOf(B_collection));
	co_await FlyTo(OpeningGuide, 2, .5f);
	const vector<Ref<Worker>> people = Everybody();
	StandInLine(people);
	co_await Seconds(.1f);
	guide.Beside([] { return FlyTo(OpeningGuide, 3, 8); });
	co_await RunIn(people, int(people.size()));
}

// --- Chapters 3 to 5 --------------------------------------------------------------------

Routine Scenes::LineUp(GuidePanel&)
{
	constexpr int guestsPlace = 3, firstInCity = 2;
	const int chapter = PlayerDataManager::GetCurChapterID();
	co_await NextFrame(); // everything on the map is in its place
	ClearCloud(chapter != 3); // the sea stays behind the fog while they look for it
	co_await Seconds(1.5f);
	const vector<Ref<Worker>> people = Everybody();
	StandInLine(people);
	for(int i = firstInCity; chapter == 5 && i < int(people.size()); ++i) people[size_t(i)]->object.Hide();
	Bring(Driver(), chapter == 3 ? optional<int>() : 0);
	if(chapter == 3) Bring(HeroOf(B_Oil));
	if(chapter == 4) Bring(HeroOf(B_collection2), guestsPlace);
	co_await Seconds(.1f);
}

// Those who stayed behind in the opening come running.
Routine Scenes::Chapter5PlayStep1_2(GuidePanel& guide)
{
	constexpr int firstInCity = 2, meeting = 6;
	co_await FlyTo(OpeningGuide, 0, .5f);
	const vector<Ref<Worker>> people = Everybody();
	if(people.size() <= firstInCity) co_return;
	const span<const Ref<Worker>> late(people.begin() + firstInCity, people.end());
	StandInLine(late, firstInCity);
	co_await Seconds(.1f);
	guide.Beside([] { return FlyTo(OpeningGuide, 1, 8); });
	co_await RunIn(late, meeting);
}

// --- Activities -------------------------------------------------------------------------

Routine Scenes::StopWork(GuidePanel&)
{
	if(CapterCameraSet* const camera = CapterCameraSet::Instance()) camera->SetMaxSize();
	if(WorkerManager* const people = WorkerManager::Instance()) people->isStopWork = true;
	co_return;
}

Routine Scenes::ShowActivityHero(GuidePanel&)
{
	constexpr int toyWorks = 1003;
	const vector<Ref<Worker>> people = Everybody();
	if(people.empty()) co_return;
	for(const Ref<Worker>& worker : people) worker->noChange = true;
	StandInLine(people);
	co_await Seconds(.1f);
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	const bool follows = camera && PlayerDataManager::GetCurChapterID() == toyWorks;
	if(follows) camera->CameraFollowObj(people.front()->object);
	co_await RunIn(people, int(people.size()));
	if(follows) camera->StopFollow();
}

// The camera goes with the first truck, from the gate to the depot and away with its load.
Routine Scenes::WaitCarGoShop(GuidePanel&)
{
	constexpr int guide = 5;
	constexpr float journey = 18, flight = .5f;
	const EventSceneManager* const yard = EventSceneManager::Instance();
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(yard && camera && !yard->carList.empty() && yard->carList.front())
	{
		Object& truck = yard->carList.front()->object;
		BringIntoView(truck.WorldPosition());
		co_await Seconds(flight);
		camera->CameraFollowObj(truck);
		co_await Seconds(journey);
		camera->StopFollow();
	}
	co_await FlyTo(guide, 1, 1);
}

}
