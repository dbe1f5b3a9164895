/*
 * Free helpers that several panels of the mode share: they pick pictures by number, dress a row by
 * its place, show what was won and lead from one panel to another. They keep no state of their
 * own, but work from their arguments, the current profile and the shared managers. The task
 * manager, the building manager and a building may be missing; the count is then zero, or nothing
 * happens.
 */
#include "modes/logistic/panels.h"
#include "camp/build_panels.h"
#include "camp/buildings/build_panel_data.h"
#include "config/item_tables.h"
#include "config/logistic_shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/common_popups.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_type.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

Picture PlacePicture(int place)
{
	constexpr int medals = 3, last = 6;
	// Places out of range borrow the nearest picture: 2 gives "medal_2", 5 gives "place_5", 40
	// gives "place_6", and 0 gives "medal_1".
	const int shown = std::clamp(place, 1, last);
	return AssetManager::Instance().LoadTexture(
	    "modes", (shown <= medals ? "medal_" : "place_") + std::to_string(shown));
}

void ShowPlaceOn(Image& back, Image& medal, Text& number, int place)
{
	static constexpr const char* looks[]{"rankOther", "rankFirst", "rankSecond", "rankThird"};
	// Whatever has no medal takes look 0, so the index stays within looks: place 2 gives
	// "rankSecond" and a medal, 7 gives "rankOther" and "7", 0 gives "rankOther" and "--".
	const bool hasMedal = place >= 1 && place <= 3;
	SetStyle(back.object, looks[hasMedal ? place : 0]);
	medal.object.Show(hasMedal);
	if(hasMedal) medal.picture = PlacePicture(place);
	number.object.Show(!hasMedal);
	number.Set(place > 0 ? std::to_string(place) : "--");
}

Picture RivalPicture(int avatar)
{
	return AssetManager::Instance().LoadTexture("rankavatar", "rankAvatar_" + std::to_string(avatar));
}

Picture ActivityPicture(const char* name, int activity)
{
	return AssetManager::Instance().LoadTexture("activityui", name + std::to_string(activity));
}

void ShowWon(const OrderedMap<int, double>& rewards)
{
	vector<RewardInfo> shown;
	for(const auto& [item, amount] : rewards) shown.push_back({item, amount});
	// With nothing won the panel isn't opened at all, and an opening that yields none is passed
	// over.
	RewardPanel* const panel = shown.empty() ? nullptr : UIMgr::OpenUIAndReturnThis<RewardPanel>();
	if(panel) panel->ShowReward(shown, false);
}

string WonAmount(const GameConsole_Data& prize) { return AmountOf({prize.ItemGameConsole, double(prize.RewardNum)}); }

void ShowTasksToClaim(Object& badge, Text& count)
{
	const LogisticsBaseActivtityTaskManager* const tasks = LogisticsBaseActivtityTaskManager::Instance();
	const int complete = tasks ? tasks->getComTaskNum() : 0;
	badge.Show(complete > 0);
	count.Set(std::to_string(complete));
}

void OpenMachine()
{
	// The first of the two types that has a building wins; with neither built, nothing is clicked.
	for(const int type : {B_event2_Slot, B_event3_Slot})
		if(const int building = PlayerDataManager::GetBuildIDByType(type)) return GlobeFunction::ClickBuild(building);
}

void LeaveBuilding(int building, bool keepsCamera)
{
	// EndCloseUp is for the usual way out; with keepsCamera the building itself is told that its
	// close-up ends, if it is found.
	if(!keepsCamera) return EndCloseUp(building);
	const BuildManager* const builds = BuildManager::Instance();
	if(BuildBase* const place = builds ? builds->GetBuild(building) : nullptr) place->CloseUpShowEnd();
}

void AskForCoins()
{
	const string coin = Words(CurrentProfile().coinName);
	UIMgr::ShowPanel<TipDialog>(
	    TipDialogData(Words("modes.tokens_missing", coin), [] { UIMgr::ShowPanel<LogisticShopPanel>(); }));
}

}
