#include "engine/area.h"
#include "camp/build_panels.h"
#include "map/buildings/click_build_id.h"

namespace TessaryGame {

namespace {

void OpenBuilding(Object& building)
{
	if(const ClickBuildID* const click = building.Get<ClickBuildID>()) GlobeFunction::ClickBuild(click->BuildID);
}

}

const Announced camp{{.taps = {{TagType::Build, OpenBuilding}}}};

}
