#include "pending/map.h"
#include "engine/player_data_manager.h"
#include "game/player_data.h"
#include "host/fields.h"
#include "host/log.h"
#include "host/numbers.h"

namespace TessaryGame {

HOST_FIELDS(BuildSaveBase, buildID, buildLv, workLv, designLv, artifactLv, carNum, isOpened, isUpIng, isBuildOk,
    isOpenMustWork, workPeopleList)
HOST_FIELDS(ChapterBase, buildDic, peopleDic, newbieDic, itemDic, curNewbieID, toolPeople, radIsOpenMin, radIsOpenMax,
    poisonCloud, poisonOpenTime, satisfaction, timeChallengeData)
HOST_FIELDS(ChapterSaveData, chapterDic, activityChapterID)
HOST_COMPONENT(ClickBuildID, BuildID)
HOST_COMPONENT(ShowGet)

int BuildSaveBase::GetWorkPeopleNum(bool) const
{
	return int(std::ranges::count_if(workPeopleList, [](int worker) { return worker > 0; }));
}

double ChapterBase::GetItemNum(int itemID) const
{
	const double* count = itemDic.Find(itemID);
	return count ? *count : 0;
}

double ChapterBase::AddItemNum(int itemID, double itemNum)
{
	double& count = itemDic[itemID];
	const double applied = std::max(Round(itemNum, 4), -count);
	count += applied;
	return applied;
}

void ChapterBase::SetItemNum(int itemID, double itemNum)
{
	if(double* count = itemDic.Find(itemID)) *count = std::max(itemNum, 0.);
}

bool ChapterBase::IsHaveBuild(int buildID) const
{
	const BuildSaveBase* build = buildDic.Find(buildID);
	return build && build->isBuildOk;
}

void ChapterSaveData::AddChapter(int chapterID)
{
	chapterDic[chapterID];
	PlayerData& player = PlayerDataManager::g_playerData();
	if(chapterID < 1000) player.maxChapterID = std::max(player.maxChapterID, chapterID);
}

void ChapterSaveData::LateInit()
{
	Log("ChapterSaveDataLateInit");
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(!chapterDic.Has(chapter)) AddChapter(chapter);
}

int BuildManager::GetBuildLvByID(int buildID) const
{
	const BuildSaveBase* build = PlayerDataManager::GetBuildDataByID(buildID);
	return build ? build->buildLv : 0;
}

vec3 PointManager::GetAngleByName(string_view name)
{
	return {0, name == "b" ? 180 : name == "l" ? -90 : name == "r" ? 90 : 0, 0};
}

}
