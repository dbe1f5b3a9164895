#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// One privilege card. While it runs, openTime is above 0.
struct MedalSaveData
{
	vector<int> markUpDic; // its benefits; behind those of the month card, the days whose glints were taken
	int64_t openTime = 0, outTime = 0; // midnights, in ticks
	DateTime RenewTime; // until then an ended card is offered again

	void Fields(FieldList&);
};

// The privilege cards. They count whole days: a card that is bought in the evening ends at midnight.
struct ShopMedalData : DataBase
{
	enum Card
	{
		Month = 300001, // glints each day
		NoAds,
		CampManager // longer offline income, more building at a time, faster fights
	};
	OrderedMap<int, MedalSaveData> medalSaveDic;

	void Init() override;
	void BuyMedalDay(int id, int days, const vector<int>& medalDate); // starts it over from today
	bool isBuyMedal(int id) const; // it runs
	bool isNoAds() const { return isBuyMedal(NoAds); }
	bool IsRenew(int id) const;
	void EndDue(); // once a second: what shows a card that has ended hears of it
	void CheckNoAdsOut(int id);

	// The benefits of a card that runs, by its number 1 to 3. The manager's: hours, whether more is built, speed.
	vector<int> GetMedalMarkUpDic(int medalId) const;
	string GetMedalTime(int id) const; // what is left of it, empty when it does not run

	bool isGiveDiamondMedal() const; // today's glints were taken
	bool SetGiveDiamondMedal(); // takes them; false when there are none
	void Fields(FieldList&);

private:
	int DaysLeft() const; // of the month card
};

}
