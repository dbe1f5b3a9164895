// Some land opens with a guide of the tutorial. Who plays without a tutorial gets it when the moment for the guide
// comes.
#include "camp/tutorial_gates.h"
#include "config/json_manager.h"
#include "engine/area.h"
#include "home/guide/guide_step.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/wasteland/waste_manager.h"

namespace TessaryGame {

namespace {

void OpenLand()
{
	WasteManager* const waste = WasteManager::Instance();
	if(HasGuides() || !waste) return;
	for(const auto& [guide, steps] : JsonManager::Get().chapterGuideDic)
	{
		if(steps.front()->CarLevel == 0 || !GlobeFunction::IsCanShowNewbie(GuideID_Enum(guide), true)) continue;
		PlayerDataManager::GetCurChapter().CompleteNewbie(guide);
		Steps::OpenCloudOf(guide);
		waste->ShowOpenLand();
	}
}

}

const Announced landWithoutGuides{{.everyFrame = OpenLand}};

}
