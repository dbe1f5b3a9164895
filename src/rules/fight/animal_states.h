#pragma once

namespace TessaryGame {

enum class AnimalType
{
	hero = 1,
	monster
};

enum class AnimalStateType
{
	none = -1,
	idle = 1,
	move,
	attack,
	die = 5,
	clear,
	cheer
};

// What a fighter is seen doing: the "state" of his model's clips.
enum class AnimalActionStateType
{
	none = -1,
	idle = 1,
	move,
	bigSkill,
	normalAttack,
	die,
	walk,
	clear,
	cheer,
	work,
	moveAttack
};

}
