#include "rules/offline_income.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/map_tables.h"
#include "host/numbers.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/heroes/science_save_data.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/shop/medal_data.h"
#include "rules/time_data.h"
#include <cmath>

namespace TessaryGame {

namespace {

constexpr int secondsOfDay = 86400 / gameSecondsPerSecond;
constexpr float secondsOfHour = 3600.f / gameSecondsPerSecond;

enum Behavior
{
	Sleep = 1,
	Work,
	Meal
};

}

AbsenceSplit SplitAbsence(const vector<TimeSETime>& periods, float leftAt, int seconds)
{
	const int days = seconds / secondsOfDay;
	const float from = leftAt * secondsOfHour, to = from + float(seconds % secondsOfDay);
	AbsenceSplit split{seconds};
	for(const TimeSETime& period : periods)
	{
		const float length = (period.endTime - period.startTime) * secondsOfHour;
		float spent = length * float(days);
		int begun = days;
		for(const int later : {0, secondsOfDay}) // what is left over may reach into the next day
		{
			const float start = period.startTime * secondsOfHour + float(later);
			spent += std::max(std::min(start + length, to) - std::max(start, from), 0.f);
			if(start > from && start < to) ++begun;
		}
		switch(period.behaviorType)
		{
		case Sleep: split.sleep += spent; break;
		case Work:
			split.work += spent;
			split.workPeriods += begun;
			break;
		case Meal: split.meals.push_back({length, begun}); break;
		}
	}
	return split;
}

// --- What buildings make and use --------------------------------------------------

namespace {

// Goes through the camp and adds up what each building and each survivor has done.
class Settlement
{
public:
	Settlement(const ChapterBase& chapter, const AbsenceSplit& absence) : chapter(chapter), absence(absence) {}

	OfflineIncome Compute()
	{
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
			if(chapter.IsHaveBuild(row.ID)) AddBuilding(row, *chapter.buildDic.Find(row.ID));
		for(const auto& [id, worker] : chapter.peopleDic) AddSurvivor(worker);
		AddSales();
		for(auto& [item, amount] : income.items)
		{
			amount = std::max(amount, -PlayerDataManager::GetItemNum(item));
			if(IsCommon(item)) amount = std::trunc(amount);
		}
		const Fuel lamp = BurningFuel();
		if(lamp.mode > 0 && StockOf(lamp.item) <= 0)
			income.lampOut =
			    std::clamp(ToInt(PlayerDataManager::GetItemNum(lamp.item) / lamp.eachSecond), 1, absence.seconds);
		return std::move(income);
	}

private:
	void AddBuilding(const BuildChapter_Data& row, const BuildSaveBase& build)
	{
		switch(row.BuildType)
		{
		case B_Radarcar: AddFuel(build); break;
		case B_Live: break;
		case B_Canteen: AddMeals(row, build); break;
		case B_Farmland:
			Add(row.OutputResources, Production(row) * absence.workPeriods * build.GetWorkPeopleNum(true));
			break;
		case B_event3_Slot: Add(row.OutputResources, MadeMeanwhile(row.OutputResources)); break;
		default: AddProduct(row, build);
		}
		if(row.ExtraProId >= 1 && !income.items.Has(row.ExtraProId)) Add(row.ExtraProId, MadeMeanwhile(row.ExtraProId));
	}

	void AddFuel(const BuildSaveBase& car)
	{
		const Radarcar_Data* const level = Radarcar_Manage::GetDataByID(1000 + car.buildLv);
		if(!level) return;
		const int eachMinute = chapter.radIsOpenMax ? level->ConsumeMaxNum
		    : chapter.radIsOpenMin                  ? level->ConsumeMinNum
		                                            : 0;
		Add(level->ConsumeId, -double(float(eachMinute) / 60) * absence.seconds);
	}

	void AddProduct(const BuildChapter_Data& row, const BuildSaveBase& build)
	{
		const double rate = build.GetAllWorkEf();
		if(row.DataStatistics != 1 || rate <= 0) return;
		const double minutes = (absence.work + (build.isOpenMustWork ? absence.sleep : 0)) / 60.;
		Add(row.OutputResources, rate * Production(row) * minutes);
		Use(row, rate * minutes);
	}

	// A meal helps only when there is one for everybody.
	void AddMeals(const BuildChapter_Data& row, const BuildSaveBase& build)
	{
		constexpr int eatersAtEachPlace = 10;
		const double rate = build.GetAllWorkEf();
		if(rate <= 0 || chapter.toolPeople <= 0) return;
		const buildDataHandle& data = buildDataHandle::Instance();
		const int fed = BuildRules::GetCanteenAddHungry();
		for(const AbsenceSplit::Meal& meal : absence.meals)
		{
			const int cooked = ToInt(data.GetBuildProduction(row.ID, false) * rate * (meal.length / 60));
			const int places = int(build.workPeopleList.size()) * eatersAtEachPlace;
			const int eaters = std::min({cooked, chapter.toolPeople, places});
			Use(row, double(eaters) * meal.times);
			if(eaters < chapter.toolPeople) continue;
			rested += data.GetBuildAddSleep(row.ID) * meal.times * eaters;
			satisfied += double(meal.times) * eaters * fed;
		}
	}

	// Hunger and rest change their pace with each other while the player is away: people come back tired, not starving.
	void AddSurvivor(const WorkerSaveBase& worker)
	{
		const bool isActivity = PlayerDataManager::IsActivity();
		const double hungryEach = isActivity ? AppConst::Event2HungerSleep : AppConst::HungerSleep;
		const double tiredEach = isActivity ? AppConst::Event2HungerReduction : AppConst::HungerReduction;
		const double awake = float(absence.seconds) * 0.75f;
		income.people.push_back(
		    {worker.workerId, satisfied - awake / hungryEach, rested + SleptOff(worker) - awake / tiredEach});
	}

	double SleptOff(const WorkerSaveBase& worker) const
	{
		const BuildSaveBase* const work = worker.buildID >= 1 ? chapter.buildDic.Find(worker.buildID) : nullptr;
		if((work && work->isOpenMustWork) || !BuildChapter_Manage::GetDataByID(worker.bedRoomId)) return 0;
		const buildDataHandle& data = buildDataHandle::Instance();
		const double cycle = data.GetBuildWorkCd(worker.bedRoomId);
		return cycle > 0 ? data.GetBuildAddSleep(worker.bedRoomId) * absence.sleep / cycle : 0;
	}

	// The trucks of an activity sell what lies in its storehouse, also what was made meanwhile.
	void AddSales()
	{
		const BuildSaveBase* const store = Storehouse::GetStoreBuildData();
		const BuildChapter_Data* const row = store ? BuildChapter_Manage::GetDataByID(store->buildID) : nullptr;
		if(!row) return;
		double trips = store->carNum * std::floor(absence.seconds / Storehouse::carGoTime);
		for(const StoreGetScore& good : Storehouse::IsCanShop(false))
		{
			const double load = Storehouse::GetCapacity(good.index, true);
			if(trips <= 0) break;
			if(load <= 0) continue;
			const int item = Storehouse::GetItem(good.index);
			const double sold = std::min(trips, StockOf(item) / load);
			Add(item, -load * sold);
			Add(row->OutputResources, load * sold * Storehouse::GetStoreUnitPrice(good.index));
			trips -= sold;
		}
	}

	double Production(const BuildChapter_Data& row) const
	{
		const double research =
		    PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::offlineAddPro);
		return buildDataHandle::Instance().GetBuildProduction(row.ID, false) * (1 + research / 100);
	}
	double MadeMeanwhile(int item) const { return GlobeFunction::GetItemMinPro(item) * absence.seconds / 60; }
	double StockOf(int item) const
	{
		const double* const change = income.items.Find(item);
		return std::max(PlayerDataManager::GetItemNum(item) + (change ? *change : 0), 0.);
	}

	void Add(int item, double amount) { income.items[item] += amount; }
	void Use(const BuildChapter_Data& row, double cycles)
	{
		const vector<double> each = buildDataHandle::Instance().GetBuildConsume(row.ID);
		for(size_t i = 0; i < std::min(each.size(), row.ConsumeResources.size()); ++i)
			Add(row.ConsumeResources[i], -each[i] * cycles);
	}

	const ChapterBase& chapter;
	const AbsenceSplit& absence;
	OfflineIncome income;
	double rested = 0, satisfied = 0; // what the meals gave to each survivor
};

}

OfflineIncome ComputeOfflineIncome(const ChapterBase& chapter, const AbsenceSplit& absence)
{
	return Settlement(chapter, absence).Compute();
}

int GlobeFunction::LongestAbsence()
{
	constexpr int ManagerCard = 3;
	const vector<int> marks = PlayerDataManager::shopMedalData().GetMedalMarkUpDic(ManagerCard);
	const int hours = AppConst::OfflineBenefits + (marks.empty() ? 0 : marks.front());
	return hours * 3600 +
	    ToInt(PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::offlineAddTime)) * 60;
}

}
