#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The toast: words that stay until one can have read them, and fade. A new text takes the place of the old one.
class UICommonPopup : public UIBase
{
public:
	static void Show(const string& text, float height = 260); // above the middle of the screen

	void OnInit() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	bool isShow = false;
	float delayTime = 0;
	Ref<Group> CommonPopupCanvasGroup;
	Ref<Object> CloseBtn;
	Ref<Text> PopContent_Text;
};

struct TipDialogData : UIDataBase
{
	string desStr;
	Action okAction;

	TipDialogData(string desStr, Action okAction) : desStr(std::move(desStr)), okAction(std::move(okAction)) {}
};

// A question with yes and no.
class TipDialog : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> cancelBtn, okBtn;
	Ref<Text> desTxt;
};

struct RadNoTimeTipsPanelData : UIDataBase
{
	Action callAction; // the upgrade that waits for a yes

	explicit RadNoTimeTipsPanelData(Action callAction) : callAction(std::move(callAction)) {}
};

// Asks before an upgrade that leaves the Lampwagon short of fuel. The player can do without it for the day.
class RadNoTimeTips : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Accept();
	bool isShowTip = true;
	Ref<Image> fuelIcon;
	Ref<Button> noBtn, okBtn, noTipBtn;
	Ref<Object> isTipObj;
};

// Covers the screen during a long operation, 15 seconds at most.
class UILoading : public Component
{
public:
	static void Show();
	static void Hide();

	void Fields(FieldList&) override;

private:
	static UILoading* Instance();
	bool isShowing = false;
};

}
