#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct BuildSaveBase;

// One of the goods that a truck could take, and what that load would bring.
struct StoreGetScore
{
	int index = 0;
	double getScore = 0;
};

// The storehouse of the Parcel Yard. Each of its goods has a door with a level, which decides how much a truck loads
// there; 0 is locked. Levels, sales and trucks are saved with the building. Goods are counted from 0.
namespace Storehouse {

extern const double carGoTime; // seconds of a trip

BuildSaveBase* GetStoreBuildData(); // none: this place has no storehouse
int GetGoods(); // how many there are
int GetItem(int index);
double GetStoreHaveNum(int index);
int GetLevel(int index);
int GetStoreMaxLv(int index);
bool StoreIsLock(int id); // counted from 1: whether its door is open for trade, whatever the name says
vector<int> GetOpenWorkShopList();

double GetCapacity(int index, bool isShow, bool nextLv = false); // of a truck; isShow: also what isn't in stock
double GetStoreUnitPrice(int index);
double StoreScoreMinPro(
    bool isMax = false); // what all trucks earn in a minute; isMax: with all hands, and one truck at least
int GetBoxes(int index); // that show the stock: one for each tenth of a load

// Goods for a truck, the best first. haveCar: it drives now, so they must be there, and not be `taken` by another one.
vector<StoreGetScore> IsCanShop(bool haveCar, const vector<bool>& taken = {});
struct Sale
{
	int item = 0; // what was earned
	double amount = 0;
};
Sale Sell(int index); // a truck's load, as much as is there

// Prices in the activity's score item.
double GetUpgradeCost(int index); // of the next level, or of opening the door
double GetCarPrice(); // below 0: all trucks were bought
bool UpGradeStoreLv(int index); // these pay, or answer false
bool AddNewCar();

}

}
