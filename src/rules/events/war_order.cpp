/*
 * Runs the season pass: Update starts a season, closes it when play is over and starts the next
 * after the rest. Marks raise the level through AddExp, and RefreshData then turns the reached
 * levels of each held track from Locked to Claimable. ClaimAll and ClaimExtra mark prizes and
 * return them, while Dig and the end of a season put theirs on the player's list through Keep.
 * Closing must come before a new beginning, because Begin wipes the tracks, the tasks and the
 * treasure field.
 */
#include "rules/events/war_order.h"
#include "config/app_const.h"
#include "config/items.h"
#include "config/season_tables.h"
#include "engine/time_help.h"
#include "host/files/fields.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

using enum E_WarOrderState;

void WarOrderData::Fields(FieldList& list)
{
	// The rows stand in the order of PassType, as the tracks do. If one order changed without the
	// other, a saved pass would load into the wrong track.
	static constexpr const char* names[][3]{{"isHoldFreePass", "freeLockedList", "freeRewardInfoList"},
	    {"isBuyRegularPass", "regularLockedList", "regularRewardInfoList"},
	    {"isBuyDeluxePass", "deluxeLockedList", "deluxeRewardInfoList"}};
	list.Add("warOrderOpenId", warOrderOpenId);
	list.Add("playTime", playTime);
	list.Add("nextOpenTime", nextOpenTime);
	list.Add("isEnd", isEnd);
	for(size_t i = 0; i < tracks.size(); ++i)
	{
		list.Add(names[i][0], tracks[i].isHeld);
		list.Add(names[i][1], tracks[i].lockedList);
		list.Add(names[i][2], tracks[i].rewardInfoList);
	}
	list.Add("isGetExtraReward", isGetExtraReward);
	list.Add("curLevel", curLevel);
	list.Add("curExp", curExp);
	list.Add("e_WarOrderState", e_WarOrderState);
	list.Add("vidudodIdadeData", vidudodIdadeData);
	list.Add("vidudodIdadeWarOrderTaskData", vidudodIdadeWarOrderTaskData);
	list.Add("unclaimed", unclaimed);
}

// --- Seasons --------------------------------------------------------------------------

void WarOrderData::Init()
{
	// The old list is emptied as it is handed over, so the same prizes are not added again at the
	// next load.
	PlayerDataManager::g_playerData().Keep(std::exchange(unclaimed, {}));
	// RefreshData indexes these lists up to the current level without a check, so each needs all
	// 30 entries. Added ones are 0, which is Locked.
	for(Track& track : tracks) track.rewardInfoList.resize(LastLevel);
	if(vidudodIdadeData) vidudodIdadeData->Init();
}

void WarOrderData::Update()
{
	const auto& [firstPass, playDays, restDays, nextPass] = AppConst::BattlePassOpentime1;
	if(!PlayerDataManager::g_playerData().warOrderOpen) return;
	if(warOrderOpenId == 0) return Begin(firstPass);
	const DateTime now = TimeHelp::GetNowTime();
	// isEnd lets a season be closed only once. A player who returns after the rest passes through
	// both steps in one call: End saves what was earned, the state becomes Open, and Begin starts
	// the next season.
	if(now > playTime && !isEnd) End();
	e_WarOrderState = now <= playTime ? Play : now <= nextOpenTime ? E_WarOrderState::End : Open;
	if(e_WarOrderState == Open) Begin(nextPass);
}

void WarOrderData::Begin(int id)
{
	const auto& [firstPass, playDays, restDays, nextPass] = AppConst::BattlePassOpentime1;
	// The time of day is cut off, so seasons end at midnight. With 14 days of play and 3 of rest,
	// a start on the 1st at any hour gives ends on the 15th and the 18th.
	const DateTime today = TimeHelp::GetNowTime().Date();
	warOrderOpenId = id;
	playTime = today.AddDays(playDays);
	nextOpenTime = playTime.AddDays(restDays);
	isEnd = isGetExtraReward = false;
	e_WarOrderState = Play;
	for(Track& track : tracks) track = {.rewardInfoList = vector<int>(LastLevel, Locked)};
	tracks[size_t(PassType::Free)].isHeld = true;
	curLevel = 1;
	curExp = 0;
	vidudodIdadeWarOrderTaskData.emplace().InitData();
	vidudodIdadeData.emplace().Begin();
	// The season starts at level 1 with only the free track held, so this makes exactly one prize
	// claimable.
	RefreshData();
}

// All that is complete is claimed first: its marks may still open levels.
void WarOrderData::End()
{
	// AddExp ignores marks unless the state is Play, and after a long absence the saved state may
	// differ. Update sets the right state once this returns.
	e_WarOrderState = Play;
	if(auto* const tasks = VidudodIdadeWarOrderTaskManger::Instance()) tasks->ClaimAll();
	// This comes after the tasks, so that levels opened by their marks are paid too.
	KeepPrizes();
	if(vidudodIdadeData)
	{
		// OpenChest marks its chest, so NextChest moves on each time and the loop ends at the
		// first chest that is out of reach. The field may be reset only afterwards, because its
		// End clears the spent tickets that the chests depend on.
		while(vidudodIdadeData->CanOpenChest(vidudodIdadeData->NextChest()))
			PlayerDataManager::g_playerData().Keep(vidudodIdadeData->OpenChest(vidudodIdadeData->NextChest()));
		vidudodIdadeData->End();
	}
	isEnd = true;
	if(vidudodIdadeWarOrderTaskData) vidudodIdadeWarOrderTaskData->resetTask();
}

void WarOrderData::KeepPrizes()
{
	PlayerData& player = PlayerDataManager::g_playerData();
	player.Keep(ClaimAll());
	if(const auto extra = ClaimExtra()) player.Keep({{extra->rewardId, extra->rewardNum}});
}

vector<VidudodIdadeData::Find> WarOrderData::Dig()
{
	if(!IsPlaying() || !vidudodIdadeData) return {};
	const vector<VidudodIdadeData::Find> finds = vidudodIdadeData->Dig();
	OrderedMap<int, double> rewards;
	// The field has already taken the tickets. A core hit brings many finds, and those with the
	// same reward are summed so that they are logged and kept once.
	for(const VidudodIdadeData::Find& find : finds) rewards[find.reward.rewardId] += find.reward.rewardNum;
	NoskLogManager::Instance().LogGemsIn(rewards, GlintsFrom::TreasureField);
	PlayerDataManager::g_playerData().Keep(rewards);
	return finds;
}

// --- Levels -----------------------------------------------------------------------------

// Marks that come after the last level count for nothing.
void WarOrderData::AddExp(int exp)
{
	if(!IsPlaying()) return;
	curExp += exp;
	// From level 4 with 80 marks, 150 more make 230: two levels are gained and 30 marks remain.
	// Whole levels added by AddLevelForExp leave that remainder unchanged.
	curLevel = std::min(LastLevel, curLevel + curExp / LevelExp);
	curExp %= LevelExp;
	RefreshData();
}

int WarOrderData::LevelsOf(PassType type) const
{
	const int levels = type == PassType::Regular ? 5 : type == PassType::Deluxe ? 10 : 0;
	// At level 27 the regular pass brings 3 levels and not 5.
	return std::min(levels, LastLevel - curLevel);
}

void WarOrderData::GrantPass(PassType type)
{
	Track& track = tracks[size_t(type)];
	// The exchange marks the pass as held and tells whether it was held before, so a repeated
	// grant adds no levels. Without a season the flag is not touched at all.
	if(warOrderOpenId == 0 || std::exchange(track.isHeld, true)) return;
	// The levels are added directly and not through AddExp, which would refuse them during the
	// rest.
	curLevel += LevelsOf(type);
	RefreshData();
	if(isEnd) KeepPrizes(); // the season ended while he paid
}

bool WarOrderData::BuyLevel()
{
	// The check for the last level keeps glints from being spent on a level that cannot be gained.
	if(!IsPlaying() || curLevel >= LastLevel || PlayerDataManager::GetItemNum(Item::Glints) < LevelPrice) return false;
	PlayerDataManager::AddItemNum(Item::Glints, -LevelPrice);
	AddLevelForExp(1);
	NoskLogManager::Instance().LogGems(LevelPrice, {}, GlintsFor::SeasonLevel);
	return true;
}

// --- Rewards ----------------------------------------------------------------------------

namespace {

// Levels 1 to 30 are rows 1001 to 1030, and row 1031 holds the extra reward.
const WarOrderReward_Data* Row(int level) { return WarOrderReward_Manage::GetDataByID(1000 + level); }

}

void WarOrderData::RefreshData()
{
	for(Track& track : tracks)
		for(int level = 1; track.isHeld && level <= curLevel; ++level)
			if(int& state = track.rewardInfoList[size_t(level) - 1]; state == Locked) state = Claimable;
}

WarOrderData::Prize WarOrderData::PrizeOf(PassType type, int level) const
{
	const WarOrderReward_Data* const row = Row(level);
	const vector<int>& states = tracks[size_t(type)].rewardInfoList;
	// An empty prize counts as Locked. Level 31 ends here even though it has a row, because the
	// tracks keep no state for it; ExtraReward reads that row directly.
	if(!row || level < 1 || level > int(states.size())) return {};
	const RewardInfo rewards[]{{row->FreeRewardID, double(row->FreeRewardNum)},
	    {row->RegularRewardID, double(row->RegularRewardNum)}, {row->DeluxeRewardID, double(row->DeluxeRewardNum)}};
	return {rewards[size_t(type)], ClaimState(states[size_t(level) - 1])};
}

OrderedMap<int, double> WarOrderData::ClaimAll()
{
	OrderedMap<int, double> rewards;
	for(size_t type = 0; type < tracks.size(); ++type)
		for(int level = 1; level <= int(tracks[type].rewardInfoList.size()); ++level)
		{
			const auto [reward, state] = PrizeOf(PassType(type), level);
			if(state != Claimable) continue;
			tracks[type].rewardInfoList[size_t(level) - 1] = Claimed;
			// A level without a reward on this track is still marked as claimed, otherwise its red
			// dot would never go out.
			if(reward.rewardId != 0) rewards[reward.rewardId] += reward.rewardNum;
		}
	return rewards;
}

RewardInfo WarOrderData::ExtraReward() const
{
	const WarOrderReward_Data* const row = Row(LastLevel + 1);
	return row ? RewardInfo(row->DeluxeRewardID, row->DeluxeRewardNum) : RewardInfo();
}

bool WarOrderData::ExtraWaits() const
{
	return !isGetExtraReward && curLevel >= LastLevel && tracks[size_t(PassType::Deluxe)].isHeld;
}

optional<RewardInfo> WarOrderData::ClaimExtra()
{
	if(!ExtraWaits()) return {};
	// The mark is set before the reward is returned, so a second call finds nothing waiting.
	isGetExtraReward = true;
	return ExtraReward();
}

bool WarOrderData::IsRewardRedPoint() const
{
	return ExtraWaits() ||
	    std::ranges::any_of(tracks, [](const Track& track) { return Contains(track.rewardInfoList, Claimable); });
}

bool WarOrderData::IsHaveWarOrderRed() const
{
	// During the rest no dot is shown, and the pointers below are used only after this check.
	if(!IsPlaying() || !vidudodIdadeData || !vidudodIdadeWarOrderTaskData) return false;
	const auto* const tasks = VidudodIdadeWarOrderTaskManger::Instance();
	return IsRewardRedPoint() || (tasks && tasks->isGetComWarOrderTask()) || vidudodIdadeData->IsRedPoint();
}

}
