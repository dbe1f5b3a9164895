/*
 * Lowers building prices by the two skill ratios of the Logistic mode, always by dividing, so that
 * a ratio of 2 halves a price. Level and work prices go through Discounted, while decoration
 * prices apply the same two ratios on a condition of their own.
 */
#include "rules/camp/build_costs.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "rules/logistic/manager.h"

namespace TessaryGame {

namespace {

// How much cheaper the Logistic mode's skills make buildings; 1 in the main chapters.
float MasterBuilder() { return LogisticBaseManager::GetSkillRatio(E_ActiveSkillType::MasterBuilder); }
float Strengthening() { return LogisticBaseManager::GetSkillRatio(E_ActiveSkillType::BuildingStrengthening); }

}

// Dream drawings are spared the second ratio: with ratios of 1.25 and 2, a price of 100 falls to
// 40, but for drawings only to 80.
double Discounted(double price, int item)
{
	price /= MasterBuilder();
	return item == Item::DreamDrawing ? price : price / Strengthening();
}

vector<double> GetBuildLvResource(int id)
{
	const BuildLevelChapter_Data& row = *BuildLevelChapter_Manage::GetDataByID(id);
	vector<double> costs = row.ResourcesNum;
	for(size_t i = 0; i < costs.size(); ++i)
		costs[i] = Discounted(costs[i], i < row.UpgradeResources.size() ? row.UpgradeResources[i] : 0);
	return costs;
}

double GetBuildWorkUpResource(int id) { return Discounted(JsonManager::Get().buildWorkUpResourceDic.at(id)); }

// Only a building whose DecorationMultiplier differs from 1 gets the discount; when its row is not
// found, the price stays whole.
double GetBuildDecoratioResource(int id)
{
	const BuildDecoratioChapter_Data* const row = BuildDecoratioChapter_Manage::GetDataByID(id);
	const BuildChapter_Data* const build = row ? BuildChapter_Manage::GetDataByID(row->BuildId) : nullptr;
	const bool cheaper = build && build->DecorationMultiplier != 1;
	return JsonManager::Get().buildDecoratioResourceDic.at(id) / (cheaper ? MasterBuilder() * Strengthening() : 1.f);
}

}
