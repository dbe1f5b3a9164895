#include "engine/texts/span_text.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"

namespace TessaryEngine {

string SpanText(double seconds, int units)
{
	constexpr std::pair<int64_t, const char*> all[]{
	    {86400, "general.days"}, {3600, "general.hours"}, {60, "general.minutes"}, {1, "general.seconds"}};
	int64_t left = int64_t(std::max(seconds, 0.));
	string text;
	for(const auto& [length, name] : all)
	{
		const int64_t count = left / length;
		if(text.empty() && count == 0 && length > 1) continue;
		if(units-- == 0 || (count == 0 && !text.empty())) break;
		left %= length;
		const string unit = Words(name);
		const bool isLetter = std::isalpha(static_cast<unsigned char>(unit[0])) != 0; // others stand without spaces
		text += (isLetter && !text.empty() ? " " : "") + std::to_string(count) + (isLetter ? " " : "") + unit;
	}
	return text;
}

string SpanUntil(DateTime end, int units) { return SpanText((end - TimeHelp::GetNowTime()).TotalSeconds(), units); }

}
