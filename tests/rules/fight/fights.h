#pragma once
// Whole fights by the real rules and tables, without a picture.
#include "config/fight_const.h"
#include "config/stage_tables.h"
#include "host/files/assets.h"
#include "rules/fight/skill_data.h"
#include "rules/fight/stage_fight.h"
#include "rules/heroes/hero_save_data.h"
#include "tests/rules/camp.h"

struct Fights
{
	Camp camp{2};
	std::vector<TessaryGame::FightPlaces> places; // for each way to line up

	Fights()
	{
		Camp::Data::heroSaveData().attackOperation = 2; // big skills as soon as they are ready
		const auto scene = host::Load<host::Object>("GameFightScene", "GameFightScene");
		for(int lineUp = 0; lineUp < 3; ++lineUp) places.push_back(TessaryGame::FightPlaces::Of(*scene, lineUp));
	}

	struct Report
	{
		bool isWon = false;
		double seconds = 0;
		double left = 0; // of the team's health
	};
	using Team = std::vector<TessaryGame::HeroData>;
	// Those that the story gives, after a day, two and five, and three that somebody else may like.
	static inline const std::vector<std::vector<int>> teams{{1002, 1003, 1001}, {1002, 1003, 1001, 1004},
	    {1007, 1002, 1003, 1001, 1004}, {1007, 1012, 1002, 1014, 1016}, {1009, 1006, 1008, 1013, 1005},
	    {1015, 1010, 1003, 1008, 1011}};
	static Team Heroes(const std::vector<int>& heroes, int level, int star)
	{
		Team team;
		for(const int hero : heroes) team.push_back(TessaryGame::HeroData::CreateHeroData(hero, level, star));
		return team;
	}

	// Ids from 1001 on are stages, those below belong to the wasteland.
	static TessaryGame::JumpFightSceneData FightOf(int id)
	{
		using enum TessaryGame::FightSceneType;
		const TessaryGame::CheckPoint_Data* const stage = TessaryGame::CheckPoint_Manage::GetDataByID(id);
		return {.fightSceneType = stage ? checkpoint : wasteClean,
		    .checkPointID = id,
		    .heroInitPointIndex = stage ? stage->HeroPoint - 1 : 0,
		    .firstMonsterIndex = stage ? stage->MonsterLocation.front() : 1};
	}
	std::unique_ptr<TessaryGame::StageFight> Enter(int id, const Team& team) const
	{
		const TessaryGame::JumpFightSceneData data = FightOf(id);
		auto fight = std::make_unique<TessaryGame::StageFight>(data, places[size_t(data.heroInitPointIndex)]);
		Begin(*fight, team);
		return fight;
	}
	static void Begin(TessaryGame::StageFight& fight, const Team& team)
	{
		for(size_t slot = 0; slot < team.size(); ++slot) fight.CreateHeroModel(team[slot], int(slot));
		fight.BeginGame();
	}
	Report Play(int id, const Team& team) const
	{
		constexpr double longest = 240;
		const auto fight = Enter(id, team);
		while(fight->result == TessaryGame::FightResult::none && fight->field.now < longest) fight->Step(1 / 60.f);
		double left = 0, whole = 0;
		for(const TessaryGame::HeroData& hero : team) whole += double(hero.GetMaxHP());
		fight->fightHeroManager.Each([&](const TessaryGame::Hero& hero) { left += double(hero.info->HP); });
		return {fight->result == TessaryGame::FightResult::won, fight->field.now, left / whole};
	}
	// The lowest level at which they win, 181: none. Without a star they have as many as the level takes.
	int NeededLevel(int id, const std::vector<int>& heroes, int star = 0) const
	{
		int low = 1, high = TessaryGame::AppConst::HeroLevelMax + 1;
		while(low < high)
		{
			const int level = (low + high) / 2;
			if(Play(id, Heroes(heroes, level, star ? star : StarFor(level))).isWon)
				high = level;
			else
				low = level + 1;
		}
		return low;
	}
	static int StarFor(int level)
	{
		TessaryGame::HeroData hero = TessaryGame::HeroData::CreateHeroData(1001, level, 1);
		while(hero.GetMaxLevel() < level) ++hero.start;
		return hero.start;
	}
};
