#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class HeroFace;

// A hero to choose for the fight.
class FormationHeroItem : public Component
{
public:
	void Init(int ID);
	void Refresh(int ID);
	void ClickCard() const;
	void Fields(FieldList&) override;

private:
	int heroID = 0;
	Ref<Button> formationHero;
	Ref<HeroFace> face;
	Ref<Object> shadows;
	Ref<Text> level;
};

// Before a fight: all heroes of the player, a quick line-up, and the button that begins.
class Formation : public UIBase
{
public:
	void CheckFastBtn(); // the strongest line-up

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override { changes.End(); }
	void Fields(FieldList&) override;

private:
	void RefreshCreateFormationHeroItem();
	void RefreshFormationHero(int heroID);
	Ref<Button> fightbtn, fastbtn;
	Ref<Object> heroItem, heroContent;
	OrderedMap<int, Ref<FormationHeroItem>> formationHeroItems; // by hero
	Subscription changes;
};

}
