#pragma once
#include "engine/panels/ui_data_base.h"
#include "host/objects/tween.h"

namespace host {
class Button;
}

namespace TessaryEngine {

enum class UILevel // layers of the UI, later ones in front
{
	WorldToScreen,
	Bottom,
	View, // ordinary panels
	Dialog,
	Front,
	Guide,
	Tips
};
enum class UIShowMode // what happens to the other panels when this one opens
{
	DoNothing,
	HideAll,
	HideAllExceptTop // keeps those on the layer Bottom
};
enum class UIAnimType // how the content comes and goes
{
	DoNothing,
	DoScale,
	DoHoriz, // in from the left, out to the right
	DoVertl, // up from below and back
	DoFade,
	DoScaleAndFade // as DoNothing
};

// The component on the root of every panel. UIPanelManager makes the panel once, shows and hides it; the panel fills
// itself in OnShow. The settings come from the panel's file.
class UIBase : public Component
{
public:
	UIShowMode showMode = UIShowMode::DoNothing;
	UILevel uiLevel = UILevel::View;
	UIAnimType animType = UIAnimType::DoNothing;
	Ref<Object> DoAnimContent; // what moves, scales or fades; else the whole panel
	Ref<Object> UIBackGround; // fades with the panel
	float AnimPlayTime = 0.3f;
	float waitFor = 0; // so long the page below is still seen; nothing answers in that time
	float buttonsAfter = 0; // when its buttons have come up: whoever taps before has not seen them
	// The device's back key presses it; a panel may choose another one while it shows. It closes the panel, unless
	// OnInit gives it something else to do.
	Ref<Button> closeButton;
	Ref<Button> maskBtn; // what lies beside the content: does the same, unless OnInit says otherwise
	bool isPlayMuisc = true; // the sound "openui"
	bool holdsTime = false; // the game's time stands while the panel shows
	string hides; // "top bottom": bars of the page below that make room, since the panel covers or repeats them
	Ref<Object> topBar, bottomBar; // of a page, what panels can hide
	Action HideCompleteCallBack; // once, after the next closing

	// For the panel to override.
	virtual void OnInit() {} // once, before the first OnShow: wire the buttons here
	virtual void OnShow(UIDataBase*) {} // at every opening; none when the caller gave no record
	virtual void OnSpeacShow(UIDataBase*) {}
	virtual void OnHide() {} // when the closing begins
	virtual void OnPreLoad() {}
	virtual void OnShowEnd() {} // when the opening animation has ended
	virtual void BeginShow() {}
	virtual void Refresh() {} // shows everything anew; also called when what lay over the panel has closed

	// For UIPanelManager.
	void Init();
	void Show(PanelData data);
	void SpeacShow(PanelData data);
	void Hide(Action action);
	void PreLoad();
	void StopAnim();
	void ShowBars(bool top, bool bottom);
	const PanelData& LastData() const { return data; }
	Button* BackButton() const; // what the back key presses: it closes the innermost window

	// A window within the panel and the button that closes it. Name them once, in OnInit.
	void HasWindow(function<bool()> isOpen, Button& close);
	void HasWindow(const Object& window, Button& close);

	void Created() override;
	void Fields(FieldList&) override;

protected:
	// The record of the last opening, none when it is of another type.
	template<class T>
	T* Data() const
	{
		return dynamic_cast<T*>(data.Get());
	}

private:
	struct Window
	{
		function<bool()> isOpen;
		Ref<Button> close;
	};

	Tween Opening();
	Tween Closing();
	void Closed();
	PanelData data;
	vector<Window> windows;
	Tween showSeq, hideSeq;
	vector<Action> afterHide; // of the running closing
};

}
