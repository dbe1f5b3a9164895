#pragma once
#include "map/movers/navigate_move.h"
#include "survivors/finally.h"

namespace host {
class Clips;
}

namespace TessaryGame {

class HeroWorkTag;

// A hero on the map. Each looks after a building of the camp and walks about there. Odo, who drives the Lampwagon, also
// clears ruins; the doctor goes from bed to bed; the keeper of the tower talks to those who strike. Heroes who are
// still to be found stand in the wasteland. He does one thing at a time; a call ends what he does and begins another.
class HeroWalk : public NavigateMove
{
public:
	int heroID = 0, buildID = 0; // 0: somebody who is still to be found
	int wasteKey = 0; // his piece of the wasteland then

	void OnInit(int id); // begins his life in the camp
	void ShowHeroBuildComplete(); // his building stands now
	void StartGoMove(); // walks about
	void StopAll();
	void HeroComebackCamp();
	void WaitBesideCar(); // a guest of the tutorial's first scenes, who leaves with GuideLeave
	void ComeIn(); // was freed: stands beside the Lampwagon, and goes home when the player has seen him

	void GotoClear(int wasteID); // goes to a ruin, clears it and comes back some time later
	int TreatedBed() const { return isTreating ? workIndex : -1; } // of the clinic
	void LeaveBed(int bed); // nobody lies there any more
	void HeroAnfu(bool isTrue); // a strike begins or ends

	void DoIdle();
	void PlayAttack();
	void PlayBigAttack();
	void ShowWalkWeapon();
	void GotoPoint(vec3 endPos, Action myAction = {}); // runs straight there

	// Scenes of the tutorial.
	void IdleNoBuild(bool = false) { object.Hide(); }
	void HeroGotoBuild(); // walks to his building and lives there
	void GuideLeave(); // runs away and is back at his piece of the wasteland
	void GuideLeaveChapter4(); // runs away
	Routine GetNotice(Action myAction); // notices something; for the caller to run
	void BombedBridge(const Object& oilTrans); // takes his stand before the bridge

	void Created() override;
	void Frame(float dt) override;
	void Destroyed() override;
	void Fields(FieldList&) override;

private:
	void Begin(function<Routine()> activity);
	Routine Patrol();
	Routine ClearRuin(int wasteID);
	void CheckNext();
	Routine TreatPatients();

	bool IsBuilt() const;
	int GetWorkIndex() const; // the next bed with a patient, -1: none
	void StartLife();
	void StandAt(int building, int spot); // one of the places that a building has for its hero
	void Leave(Action arrived);
	void SetState(int state);
	void TakeInHand(const Ref<Object>& tool);

	int who = 0; // whose clips are played
	Ref<Clips> heroAnimator;
	Ref<Object> weaponPar, walkWeapon, clearWeapon, getObj;
	Ref<HeroWorkTag> heroWorkTag;
	Handle doing;
	int index = 0; // the place that he went to last
	int workIndex = -1; // the bed that he goes to or works at
	bool isTreating = false;
};

}
