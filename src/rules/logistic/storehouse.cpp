/*
 * Works out what the activity's storehouse holds, carries, earns and costs. Goods are known by an
 * index from 0, which selects the entry in the lists of the chapter's row, the level's row and the
 * save. Levels determine capacity, and capacity, stock and unit price together determine a sale.
 * Upgrades and trucks go through Pay before the save changes. Outside an activity there is no
 * store, so levels are 0 and nothing can be sold or bought.
 */
#include "rules/logistic/storehouse.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/json_manager.h"
#include "rules/camp/build_costs.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/player_data_manager.h"

namespace TessaryGame::Storehouse {

using enum E_ActiveSkillType;

namespace {

const storehouse_Data* Row() { return storehouse_Manage::GetDataByID(PlayerDataManager::GetCurChapterID()); }

template<class T>
T At(const vector<T>& list, int index)
{
	return index >= 0 && size_t(index) < list.size() ? list[size_t(index)] : T();
}

bool Pay(double price)
{
	const int score = CurrentProfile().score;
	// Prices below 0 mean that there is nothing to buy, and are refused even though the player
	// could "afford" them.
	if(price < 0 || PlayerDataManager::GetItemNum(score) < price) return false;
	if(price > 0) PlayerDataManager::AddItemNum(score, -price);
	return true;
}

}

// In seconds: StoreScoreMinPro divides a load by this and multiplies by 60 to get the amount per
// minute.
const double carGoTime = 50 + AppConst::Event2TruckTimeInterval + AppConst::TruckLoadingTime;

// --- Stock ----------------------------------------------------------------------------

BuildSaveBase* GetStoreBuildData()
{
	const int store = PlayerDataManager::IsActivity() ? PlayerDataManager::GetBuildIDByType(B_event2_StoreHouse) : 0;
	return store ? PlayerDataManager::GetBuildDataByID(store) : nullptr;
}

int GetGoods() { return GetStoreBuildData() ? int(Row()->TransportLock.size()) : 0; }

int GetItem(int index) { return Row() ? At(Row()->CorresItem, index) : 0; }

double GetStoreHaveNum(int index) { return PlayerDataManager::GetItemNum(GetItem(index)); }

int GetLevel(int index)
{
	const BuildSaveBase* const store = GetStoreBuildData();
	return store ? At(store->storeLvList, index) : 0;
}

int GetStoreMaxLv(int index) { return Row() ? At(Row()->TransportMaxLevel, index) : 0; }

// True when the goods are open, contrary to the name. The id counts from 1, unlike the indexes
// elsewhere here.
bool StoreIsLock(int id) { return GetLevel(id - 1) > 0; }

vector<int> GetOpenWorkShopList()
{
	vector<int> open;
	for(int i = 0; i < GetGoods(); ++i)
		if(GetLevel(i) > 0) open.push_back(i);
	return open;
}

int GetBoxes(int index)
{
	constexpr double most = 60, aLoad = 10;
	const double load = GetCapacity(index, true);
	// A full load makes 10 boxes, and a part of one counts as a whole. With a load of 200 a box
	// holds 20, so a stock of 450 gives 23 boxes.
	return load > 0 ? int(std::min(std::ceil(GetStoreHaveNum(index) / (load / aLoad)), most)) : 0;
}

// --- Trade ----------------------------------------------------------------------------

double GetCapacity(int index, bool isShow, bool nextLv)
{
	// `nextLv` adds 1 when true, which also gives locked goods the capacity of level 1.
	const int level = GetLevel(index) + nextLv;
	const TransportPort_Data* const row = level > 0 ? TransportPort_Manage::GetDataByID(level) : nullptr;
	if(!row) return 0;
	const double load = Widen(At(row->capacity, index), At(row->capacityZero, index)) *
	    LogisticBaseManager::GetSkillRatio(CarryingCapacity);
	// For show it is the full load; a real truck takes no more than the stock.
	return isShow ? load : std::min(load, GetStoreHaveNum(index));
}

double GetStoreUnitPrice(int index)
{
	// The cast makes a negative index huge, so one comparison covers both ends.
	if(!Row() || size_t(index) >= AppConst::TransportUnitPrice.size()) return 0;
	return AppConst::TransportUnitPrice[size_t(index)] *
	    LogisticBaseManager::GetSkillRatio(E_ActiveSkillType(At(Row()->CorrSkillId, index))) *
	    LogisticBaseManager::GetBuffBoost(GameBuffType::MeritPointUp);
}

// Estimates the score per minute. For each of the open goods the smaller of transport and
// production counts: if one truck could carry 120 a minute and 90 are made, 90 are sold. The sum
// is averaged over the open goods, as the trucks share them, and multiplied by the number of
// trucks.
double StoreScoreMinPro(bool isMax)
{
	const vector<int> open = GetOpenWorkShopList();
	double sum = 0;
	for(const int index : open)
		sum += std::min(GetCapacity(index, true) / carGoTime * 60,
		           PlayerDataManager::ItemProduct(GetItem(index), isMax, isMax)) *
		    GetStoreUnitPrice(index);
	// With `isMax` at least one truck is assumed. The store is only read when something is open,
	// which proves that it exists.
	return open.empty() ? 0 : sum * std::max<int>(GetStoreBuildData()->carNum, isMax) / double(open.size());
}

// Lists the goods that are switched on, best sale first. With a truck waiting, goods that are
// taken or out of stock drop out and the real load counts; without one, the full load does.
vector<StoreGetScore> IsCanShop(bool haveCar, const vector<bool>& taken)
{
	const BuildSaveBase* const store = GetStoreBuildData();
	vector<StoreGetScore> goods;
	// Runs backwards, and the stable sort keeps that order, so of equal sales the higher index
	// comes first.
	for(int i = GetGoods() - 1; i >= 0; --i)
	{
		if(GetLevel(i) <= 0 || !At(store->storeOpenList, i)) continue;
		if(haveCar && (At(taken, i) || GetStoreHaveNum(i) <= 0)) continue;
		goods.push_back({i, GetStoreUnitPrice(i) * GetCapacity(i, !haveCar)});
	}
	std::ranges::stable_sort(goods, std::greater(), &StoreGetScore::getScore);
	return goods;
}

Sale Sell(int index)
{
	const BuildSaveBase* const store = GetStoreBuildData();
	const BuildChapter_Data* const row = store ? BuildChapter_Manage::GetDataByID(store->buildID) : nullptr;
	if(!row) return {};
	// The load is fixed before the stock is reduced, because GetCapacity depends on the stock.
	const double load = GetCapacity(index, false);
	const Sale sale{row->OutputResources, load * GetStoreUnitPrice(index)};
	if(load <= 0) return {sale.item, 0};
	PlayerDataManager::AddItemNum(GetItem(index), -load);
	PlayerDataManager::AddItemNum(sale.item, sale.amount);
	return sale;
}

// --- Prices ---------------------------------------------------------------------------

double GetUpgradeCost(int index)
{
	const int level = GetLevel(index);
	// Without a storehouse row the highest level is 0, so this also returns before Row() is used
	// below.
	if(level >= GetStoreMaxLv(index)) return -1;
	// Opening is priced by the chapter's row, later steps by the row of the level that is being
	// left.
	if(level == 0) return Discounted(Widen(At(Row()->TransportLock, index), At(Row()->TransportLockZero, index)));
	const TransportPort_Data* const row = TransportPort_Manage::GetDataByID(level);
	return row ? Discounted(Widen(At(row->UpgradeCost, index), At(row->UpgradeCostZero, index))) : -1;
}

double GetCarPrice()
{
	const BuildSaveBase* const store = GetStoreBuildData();
	// The number of trucks is the index of the next price: with 2 trucks the third entry applies,
	// and after the last there is none to buy.
	if(!store || size_t(store->carNum) >= Row()->TruckPrice.size()) return -1;
	return Discounted(Widen(At(Row()->TruckPrice, store->carNum), At(Row()->TruckPriceZero, store->carNum)));
}

bool UpGradeStoreLv(int index)
{
	if(!GetStoreBuildData() || !Pay(GetUpgradeCost(index))) return false;
	GetStoreBuildData()->UpGradeStore(index);
	return true;
}

bool AddNewCar()
{
	// Without a store the price is -1 and Pay refuses, so the store exists in the next step.
	if(!Pay(GetCarPrice())) return false;
	GetStoreBuildData()->AddCarNum();
	return true;
}

}
