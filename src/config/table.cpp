/*
 * Turns amounts stored as a mantissa and a power of ten into plain numbers, singly or for the
 * paired lists of a building row.
 */
#include "config/building_tables.h"
#include "host/basics/numbers.h"
#include <cmath>

namespace TessaryGame {

double Widen(double mantissa, double exponent)
{
	// Mantissa 5 with exponent 3 gives 5 * 1000 = 5000.
	return mantissa * double(std::pow(10.f, float(host::ToInt(exponent))));
}

// Overwrites UnlockNum in place, so a second call on the same row would multiply again.
void BuildChapter_Data::Widen()
{
	for(size_t i = 0; i < UnlockZeroNum.size() && i < UnlockNum.size(); ++i)
		UnlockNum[i] = TessaryGame::Widen(UnlockNum[i], UnlockZeroNum[i]);
}

void BuildLevelChapter_Data::Widen()
{
	// Stops at the shorter list; an amount without an exponent stays as it is. The qualified name
	// is needed because the member Widen hides the free function.
	for(size_t i = 0; i < ResourcesZeroNum.size() && i < ResourcesNum.size(); ++i)
		ResourcesNum[i] = TessaryGame::Widen(ResourcesNum[i], ResourcesZeroNum[i]);
}

}
