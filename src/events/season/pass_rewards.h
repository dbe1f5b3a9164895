#pragma once
#include "engine/base.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"
#include "rules/events/war_order.h"

namespace TessaryGame {

// A prize of one level on one track. Any of them that waits, once pressed, brings all that wait.
class WoRewardItem : public Component
{
public:
	void Init(PassType type, int level, Action claim);
	void Refresh();
	void Fields(FieldList&) override;

private:
	void OpenLock();
	void PlayIconAni();
	PassType passType = PassType::Free;
	int level = 0;
	float iconScale = 1;
	Ref<Button> getBtn;
	Ref<Image> bg;
	Ref<Object> icon, lockObj, getImgObj, getAniObj;
	Ref<Clips> animator;
};

// The three tracks of the season pass beside each other, level by level.
class WarOrderRewards : public Component
{
public:
	function<void(PassType)> onOffer;

	void Show(); // scrolls to the level that was reached
	void Refresh();

	void Created() override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void MakeLevels();
	float Hidden() const; // how much more there is than the window shows
	void ShowButtons();
	void ShowPreview(int level);
	void ShowExtra();
	void MoveMask();
	void ShowClaimAll(bool isShown);
	void Give(const OrderedMap<int, double>& rewards);
	void Claim();
	void ClaimExtra();

	int previewLevel = 0, maskLevel = 0;
	vector<Ref<WoRewardItem>> items;
	Ref<Scroll> view;
	vector<Ref<Object>> tracks; // lists of prizes, by PassType
	Ref<Object> levelTips, rewardMask;
	Ref<Image> progressImg;
	Ref<Object> bottomInfo1, bottomInfo2, bottomInfo3; // the next milestone, the last prize, and the way to take it
	vector<Ref<Object>> previews; // by PassType
	Ref<Text> previewLevelTxt;
	Ref<Object> previewExtra, extra;
	Ref<Button> getExtraRewardBtn, getAllRewardsBtn;
	vector<Ref<Object>> heads; // of the passes that are held
	vector<Ref<Button>> offers; // of the others
};

}
