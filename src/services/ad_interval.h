#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/services.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The small button that offers a film for what the player lacks. It stands on the home page, and in activities beside
// their stocks; it grows when an offer comes, wiggles now and then, and shrinks away.
class AdIntervalItem : public Component
{
public:
	void Created() override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void ShowAni();
	void HideAni();
	void PlayAni();
	Ref<Object> adItemObj;
	Ref<Image> icon;
	Ref<Button> adBtn;
	bool isShowing = false;
};

// Plays the film for that offer. While it is open, no offer comes or goes.
class AdIntervalPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void Watch();
	Ref<Button> adBtn;
	Ref<Image> icon, itemIcon, adIcon;
	Ref<Text> titleTxt, desTxt, itemNumTxt, btnTxt;
};

}
