#pragma once
#include "camp/buildings/building_cells.h"
#include "camp/people/produce_panel.h"
#include "engine/panels/ui_base.h"
#include "game/ui/widgets.h"

namespace TessaryGame {

// One of the three things the camp cannot do without, and whether there is enough of it.
class StatisticsWorker : public Component
{
public:
	void ShowNeed(int itemID, bool isEnough);
	void Fields(FieldList&) override;

private:
	Ref<Image> icon;
	Ref<Object> fine, warning;
	Ref<Text> word;
};

// What one building makes: the stock, and how fast it grows and is used.
class StatisticsResourcesItem : public Component
{
public:
	void Init(int buildID);
	void Refresh();
	void Shown() override;
	void Fields(FieldList&) override;

private:
	int buildID = 0;
	Ref<BuildIconNum> stock;
	Ref<Text> nametxt, buildProductNumtxt, productConsumeNumtxt;
	Ref<Object> warning;
};

// The chapter's economy, as numbers and as a map.
class StatisticsPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override { Refresh(); }
	void Frame(float) override { ShowNeeds(); }
	void ShowDeliveries() { tabRow->Choose(1); }
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	void ShowNeeds();
	Ref<TabRow> tabRow;
	Ref<Button> descriptionBtn;
	Ref<StatisticsWorker> foodNeed, mealNeed, fuelNeed;
	Ref<Scroll> resources;
	Ref<Object> noWork; // in place of them
	Ref<ProducePanel> producePanel;
};

}
