/*
 * Drives the season pass window with its three tabs over the data that Pass() returns. OnShow
 * starts on the prizes and runs a loop that updates the data once a second and closes the window
 * when the season stops. Frame compares Marks() with shownMarks and calls Refresh on a difference,
 * so code that adds marks need not tell the window. Refresh stores the new count and lets RaiseBar
 * fill the bar from the old one.
 */
#include "events/season/war_order_panel.h"
#include "engine/game_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(WarOrderPanel, UIBase, helpBtn, addLevelBtn, timeTxt, levelTxt, levelProgressTxt, levelProgressImg,
    levelObj, tabRow, dots, vidudodIdadeUI, warOrderRewards, taskList, showRewardView)

namespace {

constexpr int levelExp = WarOrderData::LevelExp;

WarOrderData& Pass() { return PlayerDataManager::warOrderData(); }
// Level and remainder become one number, so a single comparison finds any gain, even across
// levels. The cap makes marks beyond the last level count as no change.
int Marks() { return std::min(Pass().curLevel * levelExp + Pass().curExp, WarOrderData::LastLevel * levelExp); }

// At the last level the bar stays full.
int MarksInLevel() { return Pass().curLevel < WarOrderData::LastLevel ? Pass().curExp : levelExp; }

}

void WarOrderPanel::OnInit()
{
	HasWindow(showRewardView->object, *showRewardView->closeBtn);
	showRewardView->onGranted = [this] { // new marks show the tracks anyway, but at the last level there are none
		if(Marks() == shownMarks) warOrderRewards->Refresh();
	};
	helpBtn->onPress = [] { UIMgr::ShowPanel<WarOrderRewardHelpPanel>(); };
	addLevelBtn->onPress = [] { UIMgr::ShowPanel<BuyWarOrderLevelPanel>(); };
	tabRow->onChange = [this](int tab) { ShowTab(tab); };
	warOrderRewards->onOffer = [this](PassType type) { showRewardView->OnShow(type); };
	// A dot stays off while its own tab is chosen. The field's data is a pointer that may be null,
	// so it is tested first.
	dots[Field]->Get<RedDot>()->Show([this] {
		return tabRow->Chosen() != Field && Pass().vidudodIdadeData && Pass().vidudodIdadeData->IsRedPoint();
	});
	dots[Rewards]->Get<RedDot>()->Show([this] { return tabRow->Chosen() != Rewards && Pass().IsRewardRedPoint(); });
	dots[Tasks]->Get<RedDot>()->Show([this] {
		const auto* const tasks = VidudodIdadeWarOrderTaskManger::Instance();
		return tabRow->Chosen() != Tasks && tasks && tasks->isGetComWarOrderTask();
	});
}

void WarOrderPanel::OnShow(UIDataBase*)
{
	// With -1 Frame does not refresh, and the next Refresh sets the bar at once instead of raising
	// it.
	shownMarks = -1;
	Pass().Update();
	showRewardView->object.Hide();
	timeTxt->object.Get<Countdown>()->Until(Pass().playTime);
	tabRow->Choose(Rewards);
	ShowTab(Rewards);
	Run([this]() -> Routine {
		for(;; co_await Seconds(1, Clock::Real))
		{
			Pass().Update();
			if(!Pass().IsPlaying())
			{
				UIMgr::HideUI<BuyWarOrderLevelPanel>();
				UIMgr::HideUI<WarOrderPanel>();
			}
			if(tabRow->Chosen() == Tasks) taskList->Refresh(); // a new day or week may begin meanwhile
		}
	});
}

void WarOrderPanel::Frame(float)
{
	static constexpr std::pair<Key, int> keys[]{{Key::Q, 30}, {Key::W, 100}, {Key::E, 200}, {Key::R, 350}};
	for(const auto& [key, marks] : keys)
		if(GameManager::IsAuthoring() && KeyDown(key)) Pass().AddExp(marks);
	if(shownMarks >= 0 && Marks() != shownMarks) Refresh();
}

void WarOrderPanel::ShowTab(int tab)
{
	levelObj->Show(tab != Field);
	if(tab == Field) vidudodIdadeUI->OnShow();
	if(tab == Rewards) warOrderRewards->Show();
	if(tab == Tasks) taskList->OnShow();
	Refresh();
}

// New marks fill the bar, once for each level.
void WarOrderPanel::Refresh()
{
	levelTxt->Set(Words("general.level", Pass().curLevel));
	levelProgressTxt->Set(std::to_string(MarksInLevel()) + "/" + std::to_string(levelExp));
	addLevelBtn->object.Show(Pass().curLevel < WarOrderData::LastLevel);
	const int from = std::exchange(shownMarks, Marks());
	// An earlier rise may still be running, and two of them would both write the fill.
	raising.Stop();
	KillTweens(levelProgressImg->object);
	if(from < 0 || from >= shownMarks)
		levelProgressImg->fill = float(MarksInLevel()) / levelExp;
	else
		raising = Run([this, from] { return RaiseBar(from, shownMarks); });
	if(from >= 0 && from < shownMarks && tabRow->Chosen() == Rewards) warOrderRewards->Show();
}

Routine WarOrderPanel::RaiseBar(int from, int to)
{
	constexpr float seconds = 0.3f;
	while(from < to)
	{
		// One pass ends at the next level border or at the goal. From 1.5 to 2.25 levels, the bar
		// goes from half to full, then from empty to a quarter.
		const int end = std::min(to, (from / levelExp + 1) * levelExp);
		levelProgressImg->fill = float(from % levelExp) / levelExp;
		To(levelProgressImg->object, property::Fill, float(end - from / levelExp * levelExp) / levelExp, seconds);
		co_await Seconds(seconds);
		from = end;
	}
	KillTweens(levelProgressImg->object);
	// At the last level this leaves the bar full, as MarksInLevel gives levelExp there.
	levelProgressImg->fill = float(MarksInLevel()) / levelExp;
}

}
