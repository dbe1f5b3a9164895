/*
 * Walks the buildings of the current chapter and collects the ids of those with isUpIng set.
 */
#include "rules/spare/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

vector<int> GlobeFunction::GetUpBuildIDList()
{
	vector<int> upgraded;
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
		if(build.isUpIng) upgraded.push_back(id);
	return upgraded;
}

}
