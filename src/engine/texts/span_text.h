#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"

namespace TessaryEngine {

// A span of time as panels write it: the largest unit that is not 0 and the one below it, such as "2 h" or
// "4 min 56 s".
string SpanText(double seconds, int units = 2);
string SpanUntil(DateTime end, int units = 2);

string AfterNumber(string_view unit); // the text of that name: " s" in English, "秒" in Japanese

}
