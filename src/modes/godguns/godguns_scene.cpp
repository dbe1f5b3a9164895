/*
 * Joins the rules of a stage to what is seen of them. Each frame hands the stick's push to the
 * hunter, steps the stage and then updates tiles, figures and weapon from the result. Events come
 * back through the watcher's methods, which play effects, move orbs or open panels. Started builds
 * the stage first, then the view on its field, then the panel that reads both the scene and its
 * stage.
 */
#include "modes/godguns/godguns_scene.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "game/jump_fight.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "modes/godguns/panels.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(GodGunsScene, scenerPrefab, camera)

static GodGunsScenePoolManager& Pool() { return GodGunsScenePoolManager::Instance(); }

// --- Coming and going -----------------------------------------------------------------

void GodGunsScene::Enter()
{
	JumpFight::JumpFightScene(FightSceneType::godGuns, PlayerDataManager::godGunsSaveData().maxCheckPointID);
}

void GodGunsScene::Started()
{
	GodGunsSaveData& save = PlayerDataManager::godGunsSaveData();
	// Panels reach the stage through Instance(), so this and the stage have to be in place before
	// one is shown.
	SetInstance(this);
	MusicManager::PlayMusicBG("fightgamebackground");
	stage = std::make_unique<GodGunsStage>(save.maxCheckPointID);
	stage->watcher = this;
	view = std::make_unique<FightView>(stage->field, object, Pool());
	view->turnsEachSecond = 10; // the hunter shoots without taking aim
	view->heroBar = "GodGunFightHP";
	ShowMeadow();
	// An update in which no time passes, ahead of ShowWeapon, which asks the view for the hunter's
	// model.
	view->Update(0);
	ShowWeapon();
	UIMgr::ShowPanel<GodGunsMainUI>();
	PayAbsence();
	save.isFirstPlayGunGod = false;
}

void GodGunsScene::PayAbsence()
{
	optional<RangeAbsence> absence = PayRangeAbsence();
	if(!absence) return;
	UIMgr::ShowPanel<GodGunOffLinePanel>(GodGunOffLinePanelData(std::move(*absence)));
}

void GodGunsScene::Focus(bool gained)
{
	// Focus can arrive before Started has built the stage; then nothing is paid here, as Started
	// does it itself.
	if(gained && stage) PayAbsence();
}

void GodGunsScene::Destroyed()
{
	// The view was built on the stage's field, so it has to go first.
	view.reset();
	stage.reset();
}

// --- Every frame ----------------------------------------------------------------------

void GodGunsScene::Frame(float dt)
{
	// While time stands still, neither the rules nor the view move on.
	if(!stage || dt <= 0) return;
	// The push is applied before the step, so the stick acts in the same frame and the view shows
	// where it led.
	stage->hero->HeroControl(push, dt);
	view->isSilent = stage->state == GodGunsSceneStateType::hangup;
	stage->Step(dt);
	ShowMeadow();
	view->Update(dt);
	ShowWeapon();
}

void GodGunsScene::LateFrame(float)
{
	constexpr vec3 disOffset(0, 22.4f, -21.6f); // from the hunter to the camera
	// Set after Frame has moved the hunter, so the camera does not trail a frame behind.
	if(stage && camera) camera->SetPosition(stage->hero->position + disOffset);
}

// Tiles that fall behind go back to the pool.
void GodGunsScene::ShowMeadow()
{
	std::map<std::pair<int, int>, Ref<Object>> before;
	// The old tiles move to the side and the map is filled afresh. Tiles still needed are taken
	// back out, so what remains at the end is what fell behind.
	std::swap(tiles, before);
	for(const GodGunsMapManager::Tile& tile : stage->meadow.Tiles())
	{
		Ref<Object>& shown = tiles[{tile.x, tile.z}];
		if(const auto known = before.extract({tile.x, tile.z}))
			shown = known.mapped();
		else if(Object* const made = Pool().LoadGameobjFromPool(tile.name))
		{
			made->SetParent(scenerPrefab.Get());
			made->SetPosition(tile.Place());
			shown = made;
		}
	}
	for(const auto& [place, left] : before)
		if(left) Discard(*left);
}

void GodGunsScene::ShowWeapon()
{
	Object* const hunter = view->ModelOf(*stage->hero);
	const Object* const hand = hunter ? hunter->FindBelow("weaponPar") : nullptr;
	const int held = stage->hero->heroInfo.weapon.MondelIndex;
	// Without a hand the check ends before the exchange, so the held weapon is not yet noted and
	// the next frame tries again. Once noted, an unchanged weapon costs no more work.
	if(!hand || std::exchange(weapon, held) == held) return;
	for(Object* const one : hand->Children())
		if(Contains(one->name, ' ')) one->Show(one->Index() == held); // weapons, beside the flash
}

// --- What happens ---------------------------------------------------------------------

void GodGunsScene::PlayEffect(string_view name) const { view->Play(name, *stage->hero); }

void GodGunsScene::HasGained(int exp)
{
	constexpr vec4 light(.66f, .93f, 1, 1);
	view->ShowNumber(*stage->hero, Words("range.exp") + std::to_string(exp), light);
}

void GodGunsScene::HasRisen() { PlayEffect("fx_bw_renwushenji"); }
void GodGunsScene::HasRevived() { PlayEffect("fx_bw_fuhuo"); }
void GodGunsScene::HasCome(const GodGunsMonster& murk) { view->Play("fx_murkrises", murk.position); }
void GodGunsScene::HasFallen(const GodGunsMonster& murk) { view->Play("fx_bw_penshexueji", murk.position); }

// Without cards there is nothing to choose.
void GodGunsScene::MayChoose()
{
	// The offers are drawn first, because the question below is about the new ones.
	stage->talents.InitTalentData();
	if(stage->talents.HasOffers()) UIMgr::ShowPanel<TalentSelectView>();
}

void GodGunsScene::WasDropped(const GodGunsExp& orb, vec3 from)
{
	constexpr float hop = 0.2f, high = 2;
	Object* const shown = Pool().LoadGameobjFromPool(orb.isBig ? "GodGunsBigExp" : "GodGunsExp", PoolPolicy::Huge);
	if(!shown) return;
	// Kept by ID, so that WasTaken finds the object that belongs to the orb.
	orbs[orb.id] = shown;
	// The ring of an orb from the pool may still be hidden from when it was last taken.
	if(Object* const ring = shown->Child("shader")) ring->Show();
	shown->SetPosition(from);
	Sequence(*this)
	    .Then(To(*shown, property::Position, orb.place + vec3(0, high, 0), hop))
	    .Then(To(*shown, property::Position, orb.place, hop).Eased(Ease::QuadIn));
}

void GodGunsScene::WasTaken(const GodGunsExp& orb)
{
	constexpr float flies = 0.2f;
	// Taking it out of the map means that a second call for the same orb finds nothing and
	// returns.
	const auto taken = orbs.extract(orb.id);
	if(!taken || !taken.mapped()) return;
	Object& shown = *taken.mapped();
	KillTweens(shown);
	if(Object* const ring = shown.Child("shader")) ring->Hide();
	To(shown, property::Position, stage->hero->position, flies).Done([one = Ref<Object>(shown)] {
		// The orb may be gone by the time its flight ends, hence the check on the reference.
		if(one) Discard(*one);
	});
}

void GodGunsScene::HasEnded(bool isWon)
{
	if(isWon)
		UIMgr::ShowPanel<VictoryView>();
	else
		UIMgr::ShowPanel<LoseView>();
}

}
