#pragma once
#include "host/objects/clips.h"

namespace TessaryGame {

using namespace host;

// A Murk on the map. Those of the wasteland wait beside their ruin; those of the tutorial have a way that they pace,
// and some of them run after the Lampwagon. It may be several figures in one.
class MonsterMove : public Component
{
public:
	int curID = 0; // of a tutorial monster, whose way has this number
	vector<vec3> posList;

	void OnInit(int id); // begins to pace between the first two points of its way
	void DoIdle();
	void DoRun();
	void PlayAttack();
	void GotoRadacar(); // runs to the third point and is gone
	void DropAction(); // falls from the bridge

	void Created() override;
	void Fields(FieldList&) override;

private:
	Routine GotoMove();
	void Leave(vec3 to, float seconds);
	void SetState(int state, bool isFirstOnly = false);

	int who = 0; // which Murk, for its clips
	vector<Ref<Clips>> monsterAnimatorArr; // its figures
	int curIndex = 0; // the point of its way that it went to last
};

Object* LoadStoker(int number); // one of the Murks who feed the great lamp; they look different in turn

}
