/*
 * Keeps the record of a chapter or activity in order, from loading through play.
 * ChapterSaveData::LateInit makes sure that the current chapter has a record and hands over to
 * ChapterBase::LateInit, which mends buildings first, then puts people into them, and only then
 * ends timers that ran out. Later calls change the same maps: a person stands both in peopleDic
 * and in the place lists of buildings, so additions and removals touch both. Strikes, lessons and
 * the poison cloud are small state machines over a few fields, and several of their methods rely
 * on being called in a set order.
 */
#include "rules/camp/chapter_base.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/haze_const.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "rules/camp/build_type.h"
#include "rules/camp/construction.h"
#include "rules/camp/looks.h"
#include "rules/camp/worker_save_base.h"
#include "rules/events/time_challenge.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/heroes/hero_challenges.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_FIELDS(ChapterBase, buildDic, peopleDic, ItemDic, timeChallengeData, curNewbieID, newbieDic, begunLesson, radMaxLv,
    toolPeople, addAllPeople, deathNum, eatFoodNum, radIsOpenMin, radIsOpenMax, curPeopleID, satisfaction, isStrike,
    strikeNum, strikeTime, strikeTalkNum, strikeTalkTime, strikeTalkList, TalkIDList, farmalandWorkerd, wasteSaveNum,
    wasteDic, repairDic, survivorList, illList, poisonCloud, poisonIndex, poisonOpenTime, isFrist, taskRewardNum,
    chapterTaskData, chapterOpenTime, heroChallengeTaskData)
HOST_FIELDS(ChapterSaveData, activityChapterID, chapterDic)

ChapterBase::ChapterBase() = default;
// Defaulted here and not in the header, because the header only declares WorkerSaveBase and the
// map of people needs the whole type to be copied or destroyed.
ChapterBase::ChapterBase(const ChapterBase&) = default;
ChapterBase::ChapterBase(ChapterBase&&) noexcept = default;
ChapterBase& ChapterBase::operator=(const ChapterBase&) = default;
ChapterBase& ChapterBase::operator=(ChapterBase&&) noexcept = default;
ChapterBase::~ChapterBase() = default;

// Indexing creates the entry, so a new save already holds a default record for chapter 1.
ChapterSaveData::ChapterSaveData() { chapterDic[1]; }

// What the player leaves behind for a new chapter: its buttons go, and its tables with it.
static OrderedMap<int, double> OwedByChapter()
{
	// Amounts are summed by reward id, so the same id owed from two sources becomes one entry. A
	// manager without an instance adds nothing.
	OrderedMap<int, double> rewards;
	if(auto* const challenge = LimitedChallengeTaskManager::Instance()) rewards = challenge->ClaimAll();
	if(auto* const trials = HeroChallengeTaskManger::Instance())
		for(const auto& [id, amount] : trials->ClaimAll()) rewards[id] += amount;
	// ClaimStage hands out one stage at a time and an empty optional when none is left, which ends
	// the loop.
	if(auto* const tasks = ChapterTaskDataManager::Instance())
		while(const optional<RewardInfo> stage = tasks->ClaimStage()) rewards[stage->rewardId] += stage->rewardNum;
	return rewards;
}

// Only a regular chapter above the highest one so far settles the old chapter's rewards and raises
// maxChapterID. Activities and chapters already reached just get their record.
void ChapterSaveData::AddChapter(int chapterID)
{
	PlayerData& player = PlayerDataManager::g_playerData();
	if(!PlayerDataManager::IsActivity(chapterID) && chapterID > player.maxChapterID)
	{
		// Rewards are collected before maxChapterID moves on, and only if the current chapter has
		// a record to owe them.
		if(chapterDic.Has(PlayerDataManager::GetCurChapterID())) player.Keep(OwedByChapter());
		player.maxChapterID = chapterID;
	}
	// The small flame burns from chapter 3 on: 2 gives false, 3 gives true. A record that exists
	// already is kept, but this flag is written anew.
	chapterDic[chapterID].radIsOpenMin = chapterID > 2;
}

void ChapterSaveData::LateInit()
{
	Log("ChapterSaveDataLateInit");
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(!chapterDic.Has(chapter)) AddChapter(chapter);
	chapterDic[chapter].LateInit();
}

static DateTime In(double seconds) { return TimeHelp::GetNowTime().AddSeconds(seconds); }

// --- Completing a loaded record -----------------------------------------------------

// The last level that the table knows, where a damaged record holds another one.
template<class Levels>
static void MendLevel(int& level, int buildID)
{
	// Row ids are buildID * 1000 + level, so a level above 999 would run into the next building: 8
	// with level 1000 would read 9000. After the clamp the level walks down to the first row that
	// exists, or stops at 1.
	level = std::clamp(level, 1, 999);
	while(level > 1 && !Levels::GetDataByID(buildID * 1000 + level)) --level;
}

static void Mend(BuildSaveBase& build, int id)
{
	constexpr int slowest = 2; // who is hungry and tired needs twice as long
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(id);
	if(!row) return;
	build.buildID = id;
	// The exchange sets artifactLv to 0 in the same step that grants the refund, so the next load
	// finds nothing more to pay back.
	if(row->ArtifactId == 0 && row->ArtifactCost > 0 && std::exchange(build.artifactLv, 0) > 0)
		PlayerDataManager::g_playerData().Keep({{Item::Glints, double(row->ArtifactCost)}}); // it is no longer sold
	MendLevel<BuildLevelChapter_Manage>(build.buildLv, id);
	MendLevel<BuildWorkUpgradeChapter_Manage>(build.workLv, id);
	MendLevel<BuildDecoratioChapter_Manage>(build.designLv, id);
	// Needs the level mended above; a building at its last level loses its running upgrade.
	build.isUpIng &= build.buildLv < row->BuildMaxLv; // nothing is built above the last level
	// No job can have more left than its whole duration, so an end time further away is pulled in
	// to that.
	build.buildingTime = std::min(build.buildingTime, In(build.WholeTime()));
	if(build.isBuildOk) build.GetWorkList(); // nobody lives or works on a building site
	// Both lists are capped at twice the row's time: an OutputTime of 30 allows at most 60
	// seconds.
	for(vector<double>* const times : {&build.workHaveTimeList, &build.workNeedTimeList})
		for(double& seconds : *times) seconds = std::min(seconds, double(row->OutputTime) * slowest);
}

void ChapterBase::LateInit()
{
	Log("......ChapterBase LateInit........" + std::to_string(buildDic.Size()));
	// Buildings come before people, since SettlePeople hands out the places in their work lists,
	// and the list of the ill comes after both.
	for(auto& [id, build] : buildDic) Mend(build, id);
	SettlePeople();
	CheckIllList();
	// The clock counts seconds while the constants are minutes, hence the 60. The cap depends on
	// whether the cloud is here or away; a stopped clock at -1 stays as it is.
	poisonOpenTime = std::min(poisonOpenTime, (poisonCloud ? AppConst::RampantTime : AppConst::RampantTimeCD)[1] * 60.);
	if(buildDic.Empty()) FoundCamp();
	Construction::EndDue();
	SkipGuides();
	GiveStartItems();
	for(auto& [id, worker] : peopleDic)
		if(!Looks::Exists(worker.modelID, worker.look)) worker.look = Looks::Rarest(*this, worker.modelID);
	timeChallengeData.LateInit();
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(!PlayerDataManager::IsActivity(chapter))
	{
		// Activities have no chapter tasks, so their optional stays untouched here.
		if(!chapterTaskData) chapterTaskData.emplace();
		chapterTaskData->LateInit();
	}
	if(!heroChallengeTaskData) heroChallengeTaskData.emplace();
	heroChallengeTaskData->InitData();
	CatchUpStrike();
	// Read after EndDue, so a rise that ended while the game was closed counts. The level is
	// compared with the number of table rows: with 10 rows, level 10 sets the flag.
	const BuildSaveBase* const car = buildDic.Find(Lampwagon);
	if(!PlayerDataManager::IsActivity(chapter) && car && car->buildLv >= int(Radarcar_Manage::DataArray().size()))
		radMaxLv = true;
}

// Where a damaged record contradicts itself, everybody is in the first places that the buildings keep for him. Whoever
// has no bed gets a free one.
void ChapterBase::SettlePeople()
{
	// First everybody is taken out of every place, so that the building lists alone decide who
	// goes where. The next id is also lifted above each one in use: a person 7 makes it at least
	// 8.
	for(auto& [id, person] : peopleDic)
	{
		person.workerId = id;
		person.WorkerToBuild(0, -1);
		person.bedRoomId = 0;
		person.clinicIndex = -1;
		person.eatTime = std::min(person.eatTime, double(AppConst::EatTime));
		curPeopleID = std::max(curPeopleID, id + 1);
	}
	// Counted afresh from the records, as the number caps the meals in SetItemNum.
	toolPeople = int(peopleDic.Size());
	// Each building claims its people in map order. A place whose person is gone, whose building
	// has no type, or whom Settle refuses is emptied to 0.
	for(auto& [id, build] : buildDic)
		for(int place = 0; place < int(build.workPeopleList.size()); ++place)
		{
			const int type = PlayerDataManager::GetBuildType(id); // 0: this version has no such building
			WorkerSaveBase* const person = peopleDic.Find(build.workPeopleList[place]);
			if(!person || type == 0 || !person->Settle(type, id, place)) build.workPeopleList[place] = 0;
		}
	for(auto& [id, person] : peopleDic)
		if(person.bedRoomId == 0)
		{
			// The building's list is written only where the room exists and the bed is free, so
			// nobody is pushed out of a bed.
			const auto [bedroom, bed] = PlayerDataManager::GetEmptyBedroom(true);
			person.Settle(B_Live, bedroom, bed);
			if(BuildSaveBase* const room = buildDic.Find(bedroom); room && room->IsFree(bed))
				room->AddWorker(id, bed, true);
		}
}

void ChapterBase::CheckIllList()
{
	// An id without a person counts as well, so it is dropped too. The others keep their order and
	// the newly found ill go to the end.
	const auto isWell = [this](int id) { return !peopleDic.Has(id) || !peopleDic.Find(id)->isSick; };
	std::erase_if(illList, isWell);
	for(const auto& [id, worker] : peopleDic)
		if(worker.isSick && !Contains(illList, id)) illList.push_back(id);
}

// What costs nothing stands from the start, with people in the beds.
void ChapterBase::FoundCamp()
{
	// The list is used in a circle: with 3 newcomers and 5 beds the models are 0, 1, 2, 0, 1. It
	// must not be empty when a home has beds, because its size is the divisor.
	const vector<int> people = Looks::Newcomers();
	size_t next = 0;
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		if(!row.Unlock.empty()) continue;
		// The beds are counted after the record is initialised, and AddNewPeople then finds each
		// free bed itself.
		const size_t beds = AddNewBuildSave(row.ID, true).workPeopleList.size();
		if(row.BuildType == B_Live)
			for(size_t i = 0; i < beds; ++i) AddNewPeople(people[next++ % people.size()]);
	}
}

void ChapterBase::SkipGuides()
{
	constexpr int staffCanteen = 8, canteen = 6;
	const auto& guides = JsonManager::Get().chapterGuideDic;
	// Looked up again at each call, because curNewbieID moves between calls; null means that no
	// guide has this id.
	const auto guide = [&] {
		const auto found = guides.find(curNewbieID);
		return found == guides.end() ? nullptr : found->second.front();
	};
	const BuildSaveBase* const build = buildDic.Find(canteen);
	// A finished canteen with somebody at work means that step 8 is already achieved. IsHaveBuild
	// comes first, so build is not null when it is followed.
	const bool staffed = curNewbieID == staffCanteen && IsHaveBuild(canteen) && build->GetWorkPeopleNum() > 0;
	if(const auto* const first = guide(); first && staffed) curNewbieID = first->NextGuideID;
	size_t steps = guides.size(); // a chain that leads back to itself ends here
	// Steps of type 0 are passed over, and with guides switched off all of them are, until an id
	// has no guide. Two guides that point at each other stop after as many skips as there are
	// guides.
	for(const auto* first = guide(); first && (first->GuideType == 0 || !HasGuides()) && steps > 0; first = guide())
	{
		curNewbieID = first->NextGuideID;
		--steps;
	}
}

void ChapterBase::GiveStartItems()
{
	const Chapter_Data* const row = Chapter_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	// Without a row the flag stays set, so the items are still due at a later load.
	if(!isFrist || !row) return;
	isFrist = false;
	for(size_t i = 0; i < std::min(row->InitialResources.size(), row->InitialNum.size()); ++i)
		PlayerDataManager::AddItemNum(row->InitialResources[i], row->InitialNum[i]);
}

// --- Buildings and people -----------------------------------------------------------

bool ChapterBase::IsHaveBuild(int buildID) const
{
	const BuildSaveBase* const build = buildDic.Find(buildID);
	return build && build->isBuildOk;
}

// An existing record would be initialised again, so callers check first, as Construction::Begin
// does.
BuildSaveBase& ChapterBase::AddNewBuildSave(int buildID, bool isBuildOK)
{
	BuildSaveBase& build = buildDic[buildID];
	build.Init(buildID, isBuildOK);
	return build;
}

WorkerSaveBase* ChapterBase::AddNewPeople(int modelId, int look)
{
	// The bed is looked for before anything changes, so a refusal uses up no id and no count.
	const PlayerDataManager::Bed bed = PlayerDataManager::GetEmptyBedroom(false);
	if(bed.bedroom == 0) return nullptr;
	if(!Looks::Exists(modelId, look)) look = Looks::Rarest(*this, modelId);
	// Ids only count upwards and are not given again after DeletePeople, so an old id cannot point
	// at a new person.
	const int id = curPeopleID++;
	WorkerSaveBase& worker = peopleDic[id];
	worker.Init(id, bed.bedroom, bed.index, modelId);
	worker.look = look;
	buildDic[bed.bedroom].AddWorker(id, bed.index, true);
	++toolPeople;
	++addAllPeople;
	return &worker;
}

void ChapterBase::AddAllPeople()
{
	// Idle people are taken in map order and fill the free places building by building: 3 of them
	// with 2 places in the first building and 4 in the second go 2 and 1. Whoever is left stays
	// idle.
	vector<int> idle;
	for(const auto& [id, worker] : peopleDic)
		if(worker.buildID <= 0) idle.push_back(id);
	auto next = idle.begin();
	for(auto& [id, build] : buildDic)
	{
		const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(id);
		if(!row || row->IsWork != 1) continue;
		for(int i = 0; i < int(build.workPeopleList.size()) && next != idle.end(); ++i)
			if(build.IsFree(i)) build.AddWorker(*next++, i, false);
	}
}

// Takes the person out of work, bed and clinic while the record still tells where they are, and
// drops the record last. deathNum is not changed here. An unknown id does nothing.
void ChapterBase::DeletePeople(int peopleID)
{
	const WorkerSaveBase* const worker = peopleDic.Find(peopleID);
	if(!worker) return;
	const string who = "数据出错，人员" + std::to_string(peopleID) + "在没建造的";
	if(BuildSaveBase* const build = buildDic.Find(worker->buildID))
		build->SubWorker(peopleID, false);
	else if(worker->buildID > 0)
		Log(Level::Error, who + "建筑" + std::to_string(worker->buildID) + "中工作");
	if(BuildSaveBase* const bedroom = buildDic.Find(worker->bedRoomId))
		bedroom->SubWorker(peopleID, true);
	else
		Log(Level::Error, who + "寝室" + std::to_string(worker->bedRoomId) + "中");
	// The record holds only an index and not which clinic, so all medical buildings are asked to
	// let the person go.
	if(worker->clinicIndex >= 0)
		for(auto& [id, build] : buildDic)
			if(PlayerDataManager::GetBuildType(id) == B_medical) build.SubWorker(peopleID, true);
	peopleDic.Remove(peopleID);
	std::erase(illList, peopleID);
	--toolPeople;
}

vector<int> ChapterBase::GetNoIllWorkIDList(bool haveWork) const
{
	vector<int> well;
	for(const auto& [id, worker] : peopleDic)
		if(worker.IsWell() && (!haveWork || worker.buildID >= 1)) well.push_back(id);
	return well;
}

// --- Items --------------------------------------------------------------------------

double ChapterBase::AddItemNum(int itemID, double itemNum)
{
	// Indexing creates a missing item at 0, which SetItemNum needs, as it ignores items without an
	// entry. Taking 5 from a count of 3 applies and returns -3.
	double& count = ItemDic[itemID];
	const double applied = std::max(Round(itemNum, 4), -count);
	SetItemNum(itemID, count + applied);
	return applied;
}

void ChapterBase::SetItemNum(int itemID, double itemNum)
{
	double* const count = ItemDic.Find(itemID);
	if(!count) return;
	*count = std::max(itemNum, 0.);
	if(itemID == Item::Meals) *count = std::min(*count, double(toolPeople)); // nobody cooks for those who are not there
}

double ChapterBase::GetItemNum(int itemID) const
{
	const double* const count = ItemDic.Find(itemID);
	return count ? *count : 0;
}

// --- Strike -------------------------------------------------------------------------

namespace {

// The upper bound is exclusive, so it is a valid index; an empty group gives 0.
int DrawTalk(const vector<int>& talks) { return talks.empty() ? 0 : talks[Random::Int(0, int(talks.size()))]; }

}

bool ChapterBase::OpenStrike()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(chapter < 3 || PlayerDataManager::IsActivity(chapter) || isStrike) return false;
	// LayDownTools sets isStrike itself. If everybody is ill it changes nothing, and no strike is
	// counted or timed.
	if(!LayDownTools()) return false;
	++strikeNum;
	strikeTime = In(AppConst::StrikeTime * 60);
	strikeTalkNum = AppConst::NegotiationsTimes;
	strikeTalkList.clear();
	TalkIDList.clear();
	const auto& groups = JsonManager::Get().strikeDic;
	// Groups are read from 0 up to the first gap, so a position in TalkIDList is the group's
	// number, which StrikeAdvise relies on.
	for(int group = 0; groups.contains(group); ++group) TalkIDList.push_back(DrawTalk(groups.at(group)));
	return true;
}

bool ChapterBase::LayDownTools()
{
	// Called again during a strike, it also stops those who have recovered since.
	for(auto& [id, worker] : peopleDic)
		if(!worker.isSick) isStrike = worker.isStrike = true;
	return isStrike;
}

// Spends one chance and draws a new talk for that group. The count is not checked here, so the
// caller must see that one is left.
void ChapterBase::StrikeAdvise(int index)
{
	--strikeTalkNum;
	// A timer that still runs is kept, or each further talk would delay the chance that is already
	// on its way.
	if(strikeTalkTime < TimeHelp::GetNowTime()) strikeTalkTime = In(AppConst::NegotiationsRestore);
	const auto& groups = JsonManager::Get().strikeDic;
	const auto group = groups.find(index);
	if(group != groups.end() && index < int(TalkIDList.size())) TalkIDList[index] = DrawTalk(group->second);
}

void ChapterBase::CheckAdviseRes()
{
	if(!isStrike || strikeTalkNum >= AppConst::NegotiationsTimes) return;
	if(strikeTalkTime > TimeHelp::GetNowTime()) return;
	// One chance returns per call. At the maximum the timer is left in the past, so the next
	// StrikeAdvise starts it anew.
	++strikeTalkNum;
	if(strikeTalkNum < AppConst::NegotiationsTimes) strikeTalkTime = In(AppConst::NegotiationsRestore);
}

bool ChapterBase::CheckStrike()
{
	if(!isStrike || TimeHelp::GetNowTime() < strikeTime) return false;
	CloseStrike();
	return true;
}

void ChapterBase::CloseStrike()
{
	isStrike = false;
	// CheckStrike comes here after the end time, talks perhaps before it; the minimum leaves no
	// end time in the future.
	strikeTime = std::min(strikeTime, TimeHelp::GetNowTime()); // talks may end it sooner
	for(auto& [id, worker] : peopleDic) worker.isStrike = false;
	satisfaction = AppConst::Satisfaction;
	strikeTalkList.clear();
	TalkIDList.clear();
}

// Chances to negotiate also came back while the game was closed.
void ChapterBase::CatchUpStrike()
{
	strikeTime = std::min(strikeTime, In(AppConst::StrikeTime * 60));
	strikeTalkTime = std::min(strikeTalkTime, In(AppConst::NegotiationsRestore));
	// An overdue strike closes first, and then no chances are counted for it.
	CheckStrike();
	const DateTime now = TimeHelp::GetNowTime();
	if(!isStrike || now < strikeTalkTime) return;
	const int away = TimeHelp::SecondsSince(strikeTalkTime);
	// With a restore time of 600 and 1500 seconds past the due time, more is 2: the due chance and
	// 2 others make 3, and the next comes in 600 * 3 - 1500 = 300 seconds.
	const int more = away / AppConst::NegotiationsRestore;
	strikeTalkNum = std::min(strikeTalkNum + 1 + more, AppConst::NegotiationsTimes);
	if(strikeTalkNum < AppConst::NegotiationsTimes)
		strikeTalkTime = In(AppConst::NegotiationsRestore * (more + 1) - away);
}

// --- Farm, wasteland, tutorial ------------------------------------------------------

void ChapterBase::ResetFarmland(bool isResetCd)
{
	farmalandWorkerd.Clear();
	if(!isResetCd) return;
	for(auto& [id, build] : buildDic)
		if(PlayerDataManager::GetBuildType(id) == B_Farmland) build.ResetAllWorkTime();
}

void ChapterBase::WasteClear(int wasteID)
{
	// Cleared once only, so a second call neither counts nor logs again.
	if(WasteIsCleared(wasteID)) return;
	const WasteChapter_Data* const row = WasteChapter_Manage::GetDataByID(wasteID);
	if(row && row->Type >= 3) ++wasteSaveNum;
	wasteDic.Set(wasteID, 1);
	// Logged after the entry is set, so this piece is included: 10 cleared with 3 rescues report 3
	// and 7.
	NoskLogManager::Instance().LogWaste(wasteID, wasteSaveNum, int(wasteDic.Size()) - wasteSaveNum);
}

void ChapterBase::WasteRepair(int repairID, int index)
{
	vector<int>& parts = repairDic[repairID];
	if(!Contains(parts, index)) parts.push_back(index);
}

bool ChapterBase::WasteIsCanRepair(int repairID) const
{
	const vector<int>* const parts = repairDic.Find(repairID);
	const Repair_Data* const row = Repair_Manage::GetDataByID(repairID);
	// Each index is stored once, so the size counts different parts. With 3 items, {0, 2, 1} is
	// ready, while a -1 says that the repair is done already.
	return parts && row && !Contains(*parts, -1) && parts->size() >= row->ItemId.size();
}

bool ChapterBase::WasteIsRepaired(int repairID, int index) const
{
	const vector<int>* const parts = repairDic.Find(repairID);
	return parts && Contains(*parts, index);
}

void ChapterBase::CompleteNewbie(int newbieID)
{
	if(newbieDic.Has(newbieID)) return;
	newbieDic.Set(newbieID, 1);
	NoskLogManager::Instance().LogGuide(newbieID);
}

void ChapterBase::BeginLesson(int guide)
{
	CompleteNewbie(guide);
	// For guide 5 the field becomes 5. If the game ends there, RepeatLesson makes it -5 and
	// forgets the step; the second begin then sets 0, so another break brings no third time.
	begunLesson = begunLesson == -guide ? 0 : guide;
}

void ChapterBase::EndLesson(int guide)
{
	// Another lesson may have begun meanwhile; its mark must stay.
	if(begunLesson == guide) begunLesson = 0;
}

// A fight that was won is not fought again.
void ChapterBase::RepeatLesson()
{
	// Either nothing was broken off, or the lesson already waits for its second time.
	if(begunLesson <= 0) return;
	const bool isWon =
	    begunLesson == int(GuideID_Enum::GE_Fight) && PlayerDataManager::checkPointSaveData().maxCheckPoint > 0;
	if(!isWon) newbieDic.Remove(begunLesson);
	begunLesson = isWon ? 0 : -begunLesson;
}

// --- Poison cloud -------------------------------------------------------------------

int ChapterBase::GetNextOpenTime(int chapterID) const
{
	// The chapter where clouds start has a fixed wait once its guide is done; otherwise the wait
	// is drawn from the range.
	if(chapterID == AppConst::RampantHaze && newbieDic.Has(int(GuideID_Enum::GE_PoisonCloud)))
		return AppConst::RampantTimeStart;
	return Random::IntTo(AppConst::RampantTimeCD[0], AppConst::RampantTimeCD[1]);
}

// Expects poisonCloud to hold the new state already: it then sets how long the cloud stays, or
// else how long it is away. In early chapters and activities the clock is left alone.
void ChapterBase::ChangePoisonTime(int chapterID)
{
	if(chapterID == 0) chapterID = PlayerDataManager::GetCurChapterID();
	if(chapterID < AppConst::RampantHaze || PlayerDataManager::IsActivity(chapterID)) return;
	if(poisonCloud) poisonIndex = Random::Int(0, 2);
	poisonOpenTime = (poisonCloud ? AppConst::RampantTime[poisonIndex] : GetNextOpenTime(chapterID)) * 60;
}

}
