/*
 * Runs three windows around the season pass: the offer of a paid pass, the purchase of a single
 * level, and the help page. The offer is filled anew by each OnShow for the pass it is given, and
 * a purchase grants that pass, hides the offer and reports through onGranted. The level window
 * buys through WarOrderData and leads to the shop when glints are short.
 */
#include "events/season/pass_offer.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/shop.h"
#include "game/price_tag.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(ShowRewardView, regularTitle, deluxeTitle, moreLevels, atOnce, whole, TitleTxt, unlockTxt, levelNumTxt,
    levelsTxt, buyBtn, closeBtn)
HOST_COMPONENT_OF(BuyWarOrderLevelPanel, UIBase, buyBtn, curLevelTxt, nextLevelTxt, diamondNumTxt)
HOST_COMPONENT_OF(WarOrderRewardHelpPanel, UIBase, okBtn)

namespace {

WarOrderData& Pass() { return PlayerDataManager::warOrderData(); }

}

double PriceOf(PassType pass) { return pass == PassType::Deluxe ? Price::DeluxePass : Price::RegularPass; }

// --- The passes -----------------------------------------------------------------------

void ShowRewardView::OnShow(PassType ofType)
{
	// Kept in the member first, because ShowSums and the buy button read it later.
	type = ofType;
	const bool isDeluxe = type == PassType::Deluxe;
	object.Show();
	regularTitle->Show(!isDeluxe);
	deluxeTitle->Show(isDeluxe);
	TitleTxt->Set(Words(isDeluxe ? "pass.deluxe" : "pass.regular"));
	unlockTxt->Set(Words(isDeluxe ? "pass.with_deluxe" : "pass.with_regular"));
	ShowLevels(Pass().LevelsOf(type));
	buyBtn->object.Find<Text>()->Set(PriceTag(PriceOf(type)));
	// What can be taken at once reaches up to the present level plus those the pass adds: at level
	// 12 with 10 more, levels 1 to 22 are summed.
	ShowSums(*atOnce, Pass().curLevel + Pass().LevelsOf(type));
	ShowSums(*whole, WarOrderData::LastLevel);
	closeBtn->onPress = [this] { object.Hide(); };
	buyBtn->onPress = [this] {
		Pass().GrantPass(type);
		object.Hide();
		// Comes last, so whoever listens finds the pass granted and the offer closed.
		onGranted();
	};
}

void ShowRewardView::ShowLevels(int count)
{
	// None hides the whole block, one has words without a number, and more show the number as
	// well.
	moreLevels->Show(count > 0);
	levelNumTxt->object.Show(count > 1);
	levelNumTxt->Set(std::to_string(count));
	levelsTxt->SetWords(count > 1 ? "pass.levels_at_once" : "pass.one_level_more");
}

void ShowRewardView::ShowSums(Object& list, int lastLevel)
{
	// Adds up by reward id, so a prize that comes on several levels fills one cell: 50 on level 2
	// and 50 on level 5 show as 100.
	OrderedMap<int, double> sums;
	for(int level = 1; level <= lastLevel; ++level)
	{
		const RewardInfo reward = Pass().PrizeOf(type, level).reward;
		sums[reward.rewardId] += reward.rewardNum;
	}
	FillRows(list, int(sums.Size()), [&](Object& cell, int index) {
		const auto& [id, amount] = sums.At(size_t(index));
		ShowBigReward(cell, {id, amount});
	});
}

// --- Levels ---------------------------------------------------------------------------

void BuyWarOrderLevelPanel::OnInit()
{
	buyBtn->onPress = [this] { Buy(); };
}

void BuyWarOrderLevelPanel::Refresh()
{
	curLevelTxt->Set(Words("general.level", Pass().curLevel));
	nextLevelTxt->Set(Words("general.level", Pass().curLevel + 1));
	diamondNumTxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(Item::Glints), WarOrderData::LevelPrice));
}

void BuyWarOrderLevelPanel::Buy()
{
	if(Pass().BuyLevel()) return UIMgr::HideUI<BuyWarOrderLevelPanel>();
	const double missing = WarOrderData::LevelPrice - PlayerDataManager::GetItemNum(Item::Glints);
	// A refusal in spite of enough glints has some other cause, and the dialog would name a
	// shortage of zero or less. At a price of 100 with 70 in hand it names 30.
	if(missing <= 0) return;
	UIMgr::ShowPanel<TipDialog>(TipDialogData(Words("general.glints_missing", missing),
	    [] { UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Diamond)); }));
}

void WarOrderRewardHelpPanel::OnInit()
{
	okBtn->onPress = [] { UIMgr::HideUI<WarOrderRewardHelpPanel>(); };
}

}
