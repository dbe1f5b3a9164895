#include "engine/texts/span_text.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"

namespace TessaryEngine {

string SpanText(double seconds, int units)
{
	constexpr std::pair<int64_t, int> all[]{{86400, 24}, {3600, 2}, {60, 3}, {1, 4}}; // length, line of its name
	int64_t left = int64_t(std::max(seconds, 0.));
	string text;
	for(const auto& [length, line] : all)
	{
		const int64_t count = left / length;
		if(text.empty() && count == 0 && length > 1) continue;
		if(units-- == 0 || (count == 0 && !text.empty())) break;
		left %= length;
		const string unit = LanguageManager::GetTranstion(1, line);
		const bool isLetter = std::isalpha(static_cast<unsigned char>(unit[0])) != 0; // others stand without spaces
		text += (isLetter && !text.empty() ? " " : "") + std::to_string(count) + (isLetter ? " " : "") + unit;
	}
	return text;
}

string SpanUntil(DateTime end, int units) { return SpanText((end - TimeHelp::GetNowTime()).TotalSeconds(), units); }

}
