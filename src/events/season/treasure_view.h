#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"
#include "rules/events/treasure_field.h"

namespace TessaryGame {

// A chest of the strip above the field: it waits, jumps when it can be opened, and then stays open.
class TicketsTreasureItem : public Component
{
public:
	void Show(int id);
	void Fields(FieldList&) override;

	Ref<Button> btnOpenTicketsItemBox;

private:
	Ref<Clips> chest;
	Ref<Text> txtTicketsCount;
	int shown = 0;
	bool wasOpen = false;
};

// The field of the season pass where tickets dig. What is found is the player's already; this shows how it comes up.
class VidudodIdadeUI : public Component
{
public:
	void OnShow();
	void Refresh();
	void Created() override;
	void Fields(FieldList&) override;

private:
	using Find = VidudodIdadeData::Find;
	Object& CellOf(const VidudodIdadeData::Cell& cell) const;
	void ShowField();
	void ShowChests();
	void ShowNumbers();
	void ShowParticles(bool show) { particlesArr->Show(show); }
	void OpenCircle();
	Routine PlayDig(vector<Find> finds);
	void Uncover(Object& cell, vec3 from, float after, float flight);
	void Strike(Object& cell);
	Object* ShowEffect(const char* name, vec3 place);
	void PressChest(int id, Object& chest);
	void ShowChestTip(int id, Object& chest);

	bool isOpenGrid = false; // a dig is being shown
	Ref<Object> grid;
	vector<Ref<Object>> rings, cores; // cells of each ring, and the mark of its core
	Ref<Object> circleRewardContent, ticketsTreasureContent, chestItems, particlesArr, particlesContent,
	    ticketsItemBoxTips;
	Ref<Scroll> scrollView; // of the chests
	Ref<Text> circleRewardTxt, ticketstxt, useTicketsCountTxt;
	Ref<Image> ticketsProgress;
	Ref<Particles> zc;
	Ref<Button> btnOpenCircle, btnRewardPlane, btnHelpPlane, btnTickets, btnOpenTicketsTreasureChest,
	    btnCloseTicketsBox;
};

// What the cores of all fields hold.
class VidudodIdadeCoreRewardPlane : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> circleRewardListContent;
	Ref<Button> btnClose, btnCloseBG;
};

// The chances of everything in the current field.
class VidudodIdadeHelpPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> circleRewardContent;
	Ref<Button> btnClose, btnCloseBG;
};

}
