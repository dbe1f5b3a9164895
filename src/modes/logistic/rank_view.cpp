/*
 * Shows the ranking and the rewards for points in one window, one of them at a time.
 * LogisticRankView::ShowContent switches between the two and refreshes the one it shows; before
 * the ranking it has the manager update the places, so that the list reads fresh ones. The rows
 * take their data from the shared mode data by index. The player's own row is a separate one, laid
 * out anew after each frame according to where the list is scrolled.
 */
#include "modes/logistic/rank_view.h"
#include "config/logistic_rank_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/panels.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/claims.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(LogisticRankItem, bg, rankMedalImg, headshotIcon, meritPointsIcon, rankNumTxt, nameTxt, meritPointsTxt,
    rewardContent, iconBtn)
HOST_COMPONENT(LogisticRankContent, rankView, playerRankItem, upPos, downPos, rowsAbove, rowsBelow)
HOST_COMPONENT_OF(LogisticIntegralProgress, PointsBar, pointsIcon)
HOST_COMPONENT(LogisticIntegralRewardIPanel, scoreBg, LogisticIntegralRewardItemlist, IntegralRewardBglist)
HOST_COMPONENT_OF(LogisticRankView, UIBase, rankContent, rewardContent, rankImgObj, rewardImgObj, logisticRankContent,
    logisticIntegralRewardIPanel, rankBtn, rewardBtn, titleTxt, timeTxt)

namespace {

LogisticsBaseData& Mode() { return PlayerDataManager::logisticsBaseData(); }

}

// --- A place ----------------------------------------------------------------------------

void LogisticRankItem::Created()
{
	iconBtn->onPress = [this] {
		// The player's own row has id 0, so a press on it does nothing.
		if(id > 0) Mode().activeRankData.DebugRankCurInfo(id);
	};
}

void LogisticRankItem::SetData(const ScoreRankData& data)
{
	// A rival always counts as listed, the player only while IsOnList says so. Otherwise 0 stands
	// in for the place below, which shows "--" and no rewards.
	const bool isListed = !data.isPlayer || Mode().activeRankData.IsOnList();
	id = data.isPlayer ? 0 : data.id;
	// Kept as it is even when the row shows "--"; SetPlayerPos compares it with the player's rank.
	rankIndex = data.rank;
	nameTxt->Set(data.name);
	headshotIcon->picture = RivalPicture(data.avatar);
	ShowItemIcon(*meritPointsIcon, CurrentProfile().score);
	meritPointsTxt->Set(GlobeFunction::NumberExtension(data.totalScore, 2));
	ShowPlaceOn(*bg, *rankMedalImg, *rankNumTxt, isListed ? data.rank : 0);
	// Has to follow ShowPlaceOn, which sets a style on the same background and would replace this
	// one.
	if(data.isPlayer) SetStyle(bg->object, "rankYou");
	SetRewards(isListed ? data.rank : 0);
}

void LogisticRankItem::SetRewards(int place)
{
	const RankReward_Data* const row = place > 0 ? RankRewardOf(place) : nullptr;
	// Items and amounts are read in pairs, so the shorter column sets the count: 3 items with 2
	// amounts give 2 cells. Without a place or a table row the count is 0, and no cell looks into
	// the missing row.
	const int count = row ? int(std::min(row->RankRewardID.size(), row->RankRewarNum.size())) : 0;
	FillRows(*rewardContent, count, [row](Object& cell, int index) {
		ShowReward(cell, {row->RankRewardID[size_t(index)], double(row->RankRewarNum[size_t(index)])});
	});
}

// --- The list ---------------------------------------------------------------------------

void LogisticRankContent::Created()
{
	Keep(LogisticBaseManager::Instance().RefreshRankViewEvent.Listen([this] {
		// A hidden list can skip the event, since ShowContent refreshes it when the ranking is
		// shown again.
		if(object.IsLive()) Refresh();
	}));
}

void LogisticRankContent::Refresh()
{
	const auto& places = Mode().activeRankData.logisticRankDataList;
	// With 151 entries there are 150 rows; an empty list gives 0 rather than -1.
	const int listed = std::max(int(places.size()) - 1, 0); // whoever is behind the list is no row of it
	rankView->Fill(listed, [](Object& row, int index) {
		// Looked up anew and checked against its size, so that a row filled after the list has
		// changed doesn't read past its end.
		const auto& places = Mode().activeRankData.logisticRankDataList;
		if(size_t(index) < places.size()) row.Get<LogisticRankItem>()->SetData(places[size_t(index)]);
	});
	const ScoreRankData* const player = Mode().activeRankData.GetPlayerScoreRankData();
	if(player) playerRankItem->SetData(*player);
	// Whoever is not on the list always stands below it.
	const bool isBelow = player && !Mode().activeRankData.IsOnList();
	// Leaves a strip at the lower edge for the player's row, its height plus 12: a row 100 high
	// takes 112. A listed player needs no strip, and the list gets its full height back.
	rankView->object.GetRect()->SetOffsets({0, isBelow ? playerRankItem->object.GetRect()->Size().y + 12 : 0}, {0, 0});
}

void LogisticRankContent::LateFrame(float)
{
	// The scroll stands at 1 at the top and at 0 at the bottom, so each fade shows only while
	// there are rows left on its side.
	const float at = rankView->object.Get<Scroll>()->At().y;
	rowsAbove->Show(at < 1);
	rowsBelow->Show(at > 0);
	SetPlayerPos();
}

void LogisticRankContent::SetPlayerPos()
{
	// Rows move with the scrolling list, so their middles are converted to this object's space,
	// where they can be compared with the two edges.
	const auto middle = [this](const Object& row) { return object.ToLocal(MiddleOf(row)).y; };
	const int place = Mode().activeRankData.playerRank;
	const float top = upPos->Position().y, bottom = downPos->Position().y;
	bool isAbove = false, isInView = false;
	for(const Object* const row : rankView->Rows())
	{
		const float height = middle(*row);
		const int rank = row->Get<LogisticRankItem>()->rankIndex;
		if(rank == place && height <= top && height >= bottom) isInView = true;
		// A row at or over the upper edge that ranks the same as the player or behind means that
		// the player's place lies further up. With the player at 10, a row of 12 at that edge puts
		// the player's row at the top; if the rows there are 3 and 4, it goes to the bottom.
		if(rank >= place && height >= top) isAbove = true;
	}
	// The separate row would double the one in view, so it hides then, and also while the player
	// has no place.
	playerRankItem->object.Show(!isInView && place > 0);
	playerRankItem->object.SetPosition({0, isAbove ? top : bottom, 0});
}

// --- Points -----------------------------------------------------------------------------

void LogisticIntegralProgress::Shown()
{
	pointsIcon->picture = BigItemIcon(CurrentProfile().score);
	PointsBar::Shown();
}

PointsTrack LogisticIntegralProgress::Track() const { return ActivityPoints(); }

// Over the list of its rewards there is nothing more to open.
void LogisticIntegralProgress::Open()
{
	if(!UIMgr::GetShowUI<LogisticRankView>()) UIMgr::ShowPanel<LogisticRankView>(LogisticRankViewData(false));
}

void LogisticIntegralRewardIPanel::Refresh()
{
	PointsTrack track = ActivityPoints();
	// Comes before the steps are drawn, so that they show what has just been reached.
	track.OpenReached();
	scoreBg->picture = ActivityPicture("activeScoreBg_", CurrentProfile().activity);
	ShowSteps(*LogisticIntegralRewardItemlist, *IntegralRewardBglist, track, [this](int number) { Claim(number); });
}

void LogisticIntegralRewardIPanel::Claim(int number)
{
	// The track is fetched again at the press, and the list is redrawn only if the claim succeeds.
	if(ClaimStep(ActivityPoints(), number)) Refresh();
}

// --- Both -------------------------------------------------------------------------------

void LogisticRankView::OnInit()
{
	rewardBtn->onPress = [this] { ShowContent(false); };
	rankBtn->onPress = [this] {
		// At level 1 the press only brings a notice and the rewards stay; from level 2 on it
		// switches to the ranking.
		if(Mode().integralData.curLevel > 1) return ShowContent(true);
		UICommonPopup::Show(Words("modes.ranking_opens_later"));
	};
}

void LogisticRankView::OnShow(UIDataBase*)
{
	timeTxt->Until(PlayerDataManager::activeGameManageData().EndOf(CurrentProfile().activity));
	// Opened without data, the view starts with the ranking; the bar of points passes false to
	// start with the rewards.
	ShowContent(!Data<LogisticRankViewData>() || Data<LogisticRankViewData>()->showRank);
}

void LogisticRankView::ShowContent(bool showRank)
{
	for(const Ref<Object>& part : {rankContent, rankImgObj}) part->Show(showRank);
	for(const Ref<Object>& part : {rewardContent, rewardImgObj}) part->Show(!showRank);
	// Only the button that leads to the other side is shown.
	rankBtn->object.Show(!showRank);
	rewardBtn->object.Show(showRank);
	titleTxt->Set(showRank ? Words("modes.ranking") : Words("range.rewards"));
	if(!showRank) return logisticIntegralRewardIPanel->Refresh();
	LogisticBaseManager::Instance().UpdateRank();
	logisticRankContent->Refresh();
}

}
