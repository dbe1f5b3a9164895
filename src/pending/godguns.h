#pragma once
// The shooter mode: what others need of it until src/modes/godguns is there.
#include "engine/data_base.h"
#include "host/ordered_map.h"

namespace TessaryGame {

struct GodGunsWeaponsData
{
	int level = 1;
	void Fields(FieldList&);
};
struct GodGunsSaveData : DataBase
{
	int64_t outTime = 0;
	int curPiggyBankId = 1001, useCoinNum = 0, lastPiggyBankSaveCoin = 0; // the bank that fills with spent coins
	bool isDouble = false; // three times the gold and points
	OrderedMap<int, GodGunsWeaponsData> weaponsDic;

	void Init() override;
	void UnlockWeapons(int id); // at the level of the first weapon
	void SaveGodGunTimeOut(); // the offline income counts from now
	void Fields(FieldList&);
};

}
