#include "pending/survivors.h"
#include "config/app_const.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(WorkerSaveBase, workerId, buildID, bedRoomId, isSick, isStrike, isHaveEat, hungryValue, tiredValue)

void WorkerSaveBase::AddHungryValue(double add)
{
	hungryValue = std::clamp(hungryValue + add, 0., double(AppConst::MaxHunger));
}

void WorkerSaveBase::AddTiredValue(double addTired)
{
	tiredValue = std::clamp(tiredValue + addTired, 0., double(AppConst::MaxSleep));
}

}
