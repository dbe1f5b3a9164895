/*
 * Works out what a building makes, what it uses and how long its cycle lasts. InitData turns the
 * work and design tables into shares by level, and has to run before the other methods, which
 * would else find empty shares. For present levels, LevelsOf takes the two levels from the
 * building's record and At finds their shares; Output and WorkCd then apply the bonuses. Both also
 * serve GetStepGain, which gives them the shares of the next level.
 */
#include "rules/camp/build_data_handle.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/heroes/science_save_data.h"
#include "rules/logistic/manager.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/services/ad_data.h"

namespace TessaryGame {

namespace {

enum UpgradeType
{
	Sleep = 1,
	Production,
	WorkCD
};
constexpr int HeroProduction = 1, HeroSaving = 2;

// Bonuses in per cent are worked out in single precision, which amounts shown and saved follow.
float Science(ScienceItemType item, float sign)
{
	// The science value is a percentage: 15 becomes a factor of 1.15 with sign 1 and of 0.85 with
	// sign -1.
	return 1 + sign * float(PlayerDataManager::scienceSaveData().GetScienceItemAddValue(item)) / 100;
}

template<class Row>
double FirstLevelProduction(int buildID, Member<Row, int> type, Member<Row, double> value)
{
	// Reads the table row itself and not the saved levels, so it also answers for a building that
	// does not stand. A first level that gives something other than production counts as 0.
	const Row* const row = Manage<Row>::GetDataByID(buildID * 1000 + 1);
	return row && row->*type == Production ? row->*value : 0;
}

}

// --- What levels give ---------------------------------------------------------------

template<class Row>
void buildDataHandle::Read(Shares& shares, Member<Row, int> type, Member<Row, double> value)
{
	// Without this, a second load would carry shares of the old tables into the new ones.
	shares.clear();
	for(const Row& row : Manage<Row>::DataArray())
	{
		vector<Share>& levels = shares[row.ID / 1000];
		const size_t level = row.ID % 1000;
		// New levels begin as a copy of the last one known, which is how a value outlives rows
		// that do not mention it: if 12001 gives production 5 and 12002 gives sleep 3, level 2 of
		// building 12 has both. The rows of a building must therefore come in rising order. The
		// conditional makes a copy, so growing the vector cannot invalidate the fill value.
		levels.resize(std::max(levels.size(), level + 1), levels.empty() ? Share() : levels.back());
		Share& share = levels[level];
		switch(row.*type)
		{
		case Sleep: share.sleep = row.*value; break;
		case Production: share.production = row.*value; break;
		case WorkCD: share.workCD = row.*value; break;
		}
	}
}

void buildDataHandle::InitData()
{
	using Work = BuildWorkUpgradeChapter_Data;
	using Design = BuildDecoratioChapter_Data;
	Read(work, &Work::WorkUpgradeType, &Work::WorkUpgradeTypeNum);
	Read(design, &Design::DecoratioUpgradeType, &Design::DecoratioUpgradeTypeNum);
}

buildDataHandle::Share buildDataHandle::At(const Shares& shares, int buildID, int level)
{
	const auto levels = shares.find(buildID);
	if(levels == shares.end() || level < 0) return {};
	// Levels beyond the table keep the last share. Read leaves at least one entry in each list, so
	// size() - 1 cannot wrap.
	return levels->second[std::min(size_t(level), levels->second.size() - 1)];
}

buildDataHandle::Levels buildDataHandle::LevelsOf(int buildID, int moreWork, int moreDesign) const
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build) return {};
	return {At(work, buildID, build->workLv + moreWork), At(design, buildID, build->designLv + moreDesign)};
}

// --- Answers ------------------------------------------------------------------------

double buildDataHandle::GetBuildAddSleep(int buildID) const
{
	const Levels levels = LevelsOf(buildID);
	return levels.work.sleep + levels.design.sleep;
}

double buildDataHandle::GetBuildDesignAdd(int buildID) const { return LevelsOf(buildID).design.production; }

double buildDataHandle::GetBuildWorkZeroPro(int buildID) const
{
	using Row = BuildWorkUpgradeChapter_Data;
	return FirstLevelProduction(buildID, &Row::WorkUpgradeType, &Row::WorkUpgradeTypeNum);
}

double buildDataHandle::GetBuildDesignZeroPro(int buildID) const
{
	using Row = BuildDecoratioChapter_Data;
	return FirstLevelProduction(buildID, &Row::DecoratioUpgradeType, &Row::DecoratioUpgradeTypeNum);
}

double buildDataHandle::GetBuildProduction(int buildID, bool noZero) const
{
	return Output(buildID, LevelsOf(buildID), noZero);
}

// Compares the present shares with those one level higher on one track and reports the first kind
// that differs: output, then cycle, then rest. Cycles are subtracted the other way round, so that
// a shorter one counts as a gain. Past the last level At returns the same share again, and the
// gain is 0.
double buildDataHandle::GetStepGain(BuildTrack track, int buildID) const
{
	const bool isWork = track == BuildTrack::Work;
	const Levels now = LevelsOf(buildID), next = LevelsOf(buildID, isWork, !isWork);
	const Share &before = isWork ? now.work : now.design, &after = isWork ? next.work : next.design;
	if(after.production != before.production) return Output(buildID, next, false) - Output(buildID, now, false);
	if(after.workCD != before.workCD) return WorkCd(buildID, now) - WorkCd(buildID, next);
	return after.sleep - before.sleep;
}

double buildDataHandle::Output(int buildID, const Levels& levels, bool noZero) const
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return 0;
	// The fixed 1 makes GetBuildConsume start from the plain table amounts for the canteen.
	if(row->BuildType == B_Canteen) return 1;
	const double w = levels.work.production, d = levels.design.production;
	// Decorations either multiply the work share or add to it: shares of 10 and 2 give 20 with a
	// multiplier of 1, else 12.
	double amount = row->DecorationMultiplier == 1 ? w * d : w + d;
	if(row->BuildType == B_event3_Slot) return amount;
	if(amount == 0 && noZero) amount = GetBuildWorkZeroPro(buildID) + GetBuildDesignZeroPro(buildID);
	if(row->DataStatistics == 1)
	{
		// This hero value is a factor and not a percentage as in GetBuildConsume; a 0 must be
		// skipped, or it would wipe out the output.
		if(const double hero = PlayerDataManager::GetHeroAdd(buildID, HeroProduction); hero > 0) amount *= hero;
		amount *= 1 + GetArtifactValue(buildID, int(ArtifactFunc_Enum::Production)) / 100;
		amount *= Science(ScienceItemType::addPro, 1);
		const AdData& films = PlayerDataManager::adData();
		amount *= films.AdResidentWorkEff() * films.IntervalObtainNum();
	}
	return amount * LogisticBaseManager::GetSkillRatio(E_ActiveSkillType::ProductionIncrease) *
	    LogisticBaseManager::GetBuffBoost(GameBuffType::ToyFactoryResUp);
}

double buildDataHandle::GetBuildExtra(int buildID) const
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row || row->ExtraProId <= 0 || !PlayerDataManager::IsActivity()) return 0;
	// Where decorations multiply the main output, they multiply the extra product too; where they
	// are added, they leave it alone.
	const double decoration = row->DecorationMultiplier == 1 ? GetBuildDesignAdd(buildID) : 1;
	return double(row->ExtraProNum) * decoration * GlobeFunction::GetExtraAddSkill(row->ExtraProId);
}

vector<double> buildDataHandle::GetBuildConsume(int buildID) const
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return {};
	// Savings multiply and do not add up: 10% from the hero and 20% from the artifact leave 0.9 *
	// 0.8 = 0.72 of the amount.
	const double hero = 1 - PlayerDataManager::GetHeroAdd(buildID, HeroSaving) / 100;
	const double artifact = 1 - GetArtifactValue(buildID, int(ArtifactFunc_Enum::Saving)) / 100;
	const double made = GetBuildProduction(buildID, false);
	vector<double> amounts;
	for(const double each : row->WorkResourcesNum) amounts.push_back(hero * (made * each) * artifact);
	return amounts;
}

double buildDataHandle::GetBuildWorkCd(int buildID) const { return WorkCd(buildID, LevelsOf(buildID)); }

double buildDataHandle::WorkCd(int buildID, const Levels& levels) const
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return 1;
	// Fixed seconds come off before the percentage: 60 seconds less 5, 5 and 10 leave 40, and
	// science of 10% makes that 36. Dormitories skip the science.
	const double seconds = row->OutputTime - levels.work.workCD - levels.design.workCD -
	    GetArtifactValue(buildID, int(ArtifactFunc_Enum::WorkCD));
	return row->BuildType == B_Live ? seconds : seconds * Science(ScienceItemType::subWorkCD, -1);
}

double buildDataHandle::GetArtifactValue(int buildID, int type) const
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build || build->artifactLv < 1) return 0;
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	const Artifact_Data* const artifact = row ? Artifact_Manage::GetDataByID(row->ArtifactId) : nullptr;
	if(!artifact) return 0;
	// Work and WorkCD have columns of their own, so an artifact can give them beside its main
	// effect. Other kinds answer only when they are that main effect.
	switch(ArtifactFunc_Enum(type))
	{
	case ArtifactFunc_Enum::Work: return artifact->ArtiWork;
	case ArtifactFunc_Enum::WorkCD: return artifact->ShortenTime;
	default: return type == artifact->ArtifactFunc ? artifact->Output : 0;
	}
}

int buildDataHandle::peopleMax() const { return PlayerDataManager::GetBedroomMaxWorkerNum(0); }

}
