// What skills do on a field, without tables or models: when they strike, whom, and how hard.
#include "host/basics/log.h"
#include "host/host.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/skill_base.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

// Wait and the loop that counts frames both step the field by this much, so strikes can only be
// seen at multiples of it.
constexpr float frame = 1 / 60.f;

// The fixture is the watcher of its own field: tests put fighters on it, start a skill with Use,
// let time pass with Wait, and then read what WasHit and WasPlaced have noted down. No fight
// manager takes part, so nobody acts unless a test makes him.
struct SkillsTest : testing::Test, FightWatcher
{
	// The fixed seed makes chance repeat from run to run. As a member declared before the field,
	// the host exists before it and is destroyed after it.
	Host host{Options{.seed = 1}};
	FightField field;
	struct Blow
	{
		int who;
		double time;
		int64_t num;
	};
	vector<Blow> blows;
	vector<string> seen; // effects that were placed

	SkillsTest()
	{
		ShowLog(false);
		field.watcher = this;
	}
	void WasHit(const BaseAnimal& who, const HitInfo& hit) override
	{
		// Keeps the ID and not a pointer, so a blow can still be read when the fighter has left
		// the field.
		blows.push_back({who.animalID, field.now, hit.num});
	}
	void WasPlaced(const FightEffect& effect) override { seen.push_back(effect.info.name); }

	// The field owns the fighter and the reference is only borrowed. The default health of 100000
	// against an attack of 100 lets a target outlive the blows of a test.
	BaseAnimal& Add(AnimalType type, vec3 place, int64_t attack = 100, int64_t HP = 100000, int64_t defense = 0)
	{
		const auto info = std::make_shared<BaseAnimalInfo>();
		info->attack = attack;
		info->defense = defense;
		info->HP = info->maxHP = HP;
		BaseAnimal& one = field.Add(std::make_unique<BaseAnimal>(type, info));
		one.position = place;
		return one;
	}
	BaseAnimal& Hero(vec3 place = vec3(0), int64_t attack = 100) { return Add(AnimalType::hero, place, attack); }
	BaseAnimal& Murk(vec3 place) { return Add(AnimalType::monster, place); }

	// Describes one effect by when it is placed, its kind, the times of its strikes and its reach.
	// WasPlaced notes effects by the name given here, which is the number of the time.
	static SkillEffect Effect(SkillEffect::Time time, EffectShape::Kind kind, vector<float> times, float reach = 0)
	{
		SkillEffect effect{
		    .effectTime = time, .effectPointName = "endPoint", .effectPointTargeter = SkillEffect::Sender};
		effect.effectPath.kind = kind;
		effect.effectPath.reach = reach;
		effect.effectPath.id = 1;
		effect.effectPath.name = std::to_string(int(time));
		effect.effectPath.type = effect.effectPath.isSameCamp = 1;
		effect.effectPath.checkTime = std::move(times);
		return effect;
	}
	// Callers mostly drop the returned pointer, and the strikes of the skill still come during
	// later steps. The tests pass as count the bullets of a fan or the targets of a chain, and as
	// through how many one bullet may hit.
	std::shared_ptr<SkillBase> Use(
	    BaseAnimal& sender, BaseAnimal& target, SkillData data, int count = 0, int through = 1000)
	{
		const auto skill = SkillBase::CreateSkill(
		    {sender.info, std::make_shared<SkillData>(std::move(data)), sender, target, count, through}, field);
		skill->Run(SkillRunType::attackPlay);
		return skill;
	}
	void Wait(float seconds)
	{
		// The small allowance keeps rounding in the summed frames from adding one step more than
		// was asked for.
		for(const double end = field.now + seconds - 1e-6; field.now < end;) field.Step(frame);
	}
	vector<double> TimesOf(const BaseAnimal& who) const
	{
		vector<double> times;
		// Rounds to twentieths of a second, because a strike is only noticed at the end of a
		// frame: one seen at 0.317 becomes round(6.34) / 20 = 0.3 and equals the literal in the
		// test.
		for(const Blow& blow : blows)
			if(blow.who == who.animalID) times.push_back(std::round(blow.time * 20) / 20);
		return times;
	}
};

}

TEST_F(SkillsTest, ABlowIsThePartOfTheAttackThatDefenceLeavesAndNeverNothing)
{
	const struct
	{
		int64_t attack;
		float factor;
		// The blow is attack times factor less defence, cut to a whole number and at least 1: 1000
		// * 1.5 - 300 = 1200, 100 - 200 is raised to 1, and 7 * 1.5 = 10.5 becomes 10.
		int64_t defence, num;
	} cases[]{{1000, 1.5f, 300, 1200}, {100, 1, 200, 1}, {101, 1, 100, 1}, {7, 1.5f, 0, 10}};
	for(const auto& [attack, factor, defence, num] : cases)
	{
		blows.clear();
		BaseAnimal& murk = Add(AnimalType::monster, vec3(1), 1, 100000, defence);
		Use(Hero(vec3(0), attack), murk, {.skillType = 1, .skillAddHit = factor});
		ASSERT_EQ(blows.size(), 1u) << "a skill without effects strikes at once";
		EXPECT_EQ(blows[0].num, num);
	}
}

TEST_F(SkillsTest, EffectsStrikeAtTheirTimes)
{
	BaseAnimal &hero = Hero(), &murk = Murk({1, 0, 0});
	Use(hero, murk, {.skillType = 1, .effects = {Effect(SkillEffect::AtHit, EffectShape::EffectHit, {.3f, .5f, .5f})}});
	Wait(3);
	// The times in the list are waits and not moments: the first blow comes after .3, the second
	// .3 later and the third .5 after that.
	EXPECT_EQ(TimesOf(murk), (vector{.3, .6, 1.1}));

	blows.clear();
	// The clock goes back to zero so that the second skill can be compared with the same times as
	// the first.
	field.now = 0;
	BaseAnimal& late = Murk({0, 0, 1});
	Use(hero, murk,
	    {.skillType = 2, .effects = {Effect(SkillEffect::AtHit, EffectShape::Colliding, {.3f, .5f, .5f}, 2)}});
	Wait(.8f);
	// By now the windows at .3 and .6 have passed. At 9 he is far outside the reach of 2 when the
	// one at 1.1 opens.
	late.position.x = 9;
	Wait(2);
	EXPECT_EQ(TimesOf(murk), (vector{.3, .6, 1.1})) << "once in each window";
	EXPECT_EQ(TimesOf(late), (vector{.3, .6})) << "who leaves is spared";
}

TEST_F(SkillsTest, AreasThatStayStrikeAgainAndAgainAndSparesFriends)
{
	BaseAnimal &hero = Hero(), &friendly = Hero({1, 0, 0}), &murk = Murk({1, 0, 1});
	SkillEffect fire = Effect(SkillEffect::AtHit, EffectShape::Colliding, {.5f}, 3);
	fire.effectPath.loop = true;
	// A strike each .5 seconds fits four times into 2.2 seconds; the fifth would come at 2.5.
	fire.effectPath.seconds = 2.2f;
	Use(hero, murk, {.skillType = 2, .effects = {fire}});
	Wait(4);
	EXPECT_EQ(TimesOf(murk), (vector{.5, 1., 1.5, 2.}));
	EXPECT_TRUE(TimesOf(friendly).empty());
}

TEST_F(SkillsTest, AFanOfBulletsGoesThroughAsManyAsItMay)
{
	BaseAnimal& hero = Hero();
	vector<BaseAnimal*> row;
	// Five bullets fly 15 degrees apart, from -30 to 30, so the Murk at 45 degrees, last in the
	// row, must be missed.
	for(const int angle : {0, 15, -15, 30, -30, 45})
		row.push_back(&Murk(vec3(std::sin(glm::radians(float(angle))), 0, std::cos(glm::radians(float(angle)))) * 6.f));
	// Stands behind the first of the row on the same line, so he is only struck if the bullet goes
	// on through the one in front.
	BaseAnimal& behind = Murk({0, 0, 8});
	SkillEffect bullet = Effect(SkillEffect::Shot, EffectShape::LineBullet, {}, .1f);
	Use(hero, *row[0], {.dis = 10, .skillType = 6, .effects = {bullet}}, 5);
	Wait(2);
	for(size_t i = 0; i < row.size(); ++i) EXPECT_EQ(TimesOf(*row[i]).size(), i < 5 ? 1u : 0u) << i;
	EXPECT_EQ(TimesOf(behind).size(), 1u);

	blows.clear();
	Use(hero, *row[0], {.dis = 10, .skillType = 6, .effects = {bullet}}, 1, 1);
	Wait(2);
	EXPECT_EQ(blows.size(), 1u) << "it bursts at the first";
}

TEST_F(SkillsTest, LobsTakeTheirTimeAndVanishWhenNobodyIsLeftToHit)
{
	BaseAnimal &hero = Hero(), &murk = Murk({0, 0, 4});
	const SkillEffect lob = Effect(SkillEffect::Shot, EffectShape::ParabolaBullet, {});
	SkillEffect burst = Effect(SkillEffect::Impact, EffectShape::Colliding, {0}, 1);
	burst.effectPointTargeter = SkillEffect::Own;
	const auto framesUntilBurst = [&](int skillType, bool dies) {
		seen.clear();
		Use(hero, murk, {.skillType = skillType, .effects = {lob, burst}});
		if(dies) murk.Dead();
		// The lob is the first effect seen and the burst the second. About 36 frames are 0.6
		// seconds of flight; reaching the limit of 80 means that the burst was not placed.
		int frames = 0;
		for(; frames < 80 && seen.size() < 2; ++frames) field.Step(frame);
		return frames;
	};
	EXPECT_NEAR(framesUntilBurst(3, false), 36, 1);
	// Must come last, because the same Murk serves both calls and stays dead after this one.
	EXPECT_EQ(framesUntilBurst(5, true), 80);
}

TEST_F(SkillsTest, LightningLeapsAndThunderStrikesOthersEachTime)
{
	BaseAnimal &hero = Hero(), &first = Murk({0, 0, 3});
	// Each stands 4 behind the one before. With a count of 3 the lightning strikes at 3, 7 and 11,
	// and has no leap left for the one at 15.
	vector<BaseAnimal*> others{&Murk({0, 0, 7}), &Murk({0, 0, 11}), &Murk({0, 0, 15})};
	const SkillEffect strike = Effect(SkillEffect::Impact, EffectShape::EffectHit, {0});
	Use(hero, first,
	    {.skillType = 8, .effects = {Effect(SkillEffect::Flash, EffectShape::ChainLightningBullet, {}), strike}}, 3);
	Wait(1);
	EXPECT_EQ(TimesOf(first).size(), 1u);
	for(size_t i = 0; i < others.size(); ++i)
		EXPECT_EQ(TimesOf(*others[i]).size(), i < 2 ? 1u : 0u) << "two leaps, " << i;

	blows.clear();
	// A reach of 12 takes in those at 3, 7 and 11. Although five strikes are allowed, only three
	// fall, since nobody is chosen twice.
	Use(hero, first, {.dis = 12, .skillType = 9, .effects = {strike}}, 5);
	Wait(3);
	EXPECT_EQ(blows.size(), 3u) << "everybody within reach, once";
}

// --- Buffs ------------------------------------------------------------------------

namespace {

// The key comes from the type, so two buffs of one type share it, and refresh decides whether the
// second renews the first or runs beside it.
BuffData Buff(BuffType type, float value, float seconds, bool refresh = true)
{
	return {.value = value,
	    .isRefresh = refresh,
	    .buffTime = seconds,
	    .intervalTime = 1,
	    .buffType = type,
	    .buffKey = int(type)};
}

}

TEST_F(SkillsTest, PoisonTicksUntilItsTimeIsUpAndOnceMore)
{
	for(const bool refresh : {true, false})
	{
		blows.clear();
		field.now = 0;
		BaseAnimal& murk = Murk(vec3(0));
		for(int i = 0; i < 2; ++i) SkillBase::CreateBuff(Buff(BuffType::continueHitHP, .5f, 3.5f, refresh), murk);
		Wait(8);
		// One poison of 3.5 seconds with a tick each second makes five blows. A refreshed one
		// stays a single poison, while two side by side make ten.
		EXPECT_EQ(TimesOf(murk).size(), refresh ? 5u : 10u);
		EXPECT_TRUE(murk.buffList.empty());
	}
}

TEST_F(SkillsTest, ShieldsBreakFirstAndOnlyTheNewestCounts)
{
	BaseAnimal& hero = Hero();
	int errors = 0; // these buffs show nothing
	const auto listening = Logged().Listen([&](Level level, const string&) { errors += level == Level::Error; });
	for(int i = 0; i < 2; ++i) SkillBase::CreateBuff(Buff(BuffType::Shields, 1, 60), hero);
	EXPECT_EQ(errors, 0);
	const int64_t whole = hero.info->HP;
	hero.Hit({.num = 30});
	EXPECT_EQ(hero.info->HP, whole);
	hero.Hit({.num = 90});
	// 30 and 90 make 120, of which 20 reach his health, so the two shields together held 100 and
	// not 200.
	EXPECT_EQ(hero.info->HP, whole - 20);
	// The shields were given 60 seconds, so if they are gone after two it is because they broke.
	Wait(2);
	EXPECT_FALSE(hero.HasBuff(BuffType::Shields));
}

TEST_F(SkillsTest, NobodyIsPushedWhileFrozenNorHealedOrHeldWhenDead)
{
	BaseAnimal& murk = Murk(vec3(0));
	murk.Repulse({1, 0, 0});
	Wait(.5f);
	EXPECT_NEAR(murk.position.x, 3, .2f);
	SkillBase::CreateBuff(Buff(BuffType::Ice, 0, 9), murk);
	murk.Repulse({1, 0, 0});
	Wait(.5f);
	EXPECT_NEAR(murk.position.x, 3, .2f);

	murk.Hit({.num = 1 << 30});
	EXPECT_TRUE(murk.IsDead());
	murk.AddHP({.num = 5});
	SkillBase::CreateBuff(Buff(BuffType::coma, 0, 9), murk);
	EXPECT_EQ(murk.info->HP, 0);
	EXPECT_FALSE(murk.HasBuff(BuffType::coma));
	// The field removes the body during this wait, so murk must not be used after it.
	Wait(1.6f);
	EXPECT_EQ(field.monsters.Count(), 0) << "the fallen leave after a while";
}
