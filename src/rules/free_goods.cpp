/*
 * Keeps the daily counters and waits of free goods, writing straight into the player's record
 * through references. Refill has to run before the others on a new day, and Now drops waits that
 * are over before it answers.
 */
#include "rules/free_goods.h"
#include "engine/time_help.h"

namespace TessaryGame {

void FreeGoods::Refill()
{
	const DateTime today = TimeHelp::GetNowTime().Date();
	if(record.today == today) return;
	record.today = today;
	record.freeCount = terms.FreeTime;
	record.adCount = terms.WatchAdTime;
}

void FreeGoods::EndWaits()
{
	const DateTime now = TimeHelp::GetNowTime();
	// With nothing left of either kind there is nothing to wait for, whatever the times say.
	const bool isOver = record.freeCount < 1 && record.adCount < 1;
	if(isOver || record.freeCountDownOverTime <= now) record.isFreeCountDown = false;
	if(isOver || record.adCountDownOverTime <= now) record.isADCountDown = false;
}

FreeGoods::State FreeGoods::Now()
{
	EndWaits();
	if(record.freeCount > 0 && !record.isFreeCountDown) return Free;
	if(record.adCount > 0 && !record.isADCountDown) return Film;
	return record.freeCount > 0 || record.adCount > 0 ? Waits : Over;
}

DateTime FreeGoods::When() const
{
	// A kind that is used up doesn't count; with both left, the earlier time wins.
	if(record.freeCount < 1) return record.adCountDownOverTime;
	if(record.adCount < 1) return record.freeCountDownOverTime;
	return std::min(record.freeCountDownOverTime, record.adCountDownOverTime);
}

bool FreeGoods::TakeFree()
{
	if(Now() != Free) return false;
	--record.freeCount;
	// Taking one of two starts a wait, taking the last doesn't.
	record.isFreeCountDown = record.freeCount > 0;
	record.freeCountDownOverTime = TimeHelp::GetNowTime().AddSeconds(terms.FreeCd * 60);
	return true;
}

bool FreeGoods::TakeFilm()
{
	if(record.adCount < 1 || record.isADCountDown) return false;
	--record.adCount;
	record.isADCountDown = true;
	record.adCountDownOverTime = TimeHelp::GetNowTime().AddSeconds(terms.WatchAdCd * 60);
	return true;
}

}
