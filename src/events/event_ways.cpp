#include "events/event_ways.h"
#include "camp/task_way.h"
#include "config/building_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/heroes.h"
#include "game/panels/home.h"
#include "game/panels/shop.h"
#include "game/ui/common_popups.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/events/activity_rotation.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

namespace {

void GoToLevelOf(int building) { GoToTask({.type = ChapterTaskType::UpBuild, .building = building}); }

// The Lampwagon, and once that burns at its brightest the next building that is not as high as it can be.
int NextToRise()
{
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto next = std::ranges::find_if(
	    rows, [](const BuildChapter_Data& row) { return BuildRules::GetBuildLvByID(row.ID) < row.BuildMaxLv; });
	return next == rows.end() ? Lampwagon : next->ID;
}

void GoToBuilders()
{
	const vector<int> busy = GlobeFunction::getIsBuildAndBuildUp();
	GoToLevelOf(busy.empty() ? NextToRise() : busy.front());
}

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
	if(!IsOpen(Feature::SideModes)) return UIMgr::Show("ChapterMapPanel", {});
	static constexpr const char* buttons[]{"godGunsbtn", "logisticbtn", "toyFactorybtn"};
	const int activity = PlayerDataManager::activeGameManageData().GetAnyActivitiesID();
	UIBase* const home = UIMgr::Find(NameOf<HomePagePanel>());
	Object* const button = home && activity ? home->object.FindBelow(buttons[activity - GodGunsEm]) : nullptr;
	if(button) Module<TaskEvents>().taskFingerShow.Raise(*button);
}

}

bool GoToEventTask(ChapterTaskType type)
{
	using enum ChapterTaskType;
	switch(type)
	{
	case UpBuild: GoToLevelOf(Lampwagon); break;
	case buildingsDone: GoToLevelOf(NextToRise()); break;
	case whistles: GoToBuilders(); break; // they hurry up what is being built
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
