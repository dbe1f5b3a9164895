// Heroes: how they are gained, how strong they are, and who fights beside whom.
#include "config/hero_tables.h"
#include "config/science_tables.h"
#include "config/skill_tables.h"
#include "rules/fight/stage_fight.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_camp_power.h"
#include "rules/heroes/hero_events.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

constexpr int Odo = 1001, Tamsin = 1002, Pell = 1003, Iva = 1004;

HeroSaveData& Heroes() { return Data::heroSaveData(); }
// The hero must have a row in the table, as the row is read without a check.
double Cards(int hero) { return Data::GetItemNum(HeroInfo_Manage::GetDataByID(hero)->Card); }

// Research at a level that has this value.
void Researched(ScienceItemType item, double percent)
{
	// The row's number is the subject times 1000 plus the level, here level 1, where an unlocked
	// subject begins. The table is handed this one row alone, so the tests look at one subject at
	// a time.
	Data::scienceSaveData().UnlockScience(int(item));
	ScienceItemLevelData_Manage::SetData({{.ID = int(item) * 1000 + 1, .Value = percent}});
}

}

TEST(HeroTest, TheFirstCopyIsTheHeroAndAllOthersAreCards)
{
	const Camp camp(2);
	vector<std::pair<int, bool>> told;
	const Subscription gained =
	    Module<HeroEvents>().AddHeroEvent.Listen([&](int hero, bool isShow) { told.emplace_back(hero, isShow); });
	Heroes().GainHero(Odo, true, 1);
	// Of the first three copies one becomes the hero and two become cards. The next three are all
	// cards, which makes 5. No event is raised for those, so only two entries are told.
	Heroes().GainHero(Tamsin, false, 3);
	Heroes().GainHero(Tamsin, true, 3);
	EXPECT_EQ(Cards(Odo), 0);
	EXPECT_EQ(Cards(Tamsin), 5);
	EXPECT_EQ(Heroes().heroDic.Find(Odo)->start, 1);
	EXPECT_EQ(Heroes().heroDic.Find(Tamsin)->start, 2) << "a rare hero begins with two stars";
	EXPECT_EQ(told, (vector<std::pair<int, bool>>{{Odo, true}, {Tamsin, false}}));
	// An unknown number must not leave an empty hero in the record.
	Heroes().GainHero(77, true, 1);
	EXPECT_EQ(Heroes().heroDic.Size(), 2) << "nobody of that number";
}

TEST(HeroTest, AHeroIsAtWorkOnceHisBuildingStands)
{
	constexpr int Woodshed = 4;
	Camp camp(2);
	// The building stands before its leader is here, so the first check fails for want of the hero
	// alone.
	camp.Build(Woodshed);
	EXPECT_FALSE(Data::HeroIsWork(Tamsin)) << "she leads it, but is not here";
	for(const int hero : {Tamsin, Pell}) Heroes().GainHero(hero, false, 1);
	EXPECT_TRUE(Data::HeroIsWork(Tamsin));
	EXPECT_FALSE(Data::HeroIsWork(Pell)) << "the player has yet to build for him";
}

TEST(HeroTest, StrengthIsLevelTimesStarRaisedByResearch)
{
	const Camp camp(2);
	// Rows are found by hero times 1000 plus level or star, so 1001001 serves both tables here.
	HeroLevel_Manage::SetData({{.HeroIDLevel = Odo * 1000 + 1, .Attack = 12.5, .Defense = 4, .HP = 100}});
	HeroStar_Manage::SetData({{.HeroIDStar = Odo * 1000 + 1, .Attack = 3, .Defense = 1, .HP = 1.5, .LevelCap = 1}});
	HeroLevelExp_Manage::SetData({{.ID = 1, .exp = 1000}});
	HeroData hero = HeroData::CreateHeroData(Odo, 1, 1);
	// Attack is 12.5 * 3 = 37.5, cut to 37, defence is 4 * 1 and health is 100 * 1.5 = 150. Each
	// part is cut before they are added.
	EXPECT_EQ(hero.GetPower(), 37 + 4 + 150);
	EXPECT_EQ(hero.LevelUpExp(), 1000);
	// Research works on the uncut 37.5, which gives 41.25. Had the 37 been raised, it would be
	// 40.7 and end as 40.
	Researched(ScienceItemType::attack, 10);
	EXPECT_EQ(hero.GetAttack(), 41) << "41.25 is cut";
	// Study lowers the price of a level: 1000 less 20 percent is 800.
	Researched(ScienceItemType::study, 20);
	EXPECT_EQ(hero.LevelUpExp(), 800);
	// The star row has a LevelCap of 1, which the hero has already reached, so the call changes
	// nothing.
	hero.UPLevel();
	EXPECT_EQ(hero.level, 1) << "its star allows no more";
}

TEST(HeroTest, TheGreatSkillRisesAtItsLevels)
{
	const Camp camp(2);
	const HeroData hero = HeroData::CreateHeroData(Odo, 1, 1);
	// The thresholds come from the table, so the test holds when their values change, as long as
	// there are three.
	const vector<int> steps = HeroBigSkillInfo_Manage::GetDataByID(hero.BigSkillID())->UnlockHeroLv;
	ASSERT_EQ(steps.size(), 3);
	for(int step = 0; step < 3; ++step)
	{
		EXPECT_EQ(hero.GetSkillByLevel(steps[size_t(step)]), step + 1);
		// One level below a threshold the skill is still at the step before. Below the first
		// threshold it is 1 and not 0, hence the max.
		EXPECT_EQ(hero.GetSkillByLevel(steps[size_t(step)] - 1), std::max(step, 1));
		// The argument is the level that is about to be reached, not the one the hero has now.
		EXPECT_TRUE(hero.IsUpSkillByNextLevel(steps[size_t(step)]));
	}
	EXPECT_FALSE(hero.IsUpSkillByNextLevel(steps[2] + 1));
}

TEST(HeroTest, TheFormationFillsFromTheFrontAndKeepsItsPlaces)
{
	const Camp camp(2);
	HeroSaveData& heroes = Heroes();
	// Five heroes take places 0 to 4 in this order, so the sixth gets -1 for no place.
	for(const int hero : {Odo, Tamsin, Pell, Iva, 1005}) heroes.UpFormationHero(hero);
	EXPECT_EQ(heroes.UpFormationHero(1006), -1);
	// Place 0 is now empty and nobody moves up: Tamsin is still at 1.
	heroes.DownFormationHero(Odo);
	EXPECT_EQ(heroes.GetFormationHeroCount(), 4);
	// The empty place 0 changes with Tamsin's place 1. The next hero takes the foremost empty
	// place, which is therefore 1.
	heroes.ChangeCheckpointFormation(0, 1);
	EXPECT_EQ(heroes.UpFormationHero(1006), 1);
	EXPECT_EQ(*heroes.checkpointHero.Find(0), Tamsin);
	EXPECT_FALSE(heroes.IsFormationHero(Odo));
}

TEST(HeroTest, ADamagedRecordIsMadeWhole)
{
	const Camp camp(2);
	HeroSaveData& heroes = Heroes();
	// The record's own number is 0, and star and level are far too high. Init takes the number
	// from the key and brings the others down to 15 and 180.
	heroes.heroDic[Tamsin].Create(0, 99, 999);
	// Here star and level are too low and are both raised to 1.
	heroes.heroDic[Pell].Create(Pell, -3, 0);
	// Only Pell's entry is good. Iva isn't owned, and place 7 lies outside the five places that
	// Init leaves, numbered from 0.
	heroes.checkpointHero = {{0, Iva}, {1, Pell}, {7, Tamsin}};
	heroes.Init();
	const HeroData &tamsin = *heroes.heroDic.Find(Tamsin), &pell = *heroes.heroDic.Find(Pell);
	EXPECT_EQ((vector{tamsin.ID, tamsin.start, tamsin.level}), (vector{Tamsin, 15, 180}));
	EXPECT_EQ((vector{pell.start, pell.level}), (vector{1, 1}));
	EXPECT_EQ(heroes.checkpointHero.Size(), 5);
	EXPECT_EQ(heroes.GetFormationHeroCount(), 1) << "Iva is not there, and there is no seventh place";
	EXPECT_EQ(*heroes.checkpointHero.Find(1), Pell);
}

TEST(HeroTest, TheSuggestedFormationJoinsTheStrongestGroups)
{
	const Camp camp(2);
	// Heroes are numbered from 1 in the order of their list. In the fourth case the lone 150 of
	// camp 2 takes the fifth place from a 100 of camp 1, which makes 550 instead of 500. Of equals
	// the earlier ones are taken.
	const struct
	{
		vector<std::pair<int, double>> heroes; // camp, power
		vector<int> fighters;
	} cases[]{
	    {{}, {}},
	    {{{1, 100}}, {1}},
	    {{{1, 100}, {1, 100}, {1, 100}, {1, 100}, {1, 100}, {1, 99}}, {1, 2, 3, 4, 5}},
	    {{{1, 100}, {1, 100}, {1, 100}, {1, 100}, {1, 100}, {2, 150}}, {1, 2, 3, 4, 6}},
	    {{{1, 300}, {1, 200}, {1, 100}, {2, 250}, {2, 150}}, {1, 2, 3, 4, 5}},
	    {{{1, 100}, {2, 90}, {3, 80}}, {1, 2, 3}},
	};
	for(const auto& each : cases)
	{
		vector<HeroInfo_Data> rows;
		vector<HeroLevel_Data> levels;
		vector<HeroStar_Data> stars;
		Heroes().heroDic.Clear();
		for(const auto& [team, power] : each.heroes)
		{
			const int id = int(rows.size()) + 1;
			rows.push_back({.ID = id, .Camp = team});
			// Health is the only value given and the star factor is 1, so the hero's power is just
			// the number from the case.
			levels.push_back({.HeroIDLevel = id * 1000 + 1, .HP = power});
			stars.push_back({.HeroIDStar = id * 1000 + 1, .HP = 1});
			Heroes().heroDic[id].Create(id, 1, 1);
		}
		HeroInfo_Manage::SetData(rows);
		HeroLevel_Manage::SetData(levels);
		HeroStar_Manage::SetData(stars);
		vector<int> fighters;
		for(const HeroData* const hero : HeroCampPower::Suggest(Heroes())) fighters.push_back(hero->ID);
		// The order in which they are suggested doesn't matter here, only who is among them.
		std::ranges::sort(fighters);
		EXPECT_EQ(fighters, each.fighters);
	}
}

// The camps would suggest a team of four fifths the strength of the best here.
TEST(HeroTest, TheQuickLineUpIsNeverWeakerThanWhoeverStandsThere)
{
	const Camp camp(2);
	const vector<std::pair<int, int>> levels{
	    {1001, 30}, {1003, 10}, {1004, 40}, {1005, 40}, {1006, 40}, {1011, 40}, {1015, 10}};
	for(const auto& [hero, level] : levels) Heroes().heroDic[hero].Create(hero, 1, level);
	// This is worked out while nobody stands in the formation yet. The loop below repeats it for
	// every team that could stand there.
	const int64_t chosen = TeamPower(StrongestTeam(Heroes()));
	EXPECT_GT(double(chosen), double(TeamPower(HeroCampPower::Suggest(Heroes()))) * 1.2);
	// The ones must come first: prev_permutation goes downwards and ends at the smallest order, so
	// from here it passes through all 21 ways to choose five of the seven.
	vector<int> stands{1, 1, 1, 1, 1, 0, 0};
	do {
		vector<const HeroData*> team;
		for(size_t i = 0; i < stands.size(); ++i)
			if(stands[i]) team.push_back(Heroes().heroDic.Find(levels[i].first));
		// Every team has five heroes, so all five places are overwritten and nobody is left over
		// from the round before.
		for(size_t place = 0; place < team.size(); ++place) Heroes().checkpointHero.Set(int(place), team[place]->ID);
		EXPECT_GE(TeamPower(StrongestTeam(Heroes())), TeamPower(team));
	} while(std::ranges::prev_permutation(stands).found);
}

TEST(ArchiveTest, ACampPaysOnceWhenEverybodyWasLookedAt)
{
	const Camp camp(5);
	HeroArchiveData& archive = Data::heroArchiveData();
	// Only camp 1 is filled. Camp 2 stays empty and shows below that a camp without heroes pays
	// nothing.
	for(const HeroInfo_Data& row : HeroInfo_Manage::DataArray())
		if(row.Camp == 1) Heroes().GainHero(row.ID, false, 1);
	EXPECT_TRUE(archive.Receive(1).Empty()) << "they are still new";
	for(auto& [id, hero] : Heroes().heroDic) hero.isNew = false;
	EXPECT_FALSE(archive.Receive(1).Empty());
	EXPECT_TRUE(archive.Receive(1).Empty());
	EXPECT_TRUE(archive.Receive(2).Empty()) << "nobody is there";
}

TEST(ArchiveTest, HonoursFollowTheBestRank)
{
	constexpr int Yard = 1002;
	const Camp camp(3);
	HeroArchiveData& archive = Data::heroArchiveData();
	EXPECT_FALSE(archive.LightHonor(Yard, 4)) << "never ranked";
	// 0 is no rank and must not pass for the best one. The 12 comes after the 7 and doesn't make
	// it worse.
	for(const int rank : {0, 40, 7, 12}) archive.SetHonor(Yard, rank);
	using enum HeroArchiveData::Honor;
	vector<HeroArchiveData::Honor> honors;
	// With 7 as the best rank, the two honours above it are missed and the three from place 2 on
	// are earned. This lights the last of them, so a second try at the end gives false.
	archive.LightHonor(Yard, 4);
	for(int place = 0; place < 5; ++place) honors.push_back(archive.GetHonor(Yard, place));
	EXPECT_EQ(honors, (vector{Missed, Missed, Waits, Waits, Lit}));
	EXPECT_FALSE(archive.LightHonor(Yard, 4));
}
