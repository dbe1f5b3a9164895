/*
 * Runs the drum panel. A press buys a spin through SpinLuckyDrum, which settles the result at
 * once; the reels then only act it out. The optional spin is the state that the methods share:
 * while it is set, further presses do nothing and item events leave the counters alone. When the
 * reels stop they call RollComplete, which takes the spin out and shows coins, piggy bank and
 * prize.
 */
#include "modes/logistic/slot_view.h"
#include "config/items.h"
#include "config/logistic_shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "modes/logistic/panels.h"
#include "modes/logistic/spin_bet.h"
#include "modes/shared/slot_reels.h"
#include "rules/camp/build_type.h"
#include "rules/item_events.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/slots.h"

namespace TessaryGame {

HOST_COMPONENT_OF(LogisticSlotView, UIBase, scrollRewardsList, card, turnBtn, ballBtn, helpBtn, taskBtn, piggyBtn,
    maskObj, goodLuckTxtObj, rewardIcon, piggyProgressImg, rewardTxt, piggyProgressTxt, rewardGemNumTxt,
    rewardCoinNumTxt, rewardSkillNumTxt, rewardScoreNumTxt, rewardExpNumTxt, piggy, taskRed, taskNumText)
HOST_COMPONENT_OF(LogisticSlotViewHelp, UIBase, slotViewInfoItems)

namespace {

Picture SlotPicture(string_view name) { return AssetManager::Instance().LoadTexture("logisticbaseicon", string(name)); }

Picture SymbolPicture(int symbol)
{
	// Symbols are item ids, and these are the ones with a picture of their own. Any other id falls
	// through to an empty picture.
	static constexpr std::pair<int, const char*> pictures[]{{Item::Glints, "baseSlotGem"}, {7004, "baseSlot7"},
	    {7005, "baseSlotScore"}, {7006, "baseSlotExp"}, {7007, "baseSlotSkill"}};
	for(const auto& [item, name] : pictures)
		if(item == symbol) return SlotPicture(name);
	return {};
}

// SpanText gets sixty times the amount, so a prize of 5 minutes is passed on as 300.
string Minutes(int amount) { return SpanText(amount * 60); }

}

void LogisticSlotView::OnInit()
{
	constexpr int seven = 7004;
	turnBtn->onPress = ballBtn->onPress = [this] { OnTurnClick(); };
	helpBtn->onPress = [] { UIMgr::ShowPanel<LogisticSlotViewHelp>(); };
	taskBtn->onPress = [] { UIMgr::ShowPanel<LogisticsBaseTaskPanel>(); };
	piggyBtn->onPress = [] { UIMgr::ShowPanel<LogisticPiggyBankView>(); };
	// The reels draw from the symbols of the slot table's rows. The last argument is what stands
	// on the line of each reel before the first spin.
	scrollRewardsList->Init(SlotSymbols(SlotRows(Slots_Manage::DataArray())), SymbolPicture, seven);
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int, double) {
		// During a spin the winnings must not show before the reels stop, so the counters wait for
		// RollComplete to bring them up to date.
		if(!object.IsLive() || spin) return;
		card->ShowCoins();
		ShowPiggyBank(0.2f);
	}));
}

void LogisticSlotView::ShowLegend()
{
	// These are row ids of the slot table, each with its text and whether its amount counts
	// minutes. A row that is not there leaves its text as it was.
	const std::tuple<Text&, int, bool> prizes[]{{*rewardGemNumTxt, 1, false}, {*rewardCoinNumTxt, 3, false},
	    {*rewardSkillNumTxt, 5, false}, {*rewardScoreNumTxt, 7, true}, {*rewardExpNumTxt, 9, true}};
	for(const auto& [words, id, inMinutes] : prizes)
		if(const Slots_Data* const row = Slots_Manage::GetDataByID(id))
			words.Set(inMinutes ? Minutes(row->SlotRewardNum) : std::to_string(row->SlotRewardNum));
}

void LogisticSlotView::OnShow(UIDataBase*)
{
	// The flag holds for one visit: CloseUI sets it, OnHide hands it on to LeaveBuilding, and the
	// next opening clears it here.
	noCheckCarema = false;
	SetRolling(false);
	ShowPrize(false);
	ShowLegend();
	ShowPiggyBank(0);
	Run([this] { return Fidget(*piggy); });
}

// What a spin has won is the player's from its beginning on; who leaves only doesn't see it.
void LogisticSlotView::OnHide()
{
	// This has to come before Finish, which calls RollComplete: with the spin gone that returns at
	// once and shows no prize on a panel that is going away.
	spin.reset();
	scrollRewardsList->Finish();
	LeaveBuilding(PlayerDataManager::GetBuildIDByType(B_event2_Slot), noCheckCarema);
}

void LogisticSlotView::Frame(float) { ShowTasksToClaim(*taskRed, *taskNumText); }

void LogisticSlotView::CloseUI()
{
	// Set before the hiding, because OnHide reads it.
	noCheckCarema = true;
	UIMgr::HideUI<LogisticSlotView>();
}

// --- A spin -----------------------------------------------------------------------------

void LogisticSlotView::SetRolling(bool isRolling)
{
	// The close button is gone while the reels turn, but CloseUI can still hide the panel from
	// code. OnHide covers that case.
	maskObj->Show(isRolling);
	closeButton->object.Show(!isRolling);
}

void LogisticSlotView::OnTurnClick()
{
	if(spin) return;
	spin = SpinLuckyDrum(card->Bet());
	if(!spin) return AskForCoins();
	if(Clips* const lever = ballBtn->object.Get<Clips>()) lever->Play("idle", Loop::Once);
	const double* const coins = spin->won.Find(7004);
	// The coins that the spin has won are already in the count, so they are held back until the
	// reels stop. With 50 coins, 20 of them just won, the card shows 30.
	card->ShowCoins(coins ? *coins : 0);
	ShowPrize(false);
	SetRolling(true);
	scrollRewardsList->Roll(spin->symbols, [this] { RollComplete(); });
}

void LogisticSlotView::RollComplete()
{
	// Taking the spin out first lets the button and the item listener work again. If it is empty,
	// OnHide has ended the spin.
	const optional<DrumSpin> ended = std::exchange(spin, std::nullopt);
	if(!ended) return;
	SetRolling(false);
	card->ShowCoins();
	ShowPiggyBank(0.2f);
	piggy->Play("tiao", Loop::Once);
	rewardIcon->picture = ItemIcon(ended->prize.rewardId);
	rewardIcon->NativeSize();
	rewardTxt->Set("+" + GlobeFunction::NumberExtension(ended->prize.rewardNum, 2));
	ShowPrize(true);
	ShowWon(ended->won);
}

void LogisticSlotView::ShowPrize(bool isShown)
{
	rewardIcon->object.Show(isShown);
	rewardTxt->object.Show(isShown);
	goodLuckTxtObj->Show(!isShown);
}

void LogisticSlotView::ShowPiggyBank(float seconds)
{
	const PiggyFill fill(PlayerDataManager::logisticsBaseData().activePiggyBankData);
	piggyProgressTxt->Set(fill.words);
	To(piggyProgressImg->object, property::Fill, fill.share, seconds);
}

// --- Chances ----------------------------------------------------------------------------

void LogisticSlotViewHelp::OnShow(UIDataBase*)
{
	const auto& table = Slots_Manage::DataArray();
	FillRows(*slotViewInfoItems, int(table.size()), [&](Object& line, int index) {
		const Slots_Data& row = table[size_t(index)];
		// Rewards of type 2 are counted in minutes, the others in pieces.
		const string prize = row.SlotRewardType == 2 ? Minutes(row.SlotRewardNum) : std::to_string(row.SlotRewardNum);
		ShowSlotChance(line, "logisticbaseicon", row.Icon, prize, row.Probability);
	});
}

}
