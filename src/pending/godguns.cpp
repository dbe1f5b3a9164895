#include "pending/godguns.h"
#include "engine/time_help.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(GodGunsSaveData, outTime)

void GodGunsSaveData::SaveGodGunTimeOut() { outTime = TimeHelp::GetNowTime().ticks; }

}
