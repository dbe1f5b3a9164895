/*
 * Keeps the album's records and moves it from one diary to the next. Update begins the first diary
 * or checks the current one; an end first settles what the diaries that are over still owe, then
 * begins the successor if the table names one. Diary and Page create records on demand, finding
 * the parent by dividing the id, while FindPage only looks.
 */
#include "rules/heroes/diary_data.h"
#include "config/diary_tables.h"
#include "engine/time_help.h"
#include "host/files/fields.h"
#include "rules/heroes/diary_manage.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(FragmentData, fragmentID, state)
HOST_FIELDS(DiaryPageData, fragmentDatas, isReceiveReward, diaryPageID)
HOST_FIELDS(DiaryData, diaryID, rewardFragment1, rewardFragment2, diaryPageDatas, diaryExchange)
HOST_FIELDS(DiaryManageData, nowDiaryID, playTime, isEnd, diaryDatas)

int DiaryPageData::OwnTotalLightFragmentCount() const
{
	return int(std::ranges::count_if(fragmentDatas, [](const auto& fragment) { return fragment.second.state == 1; }));
}

int DiaryData::OwnTotalFragmentCount() const
{
	int sum = 0;
	for(const auto& [id, page] : diaryPageDatas) sum += page.OwnTotalFragmentCount();
	return sum;
}

// --- Taking turns -----------------------------------------------------------------

void DiaryManageData::Update()
{
	constexpr int First = 1001;
	nowDiaryID == 0 ? Begin(First) : CheckEnd();
}

// Days count from the one on which a diary really begins, also after a long absence.
void DiaryManageData::Begin(int diaryid)
{
	const DiaryOpen_Data* const row = DiaryOpen_Manage::GetDataByID(diaryid);
	// Counting starts at the beginning of the day: seven days begun on the 3rd at any hour end as
	// the 10th begins. Without a row the diary is over at the next check.
	playTime = TimeHelp::GetNowTime().Date().AddDays(row ? row->DiaryContinueTime : 0);
	nowDiaryID = diaryid;
	isEnd = false;
	Diary(diaryid);
}

// isEnd is saved, so an end is settled once, yet the successor is looked up again on every call
// until there is one.
void DiaryManageData::CheckEnd()
{
	if(!isEnd && TimeHelp::GetNowTime() >= playTime)
	{
		// Must come before Settle, since GetDiaryType counts the current diary as over only once
		// this is set.
		isEnd = true;
		Settle();
	}
	if(!isEnd) return;
	const DiaryOpen_Data* const row = DiaryOpen_Manage::GetDataByID(nowDiaryID);
	if(row && row->NextDiaryOpen > 0) Begin(row->NextDiaryOpen);
}

void DiaryManageData::Settle()
{
	// Goes through old diaries again too; what they have paid is marked, so it is not paid twice.
	for(const auto& [id, diary] : diaryDatas)
		if(GetDiaryType(id) == DiaryType::Over) PlayerDataManager::g_playerData().Keep(DiaryManage::ClaimAll(id));
}

// Compares plain numbers, so diaries must take their turns in rising order of id.
DiaryType DiaryManageData::GetDiaryType(int id) const
{
	if(id > nowDiaryID) return DiaryType::ToCome;
	return id == nowDiaryID && !isEnd ? DiaryType::Now : DiaryType::Over;
}

// --- Records ----------------------------------------------------------------------

DiaryData& DiaryManageData::Diary(int diaryID)
{
	DiaryData& diary = diaryDatas[diaryID];
	diary.Init(diaryID);
	return diary;
}

DiaryPageData& DiaryManageData::Page(int diaryPageID)
{
	DiaryPageData& page = Diary(DiaryOfPage(diaryPageID)).diaryPageDatas[diaryPageID];
	page.Init(diaryPageID);
	return page;
}

const DiaryPageData* DiaryManageData::FindPage(int diaryPageID) const
{
	const DiaryData* const diary = diaryDatas.Find(DiaryOfPage(diaryPageID));
	return diary ? diary->diaryPageDatas.Find(diaryPageID) : nullptr;
}

}
