#pragma once
#include "engine/panels/ui_panel_manager.h"

namespace TessaryEngine {

// The front door for panels, by type:
//   UIMgr::ShowPanel<BuildPanel>(BuildPanelData(5));
//   UIMgr::HideUI<BuildPanel>();
// Opening and closing need no more than the class's name; what returns the panel needs its header.
struct UIMgr
{
	static void Init();

	// Waits when `conditions` are given and other panels are showing. `delay` has no effect.
	template<class Panel>
	static void ShowPanel(PanelData data = {}, float delay = 0, const vector<string>& conditions = {})
	{
		Show(NameOf<Panel>(), std::move(data), delay, conditions);
	}
	template<class Panel>
	static void SpeacShowPanel(PanelData data = {}, float delay = 0, const vector<string>& conditions = {})
	{
		SpeacShow(NameOf<Panel>(), std::move(data), delay, conditions);
	}
	// None when the panel could not be loaded.
	template<class Panel>
	static Panel* OpenUIAndReturnThis(PanelData data = {}, float = 0, const vector<string>& = {})
	{
		ShowPanel<Panel>(std::move(data));
		return GetUI<Panel>();
	}
	// The panel once it has been loaded, showing or not.
	template<class Panel>
	static Panel* GetUI()
	{
		return dynamic_cast<Panel*>(Find(NameOf<Panel>()));
	}
	template<class Panel>
	static bool GetShowUI()
	{
		return IsShowing(NameOf<Panel>());
	}
	template<class Panel>
	static void HideUI(Action action = {})
	{
		Hide(NameOf<Panel>(), std::move(action));
	}
	template<class Panel>
	static void SpeacHideUI(Action action = {})
	{
		SpeacHide(NameOf<Panel>(), std::move(action));
	}

	static void CloseLastUI();
	static void HideAllUI(bool isHideAbove);
	static void HideUILevel(UILevel level);
	static void ShowLoading();
	static void HideLoading();
	static void ClearAllDic();

	// The same by name.
	static void Show(string_view name, PanelData data, float delay = 0, const vector<string>& conditions = {});
	static void SpeacShow(string_view name, PanelData data, float delay = 0, const vector<string>& conditions = {});
	static void Hide(string_view name, Action action = {});
	static void SpeacHide(string_view name, Action action = {});
	static UIBase* Find(string_view name);
	static bool IsShowing(string_view name);
};

}
