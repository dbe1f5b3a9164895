/*
 * Shows the chains of hero trials, with a row for each task that the task manager lists, and lets
 * the player claim a reward or go where the task is done. The panel has the manager check its
 * tasks and then fills the rows by task ID. A row reads its state from the manager and keeps no
 * copy, so after a claim it calls onClaimed and the panel fills all rows again.
 */
#include "heroes/hero_challenge_panel.h"
#include "camp/task_way.h"
#include "config/hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/task_face.h"
#include "game/ui/widgets.h"
#include "heroes/hero_card_info.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_challenges.h"

namespace TessaryGame {

HOST_COMPONENT(HeroChallengeTaskItem, m_taskIcon, m_taskDes, m_stageText, m_receiveBtn, m_gotoBtn, typeBG1, typeBG2,
    starlist1, starlist2, OKimg, reward)
HOST_COMPONENT_OF(HeroChallengeTaskPanel, UIBase, list)

namespace {

HeroChallengeTaskManger& Trials() { return *HeroChallengeTaskManger::Instance(); }

// Stars from count onwards are hidden: with five stars and a count of 2, those at 0 and 1 show. A
// count above the number of children shows them all.
void ShowFirst(const Object& stars, int count)
{
	for(int i = 0; i < stars.ChildCount(); ++i) stars.Child(i)->Show(i < count);
}

}

// --- A chain --------------------------------------------------------------------------

void HeroChallengeTaskItem::InitItem(int taskId)
{
	constexpr int Highlighted = 2;
	const HeroChallenge_Data& row = *HeroChallenge_Manage::GetDataByID(taskId);
	const TaskRow task = Trials().GetTaskRow(taskId);
	// The stars tell of the whole group, not of this task: starlist1 shows one for each task in
	// it, starlist2 one for each that was claimed.
	const int all = Trials().getTaskNumByGroup(row.Group), claimed = Trials().getCompleteTaskByGroup(row.Group);
	const bool isFinished = claimed == all, isReached = Trials().CheckTaskComplete(taskId);
	ShowFirst(*starlist1, all);
	ShowFirst(*starlist2, claimed);
	OKimg->Show(isFinished);
	m_stageText->object.Show(!isFinished);
	m_stageText->Set(TaskCount(task, Trials().GetTaskValue(taskId)));
	m_taskDes->Set(TaskWords(task));
	m_taskIcon->picture = AssetManager::Instance().LoadTexture("taskicon", string(task.icon));
	ShowReward(*reward, task.reward);
	typeBG1->Show(row.Basecolor != Highlighted);
	typeBG2->Show(row.Basecolor == Highlighted);
	// At most one of the two buttons shows. When the last task of a chain is claimed, say 5 of 5,
	// it is reached and finished at once, so neither does.
	m_receiveBtn->object.Show(isReached && !isFinished);
	m_gotoBtn->object.Show(!isReached);
	m_receiveBtn->onPress = [this, taskId] { OnReceiveBtnClick(taskId); };
	m_gotoBtn->onPress = [taskId] { GoTo(taskId); };
}

void HeroChallengeTaskItem::OnReceiveBtnClick(int taskId)
{
	Log("英雄挑战完成任务ID----------------------" + std::to_string(taskId));
	if(const optional<RewardInfo> won = Trials().ClaimTask(taskId))
		GlobeFunction::OpenReward({{won->rewardId, won->rewardNum}}, OpenType::DataAndView);
	// The rows are filled again even when ClaimTask gave nothing.
	onClaimed();
}

void HeroChallengeTaskItem::GoTo(int taskId)
{
	const TaskRow task = Trials().GetTaskRow(taskId);
	// This is asked before the panel is hidden, so a player who can't fight yet keeps the list and
	// just gets the notice.
	if(task.type == ChapterTaskType::battleSuccess && !HeroCardInfo::IsOpenFight())
		return UICommonPopup::Show(Words("later.fights"));
	UIMgr::HideUI<HeroChallengeTaskPanel>();
	if(task.type == ChapterTaskType::battleSuccess)
		UIMgr::Show("CheckPointUI", {});
	else if(task.type == ChapterTaskType::UpBuild)
		GoToTask(task);
	else
		UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Box));
}

// --- All chains -----------------------------------------------------------------------

void HeroChallengeTaskPanel::Refresh()
{
	// The check runs before the list is read, so that the rows show whatever it changed.
	Trials().CheckTask();
	const vector<int> tasks = Trials().getTaskList();
	FillRows(*list, int(tasks.size()), [&](Object& row, int index) {
		HeroChallengeTaskItem& item = *row.Get<HeroChallengeTaskItem>();
		item.onClaimed = [this] { Refresh(); };
		item.InitItem(tasks[size_t(index)]);
	});
}

}
