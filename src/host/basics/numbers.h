#pragma once
#include "host/base.h"

namespace host {

// Amounts are doubles and can be enormous: these cut toward zero and saturate; not-a-number is 0.
int32_t ToInt(double value);
int64_t ToInt64(double value);
double Round(double value, int decimals); // halves to even
string Shortest(double value); // the plain text that reads back the same
string Shortest(float value);

// The same text written in place, at most 32 characters; returns its end. The value must be finite.
char* WriteShortest(char* to, double value);
char* WriteShortest(char* to, float value);

}
