/*
 * Decides whether a building can be built or raised on one of its three tracks, and at what price.
 * IsCanBuild and IsCanUp look for obstacles first and for the means to pay last, so a lack of
 * resources is reported only when nothing else is in the way. Prices come discounted from
 * build_costs and are then rounded for cards. Pay takes the items without asking any of these
 * questions, so callers have to ask first.
 */
#include "rules/camp/build_rules.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/json_manager.h"
#include "rules/camp/build_costs.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

using enum UpGrade_Enum;

namespace {

// The row of the present level describes the step to the next one, its price and conditions, and
// also how far work and decorations may rise meanwhile.
const BuildLevelChapter_Data* LevelRow(const BuildSaveBase& build)
{
	return BuildLevelChapter_Manage::GetDataByID(build.buildID * 1000 + build.buildLv);
}

// The first thing that is missing. The tables name pieces of the wasteland among the buildings.
optional<BuildNeed> Missing(const vector<int>& restrictions, const vector<int>& levels)
{
	// Pairs are matched by position and a surplus in the longer list is ignored. An id of 0 is an
	// unused entry. If building 5 must have level 3 and has level 2, the answer is {5, 3}; for a
	// piece of wasteland the level is returned as 0, which tells the two apart.
	for(size_t i = 0; i < std::min(restrictions.size(), levels.size()); ++i)
	{
		const bool isPiece = levels[i] == BuildChapter_Data::Cleared;
		const BuildNeed need{restrictions[i], isPiece ? 0 : levels[i]};
		const bool isMet = isPiece ? PlayerDataManager::GetCurChapter().WasteIsCleared(need.id)
		                           : BuildRules::GetBuildLvByID(need.id) >= need.level;
		if(need.id != 0 && !isMet) return need;
	}
	return {};
}

vector<BuildCost> Zip(const vector<int>& items, const vector<double>& amounts)
{
	vector<BuildCost> costs;
	for(size_t i = 0; i < std::min(items.size(), amounts.size()); ++i)
		if(items[i] != 0) costs.push_back({items[i], amounts[i]});
	return costs;
}

// Cards and drawings are counted whole, however cheap the skills make them.
vector<BuildCost> InWholeCards(vector<BuildCost> costs)
{
	// Rounding comes after the discount, with a minimum of one: 2.4 cards become 2, and 0.3
	// becomes 1 and not free. A price of 0 stays 0.
	for(BuildCost& cost : costs)
		if(IsCommon(cost.itemID) && cost.itemNum > 0) cost.itemNum = std::max(1., std::round(cost.itemNum));
	return costs;
}

// The order decides which reason the player gets: the top level, then the guide, then unfinished
// work, then other buildings. Payment is left to IsCanUp.
UpGrade_Enum IsCanUpLevel(const BuildSaveBase& build)
{
	const BuildChapter_Data* const kind = BuildChapter_Manage::GetDataByID(build.buildID);
	const BuildLevelChapter_Data* const row = LevelRow(build);
	if(!kind || !row || build.buildLv >= kind->BuildMaxLv) return U_LvMax;
	if(BuildRules::IsHeldByGuide(build.buildID)) return U_WorkNo;
	if(BuildRules::LevelShare(build) < 1) return U_WorkNo;
	return Missing(row->UpgradeRestrictions, row->UpgradeRestrictionsLv) ? U_OtherBuild : U_CanUp;
}

}

bool BuildRules::IsHeldByGuide(int buildID)
{
	constexpr int radarCarGuide = 1006;
	// Holds the car only while guides are on, in chapter 1, and until guide 1006 is entered in
	// newbieDic.
	return HasGuides() && buildID == Lampwagon && PlayerDataManager::GetCurChapterID() == 1 &&
	    !PlayerDataManager::GetCurChapter().newbieDic.Has(radarCarGuide);
}

// --- Prices -------------------------------------------------------------------------

vector<BuildCost> BuildRules::BuildCosts(int buildID)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return {};
	// Zip comes before the discount because Discounted has to know the item of each amount.
	vector<BuildCost> costs = Zip(row->Unlock, row->UnlockNum);
	for(BuildCost& cost : costs) cost.itemNum = Discounted(cost.itemNum, cost.itemID);
	return InWholeCards(std::move(costs));
}

// The price stands in the row of the level the track has now, not of the one it will reach. The
// amounts are already discounted by build_costs, so Discounted must not be applied again here.
vector<BuildCost> BuildRules::UpCosts(BuildTrack track, int buildID)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build) return {};
	switch(track)
	{
	case BuildTrack::Level:
		if(const auto* const row = LevelRow(*build))
			return InWholeCards(Zip(row->UpgradeResources, GetBuildLvResource(row->ID)));
		break;
	case BuildTrack::Work:
		if(const auto* const row = BuildWorkUpgradeChapter_Manage::GetDataByID(buildID * 1000 + build->workLv))
			return InWholeCards(Zip({row->WorkUpgradeResources}, {GetBuildWorkUpResource(row->ID)}));
		break;
	case BuildTrack::Design:
		if(const auto* const row = BuildDecoratioChapter_Manage::GetDataByID(buildID * 1000 + build->designLv))
			return InWholeCards(Zip({row->DecoratioUpgradeResources}, {GetBuildDecoratioResource(row->ID)}));
		break;
	}
	// An unknown level has an empty price, which CanPay accepts. IsCanUp therefore checks the
	// highest level before it looks at the price.
	return {};
}

bool BuildRules::CanPay(const vector<BuildCost>& costs)
{
	// Each entry is compared with the whole stock, so a list should name an item only once.
	return std::ranges::all_of(
	    costs, [](const BuildCost& cost) { return PlayerDataManager::GetItemNum(cost.itemID) >= cost.itemNum; });
}

void BuildRules::Pay(const vector<BuildCost>& costs)
{
	for(const BuildCost& cost : costs) PlayerDataManager::AddItemNum(cost.itemID, -cost.itemNum);
}

// --- What is allowed ----------------------------------------------------------------

int BuildRules::MaxLv(BuildTrack track, const BuildSaveBase& build)
{
	const BuildChapter_Data* const kind = BuildChapter_Manage::GetDataByID(build.buildID);
	const BuildLevelChapter_Data* const row = LevelRow(build);
	// With 0 as the limit, IsCanUp reports U_LvMax for a building whose rows are not found.
	if(!kind || !row) return 0;
	return track == BuildTrack::Level ? kind->BuildMaxLv
	    : track == BuildTrack::Work   ? row->WorkMaxLv
	                                  : row->DecorationMaxLv;
}

// Where nobody works, decorations count.
float BuildRules::LevelShare(const BuildSaveBase& build)
{
	// Counts only the levels added since the previous building level. If that one allowed work
	// level 10 and this one allows 20, work level 15 gives (15 - 10) / (20 - 10) = 0.5. Level 1
	// counts from 0 when no row precedes it. Where the limit does not rise there is nothing to do,
	// and the share is 1, which also avoids dividing by zero.
	const BuildLevelChapter_Data* const now = LevelRow(build);
	const BuildLevelChapter_Data* const before = BuildLevelChapter_Manage::GetDataByID(now ? now->ID - 1 : 0);
	if(!now) return 1;
	const bool byDesign = now->WorkMaxLv == 0;
	const int level = byDesign ? build.designLv : build.workLv;
	const int last = byDesign ? now->DecorationMaxLv : now->WorkMaxLv;
	const int first = !before ? 0 : byDesign ? before->DecorationMaxLv : before->WorkMaxLv;
	return last > first ? float(level - first) / float(last - first) : 1;
}

optional<BuildNeed> BuildRules::WaitsFor(int buildID)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	return row ? Missing(row->UpgradeRestrictions, row->UpgradeRestrictionsLv) : std::nullopt;
}

optional<BuildNeed> BuildRules::LevelWaitsFor(int buildID)
{
	// U_OtherBuild is returned only after the record and its row were found, which is why both can
	// be dereferenced below.
	if(IsCanUp(BuildTrack::Level, buildID) != U_OtherBuild) return {};
	const BuildLevelChapter_Data& row = *LevelRow(*PlayerDataManager::GetBuildDataByID(buildID));
	return Missing(row.UpgradeRestrictions, row.UpgradeRestrictionsLv);
}

UpGrade_Enum BuildRules::IsCanBuild(int buildID)
{
	// WaitsFor returns nothing for an unknown building, just as for one without obstacles, so the
	// row is tested separately.
	if(!BuildChapter_Manage::GetDataByID(buildID) || WaitsFor(buildID)) return U_OtherBuild;
	return CanPay(BuildCosts(buildID)) ? U_CanUp : U_NoResource;
}

UpGrade_Enum BuildRules::IsCanUp(BuildTrack track, int buildID)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build) return U_NoHave;
	const int level = track == BuildTrack::Work ? build->workLv : build->designLv;
	const UpGrade_Enum answer = track == BuildTrack::Level ? IsCanUpLevel(*build)
	    : level >= MaxLv(track, *build)                    ? U_LvMax
	                                                       : U_CanUp;
	// Replaces only U_CanUp; the other answers would be hidden by a missing resource otherwise.
	return answer == U_CanUp && !CanPay(UpCosts(track, buildID)) ? U_NoResource : answer;
}

// --- Levels and meals ---------------------------------------------------------------

int BuildRules::GetBuildLvByType(int buildType)
{
	// Several buildings can share a type; with none of them in the chapter the answer stays 0.
	int highest = 0;
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
		if(PlayerDataManager::GetBuildType(id) == buildType) highest = std::max(highest, build.buildLv);
	return highest;
}

int BuildRules::GetBuildLvByID(int buildID)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	return build ? build->buildLv : 0;
}

int BuildRules::GetCanteenAddHungry()
{
	const int canteen = PlayerDataManager::GetBuildIDByType(B_Canteen);
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(canteen);
	const HeroData* const cook = row ? PlayerDataManager::heroSaveData().heroDic.Find(row->HeroId) : nullptr;
	// A cook who is owned sets the meal by his own value; the constant applies only without him,
	// its first entry in chapters 1 and 2 and its second from chapter 3 on. The artifact adds to
	// either.
	const int meal = cook ? int(cook->GetFunctionAddition())
	                      : AppConst::KitchenAddHunger[PlayerDataManager::GetCurChapterID() < 3 ? 0 : 1];
	return meal + int(buildDataHandle::Instance().GetArtifactValue(canteen, int(ArtifactFunc_Enum::Meal)));
}

int BuildRules::CanteenSeats()
{
	const BuildSaveBase* const build =
	    PlayerDataManager::GetBuildDataByID(PlayerDataManager::GetBuildIDByType(B_Canteen));
	if(!build || !build->isBuildOk) return 0;
	// Decorations bring the seats: design level 19 still has 10, level 20 has 20, and level 40 has
	// 30.
	return build->designLv < 20 ? 10 : build->designLv < 40 ? 20 : 30;
}

}
