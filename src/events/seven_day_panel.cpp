/*
 * Shows the event's challenges by day and its track of point prizes. ChooseDay picks the list of
 * tasks, and Refresh redraws track, last prize, days and tasks from the save data and the config
 * tables. A claim goes to the save data first, and the prize is opened and the panel redrawn after
 * it was accepted. Changes of item counts and of the day lead to Refresh too, while the panel is
 * live.
 */
#include "events/seven_day_panel.h"
#include "camp/chapters/skin_panels.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "config/season_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "events/event_ways.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/events/seven_days.h"
#include "rules/item_events.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT(
    SevenDayItem, gotoBtn, rewardBtn, receivedObj, bgObj1, bgObj2, titleTxt, progressTxt, targetTxt, rewardNumTxt)
HOST_COMPONENT(SevenDayRewardNode, rewardBtn, reachObj, unreachObj, waitsObj, receivedObj, needTxt)
HOST_COMPONENT_OF(SevenDayPanel, UIBase, demTxt, scoreTxt, timeTxt, maxNeedTxt, addDemBtn, maxRewardBtn, trackContent,
    nodes, maxReachObj, maxReceivedObj, dayBtns, taskItem, track, tasks, proImg, maxProImg)

namespace {

SevenDaySaveData& Event() { return PlayerDataManager::sevenDaySaveData(); }
int Points() { return int(PlayerDataManager::GetItemNum(SevenDaySaveData::Points)); }
const vector<SevenDayInfo_Data>& Steps() { return SevenDayInfo_Manage::DataArray(); }

// Rows and nodes hold no link to their panel, so they look it up here, and nothing happens if
// there is none.
void RefreshPanel()
{
	if(SevenDayPanel* const panel = UIMgr::GetUI<SevenDayPanel>()) panel->Refresh();
}

void TellWhyNot(int step)
{
	// Speaks up when points are short; a refusal for another reason stays silent. The step must be
	// in the table, since its row is read without a test.
	if(Points() < SevenDayInfo_Manage::GetDataByID(step)->RequirementProgress)
		UICommonPopup::Show(Words("lampwagon.not_enough", ItemName(SevenDaySaveData::Points)));
}

string Title(const SevenDayChallenge_Data& row)
{
	const Box_Data* const box = Box_Manage::GetDataByID(row.ShopBoxId);
	// A box takes precedence and fills the text with its name alone. Otherwise the text gets the
	// chapter's name, empty if there is no such chapter, and the target value.
	if(box) return LanguageManager::GetTranstion(row.SevenTaskDes, LanguageManager::GetTranstion(box->BoxName));
	const Chapter_Data* const chapter = Chapter_Manage::GetDataByID(row.IsChapterID);
	const string place = chapter ? LanguageManager::GetTranstion(chapter->ChapterName) : "";
	return LanguageManager::GetTranstion(row.SevenTaskDes, place, row.SevenComValue);
}

}

// --- Challenges -------------------------------------------------------------------

void SevenDayItem::Show(int id)
{
	const SevenDayChallenge_Data* const row = SevenDayChallenge_Manage::GetDataByID(id);
	if(!row) return;
	const RewardType_Enum state = Event().TaskCanReward(id);
	const int progress = Event().GetTaskPro(id);
	titleTxt->Set(Title(*row));
	progressTxt->Set(Coloured(std::to_string(progress), progress >= row->SevenComValue));
	targetTxt->Set("/" + std::to_string(row->SevenComValue));
	rewardNumTxt->Set(std::to_string(row->SevenRewardNum));
	bgObj1->Show(row->SceneColor == 1);
	bgObj2->Show(row->SceneColor != 1);
	gotoBtn->object.Show(state == RewardType_Enum::RT_notRe);
	rewardBtn->object.Show(state == RewardType_Enum::RT_canRe);
	receivedObj->Show(state == RewardType_Enum::RT_haveRed);
	// The handlers keep the pointer to the table's row, so the table must stay loaded as long as
	// they can be pressed.
	gotoBtn->onPress = [row] {
		// A challenge tied to another chapter opens the map and leaves this panel as it is. A
		// chapter id below 1 ties it to none.
		const bool isElsewhere = row->IsChapterID >= 1 && row->IsChapterID != PlayerDataManager::GetCurChapterID();
		if(isElsewhere) return UIMgr::Show("ChapterMapPanel", {});
		if(GoToEventTask(ChapterTaskType(row->SevenType))) UIMgr::HideUI<SevenDayPanel>();
	};
	rewardBtn->onPress = [id, row] {
		// The save data decides: if it refuses, no reward is opened.
		if(!Event().ReceiveTaskFun(id)) return;
		GlobeFunction::OpenReward({{row->SevenRewardId, double(row->SevenRewardNum)}}, OpenType::DataAndView);
		RefreshPanel();
	};
}

void SevenDayPanel::ShowTasks()
{
	FillRows(*taskItem->Parent(), int(tasksOfDay.size()),
	    [&](Object& row, int index) { row.Get<SevenDayItem>()->Show(tasksOfDay[size_t(index)]); });
}

// --- Prizes -----------------------------------------------------------------------

void SevenDayRewardNode::Show(int id)
{
	const SevenDayInfo_Data* const step = SevenDayInfo_Manage::GetDataByID(id);
	if(!step) return;
	const RewardInfo reward{step->ProgressRewardItem, double(step->ProgressRewards)};
	ShowReward(object, reward);
	needTxt->Set(std::to_string(step->RequirementProgress));
	// Reached depends on points alone, so a step that was already taken still shows as reached
	// beneath its received mark.
	reachObj->Show(Points() >= step->RequirementProgress);
	unreachObj->Show(Points() < step->RequirementProgress);
	waitsObj->Show(Event().CanClaimStep(id));
	receivedObj->Show(Event().receiveReward.Has(id));
	rewardBtn->onPress = [id, reward] {
		if(!Event().ReceiveRewardFun(id)) return TellWhyNot(id);
		GlobeFunction::OpenReward({{reward.rewardId, reward.rewardNum}}, OpenType::DataAndView);
		RefreshPanel();
	};
}

namespace {

constexpr float apart = 140; // steps on the track

// How far the points reach along the track, in its own units. Between two steps they rise evenly.
float Reach(int points)
{
	// With steps at 10, 30 and 60, 20 points pass the first step and lie halfway to the second:
	// 140 * (1 + 10 / 20) = 210. From 30 points on, the result is 280, the whole track, since the
	// last step is left out of the loop.
	int from = 0;
	for(size_t i = 0; i + 1 < Steps().size(); ++i)
	{
		const int to = Steps()[i].RequirementProgress;
		if(points < to) return apart * (float(i) + float(points - from) / float(to - from));
		from = to;
	}
	return apart * float(Steps().size() - 1);
}

}

void SevenDayPanel::ShowTrack()
{
	// The last step has no node here, as ShowLastPrize draws it apart. Refresh makes sure that
	// there are two steps, or the width would be zero.
	const int steps = int(Steps().size()) - 1;
	const float width = apart * float(steps);
	FillRows(*nodes, steps, [](Object& node, int index) {
		node.SetPosition({apart * float(index + 1), 0, 0});
		node.Get<SevenDayRewardNode>()->Show(Steps()[size_t(index)].SevenInfoID);
	});
	proImg->fill = Reach(Points()) / width;
	scoreTxt->Set(std::to_string(Points()));
}

void SevenDayPanel::ShowLastPrize()
{
	const SevenDayInfo_Data& last = Steps().back();
	// The last bar starts at the step before it. With steps at 100 and 150, 125 points fill half.
	const int before = Steps()[Steps().size() - 2].RequirementProgress;
	maxNeedTxt->Set(std::to_string(last.RequirementProgress));
	maxProImg->fill = float(Points() - before) / float(last.RequirementProgress - before);
	maxReachObj->Show(Event().CanClaimStep(last.SevenInfoID));
	maxReceivedObj->Show(Event().receiveReward.Has(last.SevenInfoID));
}

// The first prize that was not taken yet comes into view, behind the last one that was: both are seen whole.
void SevenDayPanel::ScrollToPrize()
{
	// The search stops at the last step even if that was taken too, so the index stays valid.
	int first = 0;
	while(first + 1 < int(Steps().size()) && Event().receiveReward.Has(Steps()[size_t(first)].SevenInfoID)) ++first;
	const float room = trackContent->GetRect()->Size().x - track->object.GetRect()->Size().x;
	// Node first - 1 sits at 140 * first, and the view begins half a step before it. For first = 3
	// that is 350, and with 700 units of room the scroll stands at 0.5. For first = 0 the negative
	// value is clamped to 0.
	track->SetAt({room > 0 ? std::clamp(apart * (float(first) - .5f) / room, 0.f, 1.f) : 0, 0});
}

void SevenDayPanel::TakeLastPrize()
{
	const SevenDayInfo_Data& last = Steps().back();
	if(!Event().ReceiveRewardFun(last.SevenInfoID)) return TellWhyNot(last.SevenInfoID);
	// Unlike the other steps, this prize gets the skin panel and not OpenReward.
	UIMgr::ShowPanel<GetRaderSkinPanel>(GetRaderSkinPanelData(last.ProgressRewardItem));
	Refresh();
}

// --- Days ---------------------------------------------------------------------------

void SevenDayPanel::ChooseDay(int day)
{
	curChooseDay = day;
	// The list is fetched when a day is chosen and not in Refresh, so a claim doesn't reorder the
	// rows. The scroll position is reset here for the same reason.
	tasksOfDay = Event().TasksOf(day);
	Refresh();
	tasks->SetAt({0, 1});
}

void SevenDayPanel::ShowDays()
{
	// These are the child indices of a day button, so their order must match its layout.
	enum
	{
		Plain,
		Frame,
		Number,
		Dot
	};
	for(int i = 0; i < dayBtns->ChildCount(); ++i)
	{
		Object& button = *dayBtns->Child(i);
		const int day = i + 1;
		const bool isOpen = day <= Event().curDay, isChosen = day == curChooseDay;
		// A closed day looks closed even if chosen. With curDay 3 and day 2 chosen, days 1 and 3
		// get daybg1, day 2 daybg2 and day 4 daybg3.
		const char* const ground = !isOpen ? "daybg3" : isChosen ? "daybg2" : "daybg1";
		button.Get<Image>()->picture = AssetManager::Instance().LoadTexture("sevenday", ground);
		button.Child(Plain)->Show(isOpen && !isChosen);
		button.Child(Frame)->Show(isChosen);
		button.Child(Number)->Show(!isOpen || isChosen);
		button.Child(Dot)->Show(isOpen && !isChosen && Event().DayWaits(day));
		button.Get<Button>()->onPress = [this, day] {
			if(day > Event().curDay) return UICommonPopup::Show(Words("seven_days.opens_on_day", day));
			if(day != curChooseDay) ChooseDay(day);
		};
	}
}

// --- The panel ------------------------------------------------------------------------

void SevenDayPanel::OnInit()
{
	addDemBtn->onPress = [] { UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Diamond)); };
	maxRewardBtn->onPress = [this] { TakeLastPrize(); };
	// Any item counts, as both the points and the Glints on show are items. The listeners are set
	// up once, hence the test that the panel is live.
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int, double) {
		if(object.IsLive()) Refresh();
	}));
	Keep(Module<TaskEvents>().sevenDayRefreshDay.Listen([this] {
		// When the event is over, the panel closes instead of redrawing.
		if(object.IsLive()) Event().ActivityIsOpen() ? Refresh() : UIMgr::HideUI<SevenDayPanel>();
	}));
}

void SevenDayPanel::OnShow(UIDataBase*)
{
	timeTxt->object.Find<Countdown>()->Until(Event().endTime);
	ChooseDay(std::clamp(Event().curDay, 1, SevenDaySaveData::Days));
	// Done on opening and not in Refresh, so the track stays where the player left it after a
	// claim.
	ScrollToPrize();
}

void SevenDayPanel::Refresh()
{
	demTxt->Set(GlobeFunction::NumberExtension(PlayerDataManager::GetItemNum(Item::Glints), 2));
	// ShowLastPrize reads the last two steps and ShowTrack divides by the track's width, so fewer
	// than two steps end the redraw here.
	if(Steps().size() < 2) return;
	ShowTrack();
	ShowLastPrize();
	ShowDays();
	ShowTasks();
}

}
