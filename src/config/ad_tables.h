#pragma once
#include "config/table.h"

namespace TessaryGame {

// Offers that a rewarded advertisement pays for.

// The boost that grows with every watched ad: row 1.
struct AdResident_Data
{
	int ID = 0;
	string beiz; // designer's remark
	int Duration = 0; // seconds of boost that one watched ad adds
	int CumulativeTime = 0; // most seconds of boost that can be banked
	vector<double> IncWorkEff; // production multiplier per boost level (entry level - 1)
	vector<double> NoAddIncWorkEff; // same for a player who owns the no-ads privilege
	vector<double> ShowEff; // value shown for the boost in its panel, per level

	void Fields(host::FieldList&);
};
using AdResident_Manage = Manage<AdResident_Data>;

// One row per offer of the ad manager: 1 radar fuel, 2 meals, 3 missing material, 4 hero experience, 5 double time.
struct IntervalAds_Data
{
	int ID = 0; // offer kind 1 to 5
	string BeiZhu; // designer's remark
	string Condition;
	int BtnShowTime = 0; // seconds the offer button stays on the screen
	int IntervalCd = 0; // cool-down in seconds after the offer was shown
	int IntervalNoAdsCd = 0; // same for a player who owns the no-ads privilege
	int EffectTime = 0;
	double ObtainNum = 0; // reward size
	double ObtainNoAdsNum = 0; // same for a player who owns the no-ads privilege
	vector<int> Title; // text: offer panel's title
	vector<int> Des; // text: offer panel's description
	vector<int> EffectDes;

	void Fields(host::FieldList&);
};
using IntervalAds_Manage = Manage<IntervalAds_Data>;

}
