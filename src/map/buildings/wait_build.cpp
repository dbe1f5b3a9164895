#include "map/buildings/wait_build.h"
#include "host/fields.h"
#include "map/buildings/circle_tag.h"
#include "map/buildings/click_build_id.h"

namespace TessaryGame {

HOST_COMPONENT(ClickBuildID, BuildID)
HOST_COMPONENT(WaitBuild, lightObj)
HOST_COMPONENT(CircleTag, proImg, showObj)

void WaitBuild::Init(int buildID)
{
	costs = BuildRules::BuildCosts(buildID);
	SetLightShow(BuildRules::CanPay(costs));
}

void WaitBuild::Frame(float) { SetLightShow(BuildRules::CanPay(costs)); }

}
