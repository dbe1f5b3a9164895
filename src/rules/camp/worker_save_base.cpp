/*
 * Keeps one worker's saved state: his reserves, his health, his meal and his places. The setters
 * change together the fields that belong together, and both reserves stay between 0 and their
 * maximum however large a step is.
 */
#include "rules/camp/worker_save_base.h"
#include "config/app_const.h"
#include "host/files/fields.h"
#include "rules/camp/build_type.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(WorkerSaveBase, workerId, hungryValue, tiredValue, buildID, buildPos, bedPos, bedRoomId, isSick, isStrike,
    isHaveEat, modelID, healthValue, hungryCD, tiredCD, illID, clinicIndex, eatTime, look)

void WorkerSaveBase::Init(int id, int bedID, int index, int model)
{
	const bool isActivity = PlayerDataManager::IsActivity();
	workerId = id;
	hungryValue = isActivity ? AppConst::Event2InitialHunger : AppConst::InitialHunger;
	tiredValue = isActivity ? AppConst::Event2InitialSleep : AppConst::InitialSleep;
	bedRoomId = bedID;
	bedPos = index;
	// Needed because 0 is a real place, and Settle takes only a negative clinicIndex for free.
	buildPos = clinicIndex = -1;
	modelID = model;
}

void WorkerSaveBase::SetSick(bool sick, int illID)
{
	isSick = sick;
	this->illID = sick ? illID : 0;
	// Healing starts from nothing with each change, whether he falls ill or recovers.
	healthValue = 0;
}

void WorkerSaveBase::SetHaveEat(bool eat)
{
	isHaveEat = eat;
	eatTime = eat ? AppConst::EatTime : 0;
}

void WorkerSaveBase::AddHungryValue(double add)
{
	hungryValue = std::clamp(hungryValue + add, 0., double(AppConst::MaxHunger));
}

void WorkerSaveBase::AddTiredValue(double add)
{
	tiredValue = std::clamp(tiredValue + add, 0., double(AppConst::MaxSleep));
}

void WorkerSaveBase::WorkerToBuild(int buildID, int workIndex)
{
	this->buildID = buildID;
	buildPos = workIndex;
}

// Checks the one place that this kind of building fills, and changes nothing when it is taken. The
// clinic also refuses whoever is not sick, and records only the bed, not the building. Every type
// other than home and clinic counts as work.
bool WorkerSaveBase::Settle(int buildType, int building, int place)
{
	const bool isFree = buildType == B_Live ? bedRoomId == 0
	    : buildType == B_medical            ? isSick && clinicIndex < 0
	                                        : buildID == 0;
	if(!isFree) return false;
	if(buildType == B_Live)
	{
		bedRoomId = building;
		bedPos = place;
	}
	else if(buildType == B_medical)
		clinicIndex = place;
	else
		WorkerToBuild(building, place);
	return true;
}

}
