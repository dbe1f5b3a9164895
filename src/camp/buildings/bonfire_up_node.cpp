/*
 * Shows what the next level of a building brings and starts that level-up. OnInit sets the id and
 * fills the list of unlocks, while Frame redraws the changes and costs, so these follow the
 * burning fuel and the stocks. The costs and the timer cell take turns: UpdateBuildUpShow shows
 * one and hides the other, depending on whether a level-up runs. A press goes through
 * BeginConstruction to the BuildManager, and closePanel then lets the owner close the panel.
 */
#include "camp/buildings/bonfire_up_node.h"
#include "camp/buildings/bonfire_cells.h"
#include "camp/buildings/shortage.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/why_not.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_type.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BonfireBuildUpCell, buildIcon, topIcon, newMark, levelMark, countMs)
HOST_COMPONENT(BonfireUpNode, defenceNow, defenceNext, shieldsBtn, fuelNow, fuelNext, topNode, topGroup, bottomGb,
    consumeGroup, UpgradeBtn, soonUpCell, lvTipText)

// --- Unlocks ----------------------------------------------------------------------

namespace {

Picture WhatItGives(const BuildChapter_Data& building)
{
	// Medical rooms and guard towers have a fixed sign. The rest show their output item, and an
	// output of 0 gives an empty picture, by which OnInit hides the icon.
	switch(building.BuildType)
	{
	case B_medical: return AssetManager::Instance().LoadTexture("icon", "img_treatment");
	case B_guardtower: return AssetManager::Instance().LoadTexture("common", "img_speed");
	default: return building.OutputResources ? ItemIcon(building.OutputResources) : Picture();
	}
}

}

void BonfireBuildUpCell::OnInit(const BonfireUnlock& unlock)
{
	const BuildChapter_Data& building = *BuildChapter_Manage::GetDataByID(unlock.buildId);
	buildIcon->picture = AssetManager::Instance().LoadTexture("buildicon", building.BuildIcon);
	topIcon->picture = WhatItGives(building);
	topIcon->object.Show(bool(topIcon->picture));
	newMark->Show(unlock.isNew);
	levelMark->Show(!unlock.isNew);
	// The count is written for B_Live alone; other kinds clear the text, as a reused cell may
	// still hold one.
	countMs->Set(unlock.buildType == B_Live ? Times(unlock.count) : "");
}

// --- Level-up ---------------------------------------------------------------------

void BonfireUpNode::Created()
{
	UpgradeBtn->onPress = [this] { UpgradeCallback(); };
	ExplainShields(*shieldsBtn);
	// Costs and conditions are fetched when the lambda runs, so the reasons fit the stocks of that
	// moment.
	WhyNot::Tell(*UpgradeBtn,
	    [this] { TellWhyNot(BuildRules::UpCosts(BuildTrack::Level, buildId), BuildRules::LevelWaitsFor(buildId)); });
	soonUpCell->callback = [this] {
		// Read at the call, so the owner may set closePanel after Created, or leave it empty.
		if(closePanel) closePanel();
	};
}

void BonfireUpNode::OnInit(int id)
{
	buildId = id;
	const int level = BuildRules::GetBuildLvByID(buildId);
	const vector<BonfireUnlock> unlocks = GetBonfireUnlocks(buildId, level + 1);
	topNode->Show(!unlocks.empty());
	FillRows(*topGroup, int(unlocks.size()),
	    [&](Object& cell, int index) { cell.Get<BonfireBuildUpCell>()->OnInit(unlocks[size_t(index)]); });
	ShowChange();
	ShowCosts();
	soonUpCell->OnInit(buildId);
	UpdateBuildUpShow();
}

// Of the flame that burns: the full one takes many times as much as the low one.
void BonfireUpNode::ShowChange()
{
	const Radarcar_Data* const now = GetRadarcar(buildId);
	const Radarcar_Data* const next = GetRadarcar(buildId, 1);
	if(!now || !next) return;
	// A mode below SmallFlame counts as SmallFlame, and both levels are compared at the same
	// flame.
	const int flame = std::max(BurningFuel().mode, SmallFlame);
	const auto eachMinute = [flame](const Radarcar_Data& row) {
		// 0.05 a second becomes 3 a minute.
		const double burns = double(BurnsEachSecond(row, flame)) * 60;
		return GlobeFunction::NumberExtension(burns, 2) + "/" + Words("general.minutes");
	};
	defenceNow->Set(std::to_string(now->DefenseLv));
	defenceNext->Set(std::to_string(next->DefenseLv));
	fuelNow->ShowItem(now->ConsumeId, eachMinute(*now));
	fuelNext->ShowItem(next->ConsumeId, eachMinute(*next));
}

// Stocks change all the time. The last cell tells how long it takes.
void BonfireUpNode::ShowCosts()
{
	// Row ids join building and level: building 12 at level 3 reads row 12003.
	const auto* const row = BuildLevelChapter_Manage::GetDataByID(buildId * 1000 + BuildRules::GetBuildLvByID(buildId));
	if(!row || !bottomGb->IsShown()) return;
	const vector<BuildCost> costs = BuildRules::UpCosts(BuildTrack::Level, buildId);
	// One cell more than there are costs: with two costs, cells 0 and 1 take them and cell 2 takes
	// the time.
	FillRows(*consumeGroup, int(costs.size()) + 1, [&](Object& object, int index) {
		BuildCell& cell = *object.Get<BuildCell>();
		if(size_t(index) < costs.size())
			cell.Init(costs[size_t(index)]);
		else
			cell.Init(row->UpgradeTime);
	});
	UpgradeBtn->usable = BuildRules::IsCanUp(BuildTrack::Level, buildId) == UpGrade_Enum::U_CanUp;
	ShowNeed(*lvTipText, BuildRules::LevelWaitsFor(buildId));
}

Object& BonfireUpNode::NextPress() const
{
	// Needs the same cost order as ShowCosts, because the cells were filled from that list.
	Object* const missing = ShortCell(*consumeGroup, BuildRules::UpCosts(BuildTrack::Level, buildId));
	return missing ? *missing : UpgradeBtn->object;
}

void BonfireUpNode::UpdateBuildUpShow()
{
	const bool isBusy = IsBuildUpIng();
	bottomGb->Show(!isBusy);
	soonUpCell->object.Show(isBusy);
}

void BonfireUpNode::UpgradeCallback()
{
	BeginConstruction(BuildRules::UpCosts(BuildTrack::Level, buildId), [this] {
		// A refused level-up leaves the panel open.
		if(!Refuses(BuildManager::Instance()->BuildUpGrade(buildId)) && closePanel) closePanel();
	});
}

}
