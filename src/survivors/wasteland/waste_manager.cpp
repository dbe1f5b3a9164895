// What lies around the camp: how it gets onto the map, what a tap finds, and what opens when something is cleared.
#include "survivors/wasteland/waste_manager.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/world/tag_manager.h"
#include "game/globe_function.h"
#include "game/panels/heroes.h"
#include "game/ui/common_popups.h"
#include "host/basics/parse.h"
#include "host/files/fields.h"
#include "host/ground/physics.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/click_build_id.h"
#include "map/buildings/show_get.h"
#include "map/movers/monster_move.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "map/world/cloud_manager.h"
#include "map/world/map_manager.h"
#include "map/world/scene_anim.h"
#include "rules/camp/camp_events.h"
#include "rules/heroes/hero_events.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/clean_mark.h"
#include "survivors/workers/worker.h"

namespace TessaryGame {

// Builds the wasteland from marks in the scene and rows of the config tables, then turns taps into
// the routine that fits each kind of piece. Started reads the places, puts up what still stands
// and picks up the thread after a fight. ClickWaste chooses a piece, ClickClean begins the
// clearing, and ClearWaste takes the piece away and ends in ShowOpenLand, which renews the signs
// and queues newly opened mist for LiftMist. One mark serves for both chooseID, the chosen piece,
// and nextID, the merely suggested one. The places must be read before a piece is added, because
// AddPiece dereferences what it finds in posDic.
HOST_COMPONENT(WasteManager, wasteTrans)

namespace {

constexpr vec3 toCamera{45, -45, 0};

// Null for an id without a row. Where the result is dereferenced at once, the id has to be one
// that has a row, as those that AddPiece enters in wasteDic do.
const WasteChapter_Data* RowOf(int wasteID) { return WasteChapter_Manage::GetDataByID(wasteID); }

WasteType TypeOf(int wasteID)
{
	const WasteChapter_Data* const piece = RowOf(wasteID);
	return piece ? WasteType(piece->Type) : WasteType();
}

string GetWasteName(const WasteChapter_Data& piece)
{
	// The order follows Type, which counts from 1: Type 2 with Model 3 gives "wasteMonster3".
	// Other types give an empty name, and AddPiece then puts nothing up.
	constexpr const char* kinds[]{"waste", "wasteMonster", "wasteHero", "survivor_"};
	const bool isKnown = piece.Type >= 1 && piece.Type <= 4;
	return isKnown ? kinds[piece.Type - 1] + std::to_string(piece.Model) : string();
}

void MoveCameraTo(const WasteChapter_Data& piece)
{
	if(CapterCameraSet* const camera = CapterCameraSet::Instance())
		camera->CameraMoveToPos(piece.PosArr, float(piece.CamSize));
}

bool IsInView(vec3 place)
{
	// The centre of the view is .5 on both axes and the larger distance from it must stay below
	// .4, so a place counts as seen between .1 and .9. One at x .85 is in view, one at y .95 is
	// not.
	constexpr float edge = .1f;
	const Camera* const camera = MainCamera();
	if(!camera) return false;
	const vec3 seen = camera->ToView(place);
	return std::max(std::abs(seen.x - .5f), std::abs(seen.y - .5f)) < .5f - edge;
}

}

// --- The scene begins ---------------------------------------------------------------

void WasteManager::Created()
{
	Keep(Module<CampEvents>().BuildLevelEvent.Listen([this](int) { ShowOpenLand(); }));
	Keep(Module<HeroEvents>().AddHeroEvent.Listen([this](int heroID, bool isShow) {
		// The hero is put on the map in either case; isShow decides only about the panel.
		AddHeroMode(heroID);
		if(isShow) UIMgr::ShowPanel<GainHeroCradlPanel>(GainHeroCradData(heroID));
	}));
	Keep(Module<CampEvents>().BuildCreateEnd.Listen([this](int buildID) {
		// Heroes are found by the type of building, so the id is compared too: another building of
		// the same type must not set him off.
		HeroWalk* const hero = GetHero(PlayerDataManager::GetBuildType(buildID));
		if(hero && hero->buildID == buildID) hero->ShowHeroBuildComplete();
	}));
}

void WasteManager::Started()
{
	ReadPlaces();
	SceneDataManager* const scene = SceneDataManager::Instance();
	const bool isBack = scene && scene->wasteFightID > 0, hasWon = isBack && scene->wasteIsWin;
	// What was beaten in a won fight is put up again even if it already counts as cleared, so that
	// it is still there when WinFight begins.
	const vector<int> beaten = hasWon ? Wasteland::InOneFight(scene->wasteFightID) : vector<int>();
	for(const auto& [id, place] : posDic)
		if(const WasteChapter_Data* const piece = RowOf(id);
		    piece && (!Wasteland::IsCleared(id) || Contains(beaten, id)))
			AddPiece(*piece);
	// Needs the finished wasteDic: what was mended shows only where no piece was put up, so the
	// two never stand in one spot at the start.
	for(const auto& [id, place] : posDic)
		if(Object* const thing = MendedAt(id)) thing->Show(!wasteDic.Has(id));
	cleanIconTran = MapTag::Take<CleanMark>("CleanIcon");
	if(cleanIconTran)
	{
		cleanIconTran->button->onPress = [this] { ClickClean(); };
		cleanIconTran->Hide();
		Every(1, 1, [this] { MarkNext(); });
	}
	survivorArrow = MapTag::Take<WasteArrow>("WasteArrow");
	if(survivorArrow) survivorArrow->object.Hide();
	// Mist that is open from the start counts as seen. Without this the next ShowOpenLand would
	// queue all of it and send the camera round.
	for(const MistUnlock_Data& mist : MistUnlock_Manage::DataArray())
		if(Wasteland::IsMistOpen(mist.ID)) openMist.push_back(mist.ID);
	AddStartHeroes();
	// Furnish sets needWaste while the pieces are added, so this has to come after them.
	if(needWaste && PlayerDataManager::IsHaveNewbie(true)) needWaste->WaitBesideCar();
	if(!isBack) return;
	const WasteChapter_Data& fought = *RowOf(scene->wasteFightID);
	if(CapterCameraSet* const camera = CapterCameraSet::Instance())
		camera->CameraSetPos(fought.PosArr, float(fought.CamSize));
	// After a defeat the fight is forgotten here; after a victory the id is still set when
	// WinFight starts.
	if(!hasWon)
		scene->wasteFightID = 0;
	else
		Run([this] { return WinFight(); });
}

void WasteManager::ReadPlaces()
{
	for(Object* const mark : wasteTrans->Children())
	{
		int64_t id = 0;
		// Children whose name is no number are not places and are passed over.
		if(!ParseNumber(mark->name, id)) continue;
		// A mark may have a child that says where one walks up to the piece; otherwise the mark
		// itself serves.
		const Object* const start = mark->Child("start");
		posDic.Set(int(id), mark->WorldPosition());
		rotationDic.Set(int(id), mark->Angles());
		walkPosDic.Set(int(id), (start ? start : mark)->WorldPosition());
	}
	wasteTrans->Hide();
}

Object* WasteManager::MendedAt(int wasteID) const
{
	const Object* const things = object.Child("mended");
	return things ? things->Child(std::to_string(wasteID)) : nullptr;
}

void WasteManager::AddPiece(const WasteChapter_Data& piece)
{
	constexpr vec3 figure{1.6f, 2, 1.6f}; // what a finger can hit of somebody
	const string name = GetWasteName(piece);
	Object* const made = name.empty() ? nullptr : AssetManager::Instance().LoadGameobj(name);
	// A piece that can't be loaded never gets into wasteDic, so later look-ups treat it as not
	// there.
	if(!made) return;
	made->name = std::to_string(piece.ID);
	made->tag = TagManager::GetTag(TagType::Waste);
	made->SetParent(&object);
	made->SetWorldPosition(*posDic.Find(piece.ID));
	made->SetAngles(*rotationDic.Find(piece.ID));
	// A model may bring this component along; it is then reused, so that the piece carries a
	// single id.
	ClickBuildID* const click = made->Get<ClickBuildID>();
	(click ? *click : made->Add<ClickBuildID>()).BuildID = piece.ID;
	if(!made->Get<Collider>())
	{
		Collider& body = made->Add<Collider>();
		body.size = figure;
		// Raised by half its height, the box reaches from the feet at 0 up to 2.
		body.centre = {0, figure.y / 2, 0};
	}
	wasteDic.Set(piece.ID, made);
	// Furnish adds the sign and the hero's mark that ShowSign switches, and ShowSign finds the
	// piece through wasteDic, so these three steps keep their order.
	Furnish(piece, *made);
	ShowSign(piece.ID, Wasteland::IsInSight(piece));
}

// What somebody has who is not simply a thing.
void WasteManager::Furnish(const WasteChapter_Data& piece, Object& figure)
{
	constexpr int firstChapter = 1;
	if(MonsterMove* const monster = figure.Get<MonsterMove>()) monster->DoIdle();
	if(HeroWalk* const hero = figure.Get<HeroWalk>())
	{
		hero->wasteKey = piece.ID;
		hero->DoIdle();
		if(PlayerDataManager::GetCurChapterID() == firstChapter) needWaste = *hero;
		if(HeroClean* const mark = MapTag::Take<HeroClean>("HeroClean"))
		{
			mark->Attach(FollowParent_Enum::F_wasteTag, figure, vec3(0));
			mark->object.Get<Group>()->input = true;
			mark->button->onPress = [this, id = piece.ID] { ClickWaste(id); };
			heroCleanDic.Set(piece.ID, mark->object);
		}
	}
	if(WasteType(piece.Type) != WasteType::Survivor) return;
	Worker* const worker = figure.Get<Worker>();
	(worker ? *worker : figure.Add<Worker>()).InitWaster();
	// Replaces the angles that AddPiece took from the mark: those who call for help all face the
	// same way.
	figure.SetAngles({0, 180, 0});
	if(Object* const sign = AssetManager::Instance().LoadGameobj("sos"))
	{
		sign->name = "sos";
		sign->SetParent(&figure);
		// World angles, so that the half turn of the figure is not added to the sign's own.
		sign->SetWorldAngles(toCamera);
	}
}

// --- What can be reached ------------------------------------------------------------

void WasteManager::ShowSign(int wasteID, bool isShow)
{
	const Ref<Object>* const piece = wasteDic.Find(wasteID);
	if(!piece || !*piece) return;
	const Ref<Object>* const mark = heroCleanDic.Find(wasteID);
	// A piece has some of these or none; what is missing is skipped.
	for(Object* const sign : {(*piece)->Child("fx_tansuotishi"), (*piece)->Child("sos"), mark ? mark->Get() : nullptr})
		if(sign) sign->Show(isShow);
}

void WasteManager::ShowOpenLand()
{
	for(const auto& [id, piece] : wasteDic)
		ShowSign(id, id != chooseID && !rescued.Has(id) && Wasteland::IsInSight(*RowOf(id)));
	if(MapManager* const map = MapManager::Instance()) map->ShowKnownRepairs();
	for(const MistUnlock_Data& mist : MistUnlock_Manage::DataArray())
		if(!Contains(openMist, mist.ID) && Wasteland::IsMistOpen(mist.ID))
		{
			// Entered at once, before it is shown, so that a second call during the wait doesn't
			// queue the same mist twice.
			openMist.push_back(mist.ID);
			unseenMist.push_back(mist.ID);
		}
	// One routine is enough: it goes on until the queue is empty and so also takes what is added
	// while it runs.
	if(!lifting.Running()) lifting = Run([this] { return LiftMist(); });
}

// It lifts before the eyes of a player who looks there. Otherwise the camera goes there once he has had nothing else
// before them or in his hands for a while.
Routine WasteManager::LiftMist()
{
	constexpr float pause = 4.8f; // in which the player sees what he has done, and who has just called for help
	while(!unseenMist.empty())
	{
		const int mist = unseenMist.front();
		const auto& pieces = WasteChapter_Manage::DataArray();
		// Mist has no place of its own here; the first piece in the table that it covers stands
		// for it.
		const auto first = std::ranges::find(pieces, mist, &WasteChapter_Data::unlockNum);
		const auto isInView = [=, this, &pieces] { return first != pieces.end() && IsInView(*posDic.Find(first->ID)); };
		// During a guide, mist in view lifts at once. Otherwise no panel may be open and 4.8
		// seconds must have passed: since the wait began if the place is in view, since the last
		// touch or panel if not. A touch after 3 seconds thus delays a camera move to 7.8 seconds,
		// but not mist that the player is looking at.
		co_await Until([=, since = Time::Now(), busyUntil = Time::Now()]() mutable {
			if(ShownGuide() > 0 && isInView()) return true;
			if(GlobeFunction::IsHaveUI() || !Touches().empty()) busyUntil = Time::Now();
			return !GlobeFunction::IsHaveUI() && Time::Now() > (isInView() ? since : busyUntil) + pause;
		});
		unseenMist.pop_front();
		// Asked anew, since the player may have moved the view during the wait.
		if(first != pieces.end() && !isInView())
		{
			MoveCameraTo(*first);
			co_await Seconds(1);
		}
		if(SceneAnim* const scenery = SceneAnim::Instance()) scenery->HideMist(mist, {});
	}
}

void WasteManager::PlaySurvivor(int wasteID)
{
	if(const vec3* const place = posDic.Find(wasteID); place && survivorArrow) survivorArrow->PointAt(*place);
}

void WasteManager::ShowCanGet(int itemID)
{
	const vector<int> ruins = Wasteland::RuinsWith(itemID);
	if(ruins.empty()) return;
	Run([this, ruins] { return ShowHints(ruins); });
	// The hints show during a guide as well, but the camera and the choice are left alone then.
	if(ShownGuide() != 0) return;
	// If the first ruin can't be cleared yet, the piece that has to go before it is chosen
	// instead. If that can't be cleared either, the camera just shows the ruin.
	const int next = IsCanClear(ruins.front()) ? ruins.front() : GetCanCleanID(ruins.front());
	if(next > 0 && IsCanClear(next))
		ChooseWaste(next); // perhaps another one lies in the way
	else
		MoveCameraTo(*RowOf(ruins.front()));
}

// Takes its own copy of the list, because it runs on after the caller has returned.
Routine WasteManager::ShowHints(vector<int> ruins)
{
	const auto show = [&](bool isShow) {
		// Looked up afresh each time: a ruin may be gone by the time the hints are switched off.
		for(const int id : ruins)
			if(const Ref<Object>* const piece = wasteDic.Find(id); piece && *piece)
				if(Object* const hint = (*piece)->Child("fx_tansuolvsetishi")) hint->Show(isShow);
	};
	show(true);
	co_await Seconds(2);
	show(false);
}

// --- Taps ---------------------------------------------------------------------------

void WasteManager::ClickWaste(int wasteID)
{
	// Raised before any check, so listeners also hear of taps that lead to nothing.
	Module<CampEvents>().ClickWasteEvent.Raise();
	const WasteChapter_Data* const piece = RowOf(wasteID);
	if(isCleaning || !piece || !Wasteland::IsMistOpen(piece->unlockNum)) return;
	if(!Wasteland::IsRepaired(piece->repairlock)) return ShowRepair(piece->repairlock);
	// Must be asked before ChooseWaste, which makes this piece the chosen one.
	const bool isNew = chooseID != wasteID;
	if(isNew) ChooseWaste(wasteID);
	if(!isNew || WasteType(piece->Type) != WasteType::Ruin) ClickClean(wasteID); // ruins ask for a second tap
}

void WasteManager::ShowRepair(int repairID)
{
	if(CameraPos* const places = CameraPos::Instance()) places->LookAtRepair(repairID);
	if(MapManager* const map = MapManager::Instance()) map->PointAtRepair(repairID);
}

void WasteManager::ChooseWaste(int wasteID)
{
	const WasteChapter_Data* const piece = RowOf(wasteID);
	const Ref<Object>* const figure = wasteDic.Find(wasteID);
	if(!piece || !figure || !*figure) return;
	MoveCameraTo(*piece);
	const int before = std::exchange(chooseID, wasteID);
	// The piece chosen before gets its sign back if it is in sight. With nothing chosen before
	// there is no row and nothing to do.
	if(const WasteChapter_Data* const other = RowOf(before)) ShowSign(before, Wasteland::IsInSight(*other));
	if(WasteType(piece->Type) == WasteType::Survivor) ShowSign(wasteID, false);
	// Forgets the suggestion, so that MarkNext sees a change once the choice is dropped and sets
	// the mark again, even over the same ruin.
	nextID = 0;
	MarkOver(wasteID);
}

// The piece must be in wasteDic and alive; callers check that first. A child "pos" gives the
// height of the mark, otherwise it stands 1.4 above the foot.
void WasteManager::MarkOver(int wasteID)
{
	constexpr vec3 head{0, 1.4f, 0}; // of people
	const Object& figure = **wasteDic.Find(wasteID);
	const Object* const top = figure.Child("pos");
	const vec3 place = top ? top->WorldPosition() : figure.WorldPosition() + head;
	if(cleanIconTran) cleanIconTran->ShowOver(place, TypeOf(wasteID));
}

// While nothing is chosen the mark leads on, by day and by night.
void WasteManager::MarkNext()
{
	if(chooseID > 0 || !cleanIconTran) return;
	const int next = isCleaning || PlayerDataManager::IsHaveNewbie(false) ? 0 : Wasteland::NextRuin();
	// Acts only on a change: while the same ruin stays next, repeated calls leave the mark as it
	// is.
	if(std::exchange(nextID, next) == next) return;
	next > 0 && wasteDic.Has(next) ? MarkOver(next) : cleanIconTran->Hide();
}

void WasteManager::LeadBehind(int wasteID)
{
	const int next = Wasteland::NextRuin(wasteID);
	// Leads on only if nothing else is chosen and the player still looks at the spot. The place
	// comes from posDic, which keeps it after the piece is gone.
	if(next > 0 && chooseID == 0 && !isCleaning && IsInView(*posDic.Find(wasteID))) ChooseWaste(next);
}

// Something lies in the way: what is it?
void WasteManager::ShowFirst(int wasteID)
{
	const int first = GetCanCleanID(wasteID);
	const WasteType type = TypeOf(first);
	ChooseWaste(first);
	constexpr float belowIt = -260;
	UICommonPopup::Show(Words(type == WasteType::Monster  ? "ruins.murk_in_the_way"
	                            : type == WasteType::Ruin ? "ruins.clear_this_first"
	                                                      : "ruins.somebody_waits"),
	    belowIt);
	// Comes after ChooseWaste, because ShowOver hides the arrow whenever the mark is set.
	if(type == WasteType::Monster && cleanIconTran) cleanIconTran->PointAt();
}

void WasteManager::ClickClean(int wasteID, bool isCheck)
{
	// The button of the mark passes no id, so it means the chosen piece, or the suggested one if
	// none is chosen.
	if(wasteID == 0) wasteID = chooseID > 0 ? chooseID : nextID;
	Module<CampEvents>().ClickWasteEvent.Raise();
	// Both are asked, since a piece beaten in a fight can still stand on the map though it counts
	// as cleared.
	if(!wasteDic.Has(wasteID) || Wasteland::IsCleared(wasteID)) return;
	if(!IsCanClear(wasteID)) return ShowFirst(wasteID);
	if(isCheck && TypeOf(wasteID) != WasteType::Ruin) MoveCameraTo(*RowOf(wasteID)); // who talks is seen
	// The choice ends before the clearing begins, which leaves MarkNext free to suggest again.
	chooseID = nextID = 0;
	if(cleanIconTran) cleanIconTran->Hide();
	switch(TypeOf(wasteID))
	{
	case WasteType::Ruin:
		// A ruin waits for the hero to walk there; the other kinds start their routine right here.
		if(heroWalk) heroWalk->GotoClear(wasteID);
		break;
	case WasteType::Monster: Run([=, this] { return FightMonster(wasteID); }); break;
	case WasteType::Hero: Run([=, this] { return MeetHero(wasteID); }); break;
	case WasteType::Survivor: Run([=, this] { return AnswerCall(wasteID, isCheck); }); break;
	}
}

// --- Clearing -----------------------------------------------------------------------

// A ruin that is left half cleared stands there again.
Finally WasteManager::BeginCleaning(int wasteID)
{
	isCleaning = true;
	// The caller must hold the result for as long as the clearing lasts, for its end lifts the
	// lock. After ClearWaste the piece is no longer in wasteDic, so only one whose clearing was
	// broken off is shown again. The manager itself may be gone by then, hence the check.
	return Finally([self = Ref(*this), wasteID] {
		if(!self) return;
		self->isCleaning = false;
		if(const Ref<Object>* const piece = self->wasteDic.Find(wasteID); piece && *piece) (*piece)->Show();
	});
}

void WasteManager::PlaySmoke(int wasteID)
{
	constexpr vec3 offEffPos{0, .5f, 0};
	// Only hidden, not removed: BeginCleaning needs to find it in wasteDic if the work is broken
	// off.
	if(const Ref<Object>* const piece = wasteDic.Find(wasteID); piece && *piece) (*piece)->Hide();
	Object* const smoke = AssetManager::Instance().LoadGameobj("fx_wasteClean");
	if(!smoke) return;
	smoke->SetParent(&object);
	smoke->SetWorldPosition(*posDic.Find(wasteID) + offEffPos);
}

void WasteManager::ClearWaste(int wasteID)
{
	// Comes first, so that the rules already count the piece as cleared when ShowOpenLand asks
	// them at the end.
	const vector<RewardInfo> found = Wasteland::Clear(wasteID);
	if(!found.empty()) Run([found, place = *posDic.Find(wasteID)] { return GlobeFunction::ShowReward(found, place); });
	if(chooseID == wasteID) // he was led to it once more while it was being cleared
	{
		chooseID = 0;
		if(cleanIconTran) cleanIconTran->Hide();
	}
	// Kept in hand before the entry is removed, as it could not be found for Destroy afterwards.
	const Ref<Object> piece = wasteDic.Has(wasteID) ? *wasteDic.Find(wasteID) : Ref<Object>();
	wasteDic.Remove(wasteID);
	if(piece && TypeOf(wasteID) != WasteType::Survivor) Destroy(*piece); // who was rescued lives on
	if(Object* const thing = MendedAt(wasteID))
	{
		thing->Show();
		// What was mended springs up from .3 of its size to full size in .4 seconds, going
		// slightly beyond it on the way.
		thing->SetScale(vec3(.3f));
		To(*thing, property::Scale, vec3(1), .4f).Eased(Ease::BackOut);
	}

	const JsonLookups& lookups = JsonManager::Get();
	// Not every piece holds back a building site or a cloud; without an entry in the look-up that
	// step is skipped.
	const auto site = lookups.buildWasteDic.find(wasteID);
	if(BuildManager* const builds = BuildManager::Instance(); builds && site != lookups.buildWasteDic.end())
		builds->AddWaitBuildSingle(site->second);
	const auto cloud = lookups.cloudLockWasteDic.find(wasteID);
	if(CloudManager* const clouds = CloudManager::Instance(); clouds && cloud != lookups.cloudLockWasteDic.end())
		clouds->ChangeToSize(cloud->second);
	// Last, when the piece has left wasteDic and is given no sign any more.
	ShowOpenLand();
}

}
