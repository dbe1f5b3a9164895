/*
 * Fills the small cells that building panels are made of: icons with numbers, a bar, workplaces,
 * cost lines and the overtime switch. A panel hands in values through the Show, Set and Init
 * methods. The presses wired in Created read the fields when the press comes, so they follow what
 * was handed in last. Amounts that the player owns are read while a cell is filled, so the cell
 * has to be filled again after they change.
 */
#include "camp/buildings/building_cells.h"
#include "camp/buildings/bonfire_tips.h"
#include "camp/buildings/shortage.h"
#include "camp/task_way.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/day_events.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildIconNum, icon, numText, isTouch)
HOST_COMPONENT(BuildLoad, LoadImg, LoadAct)
HOST_COMPONENT(BuildSfaff, icon, touchBtn, imgGlow, lockText, lockGB, artbg)
HOST_COMPONENT(BuildCell, icon, localText, makerBtn)
HOST_COMPONENT(BuildAllWorkCell, m_desText, m_openBtn)

namespace {

constexpr int Rest = 2003;

struct Sign
{
	string_view picture;
	const char* words;
};
constexpr Sign signs[]{
    {"img_time", "building.takes_time"}, {"img_treatment", "building.get_well"}, {"img_speed", "building.walk_faster"}};

}

// --- Icon with a number -----------------------------------------------------------

void BuildIconNum::Created()
{
	Button* const button = object.Find<Button>();
	if(!button || !isTouch) return;
	// What is short leads to its maker before anything else. Then comes a sign with words of its
	// own, and what is left is explained as an item.
	button->onPress = [this] {
		if(isShort) return GoToMaker(itemId);
		const auto meant = std::ranges::find(signs, sign, &Sign::picture);
		if(meant != std::end(signs)) return BonfireTips::Show(Words(meant->words), object, true);
		BonfireTips::ShowItem(itemId, object);
	};
}

void BuildIconNum::SetIconSp(int item)
{
	itemId = item;
	ShowItemIcon(*icon, item);
}

void BuildIconNum::ShowItem(int item, const string& text)
{
	SetIconSp(item);
	numText->Set(text);
}

void BuildIconNum::ShowSign(string_view picture, const string& text)
{
	// The picture is loaded only when its name changes. The field keeps a view and no copy, so the
	// name must outlive the cell, as a literal does.
	if(std::exchange(sign, picture) != picture) icon->picture = AssetManager::Instance().LoadTexture("icon", picture);
	numText->Set(text);
}

void BuildIconNum::OnInitNum(int item, double count)
{
	ShowItem(item, HaveAndNeed(PlayerDataManager::GetItemNum(item), count));
	// An endless item is never short, however large the count, so a press on it does not lead to a
	// maker.
	isShort = IsShort({item, count});
}

void BuildIconNum::OnInitTime(double time, bool isToMid)
{
	ShowSign("img_time",
	    isToMid ? SpanText(time) : GlobeFunction::NumberExtension(time, 2) + AfterNumber("general.seconds"));
}

void BuildIconNum::SetIconRoom(int workType, int OutputResources)
{
	// Type 3 has a picture but no item, so itemId stays as it was. Type 1 shows one fixed item and
	// ignores OutputResources.
	if(workType == 3)
		icon->picture = AssetManager::Instance().LoadTexture("icon", "img_time");
	else
		SetIconSp(workType == 1 ? Rest : OutputResources);
}

// --- Bar --------------------------------------------------------------------------

void BuildLoad::InitfillAmount(float endValue) { LoadImg->fill = LoadAct->fill = loadCount = endValue; }

// LoadAct moves to the goal while LoadImg waits, then jumps after it. fillAmount gives the goal at
// once: on the way from 0.2 to 0.5 it already says 0.5. The end of the tween reads loadCount
// instead of endValue, so if another call came meanwhile, both parts take the newest goal.
void BuildLoad::SetfillAmount(float endValue, float seconds)
{
	loadCount = endValue;
	To(LoadAct->object, property::Fill, endValue, seconds).Done([this] { LoadImg->fill = LoadAct->fill = loadCount; });
}

// --- Workplaces -------------------------------------------------------------------

void BuildSfaff::Created()
{
	touchBtn->onPress = [this] {
		// Without onFree, a free place falls through to Explain, which has words for a free bed.
		// States that Explain leaves empty open no tip.
		if(id == workerType_Enum::W_Free && onFree) return onFree();
		if(const string text = Explain(); !text.empty()) BonfireTips::Show(text, object, true);
	};
}

string BuildSfaff::Explain() const
{
	switch(id)
	{
	case workerType_Enum::W_Free: return Words("people.free_bed"); // a free workplace sends somebody there
	case workerType_Enum::W_NoWork: return Words("state.idle");
	case workerType_Enum::W_Ill: return Words("state.ill");
	case workerType_Enum::W_Strike: return Words("state.on_strike");
	case workerType_Enum::W_NoHero:
		return unlock == BuildChapter_Data::ByArtifact ? Words("artifact.opens_with_treasure")
		                                               : Words("hero.needs_level", unlock);
	default: return {};
	}
}

void BuildSfaff::showImage(workerType_Enum state)
{
	if(std::exchange(id, state) == state) return;
	lockGB->Show(state == workerType_Enum::W_NoHero);
	// The number of the enum value is part of the picture's name, so whoever renumbers
	// workerType_Enum has to rename the pictures too.
	icon->picture = AssetManager::Instance().LoadTexture("common", "worker_state_" + std::to_string(int(state)));
}

void BuildSfaff::showImage(int buildid, int workId, workerType_Enum state)
{
	// An unchanged state ends only the inner call. The lines below still run, so a cell that now
	// stands for another locked place gets that place's condition.
	showImage(state);
	if(state != workerType_Enum::W_NoHero) return;
	const BuildChapter_Data* const building = BuildChapter_Manage::GetDataByID(buildid);
	const size_t place = size_t(GlobeFunction::GetRealIndex(buildid, workId));
	// A place outside the list, or a building without a row, gives 0. The cast to size_t helps
	// here: an index of -1 becomes a huge number and fails the comparison.
	unlock = building && place < building->WorkHeroUnlock.size() ? building->WorkHeroUnlock[place] : 0;
	const bool isByArtifact = unlock == BuildChapter_Data::ByArtifact;
	lockText->Set(isByArtifact ? "" : std::to_string(unlock));
	artbg->Show(isByArtifact);
}

// Goes by the state that showImage stored, so it has to be called after it.
void BuildSfaff::ShowBtnGlow()
{
	const bool isFree = id == workerType_Enum::W_Free;
	imgGlow->object.Show(isFree);
	if(isFree) imgGlow->OnInit();
}

// --- Costs of a construction ------------------------------------------------------

void BuildCell::Init(const BuildCost& cost)
{
	ShowItemIcon(*icon, cost.itemID);
	localText->Set(
	    cost.itemNum > 0 ? HaveAndNeed(PlayerDataManager::GetItemNum(cost.itemID), cost.itemNum) : Words("boxes.free"));
	LeadToMaker(*makerBtn, cost);
}

void BuildCell::Init(double seconds)
{
	icon->picture = AssetManager::Instance().LoadTexture("icon", "img_time");
	localText->Set(SpanText(seconds));
	// Time has no maker. A handler from an earlier cost stays on the button, so it is this switch
	// that rules the press out.
	makerBtn->usable = false;
}

// --- Overtime ---------------------------------------------------------------------

void BuildAllWorkCell::Created()
{
	m_openBtn->onChange = [this](bool isOpen) {
		BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(m_buildId);
		// Setting the switch to what is already saved gives no order to BuildManager.
		if(!build || build->isOpenMustWork == isOpen) return;
		BuildManager::Instance()->OpenMustWork(m_buildId, isOpen);
		updateDes();
	};
	// The period comes with the event, so the text does not depend on whether TimeManager has
	// changed its own yet.
	Keep(Module<DayEvents>().ChangeTimeType.Listen([this](int, int period) { ShowAt(period); }));
}

void BuildAllWorkCell::InitItem(int buildId)
{
	m_buildId = buildId;
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildId);
	// Has to come before updateDes, because ShowAt chooses its words by the switch and not by the
	// save. A building without a save counts as off.
	m_openBtn->Set(build && build->isOpenMustWork);
	updateDes();
}

void BuildAllWorkCell::updateDes()
{
	if(const TimeManager* const time = TimeManager::Instance()) ShowAt(time->behaviorType);
}

void BuildAllWorkCell::ShowAt(int period)
{
	constexpr int Sleep = 1;
	const bool isNight = period == Sleep;
	m_desText->Set(Words(m_openBtn->On() ? (isNight ? "overtime.night_on" : "overtime.day_on")
	                                     : (isNight ? "overtime.night_off" : "overtime.day_off")));
}

}
