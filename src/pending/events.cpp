/*
 * Defines Fields for the event records; members named after a type are the ones listed.
 */
#include "pending/events.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(ActiveGameManageData)
HOST_FIELDS(SevenDaySaveData)
HOST_FIELDS(VidudodIdadeWarOrderTaskData)
HOST_FIELDS(WarOrderData, vidudodIdadeWarOrderTaskData)
HOST_FIELDS(ExchangeStoreData)
HOST_FIELDS(TimeChallengeData, exchangeStore)

}
