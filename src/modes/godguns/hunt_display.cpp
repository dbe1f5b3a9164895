/*
 * Shows a running hunt and takes the player's steering. HuntDisplay reads the stage each frame for
 * gold, points, progress, boss and arrow, and passes the stick's value to the scene, which moves
 * the hunter by it. SteeringGround places the stick under the thumb and forwards the touch of one
 * finger. GodGunFightHP draws the hunter's health and energy. All of them ask for the stage anew
 * through Hunt(), so none keeps a pointer to it.
 */
#include "config/godguns_hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/time.h"
#include "host/objects/tween.h"
#include "host/ui/rect.h"
#include "modes/godguns/godguns_main_ui.h"
#include "modes/godguns/godguns_scene.h"
#include "modes/godguns/panels.h"

namespace TessaryGame {

HOST_COMPONENT(HuntDisplay, fightTopUIObj, variableJoystick, fightProgressObj, progressPoints, bossUIObj, MapItemPoint,
    Arrowheads, ArrowMoveRect, talentTip, bossWarningCG, bossWarning, fightLevelTxt, fightUICoinTxt, fightUIScoreTxt,
    bossNameTxt, DistanceText, talentNameTxt, fightProgressIma, bossHpIma, talentIcon, pauseBtn, joystick)
HOST_COMPONENT(SteeringGround, joystick)
HOST_COMPONENT(GodGunFightHP, heroHpImg, heroEnergyImg, heroHptxt, heroEnergyRect)

static GodGunsStage* Hunt()
{
	// Null while there is no scene or it has not built its stage; the Frame methods check for
	// that.
	const GodGunsScene* const scene = GodGunsScene::Instance();
	return scene ? scene->Stage() : nullptr;
}

// --- The display ----------------------------------------------------------------------

void HuntDisplay::Created()
{
	pauseBtn->onPress = [] {
		if(Time::Scale() > 0) UIMgr::ShowPanel<GodGunsPause>(); // it stands while the player chooses a talent
	};
}

void HuntDisplay::Open()
{
	// Used without a check: a stage has to exist before this is called, as it does in
	// GodGunsMainUI::Begin.
	const GodGunsStage& hunt = *Hunt();
	const int stage = GodGunsSaveData::NumberOf(hunt.checkPointID);
	fightLevelTxt->Set(Labelled(Words("range.stage"), std::to_string(stage)));
	fightTopUIObj->Show();
	object.Get<UIBase>()->closeButton = pauseBtn; // the back key begins a pause
	variableJoystick->Show();
	bossUIObj->Hide();
	fightProgressObj->Show();
	// Frame eases from the present fill, so without this the bar would start from the last hunt's
	// end.
	fightProgressIma->fill = 0;
	InitBossIcons();
}

void HuntDisplay::Close()
{
	for(const Ref<Object>& part : {fightTopUIObj, variableJoystick, MapItemPoint, talentTip, bossWarning}) part->Hide();
	// Forgotten here, so that the first boss of the next hunt is announced again.
	hadBoss = false;
}

// Where the bar will be when all Murks before that boss have fallen.
void HuntDisplay::InitBossIcons()
{
	const GodGunsStage& hunt = *Hunt();
	const float length = fightProgressIma->object.GetRect()->Size().x;
	vector<int> bosses; // by wave
	for(int wave = 0; wave < int(hunt.row.BOSS.size()); ++wave)
		if(hunt.row.BOSS[size_t(wave)] != 0) bosses.push_back(wave);
	FillRows(*progressPoints, int(bosses.size()), [&](Object& mark, int index) {
		const int murks = hunt.MurksUntil(bosses[size_t(index)] + 1);
		const float share = float(murks) / float(std::max(hunt.TotalMurks(), 1));
		// Places count from the bar's middle: with a length of 400 and 30 of 40 Murks, the share
		// is 0.75 and the mark stands at 100.
		mark.SetPosition({length * (share - 0.5f), 0, 0});
	});
}

void HuntDisplay::Frame(float)
{
	GodGunsScene* const scene = GodGunsScene::Instance();
	const GodGunsStage* const hunt = Hunt();
	if(!hunt) return;
	// A hidden stick pushes nothing. This stands before the check below, so the push returns to
	// zero after the display has closed as well.
	scene->push = variableJoystick->IsLive() ? joystick->value : vec2(0);
	if(!fightTopUIObj->IsLive()) return;
	fightUICoinTxt->Set(GlobeFunction::NumberExtension(double(hunt->Gold), 0));
	fightUIScoreTxt->Set(GlobeFunction::NumberExtension(double(hunt->Score), 0));
	// Each frame closes 15 percent of the gap: from 0 towards 1 it goes to 0.15, then to about
	// 0.28.
	fightProgressIma->fill = glm::mix(fightProgressIma->fill, hunt->Progress(), 0.15f);
	RefreshBoss();
	GetArrowDis();
}

void HuntDisplay::RefreshBoss()
{
	const GodGunsMonster* const boss = Hunt()->Boss();
	bossUIObj->Show(boss != nullptr);
	fightProgressObj->Show(!boss);
	// True just in the frame in which a boss appears where there was none, so the bar is filled
	// and the warning begins once for each.
	if(std::exchange(hadBoss, boss != nullptr) != (boss != nullptr) && boss)
	{
		bossHpIma->fill = 1;
		WarnOfBoss();
	}
	// A boss that falls early takes the warning with it, even while it still blinks.
	if(!boss) return bossWarning->Hide();
	bossNameTxt->Set(LanguageManager::GetTranstion(boss->monsterInfo.Name));
	bossHpIma->fill = glm::mix(bossHpIma->fill, float(double(boss->info->HP) / double(boss->info->maxHP)), 0.15f);
}

void HuntDisplay::WarnOfBoss()
{
	constexpr float fade = 0.8f;
	constexpr int times = 3;
	bossWarning->Show();
	bossWarningCG->Get<Group>()->alpha = 1;
	Sequence(*this)
	    .Then(To(*bossWarningCG, property::Alpha, 0, fade).Eased(Ease::Linear))
	    .Then(To(*bossWarningCG, property::Alpha, 1, fade).Eased(Ease::Linear))
	    .Repeat(times)
	    .Done([this] { bossWarning->Hide(); });
}

// To the next Murk when it is out of sight, at the edge of what lies free.
void HuntDisplay::GetArrowDis()
{
	const vec2 half = ScreenSize() / 2.f, bound = half - vec2(160, 210);
	const vec2 low = half - vec2(120, 520), high = half - vec2(120, 400); // what the stick and the bars leave free
	const GodGunsStage& hunt = *Hunt();
	const BaseAnimal* const boss = hunt.Boss();
	// A boss comes before the hunter's own far target.
	const optional<vec3> target = boss ? optional(boss->position) : hunt.hero->farTarget;
	const Camera* const camera = MainCamera();
	// Measured from the middle of the screen. Without a target or camera it is zero, which is
	// never outside on a screen of usual size, so the target below is there when it is read.
	const vec2 place = target && camera ? vec2(camera->ToScreen(*target)) - half : vec2(0);
	const bool isOutside = std::abs(place.x) > bound.x || std::abs(place.y) > bound.y;
	MapItemPoint->Show(hunt.state == GodGunsSceneStateType::attack && isOutside);
	if(!isOutside) return;
	const vec2 edge(place.x < 0 ? low.x : high.x, place.y < 0 ? low.y : high.y);
	// The smaller share brings the point inside both limits and keeps its direction. On a screen
	// of 1080 by 1920, a target at (800, 280) has the edge (420, 560) and shares of 0.525 and 2,
	// so the arrow stands at (420, 147). The floor of 1 prevents a division by zero.
	const vec2 share = edge / glm::max(glm::abs(place), vec2(1));
	MapItemPoint->SetPosition(vec3(place * std::min(share.x, share.y), 0));
	// At angle 0 the arrow points up: a target straight above gives 90 degrees, less 90.
	Arrowheads->SetAngles({0, 0, glm::degrees(std::atan2(place.y, place.x)) - 90});
	DistanceText->Set(std::to_string(int(glm::distance(*target, hunt.hero->position))) + "M");
}

void HuntDisplay::PlayTalentTipAni(int id)
{
	constexpr float in = 0.3f, stays = 1.5f;
	const Talent_Data* const talent = Talent_Manage::GetDataByID(id);
	// An unknown ID shows nothing.
	if(!talent) return;
	talentNameTxt->Set(LanguageManager::GetTranstion(talent->Name));
	talentIcon->picture = AssetManager::Instance().LoadTexture("godgunstalent", talent->Icon);
	talentIcon->NativeSize();
	const float away = ScreenSize().x, height = talentTip->Position().y;
	KillTweens(*talentTip);
	talentTip->SetPosition({-away, height, 0});
	talentTip->Show();
	// In from the left, a stay in the middle and out to the right: 0.3, 1.5 and 0.3 seconds.
	Sequence(*this)
	    .Then(To(*talentTip, property::Position, vec3(0, height, 0), in).Eased(Ease::BackOut))
	    .Wait(stays)
	    .Then(To(*talentTip, property::Position, vec3(away, height, 0), in).Eased(Ease::BackIn))
	    .Done([this] { talentTip->Hide(); });
}

// --- The stick ------------------------------------------------------------------------

void SteeringGround::Pressed(const Touch& touch)
{
	// A second finger is ignored while one steers, and so is a touch while the stick already has a
	// value.
	if(finger || joystick->value != vec2(0)) return;
	finger = touch.id;
	const Rect& stick = *joystick->object.GetRect();
	// The way from the stick's centre to the thumb: with a low corner of (-100, -100) and a size
	// of 200, a touch at (30, 40) gives just (30, 40). It is kept so that Return can undo it.
	moved = vec3(stick.ToLocal(touch.position) - stick.LowCorner() - stick.Size() / 2.f, 0);
	// The stick moves before it hears of the touch, so the thumb lands on its centre.
	joystick->object.SetPosition(joystick->object.Position() + moved);
	joystick->Pressed(touch);
}

void SteeringGround::Dragged(const Touch& touch)
{
	// With no finger noted, the comparison fails for each ID, and the touch is dropped.
	if(finger == touch.id) joystick->Dragged(touch);
}

void SteeringGround::Released(const Touch& touch)
{
	if(finger == touch.id) Return();
}

void SteeringGround::Hidden()
{
	// If the ground vanishes under the thumb, the stick is let go here instead of waiting for a
	// release.
	if(finger) Return();
}

void SteeringGround::Return()
{
	finger.reset();
	joystick->Hidden();
	// Takes off exactly what Pressed added, so the stick does not wander from touch to touch.
	joystick->object.SetPosition(joystick->object.Position() - moved);
}

// --- Over the hunter ------------------------------------------------------------------

void GodGunFightHP::Frame(float)
{
	const GodGunsStage* const hunt = Hunt();
	if(!hunt) return;
	const GodGunsHeroInfo& hero = hunt->hero->heroInfo;
	// At least 1 below the line, so a hunter without a maximum yet does not divide by zero.
	heroHpImg->fill = float(double(hero.HP) / double(std::max<int64_t>(hero.maxHP, 1)));
	heroHptxt->Set(GlobeFunction::NumberExtension(double(hero.HP), 1));
	heroEnergyRect->Show(hunt->state != GodGunsSceneStateType::hangup);
	heroEnergyImg->fill = hero.ExpShare();
}

}
