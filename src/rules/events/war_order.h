#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "rules/events/pass_tasks.h"
#include "rules/events/treasure_field.h"
#include <array>

namespace TessaryGame {

enum class E_WarOrderState
{
	Play,
	End, // some days of rest
	Open // the next season is due
};
enum class PassType
{
	Free,
	Regular,
	Deluxe
};

// The season pass: two weeks of play and three days of rest, thirty levels, and three tracks that pay at each level.
// The treasure field and the season's tasks live as long as the season.
struct WarOrderData : DataBase
{
	static constexpr int LastLevel = 30, LevelExp = 100, LevelPrice = 100; // in glints
	enum ClaimState
	{
		Locked,
		Claimable,
		Claimed
	};
	struct Track
	{
		bool isHeld = false;
		vector<int> rewardInfoList; // a ClaimState for each level
		vector<int> lockedList; // levels whose lock the player has seen open
	};

	int warOrderOpenId = 0; // 0: no season yet
	DateTime playTime, nextOpenTime; // ends of play and of rest
	bool isEnd = false; // the season is resting
	std::array<Track, 3> tracks; // by PassType
	bool isGetExtraReward = false;
	int curLevel = 0, curExp = 0;
	E_WarOrderState e_WarOrderState = E_WarOrderState::Play;
	optional<VidudodIdadeData> vidudodIdadeData;
	optional<VidudodIdadeWarOrderTaskData> vidudodIdadeWarOrderTaskData;
	OrderedMap<int, double> unclaimed; // of older saves: the player has one list for all

	void Init() override;
	void Update(); // once a second: seasons begin and end
	bool IsPlaying() const { return warOrderOpenId != 0 && e_WarOrderState == E_WarOrderState::Play; }

	void AddExp(int exp);
	void AddLevelForExp(int level) { AddExp(level * LevelExp); }
	int LevelsOf(PassType type) const; // that come with a pass, as far as the season has them
	void GrantPass(PassType type); // its rewards up to here can be claimed; the levels that come with it follow
	bool BuyLevel(); // for glints; false when they are short

	struct Prize
	{
		RewardInfo reward;
		ClaimState state;
	};
	Prize PrizeOf(PassType type, int level) const;
	RewardInfo ExtraReward() const; // of the deluxe pass, after the last level
	OrderedMap<int, double> ClaimAll(); // marks them; the caller gives what they pay
	bool ExtraWaits() const;
	optional<RewardInfo> ClaimExtra();

	// Digs in the treasure field. What is found belongs to the player at once; the show comes first, then
	// PlayerData::TakeUnclaimed.
	vector<VidudodIdadeData::Find> Dig();

	bool IsRewardRedPoint() const;
	bool IsHaveWarOrderRed() const;

	void Fields(FieldList&);

private:
	void Begin(int id);
	void End();
	void KeepPrizes(); // all that can be claimed, for the player's list
	void RefreshData();
};

}
