/*
 * Presents one hero with a sound, closes on a tap, and on hiding releases the hero's pictures and
 * runs the follow-up action.
 */
#include "heroes/gain_hero_cradl_panel.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/shop_hero_cell.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(GainHeroCradlPanel, UIBase, heroCell, bgBtn)

void GainHeroCradlPanel::OnInit()
{
	bgBtn->onPress = [this] { closeCallback(); };
}

void GainHeroCradlPanel::OnShow(UIDataBase*)
{
	MusicManager::PlayOver("boxRewardHero", 2);
	if(const auto* const data = Data<GainHeroCradData>()) heroCell->OnInit(data->heroId);
}

void GainHeroCradlPanel::closeCallback() { UIMgr::HideUI<GainHeroCradlPanel>(); }

void GainHeroCradlPanel::OnHide()
{
	if(const auto* const data = Data<GainHeroCradData>()) ReleaseHeroPictures("type03heroicon", {data->heroId});
	// The action is emptied before it runs, so it can't run twice and may itself set a new one for
	// the next closing.
	if(const Action action = std::exchange(hideAction, nullptr)) action();
}

}
