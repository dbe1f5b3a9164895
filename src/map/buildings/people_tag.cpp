/*
 * Shows the bars of a survivor who sleeps, eats or is being healed. Each change hides everything
 * first and then opens what is wanted. Frame reads hunger and tiredness from the worker's record,
 * while the health bar is a timed fill that reads no record.
 */
#include "map/buildings/people_tag.h"
#include "config/app_const.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(PeopleTag, canteewTrans, liveTrans, healthTrans, hungryPro_c, sleepPro_c, sleepPro_l, healthPro_l)

void PeopleTag::OnInit(int workID)
{
	workerID = workID;
	HideAll();
}

void PeopleTag::HideAll()
{
	canteewTrans->Hide();
	liveTrans->Hide();
	healthTrans->Hide();
	object.Hide();
}

void PeopleTag::ShowNeeds(Showing what)
{
	HideAll();
	showNum = what;
	if(what == Nothing) return;
	object.Show();
	// Fills the bars and checks the roof right away, so no old values are seen until the next
	// frame.
	Frame(0);
}

void PeopleTag::SetSleep(bool sleep) { ShowNeeds(sleep ? Sleeping : Nothing); }

void PeopleTag::SetEating(bool eat) { ShowNeeds(eat ? Eating : Nothing); }

void PeopleTag::Frame(float)
{
	const WorkerSaveBase* const worker = PlayerDataManager::GetWorkerDataByID(workerID);
	const BuildManager* const builds = BuildManager::Instance();
	if(showNum == Nothing || !worker || !builds) return;
	// Eating depends on the roof of the canteen, sleeping on that of the worker's own bedroom.
	// Without such a building the bars stay hidden.
	const BuildBase* const house = builds->GetBuild(showNum == Eating ? builds->canteenID : worker->bedRoomId);
	(showNum == Eating ? canteewTrans : liveTrans)->Show(house && !house->GetRoofShow());
	sleepPro_c->fill = sleepPro_l->fill = float(worker->tiredValue / AppConst::MaxSleep);
	hungryPro_c->fill = float(worker->hungryValue / AppConst::MaxHunger);
}

void PeopleTag::ShowHealthUp(bool isShow)
{
	HideAll();
	// Makes Frame return early, so it leaves the health display alone.
	showNum = Nothing;
	if(!isShow) return;
	object.Show();
	healthTrans->Show();
	healthPro_l->fill = 0;
	To(healthPro_l->object, property::Fill, 1, 1).Eased(Ease::Linear);
}

}
