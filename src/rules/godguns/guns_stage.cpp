/*
 * Runs one hunt on the range: it sends Murks in waves, counts the fallen, hands out gold, points,
 * experience and talents, and pays at the end. The state goes from hangup through attack to end,
 * and nearly every step asks for it first. Step drives the field and the spawning; fallen Murks
 * come back through HasFallen, which moves the wave on or ends the game. The watcher is told of
 * what happens.
 */
#include "rules/godguns/guns_stage.h"
#include "config/godguns_const.h"
#include "config/godguns_hero_tables.h"
#include "config/godguns_stage_tables.h"
#include "config/items.h"
#include "host/basics/numbers.h"
#include "host/basics/parse.h"
#include "host/basics/random.h"
#include "rules/godguns/hunt_events.h"
#include "rules/player_data_manager.h"
#include <ranges>

namespace TessaryGame {

namespace {

// Stands in until a real watcher is set, so that calls need no null check.
HuntWatcher& Nobody()
{
	static HuntWatcher nobody;
	return nobody;
}

const GodGunsCheckPoint_Data& RowOf(int checkPointID)
{
	// Static, so the reference outlives the call. Its empty lists make CreateMonster return before
	// it reads a wave.
	static const GodGunsCheckPoint_Data none;
	const GodGunsCheckPoint_Data* const row = StageRow(checkPointID);
	return row ? *row : none;
}

}

GodGunsStage::GodGunsStage(int checkPointID)
    : checkPointID(checkPointID),
      row(RowOf(checkPointID)),
      meadow(row.SceneName),
      watcher(&Nobody())
{
	// Built in the body, as its constructor already reads the stage's talents through the
	// reference.
	const auto info = std::make_shared<GodGunsHeroInfo>(*this);
	hero = &static_cast<GodGunsHero&>(field.Add(std::make_unique<GodGunsHero>(info, *this)));
	hero->position = meadow.heroPoint;
	field.isFighting = true;
}

void GodGunsStage::BeginGame()
{
	// A hunt begins only from hangup; one that has ended can't be started again.
	if(state != GodGunsSceneStateType::hangup) return;
	state = GodGunsSceneStateType::attack;
	gameStartTime = field.now;
	Gold = Score = 0;
	talents.InitTalentData();
}

void GodGunsStage::Step(float dt)
{
	field.Step(dt);
	// The order matters: the meadow learns where the hunter has walked to, then everybody is put
	// outside its obstacles, and orbs are measured from the corrected place.
	meadow.SetPoint(hero->position);
	for(const Fighters* const side : {&field.heroes, &field.monsters})
		side->Each([this](BaseAnimal& one) { one.position = meadow.Outside(one.position); });
	TakeOrbs();
	if(field.now >= nextSpawn) SendMurks();
}

// --- Waves ----------------------------------------------------------------------------

void GodGunsStage::SendMurks()
{
	constexpr double quiet = 2;
	int attempts = 1;
	nextSpawn = field.now + quiet;
	if(state == GodGunsSceneStateType::attack)
	{
		size_t phase = 0;
		// The last start that has passed wins, so the times have to ascend: with 0, 60 and 120,
		// second 75 is phase 1. The same index reads the count and the interval.
		for(size_t i = 0; i < AppConst::GameTimeCreateMonster.size(); ++i)
			if(AppConst::GameTimeCreateMonster[i] <= field.now - gameStartTime) phase = i;
		attempts = AppConst::GameCreateMonsterCount[phase];
		nextSpawn = field.now + AppConst::GameCreateMonsterInterval[phase];
	}
	for(int i = 0; i < attempts; ++i) CreateMonster();
}

// "101|102|205"
static vector<int> KindsOf(string_view list)
{
	vector<int> kinds;
	for(const auto part : std::views::split(list, '|'))
		if(int64_t id = 0; ParseNumber(string_view(part.begin(), part.end()), id)) kinds.push_back(int(id));
	return kinds;
}

int GodGunsStage::NextMonster()
{
	const size_t i = size_t(wave);
	// The boss comes once the wave's quota has fallen. While it lives, ordinary kinds keep coming.
	if(state == GodGunsSceneStateType::attack && !boss && fallen >= row.SkillMonsterCount.at(i)) return row.BOSS.at(i);
	const vector<int> kinds = KindsOf(row.MonsterConfiguration.at(i));
	return kinds.empty() ? 0 : kinds[size_t(Random::Int(0, int(kinds.size())))];
}

void GodGunsStage::CreateMonster()
{
	constexpr float around = 2;
	const vector<vec3> points = meadow.GetMonsterCreatePoint(hero->position);
	// A full field holds back the boss too; it comes at a later attempt.
	const bool isFull = field.monsters.Count() > AppConst::GodGunsMonsterMaxCount;
	if(state == GodGunsSceneStateType::end || isFull || points.empty() || row.MonsterConfiguration.empty()) return;
	const int id = NextMonster();
	if(id == 0) return CheckEndGame(); // a wave without a boss
	const auto info = std::make_shared<GodGunsMonsterInfo>();
	info->Init(id, *this);
	auto& murk = static_cast<GodGunsMonster&>(field.Add(std::make_unique<GodGunsMonster>(info, *this)));
	murk.position = points[size_t(Random::Int(0, int(points.size())))] +
	    vec3(Random::Float(-around, around), 0, Random::Float(-around, around));
	murk.LookAt(hero->position);
	watcher->HasCome(murk);
	if(info->monsterType == GodGunsMonsterInfo::Boss) boss = murk;
}

void GodGunsStage::CheckEndGame()
{
	boss = nullptr;
	// With three waves, the fall of the boss of wave 2 ends the game, since 2 + 1 reaches the
	// size. The wave number then stays, so Progress remains valid.
	if(size_t(wave + 1) >= row.SkillMonsterCount.size()) return EndGame();
	fallen = 0;
	++wave;
}

int GodGunsStage::MurksUntil(int end) const
{
	int murks = 0;
	for(int i = 0; i < end; ++i) murks += row.SkillMonsterCount[size_t(i)];
	return murks;
}

float GodGunsStage::Progress() const
{
	const int total = TotalMurks();
	// Waves of 20, 30 and 50 with 15 fallen in the second give 35 of 100, or 0.35.
	return total > 0 ? std::min(float(MurksUntil(wave) + fallen) / float(total), 1.f) : 0;
}

// --- What a fallen Murk leaves --------------------------------------------------------

void GodGunsStage::HasFallen(const GodGunsMonster& murk)
{
	const GodGunsMonsterInfo& info = murk.monsterInfo;
	watcher->HasFallen(murk);
	// EndGame kills the remaining Murks after setting this state; without the test each of them
	// would still pay.
	if(state == GodGunsSceneStateType::end) return;
	AddDrop(Item::RangeGold, info.goldDrop);
	AddDrop(Item::RangePoints, info.scoreDrop);
	if(state != GodGunsSceneStateType::attack) return;
	Module<HuntEvents>().GodGunsEvent.Raise(GodGunsEventEnum::monsterDead);
	// Ordinary Murks that fall beside the boss can't lift the count above the quota, which would
	// spoil Progress.
	if(info.monsterType == GodGunsMonsterInfo::Boss)
		CheckEndGame();
	else
		fallen = std::min(fallen + 1, row.SkillMonsterCount.at(size_t(wave)));
	// The boss's fall may just have ended the game.
	if(state == GodGunsSceneStateType::end) return;
	AddExp(info.addExp);
	DropExp(murk.position);
}

void GodGunsStage::AddDrop(int item, int64_t value)
{
	// Multiplied once for both the player's store and the hunt's total. Anything that isn't gold
	// counts as Score, so only these two items may be passed.
	value *= PlayerDataManager::godGunsSaveData().Triple();
	PlayerDataManager::AddItemNum(item, double(value));
	(item == Item::RangeGold ? Gold : Score) += value;
}

void GodGunsStage::AddExp(int exp)
{
	if(state != GodGunsSceneStateType::attack) return;
	watcher->HasGained(exp);
	if(!hero->heroInfo.AddExp(exp)) return;
	watcher->HasRisen();
	if(++choices == 1) OfferTalent(); // the next one comes when this one is taken
}

void GodGunsStage::OfferTalent()
{
	constexpr double cheers = 2;
	field.After(cheers, [this] {
		// Asked again, as the hunt may have ended during the two seconds.
		if(state == GodGunsSceneStateType::attack) watcher->MayChoose();
	});
}

void GodGunsStage::DropExp(vec3 place)
{
	// One roll serves both limits: with 30 for little and 10 for big, 0 to 9 drops a big orb, 10
	// to 29 a little one, and the rest nothing.
	const int chance = Random::Int(0, 100);
	if(chance >= AppConst::GodGunsDropLittleExp) return;
	const bool isBig = chance < AppConst::GodGunsDropBigExp;
	orbs.push_back({++lastOrb, place + vec3(Random::Float(-1, 1), 0, Random::Float(-1, 1)),
	    isBig ? AppConst::GodGunsBigExp : AppConst::GodGunsLittleExp, isBig});
	watcher->WasDropped(orbs.back(), place);
}

void GodGunsStage::TakeOrbs()
{
	constexpr float reach = 1.2f;
	constexpr double flies = 0.2;
	std::erase_if(orbs, [this](const GodGunsExp& orb) {
		if(glm::distance(orb.place, hero->position) > reach) return false;
		watcher->WasTaken(orb);
		// Copies the amount, because the orb is erased before the delay is over. AddExp tests the
		// state again when it arrives.
		field.After(flies, [this, exp = orb.exp] { AddExp(exp); });
		return true;
	});
}

void GodGunsStage::GetTalent(int id)
{
	// Uses up a choice even if the id turns out to be unknown, so the next waiting one is still
	// offered.
	if(choices > 0 && --choices > 0) OfferTalent();
	const Talent_Data* const talent = talents.GetTalent(id);
	if(!talent) return;
	if(talent->Type == GodGunsTalentManager::Revives) ++hero->heroInfo.reviveCount;
	if(talent->Type == GodGunsTalentManager::GivesSkill) hero->heroInfo.AddBigSkill(talents.Find(id)->UpId());
	// Comes last, so that the values include the talent just taken.
	hero->heroInfo.RefreshInfo();
}

// --- The end --------------------------------------------------------------------------

void GodGunsStage::EndGame()
{
	if(state == GodGunsSceneStateType::end) return;
	// Set before the Murks die, so that their reports neither pay nor end the game again.
	state = GodGunsSceneStateType::end;
	field.monsters.Each([](BaseAnimal& murk) {
		murk.info->HP = 0;
		murk.Dead();
	});
	clearTime = field.now - gameStartTime;
	hero->RemoveAttackEffect();
	// A hunter who lies fallen but still has a revival counts as the winner.
	const bool isWon = !hero->IsDead() || hero->heroInfo.reviveCount > 0;
	if(isWon) Pay();
	watcher->HasEnded(isWon);
}

void GodGunsStage::Pay()
{
	const int beyond = StagesBeyondTable(checkPointID);
	for(size_t i = 0; i < std::min(row.LevelReward.size(), row.LevelCount.size()); ++i)
	{
		const int item = row.LevelReward[i], count = row.LevelCount[i];
		if(item == Item::RangeGold)
			AddDrop(item, count + ToInt(AppConst::GodGunsClearGold * beyond));
		else if(item == Item::RangePoints)
			AddDrop(item, count + ToInt(AppConst::GodGunsClearScore * beyond));
		else
		{
			// Other items skip AddDrop and so its multiplier; alsoWon keeps them apart from Gold
			// and Score.
			PlayerDataManager::AddItemNum(item, count);
			alsoWon.push_back({item, double(count)});
		}
	}
	PlayerDataManager::godGunsSaveData().NextCheckPoint();
}

}
