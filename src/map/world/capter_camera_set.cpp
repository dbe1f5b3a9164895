/*
 * Steers the chapter's camera and the light and smoke that go with day, night and the poison
 * cloud. Flights end in Fly, which moves size, angles and place together; following an object
 * happens in LateFrame, and starting either one ends the other. CameraMoveToBuild stores where
 * CameraRecover will return to. Day and cloud events lead to TurnLight, while Frame compares the
 * cloud with the smoke and starts or ends it.
 */
#include "map/world/capter_camera_set.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/haze_const.h"
#include "engine/area.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/world/carmer_manager.h"
#include "game/globe_function.h"
#include "host/files/fields.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/world/camera_pos.h"
#include "map/world/cloud_manager.h"
#include "map/world/scene_anim.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/day_events.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/time_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

class UIPoisonCloud;

HOST_COMPONENT(CapterCameraSet, touchCamera)

namespace {

constexpr vec3 initRotation{45, -45, 0};
constexpr float flight = .5f, recovery = .25f, dusk = 5;

vec3 ToPlace(const vector<double>& posArr)
{
	return posArr.size() < 3 ? vec3(0) : vec3(posArr[0], posArr[1], posArr[2]);
}

}

void CapterCameraSet::Created()
{
	lens = View().Get<Camera>();
	Keep(Module<DayEvents>().ChangeDayNight.Listen([this](bool isDay) {
		ChangeDayOrNight(isDay, false);
		MusicManager::PlayMusicEff(isDay ? "morning" : "evening");
	}));
	Keep(Module<CampEvents>().PoisonCloudEvent.Listen([this](int, bool comes) {
		// Called when the cloud comes and when it goes; isDay stays as it was, only the target is
		// worked out again.
		TurnLight(false);
		if(comes) MusicManager::PlayMusicEff("soot");
	}));
}

void CapterCameraSet::Started()
{
	// The opening of the tutorial goes first. After a fight in the wasteland the camera is left
	// alone; otherwise it starts over the camp.
	const SceneDataManager* const scene = SceneDataManager::Instance();
	const bool isBackFromFight = scene && scene->wasteFightID >= 1;
	if(PlayerDataManager::IsHaveNewbie(false))
		LookAtOpening();
	else if(!isBackFromFight)
		SetInitCamera();
	const TimeManager* const time = TimeManager::Instance();
	// Quick, so that the chapter doesn't open with a fade of 5 seconds. Without a TimeManager it
	// is day.
	ChangeDayOrNight(!time || time->sumOrMoon == 0, true);
	UIMgr::ShowPanel<UIPoisonCloud>();
}

// --- Flights ------------------------------------------------------------------------

Property<float> CapterCameraSet::Size() const
{
	// Wraps the lens size as a property, so that To can move it like a place or an angle.
	return Custom<float>([lens = lens] { return lens->size; }, [lens = lens](const float& size) { lens->size = size; });
}

bool CapterCameraSet::SizeStays(float CamSize) const
{
	// A size of 0 or less means "keep the present one". The tolerance grows with the size: at 10 a
	// difference of .000005 still counts as the same.
	return CamSize <= 0 || std::abs(CamSize - lens->size) < 1e-6f * std::max(CamSize, lens->size);
}

bool CapterCameraSet::IsThere(vec3 pos, float CamSize) const
{
	return SizeStays(CamSize) && View().WorldPosition() == pos;
}

// When the camera is there already, afterAction runs before this call returns, not after needTime.
// The angle is not looked at in that case.
void CapterCameraSet::CameraMoveToPos(vec3 pos, float CamSize, Action afterAction, float needTime, float rotationX)
{
	if(!IsThere(pos, CamSize)) return Fly(pos, CamSize, std::move(afterAction), needTime, rotationX);
	StopFollow();
	KillTweens(View());
	if(afterAction) afterAction();
}

// Unlike the form above this one also turns when it is there already.
void CapterCameraSet::CameraMoveToPos(
    const vector<double>& posArr, float CamSize, Action afterAction, float needTime, float rotationX)
{
	const vec3 pos = ToPlace(posArr);
	if(View().Angles().x == rotationX)
		CameraMoveToPos(pos, CamSize, std::move(afterAction), needTime, rotationX);
	else
		Fly(pos, CamSize, std::move(afterAction), needTime, rotationX);
}

void CapterCameraSet::Fly(vec3 pos, float CamSize, Action afterAction, float needTime, float rotationX)
{
	// A followed object would set the place again in each LateFrame and undo the flight.
	StopFollow();
	KillTweens(View());
	touchCamera->StopGlide();
	// 0 stands for the usual half second.
	if(needTime == 0) needTime = flight;
	if(!SizeStays(CamSize)) To(View(), Size(), CamSize, needTime);
	To(View(), property::Angles, vec3(rotationX, initRotation.y, 0), needTime);
	// afterAction hangs on this tween because it is started in any case, while the one for the
	// size may be left out.
	To(View(), property::WorldPosition, pos, needTime).Done(std::move(afterAction));
}

void CapterCameraSet::CameraMoveToBuild(int buildId, Action afterAction)
{
	constexpr float closeUpPitch = 42;
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildId);
	// For an unknown building nothing moves and afterAction is not called.
	if(!row) return;
	curCamSize = float(AppConst::BuildingRebound);
	// Recovery leads to the building's marker, not to where the camera stood before. KeepClear
	// then gets the chance to change that place.
	if(const CameraPos* const places = CameraPos::Instance()) recoverPos = places->GetBuildLookPos(buildId);
	if(const CloudManager* const clouds = CloudManager::Instance()) recoverPos = clouds->KeepClear(recoverPos);
	isCloseUp = true;
	CameraStopMove(false);
	CameraMoveToPos(row->PosArr, float(row->CamSize), std::move(afterAction), 0, closeUpPitch);
	BuildManager* const builds = BuildManager::Instance();
	if(BuildBase* const build = builds ? builds->GetBuild(buildId) : nullptr) build->CloseUpShow();
}

// The place glides along with the zoom: a cut would show at every panel that closes.
void CapterCameraSet::CameraRecover()
{
	StopFollow();
	KillTweens(View());
	To(View(), property::Angles, initRotation, recovery);
	// After a close-up, or while touches are held, the camera goes back fully. Otherwise the
	// player may have moved it, so only the angles are restored. isCloseUp is cleared either way.
	if(!std::exchange(isCloseUp, false) && touchCamera->canMove) return;
	To(View(), Size(), curCamSize, recovery);
	To(View(), property::WorldPosition, recoverPos, recovery);
	// While a guide is shown the touches stay held.
	if(ShownGuide() == 0) CameraStopMove(true);
}

// Jumps without a flight. A follow or a tween still running would pull the camera away again.
void CapterCameraSet::CameraSetPos(vec3 pos, float CamSize)
{
	StopFollow();
	KillTweens(View());
	if(!SizeStays(CamSize)) lens->size = CamSize;
	View().SetWorldPosition(pos);
}

void CapterCameraSet::CameraSetPos(const vector<double>& posArr, float CamSize)
{
	CameraSetPos(ToPlace(posArr), CamSize);
}

// true lets the player move the camera, false holds it.
void CapterCameraSet::CameraStopMove(bool isStop) { touchCamera->canMove = isStop; }

void CapterCameraSet::SetMaxSize() { lens->size = touchCamera->zoomMax; }

void CapterCameraSet::SetInitCamera()
{
	const CarmerManager* const cameras = CarmerManager::Instance();
	if(!cameras || !cameras->initCameraPos) return;
	const vec3 camp = cameras->initCameraPos->WorldPosition();
	CameraSetPos(camp, touchCamera->zoomMax);
	// Begins at the widest zoom and closes in on the same place within a second.
	CameraMoveToPos(camp, AsWide(cameras->initCamera), {}, 1);
}

float CapterCameraSet::AsWide(float CamSize)
{
	constexpr float usual = 16.f / 9;
	// A screen of 1080 by 2400 is 2.22 high for each unit of width; divided by 1.78 that is 1.25,
	// so a size of 8 becomes 10. Screens of 16:9 or less tall keep the size.
	return CamSize * std::max(1.f, ScreenSize().y / ScreenSize().x / usual);
}

// So that nobody sees the camp before the story gets there.
void CapterCameraSet::LookAtOpening()
{
	const CameraPos* const places = CameraPos::Instance();
	const vector<Ref<Object>>* const marks = places ? places->guideTransDic.Find(OpeningGuide) : nullptr;
	if(!marks || !PlayerDataManager::IsDoNewbie(OpeningGuide)) return;
	// CameraPos makes a guide's list only when it adds a marker, so there is a first one.
	CameraSetPos(marks->front()->WorldPosition(), CameraPos::SizeOf(*marks->front()));
}

void CapterCameraSet::CameraFollowObj(Object& trans)
{
	KillTweens(View());
	followTrans = trans;
	// Both starting places are kept and LateFrame adds the difference: when the object goes from x
	// 1 to x 3, a camera that began at x 0 stands at x 2.
	initCameraVec = View().WorldPosition();
	initFollowVec = trans.WorldPosition();
}

void CapterCameraSet::LateFrame(float)
{
	if(!isStopUpdate && followTrans)
		View().SetWorldPosition(initCameraVec + followTrans->WorldPosition() - initFollowVec);
}

bool CapterCameraSet::ObjIsInCamera(const Object& modelTransform) const
{
	const vec3 seen = lens->ToView(modelTransform.WorldPosition());
	// Inside the picture both coordinates lie between 0 and 1; z tells whether the point is in
	// front of the camera.
	return seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1 && seen.z > 0;
}

// --- Day, night and smoke -----------------------------------------------------------

void CapterCameraSet::ChangeDayOrNight(bool isDayOrNight, bool isQuick)
{
	isDay = isDayOrNight;
	TurnLight(isQuick);
}

// Under the poison cloud the brightest day is a dusk, and the lamps are lit.
void CapterCameraSet::TurnLight(bool isQuick)
{
	constexpr float gloom = .82f;
	const bool isBright = isDay && !PlayerDataManager::GetCurChapter().poisonCloud;
	// 0 is full day, .82 a day under the cloud and 1 the night, with the cloud or without.
	const float target = isBright ? 0 : isDay ? gloom : 1;
	// turnsTo holds the goal of the last change. If it is the same, a fade under way goes on
	// instead of starting over.
	if(std::exchange(turnsTo, target) == target) return;
	const auto light = Custom<float>([this] { return night; },
	    [this](const float& value) {
		    night = value;
		    SetDaylight(night);
	    });
	KillTweens(object);
	if(isQuick)
		light.set(object, target);
	else
		To(object, light, target, dusk).Eased(Ease::Linear);
	// Buildings and scenery switch at once, while the daylight still fades.
	if(BuildManager* const builds = BuildManager::Instance()) builds->ChangeLight(isBright);
	if(SceneAnim* const scenery = SceneAnim::Instance()) scenery->SetLightShowOrHide(isBright);
}

// Smoke drifts by once when the air gets worse, and again and again while the poison cloud lasts.
void CapterCameraSet::PlaySmoke(bool isPlay, bool isTime)
{
	// Under the cloud the pulse already brings smoke.
	if(isTime && PlayerDataManager::GetCurChapter().poisonCloud) return;
	if(isTime) Run([this] { return SmokeBurst(); });
	// Loaded at first use and then kept. It hangs on the camera, 10 ahead, so it moves with the
	// view.
	if(isPlay && !smokeTrans)
	{
		smokeTrans = AssetManager::Instance().LoadGameobj("fx_changjingfushe_chixu");
		if(smokeTrans)
		{
			smokeTrans->SetParent(&View());
			smokeTrans->SetPosition({0, 0, 10});
		}
	}
	if(smokeTrans) smokeTrans->Show(isPlay);
	isShowSmoke = isPlay;
	if(!isPlay)
		stopSmoke.Stop();
	else if(!isTime)
		stopSmoke = Run([this] { return SmokePulse(); });
}

Routine CapterCameraSet::SmokeBurst()
{
	// Without this CheckSmoke would find smoke but no cloud and end the burst in the next frame.
	isCheckSmoke = false;
	co_await Seconds(float(AppConst::RampantHazeTimeInterval[0]));
	if(smokeTrans) smokeTrans->Hide();
	isShowSmoke = false;
	isCheckSmoke = true;
}

Routine CapterCameraSet::SmokePulse()
{
	const auto [shown, length] = AppConst::RampantHazeTimeInterval;
	co_await Seconds(float(shown));
	if(smokeTrans) smokeTrans->Hide();
	// With an interval of 3 and 10 the smoke shows for 3 seconds and is gone for 7. isShowSmoke
	// stays true through the gap, so CheckSmoke waits.
	co_await Seconds(float(length - shown));
	// Now cloud and flag differ if the cloud is still there, and CheckSmoke starts the next pulse.
	isShowSmoke = false;
}

void CapterCameraSet::CheckSmoke()
{
	const bool cloud = PlayerDataManager::GetCurChapter().poisonCloud;
	// Also ends the smoke when the cloud goes in the middle of a pulse.
	if(isCheckSmoke && cloud != isShowSmoke) PlaySmoke(cloud, false);
}

void CapterCameraSet::Frame(float)
{
	// isStopUpdate also holds back the areas' calls below, not only the camera's own work.
	if(isStopUpdate) return;
	CheckSmoke();
	for(const GameArea& area : Areas())
		if(area.everyFrame) area.everyFrame();
}

}
