#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include "modes/shared/points_views.h"
#include "rules/logistic/ranking.h"

namespace TessaryGame {

class Countdown;

// One place of the ranking, and what it is worth.
class LogisticRankItem : public Component
{
public:
	int rankIndex = 0;

	void SetData(const ScoreRankData& data);
	void Created() override;
	void Fields(FieldList&) override;

private:
	void SetRewards(int place);
	int id = 0; // of a rival, for authors
	Ref<Image> bg, rankMedalImg, headshotIcon, meritPointsIcon;
	Ref<Text> rankNumTxt, nameTxt, meritPointsTxt;
	Ref<Object> rewardContent;
	Ref<Button> iconBtn;
};

// The list of 150 places. Where the player's own is out of view, it sticks to the edge behind which it lies.
class LogisticRankContent : public Component
{
public:
	void Refresh();

	void Created() override;
	void LateFrame(float dt) override;
	void Fields(FieldList&) override;

private:
	void SetPlayerPos();
	Ref<LongList> rankView;
	Ref<LogisticRankItem> playerRankItem;
	Ref<Object> upPos, downPos, rowsAbove, rowsBelow; // the last two fade what leaves the list
};

// The bar of points on the main panel, and over the list of their rewards.
class LogisticIntegralProgress : public PointsBar
{
public:
	void Shown() override;
	void Fields(FieldList&) override;

private:
	PointsTrack Track() const override;
	void Open() override;
	Ref<Image> pointsIcon;
};

// The rewards for points.
class LogisticIntegralRewardIPanel : public Component
{
public:
	void Refresh();
	void Fields(FieldList&) override;

private:
	void Claim(int number);
	Ref<Image> scoreBg;
	Ref<Object> LogisticIntegralRewardItemlist, IntegralRewardBglist;
};

// The ranking and the rewards for points, side by side.
class LogisticRankView : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ShowContent(bool showRank);
	Ref<Object> rankContent, rewardContent, rankImgObj, rewardImgObj;
	Ref<LogisticRankContent> logisticRankContent;
	Ref<LogisticIntegralRewardIPanel> logisticIntegralRewardIPanel;
	Ref<Button> rankBtn, rewardBtn;
	Ref<Text> titleTxt;
	Ref<Countdown> timeTxt;
};

}
