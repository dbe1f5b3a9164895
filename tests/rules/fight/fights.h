#pragma once
// Whole fights by the real rules and tables, without a picture.
#include "config/app_const.h"
#include "host/assets.h"
#include "rules/fight/skill_data.h"
#include "rules/fight/stage_fight.h"
#include "rules/heroes/hero_save_data.h"
#include "tests/rules/camp.h"

struct Fights
{
	Camp camp{2};
	TessaryGame::FightPlaces places;

	Fights()
	{
		Camp::Data::heroSaveData().attackOperation = 2; // big skills as soon as they are ready
		places = TessaryGame::FightPlaces::Of(*host::Load<host::Object>("GameFightScene", "GameFightScene"), 0);
	}

	struct Report
	{
		bool isWon = false;
		double seconds = 0;
	};
	using Team = std::vector<TessaryGame::HeroData>;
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
		return {.fightSceneType = id < 1001 ? wasteClean : checkpoint, .checkPointID = id, .firstMonsterIndex = 1};
	}
	static void Begin(TessaryGame::StageFight& fight, const Team& team)
	{
		for(size_t slot = 0; slot < team.size(); ++slot) fight.CreateHeroModel(team[slot], int(slot));
		fight.BeginGame();
	}
	Report Play(int id, const Team& team) const
	{
		constexpr double longest = 240;
		TessaryGame::StageFight fight(FightOf(id), places);
		Begin(fight, team);
		while(fight.result == TessaryGame::FightResult::none && fight.field.now < longest) fight.Step(1 / 60.f);
		return {fight.result == TessaryGame::FightResult::won, fight.field.now};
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
