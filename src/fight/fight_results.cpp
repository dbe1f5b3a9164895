/*
 * Runs the panels that end or interrupt a fight: won, lost and paused. Both results go through
 * Begin, which puts the game back to normal speed, and then show the buttons for a stage or for
 * another kind of fight. All ways out lead through the scene: home, once more or on to the next
 * stage. The switch for going on by itself is shared by them and outlives each panel, so a row of
 * wins can run without a press.
 */
#include "fight/fight_results.h"
#include "config/fight_const.h"
#include "config/stage_tables.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "fight/fight_scene.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/time.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/screen_events.h"
#include "rules/services/event_logger.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(FightItem, itemIcon, itemCount)
HOST_COMPONENT_OF(FightWin, UIBase, backbtn, backbtn2, nextbtn, autobtn, choose, noChoose, choosetxt, noChoosetxt,
    fighttype1, fighttype2, winAni, itemList, title, secondsNextTxt)
HOST_COMPONENT_OF(FightLose, UIBase, backbtn, backbtn2, tryagainbtn, fighttype1, fighttype2, advice, loseAni)
HOST_COMPONENT_OF(FightPause, UIBase, backbtn, closebtn, closebgbtn, againbtn)

namespace {

constexpr int HideEffects = 0;

// Needs a living scene: the panels may call this only while a fight scene exists.
FightScene& Scene() { return *FightScene::Instance(); }

// The fight is over: time runs as ever, and nothing shines through from below. The tutorial goes on in the camp.
void Begin(string_view sound)
{
	constexpr float seconds = 3; // both sounds last about as long
	MusicManager::PlayOver(sound, seconds);
	Time::SetScale(1);
	if(PlayerDataManager::IsDoNewbie(int(GuideID_Enum::GE_Fight))) SceneDataManager::Instance()->isHaveGuide = true;
	Module<ScreenEvents>().HideFightUIEffectEvent.Raise(HideEffects);
}

// Without keepsAuto the switch is turned off, so the next win waits for a press. With it the
// switch stays as it was.
void GoHome(bool keepsAuto)
{
	if(!keepsAuto) FightWin::AutoNextLevel() = false;
	Scene().GoHome();
}

void FightAgain()
{
	FightWin::AutoNextLevel() = false;
	Scene().RestartGame();
}

// At some boss stages a whole army waits instead.
bool HadBigOne(const CheckPoint_Data& stage)
{
	constexpr int boss = 3;
	// The mark on the stage is not enough; one of its monsters must be of the boss type too. IDs
	// without a row are passed over.
	return stage.BossCheck && std::ranges::any_of(stage.MonsterConfiguration, [](int id) {
		const ModelMonsterInfo_Data* const murk = ModelMonsterInfo_Manage::GetDataByID(id);
		return murk && murk->monsterType == boss;
	});
}

}

void FightItem::Init(int itemID, double count)
{
	itemIcon->picture = BigItemIcon(itemID);
	itemCount->Set(Times(count));
}

// --- Won --------------------------------------------------------------------------

bool& FightWin::AutoNextLevel()
{
	struct State
	{
		bool isOn = false;
	};
	// Handed out as a reference, so that callers can set the switch as well as read it.
	return Module<State>().isOn;
}

void FightWin::OnInit()
{
	for(const Ref<Button>& button : {backbtn, backbtn2}) button->onPress = [] { GoHome(true); };
	for(const Ref<Button>& button : {nextbtn, autobtn}) button->onPress = [this] { Next(); };
	// Choose is what shows while the switch is on, so a press on it turns the switch off, and
	// noChoose turns it on.
	choose->onPress = [this] {
		AutoNextLevel() = false;
		Refresh();
	};
	noChoose->onPress = [this] {
		AutoNextLevel() = true;
		Refresh();
	};
}

void FightWin::OnShow(UIDataBase*)
{
	const FightWinData* const data = Data<FightWinData>();
	// Without data there is no telling which fight was won, so nothing is set up or logged.
	if(!data) return;
	checkPointID = data->checkPointID;
	fightSceneType = data->fightSceneType;
	const bool isStage = fightSceneType == FightSceneType::checkpoint;
	Begin("win");
	if(isStage) NoskLogManager::Instance().CheckPointBattle(checkPointID, 0, 1, 0);
	fighttype1->Show(isStage);
	fighttype2->Show(!isStage);
	const CheckPoint_Data* const stage = isStage ? CheckPoint_Manage::GetDataByID(checkPointID) : nullptr;
	title->Set(Words(stage && HadBigOne(*stage) ? "fight.won_boss" : "fight.won"));
	// The two layouts have their own back buttons, and closing has to use the one that is shown.
	closeButton = isStage ? backbtn : backbtn2;
	ShowPrizes(data->prizes);
	Refresh();
	winAni->Play("ui_win", Loop::Once, [this] { winAni->Play("again"); });
}

void FightWin::ShowPrizes(const vector<RewardInfo>& prizes)
{
	// Spare places are hidden, and prizes beyond the number of places are not shown.
	for(size_t i = 0; i < itemList.size(); ++i)
	{
		itemList[i]->object.Show(i < prizes.size());
		if(i < prizes.size()) itemList[i]->Init(prizes[i].rewardId, prizes[i].rewardNum);
	}
}

// From some stage on the next one may begin by itself.
void FightWin::Refresh()
{
	// Below that stage, and in other kinds of fights, the switch has no effect even if it is on.
	// Then only the text about it opening later shows.
	const bool mayGoOn = fightSceneType == FightSceneType::checkpoint && checkPointID >= AppConst::AutoNextLevel;
	const bool goesOn = mayGoOn && AutoNextLevel();
	choose->object.Show(goesOn);
	noChoose->object.Show(mayGoOn && !goesOn);
	choosetxt->Show(mayGoOn);
	noChoosetxt->object.Show(!mayGoOn);
	noChoosetxt->Set(Words("fight.auto_next_opens_later", AppConst::AutoNextLevel - 1000));
	autobtn->object.Show(goesOn);
	nextbtn->object.Show(!goesOn);
	// Refresh also runs when the switch is pressed. Stopping first keeps two counts from running
	// side by side, and a new one starts again at 5.
	countdown.Stop();
	if(goesOn) countdown = Run([this] { return CountDown(); });
}

Routine FightWin::CountDown()
{
	Scene().Leave();
	// Shows 5 down to 0 and waits a second after each, so the next stage comes after six seconds.
	for(int seconds = 5; seconds >= 0; --seconds)
	{
		secondsNextTxt->Set(Words("fight.next_stage_in", seconds));
		co_await Seconds(1);
	}
	Next();
}

// Reached by a press as well as by the end of the count.
void FightWin::Next() { Scene().NextCheckPoint(); }

// --- Lost -------------------------------------------------------------------------

void FightLose::OnInit()
{
	backbtn->onPress = [] { GoHome(false); };
	// This button belongs to fights that are not stages, so losing one leaves the switch for
	// stages alone.
	backbtn2->onPress = [] { GoHome(true); };
	tryagainbtn->onPress = FightAgain;
}

void FightLose::OnShow(UIDataBase*)
{
	// Unlike the won panel, this one gets no data of its own and reads what the scene was started
	// with.
	const JumpFightSceneData& fight = *BaseFightScene::sceneData();
	const bool isStage = fight.fightSceneType == FightSceneType::checkpoint;
	Begin("lose");
	if(isStage) NoskLogManager::Instance().CheckPointBattle(fight.checkPointID, 0, 0, 1);
	fighttype1->Show(isStage);
	fighttype2->Show(!isStage);
	closeButton = isStage ? backbtn : backbtn2;
	advice->Set(Words(IsOpen(Feature::HeroCards) ? "fight.lost_advice" : "fight.lost_advice_early"));
	loseAni->Play("ui_fail", Loop::Once, [this] { loseAni->Play("ui_fail_again"); });
}

// --- A pause ----------------------------------------------------------------------

void FightPause::OnInit()
{
	backbtn->onPress = [] { GoHome(false); };
	againbtn->onPress = FightAgain;
	// Closing only hides the panel; the other two buttons give up the fight and turn the switch
	// off.
	for(const Ref<Button>& button : {closebtn, closebgbtn}) button->onPress = [] { UIMgr::HideUI<FightPause>(); };
}

}
