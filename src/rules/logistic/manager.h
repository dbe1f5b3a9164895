#pragma once
#include "engine/singleton.h"
#include "host/basics/event.h"
#include "rules/logistic/skills.h"
#include "rules/logistic/timed_buffs.h"
#include <deque>

namespace TessaryGame {

// What the rest of the game asks the delivery mode, and what its panels tell each other. The mode's state is
// `PlayerDataManager::logisticsBaseData()`.
class LogisticBaseManager : public CSingleton<LogisticBaseManager>
{
public:
	// Bonuses of the activities; 1, which changes nothing, in all other places.
	static float GetSkillRatio(E_ActiveSkillType type);
	static float GetBuffBoost(GameBuffType type);
	static void AddBuff(int id); // starts a bonus, or lets it last longer

	static int SpinPrice(int bet = 1); // coins of a spin of the drum or the wheel
	static bool IsEnoughGameCoin(); // for the smallest bet

	void UpdateRank(); // several times a second while the player is there
	Event<> RefreshRankViewEvent; // places or scores have changed

	// Popups that open one after another. Each calls for the next when it closes.
	std::deque<Action> ToBeOpenedUI;
	void ToBeOpenedNextUI();
};

}
