/*
 * Runs the lamp's panel, which has two sides: the flames with their switches, and the next level.
 * OnShow subscribes to events, fills the parts for the building in the panel's data and picks a
 * side; OnHide ends the subscriptions. Changes of level go through ShowLevel, changes of the
 * flames through the lighter OnUpdateUI, and Frame keeps the upgrade button in step with the
 * stocks. Whoever comes from a task also gets a hand that points at the next thing to press.
 */
#include "camp/buildings/bonfire_panel.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_moments.h"
#include "game/panels/camp.h"
#include "game/ui/pointing_hand.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "rules/camp/camp_events.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT_OF(BonfirePanel, UIBase, buildName, desTxt, lvText, buildIcon, btnUpgrade, btnUpClose, openSkinBtn,
    btnObj, redImg, midNode, vGrop, taskFinger, buildMidState, buildUpHero, bonfireUp)

// --- Opening ----------------------------------------------------------------------

void BonfirePanel::OnInit()
{
	bonfireUp->closePanel = [] { UIMgr::HideUI<BonfirePanel>(); };
	btnUpgrade->onPress = [this] {
		ChangeMidStart(false);
		// NextPress is asked again through the function, so the hand can follow if the button to
		// press changes.
		if(IsFromTask()) Run([this] { return PointAt([this] { return &bonfireUp->NextPress(); }, .1f); });
	};
	btnUpClose->onPress = [this] { ChangeMidStart(true); };
	openSkinBtn->onPress = [] { UIMgr::ShowPanel<RaderSelectSkinPanel>(); };
	HasWindow(bonfireUp->object, *btnUpClose);
}

void BonfirePanel::Listen()
{
	// Subscriptions pile up in listening, so each opening must be matched by the clearing in
	// OnHide, or one event would be answered several times.
	listening.push_back(Module<CampEvents>().BonfireOpen.Listen([this](int) { OnUpdateUI(); }));
	listening.push_back(Module<CampEvents>().RadChangeMin.Listen([this] { // also when the fuel runs out
		OnUpdateUI();
		taskFinger->Hide();
	}));
	listening.push_back(Module<TaskEvents>().taskFingerClose.Listen([this] { taskFinger->Hide(); }));
	listening.push_back(Module<TaskEvents>().LimitedTaskEvent.Listen([this](LimitedTaskEnum kind, int building, int) {
		const bool isRaised = kind == LimitedTaskEnum::BuildUp && building == BuildID();
		if(isRaised && midNode->IsShown()) ShowLevel(); // else the timer closes the panel
		if(kind == LimitedTaskEnum::PromoteHero) ShowLevel();
	}));
}

void BonfirePanel::OnShow(UIDataBase*)
{
	// Everything below relies on this data, so nothing is subscribed or filled without it.
	if(!Data<BuildPanelData>() || !PlayerDataManager::GetBuildDataByID(BuildID())) return;
	Listen();
	taskFinger->Hide();
	ShowHead();
	buildMidState->OnInit(BuildID());
	// A cell's place among the children is its mode: child 0 is the small flame, child 1 the large
	// one.
	for(int mode = 0; mode < vGrop->ChildCount(); ++mode) Cell(mode).OnInit(mode, BuildID());
	ShowLevel();
	// A task that wants the lamp lit opens the flames even while a level-up runs; otherwise a
	// running level-up goes first.
	const bool isToBurn = Data<BuildPanelData>()->m_openType == OpenPanelType_Enum::OP_BuildWork1;
	const bool showsFlames = isToBurn || !bonfireUp->IsBuildUpIng(); // else the level-up that runs, without a hand
	ChangeMidStart(showsFlames);
	// A switch lies where he has pressed “Go”: whoever goes on tapping there does not mean the lamp.
	if(IsFromTask() && !isToBurn) Arrives(*vGrop, .7f);
	if(IsFromTask() && showsFlames)
		Run([this, isToBurn] {
			// The hand points at the small flame's switch when the task is to burn, else at the
			// upgrade button.
			return PointAt([=, this] { return isToBurn ? &Cell(0).Switch() : btnObj.Get(); }, .4f);
		});
}

void BonfirePanel::ShowHead()
{
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(BuildID());
	buildName->Set(LanguageManager::GetTranstion(row.Name));
	desTxt->Set(LanguageManager::GetTranstion(row.BuildDes));
	buildIcon->picture = AssetManager::Instance().LoadTexture("buildicon", row.BuildIcon);
}

void BonfirePanel::ShowLevel()
{
	lvText->Set(Words("general.level", BuildRules::GetBuildLvByID(BuildID())));
	const Radarcar_Data* const level = GetRadarcar(BuildID());
	// Without a row for this level the fuel is given as 0.
	buildUpHero->OnInit(BuildID(), level ? level->ConsumeId : 0);
	const bool burns = level && level->ConsumeMinNum > 0; // where there is no haze the lamp only shines
	buildMidState->object.Show(burns);
	vGrop->Show(burns);
	CkeckBtnStart();
	OnUpdateUI();
}

// At the highest level there is nothing behind the upgrade button.
void BonfirePanel::CkeckBtnStart()
{
	const bool isMax = BuildRules::GetBuildLvByID(BuildID()) >= BuildChapter_Manage::GetDataByID(BuildID())->BuildMaxLv;
	btnObj->Show(!isMax && !BuildRules::IsHeldByGuide(BuildID()));
	// Left out at the highest level, where there is no next one to fill in.
	if(!isMax) bonfireUp->OnInit(BuildID());
	// Sets the red mark and the button's picture at once instead of a frame later.
	Frame(0);
}

// Stocks change all the time.
void BonfirePanel::Frame(float)
{
	if(!Data<BuildPanelData>()) return;
	// While a level-up runs the mark stays off, whatever the stocks would allow.
	redImg->Show(!bonfireUp->IsBuildUpIng() && BuildUpChild::isBuildUpShow(BuildID()));
	// The button only changes its look and can still be pressed, so the player can go and see what
	// is lacking.
	const bool canUp = BuildRules::IsCanUp(BuildTrack::Level, BuildID()) == UpGrade_Enum::U_CanUp;
	btnUpgrade->object.Get<Image>()->picture = StylePicture(canUp ? "main" : "disabled");
}

// --- Refreshing -------------------------------------------------------------------

void BonfirePanel::Refresh()
{
	if(Data<BuildPanelData>()) ShowLevel();
}

// Each child of vGrop must carry a BonfireCell, for neither the child nor the component is
// checked.
BonfireCell& BonfirePanel::Cell(int index) const { return *vGrop->Child(index)->Get<BonfireCell>(); }

void BonfirePanel::OnUpdateUI()
{
	buildMidState->OnUpdateUI();
	for(int mode = 0; mode < vGrop->ChildCount(); ++mode) Cell(mode).OnUpdateUI();
}

void BonfirePanel::ChangeMidStart(bool isMidOrUp)
{
	// Both sides switch together here, so that exactly one of them shows, with the button that
	// leads to the other. The looks also need their feature to be open.
	btnUpgrade->object.Show(isMidOrUp);
	btnUpClose->object.Show(!isMidOrUp);
	midNode->Show(isMidOrUp);
	bonfireUp->object.Show(!isMidOrUp);
	openSkinBtn->object.Show(isMidOrUp && IsOpen(Feature::Looks));
}

// --- Fingers ----------------------------------------------------------------------

bool BonfirePanel::IsFromTask() const { return Data<BuildPanelData>()->m_openType != OpenPanelType_Enum::OP_Null; }

// Once the panel has come to rest.
Routine BonfirePanel::PointAt(function<Object*()> what, float later)
{
	// The function is a parameter by value and so lives on in the coroutine during the wait. It is
	// called afterwards, and no hand appears if its target has gone by then.
	co_await Seconds(later);
	if(what()->IsLive()) PointingHand::Show(*taskFinger, what);
}

// --- Closing ----------------------------------------------------------------------

void BonfirePanel::OnHide()
{
	// Comes before the test for data, so that no subscription outlasts the panel on any path.
	listening.clear();
	openSkinBtn->object.Hide(); // a button of the page comes back there
	if(!Data<BuildPanelData>()) return;
	EndCloseUp(BuildID());
	Offers::Notice(Moment::WagonCloses, BuildID());
}

}
