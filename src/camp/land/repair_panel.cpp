/*
 * Lets the player hand in the parts of one repair and then carry it out. OnShow makes a row for
 * each part, and panel and rows ask Wasteland anew at each Refresh for what has been handed in.
 * While the panel is open, a change in the number of items refreshes it. RepairBuild records the
 * repair first and then closes the panel and changes the map.
 */
#include "camp/land/repair_panel.h"
#include "camp/buildings/shortage.h"
#include "camp/task_way.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "map/world/camera_pos.h"
#include "map/world/map_manager.h"
#include "rules/camp/wasteland.h"
#include "rules/item_events.h"
#include "rules/player_data_manager.h"
#include "survivors/wasteland/waste_manager.h"

namespace TessaryGame {

HOST_COMPONENT(RepairNode, repairBtn, lookBtn, makerBtn, okImg, iconImg, countTxt)
HOST_COMPONENT_OF(RepairPanel, UIBase, repairBtn, grayBtn, nodeLayer, titleTxt)

// --- One part -----------------------------------------------------------------------

void RepairNode::OnInit(int repairID, int index)
{
	myRepairID = repairID;
	myIndex = index;
	lookBtn->onPress = [this] { ClickLook(); };
	repairBtn->onPress = [this] { ClickRepair(); };
	ShowItemIcon(*iconImg, Wasteland::PartOf(repairID, index).rewardId);
	Refresh();
}

void RepairNode::Refresh()
{
	const RewardInfo part = Wasteland::PartOf(myRepairID, myIndex);
	const double have = PlayerDataManager::GetItemNum(part.rewardId);
	const bool isIn = Wasteland::IsHandedIn(myRepairID, myIndex), isEnough = have >= part.rewardNum;
	okImg->Show(isIn);
	countTxt->object.Show(!isIn);
	countTxt->Set(HaveAndNeed(have, part.rewardNum));
	// A part that is not handed in yet has one way on at most. With 5 in stock of 5 it can be
	// handed in; with 3 of 5 the row leads to the ruins, or else to the maker if it is made here.
	repairBtn->object.Show(!isIn && isEnough);
	const bool isInRuins = myIndex > 0 && !Wasteland::RuinsWith(part.rewardId).empty(); // the first part is made here
	lookBtn->object.Show(!isIn && !isEnough && isInRuins);
	makerBtn->object.Show(!isIn && !isEnough && !isInRuins && IsMadeHere(part.rewardId));
	LeadToMaker(*makerBtn, {part.rewardId, part.rewardNum});
}

void RepairNode::ClickLook()
{
	// Not through Close, which would also turn the camera to the repair.
	UIMgr::HideUI<RepairPanel>();
	if(WasteManager* const waste = WasteManager::Instance())
		waste->ShowCanGet(Wasteland::PartOf(myRepairID, myIndex).rewardId);
}

void RepairNode::ClickRepair() { Wasteland::HandIn(myRepairID, myIndex); }

// --- The panel ----------------------------------------------------------------------

void RepairPanel::OnInit()
{
	repairBtn->onPress = [this] { RepairBuild(); };
	grayBtn->onPress = [this] { TellWhatIsMissing(); };
	closeButton->onPress = [this] { Close(); };
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int, double) {
		// The listener is set once in OnInit, so it may be called while the panel is hidden.
		if(object.IsLive()) Refresh();
	}));
}

int RepairPanel::RepairID() const
{
	const RepairPanelData* const data = Data<RepairPanelData>();
	return data ? data->repairID : 0;
}

void RepairPanel::OnShow(UIDataBase*)
{
	const Repair_Data* const repair = Repair_Manage::GetDataByID(RepairID());
	if(!repair) return;
	constexpr float abovePanel = 2;
	if(CameraPos* const places = CameraPos::Instance()) places->LookAtRepair(repair->ID, abovePanel);
	titleTxt->Set(LanguageManager::GetTranstion(repair->Name));
	FillRows(*nodeLayer, int(repair->ItemId.size()),
	    [&](Object& row, int index) { row.Get<RepairNode>()->OnInit(repair->ID, index); });
	Refresh();
}

void RepairPanel::Refresh()
{
	for(RepairNode* const part : nodeLayer->FindAll<RepairNode>(true)) part->Refresh();
	const bool isReady = Wasteland::IsReadyForRepair(RepairID());
	// One of the two buttons is always there; the grey one tells what is missing.
	repairBtn->object.Show(isReady);
	grayBtn->object.Show(!isReady);
}

void RepairPanel::TellWhatIsMissing() const
{
	const Repair_Data* const repair = Repair_Manage::GetDataByID(RepairID());
	if(!repair) return;
	vector<BuildCost> parts;
	for(int index = 0; index < int(repair->ItemId.size()); ++index)
		if(const RewardInfo part = Wasteland::PartOf(repair->ID, index); !Wasteland::IsHandedIn(repair->ID, index))
			parts.push_back({part.rewardId, part.rewardNum});
	if(std::ranges::any_of(parts, IsShort))
		TellWhyNot(parts, {});
	else
		UICommonPopup::Show(Words("ruins.hand_in_first"));
}

// Then the thing itself, or its sign, may lie behind the buttons.
void RepairPanel::Close()
{
	UIMgr::HideUI<RepairPanel>();
	if(CameraPos* const places = CameraPos::Instance()) places->LookAtRepair(RepairID());
}

// The record comes first: whoever closes the game now finds the thing whole.
void RepairPanel::RepairBuild()
{
	const int repairID = RepairID();
	// If the repair is refused, the panel stays open and the map is left alone.
	if(!Wasteland::Repair(repairID)) return;
	Close();
	if(MapManager* const map = MapManager::Instance()) map->RepairBuild(repairID);
	if(WasteManager* const waste = WasteManager::Instance()) waste->ShowOpenLand();
}

}
