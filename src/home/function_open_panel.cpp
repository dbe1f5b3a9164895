/*
 * Shows the picture of what has opened, waits for the particles to stop, then flies the picture to
 * its place on the home page. OnShow leads through the particle callback to ShowUI, and the end of
 * the flight leads to Arrive, which closes the panel. openType and moveObj carry the choice
 * through all of it.
 */
#include "home/function_open_panel.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/gift_moments.h"
#include "game/ui/widgets.h"
#include "home/home_page_panel.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"

namespace TessaryGame {

HOST_COMPONENT_OF(FunctionOpenPanel, UIBase, takeNode, heroNode, heroChallengeNode, sevenDayNode, particleStoppedCom)

using enum FunctionOpen_Enum;

void FunctionOpenPanel::OnShow(UIDataBase*)
{
	const auto* const data = Data<FunctionOpenPanelData>();
	const std::pair<FunctionOpen_Enum, Object*> pictures[]{{FO_task, takeNode.Get()}, {FO_hero, heroNode.Get()},
	    {FO_heroChallenge, heroChallengeNode.Get()}, {FO_sevenDay, sevenDayNode.Get()}};
	openType = data ? data->openType : FO_task;
	for(const auto& [type, picture] : pictures)
	{
		// An earlier flight leaves its picture moved and shrunk to .45, so the pictures start
		// again from the middle at full size.
		picture->SetPosition(vec3(0));
		picture->SetScale(vec3(1));
		picture->Show(type == openType);
		if(type == openType) moveObj = picture;
	}
	MusicManager::PlayOver("risen", 1);
	particleStoppedCom->SetCallAction([this] { ShowUI(); });
}

void FunctionOpenPanel::ShowUI()
{
	constexpr float flight = .8f;
	HomePagePanel* const home = UIMgr::GetUI<HomePagePanel>();
	const Object* const place = home ? home->PlaceOf(openType) : nullptr;
	// Without a home page or a place on it there is no flight, but Arrive still has to run to
	// close the panel.
	if(!place) return Arrive();
	home->BottomMoveUp();
	To(*moveObj, property::Scale, vec3(.45f), flight);
	To(*moveObj, property::WorldPosition, MiddleOf(*place), flight).Eased(Ease::Linear).Done([this] { Arrive(); });
}

void FunctionOpenPanel::Arrive()
{
	moveObj->Hide();
	if(HomePagePanel* const home = UIMgr::GetUI<HomePagePanel>()) home->ShowNew(openType);
	UIMgr::HideUI<FunctionOpenPanel>();
}

void FunctionOpenPanel::OnHide()
{
	if(openType == FO_hero) Offers::Notice(Moment::HeroesOpen);
}

}
