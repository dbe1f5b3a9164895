#pragma once
#include "host/ui/ui.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

// What a list of tasks does with its rows.
struct TaskList
{
	TaskTracker* tasks = nullptr;
	function<void(const TaskRow&)> go; // to where it is done
	function<bool(int task)> claim; // whether this press claimed it
	Action claimed; // once the row has shrunk
};

// While they show, tasks keep their rows and a new one takes that of the claimed one: whoever claims them one after the
// other finds the next where he saw it.
void FillTasks(Object& rows, const TaskList& list, vector<int> tasks);

// One task of a list: what to do, how far it is, what it pays, and the way there or the claim.
class ChapterTaskItem : public Component
{
public:
	void InitItem(const TaskList& list, int taskId);
	int GetTaskId() const { return m_taskId; }
	void UpdateItem();

	void Created() override;
	void Frame(float) override { UpdateItem(); }
	void Hidden() override { m_taskId = 0; }
	void Fields(FieldList&) override;

private:
	void OnReceiveBtnClick();
	TaskList list;
	int m_taskId = 0;
	Ref<Image> taskIcon;
	Ref<Text> desTxt, progressTxt;
	Ref<Button> goBtn, receiveBtn;
	Ref<Object> bg, completeBg, addBadge, upBadge, reward;
};

}
