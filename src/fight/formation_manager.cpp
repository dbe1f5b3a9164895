/*
 * Keeps the saved line-up and the hero models in step while the fight is in its formation state.
 * Cards call UpFormationHero and DownFormationHero; a finger on a model starts at ClickHero, is
 * followed in Frame and ends in UpHero, which tells a tap from a drag. The save data decides who
 * has which slot, and TakePlaces copies that to the models. heroChanged tells listeners that a
 * card may need redrawing.
 */
#include "fight/formation_manager.h"
#include "engine/world/carmer_manager.h"
#include "engine/world/tag_manager.h"
#include "fight/fight_scene.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/ground/physics.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(FormationManager)

namespace {

vector<host::Hit> Under(vec2 finger)
{
	const CarmerManager* const cameras = CarmerManager::Instance();
	const Camera* const camera = cameras ? cameras->MainCamera() : nullptr;
	return camera ? Cast(camera->ScreenRay(finger)) : vector<host::Hit>();
}

}

// Null without a scene or a fight, and as soon as the fight leaves the formation state. The
// callers that test it thereby ignore taps and drags once the battle runs.
StageFight* FormationManager::Fight() const
{
	const FightScene* const scene = FightScene::Instance();
	StageFight* const fight = scene ? scene->Fight() : nullptr;
	return fight && fight->fightStateType == FightSceneStateType::formation ? fight : nullptr;
}

// --- Coming and going -------------------------------------------------------------

void FormationManager::UpFormationHero(int heroID)
{
	StageFight* const fight = Fight();
	HeroSaveData& heroes = PlayerDataManager::heroSaveData();
	const HeroData* const hero = heroes.heroDic.Find(heroID);
	// Without a fight or a known hero the save data isn't touched. A negative slot, its own
	// refusal included, means no model and no event.
	const int slot = fight && hero ? heroes.UpFormationHero(heroID) : -1;
	if(slot < 0) return;
	fight->CreateHeroModel(*hero, slot);
	heroChanged.Raise(heroID);
}

void FormationManager::DownFormationHero(int heroID)
{
	StageFight* const fight = Fight();
	if(!fight) return;
	PlayerDataManager::heroSaveData().DownFormationHero(heroID);
	fight->RemoveHero(heroID);
	heroChanged.Raise(heroID);
}

void FormationManager::DownFormationAllHero()
{
	// Walks a copy, since DownFormationHero changes the line-up during the loop. A hero ID of 0
	// marks an empty slot.
	for(const auto& [slot, hero] : OrderedMap(PlayerDataManager::heroSaveData().checkpointHero))
		if(hero != 0) DownFormationHero(hero);
}

// --- The finger -------------------------------------------------------------------

void FormationManager::ClickHero(Object& model)
{
	const StageFight* const fight = Fight();
	const BaseAnimal* const hero = fight ? FightScene::Instance()->View()->FighterOf(model) : nullptr;
	// 0 stands for nobody, as when the finger met a model without a fighter.
	moveHero = hero ? hero->animalID : 0;
	moseDownPoint = Touches().empty() ? vec2(0) : Touches().front().position;
	isMove = false;
}

void FormationManager::Frame(float)
{
	StageFight* const fight = Fight();
	Hero* const hero = fight ? static_cast<Hero*>(fight->field.heroes.Find(moveHero)) : nullptr;
	if(!hero || Touches().empty()) return;
	constexpr float tapReach = 20;
	const Touch& finger = Touches().front();
	// Stays true once set, so a drag that returns to its start doesn't turn into a tap. From (100,
	// 100) to (125, 100) is 25, more than 20, and makes a drag; back at (105, 100) it still is
	// one, and letting go doesn't take him off.
	isMove = isMove || glm::distance(finger.position, moseDownPoint) > tapReach;
	// Comes before UpHero, because PlaceFor measures from the position that this last movement
	// gives him.
	if(isMove) Drag(*hero, finger.position);
	if(finger.phase == Touch::Ended || finger.phase == Touch::Cancelled) UpHero(*hero, finger.position);
}

void FormationManager::Drag(Hero& hero, vec2 finger) const
{
	for(const host::Hit& hit : Under(finger))
		if(hit.object->tag == TagManager::GetTag(TagType::FightFormation))
			hero.position = {hit.point.x, hit.object->WorldPosition().y, hit.point.z};
}

void FormationManager::LetGo()
{
	// Puts him back without touching the save data or raising heroChanged. Clearing moveHero makes
	// a second call do nothing.
	if(std::exchange(moveHero, 0) != 0) TakePlaces();
}

void FormationManager::UpHero(Hero& hero, vec2 finger)
{
	moveHero = 0;
	if(!isMove) return DownFormationHero(hero.heroInfo.heroID);
	const int place = PlaceFor(hero, finger);
	// The save data must change first, since TakePlaces reads the slots from it. With -1 nothing
	// is saved, and TakePlaces sends him back to his old place.
	if(place >= 0) PlayerDataManager::heroSaveData().ChangeCheckpointFormation(hero.heroInfo.formationID, place);
	TakePlaces();
	heroChanged.Raise(hero.heroInfo.heroID);
}

// The one at whose ring he was dropped, else that of the hero on whom the finger lies: nobody aims at feet.
int FormationManager::PlaceFor(const Hero& hero, vec2 finger) const
{
	// Measured along the ground, without height. With a place at x 2, z 3 and the hero dropped at
	// 2.3, 3.3, the distance is about 0.42 and he gets it; at 2.4, 3.4 it is about 0.57, and the
	// models under the finger decide.
	constexpr float near = 0.5f;
	const vector<vec3>& places = Fight()->places.heroInitPoint;
	const auto isNear = [&](vec3 place) {
		return glm::distance(vec2(place.x, place.z), vec2(hero.position.x, hero.position.z)) < near;
	};
	const auto place = std::ranges::find_if(places, isNear);
	if(place != places.end()) return int(place - places.begin());
	for(const host::Hit& hit : Under(finger))
	{
		const auto* const other = dynamic_cast<const Hero*>(FightScene::Instance()->View()->FighterOf(*hit.object));
		// The dragged hero usually lies under the finger himself, so he has to be passed over to
		// find the one behind him.
		if(other && other != &hero) return other->heroInfo.formationID;
	}
	return -1;
}

void FormationManager::TakePlaces() const
{
	StageFight& fight = *Fight();
	for(const auto& [slot, id] : PlayerDataManager::heroSaveData().checkpointHero)
		if(Hero* const hero = fight.fightHeroManager.Find(id))
		{
			// UpHero and PlaceFor take formationID for the current slot, so it has to change
			// together with the position. The slot is also the index into heroInitPoint.
			hero->heroInfo.formationID = slot;
			hero->position = fight.places.heroInitPoint[size_t(slot)];
		}
}

}
