/*
 * Loads panels, keeps them and decides which show and in what order they are drawn. Two maps keyed
 * by lower-case name carry the state: dicAllUI has the loaded panels, dicShowingUI the open ones,
 * and initPanelList notes whose Init has run. ShowUI goes through Open, which loads and registers
 * a panel, then brings it to the front and starts it. HideUI takes it off the showing map, gives
 * waiting requests another try and refreshes the foremost panel.
 */
#include "engine/panels/ui_panel_manager.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/safe_area.h"
#include "host/basics/log.h"
#include "host/device/input.h"
#include "host/device/page.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/time.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

HOST_COMPONENT(UIPanelManager, PreloadUIPanel, PreLoadPanelName, WorldToScreenTrans, BottomTrans, ViewTrans,
    DialogTrans, FrontTrans, GuideTrans, TipsTrans, loadingObj, jumpBg, m_UICanvas)

void UIPanelManager::Init()
{
	Shown();
	InitPreLoadPanel();
	// Requests still waiting are dropped when a scene has loaded.
	Keep(SceneLoaded().Listen([this](const string&) { ClearWaitList(); }));
	Keep(BackKey().Listen([this] {
		// LeaveWithNextBack is reached when no button could be pressed and neither the loading
		// screen nor a panel from View upwards is there.
		if(!CloseLastUI() && !IsHaveUI()) LeaveWithNextBack();
	}));
}

void UIPanelManager::Shown()
{
	HideLoading();
	HideJumpBg();
}

namespace {

constexpr double doubleTap = .3; // seconds

struct LastOpening
{
	string key;
	// Together with the empty key this keeps a first opening from counting as a repeat.
	double at = -1;
};

}

// --- Opening ----------------------------------------------------------------------

// Beside a sheet, which does not dim the page, its upper bar looks as if it could be pressed. So it can: the sheet
// closes, and the button acts.
static void ReachBarBeside(const UIPanelManager& panels, const UIBase& sheet)
{
	if(sheet.hides != "bottom" || sheet.animType != UIAnimType::DoVertl || sheet.UIBackGround) return;
	// Wraps the handler that Init has given the mask, so it must run after Init and once per
	// panel, or the wrappers would nest.
	if(!sheet.maskBtn || !sheet.maskBtn->onPress) return;
	sheet.maskBtn->onPress = [&panels, close = sheet.maskBtn->onPress] {
		// Read before close() runs; (-1, -1) stands for no touch.
		const vec2 place = Touches().empty() ? vec2(-1) : Touches().front().position;
		close();
		// The handler ends with the first button it presses, since pressing may open or close
		// panels and so change the map walked here.
		for(const auto& [key, page] : panels.GetShowingUIDic())
			for(Button* const button : page && page->topBar ? page->topBar->FindAll<Button>() : vector<Button*>())
				if(button->object.IsLive() && button->object.GetRect()->Contains(place)) return button->Press();
	};
}

static void TellItShows(const string& key) { Log(key + ":该面板已经显示出来了!"); }

void UIPanelManager::ShowUI(string_view name, PanelData data)
{
	Log("open UI:" + string(name));
	const string key = ToLower(name);
	// A refused call is noted too, so the span starts anew with it: of taps at 0, 0.2 and 0.4 s
	// the third is 0.2 s after the second and is ignored as well.
	const LastOpening last = std::exchange(Module<LastOpening>(), {key, Time::RealNow()});
	// A panel that shows already and gets no record is merely brought to the front.
	const bool isShowing = dicShowingUI.Has(key), isNew = !isShowing || data.Get();
	if(isShowing) TellItShows(key);
	if(isShowing && last.key == key && Time::RealNow() - last.at < doubleTap) return;
	// Open refuses a key that is still in dicShowingUI, so the entry has to go first. Show then
	// cancels the closing begun here.
	if(isShowing && isNew) // it opens anew at once, with the other record
	{
		(*dicShowingUI.Find(key))->Hide({});
		dicShowingUI.Remove(key);
	}
	UIBase* const ui = isNew ? Open(name) : GetUIByAllUIDic(key);
	if(!ui) return;
	BringToFront(*ui);
	if(isNew) ui->Show(std::move(data));
}

// Of the panels that pass the test the one that is drawn last.
UIBase* UIPanelManager::Foremost(const function<bool(const UIBase&)>& test) const
{
	// Pairs compare the layer first, then the place within it: (3, 0) is drawn after (2, 9).
	const auto place = [](const UIBase& ui) { return std::pair(ui.object.Parent()->Index(), ui.object.Index()); };
	UIBase* front = nullptr;
	for(const auto& [key, ui] : dicShowingUI)
		if(ui && test(*ui) && (!front || place(*ui) > place(*front))) front = ui.Get();
	return front;
}

// What opens later lies above what shows, whatever the layers of both: a dialog may open a page.
void UIPanelManager::BringToFront(UIBase& ui) const
{
	const auto isPage = [](const UIBase& one) { return one.uiLevel >= UILevel::View && one.uiLevel < UILevel::Guide; };
	Object* layer = GetPanelParen(ui.uiLevel);
	const UIBase* const front = Foremost([&](const UIBase& one) { return &one != &ui && isPage(one); });
	// A View panel opened over a dialog moves into the dialog's layer if that comes later. Its
	// uiLevel stays View, and HideUILevel goes by that.
	if(front && isPage(ui) && front->object.Parent()->Index() > layer->Index()) layer = front->object.Parent();
	ui.object.SetParent(layer);
	ui.object.SetIndex(-1);
}

void UIPanelManager::SpeacShowUI(string_view name, PanelData data)
{
	// Open returns null for a panel that shows already, so here a new record does not reopen it.
	if(UIBase* const ui = Open(name)) ui->SpeacShow(std::move(data));
}

// The panel, loaded and registered as showing; none when it shows already or cannot be loaded.
UIBase* UIPanelManager::Open(string_view name)
{
	const string key = ToLower(name);
	if(dicShowingUI.Has(key))
	{
		TellItShows(key);
		return nullptr;
	}
	// Closed panels stay in dicAllUI and are used again instead of being loaded twice.
	UIBase* ui = GetUIByAllUIDic(key);
	if(!ui) ui = LoadUiPrefab(key, name);
	if(!ui)
	{
		Log(Level::Error, "加载" + string(name) + "失败！");
		return nullptr;
	}
	// Must come before the panel is registered as showing, or HideAllUI could close it along with
	// the others.
	if(ui->showMode != UIShowMode::DoNothing) HideAllUI(ui->showMode == UIShowMode::HideAll);
	dicAllUI.Set(key, ui);
	dicShowingUI.Set(key, ui);
	// After registration, so that the new panel's own `hides` and `holdsTime` count, and before
	// Show, whose opening asks whether time stands.
	MakeRoom();
	// A preloaded panel is in dicAllUI without having had its Init, so that map cannot answer
	// this.
	if(std::ranges::find(initPanelList, key) == initPanelList.end())
	{
		ui->Init();
		ReachBarBeside(*this, *ui);
		initPanelList.push_back(key);
	}
	return ui;
}

UIBase* UIPanelManager::LoadUiPrefab(const string& key, string_view panelName)
{
	const Asset<Object> original = AssetManager::Instance().LoadAsset<Object>(key, key);
	if(!original)
	{
		Log(Level::Error, "加载:" + key + "失败!");
		return nullptr;
	}
	const UIBase* const settings = original->Get<UIBase>();
	if(!settings || !original->GetRect())
	{
		Log(Level::Error, settings ? "加载" + key + "失败！" : "请在" + key + "上挂载脚本！");
		return nullptr;
	}
	Object& panel = Copy(*original, GetPanelParen(settings->uiLevel));
	// The name as the caller wrote it, not the lower-case key: the conditions of waiting requests
	// are compared with it, capitals included.
	panel.name = panelName;
	panel.SetAngles(vec3(0));
	panel.SetScale(vec3(1));
	panel.GetRect()->Stretch();
	SpreadBehindNotch(panel);
	return panel.Get<UIBase>();
}

void UIPanelManager::InitPreLoadPanel()
{
	if(!PreloadUIPanel) return;
	for(const string& name : PreLoadPanelName)
		if(!name.empty()) Run([this, name] { return PreLoadUI(name); });
}

// Takes the name by value, since a routine can go on after the caller's string is gone.
Routine UIPanelManager::PreLoadUI(string name)
{
	const string key = ToLower(name);
	if(dicAllUI.Has(key))
		Log(key + ":该面板已经预加载过!");
	else if(UIBase* const ui = LoadUiPrefab(key, name))
	{
		dicAllUI.Set(key, ui);
		ui->PreLoad();
	}
	else
		Log(Level::Error, "加载" + name + "失败！");
	co_await NextFrame();
}

// --- Closing ----------------------------------------------------------------------

void UIPanelManager::HideUI(string_view name, Action action)
{
	const string key = ToLower(name);
	const Ref<UIBase>* const showing = dicShowingUI.Find(key);
	// For a panel that is not showing, the action is dropped.
	if(!showing) return;
	// `showing` points into the map and is no use after Remove; this copy is.
	const Ref<UIBase> ui = *showing;
	const UIBase* const page = Foremost([&](const UIBase& one) {
		return &one != ui.Get() && one.uiLevel == UILevel::View && one.closeButton; // he has opened it himself
	});
	if(page && ui->closeButton) page->closeButton->Follows(*ui->closeButton); // one cross lies behind the other
	// With an action the panel counts as showing until its closing animation has ended, and the
	// action runs just before it is removed. Without one it is removed at once, so a waiting panel
	// may open while this one is still closing.
	if(action)
		ui->Hide([this, key, action] {
			action();
			dicShowingUI.Remove(key);
			CheckIsNeedShowWaitedUI();
			TellFront();
		});
	else
	{
		ui->Hide({});
		dicShowingUI.Remove(key);
		CheckIsNeedShowWaitedUI();
		TellFront();
	}
}

// The bars of the page give way to panels that have their own, and time stands while any panel holds it.
void UIPanelManager::MakeRoom() const
{
	const auto has = [this](const auto& what) {
		return std::ranges::any_of(
		    dicShowingUI, [&](const auto& showing) { return showing.second && what(*showing.second); });
	};
	const auto isFree = [&](const char* bar) {
		// "top bottom" is found by both searches, "bottom" by the second alone.
		return !has([bar](const UIBase& ui) { return ui.hides.find(bar) != string::npos; });
	};
	const bool top = isFree("top"), bottom = isFree("bottom");
	for(const auto& [key, ui] : dicShowingUI)
		if(ui) ui->ShowBars(top, bottom);
	// Worked out from all showing panels, so when one of two that hold time closes, time still
	// stands.
	Time::Hold(has([](const UIBase& ui) { return ui.holdsTime; }));
}

// Something has closed: the foremost panel refreshes. Hands and hints above all panels do not count.
void UIPanelManager::TellFront() const
{
	MakeRoom();
	if(UIBase* const front = Foremost([](const UIBase& ui) { return ui.uiLevel < UILevel::Guide; })) front->Refresh();
}

void UIPanelManager::SpeacHideUI(string_view name, Action action)
{
	const string key = ToLower(name);
	if(!dicShowingUI.Has(key)) return;
	// The action runs while the panel still counts as showing. There is no closing animation, and
	// the object itself is not hidden here.
	if(action) action();
	dicShowingUI.Remove(key);
	CheckIsNeedShowWaitedUI();
	TellFront();
}

// What a panel opens while it closes stays open.
void UIPanelManager::HideWhere(const function<bool(const UIBase&)>& test)
{
	vector<Ref<UIBase>> hidden;
	// Goes through a copy, because Remove changes the map.
	for(const auto& [key, ui] : Panels(dicShowingUI))
		if(test(*ui))
		{
			dicShowingUI.Remove(key);
			hidden.push_back(ui);
		}
	// A second pass, because OnHide may open panels: by now it is settled which ones close.
	for(const Ref<UIBase>& ui : hidden) ui->Hide({});
	if(!hidden.empty()) TellFront();
}

void UIPanelManager::HideAllUI(bool isHideAbove)
{
	// With false the layer Bottom is spared, as HideAllExceptTop wants.
	HideWhere([=](const UIBase& ui) { return isHideAbove || ui.uiLevel != UILevel::Bottom; });
}

void UIPanelManager::HideUILevel(UILevel level)
{
	HideWhere([=](const UIBase& ui) { return ui.uiLevel == level; });
}

// A dialog without a close button, or one that hides it, wants to be seen to the end: what lies behind it stays open.
// One that stays when its button is pressed, such as the bar of a fight, hears the key again.
bool UIPanelManager::CloseLastUI()
{
	// Panels whose close button is disabled, as during a closing, are passed over.
	const UIBase* const front = Foremost(
	    [](const UIBase& ui) { return ui.closeButton ? ui.closeButton->enabled : ui.uiLevel == UILevel::Dialog; });
	// For a dialog without a close button this is null unless one of its windows is open.
	// CloseLastUI then returns false, but IsHaveUI still sees the dialog, so the back key does
	// nothing.
	Button* const button = front ? front->BackButton() : nullptr;
	if(!button || !button->object.IsLive()) return false;
	button->Press();
	return true;
}

// --- Requests that wait -----------------------------------------------------------

bool UIPanelManager::IsCanShowUI(string_view panelType, const PanelData& data, const vector<string>& conditions)
{
	const auto isCondition = [&](const auto& showing) {
		return std::ranges::find(conditions, showing.second->object.name) != conditions.end();
	};
	// Passes when each showing panel is named in the conditions, and also when none shows. If the
	// conditions name one panel and a dialog is open beside it, the request waits.
	if(conditions.empty() || std::ranges::all_of(dicShowingUI, isCondition)) return true;
	const auto waiting = std::ranges::find(WaitingShowList, panelType, &WaitParam::panelType);
	// A panel waits once: a second request replaces the record but keeps the first one's
	// conditions. A retried request finds its own entry here and is not added twice.
	if(waiting != WaitingShowList.end())
		waiting->uiDataBase = data;
	else
		WaitingShowList.push_back({conditions, string(panelType), data});
	return false;
}

void UIPanelManager::CheckIsNeedShowWaitedUI()
{
	for(size_t i = 0; i < WaitingShowList.size();)
	{
		// A copy, since the entry is erased before its values are used.
		const WaitParam request = WaitingShowList[i];
		if(IsCanShowUI(request.panelType, request.uiDataBase, request.conditionPanelArray))
		{
			// Erased before ShowUI, which can close other panels and run their code. `i` stays, as
			// the next entry has moved to this place; it is then tested with the newly opened
			// panel among those showing.
			WaitingShowList.erase(WaitingShowList.begin() + ptrdiff_t(i));
			ShowUI(request.panelType, request.uiDataBase);
		}
		else
			++i;
	}
}

void UIPanelManager::ClearWaitList() { WaitingShowList.clear(); }

// --- What there is ----------------------------------------------------------------

UIBase* UIPanelManager::GetUIByAllUIDic(string_view key) const
{
	// Expects the key in lower case.
	const Ref<UIBase>* const ui = dicAllUI.Find(string(key));
	return ui ? ui->Get() : nullptr;
}

bool UIPanelManager::GetShowingUIDicIsHavePanel(string_view name) const { return dicShowingUI.Has(ToLower(name)); }

bool UIPanelManager::IsHaveUI() const
{
	// Panels on the layers WorldToScreen and Bottom do not count.
	return (loadingObj && loadingObj->IsLive()) ||
	    std::ranges::any_of(dicShowingUI, [](const auto& one) { return one.second->uiLevel >= UILevel::View; });
}

Object* UIPanelManager::GetPanelParen(UILevel level) const
{
	// Must keep the order of UILevel, whose value is the index: Dialog is 3 and picks DialogTrans.
	// A level beyond the list gives null.
	const Ref<Object>* const layers[]{
	    &WorldToScreenTrans, &BottomTrans, &ViewTrans, &DialogTrans, &FrontTrans, &GuideTrans, &TipsTrans};
	const size_t index = size_t(level);
	return index < std::size(layers) ? layers[index]->Get() : nullptr;
}

void UIPanelManager::RemoveDic(string_view key)
{
	dicShowingUI.Remove(string(key));
	dicAllUI.Remove(string(key));
}

void UIPanelManager::ClearAllDic()
{
	// From here on UIMgr finds no manager. The panels are forgotten, not destroyed.
	SetInstance(nullptr);
	initPanelList.clear();
	dicAllUI.Clear();
	dicShowingUI.Clear();
}

void UIPanelManager::MakeAnew()
{
	// dicAllUI is empty before the first panel is destroyed. Clearing initPanelList below lets the
	// newly loaded copies have their Init again.
	for(const auto& [key, ui] : std::exchange(dicAllUI, {}))
		if(ui) Destroy(ui->object);
	dicShowingUI.Clear();
	initPanelList.clear();
}

void UIPanelManager::ShowJumpBg()
{
	if(jumpBg) jumpBg->Show();
}

void UIPanelManager::HideJumpBg()
{
	if(jumpBg) jumpBg->Hide();
}

void UIPanelManager::ShowLoading()
{
	if(loadingObj) loadingObj->Show();
}

void UIPanelManager::HideLoading()
{
	if(loadingObj) loadingObj->Hide();
}

}
