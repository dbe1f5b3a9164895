/*
 * Leads into the mode and out of it: Refresh fills the reward card and the countdown, a press on
 * the button counts the play and enters the scene, and leaving by the question goes home.
 */
#include "modes/godguns/entrance.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/godguns/godguns_scene.h"
#include "modes/godguns/panels.h"
#include "modes/shared/step_track.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_COMPONENT_OF(GodGunActivityPanel, UIBase, enterBtn, card, timeTxt)
HOST_COMPONENT_OF(HomeTipView, HomeQuestion)

// --- The entrance ---------------------------------------------------------------------

void GodGunActivityPanel::OnInit() { enterBtn->onPress = Go; }

void GodGunActivityPanel::Go()
{
	GodGunsSaveData& save = PlayerDataManager::godGunsSaveData();
	++save.playCount;
	NoskLogManager::Instance().OpenGunGod(1, RangePoints().Below());
	GodGunsScene::Enter();
}

void GodGunActivityPanel::Refresh()
{
	PointsTrack track = RangePoints();
	// Opened before the card is shown, so that it displays the steps as they stand now.
	track.OpenReached();
	card->Show(track);
	// When the countdown ends, the panel closes itself.
	timeTxt->onEnd = [] { UIMgr::HideUI<GodGunActivityPanel>(); };
	timeTxt->Until(PlayerDataManager::activeGameManageData().EndOf(GodGunsEm));
}

// --- The way home ---------------------------------------------------------------------

void HomeTipView::Leave(bool askAgain)
{
	// The answer is stored first; the home button reads it next time.
	PlayerDataManager::godGunsSaveData().AskBeforeLeaving(askAgain);
	GameSceneManager::GoHome();
}

}
