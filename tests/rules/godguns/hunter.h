#pragma once
#include "rules/fight/skill_data.h"
#include "rules/godguns/guns_stage.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

// Plays hunts as somebody does who has learned them: he keeps away from the nearest Murks, walks back towards what
// he cannot reach, and takes the first talent that is offered.
class Hunter : HuntWatcher
{
public:
	struct Report
	{
		bool isWon = false;
		double seconds = 0;
		int level = 1, talents = 0;
		int64_t gold = 0, points = 0;
	};

	Report Hunt(int stageID)
	{
		constexpr float frame = 1 / 30.f;
		constexpr double longest = 900;
		GodGunsStage hunt(stageID);
		stage = &hunt;
		hunt.watcher = this;
		report = {};
		hunt.BeginGame();
		while(hunt.state == GodGunsSceneStateType::attack && hunt.field.now < longest)
		{
			hunt.hero->HeroControl(Push(), frame);
			hunt.Step(frame);
		}
		report.seconds = hunt.field.now;
		report.level = hunt.hero->heroInfo.level;
		report.gold = hunt.Gold;
		report.points = hunt.Score;
		return report;
	}

private:
	void MayChoose() override
	{
		stage->talents.InitTalentData();
		if(const auto card = stage->talents.RandomTalent()) stage->GetTalent(card->ID);
		++report.talents;
	}
	void HasEnded(bool isWon) override { report.isWon = isWon; }

	vec2 Push() const
	{
		constexpr float tooNear = 4.5f;
		const GodGunsHero& hero = *stage->hero;
		const BaseAnimal* const prey =
		    stage->Boss() ? stage->Boss() : stage->field.Nearest(stage->field.monsters, hero.position);
		vec3 way(0);
		stage->field.monsters.Each([&](const BaseAnimal& murk) {
			const vec3 from = hero.position - murk.position;
			const float distance = std::max(glm::length(from), 0.1f);
			if(!murk.IsDead() && distance < tooNear) way += from / (distance * distance);
		});
		if(prey && glm::distance(prey->position, hero.position) > hero.info->normalAttSkillData->dis * 0.7f)
			way += glm::normalize(prey->position - hero.position) * 0.4f;
		const float length = glm::length(way);
		return length > 0.01f ? vec2(way.x, way.z) / length : vec2(0);
	}

	GodGunsStage* stage = nullptr;
	Report report;
};

}
