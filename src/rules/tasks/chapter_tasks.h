#pragma once
#include "host/basics/ordered_map.h"
#include "rules/tasks/chapter_lists.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

struct Task_Data;

// The tasks of the current chapter. Each claim also fills the current stage, which pays a reward of its own when it is
// full. A stage that is due waits here until somebody claims it, so whoever shows it, it is paid once.
class ChapterTaskDataManager : public TaskManager<ChapterTaskDataManager>
{
public:
	bool redTipIsShow = false; // the player has looked at the way to the next chapter
	int toldToBeDone = 0; // the chapter whose way on somebody has told him of, in this visit

	optional<RewardInfo> ClaimTask(int taskId); // marks it and shows the next one; none when it was not complete

	int StagesTaken() const; // whose prizes the player has
	int getBigStageNum() const; // from 1
	int getLittleStageNum() const; // claims that count for it
	int StageNeeds() const; // claims that fill it
	bool StageIsDue() const;
	optional<RewardInfo> ClaimStage(); // none when it isn't due
	RewardInfo StageReward() const;

	void CompleteAllTaskByCurChapter(); // for authors: all tasks and stages, without their rewards

	void AddItem(int itemId, double itemNum) override;
	void Fields(FieldList&) override;

private:
	static ChapterTaskData* Data(); // none in activities
	vector<Task> Tasks() const override;
	vector<int>* Shown() const override;
	TaskRow RowOf(const Task& task) const override;
};

}
