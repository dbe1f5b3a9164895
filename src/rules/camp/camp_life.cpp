/*
 * Lets a span of seconds pass in the current chapter by calculation. Pass cuts it into steps, and
 * in each of them the workshops work, the trucks sell, the lamp burns, the air acts, and people
 * eat, rest and heal, in that order. They share running stocks, kept as the amount at hand plus an
 * unbooked change, so what one makes the next can already use. Book carries these changes over to
 * the player's stocks, while workers and the lamp change in the chapter at once.
 */
#include "rules/camp/camp_life.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "engine/time_help.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/haze.h"
#include "rules/camp/illness.h"
#include "rules/camp/work_cycle.h"
#include "rules/camp/work_rate.h"
#include "rules/camp/worker_needs.h"
#include "rules/camp/worker_save_base.h"
#include "rules/logistic/save_data.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include <cmath>

namespace TessaryGame {

namespace {

double Until(DateTime moment) { return (moment - TimeHelp::GetNowTime()).TotalSeconds(); }

// When the first of the boosts ends that run now.
DateTime NextBoostEnd()
{
	const AdData& films = PlayerDataManager::adData();
	vector<DateTime> ends{films.endADResidentTime, films.adDoubleTime};
	for(const GameBuffInfo& buff : PlayerDataManager::logisticsBaseData().gameBuff.gameBuffList)
		ends.push_back(buff.endTime);
	// With no boost running the answer is the latest moment there is, which shortens no step.
	DateTime next(std::numeric_limits<int64_t>::max());
	for(const DateTime end : ends)
		if(end > TimeHelp::GetNowTime()) next = std::min(next, end);
	return next;
}

}

CampLife::CampLife(DateTime begin, double hour)
    : chapter(PlayerDataManager::GetCurChapter()),
      begin(begin),
      beginHour(hour)
{
}

// --- Time ---------------------------------------------------------------------------

void CampLife::Pass(double seconds)
{
	// The amounts may have changed elsewhere since the last call; change stays, so what Book has
	// not yet taken is kept.
	for(auto& [item, stock] : stocks) stock.had = PlayerDataManager::GetItemNum(item);
	boostEnds = DateTime(); // and what was built or raised since the last time counts
	while(seconds > 0) seconds -= Step(seconds);
}

double CampLife::Hour() const { return std::fmod(beginHour + passed / CampDay::secondsOfHour, 24); }

double CampLife::Step(double most)
{
	constexpr double shortest = .1;
	// Nothing reads this object, but it has to live through the step: Until measures from
	// GetNowTime, and the limits below are meant from begin + passed, not from the real clock.
	const TimeHelp::Moment now(begin.AddSeconds(passed));
	const TimeSETime& period = CampDay::Instance().At(float(Hour()));
	if(doing != DayPeriod(period.behaviorType)) BeginPeriod();
	if(Until(boostEnds) <= 0) ReadWorkshops();
	chapter.CheckStrike();

	// The nearest limit wins: at 11.5 in a period that ends at 12, half an hour or 15 seconds are
	// left.
	double seconds = std::min<double>(CampDay::secondsOfHour, (period.endTime - Hour()) * CampDay::secondsOfHour);
	seconds = std::min(seconds, Until(boostEnds));
	if(chapter.isStrike) seconds = std::min(seconds, Until(chapter.strikeTime));
	if(air.illNeedTime > 0 && doing != DayPeriod::Meal)
		seconds = std::min(seconds, double(air.illNeedTime) - air.illCD);
	// The lower bound keeps Pass moving when rounding leaves a limit at or below 0. The cap by
	// most comes last, so a final step may be shorter than that bound but does not run past the
	// span.
	seconds = std::min(std::max(seconds, shortest), most);
	Work(seconds);
	Sell(seconds);
	Burn(seconds);
	Breathe(seconds);
	Live(seconds);
	Heal(seconds);
	passed += seconds;
	return seconds;
}

void CampLife::BeginPeriod()
{
	const DayPeriod before = std::exchange(doing, DayPeriod(CampDay::Instance().At(float(Hour())).behaviorType));
	// Without the test for None, a life that starts in the middle of a meal would let those who
	// have eaten eat again.
	if(doing != DayPeriod::Meal || before == DayPeriod::None) return;
	for(auto& [id, worker] : chapter.peopleDic) worker.SetHaveEat(false);
}

// --- Stocks -------------------------------------------------------------------------

CampLife::Stock& CampLife::Of(int item)
{
	if(Stock* const known = stocks.Find(item)) return *known;
	return stocks[item] = {PlayerDataManager::GetItemNum(item)};
}

OrderedMap<int, double> CampLife::Book()
{
	OrderedMap<int, double> changes;
	for(auto& [item, stock] : stocks)
	{
		const bool isFood = item == Item::Meals || item == Item::Greens;
		const bool isWhole = isFood || IsCommon(item); // no part of an honour, nor of a meal
		// The part cut off waits in change for the next call: 3.7 meals book 3 and keep 0.7.
		const double change = isWhole ? std::trunc(stock.change) : stock.change;
		if(change == 0) continue;
		PlayerDataManager::AddItemNum(item, change);
		stock = {PlayerDataManager::GetItemNum(item), stock.change - change};
		changes.Set(item, change);
	}
	return changes;
}

// --- Work ---------------------------------------------------------------------------

void CampLife::ReadWorkshops()
{
	workshops.clear();
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(chapter.IsHaveBuild(row.ID) && (row.IsWork == 1 || row.BuildType == B_event3_Slot))
			workshops.push_back(
			    {chapter.buildDic.Find(row.ID), row.BuildType, WorkCycle::Uses(row.ID), WorkCycle::Gains(row.ID)});
	boostEnds = NextBoostEnd();
}

// Who needs the same gets an equal share of it.
void CampLife::Work(double seconds)
{
	OrderedMap<int, double> shares;
	for(Workshop& shop : workshops)
	{
		const bool isOpen = doing == DayPeriod::Work || shop.type == B_event3_Slot ||
		    (doing == DayPeriod::Sleep && shop.build->isOpenMustWork);
		const bool isForPeople = shop.type == B_Canteen || shop.type == B_Farmland;
		shop.cycles = isOpen ? WorkRate::Cycles(*shop.build) * seconds : 0;
		if(!isForPeople) shop.cycles *= pace;
		// Cooks run at most as many cycles as meals are missing: 20 people and 15 meals leave room
		// for 5.
		if(shop.type == B_Canteen)
			shop.cycles = std::clamp(chapter.toolPeople - Of(Item::Meals).Now(), 0., shop.cycles);
		// A closed shop adds 0 but still creates the entry, which the second loop reads without a
		// check.
		for(const auto& [item, each] : shop.uses) shares[item] += each * shop.cycles;
	}
	// Shares are fixed before any stock changes, so the order of the workshops does not matter.
	// With 100 at hand, two shops that want 150 and 50 get 75 and 25; each then runs only as far
	// as its scarcest item allows.
	for(auto& [item, share] : shares) share = share > 0 ? std::min(Of(item).Now() / share, 1.) : 1;
	for(const Workshop& shop : workshops)
	{
		double cycles = shop.cycles;
		for(const auto& [item, each] : shop.uses) cycles = std::min(cycles, shop.cycles * *shares.Find(item));
		for(const auto& [item, each] : shop.uses) Of(item).change -= each * cycles;
		for(const auto& [item, each] : shop.gives) Of(item).change += each * cycles * (item == Item::Meals ? 1 : yield);
	}
}

// The trucks of an activity go on driving, each with the best load that there is.
void CampLife::Sell(double seconds)
{
	const BuildSaveBase* const store = Storehouse::GetStoreBuildData();
	const BuildChapter_Data* const row = store ? BuildChapter_Manage::GetDataByID(store->buildID) : nullptr;
	if(!row) return;
	double trips = store->carNum * seconds / Storehouse::carGoTime;
	for(const StoreGetScore& good : Storehouse::IsCanShop(false))
	{
		const double load = Storehouse::GetCapacity(good.index, true);
		if(trips <= 0) break;
		if(load <= 0) continue;
		Stock& stock = Of(Storehouse::GetItem(good.index));
		// With 5 trips left, a load of 10 and 30 in stock, 3 are driven and 2 remain for the next
		// good. Parts of a trip count too.
		const double sold = std::min(trips, stock.Now() / load);
		stock.change -= load * sold;
		Of(row->OutputResources).change += load * sold * Storehouse::GetStoreUnitPrice(good.index);
		trips -= sold;
	}
}

// --- The lamp and the air -----------------------------------------------------------

void CampLife::Burn(double seconds)
{
	const Fuel fuel = BurningFuel();
	if(fuel.eachSecond <= 0) return;
	Stock& stock = Of(fuel.item);
	const double lasts = stock.Now() / fuel.eachSecond;
	stock.change -= fuel.eachSecond * std::min(lasts, seconds);
	if(lasts >= seconds) return;
	chapter.PutOutLamp();
	// At least 1, since 0 says that the lamp did not go out. After 60 seconds, with fuel for 12.5
	// more, it is 72.
	lampOut = std::max(int(passed + lasts), 1);
}

void CampLife::Breathe(double seconds)
{
	if(PlayerDataManager::IsActivity()) return;
	const HazeState state = HazeRules::StateOf(chapter, CampDay::IsLight(float(Hour())), int(Hour()));
	const array<int, 5> now{state.isDay, state.isSmallDefence, state.isLargeDefence, state.poisonCloud, state.people};
	// The haze is worked out anew only when one of the five values differs from the last time.
	if(std::exchange(airDependsOn, now) != now) air.HazeIs(HazeRules::ComputeHaze(state).value_or(0));
	if(doing != DayPeriod::Meal && air.Pass(float(seconds))) Illness::Befall(); // nobody is disturbed at table
}

// --- People -------------------------------------------------------------------------

// Whoever is in need runs to the table and is there first.
void CampLife::Serve()
{
	if(!chapter.IsHaveBuild(PlayerDataManager::GetBuildIDByType(B_Canteen))) return;
	// Live calls this in each step of a meal, so whoever has eaten is left out until BeginPeriod
	// clears the mark.
	vector<WorkerSaveBase*> guests;
	for(auto& [id, worker] : chapter.peopleDic)
		if(worker.IsWell() && !worker.isHaveEat) guests.push_back(&worker);
	std::ranges::sort(guests, {}, &WorkerSaveBase::hungryValue);
	for(WorkerSaveBase* const guest : guests)
	{
		if(Of(Item::Meals).Now() < 1) return;
		Of(Item::Meals).change -= 1;
		WorkerNeeds::Serve(*guest);
	}
}

void CampLife::Live(double seconds)
{
	if(doing == DayPeriod::Meal) Serve();
	for(auto& [id, worker] : chapter.peopleDic)
	{
		// With 12 seconds of eating left, a step of 30 is split into 12 at table and 18 asleep or
		// awake. The ill pass all of it as awake.
		const double eats = worker.IsWell() ? std::min(worker.eatTime, seconds) : 0;
		const bool sleeps = doing == DayPeriod::Sleep && worker.IsWell() && !WorkCycle::IsNightWork(worker);
		if(eats > 0) WorkerNeeds::Pass(worker, WorkerNeeds::Eating, float(eats));
		if(eats < seconds)
			WorkerNeeds::Pass(worker, sleeps ? WorkerNeeds::Asleep : WorkerNeeds::Awake, float(seconds - eats));
	}
}

void CampLife::Heal(double seconds)
{
	// Goes through a copy, so the loop does not depend on what Illness::End does to the list.
	for(const int id : vector(chapter.illList))
	{
		WorkerSaveBase& worker = *chapter.peopleDic.Find(id);
		const Illness::Care care = worker.clinicIndex < 0 ? Illness::InOwnBed() : Illness::InSickbay(false);
		switch(Illness::Heal(worker, care, float(seconds)))
		{
		case Illness::Ending::None: break;
		case Illness::Ending::Cure: Illness::End(worker); break;
		case Illness::Ending::Death: worker.healthValue = 0; dying.push_back(id);
		}
	}
	// Comes after the loop, so beds are given out by the state that all of this step's cures have
	// left.
	if(!chapter.illList.empty()) Illness::GiveBed();
}

}
