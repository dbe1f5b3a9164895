/*
 * Offers a hero's next star for a price: Show picks the hero, whom Refresh and UpStart go on
 * using, and onRaised and onClose tell the owner of a raise or a close.
 */
#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class HeroStars;

// What the next star would bring, and its price.
class UpHeroStart : public Component
{
public:
	Action onRaised, onClose;

	void Show(int ID);
	void Refresh();
	void UpStart(); // the button

	void Created() override;
	void Fields(FieldList&) override;

private:
	int heroID = 0;
	Ref<HeroStars> starFrameList;
	Ref<Image> cardImage;
	Ref<Text> heroNowStartLevelTxt, heroUpStartLevelTxt, NowAttackTxt, NowDefenseTxt, NowHPTxt, UpAttackTxt,
	    UpNowDefenseTxt, UpNowHPTxt, cardcountTxt, startcountTxt;
	Ref<Button> UpStartBtn, closebgbtn;
};

}
