/*
 * Binds the columns of the task, task-bar, artifact and item tables to their row structs, and
 * answers from the item table whether an item is counted for all chapters together.
 */
#include "config/item_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(Task, TaskID, RewardID, RewardType, RewarNum, Beizhu, TaskType, BuilderID, UpType, ComValue, CollectItemID,
    TaskDesc, PreviousTask, IsComplete, HeroID, ObstacleID, UpOrAdd, TaskIcon)
MAKE_TABLE(TaskProgress, ProgressID, RewardId, RewardType, RewarNum, CompleteTaskNum)
MAKE_TABLE(Artifact, ID, BeiZhu, ArtifactName, ArtifactDes, ArtifactIcon, ArtifactFunc, Output, ShortenTime, ArtiWork)
MAKE_TABLE(Item, ID, ResourceType, BeiZhu, Icon, Name, Describe, Diamond, ChapterCommon, RewardPos, DiaryFragment,
    IsBuildOutput, ChangeItemID, ChangeItemCount, ClearItem)

bool IsCommon(int itemID)
{
	// An id without a row gives null and counts as not common, as does a ChapterCommon other than
	// 1.
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	return item && item->ChapterCommon == 1;
}

}
