/*
 * Keeps the chosen bet, 1 or 3, marks its button and shows the player's coins against its price;
 * each new choice goes through Choose.
 */
#include "modes/logistic/spin_bet.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/panels.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(SpinBet, bet1Btn, bet3Btn, bet1BtnSelect, bet3BtnSelect, turnIcon, turnCoinTxt)

constexpr int large = 3;

void SpinBet::Created()
{
	bet1Btn->onPress = [this] { Choose(1); };
	bet3Btn->onPress = [this] { Choose(large); };
}

// A bet that the player can't pay any more does not stay.
void SpinBet::Shown()
{
	const int coin = CurrentProfile().coin;
	turnIcon->picture = BigItemIcon(coin);
	// The bet outlives a closed panel, so it is checked again here. Falling back to 1 doesn't mean
	// that the player can pay that.
	Choose(PlayerDataManager::GetItemNum(coin) < LogisticBaseManager::SpinPrice(curBet) ? 1 : curBet);
}

void SpinBet::Choose(int bet)
{
	curBet = bet;
	bet1BtnSelect->Show(bet == 1);
	bet3BtnSelect->Show(bet == large);
	ShowCoins();
}

void SpinBet::ShowCoins(double hidden)
{
	const double have = PlayerDataManager::GetItemNum(CurrentProfile().coin) - hidden;
	turnCoinTxt->Set(AgainstPrice(have, LogisticBaseManager::SpinPrice(curBet)));
}

}
