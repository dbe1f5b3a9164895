/*
 * Keeps one task on show, either as open or as complete, with its words and progress. Frame picks
 * it through ChooseTask and fills the matching half; the buttons act on whatever m_taskId holds
 * when they are pressed.
 */
#include "home/task_tip.h"
#include "camp/task_way.h"
#include "events/tasks/task_claims.h"
#include "game/ui/task_face.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/chapter_tasks.h"

namespace TessaryGame {

HOST_COMPONENT(TaskTip, awaitsGift, uncompletedObj, completedObj, uncompletedBtn, completedBtn, unDesTxt, unprogressTxt,
    desTxt, progressTxt, unprogress)

void TaskTip::Created()
{
	uncompletedBtn->onPress = [this] { GoToTask(ChapterTaskDataManager::Instance()->GetTaskRow(m_taskId)); };
	completedBtn->onPress = [this] {
		uncompletedBtn->Follows(*completedBtn);
		ClaimChapterTask(std::exchange(m_taskId, 0)); // the next one shows at once
	};
}

void TaskTip::Shown()
{
	object.SetScale(vec3(0));
	To(object, property::Scale, vec3(1), .3f);
}

int TaskTip::ChooseTask() const
{
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	// Chapters before the furthest one get no task here.
	if(!tasks || PlayerDataManager::GetCurChapterID() < PlayerDataManager::GetMaxChapterID()) return 0;
	if(const int complete = tasks->GetACompleteTask()) return complete;
	const vector<int> shown = tasks->GetCurTaskList();
	return shown.empty() ? 0 : shown.front();
}

// Twice a second will do: that is how often tasks are checked.
void TaskTip::Frame(float dt)
{
	constexpr float period = .5f;
	// Without a task it looks in each frame, so the 0 that a claim leaves behind is replaced
	// without waiting for the period.
	if((sinceLook += dt) < period && m_taskId != 0) return;
	sinceLook = 0;
	m_taskId = ChooseTask();
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	const bool isComplete = m_taskId != 0 && tasks->CheckTaskComplete(m_taskId);
	uncompletedObj->Show(m_taskId != 0 && !isComplete);
	completedObj->Show(isComplete);
	awaitsGift->Show(m_taskId == 0 && tasks && tasks->StageIsDue());
	// From here on tasks needs no check: ChooseTask gives 0 when there is no manager.
	if(m_taskId == 0) return;
	const TaskRow task = tasks->GetTaskRow(m_taskId);
	const double value = tasks->GetTaskValue(m_taskId);
	(isComplete ? desTxt : unDesTxt)->Set(TaskWords(task));
	(isComplete ? progressTxt : unprogressTxt)->Set(TaskCount(task, value));
	// 3 of 12 fills .25; a target of 0 leaves the bar empty instead of dividing by it.
	unprogress->fill = task.target > 0 ? float(value / task.target) : 0;
}

}
