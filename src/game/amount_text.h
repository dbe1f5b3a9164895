#pragma once
#include "engine/base.h"
#include "rules/reward_info.h"

namespace TessaryGame {

string Times(double factor); // "×10", of a factor and of how many there are of a thing
string Labelled(string_view label, string_view value); // "Attack: 43", with the colon of the language
string AmountOf(const RewardInfo& reward); // items that stand for minutes of production tell the time

}
