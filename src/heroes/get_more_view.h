#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "game/panels/heroes.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Tells where to get more of what is too short. For a product that is the hero of its workshop and a privilege card,
// for courage the shop and the fights. It stays open under the panel that the player chooses.
class GetMoreView : public UIBase
{
public:
	static int GetHeroIdByItem(int _itemId); // who runs the workshop that makes it; 0: nobody
	static int GetBuildIdByHero(int _heroId); // 0: none in this chapter
	static bool IsShowHero(int heroId); // the player knows about heroes already

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float) override { ShowCount(); }
	void Fields(FieldList&) override;

private:
	void ShowCount();
	void OpenHero() const;

	int mHeroId = 0;
	Ref<Button> heroBtn, MedalBtn, shopBtn, fightBtn;
	Ref<Image> itemIcon, heroIcon, supplyIcon, shopIcon, expIcon;
	Ref<Text> itemNumTxt;
	Ref<Object> heroObj, medalObj, shopObj, fightObj;
};

// A building waits for a hero whom the player lacks.
class BuildNoHeroPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> toShopBtn;
	Ref<Image> heroIcon;
};

}
