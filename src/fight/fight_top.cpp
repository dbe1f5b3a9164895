/*
 * Fills the bar over a fight from the running StageFight. Refresh redraws everything, while a
 * change in the number of fighters redraws only the two counts. ShowBonds queues the heroes who
 * share in the line-up's bonus, and a timer started in OnShow plays an effect on them one by one
 * as long as the line-up lasts.
 */
#include "fight/fight_top.h"
#include "config/fight_const.h"
#include "config/stage_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "fight/fight_scene.h"
#include "fight/formation_manager.h"
#include "game/number_text.h"
#include "game/panels/home.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/screen_events.h"

namespace TessaryGame {

HOST_COMPONENT_OF(FightTop, UIBase, txtHeroCount, txtMonsterCount, txtLevelName, txtHeroPower, txtMonsterPower,
    txtHeroAddPowerPercentage, txtHeroAddPowerImg, helpInfo, leftCampIcons, helpInfoBg, shares, openHelpInfo,
    closeHelpInfo, closebgbtn, backbtn)

namespace {

StageFight* Fight()
{
	const FightScene* const scene = FightScene::Instance();
	return scene ? scene->Fight() : nullptr;
}

int LevelOf(const JumpFightSceneData& fight)
{
	// The kind of fight decides which table checkPointID belongs to. An ID that the table lacks
	// gives level 0.
	if(fight.fightSceneType == FightSceneType::wasteClean)
	{
		const ExploreCheckPoint_Data* const guards = ExploreCheckPoint_Manage::GetDataByID(fight.checkPointID);
		return guards ? guards->Level : 0;
	}
	const CheckPoint_Data* const stage = CheckPoint_Manage::GetDataByID(fight.checkPointID);
	return stage ? stage->Level : 0;
}

}

void FightTop::OnInit()
{
	openHelpInfo->onPress = [this] { ShowHelp(true); };
	for(const Ref<Button>& button : {closeHelpInfo, closebgbtn}) button->onPress = [this] { ShowHelp(false); };
	backbtn->onPress = [] {
		if(!UIMgr::GetShowUI<GuidePanel>()) FightScene::Instance()->GoHome(); // the back key presses it as well
	};
	HasWindow(*helpInfo, *closeHelpInfo);
	constexpr array factors{
	    AppConst::CampAddType3, AppConst::CampAddType3Add2, AppConst::CampAddType4, AppConst::CampAddType5};
	// A factor of 1.1 becomes +10 percent; rounding removes the small error of the subtraction.
	// There are four factors, and at() throws if the panel has more texts than that.
	for(size_t i = 0; i < shares.size(); ++i)
		shares[i]->Set("+" + Percent(Numeral(Round((factors.at(i)[0] - 1) * 100, 0))));
}

void FightTop::OnShow(UIDataBase*)
{
	helpInfo->Hide();
	bonded.clear();
	StopTimers();
	// Each tick serves at most one hero, which spaces the effects out. StopTimers above keeps a
	// second showing of the panel from running two such timers.
	Every(0.1f, 0.1f, [this] {
		const StageFight* const fight = Fight();
		const bool standThere = fight && fight->fightStateType == FightSceneStateType::formation;
		if(bonded.empty() || !standThere) return;
		if(const BaseAnimal* const hero = fight->field.heroes.Find(bonded.front()))
			FightScene::Instance()->View()->Play("fx_renwujiban", *hero);
		// A hero who has left the field is dropped as well, or he would block the queue.
		bonded.pop_front();
	});
	if(FightScene* const scene = FightScene::Instance())
		fighters = scene->fightersChanged.Listen([this] { RefreshByDead(); });
	Refresh();
}

void FightTop::ShowHelp(bool isShow)
{
	// Zero tells the skill bar to stop shining while the help is open, and 1 lets it shine again.
	Module<ScreenEvents>().HideFightUIEffectEvent.Raise(isShow ? 0 : 1);
	helpInfo->Show(isShow);
	object.SetIndex(isShow ? -1 : 0); // in front of the fight's other bar it hears the back key
}

void FightTop::RefreshByDead()
{
	const StageFight* const fight = Fight();
	if(!fight) return;
	txtHeroCount->Set(std::to_string(fight->field.heroes.Count()));
	txtMonsterCount->Set(std::to_string(fight->field.monsters.Count()));
}

void FightTop::Refresh()
{
	const StageFight* const fight = Fight();
	if(!fight) return;
	RefreshByDead();
	txtLevelName->Set(Words("fight.stage", LevelOf(fight->data)));
	const int tier = fight->formationType;
	for(size_t i = 0; i < leftCampIcons.size(); ++i) leftCampIcons[i]->Show(int(i) == tier);
	// The icons have an entry for tier 0 but the help rows begin at tier 1: tier 2 shows icon 2
	// and row 1, and tier 0 marks no row.
	for(size_t i = 0; i < helpInfoBg.size(); ++i) helpInfoBg[i]->Show(int(i) == tier - 1);
	ShowPowers();
	ShowBonds();
}

void FightTop::ShowPowers()
{
	// Refresh has already made sure that there is a fight.
	const StageFight& fight = *Fight();
	int64_t base = 0, heroes = 0, murks = 0;
	fight.fightHeroManager.Each([&](const Hero& hero) {
		base += hero.heroInfo.GetInitPower();
		heroes += hero.heroInfo.GetPower();
	});
	fight.field.monsters.Each([&](const BaseAnimal& murk) { murks += murk.info->GetPower(); });
	txtHeroPower->Set(GlobeFunction::NumberExtension(double(heroes), 2));
	txtMonsterPower->Set(GlobeFunction::NumberExtension(double(murks), 2));
	const bool isRaised = fight.formationType != 0;
	txtHeroAddPowerImg->Show(isRaised);
	// From 1000 to 1150 gives 15. A base of 0, with no heroes placed, gives 0 instead of a
	// division by zero.
	const double more = base > 0 ? (double(heroes) / double(base) - 1) * 100 : 0;
	txtHeroAddPowerPercentage->Set(isRaised ? Percent(Numeral(Round(more, 0))) : "");
}

// Those who raise each other shine for a moment, one after the other.
void FightTop::ShowBonds()
{
	constexpr int twoCamps = 2;
	const StageFight& fight = *Fight();
	const auto camps = fight.CountCamps();
	const int camp = GetMaxCamp(camps[1], camps[2], camps[3]);
	// The queue is built anew at each refresh, so a changed line-up does not leave old heroes in
	// it.
	bonded.clear();
	if(fight.formationType == 0) return;
	fight.fightHeroManager.Each([&](const Hero& hero) {
		// In the tier of two camps all heroes shine, otherwise only those of the chosen camp.
		if(fight.formationType == twoCamps || hero.info->camp == camp) bonded.push_back(hero.animalID);
	});
}

}
