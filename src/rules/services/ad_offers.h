#pragma once
#include "config/ad_tables.h"
#include "engine/singleton.h"
#include "rules/reward_info.h"
#include <array>

namespace TessaryGame {

// The small button of the home page (in activities: of their main panel) that comes for some seconds and offers a film
// for whatever the player lacks most. It only decides; AdIntervalItem shows it, AdIntervalPanel plays the film.
class AdDataManager : public CSingletonMono<AdDataManager>
{
public:
	enum Kind
	{
		None,
		Fuel,
		Meals,
		Materials,
		HeroItem,
		DoubleTime
	};

	bool IsShowAdBtn = false;
	int adIntervalId = None, itemId = 0; // what the button offers
	int showAdIntervalId = None, showItemId = 0; // and the open panel
	float intervalCountDown = 0; // seconds that the button still stays

	void Init(); // with each new home page; the first offer comes ten seconds later
	void ShowAd();
	void HideAd();
	void OpenOffer(); // all countdowns stand while its panel is open
	void CloseOffer();
	struct Gain
	{
		RewardInfo shown, given;
	};
	const Gain& Gains() const { return gains; } // of the open panel's offer; research adds to what is given
	static Gain GainsOf(int kind, int itemID);
	static int IntervalCondition(int type); // the item that this kind would offer now, 0: none
	RewardInfo GrantOffer(); // after the film: its cooldown begins

	// Panels of buildings offer a gift once in five minutes.
	bool TakeGiftTurn();

	void Frame(float dt) override;
	void Sign() override {}

private:
	int GetAdType(); // also finds its item
	bool IsReady(int type) const { return adIntervalTimeList[size_t(type) - 1] <= 0; }
	void SetIntervalCD(int type);

	std::array<float, 5> adIntervalTimeList{}; // cooldowns
	Gain gains; // as promised when the panel opened: the camp may make less after the film
	bool isTime = true;
	float startDelay = 0, hideLock = 0;
	bool isGiftUp = true;
	float giftCD = 300;
};

}
