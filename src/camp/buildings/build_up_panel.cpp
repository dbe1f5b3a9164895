/*
 * Shows one building and keeps its panel up to date, reading the record and table rows by the id
 * in the panel's data. OnShow lays out the head, middle view and tracks, then UpdateUI fills them,
 * and does so again after each level or staff event. Between events, Frame renews only the middle
 * view and the red dot. The level button slides the child card in and out once the work level is
 * high enough, and that card closes the panel through closePanel. OnHide drops the listeners that
 * OnShow has added, so the two belong together.
 */
#include "camp/buildings/build_up_panel.h"
#include "camp/tutorial_gates.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_moments.h"
#include "game/panels/camp.h"
#include "game/panels/heroes.h"
#include "game/panels/home.h"
#include "game/ui/common_popups.h"
#include "game/ui/pointing_hand.h"
#include "game/ui/ui_effects.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/build_up_manager.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/features.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT_OF(BuildUpPanel, UIBase, buildName, desTxt, lvText, skilltext, buildIcon, artifactImg, btnUp,
    artifactBtn, skillBtn, artifactNode, addNode, redImg, topGb, midObj, vGrop, staffObj, allwork, taskFinger, lvLoad,
    imgGlow, upChild, buildUpHero)
HOST_COMPONENT_OF(BuildUpSpPanel, BuildUpPanel)

namespace {

// What stands in the middle, by the kind of building. Workshops that use something tell what that is.
struct MiddleView
{
	int buildType;
	const char* name;
};
constexpr MiddleView views[]{{B_Live, "BuildDormitoryMid"}, {B_guardtower, "BuildSentryTowerMid"},
    {B_Canteen, "BuildRiningRoomMid"}, {B_medical, "BuildMedicalRoomMid"}};

// Four kinds have a view of their own, whatever they consume. For the others the list of consumed
// items decides: empty gives the output view, anything in it the survivor view.
const char* ViewOf(const BuildChapter_Data& row)
{
	const auto own = std::ranges::find(views, row.BuildType, &MiddleView::buildType);
	if(own != std::end(views)) return own->name;
	return row.ConsumeResources.empty() ? "BuildUpOutputMid" : "BuildSurvivorMid";
}

}

// --- Opening ----------------------------------------------------------------------

int BuildUpPanel::GetBuildID() const { return Data<BuildPanelData>()->m_buildId; }
// Row and Build dereference what they find, so they need panel data with a known building. OnShow
// tests for both before it calls anything that uses them.
const BuildChapter_Data& BuildUpPanel::Row() const { return *BuildChapter_Manage::GetDataByID(GetBuildID()); }
const BuildSaveBase& BuildUpPanel::Build() const { return *PlayerDataManager::GetBuildDataByID(GetBuildID()); }

void BuildUpPanel::OnInit()
{
	// Close is virtual, so from here and from the close button BuildUpSpPanel gets its own
	// version.
	upChild->closePanel = [this] { Close(); };
	closeButton->onPress = [this] { Close(); };
	btnUp->onPress = [this] { OnBtnUpCallback(); };
	HasWindow([this] { return upChild->UpShowStart(); }, *upChild->object.FindBelow("btnClose")->Get<Button>());
	artifactBtn->onPress = [this] { OnArtifactCallback(); };
	skillBtn->onPress = [this] { UIMgr::ShowPanel<HeroSkillInfo>(HeroSkillInfoPanelData(Row().HeroId)); };
}

// Redoes what can change while the panel is open. The head, the middle view and the track cells
// stay as OnShow has made them.
void BuildUpPanel::Refresh()
{
	if(!Data<BuildPanelData>()) return;
	ShowSkill();
	buildUpHero->OnInit(GetBuildID(), Row().OutputResources);
	UpdateUI();
	UpdateArtifactUi();
}

void BuildUpPanel::Listen()
{
	// The arguments are ignored, so a change in another building refreshes this panel too. A new
	// level can also bring about the moment that CheckNewbie waits for, so it is asked again here.
	listening.push_back(Module<CampEvents>().BuildUpEvent.Listen([this](int, int) {
		UpdateUI();
		CheckNewbie();
	}));
	listening.push_back(Module<CampEvents>().BuildStaffUpdateEvent.Listen([this](int, int) { UpdateUI(); }));
	listening.push_back(Module<TaskEvents>().taskFingerClose.Listen([this] { taskFinger->Hide(); }));
}

void BuildUpPanel::OnShow(UIDataBase*)
{
	if(!Data<BuildPanelData>() || !PlayerDataManager::GetBuildDataByID(GetBuildID())) return;
	Listen();
	// Reset at each opening: the bar is then set at once instead of sliding from the last
	// building's share, and a level-up already under way brings its timer up again.
	isInit = isRising = false;
	Offers::Notice(Moment::BuildingOpens, GetBuildID());
	if(Row().BuildType == B_guardtower) PlayerDataManager::g_playerData().warOrderOpen = true;
	// Noted before the player can raise anything; Close compares it with TrialsFrom.
	if(Row().BuildType == B_Oil) curOilLevel = PlayerDataManager::GetWorkLvByType(B_Oil);
	ShowHead();
	// The middle view and the cells have to exist before UpdateUI and ShowGlow go through them.
	ShowMiddle();
	ShowTracks();
	UpdateUI();
	ShowGlow();
	ShowSkill();
	UpdateArtifactUi();
	taskFinger->Hide();
	if(Data<BuildPanelData>()->m_openType != OpenPanelType_Enum::OP_Null) Run([this] { return PointAtButton(); });
	CheckNewbie();
}

// Before the first dormitory grows by another bed, the tutorial says what that is good for; it has
// the player pay for it, so it waits until he can.
void BuildUpPanel::CheckNewbie()
{
	constexpr int level = 2, workLevel = 10;
	constexpr GuideID_Enum guide = GuideID_Enum::GE_AddBed;
	// Both levels have to match exactly: at level 2 with work level 11 the moment has passed.
	// IsCanUp adds that the step can begin now.
	const bool isAboutToGrow = Row().BuildType == B_Live && Build().buildLv == level && Build().workLv == workLevel &&
	    BuildRules::IsCanUp(BuildTrack::Work, GetBuildID()) == UpGrade_Enum::U_CanUp;
	if(!isAboutToGrow || !HasGuides() || !GlobeFunction::IsCanShowNewbie(guide, false)) return;
	// Counted as done when it is shown, not when the player has followed it to the end.
	PlayerDataManager::GetCurChapter().CompleteNewbie(int(guide));
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(guide)));
}

// A task shows which button it means. What cannot rise yet leads to what has to come first.
Routine BuildUpPanel::PointAtButton()
{
	co_await Seconds(0.4f); // the panel has slid in
	const OpenPanelType_Enum wanted = Data<BuildPanelData>()->m_openType;
	const bool isAddButton = wanted == OpenPanelType_Enum::OP_Staff && buildSfaff &&
	    GlobeFunction::BuildHaveWorkFree(GetBuildID(), -1); // else a better workshop has more places
	// Doubles as an index into vGropList: 1 for OP_BuildWork2, else 0. A staff task without a free
	// place thus falls back on the work track.
	const size_t track = wanted == OpenPanelType_Enum::OP_BuildWork2;
	const bool isHeld = BuildRules::IsCanUp(track ? BuildTrack::Design : BuildTrack::Work, GetBuildID()) ==
	    UpGrade_Enum::U_LvMax; // until the building rises
	// A track at its limit needs a better building, so the hand moves on to the level button. If
	// the work share is also below 1, that button cannot help yet, and the hand goes to the work
	// track instead. For example, a full design track with a share of 0.6 makes isHeld, isToRise
	// and isTooEarly true: the popup explains, and the hand points at vGropList[0].
	const bool isToRise = !isAddButton && (wanted == OpenPanelType_Enum::OP_BuildLv || isHeld);
	const bool isTooEarly = isToRise && BuildRules::LevelShare(Build()) < 1;
	if(Build().isUpIng && !isAddButton) co_return; // the sheet that tells so lies over the other buttons
	if(isToRise && !btnUp->object.IsShown()) co_return; // all is done here
	if(isTooEarly) OnBtnUpCallback(); // tells why
	const Button& button = isAddButton ? buildSfaff->AddButton()
	    : isToRise && !isTooEarly      ? *btnUp
	                                   : vGropList[isTooEarly ? 0 : track]->UpgradeButton();
	PointingHand::Show(*taskFinger, button.object);
}

void BuildUpPanel::ShowHead()
{
	const BuildChapter_Data& row = Row();
	buildName->Set(
	    LanguageManager::GetTranstion(row.Name, row.BuildingNumber ? std::to_string(row.BuildingNumber) : ""));
	desTxt->Set(LanguageManager::GetTranstion(row.BuildDes));
	buildIcon->picture = AssetManager::Instance().LoadTexture("buildicon", row.BuildIcon);
	buildUpHero->OnInit(row.ID, row.OutputResources);
	allwork->Show(row.EmergencyWork != 0);
	if(row.EmergencyWork) allwork->Find<BuildAllWorkCell>()->InitItem(row.ID);
}

// Copies a template under the holder. Null when it cannot be loaded, so callers test the result.
Object* BuildUpPanel::Load(const char* name, Object& holder)
{
	const Asset<Object> original = AssetManager::Instance().LoadGameobjPool(name);
	return original ? &Copy(*original, &holder) : nullptr;
}

void BuildUpPanel::ShowMiddle()
{
	const char* const wanted = ViewOf(Row());
	// Compares the old name by its text. Two workshops with the same view share the copy already
	// there, and OnInit below turns it to the new building.
	if(std::exchange(midName, wanted) != wanted)
	{
		DestroyChildren(*midObj);
		Object* const view = Load(wanted, *midObj);
		buildMidState = view ? view->Find<BuildMidState>() : nullptr;
	}
	if(buildMidState) buildMidState->OnInit(GetBuildID());
}

void BuildUpPanel::ShowTracks()
{
	DestroyChildren(*vGrop);
	DestroyChildren(*staffObj);
	vGropList.clear();
	const int type = Row().BuildType;
	// The order matters: PointAtButton takes index 0 for the work track and 1 for the decorations.
	// A track whose highest level is 0 gets no cell.
	for(const BuildTrack track : {BuildTrack::Work, BuildTrack::Design})
		if(BuildRules::MaxLv(track, Build()) > 0)
			if(Object* const cell = Load("BuildUpWorkCell", *vGrop))
			{
				vGropList.push_back(*cell->Find<BuildUpCell>());
				vGropList.back()->OnInit(GetBuildID(), track);
			}
	const bool hasStaff = type != B_Live && type != B_medical && type != B_guardtower;
	staffObj->Show(hasStaff);
	Object* const staff = hasStaff ? Load("BuildUpStaffCell", *staffObj) : nullptr;
	buildSfaff = staff ? staff->Find<BuildUpStaffCell>() : nullptr;
}

// --- Refreshing -------------------------------------------------------------------

void BuildUpPanel::UpdateUI()
{
	const BuildSaveBase& build = Build();
	const BuildChapter_Data& row = Row();
	const float share = BuildRules::LevelShare(build);
	// A guard tower at its highest level still has its share to fill. With a share of 0.4 the
	// label already says max, but the bar stands at 0.4 and the button stays.
	const bool isMax = build.buildLv >= row.BuildMaxLv && (row.BuildType != B_guardtower || share >= 1);
	// The first call after opening sets the bar; later ones let it slide for 0.2 seconds.
	if(std::exchange(isInit, true))
		lvLoad->SetfillAmount(isMax ? 1 : share, 0.2f);
	else
		lvLoad->InitfillAmount(isMax ? 1 : share);
	lvText->Set(build.buildLv >= row.BuildMaxLv ? Words("general.max") : Words("general.level", build.buildLv));
	if(buildMidState) buildMidState->OnUpdateUI();
	// Filled before UpdateBtnUp, which may slide the card in and needs the timer on it by then.
	upChild->OnUpdate(row.ID);
	if(buildSfaff) buildSfaff->OnInit(row.ID);
	for(const Ref<BuildUpCell>& cell : vGropList) cell->OnUpdateData();
	UpdateBtnUp(isMax);
}

void BuildUpPanel::UpdateBtnUp(bool isMax)
{
	btnUp->object.Show(!isMax);
	if(isMax) return;
	const BuildSaveBase& build = Build();
	ShowDot();
	const bool isReady = BuildRules::LevelShare(build) >= 1;
	// Only the look changes. The button still takes taps, so that OnBtnUpCallback can say what is
	// lacking.
	btnUp->object.Get<Image>()->picture = StylePicture(isReady ? "main" : "disabled");
	// The exchange is reached only while the building rises, and gives false just the first time.
	// Later refreshes leave the card down if the player has put it away.
	if(build.isUpIng && !std::exchange(isRising, build.isUpIng)) upChild->OnShow(); // once: it covers the staff
}

void BuildUpPanel::ShowDot() { redImg->Show(!Build().isUpIng && BuildUpChild::isBuildUpShow(GetBuildID())); }

// Stocks change all the time.
void BuildUpPanel::Frame(float)
{
	if(!buildMidState || !Data<BuildPanelData>()) return;
	buildMidState->OnUpdateUI();
	ShowDot();
}

// What could be improved now lights up once at each opening.
void BuildUpPanel::ShowGlow()
{
	const bool canUp = BuildUpChild::isBuildUpShow(GetBuildID());
	imgGlow->object.Show(canUp);
	if(canUp) imgGlow->OnInit();
	if(buildSfaff) buildSfaff->ShowBtnGlowAll();
	for(const Ref<BuildUpCell>& cell : vGropList) cell->ShowBtnGlow();
}

void BuildUpPanel::ShowSkill()
{
	const BuildChapter_Data& row = Row();
	const int chapter = PlayerDataManager::GetCurChapterID();
	skillBtn->object.Show(chapter >= 3 && row.BuildType == B_Canteen && row.HeroId > 0); // what its cook brings
	// The same text that BuildUpHero::ShowBonus puts beside the hero: a band of 1 asks for (72, 3)
	// in both places. Change them together.
	if(row.BuildType == B_guardtower && chapter >= 3)
		skilltext->Set(
		    LanguageManager::GetTranstion(72, 2 + HeroBand(GlobeFunction::GetActiveAndMainHeroLevel(row.HeroId))));
	else if(row.BuildType == B_Canteen)
		skilltext->Set(Words("canteen_hero.title"));
}

// --- Artifact ---------------------------------------------------------------------

void BuildUpPanel::UpdateArtifactUi()
{
	const Artifact_Data* const artifact = Artifact_Manage::GetDataByID(Row().ArtifactId);
	artifactNode->Show(artifact != nullptr);
	if(!artifact) return;
	const bool isOwned = Build().artifactLv >= 1;
	artifactImg->picture =
	    AssetManager::Instance().LoadTexture("artifact", artifact->ArtifactIcon + (isOwned ? "_l" : "_g"));
	addNode->Show(!isOwned);
	Object& icon = artifactImg->object;
	// The old swing has to end and the icon go back to the middle before a new one starts. Else
	// two would move it at once, or an artifact not yet owned would hang where the last one
	// stopped.
	floating.Kill();
	icon.SetPosition(vec3(0));
	if(isOwned) floating = Swing(*this, icon, property::Position, vec3(0, 10, 0), vec3(0, -10, 0), 1);
}

void BuildUpPanel::OnArtifactCallback() { UIMgr::ShowPanel<ArtifactPanel>(ArtifactPanelData(GetBuildID())); }

// --- Level-up and closing ---------------------------------------------------------

void BuildUpPanel::OnBtnUpCallback()
{
	if(BuildRules::LevelShare(Build()) < 1)
	{
		// The row of the present level holds the work level to reach: building 7 at level 3 reads
		// row 7003.
		const auto* const level = BuildLevelChapter_Manage::GetDataByID(GetBuildID() * 1000 + Build().buildLv);
		const optional<TrackStep> work = TrackStep::Now(BuildTrack::Work, GetBuildID());
		const string name = work ? LanguageManager::GetTranstion(work->name) : "";
		return UICommonPopup::Show(Words("build.work_level_first", name, level->WorkMaxLv));
	}
	if(upChild->UpShowStart())
		upChild->OnHide();
	else
		upChild->OnShow();
	btnUp->Renew(); // the second of two taps would take back what the first has done
}

void BuildUpPanel::Close()
{
	UIMgr::HideUI<BuildUpPanel>();
	// Announces the trials when the oil press was below TrialsFrom at opening and the feature is
	// open at closing. The next opening notes the higher level, so the news does not come again.
	if(Row().BuildType == B_Oil && curOilLevel < TrialsFrom && IsOpen(Feature::Trials) &&
	    PlayerDataManager::GetCurChapterID() == 2)
		UIMgr::ShowPanel<FunctionOpenPanel>(FunctionOpenPanelData(FunctionOpen_Enum::FO_heroChallenge));
}

// The base sets up the buttons first. The top piece is loaded here and not in OnShow, so openings
// do not pile up copies.
void BuildUpSpPanel::OnInit()
{
	BuildUpPanel::OnInit();
	Load("BuildSickbayTop", *topGb);
	topGb->Show();
}

// Panels are hidden by type, so this one has to name its own. The base's news about the trials is
// left out.
void BuildUpSpPanel::Close() { UIMgr::HideUI<BuildUpSpPanel>(); }

void BuildUpPanel::OnHide()
{
	// Dropped first, so that no event refreshes a panel on its way out.
	listening.clear();
	upChild->OnHide();
	artifactNode->Hide(); // a button of the page comes back there
	// OnShow may have turned back for want of data, and GetBuildID cannot do without it.
	if(!Data<BuildPanelData>()) return;
	EndCloseUp(GetBuildID());
	Offers::Notice(Moment::BuildingCloses, GetBuildID());
}

}
