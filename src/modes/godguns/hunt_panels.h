#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// One talent on offer.
class TalentCard : public Component
{
public:
	Action onChoose;
	int talentId = 0;

	void InitData(); // draws one; without one it hides
	void Choose(bool isChosen);
	void Fields(FieldList&) override;

private:
	vector<string> nameBgSprsArr; // styles by rarity
	Ref<Button> cardBtn;
	Ref<Image> cardBgImg, talentNameBgImg;
	Ref<Text> talentNameTxt, desTxt;
	Ref<Object> selectObj;
};

// Time stands still until the player has chosen a talent.
class TalentSelectView : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void SelectCard(const TalentCard& chosen);
	void Confirm();
	int curSelectTalentId = 0;
	Ref<Object> talentCardList;
	Ref<Button> okBtn;
};

// A pause, with the talents of this hunt.
class GodGunsPause : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> backbtn, closebtn;
	Ref<Object> learnt, talents;
};

// How a hunt went. Its one button leads into the next.
class HuntResult : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

protected:
	struct Looks
	{
		const char *sound, *comes, *stays; // the clips of its picture
		bool isWon;
	};
	virtual Looks Look() const = 0;

private:
	Ref<Button> okBtn;
	Ref<Text> clearTimeTxt, levelTxt, coinTxt, scoreTxt;
	Ref<Object> alsoWon;
	Ref<Clips> ani;
};
class VictoryView : public HuntResult
{
	Looks Look() const override { return {"win", "ui_win", "again", true}; }

public:
	void Fields(FieldList&) override;
};
class LoseView : public HuntResult
{
	Looks Look() const override { return {"lose", "ui_fail", "ui_fail_again", false}; }

public:
	void Fields(FieldList&) override;
};

// What the range has earned while nobody was there.
class GodGunOffLinePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Image> proImg;
	Ref<Object> triangleTrans, scrContent, noWorkTips;
	Ref<Text> maxTimeTxt, curTimeTxt, desTxt;
};

}
