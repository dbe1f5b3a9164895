/*
 * Decides what stands above a building: the progress of its construction or level-up first, then
 * an item it waits for, then the first of its states. Frame moves the progress on and has the rest
 * looked up once a second, or at once when work begins or ends.
 */
#include "map/buildings/build_type_tag.h"
#include "config/building_tables.h"
#include "host/files/fields.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildTypeTag, building, radNoNode, notEnough, proImg, typeImg, itemImg, timeTxt, radTimeTxt)

using enum BuildShowType_Enum;

void BuildTypeTag::SetActive(bool show)
{
	isRoofOn = show;
	IsShow();
}

void BuildTypeTag::IsShow()
{
	// A building that is rising counts as not built here, which keeps item and state icons away
	// during the work.
	const bool isRising = ShowProgress(), isBuilt = PlayerDataManager::GetBuildDataByID(buildID) && !isRising;
	const int item = isBuilt ? GlobeFunction::ItemWaitedFor(buildID) : 0;
	const BuildShowType_Enum state = item ? BT_NotEnough
	    : isBuilt                         ? GlobeFunction::GetBuildShowType(buildID).front()
	                                      : BT_No;
	sinceLook = 0;
	if(item) itemImg->picture = ItemIcon(item);
	typeImg->picture = StateIcon(state);
	building->Show(isRising);
	notEnough->Show(item != 0);
	radNoNode->Show(state == BT_RadNoTime);
	typeImg->object.Show(bool(typeImg->picture));
	if(state == BT_RadNoTime) ShowFuelTime();
	object.Show(isRoofOn || isRising);

	const bool isUp = object.IsShown() && (isRising || item || typeImg->picture);
	// Springs up only when there was nothing to see before; a change from one icon to another is
	// quiet.
	if(isUp && !isShow) Pop();
	isShow = isUp;
}

bool BuildTypeTag::ShowProgress()
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build || (build->isBuildOk && !build->isUpIng)) return false;
	const double length = build->WholeTime();
	// Past the due time this stays at 0. With 15 of 60 seconds left the fill is 0.75.
	const double left = std::max((build->buildingTime - TimeHelp::GetNowTime()).TotalSeconds(), 0.);
	proImg->fill = length > 0 ? float(1 - left / length) : 1;
	timeTxt->Set(TimeHelp::CoverNumberToTimerColon(float(left)));
	return true;
}

void BuildTypeTag::ShowFuelTime()
{
	const Fuel fuel = BurningFuel();
	// Also keeps the division below from dividing by zero. A stock of 120 at 2 a second shows one
	// minute.
	if(fuel.eachSecond <= 0) return;
	const float left = float(PlayerDataManager::GetItemNum(fuel.item) / fuel.eachSecond);
	radTimeTxt->Set(TimeHelp::CoverNumberToTimerColon(left));
}

void BuildTypeTag::Frame(float dt)
{
	// ShowProgress stands first because it also redraws the bar and the time, which must happen
	// every frame.
	if(ShowProgress() != building->IsShown() || (sinceLook += dt) >= 1) IsShow();
}

}
