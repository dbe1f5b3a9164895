/*
 * Carries out the player's orders for buildings in the current chapter. Begin, Raise and
 * BuyArtifact make all their checks first, then pay, then change the record, so a refusal costs
 * nothing. Sites and level upgrades end later, when EndDue finds their time over. PayHaste only
 * takes the price; shortening the time is left to its caller.
 */
#include "rules/camp/construction.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "rules/camp/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include <cmath>

namespace TessaryGame {

using enum Construction::Answer;

namespace {

// Every reason other than missing resources is told as Waits.
Construction::Answer Told(UpGrade_Enum answer)
{
	return answer == UpGrade_Enum::U_CanUp ? Done : answer == UpGrade_Enum::U_NoResource ? Short : Waits;
}

bool AreBuildersBusy() { return GlobeFunction::getIsBuildAndBuildUp().size() >= Construction::Builders(); }

}

size_t Construction::Builders() { return GlobeFunction::IsHaveMedal() ? 4 : 2; }

Construction::Answer Construction::Begin(int building, bool isLed)
{
	if(PlayerDataManager::GetBuildDataByID(building)) return Waits;
	// When led, neither the builders nor the rules are asked, but an existing building still stops
	// it above.
	const Answer answer = isLed ? Done : AreBuildersBusy() ? BuildersBusy : Told(BuildRules::IsCanBuild(building));
	if(answer != Done) return answer;
	BuildRules::Pay(BuildRules::BuildCosts(building));
	PlayerDataManager::GetCurChapter().AddNewBuildSave(building, false);
	return Done;
}

Construction::Answer Construction::Raise(BuildTrack track, int building, bool isLed)
{
	BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(building);
	const bool isLevel = track == BuildTrack::Level;
	// Only the level track is blocked by a running upgrade, and below only it needs a free
	// builder; work and design can rise meanwhile.
	if(!build || !build->isBuildOk || (isLevel && build->isUpIng)) return Waits;
	const Answer answer = isLed        ? Done
	    : isLevel && AreBuildersBusy() ? BuildersBusy
	                                   : Told(BuildRules::IsCanUp(track, building));
	if(answer != Done) return answer;
	BuildRules::Pay(BuildRules::UpCosts(track, building));
	// A level merely starts here and is finished by EndDue.
	switch(track)
	{
	case BuildTrack::Level: build->StartUpGradeLv(); break;
	case BuildTrack::Work: build->UpGradeWork(); break;
	case BuildTrack::Design: build->UpGradeDesign(); break;
	}
	return Done;
}

Construction::Answer Construction::BuyArtifact(int building)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(building);
	BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(building);
	// One artifact per building, and an ArtifactId of 0 means that there is none to buy.
	if(!row || row->ArtifactId == 0 || !build || build->artifactLv >= 1) return Waits;
	if(PlayerDataManager::GetItemNum(Item::Glints) < row->ArtifactCost) return Short;
	PlayerDataManager::AddItemNum(Item::Glints, -row->ArtifactCost);
	build->AddArtifact();
	NoskLogManager::Instance().LogGems(row->ArtifactCost, {}, GlintsFor::Relic);
	NoskLogManager::Instance().LogArtifact(row->ArtifactId);
	return Done;
}

vector<Construction::Ended> Construction::EndDue()
{
	vector<Ended> ended;
	for(auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
	{
		if((build.isBuildOk && !build.isUpIng) || !build.IsTimeOver()) continue;
		// Noted before the job is ended, because isNew is read from the state that BuildComplete
		// is about to change.
		ended.push_back({id, !build.isBuildOk});
		if(build.isBuildOk)
			build.UpGradeLvEnd(1);
		else
			build.BuildComplete();
	}
	return ended;
}

// --- Haste --------------------------------------------------------------------------

// One glint for every started 20 seconds.
int Construction::Price(int building, Haste how)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(building);
	// Whistles cost a fixed number. A missing building gets it too, so PayHaste can ask for a
	// price before it checks.
	if(how == Haste::Whistles || !build) return AppConst::CostMedalNum;
	const auto [seconds, price] = AppConst::CompleteImmediately;
	const double left = (build->buildingTime - TimeHelp::GetNowTime()).TotalSeconds();
	// A started unit counts whole: with units of 20, 41 seconds left make 3. The minimum of 1
	// holds even when the time is already over.
	return price * std::max(1, int(std::ceil(left / seconds)));
}

Construction::Answer Construction::PayHaste(int building, Haste how)
{
	const int price = Price(building, how), item = how == Haste::Glints ? Item::Glints : Item::Whistles;
	// Only a building that is under way can be hastened, so nothing is paid for one that has just
	// finished.
	if(!Contains(GlobeFunction::getIsBuildAndBuildUp(), building)) return Waits;
	if(PlayerDataManager::GetItemNum(item) < price) return Short;
	PlayerDataManager::AddItemNum(item, -price);
	if(how == Haste::Glints) NoskLogManager::Instance().LogGems(price, {}, GlintsFor::BuildingTime);
	return Done;
}

}
