/*
 * Switches the pack between its free opening, the ad and the rest. SetFreeData starts the rest and
 * grants the ads, SetWatchData uses one up, and CheckNoWatchOut, run by the clock once registered,
 * makes the pack free again when freeOutTime has passed.
 */
#include "rules/heroes/diary_save_data.h"
#include "engine/language_manager.h"
#include "engine/time_help.h"
#include "host/fields.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_FIELDS(DiarySaveData, freeOpenTime, freeOutTime, freeOpenBoxCount, freeOpenBoxNum, watchAdCount, watchAdNum,
    openTime, outTime, isWatchbox, isFreeOpenbox, shopToday)

void DiarySaveData::SetFreeData(int addHours)
{
	const DateTime now = TimeHelp::GetNowTime();
	// Sets the count instead of adding to it, so unwatched ads do not pile up over several rests.
	watchAdCount = watchAdNum;
	isFreeOpenbox = false;
	freeOpenTime = now.ticks;
	freeOutTime = now.AddHours(addHours).ticks;
}

void DiarySaveData::SetWatchData(int addHours)
{
	const DateTime now = TimeHelp::GetNowTime();
	isWatchbox = false;
	// Expects a count above 0, which CheckWatchOpenbox tells. The free timer is not touched, so an
	// ad does not delay the next free opening.
	--watchAdCount;
	openTime = now.ticks;
	outTime = now.AddHours(addHours).ticks;
}

// An ad that was not watched stays on offer.
void DiarySaveData::CheckNoWatchOut()
{
	// 0 means that no rest is running. ResetTime puts it back to 0, so the calls that follow
	// return here.
	if(freeOutTime == 0 || TimeHelp::GetNowTime().ticks <= freeOutTime) return;
	ResetTime();
	freeOpenBoxCount = freeOpenBoxNum;
}

void DiarySaveData::CheckNoWatchOutFunc()
{
	// The callback holds this, so the record must stay at its address while it is registered.
	if(TimeManager* const clock = TimeManager::Instance())
		clock->RegisterUpdateFun(this, [this] { CheckNoWatchOut(); });
}

// --- Time as text -----------------------------------------------------------------

TimeSpan DiarySaveData::GetSubtractTime(int64_t outTime) { return {std::abs(outTime - TimeHelp::GetNowTime().ticks)}; }

string DiarySaveData::GetCountdownTime() const
{
	return TimeHelp::CoverNumberToTimerColon(float(int64_t(GetSubtractTime(freeOutTime).TotalSeconds())));
}

string DiarySaveData::GetTimeSpanToStr(TimeSpan ts)
{
	const auto unit = [](int amount, int line) {
		return std::to_string(amount) + LanguageManager::GetTranstion(1, line);
	};
	return unit(ts.Hours(), 2) + unit(ts.Minutes(), 3) + unit(ts.Seconds(), 4);
}

void DiarySaveData::ResetTime()
{
	isFreeOpenbox = true;
	freeOpenTime = freeOutTime = 0;
}

void DiarySaveData::ResetData()
{
	// Unlike ResetTime alone, this also withdraws the ad on offer.
	ResetTime();
	isWatchbox = true;
	watchAdCount = 0;
	openTime = outTime = 0;
}

}
