/*
 * Runs the opening and closing of one panel as tween sequences, together with its buttons and
 * callbacks. Init wires the close buttons; Show builds the opening and hands the record to OnShow;
 * Hide plays the closing, after which Closed hides the object and runs the collected actions.
 * showSeq, hideSeq and afterHide hold what is under way, so a Show in the middle of a closing
 * cancels it and drops its waiting actions.
 */
#include "engine/panels/ui_base.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "host/device/device.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/ui/ui.h"
#include <ranges>

namespace TessaryEngine {

namespace {

// Whoever taps a button twice means it once: what closes cannot be pressed any more.
void SwitchButtons(const Object& panel, bool on)
{
	for(Button* const button : panel.FindAll<Button>()) button->enabled = on;
}

// A sheet comes and goes by way of a point a little above its place.
Tween Slide(UIBase& panel, float up, vec3 end, float on)
{
	constexpr vec3 above(0, 50, 0);
	return Sequence(panel)
	    .Then(To(*panel.DoAnimContent, property::Position, above, up))
	    .Then(To(*panel.DoAnimContent, property::Position, end, on));
}

}

void UIBase::Fields(FieldList& fields)
{
	fields.Add("showMode", showMode);
	fields.Add("uiLevel", uiLevel);
	fields.Add("animType", animType);
	fields.Add("DoAnimContent", DoAnimContent, true);
	fields.Add("UIBackGround", UIBackGround, true);
	fields.Add("AnimPlayTime", AnimPlayTime);
	fields.Add("waitFor", waitFor);
	fields.Add("buttonsAfter", buttonsAfter);
	fields.Add("closeButton", closeButton);
	fields.Add("maskBtn", maskBtn, true);
	fields.Add("isPlayMuisc", isPlayMuisc);
	fields.Add("holdsTime", holdsTime);
	fields.Add("hides", hides);
	fields.Add("topBar", topBar, true);
	fields.Add("bottomBar", bottomBar, true);
}

void UIBase::Created()
{
	// Opening and Closing use DoAnimContent without a check and rely on this.
	if(!DoAnimContent) DoAnimContent = object;
	if(UIBackGround && !UIBackGround->Get<Group>()) UIBackGround->Add<Group>().alpha = 0;
}

void UIBase::StopAnim()
{
	if(DoAnimContent) KillTweens(*DoAnimContent);
	if(UIBackGround) KillTweens(*UIBackGround);
}

void UIBase::Init()
{
	// OnInit goes first, because the defaults below are given just to buttons it left without a
	// handler. The mask then copies whatever the close button has by now.
	OnInit();
	if(!closeButton) return;
	if(!closeButton->onPress) closeButton->onPress = [this] { UIMgr::Hide(object.name); };
	if(maskBtn && !maskBtn->onPress) maskBtn->onPress = closeButton->onPress;
}

// While the game's time stands, a panel is there at once.
Tween UIBase::Opening()
{
	const bool stands = Time::Scale() == 0;
	const float seconds = stands ? 0 : AnimPlayTime;
	Tween sequence = Sequence(*this);
	if(UIBackGround) sequence.With(To(*UIBackGround, property::Alpha, 1.f, seconds));
	Object& content = *DoAnimContent;
	switch(animType)
	{
	case UIAnimType::DoScale:
		// The start pose is set at once, so the opening begins from nothing even when it
		// interrupts a closing halfway.
		content.SetScale(vec3(0));
		sequence.With(To(content, property::Scale, vec3(1), seconds));
		break;
	case UIAnimType::DoHoriz:
		content.SetPosition({-ScreenSize().x, 0, 0});
		sequence.With(To(content, property::Position, vec3(0), seconds));
		break;
	case UIAnimType::DoVertl:
		content.SetPosition({0, -ScreenSize().y, 0});
		sequence.With(Slide(*this, seconds, vec3(0), stands ? 0 : 0.1f));
		break;
	case UIAnimType::DoFade:
		(content.Get<Group>() ? *content.Get<Group>() : content.Add<Group>()).alpha = 0;
		sequence.With(To(content, property::Alpha, 1.f, seconds));
		break;
	default: break;
	}
	// On the real clock the sequence can end although the game's time stands; waitFor is left out
	// here.
	if(stands) return sequence.On(Clock::Real);
	// With waitFor 0.5 and AnimPlayTime 0.3, a fade is complete after 0.8 s.
	return waitFor > 0 ? Sequence(*this).Wait(waitFor).Then(sequence) : sequence;
}

Tween UIBase::Closing()
{
	Tween sequence = Sequence(*this);
	if(UIBackGround) sequence.With(To(*UIBackGround, property::Alpha, 0.f, AnimPlayTime));
	Object& content = *DoAnimContent;
	switch(animType)
	{
	case UIAnimType::DoScale: sequence.With(To(content, property::Scale, vec3(0), AnimPlayTime)); break;
	case UIAnimType::DoHoriz:
		sequence.With(To(content, property::Position, vec3(ScreenSize().x, 0, 0), AnimPlayTime));
		break;
	// The sheet takes 0.2 + 0.19 s whatever AnimPlayTime says; the background still follows
	// AnimPlayTime.
	case UIAnimType::DoVertl: sequence.With(Slide(*this, 0.2f, vec3(0, -ScreenSize().y, 0), 0.19f)); break;
	case UIAnimType::DoFade: sequence.With(To(content, property::Alpha, 0.f, AnimPlayTime)); break;
	default: break;
	}
	// A panel that holds the game's time must still be able to finish closing.
	return sequence.On(Clock::Real);
}

void UIBase::Show(PanelData given)
{
	if(isPlayMuisc) MusicManager::PlayMusicEff("openui");
	// Old tweens have to go before Opening sets start poses and new tweens on the same objects.
	StopAnim();
	showSeq.Kill();
	showSeq = Opening();
	object.Show();
	Arrives(object, waitFor + buttonsAfter);
	// A closing left running would end in Closed and hide the panel that has just reopened.
	hideSeq.Kill();
	// Turns on all the buttons it finds, so a panel that wants one disabled does that in OnShow,
	// which runs later.
	SwitchButtons(object, true);
	afterHide.clear();
	showSeq.Done([this] { OnShowEnd(); });
	// Stored before OnShow, so Data<T>() works in there and the pointer stays good until the next
	// opening.
	data = std::move(given);
	OnShow(data.Get());
}

void UIBase::SpeacShow(PanelData given)
{
	// The opening without the sound, the switching of buttons and OnShowEnd.
	showSeq = Opening();
	object.Show();
	data = std::move(given);
	OnSpeacShow(data.Get());
}

// A panel that is already closing goes on with it; the new action runs with those before it.
void UIBase::Hide(Action action)
{
	if(action) afterHide.push_back(std::move(action));
	if(hideSeq.Running()) return;
	StopAnim();
	hideSeq = Closing();
	OnHide();
	// After OnHide, so that buttons it enables go off as well.
	SwitchButtons(object, false);
	showSeq.Kill();
	hideSeq.Done([this] { Closed(); });
}

void UIBase::Closed()
{
	object.Hide();
	SwitchButtons(object, true);
	// The list is emptied before the first action runs, so an action may open or hide this panel
	// again without disturbing the loop.
	for(const Action& action : std::exchange(afterHide, {})) action();
	if(const Action action = std::exchange(HideCompleteCallBack, nullptr)) action();
}

void UIBase::ShowBars(bool top, bool bottom)
{
	if(topBar) topBar->Show(top);
	if(bottomBar) bottomBar->Show(bottom);
}

void UIBase::HasWindow(function<bool()> isOpen, Button& close) { windows.push_back({std::move(isOpen), close}); }

void UIBase::HasWindow(const Object& window, Button& close)
{
	// Keeps a reference, so the window has to live as long as this panel asks about it.
	HasWindow([&window] { return window.IsShown(); }, close);
}

Button* UIBase::BackButton() const
{
	// Windows named later are asked first: name an inner window after the one around it.
	for(const Window& window : std::views::reverse(windows))
		if(window.isOpen()) return window.close.Get();
	return closeButton.Get();
}

void UIBase::PreLoad()
{
	object.Hide();
	OnPreLoad();
}

}
