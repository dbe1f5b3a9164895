/*
 * Applies the album's rules to the saved records, with the config tables giving targets, prices
 * and rewards. Fragments enter unlit through items or lit through wild cards; counts of owned and
 * lit ones then decide what is due. Methods that pay check first, mark the record, and return the
 * reward for the caller to hand out. Questions go through lookups that create nothing, and only
 * changes go through Put, Page or Diary, which do.
 */
#include "rules/heroes/diary_manage.h"
#include "config/diary_tables.h"
#include "config/item_tables.h"
#include "rules/heroes/diary_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"

namespace TessaryGame {

namespace {

DiaryManageData& Album() { return PlayerDataManager::diaryManageData(); }

// An unknown page needs 0 fragments, which any count satisfies; whoever pays must therefore check
// the row itself.
int FragmentsOn(int diaryPageID)
{
	const DiaryPageData_Data* const row = DiaryPageData_Manage::GetDataByID(diaryPageID);
	return row ? row->FragmentCount : 0;
}

// Leaves the album as it is. The methods below ask here before they call Put, which would create
// the fragment and its page.
const FragmentData* Find(int fragmentID)
{
	const DiaryPageData* const page = Album().FindPage(PageOfFragment(fragmentID));
	return page ? page->fragmentDatas.Find(fragmentID) : nullptr;
}

// The fragment's place in the album, unlit when it is new there.
FragmentData& Put(int fragmentID)
{
	FragmentData& fragment = Album().Page(PageOfFragment(fragmentID)).fragmentDatas[fragmentID];
	fragment.Init(fragmentID);
	return fragment;
}

}

DiaryData* DiaryManage::GetNowDiaryData() { return GetDiaryData(Album().nowDiaryID); }
DiaryData* DiaryManage::GetDiaryData(int diaryID) { return Album().diaryDatas.Find(diaryID); }

// --- Counts -----------------------------------------------------------------------

int DiaryManage::GetTotalFragmentCountByDiaryID(int diaryID)
{
	const DiaryData_Data* const row = DiaryData_Manage::GetDataByID(diaryID);
	int sum = 0;
	// Pages are numbered from 1 and their ids are composed: page 2 of diary 1001 is 100102.
	// Without a row the loop does not run and the total is 0.
	for(int page = 1; row && page <= row->PageCount; ++page) sum += FragmentsOn(diaryID * 100 + page);
	return sum;
}

int DiaryManage::GetOwnTotalFragmentCountByDiaryID(int diaryID)
{
	const DiaryData* const diary = GetDiaryData(diaryID);
	return diary ? diary->OwnTotalFragmentCount() : 0;
}

int DiaryManage::GetOwnTotalFragmentCountByDiaryPageID(int diaryPageID)
{
	const DiaryPageData* const page = Album().FindPage(diaryPageID);
	return page ? page->OwnTotalFragmentCount() : 0;
}

int DiaryManage::GetOwnTotalLightFragmentCountByDiaryPageID(int diaryPageID)
{
	const DiaryPageData* const page = Album().FindPage(diaryPageID);
	return page ? page->OwnTotalLightFragmentCount() : 0;
}

int DiaryManage::GetOwnTotalNoLightFragmentCountByDiaryPageID(int diaryPageID)
{
	const DiaryPageData* const page = Album().FindPage(diaryPageID);
	return page ? page->OwnTotalNoLightFragmentCountByDiaryPageID() : 0;
}

bool DiaryManage::IsExistNoLightFragment()
{
	for(const auto& [id, diary] : Album().diaryDatas)
		for(const auto& [pageID, page] : diary.diaryPageDatas)
			if(page.OwnTotalNoLightFragmentCountByDiaryPageID() > 0) return true;
	return false;
}

// --- Fragments --------------------------------------------------------------------

void DiaryManage::AddFragmentNoLight(int itemID)
{
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	// DiaryFragment 0 marks an item that stands for no fragment. Put leaves the state alone, so a
	// double does not put out a fragment that is already lit.
	if(item && item->DiaryFragment != 0) Put(item->DiaryFragment);
}

DiaryManage::FragmentState DiaryManage::GetDiaryFragmentState(int fragmentID)
{
	const FragmentData* const fragment = Find(fragmentID);
	if(!fragment) return FragmentState::Missing;
	// Any state other than 1 counts as owned but unlit, as in the counts of the page.
	return fragment->state == 1 ? FragmentState::Lit : FragmentState::Owned;
}

void DiaryManage::LightIngFragment(int fragmentID)
{
	// Without the test, Put would give the player a fragment that he does not own.
	if(Find(fragmentID)) Put(fragmentID).state = 1;
}

void DiaryManage::ExchangeIngFragment(int fragmentID)
{
	// The reverse of LightIngFragment: a fragment that is owned, even unlit, stays as it was.
	if(!Find(fragmentID)) Put(fragmentID).state = 1;
}

bool DiaryManage::UseWildCard(int fragmentID)
{
	const DiaryData_Data* const row = DiaryData_Manage::GetDataByID(DiaryOfFragment(fragmentID));
	// An owned fragment is refused before the card is taken, because ExchangeIngFragment would do
	// nothing with it and the card would be spent for no gain.
	if(!row || Find(fragmentID) || PlayerDataManager::GetItemNum(row->WildCard) < 1) return false;
	PlayerDataManager::AddItemNum(row->WildCard, -1);
	ExchangeIngFragment(fragmentID);
	return true;
}

// --- Rewards ----------------------------------------------------------------------

bool DiaryManage::IsCompleteByDiaryPageID(int diaryPageID)
{
	// Unlit fragments count here; the page's reward asks for lit ones instead.
	return GetOwnTotalFragmentCountByDiaryPageID(diaryPageID) >= FragmentsOn(diaryPageID);
}

bool DiaryManage::IsCompleteLightByDiaryPageID(int diaryPageID)
{
	return GetOwnTotalLightFragmentCountByDiaryPageID(diaryPageID) >= FragmentsOn(diaryPageID);
}

bool DiaryManage::IsReceiveRewardByDiaryPageID(int diaryPageID)
{
	const DiaryPageData* const page = Album().FindPage(diaryPageID);
	return page && page->isReceiveReward == 1;
}

bool DiaryManage::IsCanReceiveRewardByDiaryPageID(int diaryPageID)
{
	return IsCompleteLightByDiaryPageID(diaryPageID) && !IsReceiveRewardByDiaryPageID(diaryPageID);
}

DiaryManage::Rewards DiaryManage::ReceiveRewardByDiaryPageID(int diaryPageID)
{
	const DiaryPageData_Data* const row = DiaryPageData_Manage::GetDataByID(diaryPageID);
	// The row is tested separately because a page without one needs 0 fragments and would pass as
	// complete.
	if(!row || !IsCanReceiveRewardByDiaryPageID(diaryPageID)) return {};
	// Marked before the answer goes out, so a second call finds the page paid and returns nothing.
	Album().Page(diaryPageID).isReceiveReward = 1;
	return {{row->RewardId, double(row->RewardNum)}};
}

bool DiaryManage::IsCanReceiveFragmentBox(int diaryID)
{
	const DiaryData_Data* const row = DiaryData_Manage::GetDataByID(diaryID);
	const DiaryData* const diary = GetDiaryData(diaryID);
	// Paid once in each diary. A diary without a record gets no box, whatever its threshold.
	return row && diary && diary->rewardFragment1 != 1 && diary->OwnTotalFragmentCount() >= row->FragmentCount1;
}

DiaryManage::Rewards DiaryManage::ReceiveFragmentBox(int diaryID)
{
	if(!IsCanReceiveFragmentBox(diaryID)) return {};
	// Neither lookup needs a null check, since IsCanReceiveFragmentBox has just found both the row
	// and the record.
	const DiaryData_Data& row = *DiaryData_Manage::GetDataByID(diaryID);
	GetDiaryData(diaryID)->rewardFragment1 = 1;
	return {{row.FragmentBox1, double(row.RewardNum1)}};
}

// Safe to repeat for the same diary: box and pages carry their own marks, so a later call brings
// only what has become due since.
DiaryManage::Rewards DiaryManage::ClaimAll(int diaryID)
{
	Rewards all = ReceiveFragmentBox(diaryID);
	DiaryData* const diary = GetDiaryData(diaryID);
	if(!diary) return all;
	for(auto& [pageID, page] : diary->diaryPageDatas)
	{
		// Lighting has to precede the claim, as a page pays by its lit count. The box above counts
		// owned fragments and does not depend on this.
		for(auto& [id, fragment] : page.fragmentDatas) fragment.state = 1;
		// Pages that pay the same item are added up: 50 and 30 of one id become a single entry of
		// 80.
		for(const auto& [id, amount] : ReceiveRewardByDiaryPageID(pageID)) all[id] += amount;
	}
	return all;
}

bool DiaryManage::AnythingWaits()
{
	const auto paysPage = [](const auto& page) { return IsCanReceiveRewardByDiaryPageID(page.first); };
	const auto pays = [&](const auto& diary) {
		// Looks at every diary with a record, not just the current one.
		return IsCanReceiveFragmentBox(diary.first) || std::ranges::any_of(diary.second.diaryPageDatas, paysPage);
	};
	return IsExistNoLightFragment() || std::ranges::any_of(Album().diaryDatas, pays);
}

// --- The diary's shop -------------------------------------------------------------

int DiaryManage::DiaryExchangeCount(int diaryID, int diaryExchangeID)
{
	const DiaryData* const diary = GetDiaryData(diaryID);
	const int* const taken = diary ? diary->diaryExchange.Find(diaryExchangeID) : nullptr;
	return taken ? *taken : 0;
}

void DiaryManage::AddDiaryExchangeCount(int diaryID, int diaryExchangeID)
{
	// Creates the diary's record and the offer's counter if either is missing, so the first
	// exchange counts from 0 to 1.
	++Album().Diary(diaryID).diaryExchange[diaryExchangeID];
}

int DiaryManage::RewardOf(const DiaryExchange_Data& offer, int diaryID)
{
	constexpr int WildCard = 3;
	const DiaryData_Data* const diary = DiaryData_Manage::GetDataByID(diaryID);
	// An offer of a wild card gives the card of the diary in question, so one offer can serve
	// several diaries. Other types, or an unknown diary, use the offer's own RewardId.
	return offer.RewardType == WildCard && diary ? diary->WildCard : offer.RewardId;
}

bool DiaryManage::IsCanExchange(int diaryID, int diaryExchangeID)
{
	const DiaryData_Data* const diary = DiaryData_Manage::GetDataByID(diaryID);
	const DiaryExchange_Data* const offer = DiaryExchange_Manage::GetDataByID(diaryExchangeID);
	if(!diary || !offer || PlayerDataManager::GetItemNum(diary->DiaryExchangeItem) < offer->Scoring) return false;
	// ExchangeCount 0 means no limit. With a limit of 3, two earlier exchanges still allow one
	// more and three do not.
	return offer->ExchangeCount == 0 || DiaryExchangeCount(diaryID, diaryExchangeID) < offer->ExchangeCount;
}

DiaryManage::Rewards DiaryManage::Exchange(int diaryID, int diaryExchangeID)
{
	if(!IsCanExchange(diaryID, diaryExchangeID)) return {};
	const DiaryExchange_Data& offer = *DiaryExchange_Manage::GetDataByID(diaryExchangeID);
	// Scoring is the price in the diary's exchange item. IsCanExchange has found both rows and
	// enough of the item, so the lookups are not tested again.
	PlayerDataManager::AddItemNum(DiaryData_Manage::GetDataByID(diaryID)->DiaryExchangeItem, -offer.Scoring);
	AddDiaryExchangeCount(diaryID, diaryExchangeID);
	return {{RewardOf(offer, diaryID), 1.}};
}

// --- Rows for boxes ---------------------------------------------------------------

vector<const DiaryFragmentData_Data*> DiaryManage::GetDiaryFragment(int diaryID)
{
	// The pointers lead into the config table itself; they hold only as long as its rows stay
	// where they are.
	vector<const DiaryFragmentData_Data*> rows;
	for(const DiaryFragmentData_Data& row : DiaryFragmentData_Manage::DataArray())
		if(DiaryOfFragment(row.ID) == diaryID) rows.push_back(&row);
	return rows;
}

vector<const DiaryFragmentData_Data*> DiaryManage::GetDiaryFragmentStar(int diaryID, int star)
{
	vector<const DiaryFragmentData_Data*> rows = GetDiaryFragment(diaryID);
	std::erase_if(rows, [=](const DiaryFragmentData_Data* row) { return row->Star != star; });
	return rows;
}

}
