/*
 * Presents a building that can be put on a site and has it built when the player agrees. OnShow
 * fills in what stays the same while the panel is open, and Frame refreshes the costs and the
 * button, as stocks may change meanwhile. A press checks the rules again, then goes through
 * BeginConstruction to CreateBuild. OnHide ends the close-up whether or not anything was built.
 * The building id comes from the panel's data, so BuildID() needs that data to be set.
 */
#include "camp/buildings/build_panel.h"
#include "camp/buildings/build_up_child.h"
#include "camp/buildings/shortage.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_moments.h"
#include "game/panels/heroes.h"
#include "game/ui/common_popups.h"
#include "game/ui/pointing_hand.h"
#include "game/ui/why_not.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_type.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT_OF(BuildPanel, UIBase, buildIcon, productIcon, tipsName, buildMsT, productText, productObj, consumeGroup,
    taskFinger, timeCell, putBtn)

void BuildPanel::OnInit()
{
	putBtn->onPress = [this] { onPutCallback(); };
	WhyNot::Tell(*putBtn, [this] { TellWhyNot(BuildRules::BuildCosts(BuildID()), BuildRules::WaitsFor(BuildID())); });
	Keep(Module<TaskEvents>().taskFingerClose.Listen([this] { taskFinger->Hide(); }));
}

void BuildPanel::OnShow(UIDataBase*)
{
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(BuildID());
	tipsName->Set(
	    LanguageManager::GetTranstion(row.Name, row.BuildingNumber ? std::to_string(row.BuildingNumber) : ""));
	buildMsT->Set(LanguageManager::GetTranstion(row.BuildDes));
	buildIcon->picture = AssetManager::Instance().LoadTexture("buildicon", row.BuildIcon);
	timeCell->Init(row.UnlockTime);
	ShowProduct();
	ShowCosts();
	taskFinger->Hide();
	// The finger appears just when the panel was opened with a goal, as the default type is
	// OP_Null.
	if(Data<BuildPanelData>()->m_openType != OpenPanelType_Enum::OP_Null) Run([this] { return PointAtButton(); });
}

void BuildPanel::ShowProduct()
{
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(BuildID());
	productObj->Show(row.BuildType != B_guardtower);
	const bool givesPlace = TessaryEngine::Contains(AppConst::BulidProvide, row.BuildType);
	AssetManager& assets = AssetManager::Instance();
	// The order matters: a medical building gets the treatment sign even if it has an output.
	// Kinds without one fall back to a picture by type, such as typeicon_7 for type 7.
	productIcon->picture = row.BuildType == B_medical ? assets.LoadTexture("icon", "img_treatment")
	    : row.OutputResources                         ? ItemIcon(row.OutputResources)
	                          : assets.LoadTexture("buildtypeicon", "typeicon_" + std::to_string(row.BuildType));
	productText->Set(givesPlace ? Words("building.offers") : Words("build.makes"));
}

void BuildPanel::ShowCosts()
{
	// Frame calls this too, and BuildID() would read through missing data.
	if(!Data<BuildPanelData>()) return;
	const vector<BuildCost> costs = BuildRules::BuildCosts(BuildID());
	FillRows(*consumeGroup, int(costs.size()), [&](Object& cell, int index) {
		const BuildCost& cost = costs[size_t(index)];
		cell.Get<BuildCell>()->Init(cost);
	});
	putBtn->usable = BuildRules::IsCanBuild(BuildID()) == UpGrade_Enum::U_CanUp;
}

// Tasks show where to press: at what is short, it leads to where that is made, until the rest has come.
Routine BuildPanel::PointAtButton()
{
	co_await Seconds(0.4f);
	// The costs are copied once, but the target is looked up at each call, so it can move on to
	// the button when nothing is short.
	PointingHand::Show(*taskFinger, [this, costs = BuildRules::BuildCosts(BuildID())] {
		const Object* const missing = ShortCell(*consumeGroup, costs);
		return missing ? missing : &putBtn->object;
	});
}

void BuildPanel::onPutCallback()
{
	// The button's state dates from the last ShowCosts, so the rules are asked again.
	if(BuildRules::IsCanBuild(BuildID()) != UpGrade_Enum::U_CanUp) return;
	BeginConstruction(BuildRules::BuildCosts(BuildID()), [this] { CreateBuild(); });
}

void BuildPanel::CreateBuild()
{
	// Noted beforehand, because the new building may be what opens the diary; the comparison below
	// then announces it once.
	const bool hadDiary = IsOpen(Feature::Diary);
	if(Refuses(BuildManager::Instance()->CreateNewBuild(BuildID(), false))) return;
	UIMgr::HideUI<BuildPanel>();
	if(!hadDiary && IsOpen(Feature::Diary)) UIMgr::ShowPanel<FunctionDiaryOpenPanel>();
}

void BuildPanel::OnHide()
{
	if(!Data<BuildPanelData>()) return;
	EndCloseUp(BuildID());
	// Closing without building leaves no saved data, so no offer is triggered.
	if(PlayerDataManager::GetBuildDataByID(BuildID())) Offers::Notice(Moment::BuildingBegins, BuildID());
}

}
