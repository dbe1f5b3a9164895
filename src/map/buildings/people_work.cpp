/*
 * Keeps the marker of one workplace in step with the saved record. RefreshType asks for the state
 * and ShowOnly shows the parts that belong to it; Frame repeats this once a second, and at once
 * when work starts or stops. A reward rises beside all this without touching the state.
 */
#include "map/buildings/people_work.h"
#include "config/building_tables.h"
#include "game/globe_function.h"
#include "game/number_text.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/show_get.h"
#include "rules/camp/build_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(
    PeopleWork, working, notEnough, showGetTrans, proImg, productItem, typeImg, itemImg, rewardIcon, rewardTxt)

using enum BuildShowType_Enum;

void PeopleWork::OnInit(int buildID, int index, bool isShow)
{
	this->buildID = buildID;
	workIndex = index;
	showGetTrans->Hide();
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(row && row->IsWork > 0) productItem->picture = ItemIcon(row->OutputResources);
	// RefreshType returns early for a hidden marker, so without this the icons of an earlier use
	// would remain.
	ShowOnly(BT_No);
	IsShowType(isShow);
}

void PeopleWork::ShowOnly(BuildShowType_Enum type)
{
	showType = type;
	working->Show(type == BT_Working);
	notEnough->Show(type == BT_NotEnough);
	typeImg->picture = StateIcon(type);
	typeImg->object.Show(bool(typeImg->picture));
}

void PeopleWork::IsShowType(bool show)
{
	isShow = show;
	object.Show(show);
	RefreshType();
}

void PeopleWork::RefreshType()
{
	sinceLook = 0;
	if(!isShow) return;
	const auto type =
	    PlayerDataManager::GetBuildDataByID(buildID) ? GlobeFunction::GetWorkShowType(buildID, workIndex) : BT_No;
	if(type == BT_NotEnough) itemImg->picture = ItemIcon(GlobeFunction::ItemWaitedFor(buildID));
	// The record may say that work goes on while SetWorked has not yet been told so; until then no
	// progress is shown.
	ShowOnly(type == BT_Working && !isWorked ? BT_No : type);
}

void PeopleWork::SetWorked(bool isWorked)
{
	this->isWorked = isWorked;
	RefreshType();
}

void PeopleWork::Frame(float dt)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	const bool isWorking = isWorked && build && build->GetWorkHaveTime(workIndex) > 0;
	// Comparing with what is on show catches a start or stop in the same frame, without waiting
	// for the second to pass.
	if(isWorking != (showType == BT_Working) || (sinceLook += dt) >= 1) RefreshType();
	if(isWorking) proImg->fill = float(build->GetWorkPro(workIndex));
}

void PeopleWork::ShowReward(int itemID, double itemNum)
{
	rewardIcon->picture = ItemIcon(itemID);
	rewardTxt->Set("+" + GlobeFunction::NumberExtension(itemNum, 2));
	showGetTrans->Show();
	// The last reward left it 40 higher, so each one starts from zero again.
	showGetTrans->SetPosition(vec3(0));
	To(*showGetTrans, property::Position, {0, 40, 0}, .5f).Done([this] { showGetTrans->Hide(); });
}

}
