#include "events/event_ways.h"
#include "camp/build_panels.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/heroes.h"
#include "game/panels/home.h"
#include "game/panels/shop.h"
#include "game/ui/common_popups.h"
#include "rules/camp/build_type.h"
#include "rules/events/activity_rotation.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

namespace {

void GoToLampwagon() { GlobeFunction::ClickBuild(Lampwagon, OpenPanelType_Enum::OP_BuildLv); }

void GoToShop(ShopOpenType page) { UIMgr::ShowPanel<ShopPanel>(ShopPanelData(page)); }

bool GoToFights()
{
	const bool isOpen = IsOpen(Feature::Fights);
	if(isOpen)
		UIMgr::Show("CheckPointUI", {});
	else
		UICommonPopup::Show(Words("later.fights"));
	return isOpen;
}

// The finger shows the button of the side mode that can be played. Early camps have none, and the map leads on.
void PointAtActivity()
{
	static constexpr const char* buttons[]{"godGunsbtn", "logisticbtn", "toyFactorybtn"};
	const int activity = PlayerDataManager::activeGameManageData().GetAnyActivitiesID();
	UIBase* const home = UIMgr::Find(NameOf<HomePagePanel>());
	Object* const button = home && activity ? home->object.FindBelow(buttons[activity - GodGunsEm]) : nullptr;
	if(!IsOpen(Feature::SideModes)) return UIMgr::Show("ChapterMapPanel", {});
	if(button) Module<TaskEvents>().taskFingerShow.Raise(*button);
}

}

bool GoToEventTask(ChapterTaskType type)
{
	using enum ChapterTaskType;
	switch(type)
	{
	case UpBuild:
	case buildingsDone:
	case whistles: GoToLampwagon(); break;
	case battleSuccess: return GoToFights();
	case openBox:
	case useDiamond:
	case films: GoToShop(ShopOpenType::Box); break;
	case openPintuBox: GoToShop(ShopOpenType::Diary); break;
	case allHeroUpStar:
	case heroLevelUps: UIMgr::ShowPanel<HeroCardPanel>(); break;
	case goActivityScene: PointAtActivity(); break;
	case rangeSteps: UIMgr::Show("GodGunActivityPanel", {}); break;
	default: break;
	}
	return true;
}

}
