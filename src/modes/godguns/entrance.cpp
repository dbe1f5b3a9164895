#include "modes/godguns/entrance.h"
#include "engine/asset_manager.h"
#include "engine/ui_mgr.h"
#include "game/ui/widgets.h"
#include "host/fields.h"
#include "modes/godguns/godguns_scene.h"
#include "modes/godguns/panels.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_COMPONENT(GunGodRewardItem, rewardBgSprs, levelBgSprs, rewardBg, icon, levelBg, numTxt, levelTxt, mark)
HOST_COMPONENT_OF(GodGunActivityPanel, UIBase, enterBtn, closeBtn, progress, rewardPorgress, rewardPorgressText,
    timeTxt, activityRewardItemObj, content, contentRect)
HOST_COMPONENT_OF(HomeTipView, HomeQuestion)

// --- What there is to win -------------------------------------------------------------

void GunGodRewardItem::Refresh(int number)
{
	const PointsTrack track = RangePoints();
	const ActivtityRewardInfo* const record = track.Record(number);
	if(!record) return;
	const size_t look = size_t(record->rewardState - 1);
	if(look < rewardBgSprs.size()) rewardBg->picture = StylePicture(rewardBgSprs[look]);
	if(look < levelBgSprs.size()) levelBg->picture = StylePicture(levelBgSprs[look]);
	icon->picture = AssetManager::Instance().LoadTexture("integralicon", string(track.At(number).icon));
	levelTxt->Set(std::to_string(number));
	numTxt->Set(std::to_string(record->rewardNum));
	mark->Show(record->rewardState == StepClaimed);
}

// --- The entrance ---------------------------------------------------------------------

void GodGunActivityPanel::OnInit()
{
	closeBtn->onPress = [] { UIMgr::HideUI<GodGunActivityPanel>(); };
	enterBtn->onPress = Go;
}

void GodGunActivityPanel::Go()
{
	GodGunsSaveData& save = PlayerDataManager::godGunsSaveData();
	++save.playCount;
	NoskLogManager::Instance().OpenGunGod(1, RangePoints().getInfo().curLv - 1);
	GodGunsScene::Enter();
}

// Three rewards that were taken stay in view before the next one.
void GodGunActivityPanel::OnShow(UIDataBase*)
{
	constexpr int kept = 3;
	constexpr float width = 150;
	PointsTrack track = RangePoints();
	track.OpenReached();
	int reached = 0, taken = 0;
	for(int number = 1; number <= track.Count(); ++number)
	{
		const ActivtityRewardInfo* const record = track.Record(number);
		reached += record && record->rewardState != StepWaits;
		taken += record && record->rewardState == StepClaimed && taken == number - 1;
		Object* item = content->Child(number - 1);
		if(!item) item = &Copy(*activityRewardItemObj, content.Get());
		item->Show();
		item->Get<GunGodRewardItem>()->Refresh(number);
	}
	const float share = track.Count() > 1 ? float(reached - 1) / float(track.Count() - 1) : 0;
	progress->fill = rewardPorgress->fill = std::max(share, 0.f);
	rewardPorgressText->Set(std::to_string(reached) + "/" + std::to_string(track.Count()));
	contentRect->GetRect()->SetSize({width * float(track.Count()), contentRect->GetRect()->Size().y});
	contentRect->SetPosition({-width * float(std::max(taken - kept, 0)), contentRect->Position().y, 0});
	const ActiveGameData* const run = PlayerDataManager::activeGameManageData().GetActivitieGameData(GodGunsEm);
	if(run && run->minGameInfo) timeTxt->object.Get<Countdown>()->Until(run->minGameInfo->endTime);
}

// --- The way home ---------------------------------------------------------------------

void HomeTipView::Leave(bool askAgain)
{
	GodGunsSaveData& save = PlayerDataManager::godGunsSaveData();
	save.isTipGoHome = askAgain;
	if(!askAgain) save.noTipHomeTime = DateTime::DeviceNow().Date();
	GodGunsScene::GoHome();
}

}
