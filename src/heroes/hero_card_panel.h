#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class HeroFace;
class HeroStars;

string WhereToFind(int heroID); // a hero whom the player lacks

// One hero of the list: a card that also tells what can be done for him or her.
class HeroCardNode : public Component
{
public:
	void Create(int ID);

	void Fields(FieldList&) override;

private:
	void ShowOwned();
	void ShowWhereToFind();

	int heroID = 0;
	Ref<HeroFace> face;
	Ref<HeroStars> starFrameList;
	Ref<Object> workobj, upObj, lockObj, owned, collected, unlock;
	Ref<Image> heroUpIcon;
	Ref<Text> levelTxt, collectedtxt, unlocktxt;
	Ref<Button> showHeroInfoBtn;
	Tween sequenceupdown; // of the arrow
};

// All heroes there are: the player's own, those who can be won, and those of later chapters.
class HeroCardPanel : public UIBase
{
public:
	void Refresh() override;

	void OnShow(UIDataBase*) override { Refresh(); }
	void Fields(FieldList&) override;

private:
	Ref<Object> heroContent, heroHaveContent, heroUnlockContent;
	Ref<Object> heroItemTitle, heroHaveItemTitle, heroUnlockItemTitle;
};

}
