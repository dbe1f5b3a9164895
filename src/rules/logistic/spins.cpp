/*
 * Plays the two spinning games from payment to prize. Pay takes the coins and counts the bet, a
 * draw picks rows of the game's table, Add turns them into items, and Give adds the bonus and
 * credits the player. The returned maps are therefore already paid out, and callers must not add
 * them again.
 */
#include "rules/logistic/spins.h"
#include "config/items.h"
#include "config/logistic_shop_tables.h"
#include "host/basics/random.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/services/event_logger.h"
#include "rules/slots.h"
#include <cmath>

namespace TessaryGame {

namespace {

// Every coin that is bet counts for the contest and for the bonus of every fifth one.
bool Pay(int bet)
{
	const int coin = CurrentProfile().coin, price = LogisticBaseManager::SpinPrice(bet);
	// An activity without a coin has 0 here. Nothing has changed yet, so a refused bet counts
	// nowhere.
	if(coin == 0 || PlayerDataManager::GetItemNum(coin) < price) return false;
	LogisticsBaseData& mode = PlayerDataManager::logisticsBaseData();
	PlayerDataManager::AddItemNum(coin, -price);
	++mode.playSlotCount;
	mode.gameBuff.AddSlotCount(bet);
	mode.activePackContestData.AddPlayerScore(bet);
	return true;
}

// Some prizes stand for a draw, and each of them is drawn by itself.
void Add(OrderedMap<int, double>& won, int item, double amount)
{
	const bool isDraw = item >= Item::FirstDraw && item <= Item::LastDraw;
	// Three draws run this loop three times and may give three different items; other prizes pass
	// once with their whole amount.
	for(int i = 0; i < (isDraw ? int(amount) : 1); ++i)
	{
		const RewardInfo given = GlobeFunction::GetItemNum(item, isDraw ? 1 : amount);
		// Rounds up before summing: 2.1 of an item won twice gives 6.
		won[given.rewardId] += std::ceil(given.rewardNum);
	}
}

void Give(OrderedMap<int, double>& won)
{
	// Pay has counted the bet by now, so a spin can bring its own bonus. It goes into the map to
	// be shown as well as paid.
	if(const int bonus = PlayerDataManager::logisticsBaseData().gameBuff.GetBuffSlotCount())
		Add(won, CurrentProfile().spinBonus, bonus);
	for(const auto& [item, amount] : won) PlayerDataManager::AddItemNum(item, amount);
}

WheelRound Turn(int lights)
{
	const auto& table = GameConsole_Manage::DataArray();
	vector<SlotRow> chances;
	for(const GameConsole_Data& row : table) chances.push_back({.Probability = row.Probability});
	WheelRound round;
	for(int light = 0; light < lights; ++light)
	{
		// Lights are drawn independently, so a cell can come up more than once in a round.
		const GameConsole_Data& row = table[DrawSlot(chances).row];
		round.cells.push_back(row.ID);
		Add(round.won, row.ItemGameConsole, row.RewardNum);
	}
	Give(round.won);
	return round;
}

}

optional<DrumSpin> SpinLuckyDrum(int bet)
{
	const auto& table = Slots_Manage::DataArray();
	// The table is checked first, so that an empty one costs no coins.
	if(table.empty() || !Pay(bet)) return {};
	const Spin drawn = DrawSlot(SlotRows(table));
	const Slots_Data& row = table[drawn.row];
	DrumSpin spin{drawn.symbols};
	Add(spin.won, row.SlotReward, double(row.SlotRewardNum) * bet);
	// The prize and the log entry are taken before Give, so neither contains the bonus.
	if(!spin.won.Empty()) spin.prize = {spin.won.At(0).first, spin.won.At(0).second};
	NoskLogManager::Instance().LogGemsIn(spin.won, GlintsFrom::Drum);
	Give(spin.won);
	return spin;
}

vector<WheelRound> SpinWishingWheel(int bet)
{
	if(GameConsole_Manage::DataArray().empty() || !Pay(bet)) return {};
	vector<WheelRound> rounds{Turn(bet)};
	const float chance = LogisticBaseManager::GetSkillRatio(E_ActiveSkillType::RewardALot);
	int extra = 0;
	// Each light of the first round has its own chance: a bet of 10 at 20 per cent gives 2 extra
	// lights on average. The second round earns no further ones.
	for(int light = 0; light < bet; ++light) extra += Random::Float(0, 100) <= chance;
	if(extra > 0) rounds.push_back(Turn(extra));
	return rounds;
}

}
