/*
 * Grants a reward at once and shows it later. GiveAll turns a table of ids and amounts into items,
 * draws, boxes and hero cards, and notes what there is to show in a GivenReward. ShowLater either
 * hands plain icons to a reward panel that is already open or appends the reward to the queue in
 * RewardQueue. A single routine, ShowQueue, works through that queue, and the first entry stays in
 * place until its panels have closed and its end action has run.
 */
#include "game/reward_grant.h"
#include "config/hero_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "config/shop_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/globe_function.h"
#include "game/panels/box_summary.h"
#include "game/panels/heroes.h"
#include "game/panels/shop.h"
#include "game/ui/reward_panel.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include <deque>

namespace TessaryGame {

namespace {

// A reward that the player has already and that waits for its turn to be shown.
struct GivenReward
{
	BoxRewardManager boxes;
	vector<GrantedReward> items;
	vector<int> newHeroes; // the weakest first
	OpenType openType = OpenType::DataAndView;
	Action endAction;
	string why;
};
struct RewardQueue
{
	std::deque<GivenReward> rewards; // the first one is being shown
};

// --- Giving -----------------------------------------------------------------------

int PlaceOf(int itemID)
{
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	return item ? item->RewardPos : 0;
}

void Give(GivenReward& to, const RewardInfo& entry)
{
	// The id is translated first, so that the hero, the amount and the icon all belong to what is
	// really given.
	const RewardInfo item = GlobeFunction::GetItemNum(entry.rewardId, entry.rewardNum);
	const auto& heroOfCard = JsonManager::Get().cardToHeroDic;
	const auto hero = heroOfCard.find(item.rewardId);
	// This must be asked before AddItemNum. Afterwards the hero is expected in heroDic, where
	// GiveAll looks up its power, and a second card of the same hero no longer counts as new.
	if(hero != heroOfCard.end() && !PlayerDataManager::heroSaveData().heroDic.Has(hero->second))
		to.newHeroes.push_back(hero->second);
	PlayerDataManager::AddItemNum(item.rewardId, item.rewardNum);
	to.items.push_back({item, PlaceOf(entry.rewardId)});
}

// Each draw is made by itself; what turns out to be the same item is added up.
void GiveDraws(GivenReward& to, int itemID, double times)
{
	// Adding up first gives one icon for each different item. If three draws yield an item twice
	// with 5 and another once with 2, Give is called for 10 and for 2.
	OrderedMap<int, double> sums;
	// A fraction counts as a whole draw: 2.5 times gives three, for i = 0, 1 and 2.
	for(int i = 0; i < times; ++i)
	{
		const RewardInfo drawn = GlobeFunction::GetItemNum(itemID, 1);
		sums[drawn.rewardId] += drawn.rewardNum;
	}
	for(const auto& [item, amount] : sums) Give(to, {item, amount});
}

// A box of hero cards holds one card of a hero of its quality.
void GiveCards(GivenReward& to, int boxID, double count)
{
	const int quality = boxID == 100027 ? 3 : boxID == 100028 ? 4 : 0;
	const vector<int> heroes = PlayerDataManager::heroSaveData().GetHeroByQuality(quality);
	// Without a hero to choose from there is no valid index to draw, so the box gives nothing and
	// only the log tells.
	if(heroes.empty()) return Log(Level::Error, "no hero for the card box " + std::to_string(boxID));
	// Counts the cards by hero, so that five cards spread over two heroes become two grants and
	// two icons.
	OrderedMap<int, int> drawn;
	for(int i = 0; i < count; ++i) ++drawn[heroes[size_t(Random::Int(0, int(heroes.size())))]];
	for(const auto& [hero, cards] : drawn) Give(to, {HeroInfo_Manage::GetDataByID(hero)->Card, double(cards)});
}

GivenReward GiveAll(const OrderedMap<int, double>& rewardDic)
{
	GivenReward given;
	vector<RewardInfo> cardBoxes; // come after all other items
	for(const auto& [id, amount] : rewardDic)
		if(id >= GlobeFunction::firstBox)
		{
			const Box_Data* const box = Box_Manage::GetDataByID(id);
			if(box && box->Is(BoxType::Card))
				cardBoxes.push_back({id, amount});
			else
				given.boxes.AddRewards(id, ToInt(amount));
		}
		else if(id >= Item::FirstDraw && id <= Item::LastDraw)
			GiveDraws(given, id, amount);
		else
			Give(given, {id, amount});
	for(const RewardInfo& box : cardBoxes) GiveCards(given, box.rewardId, box.rewardNum);
	const auto& owned = PlayerDataManager::heroSaveData().heroDic;
	// Needs each new hero to be in heroDic by now, because the result of Find is used without a
	// test. Heroes of equal power keep the order in which they were given.
	std::ranges::stable_sort(given.newHeroes, {}, [&](int hero) { return owned.Find(hero)->GetPower(); });
	return given;
}

// --- Showing ----------------------------------------------------------------------

// A change of scene closes all panels. What is still to be shown waits until the player has arrived.
Routine Arrival()
{
	co_await NextFrame();
	co_await Until([] { return ActiveScene() != "JumpScene" && ActiveScene() != "Loading"; });
}

Routine ShowBox(OpenedBox box)
{
	co_await Arrival();
	UIMgr::ShowPanel<ShopPopHopelPanel>(ShopPopSummaryData(std::move(box)));
	// The box counts as closed only when neither panel is showing, so going on from one to the
	// other does not start the next reward.
	co_await Until([] { return !UIMgr::GetShowUI<ShopPopHopelPanel>() && !UIMgr::GetShowUI<ShopPopSummaryPanel>(); });
}

Routine ShowNewHero(int heroID)
{
	co_await Arrival();
	UIMgr::ShowPanel<GainHeroCradlPanel>(GainHeroCradData(heroID));
	co_await Until([] { return !UIMgr::GetShowUI<GainHeroCradlPanel>(); });
}

// The reference stays valid across the waits, because appending to a deque does not move its
// elements and only ShowQueue removes the first one.
Routine Show(GivenReward& reward)
{
	// Boxes are taken out even when nothing is to be shown; openType decides only whether a panel
	// opens for them.
	while(optional<OpenedBox> box = reward.boxes.GetBoxReward())
	{
		box->why = reward.why;
		if(reward.openType != OpenType::OnlyData) co_await ShowBox(std::move(*box));
	}
	if(!reward.items.empty() && reward.openType != OpenType::OnlyData)
		if(RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>())
			panel->NewShowReward(reward.items, reward.openType, reward.why);
	co_await Until([] { return !UIMgr::GetShowUI<RewardPanel>(); });
	for(const int hero : reward.newHeroes) co_await ShowNewHero(hero);
}

Routine ShowQueue()
{
	std::deque<GivenReward>& rewards = Module<RewardQueue>().rewards;
	for(; !rewards.empty(); rewards.pop_front())
	{
		co_await Show(rewards.front());
		// Runs before the entry is removed. An end action that opens another reward thus finds the
		// queue in use, appends to it, and this loop goes on with the new entry.
		if(const Action& end = rewards.front().endAction) end();
	}
}

// Icons alone join those that still fly, so that each of several quick claims is seen and heard at once.
bool JoinIcons(const GivenReward& reward)
{
	// Boxes and heroes need panels of their own, and an end action is run only by ShowQueue, so
	// such rewards have to take their turn.
	const bool isMore = !reward.boxes.IsEmpty() || !reward.newHeroes.empty() || reward.endAction;
	const bool isShown = reward.openType != OpenType::OnlyData && !reward.items.empty();
	if(isMore || !isShown || !UIMgr::GetShowUI<RewardPanel>()) return false;
	UIMgr::GetUI<RewardPanel>()->NewShowReward(reward.items, reward.openType, reward.why);
	return true;
}

void ShowLater(GivenReward reward)
{
	if(JoinIcons(reward)) return;
	std::deque<GivenReward>& rewards = Module<RewardQueue>().rewards;
	rewards.push_back(std::move(reward));
	GlobeObject* const runner = GlobeObject::Instance();
	// A size of 1 means that the queue was empty and no routine is at work. With a second entry
	// the size is 2 and the running routine will reach it; another one would show the same entry
	// twice.
	if(rewards.size() == 1 && runner) runner->Run(ShowQueue);
}

}

void GlobeFunction::OpenReward(
    const OrderedMap<int, double>& rewardDic, OpenType openType, Action endAction, string why)
{
	// The grant is complete before openType is set, so that value steers only the showing.
	GivenReward reward = GiveAll(rewardDic);
	reward.openType = openType;
	reward.endAction = std::move(endAction);
	reward.why = std::move(why);
	ShowLater(std::move(reward));
}

bool GlobeFunction::IsRewardShown() { return !Module<RewardQueue>().rewards.empty(); }

void GlobeFunction::ShowOpenedBox(OpenedBox box)
{
	GivenReward reward;
	reward.boxes.Add(std::move(box));
	ShowLater(std::move(reward));
}

}
