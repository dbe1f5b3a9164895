/*
 * Runs the toast, two questions and the loading cover. The toast is one panel that `Show` refills
 * and rewinds, while `Frame` times, fades and hides it. The questions get their action with the
 * panel's data and run it on a yes. The cover is a single object, found or loaded at need, which
 * `Show` and `Hide` both reach through `Instance`.
 */
#include "game/ui/common_popups.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/ui/widgets.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/objects/scene.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(UICommonPopup, UIBase, CommonPopupCanvasGroup, CloseBtn, PopContent_Text)
HOST_COMPONENT_OF(TipDialog, UIBase, cancelBtn, okBtn, desTxt)
HOST_COMPONENT_OF(RadNoTimeTips, UIBase, fuelIcon, noBtn, okBtn, noTipBtn, isTipObj)
HOST_COMPONENT(UILoading)

// --- Toast ------------------------------------------------------------------------

void UICommonPopup::Show(const string& text, float height)
{
	UICommonPopup* const toast = UIMgr::OpenUIAndReturnThis<UICommonPopup>();
	if(!toast) return;
	toast->object.SetIndex(-1);
	toast->isShow = true;
	// Together with the alpha this rewinds a toast that is still up: at 0, `Frame` also notes the
	// panels anew.
	toast->delayTime = 0;
	toast->PopContent_Text->Set(text);
	toast->CloseBtn->SetPosition(vec3(0, height, 0));
	toast->CommonPopupCanvasGroup->alpha = 1;
}

// A tap closes it, and reaches what lies below: the words may be about that.
void UICommonPopup::OnInit()
{
	Keep(AnyPress().Listen([this](const Touch& touch) {
		if(object.IsLive() && CloseBtn->GetRect()->Contains(touch.position)) UIMgr::HideUI<UICommonPopup>();
	}));
}

namespace {

// Panels, and what would close the innermost window of each.
using Windows = vector<std::pair<Ref<UIBase>, Ref<Button>>>;

struct ToastPlace
{
	Windows panels; // when it came
};

// `Frame` compares two of these lists, so another order or another back button counts as a change
// too.
Windows PanelsShown()
{
	Windows shown;
	for(const auto& [key, panel] : UIPanelManager::Instance()->GetShowingUIDic())
		if(panel && (panel->uiLevel == UILevel::View || panel->uiLevel == UILevel::Dialog))
			shown.emplace_back(panel, panel->BackButton());
	return shown;
}

}

// It leaves at once when another panel or window opens or its own closes. What the same press opens or closes after the
// words belongs to them.
void UICommonPopup::Frame(float dt)
{
	constexpr float least = 2, bytesRead = 20; // in a second, in any script
	if(!isShow) return;
	// 60 bytes stay for 3 seconds, 20 bytes for the least of 2.
	const float stays = std::max(least, float(PopContent_Text->Get().size()) / bytesRead);
	Windows& panels = Module<ToastPlace>().panels;
	// Noted at the first frame and not in `Show`, so that the rest of the press has been dealt
	// with.
	if(delayTime == 0) panels = PanelsShown();
	delayTime += dt;
	// From 1 this takes a second to reach 0.
	if(delayTime >= stays) CommonPopupCanvasGroup->alpha -= dt;
	if(CommonPopupCanvasGroup->alpha > 0 && panels == PanelsShown()) return;
	isShow = false;
	UIMgr::HideUI<UICommonPopup>();
}

// --- Questions --------------------------------------------------------------------

void TipDialog::OnInit()
{
	cancelBtn->onPress = [] { UIMgr::HideUI<TipDialog>(); };
	okBtn->onPress = [this] {
		// Copied first, so that it does not depend on the data once the panel is hidden. It runs
		// last, so a further `TipDialog` that it opens is not closed by the line between.
		const Action action = Data<TipDialogData>()->okAction;
		UIMgr::HideUI<TipDialog>();
		if(action) action();
	};
}

void TipDialog::OnShow(UIDataBase*)
{
	if(const auto* data = Data<TipDialogData>()) desTxt->Set(data->desStr);
}

void RadNoTimeTips::OnInit()
{
	noBtn->onPress = [] { UIMgr::HideUI<RadNoTimeTips>(); };
	noTipBtn->onPress = [this] {
		// This changes just the mark. The choice is stored by `Accept`, so a no leaves the
		// player's setting alone.
		isShowTip = !isShowTip;
		isTipObj->Show(!isShowTip);
	};
	okBtn->onPress = [this] { Accept(); };
}

void RadNoTimeTips::OnShow(UIDataBase*)
{
	const BuildSaveBase* const wagon = PlayerDataManager::GetBuildDataByID(Lampwagon);
	// The key is the wagon's ID with three digits of level behind it: level 7 ends in 007. Without
	// a wagon or a row the icon stays as it was.
	const auto* const level = wagon ? Radarcar_Manage::GetDataByID(Lampwagon * 1000 + wagon->buildLv) : nullptr;
	if(level) ShowItemIcon(*fuelIcon, level->ConsumeId);
}

void RadNoTimeTips::Accept()
{
	if(const auto* data = Data<RadNoTimeTipsPanelData>()) data->callAction();
	PlayerData& player = PlayerDataManager::g_playerData();
	player.radNoTimeTips = isShowTip;
	// The date is noted with a refusal only; otherwise the old one stays.
	if(!isShowTip) player.radNoTimeTipsTime = TimeHelp::GetNowTime().Date();
	UIMgr::HideUI<RadNoTimeTips>();
}

// --- Cover ------------------------------------------------------------------------

UILoading* UILoading::Instance()
{
	struct State
	{
		Ref<UILoading> instance;
	};
	return Module<State>().instance ? Module<State>().instance.Get()
	                                : (Module<State>().instance = Ref<UILoading>(FindFirst<UILoading>())).Get();
}

void UILoading::Show()
{
	UILoading* cover = Instance();
	if(!cover)
	{
		Object* const made = AssetManager::Instance().LoadGameobj("LoadingCanvas", true);
		cover = made ? made->Find<UILoading>() : nullptr;
		if(!cover) return;
		KeepAcrossScenes(*made);
	}
	// A second call while the cover shows changes nothing, so the 15 seconds count from the first.
	if(std::exchange(cover->isShowing, true)) return;
	cover->object.SetIndex(0);
	cover->object.Show();
	cover->After(15, Hide, Clock::Real);
}

void UILoading::Hide()
{
	UILoading* const cover = Instance();
	if(!cover) return;
	cover->object.Hide();
	cover->isShowing = false;
}

}
