#pragma once
#include "host/base.h"

namespace host {

// Amounts are doubles and can be enormous: these cut toward zero and saturate.
int32_t ToInt(double value);
int64_t ToInt64(double value);
double Round(double value, int decimals); // halves to even
string Shortest(double value); // the plain text that reads back the same
string Shortest(float value);

}
