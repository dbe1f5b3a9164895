/*
 * Hands out the saved records by reference and works out figures from them together with the
 * config tables. Questions about buildings, people and tasks go through a chapter lookup, so the
 * same call can answer differently in an activity scene. Item changes pass through AddItemNum,
 * which settles what the item stands for, changes the right store and then raises the events with
 * the amount applied. The production and consumption figures start from single buildings and are
 * summed over the building table.
 */
#include "rules/player_data_manager.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "engine/saves/records.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_day.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/worker_save_base.h"
#include "rules/events/seven_days.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/godguns/save_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/item_events.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/reward.h"
#include "rules/scene_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"
#include "rules/time_data.h"
#include "rules/tutorial.h"

namespace TessaryGame {

// Each accessor returns a reference to the one saved record of its type, so what a caller changes
// through it is what SaveData later writes.
#define RECORD(Type, name) \
	Type& PlayerDataManager::name() { return Saved<Type>(); }
RECORD(PlayerData, g_playerData)
RECORD(HeroSaveData, heroSaveData)
RECORD(ChapterSaveData, chapterSaveData)
RECORD(TimeData, timeData)
RECORD(CheckPointSaveData, checkPointSaveData)
RECORD(ShopMedalData, shopMedalData)
RECORD(ShopData, shopData)
RECORD(GodGunsSaveData, godGunsSaveData)
RECORD(ActiveGameManageData, activeGameManageData)
RECORD(WarOrderData, warOrderData)
RECORD(PayGiftPackData, payGiftPackData)
RECORD(ScienceSaveData, scienceSaveData)
RECORD(SevenDaySaveData, sevenDaySaveData)
RECORD(AdData, adData)
RECORD(LogisticsBaseData, logisticsBaseData)
RECORD(HeroArchiveData, heroArchiveData)
RECORD(DiaryManageData, diaryManageData)
#undef RECORD

void PlayerDataManager::LoadPlayerData() { Records::Load(); }
void PlayerDataManager::SaveData() { Records::Save(); }
void PlayerDataManager::SaveBackUpData() { Records::SaveBackUp(); }

PlayerDataManager::Offline& PlayerDataManager::OfflineState() { return Module<Offline>(); }

// --- Chapters ---------------------------------------------------------------------

int PlayerDataManager::GetGameChaperId() { return Records::AreLoaded() ? g_playerData().curChapterID : 0; }

int PlayerDataManager::GetMaxChapterID() { return g_playerData().maxChapterID; }

// A scene with an active number outranks the saved chapter. Without one the answer is the saved
// chapter, or 0 while the records are not loaded.
int PlayerDataManager::GetCurChapterID()
{
	const SceneDataManager* const scene = SceneDataManager::Instance();
	return scene && scene->curActiveSceneID > 0 ? scene->curActiveSceneID : GetGameChaperId();
}

// The reference leads into the chapter record itself. It belongs to the chapter that is current
// now, so it should not be held across a change of scene.
ChapterBase& PlayerDataManager::GetCurChapter() { return chapterSaveData().chapterDic[GetCurChapterID()]; }

// Tasks of the main game follow the furthest chapter, not the one being visited: with maxChapterID
// 3 and curChapterID 1 this is chapter 3.
ChapterBase& PlayerDataManager::GetTaskChapter(bool isActivity)
{
	ChapterSaveData& chapters = chapterSaveData();
	return chapters.chapterDic[isActivity ? chapters.activityChapterID : g_playerData().maxChapterID];
}

TimeChallengeData& PlayerDataManager::GetTimeChallengeData() { return GetCurChapter().timeChallengeData; }

// --- Buildings and people ---------------------------------------------------------

BuildSaveBase* PlayerDataManager::GetBuildDataByID(int buildID) { return GetCurChapter().buildDic.Find(buildID); }

WorkerSaveBase* PlayerDataManager::GetWorkerDataByID(int workID) { return GetCurChapter().peopleDic.Find(workID); }

int PlayerDataManager::GetBuildType(int buildId)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildId);
	return row ? row->BuildType : 0;
}

int PlayerDataManager::GetBuildIDByType(int buildType)
{
	for(const auto& [id, build] : GetCurChapter().buildDic)
		if(GetBuildType(id) == buildType) return id;
	return 0;
}

// Without such a building the lookup is made with 0, finds nothing and gives level 0. This relies
// on no building having the number 0.
int PlayerDataManager::GetWorkLvByType(int buildType)
{
	const BuildSaveBase* const build = GetBuildDataByID(GetBuildIDByType(buildType));
	return build ? build->workLv : 0;
}

// Building 12 at work level 3 gives 12003, and 12000 while it is not built. The keys of two
// buildings stay apart only as long as levels are below 1000.
int PlayerDataManager::GetBuildWorkAreaId(int buildId)
{
	const BuildSaveBase* const build = GetBuildDataByID(buildId);
	return buildId * 1000 + (build ? build->workLv : 0);
}

int PlayerDataManager::GetBuildDesignAreaId(int buildId)
{
	const BuildSaveBase* const build = GetBuildDataByID(buildId);
	return buildId * 1000 + (build ? build->designLv : 0);
}

namespace {

// A place holding 0 or less is free. The answer is its index: {101, 0, 102} gives 1, and a full or
// empty list gives -1.
int FreeBed(const BuildSaveBase& build)
{
	const auto bed = std::ranges::find_if(build.workPeopleList, [](int who) { return who <= 0; });
	return bed == build.workPeopleList.end() ? -1 : int(bed - build.workPeopleList.begin());
}

// What `visit` answers for the buildings of a type, in the order in which they were built, until it is true.
template<class Visit>
void ForBuildingsOf(BuildType_Enum type, const Visit& visit)
{
	for(auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
		if(PlayerDataManager::GetBuildType(id) == type && visit(id, build)) return;
}

}

// If dormitory 11 is full and 12 holds {5, 0}, the answer is {12, 1}. If both are full, isMust
// gives {11, 0}, and the place at index 0 is then already taken, so callers that insist must cope
// with that.
PlayerDataManager::Bed PlayerDataManager::GetEmptyBedroom(bool isMust)
{
	Bed first, free;
	ForBuildingsOf(B_Live, [&](int id, const BuildSaveBase& build) {
		if(first.bedroom == 0) first.bedroom = id;
		if(FreeBed(build) >= 0) free = {id, FreeBed(build)};
		return free.bedroom != 0;
	});
	return free.bedroom == 0 && isMust ? first : free;
}

int PlayerDataManager::GetEmptyCure()
{
	int bed = -1;
	// The assignment inside the test keeps the last answer: a free bed ends the walk, and a full
	// infirmary leaves -1 behind. Only the index within the building is returned, not which
	// building it was.
	ForBuildingsOf(B_medical, [&](int, const BuildSaveBase& build) { return (bed = FreeBed(build)) >= 0; });
	return bed;
}

int PlayerDataManager::GetBedroomMaxWorkerNum(int buildId)
{
	if(buildId != 0)
	{
		const BuildSaveBase* const build = GetBuildDataByID(buildId);
		return build && build->isBuildOk ? int(build->workPeopleList.size()) : 0;
	}
	int beds = 0;
	ForBuildingsOf(B_Live, [&](int, const BuildSaveBase& build) {
		// Beds count once their building is finished, as in the single case above. Returning false
		// keeps the walk going through all dormitories.
		if(build.isBuildOk) beds += int(build.workPeopleList.size());
		return false;
	});
	return beds;
}

int PlayerDataManager::GetBedroomCurWorkerNum(int buildId)
{
	if(const BuildSaveBase* const build = GetBuildDataByID(buildId)) return build->GetWorkPeopleNum(false);
	Log(Level::Error, "数据错误， 没有寝室" + std::to_string(buildId));
	return 0;
}

// --- Heroes in buildings ----------------------------------------------------------

namespace {

// 0 stands for no hero, both when the building has no row and when its row names none. GetHeroAdd
// tests for it.
int HeroOf(int buildID)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	return row ? row->HeroId : 0;
}

}

int PlayerDataManager::GetBuildHeroLv(int buildID) { return GlobeFunction::GetActiveAndMainHeroLevel(HeroOf(buildID)); }

bool PlayerDataManager::HeroIsWork(int heroID)
{
	return GlobeFunction::IsHaveHero(heroID) &&
	    std::ranges::any_of(BuildChapter_Manage::DataArray(),
	        [=](const BuildChapter_Data& row) { return row.HeroId == heroID && GetCurChapter().IsHaveBuild(row.ID); });
}

double PlayerDataManager::GetHeroAdd(int buildID, int addTypeEnum)
{
	const int hero = HeroOf(buildID);
	// A hero helps with one kind of bonus. For another kind the answer is 0, so it can be added
	// without a check.
	if(hero == 0 || GlobeFunction::GetActiveAndMainHeroFunctionType(hero) != addTypeEnum) return 0;
	return GlobeFunction::GetActiveAndMainHeroFunctionAddition(hero);
}

// --- Items ------------------------------------------------------------------------

double PlayerDataManager::GetItemNum(int itemID)
{
	// The largest double makes any comparison with a price succeed. AddItemNum matches this by
	// changing such an item by 0.
	if(GlobeFunction::IsInfiniteItemId(itemID)) return std::numeric_limits<double>::max();
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	// An item that stands for a resource has no count of its own here: the count of the resource
	// is returned. This has to happen before IsCommon, since the resource decides which store is
	// asked.
	if(item && item->ResourceType > 0) itemID = item->ResourceType;
	return IsCommon(itemID) ? double(g_playerData().GetItemNum(itemID)) : GetCurChapter().GetItemNum(itemID);
}

void PlayerDataManager::AddItemNum(int itemID, double itemNum, bool isShow)
{
	const auto& heroOfCard = JsonManager::Get().cardToHeroDic;
	const auto hero = heroOfCard.find(itemID);
	// The card of a hero not yet owned becomes the hero and ends the call: no item is counted and
	// none of the events below is raised. Once he is owned, the same card goes on as an ordinary
	// item.
	if(hero != heroOfCard.end() && !heroSaveData().heroDic.Has(hero->second))
	{
		heroSaveData().GainHero(hero->second, isShow, ToInt(itemNum));
		return;
	}
	if(GlobeFunction::IsInfiniteItemId(itemID)) itemNum = 0;
	// This may turn the item into another one, even by a random draw, so it is called once and
	// everything below uses its result. From here on id counts, not itemID.
	const RewardInfo item = GlobeFunction::GetItemNum(itemID, itemNum);
	const int id = item.rewardId;
	// Spending can apply less than was asked: with 30 of a common item held, -50 gives -30. The
	// events, the task and the log take the applied figure, so they agree with the store.
	const double applied = IsCommon(id) ? g_playerData().AddItemNum(id, ToInt64(item.rewardNum))
	                                    : GetCurChapter().AddItemNum(id, item.rewardNum);
	Module<ItemEvents>().AddItemNumEvent.Raise(id, applied);
	if(id == Item::Glints && applied > 0) Module<ItemEvents>().AddDiamondEvent.Raise();
	// A change of 0 is neither a gain nor a spending, so an unlimited or empty stock triggers
	// neither this nor the event above. The sign is turned because the task counts what was used.
	if(id == Item::Glints && applied < 0)
	{
		Module<ItemEvents>().ConsumeDiamondEvent.Raise();
		sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::useDiamond, ToInt(-applied));
		Log("#####   消耗钻石");
	}
	DiaryManage::AddFragmentNoLight(id);
	NoskLogManager::Instance().LogItem(id, ToInt64(applied));
	if(isShow) Module<ItemEvents>().ShowItemEvent.Raise(id, applied);
}

// Unlike AddItemNum, this sets the number under the very id given: it does not look for the
// resource behind an item and raises no item events itself.
void PlayerDataManager::SetItemNum(int itemID, int itemNum)
{
	if(IsCommon(itemID))
		g_playerData().SetItemNum(itemID, itemNum);
	else
		GetCurChapter().SetItemNum(itemID, itemNum);
}

void PlayerDataManager::ClearActiveData(int activeId)
{
	// Items marked -1 are cleared at every call, the others only for their own activity. With
	// activeId 7, rows marked -1 and 7 are cleared and a row marked 0 is kept. The test for 0
	// protects those unmarked rows when no activity is given.
	for(const Item_Data& item : Item_Manage::DataArray())
		if(item.ClearItem == -1 || (activeId != 0 && item.ClearItem == activeId)) SetItemNum(item.ID, 0);
}

// --- Production and consumption ---------------------------------------------------

double PlayerDataManager::CyclesOfFirstPlace(int buildID)
{
	// Work cycles in an average minute of the day: 60 seconds, cut to the share of the day that is
	// worked, over the length of a cycle. With a share of 0.5 and a cycle of 5 seconds that is 6.
	return 60 * CampDay::Instance().PartOf(DayPeriod::Work) / buildDataHandle::Instance().GetBuildWorkCd(buildID);
}

double PlayerDataManager::BuildProductNum(int buildID, bool isMax, bool noZero)
{
	const buildDataHandle& data = buildDataHandle::Instance();
	const double each = data.GetBuildProduction(buildID, noZero);
	// What is not built produces nothing, unless noZero asks for an estimate: then it counts as if
	// one place were at work. The early return also covers the dereference below.
	if(!GetCurChapter().IsHaveBuild(buildID)) return noZero ? each * CyclesOfFirstPlace(buildID) : 0;
	const BuildSaveBase& build = *GetBuildDataByID(buildID);
	// isMax takes the efficiency the building could reach, otherwise the efficiency it has now.
	return each * (isMax ? build.GetMaxWorkEff() : build.GetAllWorkEf());
}

double PlayerDataManager::ItemProduct(int itemID, bool isMax, bool noZero)
{
	double sum = 0;
	// Several buildings may make the same item, so the whole table is read. With noZero the
	// unbuilt ones add their estimate too.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(row.OutputResources == itemID) sum += BuildProductNum(row.ID, isMax, noZero);
	return sum;
}

OrderedMap<int, double> PlayerDataManager::GetAllBuildProduct(bool haveStar)
{
	OrderedMap<int, double> products;
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		if(row.DataStatistics != 1 || !GetCurChapter().IsHaveBuild(row.ID)) continue;
		const double rate = BuildProductNum(row.ID, true, false);
		// Rates of 0 are left out, so a building that makes nothing adds no entry. The Courage
		// entry below is added even at 0.
		if(rate > 0) products[row.OutputResources] += rate;
	}
	if(haveStar) products[Item::Courage] += double(checkPointSaveData().GetBeginHangUPExpCheckPoint());
	return products;
}

double PlayerDataManager::BuildConsumeItem(int buildID, int itemID)
{
	if(!GetCurChapter().IsHaveBuild(buildID)) return 0;
	// The Lampwagon burns whichever fuel is in use, not what its table row lists. The rate is for
	// a second, so 0.5 becomes 30 a minute.
	if(buildID == Lampwagon)
	{
		const Fuel fuel = BurningFuel();
		return fuel.item == itemID ? fuel.eachSecond * 60. : 0;
	}
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return 0;
	// Resources and amounts are matched by position. With resources {21, 24}, amounts {3, 1.5} and
	// efficiency 2, item 24 has index 1 and gives 3. An item not listed gets the index past the
	// end, which the bound below turns into 0.
	const auto place = std::ranges::find(row->ConsumeResources, itemID);
	const size_t index = size_t(place - row->ConsumeResources.begin());
	const vector<double> consumed = buildDataHandle::Instance().GetBuildConsume(buildID);
	return index < consumed.size() ? consumed[index] * GetBuildDataByID(buildID)->GetAllWorkEf() : 0;
}

double PlayerDataManager::ProductConsumeNum(int buildID, int toBuild)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return 0;
	// A consumer named in the row is answered for alone. Any other value, such as 0, gives the sum
	// over all consumers.
	if(Contains(row->ConsumeBulid, toBuild)) return BuildConsumeItem(toBuild, row->OutputResources);
	double sum = 0;
	for(const int consumer : row->ConsumeBulid) sum += BuildConsumeItem(consumer, row->OutputResources);
	return sum;
}

double PlayerDataManager::ItemConsumeNum(int itemID)
{
	double sum = 0;
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray()) sum += BuildConsumeItem(row.ID, itemID);
	return sum;
}

// --- Tutorial ---------------------------------------------------------------------

bool PlayerDataManager::IsHaveNewbie(bool isChapter1)
{
	// A guide is still to come while the chapter's current guide number is found in the table.
	return JsonManager::Get().chapterGuideDic.contains(GetCurChapter().curNewbieID) &&
	    (!isChapter1 || GetCurChapterID() == 1);
}

bool PlayerDataManager::IsDoNewbie(int newbieID)
{
	constexpr int Situational = 2;
	const auto& guides = JsonManager::Get().chapterGuideDic;
	const auto guide = guides.find(newbieID);
	if(guide == guides.end()) return false;
	// The first row decides the kind for the whole guide. A situational guide is compared with the
	// one on show, since it does not move the chapter's own guide number that the others are
	// compared with.
	if(guide->second.front()->GuideType != Situational) return newbieID == GetCurChapter().curNewbieID;
	return ShownGuide() == newbieID;
}

}
