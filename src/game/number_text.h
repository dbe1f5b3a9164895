#pragma once
#include "engine/base.h"

namespace TessaryGame::GlobeFunction {

// Every amount that the player reads is made here: 12.5, 1234, 150K, 2.5M. The largest double reads "unlimited".
// `digits` is the most decimals.
string NumberExtension(double tempNum_, int digits);

// What is given or used up at once. Players count whole things; only what is less than one shows its part.
string GoodsNumber(double amount);

// What lies in a stock, and what something costs. Skills leave parts of a log, but players count whole ones: what is
// not quite there does not look as if it were, and of large stocks three figures are enough. Beside what is needed, who
// has enough reads no less than that, who has too little reads less, and what the chapter has without end just
// suffices.
string StockNumber(double have, double need = 0);
string PriceNumber(double need);
string StockOfPrice(double have, double need); // "328/60"

// For what buildings make and use: small amounts are cut to two decimals, so that nothing looks like more than it is.
string ResourcesNumberExtension(double tempNum_, int digits);

}
