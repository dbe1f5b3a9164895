// Some land opens with a guide of the tutorial. Who plays without a tutorial gets it when the moment for the guide
// comes.
#include "camp/tutorial_gates.h"
#include "engine/area.h"
#include "map/world/cloud_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/wasteland/waste_manager.h"

namespace TessaryGame {

namespace {

void OpenLand()
{
	using enum GuideID_Enum;
	static constexpr struct
	{
		GuideID_Enum guide;
		int cloud = 0;
	} land[]{{GE_AddBed}, {GE_Mist1}, {GE_Repair, 2}, {GE_Cloud2, 3}, {GE_Chapter2Mist1, 2}, {GE_Chapter2Mist4, 4},
	    {GE_Chapter3Mist1, 2}, {GE_Chapter4Mist1, 2}, {GE_Chapter4Mist4, 5}, {GE_Chapter5Mist1, 2},
	    {GE_Chapter5Mist3, 4}};
	WasteManager* const waste = WasteManager::Instance();
	CloudManager* const clouds = CloudManager::Instance();
	if(HasGuides() || !waste || !clouds) return;
	for(const auto& [guide, cloud] : land)
	{
		if(!GlobeFunction::IsCanShowNewbie(guide, true)) continue;
		PlayerDataManager::GetCurChapter().CompleteNewbie(int(guide));
		clouds->ChangeToSize(cloud);
		waste->ShowOpenLand();
	}
}

}

const Announced landWithoutGuides{{.everyFrame = OpenLand}};

}
