/*
 * Keeps the times and counters of boxes that open free or for a film. A free opening grants one
 * for a film, CheckNoWatchOut brings the free one back, and BoxSaveData also counts turns.
 */
#include "rules/shop/box_timers.h"
#include "engine/time_help.h"
#include "host/files/fields.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_FIELDS(BoxSaveData, freeOpenTime, freeOutTime, watchAdCount, watchAdNum, openTime, outTime, isWatchbox,
    isFreeOpenbox, curTurn, turnTotalCount, turnCount, isGetCurTurn, shopToday, IsOpenAdVersion)
HOST_FIELDS(DiarySaveData, freeOpenTime, freeOutTime, freeOpenBoxCount, freeOpenBoxNum, watchAdCount, watchAdNum,
    openTime, outTime, isWatchbox, isFreeOpenbox, shopToday)

void BoxTimers::SetFreeData(int addHours)
{
	const DateTime now = TimeHelp::GetNowTime();
	isFreeOpenbox = false;
	// Set, not added, so unused film openings do not pile up.
	watchAdCount = 1;
	freeOpenTime = now.ticks;
	freeOutTime = now.AddHours(addHours).ticks;
}

void BoxTimers::SetWatchData(int addHours)
{
	const DateTime now = TimeHelp::GetNowTime();
	isWatchbox = false;
	--watchAdCount;
	openTime = now.ticks;
	outTime = now.AddHours(addHours).ticks;
}

void BoxTimers::CheckNoWatchOut()
{
	if(freeOutTime != 0 && TimeHelp::GetNowTime().ticks > freeOutTime) ResetTime();
}

void BoxTimers::CheckNoWatchOutFunc()
{
	// The callback holds this, so the object must stay in place while registered.
	if(TimeManager* const time = TimeManager::Instance()) time->RegisterUpdateFun(this, [this] { CheckNoWatchOut(); });
}

void BoxTimers::ResetTime()
{
	isFreeOpenbox = true;
	freeOpenTime = freeOutTime = 0;
}

void BoxSaveData::NextOfTurn()
{
	// After opening 20 of 20 the count would be 21, so it returns to 1 and a new turn begins.
	if(++turnCount <= turnTotalCount) return;
	turnCount = 1;
	isGetCurTurn = false;
	++curTurn;
}

void BoxSaveData::ResetData()
{
	// Three settings survive; timers and turn start anew.
	BoxSaveData fresh;
	fresh.watchAdNum = watchAdNum;
	fresh.shopToday = shopToday;
	fresh.IsOpenAdVersion = IsOpenAdVersion;
	*this = fresh;
}

}
