#include "engine/area.h"
#include "fight/fight_scene.h"
#include "fight/formation_manager.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame { namespace {

void HoldHero(Object& model)
{
	const FightScene* const scene = FightScene::Instance();
	if(scene && scene->formationManager) scene->formationManager->ClickHero(model);
}

const Announced fight{{
    .records = {Record<CheckPointSaveData>()},
    .presses = {{TagType::FightHero, HoldHero}},
    .redDots = {{"mapBtn", [] { return PlayerDataManager::checkPointSaveData().IsMaxHangUPTime(); }}},
}};

}}
