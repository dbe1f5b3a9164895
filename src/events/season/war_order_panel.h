#pragma once
#include "engine/panels/ui_base.h"
#include "events/season/pass_offer.h"
#include "events/season/pass_rewards.h"
#include "events/season/pass_task_list.h"
#include "events/season/treasure_view.h"
#include "game/panels/events.h"
#include "game/ui/widgets.h"

namespace TessaryGame {

// The window of the season pass: the treasure field, the prizes of its levels, and its tasks. It closes when the season
// ends.
class WarOrderPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	enum Tab
	{
		Field,
		Rewards,
		Tasks
	};
	void ShowTab(int tab);
	void Refresh() override;
	Routine RaiseBar(int from, int to);

	int shownMarks = -1; // of the whole season; the bar rises from here
	Handle raising;
	Ref<Button> helpBtn, addLevelBtn;
	Ref<Text> timeTxt, levelTxt, levelProgressTxt;
	Ref<Image> levelProgressImg;
	Ref<Object> levelObj;
	Ref<TabRow> tabRow;
	vector<Ref<Object>> dots; // by tab
	Ref<VidudodIdadeUI> vidudodIdadeUI;
	Ref<WarOrderRewards> warOrderRewards;
	Ref<VidudodIdadeWarOrderTaskPanel> taskList;
	Ref<ShowRewardView> showRewardView;
};

}
