#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class HeroArchiveIllustration;
class HeroArchiveIllustrationPage;
class RedDot;
class TabRow;

// The book of heroes: its cover, then the three camps, then a page for each of them.
class TabHeroArchive : public Component
{
public:
	void ShowMainUI(); // the cover
	void Refresh();
	void LightUpHero(int heroID);
	void OpenHeroArchiveIllustrationItemList(bool isPlayEffect); // the camps
	void OpenHeroArchiveIllustrationCamp(int camp); // from 1
	bool BackBtn(); // one step back; false on the cover
	bool IsOnCover() const { return mainObj->IsShown(); }

	Action onTurn; // another part of the book shows
	void Created() override;
	void Fields(FieldList&) override;

private:
	enum Part
	{
		Cover,
		Camps,
		Page
	};
	void Show(Part part);
	Routine OpenBook();
	Ref<Object> mainObj, newIcon, campList, heroArchiveIllustrationpage, openAni;
	Ref<Clips> openClips;
	vector<Ref<HeroArchiveIllustration>> camps;
	vector<Ref<HeroArchiveIllustrationPage>> pages;
	Ref<Button> openHeroArchiveIllustrationItemListbtn, openHeroUI;
};

// The five honours of one event, by the best rank that the player has reached in it.
class ListHeroHonor : public Component
{
public:
	void Show();
	void ClicktRophy(int index);

	void Created() override;
	void Fields(FieldList&) override;

private:
	int activitieID = 0;
	vector<Ref<Image>> trophys, notrophys; // lit and faded
	vector<Ref<Object>> redPoints;
	vector<Ref<Button>> trophybtns;
	Ref<Object> effect;
	Ref<Text> title;
};

// Whom the player has met, and what he or she was honoured for. It opens where it was left.
class HonorArchivePanel : public UIBase
{
public:
	void BackBtn();

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void ChangeTab(int tab);
	Ref<TabHeroArchive> tabHeroArchive;
	vector<Ref<ListHeroHonor>> heroHonors;
	Ref<TabRow> bottom;
	Ref<RedDot> bookRed, honorRed;
	Ref<Button> backBtn;
};

}
