#pragma once
#include "engine/singleton.h"
#include "fight/fight_view.h"
#include "rules/godguns/guns_stage.h"

namespace TessaryGame {

// A stage of the Night Range: it lets the rules run, shows them, and opens the panels that belong to what happens.
class GodGunsScene : public Singleton<GodGunsScene>, HuntWatcher
{
public:
	vec2 push{0}; // of the player's stick

	GodGunsStage* Stage() const { return stage.get(); }
	void BeginGame() { stage->BeginGame(); }
	void PlayEffect(string_view name) const; // on the hunter

	static void Enter(); // the stage that comes next

	void Started() override;
	void Frame(float dt) override;
	void LateFrame(float dt) override;
	void Destroyed() override;
	void Focus(bool gained) override;
	void Fields(FieldList&) override;

private:
	void HasGained(int exp) override;
	void HasRisen() override;
	void MayChoose() override;
	void HasRevived() override;
	void HasCome(const GodGunsMonster& murk) override;
	void HasFallen(const GodGunsMonster& murk) override;
	void WasDropped(const GodGunsExp& orb, vec3 from) override;
	void WasTaken(const GodGunsExp& orb) override;
	void HasEnded(bool isWon) override;

	void PayAbsence();
	void ShowMeadow();
	void ShowWeapon();

	Ref<Object> scenerPrefab; // tiles lie below it
	Ref<Object> camera;
	std::unique_ptr<GodGunsStage> stage;
	std::unique_ptr<FightView> view;
	std::map<std::pair<int, int>, Ref<Object>> tiles; // by their place on the meadow
	std::map<int, Ref<Object>> orbs;
	int weapon = -1; // that the hunter's model holds
};

}
