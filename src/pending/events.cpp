#include "pending/events.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(ActiveGameManageData)
HOST_FIELDS(SevenDaySaveData)
HOST_FIELDS(WarOrderData)
HOST_FIELDS(TimeChallengeData)

}
