/*
 * Supplies the parts of the lamp's panel: the view of fuel use and defence, and a switch for each
 * mode of the flame. The truth lies in two flags of the chapter, radIsOpenMin and radIsOpenMax;
 * the cells copy them into their switches and change them in ChangeMode. After a change the scene
 * and the BonfireOpen event follow, and BonfirePanel answers that event by updating all the parts.
 * The large mode can't burn without the small one.
 */
#include "camp/buildings/bonfire_cells.h"
#include "camp/buildings/bonfire_tips.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "game/names.h"
#include "game/number_text.h"
#include "host/files/fields.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BonfireMid, iconObj, icon1, iconnum, shieldsBtn)
HOST_COMPONENT(BonfireCell, startIcon, btnSwitch, upMsText, tipsBtn)

namespace {

constexpr int Large = 1;

}

const Radarcar_Data* GetRadarcar(int buildId, int ahead)
{
	// Rows are keyed by building and level together: building 7 at level 3, one ahead, gives 7004.
	// The result is null if there is no such row, for instance past the last level, so callers
	// test it.
	return Radarcar_Manage::GetDataByID(buildId * 1000 + BuildRules::GetBuildLvByID(buildId) + ahead);
}

void ExplainShields(Button& button)
{
	button.onPress = [&button] { BonfireTips::Show(Words("lampwagon.shields"), button.object, true); };
}

// --- Middle view ------------------------------------------------------------------

void BonfireMid::Created()
{
	BuildMidState::Created();
	ExplainShields(*shieldsBtn);
}

void BonfireMid::OnUpdateUI()
{
	const Radarcar_Data* const row = GetRadarcar(buildId);
	if(!row) return;
	// Shows what burns now, not what the row allows, so it follows the modes.
	const double eachMinute = double(BurningFuel().eachSecond) * 60;
	bIconNum[0]->ShowItem(
	    row->ConsumeId, GlobeFunction::NumberExtension(eachMinute, 2) + "/" + Words("general.minutes"));
	UpdateNodeChild(row->DefenseLv);
}

void BonfireMid::UpdateNodeChild(int defenceLevel)
{
	// Marks are used as long as there are enough of them. With five, level 3 lights the first
	// three, while level 6 shows the single icon with its number.
	const bool areMarks = defenceLevel <= iconObj->ChildCount();
	iconObj->Show(areMarks);
	icon1->Show(!areMarks);
	iconnum->Set(std::to_string(defenceLevel));
	for(int i = 0; i < iconObj->ChildCount(); ++i) iconObj->Child(i)->Show(i < defenceLevel);
}

// --- Modes ------------------------------------------------------------------------

void BonfireCell::Created()
{
	btnSwitch->CheckTouch = [this] { return CheckIsTouch(); };
	btnSwitch->touchCallback = [this] { ChangeMode(); };
	btnSwitch->lockedCallback = [this] {
		BonfireTips::Show(Words("lampwagon.low_flame_first"), btnSwitch->object, true);
	};
	tipsBtn->onPress = [this] { BonfireTips::Show(Words("lampwagon.full_flame_help"), tipsBtn->object, false); };
}

void BonfireCell::OnInit(int mode, int ofBuilding)
{
	id = mode;
	buildId = ofBuilding;
	startIcon->picture = AssetManager::Instance().LoadTexture("signs", id == Large ? "flames" : "flame");
	upMsText->Set(Words(id ? "lampwagon.full_flame" : "lampwagon.low_flame"));
	tipsBtn->object.Show(id == Large);
	OnUpdateUI();
}

void BonfireCell::OnUpdateUI()
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	// Locks the large switch while the small flame is out; a press then gets the hint set in
	// Created.
	if(id == Large) btnSwitch->SwitchDisable(!chapter.radIsOpenMin);
	btnSwitch->OnInit(id == Large ? chapter.radIsOpenMax : chapter.radIsOpenMin);
}

// It takes more than a second's worth of fuel to light a mode.
bool BonfireCell::CheckIsTouch() const
{
	const Radarcar_Data* const row = GetRadarcar(buildId);
	// Putting a flame out needs no fuel, so the stock matters only for lighting one.
	if(!row || btnSwitch->GetOnOrOff()) return true;
	// Fractions are dropped: 90 a minute becomes 1 a second, and the stock must be greater than 1.
	const int eachSecond = (id == Large ? row->ConsumeMaxNum : row->ConsumeMinNum) / 60;
	if(PlayerDataManager::GetItemNum(row->ConsumeId) > eachSecond) return true;
	TellShortage(row->ConsumeId);
	return false;
}

void BonfireCell::TellShortage(int fuel) const
{
	BonfireTips::Show(Words("lampwagon.not_enough", ItemName(fuel)), btnSwitch->object, true);
}

// The large mode needs the small one. What is left may be too little for the first second: then it goes out at once.
void BonfireCell::ChangeMode()
{
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	// A reference, so that the lines below change the chapter's own flag for either mode.
	bool& mode = id == Large ? chapter.radIsOpenMax : chapter.radIsOpenMin;
	mode = !mode;
	// Putting out the small flame takes the large one with it. This must come before the event,
	// whose listeners read both flags again.
	if(!chapter.radIsOpenMin) chapter.radIsOpenMax = false;
	BuildManager::Instance()->OpenOrCloseRad(id == Large ? LargeFlame : SmallFlame);
	Module<CampEvents>().BonfireOpen.Raise(id);
	// Asked after the flags have changed, so that the fuel is that of the new state.
	const Fuel fuel = BurningFuel();
	if(mode && PlayerDataManager::GetItemNum(fuel.item) < fuel.eachSecond) TellShortage(fuel.item);
}

}
