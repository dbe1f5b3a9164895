/*
 * Fills a panel that previews an activity with its background, title, score icon and reward steps.
 * OnShow takes the activity from the panel's data, StepsOf brings the rows of that activity's
 * table into one common form, and FillRows has a cell filled from each step. No progress of the
 * player is read: the count of reached steps is written as 0.
 */
#include "events/activity_preview.h"
#include "config/activity_tables.h"
#include "config/godguns_shop_tables.h"
#include "config/items.h"
#include "config/logistic_rank_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/events/activity_rotation.h"
#include "rules/godguns/save_data.h"
#include "rules/logistic/profile.h"

namespace TessaryGame {

HOST_COMPONENT_OF(PrepareActivityEntrancePanel, UIBase, Bg, scoreIcon, titleTxt, rewardPorgressText, steps, track)

namespace {

struct Step
{
	RewardInfo reward;
	string icon;
};

// The tables have row types of their own, but the three fields read here have the same names in
// each, so one template serves them.
template<class Row>
vector<Step> StepsOf(const vector<Row>& rows)
{
	vector<Step> steps;
	for(const Row& row : rows) steps.push_back({{row.IntegralReward, double(row.RewarNum)}, row.IntegralIcon});
	return steps;
}

// Any activity other than the two named here gets the steps of GunGodIntegral_Manage.
vector<Step> StepsOf(int activity)
{
	return activity == LogisticBaseEm ? StepsOf(ActivityHomepage1002_Manage::DataArray())
	    : activity == ToyFactoryEm    ? StepsOf(ActivityHomepage1003_Manage::DataArray())
	                                  : StepsOf(GunGodIntegral_Manage::DataArray());
}

// The item whose icon stands for the score: fixed for GodGunsEm, taken from the profile for any
// other activity.
int ScoreOf(int activity) { return activity == GodGunsEm ? Item::RangePoints : ProfileOf(activity).score; }

}

void PrepareActivityEntrancePanel::OnShow(UIDataBase*)
{
	// A panel opened without data shows GodGunsEm.
	const int activity =
	    Data<ActivityEntrancePanelData>() ? Data<ActivityEntrancePanelData>()->activeGameID : GodGunsEm;
	const ActiveGameData_Data* const row = ActiveGameData_Manage::GetDataByID(activity);
	const vector<Step> all = StepsOf(activity);
	Bg->picture = AssetManager::Instance().LoadTexture("activityui", "activeEntranceBg_" + std::to_string(activity));
	// Without a row the title keeps the text it had, while the rest of the panel is still filled.
	if(row) titleTxt->Set(LanguageManager::GetTranstion(row->ActiveName));
	scoreIcon->picture = BigItemIcon(ScoreOf(activity));
	rewardPorgressText->Set("0/" + std::to_string(all.size()));
	FillRows(*steps, int(all.size()), [&](Object& cell, int index) {
		const Step& step = all[size_t(index)];
		ShowReward(cell, step.reward);
		cell.FindBelow("icon")->Get<Image>()->picture = AssetManager::Instance().LoadTexture("integralicon", step.icon);
		// Steps are indexed from 0 but numbered from 1 for the player.
		cell.FindBelow("levelTxt")->Get<Text>()->Set(std::to_string(index + 1));
	});
	track->SetAt({0, 0});
}

}
