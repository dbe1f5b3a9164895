#include "pending/survivors.h"
#include "config/app_const.h"
#include "engine/player_data_manager.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(WorkerSaveBase, workerId, hungryValue, tiredValue, buildID, buildPos, bedPos, bedRoomId, isSick, isStrike,
    isHaveEat, modelID, healthValue, hungryCD, tiredCD, illID, clinicIndex)
HOST_COMPONENT(WorkerManager)
HOST_COMPONENT(WasteManager)

void WorkerSaveBase::Init(int id, int bedID, int index, int model)
{
	const bool isActivity = PlayerDataManager::GetCurChapterID() > 1000;
	workerId = id;
	hungryValue = isActivity ? AppConst::Event2InitialHunger : AppConst::InitialHunger;
	tiredValue = isActivity ? AppConst::Event2InitialSleep : AppConst::InitialSleep;
	bedRoomId = bedID;
	bedPos = index;
	buildPos = clinicIndex = -1;
	modelID = model;
}

void WorkerSaveBase::WorkerToBuild(int buildID, int workIndex)
{
	this->buildID = buildID;
	buildPos = workIndex;
}

void WorkerSaveBase::AddHungryValue(double add)
{
	hungryValue = std::clamp(hungryValue + add, 0., double(AppConst::MaxHunger));
}

void WorkerSaveBase::AddTiredValue(double addTired)
{
	tiredValue = std::clamp(tiredValue + addTired, 0., double(AppConst::MaxSleep));
}

}
