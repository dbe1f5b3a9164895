/*
 * Places a repair button over a ruin, opens the repair panel when it is pressed and shows it only
 * while that repair is known and still to be done. OnInit comes first, as the other methods rely
 * on its repairID and place.
 */
#include "map/world/camp_repair.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/world/tag_manager.h"
#include "game/panels/camp.h"
#include "host/files/fields.h"
#include "host/ground/physics.h"
#include "map/buildings/click_build_id.h"
#include "map/world/point_manager.h"
#include "map/world/pointing_arrow.h"
#include "rules/camp/wasteland.h"

namespace TessaryGame {

HOST_COMPONENT(CampRepair, button, arrow)

void CampRepair::OnInit(int id)
{
	repairID = id;
	button->onPress = [this] { Open(); };
	const PointManager* const points = PointManager::Instance();
	// Ids count from 1, children from 0.
	const Object* const sign = points && points->repairTrans ? points->repairTrans->Child(id - 1) : nullptr;
	place = sign ? sign->WorldPosition() : vec3(0);
	Attach(FollowParent_Enum::F_wasteTag, place);
	if(Group* const group = object.Get<Group>()) group->input = true;
	RefreshUI();
}

void CampRepair::TakeTaps(Object& ruin)
{
	constexpr float width = 2.4f;
	// The box reaches from the button down to the ruin: with the button at 3 and the ruin at 0 it
	// is 3 high and its centre lies 1.5 below the button.
	const float height = place.y - ruin.WorldPosition().y;
	Object& shape = New("shape", &ruin);
	shape.tag = TagManager::GetTag(TagType::RepairBuild);
	shape.SetWorldPosition(place);
	shape.Add<ClickBuildID>().BuildID = repairID;
	Collider& body = shape.Add<Collider>();
	body.size = {width, height, width};
	body.centre = {0, -height / 2, 0};
}

void CampRepair::Open() const
{
	// Calls can come from elsewhere than the button, so it is checked here that the object is
	// live.
	if(!object.IsLive()) return;
	UIMgr::ShowPanel<RepairPanel>(RepairPanelData(repairID));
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
