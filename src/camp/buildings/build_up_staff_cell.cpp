/*
 * Shows who works in a building, lets the player add and take away people, and presents the hero
 * who helps there. A tap on plus or minus goes to WorkerManager, raises BuildStaffUpdateEvent for
 * listeners such as the panel, and then refills the list from the building's present state. OnInit
 * sets the building for either part and can be called again at any refresh. The hero part shares
 * no state with the workplaces; it chooses picture, number and words by the kind of building and
 * by whether the player has the hero.
 */
#include "camp/buildings/build_up_staff_cell.h"
#include "camp/buildings/build_mid.h"
#include "camp/people_status.h"
#include "config/building_tables.h"
#include "config/hero_tables.h"
#include "config/logistic_hero_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/hero_icons.h"
#include "game/panels/camp.h"
#include "game/ui/common_popups.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/why_not.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/features.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildUpStaffCell, btnMinus, btnAdd, workLayout)
HOST_COMPONENT(BuildUpHero, heroIcon, addImage, lvNum, addNum, heroName, lockName, unlockGB, lockGB, touchBtn)

// --- Workplaces -------------------------------------------------------------------

void BuildUpStaffCell::Created()
{
	btnMinus->onPress = [this] { OnMinusCallback(); };
	btnAdd->onPress = [this] { OnAddCallback(); };
	WhyNot::Tell(*btnAdd, [this] { TellNextPlace(); });
	WhyNot::Tell(*btnMinus, [] { UICommonPopup::Show(Words("building.nobody_here")); });
}

void BuildUpStaffCell::OnInit(int id)
{
	buildId = id;
	UpdateWorkList();
}

void BuildUpStaffCell::UpdateWorkList()
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildId);
	if(!build) return;
	const vector<workerType_Enum> places = GlobeFunction::GetWorkTypeInBuild(buildId);
	FillRows(*workLayout, int(places.size()), [&](Object& row, int index) {
		BuildSfaff& place = *row.Get<BuildSfaff>();
		place.showImage(buildId, index, places[size_t(index)]);
		// A tap on a free place does the same as the plus button.
		place.onFree = [this] { OnAddCallback(); };
	});
	// Compares with the count of the last refill: going from 3 places to 4 lights them up, while
	// the same number or fewer does not.
	if(std::exchange(shownPlaces, places.size()) < places.size()) ShowBtnGlowAll(); // new ones
	const auto free = std::ranges::count(places, workerType_Enum::W_Free);
	btnAdd->usable = free > 0;
	// Somebody works here when fewer places are free than are unlocked. With 3 unlocked and 3 free
	// the button goes dead; with 2 free it works.
	btnMinus->usable = free != build->GetUnlockWorkerNum();
}

void BuildUpStaffCell::ShowBtnGlowAll()
{
	for(BuildSfaff* const place : workLayout->FindAll<BuildSfaff>(true)) place->ShowBtnGlow();
}

void BuildUpStaffCell::OnAddCallback()
{
	WorkerManager* const people = WorkerManager::Instance();
	// 0 stands for nobody, and a missing manager is treated the same way.
	const int worker = people ? people->GetOneFreeWorkerId() : 0;
	if(!worker) return UICommonPopup::Show(GlobeFunction::HowToFreeSomebody());
	people->AddWorkerToBuild(buildId, worker);
	// The worker's record is read back, and the event goes out only if it now names this building.
	// The list is refilled in either case.
	const WorkerSaveBase* const person = PlayerDataManager::GetWorkerDataByID(worker);
	if(person && person->buildID == buildId) Module<CampEvents>().BuildStaffUpdateEvent.Raise(buildId, 1);
	UpdateWorkList();
}

// Every open place is taken. A hero or a treasure opens those that are locked, a step of the work level brings more.
void BuildUpStaffCell::TellNextPlace()
{
	const vector<BuildSfaff*> places = workLayout->FindAll<BuildSfaff>(true);
	const auto locked = std::ranges::find_if(places, &BuildSfaff::IsLocked);
	// A locked place comes first, as it is already there and needs no further work level.
	if(locked != places.end()) return UICommonPopup::Show((*locked)->Explain());
	// With 4 places shown, 4 is passed on to find the level that brings more. For building 5 and
	// level 12 the words then come from row 5012; without a row nothing more can be built.
	const int level = GlobeFunction::LevelOfWorkplace(buildId, int(places.size()));
	const auto* const row = BuildWorkUpgradeChapter_Manage::GetDataByID(buildId * 1000 + level);
	UICommonPopup::Show(row ? Words("building.next_place", LanguageManager::GetTranstion(row->WorkDes), level)
	                        : Words("building.fully_built"));
}

void BuildUpStaffCell::OnMinusCallback()
{
	WorkerManager* const people = WorkerManager::Instance();
	// The manager chooses who leaves; 0 means that nobody can.
	const int worker = people ? people->GetSubWorkerFromBuild(buildId) : 0;
	if(!worker) return;
	people->SubWorkerFromBuild(buildId, worker);
	Module<CampEvents>().BuildStaffUpdateEvent.Raise(buildId, -1);
	UpdateWorkList();
}

// --- Hero -------------------------------------------------------------------------

void BuildUpHero::Created()
{
	touchBtn->onPress = [this] { touchCallback(); };
}

void BuildUpHero::OnInit(int buildId, int itemId)
{
	mBuildId = buildId;
	mHeroId = BuildChapter_Manage::GetDataByID(buildId)->HeroId;
	// Some buildings have no hero, and then the whole part is hidden.
	object.Show(mHeroId != 0);
	if(!mHeroId) return;
	const bool isThere = GlobeFunction::IsActiveAndMainExistHero(mHeroId);
	heroIcon->picture = GlobeFunction::GetActiveAndMainHeroIcon("type03heroicon", mHeroId);
	heroIcon->grey = !isThere;
	unlockGB->Show(isThere);
	lockGB->Show(!isThere);
	// The item matters only for a hero the player has. Otherwise the grey portrait is joined by
	// the name alone.
	if(isThere)
		ShowBonus(itemId);
	else
		lockName->Set(GlobeFunction::GetHeroName(mHeroId));
}

void BuildUpHero::ShowBonus(int itemId)
{
	const int type = PlayerDataManager::GetBuildType(mBuildId);
	const int level = GlobeFunction::GetActiveAndMainHeroLevel(mHeroId);
	lvNum->Set(Words("general.level", level));
	const bool hasNumber = type != B_Canteen && type != B_guardtower;
	addNum->object.Show(hasNumber);
	constexpr int saving = 2;
	const int function = GlobeFunction::GetActiveAndMainHeroFunctionType(mHeroId);
	const vector<int>& materials = BuildChapter_Manage::GetDataByID(mBuildId)->ConsumeResources;
	// A hero who saves material shows what is saved instead of what is made. One material gives
	// its own picture; with several the id becomes 0, as no single one would be right. Without
	// materials the output stays.
	if(function == saving && !materials.empty()) itemId = materials.size() == 1 ? materials.front() : 0;
	addImage->picture = ItemIcon(itemId);
	addImage->object.Show(bool(addImage->picture)); // some do not work for an item
	// Canteen and guard tower have a text for each band of hero levels instead of a number: band 2
	// asks for (61, 5) in the canteen. They leave here, before the bonus is worked out.
	if(type == B_Canteen) return heroName->Set(LanguageManager::GetTranstion(61, 3 + HeroBand(level)));
	if(type == B_guardtower) return heroName->Set(LanguageManager::GetTranstion(72, 2 + HeroBand(level)));

	// Activities have a hero table of their own. If the hero has no row there, the main table is
	// not tried and the words stay empty.
	vector<int> words;
	if(PlayerDataManager::IsActivity())
	{
		if(const auto* const hero = ActivityHeroInfo_Manage::GetDataByID(mHeroId)) words = hero->FunctionDes;
	}
	else if(const auto* const hero = HeroInfo_Manage::GetDataByID(mHeroId))
		words = hero->FunctionDes;
	heroName->Set(LanguageManager::GetTranstion(words));
	addNum->Set(HeroBonusText(function, GlobeFunction::GetActiveAndMainHeroFunctionAddition(mHeroId)));
}

void BuildUpHero::touchCallback()
{
	// Asked first, so that neither hero panel opens before the feature does. For a hero still
	// missing, the panel gets the building's id, not the hero's.
	if(!IsOpen(Feature::HeroCards)) return UICommonPopup::Show(Words("general.heroes_join_later"));
	if(GlobeFunction::IsActiveAndMainExistHero(mHeroId))
		GlobeFunction::OpenActiveHeroAndMainUI(mHeroId);
	else
		UIMgr::ShowPanel<BuildNoHeroPanel>(BuildNoHeroData(mBuildId));
}

}
