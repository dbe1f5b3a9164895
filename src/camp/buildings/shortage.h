#pragma once
#include "host/objects/object.h"
#include "rules/camp/build_rules.h"

namespace TessaryGame {

bool IsShort(const BuildCost& cost);

// The cell of the first thing that is short, in a list with a template and a cell for each cost; none when he can pay.
Object* ShortCell(const Object& list, const vector<BuildCost>& costs);

// Tells why something cannot begin: what has to come before, or what is short.
void TellWhyNot(const vector<BuildCost>& costs, const optional<BuildNeed>& need);

// What is short can be pressed: that leads to whoever makes it.
void LeadToMaker(Button& button, const BuildCost& cost);

}
