/*
 * Gives the activity's tasks to ModeTaskPanel, which sorts and lists them and calls back when a
 * button is pressed. This side supplies the tracker, pays out through Claim and chooses the way to
 * a task in Go. OnShow adds the mark for the coin boost to what the base shows.
 */
#include "camp/task_way.h"
#include "engine/panels/ui_mgr.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/panels/logistic.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/panels.h"
#include "modes/shared/mode_task_panel.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

// The tasks of the activity. While tasks pay more coins, a mark beside the title says so.
class LogisticsBaseTaskPanel : public ModeTaskPanel
{
public:
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	static LogisticsBaseActivtityTaskManager& List() { return *LogisticsBaseActivtityTaskManager::Instance(); }
	TaskTracker& Tasks() const override { return List(); }
	bool Claim(int task) override;
	void Go(const TaskRow& task) override;
	Ref<Object> buffObj;
	Ref<Image> coinImg;
	Ref<Text> m_buff_rewardNumText;
};
HOST_COMPONENT_OF(LogisticsBaseTaskPanel, ModeTaskPanel, buffObj, coinImg, m_buff_rewardNumText)

void LogisticsBaseTaskPanel::OnShow(UIDataBase* data)
{
	constexpr GameBuffType coins = GameBuffType::TaskAddCoin;
	// The base fills the list; the lines below only deal with the mark, which is hidden while the
	// buff doesn't run.
	ModeTaskPanel::OnShow(data);
	buffObj->Show(PlayerDataManager::logisticsBaseData().gameBuff.IsHaveBuff(int(coins)));
	coinImg->picture = ItemIcon(CurrentProfile().coin);
	m_buff_rewardNumText->Set(Times(LogisticBaseManager::GetBuffBoost(coins)));
}

bool LogisticsBaseTaskPanel::Claim(int task)
{
	// ClaimTask hands back the whole reward as a map of items and amounts, so the base's way of
	// paying the single reward in the task's row is replaced. An empty map means that nothing was
	// claimed, and then nothing is logged or paid.
	const OrderedMap<int, double> reward = List().ClaimTask(task);
	if(reward.Empty()) return false;
	NoskLogManager::Instance().LogGemsIn(reward, GlintsFrom::Tasks);
	GlobeFunction::OpenReward(reward, OpenType::DataAndView);
	return true;
}

// The machine of chance makes way for everything that is done elsewhere.
void LogisticsBaseTaskPanel::Go(const TaskRow& task)
{
	if(task.type != ChapterTaskType::useItem)
	{
		UIMgr::HideUI<LogisticSlotView>();
		UIMgr::HideUI<GamingConsoleView>();
	}
	// The detour to the skills holds for the Parcel Yard only; in other chapters the same type of
	// task takes the common way. By now the base has already hidden this task panel.
	if(task.type == ChapterTaskType::collectHeroExp && PlayerDataManager::GetCurChapterID() == ParcelYard)
		UIMgr::ShowPanel<LogisticSkillView>(LogisticSkillViewData(1)); // honour grows with a skill
	else
		GoToTask(task);
}

}
