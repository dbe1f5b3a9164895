/*
 * Pays out the current piggy bank and moves on to the next, staying at the last one.
 */
#include "rules/piggy_bank.h"
#include "config/gift_tables.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(ActivePiggyBankData, curPiggyBankId, lastPiggyBankSaveCoin, useCoinNum)

double ActivePiggyBankData::BreakPiggyBank(int coin)
{
	constexpr int lastBank = 1003;
	const PiggyBank_Data* const bank = PiggyBank_Manage::GetDataByID(curPiggyBankId);
	if(!bank) return 0;
	// The payout is added to the coins held, so it must not be credited before this call: 500 and
	// 200 give 700.
	lastPiggyBankSaveCoin = ToInt(bank->Restitution + PlayerDataManager::GetItemNum(coin));
	useCoinNum = 0;
	curPiggyBankId = std::min(curPiggyBankId + 1, lastBank);
	return bank->Restitution;
}

}
