#include "map/buildings/build_type_tag.h"
#include "config/building_tables.h"
#include "host/fields.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildTypeTag, building, radNoNode, notEnough, proImg, typeImg, itemImg, timeTxt, radTimeTxt)

using enum BuildShowType_Enum;

void BuildTypeTag::HideParts()
{
	building->Hide();
	radNoNode->Hide();
	notEnough->Hide();
	typeImg->object.Hide();
}

void BuildTypeTag::SetUp(bool isUp)
{
	if(isUp && !isShow) Pop();
	isShow = isUp;
}

void BuildTypeTag::SetActive(bool show)
{
	object.Show(show);
	if(!show) isShow = false;
}

void BuildTypeTag::IsShow()
{
	HideParts();
	if(!PlayerDataManager::GetBuildDataByID(buildID)) return;
	if(ShowProgress())
	{
		object.Show(); // even while the roofs are off
		SetUp(true);
		return;
	}
	getType = GlobeFunction::GetBuildShowType(buildID).front();
	if(getType == BT_RadNoTime)
	{
		radNoNode->Show();
		SetUp(false);
		return;
	}
	typeImg->picture = StateIcon(getType);
	typeImg->object.Show(bool(typeImg->picture));
	SetUp(bool(typeImg->picture));
}

// Whether it is under construction or rising.
bool BuildTypeTag::ShowProgress()
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build || (build->isBuildOk && !build->isUpIng)) return false;
	const auto* const site = BuildChapter_Manage::GetDataByID(buildID);
	const auto* const level = BuildLevelChapter_Manage::GetDataByID(buildID * 1000 + build->buildLv);
	const double length = !build->isBuildOk ? (site ? site->UnlockTime : 0) : level ? level->UpgradeTime : 0;
	const double left = std::max((build->buildingTime - TimeHelp::GetNowTime()).TotalSeconds(), 0.);
	building->Show();
	proImg->fill = length > 0 ? float(1 - left / length) : 1;
	timeTxt->Set(TimeHelp::CoverNumberToTimerColon(float(left)));
	return true;
}

void BuildTypeTag::ShowItemNotEnough(int itemID)
{
	HideParts();
	getType = BT_NotEnough;
	itemImg->picture = ItemIcon(itemID);
	notEnough->Show();
	SetUp(true);
}

void BuildTypeTag::RemoveItemNotEnough()
{
	if(getType == BT_NotEnough) IsShow();
}

bool BuildTypeTag::FuelIsShort()
{
	constexpr float warning = 180;
	const BuildManager* const builds = BuildManager::Instance();
	if(getType != BT_RadNoTime || !builds || builds->radarCarCustomNum == 0) return false;
	const float left = float(PlayerDataManager::GetItemNum(builds->radarCarCustomID) / builds->radarCarCustomNum);
	radTimeTxt->Set(TimeHelp::CoverNumberToTimerColon(left));
	return left < warning;
}

void BuildTypeTag::Frame(float)
{
	constexpr int RadarCar = 1;
	if(!ShowProgress() && buildID == RadarCar && getType != BT_CanUp && !FuelIsShort()) IsShow();
}

}
