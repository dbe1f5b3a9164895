#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// What the archive has paid and shown: the rewards of the camps that are complete, and the honours of ranked events.
struct HeroArchiveData : DataBase
{
	OrderedMap<int, int> heroArchiveReward; // camps whose reward was taken
	OrderedMap<int, int> heroHonor; // final rank by activity
	OrderedMap<int, bool> heroHonorClickRed; // honours that the player has lit: activity * 100 + place from 0

	// Rewards of camps: every hero of the camp is there and was looked at.
	bool IsReceived(int campID) const { return heroArchiveReward.Has(campID); }
	static bool IsCanReceive(int campID);
	bool RewardWaits(int campID) const { return !IsReceived(campID) && IsCanReceive(campID); }
	bool BookWaits() const; // somebody to look at, or a reward
	OrderedMap<int, double> Receive(int campID); // what to give; nothing when it is not due

	// Honours. Each activity has five, for ranks from 1 to 50.
	static constexpr std::array ranking{1, 5, 10, 30, 50};
	enum class Honor
	{
		Missed,
		Waits, // earned, not lit yet
		Lit
	};
	void SetHonor(int activity, int rank); // the better rank stays; one below 1 is none
	Honor GetHonor(int activity, int place) const;
	bool LightHonor(int activity, int place); // whether it was waiting
	bool HonorWaits() const;

	void Fields(FieldList&);
};

}
