/*
 * Supplies the shared piggy bank panel with the bank of the activities, and with the coin and coin
 * name of the current one.
 */
#include "engine/texts/language_manager.h"
#include "host/files/fields.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "shop/gifts/mode_gifts.h"

namespace TessaryGame {

// The piggy bank of the activities, which spins fill.
class LogisticPiggyBankView : public PiggyBankPanel
{
public:
	void Fields(FieldList&) override;

private:
	Bank Now() const override
	{
		// Read anew at each call, so the coin follows a change of activity.
		const ActivityProfile& profile = CurrentProfile();
		return {PlayerDataManager::logisticsBaseData().activePiggyBankData, profile.coin, Words(profile.coinName)};
	}
};
HOST_COMPONENT_OF(LogisticPiggyBankView, PiggyBankPanel)

}
