#include "map/world/camp_repair.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/camp.h"
#include "host/files/fields.h"
#include "map/world/camera_pos.h"
#include "map/world/point_manager.h"
#include "map/world/pointing_arrow.h"
#include "rules/camp/wasteland.h"

namespace TessaryGame {

HOST_COMPONENT(CampRepair, button, arrow)

void CampRepair::OnInit(int id)
{
	repairID = id;
	button->onPress = [id] {
		if(CameraPos* const places = CameraPos::Instance()) places->LookAtRepair(id); // the panel may cover it
		UIMgr::ShowPanel<RepairPanel>(RepairPanelData(id));
	};
	const PointManager* const points = PointManager::Instance();
	const Object* const place = points && points->repairTrans ? points->repairTrans->Child(id - 1) : nullptr;
	Attach(FollowParent_Enum::F_wasteTag, place ? place->WorldPosition() : vec3(0));
	if(Group* const group = object.Get<Group>()) group->input = true;
	RefreshUI();
}

void CampRepair::RefreshUI()
{
	const Repair_Data* const repair = Repair_Manage::GetDataByID(repairID);
	object.Show(repair && !Wasteland::IsRepaired(repairID) && Wasteland::IsRepairKnown(*repair));
}

void CampRepair::ShowFinger()
{
	if(object.IsLive()) arrow->Hop();
}

}
