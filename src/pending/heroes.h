#pragma once
// Heroes, research and diaries: what others need of them until src/heroes is there.
#include "engine/data_base.h"
#include "host/ordered_map.h"

namespace TessaryGame {

struct HeroData
{
	int heroID = 0, star = 1, level = 1;

	void Create(int heroID, int star, int level);
	int64_t GetPower() const { return 0; }
	string HeroIconPath() const;
	double GetFunctionAddition() const { return 0; }
	void Fields(FieldList&);
};

struct HeroSaveData : DataBase
{
	OrderedMap<int, HeroData> heroDic; // those that the player owns

	void GainHero(int heroID, bool isShow, int addNum); // one becomes the hero, the rest his cards
	vector<int> GetHeroByQuality(int quality) const;
	void Fields(FieldList&);
};

struct ScienceSaveData : DataBase
{
	double GetScienceItemAddValue(int) const { return 0; } // nothing is researched yet
	void Fields(FieldList&);
};
struct HeroArchiveData : DataBase
{
	void Fields(FieldList&);
};
struct DiaryManageData : DataBase
{
	void Fields(FieldList&);
};
struct DiarySaveData // timers of the diary boxes, in the shop's record
{
	void CheckNoWatchOutFunc() {}
	void Fields(FieldList&);
};
struct DiaryManage
{
	static void AddFragmentNoLight(int) {}
};

}
