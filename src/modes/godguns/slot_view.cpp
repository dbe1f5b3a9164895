/*
 * Runs the drum of luck and its table of prizes. A press on either spin button goes through
 * OnTurnClick, which has SpinDrum settle price and prize at once, keeps the result in spin and
 * lets the reels roll to its symbols. RollComplete then clears spin and reveals the prize. While
 * spin is set, the token count leaves out a prize in tokens, so the numbers do not betray the
 * result early. Timers started in OnShow keep the counters fresh until OnHide stops them.
 */
#include "modes/godguns/slot_view.h"
#include "config/godguns_shop_tables.h"
#include "config/items.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/gift_moments.h"
#include "game/globe_function.h"
#include "game/number_text.h"
#include "game/ui/common_popups.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/godguns/panels.h"
#include "rules/player_data_manager.h"
#include "shop/gifts/mode_gifts.h"

namespace TessaryGame {

HOST_COMPONENT_OF(SlotView, UIBase, scrollRewardsList, helpBtn, turnBtn, ballBtn, bet1Btn, bet3Btn, piggyBtn,
    bet1BtnSelect, bet3BtnSelect, maskObj, goodLuckTxtObj, turnCoinTxt, rewardTxt, piggyProgressTxt, rewardGemNumTxt,
    rewardGoldNumTxt, rewardCoinNumTxt, rewardScoreNumTxt, rewardIcon, piggyProgressImg, piggy)
HOST_COMPONENT_OF(SlotViewHelp, UIBase, slotViewInfoItems)

namespace {

constexpr int Token = Item::RangeTokens;

Picture SlotIcon(const string& name) { return AssetManager::Instance().LoadTexture("godgunsicon", name); }

Picture SymbolPicture(int symbol)
{
	static const std::map<int, string> names{
	    {Item::Glints, "slotGem"}, {Item::RangeGold, "slotGold"}, {Token, "slot7"}, {Item::RangePoints, "slotScore"}};
	const auto found = names.find(symbol);
	// A symbol that is not in the map gets an empty picture.
	return found == names.end() ? Picture() : SlotIcon(found->second);
}

// Some prizes are told in minutes of what the range earns.
string PrizeWords(const Slot_Data& row)
{
	constexpr int inMinutes = 2;
	// SpanText is given seconds, hence the factor 60: a type 2 prize of 30 is told as a span of
	// 1800 seconds, while one of another type is simply "30".
	return row.SlotRewardType == inMinutes ? SpanText(row.SlotRewardNum * 60) : std::to_string(row.SlotRewardNum);
}

}

// --- The machine ----------------------------------------------------------------------

void SlotView::OnInit()
{
	// Pairs each text with the id of a prize row, not with its place in the table. If a row is
	// missing, its text stays as it was.
	for(const auto& [text, row] :
	    {std::pair{rewardGemNumTxt, 1}, {rewardGoldNumTxt, 3}, {rewardCoinNumTxt, 5}, {rewardScoreNumTxt, 7}})
		if(const Slot_Data* const prize = Slot_Manage::GetDataByID(row)) text->Set(PrizeWords(*prize));
	helpBtn->onPress = [] { UIMgr::ShowPanel<SlotViewHelp>(); };
	turnBtn->onPress = [this] { OnTurnClick(); };
	ballBtn->onPress = [this] {
		// The ball moves on each press, even while the reels roll; OnTurnClick itself decides
		// whether a spin begins.
		ballBtn->object.Get<Clips>()->Play("idle", Loop::Once);
		OnTurnClick();
	};
	bet1Btn->onPress = [this] { SetBet(1); };
	bet3Btn->onPress = [this] { SetBet(3); };
	piggyBtn->onPress = [] { UIMgr::ShowPanel<PiggyBankPanel>(); };
	scrollRewardsList->Init(SlotSymbols(SlotRows(Slot_Manage::DataArray())), SymbolPicture, Token);
}

void SlotView::OnShow(UIDataBase*)
{
	// curBet survives hiding, so a bet of 3 from the last visit may now cost more than the player
	// has. It then falls back to 1, even if that is too dear as well.
	const bool isPoor = PlayerDataManager::GetItemNum(Token) < SpinPrice(curBet);
	SetBet(isPoor ? 1 : curBet);
	maskObj->Hide();
	for(Object* const part : {&rewardIcon->object, &rewardTxt->object}) part->Hide();
	goodLuckTxtObj->Show();
	// Tokens and piggy bank can change while the view is open without a call to it, so both are
	// read again every half second.
	Every(0, 0.5f, [this] {
		RefreshCoin();
		RefreshPiggy();
	});
	Run([this] { return Fidget(*piggy); });
}

void SlotView::OnHide()
{
	scrollRewardsList->Finish();
	StopTimers();
	GlobeObject* const runner = GlobeObject::Instance();
	if(PlayerDataManager::godGunsSaveData().playSlotCount != 1 || !runner) return;
	// The wait runs on the GlobeObject because this view is being hidden. The routine captures
	// nothing of the view, so it does not depend on how long the view lives.
	runner->Run([]() -> Routine { // the prizes come first
		co_await Until([] { return !UIMgr::GetShowUI<RewardPanel>(); });
		// The count is read again after the wait, since another spin may have been made meanwhile,
		// and then the moment of the first spin has passed.
		if(PlayerDataManager::godGunsSaveData().playSlotCount == 1) Offers::Notice(Moment::FirstSpin);
	});
}

void SlotView::SetBet(int bet)
{
	curBet = bet;
	bet1BtnSelect->Show(bet == 1);
	bet3BtnSelect->Show(bet == 3);
	RefreshCoin();
}

// What the reels have not shown yet is not counted.
void SlotView::RefreshCoin()
{
	// The balance already holds the prize: with 50 tokens, 20 of them just won, the text shows 30
	// until spin is cleared. Prizes of other kinds take nothing off.
	const double won = spin && spin->reward.rewardId == Token ? spin->reward.rewardNum : 0;
	turnCoinTxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(Token) - won, SpinPrice(curBet)));
}

void SlotView::RefreshPiggy()
{
	const PiggyFill fill(PlayerDataManager::godGunsSaveData());
	piggyProgressTxt->Set(fill.words);
	piggyProgressImg->fill = fill.share;
}

void SlotView::OnTurnClick()
{
	// This must come before SpinDrum; otherwise a press during a roll would pay for another spin
	// and overwrite the one the reels are still showing.
	if(scrollRewardsList->IsRolling()) return;
	spin = SpinDrum(curBet);
	// No spin came about, so nothing rolls and the dialog offers the way to the shop.
	if(!spin)
		return UIMgr::ShowPanel<TipDialog>(
		    TipDialogData(Words("range.no_tokens"), [] { UIMgr::ShowPanel<GodGunShopView>(); }));
	for(Object* const part : {&rewardIcon->object, &rewardTxt->object}) part->Hide();
	goodLuckTxtObj->Show();
	maskObj->Show();
	RefreshCoin();
	scrollRewardsList->Roll(spin->symbols, [this] { RollComplete(); });
}

void SlotView::RollComplete()
{
	// The reward is copied before reset() destroys it, and the reset comes before RefreshCoin, so
	// tokens won now enter the count.
	const RewardInfo won = spin->reward;
	spin.reset();
	maskObj->Hide();
	RefreshCoin();
	piggy->Play("tiao", Loop::Once);
	for(Object* const part : {&rewardIcon->object, &rewardTxt->object}) part->Show();
	goodLuckTxtObj->Hide();
	rewardIcon->picture = ItemIcon(won.rewardId);
	rewardTxt->Set("+" + GlobeFunction::NumberExtension(won.rewardNum, 2));
	// The panel only displays the prize, which SpinDrum has already settled; if it does not open,
	// the player still has it.
	if(RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>())
		panel->ShowReward(vector<RewardInfo>{won}, false);
}

// --- What it can bring ----------------------------------------------------------------

void SlotViewHelp::OnInit()
{
	const auto& table = Slot_Manage::DataArray();
	FillRows(*slotViewInfoItems, int(table.size()), [&](Object& line, int index) {
		const Slot_Data& row = table[size_t(index)];
		ShowSlotChance(line, "godgunsicon", row.Icon, PrizeWords(row), row.Probability);
	});
}

}
