/*
 * Defines Fields for the Logistic records, from the base down to a hero's level.
 */
#include "pending/logistic.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(ActiveHeroData, level)
HOST_FIELDS(ActiveHeroSaveData, heroDic)
HOST_FIELDS(LogisticsIntegralData, curLevel)
HOST_FIELDS(LogisticsBaseData, activeHeroSaveData, integralData, isInit)

}
