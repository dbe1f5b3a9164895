/*
 * Lists the tasks of the season in folding sections and wires up the buttons of each row. The
 * panel sorts the task ids by their period, and each row then asks the task manager for its
 * progress, claims and locks. A claim calls back into the panel's Refresh, so all rows are redrawn
 * from the new state. OnShow fills the rows before it scrolls, because the search for a waiting
 * reward goes by the buttons the rows show.
 */
#include "events/season/pass_task_list.h"
#include "config/season_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "events/event_ways.h"
#include "game/number_text.h"
#include "game/panels/events.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/pass_tasks.h"
#include "rules/events/war_order.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(VidudodIdadeWarOrderTaskItem, bg, bg1, bg2, timeObj, expObj, taskComImage, huiStarlist, liangStarlist,
    taskicon, taskDesText, comNumText, expNumText, timeText, m_gotoBtn, m_receiveBtn)
HOST_COMPONENT(VidudodIdadeWarOrderTaskPanel, scroll, sections)

namespace {

VidudodIdadeWarOrderTaskManger& Tasks() { return *VidudodIdadeWarOrderTaskManger::Instance(); }

// When the side mode of a task ends; none while another one runs.
optional<DateTime> EndOf(int activity)
{
	const ActiveGameManageData& rotation = PlayerDataManager::activeGameManageData();
	if(rotation.GetActivitiesType(activity) == ActiveGameType::end) return {};
	return rotation.EndOf(activity);
}

}

// --- A task -------------------------------------------------------------------------

void VidudodIdadeWarOrderTaskItem::Show(int taskID, Action claimed)
{
	const VidudodIdadeWarOrderTask_Data* const row = VidudodIdadeWarOrderTask_Manage::GetDataByID(taskID);
	// An id without a row in the table leaves the item as it was.
	if(!row) return;
	const TaskRow task = Tasks().GetTaskRow(taskID);
	const double value = Tasks().GetTaskValue(taskID);
	const bool isComplete = Tasks().CheckTaskComplete(taskID), isDone = Tasks().IsClaimed(taskID);
	const auto renewal = PassTaskRenewal(row->NewTime);
	// Only tasks of a side mode have an end of their own. Without one, Show hides both the clock
	// and the way there.
	const optional<DateTime> end = renewal == PassTaskRenewal::Event ? EndOf(row->ActNumID) : std::nullopt;

	taskDesText->Set(LanguageManager::GetTranstion(row->TaskDesc));
	taskicon->picture = AssetManager::Instance().LoadTexture("taskicon", row->WarOrderTaskIcon);
	const string done = GlobeFunction::NumberExtension(value, 2), all = GlobeFunction::NumberExtension(task.target, 2);
	// The first number is coloured only while it falls short: at 3 of 10 the 3 is, at 10 of 10
	// nothing is.
	comNumText->Set((value < task.target ? Coloured(done, false) : done) + "/" + all);
	expNumText->Set(std::to_string(row->ExpNum));
	bg->Show(renewal == PassTaskRenewal::Event);
	bg1->Show(renewal == PassTaskRenewal::Daily);
	bg2->Show(renewal == PassTaskRenewal::Weekly);
	ShowStars(Tasks().Claims(taskID), row->CompleteNum);
	timeObj->Show(end && !isDone);
	if(end) timeText->object.Get<Countdown>()->Until(*end);
	expObj->Show(!isDone);
	taskComImage->Show(isDone);
	m_receiveBtn->object.Show(isComplete && !isDone);
	// A login task has nowhere to lead, and the task of a side mode leads somewhere only while
	// that mode runs.
	const bool hasWay = task.type != ChapterTaskType::login && (renewal != PassTaskRenewal::Event || end);
	// Asks for an incomplete task where the claim button asks for a complete one, so the two never
	// show together.
	m_gotoBtn->object.Show(hasWay && !isComplete && !isDone && !Tasks().IsLocked(taskID));
	// The handlers outlive this call, so they copy what they need and hold no reference to task.
	// The panel closes only if the way was open; otherwise the player stays with the list.
	m_gotoBtn->onPress = [type = task.type] {
		if(GoToEventTask(type)) UIMgr::HideUI<WarOrderPanel>();
	};
	m_receiveBtn->onPress = [taskID, claimed, reward = task.reward.rewardId] {
		const int marks = Tasks().Claim(taskID);
		// Zero marks mean that nothing was claimed, so no reward window opens and the list is not
		// redrawn.
		if(marks == 0) return;
		// The number given is what Claim returned; the task's reward supplies only the id.
		GlobeFunction::OpenReward({{reward, double(marks)}}, OpenType::DataAndView);
		claimed();
	};
}

void VidudodIdadeWarOrderTaskItem::ShowStars(int lit, int all)
{
	// Stars beyond the count are hidden, so a row that is used for another task keeps none of the
	// old ones. With 3 claims possible and 1 made, three stars of the first list show and one of
	// the second.
	for(int i = 0; i < huiStarlist->ChildCount(); ++i) huiStarlist->Child(i)->Show(i < all);
	for(int i = 0; i < liangStarlist->ChildCount(); ++i) liangStarlist->Child(i)->Show(i < lit);
}

// --- The list -------------------------------------------------------------------------

void VidudodIdadeWarOrderTaskPanel::Created()
{
	// A section needs its heading, with a button, as child 0 and its list as child 1; Refresh
	// fills the same child 1.
	for(const Ref<Object>& section : sections)
	{
		Button* const head = section->Child(0)->Get<Button>();
		head->onPress = [head, list = Ref<Object>(section->Child(1))] {
			list->Show(!list->IsShown());
			head->Renew(); // whoever taps twice means to open or close it once
		};
	}
}

void VidudodIdadeWarOrderTaskPanel::OnShow()
{
	// Forgets the last day, so that each opening counts as a visit, even a second one on the same
	// day.
	visited = {};
	Refresh();
	ScrollToReward();
}

// The first reward that waits comes into view.
void VidudodIdadeWarOrderTaskPanel::ScrollToReward()
{
	// Starts from the top, which is also where the list stays when no reward waits.
	scroll->SetAt({0, 1});
	for(const VidudodIdadeWarOrderTaskItem* const row : object.FindAll<VidudodIdadeWarOrderTaskItem>())
		if(row->HasReward()) return scroll->Bring(row->object);
}

// Who looks on past midnight has dropped by on the new day, too.
void VidudodIdadeWarOrderTaskPanel::Refresh()
{
	const DateTime today = TimeHelp::GetNowTime().Date();
	// The exchange stores today and returns the day before it, so redraws on the same day do not
	// visit again. It runs before the tasks are read, so the rows show what the visit has changed.
	if(std::exchange(visited, today) != today) Tasks().Visit();
	vector<vector<int>> tasks(sections.size());
	for(const int id : Tasks().AllTasks())
	{
		const auto* const row = VidudodIdadeWarOrderTask_Manage::GetDataByID(id);
		// Periods count from 1 and sections from 0: NewTime 2 goes to sections[1]. Ids without a
		// row, or with a period that has no section, are left out.
		if(row && row->NewTime >= 1 && row->NewTime <= int(sections.size()))
			tasks[size_t(row->NewTime) - 1].push_back(id);
	}
	for(size_t i = 0; i < sections.size(); ++i)
		FillRows(*sections[i]->Child(1), int(tasks[i].size()), [&, i](Object& row, int index) {
			row.Get<VidudodIdadeWarOrderTaskItem>()->Show(tasks[i][size_t(index)], [this] { Refresh(); });
		});
}

}
