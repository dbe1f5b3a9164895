#pragma once
#include "map/movers/navigate_move.h"
#include "survivors/finally.h"

namespace TessaryGame {

struct WorkerSaveBase;
class PeopleLook;
enum class BuildPosType_Enum;

enum class WorkerState
{
	Work = 1,
	Move,
	UnWork, // at his place, something that he needs is missing
	Free,
	Eat,
	Sleep,
	Strike,
	WaitEat, // in the canteen's queue
	waitInBuild = 10, // at his place, nothing to do
	illInBed,
	illInCure
};

// A survivor on the map. He does one thing at a time, each written as one routine from the way there to its end. A
// command ends what he does and begins another; what he held for it, such as a seat, is free at once.
class Worker : public NavigateMove
{
public:
	int workerId = 0;
	bool isWorker = false; // lives in the camp: has a record, a bed and everybody's day
	bool noChange = false; // a scene of the tutorial leads him, commands are not for him

	void InitWorker(int id, bool isInit); // isInit: he lived here before the chapter was loaded
	WorkerState GetState() const { return state; }
	void SetState(WorkerState now); // for scenes of the tutorial: he does nothing else any more

	// What the time of day or the player asks of him.
	void StartSleep(bool checkWork); // home, but with checkWork to night work when his building has it
	void StartWork();
	void StartEat();
	void SetWaitEat(); // stands in the canteen's queue, without a walk
	void GotoBuildWork(); // he has been given a workplace
	void SubBuildToFree(); // it is taken from him
	void ChangeNormal(); // back to what the time of day asks

	// What befalls him; his record says so already.
	void SetSick(bool isTrue);
	void GotoCure();
	void SetStrike();
	void Death(int deathType);
	void DoEndAnim(); // cheers at the end of the chapter

	// Before he has a bed.
	int survivorPosIndex = 0;
	void InitWaster() { SetAnimation("sos"); } // calls for help
	void InitSurvivor(int index); // waits at that place
	void SaveSurvivorEnd(int modelID, bool isInCamp); // was rescued: moves in, or waits
	void GotoPoint(vec3 endPos, Action action = {}); // runs straight there

	void SetAnimation(string_view clip);
	void Rejoice(); // for a moment, at his work
	void OpenTalk(int talkId);
	void OpenMoveInLive(); // begins to stroll when he has time
	void ShowNewbieHealth(bool isShow);

	void Created() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	WorkerSaveBase& Data() const;
	bool Listens() const; // to commands
	bool IsAtTable() const; // he finishes his meal, whatever the time of day asks

	// Each goes on until a command ends it, or leads to what comes next.
	using Activity = Routine (Worker::*)();
	void Begin(Activity activity);
	void Halt();
	Routine GoHome();
	Routine SleepInBed();
	Routine FreeTime();
	Routine Stroll(); // around the dormitory
	Routine GoToWork();
	Routine WorkAtPlace();
	Routine IdleAtPlace(); // until there is something to do
	Routine WorkOneCycle();
	Routine CarryHarvest();
	Routine GoToCanteen();
	Routine QueueForFood(); // and eat
	Routine WaitForTurn();
	Routine FetchFood();
	Routine FinishMeal(); // that the end of the game interrupted
	Routine EatAt(int desk);
	Routine LeaveCanteen();
	Routine GoToSickbed();
	Routine GoToClinic();

	// Steps of them.
	void Walk(MoveSpeed_Enum speed, vector<vec3> way);
	Until Arrival() const;
	MoveSpeed_Enum Pace() const; // to a meal
	vec3 BesideBed() const;
	bool IsAtBed() const;
	vec3 DrawPlace(const function<vec3()>& draw) const; // where nobody else stands, if there is one
	vec3 Facing(int buildID, int index, BuildPosType_Enum kind) const; // how one stands there
	void Stand(WorkerState now, int buildID, int index, BuildPosType_Enum kind);
	void Lie(WorkerState now, string_view clip, vec3 place);
	static constexpr float StepTime = .2f;
	void StepTo(vec3 place, vec3 facing);
	void LieInBed();
	void LieInClinic();
	Finally ShowWork();
	void TendPlot(int& stage, double& nextTurn);

	Ref<PeopleLook> look;
	WorkerState state{};
	Handle doing;
	unsigned begun = 0; // counts what he has begun
	int targetBuildID = 0; // whose door he is on the way to, 0: none
	vec3 goal{0}; // of his last walk
	float timeDelta = 0;
};

}
