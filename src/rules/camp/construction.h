#pragma once
#include "rules/camp/build_rules.h"

namespace TessaryGame {

// What the player decides about buildings. Each answer but Done leaves everything as it was; the map shows the rest.
struct Construction
{
	enum class Answer
	{
		Done, // and paid
		Short, // of what it costs
		Waits, // for something else, or there is nothing to do
		BuildersBusy
	};
	static size_t Builders(); // how many buildings can be in their hands at once

	// Where the tutorial or a developer leads, nobody asks, and it costs at most what is there.
	static Answer Begin(int building, bool isLed = false);
	static Answer Raise(BuildTrack track, int building, bool isLed = false);

	static Answer BuyArtifact(int building); // for glints

	struct Ended
	{
		int building;
		bool isNew; // it stands now; else it has risen
	};
	static vector<Ended> EndDue(); // what has had its time

	enum class Haste
	{
		Glints, // end it at once
		Whistles // take some minutes off
	};
	static int Price(int building, Haste how);
	static Answer PayHaste(int building, Haste how);
};

}
