/*
 * Answers what the markers on buildings and workplaces should show, and what the chapter is short
 * of. The markers try their conditions in order of importance and take the first that holds. Many
 * questions take a place as well as a building, and -1 there asks about the whole building. The
 * answers are worked out afresh from the records, the tables and the stock, and nothing is
 * changed. Helpers in the unnamed namespaces feed several answers: Workplaces for people,
 * WatchedFuel for the radar car, and NeedsOf for goods.
 */
#include "rules/camp/build_status.h"
#include "config/building_tables.h"
#include "config/hero_tables.h"
#include "host/basics/numbers.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/work_cycle.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

const BuildChapter_Data* Row(int buildID) { return BuildChapter_Manage::GetDataByID(buildID); }
BuildSaveBase* Saved(int buildID) { return PlayerDataManager::GetBuildDataByID(buildID); }

// The building's record when survivors work there, else none.
const BuildSaveBase* Workplaces(int buildID)
{
	const BuildChapter_Data* const row = Row(buildID);
	return row && row->IsWork ? Saved(buildID) : nullptr;
}

bool IsInside(const BuildSaveBase& build, int index) { return index >= 0 && index < int(build.workPeopleList.size()); }

bool IsSick(int workerId)
{
	const WorkerSaveBase* const worker = workerId > 0 ? PlayerDataManager::GetWorkerDataByID(workerId) : nullptr;
	return worker && worker->isSick;
}

}

// --- Markers ----------------------------------------------------------------------

vector<BuildShowType_Enum> GlobeFunction::GetBuildShowType(int buildID)
{
	using enum BuildShowType_Enum;
	// The first match wins, so a building that can rise shows nothing else, even if somebody in it
	// is ill. The list holds one marker, BT_No included, and is never empty.
	if(BuildRules::IsCanUp(BuildTrack::Level, buildID) == UpGrade_Enum::U_CanUp) return {BT_CanUp};
	if(RadItemNoTime(buildID)) return {BT_RadNoTime};
	if(BuildHaveWorkFree(buildID, -1)) return {BT_WorkFree};
	if(BuildHaveWorkerIll(buildID, -1)) return {BT_WorkerIll};
	if(BuildNoHero(buildID)) return {BT_NoHero};
	if(WorkplaceIsLocked(buildID, -1)) return {BT_WorkUnlock};
	if(BuildCanAddBed(buildID)) return {BT_AddBed};
	return {BT_No};
}

BuildShowType_Enum GlobeFunction::GetWorkShowType(int buildID, int workIndex)
{
	using enum BuildShowType_Enum;
	// Asked first, since a locked place is also without a worker.
	if(WorkplaceIsLocked(buildID, workIndex)) return BT_WorkUnlock;
	if(BuildHaveWorkFree(buildID, workIndex)) return BT_WorkFree;
	if(BuildHaveWorkerIll(buildID, workIndex)) return BT_WorkerIll;
	const BuildSaveBase* const build = Saved(buildID);
	if(!build || !IsInside(*build, workIndex)) return BT_No;
	// Goods matter only between cycles: while one runs, the place counts as working even if the
	// stock is gone.
	if(build->GetWorkHaveTime(workIndex) > 0) return BT_Working;
	const WorkerSaveBase* const worker = PlayerDataManager::GetWorkerDataByID(build->workPeopleList[size_t(workIndex)]);
	return worker && WorkCycle::WaitsFor(*worker) ? BT_NotEnough : BT_No;
}

int GlobeFunction::ItemWaitedFor(int buildID)
{
	const BuildSaveBase* const build = Workplaces(buildID);
	if(!build) return 0;
	// The first worker found waiting decides, in the order of the places.
	for(const int id : build->workPeopleList)
		if(const WorkerSaveBase* const worker = id > 0 ? PlayerDataManager::GetWorkerDataByID(id) : nullptr)
			if(const int item = WorkCycle::WaitsFor(*worker)) return item;
	return 0;
}

// --- Workplaces -------------------------------------------------------------------

bool GlobeFunction::BuildHaveWorkFree(int buildID, int workIndex)
{
	const BuildSaveBase* const build = Workplaces(buildID);
	if(!build) return false;
	// An index outside the list, such as -1, falls through to the question about the whole
	// building.
	if(IsInside(*build, workIndex))
		return build->workPeopleList[size_t(workIndex)] < 1 && !WorkplaceIsLocked(buildID, workIndex);
	// The sick keep their places and are counted, so they do not make a place free.
	return build->GetWorkPeopleNum(false) < build->GetUnlockWorkerNum();
}

bool GlobeFunction::BuildHaveWorkerIll(int buildID, int workIndex)
{
	const BuildSaveBase* const build = Workplaces(buildID);
	if(!build) return false;
	if(IsInside(*build, workIndex)) return IsSick(build->workPeopleList[size_t(workIndex)]);
	return std::ranges::any_of(build->workPeopleList, IsSick);
}

bool GlobeFunction::WorkplaceIsLocked(int buildID, int workIndex)
{
	const BuildChapter_Data* const row = Row(buildID);
	if(!row || row->WorkHeroUnlock.empty() || !row->IsWork) return false;
	const auto* const level =
	    BuildWorkUpgradeChapter_Manage::GetDataByID(PlayerDataManager::GetBuildWorkAreaId(buildID));
	// Only places that the work level already gives are looked at; later ones are not reported as
	// locked. With needed hero levels {0, 0, 3, 5}, an area of 3 and a hero of level 2, place 2 is
	// locked, but place 3 is not yet considered.
	const int places = std::min(level ? level->WorkAreaNum : 0, int(row->WorkHeroUnlock.size()));
	const BuildSaveBase* const build = Saved(buildID);
	const int artifact = build ? build->artifactLv : 0;
	const int hero = PlayerDataManager::GetBuildHeroLv(buildID);
	const auto isLocked = [&](int place) {
		const int needed = row->WorkHeroUnlock[size_t(place)];
		// One special value in the list asks for the artifact in place of a hero level.
		return needed == BuildChapter_Data::ByArtifact ? artifact < 1 : hero < needed;
	};
	if(workIndex >= 0) return workIndex < places && isLocked(workIndex);
	for(int place = 0; place < places; ++place)
		if(isLocked(place)) return true;
	return false;
}

int GlobeFunction::LevelOfWorkplace(int buildID, int place)
{
	// Levels are tried upward from 1 until a row is missing, so the table must have no gaps.
	// Places count from 0: if the area grows from 1 to 2 at level 5, place 1 gives 5. The answer
	// is 0 when no level offers the place.
	for(int level = 1;; ++level)
	{
		const auto* const row = BuildWorkUpgradeChapter_Manage::GetDataByID(buildID * 1000 + level);
		if(!row) return 0;
		if(row->WorkAreaNum > place) return level;
	}
}

bool GlobeFunction::BuildNoHero(int buildID)
{
	const BuildChapter_Data* const row = Row(buildID);
	if(!row || row->HeroId == 0 || IsHaveHero(row->HeroId)) return false;
	const HeroInfo_Data* const hero = HeroInfo_Manage::GetDataByID(row->HeroId);
	// A hero of a chapter not yet reached is not missed, because the player could not have him.
	// One without a row counts as missing.
	return !hero || hero->OpenChapter <= PlayerDataManager::GetMaxChapterID();
}

// The last levels of a dormitory only make its beds better.
bool GlobeFunction::BuildCanAddBed(int buildID)
{
	const BuildChapter_Data* const row = Row(buildID);
	const BuildSaveBase* const build = Saved(buildID);
	if(!row || row->BuildType != B_Live || !build) return false;
	const auto placesAt = [=](int workLv) {
		const auto* const level = BuildWorkUpgradeChapter_Manage::GetDataByID(buildID * 1000 + workLv);
		return level ? level->WorkAreaNum : 0;
	};
	// The work limit of the highest building level tells how many beds there can ever be. Beds are
	// compared and not levels, so the marker ends as soon as the area stops growing.
	const auto* const last = BuildLevelChapter_Manage::GetDataByID(buildID * 1000 + row->BuildMaxLv);
	return last && placesAt(build->workLv) < placesAt(last->WorkMaxLv);
}

// --- Fuel -------------------------------------------------------------------------

namespace {

constexpr float WarnSeconds = 180; // before the radar car runs out

// None in chapter 1 and while the small defence is off: nobody is warned then.
Fuel WatchedFuel()
{
	const bool isOff = PlayerDataManager::GetCurChapterID() == 1 || !PlayerDataManager::GetCurChapter().radIsOpenMin;
	// An empty Fuel has item 0 and burns nothing, which both callers take as no reason to warn.
	return isOff ? Fuel() : BurningFuel();
}

bool IsShort(const Fuel& fuel, double payment)
{
	// The payment may come with either sign. Burning 0.5 each second needs a reserve of 90, so a
	// payment of 30 is short with a stock of 110, as 110 < 120.
	return PlayerDataManager::GetItemNum(fuel.item) < std::abs(payment) + double(fuel.eachSecond * WarnSeconds);
}

}

bool GlobeFunction::RadItemNoTime(int buildID)
{
	const BuildChapter_Data* const row = Row(buildID);
	if(!row || row->BuildType != B_Radarcar) return false;
	const Fuel fuel = WatchedFuel();
	return fuel.eachSecond != 0 && IsShort(fuel, 0);
}

bool GlobeFunction::CheckRadItem(int itemID, double itemNum)
{
	const Fuel fuel = WatchedFuel();
	// The player can turn this warning off; the marker from RadItemNoTime does not depend on that
	// setting.
	return fuel.item != 0 && fuel.item == itemID && PlayerDataManager::g_playerData().radNoTimeTips &&
	    IsShort(fuel, itemNum);
}

bool GlobeFunction::CheckRadItem(const vector<int>& itemIDArr, const vector<double>& itemNumArr)
{
	// No warning interrupts a guide that is on the screen.
	if(ShownGuide() != 0) return false;
	for(size_t i = 0; i < std::min(itemIDArr.size(), itemNumArr.size()); ++i)
		if(CheckRadItem(itemIDArr[i], itemNumArr[i])) return true;
	return false;
}

// --- What a cycle needs -----------------------------------------------------------

namespace {

struct Need
{
	int item = 0;
	double each = 0, stock = 0;
	// How many cycles the stock allows: 30 with 10 for each gives 3. An item of which nothing is
	// used must not limit the result, and dividing by 0 is avoided, hence the largest int.
	int Covers() const { return each > 0 ? ToInt(stock / each) : std::numeric_limits<int>::max(); }
};

vector<Need> NeedsOf(int buildID)
{
	const BuildChapter_Data* const row = Row(buildID);
	if(!row || row->ConsumeResources.empty()) return {};
	// These amounts already include savings and follow the present output, so they change with
	// levels and heroes.
	const vector<double> each = buildDataHandle::Instance().GetBuildConsume(buildID);
	vector<Need> needs;
	for(size_t i = 0; i < std::min(each.size(), row->ConsumeResources.size()); ++i)
	{
		const int item = row->ConsumeResources[i];
		needs.push_back({item, each[i], PlayerDataManager::GetItemNum(item)});
	}
	return needs;
}

// The scarcest item decides. The list must not be empty, as there is no minimum then; callers test
// that first.
int LeastCovered(const vector<Need>& needs) { return std::ranges::min(needs, {}, &Need::Covers).Covers(); }

}

int GlobeFunction::BuildItemIsNotEnoughID(int buildID)
{
	for(const Need& need : NeedsOf(buildID))
		if(need.stock < need.each) return need.item;
	return 0;
}

int GlobeFunction::GetBuildEnoughNum(int buildID)
{
	const vector<Need> needs = NeedsOf(buildID);
	// A building that uses nothing also gives 0, so 0 alone does not prove a shortage.
	return needs.empty() ? 0 : LeastCovered(needs);
}

int GlobeFunction::ItemNotEnoughNumInBuild(int buildID)
{
	const BuildSaveBase* const build = Workplaces(buildID);
	const int people = build ? build->GetWorkPeopleNum(true) : 0;
	if(people <= 0) return 0;
	const vector<Need> needs = NeedsOf(buildID);
	// Each healthy person needs goods for one cycle: with 5 people and a stock for 3 cycles, 2 are
	// left without. The maximum keeps a large stock from making this negative.
	return needs.empty() ? 0 : std::max(people - LeastCovered(needs), 0);
}

int GlobeFunction::ItemNotEnoughPeople()
{
	int people = 0;
	// Each building is measured against the whole stock, so goods that two of them share are not
	// divided between them.
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic) people += ItemNotEnoughNumInBuild(id);
	return people;
}

// --- The whole chapter ------------------------------------------------------------

bool GlobeFunction::FreeRed()
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	const auto isIdle = [](const auto& person) {
		const WorkerSaveBase& worker = person.second;
		return worker.buildID <= 0 && worker.IsWell();
	};
	// Both halves are needed: somebody healthy without a building, and an open place for him. A
	// free place alone raises no mark.
	return std::ranges::any_of(chapter.peopleDic, isIdle) &&
	    std::ranges::any_of(chapter.buildDic, [](const auto& build) { return BuildHaveWorkFree(build.first, -1); });
}

vector<int> GlobeFunction::getIsBuildAndBuildUp()
{
	vector<int> busy;
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
		if(!build.isBuildOk || build.isUpIng) busy.push_back(id);
	return busy;
}

bool GlobeFunction::IsHaveMedal()
{
	const vector<int> marks = PlayerDataManager::shopMedalData().GetMedalMarkUpDic(3);
	// The size is tested first, because the second entry is read and the list may be shorter.
	return marks.size() > 1 && marks[1] > 0;
}

float GlobeFunction::GetBuildAddMoveSpeed()
{
	constexpr int Speed = 4; // kind of artifact
	const int tower = PlayerDataManager::GetBuildIDByType(B_guardtower); // 0: there is none, and it adds nothing
	const buildDataHandle& data = buildDataHandle::Instance();
	// The three parts are percentages that add up: 10, 5 and 5 give 0.2.
	return (float(data.GetBuildProduction(tower, false)) + float(data.GetArtifactValue(tower, Speed)) +
	           float(PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::addSpeed))) /
	    100;
}

// A workshop that has made nothing yet does not count: nobody could pay with it.
int GlobeFunction::GetMaxProductId()
{
	int product = 0;
	// The loop does not stop at a match, so the last suitable workshop in the order of buildDic
	// decides.
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
	{
		const BuildChapter_Data* const row = Row(id);
		if(row && row->DataStatistics > 0 && PlayerDataManager::GetItemNum(row->OutputResources) >= 1)
			product = row->OutputResources;
	}
	if(product != 0) return product;
	// Before anything has been made, the first thing that the canteen uses stands in; without a
	// canteen in the table the answer is 0.
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto canteen = std::ranges::find(rows, int(B_Canteen), &BuildChapter_Data::BuildType);
	return canteen == rows.end() || canteen->ConsumeResources.empty() ? 0 : canteen->ConsumeResources.front();
}

int GlobeFunction::GetCanUpLiveID()
{
	int last = 0;
	// In the order of the table, the first dormitory that is not built or can still gain beds is
	// chosen. When all are complete, the last one is named, and 0 means that the chapter has none.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		if(row.BuildType != B_Live) continue;
		if(!Saved(row.ID) || BuildCanAddBed(row.ID)) return row.ID;
		last = row.ID;
	}
	return last;
}

// --- Buildings 10 to 13 -----------------------------------------------------------

namespace {

constexpr int FirstPlace = 10, Places = 4;

int EmptyPlace() // -1: none
{
	for(int index = 0; index < Places; ++index)
	{
		const BuildSaveBase* const build = Saved(FirstPlace + index);
		// Only a building with exactly one place counts, and the place must be free. If 10 and 11
		// are taken and 12 is free, the index is 2.
		if(build && build->workPeopleList.size() == 1 && build->workPeopleList.front() < 1) return index;
	}
	return -1;
}

}

bool GlobeFunction::GetCanAddPeople() { return EmptyPlace() >= 0; }

// Gives 0 both for the first place and for no place at all, so GetCanAddPeople has to be asked
// first. The same holds for the building id below, which falls back to 10.
int GlobeFunction::GetCanAddPeopleIndex() { return std::max(EmptyPlace(), 0); }

int GlobeFunction::GetCanAddPeopleID() { return FirstPlace + GetCanAddPeopleIndex(); }

}
