/*
 * Passes calls from anywhere on to the one UIPanelManager, which is looked up anew each time.
 * While there is none, requests do nothing, Find returns null and IsShowing returns false.
 */
#include "engine/panels/ui_mgr.h"

namespace TessaryEngine {

namespace {

// The manager lives in the UI root, from start-up on.
UIPanelManager* Manager() { return UIPanelManager::Instance(); }

}

void UIMgr::Init()
{
	if(Manager()) Manager()->Init();
}

void UIMgr::Show(string_view name, PanelData data, float, const vector<string>& conditions)
{
	// The check runs first and may copy the record into the waiting list; the record is moved on
	// to the manager when the check has passed.
	if(Manager() && Manager()->IsCanShowUI(name, data, conditions)) Manager()->ShowUI(name, std::move(data));
}

void UIMgr::SpeacShow(string_view name, PanelData data, float, const vector<string>& conditions)
{
	if(Manager() && Manager()->IsCanShowUI(name, data, conditions)) Manager()->SpeacShowUI(name, std::move(data));
}

void UIMgr::Hide(string_view name, Action action)
{
	if(Manager()) Manager()->HideUI(name, std::move(action));
}

void UIMgr::SpeacHide(string_view name, Action action)
{
	if(Manager()) Manager()->SpeacHideUI(name, std::move(action));
}

// GetUIByAllUIDic takes the key as it is, so the name is put in lower case here; ShowUI, HideUI
// and their like do that themselves.
UIBase* UIMgr::Find(string_view name) { return Manager() ? Manager()->GetUIByAllUIDic(ToLower(name)) : nullptr; }

bool UIMgr::IsShowing(string_view name) { return Manager() && Manager()->GetShowingUIDicIsHavePanel(name); }

void UIMgr::CloseLastUI()
{
	if(Manager()) Manager()->CloseLastUI();
}

void UIMgr::HideAllUI(bool isHideAbove)
{
	if(Manager()) Manager()->HideAllUI(isHideAbove);
}

void UIMgr::HideUILevel(UILevel level)
{
	if(Manager()) Manager()->HideUILevel(level);
}

void UIMgr::ShowLoading()
{
	if(Manager()) Manager()->ShowLoading();
}

void UIMgr::HideLoading()
{
	if(Manager()) Manager()->HideLoading();
}

void UIMgr::ClearAllDic()
{
	if(Manager()) Manager()->ClearAllDic();
}

}
