/*
 * Passes questions about bonuses and spins on to the delivery mode's saved record, with 1 as the
 * neutral bonus outside activities. It also reports changes of the ranking and runs the queue of
 * popups.
 */
#include "rules/logistic/manager.h"
#include "config/app_const.h"
#include "host/basics/numbers.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

float LogisticBaseManager::GetSkillRatio(E_ActiveSkillType type)
{
	return PlayerDataManager::IsActivity() ? PlayerDataManager::logisticsBaseData().activeSkillData.GetSkillRatio(type)
	                                       : 1;
}

float LogisticBaseManager::GetBuffBoost(GameBuffType type)
{
	return PlayerDataManager::IsActivity() ? PlayerDataManager::logisticsBaseData().gameBuff.GetBuffBoost(type) : 1;
}

void LogisticBaseManager::AddBuff(int id) { PlayerDataManager::logisticsBaseData().gameBuff.AddBuff(id); }

int LogisticBaseManager::SpinPrice(int bet)
{
	// Rounded up, so a reduced price never loses part of a coin: 10 coins at 0.85 are 8.5 and cost
	// 9.
	return ToInt(std::ceil(GetBuffBoost(GameBuffType::CoinConsumeReduced) * float(AppConst::SlotConsumption * bet)));
}

bool LogisticBaseManager::IsEnoughGameCoin()
{
	const int coin = CurrentProfile().coin;
	// Outside the activities the profile has coin 0, and no spin is possible.
	return coin != 0 && PlayerDataManager::GetItemNum(coin) >= SpinPrice();
}

void LogisticBaseManager::UpdateRank()
{
	if(PlayerDataManager::logisticsBaseData().activeRankData.UpdateRank()) RefreshRankViewEvent.Raise();
}

void LogisticBaseManager::ToBeOpenedNextUI()
{
	if(ToBeOpenedUI.empty()) return;
	// Taken out before it runs, because the popup may change the queue itself.
	const Action next = std::move(ToBeOpenedUI.front());
	ToBeOpenedUI.pop_front();
	next();
}

}
