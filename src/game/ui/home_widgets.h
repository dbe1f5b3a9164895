#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

enum class MedalType
{
	AD,
	City,
	Diamond
};

// The badge of a privilege card on the home page, with a bubble that tells about it, pays the daily glints and renews.
class HomeMedal : public Component
{
public:
	void Created() override;
	void Shown() override;
	void Hidden() override { BgObj->Hide(); }
	void Fields(FieldList&) override;

private:
	void Init();
	void UpdateData();
	void ShowActive(bool waits);
	void Act();
	void ShowBubble();
	void TakeDailyDiamonds();

	MedalType medalType = MedalType::AD;
	int ID = 0;
	bool isBuyMedal = false, isRenew = false;
	Ref<Button> iconBtn, getBtn;
	Ref<Text> getBtnTxt, showBtnObjTxt, desTxt, tipTxt, expiredTxt, timeTxt;
	Ref<Image> iconImg;
	Ref<Object> BgObj, showBtnObj, redObj;
	vec3 bubblePlace{0}; // from the badge
};

// On the entry of a running Logistic activity: how far the player's score is and whether a free coin waits.
class HomeActiveButton : public Component
{
public:
	void UpdateData(int activeId);
	void Created() override;
	void Fields(FieldList&) override;

private:
	int activitiesID = 0;
	Ref<Object> goObj, scoreObj, freeObj;
	Ref<Image> scoreIcon, freeCoinImg;
	Ref<Text> scoreTxt;
};

// A text with links to the terms and to the privacy policy. Their addresses are settings of the build.
class RichTextClick : public Component
{
public:
	void Created() override;
	void Started() override;
	void Fields(FieldList&) override;

private:
	void AddVisibleBound();
	string privacyUrl, termsUrl;
	bool _showTestBound = false; // for authors: shows where a finger meets a link
};

}
