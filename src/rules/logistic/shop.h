#pragma once
#include "host/basics/ordered_map.h"
#include "rules/free_goods.h"

namespace TessaryGame {

struct ActivityShop_Data;

// The shop of the activities. What is bought comes with the balloon gas that its price brings; nothing comes when there
// are too few glints.
FreeGoods FreeGoodsOf(const ActivityShop_Data& row);
OrderedMap<int, double> BuyGoods(const ActivityShop_Data& row);

}
