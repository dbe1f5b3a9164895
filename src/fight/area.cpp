/*
 * Ties the fight to the rest of the game through one announced record: the press on a hero, the
 * red dot of the map button and the objects that three tutorial steps point at. The finders look
 * up their panel at each call and return null while it or the wanted object is not there.
 */
#include "engine/area.h"
#include "engine/panels/find_shown.h"
#include "engine/panels/ui_mgr.h"
#include "fight/check_point_ui.h"
#include "fight/fight_results.h"
#include "fight/fight_scene.h"
#include "fight/fight_use_skill.h"
#include "fight/formation_manager.h"
#include "rules/features.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame { namespace {

void HoldHero(Object& model)
{
	const FightScene* const scene = FightScene::Instance();
	if(scene && scene->formationManager) scene->formationManager->ClickHero(model);
}

// --- The player's first fight ---------------------------------------------------------

constexpr int StageStep = 1009005, SkillStep = 1009008, BackStep = 1009009;

// A panel can exist without being live. It counts as missing then, so no finger points into it.
template<class Panel>
const Panel* Showing()
{
	const Panel* const panel = UIMgr::GetUI<Panel>();
	return panel && panel->object.IsLive() ? panel : nullptr;
}

Object* NextStage()
{
	const auto* const stages = Showing<CheckPointUI>();
	const CheckPointItem* const next = stages ? stages->GetNextPoint() : nullptr;
	return next ? &next->object : nullptr;
}

Object* ReadySkill()
{
	const auto* const bar = Showing<FightUseSkill>();
	return bar ? bar->ReadySkill() : nullptr;
}

// Out of the panel that tells how the fight went.
Object* WayBack()
{
	// The won panel goes first; the lost one is looked for only when no won panel is live.
	if(const auto* const won = Showing<FightWin>()) return FindShownBelow(won->object, "backbtn");
	const auto* const lost = Showing<FightLose>();
	return lost ? FindShownBelow(lost->object, "backbtn") : nullptr;
}

const Announced fight{{
    .presses = {{TagType::FightHero, HoldHero}},
    .redDots = {{"mapBtn",
        [] { return IsOpen(Feature::Fights) && PlayerDataManager::checkPointSaveData().IsMaxHangUPTime(); }}},
    .fingers = {{StageStep, NextStage}, {SkillStep, ReadySkill}, {BackStep, WayBack}},
}};

}}
