#pragma once
#include "engine/base.h"
#include "rules/reward_info.h"

namespace TessaryGame {

struct HeroData;

// How the player makes a hero stronger. Levels cost courage, up to the most that the hero's stars allow; a star costs
// badges and cards of that hero.
struct HeroTraining
{
	enum class Answer
	{
		Done,
		NotOwned,
		TopLevel,
		NeedsStar, // the hero's stars allow no more
		Short // of courage
	};

	static bool CanPayLevel(const HeroData& hero);
	static Answer LevelUp(int heroID);

	static bool CanStartUp(const HeroData& hero);
	static vector<RewardInfo> MissingForStart(const HeroData& hero); // what the player is short of
	static bool StartUp(int heroID);
};

// All heroes as the player sees them listed: his or her own, then those who can be won, then those of later chapters.
enum class HeroSection
{
	Owned = 1,
	Collectable,
	Locked
};
HeroSection SectionOf(int heroID);
vector<int> HeroesOf(HeroSection section); // in their order

}
