/*
 * Sets up the buildings of a chapter and keeps what stands on the map in step with the saved
 * records. Places are read from the scene on creation; the models and signs made later are looked
 * up by building ID. A decision of the player goes to the rules first, and the model follows only
 * when they answer Done. Frame collects the work that has fallen due, turns the work cycle and
 * watches the camera and the finger, while a routine of its own pays for the radar car's fuel
 * second by second.
 */
#include "map/buildings/build_manager.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/assets/pool_manager.h"
#include "game/gift_moments.h"
#include "game/globe_function.h"
#include "host/device/input.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"
#include "map/buildings/build_base.h"
#include "map/buildings/click_build_id.h"
#include "map/buildings/wait_build.h"
#include "map/world/cloud_manager.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/fuel.h"
#include "rules/camp/work_cycle.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildManager)

using enum UpGrade_Enum;

// --- Setting up the map -------------------------------------------------------------

void BuildManager::Created() { ReadSlots(); }

// Its children mark the places of the buildings; the last one holds a shape to tap for each of them.
void BuildManager::ReadSlots()
{
	// A copy, so that destroying children in the loop cannot disturb the list it walks.
	const vector<Object*> children(object.Children().begin(), object.Children().end());
	if(children.empty()) return;
	// IDs count from 1 and the last child is left out: with 4 children, children 0 to 2 become the
	// places of buildings 1 to 3.
	for(int id = 1; id < int(children.size()); ++id)
	{
		buildPosDic.Set(id, children[id - 1]->WorldPosition());
		Destroy(*children[id - 1]);
	}
	const Object& shapes = *children.back();
	for(int i = 0; i < shapes.ChildCount(); ++i)
	{
		Object& shape = *shapes.Child(i);
		if(const vec3* const place = buildPosDic.Find(i + 1)) shape.SetWorldPosition(*place);
		// A shape that already has a ClickBuildID is renumbered instead of getting a second one.
		// Shape 0 means building 1, the same counting as for the places.
		ClickBuildID* const click = shape.Get<ClickBuildID>();
		(click ? *click : shape.Add<ClickBuildID>()).BuildID = i + 1;
	}
}

void BuildManager::Started()
{
	// A row without a place in this scene gets no model, so GetBuild answers null for it later.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(const vec3* const place = buildPosDic.Find(row.ID)) AddBuildObject(row, *place);
	AddWaitBuild();
	// If the defence is already on when the scene starts, this sets the burning going; nobody has
	// to switch it first.
	CheckRadarcarType();
	const CloudManager* const clouds = CloudManager::Instance();
	// Signs made while cloudID is 0 are hidden again at once. They stay in waitDic, so
	// ShowBuildWait can bring them back without making new ones.
	if(clouds && clouds->cloudID == 0)
		for(const auto& [id, sign] : waitDic) IsShowWait(id, false);
}

void BuildManager::AddBuildObject(const BuildChapter_Data& row, vec3 place)
{
	Object* const made = AssetManager::Instance().LoadGameobj("BuildBase");
	Object* const model = AssetManager::Instance().LoadGameobj(ToLower(row.ModelName));
	BuildBase* const build = made ? made->Get<BuildBase>() : nullptr;
	// Both parts are needed: without the frame or its model the building is not entered in
	// buildDic.
	if(!build || !model) return;
	made->SetParent(&object);
	made->SetWorldPosition(place);
	model->SetParent(made);
	model->SetPosition(vec3(0));
	// By now the model hangs under its frame at local zero. It is entered before OnInit, so a
	// lookup by ID during the setup already finds it.
	buildDic.Set(row.ID, build);
	build->OnInit(row.ID);
}

BuildBase* BuildManager::GetBuild(int buildID) const
{
	// An unknown ID and an empty reference both come out as null, so callers need a single check.
	const Ref<BuildBase>* const build = buildDic.Find(buildID);
	return build ? build->Get() : nullptr;
}

// --- Construction signs -------------------------------------------------------------

void BuildManager::AddWaitBuild()
{
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray()) AddWaitBuildSingle(row.ID);
}

void BuildManager::AddWaitBuildSingle(int curBuildId)
{
	const vec3* const place = buildPosDic.Find(curBuildId);
	// A place that is already built on or already has a sign is skipped, so repeated calls add
	// only the signs that are missing.
	if(!place || PlayerDataManager::GetBuildDataByID(curBuildId) || waitDic.Has(curBuildId)) return;
	// U_OtherBuild is the one answer that keeps a sign away. A place that cannot be built on for
	// another reason still gets its sign.
	if(IsCanBuild(curBuildId) == U_OtherBuild) return;
	Object* const made = ScenePoolManager::Instance().LoadGameobjFromPool("waitBuild");
	WaitBuild* const sign = made ? made->Get<WaitBuild>() : nullptr;
	if(!sign) return;
	made->SetParent(&object);
	made->SetWorldPosition(*place);
	sign->Init(curBuildId);
	waitDic.Set(curBuildId, sign);
}

void BuildManager::ShowBuildWait()
{
	for(const auto& [id, sign] : waitDic) IsShowWait(id, true);
}

void BuildManager::IsShowWait(int buildId, bool isShow)
{
	if(const Ref<WaitBuild>* const sign = waitDic.Find(buildId); sign && *sign) (*sign)->object.Show(isShow);
}

void BuildManager::AddBuild(int buildID)
{
	if(const Ref<WaitBuild>* const sign = waitDic.Find(buildID))
	{
		// Signs are taken from the scene's pool, so they go back there instead of being destroyed.
		if(*sign) ScenePoolManager::Instance().DespawnOne((*sign)->object);
		waitDic.Remove(buildID);
	}
	if(BuildBase* const build = GetBuild(buildID)) build->StartBuild();
}

// --- What the player decides --------------------------------------------------------

vector<double> BuildManager::GetBuildUnlockNum(int buildID) const
{
	// One amount for each cost, in the order of BuildCosts, so that an index means the same cost
	// in both lists.
	vector<double> amounts;
	for(const BuildCost& cost : BuildRules::BuildCosts(buildID)) amounts.push_back(cost.itemNum);
	return amounts;
}

using enum Construction::Answer;

Construction::Answer BuildManager::CreateNewBuild(int buildID, bool isLed)
{
	const Construction::Answer answer = Construction::Begin(buildID, isLed);
	if(answer == Done) AddBuild(buildID);
	return answer;
}

Construction::Answer BuildManager::BuildUpGrade(int buildID, bool isLed)
{
	const Construction::Answer answer = Construction::Raise(BuildTrack::Level, buildID, isLed);
	if(answer != Done) return answer;
	if(BuildBase* const shown = GetBuild(buildID)) shown->ShowUpGradeEff();
	Offers::Notice(Moment::BuildingRises, buildID);
	return Done;
}

Construction::Answer BuildManager::BuildUpWork(int buildID, bool isLed)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	// Counted before Raise, which can lengthen the list. Going from 2 places to 3 makes isRoomier
	// true below; a step that adds no place leaves it false.
	const size_t places = build ? build->workPeopleList.size() : 0;
	const Construction::Answer answer = Construction::Raise(BuildTrack::Work, buildID, isLed);
	if(answer != Done) return answer;
	BuildBase* const shown = GetBuild(buildID);
	const bool isRoomier = build->workPeopleList.size() > places;
	// Beds and workplaces are counted in the same list. In a B_Live building a longer list means
	// beds, which are announced even when no model stands here; elsewhere the model itself is
	// asked for the new place.
	if(isRoomier && PlayerDataManager::GetBuildType(buildID) == B_Live)
		Module<CampEvents>().NewBedsEvent.Raise();
	else if(isRoomier && shown)
		shown->AddPeopleWork();
	if(!shown) return Done;
	shown->ShowWorkModel();
	shown->buildLight(1);
	return Done;
}

Construction::Answer BuildManager::BuildUpDesign(int buildID)
{
	const Construction::Answer answer = Construction::Raise(BuildTrack::Design, buildID);
	BuildBase* const shown = GetBuild(buildID);
	// Without a model there is nothing to redraw, but the answer of the rules still goes back to
	// the caller.
	if(answer != Done || !shown) return answer;
	shown->ShowDesign();
	shown->buildLight(2);
	return Done;
}

void BuildManager::BuildUpGradeSpeed(int buildID, int type)
{
	BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	// Goes on only while something is under way: a first construction or a level-up.
	if(!build || (build->isBuildOk && !build->isUpIng)) return;
	// Kept from before the calls below, which can change isBuildOk. Afterwards it still tells
	// which of the two was hurried, and so which ending the model has to show.
	const bool isConstruction = !build->isBuildOk;
	if(type != 0)
		build->UpGradeSpeedUp(isConstruction ? 1 : 2);
	else if(isConstruction)
		build->BuildComplete();
	else
		build->UpGradeLvEnd(1);
	BuildBase* const shown = GetBuild(buildID);
	if(!shown) return;
	// One step need not be enough to finish. The record is asked again, and the model shows its
	// ending only if the work is really over.
	if(isConstruction && build->isBuildOk)
		shown->BuildEnd();
	else if(!isConstruction && !build->isUpIng)
		shown->UpGradeEnd();
}

// --- The radar car's defence --------------------------------------------------------

// The change is told last: whoever hears of it shows the new air and the new use of fuel.
void BuildManager::OpenOrCloseRad(int changeID)
{
	// Taken before CheckRadarcarType overwrites burning. Going from 0 to 1 or from 1 to 2 makes
	// the car flare; going down or staying the same does not.
	const int before = burning;
	BuildBase* const car = GetBuild(Lampwagon);
	if(car) car->OpenOrCloseRad();
	if(MapManager* const map = MapManager::Instance()) map->RefreshHaze();
	CheckRadarcarType();
	if(car && burning > before) car->Flare();
	if(changeID == SmallFlame) Module<CampEvents>().RadChangeMin.Raise();
}

void BuildManager::CheckRadarcarType()
{
	const int mode = BurningFuel().mode;
	// Stores the new mode and compares it with the old one in one step. If they are equal the
	// running routine is left alone, so its current second is not started anew.
	if(std::exchange(burning, mode) == mode) return;
	// The old routine has to end before another begins, or two of them would take fuel at the same
	// time.
	radarcarIE.Stop();
	if(mode > 0) radarcarIE = Run([this] { return BurnFuel(); });
}

Routine BuildManager::BurnFuel()
{
	// The first payment falls due after a full second. While IsHaveNewbie(true) holds, the right
	// side of the || is not evaluated and no fuel is taken. The loop ends when the free function
	// answers false; its name is qualified because the plain one would find this member.
	do co_await Seconds(1);
	while(PlayerDataManager::IsHaveNewbie(true) || TessaryGame::BurnFuel());
	MusicManager::PlayMusicEff("lampout");
	// Fuel has run out, so the map is brought up to date just as after a change by hand.
	OpenOrCloseRad(SmallFlame);
}

// --- Overtime, lights ---------------------------------------------------------------

void BuildManager::OpenMustWork(int buildID, bool isOpen)
{
	BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(!build) return;
	build->ChangeMustWork(isOpen);
	Module<CampEvents>().OpenEmergency.Raise(buildID, isOpen);
}

void BuildManager::ChangeLight(bool isDay)
{
	for(const auto& [id, build] : buildDic)
		if(build) build->SetLightShowOrHide(isDay);
}

void BuildManager::RefreshPayBuild()
{
	for(const auto& [id, build] : buildDic)
		if(build) build->RefreshPayShow();
}

// --- Every frame --------------------------------------------------------------------

void BuildManager::Frame(float dt)
{
	// isNew tells a finished construction from a finished level-up. Entries without a model in
	// this scene are passed over.
	for(const auto& [id, isNew] : Construction::EndDue())
		if(BuildBase* const shown = GetBuild(id)) isNew ? shown->BuildEnd() : shown->UpGradeEnd();
	WorkCycle::TurnWheel(dt);
	CheckRoofs();
	CheckHeldFinger();
}

void BuildManager::CheckRoofs()
{
	const Camera* const camera = MainCamera();
	const bool isFar = camera && camera->size >= AppConst::ShowRoofCameraSize;
	// The buildings are told only when the camera crosses the threshold, not in every frame that
	// it spends on one side of it.
	if(!camera || isFar == isShowRoof) return;
	isShowRoof = isFar;
	for(const auto& [id, build] : buildDic)
		if(build) build->ShowOrHideRoof(isFar);
}

// The buildings tell their levels while a finger is held on the map.
void BuildManager::CheckHeldFinger()
{
	const span<const Touch> touches = Touches();
	const Touch* const first = touches.empty() ? nullptr : &touches.front();
	// A touch that has just begun does not count yet; the finger must be moving or resting, and
	// not over the interface.
	const bool isHeld = first && !first->overUi && (first->phase == Touch::Moved || first->phase == Touch::Resting);
	const bool isOver = !first || first->phase == Touch::Ended || first->phase == Touch::Cancelled;
	// Showing and hiding have different conditions. Once the tags are up they stay until the first
	// touch ends or is gone, even if the finger slides over the interface. When isOver is true
	// isHeld is false, so the same lines below also hide them.
	if(isShowBuildTag ? !isOver : !isHeld) return;
	isShowBuildTag = isHeld;
	for(const auto& [id, build] : buildDic)
		if(build) build->ShowOrHideTag(isHeld);
}

}
