/*
 * Lists a mode's tasks and hands each row its callbacks for going, claiming and refreshing; the
 * derived panel supplies the tracker and the way to a task.
 */
#include "modes/shared/mode_task_panel.h"
#include "engine/panels/ui_mgr.h"
#include "game/reward_grant.h"
#include "game/ui/task_item.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_FIELDS_OF(ModeTaskPanel, UIBase, m_itemContent)

void ModeTaskPanel::Refresh()
{
	TaskTracker& tasks = Tasks();
	tasks.FillCurTasks();
	vector<int> shown = tasks.GetCurTaskList();
	// Complete tasks move to the front and the rest keep their order. Of 1, 2, 3, 4 with 2 and 4
	// complete, the list becomes 4, 2, 1, 3.
	const auto open = std::ranges::stable_partition(shown, [&](int id) { return tasks.CheckTaskComplete(id); });
	std::reverse(shown.begin(), open.begin()); // of those to claim the last one first
	const TaskList list{&tasks,
	    [this](const TaskRow& task) {
		    UIMgr::Hide(object.name); // the button has clicked
		    Go(task);
	    },
	    [this](int task) { return Claim(task); }, [this] { Refresh(); }};
	FillTasks(*m_itemContent, list, std::move(shown));
}

bool ModeTaskPanel::Claim(int task)
{
	// Copied before the task is closed, because Give needs the row afterwards. If CloseTask
	// refuses, no reward is given.
	const TaskRow row = Tasks().GetTaskRow(task);
	if(!Tasks().CloseTask(task)) return false;
	Give(row);
	return true;
}

void ModeTaskPanel::Give(const TaskRow& task)
{
	GlobeFunction::OpenReward({{task.reward.rewardId, task.reward.rewardNum}}, OpenType::DataAndView);
}

}
