#pragma once
#include "engine/singleton.h"
#include "fight/fight_view.h"
#include "rules/fight/stage_fight.h"

namespace TessaryGame {

class FightCameraControl;
class FormationManager;

// A fight at a check point or with guards of the wasteland: it lets the rules run, shows them, and leads from the
// line-up to the panels at the end.
class FightScene : public Singleton<FightScene>
{
public:
	Ref<FormationManager> formationManager;
	Event<> fightersChanged; // somebody has come, left or fallen

	StageFight* Fight() const { return fight.get(); } // none when the scene was opened without one
	FightView* View() const { return view.get(); }

	void BeginGame();
	static void SetGameTime(); // the speed that the player has chosen
	void NextCheckPoint();
	void RestartGame();
	void GoHome(); // to the camp
	void Leave(); // whatever still happens here does not count

	void Started() override;
	void Frame(float dt) override;
	void Destroyed() override;
	void Fields(FieldList&) override;

private:
	void End();
	int fighters = 0;
	bool isOver = false;
	Ref<Object> heroInitPointIndex; // line-ups, of which one is shown
	Ref<FightCameraControl> fightCamera;
	std::unique_ptr<StageFight> fight;
	std::unique_ptr<FightView> view;
};

}
