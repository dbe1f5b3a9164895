#pragma once
#include "engine/panels/button_click.h"
#include "engine/panels/ui_base.h"
#include "game/panels/heroes.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct HeroData;
class GameTopPlane;
class HeroFace;
class HeroStars;
class SkillUIInfo;
class UpHeroStart;

// Everything about one hero: who it is, how strong, what he or she does for the camp, and the ways to become stronger.
// Opened from the list it turns to the heroes beside.
class HeroCardInfo : public UIBase
{
public:
	void Refresh() override;
	void UpdateLevel(); // the level-up button
	void PageUp() { TurnBy(-1); }
	void PageDown() { TurnBy(1); }
	void PlayLevelUpEffect();
	static bool IsOpenFight(); // whether the player can fight for courage already

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	const HeroData* Owned() const; // none: the player lacks the hero
	void TurnBy(int step);
	void ShowOwned(const HeroData& hero);
	void AskForCourage();
	void OpenSkill();
	void WirePopovers();

	int heroID = 0;
	vector<int> order; // of the list at the opening; empty when the panel came from elsewhere

	Ref<HeroFace> face;
	Ref<HeroStars> starFrameList;
	Ref<GameTopPlane> gameTopPlane;
	Ref<Text> levelTxt, levelExpTxt, btnleveltxt, whereTxt, functionInfoTxt, camptxt, positioningInfotxt;
	Ref<Object> levelExp, notOwned, workGameObj, upStartRed, skillUPEffect, needUPStartEffect, levelEffect;
	Ref<ButtonClick> UpdateLevelbtn;
	Ref<Button> pageUP, pageDown, openUpStartbtn, openSkillInfo;
	Ref<Button> CloseUpStartInfo, closeSkillInfo, OpenfunctionInfo, ClosefunctionInfo, openCampInfo, closeCampInfo;
	Ref<Button> openPositioningInfo, closePositioningInfo;
	Ref<Object> OpenUpStartInfo, skillInfo, functionInfoobj, campInfo, positioningInfo; // all hidden at the opening
	Ref<UpHeroStart> upHeroStart;
	Ref<SkillUIInfo> skillUIInfo;
};

}
