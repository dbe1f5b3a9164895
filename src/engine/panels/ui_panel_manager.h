#pragma once
#include "engine/panels/ui_base.h"
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"

namespace TessaryEngine {

// Owns every panel: loads it when it is first asked for, puts it on its layer, and knows which ones are showing.
// A panel's key is its class name in lower case, which also names its asset. Game code uses UIMgr.
class UIPanelManager : public Singleton<UIPanelManager>
{
public:
	using Panels = OrderedMap<string, Ref<UIBase>>; // by key
	struct WaitParam // a request that waits until only the panels of its list are showing
	{
		vector<string> conditionPanelArray;
		string panelType;
		PanelData uiDataBase;
	};

	bool PreloadUIPanel = false;
	vector<string> PreLoadPanelName;
	Ref<Object> WorldToScreenTrans, BottomTrans, ViewTrans, DialogTrans, FrontTrans, GuideTrans, TipsTrans;
	Ref<Object> loadingObj, jumpBg, m_UICanvas;

	void Init();
	void ShowUI(string_view name, PanelData data);
	void SpeacShowUI(string_view name, PanelData data);
	// With an action the panel counts as showing until it has closed; then the action runs.
	void HideUI(string_view name, Action action = {});
	void SpeacHideUI(string_view name, Action action = {}); // forgets it without closing it
	void HideAllUI(bool isHideAbove); // false keeps the layer Bottom
	void HideUILevel(UILevel level);
	void MakeRoom() const; // for what panels hide now
	bool IsHaveUI() const; // whether a panel or the loading cover hides the map

	bool IsCanShowUI(string_view panelType, const PanelData& data, const vector<string>& conditions);
	void CheckIsNeedShowWaitedUI();
	void ClearWaitList();

	UIBase* GetUIByAllUIDic(string_view key) const;
	const Panels& GetShowingUIDic() const { return dicShowingUI; }
	bool GetShowingUIDicIsHavePanel(string_view name) const;
	Object* GetUICanvas() const { return m_UICanvas.Get(); }
	Object* GetPanelParen(UILevel level) const;
	void RemoveDic(string_view key);
	void ClearAllDic();
	void MakeAnew(); // each panel when it opens next: some write words only once

	bool CloseLastUI(); // presses the close button of the foremost panel that has one
	void ShowJumpBg();
	void HideJumpBg();
	void ShowLoading();
	void HideLoading();

	void Shown() override;
	void Fields(FieldList&) override;

private:
	UIBase* Open(string_view name);
	UIBase* Foremost(const function<bool(const UIBase&)>& test) const;
	void BringToFront(UIBase& ui) const;
	void TellFront() const;
	void HideWhere(const function<bool(const UIBase&)>& test);
	UIBase* LoadUiPrefab(const string& key, string_view panelName);
	void InitPreLoadPanel();
	Routine PreLoadUI(string name);

	Panels dicAllUI, dicShowingUI;
	vector<string> initPanelList; // whose OnInit has run
	vector<WaitParam> WaitingShowList;
};

}
