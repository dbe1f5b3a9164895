/*
 * Shows what a box on the map holds and opens it, with a film or, for the science box, without one
 * too. The panel keeps only the box's id in its data and looks the box up on the map each time, as
 * it may have gone. Both buttons end in Open, which works out the amount, uses up the box, closes
 * the panel and pays.
 */
#include "services/scene_box_panel.h"
#include "config/ads_const.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "game/reward_grant.h"
#include "game/ui/offers.h"
#include "game/ui/widgets.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "map/world/map_manager.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"

namespace TessaryGame {

HOST_COMPONENT_OF(
    ScenceADBoxPanel, UIBase, titleTxt, desTxt, rewardNumTxt, btnTxt, boxIcon, rewardIcon, adIcon, rewardBtn, noADBtn)

namespace {

constexpr int ScienceBox = 2;

// Box ids count from 1: box 1 gives ItemBox, box 2 the place after it.
AdPlace PlaceOf(const SceneADBox& box) { return AdPlace(int(AdPlace::ItemBox) + box.boxID - 1); }

// A film adds luck, and makes three of one science box. The map can be a new one by its end.
void Open(const SceneADBox& box, bool hasFilm)
{
	float factor = 1;
	// With a lucky value of 20 the factor is 1.2. For a science box it is then multiplied by
	// TechnologyBoxAdNum: with 3 that makes 3.6, so 10 items become 36. Without a film it stays 1.
	if(hasFilm)
		factor += float(PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::lucky)) / 100;
	if(hasFilm && box.boxID == ScienceBox) factor *= AppConst::TechnologyBoxAdNum;
	const RewardInfo gain{box.rewardID, Round(box.rewardNum * factor, 0)};
	// Without a film, box refers to the map's own entry, which UseBox may remove. That is why gain
	// is worked out before, and nothing after this line reads box.
	if(MapManager* const map = MapManager::Instance()) map->UseBox(box.boxID);
	UIMgr::HideUI<ScenceADBoxPanel>();
	GlobeFunction::OpenReward({{gain.rewardId, gain.rewardNum}}, OpenType::DataAndView);
}

}

const SceneADBox* ScenceADBoxPanel::Box() const
{
	const MapManager* const map = MapManager::Instance();
	return map ? map->sceneADBoxDic.Find(Data<ScenceADBoxPanelData>()->boxID) : nullptr;
}

void ScenceADBoxPanel::OnInit()
{
	rewardBtn->onPress = [this] {
		// The box is copied for the length of the film, because the map that holds it can be
		// replaced meanwhile.
		if(const SceneADBox* const box = Box()) OfferAd(PlaceOf(*box), [box = *box] { Open(box, true); });
	};
	noADBtn->onPress = [this] {
		if(const SceneADBox* const box = Box()) Open(*box, false);
	};
}

void ScenceADBoxPanel::OnShow(UIDataBase*)
{
	const SceneADBox* const box = Box();
	const MaterialBox_Data* const row = box ? MaterialBox_Manage::GetDataByID(box->boxID) : nullptr;
	// Closes when the box has left the map or has no row. Past this line a box was found, so a map
	// exists and can be used without another test.
	if(!row) return UIMgr::HideUI<ScenceADBoxPanel>();
	const size_t variant = size_t(box->boxIndex);
	const bool isScience = box->boxID == ScienceBox;
	ReportAdTap(PlaceOf(*box));
	MapManager::Instance()->openBoxID = box->boxID;
	// One index picks the title, the description and the picture, so it must lie within both
	// Title2 and Des2.
	titleTxt->Set(LanguageManager::GetTranstion(row->Title1, row->Title2[variant]));
	desTxt->Set(LanguageManager::GetTranstion(row->Des1, row->Des2[variant]));
	boxIcon->picture =
	    AssetManager::Instance().LoadTexture("adboxicon", SceneADBox::GetAdBoxName(box->boxID, box->boxIndex));
	rewardNumTxt->Set(GlobeFunction::GoodsNumber(box->rewardNum));
	ShowItemIcon(*rewardIcon, box->rewardID);
	adIcon->object.Show(!IsNoAds());
	noADBtn->object.Show(isScience);
	btnTxt->Set(isScience ? Words("general.claim_times", AppConst::TechnologyBoxAdNum) : Words("away.claim"));
}

void ScenceADBoxPanel::OnHide()
{
	// Box ids start at 1, so 0 stands for no open box.
	if(MapManager* const map = MapManager::Instance()) map->openBoxID = 0;
}

}
