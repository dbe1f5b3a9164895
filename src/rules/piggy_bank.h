#pragma once
#include "engine/base.h"

namespace TessaryGame {

// The piggy bank of a side mode: coins that are spent on spins fill it, and once full it can be bought. Larger ones
// follow.
struct ActivePiggyBankData
{
	int curPiggyBankId = 1001, lastPiggyBankSaveCoin = 0, useCoinNum = 0;

	double BreakPiggyBank(int coin); // how many of these coins it gives back; the next bank begins to fill
	void Fields(FieldList&);
};

}
