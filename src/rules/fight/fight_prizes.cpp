/*
 * Settles a won fight: WinFight lets the stage or the guards be marked as beaten, then pays out
 * the prizes that come back and reports the victory to the tasks. The marking decides whether
 * there is anything to pay, so it comes first, and an empty list stops everything after it.
 */
#include "rules/fight/fight_prizes.h"
#include "config/stage_tables.h"
#include "rules/camp/wasteland.h"
#include "rules/events/seven_days.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

namespace {

vector<RewardInfo> WinStage(int checkPointID)
{
	CheckPointSaveData& record = PlayerDataManager::checkPointSaveData();
	const CheckPoint_Data* const row = CheckPoint_Manage::GetDataByID(checkPointID);
	// Has to be asked before PassCheckPoint, which moves the record on. A stage won again gives an
	// empty list.
	if(!row || checkPointID != record.GetNextCheckPoint()) return {};
	record.PassCheckPoint(checkPointID);
	vector<RewardInfo> prizes{{row->LevelReward, double(row->LevelCount)}};
	if(row->LevelScienceCount > 0) prizes.push_back({row->LevelScience, double(row->LevelScienceCount)});
	return prizes;
}

vector<RewardInfo> WinGuards(int checkPointID)
{
	SceneDataManager* const scene = SceneDataManager::Instance();
	const ExploreCheckPoint_Data* const row = ExploreCheckPoint_Manage::GetDataByID(checkPointID);
	// The exchange marks the fight as won and tells whether it was already. It stands last so that
	// a missing row or scene leaves the mark untouched.
	if(!row || !scene || std::exchange(scene->wasteIsWin, true)) return {};
	for(const int guard : Wasteland::InOneFight(scene->wasteFightID)) Wasteland::Clear(guard); // whatever comes now
	vector<RewardInfo> prizes;
	// The shorter list decides: three items with two amounts make two prizes.
	for(size_t i = 0; i < std::min(row->LevelReward.size(), row->LevelCount.size()); ++i)
		prizes.push_back({row->LevelReward[i], double(row->LevelCount[i])});
	return prizes;
}

}

vector<RewardInfo> WinFight(FightSceneType type, int checkPointID)
{
	const vector<RewardInfo> prizes =
	    type == FightSceneType::wasteClean ? WinGuards(checkPointID) : WinStage(checkPointID);
	// Nothing won also means no progress for the tasks.
	if(prizes.empty()) return prizes;
	for(const auto& [item, amount] : prizes) PlayerDataManager::AddItemNum(item, amount);
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::VictoryInBattle, 0, 0);
	PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::battleSuccess, 1);
	return prizes;
}

}
