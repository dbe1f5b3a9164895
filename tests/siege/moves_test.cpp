// Somebody small gets hold of the phone: presses everywhere, in any order, in every chapter and mode. Nothing crashes
// and no error is logged. With PLAYER_STEPS=1 each move is told before it is made.
#include "config/item_tables.h"
#include "game/jump_fight.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "rules/godguns/save_data.h"
#include "tests/player/eyes.h"
#include "tests/siege/siege.h"
#include "tests/survivors/full_camp.h"
#include <filesystem>
#include <set>

using namespace TessaryGame;

namespace {

// Makes random moves in a game and reports each error that it logs. The test enters a mode, draws
// one Move after another with short waits between, and looks at the errors after each hundred. Its
// parameter is either a chapter or one of these values, and Enter turns it into a scene. One
// generator, seeded by siege::Luck, decides the moves.
enum
{
	FirstDays = 0, // of a new player, with the tutorial
	NightRange = 1001,
	Stages = 2001
};

struct Moves : FullCamp, testing::WithParamInterface<int>
{
	std::mt19937 draw{siege::Luck()};
	std::set<string> told;

	float Part() { return float(draw() % 10000) / 10000; }
	vec2 Point() { return vec2(Part(), Part()) * host::ScreenSize(); }

	void FillPurse()
	{
		for(const Item_Data& item : Item_Manage::DataArray())
			if(item.ResourceType == 0) Data::AddItemNum(item.ID, 1e5);
	}

	void BeginAnew()
	{
		// Killed before its folder is emptied, so that it cannot save into it afterwards.
		game.Kill();
		for(const auto& file : std::filesystem::directory_iterator(game.folder)) std::filesystem::remove_all(file);
		game.hasTutorial = true;
		game.Start();
	}

	void Enter()
	{
		const int mode = GetParam();
		if(mode == FirstDays) return BeginAnew();
		// NightRange and Stages are no chapters: they set out from chapter 3 and jump from there
		// into a fight.
		GoTo(mode < NightRange || mode == 1002 || mode == 1003 ? mode : 3);
		FillPurse();
		if(mode == NightRange) Data::godGunsSaveData().Begin(NightRange);
		if(mode == NightRange) JumpFight::JumpFightScene(FightSceneType::godGuns, 0);
		if(mode == Stages) JumpFight::JumpFightScene(FightSceneType::checkpoint, 1001);
		game.Wait(2);
	}

	void Say(const string& move)
	{
		static const bool isTold = std::getenv("PLAYER_STEPS");
		// Flushed before the move is made, so the last line names the move that ended in a crash.
		if(isTold) std::printf("%s\n", move.c_str()), std::fflush(stdout);
	}

	// All that show, also those under something else.
	void PressButton()
	{
		vector<Button*> buttons;
		for(const host::Object* const root : host::Roots())
			for(Button* const button : root->FindAll<Button>(true)) buttons.push_back(button);
		if(buttons.empty()) return;
		const host::Object& button = buttons[draw() % buttons.size()]->object;
		Say("press " + player::FrontPanel() + " " + button.name);
		// The tap goes to the button's place on the screen, so whatever lies over it may take it.
		game->Tap(player::MiddleOf(button));
	}

	void Move()
	{
		// Of 1000 moves about 600 press a button, 180 tap, 90 drag, 70 go back, 20 pinch, 25 wait,
		// 11 leave, 2 restart and 2 kill.
		const unsigned kind = draw() % 1000;
		if(kind < 600) return PressButton();
		if(kind < 780)
		{
			const vec2 at = Point();
			Say("tap " + std::to_string(at.x) + " " + std::to_string(at.y));
			return game->Tap(at);
		}
		if(kind < 870)
		{
			const vec2 from = Point(), to = Point();
			Say("drag");
			return game->Drag(from, to, Part() / 3);
		}
		if(kind < 940) return Say("back"), game->Press(host::Key::Back);
		if(kind < 960) return Say("pinch"), game->Pinch(.5f + Part());
		if(kind < 985) return Say("wait"), game.Wait(3 * Part());
		if(kind < 996) return Say("leave"), game.Leave(draw() % 2000 * Part());
		if(kind < 998) return Say("restart"), game.Restart();
		Say("kill");
		game.Kill();
		game.Start();
	}

	void ExpectNoErrors()
	{
		for(const string& error : game.Errors())
			if(told.insert(error).second) ADD_FAILURE() << error;
	}
};

}

TEST_P(Moves, PressesAnywhereHarmNothing)
{
	// The count of modes must match the list below. The usual 1800 moves give 180 to each, with
	// one Enter; long runs enter anew after 1500.
	constexpr int modes = 10, round = 1500;
	const int moves = siege::Times(1800) / modes;
	for(int move = 0; move < moves; ++move)
	{
		if(move % round == 0) Enter();
		Move();
		game.Wait(float(draw() % 8) / 60);
		if(move % 100 == 99) ExpectNoErrors();
	}
	ExpectNoErrors();
}

INSTANTIATE_TEST_SUITE_P(
    Modes, Moves, testing::Values(int(FirstDays), 1, 2, 3, 4, 5, 1002, 1003, int(NightRange), int(Stages)));
