/*
 * Keeps the furthest stage and the Courage that gathers until it is collected. hangUPTime holds
 * the ticks at which gathering began, with 0 for not yet; passing a stage starts it if needed, and
 * GetHangUPExp pays out and starts it anew. The amount comes from whole minutes since then, capped
 * by base hours, card and research, times the HookCount of the furthest stage.
 */
#include "rules/fight/check_point_save_data.h"
#include "config/fight_const.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "config/stage_tables.h"
#include "engine/time_help.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"

namespace TessaryGame {

HOST_FIELDS(CheckPointSaveData, maxCheckPoint, hangUPTime)

namespace {

double Researched(ScienceItemType type) { return PlayerDataManager::scienceSaveData().GetScienceItemAddValue(type); }

// With the percentage taken last, so that small stages gain from it too.
int64_t WithDiligence(int64_t amount)
{
	return ToInt64((1 + Researched(ScienceItemType::diligence) / 100) * double(amount));
}

int HoursUntilFull()
{
	const Medal_Data* const card = PlayerDataManager::shopMedalData().isBuyMedal(ShopMedalData::CampManager)
	    ? Medal_Manage::GetDataByID(ShopMedalData::CampManager)
	    : nullptr;
	return AppConst::HangupTime + (card ? card->ExtraOfflineBenefits : 0);
}

}

// --- Stages -----------------------------------------------------------------------

int CheckPointSaveData::GetNextCheckPoint() const
{
	return maxCheckPoint == 0 ? firstCheckPoint : std::min(maxCheckPoint + 1, AppConst::MaxFightLevel);
}

void CheckPointSaveData::PassCheckPoint(int checkPointID)
{
	// The ID is stored without a comparison, so the caller must pass the one meant as furthest.
	// Minutes already waiting then count at its HookCount too.
	maxCheckPoint = checkPointID;
	BeginHangUPTime();
}

// --- Idle income ------------------------------------------------------------------

void CheckPointSaveData::BeginHangUPTime()
{
	if(hangUPTime == 0) ReSetHangUPExp();
}

void CheckPointSaveData::ReSetHangUPExp() { hangUPTime = TimeHelp::GetNowTime().ticks; }

int CheckPointSaveData::GetHangUPTime() const
{
	return HoursUntilFull() * 60 + ToInt(Researched(ScienceItemType::struggle));
}

int CheckPointSaveData::GetHangUPTimeSecond() const
{
	// 8 hours and 30 researched minutes make 30600 seconds, or 510 minutes above. The factor goes
	// in before the conversion, so part minutes count here.
	return HoursUntilFull() * 3600 + ToInt(Researched(ScienceItemType::struggle) * 60);
}

int CheckPointSaveData::GetBeginHangUPExpTime() const { return GetBeginHangUPExpTimeSecond() / 60; }

int CheckPointSaveData::GetBeginHangUPExpTimeSecond() const
{
	if(hangUPTime == 0) return 0;
	return std::min(TimeHelp::SecondsSince(DateTime(hangUPTime)), GetHangUPTimeSecond());
}

bool CheckPointSaveData::IsMaxHangUPTime() const
{
	return hangUPTime != 0 && GetBeginHangUPExpTime() >= GetHangUPTime();
}

int64_t CheckPointSaveData::GetBeginHangUPExp() const
{
	const CheckPoint_Data* const best = maxCheckPoint ? CheckPoint_Manage::GetDataByID(maxCheckPoint) : nullptr;
	// HookCount 3 over 50 minutes gives 150, and 10 percent makes that 165.
	return best ? WithDiligence(best->HookCount * GetBeginHangUPExpTime()) : 0;
}

int64_t CheckPointSaveData::GetBeginHangUPExpCheckPoint(int checkPointID)
{
	const int id = checkPointID == 0 ? firstCheckPoint : std::min(checkPointID, AppConst::MaxFightLevel);
	const CheckPoint_Data* const row = CheckPoint_Manage::GetDataByID(id);
	return row ? WithDiligence(row->HookCount) : 0;
}

void CheckPointSaveData::GetHangUPExp()
{
	// The amount must be read before the reset. The reset follows even when nothing is due, so a
	// part minute is lost.
	if(const int64_t amount = GetBeginHangUPExp(); amount > 0)
		PlayerDataManager::AddItemNum(Item::Courage, double(amount));
	ReSetHangUPExp();
}

}
