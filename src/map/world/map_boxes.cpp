// Reward boxes that turn up on the map.
#include "config/ads_const.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/world/tag_manager.h"
#include "map/buildings/click_build_id.h"
#include "map/world/map_manager.h"
#include "map/world/point_manager.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"

namespace TessaryGame {

constexpr int Goods = 1, Research = 2, Surprise = 3; // only research boxes stand on the map

void MapManager::OpenAllBox()
{
	if(MaterialBox_Manage::DataArray().empty() || PlayerDataManager::IsHaveNewbie(false)) return;
	if(!GlobeFunction::AdBoxBuildList().empty()) OpenSceneAdBox(Goods, false);
	OpenSceneAdBox(Research, false);
	OpenSceneAdBox(Surprise, false);
}

void MapManager::OpenSceneAdBox(int boxID, bool isUse)
{
	// Outside the ad version the wait is 0 and the countdown stays as it is. Boxes are numbered
	// from 1 to 3; `at` throws for other numbers.
	const int seconds = AppConst::IsOpenAdVersion == 1 ? SceneADBox::SecondsUntilNext(boxID) : 0;
	float& left = boxes.at(size_t(boxID - 1)).sceneBoxCD;
	// With 40 s left and 120 due, a used box starts again at 120; otherwise the 40 run on.
	if(seconds > 0 && (isUse || left <= 0)) left = float(seconds);
}

void MapManager::StepBoxes(float dt)
{
	BoxTimer& box = boxes[Research - 1];
	// The time is subtracted last, so a countdown that is off, or whose panel is open, loses
	// nothing.
	if(box.sceneBoxCD <= 0 || openBoxID == Research || (box.sceneBoxCD -= dt) > 0) return;
	// One countdown serves both spans: at its end an absent box comes and gets EffTime as its
	// stay, while a standing one goes and the next wait begins.
	if(!box.model) return AddSceneBox(Research);
	DeleteSceneBox(Research);
	OpenSceneAdBox(Research, false);
}

void MapManager::AddSceneBox(int boxID)
{
	const MaterialBox_Data* const row = MaterialBox_Manage::GetDataByID(boxID);
	const PointManager* const points = PointManager::Instance();
	if(!row || !points || PlayerDataManager::IsActivity()) return;
	const SceneADBox content(boxID);
	Object* const model = AssetManager::Instance().LoadGameobj(SceneADBox::GetAdBoxName(boxID, content.boxIndex));
	if(!model) return;
	// Noted only once the model is loaded, so that sceneADBoxDic does not list a box that has
	// none.
	sceneADBoxDic.Set(boxID, content);
	model->tag = TagManager::GetTag(TagType::AdBox);
	ClickBuildID* const click = model->Get<ClickBuildID>();
	(click ? *click : model->Add<ClickBuildID>()).BuildID = boxID;
	model->SetParent(&object);
	model->SetWorldPosition(points->GetBoxPosition(boxID));
	boxes[size_t(boxID - 1)] = {float(row->EffTime), model};
}

void MapManager::DeleteSceneBox(int boxID)
{
	Ref<Object>& model = boxes.at(size_t(boxID - 1)).model;
	if(model) Destroy(*model);
	model = nullptr;
	sceneADBoxDic.Remove(boxID);
}

void MapManager::UseBox(int boxID)
{
	// DeleteSceneBox leaves sceneBoxCD alone, so the new wait set here runs on.
	OpenSceneAdBox(boxID, true);
	DeleteSceneBox(boxID);
}

}
