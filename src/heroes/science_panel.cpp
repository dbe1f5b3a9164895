/*
 * Shows research as branches of items and opens a window for the item that is pressed. OnShow
 * gives the branches their numbers and the items their IDs, pictures and handlers; Refresh then
 * draws what depends on the save, so it needs OnShow to have run. The chosen ID is kept in the
 * panel alone and handed down at each refresh, where every item is compared with it. A press goes
 * back up to the panel, which stores the new choice, fills the window and refreshes the branches.
 */
#include "heroes/science_panel.h"
#include "config/science_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "game/gift_moments.h"
#include "game/panels/home.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "heroes/up_science_item.h"
#include "host/files/fields.h"
#include "rules/heroes/research.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(ScienceItem, lockbtn, selectedObj, noselectedObj, unlockSelectedObj, unlockNoSelectedObj,
    selectedLevelObj, noSelectedLevelObj, uptimeObj, uptimetxt, selectedLvtxt, noSelectedLvtxt, itemSelectedImageIcon,
    itemNoSelectedImageIcon, itemUnlockSelectedImageIcon, red)
HOST_COMPONENT(ScienceTypeItem, scienceItems, iconScienceType, line, scienceNametxt, linePoint, line1, line2, line3)
HOST_COMPONENT_OF(SciencePanel, UIBase, scienceTypeItems, upScienceItem, unlockEffect, upgradeEffect)

namespace {

ScienceSaveData& Saved() { return PlayerDataManager::scienceSaveData(); }
Picture SignOf(const string& name) { return AssetManager::Instance().LoadTexture("science", name); }

}

// --- Items ------------------------------------------------------------------------

void ScienceItem::OnShow(int itemID, SciencePanel& panel)
{
	ID = itemID;
	const string icon = ScienceItemInfoData_Manage::GetDataByID(itemID)->IconID;
	itemSelectedImageIcon->picture = SignOf("o_" + icon);
	itemNoSelectedImageIcon->picture = itemUnlockSelectedImageIcon->picture = SignOf("b_" + icon);
	// The button of a closed branch opens the window too. The handlers hold the panel by
	// reference, so it must outlive them.
	for(const Ref<Button>& button : {lockbtn, selectedObj, noselectedObj})
		button->onPress = [&panel, itemID] { panel.OpenUpScienceItem(itemID); };
	red->Show([itemID] { return Research::CanBegin(itemID); });
}

void ScienceItem::Refresh(bool isSelected)
{
	// Two states are mixed here. The branch being open decides which of the three buttons shows,
	// while the item's own saved data, null until there is some, decides between the level and the
	// unlock parts. An item in an open branch can therefore still lack a level.
	const ScienceItemSaveData* const item = Saved().GetScienceItemData(ID);
	const bool isOpen = Saved().IsUnlockScienceTypeByScienceItemID(ID);
	selectedObj->object.Show(isSelected && isOpen);
	noselectedObj->object.Show(!isSelected && isOpen);
	lockbtn->object.Show(!isOpen);
	for(const Ref<Object>& part : {selectedLevelObj, noSelectedLevelObj}) part->Show(item);
	for(const Ref<Object>& part : {unlockSelectedObj, unlockNoSelectedObj}) part->Show(!item);
	if(item)
		for(const Ref<Text>& text : {selectedLvtxt, noSelectedLvtxt}) text->Set(std::to_string(item->level));
	uptimeObj->Show(item && item->isUP);
	// The text gets the moment of the end, not a duration: with 90 seconds left at 12:00:00 that
	// is 12:01:30.
	if(item && item->isUP) uptimetxt->Until(TimeHelp::GetNowTime().AddSeconds(Research::SecondsLeft(ID)));
	red->Ask();
}

// --- Branches ---------------------------------------------------------------------

void ScienceTypeItem::OnShow(int branch, SciencePanel& panel)
{
	type = branch;
	const vector<int> ids = ScienceManager::GetScienceItemIDByScienceType(branch);
	// The shorter list sets the end, so with four IDs and three places the fourth ID is left out.
	for(size_t i = 0; i < std::min(ids.size(), scienceItems.size()); ++i) scienceItems[i]->OnShow(ids[i], panel);
}

void ScienceTypeItem::Refresh(int selectScienceItemID)
{
	const ScienceTypeInfoData_Data* const row = ScienceTypeInfoData_Manage::GetDataByID(type);
	// A branch without a row in the table is left as it was, its items included.
	if(!row) return;
	const bool isOpen = Saved().IsUnlockScienceTypeByScienceTypeID(type);
	string name = LanguageManager::GetTranstion(row->Name);
	if(isOpen) name += " " + Words("general.level", Saved().GetScienceLevel(type));
	scienceNametxt->Set(name);
	iconScienceType->picture = SignOf((isOpen ? "o_" : "c_") + row->IconID);
	RefreshLine();
	for(const Ref<ScienceItem>& item : scienceItems) item->Refresh(item->ID == selectScienceItemID);
}

// Draws the line as far as the last unlocked item, because each later hit overwrites the fill.
// With the first two unlocked it ends at 0.6, and with the third alone it still runs to 1. With
// none it stays at 0 and the point is hidden.
void ScienceTypeItem::RefreshLine()
{
	const std::array<Ref<Object>, 3> marks{line1, line2, line3};
	constexpr std::array fills{0.2f, 0.6f, 1.f};
	line->fill = 0;
	for(size_t i = 0; i < marks.size(); ++i)
	{
		// The size is tested first, so a branch with fewer than three items never reads past its
		// list.
		const bool isUnlocked = i < scienceItems.size() && Saved().GetScienceItemData(scienceItems[i]->ID);
		marks[i]->Show(isUnlocked);
		if(isUnlocked) line->fill = fills[i];
	}
	linePoint->Show(line->fill > 0);
}

// --- The panel --------------------------------------------------------------------

void SciencePanel::OnInit()
{
	upScienceItem->panel = this;
	HasWindow(upScienceItem->object, *upScienceItem->object.FindBelow("closeBtn")->Get<Button>());
}

void SciencePanel::OnShow(UIDataBase*)
{
	Offers::Notice(Moment::ResearchOpens);
	// Branches are numbered from 1, so the first place in the list takes branch 1.
	for(size_t i = 0; i < scienceTypeItems.size(); ++i) scienceTypeItems[i]->OnShow(int(i) + 1, *this);
	// The old choice is dropped and the window hidden before Refresh, which would otherwise mark
	// the last item again and refresh the window with it.
	selectScienceItemID = 0;
	upScienceItem->object.Hide();
	Refresh();
	// The guide opens last, over branches that are already drawn.
	if(Research::BeginLesson()) UIMgr::ShowPanel<GuidePanel>(GuidePanelData(ResearchGuide));
}

void SciencePanel::Refresh()
{
	for(const Ref<ScienceTypeItem>& branch : scienceTypeItems) branch->Refresh(selectScienceItemID);
	if(upScienceItem->object.IsShown()) upScienceItem->Refresh();
}

void SciencePanel::OpenUpScienceItem(int scienceItemID)
{
	// The choice is stored before Refresh, which passes it to the branches and so moves the mark.
	selectScienceItemID = scienceItemID;
	upScienceItem->OnShow(scienceItemID);
	Refresh();
}

// Searches the branches in turn and returns null when no item has the ID, so callers must check.
ScienceItem* SciencePanel::GetScienceItem(int scienceItemID) const
{
	for(const Ref<ScienceTypeItem>& branch : scienceTypeItems)
		for(const Ref<ScienceItem>& item : branch->scienceItems)
			if(item->ID == scienceItemID) return item.Get();
	return nullptr;
}

// This needs a first branch with at least one item in it.
Object* SciencePanel::GuideControl() const { return &scienceTypeItems.front()->scienceItems.front()->Sign(); }

void SciencePanel::PlayOn(Object& effect, int scienceItemID)
{
	// An ID that no item on the panel carries plays nothing.
	if(const ScienceItem* const item = GetScienceItem(scienceItemID)) PlayAt(effect, item->Sign());
}

}
