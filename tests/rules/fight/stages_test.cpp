// The tables of fights, played by the real rules: what can be won, and when.
#include "config/fight_const.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "config/stage_tables.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/fight/hit_effects.h"
#include "rules/fight/skill_base.h"
#include "tests/rules/fight/fights.h"

using namespace TessaryGame;

// Plays fights from their first step to their end with weak teams. Ids such as 101 and 102 have no
// row among the stages, so they are fought in the wasteland.
TEST(Stages, TheFirstFightsSuitBeginners)
{
	const Fights fights;
	const Fights::Report first = fights.Play(1001,
	    {HeroData::CreateHeroData(1001, 5, 1), HeroData::CreateHeroData(1002, 5, 2),
	        HeroData::CreateHeroData(1003, 5, 1)});
	EXPECT_TRUE(first.isWon);
	EXPECT_GT(first.seconds, 13) << "there is no time to try a big skill";
	// One hero of level 1 must be enough here, and the next fight adds a second one.
	EXPECT_TRUE(fights.Play(101, {HeroData::CreateHeroData(1001, 1, 1)}).isWon) << "Odo alone";
	EXPECT_TRUE(fights.Play(102, {HeroData::CreateHeroData(1001, 1, 1), HeroData::CreateHeroData(1002, 1, 2)}).isWon);
}

TEST(Stages, NobodyWaitsInsideAnother)
{
	constexpr float room = 0.85f; // of their widths
	// Places are judged right after Enter, before any step has moved somebody. Each fighter is
	// compared with those collected before him, friends and foes alike, so each pair is checked
	// once. Two with a radius of 0.5 must stand more than 0.85 apart.
	const Fights fights;
	for(int id = 1001; id <= AppConst::MaxFightLevel; ++id)
	{
		const auto fight = fights.Enter(id, Fights::Heroes(Fights::teams.back(), 20, 1));
		vector<const BaseAnimal*> all;
		for(const Fighters* const side : {&fight->field.heroes, &fight->field.monsters})
			side->Each([&](const BaseAnimal& one) {
				for(const BaseAnimal* const other : all)
					EXPECT_GT(
					    glm::distance(one.position, other->position), room * (one.model.radius + other->model.radius))
					    << one.info->modelPath << " and " << other->info->modelPath << " at stage " << id;
				all.push_back(&one);
			});
	}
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
		// The team has one star fewer than the number of the chapter. A team that cannot win at
		// any level gets a number above the highest level, which fails the upper limit below.
		const int needed = fights.NeededLevel(last, heroes, chapter - 1);
		// For chapter 2 with 20 asked the needed level may lie from 16 to 25, for chapter 5 with
		// 56 asked from 44.8 to 70.
		EXPECT_GE(needed, asked * 0.8) << "fight " << last << " is too easy";
		EXPECT_LE(needed, asked * 1.25) << "fight " << last << " is a wall";
	}
}

namespace {

// The product is taken before the division so that little is lost to whole numbers: stage 1 gives
// 6, stage 100 gives 41, and stage 500 would give 181 but is held at the highest level.
int PlannedLevel(int stage) { return std::min(6 + stage * 35 / 100, AppConst::HeroLevelMax); }

// How long somebody has neither struck nor walked, though he could and there was somebody to fight.
class Idlers
{
public:
	double longest = 0;
	string who;

	// Has to be called after each step, since standing still is measured between calls.
	void Look(const StageFight& fight)
	{
		for(const Fighters* const side : {&fight.field.heroes, &fight.field.monsters})
			side->Each([&](const BaseAnimal& one) { Look(one, fight.field); });
	}

private:
	struct Seen
	{
		vec3 place;
		double time;
	};
	void Look(const BaseAnimal& one, const FightField& field)
	{
		constexpr float step = 0.3f;
		using enum AnimalActionStateType;
		// The first look at a fighter stores his place and the time; later ones get that same
		// entry back unchanged. It is a reference, so the assignment below updates the map.
		Seen& seen = known.try_emplace(one.animalID, one.position, field.now).first->second;
		const Fighters& against = one.animalType == AnimalType::hero ? field.monsters : field.heroes;
		const bool isHeld = one.IsDead() || one.HasBuff(BuffType::coma) || one.HasBuff(BuffType::Fear);
		// The distance is taken from the place where the count last began, so slow walking adds up
		// until it passes 0.3, while trembling on the spot does not pass for walking.
		const bool acts =
		    one.Action() == normalAttack || one.Action() == bigSkill || glm::distance(one.position, seen.place) > step;
		// Whoever is held, acts or has no opponent starts again from zero, so only idleness
		// without a break is measured.
		if(isHeld || acts || !field.Nearest(against, one.position)) seen = {one.position, field.now};
		if(field.now - seen.time <= longest) return;
		longest = field.now - seen.time;
		who = one.info->modelPath;
	}
	std::map<int, Seen> known;
};

// The parameter is an index into Fights::teams, which spares each test from being written once for
// each team.
struct EachTeam : testing::TestWithParam<int>
{
	const Fights fights;
	const vector<int>& heroes = Fights::teams[size_t(GetParam())];
};

}

TEST_P(EachTeam, KeepsEverybodyBusy)
{
	for(int stage = 1; stage <= 500; ++stage)
	{
		const int level = PlannedLevel(stage);
		// Enter is used instead of Play because the idlers must be looked at between the steps.
		const auto fight = fights.Enter(1000 + stage, Fights::Heroes(heroes, level, Fights::StarFor(level)));
		Idlers idlers;
		while(fight->result == FightResult::none && fight->field.now < 240)
		{
			fight->Step(1 / 60.f);
			idlers.Look(*fight);
		}
		EXPECT_NE(fight->result, FightResult::none) << "stage " << stage << " has no end";
		// The fallen stay on the field for a while, so a count of 0 shows that the result waited
		// until the last of them was gone.
		const Fighters& beaten = fight->result == FightResult::won ? fight->field.monsters : fight->field.heroes;
		EXPECT_EQ(beaten.Count(), 0) << "stage " << stage << " ends while somebody still falls";
		EXPECT_LT(idlers.longest, 1) << idlers.who << " at stage " << stage;
	}
}

// Who trains as far as it takes to win goes on steadily: no stage asks for many levels at once, and none of ten in a
// row for nothing.
TEST_P(EachTeam, MeetsNeitherAWallNorAWalkOver)
{
	constexpr int most = 10;
	constexpr double unhurt = 0.65;
	int level = fights.NeededLevel(1001, heroes), easy = 0;
	for(int stage = 1; stage <= 500 && level < AppConst::HeroLevelMax; ++stage)
	{
		const int before = level;
		// Takes level by reference, so a call after it was raised plays the same stage with the
		// stronger team.
		const auto play = [&] {
			return fights.Play(1000 + stage, Fights::Heroes(heroes, level, Fights::StarFor(level)));
		};
		Fights::Report fight = play();
		// The level won here is kept for the next stage. At the highest level the training stops,
		// and so does the loop over the stages.
		for(; !fight.isWon && level < AppConst::HeroLevelMax; fight = play()) ++level;
		// Counts stages in a row won with more than 65 percent of the health left; one harder
		// stage sets it back to 0.
		easy = fight.left > unhurt ? easy + 1 : 0;
		EXPECT_LE(easy, most) << "stage " << stage << " is a walk-over at level " << level;
		// The allowed leap grows with the level: 3 + 45 / 10 = 7 levels at 45, and 15 at 120.
		EXPECT_LE(level - before, 3 + before / 10) << "stage " << stage << " is a wall at level " << before;
		if(std::getenv("FIGHT_STEPS")) std::printf("stage %d: level %d, %.2f left\n", stage, level, fight.left);
	}
}
INSTANTIATE_TEST_SUITE_P(Stages, EachTeam, testing::Range(0, int(Fights::teams.size())));

// On a phone nobody sees who does what when those who strike stand in a heap.
TEST(Stages, WhoStrikesHasRoomBesideHisFriends)
{
	constexpr float shoulders = 0.8f, arm = 3;
	const Fights fights;
	int blows = 0, crowded = 0;
	for(const int stage : {3, 6, 10, 37, 54, 60, 95})
	{
		const auto fight = fights.Enter(1000 + stage, Fights::Heroes(Fights::teams[2], 10 + stage / 3, 3));
		const auto look = [&](const BaseAnimal& one) {
			// Leaves out those who strike from farther than 3. A fighter is counted anew in each
			// frame in which useSkill is set.
			if(!one.useSkill || one.info->normalAttSkillData->dis > arm) return;
			bool isAlone = true;
			fight->field.SideOf(one.animalType).Each([&](const BaseAnimal& other) {
				const bool isNear = glm::distance(one.position, other.position) < shoulders;
				// He himself and the dead do not crowd him; one living friend nearer than 0.8 is
				// enough to do so.
				isAlone = isAlone && (&other == &one || other.IsDead() || !isNear);
			});
			++blows;
			crowded += !isAlone;
		};
		for(; fight->result == FightResult::none && fight->field.now < 240; fight->Step(1 / 60.f))
		{
			fight->field.heroes.Each(look);
			fight->field.monsters.Each(look);
		}
	}
	EXPECT_LT(crowded, blows * 0.1);
}

namespace {

// Of all that big skills of heroes put on the field to strike or to heal: how much has found somebody.
class Reached : public FightWatcher
{
public:
	struct Count
	{
		int parts = 0, reached = 0;
	};
	// The entries add up over all fights that this watcher sees.
	std::map<int, Count> counts; // by skill

	// Follows an effect only if it belongs to the big skill of a hero, is of a kind that Reaches
	// can judge, and there was still a monster when it was placed. It begins as not having reached
	// anybody.
	void WasPlaced(const FightEffect& effect) override
	{
		using enum EffectShape::Kind;
		const SkillData& skill = effect.skill->Data();
		constexpr int bigSkill = 2;
		const EffectShape::Kind kind = effect.info.kind;
		if(effect.skill->side != AnimalType::hero || skill.attackPlay != bigSkill) return;
		if(!effect.skill->field.Nearest(effect.skill->field.monsters, effect.position)) return; // nobody is left
		if(kind == EffectHit || kind == Colliding || kind == AxeEffect) live.try_emplace(&effect, false);
	}
	void IsOver(const FightEffect& effect) override
	{
		// Taking the entry out drops the pointer together with it. The result is empty for effects
		// that were not followed.
		const auto over = live.extract(&effect);
		if(!over) return;
		Count& count = counts[effect.skill->Data().skillID];
		++count.parts;
		count.reached += over.mapped();
	}
	// Effects still running at the end are not counted. Their pointers must go before the fight
	// does, as Look would follow them, and a later effect at the same address would inherit the
	// old entry.
	void Forget() { live.clear(); } // the fight is over
	void Look(const FightField& field)
	{
		// Once an effect has found somebody this stays true, even if he walks away or falls.
		for(auto& [effect, hasReached] : live) hasReached = hasReached || Reaches(*effect, field);
	}

private:
	static bool Reaches(const FightEffect& effect, const FightField& field)
	{
		// Such an effect is bound to its target, so distance plays no part.
		if(effect.info.kind == EffectShape::EffectHit) return effect.target && !effect.target->IsDead();
		constexpr int friends = 2;
		// The cast is only valid for this kind. For the others the offset is zero, and both rounds
		// of the loop below test the same point.
		const vec3 axe =
		    effect.info.kind == EffectShape::AxeEffect ? static_cast<const AxeEffect&>(effect).LeftAxe() : vec3(0);
		// The direction turned by a quarter on the ground: forward (0, 0, 1) gives right (1, 0,
		// 0).
		const vec3 right(effect.forward.z, 0, -effect.forward.x);
		bool isNear = false;
		(effect.info.isSameCamp == friends ? field.heroes : field.monsters).Each([&](const BaseAnimal& one) {
			// The second axe mirrors the first, so the same offset is tried on both sides.
			for(const float aside : {axe.x, -axe.x})
			{
				const vec3 way = one.position - effect.position - right * aside - effect.forward * axe.z;
				// Height is ignored, and the radius of the body is added, so touching its edge is
				// enough.
				const bool touches = glm::length(vec2(way.x, way.z)) < effect.info.reach + one.model.radius;
				isNear = isNear || (touches && !one.IsDead());
			}
		});
		return isNear;
	}
	std::map<const FightEffect*, bool> live;
};

}

TEST(Stages, BigSkillsFindSomebody)
{
	const Fights fights;
	Reached reached;
	// The hero under test takes the second place in the team; 1001, 1002 and 1007 then stand in it
	// twice.
	for(const int hero :
	    {1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008, 1009, 1010, 1011, 1012, 1013, 1014, 1015, 1016})
		for(int stage = 3; stage <= 500; stage += 2)
		{
			const int level = PlannedLevel(stage);
			const auto fight =
			    fights.Enter(1000 + stage, Fights::Heroes({1007, hero, 1002, 1001}, level, Fights::StarFor(level)));
			fight->field.watcher = &reached;
			while(fight->result == FightResult::none && fight->field.now < 240)
			{
				fight->Step(1 / 60.f);
				reached.Look(fight->field);
			}
			reached.Forget();
		}
	for(const auto& [skill, count] : reached.counts)
	{
		if(std::getenv("FIGHT_STEPS")) std::printf("skill %d: %d of %d\n", skill, count.reached, count.parts);
		// At least 85 of 100 parts must find somebody. A skill that placed nothing of the followed
		// kinds has no entry and is not judged.
		EXPECT_GE(count.reached, count.parts * 0.85) << "skill " << skill;
	}
}

namespace {

// Whether somebody who stands still is struck, alone on the field.
bool StrikesAt(float distance, AnimalType side, const std::shared_ptr<BaseAnimalInfo>& info)
{
	struct Struck : FightWatcher
	{
		bool isStruck = false;
		void WasHit(const BaseAnimal&, const HitInfo&) override { isStruck = true; }
	} struck;
	const bool isHero = side == AnimalType::hero;
	const auto other = std::make_shared<BaseAnimalInfo>();
	other->modelPath = isHero ? "murk_2001" : "hero_1001";
	// With this much health the target does not fall before the three seconds are over.
	other->HP = other->maxHP = std::numeric_limits<int64_t>::max();
	FightField field;
	field.watcher = &struck;
	auto& sender = static_cast<Animal&>(field.Add(std::make_unique<Animal>(side, info)));
	BaseAnimal& target =
	    field.Add(std::make_unique<BaseAnimal>(isHero ? AnimalType::monster : AnimalType::hero, other));
	target.position.z = distance;
	// An empty normal attack makes sure that a blow can only come from the big skill. It is put
	// into the info of the caller, who goes on using it for the next distance.
	info->normalAttSkillData = std::make_shared<SkillData>(); // reaches nobody
	sender.UseSkill(info->bigSkillData, target);
	while(field.now < 3) field.Step(1 / 60.f);
	return struck.isStruck;
}

}

TEST(Stages, BigSkillsStrikeWhomTheyAreAimedAtFromWhereverTheyBegin)
{
	const Fights fights;
	const auto look = [](AnimalType side, const std::shared_ptr<BaseAnimalInfo>& info) {
		constexpr float touching = 0.7f, step = 0.1f;
		constexpr int himself = 3;
		const float farthest = info->bigSkillData->dis - 0.01f;
		if(info->bigSkillData->hitTargetType == himself) return;
		// Runs one step past the end and cuts the distance there, so the farthest place is tried
		// too: with a reach of 2 the last ones are 1.9 and 1.99.
		for(float distance = touching; distance < farthest + step; distance += step)
			EXPECT_TRUE(StrikesAt(std::min(distance, farthest), side, info)) << info->modelPath << " at " << distance;
	};
	for(const HeroInfo_Data& row : HeroInfo_Manage::DataArray())
	{
		const auto info = std::make_shared<HeroInfo>();
		info->Init(HeroData::CreateHeroData(row.ID, 1, 1), 0);
		look(AnimalType::hero, info);
	}
	for(const ModelMonsterInfo_Data& row : ModelMonsterInfo_Manage::DataArray())
	{
		const auto info = std::make_shared<MonsterInfo>();
		info->InitCheckPointMonster(row.ID, 1001, 0);
		look(AnimalType::monster, info);
	}
}

// In a team with one of each role everybody is the best of his role at some stages, and nowhere far behind.
TEST(Stages, EachHeroIsTheRightOneSomewhere)
{
	const Fights fights;
	std::map<int, int> best; // hero, stages
	int stages = 0;
	for(int stage = 1; stage <= 500; stage += 7, ++stages)
		for(size_t role = 0; role < 4; ++role)
		{
			std::map<int, int> needed; // hero, level
			// Starts from the same four for each role, so only the place of that role changes
			// while its heroes are compared.
			vector<int> team{1007, 1002, 1004, 1016};
			for(const HeroInfo_Data& hero : HeroInfo_Manage::DataArray())
				if(hero.Positioning == int(role) + 1)
					team[role] = hero.ID, needed[hero.ID] = fights.NeededLevel(1000 + stage, team);
			const int least = std::ranges::min_element(needed, {}, &std::pair<const int, int>::second)->second;
			for(const auto& [hero, level] : needed)
			{
				// Heroes who need the same lowest level all count as the best.
				best[hero] += level == least;
				// If the best needs level 40, nobody of his role may need more than 49.
				EXPECT_LE(level, least * 1.15 + 3) << hero << " at stage " << stage;
			}
		}
	for(const auto& [hero, times] : best)
	{
		if(std::getenv("FIGHT_STEPS")) std::printf("%d is the best at %d of %d stages\n", hero, times, stages);
		// 72 stages are tried, so each hero must be the best at 8 or more of them.
		EXPECT_GT(times, stages / 10) << hero;
	}
}

namespace {

// Somebody who looks in six times a day, spends all courage and badges on the team, and fights as long as it wins.
// He has what players of the whole story were seen to have: a full team and full pockets before the first stage.
class SteadyPlayer
{
public:
	// How many stages are won, so the next to fight is 1001 + stage and the last one won is 1000 +
	// stage.
	int stage = 0;

	explicit SteadyPlayer(const Fights& fights) : fights(fights) {}

	void PlayDay()
	{
		constexpr int visits = 6;
		constexpr double badgesEachDay = 60, cardsEachDay = 1.5; // for each of the five
		constexpr double minutesAway = 120, minutesFound = 80; // of courage, the second in boxes, tasks and events
		badges += badgesEachDay;
		cards += cardsEachDay;
		for(int visit = 0; visit < visits; ++visit)
		{
			// Before the first win there is no stage to set the rate. Afterwards each visit brings
			// 200 minutes at the rate of the last stage won.
			if(stage > 0)
				courage += (minutesAway + minutesFound) *
				    double(CheckPointSaveData::GetBeginHangUPExpCheckPoint(1000 + stage));
			do
				while(stage < 500 && fights.Play(1001 + stage, team).isWon) Win();
			while(Grow());
		}
	}

private:
	void Win()
	{
		// The row is that of the stage just won, and the counter moves on in the same expression.
		const CheckPoint_Data& row = *CheckPoint_Manage::GetDataByID(1001 + stage++);
		courage += double(row.LevelCount);
		if(row.LevelScience == Item::Badges) badges += double(row.LevelScienceCount);
	}
	// Stars as soon as they can be paid, and levels for the weakest hero.
	bool Grow()
	{
		bool hasGrown = false;
		while(true)
		{
			// Chosen anew in each round, since the last purchase may have made somebody else the
			// weakest. If he cannot be raised, no other hero gets a level instead.
			HeroData& least = *std::ranges::min_element(team, {}, &HeroData::level);
			const auto rising = std::ranges::find_if(team, [this](const HeroData& hero) { return MayRise(hero); });
			if(rising != team.end())
				badges -= rising->NeedUpStartCount(), ++rising->start;
			else if(least.level < least.GetMaxLevel() && double(least.LevelUpExp()) <= courage)
				courage -= double(least.LevelUpExp()), ++least.level;
			else
				return hasGrown;
			hasGrown = true;
		}
	}
	bool MayRise(const HeroData& hero) const
	{
		int spent = 0;
		// Cards are not taken away when spent, so the sum runs over all stars from the first up to
		// the next one and is compared with all cards ever received.
		HeroData one = HeroData::CreateHeroData(hero.ID, 1, 1);
		for(; one.start <= hero.start; ++one.start) spent += one.NeedUpStartCardCount();
		return hero.start < AppConst::HeroStarMax && spent <= cards && hero.NeedUpStartCount() <= badges;
	}

	const Fights& fights;
	Fights::Team team = Fights::Heroes({1007, 1002, 1009, 1003, 1001}, 1, 1);
	double courage = 12000, badges = 120, cards = 3;
};

}

TEST(Stages, ASteadyPlayerComesToTheEndOfTheRoad)
{
	const Fights fights;
	SteadyPlayer player(fights);
	int day = 0, standing = 0, longest = 0;
	// Continues from the day reached before, so the limits below belong to one and the same
	// player.
	const auto playUntil = [&](int last) {
		while(day < last && player.stage < 500)
		{
			const int before = player.stage;
			player.PlayDay();
			++day;
			if(std::getenv("FIGHT_STEPS")) std::printf("day %d: stage %d\n", day, player.stage);
			// Counts days in a row without a new stage; any progress sets it back to 0.
			standing = player.stage == before ? standing + 1 : 0;
			longest = std::max(longest, standing);
		}
	};
	// Stages after the first day, and at the end of the third, fourth and fifth chapter.
	for(const auto& [until, least, most] : {std::tuple{1, 35, 75}, {4, 90, 160}, {9, 180, 250}, {18, 240, 330}})
	{
		playUntil(until);
		EXPECT_GE(player.stage, least) << "a wall on day " << day;
		EXPECT_LE(player.stage, most) << "too easy until day " << day;
	}
	// Leaves at most 250 days in all, and stops earlier when stage 500 is won.
	playUntil(250);
	EXPECT_EQ(player.stage, 500);
	EXPECT_LT(longest, 25) << "days at one stage";
}
