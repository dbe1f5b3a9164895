// People's days in the running game: they work, eat and sleep, and what they make and need follows the rules.
#include "camp/tutorial_gates.h"
#include "config/app_const.h"
#include "host/basics/random.h"
#include "host/device/device.h"
#include "host/drawing/drawing.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/worker_save_base.h"
#include "rules/item_events.h"
#include "tests/survivors/living_camp.h"
#include <map>

using namespace TessaryGame;

namespace {

// Seconds of play in one day of the camp. The observed seconds are set against it, so the loops
// below run until they reach it.
constexpr float Day = 720;

// What somebody spent his time with, as seen from outside.
struct Diary
{
	double hungry = 0, tired = 0; // at the beginning
	// Filled by looking at the worker's state at each step, so a state that was never seen has no
	// key. Readers have to ask with contains, or use operator[], which adds a zero.
	std::map<WorkerState, double> seconds;
	int meals = 0;
};

}

// Everybody is watched frame by frame for a day. Then his final values are computed again from his
// first values, the seconds observed and the configured rates. A new rate in the tables moves both
// sides alike, while a change of the rule itself drives them apart.
TEST_F(LivingCamp, ADayEndsWhereTheRulesSay)
{
	Data::AddItemNum(Greens, 1000);
	Build(Kitchen, 1);
	Build(Woodshed, 2);
	// Counted after the buildings stand, so that nothing booked while they were built enters the
	// balance at the end.
	const double firewood = Data::GetItemNum(Firewood), greens = Data::GetItemNum(Greens);
	const double cooked = Data::GetItemNum(Meals);
	const int eaten = Chapter().eatFoodNum;

	std::map<int, Diary> diaries;
	for(const auto& [id, worker] : Chapter().peopleDic)
	{
		diaries[id].hungry = worker.hungryValue;
		diaries[id].tired = worker.tiredValue;
	}
	for(float time = 0; time < Day; time += host::Time::frame)
	{
		game.Wait(host::Time::frame);
		for(auto& [id, diary] : diaries) diary.seconds[StateOf(id)] += host::Time::frame;
		// True once in each half minute: the first frame of second 30 passes, and the later frames
		// of that second are already a full frame or more beyond it.
		if(const int second = int(time); second % 30 == 0 && time - float(second) < host::Time::frame)
			game.Save("day_" + std::to_string(second) + ".png");
	}

	const buildDataHandle& data = buildDataHandle::Instance();
	double working = 0;
	for(const auto& [id, diary] : diaries)
	{
		const WorkerSaveBase& worker = *Chapter().peopleDic.Find(id);
		const double asleep = diary.seconds.contains(WorkerState::Sleep) ? diary.seconds.at(WorkerState::Sleep) : 0;
		const double eating = diary.seconds.contains(WorkerState::Eat) ? diary.seconds.at(WorkerState::Eat) : 0;
		// Points of rest for each second in his own bedroom: what one cycle of the room gives,
		// divided by the length of that cycle.
		const double sleepRate = data.GetBuildAddSleep(worker.bedRoomId) / data.GetBuildWorkCd(worker.bedRoomId);
		EXPECT_NEAR(eating, 2 * AppConst::EatTime, .2) << id;
		EXPECT_GT(asleep, 200) << id;
		// Two meals give 30 points each, and one point is lost in every HungerReduction seconds,
		// but not while he eats. If he began at 50, ate for 40 seconds and lost a point in 10
		// seconds, he would end at 50 + 60 - 680 / 10 = 42.
		const double fed = diary.hungry + 2 * 30 - (Day - eating) / AppConst::HungerReduction;
		EXPECT_NEAR(worker.hungryValue, fed, .1) << id;
		// The sum below knows no upper limit. Whoever might have reached 100 with his sleep is
		// therefore left out, as the sum could not foretell his value.
		if(diary.tired + asleep * sleepRate < 100)
		{
			// Only the time awake costs rest, one point in HungerSleep seconds. Each of the two
			// meals adds what the kitchen gives.
			const double rested = diary.tired + asleep * sleepRate - (Day - asleep) / AppConst::HungerSleep +
			    2 * data.GetBuildAddSleep(Kitchen);
			EXPECT_NEAR(worker.tiredValue, rested, .1) << id;
		}
		// The seconds of both woodcutters are added up, so the cycles computed from them are those
		// of the whole building.
		if(worker.buildID == Woodshed) working += diary.seconds.at(WorkerState::Work);
	}
	const double each = data.GetBuildProduction(Woodshed, false), cycles = working / data.GetBuildWorkCd(Woodshed);
	EXPECT_GT(cycles, 10);
	// Seconds of work count at once, but wood only at the end of a cycle. Each of the two people
	// may be in the middle of one when the day ends, which makes up to two cycles without wood;
	// the rest is for the sampling.
	EXPECT_NEAR((Data::GetItemNum(Firewood) - firewood) / each, cycles, 2.2);

	const int meals = Chapter().eatFoodNum - eaten;
	EXPECT_EQ(meals, int(diaries.size()) * 2);
	// Meals are eaten while others are cooked, so the stock alone does not tell how many were
	// made. With 4 at first, 6 eaten and 3 left, 5 were made.
	const double made = Data::GetItemNum(Meals) + meals - cooked;
	const double used = greens - Data::GetItemNum(Greens);
	// The greens used may lie between those for the meals made and those for two more, as a meal
	// on the fire has taken its greens already. With 5 made and 2 greens for each, 10 to 14 are
	// right.
	EXPECT_NEAR(used, (made + 1) * data.GetBuildConsume(Kitchen)[0], data.GetBuildConsume(Kitchen)[0] + .01);
}

// The camera is moved so that the speaker appears at five chosen places of the screen, and at each
// of them the area of his words is compared with those of the buttons.
TEST_F(LivingCamp, WhatSomebodySaysStaysBetweenTheButtonsWhereverHeStands)
{
	constexpr float close = 6;
	CapterCameraSet& camera = *CapterCameraSet::Instance();
	Worker& speaker = *People().m_workerDic.begin()->second;
	Object& view = camera.touchCamera->object;
	// The zoom has to be set before the scale is measured below, since the number of pixels in a
	// metre depends on it.
	camera.CameraSetPos(view.WorldPosition(), close);
	game.Wait(.1f);
	const Object& lens = MainCamera()->object;
	// The camera's own axes as directions in the world. Taking away its position leaves only the
	// direction, one metre long if nothing scales the camera.
	const vec3 right = lens.ToWorld({1, 0, 0}) - lens.WorldPosition(),
	           up = lens.ToWorld({0, 1, 0}) - lens.WorldPosition();
	// Pixels for one metre, measured at the origin of the world and then used for the whole
	// screen.
	const float metre = MainCamera()->ToScreen(right).x - MainCamera()->ToScreen(vec3(0)).x;
	int seen = 0;
	for(const vec2 place : {vec2(.5f, .5f), vec2(.03f, .5f), vec2(.97f, .6f), vec2(.1f, .95f), vec2(.9f, .05f)})
	{
		const vec2 stands = MainCamera()->ToScreen(speaker.object.WorldPosition());
		// How far the camera has to go, in metres. If he stands at pixel 540, should stand at 54
		// and a metre has 100 pixels, it goes 4.86 metres to the right and he slides 486 pixels to
		// the left.
		const vec2 way = (stands - ScreenSize() * place) / metre;
		camera.CameraSetPos(view.WorldPosition() + right * way.x + up * way.y, close);
		speaker.OpenTalk(1);
		game.Wait(.1f);
		const Object* const words = game.Find("TalkIcon/body");
		const bool isBehindBar = place.y > .9f; // words below it would seem to be somebody else's
		// The words have to be missing at the one place behind the bar and present at the four
		// others. For those this also guards the pointer that is used below.
		ASSERT_EQ(!words, isBehindBar);
		if(isBehindBar) continue;
		seen += camera.ObjIsInCamera(speaker.object);
		game.Save("talk_" + std::to_string(seen) + ".png");
		const Area said = words->GetRect()->OnScreen();
		for(const Button* const button : game.Find("HomePagePanel")->FindAll<Button>(true))
			EXPECT_FALSE(button->object.GetRect()->OnScreen().Meets(said))
			    << button->object.name << " at " << place.x << " " << place.y;
		EXPECT_TRUE(said.low.x > 0 && said.high.x < ScreenSize().x);
	}
	// Four places get as far as the count. Without this line the test could pass with a speaker
	// who was out of view all the time.
	EXPECT_GE(seen, 3);
}

TEST_F(LivingCamp, NobodyTalksAcrossTheWordsOfSomebodyElse)
{
	constexpr float apart = 420; // less than words are wide
	CapterCameraSet& camera = *CapterCameraSet::Instance();
	for(const float view : {6.f, 12.f})
	{
		camera.CameraSetPos(camera.touchCamera->object.WorldPosition(), view);
		game.Wait(.1f);
		const Camera& eye = *MainCamera();
		const vec3 right = eye.object.ToWorld({1, 0, 0}) - eye.object.WorldPosition();
		// Measured again for each view, because the distance between the people is given in pixels
		// and has to look the same at both zooms.
		const float metre = eye.ToScreen(right).x - eye.ToScreen(vec3(0)).x;
		float stands = -apart;
		for(const auto& [id, person] : People().m_workerDic)
		{
			// From pixels to metres along the camera's right side: at 100 pixels to the metre the
			// first three stand at -4.2, 0 and 4.2.
			person->object.SetWorldPosition(right * (stands / metre));
			person->OpenTalk(1);
			stands += apart;
		}
		game.Save("talks_" + std::to_string(int(view)) + ".png");
		vector<Area> said;
		// All signs of speech hang under one parent. Bodies that are not live are passed over, so
		// somebody who keeps silent for lack of room does no harm.
		for(const Object* const talk : game.Find("TalkIcon")->Parent()->Children())
			if(const Object* const body = talk->FindBelow("body"); body && body->IsLive())
				said.push_back(body->GetRect()->OnScreen());
		// With nobody speaking, the loop over the pairs would have nothing to compare and would
		// pass.
		EXPECT_FALSE(said.empty());
		for(size_t i = 0; i < said.size(); ++i)
			for(size_t other = 0; other < i; ++other) EXPECT_FALSE(said[i].Meets(said[other]));
	}
}

TEST_F(LivingCamp, PeopleWalkWhereverTheyGoAndAroundTheWagon)
{
	constexpr float intoBed = 1.1f, width = 1.3f; // the longest step, and how wide the wagon is
	Data::AddItemNum(Greens, 1000);
	Build(Kitchen, 1);
	Build(Woodshed, 1);
	const host::Object& wagon = *BuildManager::Instance()->GetBuild(1)->Model()->Child("chassis");
	std::map<int, host::vec3> places;
	for(float time = 0; time < Day; time += host::Time::frame)
	{
		game.Wait(host::Time::frame);
		for(const auto& [id, worker] : People().m_workerDic)
		{
			// On the first sight of somebody try_emplace stores where he is now and returns just
			// that, so his first step is zero and a newcomer does not count as one who jumped.
			// Later it returns the place of the frame before.
			const host::vec3 now = worker->object.WorldPosition(), before = places.try_emplace(id, now).first->second;
			ASSERT_LT(glm::distance(now, before), intoBed) << id << " after " << time << " s";
			ASSERT_GT(glm::distance(now, wagon.WorldPosition()), width / 2) << id << " after " << time << " s";
			places[id] = now;
		}
	}
}

// One random command a second for 7 * 720 = 5040 seconds. The number of people is checked after
// each command, the stocks and the people's condition only at the end.
TEST_F(LivingCamp, AWeekOfChangesLeavesNobodyStuckAndAllStocksAddUp)
{
	constexpr int buildings[]{Woodshed, Kitchen, Farm, 4};
	for(const int item : {Greens, 13, 15, 18, 20}) Data::AddItemNum(item, 1e6);
	for(const int building : buildings) Build(building, 1);

	std::map<int, double> stocks;
	for(const auto& [item, count] : Chapter().ItemDic) stocks[item] = count;
	// A second set of books, kept from the events alone. If some code changes a stock without
	// telling, the two differ at the end.
	const auto counting = Module<ItemEvents>().AddItemNumEvent.Listen([&](int item, double amount) {
		stocks[item] += amount;
		// With 4 people and 3 meals in stock, 2 more make 4 and not 5. The event tells the full
		// amount, so the limit has to be applied here too.
		if(item == Meals) stocks[item] = std::min(stocks[item], double(Chapter().toolPeople)); // more are thrown away
	});

	std::map<int, Diary> diaries;
	auto& builds = *BuildManager::Instance();
	for(int second = 0; second < 7 * int(Day); ++second)
	{
		game.Wait(1);
		for(const auto& [id, worker] : Chapter().peopleDic) diaries[id].seconds[StateOf(id)] += 1;
		// The upper bound has to be exclusive, because the array has only the entries 0 to 3.
		const int building = buildings[host::Random::Int(0, 4)];
		// Only 0 to 4 of the twelve numbers do something, so in more than half of the seconds the
		// camp is left to itself.
		switch(host::Random::Int(0, 12))
		{
		case 0: People().AddWorkerToBuild(building, People().GetOneFreeWorkerId()); break;
		case 1: People().SubWorkerFromBuild(building, People().GetSubWorkerFromBuild(building)); break;
		case 2: builds.BuildUpWork(host::Random::Int(0, 3) ? building : 2); break;
		case 3: builds.BuildUpDesign(building); break;
		case 4: builds.BuildUpGrade(building); break;
		}
		// Everybody has one place and stands in one list.
		int busy = 0;
		for(const int one : buildings) busy += Data::GetBuildDataByID(one)->GetWorkPeopleNum();
		// Somebody who stands in two lists makes the sum too large, and somebody who was lost
		// makes it too small.
		ASSERT_EQ(busy + People().GetFreeWorkerNum(), Chapter().toolPeople) << "at second " << second;
	}

	for(const auto& [item, count] : Chapter().ItemDic)
		EXPECT_NEAR(count, stocks[item], 1e-6 * std::max(1., count)) << "item " << item;
	for(auto& [id, diary] : diaries)
	{
		const WorkerSaveBase& worker = *Chapter().peopleDic.Find(id);
		// The limits are those of a single day times seven: 1400 seconds of sleep, 140 of meals
		// and less than 1680 on the way.
		EXPECT_GT(diary.seconds[WorkerState::Sleep], 7 * 200) << id;
		EXPECT_GT(diary.seconds[WorkerState::Eat], 7 * 20) << id;
		EXPECT_LT(diary.seconds[WorkerState::Move], 7 * Day / 3) << id << " is always on his way";
		EXPECT_GT(worker.hungryValue, 20) << id;
		EXPECT_GT(worker.tiredValue, 20) << id;
	}
}

TEST_F(LivingCamp, AClosedGameGoesOnWithTheSameLogOfWood)
{
	Build(Woodshed, 1);
	const int worker = Data::GetBuildDataByID(Woodshed)->workPeopleList[0];
	ASSERT_TRUE(WaitForState(worker, WorkerState::Work));
	game.Wait(1);
	const double left = Data::GetBuildDataByID(Woodshed)->GetWorkHaveTime(0), firewood = Data::GetItemNum(Firewood);
	game.Restart();
	ASSERT_EQ(StateOf(worker), WorkerState::Work) << "he stands at his block again";
	EXPECT_NEAR(Data::GetBuildDataByID(Woodshed)->GetWorkHaveTime(0), left, .2);
	// The two waits lie on either side of the end of the cycle. With 5 seconds left, nothing may
	// have come after 4.7, and exactly one load after 5.3.
	game.Wait(float(left) - .3f);
	EXPECT_EQ(Data::GetItemNum(Firewood), firewood);
	game.Wait(.6f);
	EXPECT_NEAR(
	    Data::GetItemNum(Firewood), firewood + buildDataHandle::Instance().GetBuildProduction(Woodshed, false), 1e-3);
	EXPECT_TRUE(game.Find("PeopleWork/working")) << "the next log shows its progress too";
}

// "Look at them eat" is not said before an empty table.
TEST_F(LivingCamp, TheMealIsShownWhenSomebodyEats)
{
	Build(Kitchen, 1);
	Data::AddItemNum(Meals, 4);
	WaitForPeriod(DayPeriod::Meal);
	const auto isShown = [] { return GlobeFunction::IsCanShowNewbie(GuideID_Enum::GE_WokerState, false); };
	// The period has begun and food is there, but nobody sits at the table yet. The hint has to
	// wait for the eater, not for the hour.
	EXPECT_FALSE(isShown());
	EXPECT_TRUE(game.WaitFor(isShown, 40));
}

TEST_F(LivingCamp, AClosedGameKeepsEverybodysLunch)
{
	Build(Kitchen, 1);
	Data::AddItemNum(Meals, 4);
	WaitForPeriod(DayPeriod::Meal);
	const auto anybodyEats = [] {
		return std::ranges::any_of(
		    People().m_workerDic, [](const auto& one) { return one.second->GetState() == WorkerState::Eat; });
	};
	ASSERT_TRUE(game.WaitFor(anybodyEats, 40));
	game.Wait(5);
	// What each will have once he has finished: two points for each second left if he has begun,
	// the full 30 if not. At 40 points, 5 seconds left lead to 50, and a meal still to come leads
	// to 70.
	std::map<int, double> fed;
	for(const auto& [id, worker] : Chapter().peopleDic)
		fed[id] = worker.hungryValue + (worker.isHaveEat ? worker.eatTime * 2 : 30);
	// Stock and eaten meals together, as eating only moves a meal from one to the other. The
	// kitchen may add to the sum, but the restart may not take from it.
	const double meals = Data::GetItemNum(Meals) + Chapter().eatFoodNum;
	game.Restart();
	const auto allHaveEaten = [] {
		return std::ranges::all_of(
		    Chapter().peopleDic, [](const auto& one) { return one.second.isHaveEat && one.second.eatTime <= 0; });
	};
	ASSERT_TRUE(game.WaitFor(allHaveEaten, 60));
	for(const auto& [id, worker] : Chapter().peopleDic) EXPECT_NEAR(worker.hungryValue, fed[id], 3) << id;
	EXPECT_EQ(Chapter().eatFoodNum, 4);
	EXPECT_GE(Data::GetItemNum(Meals) + Chapter().eatFoodNum, meals);
}

TEST_F(LivingCamp, PeopleSitDownAndGetUpWithoutJumps)
{
	Build(Kitchen, 1);
	Data::AddItemNum(Meals, 4);
	WaitForPeriod(DayPeriod::Meal);
	const int guest = Chapter().peopleDic.begin()->first;
	const host::Object& person = People().GetWorker(guest)->object;
	std::map<const host::Object*, host::vec3> joints;
	// The angles last seen of each joint, kept by its address. This holds because the game is not
	// restarted in this test.
	for(const char* const name : {"hips", "body", "head", "armL", "armR", "legL", "legR"})
		joints[person.FindBelow(name)] = person.FindBelow(name)->Angles();
	host::vec3 place = person.WorldPosition();
	float longestStep = 0, widestTurn = 0, eating = 0;
	for(float time = 0; time < 45; time += host::Time::frame)
	{
		game.Wait(host::Time::frame);
		if(StateOf(guest) == WorkerState::Eat) eating += host::Time::frame;
		// Stores the new place and hands back the old one in a single step.
		const host::vec3 before = std::exchange(place, person.WorldPosition());
		longestStep = std::max(longestStep, glm::distance(before, place));
		for(auto& [joint, angles] : joints)
		{
			const host::vec3 turn = joint->Angles() - angles;
			angles = joint->Angles();
			// Full circles are taken out, since angles start again after 360. From 359 to 1 the
			// difference is -358, which is nearest to -1 circle, so a turn of 2 degrees remains.
			widestTurn = std::max(widestTurn, glm::length(turn - 360.f * glm::round(turn / 360.f)));
		}
	}
	// Proves that he did sit down while he was watched; otherwise the limits below would say
	// nothing about it.
	EXPECT_GT(eating, 10);
	EXPECT_LT(longestStep, .2f);
	EXPECT_LT(widestTurn, 40);
}

TEST_F(LivingCamp, WhoIsSentElsewhereFreesHisPlaceInTheCanteen)
{
	// Nobody cooks, so the four meals added below are all there are.
	Build(Kitchen, 0);
	Build(Woodshed, 1);
	Data::AddItemNum(Meals, 4);
	WaitForPeriod(DayPeriod::Meal);
	const Canteen& canteen = People().canteen;
	// Two have to wait, so that somebody is still in the queue when the first one is called away.
	ASSERT_TRUE(game.WaitFor([&] { return canteen.workerWaitList.size() >= 2; }, 40));
	const int next = canteen.workerWaitList.front();
	People().GetWorker(next)->SetStrike();
	EXPECT_EQ(canteen.PlaceOf(next), -1);
	// A 0 in the list is a free seat, so somebody eats as long as there are fewer zeros than
	// seats.
	const auto isEating = [&] {
		return std::ranges::count(canteen.workerEatList, 0) < int(canteen.workerEatList.size());
	};
	ASSERT_TRUE(game.WaitFor(isEating, 20)) << "the others go on";
	WaitForPeriod(DayPeriod::Work);
	EXPECT_TRUE(game.WaitFor([&] { return !isEating() && canteen.workerWaitList.empty(); }, 20)) << "and then all go";
}

TEST_F(LivingCamp, RescuedPeopleWaitUntilADormitoryGrows)
{
	constexpr int dormitory = 2, nobody = 9999; // of whom there is no figure
	Chapter().survivorList = {nobody, 1007, 1008};
	// The list was written straight into the saved data; the figures are made from it when the
	// game starts again.
	game.Restart();
	game.Wait(1);
	ASSERT_EQ(People().survivorList.size(), 3u);
	EXPECT_NE(People().survivorList[1]->survivorPosIndex, People().survivorList[2]->survivorPosIndex);
	const int before = Chapter().toolPeople;
	// For a dormitory this list has one entry for each bed, so the house is enlarged until there
	// are two beds more than people.
	BuildSaveBase& house = *Data::GetBuildDataByID(dormitory);
	while(house.workPeopleList.size() < size_t(before) + 2) BuildManager::Instance()->BuildUpWork(dormitory, true);
	// Two and not three: the one without a figure does not join, yet he too has left the list of
	// those who wait.
	EXPECT_EQ(Chapter().toolPeople, before + 2);
	EXPECT_TRUE(Chapter().survivorList.empty());
	// Newcomers are put at the end, so with positions counted from 0 the old number of people is
	// the position of the first of them.
	const int twin = Chapter().peopleDic.At(size_t(before)).first;
	EXPECT_EQ(Data::GetWorkerDataByID(twin)->modelID, 1007);
	EXPECT_TRUE(WaitForState(twin, WorkerState::Free)) << "he walks home";
}

TEST_F(LivingCamp, TheIllLieInBedAndGoBackToWorkWhenTheyAreWell)
{
	Build(Woodshed, 1);
	const int id = Data::GetBuildDataByID(Woodshed)->workPeopleList[0];
	ASSERT_TRUE(WaitForState(id, WorkerState::Work));
	// The saved record and the figure on the map each have to be told, here and when he is well
	// again.
	Data::GetWorkerDataByID(id)->SetSick(true, 1);
	People().GetWorker(id)->SetSick(true);
	ASSERT_TRUE(WaitForState(id, WorkerState::illInBed));
	People().GetWorker(id)->StartWork();
	EXPECT_EQ(StateOf(id), WorkerState::illInBed) << "no command gets him up";
	Data::GetWorkerDataByID(id)->SetSick(false, 0);
	People().GetWorker(id)->SetSick(false);
	EXPECT_TRUE(WaitForState(id, WorkerState::Work));
}

TEST_F(LivingCamp, WhoIsLetGoAtSupperStillEats)
{
	// Without a cook and without meals he cannot have eaten before the clock shows 20:10, so the
	// meal seen at the end is one he took after he was let go.
	Build(Kitchen, 0);
	Build(Woodshed, 1);
	const int worker = Data::GetBuildDataByID(Woodshed)->workPeopleList.front();
	BuildManager::Instance()->OpenMustWork(Woodshed, true);
	ASSERT_TRUE(game.WaitFor([] { return TimeManager::Instance()->timeStr == "20:10"; }, 720));
	Data::AddItemNum(Meals, 4);
	BuildManager::Instance()->OpenMustWork(Woodshed, false);
	EXPECT_TRUE(game.WaitFor([=] { return Data::GetWorkerDataByID(worker)->isHaveEat; }, 60));
}
