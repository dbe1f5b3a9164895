/*
 * Small helpers that turn saved ticks and time spans into texts or distances.
 */
#include "rules/spare/shop.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"

namespace TessaryGame {

string GetCountdownTime(const BoxTimers& box)
{
	return TimeHelp::CoverTimeToStr(DateTime(box.freeOutTime), true, false);
}

// A moment two hours ago and one two hours ahead both give two hours.
TimeSpan GetSubtractTime(int64_t outTime) { return {std::abs((DateTime(outTime) - TimeHelp::GetNowTime()).ticks)}; }

string GetTimeSpanToStr(TimeSpan span) { return SpanText(span.TotalSeconds(), 3); }

}
