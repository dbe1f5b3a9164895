/*
 * Keeps the saved steps of each gift trigger and opens the panels of the packs. A trigger goes
 * from nothing to Armed in GiftOpenCheck, to Offered in GiftIsNew and to Seen once its panel
 * shows, all in the player's giftOpenDic. GiftIsNew also enters the pack in the pay gift data, so
 * it has to come before GiftIsOpenUI. OpenGiftPack works without these steps and can be called
 * directly.
 */
#include "game/gift_triggers.h"
#include "config/app_const.h"
#include "config/gift_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "game/globe_function.h"
#include "game/panels/home.h"
#include "game/panels/shop.h"
#include "game/ui/common_popups.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"

namespace TessaryGame {

namespace {

// The numbers are in saved games and their order counts: GiftOpenCheck treats all up to Armed as
// not yet offered. 0 is a forgotten need.
enum TriggerState // as saved
{
	Armed = 1,
	Offered,
	Seen
};
enum class Pack
{
	Direct,
	MultipleChoice,
	AstralAccumulate
};

// The higher bound is tested first: 10001001 is AstralAccumulate, 1001001 MultipleChoice, 2010
// Direct. Pass the gift's number and not its key, since 2004012 would count as MultipleChoice.
Pack PackOf(int giftID)
{
	return giftID > 10001000 ? Pack::AstralAccumulate : giftID > 1001000 ? Pack::MultipleChoice : Pack::Direct;
}

bool IsSwitchedOff(int giftID) { return Contains(AppConst::GiftCloseArr, giftID); }

bool IsForEachBuilding(int giftID) { return giftID == 2004 || giftID == 2010; }
// Gift 2004 at building 12 has the key 2004012. GiftsAreSeen gets the gift back by dividing by
// 1000, so building numbers must stay below 1000.
int KeyOf(int giftID, int buildID) { return IsForEachBuilding(giftID) ? buildID + giftID * 1000 : giftID; }

// The saved state, none before the need first arose or when the gift is switched off.
int* StateOf(int giftID, int buildID)
{
	if(IsSwitchedOff(giftID)) return nullptr;
	return PlayerDataManager::g_playerData().giftOpenDic.Find(KeyOf(giftID, buildID));
}

bool IsShowing(Pack pack)
{
	switch(pack)
	{
	case Pack::AstralAccumulate: return UIMgr::GetShowUI<AstralAccumulatePanel>();
	case Pack::MultipleChoice: return UIMgr::GetShowUI<MultipleChoicePanel>();
	case Pack::Direct: break;
	}
	// Direct packs have two panels, as OpenGiftPack picks one by ActivityId.
	return UIMgr::GetShowUI<DirectGiftPackPanel>() || UIMgr::GetShowUI<ActivityGiftPackPanel>();
}

bool IsDaily(int giftID)
{
	const DirectGiftPack_Data* const row = DirectGiftPack_Manage::GetDataByID(giftID);
	return PackOf(giftID) == Pack::Direct && row && row->DayOpen == 1;
}

}

void GlobeFunction::GiftOpenCheck(int giftID, int buildID)
{
	PlayerData& player = PlayerDataManager::g_playerData();
	const int chapter = PlayerDataManager::GetCurChapterID();
	// Going back to an earlier chapter arms nothing, except in an activity.
	const bool isOldChapter = chapter != player.maxChapterID && !PlayerDataManager::IsActivity(chapter);
	if(IsSwitchedOff(giftID) || isOldChapter) return;
	// An offer made or seen is not armed again, unless the pack is daily; Notice limits those by
	// GiftIsNextDay.
	const int* const state = StateOf(giftID, buildID);
	if(!state || *state <= Armed || IsDaily(giftID)) player.giftOpenDic.Set(KeyOf(giftID, buildID), Armed);
}

void GlobeFunction::GiftIsNew(int giftID, int buildID)
{
	int* const state = StateOf(giftID, buildID);
	// Only an armed trigger goes on, so repeated calls don't enter the pack twice.
	if(!state || *state != Armed) return;
	*state = Offered;
	PayGiftPackData& packs = PlayerDataManager::payGiftPackData();
	switch(PackOf(giftID))
	{
	case Pack::AstralAccumulate: packs.InitastralAccumulate(); break;
	case Pack::MultipleChoice: packs.InitMultipleChoice(); break;
	case Pack::Direct: packs.directGiftPackData.AddGiftPackInfo(giftID); break;
	}
}

void GlobeFunction::GiftForget(int giftID)
{
	int* const state = PlayerDataManager::g_playerData().giftOpenDic.Find(giftID);
	// The entry stays with 0, from which GiftOpenCheck can arm it again.
	if(state && *state == Armed) *state = 0;
}

// An offer whose panel does not open, for instance while the tutorial is on, stays due.
void GlobeFunction::GiftIsOpenUI(int giftID, bool checkUI, int buildID)
{
	const int* const state = StateOf(giftID, buildID);
	if(!state || *state != Offered || (checkUI && IsHaveUI())) return;
	const Pack pack = PackOf(giftID);
	// IsHaveUI covers the tutorial too, but is skipped without checkUI. A panel of this kind must
	// not be open yet, or the test after opening would take it for this offer's.
	if(UIMgr::GetShowUI<GuidePanel>() || IsShowing(pack)) return;
	switch(pack)
	{
	case Pack::AstralAccumulate: UIMgr::ShowPanel<AstralAccumulatePanel>(); break;
	case Pack::MultipleChoice: UIMgr::ShowPanel<MultipleChoicePanel>(); break;
	case Pack::Direct: OpenGiftPack(giftID, true); break;
	}
	// What opens the panel may have refused, so only a panel really showing makes the offer Seen.
	if(!IsShowing(pack)) return;
	PlayerDataManager::g_playerData().giftOpenDic.Set(KeyOf(giftID, buildID), Seen);
}

void GlobeFunction::GiftsAreSeen(const vector<int>& gifts)
{
	// With 2010 in the list, key 2010014 is seen too, as are the offers of its other buildings.
	const auto isSeen = [&gifts](int key) {
		return Contains(gifts, key) || (IsForEachBuilding(key / 1000) && Contains(gifts, key / 1000));
	};
	for(auto& [key, state] : PlayerDataManager::g_playerData().giftOpenDic)
		if(state == Offered && isSeen(key)) state = Seen;
}

void GlobeFunction::GiftsHaveButtons()
{
	// Armed needs are left alone and can still become offers that show themselves.
	for(auto& [key, state] : PlayerDataManager::g_playerData().giftOpenDic)
		if(state == Offered) state = Seen;
}

bool GlobeFunction::GiftIsNextDay(int giftID)
{
	auto& times = PlayerDataManager::g_playerData().giftOpenTimeDic;
	const DateTime now = TimeHelp::GetNowTime();
	const DateTime* const last = times.Find(giftID);
	// Compares calendar dates, not hours: 23:59 and 00:01 are two days. A true answer stores the
	// time, so a second call on that day gives false.
	if(last && last->Date() == now.Date()) return false;
	times.Set(giftID, now);
	return true;
}

void GlobeFunction::DiamondShortage() { UICommonPopup::Show(Words("general.not_enough_glints")); }

// Leaves the saved step as it is; GiftIsOpenUI sets it.
bool GlobeFunction::OpenGiftPack(int id, bool chekeGuide)
{
	if(chekeGuide && UIMgr::GetShowUI<GuidePanel>()) return false;
	if(!PlayerDataManager::payGiftPackData().directGiftPackData.Offer(id)) return false;
	if(DirectGiftPack_Manage::GetDataByID(id)->ActivityId)
		UIMgr::ShowPanel<ActivityGiftPackPanel>(DirectGiftPackPanelData(id));
	else
		UIMgr::ShowPanel<DirectGiftPackPanel>(DirectGiftPackPanelData(id));
	return true;
}

}
