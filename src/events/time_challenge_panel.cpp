/*
 * Fills the panel of the time challenge and its two kinds of cells, offers that swap one item for
 * another and tasks in chains. OnShow sets the heading, the countdown and the tab, then Refresh
 * fills the stocks, offers and chains from the player's data. Refresh hands every cell a callback
 * to itself, so a swap or claim in one cell brings the others up to date. The cells keep no copy
 * of the progress: they read it from Challenge() and Tasks() when shown, and a press asks there
 * again.
 */
#include "events/time_challenge_panel.h"
#include "config/activity_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/logistic_shop_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/task_face.h"
#include "game/ui/why_not.h"
#include "host/files/fields.h"
#include "rules/events/time_challenge.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/item_events.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(TCExchangeCell, cost, gain, numText, btnReceive)
HOST_COMPONENT(TimeChallengeTaskCell, starLay, itemNode, reachimg, openBg, doneBg, leftMs, rightLoadMs, btnReceive)
HOST_COMPONENT_OF(TimeChallengePanel, UIBase, curChapterText, timeTxt, overTxt, stocks, offers, chains, tabRow, btnBack)

namespace {

TimeChallengeData& Challenge() { return PlayerDataManager::GetTimeChallengeData(); }
LimitedChallengeTaskManager& Tasks() { return *LimitedChallengeTaskManager::Instance(); }
string SwapsLeft(int offer) { return Words("claim.swaps_left") + std::to_string(Challenge().Left(offer)); }

string RaceWords(const TaskRow& task)
{
	// Looked up for every type but used by Collect alone, which puts an empty name where there is
	// no such item.
	const Item_Data* const item = Item_Manage::GetDataByID(task.item);
	switch(task.type)
	{
	case ChapterTaskType::upHeroLv:
		return LanguageManager::GetTranstion(*task.words, GlobeFunction::GetHeroName(task.hero), task.target);
	case ChapterTaskType::Collect:
		return LanguageManager::GetTranstion(*task.words, GlobeFunction::PriceNumber(task.target),
		    item ? LanguageManager::GetTranstion(item->Name) : "");
	default: return LanguageManager::GetTranstion(*task.words, task.target);
	}
}

}

void TCExchangeCell::Show(int offer, Action changed)
{
	const ExchangeStore_Data* const row = ExchangeStore_Manage::GetDataByID(offer);
	// An offer without a row leaves the cell as it was, its old button action included.
	if(!row) return;
	const double have = PlayerDataManager::GetItemNum(row->ExchangeConsumeItem);
	ShowReward(*cost, {row->ExchangeConsumeItem, double(row->ExchangeConsumeNum)});
	// Having exactly the price is enough: at a price of 10, a stock of 10 stays white and 9 is
	// tinted.
	cost->FindBelow("numTxt")->Get<Text>()->colour = have < row->ExchangeConsumeNum ? vec4(1, .62f, .55f, 1) : vec4(1);
	ShowReward(*gain, {row->ExchangeRewardId, double(row->ExchangeNum)});
	numText->Set(SwapsLeft(offer));
	btnReceive->usable = Challenge().CanExchange(offer);
	// The reason is worked out when it is told, not now: with swaps left it must be the price,
	// otherwise the count of swaps is shown.
	WhyNot::Tell(*btnReceive,
	    [offer] { UICommonPopup::Show(Challenge().Left(offer) > 0 ? Words("general.cannot_pay") : SwapsLeft(offer)); });
	btnReceive->onPress = [offer, changed] {
		// Exchange decides anew whether the swap goes through. An empty result shows no reward and
		// refreshes nothing.
		const optional<RewardInfo> gained = Challenge().Exchange(offer);
		if(!gained) return;
		GlobeFunction::OpenReward({{gained->rewardId, gained->rewardNum}}, OpenType::DataAndView);
		changed();
	};
}

void TimeChallengeTaskCell::Show(int id, Action changed)
{
	const TaskRow task = Tasks().GetTaskRow(id);
	if(!task.words) return;
	const bool isDone = Tasks().IsClaimed(id);
	leftMs->Set(RaceWords(task));
	rightLoadMs->Set(TaskCount(task, Tasks().GetTaskValue(id)));
	ShowReward(*itemNode, task.reward);
	// Place tells how many stars are lit: in a chain of 5 with a place of 2, stars 0 and 1 are lit
	// and 2 to 4 are dark.
	FillRows(*starLay, Tasks().ChainLength(id), [lit = Tasks().Place(id)](Object& star, int index) {
		star.Child("lit")->Show(index < lit);
		star.Child("dark")->Show(index >= lit);
	});
	openBg->Show(!isDone);
	doneBg->Show(isDone);
	reachimg->Show(isDone);
	btnReceive->object.Show(!isDone);
	btnReceive->usable = Tasks().CheckTaskComplete(id);
	WhyNot::Tell(*btnReceive, [] { UICommonPopup::Show(Words("race.not_done")); });
	btnReceive->onPress = [id, changed] {
		// As with the offers, an empty result ends the press here, so a reward is shown only for a
		// claim that went through.
		const optional<RewardInfo> reward = Tasks().Claim(id);
		if(!reward) return;
		GlobeFunction::OpenReward({{reward->rewardId, reward->rewardNum}}, OpenType::DataAndView);
		changed();
	};
}

void TimeChallengePanel::OnInit()
{
	btnBack->onPress = [] { UIMgr::HideUI<TimeChallengePanel>(); };
	// Items also change while the panel is not live. Such changes are skipped, as OnShow refreshes
	// everything anyway.
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int, double) {
		if(object.IsLive()) Refresh();
	}));
}

void TimeChallengePanel::OnShow(UIDataBase*)
{
	curChapterText->Set(LanguageManager::GetTranstion(18, PlayerDataManager::GetCurChapterID()));
	Countdown& time = *timeTxt->object.Get<Countdown>();
	// The end of the count swaps the texts while the panel is open. The direct call below covers a
	// challenge that was over before.
	time.onEnd = [this] { ShowTime(); };
	time.Until(Challenge().EndTime());
	ShowTime();
	tabRow->Choose(Tasks().CanClaim());
	Refresh();
}

// When it is over, nothing ends but the count.
void TimeChallengePanel::ShowTime()
{
	const bool isOver = Challenge().localResidueTime() == 0;
	timeTxt->object.Parent()->Show(!isOver);
	overTxt->object.Show(isOver);
}

void TimeChallengePanel::Refresh()
{
	for(const auto& [place, item] : {std::pair{0, TimeChallengeData::Scroll}, {1, Item::Glints}})
		stocks->Child(place)->Find<Text>()->Set(GlobeFunction::NumberExtension(PlayerDataManager::GetItemNum(item), 2));
	const Action again = [this] { Refresh(); };
	const vector<ExchangeStore_Data>& rows = ExchangeStore_Manage::DataArray();
	FillRows(*offers, int(rows.size()),
	    [&](Object& cell, int index) { cell.Get<TCExchangeCell>()->Show(rows[size_t(index)].ID, again); });
	const vector<int> tasks = Tasks().CurrentTasks();
	FillRows(*chains, int(tasks.size()),
	    [&](Object& cell, int index) { cell.Get<TimeChallengeTaskCell>()->Show(tasks[size_t(index)], again); });
}

}
