/*
 * Writes a span as counts with unit names, largest first, skipping leading zeros and stopping at
 * the first zero after them.
 */
#include "engine/texts/span_text.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"

namespace TessaryEngine {

string SpanText(double seconds, int units)
{
	constexpr std::pair<int64_t, const char*> all[]{
	    {86400, "general.days"}, {3600, "general.hours"}, {60, "general.minutes"}, {1, "general.seconds"}};
	const string& language = LanguageManager::GetLanguageType();
	const bool hasGaps = language != "CN" && language != "TC" && language != "JP";
	int64_t left = int64_t(std::max(seconds, 0.));
	string text;
	for(const auto& [length, name] : all)
	{
		const int64_t count = left / length;
		// Seconds are not skipped, so a span of 0 still has a count to show.
		if(text.empty() && count == 0 && length > 1) continue;
		// 7265 s with two units gives 2 hours and 1 minute and stops before the 5 seconds; 7205 s
		// stops at its 0 minutes and gives 2 hours alone.
		if(units-- == 0 || (count == 0 && !text.empty())) break;
		left %= length;
		text += (hasGaps && !text.empty() ? " " : "") + std::to_string(count) + AfterNumber(name);
	}
	return text;
}

string AfterNumber(string_view name)
{
	constexpr string_view apart = "\u00a0"; // no line breaks there
	const string unit = Words(name);
	// The cast keeps bytes above 127 from reaching isalpha as negative numbers, which it does not
	// accept.
	return string(std::isalpha(static_cast<unsigned char>(unit[0])) ? apart : "") + unit;
}

string SpanUntil(DateTime end, int units) { return SpanText((end - TimeHelp::GetNowTime()).TotalSeconds(), units); }

}
