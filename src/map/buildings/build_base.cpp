/*
 * Sets up one building of the map from its table row and saved data and keeps its look in step
 * with them. OnInit sorts the model's parts into lists by name; later methods show or hide entries
 * of these lists, reading level, design and work from the save each time. Construction runs from
 * StartBuild to BuildEnd and an upgrade from ShowUpGradeEff to UpGradeEnd, with the running effect
 * kept in between. An empty place has no save and shows its model only as a preview. The roof flag
 * decides which signs are visible, also for signs made later.
 */
#include "map/buildings/build_base.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/globe_function.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"
#include "map/buildings/build_anim.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/build_tag.h"
#include "map/buildings/build_type_tag.h"
#include "map/buildings/people_work.h"
#include "map/buildings/show_get.h"
#include "map/world/cloud_manager.h"
#include "map/world/map_manager.h"
#include "map/world/point_manager.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"
#include "rules/shop/gift_packs.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildBase)

using enum BuildPosType_Enum;

namespace {

constexpr int night = 1;
constexpr vec4 white{1}, preview{.7137255f, .92941177f, .4392157f, 1};

bool IsNight()
{
	// Without a time manager it counts as day.
	const TimeManager* const time = TimeManager::Instance();
	return time && time->sumOrMoon == night;
}

void ShowTip(const string& text) { Module<ScreenEvents>().HomeTips.Raise(text); }

template<class Each>
void ForAllBuildings(const Each& each)
{
	if(const BuildManager* const builds = BuildManager::Instance())
		for(const auto& [id, build] : builds->buildDic)
			if(build) each(*build);
}

void ShowDebris(int buildID, bool show)
{
	if(MapManager* const map = MapManager::Instance()) map->HideObstacle(buildID, show);
}

vec3 WorkPlace(int buildID, int index)
{
	const PointManager* const points = PointManager::Instance();
	return points ? points->GetBuildPos(buildID, index, BP_Worker) : vec3(0);
}

// Where places are so close together that their signs would lie on each other, these move apart.
vec3 SignPlace(int buildID, int index)
{
	constexpr float room = .85f, least = .2f;
	constexpr int passes = 20;
	const PointManager* const points = PointManager::Instance();
	const auto* const places = points ? points->buildWorkListDic.Find(buildID) : nullptr;
	const Camera* const camera = MainCamera();
	// Without places or a camera there is nothing to measure by, and the sign stays at its
	// workplace.
	if(!places || !camera || index >= int(places->size())) return WorkPlace(buildID, index);
	const vec3 forward = camera->object.Forward();
	vector<vec3> signs;
	for(const auto& place : *places) signs.push_back(place->WorldPosition());
	// Parting one pair can push a sign against a third, so all pairs are gone through again and
	// again. Each call moves all signs from the same starting places, so the answers for different
	// indexes fit together.
	for(int pass = 0; pass < passes; ++pass)
		for(size_t i = 0; i < signs.size(); ++i)
			for(size_t j = 0; j < i; ++j)
			{
				const vec3 gap = signs[i] - signs[j];
				// The part of the gap along the view is taken out, as signs behind each other
				// overlap on the screen however far apart they are. The lower limit keeps the
				// division below from growing without bounds.
				const float seen = std::max(glm::length(gap - forward * glm::dot(gap, forward)), least);
				// Two signs .5 apart across the view get .85 / .5 - 1 = .7, halved to .35, so each
				// moves by .175 and they end .85 apart. Pairs with enough room get 0.
				const vec3 push = gap * std::max(room / seen - 1, 0.f) / 2.f;
				signs[i] += push;
				signs[j] -= push;
			}
	return signs[size_t(index)];
}

}

// Null while nothing is built here. It is looked up at each call, so a building begun after OnInit
// is found as well.
BuildSaveBase* BuildBase::buildSaveBase() const { return PlayerDataManager::GetBuildDataByID(buildID); }

// --- Setting up ---------------------------------------------------------------------

void BuildBase::OnInit(int id)
{
	buildID = id;
	buildChapterData = BuildChapter_Manage::GetDataByID(id);
	FindParts();
	// Without a model or a table row the building stays bare: no tags, no animation, no looks.
	if(!buildTran) return;
	// Reads the desk groups that FindParts has just collected, so it cannot come earlier.
	myAnim = object.Add<BuildAnim>();
	myAnim->OnInit(buildID, *this);

	const PointManager* const points = PointManager::Instance();
	buildTypeTag = MapTag::Take<BuildTypeTag>("BuildTypeTag");
	if(buildTypeTag)
	{
		buildTypeTag->buildID = buildID;
		const vec3 roof = points ? points->GetRoofPosByBuildID(id) : object.WorldPosition();
		buildTypeTag->Attach(FollowParent_Enum::F_BuildTypeTag, roof);
	}

	const BuildSaveBase* const build = buildSaveBase();
	buildTran->Show(build != nullptr);
	if(build)
	{
		ShowDebris(id, false);
		if(build->isBuildOk)
			Furnish();
		else
			ShowScaffold();
		if(build->isUpIng) ShowUpGradeEff();
	}
	ShowLvModel();
	ShowDesign();
	ShowWorkModel();
	// The roof stays on until the building has been opened for the first time, and on an empty
	// place.
	SetRoof(!build || !build->isOpened);
	RefreshPayShow();
}

// Parts are known by their names. Below the radar car's first part stand its looks instead of levels.
void BuildBase::FindParts()
{
	model = object.Child(0);
	if(!model || !buildChapterData) return;
	buildTran = model;
	const bool isCar = buildChapterData->BuildType == B_Radarcar;
	// Some models wrap everything in one more object. If neither desk nor design is found directly
	// below the model, its first child is taken as the building.
	if(!isCar && !model->Child("desk") && !model->Child("design") && model->Child(0)) buildTran = model->Child(0);
	const auto addAll = [](vector<Ref<Object>>& to, const Object* parent) {
		if(parent)
			for(Object* const child : parent->Children()) to.emplace_back(child);
	};
	if(isCar) addAll(lvObjList, buildTran->Child(0));
	for(Object* const part : buildTran->Children())
	{
		const auto isNamed = [part](const char* word) { return part->name.find(word) != string::npos; };
		// Words are looked for anywhere in the name and the first match wins, so a part with both
		// "desk" and "lv" in its name counts as a desk.
		if(isNamed("design"))
			addAll(designObjList, part);
		else if(isNamed("desk"))
			addAll(deskObjList, part);
		else if(isNamed("lv"))
			lvObjList.emplace_back(part);
		else if(isNamed("centerpos"))
			centerPos = part->Position();
	}
	// Needs the finished list of levels, the looks of the radar car among them.
	for(const Ref<Object>& level : lvObjList)
		if(Object* const roof = level->Child("roof")) roofObjList.emplace_back(roof);
	if(const Object* const trays = model->Child("canpan"))
		for(const Object* const group : trays->Children()) addAll(canpanObjList, group);
	// Trays start out hidden and appear one by one through SetCanPanShow.
	for(const Ref<Object>& tray : canpanObjList) tray->Hide();
}

// Runs for a building found finished and again when construction ends. Each step below adds just
// what is not there yet, so a repeated call makes no second lamp or tag.
void BuildBase::Furnish()
{
	if(BuildManager* const builds = BuildManager::Instance())
	{
		if(buildChapterData->BuildType == B_Canteen) builds->canteenID = buildID;
		if(buildChapterData->BuildType == B_medical) builds->cureID = buildID;
	}
	AddLights();
	AddTags();
	AddPeopleWork();
}

// Gives null when the effect did not load, so callers check before they place or switch it.
Object* BuildBase::AddEffect(string_view name, Object& parent)
{
	Object* const effect = AssetManager::Instance().LoadGameobj(name);
	if(effect) effect->SetParent(&parent);
	return effect;
}

void BuildBase::AddLights()
{
	if(buildChapterData->BuildType == B_Radarcar)
	{
		if(!radMinTran) radMinTran = AddEffect("fx_cheleida_X", *model);
		if(!radBigTran) radBigTran = AddEffect("fx_cheleida_D", *model);
		OpenOrCloseRad();
		return;
	}
	if(!KindOf(buildChapterData->BuildType).hasLight || buildChapterData->Specbuild != 0 || lightObj) return;
	lightObj = AddEffect("fx_dengxiaoguo_" + buildChapterData->ModelName, object);
	// A lamp has two switches: the whole effect follows day and night, while its "Point Light"
	// goes out during previews. A new lamp has to be given both states.
	SetLightShowOrHide(!IsNight());
	ShowLight(true);
}

void BuildBase::AddTags()
{
	const auto add = [this](bool isFood) {
		BuildTag* const tag = MapTag::Take<BuildTag>("BuildTag");
		if(!tag) return tag;
		tag->Attach(FollowParent_Enum::F_BuildTag, object.WorldPosition(), isFood ? vec2(110, 296) : vec2(0));
		tag->OnInit(buildID, isFood);
		return tag;
	};
	if(!buildTag) buildTag = add(false);
	if(buildChapterData->BuildType != B_Canteen || foodTag) return;
	foodTag = add(true);
	// The tag may be made while the roof is on or off, so it takes over the present state.
	if(foodTag) foodTag->SetFoodShow(!isShowRoof);
}

void BuildBase::AddPeopleWork()
{
	const BuildSaveBase* const build = buildSaveBase();
	if(!build || buildChapterData->IsWork == 0) return;
	// Goes on after the tags that exist, so a call after new workplaces were added makes only
	// those that are missing.
	for(int i = int(peopleWorkList.size()); i < int(build->workPeopleList.size()); ++i)
	{
		PeopleWork* const tag = MapTag::Take<PeopleWork>("PeopleWork");
		// Stops rather than skips, because a tag's position in the list is its workplace; a gap
		// would shift all later ones.
		if(!tag) return;
		tag->Attach(FollowParent_Enum::F_BuildTypeTag, SignPlace(buildID, i));
		tag->OnInit(buildID, i, !isShowRoof);
		peopleWorkList.emplace_back(tag);
	}
}

void BuildBase::Destroyed()
{
	for(const Ref<PeopleWork>& tag : peopleWorkList)
		if(tag) Discard(tag->object);
	if(buildTypeTag) Discard(buildTypeTag->object);
	if(buildTag) Discard(buildTag->object);
	if(foodTag) Discard(foodTag->object);
}

// --- Construction and levels --------------------------------------------------------

void BuildBase::StartBuild()
{
	// Ending a preview brings the debris back, so the debris can be cleared only after this.
	ShowPreview(false);
	ShowDebris(buildID, false);
	ShowScaffold();
	ShowLvModel();
	ShowDesign();
	ShowWorkModel();
}

void BuildBase::ShowScaffold()
{
	// The building itself is hidden until BuildEnd shows it; only the scaffold is seen meanwhile.
	buildTran->Hide();
	buildIngTran = ScenePoolManager::Instance().LoadGameobjFromPool("build_eff_1");
	if(buildIngTran)
	{
		buildIngTran->SetParent(&object);
		buildIngTran->SetPosition(vec3(0));
		buildIngTran->SetScale(vec3(float(buildChapterData->Multiplier)));
	}
	RefreshBuildTypeTag();
}

void BuildBase::ShowUpGradeEff()
{
	const string name = "build_upgrade_eff_" + buildChapterData->ModelName + "_new";
	buildIngTran = ScenePoolManager::Instance().LoadGameobjFromPool(name);
	if(buildIngTran)
	{
		buildIngTran->SetParent(&object);
		buildIngTran->SetPosition(vec3(0));
	}
	RefreshBuildTypeTag();
}

void BuildBase::EndEffect()
{
	if(buildIngTran) ScenePoolManager::Instance().DespawnOne(*buildIngTran);
	// The pool has the effect back, so it must not be reached or returned through this reference
	// again.
	buildIngTran = nullptr;
	MusicManager::PlayMusicEff("build");
}

void BuildBase::BuildEnd()
{
	buildTran->Show();
	EndEffect();
	Furnish();
	if(buildChapterData->BuildType == B_Live) Module<CampEvents>().NewBedsEvent.Raise();
	if(BuildManager* const builds = BuildManager::Instance()) builds->AddWaitBuild();
	PlaySmoke();
	RefreshBuildTypeTag();
	// Raised after Furnish, so that listeners find the tags and lights in place.
	Module<CampEvents>().BuildCreateEnd.Raise(buildID);
	if(PlayerDataManager::IsActivity()) return;
	OpenLand();
	ShowTip(Words("news.built", GetBuildName()));
}

void BuildBase::UpGradeEnd()
{
	EndEffect();
	// The look is chosen by the saved level, which therefore has to be raised before this method
	// is called.
	ShowLvModel();
	BuildManager* const builds = BuildManager::Instance();
	if(builds) builds->AddWaitBuild();
	RefreshBuildTypeTag();
	PlaySmoke();
	if(PlayerDataManager::IsActivity()) return;
	OpenLand();
	ShowTip(Words("news.upgraded", GetBuildName()));
	if(buildChapterData->BuildType != B_Radarcar) return;
	if(builds) builds->CheckRadarcarType();
	if(MapManager* const map = MapManager::Instance()) map->RefreshHaze();
	Flare();
}

// Land beyond the camp may wait for this building.
void BuildBase::OpenLand()
{
	Module<CampEvents>().BuildLevelEvent.Raise(buildID);
	if(CloudManager* const clouds = CloudManager::Instance()) clouds->CheckUnlockCloudByBuild(buildID);
}

string BuildBase::GetBuildName() const
{
	return buildChapterData->BuildingNumber < 1
	    ? LanguageManager::GetTranstion(buildChapterData->Name)
	    : LanguageManager::GetTranstion(buildChapterData->Name, buildChapterData->BuildingNumber);
}

// --- Models -------------------------------------------------------------------------

void BuildBase::ShowLvModel()
{
	if(buildChapterData->Specbuild == 1) return;
	const BuildSaveBase* const build = buildSaveBase();
	// Rows are keyed by building and level together: building 12 at level 3 is row 12003. An empty
	// place is looked up as level 0.
	const auto* const row = BuildLevelChapter_Manage::GetDataByID(buildID * 1000 + (build ? build->buildLv : 0));
	// The former grade is kept to tell a real change from the first showing, for which it is -1.
	const int before = std::exchange(showBuildLv, row ? row->AppearanceGrade : 0);
	int look = showBuildLv;
	const bool isCar = buildChapterData->BuildType == B_Radarcar;
	const int skin = PlayerDataManager::g_playerData().curUseRadarSkin;
	// A skin above 1 replaces the look of the level, but showBuildLv keeps the grade, so changing
	// skins does not count as a new level.
	if(const auto* const chosen = isCar && skin > 1 ? RadarCarSkin_Manage::GetDataByID(skin) : nullptr)
		look = chosen->RadarSkinIcon;
	for(int i = 0; i < int(lvObjList.size()); ++i) lvObjList[i]->Show(i == look);
	if(!isCar) return;
	PlaceRadar(look);
	// Raised a frame later, when the caller has finished its own changes; the first showing raises
	// nothing.
	if(before != -1 && before != showBuildLv)
		Run([]() -> Routine {
			co_await NextFrame();
			Module<CampEvents>().RadChangeMin.Raise();
		});
}

// The effects of the radar car sit at another spot of each look.
void BuildBase::PlaceRadar(int look)
{
	static const struct
	{
		vector<int> path; // from the model down, by index
		vec3 at;
	} spots[]{{{1, 0, 0}, {.59f, -2.39f, .44f}}, {{}, {.05f, 1, .23f}}, {{2, 1, 0}, {.59f, -1.02f, .49f}},
	    {{2, 2}, {.48f, 1.81f, .1f}}};
	// Looks beyond the table use its last spot. A negative look turns into a huge number by the
	// cast and ends there too.
	const auto& [path, at] = spots[std::min(size_t(look), std::size(spots) - 1)];
	Object* anchor = model.Get();
	// A missing child is passed over and the next index is tried from the same object, so the
	// anchor is never null.
	for(const int index : path)
		if(Object* const part = anchor->Child(index)) anchor = part;
	for(const Ref<Object>& effect : {radMinTran, radBigTran})
		if(effect)
		{
			effect->SetParent(anchor);
			effect->SetPosition(at);
		}
}

// Shows the first count parts and lets smoke rise from the new ones. With before at 2 and count at
// 4, parts 0 to 3 are shown and 2 and 3 smoke. A negative before marks the first showing, which
// has no smoke.
void BuildBase::ShowFirst(span<const Ref<Object>> parts, int count, int& before)
{
	for(int i = 0; i < int(parts.size()); ++i)
	{
		parts[i]->Show(i < count);
		if(before >= 0 && i >= before && i < count) PlaySmokeEff(parts[i]->WorldPosition());
	}
	before = count;
}

void BuildBase::ShowDesign()
{
	const BuildSaveBase* const build = buildSaveBase();
	const auto* const row =
	    build ? BuildDecoratioChapter_Manage::GetDataByID(buildID * 1000 + build->designLv) : nullptr;
	if(row) ShowFirst(designObjList, row->DecoratioAreaNum, oldDesignNum);
}

void BuildBase::ShowWorkModel()
{
	const BuildSaveBase* const build = buildSaveBase();
	const auto* const row =
	    build ? BuildWorkUpgradeChapter_Manage::GetDataByID(buildID * 1000 + build->workLv) : nullptr;
	if(!row) return;
	for(int i = 0; i < int(deskObjList.size()); ++i) deskObjList[i]->Show(i == row->WorkAreaLv);
	// The groups are hidden by now; without a matching group there are no desks to count, and the
	// old number is kept.
	if(row->WorkAreaLv >= int(deskObjList.size())) return;
	vector<Ref<Object>> desks;
	for(Object* const desk : deskObjList[row->WorkAreaLv]->Children()) desks.emplace_back(desk);
	// The old number may come from another group: going from 3 desks to a group with 4 lets only
	// the fourth one smoke.
	ShowFirst(desks, row->WorkAreaNum, oldWorkNum);
}

void BuildBase::RefreshPayShow()
{
	if(!KindOf(buildChapterData->BuildType).isPaid || !model->Child(0)) return;
	const int activity = PlayerDataManager::GetCurChapterID();
	// The first part of a paid building stands until the activity's gift is bought, then it goes.
	model->Child(0)->Show(!PlayerDataManager::payGiftPackData().IsPurchasedActivtyBuffGift(activity));
}

// --- Roofs, close-ups and lights ----------------------------------------------------

void BuildBase::SetRoof(bool isShow)
{
	// Remembered for tags that are made later. The sign of the building belongs to the closed
	// roof, those of the workers and the food to the open one.
	isShowRoof = isShow;
	for(const Ref<Object>& roof : roofObjList) roof->Show(isShow);
	if(buildTypeTag) buildTypeTag->SetActive(isShow);
	if(isShow) RefreshBuildTypeTag();
	for(const Ref<PeopleWork>& tag : peopleWorkList)
		if(tag) tag->IsShowType(!isShow);
	if(foodTag) foodTag->SetFoodShow(!isShow);
}

void BuildBase::ShowOrHideRoof(bool isShow)
{
	const BuildSaveBase* const build = buildSaveBase();
	// Whatever is asked for, a building that is not there or was never opened keeps its roof.
	SetRoof(isShow || !build || !build->isOpened);
}

void BuildBase::CloseUpShow()
{
	if(const BuildSaveBase* const build = buildSaveBase())
	{
		// Set directly, past the rule in ShowOrHideRoof: the close-up lifts the roof unless an
		// upgrade is going on.
		SetRoof(build->isUpIng);
		if(foodTag) foodTag->SetFoodShow(false); // the panel tells the same
	}
	else
		ShowPreview(true);
}

void BuildBase::CloseUpShowEnd()
{
	if(!buildSaveBase()) ShowPreview(false);
	const Camera* const camera = MainCamera();
	// Back to what the zoom asks for: the roof is on from that camera size upwards. Without a
	// camera it counts as near.
	ShowOrHideRoof(camera && camera->size >= AppConst::ShowRoofCameraSize);
}

// On an empty place the player sees what would stand there, in a pulsing green.
void BuildBase::ShowPreview(bool isShow)
{
	// The running pulse is itself the mark that a preview is on, so a repeated call changes
	// nothing, and ending one that never began does not touch the debris.
	if(isShow == buildCreateCoro.Running()) return;
	buildCreateCoro.Stop();
	buildTran->Show(isShow);
	if(BuildManager* const builds = BuildManager::Instance()) builds->IsShowWait(buildID, !isShow);
	ShowDebris(buildID, !isShow);
	// The lamps of all buildings go out, so that the tinted one stands out, and come back at the
	// end.
	ForAllBuildings([=](BuildBase& build) { build.ShowLight(!isShow); });
	// Strength 0 and white undo the tint; Pulse changes the strength alone and relies on the
	// colour set here.
	Tint(*model, isShow ? .6f : 0, isShow ? preview : white);
	if(!isShow) return;
	SetRoof(true);
	buildCreateCoro = Run([this] { return Pulse(); });
}

Routine BuildBase::Pulse()
{
	// Falls by .01 a frame from just under the upper limit to about .3, then rises to about .6 and
	// turns again. It has no end of its own; ShowPreview stops it.
	float strength = .59f, step = -.01f;
	while(true)
	{
		strength += step;
		Tint(*model, strength);
		if(strength <= .3f || strength >= .6f) step = strength <= .3f ? .01f : -.01f;
		co_await NextFrame();
	}
}

void BuildBase::Tint(Object& tree, float strength, optional<vec4> colour)
{
	constexpr string_view tinted = "lumian";
	// Only materials of this name take the tint; the rest of the tree keeps its look.
	SetMaterial(tree, tinted, "tintStrength", vec4(strength));
	if(colour) SetMaterial(tree, tinted, "tint", *colour);
}

void BuildBase::buildLight(int type)
{
	constexpr int byWork = 1;
	const BuildSaveBase* const build = buildSaveBase();
	if(buildChapterData->Specbuild == 1 || !build) return;
	const auto* const work = BuildWorkUpgradeChapter_Manage::GetDataByID(buildID * 1000 + build->workLv);
	const auto* const design = BuildDecoratioChapter_Manage::GetDataByID(buildID * 1000 + build->designLv);
	const vector<Ref<Object>>& parts = type == byWork ? deskObjList : designObjList;
	// For work the level is the index of the group. For design the table holds a count, so the
	// newest part is one less: 3 areas give index 2, and none gives -1, which ends the method.
	const int index = type == byWork ? (work ? work->WorkAreaLv : -1) : design ? design->DecoratioAreaNum - 1 : -1;
	if(index < 0 || index >= int(parts.size())) return;
	Tint(*parts[index], .6f);
	// The part is held by a Ref, so that it can be checked whether it still exists when the flash
	// ends.
	After(.1f, [this, part = parts[index]] {
		if(part) Tint(*part, 0, white);
	});
}

void BuildBase::SetLightShowOrHide(bool isDay)
{
	if(lightObj) lightObj->Show(!isDay);
}

void BuildBase::ShowLight(bool isShow)
{
	if(Object* const lamp = lightObj ? lightObj->Child("Point Light") : nullptr) lamp->Show(isShow);
}

void BuildBase::OpenOrCloseRad()
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(radBigTran) radBigTran->Show(chapter.radIsOpenMax);
	// The large defence hides the small one when both are open.
	if(radMinTran) radMinTran->Show(chapter.radIsOpenMin && !chapter.radIsOpenMax);
}

void BuildBase::Flare()
{
	// The sparks take parent and position from the small effect, so they sit where PlaceRadar has
	// put it for the present look.
	if(!radMinTran || !PlayerDataManager::GetCurChapter().radIsOpenMin) return;
	if(Object* const sparks = AddEffect("fx_lampflare", *radMinTran->Parent()))
		sparks->SetPosition(radMinTran->Position());
	MusicManager::PlayMusicEff("lamp");
}

void BuildBase::PlaySmoke()
{
	const vector<double>& size = buildChapterData->smokeScale;
	if(Object* const smoke = AddEffect("fx_jianzhuwu", object))
	{
		smoke->SetPosition(centerPos);
		if(size.size() > 1) smoke->SetScale({size[0], 1, size[1]});
	}
	// The building is lifted by .5 and drops back to 0, so that it seems to land in the smoke.
	buildTran->SetPosition({0, .5f, 0});
	To(*buildTran, property::Position, vec3(0), .1f);
}

void BuildBase::PlaySmokeEff(vec3 position)
{
	if(Object* const puff = ScenePoolManager::Instance().LoadGameobjFromPool("LockerUpEff"))
		puff->SetWorldPosition(position);
}

// --- Workers and tags ---------------------------------------------------------------

PeopleWork* BuildBase::WorkTag(int index) const
{
	// Null for an index without a tag, so callers may pass any workplace.
	return index >= 0 && index < int(peopleWorkList.size()) ? peopleWorkList[index].Get() : nullptr;
}

void BuildBase::PlayWorkAnim(int workPos, bool play)
{
	if(PeopleWork* const tag = WorkTag(workPos)) tag->SetWorked(play);
	if(myAnim) myAnim->PlayDeskAnim(play, workPos);
}

void BuildBase::PlayFarmLandAnim(int workPos, int playIndex, bool isChange)
{
	if(myAnim) myAnim->PlayFarmLandAnim(workPos, playIndex, isChange);
}

void BuildBase::SetCanPanShow(int index, bool isShow)
{
	if(index >= 0 && index < int(canpanObjList.size())) canpanObjList[index]->Show(isShow);
}

void BuildBase::UpdateWorkTag(int index)
{
	if(PeopleWork* const tag = WorkTag(index)) tag->RefreshType();
}

void BuildBase::RefreshBuildTypeTag()
{
	if(buildTypeTag) buildTypeTag->IsShow();
}

void BuildBase::ShowReward(int index, int itemId, double itemNum)
{
	// Rises from the true workplace, not from the spot its sign may have been moved to.
	if(WorkTag(index)) GlobeFunction::ShowReward(itemId, itemNum, WorkPlace(buildID, index));
}

void BuildBase::ShowOrHideTag(bool isShow)
{
	if(buildTag) buildTag->ShowOrHideTag(isShow);
}

}
