#pragma once
#include "engine/base.h"
#include "rules/reward_info.h"

namespace TessaryGame {

enum class ChapterTaskType // what a task of any list can ask for
{
	UpBuild = 1,
	Collect,
	Build,
	SurvivorLive,
	SurvivorEat,
	SurvivorWork,
	upHeroLv,
	rescueHero,
	repairBuild,
	killEnemy,
	useItem,
	levelUpWeapon,
	collectScore,
	collectResource,
	collectHeroExp,
	buildYunshuNum,
	watchTv,
	battleSuccess,
	openBox,
	useDiamond,
	openPintuBox,
	allHeroUpStar,
	goActivityScene,

	// Of the season pass.
	rangeSteps = 101, // steps of points on the Night Range
	login,
	heroLevelUps,
	buildingsDone, // new ones and new levels
	films,
	whistles
};

// A task as all of the game sees it, whichever table its row stands in. Conditions, words and ways to the place where
// it is done read nothing else.
struct TaskRow
{
	int id = 0;
	ChapterTaskType type{};
	double target = 1;
	int building = 0; // for repairBuild a repair
	int track = 0; // of UpBuild: 0 the building's level, 1 its work, 2 its decoration
	int item = 0, hero = 0, piece = 0, weapon = 0;
	int door = 0; // of the storehouse, from 1

	// Its place in the list.
	int previous = 0; // it is offered once that one is complete
	bool waits = false; // and cannot be complete before
	bool onlyShown = false; // counts nothing while it is not shown
	bool repeats = false; // comes again after each claim

	// What the player reads and gets.
	const vector<int>* words = nullptr; // of the table, until that is read anew
	string_view icon;
	bool rises = false; // the icon bears an arrow in place of a plus
	RewardInfo reward; // an item or a box
	bool inMinutes = false; // of the reward
};

// How far the player is. Most types read the camp; what happens once and leaves no trace there was counted.
double TaskValue(const TaskRow& task, double counted);

}
