/*
 * Lists tasks in rows that keep their place while the list changes. A row draws its task's state
 * anew each frame; a claim frees the row, shrinks it and then tells the list's owner, whose next
 * filling can put a new task there.
 */
#include "game/ui/task_item.h"
#include "engine/assets/asset_manager.h"
#include "game/ui/task_face.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"

namespace TessaryGame {

HOST_COMPONENT(
    ChapterTaskItem, taskIcon, desTxt, progressTxt, goBtn, receiveBtn, bg, completeBg, addBadge, upBadge, reward)

void FillTasks(Object& rows, const TaskList& list, vector<int> tasks)
{
	vector<int> placed(tasks.size()); // 0: a free row
	// Rows with 7, 8 and 9 of which 8 was claimed, given 7, 9 and 12, become 7, 12 and 9. Erasing
	// leaves just the new tasks for the free rows, so the ids must be distinct.
	for(size_t i = 0; i < placed.size(); ++i)
	{
		const Object* const row = rows.Child(int(i) + 1);
		const int task = row ? row->Get<ChapterTaskItem>()->GetTaskId() : 0;
		if(std::erase(tasks, task)) placed[i] = task;
	}
	for(auto next = tasks.begin(); int& task : placed)
		if(task == 0) task = *next++;
	FillRows(rows, int(placed.size()),
	    [&](Object& row, int index) { row.Get<ChapterTaskItem>()->InitItem(list, placed[size_t(index)]); });
}

void ChapterTaskItem::Created()
{
	receiveBtn->onPress = [this] { OnReceiveBtnClick(); };
	goBtn->onPress = [this] { list.go(list.tasks->GetTaskRow(m_taskId)); };
}

void ChapterTaskItem::InitItem(const TaskList& of, int taskId)
{
	list = of;
	m_taskId = taskId;
	// Undoes the shrinking after a claim.
	object.SetScale(vec3(1));
	const TaskRow task = list.tasks->GetTaskRow(taskId);
	taskIcon->picture = AssetManager::Instance().LoadTexture("taskicon", string(task.icon));
	upBadge->Show(task.rises);
	addBadge->Show(!task.rises);
	desTxt->Set(TaskWords(task));
	ShowReward(*reward, task.reward);
	UpdateItem();
}

void ChapterTaskItem::UpdateItem()
{
	if(m_taskId == 0) return;
	const TaskRow task = list.tasks->GetTaskRow(m_taskId);
	const bool isComplete = list.tasks->CheckTaskComplete(m_taskId);
	progressTxt->Set(TaskCount(task, list.tasks->GetTaskValue(m_taskId)));
	progressTxt->object.Show(task.target > 1);
	receiveBtn->object.Show(isComplete);
	goBtn->object.Show(!isComplete);
	completeBg->Show(isComplete);
	bg->Show(!isComplete);
}

void ChapterTaskItem::OnReceiveBtnClick()
{
	if(!list.claim(m_taskId)) return;
	// Marks the row as free, so UpdateItem leaves it alone while it shrinks.
	m_taskId = 0;
	To(object, property::Scale, vec3(.1f), .2f).Done([this] { list.claimed(); });
}

}
