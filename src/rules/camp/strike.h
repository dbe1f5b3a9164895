#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct Strike_Data;

// Who has lost too many friends lays down his tools. A strike ends by itself after some minutes; before that the keeper
// of the watchtower can talk people back to work, with a gift from the stores or without.
struct Strike
{
	static bool IsDue(); // nothing is left of the camp's satisfaction
	static vector<int> Strikers();
	static vector<int> GoBack(int count); // to work: the last ones first. Answers who; with the last one it is over

	static int HeroID(); // who leads the talks
	static int WinsBack(const Strike_Data& offer); // how many people
	static int PaysWith(); // the camp's main product
	static double Price(const Strike_Data& offer); // minutes of it, as if everybody was at work
	static bool IsHeroFit(const Strike_Data& offer);

	enum class Answer
	{
		Agreed,
		NoTalksLeft,
		Short, // of what it costs
		Ignored
	};
	static Answer Talk(int index, vector<int>& back); // about one of the offers in TalkIDList; back: who goes to work
};

}
