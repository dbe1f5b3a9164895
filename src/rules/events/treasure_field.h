#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"
#include "rules/reward_info.h"
#include <array>

namespace TessaryGame {

struct VidudodIdadeCheck_Data;

// A field of three square rings around each other, dug from the outside in. One cell of each ring is its core: whoever
// hits it opens all that is left of the ring. When all rings are open, the next field begins; the last one repeats.
struct VidudodIdadeData
{
	static constexpr int Ticket = 9001; // the item that a dig costs
	static constexpr std::array<int, 3> RingSizes{4, 12, 20};

	struct Ring
	{
		int core = 0;
		OrderedMap<int, bool> open; // by place
	};
	struct Cell
	{
		int ring = 0, place = 0; // rings from 1, places from 0
	};
	struct Find
	{
		Cell cell;
		RewardInfo reward;
	};

	struct Chance
	{
		RewardInfo reward;
		double percent = 0; // of the finds in this ring
	};

	int checkID = 0; // row of the current field
	int UIcheckID = 0; // its number as the player reads it
	std::array<Ring, 3> rings; // from the inside
	int useTickets = 0; // since the season began
	OrderedMap<int, bool> ticketsTreasureDic; // chests that were opened

	void Init(); // after loading
	void Begin();
	void End();

	const VidudodIdadeCheck_Data* Row() const;
	int GetNowCircleIndex() const; // the ring that is dug, 0: none is left
	bool IsPassCheckPoint() const { return GetNowCircleIndex() == 0; }
	vector<Chance> Chances(int ring) const; // of the current field; 1 is the innermost
	bool CanDig() const; // there are tickets enough
	// Pays for a dig, opens cells and gives what is in them; the caller only shows it. The first cell is the one that
	// was hit. Empty when nothing could be dug.
	vector<Find> Dig();
	void NextCheckPoint();

	// Chests open once enough tickets were spent.
	int NextChest() const; // the first that was not opened, 0: none
	bool CanOpenChest(int id) const;
	OrderedMap<int, double> OpenChest(int id); // what it gives; empty when it cannot be opened
	bool IsRedPoint() const;

	void Fields(FieldList&);

private:
	void BeginCheckPoint();
	vector<Cell> RandomGrid();
	RewardInfo GetRewardByGrid(int circleIndex) const;
};

}
