/*
 * Runs the side modes one after the other along a chain of table rows. Each Update either begins a
 * link, notes that the current one is over, or waits. Once a run is over, isGetEndReward holds the
 * chain still until EndActivity marks the run as ended; the next Update then begins the following
 * link. The questions at the end look only at activeGameData1.
 */
#include "rules/events/activity_rotation.h"
#include "config/activity_tables.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/godguns/save_data.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(MinGameInfo, endTime, activtityID, isEnd)
HOST_FIELDS(ActiveGameData, minGameChainUD, activtityLinkOpenID, minGameInfo)
HOST_FIELDS(ActiveGameManageData, activeGameData1, activeGameData2, activeGameData3, isGetEndReward)

// --- One chain ------------------------------------------------------------------------

namespace {

const ActiveGameOpen1_Data* Link(int chain, int id)
{
	// Any chain other than 1 and 2 reads the third table. The cast gives all branches one common
	// row type.
	return chain == 1 ? ActiveGameOpen1_Manage::GetDataByID(id)
	    : chain == 2  ? ActiveGameOpen2_Manage::GetDataByID(id)
	                  : static_cast<const ActiveGameOpen1_Data*>(ActiveGameOpen3_Manage::GetDataByID(id));
}

}

void ActiveGameData::Update()
{
	constexpr int firstLink = 10001;
	if(activtityLinkOpenID == 0) return Begin(firstLink);
	if(minGameInfo && !minGameInfo->isEnd)
	{
		// A reference to the flag shared by the whole rotation. Raising it makes later calls
		// return here, so the ranking is finished once for a run and not at every Update.
		bool& isOver = PlayerDataManager::activeGameManageData().isGetEndReward;
		if(isOver || GetActivitiesType(minGameInfo->activtityID) != ActiveGameType::end) return;
		isOver = true;
		PlayerDataManager::logisticsBaseData().activeRankData.Finish(minGameInfo->endTime);
		return;
	}
	const ActiveGameOpen1_Data* const link = Link(minGameChainUD, activtityLinkOpenID);
	// A row that is gone from the table sends the chain back to its start.
	Begin(link ? link->NextActiveOpen : firstLink);
}

void ActiveGameData::Begin(int activtityLinkOpenid)
{
	const ActiveGameOpen1_Data* const link = Link(minGameChainUD, activtityLinkOpenid);
	// Leaves everything as it was, so the next Update tries again.
	if(!link) return Log(Level::Error, "no activity " + std::to_string(activtityLinkOpenid));
	PlayerDataManager::activeGameManageData().isGetEndReward = false;
	activtityLinkOpenID = activtityLinkOpenid;
	// Counted from the start of today, whatever the hour. With an interval of 2, a run begun on
	// Monday at 15:00 ends when Wednesday begins.
	minGameInfo = {TimeHelp::GetNowTime().Date().AddDays(link->NextIntervalTime), link->OpenActiveId};
	if(link->OpenActiveId == GodGunsEm)
		PlayerDataManager::godGunsSaveData().Begin(GodGunsEm);
	else
		PlayerDataManager::logisticsBaseData().Begin(link->OpenActiveId);
}

ActiveGameType ActiveGameData::GetActivitiesType(int activitiesID) const
{
	const bool plays = activtityLinkOpenID != 0 && minGameInfo && minGameInfo->activtityID == activitiesID &&
	    TimeHelp::GetNowTime() <= minGameInfo->endTime;
	return plays ? ActiveGameType::play : ActiveGameType::end;
}

int ActiveGameData::GetNextActivitiesID() const
{
	// For an end at the start of Wednesday, Monday still gives 0, since the limit is the start of
	// Tuesday; from Tuesday on the next mode is told.
	if(!minGameInfo || minGameInfo->endTime > TimeHelp::GetNowTime().Date().AddDays(1)) return 0;
	const ActiveGameOpen1_Data* const link = Link(minGameChainUD, activtityLinkOpenID);
	const ActiveGameOpen1_Data* const next = link ? Link(minGameChainUD, link->NextActiveOpen) : nullptr;
	return next ? next->OpenActiveId : 0;
}

// --- What the game asks -----------------------------------------------------------------

void ActiveGameManageData::Update()
{
	constexpr int firstChapter = 3;
	if(PlayerDataManager::GetMaxChapterID() < firstChapter) return;
	if(!activeGameData1) activeGameData1.emplace();
	activeGameData1->Update();
}

const ActiveGameData* ActiveGameManageData::GetActivitieGameData(int activitiesID) const
{
	const bool isCurrent =
	    activeGameData1 && activeGameData1->minGameInfo && activeGameData1->minGameInfo->activtityID == activitiesID;
	return isCurrent ? &*activeGameData1 : nullptr;
}

void ActiveGameManageData::Follow(int chain)
{
	constexpr int chains = 3;
	// Replaces the old chain with a fresh one, whose row is 0, so the Update below begins its
	// first link at once.
	activeGameData1.emplace().minGameChainUD = std::clamp(chain, 1, chains);
	activeGameData1->Update();
}

ActiveGameType ActiveGameManageData::GetActivitiesType(int activitiesID) const
{
	const ActiveGameData* const game = GetActivitieGameData(activitiesID);
	return game ? game->GetActivitiesType(activitiesID) : ActiveGameType::end;
}

DateTime ActiveGameManageData::EndOf(int activitiesID) const
{
	const ActiveGameData* const game = GetActivitieGameData(activitiesID);
	// The lookup has already made sure that minGameInfo is there.
	return game ? game->minGameInfo->endTime : DateTime();
}

int ActiveGameManageData::GetAnyActivitiesID() const
{
	if(!activeGameData1 || !activeGameData1->minGameInfo) return 0;
	const int id = activeGameData1->minGameInfo->activtityID;
	return activeGameData1->GetActivitiesType(id) == ActiveGameType::play ? id : 0;
}

int ActiveGameManageData::GetNextActivitiesID() const
{
	return activeGameData1 ? activeGameData1->GetNextActivitiesID() : 0;
}

void ActiveGameManageData::EndActivity()
{
	// Both are needed: with the flag lowered but the run not marked as ended, the next Update
	// would finish it a second time.
	isGetEndReward = false;
	if(activeGameData1 && activeGameData1->minGameInfo) activeGameData1->minGameInfo->isEnd = true;
}

}
