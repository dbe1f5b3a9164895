#pragma once
#include "engine/base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// A hero on the page of his or her camp. A new one calls for a tap.
class HeroArchiveIconItem : public Component
{
public:
	function<void(int)> onLookedAt; // a new hero was tapped

	void Init(int heroID);
	void Refresh();

	void Created() override;
	void Fields(FieldList&) override;

private:
	void NewHeroClick();
	int heroID = 0;
	Ref<Image> heroIcon, lightImg;
	Ref<Object> info, unlock, nounlock, red, item;
	Ref<Button> infobtn, newBtn;
	vector<Tween> sequence; // while the hero is new
};

// A camp's picture: whoever is missing, or was not looked at yet, is only a shadow. All together pay a reward.
class HeroArchiveIllustration : public Component
{
public:
	int campID = 0;

	virtual void Refresh();
	void Created() override;
	void Fields(FieldList&) override;

protected:
	virtual void PressBox();
	void PreviewBox();
	Image* PictureOf(int heroID) const;
	vector<Ref<Image>> heroList; // each is named by one letter and the hero
	Ref<Object> red;
	Ref<Image> boxImg, heroNoNewImage;
	Ref<Button> boxbtn;
	Ref<Text> boxCountTxt, heroNoNewCounttxt;
};

// The whole page of a camp, where its heroes are lit and its reward is taken.
class HeroArchiveIllustrationPage : public HeroArchiveIllustration
{
public:
	function<void(int)> onLookedAt;

	void LightUpHero(int heroID);

	void Refresh() override;
	void Created() override;
	void Fields(FieldList&) override;

private:
	void PressBox() override;
	Ref<Object> heroArchiveIconItemContent, claimAni, lightEffect;
	Ref<Button> openHeroUI;
};

}
