/*
 * Covers the two ends of an event: the way in, the notice that it is over, and the last rewards at
 * home. The panels read the event's saved data and find its looks by activity id; a profile whose
 * activity is 0 means that the event has none. The notice holds its button back for a countdown
 * before the player can leave. The last panel shows what is due when it opens, and takes it only
 * when its button is pressed.
 */
#include "modes/logistic/entrance.h"
#include "config/activity_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/panels.h"
#include "modes/shared/step_track.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/claims.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT_OF(ActivityEntrancePanel, UIBase, enterBtn, Bg, scoreIcon, titleTxt, timeTxt, card)
HOST_COMPONENT_OF(ActivityEndPanel, UIBase, confirmbtn, confirmTime, timetxt)
HOST_COMPONENT_OF(ActivityEndRewardsPanel, UIBase, getBtn, titleTxt, rankNumTxt, scoreBg, scoreIcon, rankBg,
    rankMedalImg, rankRewardContent, notListTxt, ranking, farewell, card, flight, flightRewards)

namespace {

LogisticsBaseData& Mode() { return PlayerDataManager::logisticsBaseData(); }

void JumpTo(int chapter)
{
	if(GameSceneManager* const scenes = GameSceneManager::Instance()) scenes->JumpToChapter(chapter);
}

}

// --- The way in -------------------------------------------------------------------------

void ActivityEntrancePanel::OnInit()
{
	// The id is read at the press, so the button leads to the event that is current then.
	enterBtn->onPress = [] { JumpTo(Mode().activeID); };
}

void ActivityEntrancePanel::OnShow(UIDataBase*)
{
	const ActivityProfile& profile = ProfileOf(Mode().activeID);
	// Without a profile there is no picture, title or end to show, and the panel is left as it is.
	if(profile.activity == 0) return;
	Bg->picture = ActivityPicture("activeEntranceBg_", profile.activity);
	scoreIcon->picture = BigItemIcon(profile.score);
	titleTxt->Set(Words(profile.title));
	// Set before the countdown starts, so that it is in place whenever the end comes.
	timeTxt->onEnd = [] {
		UIMgr::HideUI<GuidePanel>(); // else it opens the way in again, to point at it
		UIMgr::HideUI<ActivityEntrancePanel>();
	};
	timeTxt->Until(PlayerDataManager::activeGameManageData().EndOf(profile.activity));
	card->Show(ReachedPoints());
	TellOfFirstActivity();
}

// Until the player has been in the Parcel Yard once, somebody tells him about it.
void ActivityEntrancePanel::TellOfFirstActivity()
{
	constexpr int guide = 9001;
	const bool isNew = Mode().activeID == ParcelYard && !PlayerDataManager::g_playerData().guideDic.Has(guide);
	// Nothing here notes that the guide was shown. It comes at each opening until guideDic has its
	// id.
	if(isNew && HasGuides()) UIMgr::ShowPanel<GuidePanel>(GuidePanelData(guide));
}

// --- The end, while the player is there ---------------------------------------------------

void ActivityEndPanel::OnInit()
{
	confirmbtn->onPress = [] { JumpTo(0); };
}

void ActivityEndPanel::OnShow(UIDataBase*)
{
	confirmbtn->object.Hide();
	confirmTime->Show();
	// A countdown from an earlier opening would write into the same text and bring the button too
	// soon.
	StopRoutines();
	Run([this]() -> Routine {
		// Counts from 10 down to 0 with both ends included. That makes eleven steps of a second,
		// and the button appears after the 0 has had its second too.
		for(int left = 10; left >= 0; --left)
		{
			timetxt->Set(Words("countdown.seconds_left", left));
			co_await Seconds(1);
		}
		confirmbtn->object.Show();
		confirmTime->Hide();
	});
}

// --- The end, at home -------------------------------------------------------------------

void ActivityEndRewardsPanel::OnInit()
{
	getBtn->onPress = [] {
		// The rewards are taken first and handed to the reward window, then this panel closes.
		GlobeFunction::OpenReward(TakeEndRewards(), OpenType::DataAndView);
		UIMgr::HideUI<ActivityEndRewardsPanel>();
	};
}

// Nobody has a place in the Night Range: a last look at it stands there.
void ActivityEndRewardsPanel::OnShow(UIDataBase*)
{
	const ActiveGameManageData& rotation = PlayerDataManager::activeGameManageData();
	// The rotation's record names the event that has ended. Either part of it may be missing, and
	// then the id in the event's own data serves.
	const bool isKnown = rotation.activeGameData1 && rotation.activeGameData1->minGameInfo;
	const int ended = isKnown ? rotation.activeGameData1->minGameInfo->activtityID : Mode().activeID;
	const ActiveGameData_Data* const row = ActiveGameData_Manage::GetDataByID(ended);
	// Decides between the ranking and the farewell; exactly one of them is shown.
	const bool hasPlaces = ProfileOf(ended).activity != 0;
	if(row) titleTxt->Set(LanguageManager::GetTranstion(row->ActiveName));
	scoreBg->picture = ActivityPicture("activeEndScoreBg_", ended);
	scoreIcon->picture = ActivityPicture("IntegralIcon_", ended);
	card->Show(ReachedPoints());
	ranking->Show(hasPlaces);
	farewell->Show(!hasPlaces);
	if(hasPlaces) ShowPlace();
	ShowFlight();
	// With nothing to claim, the button just sends the player on.
	getBtn->object.Find<Text>()->Set(Words(EndRewards().Empty() ? "general.on_we_go" : "claim.all"));
}

// The card has room for the balloon's prizes only when there are some.
void ActivityEndRewardsPanel::ShowFlight()
{
	constexpr float width = 1020, height = 1450, room = 210;
	const OrderedMap<int, double> rewards = FlightEndRewards();
	flight->Show(!rewards.Empty());
	// The height is 1450 without balloon prizes and 1450 + 210 = 1660 with them. It is set at each
	// opening, so room made earlier goes away again.
	card->object.GetRect()->SetSize({width, height + (rewards.Empty() ? 0 : room)});
	FillRows(*flightRewards, int(rewards.Size()), [&](Object& cell, int index) {
		const auto& [id, amount] = rewards.At(size_t(index));
		ShowReward(cell, {id, amount});
	});
}

// Who has fallen out of the list is still paid for his last place on it.
void ActivityEndRewardsPanel::ShowPlace()
{
	const ActiveRankData& ranking = Mode().activeRankData;
	const auto& rewards = ranking.rankRewardDic;
	// Off the list, 0 stands for no place. The text about it goes by the rewards instead: a player
	// who fell out with rewards saved sees no place, but sees his prizes and not the text.
	ShowPlaceOn(*rankBg, *rankMedalImg, *rankNumTxt, ranking.IsOnList() ? ranking.playerRank : 0);
	notListTxt->Show(rewards.Empty());
	FillRows(*rankRewardContent, int(rewards.Size()), [&](Object& cell, int index) {
		const auto& [id, amount] = rewards.At(size_t(index));
		ShowReward(cell, {id, double(amount)});
	});
}

}
