// The tables of fights, played by the real rules: what can be won, and when.
#include "config/app_const.h"
#include "config/item_tables.h"
#include "config/map_tables.h"
#include "config/stage_tables.h"
#include "rules/fight/check_point_save_data.h"
#include "tests/rules/fight/fights.h"

using namespace TessaryGame;

TEST(Stages, TheFirstFightsSuitBeginners)
{
	const Fights fights;
	const Fights::Report first = fights.Play(1001,
	    {HeroData::CreateHeroData(1001, 5, 1), HeroData::CreateHeroData(1002, 5, 2),
	        HeroData::CreateHeroData(1003, 5, 1)});
	EXPECT_TRUE(first.isWon);
	EXPECT_GT(first.seconds, 13) << "there is no time to try a big skill";
	EXPECT_TRUE(fights.Play(101, {HeroData::CreateHeroData(1001, 1, 1)}).isWon) << "Odo alone";
	EXPECT_TRUE(fights.Play(102, {HeroData::CreateHeroData(1001, 1, 1), HeroData::CreateHeroData(1002, 1, 2)}).isWon);
}

// The last guards of a chapter are a test for heroes of the level that its tasks ask for, but no wall.
TEST(Stages, GuardsOfTheWastelandAreFelt)
{
	const struct
	{
		int chapter, asked;
		vector<int> heroes;
	} cases[]{{2, 20, {1002, 1003, 1001}}, {3, 32, {1002, 1003, 1001, 1004}}, {4, 44, {1007, 1002, 1003, 1001, 1004}},
	    {5, 56, {1007, 1002, 1003, 1001, 1004}}};
	const Fights fights;
	for(const auto& [chapter, asked, heroes] : cases)
	{
		int last = 0;
		for(const ExploreCheckPoint_Data& row : ExploreCheckPoint_Manage::DataArray())
			if(row.ID / 100 == chapter) last = std::max(last, row.ID);
		const int needed = fights.NeededLevel(last, heroes, chapter - 1);
		EXPECT_GE(needed, asked * 0.8) << "fight " << last << " is too easy";
		EXPECT_LE(needed, asked * 1.25) << "fight " << last << " is a wall";
	}
}

namespace {

// Somebody who looks in six times a day, spends all courage and badges on the team, and fights as long as it wins.
class SteadyPlayer
{
public:
	int stage = 0;

	explicit SteadyPlayer(const Fights& fights) : fights(fights) {}

	void PlayDay(int day)
	{
		constexpr int visits = 6;
		constexpr double badgesEachDay = 40, cardsEachDay = 0.7; // cards of each hero
		if(day == 2) team.push_back(HeroData::CreateHeroData(1004, 1, 2));
		if(day == 5) team.push_back(HeroData::CreateHeroData(1007, 1, 2));
		badges += badgesEachDay;
		cards += cardsEachDay;
		for(int visit = 0; visit < visits; ++visit)
		{
			if(stage > 0) courage += 120 * double(CheckPointSaveData::GetBeginHangUPExpCheckPoint(1000 + stage));
			do
				while(stage < 500 && fights.Play(1001 + stage, team).isWon) Win();
			while(Grow());
		}
	}

private:
	void Win()
	{
		constexpr int badge = 1004;
		const CheckPoint_Data& row = *CheckPoint_Manage::GetDataByID(1001 + stage++);
		courage += double(row.LevelCount);
		if(row.LevelScience == badge) badges += double(row.LevelScienceCount);
	}
	// The weakest hero comes first.
	bool Grow()
	{
		bool hasGrown = false;
		while(true)
		{
			HeroData& least = *std::ranges::min_element(team, {}, &HeroData::level);
			if(least.level < least.GetMaxLevel() && double(least.LevelUpExp()) <= courage)
				courage -= double(least.LevelUpExp()), ++least.level;
			else if(least.level == least.GetMaxLevel() && MayRise(least))
				badges -= least.NeedUpStartCount(), ++least.start;
			else
				return hasGrown;
			hasGrown = true;
		}
	}
	bool MayRise(const HeroData& hero) const
	{
		int spent = 0;
		HeroData one = HeroData::CreateHeroData(hero.ID, 1, 1);
		for(; one.start <= hero.start; ++one.start) spent += one.NeedUpStartCardCount();
		return hero.start < AppConst::HeroStarMax && spent <= cards && hero.NeedUpStartCount() <= badges;
	}

	const Fights& fights;
	Fights::Team team{HeroData::CreateHeroData(1002, 5, 2), HeroData::CreateHeroData(1003, 5, 1),
	    HeroData::CreateHeroData(1001, 5, 1)};
	double courage = 2000, badges = 30, cards = 1;
};

}

TEST(Stages, ASteadyPlayerComesToTheEndOfTheRoad)
{
	const Fights fights;
	SteadyPlayer player(fights);
	int day = 0, standing = 0, longest = 0;
	const auto playUntil = [&](int last) {
		while(day < last && player.stage < 500)
		{
			const int before = player.stage;
			player.PlayDay(++day);
			standing = player.stage == before ? standing + 1 : 0;
			longest = std::max(longest, standing);
		}
	};
	// Stages after the first day, and at the end of the third, fourth and fifth chapter.
	for(const auto& [until, least, most] : {std::tuple{1, 35, 75}, {4, 90, 160}, {9, 145, 250}, {18, 200, 290}})
	{
		playUntil(until);
		EXPECT_GE(player.stage, least) << "a wall on day " << day;
		EXPECT_LE(player.stage, most) << "too easy until day " << day;
	}
	playUntil(250);
	EXPECT_EQ(player.stage, 500);
	EXPECT_LT(longest, 25) << "days at one stage";
}
