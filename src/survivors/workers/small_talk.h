#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

using namespace host;

class Worker;

// Now and then somebody in view says something: who has nothing to do, who works, who is ill, who waits for his meal.
struct SmallTalk
{
	int talkId = 0; // row of Talk
	int seconds = 0; // between two remarks
	bool isAtWorkTime = true;
	bool (*speaks)(const Worker& worker);

	static span<const SmallTalk> All();
	static void Say(int talkId, const vector<Worker*>& speakers); // one of them
	vector<Worker*> Speakers() const;
	Routine Run() const; // goes on for good
};

}
