#include "modes/shared/mode_task_panel.h"
#include "engine/ui_mgr.h"
#include "game/rewards.h"
#include "game/ui/task_item.h"
#include "game/ui/widgets.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS_OF(ModeTaskPanel, UIBase, m_mask, m_itemContent)

void ModeTaskPanel::OnInit()
{
	m_mask->onPress = [this] { UIMgr::Hide(TypeName(typeid(*this).name())); };
}

void ModeTaskPanel::OnShow(UIDataBase*) { ShowTasks(); }

// Three at a time. One that is complete takes the place of one that is not.
void ModeTaskPanel::ShowTasks()
{
	constexpr size_t most = 3;
	TaskTracker& tasks = Tasks();
	while(tasks.GetCurTaskList().size() < most)
	{
		const int next = tasks.GetNextTaskId();
		if(next == 0) break;
		tasks.AddCurTask(next);
	}
	const int complete = tasks.IsCurTaskHasComplete() ? 0 : tasks.GetACompleteTask();
	if(complete != 0 && !tasks.GetCurTaskList().empty())
	{
		tasks.RemoveCurTask(tasks.GetCurTaskList().back());
		tasks.AddCurTask(complete);
	}
	vector<int> shown = tasks.GetCurTaskList();
	std::ranges::stable_partition(shown, [&](int id) { return tasks.CheckTaskComplete(id); });
	const TaskList list{&tasks,
	    [this](const TaskRow& task) {
		    m_mask->Press();
		    Go(task);
	    },
	    [this](int task) { return Claim(task); }, [this] { ShowTasks(); }};
	FillRows(*m_itemContent, int(shown.size()),
	    [&](Object& row, int index) { row.Get<ChapterTaskItem>()->InitItem(list, shown[size_t(index)]); });
}

bool ModeTaskPanel::Claim(int task)
{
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
