/*
 * Shows one item of research in a window and lets the player unlock it, raise its level or finish
 * a running upgrade at once. OnShow stores the ID and fills what does not depend on the level,
 * while Refresh reads the saved state and sets texts, price and buttons from it. The buttons call
 * Research and then refresh the panel, whatever the answer was.
 */
#include "heroes/up_science_item.h"
#include "config/items.h"
#include "config/science_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/common_popups.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "heroes/science_panel.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "rules/heroes/research.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(UpScienceItem, closeBtn, closeBG, unlockScienceBtn, upLevelScienceBtn, upLevelGemBtn, updateSpeedBtn,
    scienceItemIcon, updateItemIcon, updateSpeedItemIcon, updateSpeedProgress, scienceItemName, scienceItemLv,
    scienceItemDes, nextLevelScienceItemDes, maxscienceItemDes, sciencePointtxt, uptimetxt, useGemSpeedUPtxt, unlocktxt,
    levelDesObj, levelMaxDesObj, updateObj, updateSpeedObj, unlockObj, upgradeEffect, guideQuan)

namespace {

ScienceSaveData& Saved() { return PlayerDataManager::scienceSaveData(); }

void TellShortage(int currency)
{
	UICommonPopup::Show(
	    currency == Item::Glints ? Words("general.not_enough_glints") : Words("research.not_enough_insight"));
}

}

void UpScienceItem::Created()
{
	closeBtn->onPress = closeBG->onPress = [this] { object.Hide(); };
	unlockScienceBtn->onPress = [this] { UnlockScienceBtn(); };
	upLevelScienceBtn->onPress = upLevelGemBtn->onPress = [this] { UpdateScienceLevel(); };
	updateSpeedBtn->onPress = [this] { UpdateSpeed(); };
}

// The ID must have a row in the science table, since the result is dereferenced at once. Level and
// price are not set here but in Refresh.
void UpScienceItem::OnShow(int scienceItemID)
{
	ID = scienceItemID;
	const ScienceItemInfoData_Data& row = *ScienceItemInfoData_Manage::GetDataByID(ID);
	scienceItemIcon->picture = AssetManager::Instance().LoadTexture("science", "o_" + row.IconID);
	scienceItemName->Set(LanguageManager::GetTranstion(row.Name));
	ShowItemIcon(*updateSpeedItemIcon, Item::Glints);
	guideQuan->Show(PlayerDataManager::IsDoNewbie(ResearchGuide));
	upgradeEffect->Hide();
	object.Show();
}

// The time that is left is told anew each second.
void UpScienceItem::Shown()
{
	// The first update comes at once, the next after a second. ShowProgress returns early while no
	// upgrade is shown as running, so the loop may go on idle.
	Run([this]() -> Routine {
		for(;; co_await Seconds(1, Clock::Real)) ShowProgress();
	});
}

// --- Showing ----------------------------------------------------------------------

void UpScienceItem::Refresh()
{
	// No record means that the item has not been researched yet; isTop and isRunning are then
	// false, and the uses of item below are guarded.
	const ScienceItemSaveData* const item = Saved().GetScienceItemData(ID);
	const bool isOpen = Saved().IsUnlockScienceTypeByScienceItemID(ID);
	const bool isTop = item && item->level >= ScienceSaveData::GetMaxLevelScienceItem(ID);
	const bool isRunning = item && item->isUP;
	const auto describe = [this](int level) { return ScienceManager::GetScienceItemDesByLevel(ID, level); };
	levelDesObj->Show(!isTop);
	levelMaxDesObj->Show(isTop);
	unlockObj->Show(!isOpen);
	updateSpeedObj->Show(isRunning);
	scienceItemLv->Set(!item ? "" : isTop ? Words("general.max") : Words("general.level", item->level));
	scienceItemDes->Set(item ? describe(item->level) : Words("research.not_researched"));
	// The next level is one above the saved one, 4 for an item at level 3, and 1 for an item
	// without a record.
	nextLevelScienceItemDes->Set(Labelled(Words("hero.next_level"), describe(item ? item->level + 1 : 1)));
	maxscienceItemDes->Set(isTop ? describe(item->level) : "");
	if(isRunning) uptimetxt->Until(TimeHelp::GetNowTime().AddSeconds(Research::SecondsLeft(ID)));
	if(!isOpen) ShowClosed();
	ShowCost();
	ShowProgress();
}

// Names the branch and the level that must be reached first. The text keeps its former words when
// either row is missing.
void UpScienceItem::ShowClosed()
{
	const ScienceTypeInfoData_Data* const branch = ScienceSaveData::GetUnLockScienceTypeInfoByScienceItemID(ID);
	const auto* const other = branch ? ScienceTypeInfoData_Manage::GetDataByID(branch->UnlockID) : nullptr;
	if(other)
		unlocktxt->Set(
		    Words("research.must_reach_level", LanguageManager::GetTranstion(other->Name), branch->UnlockLevel));
}

// With a price, exactly one of the three buttons is shown: unlock for an item without a record,
// otherwise one of the two raise buttons, chosen by the currency. Without a price all three are
// hidden.
void UpScienceItem::ShowCost()
{
	const optional<Research::Cost> cost = Research::NextCost(ID);
	const bool isNew = !Saved().GetScienceItemData(ID);
	updateObj->Show(cost.has_value());
	unlockScienceBtn->object.Show(cost && isNew);
	upLevelScienceBtn->object.Show(cost && !isNew && cost->itemID != Item::Glints);
	upLevelGemBtn->object.Show(cost && !isNew && cost->itemID == Item::Glints);
	if(!cost) return;
	ShowItemIcon(*updateItemIcon, cost->itemID);
	sciencePointtxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(cost->itemID), cost->itemNum));
}

void UpScienceItem::ShowProgress()
{
	const ScienceItemLevelData_Data* const level = Saved().GetScienceItemLevelData(ID);
	if(!level || !updateSpeedObj->IsShown()) return;
	const int left = Research::SecondsLeft(ID);
	// Grows from 0 to 1: with an UpTime of 600 and 150 seconds left, 1 - 150 / 600 gives 0.75. An
	// UpTime of 0 counts as full, which avoids dividing by zero.
	updateSpeedProgress->fill = level->UpTime > 0 ? 1 - float(left) / float(level->UpTime) : 1;
	useGemSpeedUPtxt->Set(std::to_string(Research::FinishPrice(ID)));
}

// --- Acting -----------------------------------------------------------------------

void UpScienceItem::UnlockScienceBtn()
{
	const Research::Answer answer = Research::Unlock(ID);
	if(answer == Research::Answer::Short) TellShortage(0);
	// The window closes whether or not the unlock went through, and the effect is played by the
	// panel.
	object.Hide();
	if(answer == Research::Answer::Done)
	{
		MusicManager::PlayJingle("risen");
		panel->PlayUnlockEffect(ID);
	}
	panel->Refresh();
}

void UpScienceItem::UpdateScienceLevel()
{
	// Taken before Raise, so that a shortage is told in the currency of the level that was asked
	// for.
	const optional<Research::Cost> cost = Research::NextCost(ID);
	const Research::Answer answer = Research::Raise(ID);
	if(answer == Research::Answer::Short) TellShortage(cost->itemID);
	if(answer == Research::Answer::Done)
	{
		guideQuan->Hide();
		MusicManager::PlayJingle("risen");
		PlayAgain(*upgradeEffect);
		panel->PlayUpgradeEffect(ID);
		AwaitsPause(*updateSpeedObj); // whoever goes on tapping, as he raises a hero, does not mean to pay for haste
	}
	panel->Refresh();
}

void UpScienceItem::UpdateSpeed()
{
	if(Research::Finish(ID) == Research::Answer::Short) TellShortage(Item::Glints);
	panel->Refresh();
}

}
