// What happens between a tap on somebody in the wasteland and his place in the camp, or a Murk's end.
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/world/tag_manager.h"
#include "game/globe_function.h"
#include "game/jump_fight.h"
#include "game/panels/camp.h"
#include "game/panels/heroes.h"
#include "game/panels/home.h"
#include "game/stories.h"
#include "game/ui/mask_panel.h"
#include "map/buildings/click_build_id.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker.h"

namespace TessaryGame {

// A rescue that the player is told of.
struct RescueRow
{
	// A row counts only in this chapter; RowFor compares it together with the pieces.
	int chapter;
	vector<int> pieces; // who is called together: a tap on one of them means all
	int message; // of the panel that announces them
	int camera = 0; // group of marks that is shown after it
	int guide = 0; // then
	int gather = 0; // where they stand while that guide introduces them; 0: they move in at once
};

namespace {

// Null when nobody is to be told, and then Rescue ends once the walks have begun.
const RescueRow* RowFor(int wasteID)
{
	// The table is static because Rescue keeps the pointer through all its waits. In chapter 1 a
	// tap on 75 finds the second row, so 74 is called as well.
	static const RescueRow rows[]{
	    {.chapter = 1, .pieces = {40}, .message = 1, .camera = 2},
	    {.chapter = 1, .pieces = {74, 75}, .message = 2, .camera = 1019, .guide = 1019, .gather = 11},
	    {.chapter = 1, .pieces = {96}, .message = 3, .guide = 1007},
	    {.chapter = 1, .pieces = {112, 113}, .message = 4, .camera = 1020, .guide = 1020},
	};
	const int chapter = PlayerDataManager::GetCurChapterID();
	const auto row = std::ranges::find_if(
	    rows, [=](const RescueRow& row) { return row.chapter == chapter && Contains(row.pieces, wasteID); });
	return row == std::end(rows) ? nullptr : row;
}

int ModelOf(int wasteID)
{
	const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(wasteID);
	return piece ? piece->Model : 0;
}

bool IsHero(int wasteID, int heroID)
{
	const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(wasteID);
	return piece && WasteType(piece->Type) == WasteType::Hero && piece->Model == heroID;
}

// Some heroes need no card: they join in the fight for their freedom.
bool JoinsByHimself(int wasteID)
{
	const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(wasteID);
	return piece && WasteType(piece->Type) == WasteType::Hero && piece->RewardID.empty();
}

// Nothing else can be pressed as long as this lives.
Finally CoverScreen()
{
	// The panel hides when the returned Finally ends, so callers lift the cover early by assigning
	// an empty one.
	UIMgr::ShowPanel<MaskPanel>();
	return Finally([] { UIMgr::HideUI<MaskPanel>(); });
}

void ShowGroup(int guide)
{
	// Only the first mark of the group counts: its position and size set the view. Without the
	// camera, the places or a mark the view stays as it is.
	CameraPos* const places = CameraPos::Instance();
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	const vector<Ref<Object>>* const marks = places ? places->guideTransDic.Find(guide) : nullptr;
	if(camera && marks && !marks->empty())
		camera->CameraMoveToPos(marks->front()->WorldPosition(), CameraPos::SizeOf(*marks->front()), {}, 1.5f);
}

void Untag(Object& figure)
{
	// Tag and click component go together, and callers do this before their first wait, while the
	// figure still stands in view.
	figure.tag = "Untagged";
	if(ClickBuildID* const click = figure.Get<ClickBuildID>()) figure.Remove(*click);
}

}

// --- Murks --------------------------------------------------------------------------

Routine WasteManager::FightMonster(int wasteID)
{
	// A story before the fight has the Murk's number plus this: for Murk 7 it is 10007, while
	// WinFight plays story 7 afterwards.
	constexpr int before = 10000;
	const int chapter = PlayerDataManager::GetCurChapterID();
	// Held heroes who need no card are owned before the fight begins. The check of heroDic keeps a
	// second attempt at the same fight from giving them again.
	for(const int held : Wasteland::HeldBy(wasteID))
		if(JoinsByHimself(held) && !PlayerDataManager::heroSaveData().heroDic.Has(ModelOf(held)))
			PlayerDataManager::heroSaveData().GainHero(ModelOf(held), false, 1);
	for(const int monster : Wasteland::InOneFight(wasteID)) co_await PlayStory(chapter, monster + before);
	co_await NextFrame();
	// Fetched only after the waits, since the scene manager may be gone by then.
	SceneDataManager* const scene = SceneDataManager::Instance();
	if(!scene) co_return;
	// WinFight reads this number to learn which fight was won.
	scene->wasteFightID = wasteID;
	JumpFight::JumpFightScene(FightSceneType::wasteClean, WasteChapter_Manage::GetDataByID(wasteID)->CheckID);
}

// The Murks are gone for good before anything shows it. Whom they held comes along when there is a story about it.
// Then the player sees what else they kept him from.
Routine WasteManager::WinFight()
{
	constexpr double dust = 1.5; // settles in this time
	SceneDataManager& scene = *SceneDataManager::Instance();
	// Taking the number out leaves 0 behind, so the same win is not found there a second time.
	const int chapter = PlayerDataManager::GetCurChapterID(), won = std::exchange(scene.wasteFightID, 0);
	scene.wasteIsWin = false;
	// Both lists are taken before anything is cleared, and the rest of the routine works from
	// them.
	const vector<int> beaten = Wasteland::InOneFight(won), held = Wasteland::HeldBy(won);
	for(const int monster : beaten)
	{
		Wasteland::Clear(monster);
		// A Murk may have no figure. One that has loses only its tag here and stays visible until
		// the smoke.
		if(const Ref<Object>* const figure = wasteDic.Find(monster); figure && *figure) Untag(**figure);
	}
	co_await Until([] { return !UIMgr::GetShowUI<OffLinePanel>(); }); // whoever was away hears of that first
	Finally mask = CoverScreen();
	co_await Seconds(1);
	// Smoke and removal happen under the cover, which lifts before the stories start.
	for(const int monster : beaten)
	{
		PlaySmoke(monster);
		ClearWaste(monster);
	}
	mask = {};
	// One story about any of the beaten is enough to call everybody they held. Without one nobody
	// is called here, and the wait below lasts until they have been cleared in another way.
	const bool isTold = std::ranges::any_of(beaten, [=](int monster) { return HasStory(chapter, monster); });
	for(const int monster : beaten) co_await PlayStory(chapter, monster);
	for(const int one : held)
		if(isTold) ClickClean(one, false);

	// True at once when nobody was held.
	const auto areFree = [&] { return std::ranges::all_of(held, Wasteland::IsCleared); };
	co_await Until(areFree);
	// The lambda remembers the last moment with a panel open or a finger down, and 1.5 seconds
	// must pass after it without another. A touch after 1 second therefore puts the end off to 2.5
	// seconds.
	auto isCalm = [since = Time::Now()]() mutable {
		if(GlobeFunction::IsHaveUI() || !Touches().empty()) since = Time::Now();
		return Time::Now() > since + dust;
	};
	co_await Until(isCalm);
	LeadBehind(won);
}

// --- Heroes -------------------------------------------------------------------------

Routine WasteManager::MeetHero(int wasteID)
{
	constexpr int sickbayGuide = 1029;
	// The piece must still be in wasteDic. The copy of the reference serves the steps before the
	// first wait.
	const Ref<Object> figure = *wasteDic.Find(wasteID);
	HeroWalk* const hero = figure->Get<HeroWalk>();
	Untag(*figure);
	const Ref<Object>* const met = heroCleanDic.Find(wasteID);
	// His mark takes no input while the story runs. It is looked up again afterwards, because the
	// dictionary may have changed during the wait.
	if(met && *met) (*met)->Get<Group>()->input = false;
	co_await PlayStory(PlayerDataManager::GetCurChapterID(), wasteID);
	if(const Ref<Object>* const mark = heroCleanDic.Find(wasteID); mark && *mark) Discard(**mark);
	heroCleanDic.Remove(wasteID);

	// A hero listed in buildWasteDic keeps the screen covered while he walks, does not run home,
	// and is followed by the guide at the end.
	const bool opensSite = JsonManager::Get().buildWasteDic.contains(wasteID);
	Finally mask = opensSite ? CoverScreen() : Finally();
	// Shared, since the walk's callback may outlive this routine. A figure without HeroWalk counts
	// as arrived from the start, or the wait would never end.
	const auto isThere = std::make_shared<bool>(!hero);
	if(hero) hero->GotoPoint(*walkPosDic.Find(wasteID), [isThere] { *isThere = true; });
	const auto arrived = [isThere] { return *isThere; };
	co_await Until(arrived);
	const bool joins = JoinsByHimself(wasteID);
	// Read before he is placed in the camp. A hero whom FightMonster has already given is not new,
	// so no card is shown for him.
	const bool isNew = !PlayerDataManager::heroSaveData().heroDic.Has(ModelOf(wasteID));
	// Must come before ClearWaste: RunHome takes the figure out of wasteDic, so that it can still
	// be seen running.
	if(hero && !joins && !opensSite) RunHome(wasteID);
	ClearWaste(wasteID);
	mask = {};
	// Who joins by himself may already have a hidden figure from AddHeroMode and only has to come
	// in. For the others the figure is made now.
	if(joins)
		Welcome(ModelOf(wasteID));
	else
		AddHeroMode(ModelOf(wasteID));
	if(isNew) co_await ShowAndWait<GainHeroCradlPanel>(GainHeroCradData(ModelOf(wasteID)));
	if(opensSite) co_await PlayGuide(sickbayGuide);
}

// Out of the picture, towards the camp.
void WasteManager::RunHome(int heroWasteID)
{
	constexpr float outOfSight = 12;
	const Ref<Object> figure = *wasteDic.Find(heroWasteID);
	wasteDic.Remove(heroWasteID); // it outlives what is cleared now
	const vec3 here = figure->WorldPosition();
	// The camp lies around the origin, so he runs 12 units straight towards it. From (30, 0, 40),
	// at distance 50, the goal is (22.8, 0, 30.4). The callback holds the figure and destroys it
	// on arrival.
	figure->Get<HeroWalk>()->GotoPoint(here - glm::normalize(here) * outOfSight, [figure] {
		if(figure) Destroy(*figure);
	});
}

void WasteManager::Welcome(int heroID)
{
	// The list is keyed by building type, so the hero has to be searched for. Without a figure
	// nothing happens.
	for(const auto& [type, hero] : heroList)
		if(hero && hero->heroID == heroID) hero->ComeIn();
}

// --- People who call for help -------------------------------------------------------

Routine WasteManager::AnswerCall(int wasteID, bool isCheck)
{
	const RescueRow* const row = RowFor(wasteID);
	vector<int> called = row ? row->pieces : vector{wasteID};
	// Whoever has no figure or is already in rescued drops out. A second tap during the walk thus
	// leaves an empty list and starts nothing.
	std::erase_if(called, [this](int one) { return !wasteDic.Has(one) || rescued.Has(one); });
	for(const int one : called)
	{
		Object& figure = **wasteDic.Find(one);
		Worker* const worker = figure.Get<Worker>();
		Untag(figure);
		ShowSign(one, false);
		worker->SetAnimation("idle");
		// Entered before the first wait, so that a tap during the stories finds them taken.
		rescued.Set(one, worker);
	}
	if(isCheck)
		for(const int one : called) co_await PlayStory(PlayerDataManager::GetCurChapterID(), one);
	if(!called.empty()) co_await Rescue(std::move(called), row);
}

// With a gathering place all walk under cover, stand at their marks, are introduced and then move
// in together. Otherwise each moves in on his own arrival, while the announcement goes on
// independently.
Routine WasteManager::Rescue(vector<int> called, const RescueRow* row)
{
	const bool isLed = row && row->gather > 0;
	Finally mask = isLed ? CoverScreen() : Finally();
	// The counter is shared because the walks may end after this routine has returned, as they do
	// when there is no row.
	const auto onTheWay = std::make_shared<int>(int(called.size()));
	for(const int one : called)
		(*rescued.Find(one))->GotoPoint(*walkPosDic.Find(one), [this, one, isLed, onTheWay] {
			--*onTheWay;
			if(!isLed) MoveIn(one, false);
		});
	const auto haveLeft = [onTheWay] { return *onTheWay == 0; };
	if(isLed) co_await Until(haveLeft);
	if(!row) co_return;

	// Neighbouring marks are used in the order of the call: with gather 11, piece 74 stands at 11
	// and 75 at 12.
	for(size_t i = 0; isLed && i < called.size(); ++i) StandAt(row->gather + int(i), **rescued.Find(called[i]));
	mask = {};
	const auto isQuiet = [] { return !GlobeFunction::IsHaveUI(); };
	co_await Until(isQuiet);
	// Model 0 tells the panel that there is no second person.
	const int second = called.size() > 1 ? ModelOf(called[1]) : 0;
	co_await ShowAndWait<SurvivorComePanel>(SurvivorComePanelData(row->message, ModelOf(called[0]), second, {}));
	if(row->camera > 0) ShowGroup(row->camera);
	if(row->guide > 0) co_await PlayGuide(row->guide);
	if(isLed)
		for(const int one : called) MoveIn(one, true);
}

void WasteManager::StandAt(int place, Worker& worker)
{
	const PointManager* const points = PointManager::Instance();
	// The place is the index of a child of guideWorkPar. If the mark is missing he stays where his
	// walk ended.
	const Object* const mark = points && points->guideWorkPar ? points->guideWorkPar->Child(place) : nullptr;
	if(!mark) return;
	worker.object.SetWorldPosition(mark->WorldPosition());
	worker.object.SetAngles(PointManager::GetAngleByName(mark->name));
}

// From now on he lives in the camp, or waits there for a bed.
void WasteManager::MoveIn(int wasteID, bool isInCamp)
{
	// Copied before the entry is removed. A second call for the same piece finds no worker and
	// ends without saving him twice.
	const Ref<Worker> worker = rescued.Has(wasteID) ? *rescued.Find(wasteID) : Ref<Worker>();
	rescued.Remove(wasteID);
	if(!worker || Wasteland::IsCleared(wasteID)) return;
	worker->object.name = "survivor_" + std::to_string(ModelOf(wasteID));
	ClearWaste(wasteID);
	worker->SaveSurvivorEnd(ModelOf(wasteID), isInCamp);
}

// --- Heroes of the camp -------------------------------------------------------------

void WasteManager::AddStartHeroes()
{
	constexpr int heroes[]{1001, 1002, 1003}; // from the chapter of that number on
	HeroSaveData& owned = PlayerDataManager::heroSaveData();
	const int chapter = PlayerDataManager::GetCurChapterID();
	// 1001 is given in whatever chapter, 1002 only while the chapter is 2 and 1003 only while it
	// is 3. Who is already owned is skipped.
	for(int i = 0; i < 3; ++i)
		if((i == 0 || chapter == i + 1) && !owned.heroDic.Has(heroes[i])) owned.GainHero(heroes[i], false, 1);
	for(const auto& [id, hero] : owned.heroDic) AddHeroMode(id);
}

void WasteManager::AddHeroMode(int heroID)
{
	if(PlayerDataManager::IsActivity()) return; // its own heroes stand there
	const auto& homes = JsonManager::Get().heroBuildDic;
	const auto home = homes.find(heroID);
	// Type 0 means that the hero has no home building or that its type is unknown; he then gets no
	// figure.
	const int type = home == homes.end() ? 0 : PlayerDataManager::GetBuildType(home->second);
	// There is one figure for each building type, so repeated calls add nothing.
	if(type == 0 || heroList.Has(type)) return;
	const auto held = std::ranges::find_if(wasteDic, [=](const auto& piece) { return IsHero(piece.first, heroID); });
	const bool isHeld = held != wasteDic.end(), isBuilt = PlayerDataManager::GetCurChapter().IsHaveBuild(home->second);
	// MeetHero calls this method again after the rescue of a hero who does not join by himself,
	// and the figure is made then.
	if(isHeld && !isBuilt && type == B_guardtower) return; // a chest may hold her card before she is freed
	Object* const figure = AssetManager::Instance().LoadGameobj("wasteHero" + std::to_string(heroID));
	HeroWalk* const hero = figure ? figure->Get<HeroWalk>() : nullptr;
	if(!hero) return;
	figure->SetParent(&object);
	heroList.Set(type, hero);
	if(home->second == Lampwagon) heroWalk = *hero;
	hero->OnInit(heroID);
	// Welcome later calls ComeIn on this same figure.
	if(isHeld && JoinsByHimself(held->first)) figure->Hide(); // he is still out there
}

// Null when no hero stands at a building of this type.
HeroWalk* WasteManager::GetHero(int buildType) const
{
	const Ref<HeroWalk>* const hero = heroList.Find(buildType);
	return hero ? hero->Get() : nullptr;
}

}
