#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct PackContestData // a packer
{
	bool isPlayer = false;
	int gear = 0; // how strong a rival is, 1 to 5, each once
	string name;
	int avatar = 0, pos = 0;
	int score = 0, maxScore = 0;
	DateTime nextUpdateTime;

	void Fields(FieldList&);
};

// The packers' contest: two hours in which every coin that the player bets counts, against five rivals. There is one
// each day, and it ends by midnight.
struct ActivePackContestData
{
	enum State
	{
		Ready, // can begin
		Running,
		Ended, // its rewards wait
		Claimed // until tomorrow
	};

	int activeGameID = 0;
	int playerIndex = 0; // in the list
	int packContestAICount = 5;
	vector<PackContestData> packContestDataList;
	int packContestState = Ready;
	DateTime packContestStartTime, packContestEndTime, packContestNextOpenTime;
	bool IsGetPackRewards = false;
	int avatarNum = 19;

	void Init(int activity);
	void InitPackContestData(const vector<string>& names); // begins; a name for each place

	void Update(); // what is due: rivals' points, the end, the next day. Nothing happens twice
	void AddPlayerScore(int bet); // counts while it runs
	bool IsCanStartPackContest() const; // the next day has come
	string GetPackContestCountdown() const;

	PackContestData* GetPlayerPackContestData(); // none while nobody packs
	int GetPackContestRank(int pos) const; // place of that packer, from 1
	int PlayerRank() const { return GetPackContestRank(playerIndex); }

	// The rewards of a contest that is over, once. Nothing at any other time.
	OrderedMap<int, double> Claim();

	void Fields(FieldList&);

private:
	int GetPackContestScore(const PackContestData& packer) const;
	void EndPackContest();
};

}
