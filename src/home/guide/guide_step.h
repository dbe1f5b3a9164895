#pragma once
#include "home/guide/guide_finger.h"
#include "home/guide/guide_stage.h"

namespace TessaryGame {

// What a row of a guide does beside its words and its camera: a scene plays, then the hand shows what to press, or it
// waits for something. Rows without an entry wait for the player to read.
struct GuideStep
{
	struct Chapters
	{
		int first = 0, last = 9999;
	};

	int step = 0; // guide x 1000 + row, from 1
	Chapters in; // elsewhere the row has nothing to do
	Scene scene = nullptr;

	// The hand. A press does what the control does, unless something else is said here.
	string control; // "HomePagePanel/taskBtn"
	int building = 0; // on the map; with a control: whose panel has it
	function<optional<vec3>()> place; // something else on the map
	function<Object*()> button; // one that only its area knows
	vector<string> rings; // these are shown without a hand, to be looked at
	Action press;
	bool anywhere = false; // a press on any place will do
	bool isOffer = false; // a press beside it means no
	string_view closes; // panel that closes after the press
	bool comes = false; // the control shows when its time has come: nobody can open it
	bool leaves = false; // for another scene, where the next step waits

	// What the step is for. It is left out when that is so already, and ends when it comes true.
	function<bool()> done;
	bool stays = false; // a press alone does not end it

	function<Object*()> Button() const;
	bool HasHand() const { return !control.empty() || building > 0 || place || Button(); }
};

// The entry of a step in the current chapter, none for rows that are only read.
const GuideStep* FindGuideStep(int step);

// Parts of the list, each in a file of its own.
const vector<GuideStep>& FirstChapterSteps();
const vector<GuideStep>& LaterChapterSteps();
const vector<GuideStep>& ActivitySteps();
const vector<GuideStep>& EventSteps();

// What many steps do.
namespace Steps {

Action Build(int building); // begins a construction
Action AddWorker(); // in the panel that is open
function<bool()> HasSite(int building); // built, or being built
function<bool()> IsBuilt(int building);
function<bool()> HasWorkers(int building, int count); // or nobody is free
Routine ShowSite(GuidePanel&); // the first camera mark of the guide
Routine OpenCloud(GuidePanel&); // the land that this guide opens

void OpenCloudOf(int guide, float seconds = .5f);

}

}
