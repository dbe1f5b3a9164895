/*
 * Fills the table of events that are announced on the home page. A home entry gives a button's
 * name, a test for whether it shows and what a press does, and some add a text for the time left
 * and one more test. The red dots pair a button's name with a test for whether something waits.
 * The functions hold nothing themselves: they read the player's saved data afresh at each call, so
 * a change there tells at the next asking.
 */
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/panels/events.h"
#include "game/ui/common_popups.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/seven_days.h"
#include "rules/events/time_challenge.h"
#include "rules/events/war_order.h"
#include "rules/features.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

ActiveGameManageData& Rotation() { return PlayerDataManager::activeGameManageData(); }
SevenDaySaveData& SevenDays() { return PlayerDataManager::sevenDaySaveData(); }
WarOrderData& Pass() { return PlayerDataManager::warOrderData(); }
TimeChallengeData& Challenge() { return PlayerDataManager::GetTimeChallengeData(); }
string Until(DateTime end) { return SpanUntil(end, 1); }

// --- Side modes -----------------------------------------------------------------------

// Each has two buttons: one while it can be played, and one that tells of it on the day before.
template<int activity>
bool Runs()
{
	// The mode is a template argument, so that each Runs<...> is a function without parameters and
	// fits the table beside the lambdas.
	return IsOpen(Feature::SideModes) && Rotation().GetAnyActivitiesID() == activity;
}

template<int activity>
bool ComesNext()
{
	return IsOpen(Feature::SideModes) && Rotation().GetNextActivitiesID() == activity;
}

// Names no mode, so the three entries can share it. It reads through activeGameData1 and
// minGameInfo, and both must be set when it is called.
string RunsUntil() { return Until(Rotation().activeGameData1->minGameInfo->endTime); }

template<int activity>
void Preview()
{
	UIMgr::ShowPanel<PrepareActivityEntrancePanel>(ActivityEntrancePanelData(activity));
}

template<int activity>
void Enter()
{
	// Only GodGunsEm has a panel of its own. The others share one and are told apart by the id in
	// the data.
	const char* const panel = activity == GodGunsEm ? "GodGunActivityPanel" : "ActivityEntrancePanel";
	UIMgr::Show(panel, ActivityEntrancePanelData(activity));
}

// --- The other events ------------------------------------------------------------------

bool SevenDaysShow()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	// Chapter 1 has no button. Chapter 2 shows it whatever the day, even before the event has
	// begun; from chapter 3 on it goes once curDay is past the last day.
	return chapter == 2 || (chapter > 2 && SevenDays().curDay <= SevenDaySaveData::Days);
}

void OpenSevenDays()
{
	// The button can show before the event is open, so a press may come too early and is answered
	// with words instead of the panel.
	if(SevenDays().ActivityIsOpen())
		UIMgr::ShowPanel<SevenDayPanel>();
	else
		UICommonPopup::Show(Words("seven_days.begins_later"));
}

// As long as it can still give something.
bool ChallengeShows()
{
	const LimitedChallengeTaskManager* const tasks = LimitedChallengeTaskManager::Instance();
	const bool canClaim = tasks && tasks->CanClaim();
	// A challenge that is over keeps its button while a prize can be claimed or something
	// exchanged. The newbie test outweighs all three reasons.
	return !PlayerDataManager::IsHaveNewbie(false) && (Challenge().IsHeld() || canClaim || Challenge().CanExchange());
}

}

// The first three names are also looked up by GoToEventTask for its pointing finger, and the red
// dots repeat those of the last three entries, so a renamed button has to change in each place.
const Announced events{{
    .home = {{"godGunsbtn", Runs<GodGunsEm>, Enter<GodGunsEm>, RunsUntil},
        {"logisticbtn", Runs<LogisticBaseEm>, Enter<LogisticBaseEm>, RunsUntil},
        {"toyFactorybtn", Runs<ToyFactoryEm>, Enter<ToyFactoryEm>, RunsUntil},
        {"readyGodgunsBtn", ComesNext<GodGunsEm>, Preview<GodGunsEm>},
        {"readyLogisticBaseBtn", ComesNext<LogisticBaseEm>, Preview<LogisticBaseEm>},
        {"readyToyFactoryBtn", ComesNext<ToyFactoryEm>, Preview<ToyFactoryEm>},
        {"warOrderBtn", [] { return PlayerDataManager::g_playerData().warOrderOpen && Pass().IsPlaying(); },
            [] { UIMgr::ShowPanel<WarOrderPanel>(); }, [] { return Until(Pass().playTime); }},
        {"celebrationBtn", SevenDaysShow, OpenSevenDays,
            [] { return SevenDays().ActivityIsOpen() ? Until(SevenDays().endTime) : string(); },
            [] { return !SevenDays().isOpen; }},
        {"timeChallengeBtn", ChallengeShows, [] { UIMgr::ShowPanel<TimeChallengePanel>(); },
            [] { return Challenge().IsHeld() ? Until(Challenge().EndTime()) : string(); }}},
    .redDots = {{"warOrderBtn", [] { return Pass().IsHaveWarOrderRed(); }},
        {"celebrationBtn", [] { return SevenDays().ActivityIsOpen() && SevenDays().AnythingWaits(); }},
        {"timeChallengeBtn",
            [] {
	            const LimitedChallengeTaskManager* const tasks = LimitedChallengeTaskManager::Instance();
	            return tasks && tasks->CanClaim();
            }}},
}};

}
