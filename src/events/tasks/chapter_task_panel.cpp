/*
 * Lists the chapter's tasks and shows how far its current stage is. Refresh rebuilds the list
 * through ShowTasks and sets the bar through UpdateStage, which goes on to the prize and to the
 * button for the next chapter. When a task item is removed, UpdateStage runs again, this time with
 * the bar moving. The state comes from ChapterTaskDataManager, apart from the chapter numbers,
 * which PlayerDataManager holds.
 */
#include "events/tasks/chapter_task_panel.h"
#include "camp/task_way.h"
#include "config/app_const.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "events/tasks/task_claims.h"
#include "game/amount_text.h"
#include "game/names.h"
#include "game/ui/common_popups.h"
#include "game/ui/task_item.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/gift_packs.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

class ChapterSummaryPanel;

HOST_COMPONENT_OF(ChapterTaskPanel, UIBase, nextBtn, stageRewardBtn, rewardInfo, stageTxt, progressTxt, infoNameTxt,
    infoDesTxt, infoNumTxt, stageFill, stageRewardIcon, infoIcon, progressMark, stateNode, taskNode, nextBtnDark,
    allDone, redtip)

namespace {

ChapterTaskDataManager& Tasks() { return *ChapterTaskDataManager::Instance(); }

// A reward id may name a box or an item, so the box table is asked first and the item's icon is
// the fallback.
Picture BigIcon(const RewardInfo& reward)
{
	const Box_Data* const box = Box_Manage::GetDataByID(reward.rewardId);
	return box ? AssetManager::Instance().LoadTexture("taskicon", box->BoxIcon) : BigItemIcon(reward.rewardId);
}

}

// --- The list -------------------------------------------------------------------------

void ChapterTaskPanel::OnInit()
{
	nextBtn->onPress = [this] { ClickNextTaskBtn(); };
	nextBtnDark->onPress = [] { UICommonPopup::Show(Words("chapter_end.tasks_first")); };
	stageRewardBtn->onPress = [this] { rewardInfo->object.Show(); };
	// The info window is itself a button, so a press on it closes it.
	rewardInfo->onPress = [this] { rewardInfo->object.Hide(); };
	HasWindow(rewardInfo->object, *rewardInfo);
	Keep(Module<TaskEvents>().RemoveTaskItem.Listen([this](int) {
		rewardInfo->object.Hide();
		if(object.IsLive()) UpdateStage(true);
	}));
}

void ChapterTaskPanel::OnShow(UIDataBase*)
{
	rewardInfo->object.Hide();
	Refresh();
}

void ChapterTaskPanel::Refresh()
{
	ShowTasks();
	UpdateStage(false);
}

// What can be claimed comes first. In a chapter that is played again there are none.
void ChapterTaskPanel::ShowTasks()
{
	const bool isOld = PlayerDataManager::GetCurChapterID() < PlayerDataManager::GetMaxChapterID();
	// The current tasks are filled before the list is read below.
	if(!isOld) Tasks().FillCurTasks();
	vector<int> shown = isOld ? vector<int>() : Tasks().GetCurTaskList();
	// Stable, so both groups keep their order: of tasks 1, 2, 3 and 4 with 2 and 4 complete, the
	// list becomes 2, 4, 1, 3.
	std::ranges::stable_partition(shown, [](int id) { return Tasks().CheckTaskComplete(id); });
	const TaskList list{&Tasks(),
	    [](const TaskRow& task) {
		    UIMgr::HideUI<ChapterTaskPanel>();
		    GoToTask(task);
	    },
	    ClaimChapterTask, [this] { ShowTasks(); }};
	FillTasks(*taskNode, list, std::move(shown));
}

void ChapterTaskPanel::UpdateStage(bool isImageRun)
{
	constexpr float barStart = 4, barLength = 593;
	const int stages = int(TaskProgress_Manage::DataArray().size()), needs = Tasks().StageNeeds();
	const int done = Tasks().getLittleStageNum();
	// A stage without needs gives an empty bar and no division by zero.
	const float share = needs > 0 ? float(done) / float(needs) : 0;
	stageTxt->Set(LanguageManager::GetTranstion(18, PlayerDataManager::GetCurChapterID()) + " " +
	    std::to_string(Tasks().StagesTaken()) + "/" + std::to_string(stages));
	progressTxt->Set(std::to_string(done) + "/" + std::to_string(needs));
	stageFill->fillAmount = share;
	// An empty bar is set at once even when movement was asked for, and the mark below follows the
	// same flag.
	stageFill->isImageRun = isImageRun && share > 0;
	// The mark rides on the end of the bar: 3 of 4 tasks put it at 4 + 0.75 * 593 = 448.75.
	const vec3 place(barStart + share * barLength, progressMark->Position().y, 0);
	stageFill->isImageRun ? void(To(*progressMark, property::Position, place, .4f)) : progressMark->SetPosition(place);
	UpdateRewardInfo();
	ShowNext();
}

void ChapterTaskPanel::UpdateRewardInfo()
{
	const RewardInfo reward = Tasks().StageReward();
	const Box_Data* const box = Box_Manage::GetDataByID(reward.rewardId);
	const Item_Data* const item = Item_Manage::GetDataByID(reward.rewardId);
	stageRewardIcon->picture = infoIcon->picture = BigIcon(reward);
	infoNameTxt->Set(box ? LanguageManager::GetTranstion(box->BoxName) : ItemName(reward.rewardId));
	// Only items bring a description. For a box the text is empty, and the next line hides it.
	infoDesTxt->Set(!box && item ? LanguageManager::GetTranstion(item->Describe) : "");
	infoDesTxt->object.Show(!infoDesTxt->Get().empty());
	infoNumTxt->Set(Times(reward.rewardNum));
}

// The way to the next chapter, once there is nothing left to do here.
void ChapterTaskPanel::ShowNext()
{
	// In the last chapter neither button shows, and allDone takes their place once the tasks are
	// over.
	const bool isOver = Tasks().IsAllTaskCom(), isLast = PlayerDataManager::GetCurChapterID() >= AppConst::MaxChapter;
	stateNode->Show(!isOver);
	taskNode->Show(!isOver);
	nextBtn->object.Show(isOver && !isLast);
	nextBtnDark->object.Show(!isOver && !isLast);
	allDone->Show(isOver && isLast);
	// The tip shows while this flag is false. ClickNextTaskBtn sets it, so the tip stays away
	// after the first press, until a chapter has open tasks again.
	if(!isOver) Tasks().redTipIsShow = false;
	redtip->Show(!Tasks().redTipIsShow);
}

void ChapterTaskPanel::ClickNextTaskBtn()
{
	UIMgr::HideUI<ChapterTaskPanel>();
	UIMgr::ShowPanel<ChapterSummaryPanel>();
	Tasks().redTipIsShow = true;
	PlayerDataManager::payGiftPackData().directGiftPackData.CheckChapterGiftPack();
	if(PlayerDataManager::GetCurChapterID() == 1) NoskLogManager::Instance().ChapterStart(1);
}

}
