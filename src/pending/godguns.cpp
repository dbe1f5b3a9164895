/*
 * Sets up the shooter mode's record, unlocks weapons in it and stamps the time of leaving.
 */
#include "pending/godguns.h"
#include "engine/time_help.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(GodGunsWeaponsData, level)
HOST_FIELDS(GodGunsSaveData, outTime, curPiggyBankId, useCoinNum, lastPiggyBankSaveCoin, isDouble, weaponsDic)

void GodGunsSaveData::Init()
{
	// Creates the first weapon at level 1, and only in an empty record, so weapons already there
	// keep their levels. UnlockWeapons copies from this entry.
	if(weaponsDic.Empty()) weaponsDic[1001];
}

void GodGunsSaveData::UnlockWeapons(int id) { weaponsDic.Set(id, weaponsDic[1001]); }

void GodGunsSaveData::SaveGodGunTimeOut() { outTime = TimeHelp::GetNowTime().ticks; }

}
