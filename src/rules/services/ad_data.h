#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// What films have paid for: two boosts of all production, and now and then some glints.
struct AdData : DataBase
{
	int adResidentIndex = 0; // step of the standing boost, 1 to 6; 0: none. It holds until the time below
	DateTime endADResidentTime;
	DateTime adDoubleTime; // end of the double time
	DateTime nextWindow; // when the home page offers glints again

	// One watched film: a step up, and more time.
	void LevelUPADResident();
	void ClearAdResident();
	int AdResidentStep() const;
	double AdResidentTime() const; // seconds that are left
	double AdResidentWorkEff() const; // 1 changes nothing
	double ShownEff() const; // how its panel tells that

	void SetDoubleTime(); // begins anew: what was left is lost
	bool IsShowDoubleTime() const;
	string GetDoubleTime() const; // what is left, as a clock
	double IntervalObtainNum() const; // 1 changes nothing

	bool HasWindowOffer() const;
	static RewardInfo WindowOffer();
	void TakeWindowOffer(); // the caller gives it

	void Fields(FieldList&);
};

bool IsNoAds(); // the card against films is valid

}
